#pragma once

#include "model/cards/UserData_MyCardGroup.h"

// What the player has chosen so far on a page on which cards grow: one that is worked on and, further down, those that
// it takes for that. The pages read prices and what would come of it.
class UserData_ComposeBase : public RefTarget {
 public:
  using CardRef = std::shared_ptr<UserData_MyCard>;
  using CardList = UserData_CardGroupBase::CardList;

  const CardRef& baseCard() const { return m_baseCard; }
  // Or none. The page has asked before whether it will do.
  void SetBaseCard(CardRef card);

  virtual int needTotalPP() const { return m_needPP; }
  virtual bool IsValidAsBaseCard(const UserData_MyCard& card) const = 0;
  virtual bool IsIncludedCard(const UserData_MyCard& card) const = 0;
  // The server has done it, and the same card stays.
  virtual void OnComposeSucc() {}

 protected:
  virtual void onBaseCardChanged() {}  // whether there is one now or not
  virtual void onBaseCardValid() {}
  virtual void onBaseCardNull() {}
  virtual void onCardChanged() {}  // it, or a material

  CardRef m_baseCard;
  int m_needPP = 0;
};

class UserData_ComposeWithMtrlCardBase : public UserData_ComposeBase {
 public:
  int materialCardCount() const { return static_cast<int>(m_mtrlList.size()); }
  const CardList& GetMaterialCards() const { return m_mtrlList; }
  virtual CardList GetUsedUpCards() const { return m_mtrlList; }  // all that will be gone
  CardRef GetMaterialCard(int idx) const;
  const UserData_CardExp* currExp() const { return m_baseCard ? m_baseCard->expData() : nullptr; }

  // Where it stands now, or -1.
  int AddMaterialCard(CardRef card);
  int ChangeMaterialCard(const CardRef& prevCard, CardRef card);
  bool RemoveAtMaterialCard(int idx);
  bool RemoveMaterialCard(const CardRef& card);
  void RemoveAllMaterialCards();

  // Lets the game choose. False when there is nothing to choose from; isNeeded says whether any was wanted.
  bool SetRecommendMtrlCards(bool& isNeeded);

  bool IsIncludedCard(const UserData_MyCard& card) const override;
  virtual int mtrlCountMax() const = 0;
  virtual bool IsEnableComposeMore() const = 0;
  virtual bool IsNeedMtrlCards() const { return true; }
  virtual bool IsValidAsMaterialCard(const UserData_MyCard&) const { return true; }
  virtual bool IsExistMaterialCardOverExp0() const;
  virtual bool IsExistMaterialCardLimitBreak() const;

 protected:
  void onBaseCardNull() override { RemoveAllMaterialCards(); }
  // From those that may be used up without asking the player.
  virtual bool SetRecommendMtrlCards(CardList candidates) = 0;
  // The first of them, as many as are needed, with the least experience.
  bool TakeLeastExperienced(CardList candidates, int count);

  CardList m_mtrlList;
};

// What can be done several times at once, each time with so many materials.
class UserData_MultiComposeWithFixedMtrlCardBase : public UserData_ComposeWithMtrlCardBase {
 public:
  int reqComposeCount() const { return m_reqComposeCount; }
  bool SetComposeReqCountInc();
  bool SetComposeReqCountDec();
  // What is too much goes, the last one first.
  void AdjustMaterialCards();

  virtual int totalMtrlCardNeedCount() const = 0;
  int remainMtrlCardNeedCount() const { return totalMtrlCardNeedCount() - materialCardCount(); }
  virtual int remainEnableCount() const = 0;
  int mtrlCountMax() const override { return totalMtrlCardNeedCount(); }

 protected:
  void onBaseCardValid() override;
  void onBaseCardNull() override;
  void onCardChanged() override { RecalcCost(); }
  virtual void RecalcCost() = 0;

  int m_reqComposeCount = 1;
};
