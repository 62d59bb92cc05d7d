/*
 * Fills the choice of starter packs from the table and keeps track of the chosen one. Each toggle
 * reports to UISelectCard when it goes on, and that sets the name, the description and the current
 * pack. A touch on a card whose toggle is on opens the details instead.
 */
#include "ui/account/UISelectCard.h"

#include "data/CardPackTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "ui/account/UISelectPackInfo.h"

REGISTER_SCENE_CLASS(UIToggleCard)
REGISTER_SCENE_CLASS(UIToggleCardList)
REGISTER_SCENE_CLASS(UISelectCard)

void UIToggleCard::Init(const MasterData_CardPackStart& pack, OnPack onSelCard, OnPack onClickCard, bool isSelected) {
  m_packData = &pack;
  m_onSelCard = std::move(onSelCard);
  m_onClickCard = std::move(onClickCard);
  // The first card stands for the pack; a pack without cards is shown with null data.
  SetCardData(pack.cardPIDs.empty() ? nullptr : UserData_Account::GetCardGroup(pack.cardPIDs.front()), false, false);
  m_toggle->onValueChanged.Add(this, &UIToggleCard::OnValueChanged);
  // A toggle that already has the wanted state isn't set again. Its handler is called directly, so
  // that mask and icon are right from the start and the chosen pack is reported.
  m_toggle->IsOn() == isSelected ? OnValueChanged(isSelected) : m_toggle->SetOn(isSelected);
}

void UIToggleCard::OnValueChanged(bool bOn) {
  SetActive(m_notSelMask, !bOn);
  SetActive(m_touchIcon, bOn);
  // Going off is not reported; the toggle that goes on tells enough.
  if (bOn) m_onSelCard(m_packData);
}

void UIToggleCard::OnClick() {
  if (m_toggle->IsOn()) m_onClickCard(m_packData);
}

void UIToggleCard::OnDestroy() {
  m_packData = nullptr;
  m_onSelCard = m_onClickCard = {};
  UICardWithMaker::OnDestroy();
}

void UIToggleCardList::Init(const UIToggleCard::OnPack& onSelCard, const UIToggleCard::OnPack& onClickCard) {
  const auto packs = MasterTable_CardPackStart::GetAsDataList();
  m_count = static_cast<int>(packs.size());
  CreateObjects();
  for (int i = 0; i < m_count; ++i)
    if (UIToggleCard* toggle = GetObject(i)) toggle->Init(*packs[i], onSelCard, onClickCard, i == 0);
}

void UISelectCard::Init(UIToggleCard::OnPack onSelCard) {
  m_onSelCard = std::move(onSelCard);
  m_cardName->SetEmpty();
  m_cardDesc->SetEmpty();
  // The texts are emptied before this, because the list reports its first pack while it is being
  // set up.
  m_cardList->Init({this, &UISelectCard::OnSelectionChanged}, {this, &UISelectCard::OnClickCard});
}

void UISelectCard::OnSelectionChanged(const MasterData_CardPackStart* pack) {
  m_currSelPack = pack;
  SetText(m_cardName, pack->name());
  SetText(m_cardDesc, pack->desc());
}

void UISelectCard::OnClickCard(const MasterData_CardPackStart* pack) {
  m_packInfo->OpenPackInfo(*pack);
}

void UISelectCard::ClosePackInfo() {
  SetActive(m_packInfo, false);
}

void UISelectCard::OnDestroy() {
  m_currSelPack = nullptr;
  m_onSelCard = {};
}
