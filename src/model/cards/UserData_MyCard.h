#pragma once

#include <optional>

#include "model/cards/UserData_Card.h"
#include "model/cards/UserData_CardExp.h"

class UserData_AlbumCard;
class UserData_MyCardGroup;
struct MasterData_Tutorial_Card;

// A card that grows: a copy that the player owns, the best he ever had of it, or what one would become.
class UserData_MyCardBase : public UserData_Card {
 public:
  int level() const override { return m_expData ? m_expData->level() : 0; }
  int levelMax() const override { return m_expData ? m_expData->levelMax() : 0; }
  int expTotal() const override { return m_expData ? m_expData->expTotal() : 0; }
  int expOffset() const override { return m_expData ? m_expData->expOffset() : 0; }
  int expNext() const override { return m_expData ? m_expData->expNext() : 0; }
  float expRate() const override { return m_expData ? m_expData->expRate() : 0; }
  uint8_t limitBreakCount() const override { return m_limitBreakCount; }

  UserData_MyCardGroup* cardGroup() const { return m_cardGroup.Get(); }
  std::shared_ptr<UserData_AlbumCard> albumCard() const;
  UserData_CardExp* expData() { return m_expData ? &*m_expData : nullptr; }
  const UserData_CardExp* expData() const { return m_expData ? &*m_expData : nullptr; }
  bool isMaxLevel() const { return m_expData && m_expData->isMaxLevel(); }
  bool isMaxExp() const { return m_expData && m_expData->isMaxExp(); }

  int limitBreakRemainCount() const;
  // For the next one; 0 when there is none.
  int GetLimitBreakNeedMaterialCount() const;
  bool IsEnableLimitBreak() const;
  void SetLimitBreakCount(uint8_t count) { m_limitBreakCount = count; }

  virtual void SetLevelMax(int levelMax);
  // Whether a level was gained.
  virtual bool SetExp(int expTotal, bool bSortCardGroup);
  bool AddExp(int exp, bool bSortCardGroup) { return SetExp(expTotal() + exp, bSortCardGroup); }
  void CopyExpFrom(const UserData_MyCardBase& card);

  bool IsSameCard(const UserData_MyCardBase* card) const { return card && card->PID() == PID(); }
  bool IsSameCard(int cardPID) const { return cardPID == PID(); }

 protected:
  UserData_MyCardBase(const UserData_Card& group, UserData_MyCardGroup* owner);
  void UseUp();

 private:
  Ref<UserData_MyCardGroup> m_cardGroup;
  std::optional<UserData_CardExp> m_expData;
  uint8_t m_limitBreakCount = 0;
};

// One copy of a card that the player owns.
class UserData_MyCard : public UserData_MyCardBase {
 public:
  UserData_MyCard(UserData_MyCardGroup& group, uint64_t uid, uint64_t idLocal, bool isLock);
  // Lent for a battle of the tutorial.
  UserData_MyCard(UserData_MyCardGroup& group, const MasterData_Tutorial_Card& card);

  uint64_t UID() const { return m_uid; }  // the server's name for it; 0 until it has one
  uint64_t LID() const { return m_idLocal; }
  bool isLock() const { return m_isLock; }
  bool isLockedForSort() const override { return m_isLock; }
  void SetUID(uint64_t uid);
  void ChangeLockState(bool isLock);

  void SetLevelMax(int levelMax) override;
  bool SetExp(int expTotal, bool bSortCardGroup) override;

  bool isLimitBreakCard() const { return levelMax() > initLevelMax(); }
  bool IsDisablePosRow(int idxRow) const { return masterCard() && masterCard()->IsDisablePosRow(idxRow); }
  bool IsValidMaterialCardOfLimitBreak(const UserData_MyCard* material) const {
    return material && material->IsVaildCardAsLimitBreakMaterial(PID(), rarityType());
  }
  bool IsVaildCardAsLimitBreakMaterial(int baseCardPID, Card::eRarityType baseCardRarity) const {
    return PID() == baseCardPID || IsLimitBreakMaterialOnlyCard(baseCardRarity);
  }
  bool IsLimitBreakMaterialOnlyCard(Card::eRarityType baseCardRarity) const {
    return masterCard() && masterCard()->IsLimitBreakMaterialOnlyCard(baseCardRarity);
  }
  bool IsMoreRareThan(const UserData_MyCard* other) const;
  // The player would miss it: the game never chooses it as material by itself.
  bool IsDisableRecommendComposeMaterial() const;

  void Recv_Rpy_Card_LimitBreak(uint8_t limitBreakCount);
  // Its group, if that has no copy left.
  UserData_MyCardGroup* ConsumeCard();

 private:
  uint64_t m_uid;
  const uint64_t m_idLocal;
  bool m_isLock;
};

// What the card book shows: the highest level that any copy has reached.
class UserData_AlbumCard : public UserData_MyCardBase {
 public:
  UserData_AlbumCard(UserData_MyCardGroup& group, bool isNew);

  bool isNew() const { return m_isNew; }
  void AdjustNewFlag(bool isNew) { m_isNew = isNew; }
  void NotifyCardChecked() { m_isNew = false; }

 private:
  bool m_isNew;
};

// What a copy would become.
class UserData_MyCardTemp : public UserData_MyCardBase {
 public:
  explicit UserData_MyCardTemp(UserData_MyCardGroup& group);
  explicit UserData_MyCardTemp(const UserData_MyCard& card);
};

// From a summon.
struct UserData_RecvGachaCard {
  std::shared_ptr<UserData_MyCard> myCard;
  bool isFirstGet = false;
  std::shared_ptr<UserData_MyCardGroup> previewGroup{};  // of one that isn't the player's yet
};
