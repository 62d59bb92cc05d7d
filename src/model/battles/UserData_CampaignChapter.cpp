#include "model/battles/UserData_CampaignChapter.h"

#include <algorithm>

UserData_CampaignChapter* UserData_ExploreCampaignStage::ownerChapter() const {
  return ownerStageList() ? ownerStageList()->ownerChapter() : nullptr;
}

std::shared_ptr<UserData_ExploreStageBase> UserData_ExploreCampaignStage::GetNextStage() const {
  return ownerStageList() ? ownerStageList()->GetNextStage(*this) : nullptr;
}

void UserData_ExploreCampaignStage::OnClearStarCountChanged() {
  if (ownerStageList()) ownerStageList()->OnClearStarCountChanged(*this);
}

UserData_BattleExploreStageList::UserData_BattleExploreStageList(UserData_CampaignChapter& ownerChapter, int difficulty,
                                                                 const MasterData_Chapter::StageList& stages)
    : m_ownerChapter(ownerChapter), m_masterDifficulty(MasterTable_Difficulty::GetData(difficulty)) {
  for (const MasterData_Stage* stage : stages)
    m_lstStage.push_back(std::make_shared<UserData_ExploreCampaignStage>(*this, *stage));
}

int UserData_BattleExploreStageList::maxStarCount() const {
  int sum = 0;
  for (const StageRef& stage : m_lstStage) sum += stage->maxStarCount();
  return sum;
}

int UserData_BattleExploreStageList::currStarCount() const {
  int sum = 0;
  for (const StageRef& stage : m_lstStage) sum += stage->currStarCount();
  return sum;
}

int UserData_BattleExploreStageList::GetStageIndex(const UserData_ExploreCampaignStage* stage) const {
  const auto found = std::ranges::find(m_lstStage, stage, &StageRef::get);
  return found == m_lstStage.end() ? -1 : static_cast<int>(found - m_lstStage.begin());
}

int UserData_BattleExploreStageList::GetLastOpenedStageIndex() const {
  const auto closed = std::ranges::find(m_lstStage, false, &UserData_ExploreCampaignStage::isOpenStage);
  return static_cast<int>(closed - m_lstStage.begin()) - 1;
}

int UserData_BattleExploreStageList::GetLinkedStageData(const UserData_ExploreCampaignStage* curr, StageRef& prev,
                                                        StageRef& next) const {
  const int index = GetStageIndex(curr);
  prev = Item(index - 1);
  next = index < 0 ? nullptr : Item(index + 1);
  if (next && !next->isOpenStage()) next = nullptr;
  return index;
}

UserData_BattleExploreStageList::StageRef UserData_BattleExploreStageList::GetNextStage(
    const UserData_ExploreCampaignStage& curr) const {
  if (const StageRef next = Item(GetStageIndex(&curr) + 1)) return next->isOpenStage() ? next : nullptr;
  const UserData_CampaignChapter* chapter = ownerChapter() ? ownerChapter()->nextChapter() : nullptr;
  const auto stages = chapter ? chapter->GetStageList(m_masterDifficulty) : nullptr;
  return stages ? stages->Item(0) : nullptr;
}

bool UserData_BattleExploreStageList::isAllCleared() const {
  return std::ranges::all_of(m_lstStage, &UserData_ExploreCampaignStage::isClearedStage);
}

void UserData_BattleExploreStageList::Reset() {
  for (const StageRef& stage : m_lstStage) stage->Reset();
}

bool UserData_BattleExploreStageList::CheckOpenedStage() {
  const auto next = std::ranges::find(m_lstStage, false, &UserData_ExploreCampaignStage::isClearedStage);
  if (next == m_lstStage.end()) return true;
  (*next)->OpenStage();
  return false;
}

// The last one may open a chapter, and this one at the next difficulty.
void UserData_BattleExploreStageList::OnClearStarCountChanged(const UserData_ExploreCampaignStage& stage) {
  if (const StageRef next = Item(GetStageIndex(&stage) + 1)) return next->OpenStage();
  UserData_CampaignChapter* chapter = ownerChapter();
  if (!chapter) return;
  chapter->CheckOpenedChapter();
  if (chapter->nextChapter()) chapter->nextChapter()->CheckOpenedChapter();
}

UserData_CampaignChapter::UserData_CampaignChapter(const MasterData_Chapter& chapter) : m_masterChapter(chapter) {
  chapter.IterateDifficultyStageList([this](int difficulty, const MasterData_Chapter::StageList& stages) {
    m_lstDifficultyStageList.push_back(std::make_shared<UserData_BattleExploreStageList>(*this, difficulty, stages));
  });
}

void UserData_CampaignChapter::SetPrevChapterData(UserData_CampaignChapter& prev) {
  m_prevChapter = prev;
  if (isReleaseFlagOn()) prev.m_nextChapter = *this;
}

UserData_CampaignChapter::StageListRef UserData_CampaignChapter::GetStageList(
    const MasterData_Difficulty* difficulty) const {
  const auto found =
      std::ranges::find(m_lstDifficultyStageList, difficulty, &UserData_BattleExploreStageList::masterDifficulty);
  return found == m_lstDifficultyStageList.end() ? nullptr : *found;
}

void UserData_CampaignChapter::CheckOpenedChapter() {
  if (!isReleaseFlagOn()) return;
  for (const StageListRef& stages : m_lstDifficultyStageList) {
    if (prevChapter()) {
      const StageListRef before = prevChapter()->GetStageList(stages->masterDifficulty());
      if (!before || !before->isAllCleared()) return;
    }
    if (!stages->CheckOpenedStage()) return;
  }
}

int UserData_CampaignChapter::WayOn() const {
  for (int i = 0; i < Count(); ++i)
    if (Item(i)->isOpened() && !Item(i)->isAllCleared()) return i;
  return -1;
}

void UserData_CampaignChapter::Reset() {
  for (const StageListRef& stages : m_lstDifficultyStageList) stages->Reset();
}
