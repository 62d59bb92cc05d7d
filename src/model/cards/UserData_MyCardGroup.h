#pragma once

#include <functional>
#include <vector>

#include "model/cards/UserData_MyCard.h"

// Several copies of one card, shown as the best of them.
class UserData_CardGroupBase : public UserData_Card {
 public:
  using CardList = std::vector<std::shared_ptr<UserData_MyCard>>;

  explicit UserData_CardGroupBase(const MasterData_Card* card) : UserData_Card(card, 1) {}

  // Whose values the group has; null when it has none, and then it is a card of level 1.
  virtual const UserData_MyCardBase* leaderCard() const = 0;
  virtual void Clear() { m_myCardList.clear(); }

  const UserData_Stat& statData() const override { return leaderCard() ? leaderCard()->statData() : baseStatData(); }
  const MasterData_CardSkillByLevel* skillData() const override {
    return leaderCard() ? leaderCard()->skillData() : baseSkillData();
  }
  int level() const override { return leaderCard() ? leaderCard()->level() : 1; }
  int levelMax() const override { return leaderCard() ? leaderCard()->levelMax() : initLevelMax(); }
  int expTotal() const override { return leaderCard() ? leaderCard()->expTotal() : 0; }
  int expOffset() const override { return leaderCard() ? leaderCard()->expOffset() : 0; }
  int expNext() const override { return leaderCard() ? leaderCard()->expNext() : 0; }
  uint8_t limitBreakCount() const override { return leaderCard() ? leaderCard()->limitBreakCount() : uint8_t(0); }
  bool isLockedForSort() const override { return haveCard0() && haveCard0()->isLock(); }

  const CardList& haveCards() const { return m_myCardList; }
  int haveCount() const { return static_cast<int>(m_myCardList.size()); }
  std::shared_ptr<UserData_MyCard> GetHaveCardByIndex(int idx) const;
  std::shared_ptr<UserData_MyCard> haveCard0() const { return GetHaveCardByIndex(0); }

  void Add(std::shared_ptr<UserData_MyCard> card, bool bSort);
  bool Remove(const UserData_MyCard& card);
  bool Contains(const UserData_MyCard& card) const;
  void AddCardGroup(const UserData_CardGroupBase& group);
  // The one with the most experience first, and locked ones before others.
  void SortGroupCardList();

  // One that must be there may be a copy that the server hasn't named yet: it has this name from now on.
  std::shared_ptr<UserData_MyCard> GetCardByUID(uint64_t uid, bool bMustExist) const;
  std::shared_ptr<UserData_MyCard> GetCardByLID(uint64_t idLocal) const;
  std::shared_ptr<UserData_MyCard> GetCardZeroUID() const;

  // Takes out the copies that it answers true for. Whether none is left.
  bool ApplyFilterToAllCards(const std::function<bool(const UserData_MyCard&)>& fnIsFiltered);

 private:
  template <class Match>
  std::shared_ptr<UserData_MyCard> FindFirst(Match match) const;

  CardList m_myCardList;
};

// All copies of a card that the player owns, and its entry in the card book. There is one for each card of the game.
class UserData_MyCardGroup : public UserData_CardGroupBase {
 public:
  using UserData_CardGroupBase::UserData_CardGroupBase;

  const UserData_MyCardBase* leaderCard() const override { return m_albumCard.get(); }
  void Clear() override;

  // Null until a copy has ever been there.
  const std::shared_ptr<UserData_AlbumCard>& albumCard() const { return m_albumCard; }
  UserData_AlbumCard& SetAlbumCard(bool isNew);
  bool isNew() const { return m_albumCard && m_albumCard->isNew(); }

  // From a copy: the card book keeps the highest.
  void NotifyCardMaxLevelChanged(int levelMax);
  void NotifyCardExpChanged(int expTotal, bool bSortCardGroup);

  using UserData_CardGroupBase::Add;
  std::shared_ptr<UserData_MyCard> Add(uint64_t uid, uint64_t idLocal, bool isLock, bool bSort);
  std::shared_ptr<UserData_MyCard> AddNew(uint64_t uid, uint64_t idLocal) { return Add(uid, idLocal, false, true); }
  std::shared_ptr<UserData_MyCard> AddHave(uint64_t uid, uint64_t idLocal, int levelMax, int expTotal,
                                           uint8_t limitBreakCount, bool isLock);
  // This group, if it has no copy left.
  UserData_MyCardGroup* RemoveCard(const UserData_MyCard& card);

  // But for the card that the tutorial has just drawn.
  void Send_Req_CardBook_Read() const;
  void Recv_Rpy_CardBook_Read() { SetAlbumCard(false); }

  // One that stands by itself, with a copy that was lent for a battle of the tutorial.
  static std::shared_ptr<UserData_MyCardGroup> CreateTutorialCardGroup(const MasterData_Tutorial_Card& card,
                                                                       std::shared_ptr<UserData_MyCard>& myCard);

 private:
  std::shared_ptr<UserData_AlbumCard> m_albumCard;
};

// What one cell of a list shows: a single copy, or all copies of a card. It lasts as long as the list.
class UserData_CardGroupForCell : public UserData_CardGroupBase {
 public:
  UserData_CardGroupForCell(const std::shared_ptr<UserData_MyCard>& card, bool isStack);

  const UserData_MyCardBase* leaderCard() const override { return haveCard0().get(); }
  // The one on top while the first is being dragged away is the second.
  std::shared_ptr<UserData_MyCard> topCard() const { return GetHaveCardByIndex(isDraggingForDrop ? 1 : 0); }
  uint64_t LID() const { return haveCard0() ? haveCard0()->LID() : 0; }
  int limitBreakRemainCount() const { return haveCard0() ? haveCard0()->limitBreakRemainCount() : 0; }
  UserData_MyCardGroup* myCardGroup() const { return m_cardGroupRef.Get(); }

  void Push(std::shared_ptr<UserData_MyCard> card) { Add(std::move(card), true); }
  void Pop(const UserData_MyCard& card) { Remove(card); }

  bool isDraggingForDrop = false;

 private:
  Ref<UserData_MyCardGroup> m_cardGroupRef;
};
