/*
 * Handles replies that need a decision, a remembered value or a certain order between model and
 * windows. Mostly the model takes the reply first and the open windows are told after, so that
 * they can read the new state; where a handler differs, its order matters to the window. A tell
 * also reports whether the window was there, and several handlers use that to choose another way.
 * Card locking is the one exchange here that keeps state between request and reply, in
 * m_cardLockChangeTargetCard.
 */
#include "app/CloudbarqueMain.h"
#include "app/LobbyContext.h"
#include "app/guide/NavigationSystem.h"
#include "app/guide/RunningLesson.h"
#include "app/notices/AttributionManager.h"
#include "app/open/ItemWindows.h"
#include "app/replies/ReplyRouting.h"
#include "app/replies/Tell.h"
#include "app/story/UIScenarioPlayer.h"
#include "data/NavigationTable.h"
#include "framework/base/TimeEventManager.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Event.h"
#include "model/content/UserData_PanelMission.h"
#include "model/social/UserData_Friend.h"
#include "model/tournaments/UserData_Tournament.h"
#include "model/war/IWarNetworkManager.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"
#include "util/FindRow.h"

// Replies that lead to more than a line of the table can say.

using Lesson = MasterTable_Navigation::NAVI_PID;

void ReplyRouting::Recv_Rpy_C2S_Sync(Rpy_C2S_Sync& reply) {
  TimeEventManager::SetServerTime(reply.lServerTime, true);
}

// ---- Cards

void ReplyRouting::Send_Req_Card_LockToggle(const std::shared_ptr<UserData_MyCard>& card) {
  // Kept before sending, because the reply is matched against it. There is room for one card: a
  // second toggle replaces the first, whose reply is then ignored unless it fits the new card as
  // well.
  m_cardLockChangeTargetCard = card;
  NetManager_GS::Send_Req_Card_Lock(
      {.lCardUID = static_cast<int64_t>(card->UID()), .iCardPID = card->PID(), .byLock = !card->isLock()});
}

// The first copy out of a stack has no number before it is locked.
void ReplyRouting::Recv_Rpy_Card_Lock(Rpy_Card_Lock& reply) {
  const TReward& locked = reply.tTargetCard;
  const auto card = m_cardLockChangeTargetCard;
  // The kind must match, and the number too unless the card has none yet. A card with UID 0 and
  // PID 7 takes a reply for UID 55 and PID 7 and becomes number 55; a card that is already 55
  // ignores a reply for 56 and goes on waiting.
  if (!card || card->PID() != locked.iReward_PID || (card->UID() != 0 && card->UID() != locked.lReward_UID)) return;
  if (card->UID() == 0) card->SetUID(locked.lReward_UID);
  card->ChangeLockState(locked.byCardLock != 0);
  TellWindow("Recv_Rpy_Card_Lock")("WinCardInfo", card);
  m_cardLockChangeTargetCard = nullptr;
}

// ---- Battles

void ReplyRouting::Recv_Rpy_Game_Success(Rpy_Game_Success& reply) {
  UserData_Account::Recv_Rpy_Game_Success(reply);
  // A won lesson battle also asks the server to complete the lesson; the answer comes to
  // Recv_Rpy_Navigation_Complete.
  if (RunningLesson<Lesson::NAVI_CAMPAIGN>::IsRunning()) NavigationSystem::Send_Req_Navigation_Complete();
  const TellWindow tell("Recv_Rpy_Game_Finish");
  tell("WinDeckBattleReady");
  // A battle that is shown comes back to new windows.
  if (!BattleData::isBattleCompleteByPlayStart() || reply.tStage.byStarCount == 0 ||
      reply.byMapType != EGAME_MAP_NORMAL_DUNGEON)
    return;
  // Reached only for a normal dungeon with at least one star, in a battle that was complete when
  // it started. The chapter and the campaign are still open then and would go on showing the old
  // state.
  tell("WinCampaignChapter.RefreshStageList");
  tell("WinCampaign.RefreshChapterCellsState");
}

void ReplyRouting::Recv_Rpy_Arena_InfoFail() {
  LobbyBannerContext::Current().ForgetArenaPacket();
}

// ---- Tutorials

void ReplyRouting::Recv_Rpy_Navigation_Complete(Rpy_Navigation_Complete& reply) {
  const auto lesson = static_cast<Lesson>(reply.byNavigationPID);
  const TellWindow tell("Recv_Rpy_Navigation_Complete");
  switch (lesson) {
    case Lesson::NAVI_CARD_ENHANCE:
      tell("WinCardEnhance");
      break;
    case Lesson::NAVI_SHOP:
      UserData_Account::Recv_Rpy_Navigation_Shop_Buy(reply.tNewCard);
      // The new card is in the account by now, so the shop refreshes with it already owned.
      Close("WinShopPurchasePopup");
      tell("WinShop.Recv_Rpy_Shop_Buy", int64_t(-1), 1);
      break;
    case Lesson::NAVI_GACHA:
      UserData_Account::Recv_Rpy_Navigation_Gacha_Apply(reply.tNewCard);
      if (NavigationSystemBase::instance()) NavigationSystemBase::instance()->ForceNextStep();
      // With the result window open, the message about the day's end and the closing wait until
      // the scenario player closes. Without it neither is done here.
      if (NamedWindows::Find("WinSummonGachaResult"))
        UIScenarioPlayer::AddCloseEvent([] {
          UserData_Account::OpenDayOverMsgBox();
          Close("WinSummonGachaResult");
        });
      break;
    default:
      break;
  }
  // Comes after the switch, so the windows told above can't count on the lesson being marked
  // complete in the account yet.
  UserData_Account::Recv_Rpy_Navigation_Complete(reply);
  AttributionManager::TutorialCompleteEvent(std::string(EnumText(lesson)));
  if (lesson == Lesson::NAVI_COUNTRY_WAR) AttributionManager::MissionCompleteEvent();
}

// ---- Unions

// The window knows whom it has invited.
void ReplyRouting::Recv_Rpy_Union_Member_Scout(Rpy_Union_Member_Scout&) {
  const TellWindow tell("Recv_Rpy_Union_Member_Scout");
  // Filled in by the window. If that isn't open the number stays 0, and the account isn't told.
  int64_t userNo = 0;
  if (tell("WinUnionManagement", userNo)) UserData_Account::Recv_Rpy_Union_Member_Scout(userNo);
  // Told a second time, now that the account knows of the invitation.
  tell("WinUnionManagement.Recv_Rpy_Union_Member_ScoutList");
}

void ReplyRouting::Recv_Rpy_Friend_Supervise_Failed(Rpy_Friend_Supervise& reply) {
  UserData_Friend::Recv_Rpy_Friend_Supervise_Failed(reply);
  // The profile window is called by the name without _Failed and gets the reply itself.
  TellWindow("Recv_Rpy_Friend_Supervise")("WinProfile", reply);
}

// ---- The war between nations

void ReplyRouting::Recv_Rpy_War_InfoFail() {
  WarMapContext::Current().Release();
}

void ReplyRouting::Recv_Error_NotEnoughWarPower() {
  // The player's own count decides, whatever the server's error says: 3 with 5 needed opens the
  // popup, 5 with 5 doesn't.
  if (UserData_Account::WarPowerCount() < WarMapContext::Current().CurNeedWarPower())
    OpenWith<WinChargePopupOpenParam>("WinChargePopup", Item::eTypeSub_Stamina::WarPower);
}

void ReplyRouting::Recv_Rpy_War_Battle_Replay(Rpy_War_Battle_Replay& reply) {
  UserData_Account::Recv_Rpy_War_Battle_Replay(reply);
  const WarMapContext& map = WarMapContext::Current();
  // The cast gives null when the current battle isn't a war stage, and then nothing is set.
  // Otherwise the replay gets the war that the map context holds now.
  if (const auto replay = std::dynamic_pointer_cast<UserData_WarStage>(BattleData::GetBattleStageData()))
    replay->SetWarData(map.WarUID(), map.WarPID());
  TellWindow("Recv_Rpy_War_Battle_Replay")("WinUserBattleLog");
}

void ReplyRouting::Recv_Rpy_War_Finish_Result(Rpy_War_Finish_Result& reply) {
  UserData_Account::Recv_Rpy_War_Finish_Result(reply);
  IWarNetworkManager* map = WarMapContext::Current().NetworkMgr();
  // The war menu comes first; the map's network manager hears of the result only when that menu
  // isn't open, and it may be null.
  if (!TellWindow("Recv_Rpy_War_Finish_Result")("WinMenuWar") && map) map->Recv_Rpy_War_Finish_Result();
}

// ---- Tournaments

// What was open may show another round. One that is over isn't shown at all.
void ReplyRouting::Recv_Rpy_Tournament_Info(Rpy_Tournament_Info& reply) {
  // Both models take the reply before any window closes, whether the tournament is over or not.
  const bool isOver = UserData_Tournament::Recv_Rpy_Tournament_Info(reply);
  UserData_Account::Recv_Rpy_Tournament_Info(reply);
  for (const char* window : {"WinTournamentBattlePopup", "WinTournamentBattleRecordPopup", "WinTournamentResultPopup",
                             "WinTournamentMatchTable"})
    Close(window);
  // The menu isn't told about a tournament that is over; a fresh list is asked for instead.
  if (isOver) return NetManager_GS::Send_Req_Tournament_List();
  TellWindow("Recv_Rpy_Tournament_Info")("WinMenuTournament");
}

void ReplyRouting::Recv_Rpy_Tournament_Battle_Replay(Rpy_Tournament_Battle_Replay& reply) {
  UserData_Tournament::Recv_Rpy_Tournament_Battle_Replay(reply);
  // An open match table starts the replay itself. Otherwise the battle page is opened from here,
  // and the table is put on the window stack before the page changes.
  if (TellWindow("StartBattleReplay")("WinTournamentMatchTable")) return;
  if (const ClassInfo* table = ClassInfo::Find("WinTournamentMatchTable"))
    WindowManager::PushVisibleWindowStackIfLoaded(table);
  AppMain::ChangePage(ClassInfo::Find("PageInGame"), true, {});
}

// ---- Attendance, events, missions

void ReplyRouting::Recv_Rpy_Attendance_Special_Buy(Rpy_Attendance_Special_Buy& reply) {
  Close("WinAttendanceSpecialPurchasePopup");
  // Told before the two models take the reply, so the popup's handler still sees the state from
  // before the purchase.
  TellWindow("Recv_Rpy_Attendance_Special_Buy")("WinAttendanceSpecialPopup");
  UserData_Account::Recv_Rpy_Attendance_Special_Buy(reply);
  UserData_Attendance::Recv_Rpy_Attendance_Special_Buy(reply);
}

void ReplyRouting::Recv_Rpy_Event_List(Rpy_Event_List& reply) {
  if (UserData_MyEvent::Recv_Rpy_Event_List(reply)) {
    // An open window is refreshed; a new one is opened only when there was none to tell.
    TellWindow("Recv_Rpy_Event_List")("WinEventPopup") || Open("WinEventPopup");
  } else {
    Close("WinEventPopup");
    WinMsgBox::OpenErrorMessage("NETMSG_00276");
  }
}

void ReplyRouting::Recv_Rpy_PanelMissionList(Rpy_PanelMissionList* reply) {
  // The reply may be null and is passed on as it is. The current panel is asked for only
  // afterwards, since the reply may have changed it.
  UserData_PanelMission::Recv_Rpy_PanelMissionList(reply);
  const auto panel = UserData_PanelMission::GetCurPanelMission();
  const TPanelBanner* banner =
      reply && panel ? FindRow(reply->lst_panel_mission, &TPanelBanner::iPanelPID, panel->PID()) : nullptr;
  // The time left is 0 when there is no reply, no current panel, or no row with its PID. With
  // panel 3 current and a row for 3 that has 500 left, the window gets 500.
  TellWindow("Recv_Rpy_PanelMissionList")("WinPanelMission", banner ? banner->lEndRemainTime : int64_t(0));
}
