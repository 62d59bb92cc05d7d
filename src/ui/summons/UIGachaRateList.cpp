/*
 * Fills the list of cards and their chances, with one row for each rarity that has cards. The list
 * owns a pool of cells and passes it along with one running index from row to row. A row takes the
 * next cells, hangs them under its own root and clones more when the pool is used up. Cells beyond
 * the final index are hidden.
 */
#include "ui/summons/UIGachaRateList.h"

#include <algorithm>

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Text.h"
#include "platform/ui/ScrollView.h"
#include "ui/widgets/UICardWhole.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIGachaRateTableCell)
REGISTER_SCENE_CLASS(UIGachaRateGroup)
REGISTER_SCENE_CLASS(UIGachaRateList)

void UIGachaRateTableCell::SetData(const GachaRates::TCard_Probability& data) {
  constexpr int c_level = 40;
  m_cardData = std::make_shared<UserData_StaticCard>(data.card, c_level);
  m_cardWhole->SetCardData(m_cardData, false, false);
  SetConvCode(m_cardName, data.card->cardName);
  SetText(m_value, Format("{0:0.########}%", data.prob));
  SetActive(true);
}

void UIGachaRateTableCell::OnClick() {
  if (m_cardData) CloudbarqueMain::OpenWinCardInfo(m_cardData, false, {}, false);
}

void UIGachaRateGroup::SetData(const GachaRates::Group& group, Cells& pool, size_t& used) {
  SetSprite(m_imgRarity, EnumText(group.rarity) + "_Short");
  SetText(m_value, Format("{0:0.########}% ", group.total));
  SetActive(m_template, false);
  auto cards = group.cards;
  // Works on a copy, so the rates keep their order. Ascending: 0.1% stands before 0.5%, and equal
  // chances stay as they came.
  std::ranges::stable_sort(cards, {}, &GachaRates::TCard_Probability::prob);
  for (const GachaRates::TCard_Probability& card : cards) {
    if (used == pool.size())
      pool.emplace_back(m_template->Owner().Clone(m_trRootCard.Get()).Get<UIGachaRateTableCell>());
    UIGachaRateTableCell& cell = *pool[used++];
    // A pooled cell may still hang under another row from an earlier filling. Putting it last
    // keeps the sorted order.
    cell.Owner().SetParent(m_trRootCard.Get());
    cell.Owner().SetAsLastSibling();
    cell.SetData(card);
  }
  SetActive(true);
}

void UIGachaRateList::SetData(const GachaRates& rates) {
  m_scrollRect->SetPosition(1, 1);
  const auto isThere = [](const GachaRates::Group& group) { return !group.cards.empty(); };
  SetActiveObjectCount(static_cast<int>(std::ranges::count_if(rates.groups, isThere)));
  int shown = 0;
  size_t used = 0;
  for (const GachaRates::Group& group : rates.groups)
    if (UIGachaRateGroup* row = isThere(group) ? GetObject(shown++) : nullptr)
      row->SetData(group, m_lstCardWhole, used);
  // Cells left from a longer list would otherwise still show old cards.
  for (; used < m_lstCardWhole.size(); ++used) SetActive(m_lstCardWhole[used], false);
}
