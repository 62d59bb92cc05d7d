#pragma once

#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

struct WinWarProfileOpenParam;

// A line of the table of grades.
class UIWarProfileTableRow : public BehaviourEx {
 public:
  enum class TABLE_BACKGROUND_IDX : int { TITLE, NORMAL, MINE };

  // Both are ids of texts, or texts.
  void SetData(const std::string& col1TextCode, const std::string& col2TextCode, TABLE_BACKGROUND_IDX spriteIdx);

  void Awake() override;

 private:
  Ref<ImageEx> m_background;
  Ref<UITextConverter> m_col1, m_col2;
  bool m_isTitleRow = false;
  SCENE_FIELDS(BehaviourEx, m_background, m_col1, m_col2, m_isTitleRow)
};

// How many war points each grade will probably take, and how far the player will come with his.
class WinWarProfile : public WinPopupBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void ShowGrades(const WinWarProfileOpenParam& opened);
  void ShowNextGrade(const WinWarProfileOpenParam& opened);

  std::vector<Ref<UIWarProfileTableRow>> m_warPoints;  // from the highest grade down
  Ref<UIWarProfileTableRow> m_nextWarRankName, m_nextWarRankPoint, m_expectaionWarRank;
  Ref<SceneObject> m_mark;  // at the player's grade
  SCENE_FIELDS(WinPopupBase, m_warPoints, m_nextWarRankName, m_nextWarRankPoint, m_expectaionWarRank, m_mark)
};
