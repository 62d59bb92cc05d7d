/*
 * Lists the places where a material is found, one row for each link. SetList reuses the rows of
 * the previous list where their kind fits and clones a template otherwise. A link without sub
 * values gets a plain button, one with them a folding row with a child for each dungeon or stage.
 * Tapping a child goes to its open stage or asks the server about the dungeons, and the arena's
 * button asks about the arena.
 */
#include "ui/shop/sources/UIMtrlItemPosList.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContentSimple.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Button.h"
#include "ui/shop/sources/WinMtrlItemPosInfoPopup.h"

REGISTER_SCENE_CLASS(UIMtrlItemPosListCellToggleChild)
REGISTER_SCENE_CLASS(UIMtrlItemPosChildList)
REGISTER_SCENE_CLASS(UIMtrlItemPosListCellBase)
REGISTER_SCENE_CLASS(UIMtrlItemPosListCellBtn)
REGISTER_SCENE_CLASS(UIMtrlItemPosListCellToggle)
REGISTER_SCENE_CLASS(UIMtrlItemPosList)

using enum MasterData_ItemRecipePos::ITEM_POS;

namespace {
constexpr int c_dungeons = 6;

int ChapterAt(MasterData_ItemRecipePos::ITEM_POS pos) {
  // ITEM_POS_ADV_CHAPTER_1 gives 1 and the value after it 2. Values before it give 0 or less,
  // which IsChapter turns down.
  return static_cast<int>(pos) - static_cast<int>(ITEM_POS_ADV_CHAPTER_1) + 1;
}
bool IsChapter(MasterData_ItemRecipePos::ITEM_POS pos) {
  return ChapterAt(pos) >= 1 && ChapterAt(pos) <= MasterData_ItemRecipePos::c_maxChapter;
}

std::shared_ptr<UserData_ExploreCampaignStage> FindOpenStage(int chapterPID, int number) {
  // Stage numbers start at 1 but the list at 0, so number 3 reads Item(2). A missing or closed
  // chapter or stage gives null.
  const auto chapter = UserData_Account::GetChapterStageList(chapterPID);
  const auto stages = chapter && chapter->isOpened() ? chapter->Item(0) : nullptr;
  const auto stage = stages ? stages->Item(number - 1) : nullptr;
  return stage && stage->isOpenStage() ? stage : nullptr;
}
}  // namespace

void UIMtrlItemPosListCellToggleChild::SetData(ITEM_POS pos, int subValue) {
  m_itemPos = pos;
  m_exploreCampaignStageData = IsChapter(pos) ? FindOpenStage(ChapterAt(pos), subValue) : nullptr;
  // A chapter's stage can be tapped only while it is open; other places have no such condition.
  SetInteractable(m_button, !IsChapter(pos) || m_exploreCampaignStageData);
  if (IsChapter(pos)) m_text->SetText(Format("{0} - {1}", ChapterAt(pos), subValue));
  // Sub value 3 gives LIMITDUNGEON_0203; one outside 1 to 6 leaves the text as it was.
  if (pos == ITEM_POS_DAILY_DUNGEON && subValue >= 1 && subValue <= c_dungeons)
    m_text->SetConvCode(Format("LIMITDUNGEON_{0:D4}", 200 + subValue));
}
void UIMtrlItemPosListCellToggleChild::OnClick() {
  if (m_itemPos == ITEM_POS_DAILY_DUNGEON) NetManager_GS::Send_Req_LimitDungeon_Info();
  if (m_exploreCampaignStageData) WinMtrlItemPosInfoPopup::GoTo(m_exploreCampaignStageData);
}

void UIMtrlItemPosListCellBase::SetData(const MasterData_ItemRecipePos::TLink& link) {
  m_pos = link.itemPos;
  if (m_pos == ITEM_POS_ARENA) m_text->SetConvCode("BATTLE00003");
  if (m_pos == ITEM_POS_DAILY_DUNGEON) m_text->SetConvCode("MAPDESC_0003");
  if (IsChapter(m_pos)) m_text->SetConvCode(Format("CHAPTER_{0:D4}", ChapterAt(m_pos)));
  SetActive(true);
}

void UIMtrlItemPosListCellBtn::OnClick() {
  if (m_pos == ITEM_POS_ARENA) NetManager_GS::Send_Req_Arena_Info();
}

int UIMtrlItemPosListCellToggle::ChildCount() const {
  return m_lstChild->Count();
}
void UIMtrlItemPosListCellToggle::SetData(const MasterData_ItemRecipePos::TLink& link) {
  const int count = m_lstChild->SetActiveObjectCount(static_cast<int>(link.sub_value.size()));
  for (int i = 0; i < count; ++i)
    if (auto* child = m_lstChild->GetObject(i)) child->SetData(link.itemPos, link.sub_value[i]);
  m_lstChild->SetExpandToggle(count);
  // Comes last, since it also shows the row, which should have its children by then.
  UIMtrlItemPosListCellBase::SetData(link);
}

void UIMtrlItemPosList::SetList(const std::vector<MasterData_ItemRecipePos::TLink>& links) {
  m_scrollRect->SetScrollRate(0);
  auto spare = std::exchange(m_lstItem, {});
  for (const auto& link : links)
    if (Cell* cell = Take(spare, !link.sub_value.empty())) {
      // Reused and cloned rows come in any order, so moving each to the end in turn makes them
      // follow the links.
      cell->Owner().SetAsLastSibling();
      cell->SetData(link);
      m_lstItem.emplace_back(cell);
    }
  // Rows that are left over are hidden but kept, ready for a longer list.
  for (const auto& cell : spare) {
    if (cell) cell->SetActive(false);
    m_lstItem.push_back(cell);
  }
}

UIMtrlItemPosListCellBase* UIMtrlItemPosList::Take(std::vector<Ref<Cell>>& spare, bool isFolding) {
  // The base answers 0 for ChildCount, so a count above 0 tells a folding row from a button, which
  // has nowhere to put sub values.
  const auto found =
      std::ranges::find_if(spare, [&](const Ref<Cell>& cell) { return cell && (cell->ChildCount() > 0) == isFolding; });
  if (found != spare.end()) {
    // Read before the erase, which makes the iterator invalid.
    Cell* cell = found->Get();
    spare.erase(found);
    return cell;
  }
  Cell* original = isFolding ? static_cast<Cell*>(m_mtrlPosToggleTemplate.Get()) : m_mtrlPosButtonTemplate.Get();
  // The clone goes beside its template. Without a template the result is null, and SetList leaves
  // that link out.
  return original ? original->Owner().Clone(original->Owner().Parent()).Get<Cell>() : nullptr;
}
