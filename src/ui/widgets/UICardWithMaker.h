#pragma once

#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "ui/widgets/UICard.h"

// Base of what shows a card with something around it: a back, a bar, a glow. The card itself is made from a template
// when the holder first wakes, and shows by then what it was given before.
class UICardHolder : public UICardBase {
 public:
  void Awake() override;

 protected:
  virtual void MakeCard(UIObjectInstanceMaker& maker) = 0;

 private:
  Ref<UIObjectInstanceMaker> m_cardMaker;
  SCENE_FIELDS(UICardBase, m_cardMaker)
};

// TUI is the widget that draws the card, TData the kind of card that the holder understands. Whoever derives from it
// names UICardHolder in its fields.
template <class TUI, class TData>
class UICardWithMaker : public UICardHolder {
 public:
  using CardRef = std::shared_ptr<TData>;

  void SetData(const std::shared_ptr<UserData_Card>& card, bool bNewCard, bool bRewardCard) override {
    SetCardData(std::dynamic_pointer_cast<TData>(card), bNewCard, bRewardCard);
  }
  virtual void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
    m_dataCard = data;
    m_isNewCard = bNewCard;
    m_isRewardCard = bRewardCard;
    ApplyCardDataToUI();
  }
  TUI* cardUI() const { return m_uiCard.Get(); }  // null until it has been made
  const CardRef& cardData() const { return m_dataCard; }

  void OnDestroy() override {
    m_uiCard = nullptr;
    m_dataCard = nullptr;
    UICardHolder::OnDestroy();
  }

 protected:
  virtual void OnCardMaked([[maybe_unused]] TUI& card) { ApplyCardDataToUI(); }

 private:
  void MakeCard(UIObjectInstanceMaker& maker) override {
    if (m_uiCard) return;
    m_uiCard = maker.Make<TUI>();
    if (m_uiCard) OnCardMaked(*m_uiCard);
  }
  void ApplyCardDataToUI() { ShowData(m_uiCard, m_dataCard, m_isNewCard, m_isRewardCard); }

  Ref<TUI> m_uiCard;
  CardRef m_dataCard;
  bool m_isNewCard = false, m_isRewardCard = false;
};

// Holds a card as it lies in a list, and decides which marks that has.
class UICardWithMakerBase : public UICardWithMaker<UICard, UserData_Card> {
 public:
  void SetLevel(int level);
  void SetDupCardCount(int count);
  void ShowDupCardCount(bool bShow);
  void ShowDisableMark(bool bShow);

 protected:
  void OnCardMaked(UICard& card) override;

 private:
  bool m_showLimitBreakMtrlMark = true, m_showDupCardCount = false;
  SCENE_FIELDS(UICardHolder, m_showLimitBreakMtrlMark, m_showDupCardCount)
};
