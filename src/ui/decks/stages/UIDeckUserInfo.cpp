/*
 * Shows who stands behind a deck: the player, an enemy of a stage, or an arena opponent.
 * SetExploreData and SetArenaData choose the kind and reset what the other left behind. With a
 * stage, the name and level come later through SetEnemyDeckIndex, which reads the stage stored
 * before, so the stage has to be set first. Whatever is hidden or unknown appears as question
 * marks.
 */
#include "ui/decks/stages/UIDeckUserInfo.h"

#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ArenaStage.h"
#include "model/battles/UserData_TowerofGod.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UILevelIconInfo)
REGISTER_SCENE_CLASS(UIDeckUserInfo)

using LevelIcon = UILevelIconInfo::LevelIcon;

namespace {
constexpr const char* c_hidden = "???";

// Counts below the minimum are hidden: with a minimum of 0 a count of 0 is shown as 0, while a
// level of 0 with a minimum of 1 becomes question marks.
void SetCount(const Ref<Text>& label, int count, int minimum) {
  SetText(label, count < minimum ? c_hidden : std::to_string(count));
}
}  // namespace

void UILevelIconInfo::ImageSwitch(LevelIcon lv) {
  if (!m_thisimage) m_thisimage = Get<ImageEx>();
  const auto i = static_cast<size_t>(lv);
  // A kind without an entry in m_Images gets an empty sprite name instead of reading past the end.
  SetSprite(m_thisimage, i < m_Images.size() ? m_Images[i] : std::string());
}

void UIDeckUserInfo::ShowKind(LevelIcon kind) {
  m_levelIcon->ImageSwitch(kind);
  SetActive(m_battleHistory, kind == LevelIcon::Arena);
}

void UIDeckUserInfo::SetExploreData(const std::shared_ptr<UserData_BattleBase>& stage) {
  m_isHideInfo = false;
  m_idxEnemy = -1;
  // Null for no stage and also for a battle of another type; ShowEnemy then shows question marks.
  m_stageData = std::dynamic_pointer_cast<UserData_ExploreStageBase>(stage);
  SetActive(m_btnUserProfile, false);
  SetActive(m_exp, !stage);
  // No stage means the player himself, with his own name, level and experience.
  if (!stage) {
    SetText(m_name, UserData_Account::Nick());
    RefreshExp();
  }
  ShowKind(LevelIcon::Campaign);
}
void UIDeckUserInfo::RefreshExp() {
  const UserData_BarqueExp* ship = UserData_Account::barqueExpData();
  if (!ship) return;
  ShowExp(m_exp, *ship, MasterTable_BarqueLevel::maxLevel());
  SetCount(m_level, ship->level(), 1);
}

void UIDeckUserInfo::SetArenaData(const std::shared_ptr<UserData_ArenaInfo>& info, bool bHideInfo) {
  m_isHideInfo = bHideInfo || !info;
  // Forgets the enemy, so that a change of language doesn't write a stage enemy's name over the
  // arena player's.
  m_idxEnemy = -1;
  m_stageData = nullptr;
  m_iUserNo = info ? info->playerUserNo() : 0;
  // Depends on the user number and not on hiding, so the button can be there for a hidden
  // opponent; a click then brings a message instead of the profile.
  SetActive(m_btnUserProfile, m_iUserNo > 0);
  SetActive(m_exp, true);
  ShowKind(LevelIcon::Arena);
  if (m_isHideInfo) return ShowHidden();
  SetText(m_name, info->playerName());
  const ArenaMatchHistory& history = info->arenaResultHistory();
  SetCount(m_winCount, history.win, 0);
  SetCount(m_loseCount, history.lose, 0);
  SetCount(m_drawCount, history.draw, 0);
  const int highest = MasterTable_BattleLevel::maxLevel();
  // Missing level data counts as the highest level. From there on the bar shows the plain battle
  // points, below it the progress within the level.
  const int level = info->GetBattleLevelData() ? info->battleLevel() : highest;
  SetCount(m_level, level, 1);
  if (level >= highest)
    m_exp->SetDataMax(std::to_string(info->battlePoint()));
  else
    m_exp->SetData(info->battlePointData().pointRate(), info->battlePointData().pointRateText());
}
void UIDeckUserInfo::ShowHidden() {
  for (const auto& label : {m_name, m_level, m_winCount, m_loseCount, m_drawCount}) SetText(label, c_hidden);
  ShowData(m_exp, 0, c_hidden);
}

void UIDeckUserInfo::SetEnemyDeckIndex(int idxDeck, const std::shared_ptr<UserData_Deck>&) {
  ShowEnemy(idxDeck);
}
void UIDeckUserInfo::ShowEnemy(int idxDeck) {
  const MasterData_Stage* stage = m_stageData && !m_isHideInfo ? m_stageData->masterStage() : nullptr;
  const MasterData_NpcDeck* enemy = stage ? stage->GetNpcDeck(idxDeck) : nullptr;
  // Remembered for OnLanguageChanged, which has to build the name again from translated texts; -1
  // means there is no enemy to rebuild.
  m_idxEnemy = enemy ? idxDeck : -1;
  if (!enemy) {
    SetText(m_name, c_hidden);
    return SetText(m_level, c_hidden);
  }
  std::string name = MasterTable_TextBase::GetText(enemy->enemyData.enemyName);
  int level = enemy->enemyData.battleLevel;
  // A tower floor replaces the enemy's own level and adds its difficulty to the name, as in
  // Name(label:3).
  if (const auto* floor = dynamic_cast<const UserData_TowerStage*>(m_stageData.get())) {
    name += Format("({0}:{1})", MasterTable_TextBase::GetText("UI00346"), floor->diffculty());
    level = floor->GetEnemyLevel();
  }
  SetText(m_name, name);
  SetCount(m_level, level, 1);
}
void UIDeckUserInfo::OnLanguageChanged(SystemLanguage) {
  if (m_idxEnemy >= 0) ShowEnemy(m_idxEnemy);
}

void UIDeckUserInfo::OnClickUserProfile() {
  if (m_isHideInfo)
    WinMsgBox::OpenMessage({.idMsg = "NETMSG_00317", .buttonData = {eMsgBoxButton::OK}});
  else
    NetManager_GS::Send_Req_User_Profile({.lUserNo = m_iUserNo});
}
