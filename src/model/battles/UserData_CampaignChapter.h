#pragma once

#include "data/MapTables.h"
#include "model/battles/UserData_ExploreStage.h"

class UserData_BattleExploreStageList;
class UserData_CampaignChapter;

class UserData_ExploreCampaignStage : public UserData_ExploreStageBase {
 public:
  UserData_ExploreCampaignStage(UserData_BattleExploreStageList& ownerStageList, const MasterData_Stage& stage)
      : UserData_ExploreStageBase(Kind(Battle::eModeType::NORMAL_DUNGEON), &stage), m_ownerStageList(ownerStageList) {}

  // Null once the player has signed out.
  UserData_BattleExploreStageList* ownerStageList() const { return m_ownerStageList.Get(); }
  UserData_CampaignChapter* ownerChapter() const;
  std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const override;

 protected:
  void OnClearStarCountChanged() override;

 private:
  Ref<UserData_BattleExploreStageList> m_ownerStageList;
};

// The stages of one chapter at one difficulty. Each opens when the one before it has been cleared.
class UserData_BattleExploreStageList : public RefTarget {
 public:
  using StageRef = std::shared_ptr<UserData_ExploreCampaignStage>;

  UserData_BattleExploreStageList(UserData_CampaignChapter& ownerChapter, int difficulty,
                                  const MasterData_Chapter::StageList& stages);

  UserData_CampaignChapter* ownerChapter() const { return m_ownerChapter.Get(); }
  const MasterData_Difficulty* masterDifficulty() const { return m_masterDifficulty; }
  int maxStarCount() const;
  int currStarCount() const;

  const std::vector<StageRef>& stages() const { return m_lstStage; }
  int Count() const { return static_cast<int>(m_lstStage.size()); }
  StageRef Item(int i) const { return i >= 0 && i < Count() ? m_lstStage[i] : nullptr; }
  int GetStageIndex(const UserData_ExploreCampaignStage* stage) const;  // -1 for others
  // Up to where the stages are open without a gap; -1 when the first one is closed.
  int GetLastOpenedStageIndex() const;
  // Its neighbours, the next one only if it is open. Answers where it stands itself.
  int GetLinkedStageData(const UserData_ExploreCampaignStage* curr, StageRef& prev, StageRef& next) const;
  // After the last one comes the next chapter's first, open or not.
  StageRef GetNextStage(const UserData_ExploreCampaignStage& curr) const;

  bool isOpened() const { return Count() > 0 && m_lstStage[0]->isOpenStage(); }
  bool isAllCleared() const;
  void Reset();
  // Opens the first stage that isn't cleared yet. Whether there is none.
  bool CheckOpenedStage();
  void OnClearStarCountChanged(const UserData_ExploreCampaignStage& stage);

 private:
  Ref<UserData_CampaignChapter> m_ownerChapter;
  const MasterData_Difficulty* m_masterDifficulty;
  std::vector<StageRef> m_lstStage;
};

// A chapter of the campaign, with its stages at each difficulty.
class UserData_CampaignChapter : public RefTarget {
 public:
  using StageListRef = std::shared_ptr<UserData_BattleExploreStageList>;

  explicit UserData_CampaignChapter(const MasterData_Chapter& chapter);

  const MasterData_Chapter& masterChapter() const { return m_masterChapter; }
  bool isReleaseFlagOn() const { return m_masterChapter.releaseFlag; }
  bool isOpened() const { return isReleaseFlagOn() && Count() > 0 && m_lstDifficultyStageList[0]->isOpened(); }

  UserData_CampaignChapter* prevChapter() const { return m_prevChapter.Get(); }
  UserData_CampaignChapter* nextChapter() const { return m_nextChapter.Get(); }  // only one that can be played
  void SetPrevChapterData(UserData_CampaignChapter& prev);

  int Count() const { return static_cast<int>(m_lstDifficultyStageList.size()); }
  StageListRef Item(int i) const { return i >= 0 && i < Count() ? m_lstDifficultyStageList[i] : nullptr; }
  StageListRef GetStageList(const MasterData_Difficulty* difficulty) const;
  // The easiest of those in which stages are open and not all are won; -1 when there is none.
  int WayOn() const;

  // Opens what can be played now: a difficulty after the easier ones, and after the same one of the chapter before.
  void CheckOpenedChapter();
  void Reset();

 private:
  const MasterData_Chapter& m_masterChapter;
  Ref<UserData_CampaignChapter> m_prevChapter, m_nextChapter;
  std::vector<StageListRef> m_lstDifficultyStageList;
};
