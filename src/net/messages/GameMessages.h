#pragma once

#include "net/protocol/GameProtocol.h"

// What the player's device asks of the game server, one line for each request:
//
//   request  Empty, or a Record that the caller fills; Own: its sender is written by hand
//   before   Forget: what the last battle brought its deck skill isn't shown any more; Keep: it may still be
//   errors   the texts for what the server refuses, in ErrorMessages.cpp
//   reply    Plain: a good one goes to GameReplies, which has a routine for it; Steps: something else happens too, see
//            NetManager_GS::Recv_Rpy_…; Own: GameReplies hears of it in words of its own
//
// From it come NetManager_GS::Send_Req_…, the routines of GameReplies, and whatever lies between them.

// clang-format off
#define GAME_MESSAGES(MESSAGE) \
  /* Signing in. Making an account. */ \
  MESSAGE(Login_Check,                  Empty,  Keep,   Login,           Own) \
  MESSAGE(Member_Check,                 Empty,  Keep,   MemberCheck,     Own) \
  MESSAGE(Login,                        Own,    Keep,   Login,           Own) \
  MESSAGE(UserCreate,                   Record, Keep,   UserCreate,      Own) \
  MESSAGE(Country_Pick,                 Record, Keep,   Country_Pick,    Plain) \
  MESSAGE(Card_Pick,                    Record, Keep,   Card_Pick,       Plain) \
  MESSAGE(Navigation_Complete,          Record, Keep,   Navigation,      Plain) \
  MESSAGE(Navigation_Gacha,             Empty,  Keep,   Navigation,      Plain) \
  MESSAGE(Account_TakeOver,             Record, Keep,   AccountTurnOver, Plain) \
  MESSAGE(Check_AccountChange,          Record, Keep,   AccountTurnOver, Steps) \
  MESSAGE(Cheat,                        Record, Keep,   Cheat,           Plain) \
  /* All that the player owns, after the login: each asks for the next, the friends for the stages. */ \
  MESSAGE(CardBook_List,                Empty,  Keep,   Card_List,       Steps) \
  MESSAGE(Card_List,                    Empty,  Keep,   Card_List,       Own) \
  MESSAGE(CardStack_List,               Empty,  Keep,   Card_List,       Steps) \
  MESSAGE(Item_List,                    Empty,  Keep,   Item_List,       Steps) \
  MESSAGE(DeckSkill_List,               Empty,  Keep,   DeckSkill,       Steps) \
  MESSAGE(DeckList,                     Empty,  Keep,   Deck,            Steps) \
  /* Decks */ \
  MESSAGE(DeckSet,                      Record, Keep,   Deck,            Steps) \
  MESSAGE(DeckSelect,                   Record, Keep,   Deck,            Plain) \
  MESSAGE(Deck_Lock,                    Record, Forget, Deck,            Plain) \
  MESSAGE(Deck_Buy,                     Empty,  Forget, Deck,            Plain) \
  /* Cards */ \
  MESSAGE(Card_Enhance,                 Record, Keep,   Card_List,       Plain) \
  MESSAGE(Card_LimitBreak,              Record, Keep,   Card_List,       Plain) \
  MESSAGE(Card_Evolution,               Record, Keep,   Card_List,       Plain) \
  MESSAGE(Card_LevelSet,                Record, Keep,   Card_List,       Plain) \
  MESSAGE(Card_Lock,                    Record, Forget, Card_List,       Plain) \
  MESSAGE(CardBook_Read,                Record, Keep,   Card_List,       Plain) \
  MESSAGE(Card_Pack_Collect_Complete,   Record, Forget, Card_List,       Plain) \
  /* Summoning, shop, stamina, items */ \
  MESSAGE(Gacha,                        Record, Keep,   Gacha,           Plain) \
  MESSAGE(Gacha_Info,                   Record, Keep,   Gacha,           Plain) \
  MESSAGE(Gacha_List,                   Empty,  Keep,   Gacha,           Plain) \
  MESSAGE(Shop_List,                    Record, Keep,   Shop,            Plain) \
  MESSAGE(Shop_Buy,                     Record, Keep,   Shop,            Plain) \
  MESSAGE(Stamina_Buy,                  Record, Keep,   Rpy_Stamina_Buy, Plain) \
  MESSAGE(Item_Use,                     Record, Keep,   Item_List,       Plain) \
  /* Rankings, test battles */ \
  MESSAGE(Rank,                         Record, Keep,   Rank,            Plain) \
  MESSAGE(Popular_Card_Rank,            Empty,  Keep,   Rank,            Plain) \
  MESSAGE(Popular_Deck_Rank,            Empty,  Keep,   Rank,            Plain) \
  MESSAGE(Test_Battle,                  Record, Keep,   Rpy_Test_Battle, Plain) \
  MESSAGE(Test_Battle_Play,             Record, Keep,   Rpy_Test_Battle, Plain) \
  /* Stages, dungeons, tower */ \
  MESSAGE(Stage_List,                   Empty,  Keep,   InGame,          Steps) \
  MESSAGE(Game_Start,                   Record, Forget, InGame,          Plain) \
  MESSAGE(Game_Success,                 Record, Keep,   InGame,          Plain) \
  MESSAGE(LimitDungeon_Info,            Empty,  Keep,   InGame,          Plain) \
  MESSAGE(TowerofGod_Info,              Empty,  Keep,   InGame,          Plain) \
  MESSAGE(TowerofGod_Start,             Record, Forget, InGame,          Plain) \
  /* Arena */ \
  MESSAGE(Arena_Info,                   Empty,  Keep,   Arena,           Steps) \
  MESSAGE(Arena_Defence_Deck,           Record, Keep,   Arena,           Plain) \
  MESSAGE(Arena_Start,                  Record, Forget, Arena,           Steps) \
  MESSAGE(Arena_Finish,                 Record, Keep,   Arena,           Plain) \
  MESSAGE(Arena_Continuous_Start,       Record, Forget, PanelMission,    Plain) \
  /* Tournaments */ \
  MESSAGE(Tournament_List,              Empty,  Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Join,              Record, Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Create,            Record, Keep,   Tournament,      Steps) \
  MESSAGE(Tournament_Cancel,            Record, Keep,   Tournament,      Steps) \
  MESSAGE(Tournament_Info,              Record, Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Ready,             Record, Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Battle_Record,     Record, Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Battle_Replay,     Record, Keep,   Tournament,      Plain) \
  MESSAGE(Tournament_Reward_Info,       Record, Forget, Tournament,      Plain) \
  MESSAGE(Tournament_Find_Entry,        Record, Forget, Tournament,      Plain) \
  MESSAGE(Tournament_Battle_Popup,      Record, Forget, Tournament,      Plain) \
  MESSAGE(Tournament_Simple_Info,       Record, Forget, Tournament,      Plain) \
  MESSAGE(Tournament_TopRound_Move,     Record, Forget, Tournament,      Plain) \
  /* The war between nations */ \
  MESSAGE(War_List,                     Empty,  Keep,   War,             Plain) \
  MESSAGE(War_Join,                     Record, Keep,   War,             Plain) \
  MESSAGE(War_Info,                     Record, Keep,   War,             Steps) \
  MESSAGE(War_Simple_Info,              Record, Keep,   War,             Steps) \
  MESSAGE(War_Status,                   Record, Keep,   War,             Plain) \
  MESSAGE(War_Nation_Match_Join_Check,  Record, Keep,   War,             Steps) \
  MESSAGE(War_Profile,                  Empty,  Forget, War,             Plain) \
  MESSAGE(War_BasePos_Info,             Record, Keep,   War,             Plain) \
  MESSAGE(War_Battle_Declare,           Record, Keep,   War,             Steps) \
  MESSAGE(War_Battle_Join,              Record, Keep,   War,             Steps) \
  MESSAGE(War_Battle_Join_UserList,     Record, Keep,   War,             Plain) \
  MESSAGE(War_Guardian_Battle,          Record, Keep,   War,             Plain) \
  MESSAGE(War_Guardian_Change,          Record, Keep,   War,             Plain) \
  MESSAGE(War_Cur_Join_BasePos,         Record, Forget, War,             Plain) \
  MESSAGE(War_Recommend_Join_BasePos,   Record, Forget, War,             Plain) \
  MESSAGE(War_BasePos_BattleLog,        Record, Keep,   War,             Plain) \
  MESSAGE(War_User_BattleLog,           Record, Keep,   War,             Plain) \
  MESSAGE(War_Battle_Replay,            Record, Keep,   War,             Plain) \
  MESSAGE(War_MyBattle_Log,             Record, Keep,   War,             Plain) \
  MESSAGE(War_Rank,                     Record, Keep,   War,             Plain) \
  MESSAGE(War_Finish_Result,            Record, Keep,   War,             Plain) \
  MESSAGE(War_Reward,                   Record, Keep,   War,             Plain) \
  /* Unions */ \
  MESSAGE(Union_Info,                   Empty,  Keep,   Union,           Plain) \
  MESSAGE(Union_List,                   Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Search,                 Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Join,                   Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Member_Join_List,       Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Supervise,              Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Member_Supervise,       Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Member_ScoutList,       Empty,  Keep,   Union,           Plain) \
  MESSAGE(Union_Member_Scout,           Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Quit,                   Empty,  Keep,   Union,           Plain) \
  MESSAGE(Union_Guardian_Upgrade,       Record, Keep,   Union,           Plain) \
  MESSAGE(Union_User_Search,            Record, Keep,   Union,           Plain) \
  MESSAGE(Union_Rank,                   Record, Keep,   Union,           Plain) \
  /* Mail, nickname */ \
  MESSAGE(Mail_List,                    Record, Keep,   Mail,            Plain) \
  MESSAGE(Mail_Recv,                    Record, Keep,   Mail,            Plain) \
  MESSAGE(Mail_Recv_All,                Empty,  Keep,   Mail,            Plain) \
  MESSAGE(Mail_Read,                    Record, Keep,   Mail,            Plain) \
  MESSAGE(Change_NickName,              Record, Keep,   ChangeNickname,  Plain) \
  /* Quests, events, panel missions */ \
  MESSAGE(Quest_List,                   Empty,  Keep,   Quest,           Plain) \
  MESSAGE(Quest_Complete,               Record, Keep,   Quest,           Plain) \
  MESSAGE(All_Quest_Complete,           Record, Keep,   Quest,           Plain) \
  MESSAGE(Event_List,                   Empty,  Keep,   Event,           Plain) \
  MESSAGE(Event_Reward,                 Record, Keep,   Event,           Plain) \
  MESSAGE(PanelMissionList,             Empty,  Keep,   PanelMission,    Own) \
  MESSAGE(PanelMission_Complete,        Record, Keep,   PanelMission,    Plain) \
  MESSAGE(PanelMission_Complete_All,    Record, Keep,   PanelMission,    Plain) \
  /* What pops up in the lobby */ \
  MESSAGE(Attendance_List,              Empty,  Keep,   Attendance_List, Steps) \
  MESSAGE(Popup_Notice,                 Empty,  Forget, None,            Plain) \
  MESSAGE(Attendance_Special_Buy,       Empty,  Keep,   Shop,            Plain) \
  /* Friends, profiles */ \
  MESSAGE(Friend_List,                  Record, Forget, Friend,          Steps) \
  MESSAGE(Friend_Find,                  Record, Forget, Friend,          Plain) \
  MESSAGE(Friend_Supervise,             Record, Forget, Friend,          Steps) \
  MESSAGE(User_Profile,                 Record, Forget, Profile,         Plain) \
  MESSAGE(User_Profile_Update,          Record, Forget, Profile,         Plain) \
  MESSAGE(User_Battle_Profile,          Record, Forget, Profile,         Plain)
// clang-format on
