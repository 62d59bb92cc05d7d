#pragma once

#include "net/protocol/GameRecords.h"

struct Visitor;
class Member;

// Which requests the server answers, and in which file. Each has a function
//
//   void Answer(Member& member, const Req_Deck_Buy& request, Rpy_Deck_Buy& reply)
//
// whose reply says yes already; what can't be done is refused (Visitor.h). All other requests get result 0.

// clang-format off
// At the door: before the player has shown who he is.
#define ANSWERS_AT_THE_DOOR(ANSWER) \
  /* account/SignIn.cpp */ \
  ANSWER(Login_Check) \
  ANSWER(Member_Check) \
  ANSWER(C2S_Sync)

// Also while he still makes his account.
#define ANSWERS_TO_NEWCOMERS(ANSWER) \
  /* account/SignIn.cpp */ \
  ANSWER(UserCreate) \
  ANSWER(Country_Pick) \
  ANSWER(Card_Pick) \
  /* account/Login.cpp */ \
  ANSWER(Login) \
  ANSWER(Check_AccountChange) \
  /* account/Tutorial.cpp */ \
  ANSWER(Navigation_Complete)

#define ANSWERS(ANSWER) \
  /* cards/Cards.cpp */ \
  ANSWER(CardBook_List) \
  ANSWER(Card_List) \
  ANSWER(CardStack_List) \
  ANSWER(Card_Lock) \
  ANSWER(Card_LevelSet) \
  ANSWER(CardBook_Read) \
  ANSWER(Card_Pack_Collect_Complete) \
  /* cards/Growth.cpp */ \
  ANSWER(Card_Enhance) \
  ANSWER(Card_LimitBreak) \
  ANSWER(Card_Evolution) \
  /* cards/Decks.cpp */ \
  ANSWER(DeckList) \
  ANSWER(DeckSet) \
  ANSWER(DeckSelect) \
  ANSWER(Deck_Lock) \
  ANSWER(Deck_Buy) \
  ANSWER(Arena_Defence_Deck) \
  /* cards/DeckSkills.cpp */ \
  ANSWER(DeckSkill_List) \
  /* cards/Items.cpp */ \
  ANSWER(Item_List) \
  ANSWER(Item_Use) \
  /* account/Transfers.cpp */ \
  ANSWER(Account_TakeOver) \
  /* account/Names.cpp */ \
  ANSWER(Change_NickName) \
  /* account/Tutorial.cpp */ \
  ANSWER(Navigation_Gacha) \
  /* battles/Stages.cpp */ \
  ANSWER(Stage_List) \
  ANSWER(Game_Start) \
  ANSWER(Game_Success) \
  ANSWER(LimitDungeon_Info) \
  /* battles/Tower.cpp */ \
  ANSWER(TowerofGod_Info) \
  ANSWER(TowerofGod_Start) \
  /* battles/Arena.cpp */ \
  ANSWER(Arena_Info) \
  ANSWER(Arena_Start) \
  ANSWER(Arena_Continuous_Start) \
  /* battles/Testing.cpp */ \
  ANSWER(Test_Battle) \
  ANSWER(Test_Battle_Play) \
  /* offers/Summons.cpp */ \
  ANSWER(Gacha) \
  ANSWER(Gacha_Info) \
  ANSWER(Gacha_List) \
  /* offers/Shop.cpp */ \
  ANSWER(Shop_List) \
  ANSWER(Shop_Buy) \
  ANSWER(Stamina_Buy) \
  /* offers/Mails.cpp */ \
  ANSWER(Mail_List) \
  ANSWER(Mail_Recv) \
  ANSWER(Mail_Recv_All) \
  ANSWER(Mail_Read) \
  /* daily/Attendance.cpp */ \
  ANSWER(Attendance_List) \
  ANSWER(Attendance_Special_Buy) \
  /* daily/Quests.cpp */ \
  ANSWER(Quest_List) \
  ANSWER(Quest_Complete) \
  ANSWER(All_Quest_Complete) \
  /* daily/Missions.cpp */ \
  ANSWER(PanelMissionList) \
  ANSWER(PanelMission_Complete) \
  ANSWER(PanelMission_Complete_All) \
  /* daily/Events.cpp */ \
  ANSWER(Event_List) \
  ANSWER(Event_Reward) \
  /* neighbours/Friends.cpp */ \
  ANSWER(Friend_List) \
  ANSWER(Friend_Find) \
  ANSWER(Friend_Supervise) \
  /* neighbours/Profiles.cpp */ \
  ANSWER(User_Profile) \
  ANSWER(User_Profile_Update) \
  ANSWER(User_Battle_Profile) \
  /* neighbours/Rankings.cpp */ \
  ANSWER(Rank) \
  /* neighbours/Popularity.cpp */ \
  ANSWER(Popular_Card_Rank) \
  ANSWER(Popular_Deck_Rank) \
  /* unions/UnionLists.cpp */ \
  ANSWER(Union_Info) \
  ANSWER(Union_List) \
  ANSWER(Union_Search) \
  ANSWER(Union_Rank) \
  ANSWER(Union_Member_Join_List) \
  ANSWER(Union_Member_ScoutList) \
  ANSWER(Union_User_Search) \
  /* unions/UnionMembers.cpp */ \
  ANSWER(Union_Join) \
  ANSWER(Union_Supervise) \
  ANSWER(Union_Member_Supervise) \
  ANSWER(Union_Member_Scout) \
  ANSWER(Union_Quit) \
  /* tournaments/TournamentLists.cpp */ \
  ANSWER(Tournament_List) \
  ANSWER(Tournament_Simple_Info) \
  ANSWER(Tournament_Info) \
  ANSWER(Tournament_Find_Entry) \
  ANSWER(Tournament_TopRound_Move) \
  ANSWER(Tournament_Reward_Info) \
  /* tournaments/TournamentPlayers.cpp */ \
  ANSWER(Tournament_Join) \
  ANSWER(Tournament_Ready) \
  /* tournaments/TournamentBattles.cpp */ \
  ANSWER(Tournament_Battle_Popup) \
  ANSWER(Tournament_Battle_Record) \
  ANSWER(Tournament_Battle_Replay) \
  /* tournaments/TournamentMakers.cpp */ \
  ANSWER(Tournament_Create) \
  ANSWER(Tournament_Cancel) \
  /* war/WarLists.cpp */ \
  ANSWER(War_List) \
  ANSWER(War_Nation_Match_Join_Check) \
  ANSWER(War_Join) \
  ANSWER(War_Status) \
  /* war/WarPlaces.cpp */ \
  ANSWER(War_Info) \
  ANSWER(War_Simple_Info) \
  ANSWER(War_BasePos_Info) \
  ANSWER(War_Battle_Declare) \
  ANSWER(War_Battle_Join) \
  ANSWER(War_Battle_Join_UserList) \
  ANSWER(War_Cur_Join_BasePos) \
  ANSWER(War_Recommend_Join_BasePos) \
  /* war/WarLogs.cpp */ \
  ANSWER(War_BasePos_BattleLog) \
  ANSWER(War_MyBattle_Log) \
  ANSWER(War_User_BattleLog) \
  ANSWER(War_Battle_Replay) \
  /* war/WarResults.cpp */ \
  ANSWER(War_Rank) \
  ANSWER(War_Finish_Result) \
  ANSWER(War_Reward) \
  ANSWER(War_Profile)

// Lists of what this server doesn't have yet: empty, and good.
#define EMPTY_LISTS(ANSWER) ANSWER(Popup_Notice)
// clang-format on

#define DECLARE_ANSWER(name) void Answer(Visitor& visitor, const Req_##name& request, Rpy_##name& reply);
ANSWERS_AT_THE_DOOR(DECLARE_ANSWER)
#undef DECLARE_ANSWER
#define DECLARE_ANSWER(name) void Answer(Member& member, const Req_##name& request, Rpy_##name& reply);
ANSWERS_TO_NEWCOMERS(DECLARE_ANSWER)
ANSWERS(DECLARE_ANSWER)
#undef DECLARE_ANSWER
#define DECLARE_ANSWER(name) \
  inline void Answer(Member&, const Req_##name&, Rpy_##name&) {}
EMPTY_LISTS(DECLARE_ANSWER)
#undef DECLARE_ANSWER

template <class Req>
inline constexpr bool c_isForNewcomers = false;
#define IS_FOR_NEWCOMERS(name) \
  template <>                  \
  inline constexpr bool c_isForNewcomers<Req_##name> = true;
ANSWERS_TO_NEWCOMERS(IS_FOR_NEWCOMERS)
#undef IS_FOR_NEWCOMERS
