#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "util/Event.h"

class UIStageCell;

// How hard a chapter is played.
class UIChapterDifficultyTab : public BehaviourEx {
 public:
  Event<int> m_onClick;  // the place of its list in the chapter

  void SetData(int idxList, const UserData_BattleExploreStageList& stages, bool bSelected);
  void OnToggle(bool bOn);

 private:
  Ref<UITextConverter> m_difficultyName;
  Ref<Toggle> m_toggle;
  int m_idxList = 0;
  SCENE_FIELDS(BehaviourEx, m_difficultyName, m_toggle, m_onClick)
  SCENE_HANDLERS(OnToggle)
};

class UIChapterDifficultyTabList : public UIFlexibleList<UIChapterDifficultyTab> {
 public:
  void SetData(const UserData_CampaignChapter* chapter, int idxSelected);

 private:
  SCENE_FIELDS(UIFlexibleListBase)
};

struct WinCampaignChapterOpenParam : IWinOpenParam {
  explicit WinCampaignChapterOpenParam(std::shared_ptr<UserData_CampaignChapter> chapter)
      : chapterStageList(std::move(chapter)) {}
  std::shared_ptr<UserData_CampaignChapter> chapterStageList;
};

// A chapter of the campaign: its stages at one difficulty, and the way to its neighbours.
class WinCampaignChapter : public WinPopupBase {
 public:
  using StageRef = UserData_BattleExploreStageList::StageRef;

  void OnClickDifficultyTab(int idxList);
  void OnClickStage(const StageRef& stage);
  void OnClickPrevChapter();
  void OnClickNextChapter();
  // From the result of a battle.
  void OnClickNextByResult(const StageRef& stage);
  void RefreshStageList();

  // The neighbours of a stage, which is the current one from now on.
  void GetLinkedStageData(const UserData_ExploreCampaignStage* curr, StageRef& prev, StageRef& next);

  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void ShowStageOf(const UserData_ExploreCampaignStage* stage);
  void SetChapterData(UserData_CampaignChapter* chapter);
  void applyDifficulty();
  void RefreshButtons();
  void refreshCell(UIScrollCell& cell, int idxData);
  void setCurrStage(int idxNewCurr);
  UIStageCell* Cell(int idxStage) const;
  void OnSetDataDone();

  Ref<UITextConverter> m_chapterName;
  Ref<UIChapterDifficultyTabList> m_difficultyTabList;
  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_nextChapterButton, m_prevChapterButton;
  Ref<UISlider> m_clearProgress;
  Ref<UILinkerWindow> m_stageInfoLinker;
  Ref<UserData_CampaignChapter> m_chapter;
  int m_idxDifficulty = 0;
  std::shared_ptr<UserData_BattleExploreStageList> m_stageList;
  std::shared_ptr<UserData_BattleExploreStageList> m_revisited;  // he has chosen it when all was won there
  int m_idxCurrStage = -1;
  SCENE_FIELDS(WinPopupBase, m_chapterName, m_difficultyTabList, m_scrollContent, m_nextChapterButton,
               m_prevChapterButton, m_clearProgress, m_stageInfoLinker)
  SCENE_HANDLERS(OnClickDifficultyTab, OnClickPrevChapter, OnClickNextChapter, RefreshStageList)
};
