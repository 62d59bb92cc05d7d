#include "app/LobbyContext.h"
#include "app/open/ContestWindows.h"
#include "app/open/ItemWindows.h"
#include "app/open/ProfileWindow.h"
#include "app/replies/ReplyLine.h"
#include "app/replies/ReplyRouting.h"
#include "app/signin/AccountTakeOverManager.h"
#include "app/signin/AccountTakeOverParams.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_Chest.h"
#include "model/content/UserData_Event.h"
#include "model/content/UserData_Notice.h"
#include "model/content/UserData_PanelMission.h"
#include "model/content/UserData_Quest.h"
#include "model/growth/ComposeResults.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_Ranking.h"
#include "model/tournaments/UserData_Tournament.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "net/protocol/GameRecords.h"

namespace {
// The parts of the model, by the names that the table has for them.
using Account = UserData_Account;
using Chest = UserData_Chest;
using Events = UserData_MyEvent;
using Friends = UserData_Friend;
using Notices = UserData_Notice;
using Panels = UserData_PanelMission;
using Quests = UserData_MyQuest;
using Ranking = UserData_Ranking;
using Tournaments = UserData_Tournament;
using War = UserData_War;

struct Attendance {
  static void Recv_Rpy_Attendance_List(const Rpy_Attendance_List& reply) {
    UserData_Attendance::Recv_Rpy_Attention_List(reply);
  }
};
struct TakeOver {
  static void Recv_Rpy_Check_AccountChange(const Rpy_Check_AccountChange& reply) {
    AccountTakeOverManager::Recv_Rpy_Check_AccountChnage(reply);
  }
};

// The map of a war, while it is open.
struct WarMap {
#define TO_WAR_MAP(name)                                                                                  \
  static void Recv_Rpy_War_##name(const Rpy_War_##name& reply) {                                          \
    if (IWarNetworkManager* map = WarMapContext::Current().NetworkMgr()) map->Recv_Rpy_War_##name(reply); \
  }
  FOR_EACH(TO_WAR_MAP, Info, BasePos_Info, Simple_Info, BasePos_BattleLog, User_BattleLog, MyBattle_Log, Battle_Declare,
           Battle_Join, Battle_Join_UserList, Status, Rank)
#undef TO_WAR_MAP
};

using enum WinItemRewardPopupOpenParam::OPEN_TYPE;
using enum WinAccountTakeOverPopupOpenParam::STEP;

bool ShowRewards(WinItemRewardPopupOpenParam::OPEN_TYPE type, const std::vector<TReward>& rewards) {
  return !rewards.empty() && OPEN(WinItemRewardPopup, type, rewards);
}

bool IsActive(std::string_view window) {
  return NamedWindows::FindActive(window) != nullptr;
}
// One of these has asked for it.
bool IsDungeonListWanted() {
  return IsActive("WinMenuExplore") || IsActive("WinMenuQuest") || IsActive("WinPanelMission") ||
         IsActive("WinEventPopup");
}
bool IsArenaWantedByBanner() {
  return LobbyBannerContext::Current().reqArenaPacket();
}

bool IsLobbyMain() {
  return LobbyContext::Current().IsLobbyMain();
}
bool CheckLobbyEvent() {
  LobbyContext::Current().CheckLobbyEvent();
  return true;
}
bool TellLobbyOfWars() {
  LobbyContext::Current().Recv_Rpy_War_List();
  return true;
}
}  // namespace

// Whom each reply reaches; ReplyLine.h tells how a line is read.
// clang-format off

// The account
REPLY(Change_NickName,             (Account),     tell("WinNickNameChange"), tell("WinProfile"))
REPLY(Account_TakeOver,            (),            OPEN(WinAccountTakeOverPopup, COPY_ID_PASSWORD,
                                                       reply.strTurnoverID.Get(), reply.strTurnoverPassword.Get()))
REPLY(Check_AccountChange,         (TakeOver))
REPLY(Cheat,                       ())

// Cards
REPLY(CardBook_Read,               (Account),     tell("WinCardInfo", reply))
REPLY(Card_Pack_Collect_Complete,  (Account),     tell("WinCardAlbum", reply))
REPLY(Card_Enhance,                (Account),     tell("WinCardEnhance.RecvResult", result))
REPLY(Card_LimitBreak,             (Account),     tell("WinCardLimitBreak.RecvResult", result))
REPLY(Card_Evolution,              (Account),     tell("WinCardEvolution.RecvResult", result))
REPLY(Card_LevelSet,               ())

// Decks
REPLY(DeckSelect,                  ())
REPLY(Deck_Lock,                   ())
REPLY(Deck_Buy,                    (Account),     tell("WinDeckList", reply, result, Account::GetDeckCount()),
                                                  tell("WinBuyDeck", reply))

// Items, summons, shops
REPLY(Item_Use,                    (Account),     tell("WinChargePopup"))
REPLY(Stamina_Buy,                 (Account),     tell("WinChargePopup"))
REPLY(Gacha,                       (Account),     PressClose("WinSummonGachaPopup"),
                                                  tell("WinMenuSummonGacha.RecvSummonGachaResult", result, false))
REPLY(Navigation_Gacha,            (Account),     PressClose("WinSummonGachaPopup"),
                                                  tell("WinMenuSummonGacha.RecvSummonGachaResult", result, true))
REPLY(Gacha_Info,                  (),            OPEN(WinGachaRateTablePopup, reply))
REPLY(Gacha_List,                  (Chest),       tell("WinMenuSummonGacha"))
REPLY(Shop_List,                   (Account))
REPLY(Shop_Buy,                    (Account),     Close("WinShopPurchasePopup"), tellActive("WinShop", reply.lShopUID, result),
                                                  tellActive("WinPastLifePieceShop", reply.lShopUID, result))

// Battles
REPLY(Game_Start,                  (Account),     tell("WinDeckBattleReady"))
REPLY(TowerofGod_Info,             (Account),     tell("WinMenuTower"))
REPLY(TowerofGod_Start,            (Account),     tell("WinDeckBattleReady.Recv_Rpy_Game_Finish"))
REPLY(LimitDungeon_Info,           (Account),     tellActive("WinLimitDungeonDetail") || tellActive("WinLimitDungeon") ||
                                                  (IsDungeonListWanted() && Open("WinLimitDungeon")) ||
                                                  tellActive("WinMtrlItemPosInfoPopup") ||
                                                  (IsLobbyMain() && Open("WinLimitDungeon")))
REPLY(Arena_Info,                  (Account),     tellActive("WinDeckBattleReady") || tellActive("WinMenuQuest") ||
                                                  tellActive("WinMenuBattle.OpenArenaBattleReady") ||
                                                  tellActive("WinPanelMission") || tellActive("WinEventPopup") ||
                                                  tellActive("WinMtrlItemPosInfoPopup") ||
                                                  (IsArenaWantedByBanner() && Open("WinDeckBattleReady")))
REPLY(Arena_Defence_Deck,          (Account),     PressClose("WinDeckEdit"))
REPLY(Arena_Start,                 (Account),     tell("WinDeckBattleReady.Recv_Rpy_Game_Start"))
REPLY(Arena_Continuous_Start,      (Account),     tell("WinDeckBattleReady"))
REPLY(Arena_Finish,                ())
REPLY(Test_Battle,                 (),            Close("WinTestBattleDeckSelectPopup"),
                                                  tell("WinDeckTestBattle", reply))
REPLY(Test_Battle_Play,            (Friends),     tell("WinDeckTestBattle"))

// Unions
REPLY(Union_Info,                  (Account),     NetManager_GS::IsAskedQuietly()
                                                      ? tellActive("WinUnionManagement")
                                                      : tellActive("WinMenuUnion") || tellActive("WinUnionManagement") ||
                                                        tellActive("WinTestBattleDeckSelectPopup") ||
                                                        Open("WinMenuUnion"))
REPLY(Union_Join,                  (),            tell("WinMailContentPopup", reply) || tell("WinMenuUnion", reply))
REPLY(Union_Supervise,             (Account),     tell("WinUnionManagement"))
REPLY(Union_Search,                (Account),     tell("WinUnionManagement"))
REPLY(Union_List,                  (Account),     tell("WinUnionManagement", reply.iMaxPage, reply.iCurPage))
REPLY(Union_User_Search,           (Account),     tell("WinUnionManagement.Recv_Rpy_Union_Member_ScoutList"))
REPLY(Union_Member_Supervise,      (Account),     tell("WinUnionManagement", reply.byManageType))
REPLY(Union_Member_ScoutList,      (Account),     tell("WinUnionManagement"))
REPLY(Union_Member_Join_List,      (Account),     tell("WinUnionManagement"))
REPLY(Union_Guardian_Upgrade,      ())
REPLY(Union_Quit,                  (),            Close("WinMenuUnion"), Close("WinUnionManagement"))
REPLY(Union_Rank,                  (),            tell("WinMenuUnion", reply.iRank))

// Mails
REPLY(Mail_List,                   (Account),     tell("WinMail"))
REPLY(Mail_Recv,                   (Account),     tell("WinMail"), Close("WinMailContentPopup"),
                                                  ShowRewards(MAIL, reply.lst_reward))
REPLY(Mail_Recv_All,               (Account),     tell("WinMail"), ShowRewards(MAIL, reply.lst_reward))
REPLY(Mail_Read,                   (Account),     tell("WinMail", reply))

// The war between nations
REPLY(War_List,                    (Account),     tell("WinMenuWar"), TellLobbyOfWars())
REPLY(War_Join,                    (Account),     tell("WinMenuWar.Recv_Rpy_War_List"))
REPLY(War_Nation_Match_Join_Check, (),            tell("WinMenuWar", reply.byRet))
REPLY(War_Info,                    (WarMap, Account),
                                                  tell("WinDeckList.Recv_DeckCountChanged", result,
                                                       int(reply.byDeckMaxCount), Account::GetDeckCount()),
                                                  tell("WinBuyDeck.Recv_DeckCountChanged"))
REPLY(War_BasePos_Info,            (WarMap))
REPLY(War_Simple_Info,             (WarMap))
REPLY(War_BasePos_BattleLog,       (WarMap))
REPLY(War_User_BattleLog,          (WarMap))
REPLY(War_MyBattle_Log,            (WarMap))
REPLY(War_Battle_Declare,          (Account, WarMap))
REPLY(War_Battle_Join,             (Account, WarMap))
REPLY(War_Battle_Join_UserList,    (Account, WarMap))
REPLY(War_Status,                  (Account, WarMap))
REPLY(War_Rank,                    (Account, WarMap))
REPLY(War_Guardian_Battle,         ())
REPLY(War_Guardian_Change,         ())
REPLY(War_Reward,                  (Account),     tell("WinResultWar", reply),
                                                  HasRisen(result) && OPEN(WinWarRankUp, result))
REPLY(War_Profile,                 (),            OPEN(WinWarProfile, reply))
REPLY(War_Cur_Join_BasePos,        (War),         tellActive("WinRecommendWarBase") || Open("WinRecommendWarBase"))
REPLY(War_Recommend_Join_BasePos,  (War),         tellActive("WinRecommendWarBase"))

// Tournaments
REPLY(Tournament_List,             (Tournaments), tell("WinMenuTournament"))
REPLY(Tournament_Simple_Info,      (Tournaments), tell("WinMenuTournament"))
REPLY(Tournament_Reward_Info,      (Tournaments), tell("WinMenuTournament"))
REPLY(Tournament_Join,             (Account, Tournaments),
                                                  tell("WinMenuTournament"))
REPLY(Tournament_Create,           (Account, Tournaments),
                                                  Close("WinTournamentCreatePopup"), Close("WinTournamentCreate"))
REPLY(Tournament_Cancel,           (Tournaments), Close("WinMsgBox"))
REPLY(Tournament_Find_Entry,       (Tournaments), Close("WinTournamentBattleRecordPopup"),
                                                  tell("WinTournamentMatchTable.Refresh"))
REPLY(Tournament_TopRound_Move,    (Tournaments), tell("WinTournamentMatchTable", result))
REPLY(Tournament_Battle_Record,    (Tournaments), tell("WinTournamentMatchTable", reply))
REPLY(Tournament_Battle_Popup,     (Tournaments), Close("WinTournamentBattleRecordPopup"),
                                                  OPEN(WinTournamentBattlePopup, result, reply))
REPLY(Tournament_Ready,            (Account, Tournaments),
                                                  tell("WinTournamentBattlePopup", result),
                                                  IsActive("WinTournamentDeck") && Close("WinTournamentDeck"))

// Rankings
REPLY(Rank,                        (Ranking),     tell("WinMenuRanking", reply))
REPLY(Popular_Card_Rank,           (Ranking),     tell("WinMenuRanking"))
REPLY(Popular_Deck_Rank,           (Ranking),     tell("WinMenuRanking"))

// Quests, attendance, events, missions
REPLY(Quest_List,                  (Quests),      tell("WinMenuQuest"))
REPLY(Quest_Complete,              (Account),     tell("WinMenuQuest"),
                                                  OPEN(WinAttendanceRewardPopup, "UI00288", reply.lst_reward))
REPLY(All_Quest_Complete,          (Account),     tell("WinMenuQuest"), ShowRewards(QUEST, reply.lst_reward))
REPLY(Attendance_List,             (Account, Attendance))
REPLY(Event_Reward,                (Events, Account),
                                                  tell("WinEventPopup"), ShowRewards(EVENT, reply.lst_reward))
REPLY(PanelMission_Complete,       (Account, Panels),
                                                  tell("WinPanelMission", reply))
REPLY(PanelMission_Complete_All,   (Account, Panels),
                                                  tell("WinPanelMission", reply))
REPLY(Popup_Notice,                (Notices),     CheckLobbyEvent())

// Friends and profiles
REPLY(Friend_List,                 (Friends),     tellLoaded("WinProfile"), tellActive("WinFriendPopup") ||
                                                  tellActive("WinTestBattleDeckSelectPopup"))
REPLY(Friend_Find,                 (Friends),     tell("WinFriendPopup"))
REPLY(Friend_Supervise,            (Friends),     tellActive("WinFriendPopup", reply),
                                                  reply.bySuperviseType != EFRIEND_WAB_INVITE &&
                                                      tell("WinProfile", reply))
REPLY(User_Profile,                (),            OPEN(WinProfile, reply.tUserProfile))
REPLY(User_Profile_Update,         (),            tell("WinProfile.Recv_Rpy_Profile_Update", reply))
REPLY(User_Battle_Profile,         (),            tell("WinProfile", reply))
// clang-format on
