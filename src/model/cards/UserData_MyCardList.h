#pragma once

#include <set>

#include "model/cards/UserData_MyCardGroup.h"
#include "util/Event.h"
#include "util/OrderedMap.h"

class UserData_EnhanceResult;
class UserData_EvolutionResult;
class UserData_LimitBreakResult;
struct Rpy_CardBook_List;
struct Rpy_CardBook_Read;
struct Rpy_CardStack_List;
struct Rpy_Card_Enhance;
struct Rpy_Card_Evolution;
struct Rpy_Card_LimitBreak;
struct Rpy_Card_List;
struct Rpy_Card_Pack_Collect_Complete;
struct Rpy_Login;
struct TCard;
struct TDeckSlot;
struct TReward;

// The player's cards: a group for each card of the game, whether he has it or not, and every copy that he owns.
class UserData_MyCardList {
 public:
  using GroupList = std::vector<std::shared_ptr<UserData_MyCardGroup>>;
  using CardList = UserData_CardGroupBase::CardList;
  using CardAddNotifyEvent = Event<UserData_MyCardGroup&>;
  using CardNotifyEvent = Event<const std::shared_ptr<UserData_MyCard>&>;

  UserData_MyCardList();

  CardAddNotifyEvent m_onAddCardEvent;
  CardNotifyEvent m_onAddBrandNewCardEvent;  // for the first time ever
  CardNotifyEvent m_onChangeCardExpEvent;    // or its limit break

  std::shared_ptr<UserData_MyCardGroup> GetCardGroup(int cardPID) const;
  std::shared_ptr<UserData_MyCard> GetCard(int cardPID, uint64_t uid, bool bMustExist) const;
  std::shared_ptr<UserData_MyCard> GetCardByUID(uint64_t uid) const;
  GroupList GetAllCardGroupList() const;
  GroupList GetPackAllCardGroupListClone(int packPID) const;
  // Every copy, or only the best of each card.
  CardList GetHaveCardList(bool bLeaderOnly) const;

  // What a reward brings: a copy that is there has grown, or there are new ones. Answers it, or the last of them.
  std::shared_ptr<UserData_MyCard> AddNewCard(const TReward& reward);
  std::shared_ptr<UserData_MyCard> AddHaveCard(const TCard& card);

  bool IsCardPackComplete(int packPID) const;
  // The player has every card of it and wants what there is for that. He asks once; the answer may take a while.
  void SetCardPackComplete(int packPID);
  // The one that is worked on next.
  void SetTargetBaseCard(std::shared_ptr<UserData_MyCard> card) { m_targetCard = std::move(card); }

  void Recv_Rpy_Login(const Rpy_Login& reply);
  void Recv_Rpy_CardBook_List(const Rpy_CardBook_List& reply);
  void Recv_Rpy_Card_List(const Rpy_Card_List& reply, bool bRecvLastPage);
  void Recv_Rpy_CardStack_List(const Rpy_CardStack_List& reply);
  void Recv_Rpy_CardBook_Read(const Rpy_CardBook_Read& reply);
  void Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply);
  std::shared_ptr<UserData_EnhanceResult> Recv_Rpy_Card_Enhance(const Rpy_Card_Enhance& reply);
  std::shared_ptr<UserData_LimitBreakResult> Recv_Rpy_Card_LimitBreak(const Rpy_Card_LimitBreak& reply);
  std::shared_ptr<UserData_EvolutionResult> Recv_Rpy_Card_Evolution(const Rpy_Card_Evolution& reply);

 private:
  void stockHaveCard(const std::shared_ptr<UserData_MyCardGroup>& group, const std::shared_ptr<UserData_MyCard>& card);
  void RemoveCard(const std::shared_ptr<UserData_MyCard>& card);
  void RemoveComposeMtrlCards(const std::vector<TDeckSlot>& cards);
  std::shared_ptr<UserData_MyCard> FindTarget(const TReward& target) const;

  OrderedMap<int, std::shared_ptr<UserData_MyCardGroup>> m_cardGroupDic;
  OrderedMap<int, GroupList> m_packCardGroupDic;
  GroupList m_haveCardGroupList;                                         // as they got their first copy
  OrderedMap<uint64_t, std::shared_ptr<UserData_MyCard>> m_haveCardDic;  // by the local id
  uint64_t m_idLocalNext = 1;
  std::set<uint64_t> m_listedUIDs;  // on the pages of the card list that have come so far

  std::vector<int> m_completeCardPackPIDs;
  std::set<int> m_claimedCardPackPIDs;  // since he signed in
  std::shared_ptr<UserData_MyCard> m_targetCard;
};
