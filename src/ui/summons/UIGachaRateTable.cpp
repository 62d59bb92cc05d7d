/*
 * Sorts raw chances into six groups by rarity and shows a total for each and one for all. The
 * constructor looks every card up in the master table, adds its chance to its group and rounds the
 * totals at the end. The table then only reads the finished groups.
 */
#include "ui/summons/UIGachaRateTable.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIGachaRateTableItem)
REGISTER_SCENE_CLASS(UIGachaRateTable)

namespace {
// As many digits as the rates themselves have: three times 0.3% are 0.9%, not 0.90000004%.
double WithoutNoise(double total) {
  // The logarithm of 0 is minus infinity, so an empty group leaves here.
  if (total <= 0) return total;
  // Keeps seven significant digits: for 0.90000004 the logarithm rounds down to -1, the scale is
  // 10^7, and 9000000.4 becomes 9000000, which is 0.9 again.
  const double scale = std::pow(10, 6 - std::floor(std::log10(total)));
  return std::round(total * scale) / scale;
}
}  // namespace

GachaRates::GachaRates(const std::vector<TGacha_Probability>& probabilities)
    : groups{{{Card::eRarityType::LE},
              {Card::eRarityType::UR},
              {Card::eRarityType::SR},
              {Card::eRarityType::R},
              {Card::eRarityType::UC},
              {Card::eRarityType::C}}} {
  for (const auto& [pid, probability] : probabilities) {
    const MasterData_Card* card = MasterTable_Card::GetData(pid);
    const auto group = card ? std::ranges::find(groups, card->rarityType, &Group::rarity) : groups.end();
    // A card that is unknown, or of a rarity without a group, counts in no total.
    if (group == groups.end()) continue;
    // One NaN or infinity would spoil the whole sum. The card stays in the list with 0.
    const float known = std::isfinite(probability) ? probability : 0;
    group->cards.push_back({card, known});
    group->total += known;
  }
  for (Group& group : groups) group.total = WithoutNoise(group.total);
}

void UIGachaRateTableItem::SetData(const GachaRates::Group& group) {
  SetSprite(m_imgRarity, EnumText(group.rarity) + "_Short");
  SetText(m_value, Format("{0:0.####}%", group.total));
}

void UIGachaRateTable::SetData(const GachaRates& rates) {
  size_t row = 0;
  for (const GachaRates::Group& group : rates.groups) {
    const bool isShown = group.rarity != Card::eRarityType::LE || group.total > 0;
    if (isShown && row < m_lstTableItem.size() && m_lstTableItem[row]) m_lstTableItem[row]->SetData(group);
    // Without LE the row stays 0, so UR takes the first item.
    row += isShown;
  }
  for (size_t i = 0; i < m_lstTableItem.size(); ++i) SetActive(m_lstTableItem[i], i < row);
  const double total = std::accumulate(rates.groups.begin(), rates.groups.end(), 0.0,
                                       [](double sum, const GachaRates::Group& group) { return sum + group.total; });
  SetText(m_totalValue, Format("{0:0.####}%", total));
}
