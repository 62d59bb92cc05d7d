#pragma once

#include "model/growth/UserData_ComposeBase.h"
#include "platform/ui/Forward.h"
#include "ui/cards/UISelectableCardListBase.h"

// The player's cards on a page on which they grow. Once the card is chosen that is to grow, the list can show only what
// suits it. What lies on the page is missing here.
class UIComposeCardListBase : public UISelectableCardListBase {
 public:
  void OnOpened(IWinCardSelectable& page, UserData_ComposeBase& data);
  void OnBaseCardSetting(bool bBaseCardSet);
  // bRefreshUI: the list shows it, and stays where it is.
  void RefreshUsingCardList(bool bRefreshUI);
  void OnToggleRecommandCard(bool bOn);

  bool isBaseCardSet() const { return m_composeDataRef && m_composeDataRef->baseCard(); }
  UserData_ComposeBase* composeData() const { return m_composeDataRef.Get(); }

  void OnOwnerWindowCreated() override;
  void OnDestroy() override;

 protected:
  virtual bool isRecommandCardMode() const { return m_isRecommandCardMode; }
  virtual bool isToggleRecommandCardDefautOn() const = 0;
  virtual void onRefreshUsingCardList() {}
  virtual std::string GetRecommandModeEmptyListText() const { return {}; }
  virtual void SetActiveToggleRecommend(bool bActive);
  // All cards that the player has go through one of these.
  virtual void filterToRecommandedCardList(CardList&) {}
  virtual void filterToEnableComposeCardList(CardList&) {}

  IWinCardSelectable* ownerWin() const override { return m_ownerWin.Get(); }
  bool isShowRecommandCard() const override { return isRecommandCardMode() && m_isShowRecommandCard; }
  CardList getAllCardList() override;
  bool CheckFiltered(const MyCardRef& card) override;
  void OnRefreshList(bool bEmptyList) override;

  Toggle* toggleRecommandCard() const { return m_toggleRecommandCard.Get(); }

 private:
  void WeedOut(CardList& cards);
  void RefreshCardCellShowDupCardCountFlag(int idxFirstVisible);

  Ref<UITextConverter> m_emptyListText;
  Ref<SceneObject> m_toggleMaxLV;
  Ref<Toggle> m_toggleRecommandCard;
  Ref<IWinCardSelectable> m_ownerWin;
  Ref<UserData_ComposeBase> m_composeDataRef;
  bool m_isRecommandCardMode = false;  // there is a card that is to grow
  bool m_isShowRecommandCard = false;
  SCENE_FIELDS(UISelectableCardListBase, m_emptyListText, m_toggleMaxLV, m_toggleRecommandCard)
  SCENE_HANDLERS(OnToggleRecommandCard)
};

// The materials that were chosen are missing, too.
class UIComposeCardWithMtrlCardList : public UIComposeCardListBase {
 protected:
  void onRefreshUsingCardList() override;

 private:
  SCENE_FIELDS(UIComposeCardListBase)
};
