/*
 * Shows one battle for a base with all its fights. Opening the window copies the battle's record,
 * asks the server for the fights and fills in both sides at once from the record; the list follows
 * when Recv_Rpy_War_User_BattleLog brings it. Each cell keeps the numbers of its fight and its
 * players, so that a click can ask for a replay or a profile. A replay begins when its reply has
 * come and the battle data holds a fight that can be played.
 */
#include "war/results/WinUserBattleLog.h"

#include "framework/base/Parts.h"
#include "framework/base/TimeUtil.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/war/IWarNetworkManager.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "util/Format.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"
#include "war/results/WarOutcome.h"

REGISTER_SCENE_CLASS(UIUserBattleLogCell)
REGISTER_SCENE_CLASS(WinUserBattleLog)

using BATTLE_TYPE = WarDefine::BATTLE_TYPE;

namespace {
std::string TextOf(const char* id, const TextArgs& args = {}) {
  return MasterTable_TextBase::GetText(id, args);
}
// The names are compared as they came, before GetPureText changes them for display.
bool IsMine(const TWar_User_BattleLog& fight) {
  const std::string me = UserData_Account::Nick();
  return fight.strAtkUserName == me || fight.strDefUserName == me;
}
}  // namespace

// ---- One fight

void UIUserBattleLogCell::SetData(int battleSeq, const TWar_User_BattleLog& data) {
  // Kept for the clicks, which come later and have no access to the record.
  m_logUID = data.lLogUID;
  m_atkUserNo = data.lAtkUserNo;
  m_defUserNo = data.lDefUserNo;
  SetText(m_textAtkUnionName, data.strAtkUnionName);
  SetText(m_textAtkUserName, MasterTable_TextBase::GetPureText(data.strAtkUserName));
  SetText(m_textDefUnionName, data.strDefUnionName);
  SetText(m_textDefUserName, MasterTable_TextBase::GetPureText(data.strDefUserName));
  // A player number of 0 or less has no profile to open, so its button is hidden.
  SetActive(m_btnAtkProfile, m_atkUserNo > 0);
  SetActive(m_btnDefProfile, m_defUserNo > 0);
  SetActive(m_myBattleBG, IsMine(data));
  SetText(m_textBattleSeq, WarManager::GetBattleSequenceText(battleSeq));
  ShowWarOutcome(m_imageAtkResult.Get(), m_imageDefResult.Get(), data.byWinTeamIndex == 0);
}

void UIUserBattleLogCell::RequestBattleReplay() {
  // Without a network manager the click does nothing. The answer is taken up by the window, in
  // Recv_Rpy_War_Battle_Replay.
  if (IWarNetworkManager* server = WarManager::NetworkMgr()) server->Send_Req_War_Battle_Replay(m_logUID);
}
void UIUserBattleLogCell::OnClickUserProfile(int64_t userNo) {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = userNo});
}

// ---- The battle

void WinUserBattleLog::Awake() {
  WinPopupBase::Awake();
  SetEventFunction(m_scrollContent, {this, &WinUserBattleLog::UserBattleLogListRefresh});
}

void WinUserBattleLog::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // A copy, since the base and the sequence are needed again when a list of players is opened.
  if (const auto* opened = dynamic_cast<const WinUserBattleLogOpenParam*>(args.get())) m_data = opened->dataBattleLog;
  if (IWarNetworkManager* server = WarManager::NetworkMgr())
    server->Send_Req_War_User_BattleLog(m_data.iBasePosPID, m_data.iBattleSeq);

  const WarBaseRef base = WarManager::GetWarBase(m_data.iBasePosPID);
  // The number stands there even if the base is unknown: base 17 would then read "(17)".
  SetText(m_textIslandName,
          Format("{0}({1})", base ? MasterTable_TextBase::GetText(base->GetWarIslandTextID()) : std::string(),
                 m_data.iBasePosPID));
  SetText(m_textRemainTime,
          Format("{0} {1:M/d HH:mm}", TextOf("UI00262"), TimeUtil::UNIXtoDateTime(m_data.lFinishTime)));
  // Both braces are matched to the fields of Side and SidePlaces by position, so a change of order
  // there has to be made here and in the call for the defenders, too.
  ShowSide({m_data.byAtkCountry, m_data.strAtkDeclare_UnionName, m_data.strAtkDeclare_UserName, m_data.iAtk_SumScore,
            m_data.byAtkUserCount},
           {m_atkFlag, m_textAtkDelcare, m_textAtkUnionName, m_textAtkUserName, m_textAtkPoint, m_textAtkUserCount,
            m_atkDetailButtonObj});
  ShowSide({m_data.byDefCoutnry, m_data.strDefDeclare_UnionName, m_data.strDefDeclare_UserName, m_data.iDef_SumScore,
            m_data.byDefUserCount},
           {m_defFlag, m_textDefDelcare, m_textDefUnionName, m_textDefUserName, m_textDefPoint, m_textDefUserCount,
            m_defDetailButtonObj});
  // The text takes three numbers in this order: the attackers' sum, the defenders' sum and the
  // damage that follows from them.
  const int damage = WarDefine::DamageOf(m_data.iAtk_SumScore, m_data.iDef_SumScore);
  SetText(m_damageTitle, TextOf("WAR00070", {m_data.iAtk_SumScore, m_data.iDef_SumScore, damage}));
}

// Without players a side stays empty.
void WinUserBattleLog::ShowSide(const Side& side, const SidePlaces& places) {
  // The number of players alone decides. At 0 even a name or a score in the record is not shown.
  const bool isThere = side.userCount != 0;
  const auto show = [isThere](const Ref<Text>& label, const std::string& text) {
    SetText(label, isThere ? text : std::string());
  };
  if (places.flag && isThere)
    places.flag->SetSprite(Format(WarDefine::c_warPointFlag, side.country));
  else if (places.flag)
    places.flag->SetEmpty();
  // This label is switched on or off instead of being emptied, as its text is not written here.
  if (places.declared) places.declared->SetEnabled(isThere);
  show(places.unionName, side.unionName);
  show(places.userName, side.userName);
  show(places.point, TextOf("UI00280", {side.score}));
  show(places.userCount, TextOf("UI00279", {side.userCount}));
  BehaviourEx::SetActive(places.detailButton, isThere);
}

void WinUserBattleLog::onClosed() {
  WinPopupBase::onClosed();
  // Emptied together with the count of the scroll list, so that the next opening does not show
  // these fights while it waits for its own.
  m_lstUserBattleLog.clear();
  SetDataCount(m_scrollContent, 0, 0);
}

void WinUserBattleLog::Recv_Rpy_War_User_BattleLog(const Rpy_War_User_BattleLog& reply) {
  m_lstUserBattleLog = reply.lst_user_battle_log;
  const auto mine = std::ranges::find_if(m_lstUserBattleLog, IsMine);
  // The list begins at the player's first fight, or at the top if he has none. If his fights are
  // at 4 and 9, it is given 4.
  const auto first = mine == m_lstUserBattleLog.end() ? 0 : mine - m_lstUserBattleLog.begin();
  SetDataCount(m_scrollContent, static_cast<int>(m_lstUserBattleLog.size()), static_cast<int>(first));
}
void WinUserBattleLog::UserBattleLogListRefresh(UIScrollCell& cell, int idx) {
  auto* fight = dynamic_cast<UIUserBattleLogCell*>(&cell);
  // The list counts from 0 and the fights from 1, so index 0 is shown as fight 1.
  if (fight && idx >= 0 && idx < std::ssize(m_lstUserBattleLog))
    fight->SetData(idx + 1, m_lstUserBattleLog[static_cast<size_t>(idx)]);
}

void WinUserBattleLog::OnClickAtkJoinUserList(Ref<UILinkerByGUID> linker) {
  ShowJoined(linker, BATTLE_TYPE::ATK);
}
void WinUserBattleLog::OnClickDefJoinUserList(Ref<UILinkerByGUID> linker) {
  ShowJoined(linker, BATTLE_TYPE::DEF);
}
void WinUserBattleLog::ShowJoined(const Ref<UILinkerByGUID>& linker, BATTLE_TYPE side) {
  // Base, side and sequence together tell the next window whose players to list; both buttons come
  // through here and differ in the side.
  if (linker)
    linker->DoLinkWithArgs(
        std::make_shared<WinWarBattleJoinUserListOpenParam>(m_data.iBasePosPID, side, m_data.iBattleSeq));
}

void WinUserBattleLog::Recv_Rpy_War_Battle_Replay() {
  // The cast gives null if the battle data is empty or of another kind, and then the page is not
  // opened.
  const auto replay = std::dynamic_pointer_cast<UserData_ReplayBattle>(BattleData::GetBattleStageData());
  if (replay && replay->IsBattleable()) m_linkerInGamePage->DoLink();
}
