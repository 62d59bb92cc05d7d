/*
 * Adds texts for level, species, faction, rows and classes to a card picture. Everything is filled
 * in SetCardData, so showing another card means calling it again.
 */
#pragma once

#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "ui/widgets/UICardWithExp.h"

// The card's picture, with what it is and where it may stand.
class UICardInfoSimple_TabStat : public UICardWithMaker<UICardWithExp, UserData_Card> {
 public:
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;

 private:
  Ref<Text> m_txtLevel, m_txtBreakLimit;
  Ref<UITextConverter> m_txtSpecies, m_txtFaction, m_txtGender, m_txtLimitedSheets;
  Ref<Text> m_txtPosFrontRow, m_txtPosMiddleRow, m_txtPosBackRow;
  // Its size sets how many classes can be shown; entries that aren't set are skipped.
  std::vector<Ref<UITextConverter>> m_txtClassifications;
  SCENE_FIELDS(UICardHolder, m_txtLevel, m_txtBreakLimit, m_txtSpecies, m_txtFaction, m_txtGender, m_txtLimitedSheets,
               m_txtPosFrontRow, m_txtPosMiddleRow, m_txtPosBackRow, m_txtClassifications)
};
