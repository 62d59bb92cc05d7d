#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/war/UserData_War.h"

class UIMenuWarInfo;
class UIMenuWarList;

// A war in the list: how many have joined each side.
class UIMenuWarListCell : public UIScrollCell {
 public:
  void SetData(const UserData_War::WarRef& war);
  int64_t WarUID() const { return m_warInfo ? m_warInfo->UID() : -1; }
  void ShowOutLine(bool isShown) { SetActive(m_outLine, isShown); }

  void OnCellClick() override;

 private:
  Ref<ImageEx> m_background;
  Ref<UIMenuWarList> m_uiWarList;
  Ref<SceneObject> m_objCountryList, m_objTeamList;
  Ref<UITextConverter> m_warTitle, m_warState;
  Ref<SceneObject> m_joinMark;
  std::vector<Ref<Text>> m_userCount, m_teamUserCount;
  Ref<SceneObject> m_outLine;
  UserData_War::WarRef m_warInfo;
  SCENE_FIELDS(UIScrollCell, m_background, m_uiWarList, m_objCountryList, m_objTeamList, m_warTitle, m_warState,
               m_joinMark, m_userCount, m_teamUserCount, m_outLine)
};

// The wars between teams. First come those that the player can do something about.
class UIMenuWarList : public BehaviourEx {
 public:
  void Refresh();
  void OnSelectWar(int64_t warUID);  // -1 for the first one in view
  int64_t SelectedCellWarUID() const { return m_selectedCell_UID; }
  UIMenuWarListCell* GetWarListCell(int64_t warUID) const;  // null when it isn't in view

  void Awake() override;

 private:
  void FinishRefreshCell();

  Ref<UIMenuWarInfo> m_uiWarInfo;
  Ref<UIScrollContent> m_scrollContent;
  UserData_War::WarList m_warList;
  int64_t m_selectedCell_UID = -1;
  SCENE_FIELDS(BehaviourEx, m_uiWarInfo, m_scrollContent)
};
