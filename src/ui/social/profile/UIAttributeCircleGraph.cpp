/*
 * Turns the use rates of card attributes into segments of a circle. The graph puts the rates into
 * a fixed colour order, scales them by their sum and hands each item its share and starting angle.
 * The item fills and turns its image accordingly, but writes the unscaled rate beside it.
 */
#include "ui/social/profile/UIAttributeCircleGraph.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIAttributeGraphItem)
REGISTER_SCENE_CLASS(UIAttributeCircleGraph)

using eAttribute = Card::eAttributeType;

void UIAttributeGraphItem::SetData(eAttribute type, float rate, float share, float angle, Color color) {
  static constexpr const char* c_names[] = {"UI00031", "UI00032", "UI00033", "UI00034", "UI00035"};
  const auto i = static_cast<size_t>(type);
  m_image->SetFillAmount(share);
  m_image->GetTransform().SetLocalEuler({0, 0, angle});
  m_image->SetColor(color);
  SetSprite(m_icon, "Attr_" + EnumText(type));
  const std::string name = i < std::size(c_names) ? MasterTable_TextBase::GetText(c_names[i]) : std::string();
  // At most two decimals are written, so 33.333 becomes "33.33%" and 25 becomes "25%".
  SetText(m_text, Format("{0} {1:0.##}%", name, rate));
}

bool UIAttributeCircleGraph::SetData(std::vector<TCard_UseRate> rates) {
  static constexpr eAttribute c_order[] = {eAttribute::GREEN, eAttribute::RED, eAttribute::BLUE, eAttribute::BLACK};
  std::ranges::stable_sort(rates, {}, [](const TCard_UseRate& rate) {
    // An attribute missing from c_order gets position 4 and so comes after the four colours
    // listed.
    return std::ranges::find(c_order, static_cast<eAttribute>(rate.byCardAttribute)) - c_order;
  });
  float sum = 0, angle = 0;
  for (const TCard_UseRate& rate : rates) sum += rate.fRate;
  for (size_t i = 0; i < m_items.size(); ++i) {
    UIAttributeGraphItem* item = m_items[i].Get();
    if (!item) continue;
    item->SetActive(i < rates.size());
    if (i >= rates.size()) continue;
    const size_t attribute = rates[i].byCardAttribute;
    // If all rates are 0 the share is 0, which avoids a division by zero.
    const float share = sum > 0 ? rates[i].fRate / sum : 0;
    item->SetData(static_cast<eAttribute>(attribute), rates[i].fRate, share, angle,
                  attribute < m_colors.size() ? m_colors[attribute] : Color());
    // Rates of 30 and 10 give shares of 0.75 and 0.25: the first starts at 0, the second at -270.
    angle -= 360 * share;
  }
  return !rates.empty();
}
