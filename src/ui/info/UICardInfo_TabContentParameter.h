/*
 * Declares the tab for a card's numbers, traits, abilities and skills. SetData refills all of it
 * for each card.
 */
#pragma once

#include "framework/texts/Forward.h"
#include "ui/info/UICardInfo_Tabs.h"

class UICardInfo_AbilityButton;
class UICardInfo_SkillButton;
struct MasterData_Card;

// What a card is and what it can do.
class UICardInfo_TabContentParameter : public UICardInfo_TabContentBase {
 public:
  // bShowCardImage is ignored here, so the values are shown even when the card's face is not.
  void SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool bCheckNewSkillEffect,
               bool bRewardCard) override;
  void OnOwnerWindowClosed() override;

 private:
  void SetPrinted(const MasterData_Card& card);

  Ref<Text> m_txtCost;
  Ref<UITextConverter> m_txtAttr, m_txtSpecies, m_txtFaction, m_txtLimitSheets;
  Ref<Text> m_txtPosFrontRow, m_txtPosMiddleRow, m_txtPosBackRow;
  Ref<Text> m_txtHP, m_txtAT, m_txtAG;
  // Its size caps how many abilities can be shown; empty entries are skipped but still use up
  // their place.
  std::vector<Ref<UICardInfo_AbilityButton>> m_btnAbilities;
  // Any of them may be missing, and is then left out.
  Ref<UICardInfo_SkillButton> m_btnSpecialSkill, m_btnFrontRowSkill, m_btnMiddleRowSkill, m_btnBackRowSkill;
  SCENE_FIELDS(UICardInfo_TabContentBase, m_txtCost, m_txtAttr, m_txtSpecies, m_txtFaction, m_txtLimitSheets,
               m_txtPosFrontRow, m_txtPosMiddleRow, m_txtPosBackRow, m_txtHP, m_txtAT, m_txtAG, m_btnAbilities,
               m_btnSpecialSkill, m_btnFrontRowSkill, m_btnMiddleRowSkill, m_btnBackRowSkill)
};
