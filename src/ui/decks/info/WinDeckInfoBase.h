#pragma once

#include "framework/windows/WinKinds.h"
#include "model/decks/DeckData.h"
#include "platform/draw/Forward.h"

class UIDeck;
class UIDeckInfoSimple;
class UIDeckSkillInfo;
class UserData_MyCard;

struct WinDeckInfoBaseOpenParam : IWinOpenParam {
  explicit WinDeckInfoBaseOpenParam(int idxDeck) : deckIndex(idxDeck) {}
  int deckIndex;
};

// Base of popups that show one deck.
class WinDeckInfoBase : public WinPopupBase {
 public:
  using DeckRef = std::shared_ptr<UserData_Deck>;

  void OnClickCopyToNewDeck();
  void OnCardLockStateChanged(const std::shared_ptr<UserData_MyCard>& card);

  void OnDestroy() override;

 protected:
  virtual DeckRef FindDeck(const WinDeckInfoBaseOpenParam& opened) = 0;
  virtual void ApplyDeckInfoSub() {}
  virtual void OnSelectDone() { OnClickClose(); }

  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

  void ShowDeck(int idxDeck, DeckRef deck);
  void ApplyDeckInfo();
  void RefreshDeckName();
  void RefreshDeckSkill();
  int deckIndex() const { return m_deckIndex; }
  const DeckRef& deckData() const { return m_deckData; }

 private:
  Ref<Text> m_deckName;
  Ref<UIDeckInfoSimple> m_deckInfo;
  Ref<UIDeckSkillInfo> m_deckSkill;
  Ref<UIDeck> m_uiDeckSlot;
  int m_deckIndex = 0;
  DeckRef m_deckData;
  SCENE_FIELDS(WinPopupBase, m_deckName, m_deckInfo, m_deckSkill, m_uiDeckSlot)
  SCENE_HANDLERS(OnClickCopyToNewDeck, OnCardLockStateChanged)
};
