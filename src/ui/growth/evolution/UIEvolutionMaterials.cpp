/*
 * Shows what an evolution takes: a text for the cards still needed and a fixed set of item cells.
 * The item list gives each item of the recipe a cell, as far as there are cells, and hides the
 * rest. For the success animation it first moves the cells' animation objects under another parent
 * and then starts those in use.
 */
#include "ui/growth/evolution/UIEvolutionMaterials.h"

#include "app/CloudbarqueMain.h"
#include "app/open/ItemWindows.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/NamedWindows.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UIEvolutionMaterialCardCellList)
REGISTER_SCENE_CLASS(UIEvolutionMaterialItemCell)
REGISTER_SCENE_CLASS(UIEvolutionMaterialItemCellList)

std::string UIEvolutionMaterialCardCellList::MakeRemainRemainMtrlNeedCountText(int remainNeedCount) const {
  return MasterTable_TextBase::GetText(
      "UI00042", {UIComposeMaterialCardScrollList::MakeRemainRemainMtrlNeedCountText(remainNeedCount)});
}

void UIEvolutionMaterialItemCell::Awake() {
  m_uiItem = m_itemMaker->Make<UIItemStandard>();
  // SetData may have stored an item while m_uiItem was still null and couldn't show it; this makes
  // up for that.
  if (m_uiItem) m_uiItem->SetItemData(m_item);
  // Inactive children are searched too, so a hidden icon is found. Without an icon the animation
  // is set up with the cell's own object.
  const UIItem* icon = m_uiItem ? m_uiItem->Owner().FindInChildren<UIItem>(eInactive::Include) : nullptr;
  m_evolutionSuccAniMtrlItem->OnInitAnimation(icon ? icon->Owner() : Owner());
}

void UIEvolutionMaterialItemCell::SetData(const UserData_Evolution::MaterialItemData& data, int cntReqEvolution) {
  m_item = data.masterItem();
  SetActive(true);
  if (m_uiItem) m_uiItem->SetItemData(m_item);
  std::string have = std::to_string(data.haveCount());
  // Only the player's number is coloured. With 3 needed for one card and 2 cards to make, 4 in
  // hand reads as a coloured 4 over 6.
  if (!data.IsEnoughMtrlItem(cntReqEvolution)) have = CommonUtil::MakeColoredText(m_colorNotEnough, have);
  SetText(m_txtCount, CommonUtil::MakeFractionalString(have, data.needCount() * cntReqEvolution));
}

// Where it can be found, or at least what it is.
void UIEvolutionMaterialItemCell::OnPointerClick(PointerEventData&) {
  const MasterData_ItemRecipePos* places = m_item ? MasterTable_ItemRecipePos::GetData(m_item->PID) : nullptr;
  // The item's general window also serves when the popup can't be opened, not only when no places
  // are known.
  if (!places ||
      !NamedWindows::Open("WinMtrlItemPosInfoPopup", std::make_shared<WinMtrlItemPosInfoPopupOpenParam>(places)))
    CloudbarqueMain::OpenWinItemInfo(m_item);
}

void UIEvolutionMaterialItemCell::CollectEvolutionSuccMtrlAnimation(SceneObject& parent) {
  m_evolutionSuccAniMtrlItem->Owner().SetParent(&parent);
}
void UIEvolutionMaterialItemCell::PlayEvolutionSuccAnimationStart(MtrlMoveList& moving) {
  m_evolutionSuccAniMtrlItem->PlayStart(m_item, moving);
}

void UIEvolutionMaterialItemCellList::SetData(const UserData_Evolution& data, const Recipe* recipe) {
  InitList();
  // Limited to the cells there are: 5 items on 4 cells show the first 4, and a null recipe gives
  // 0.
  m_materialItemCount = std::min(Count(), recipe ? recipe->materialItemCount() : 0);
  for (int i = 0; i < Count(); ++i) {
    UIEvolutionMaterialItemCell* cell = GetObject(i);
    if (!cell) continue;
    if (i < m_materialItemCount)
      cell->SetData(*recipe->GetItemData(i), data.reqComposeCount());
    else
      cell->SetActive(false);
  }
}

void UIEvolutionMaterialItemCellList::CollectEvolutionSuccMtrlAnimation(SceneObject& parent) {
  for (int i = 0; i < Count(); ++i)
    if (auto* cell = GetObject(i)) cell->CollectEvolutionSuccMtrlAnimation(parent);
}
void UIEvolutionMaterialItemCellList::PlayEvolutionSuccAnimationStart(MtrlMoveList& moving) {
  // Collecting goes through all cells, but a hidden one can still hold an earlier recipe's item,
  // so only those in use play.
  for (int i = 0; i < m_materialItemCount; ++i)
    if (auto* cell = GetObject(i)) cell->PlayEvolutionSuccAnimationStart(moving);
}
