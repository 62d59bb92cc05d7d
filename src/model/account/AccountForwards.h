#pragma once

// What the account only hands on: the result, the name, what it takes, whom it asks, the call, and the answer while
// there is nobody to ask.

// clang-format off
#define ACCOUNT_FORWARDS(FORWARD)                                                                                      \
  /* Ship, union, war */                                                                                               \
  FORWARD(int, barqueLevel, (), m_barqueExpData, level(), 1)                                                           \
  FORWARD(int, unionLevel, (), m_unionExpData, level(), 1)                                                             \
  FORWARD(int, warRankMax, (), m_warRankData, warRankMax(), 1)                                                         \
  FORWARD(WarRankRow, GetWarRank, (), m_warRankData, GetWarRankMasterData(), nullptr)                                  \
  FORWARD(void, AddEventListener_ChangeBarqueExp, (Action fn), m_barqueExpData, AddListener(std::move(fn)), )          \
  FORWARD(void, RemoveEventListener_ChangeBarqueExp, (const Action& fn), m_barqueExpData, RemoveListener(fn), )        \
  /* The bag */                                                                                                        \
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
  FORWARD(void, Recv_Rpy_Card_Pack_Collect_Complete, (const Rpy_Card_Pack_Collect_Complete& reply), m_myCardList,      \
          Recv_Rpy_Card_Pack_Collect_Complete(reply), )
// clang-format on

// Whom widgets may listen to while they are seen: what changes, whom it is known by, the event.
#define ACCOUNT_LISTENERS(LISTENER)                                                                       \
  LISTENER(ItemCount, UserData_MyItemList::CardItemNotifyEvent, m_myItemList, m_onItemChangedEvent)       \
  LISTENER(AddCard, UserData_MyCardList::CardAddNotifyEvent, m_myCardList, m_onAddCardEvent)              \
  LISTENER(AddBrandNewCard, UserData_MyCardList::CardNotifyEvent, m_myCardList, m_onAddBrandNewCardEvent) \
  LISTENER(ChangedCardExp, UserData_MyCardList::CardNotifyEvent, m_myCardList, m_onChangeCardExpEvent)
