/*
 * Fills in what a card in a list shows beyond its picture. The base's SetData calls applyCardData
 * for another card object, and goes straight to applyFlexibleCardData when it gets the same one
 * again, so whatever can change on an owned card belongs in the latter. A
 * UserData_CardGroupForCell stands for several copies: their number is shown from two up, and is
 * lowered by one while a copy is dragged out.
 */
#include "ui/widgets/UICard.h"

#include "data/CardDefine.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UICard)

void UICard::Awake() {
  UICardSimple::Awake();
  ShowDisableMark(false);
}

void UICard::applyCardData(const UserData_Card& card, bool bRewardCard) {
  SetText(m_txtCost, std::to_string(card.cost()));
  const std::string rarity = EnumText(card.rarityType());
  SetSprite(m_imgCostLevelBg, m_prefixCostLevelBg + rarity);
  SetSprite(m_imgLevel, m_prefixLevel + rarity);
  SetSprite(m_imgCost, m_prefixCost + rarity);
  SetActive(m_limitBreakMtrlCardMark, m_showLimitBreakMtrlMark && card.isLimitBreakMaterialOnlyCard());
  applyFlexibleCardData(card, bRewardCard);
}

void UICard::applyFlexibleCardData(const UserData_Card& card, bool bRewardCard) {
  // The level goes first, because in mid-drag RefreshDupCardCount puts the top copy's level in its
  // place.
  SetLevel(bRewardCard ? 1 : card.level());
  RefreshDupCardCount(card);
  const auto* copy = dynamic_cast<const UserData_MyCard*>(&card);
  const auto* group = dynamic_cast<const UserData_CardGroupForCell*>(&card);
  const auto top = group ? group->topCard() : nullptr;
  // A single copy has its own lock, a group takes that of its top copy, and other cards show none.
  ShowLock(copy ? copy->isLock() : top && top->isLock());
}

void UICard::SetLevel(int level) {
  SetText(m_txtLevel, level ? CardDefine::ConvLevelToString(level) : std::string());
  if (m_imgLevel && !level) m_imgLevel->SetEmpty();
}
void UICard::ShowLock(bool bShow) {
  SetActive(m_objLockOn, bShow);
}

void UICard::RefreshDupCardCount(const UserData_Card& card) {
  const auto* group = dynamic_cast<const UserData_CardGroupForCell*>(&card);
  SetDupCardCount(group && m_showDupCardCount ? group->haveCount() : 0);
  // The line above has just brought back the full count, so the look of a running drag is put on
  // again.
  if (group && group->isDraggingForDrop) OnDragDropBeginEvent(*group);
}

void UICard::SetDupCardCount(int count) {
  ShowDupCardCount(count > 1);
  if (count > 1) SetDupCardText(count);
}
void UICard::SetDupCardText(int count) {
  SetText(m_dupCardCount, "x" + std::to_string(count));
}

// What stays in the list is the other copies.
bool UICard::OnDragDropBeginEvent(const UserData_CardGroupForCell& group) {
  // Of 3 copies "x2" stays, of 2 a card without a count, and of 1 nothing, so the base hides the
  // widget.
  const int left = group.haveCount() - 1;
  if (left < 1) return UICardSimple::OnDragDropBeginEvent(group);
  if (left == 1)
    ShowDupCardCount(false);
  else
    SetDupCardText(left);
  if (const auto top = group.topCard()) SetLevel(top->level());
  return true;
}

bool UICard::OnDragDropEndEvent(const UserData_CardGroupForCell& group) {
  if (group.haveCount() < 2) return UICardSimple::OnDragDropEndEvent(group);
  SetDupCardCount(m_showDupCardCount ? group.haveCount() : 0);
  SetLevel(group.level());
  return true;
}

void UICard::OnEventCreateAsDragClone() {
  SetActive(true);
  ShowDupCardCount(false);
}
