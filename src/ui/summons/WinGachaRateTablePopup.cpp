/*
 * Shows the draw rates of one chest in a table and a list, with a choice between normal and fixed
 * rates. Opening stores both sets, ShowChest decides from the offers of the same kind whether the
 * choice appears, and RefreshRates feeds the chosen set to both views. Closing drops the sets.
 */
#include "ui/summons/WinGachaRateTablePopup.h"

#include "app/open/ItemWindows.h"
#include "data/MasterTable_Text.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/content/UserData_Chest.h"
#include "platform/ui/Toggle.h"
#include "ui/summons/UIGachaRateList.h"
#include "ui/summons/UIGachaRateTable.h"

REGISTER_SCENE_CLASS(WinGachaRateTablePopup)

void WinGachaRateTablePopup::onCreated() {
  WinPopupBase::onCreated();
  constexpr int c_width = 373, c_fontSize = 24;
  // Split once into lines that fit the width, as the list shows one line in each cell.
  m_lstGachaFixedRatioDesc = CommonUtil::SplitText(MasterTable_Text::GetText("GACHA00026"), c_width, c_fontSize, false);
  SetEventFunction(m_textScrollContent, ShowEntries<UIScrollCellText>(this, m_lstGachaFixedRatioDesc));
}

void WinGachaRateTablePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* param = dynamic_cast<const WinGachaRateTablePopupOpenParam*>(args.get());
  if (!param) return Close(false);
  // Both sets must be stored before ShowChest, which ends in drawing them.
  m_lstProbability = param->m_lstProbability;
  m_lstFixedProbability = param->m_lstFixedProbability;
  ShowChest(param->m_gachaPID);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  SetDataCount(m_textScrollContent, static_cast<int>(m_lstGachaFixedRatioDesc.size()), 0);
}

// The rates are those of all that is offered of this kind: any of it may have a better last card.
void WinGachaRateTablePopup::ShowChest(int gachaPID) {
  const auto chest = UserData_Chest::GetChestData(gachaPID);
  SetConvCode(m_gachaName, chest ? chest->chestViewTitle() : std::string());
  bool isURFixed = false, hasFixedRatio = false;
  if (chest)
    for (const auto& offer :
         UserData_Chest::GetChestDataList(chest->m_gachaType, chest->m_packPID, chest->m_summonType)) {
      isURFixed |= offer->m_gachaEventMark == EURFIXED_EVENT;
      hasFixedRatio = offer->m_showFixedRatio;
      // One offer with a fixed ratio is enough to show the choice.
      if (hasFixedRatio) break;
    }
  SetConvCode(m_textFixedRatioToggle, isURFixed ? "GACHA00043" : "GACHA00025");
  SetActive(m_objRootToggle, hasFixedRatio);
  // With the toggles shown the table sits 45 units lower, at -130 instead of -85.
  m_gachaRateTable->GetTransform().SetAnchoredPosition({207.5f, hasFixedRatio ? -130.0f : -85.0f});
  // A toggle that is already on may report no change, so in that case the normal rates are chosen
  // directly.
  if (hasFixedRatio && !m_initToggle->IsOn())
    m_initToggle->SetOn(true);
  else if (hasFixedRatio)
    Choose(ETOGGLE::RATIO);
  else
    RefreshRates();
}

void WinGachaRateTablePopup::OnToggle_GachaRatio(bool isOn) {
  // The call for a toggle that goes off is ignored, so a switch between the two refreshes the
  // rates once.
  if (isOn) Choose(ETOGGLE::RATIO);
}
void WinGachaRateTablePopup::OnToggle_GachaFixedRatio(bool isOn) {
  if (isOn) Choose(ETOGGLE::FIXED_RATIO);
}
void WinGachaRateTablePopup::Choose(ETOGGLE type) {
  m_toggleType = type;
  RefreshRates();
}

void WinGachaRateTablePopup::RefreshRates() {
  // If no fixed rates came, the normal ones are shown even under the fixed toggle.
  const bool isFixed = m_toggleType == ETOGGLE::FIXED_RATIO && !m_lstFixedProbability.empty();
  const GachaRates rates(isFixed ? m_lstFixedProbability : m_lstProbability);
  ShowData(m_gachaRateTable, rates);
  ShowData(m_gachaRateList, rates);
}

void WinGachaRateTablePopup::onClosed() {
  m_lstProbability.clear();
  m_lstFixedProbability.clear();
  WinPopupBase::onClosed();
}
