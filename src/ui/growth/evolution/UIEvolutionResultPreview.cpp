/*
 * Shows the cards that the base card can become in a scrolling list, one cell for each recipe. The
 * list asks for a cell by index, RefreshCell hands it the shared evolution data, and the cell
 * looks up its own recipe there. Choosing a cell writes its index back as the current recipe. A
 * cell's selected look is worked out from that data in SetData, so the others change only when
 * they are refreshed.
 */
#include "ui/growth/evolution/UIEvolutionResultPreview.h"

#include "app/CloudbarqueMain.h"
#include "data/CardDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Toggle.h"
#include "ui/widgets/UICardLabels.h"
#include "ui/widgets/UICardRarity.h"
#include "ui/widgets/UICardWhole.h"

REGISTER_SCENE_CLASS(UIEvolutionResultPreviewCell)
REGISTER_SCENE_CLASS(UIEvolutionResultPreview)

void UIEvolutionResultPreviewCell::OnCreated() {
  UIScrollCell::OnCreated();
  m_uiCard = m_cardMaker->Make<UICardWhole>();
}

void UIEvolutionResultPreviewCell::SetData(UserData_Evolution& data, int index) {
  const UserData_Evolution::ResultPreviewData* recipe = data.GetResultPreviewData(index);
  // The data and the index must be stored before the toggle is set, because IsSelected reads both.
  m_dataEvolutionRef = data;
  m_index = index;
  m_resultCard = recipe ? recipe->resultCard() : nullptr;
  SetOn(m_toggleSelected, IsSelected());
  // For a card that the player has never had the picture gets null, while its name, level and cost
  // are still filled in.
  if (m_uiCard) m_uiCard->SetCardData(recipe && recipe->isResultCardHaveCard() ? m_resultCard : nullptr, false, false);
  m_rarity->SetCard(m_resultCard.get());
  SetConvCode(m_txtCardName, m_resultCard ? m_resultCard->cardName() : std::string());
  const MasterData_Card* master = m_resultCard ? m_resultCard->masterCard() : nullptr;
  // Without a card there is nothing to read; the fields below keep what they showed before.
  if (!master) return;
  RefreshLevelAndExp();
  SetArgs(m_txtLimitBreakCount, {m_resultCard->limitBreakCountText()});
  SetText(m_txtCost, master->cost);
  m_txtPosRow->SetRowFlag(master->enableRowFlag);
  CardDefine::SetLimitSheetsText(m_txtLimitedSheets.Get(), *master);
}

void UIEvolutionResultPreviewCell::RefreshLevelAndExp() {
  SetText(m_txtLevel, CommonUtil::MakeFractionalString(m_resultCard->level(), m_resultCard->levelMax()));
  m_expSlider->SetValue(m_resultCard->expRate());
}

void UIEvolutionResultPreviewCell::OnClickCardImage() {
  if (m_resultCard) CloudbarqueMain::OpenWinCardInfo(m_resultCard, false, {}, false);
}

// One is always chosen, so the chosen one stays on.
void UIEvolutionResultPreviewCell::OnToggleSelect(bool bOn) {
  // Ignores a toggle that merely agrees with the data. Say recipe 2 is current: switching cell 1
  // on makes 1 current, while switching cell 2 off puts it on again, and a report of that is
  // ignored here.
  if (!m_dataEvolutionRef || bOn == IsSelected()) return;
  if (bOn)
    m_dataEvolutionRef->SetCurrRecipe(m_index);
  else
    m_toggleSelected->SetOn(true);
}

void UIEvolutionResultPreview::Awake() {
  // The callback has to be in place before SetData gives the list a count, since cells are filled
  // through it.
  SetEventFunction(m_scrollContent, {this, &UIEvolutionResultPreview::RefreshCell});
}

void UIEvolutionResultPreview::SetData(UserData_Evolution& data) {
  m_dataEvolution = data;
  const bool isCardSet = data.baseCard() != nullptr;
  SetActive(m_rootEmpty, !isCardSet);
  SetActive(m_rootResult, isCardSet);
  if (isCardSet) m_scrollContent->SetDataCount(data.recipeCount(), 0);
}

void UIEvolutionResultPreview::RefreshCell(UIScrollCell& cell, int index) {
  auto* shown = dynamic_cast<UIEvolutionResultPreviewCell*>(&cell);
  if (shown && m_dataEvolution) shown->SetData(*m_dataEvolution, index);
}
void UIEvolutionResultPreview::RefreshCells() {
  m_scrollContent->RefreshView();
}
