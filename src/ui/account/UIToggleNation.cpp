/*
 * Builds a row of flags from the table of nations and reports the one that is chosen. The list
 * marks the recommended nation, and chooses it whenever the row is enabled.
 */
#include "ui/account/UIToggleNation.h"

#include "data/MapTables.h"
#include "framework/base/Parts.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIToggleNation)
REGISTER_SCENE_CLASS(UIToggleNationList)

void UIToggleNation::Init(const MasterData_Nation& data, Color selectColor, OnSelect onSelect) {
  m_NationData = &data;
  m_onSelect = std::move(onSelect);
  onValueChanged.Add(this, &UIToggleNation::OnValueChanged);
  SetSprite(m_nationImage, Format("Choice_Flag_{0:D2}", data.PID));
  SetSprite(m_nationName, Format("Logo_Country{0}", data.PID));
  SetColor(m_selectImage, selectColor);
  ShowFavorite(false);
}

void UIToggleNation::ShowFavorite(bool bShow) {
  BehaviourEx::SetActive(m_favoriteImage, bShow);
}

void UIToggleNation::Select() {
  // Calls the handler directly when the toggle is on already, as setting it again would change
  // nothing.
  IsOn() ? OnValueChanged(true) : SetOn(true);
}

void UIToggleNation::OnValueChanged(bool bOn) {
  if (bOn) m_onSelect(m_NationData);
}

void UIToggleNation::OnDestroy() {
  m_NationData = nullptr;
  m_onSelect = {};
  ToggleEx::OnDestroy();
}

void UIToggleNationList::Init(const std::vector<Color>& selectColors, const UIToggleNation::OnSelect& onSelect) {
  // The entry with number 0 is left out of the row.
  const auto nations =
      MasterTable_Nation::GetAsDataList([](const MasterData_Nation& nation) { return nation.PID != 0; });
  m_count = static_cast<int>(nations.size());
  CreateObjects();
  for (int i = 0; i < m_count; ++i)
    if (UIToggleNation* toggle = GetObject(i))
      toggle->Init(*nations[i], i < std::ssize(selectColors) ? selectColors[i] : Color{1, 1, 1, 1}, onSelect);
}

void UIToggleNationList::SetDefulatNation(int nation) {
  // Turns a nation's number into its place: 3 becomes 2, while 0 and less become 0, the first.
  // This holds only while the numbers run from 1 without gaps, in the order of the table.
  m_recomandCountry = std::max(nation, 1) - 1;
  if (UIToggleNation* toggle = GetObject(m_recomandCountry)) toggle->ShowFavorite(true);
}

void UIToggleNationList::OnEnable() {
  UIFixedListBase::OnEnable();
  if (UIToggleNation* toggle = GetObject(m_recomandCountry)) toggle->Select();
}
