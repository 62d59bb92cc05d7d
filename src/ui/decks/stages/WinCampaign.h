#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"

class UserData_CampaignChapter;

// The name of a chapter on the map, and the way into it.
class UIChapterCell : public BehaviourEx {
 public:
  using ChapterRef = std::shared_ptr<UserData_CampaignChapter>;

  void Init(ChapterRef chapter, SceneObject& place);
  void Refresh();
  void ShowWayOn(bool isShown) { SetActive(m_here, isShown); }
  void OnClickChapter();
  bool IsOpened() const;
  bool HasWayOn() const;

  void OnDestroy() override;

 private:
  Ref<Button> m_button;
  Ref<UITextConverter> m_chapterName;
  Ref<SceneObject> m_lockObj, m_here;
  Ref<UILinkerWindow> m_winChapterLinker;
  ChapterRef m_chapterData;
  SCENE_FIELDS(BehaviourEx, m_button, m_chapterName, m_lockObj, m_here, m_winChapterLinker)
  SCENE_HANDLERS(OnClickChapter)
};

// An island on the map that stands for a chapter.
class UIChapterCellLinker : public BehaviourEx {
 public:
  void MakeCell(UIChapterCell& templateCell);
  UIChapterCell* Cell() const { return m_linkedChapterCell.Get(); }
  void OnClick();

 private:
  int m_chapterPID = 0;
  Ref<Image> m_imageIsland;
  Ref<SceneObject> m_posTitle;  // where its name stands; by default on the island
  Ref<UIChapterCell> m_linkedChapterCell;
  SCENE_FIELDS(BehaviourEx, m_chapterPID, m_imageIsland, m_posTitle)
  SCENE_HANDLERS(OnClick)
};

class UIChapterCellList : public Component {
 public:
  void RefreshChapterCellsState();

  void Awake() override;

 private:
  Ref<UIChapterCell> m_templateCell;
  std::vector<Ref<UIChapterCellLinker>> m_cellList;
  SCENE_FIELDS(Component, m_templateCell, m_cellList)
};

// The map of the campaign.
class WinCampaign : public WinPageBase {
 public:
  void RefreshChapterCellsState();
  int helpPID() const override { return 101; }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  Ref<UIChapterCellList> m_chapterCellList;
  SCENE_FIELDS(WinPageBase, m_chapterCellList)
  SCENE_HANDLERS(RefreshChapterCellsState)
};

// Other places to fight in: dungeons that come and go, and the tower.
class WinMenuExplore : public WinMenuWithBattleDataBase {
 public:
  void OnClickLimitDungeon();
  void OnClickTowerOfGod() { OpenTower(); }
  void OpenLimitDungeon();
  void OpenTower();
  int helpPID() const override { return 6; }

 private:
  Ref<UILinkerWindow> m_limitDungeonWinLinker, m_Tower;
  SCENE_FIELDS(WinMenuWithBattleDataBase, m_limitDungeonWinLinker, m_Tower)
  SCENE_HANDLERS(OnClickLimitDungeon, OnClickTowerOfGod, OpenLimitDungeon, OpenTower)
};
