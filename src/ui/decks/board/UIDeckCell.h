#pragma once

#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "model/decks/DeckData.h"
#include "ui/widgets/UICard.h"

class IDeckEdit;

// A place on the board of a deck. It shows the card that stands there.
class UIDeckCellBase : public BehaviourEx {
 public:
  virtual bool isEmpty() const = 0;
  // Both -1 until it shows a place of some deck.
  virtual int cellIndex() const = 0;
  virtual int rowIndex() const = 0;
  virtual void LinkToDeckCellData(DeckCellData* cellData, IDeckEdit* owner, bool bHideInfo) = 0;

  void Awake() override { InitCardUI(); }

 protected:
  virtual void InitCardUI() = 0;
  UIObjectInstanceMaker* cardMaker() const { return m_cardMaker.Get(); }

 private:
  Ref<UIObjectInstanceMaker> m_cardMaker;
  SCENE_FIELDS(BehaviourEx, m_cardMaker)
};

// TCellData is the kind of place that it understands, TUICard draws the card, TCard is the kind of card. Whoever
// derives from it names UIDeckCellBase in its fields.
template <class TCellData, class TUICard, class TCard>
class UIDeckCellT : public UIDeckCellBase {
 public:
  using CardRef = std::shared_ptr<TCard>;

  bool isEmpty() const override { return !m_cellData || m_cellData->isEmpty(); }
  int cellIndex() const override { return m_cellData ? m_cellData->cellIndex() : -1; }
  int rowIndex() const override { return m_cellData ? m_cellData->rowIndex() : -1; }
  CardRef dataCard() const {
    return m_cellData ? std::dynamic_pointer_cast<TCard>(m_cellData->dataCardCommon()) : nullptr;
  }
  CardRef shownCard() const { return m_isHideInfo ? nullptr : dataCard(); }

  void LinkToDeckCellData(DeckCellData* cellData, IDeckEdit*, bool bHideInfo) override {
    m_isHideInfo = bHideInfo;
    SetDeckCellData(cellData);
  }
  void SetDeckCellData(DeckCellData* cellData) {
    m_cellData = dynamic_cast<TCellData*>(cellData);
    InitCardUI();
    ApplyCard(dataCard());
  }
  // Puts it into the deck.
  void SetCard(const CardRef& card) {
    if (m_cellData) m_cellData->SetCard(card);
    ApplyCard(card);
  }

  void OnDestroy() override {
    m_cellData = nullptr;
    m_uiCard = nullptr;
    UIDeckCellBase::OnDestroy();
  }

 protected:
  virtual void ApplyCard(const CardRef& card) { ShowData(m_uiCard, m_isHideInfo ? nullptr : card, false, false); }
  virtual void OnCardMaked([[maybe_unused]] TUICard& card) {}
  void InitCardUI() final {
    if (m_uiCard || !cardMaker()) return;
    m_uiCard = cardMaker()->template Make<TUICard>();
    if (!m_uiCard) return;
    m_uiCard->SetData(nullptr, false, false);
    OnCardMaked(*m_uiCard);
  }

  TCellData* cellData() const { return m_cellData.Get(); }
  TUICard* cardUI() const { return m_uiCard.Get(); }

 private:
  Ref<TCellData> m_cellData;
  Ref<TUICard> m_uiCard;
  bool m_isHideInfo = false;
};

// A tap tells about the card.
class UIDeckCell : public UIDeckCellT<DeckCellData, UICard, UserData_Card> {
 public:
  void OnClick();
  void OnCardLockStateChanged(const UserData_MyCard& card);

 private:
  SCENE_FIELDS(UIDeckCellBase)
  SCENE_HANDLERS(OnClick)
};

class UIDeckCellSimple : public UIDeckCellT<DeckCellData, UICardSimple, UserData_Card> {
 public:
  void OnClick();

 private:
  SCENE_FIELDS(UIDeckCellBase)
  SCENE_HANDLERS(OnClick)
};
