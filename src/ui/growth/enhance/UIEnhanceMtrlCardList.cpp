/*
 * Keeps the material cells in step with the cards chosen as food. Init gives each cell its owner
 * and index, so that a click can be reported with its place; afterwards data flows from the list
 * through the cell list into the cells, from a starting index onwards. For the success animation
 * the cells hand their effect objects to another parent, and empty themselves once the effect has
 * its card.
 */
#include "ui/growth/enhance/UIEnhanceMtrlCardList.h"

#include "data/CardDefine.h"
#include "framework/base/Parts.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIEnhanceMtrlCardCell)
REGISTER_SCENE_CLASS(UIEnhanceMtrlCardCellList)
REGISTER_SCENE_CLASS(UIEnhanceMtrlCardList)

void UIEnhanceMtrlCardCell::InitCell(UIEnhanceMtrlCardList& owner, int index) {
  m_ownerList = owner;
  m_mtrlIndex = index;
  // A place starts empty, without info or bonus mark, until real data arrives.
  SetMaterialCardData(nullptr, nullptr);
  m_enhanceSuccAniMtrlCard->OnInitAnimation(Owner());
}
void UIEnhanceMtrlCardCell::OnCardMaked(UICardSimple& card) {
  UIComposeCellBase::OnCardMaked(card);
  SetActiveCardInfo(false, false);
}

void UIEnhanceMtrlCardCell::SetMaterialCardData(const CardRef& card, const UserData_MyCard* baseCard) {
  SetCardData(card, false, false);
  // Comes after SetCardData: OnCardMaked hides the info, and would undo this if the card were made
  // later.
  SetActiveCardInfo(card != nullptr, card && card->isLimitBreakCard());
  SetActive(m_sameCardBonusMark, card && card->IsSameCard(baseCard));
  if (card) SetText(m_level, CardDefine::ConvLevelToString(card->level()));
}
void UIEnhanceMtrlCardCell::SetActiveCardInfo(bool bActive, bool bLimitBreakCard) {
  SetActive(m_rootCardInfo, bActive);
  SetActive(m_frameLimitBreakCard, bLimitBreakCard);
}
void UIEnhanceMtrlCardCell::OnClickCell() {
  // An empty place has nothing to report, so its click is dropped.
  if (cardData() && m_ownerList) m_ownerList->OnClickCell(m_mtrlIndex, cardData());
}

void UIEnhanceMtrlCardCell::CollectEnhanceSuccMtrlAnimation(SceneObject& parent) {
  m_enhanceSuccAniMtrlCard->Owner().SetParent(&parent);
}
// The page fills the cells anew when it is over.
void UIEnhanceMtrlCardCell::PlayEnhanceSuccAnimationStart(MtrlMoveList& moving) {
  // The effect takes the card first; clearing the cell before it would leave cardData() empty.
  m_enhanceSuccAniMtrlCard->PlayStart(cardData(), moving);
  SetMaterialCardData(nullptr, nullptr);
}

void UIEnhanceMtrlCardCellList::Init(UIEnhanceMtrlCardList& owner) {
  InitList();
  for (int i = 0; i < Count(); ++i)
    if (auto* cell = GetObject(i)) cell->InitCell(owner, i);
}
void UIEnhanceMtrlCardCellList::SetData(const UserData_ComposeWithMtrlCardBase* data, int idxStart) {
  // With 3 as the start, places 0 to 2 keep what they show. Without data, those from the start on
  // are emptied.
  for (int i = idxStart; i < Count(); ++i)
    if (auto* cell = GetObject(i))
      cell->SetMaterialCardData(data ? data->GetMaterialCard(i) : nullptr, data ? data->baseCard().get() : nullptr);
}

void UIEnhanceMtrlCardCellList::CollectEnhanceSuccMtrlAnimation(SceneObject& parent) {
  for (int i = 0; i < Count(); ++i)
    if (auto* cell = GetObject(i)) cell->CollectEnhanceSuccMtrlAnimation(parent);
}
void UIEnhanceMtrlCardCellList::PlayEnhanceSuccAnimationStart(MtrlMoveList& moving) {
  for (int i = 0; i < Count(); ++i)
    if (auto* cell = GetObject(i)) cell->PlayEnhanceSuccAnimationStart(moving);
}

void UIEnhanceMtrlCardList::OnInit() {
  UIComposeMaterialCardList::OnInit();
  // The cells learn their owner and index only here; without an owner, OnClickCell drops the
  // click.
  m_cellList->Init(*this);
}
void UIEnhanceMtrlCardList::RefreshCells(int idxStart) {
  ShowData(m_cellList, composeData(), idxStart);
}
void UIEnhanceMtrlCardList::SetMaterialCardData(int idxMtrl, const MyCardRef& card) {
  UIComposeMaterialCardList::SetMaterialCardData(idxMtrl, card);
  RefreshCells(idxMtrl);
}
void UIEnhanceMtrlCardList::ResetCardData() {
  ShowData(m_cellList, nullptr, 0);
}
