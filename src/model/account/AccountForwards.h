#pragma once

#include <memory>
#include <optional>
#include <vector>

// What the account only hands on. Each line is a function of UserData_Account, declared and defined: the result, the
// name, what it takes, whom it asks, the call, and the answer while there is nobody to ask.

// clang-format off
#define ACCOUNT_FORWARDS(FORWARD)                                                                                      \
  /* Ship, union, war */                                                                                               \
  FORWARD(int, barqueLevel, (), m_barqueExpData, level(), 1)                                                           \
  FORWARD(int, unionLevel, (), m_unionExpData, level(), 1)                                                             \
  FORWARD(int, warRankMax, (), m_warRankData, warRankMax(), 1)                                                         \
  FORWARD(WarRankRow, GetWarRank, (), m_warRankData, GetWarRankMasterData(), nullptr)                                  \
  FORWARD(void, AddEventListener_ChangeBarqueExp, (Action fn), m_barqueExpData, AddListener(std::move(fn)), )          \
  FORWARD(void, RemoveEventListener_ChangeBarqueExp, (const Action& fn), m_barqueExpData, RemoveListener(fn), )        \
  /* The union */                                                                                                      \
  FORWARD(std::shared_ptr<UserData_MyUnionInfo>, MyUnion, (), m_union, MyUnionInfo(), nullptr)                         \
  FORWARD(void, Recv_Rpy_Union_Supervise, (const Rpy_Union_Supervise& reply), m_union,                                 \
          MyUnionInfo()->Recv_Rpy_Union_Supervise(reply), )                                                            \
  FORWARD(void, Recv_Rpy_Union_Member_Supervise, (const Rpy_Union_Member_Supervise& reply), m_union,                   \
          Recv_Rpy_Union_Member_Supervise(reply), )                                                                    \
  FORWARD(void, Recv_Rpy_Union_List, (const Rpy_Union_List& reply), m_union, SetSearchUnionList(reply.lst_union), )    \
  FORWARD(void, Recv_Rpy_Union_Search, (const Rpy_Union_Search& reply), m_union, SetSearchUnionList(reply.lst_union), )\
  FORWARD(void, Recv_Rpy_Union_User_Search, (const Rpy_Union_User_Search& reply), m_union,                             \
          SetScoutMemberList(reply.lst_UnionSearchMember), )                                                           \
  FORWARD(void, Recv_Rpy_Union_Member_ScoutList, (const Rpy_Union_Member_ScoutList& reply), m_union,                   \
          SetScoutMemberList(reply.lst_scout_member), )                                                                \
  FORWARD(void, Recv_Rpy_Union_Member_Scout, (int64_t userNo), m_union, RemoveScoutMember(userNo), )                   \
  FORWARD(void, Recv_Rpy_Union_Member_Join_List, (const Rpy_Union_Member_Join_List& reply), m_union,                   \
          SetApplicantsList(reply.lst_join_member), )                                                                  \
  /* The bag */                                                                                                        \
  FORWARD(ItemRef, AddNewItem, (int itemPID, int64_t uid, int count), m_myItemList, AddNewItem(itemPID, uid, count),   \
          nullptr)                                                                                                     \
  FORWARD(void, SetItemCount, (int itemPID, int64_t uid, int count, int64_t remainTime), m_myItemList,                 \
          SetItemCount(itemPID, uid, count, remainTime), )                                                             \
  FORWARD(ItemRef, GetHaveItem, (int itemPID), m_myItemList, GetHaveItem(itemPID), nullptr)                            \
  FORWARD(int, GetHaveItemCount, (int itemPID), m_myItemList, GetHaveItemCount(itemPID), 0)                            \
  FORWARD(ItemList, GetHaveItemsAll, (), m_myItemList, GetHaveItemsAll(), {})                                          \
  FORWARD(ItemList, GetHaveItemsHealType, (), m_myItemList, GetHaveItemsHealType(), {})                                \
  FORWARD(ItemList, GetHaveItemsHealType, (Item::eTypeSub_Consume type), m_myItemList, GetHaveItemsHealType(type), {}) \
  FORWARD(ItemList, GetHaveItemsConsumeType, (), m_myItemList, GetHaveItemsConsumeType(), {})                          \
  FORWARD(ItemList, GetHaveItemsComposeMtrlType, (), m_myItemList, GetHaveItemsComposeMtrlType(), {})                  \
  FORWARD(ItemList, GetHaveItemsEtcType, (), m_myItemList, GetHaveItemsEtcType(), {})                                  \
  FORWARD(void, Recv_Rpy_Item_List, (const Rpy_Item_List& reply), m_myItemList, Recv_Rpy_Item_List(reply), )           \
  /* Cards */                                                                                                          \
  FORWARD(CardGroupRef, GetCardGroup, (int cardPID), m_myCardList, GetCardGroup(cardPID), nullptr)                     \
  FORWARD(CardRef, GetCardByUID, (uint64_t uid), m_myCardList, GetCardByUID(uid), nullptr)                             \
  FORWARD(CardGroupList, GetAllCardGroupList, (), m_myCardList, GetAllCardGroupList(), {})                             \
  FORWARD(CardGroupList, GetPackAllCardGroupListClone, (int packPID), m_myCardList,                                    \
          GetPackAllCardGroupListClone(packPID), {})                                                                   \
  FORWARD(CardList, GetHaveCardList, (bool bLeaderOnly), m_myCardList, GetHaveCardList(bLeaderOnly), {})               \
  FORWARD(void, Recv_Rpy_CardBook_List, (const Rpy_CardBook_List& reply), m_myCardList,                                \
          Recv_Rpy_CardBook_List(reply), )                                                                             \
  FORWARD(void, Recv_Rpy_Card_List, (const Rpy_Card_List& reply, bool bRecvLastPage), m_myCardList,                    \
          Recv_Rpy_Card_List(reply, bRecvLastPage), )                                                                  \
  FORWARD(void, Recv_Rpy_CardStack_List, (const Rpy_CardStack_List& reply), m_myCardList,                              \
          Recv_Rpy_CardStack_List(reply), )                                                                            \
  FORWARD(void, Recv_Rpy_CardBook_Read, (const Rpy_CardBook_Read& reply), m_myCardList, Recv_Rpy_CardBook_Read(reply), ) \
  FORWARD(bool, IsCardPackComplete, (int packPID), m_myCardList, IsCardPackComplete(packPID), false)                   \
  FORWARD(void, SetCardPackComplete, (int packPID), m_myCardList, SetCardPackComplete(packPID), )                      \
  FORWARD(void, Recv_Rpy_Card_Pack_Collect_Complete, (const Rpy_Card_Pack_Collect_Complete& reply), m_myCardList,      \
          Recv_Rpy_Card_Pack_Collect_Complete(reply), )                                                                \
  /* Decks */                                                                                                          \
  FORWARD(int, GetDeckCount, (), m_myDeckList, deckCountCurr(), 0)                                                     \
  FORWARD(DeckRef, GetDeckByIndex, (int idxDeck, bool bSetAsCurrEditDeck), m_myDeckList,                               \
          GetDeckByIndex(idxDeck, bSetAsCurrEditDeck), nullptr)                                                        \
  FORWARD(DeckRef, GetDeckByID, (uint8_t deckID, bool bSetAsCurrEditDeck), m_myDeckList,                               \
          GetDeckByID(deckID, bSetAsCurrEditDeck), nullptr)                                                            \
  FORWARD(DeckRef, GetCurrBattleDeck, (), m_myDeckList, currBattleDeck(), nullptr)                                     \
  FORWARD(int, GetCurrBattleDeckIndex, (), m_myDeckList, GetCurrBattleDeckIndex(), -1)                                 \
  FORWARD(DeckRef, GetLockDeck, (), m_myDeckList, GetLockDeck(), nullptr)                                              \
  FORWARD(int, CountDecksWith, (const UserData_MyCard& card), m_myDeckList, CountDecksWith(card), 0)                   \
  FORWARD(bool, IsDeckSetCard, (const UserData_MyCard& card), m_myDeckList, IsDeckSetCard(card), false)                \
  FORWARD(DeckRef, GetCurrEditDeck, (), m_myDeckList, GetCurrEditDeck(), nullptr)                                      \
  FORWARD(int, GetCurrEditDeckIndex, (), m_myDeckList, GetCurrEditDeckIndex(), -1)                                     \
  FORWARD(DeckRef, CreateNewDeckTemp, (const UserData_MyDeck* src), m_myDeckList, CreateNewDeckTempForEdit(src), nullptr)\
  FORWARD(void, SetBattleDeckToEditDeck, (), m_myDeckList, SetBattleDeckToEditDeck(), )                                \
  FORWARD(void, SetEditDeckToBattleDeck, (), m_myDeckList, SetEditDeckToBattleDeck(), )                                \
  FORWARD(void, SetConfirmEditDeckData,                                                                                \
          (const UserData_MyDeckEdit* editDeck, DeckDefine::DECK_EDIT_TYPE eDeckEditType), m_myDeckList,               \
          SetConfirmEditDeckData(editDeck, eDeckEditType), )                                                           \
  FORWARD(void, RemoveCurrEditDeck, (), m_myDeckList, RemoveCurrEditDeck(), )                                          \
  FORWARD(void, Recv_Rpy_DeckList, (const Rpy_DeckList& reply), m_myDeckList,                                          \
          Recv_Rpy_DeckList(reply, warRankData()), )                                                 \
  FORWARD(bool, Recv_Rpy_DeckSet, (const Rpy_DeckSet& reply), m_myDeckList, Recv_Rpy_DeckSet(reply), false)            \
  /* Decks for the arena, the war and tournaments */                                                                   \
  FORWARD(std::shared_ptr<UserData_MyArenaDefDeck>, GetArenaDefDeck, (), m_myDeckList, arenaDefDeck(), nullptr)        \
  FORWARD(std::shared_ptr<UserData_MyWarDeck>, GetWarDeck, (), m_myDeckList, warDeck(), nullptr)                       \
  FORWARD(DeckEditRef, GetWarDeckEdit, (), m_myDeckList, GetWarDeckEdit(), nullptr)                                    \
  FORWARD(void, InitWarDeckEdit, (), m_myDeckList, InitWarDeckEdit(), )                                                \
  FORWARD(DeckRef, GetTournamentDeck, (), m_myDeckList, tournamentDeck(), nullptr)                                     \
  FORWARD(DeckEditRef, GetTournamentDeckEdit, (), m_myDeckList, GetTournamentDeckEdit(), nullptr)                      \
  FORWARD(void, InitTournamentEdit, (), m_myDeckList, InitTournamentDeckEdit(), )                                      \
  FORWARD(int, GetTournamentDeckCount, (), m_myDeckList, tournamentDeckCount(), 0)                                     \
  FORWARD(DeckRef, GetTournamentDeckByIndex, (int idxDeck, bool bSetAsCurrEditDeck), m_myDeckList,                     \
          GetTournamentDeckByIndex(idxDeck, bSetAsCurrEditDeck), nullptr)                                              \
  FORWARD(int, GetCurrEditTournamentDeckIndex, (), m_myDeckList, GetCurrEditTournamentDeckIndex(), 0)                  \
  FORWARD(void, SetReserveTournamentDeckSkill, (int deckSkillPID, uint8_t activeTurn), m_myDeckList,                   \
          SetReserveTournamentDeckSkill(deckSkillPID, activeTurn), )                                                   \
  FORWARD(void, Recv_Rpy_Arena_Defence_Deck, (const Rpy_Arena_Defence_Deck& reply), m_myDeckList,                      \
          Recv_Rpy_Arena_Defence_Deck(reply), )                                                                        \
  FORWARD(void, Recv_Rpy_Tournament_Info, (const Rpy_Tournament_Info& reply), m_myDeckList,                            \
          Recv_Rpy_Tournament_Info(reply), )                                                                           \
  /* Stages and dungeons */                                                                                            \
  FORWARD(float, BattleSpeed, (), m_myBattle, battleSpeed(), 3)                                                        \
  FORWARD(void, SaveBattleSpeed, (float speed), m_myBattle, SaveBattleSpeed(speed), )                                  \
  FORWARD(ChapterRef, GetChapterStageList, (int idChapter), m_myBattle, GetChapterStageList(idChapter), nullptr)       \
  FORWARD(StageRef, GetExploreStage, (int idStage), m_myBattle, GetExploreStage(idStage), nullptr)                     \
  FORWARD(DungeonRef, GetLimitDungeonUserData_FromStagePID, (int stagePID), m_myBattle,                                \
          GetLimitDungeonUserData_FromStagePID(stagePID), nullptr)                                                     \
  FORWARD(DungeonRef, GetLimitDungeonUserData_FromDungeonPID, (int dungeonPID), m_myBattle,                            \
          GetLimitDungeonUserData_FromDungeonPID(dungeonPID), nullptr)                                                 \
  FORWARD(bool, IsOpenEventDungeon, (), m_myBattle, IsOpenEventDungeon(), false)                                       \
  FORWARD(void, Recv_Rpy_Stage_List, (const Rpy_Stage_List& reply), m_myBattle, Recv_Rpy_Stage_List(reply), )          \
  FORWARD(void, Recv_Rpy_LimitDungeon_Info, (const Rpy_LimitDungeon_Info& reply), m_myBattle,                          \
          Recv_Rpy_LimitDungeon_Info(reply), )                                                                         \
  /* The tower */                                                                                                      \
  FORWARD(uint8_t, GetTowerDifficutly, (int stagePID), m_tower, GetTowerDiffculty(stagePID), 1)                        \
  FORWARD(FloorRef, GetTowerInfo, (int idx), m_tower, GetTowerInfo(idx), nullptr)                                      \
  FORWARD(FloorRef, GetCurrentFloorInfo, (), m_tower, CurrentFloorInfo(), nullptr)                                     \
  FORWARD(int, GetRemainTowerTryCount, (), m_tower, RemainTryCount(), 0)                                               \
  FORWARD(void, SetTowerTryCount, (int count), m_tower, SetRemainTryCount(count), )                                    \
  FORWARD(int, GetCurrentFloor, (), m_tower, CurrnetFloor(), 0)                                                        \
  FORWARD(int, GetCurrentTowerEnemyDeckLevel, (), m_tower, CurrentFloorEnemyDeckLevel(), 0)                            \
  FORWARD(int, GetLastPlayTowerFloor, (), m_tower, LastPlayFloor(), 0)                                                 \
  FORWARD(void, SetLastPlayFloorByStagePID, (int stagePID), m_tower, SetLastPlayFloorByStagePID(stagePID), )           \
  FORWARD(void, ReleaseLastTowerPlayFloor, (), m_tower, ReleaseLastPlayFloor(), )                                      \
  FORWARD(StageRef, GetNextTowerData, (int stagePID), m_tower, GetNextTowerData(stagePID), nullptr)                    \
  FORWARD(void, Recv_Rpy_TowerofGod_Info, (const Rpy_TowerofGod_Info& reply), m_tower,                                 \
          Recv_Rpy_TowerofGod_Info(reply), )                                                                           \
  /* The arena */                                                                                                      \
  FORWARD(int, battleLevel, (), m_arenaMatch, battleLevel(), 1)                                                        \
  FORWARD(ArenaInfoRef, GetMyArenaInfo, (), m_arenaMatch, myArenaInfo(), nullptr)                                      \
  FORWARD(ArenaInfoRef, GetMatchArenaInfo, (), m_arenaMatch, matchArenaInfo(), nullptr)                                \
  FORWARD(std::shared_ptr<UserData_ArenaResult>, GetArenaResult, (), m_arenaMatch, arenaResult(), nullptr)             \
  FORWARD(std::shared_ptr<IUserData_ArenaResultReward>, GetArenaResultReward, (), m_arenaMatch,                        \
          GetArenaResultReward(), nullptr)                                                                             \
  /* Deck skills */                                                                                                    \
  FORWARD(std::shared_ptr<MyDeckSkill>, GetDeckSkill, (int deckSkillPID), m_myDeckSkillList,                           \
          GetDeckSkill(deckSkillPID), nullptr)                                                                         \
  FORWARD(UserData_MyDeckSkillList::InfoList, GetDeckSkillInfos, (), m_myDeckSkillList, GetDeckSkillInfos(), {})       \
  FORWARD(std::optional<DeckSkillMsg>, GetDeckSkillMsg, (), m_myDeckSkillList, GetDeckSkillMsg(), std::nullopt)        \
  FORWARD(void, Recv_Rpy_DeckSkill_List, (const Rpy_DeckSkill_List& reply), m_myDeckSkillList,                         \
          AddDeckSkills(reply.lst_deckskill, false), )                                                                 \
  FORWARD(void, Recv_Ntf_Update_DeckSkill_List, (const Ntf_Update_DeckSkill_List& notice), m_myDeckSkillList,          \
          AddDeckSkills(notice.lst_deckskill, true), )                                                                 \
  /* Tutorials */                                                                                                      \
  FORWARD(std::vector<int>, GetListNaviPID, (), m_navigation, GetListNaviPID(), {})                                    \
  FORWARD(void, RemoveNaviPID, (int pid), m_navigation, RemoveNaviPID(pid), )                                          \
  FORWARD(NavigationRow, SetNaviData, (int pid), m_navigation, SetNaviData(pid), nullptr)                              \
  FORWARD(void, ReleaseNaviData, (), m_navigation, ReleaseNaviData(), )                                                \
  FORWARD(bool, HasCurrentNaviData, (), m_navigation, HasCurrentNaviData(), false)                                     \
  FORWARD(NavigationRow, GetCurrentNaviData, (), m_navigation, GetCurrentNaviData(), nullptr)                          \
  FORWARD(UserData_Navigation::StepQueue, GetNavigationStepQueue, (), m_navigation, GetNavigationStepQueue(), {})      \
  FORWARD(UserData_Navigation::Step, PeekNavigationStepQueue, (), m_navigation, PeekNavigationStepQueue(), nullptr)    \
  FORWARD(UserData_Navigation::Step, DequeueNavigationStepQueue, (), m_navigation, DequeueNavigationStepQueue(),       \
          nullptr)                                                                                                     \
  FORWARD(int, GetCurrentNaviStep, (), m_navigation, GetCurrentNaviStep(), -1)                                         \
  FORWARD(void, Recv_Rpy_Navigation_Complete, (const Rpy_Navigation_Complete& reply), m_navigation,                    \
          RemoveNaviPIDsUpTo(reply.byNavigationPID), )
// clang-format on

// Whom widgets may listen to while they are seen: what changes, whom it is known by, the event.
#define ACCOUNT_LISTENERS(LISTENER)                                                                       \
  LISTENER(ItemCount, UserData_MyItemList::CardItemNotifyEvent, m_myItemList, m_onItemChangedEvent)       \
  LISTENER(AddCard, UserData_MyCardList::CardAddNotifyEvent, m_myCardList, m_onAddCardEvent)              \
  LISTENER(AddBrandNewCard, UserData_MyCardList::CardNotifyEvent, m_myCardList, m_onAddBrandNewCardEvent) \
  LISTENER(ChangedCardExp, UserData_MyCardList::CardNotifyEvent, m_myCardList, m_onChangeCardExpEvent)
