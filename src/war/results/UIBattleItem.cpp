/*
 * Shows a battle fight by fight and holds back each outcome for a moment. InitData keeps the
 * window and the points of a fight, writes its number and both fighters, and lets SetWinTeam
 * choose the signs, hide them and start a timer. When that runs out, OnBattleResult shows the
 * signs and hands the points to the window. The panels beside it name both sides and add up what
 * they are given.
 */
#include "war/results/UIBattleItem.h"

#include "data/WarRankTables.h"
#include "framework/base/Parts.h"
#include "net/records/WarBattle.h"
#include "platform/draw/Text.h"
#include "war/map/WarManager.h"
#include "war/results/WarOutcome.h"
#include "war/results/WinWarBattleResultEvent.h"

REGISTER_SCENE_CLASS(UIWarBattleVSPanel)
REGISTER_SCENE_CLASS(UIBattleResultPanelUser)
REGISTER_SCENE_CLASS(UIBattleItemUser)
REGISTER_SCENE_CLASS(UIBattleItem)

namespace {
void ShowGrade(ImageEx* mark, const MasterData_WarRank* grade) {
  if (mark && grade) mark->SetSprite(grade->iconName);
}
}  // namespace

// ---- Who has declared the battle

void UIWarBattleVSPanel::SetNames(const std::string& atk, const std::string& def) {
  SetText(m_textNameAtk, atk);
  SetText(m_textNameDef, def);
}
void UIWarBattleVSPanel::SetWarRankAtk(const MasterData_WarRank* grade) {
  ShowGrade(m_userGradeMarkAtk.Get(), grade);
}
void UIWarBattleVSPanel::SetWarRankDef(const MasterData_WarRank* grade) {
  ShowGrade(m_userGradeMarkDef.Get(), grade);
}

void UIBattleResultPanelUser::SetData(const std::string& unionName, const std::string& userName) {
  SetText(m_textUnion, unionName);
  SetText(m_textName, userName);
  // The sum starts again from 0, so it has to be called before the first AddWarPoint: points of 30
  // and 20 after it show 50.
  m_warPoint = 0;
  SetText(m_textWarPoint, m_warPoint);
}
void UIBattleResultPanelUser::AddWarPoint(int points) {
  m_warPoint += points;
  SetText(m_textWarPoint, m_warPoint);
}

// ---- One fight of it

void UIBattleItemUser::SetData(const std::string& unionName, const std::string& userName,
                               const MasterData_WarRank* grade) {
  SetText(m_textUnion, unionName);
  SetText(m_textName, userName);
  ShowGrade(m_userGradeMark.Get(), grade);
}

void UIBattleItem::InitData(WinWarBattleResultEvent& window, int index, const TWar_User_BattleLog_Directing& fight) {
  const TWar_User_BattleLog& log = fight.tBattleLog;
  // Window and points are set before SetWinTeam, which calls the window at once and needs the
  // points when its timer fires.
  m_window = &window;
  m_warPoint = fight.iAddScore;
  SetText(m_NTurn, WarManager::GetBattleSequenceText(index + 1));
  ShowData(m_AtkUser, log.strAtkUnionName, log.strAtkUserName, MasterTable_WarRank::GetRankData(fight.byAtkWarGrade));
  ShowData(m_DefUser, log.strDefUnionName, log.strDefUserName, MasterTable_WarRank::GetRankData(fight.byDefWarGrade));
  SetWinTeam(log.byWinTeamIndex);
}

void UIBattleItem::SetWinTeam(int index) {
  constexpr float c_secondsUntilResult = 2;
  m_winTeamIdx = index;
  // Team 0 is the attacker; any other index gives the victory to the defender.
  ShowWarOutcome(m_AtkUser->battleResult(), m_DefUser->battleResult(), index == 0);
  // The signs already have their pictures but stay hidden, together with the number of the fight,
  // until OnBattleResult.
  ShowResult(false);
  if (m_window) m_window->ShowListEffectShot();
  CallAfter(c_secondsUntilResult, {this, &UIBattleItem::OnBattleResult});
}

void UIBattleItem::ShowResult(bool isShown) {
  for (const Ref<UIBattleItemUser>& user : {m_AtkUser, m_DefUser})
    if (user && user->battleResult()) user->battleResult()->SetActive(isShown);
  SetActive(m_NTurn, isShown);
}

void UIBattleItem::OnBattleResult() {
  ShowResult(true);
  if (m_window) m_window->AddWarPoint(m_winTeamIdx == 0, m_warPoint);
}
