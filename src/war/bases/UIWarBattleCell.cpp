#include "war/bases/UIWarBattleCell.h"

#include "framework/base/Parts.h"
#include "framework/base/TimeUtil.h"
#include "framework/controls/UISlider.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/NamedWindows.h"
#include "model/war/IWarNetworkManager.h"
#include "platform/draw/Text.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(UIWarBattleSide)
REGISTER_SCENE_CLASS(UIWarBattleCell)
REGISTER_SCENE_CLASS(UIWarBasePosBattleLogCell)
REGISTER_SCENE_CLASS(UIWarBaseDuringBattleCell)

namespace {
std::string DayAndTime(int64_t unixTime) {
  const DateTime::Fields date = TimeUtil::UNIXtoDateTime(unixTime).Split();
  return Format("{0}/{1} {2:D2}:{3:D2}", date.month, date.day, date.hour, date.minute);
}

int MaxHPOf(int basePID) {
  const WarBaseRef base = WarManager::GetWarBase(basePID);
  return base ? base->BaseMaxHP() : 0;
}
}  // namespace

void UIWarBattleSide::SetData(int country, const std::string& userName, int joinCount, bool isCountryMatch) {
  SetSprite(m_countryMark, isCountryMatch ? Format(WarDefine::c_countryBlurredMark, country) : "");
  SetSprite(m_teamMark, isCountryMatch ? "" : Format(WarDefine::c_teamFlag, country));
  SetText(m_userName, userName);
  m_result->SetEmpty();  // until somebody has won
  SetArgs(m_joinCount, {std::min(joinCount, WarDefine::WAR_BATTLE_JOIN_USER_MAX)});
}
void UIWarBattleSide::SetResult(bool hasWon) {
  SetSprite(m_result, hasWon ? "Logo_Tournament_Win" : "Logo_Tournament_Lose");
}

void UIWarBattleCell::SetBase(int basePID) {
  const WarBaseRef base = WarManager::GetWarBase(basePID);
  m_baseName->SetConvCode(base ? base->GetWarIslandTextID() : std::string());
  m_baseName->SetAttachedText(Format("({0})", basePID));
}
void UIWarBattleCell::SetHP(int hp, int hpOfAll, const std::string& text) {
  ShowData(m_hp, hpOfAll > 0 ? static_cast<float>(hp) / static_cast<float>(hpOfAll) : 0, text);
}

void UIWarBasePosBattleLogCell::SetData(const TWar_BasePos_BattleLog& data, bool isCountryMatch) {
  m_twar_basePos_BattleLog = data;
  SetBase(data.iBasePosPID);
  SetText(m_time, DayAndTime(data.lFinishTime));
  SetActive(m_myBattleBG, data.byJoininBalttle == 1);
  const bool hasAtkWon = data.byWinTeamIndex == 0;
  m_atk->SetData(data.byAtkCountry, data.strAtkDeclare_UserName, data.byAtkUserCount, isCountryMatch);
  m_atk->SetResult(hasAtkWon);
  m_def->SetData(data.byDefCoutnry, data.strDefDeclare_UserName, data.byDefUserCount, isCountryMatch);
  m_def->SetResult(!hasAtkWon);
  SetHP(data.byAfterHP, data.byBefroeHP,
        Format("{0} -> {1}/{2}", data.byBefroeHP, data.byAfterHP, MaxHPOf(data.iBasePosPID)));
}
void UIWarBasePosBattleLogCell::OnClickBattleLogInfo() {
  NamedWindows::Open("WinUserBattleLog", std::make_shared<WinUserBattleLogOpenParam>(m_twar_basePos_BattleLog));
}

void UIWarBaseDuringBattleCell::SetData(const TWar_Cur_Join_BasePos_Info& data, bool isCountryMatch) {
  m_basePID = data.iBasePosPID;
  SetBase(data.iBasePosPID);
  SetText(m_time, MasterTable_TextBase::GetText("UI00262") + " " + DayAndTime(data.lBattleEndTime));
  ShowData(m_atk, data.byDeclareAtkCountry, data.strDeclareAtkUserName, data.byAtkJoinCount, isCountryMatch);
  ShowData(m_def, data.byDeclareDefCountry, data.strDeclareDefUserName, data.byDefJoinCount, isCountryMatch);
  const int maxHP = MaxHPOf(data.iBasePosPID);
  SetHP(data.iCurHP, maxHP, Format("{0}/{1}", data.iCurHP, maxHP));
}
void UIWarBaseDuringBattleCell::OnCellClick() {
  if (WarManager::NetworkMgr()) WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(m_basePID);
}
