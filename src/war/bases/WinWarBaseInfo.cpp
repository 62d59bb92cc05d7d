#include "war/bases/WinWarBaseInfo.h"

#include "data/MapTables.h"
#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/controls/UISlider.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/ModelContext.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "war/bases/UIWarBaseBattleInfo.h"
#include "war/map/UIWarBaseSimple.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(WinWarBaseInfo)

namespace {
constexpr int c_scoresWithTime = 10;  // the kind of base that is held for points, not taken for them

void Ask(const WarBaseRef& base) {
  if (base && WarManager::NetworkMgr()) WarManager::NetworkMgr()->Send_Req_War_BasePos_Info(base->PID());
}
}  // namespace

void WinWarBaseInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinWarBaseInfoOpenParam*>(args.get());
  const WinWarBaseInfoOpenParam shown = opened ? *opened : WinWarBaseInfoOpenParam(0, 0, 0);
  Recv_Rpy_War_BasePos_Info(shown.basePID, shown.stateRemainTime, shown.defFirstJoinRemainTime);
}

void WinWarBaseInfo::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  Send_Req_War_BasePos_Info();
}

void WinWarBaseInfo::onClosed() {
  m_stateRemainTime = nullptr;
  m_defFirstJoinRemainTime = nullptr;
  WinPopupBase::onClosed();
}

// ---- Replies

void WinWarBaseInfo::Recv_Rpy_War_BasePos_Info(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime) {
  if (NetManager_GS::IsAskedQuietly() && m_warBaseData && m_warBaseData->PID() != basePID) return;  // he has gone on
  Refresh(basePID);
  if (m_warBaseData) SetTimeObject(stateRemainTime, defFirstJoinRemainTime);
}

void WinWarBaseInfo::Recv_Rpy_War_Battle_Declare(int basePID, int64_t stateRemainTime, int64_t defFirstJoinRemainTime) {
  Recv_Rpy_War_BasePos_Info(basePID, stateRemainTime, defFirstJoinRemainTime);
}

void WinWarBaseInfo::Recv_Rpy_War_Battle_Join(int basePID) {
  Refresh(basePID);
  if (m_stateRemainTime)
    NotificationContext::Current().SendWarBaseBattleNotification(
        static_cast<int>(m_stateRemainTime->timeSpan().ticks / TimeSpan::c_second));
}

void WinWarBaseInfo::Send_Req_War_BasePos_Info() {
  Ask(m_warBaseData);
}

void WinWarBaseInfo::OnClickMoveBase(bool isRight) {
  if (m_warBaseData) Ask(WarManager::GetWarBase(m_warBaseData->PID(), isRight));
}

void WinWarBaseInfo::OnClickBattleLog(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinWarBasePosBattleLogOpenParam>(m_warBaseData));
}

// ---- The base

void WinWarBaseInfo::Refresh(int basePID) {
  m_warBaseData = WarManager::GetWarBase(basePID);
  m_uiWarBase->SetBaseData(m_warBaseData.get());
  if (!m_warBaseData) return Close(false);
  // After a replay he sees the base again to which he has walked.
  if (auto* opened = dynamic_cast<WinWarBaseInfoOpenParam*>(openArgs().get())) opened->basePID = basePID;
  IWarBase& base = *m_warBaseData;
  const WarBaseStateData& data = base.BaseStateData();
  m_baseName->SetConvCode(base.GetWarIslandTextID());
  m_baseName->SetAttachedText(Format("({0})", basePID));
  m_uiWarBase->SetBaseState();
  ::SetArgs(m_baseState, {data.GetStateStringID()});
  SetConvCode(m_baseType, base.BaseTypeName());
  SetOwner();
  ShowData(m_baseHP, static_cast<float>(data.HP()) / static_cast<float>(std::max(base.BaseMaxHP(), 1)),
           Format("{0}/{1}", data.HP(), base.BaseMaxHP()));
  if (base.BaseType() == c_scoresWithTime)
    m_point->SetConvCode("WAR00076", {base.BaseTimePoint()});
  else
    m_point->SetConvCode("WAR00075", {base.BasePoint()});
  SetBaseBattleInfo();
}

// A war that isn't in the list any more counts as one between nations.
void WinWarBaseInfo::SetOwner() {
  const auto owner = m_warBaseData->BaseStateData().OwnerCountry();
  const auto war = UserData_War::GetCurWarInfo();
  const bool isTeam = owner != CBDefine::COUNTRY::NONE && war && !war->IsNationWar();
  const MasterData_Nation* nation = MasterTable_Nation::GetData(owner);
  if (isTeam)
    m_ownerCountry->SetConvCode(war->GetCountryName(owner));
  else if (nation)
    m_ownerCountry->SetConvCode(nation->Name_String);
  m_ownerCountry->SetColor(SignalColors::OnPanel(CBDefine::GetCountryColor(owner)));
}

// After a battle only the side is left that has won it, and whoever may attack again.
void WinWarBaseInfo::SetBaseBattleInfo() {
  IWarBase& base = *m_warBaseData;
  const auto war = UserData_War::GetCurWarInfo();
  const bool isOver = war && war->IsOver();
  const bool isFoughtFor = !isOver && (base.IsDeclareWar() || base.IsDeployEliminator());
  const bool isTruce = base.BaseStateData().State() == WarDefine::WAR_BASE_STATE::TRUCE;
  const bool hasAtkWon = base.BattleResult() == WarDefine::BATTLE_RESULT_TYPE::ATK_WIN;
  const auto atkable = base.AtkableCountryDuringTruceState();
  const bool mayAttackAgain = atkable != CBDefine::COUNTRY::NONE && atkable == WarManager::JoinCountry();
  SetActive(m_endWarStateText, isOver);
  SetActive(m_impossibleToInvade, !isOver && !isFoughtFor);
  if (!isOver) m_battleLogBtn->SetActive(isFoughtFor);
  SetActive(m_atkBaseBattleInfo, isFoughtFor && (!isTruce || hasAtkWon || mayAttackAgain));
  SetActive(m_defBaseBattleInfo, isFoughtFor && (!isTruce || !hasAtkWon));
  if (!isFoughtFor) return;
  m_atkBaseBattleInfo->SetUI(m_warBaseData, true);
  m_defBaseBattleInfo->SetUI(m_warBaseData, false);
}

// ---- How long still

void WinWarBaseInfo::SetTimeObject(int64_t stateRemainTime, int64_t defFirstJoinRemainTime) {
  const auto start = [this](Countdown& countdown, Text* label, int64_t seconds,
                            void (WinWarBaseInfo::*update)(TimeEventData&)) {
    if (label) label->Owner().SetActive(seconds > 0);
    if (seconds <= 0) return;
    if (!countdown) countdown = TimeEventData::Create(eTimeEventType::Decrease, {this, update});
    countdown->SetTimeValue(seconds);
  };
  start(m_stateRemainTime, m_stateRemainTimeText.Get(), stateRemainTime, &WinWarBaseInfo::UpdateStateRemainTime);
  start(m_defFirstJoinRemainTime, m_defFirstJoinRemainTimeText.Get(), defFirstJoinRemainTime,
        &WinWarBaseInfo::UpdateDefFirstJoinRemainTime);
}

void WinWarBaseInfo::UpdateStateRemainTime(TimeEventData& time) {
  if (time.isDone()) return Send_Req_War_BasePos_Info();
  if (m_warBaseData)
    SetText(m_stateRemainTimeText, m_warBaseData->BaseStateData().GetStateRemainTimeString(time.timeSpan()));
}

void WinWarBaseInfo::UpdateDefFirstJoinRemainTime(TimeEventData& time) {
  if (time.isDone()) return Send_Req_War_BasePos_Info();
  SetText(m_defFirstJoinRemainTimeText,
          Format("{0} {1}", MasterTable_TextBase::GetText("WAR00029"), time.GetTimeSpan_HHMMSS()));
}
