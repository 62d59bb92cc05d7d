#include "ui/filters/UIFilterTabParameter.h"

REGISTER_SCENE_CLASS(UIFilterTabParameter)

void UIFilterTabParameter::doInitTabContent() {
  using enum Card::eRarityType;
  using enum Card::eCardType;
  using Colour = Card::eAttributeType;
  using Row = Card::eRowFlag;
  using Gender = Card::eGenderType;
  CardFilterCardParameterGroup* cards = filterData();
  if (!cards) return;
  const auto init = [](const Ref<UIFilterParameterSubGroup>& shown, auto& group, auto... values) {
    if (shown) shown->InitGroup(group, values...);
  };
  init(m_rarityGroup, cards->Rarity, UR, LE, SR, R, UC, C);
  init(m_costGroup, cards->Cost, 2, 3, 4, 5, 6, 7, 8, 9);
  init(m_attributeGroup, cards->Attribute, Colour::GREEN, Colour::RED, Colour::BLUE, Colour::BLACK, Colour::NONE);
  init(m_cardTypeGroup, cards->CardType, Attack, Defence, Heal, Accel, Obstruct, Assist, Weak);
  init(m_limitSheetGroup, cards->LimitSheets, 0, 1, 2);
  init(m_limitPosGroup, cards->LimitPos, Row::Front, Row::Middle, Row::Back);
  init(m_genderGroup, cards->Gender, Gender::Male, Gender::Female, Gender::Other);
  init(m_cardLockGroup, cards->CardLock, true, false);
  init(m_deckUseGroup, cards->DeckUse, true, false);
  m_speciesGroup->InitNames(*this, cards->Species.typeNameList);
  m_factionGroup->InitNames(*this, cards->Faction.typeNameList);
}

void UIFilterTabParameter::ApplyFilterData() {
  for (const auto& group : {m_rarityGroup, m_costGroup, m_attributeGroup, m_cardTypeGroup, m_limitSheetGroup,
                            m_limitPosGroup, m_genderGroup, m_cardLockGroup, m_deckUseGroup})
    if (group) group->ApplyFilterData();
  for (const auto& group : {m_speciesGroup, m_factionGroup})
    if (group) group->ApplyFilterData();
}

void UIFilterTabParameter::RefreshRarityCounts() {
  m_rarityGroup->ApplyFilterData();
}
