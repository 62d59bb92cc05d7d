#pragma once

#include "model/filters/CardFilterCardParameterGroup.h"
#include "ui/filters/UIFilterParameterSubGroup.h"
#include "ui/filters/UIFilterTabContentBase.h"

// What is printed on cards, and what the player has done with them.
class UIFilterTabParameter : public UIFilterTabContent<CardFilterCardParameterGroup> {
 public:
  void ApplyFilterData() override;
  void RefreshRarityCounts();

 protected:
  void doInitTabContent() override;

 private:
  Ref<UIFilterParameterSubGroup> m_rarityGroup, m_costGroup, m_attributeGroup, m_cardTypeGroup, m_limitSheetGroup,
      m_limitPosGroup, m_genderGroup, m_cardLockGroup, m_deckUseGroup;
  Ref<UIFilterNameButton> m_speciesGroup, m_factionGroup;
  SCENE_FIELDS(UIFilterTabContentBase, m_rarityGroup, m_costGroup, m_attributeGroup, m_cardTypeGroup, m_limitSheetGroup,
               m_limitPosGroup, m_genderGroup, m_cardLockGroup, m_deckUseGroup, m_speciesGroup, m_factionGroup)
};
