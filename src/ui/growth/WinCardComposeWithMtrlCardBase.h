#pragma once

#include "ui/growth/WinCardComposeBase.h"

class UIComposeMaterialCardList;

// Base of the pages on which the card that grows takes others for it: chosen by the player, whom the page asks about
// those that he may miss, or by the game.
class WinCardComposeWithMtrlCardBase : public WinCardComposeBase, public IWinCardComposeWithMtrlCard {
 public:
  UserData_ComposeWithMtrlCardBase& composeData() override = 0;

  void OnClickRecommend();
  void NotifyChangeMaterialCards(const MyCardRef& cardPrev, const MyCardRef& cardDropped) override;
  void NotifyRemoveMaterialCard(int idxMtrl, const MyCardRef& card) override;
  void SetRecommendButtonEnable(bool bEnable);

 protected:
  virtual bool isNeedRecommendButtonEnable() { return true; }
  void ChangeMaterialCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped);
  void doChangeMaterialCard(const MyCardRef& cardPrev, const MyCardRef& cardDropped);

  // What the player is asked about a card that he may miss. Each names it, and the one that it is for.
  struct Questions {
    const char *inDeck, *enhanced, *limitBroken;
  };
  static constexpr Questions c_ifUsedUp{"COMPOSE00104", "COMPOSE00107", "COMPOSE00108"};

  // Whether a card may be used up together with others. False: the player has been told why not, or asked, and his yes
  // calls fnYes.
  bool CheckComposeValidCardAndOpenMessageBox(const MyCardRef& card, UserData_ComposeBase::CardList others,
                                              const Action& fnYes, const Questions& questions = c_ifUsedUp);
  // The part of it that looks at how far the card has grown.
  virtual bool CheckValidComposeCardStateAndOpenMessageBox(const MyCardRef& card, const Action& fnYes,
                                                           const Questions& questions);
  virtual std::string NameOfGrown() { return baseCard() ? baseCard()->cardName() : std::string(); }
  virtual bool AdditionalCheckEnableAsMaterialCard(const MyCardRef&) { return true; }

  // One material, the list of them, or all of them have changed.
  virtual void SetMaterialCardData(int idxMtrl, const MyCardRef& card);
  virtual void onMaterialCardListChanged() = 0;
  virtual void onRemoveMaterialCard(int idxMtrl, const MyCardRef& card) = 0;
  virtual void ApplyComposeDataToMaterialCardList() = 0;
  void OnAllMaterialCardsChanged();

  // The last questions, one after another.
  void CheckMaterialCardsValidBeforComposeStart() override;
  void CheckMaterialCardsLimitBreak();
  virtual void CheckMaterialCardsWithLimitBreakMtrlOnlyCard() { doConfirmCompose(); }

  // The card that stays on the page, or null.
  void refreshAfterComposeSucc(const MyCardRef& baseCard);
  void OnResultFail() override { refreshAfterComposeSucc(nullptr); }

  void onCreated() override;
  void onSetBaseCard() override;
  void SetBaseCardRelativeButtonEnable(bool bEnable) override;
  void DropToOtherCell(const MyCardRef& cardPrev, const MyCardRef& cardDropped) override;

  UIComposeMaterialCardList* mtrlCardList() const { return m_mtrlCardList.Get(); }

 private:
  Ref<Selectable> m_recommendButton;
  Ref<UIComposeMaterialCardList> m_mtrlCardList;
  UserData_ComposeBase::CardList m_recommended;  // by the game, and not by the player since
  SCENE_FIELDS(WinCardComposeBase, m_recommendButton, m_mtrlCardList)
  SCENE_HANDLERS(OnClickRecommend)
};
