/*
 * Makes card widgets and hands them their data: UICardMaker when it wakes, UICardScrollCell when
 * the cell is created. A maker remembers its card and the new flag, so SetCardData may come before
 * Awake, and OnCardMaked then shows what was stored. A cell keeps no data, so ApplyCardData has a
 * widget to fill only after OnCreated has made one.
 */
#pragma once

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollCell.h"
#include "ui/widgets/UICardWithExp.h"

// Puts a card widget into its own place, or into another object. Whoever derives from it names UICardMakerBase in its
// fields.
class UICardMakerBase : public UIObjectInstanceMaker {
 protected:
  SceneObject* cardParent() const { return m_cardParent.Get(); }

 private:
  Ref<SceneObject> m_cardParent;
  SCENE_FIELDS(UIObjectInstanceMaker, m_cardParent)
};

template <class TUI, class TData>
class UICardMaker : public UICardMakerBase {
 public:
  using CardRef = std::shared_ptr<TData>;

  void SetCardData(const CardRef& data, bool bNewCard) {
    m_dataCard = data;
    m_isNewCard = bNewCard;
    ApplyCardDataToUI();
  }
  TUI* cardUI() const { return m_uiCard.Get(); }

  void Awake() override {
    UICardMakerBase::Awake();
    // A widget that is already there is kept, so a second call makes no second card, though
    // OnCardMaked runs again.
    if (!m_uiCard) m_uiCard = Make<TUI>(cardParent());
    if (m_uiCard) OnCardMaked(*m_uiCard);
  }
  void OnDestroy() override {
    m_uiCard = nullptr;
    m_dataCard = nullptr;
    UICardMakerBase::OnDestroy();
  }

 protected:
  // An override has to call this one, or data set before Awake stays unseen until the next
  // SetCardData.
  virtual void OnCardMaked([[maybe_unused]] TUI& card) { ApplyCardDataToUI(); }

 private:
  void ApplyCardDataToUI() { ShowData(m_uiCard, m_dataCard, m_isNewCard, false); }

  Ref<TUI> m_uiCard;
  CardRef m_dataCard;
  bool m_isNewCard = false;
};

class UICardWithExpMaker : public UICardMaker<UICardWithExp, UserData_Card> {
  SCENE_FIELDS(UICardMakerBase)
};

// Base of what shows one card of a long list. Whoever derives from it names UICardScrollCellBase in its fields.
class UICardScrollCellBase : public UIScrollCell {
 protected:
  UIObjectInstanceMaker* cardMaker() const { return m_cardMaker.Get(); }

 private:
  Ref<UIObjectInstanceMaker> m_cardMaker;
  SCENE_FIELDS(UIScrollCell, m_cardMaker)
};

template <class TUI, class TData>
class UICardScrollCell : public UICardScrollCellBase {
 public:
  void ApplyCardData(const std::shared_ptr<TData>& card, bool bNewCard) { ShowData(m_uiCard, card, bNewCard, false); }
  TUI* cardUI() const { return m_uiCard.Get(); }

  void OnCreated() override {
    UICardScrollCellBase::OnCreated();
    if (cardMaker() && !m_uiCard) m_uiCard = cardMaker()->template Make<TUI>();
    if (m_uiCard) OnCardMaked(*m_uiCard);
  }
  void OnDestroy() override {
    m_uiCard = nullptr;
    UICardScrollCellBase::OnDestroy();
  }

 protected:
  // Nothing to show yet, unlike in the maker: the data comes later through ApplyCardData.
  virtual void OnCardMaked(TUI&) {}

 private:
  Ref<TUI> m_uiCard;
};
