#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "model/social/UserData_Union.h"
#include "platform/ui/Forward.h"

// A union that has been found.
class UIUnionSearchCell : public UIScrollCell {
 public:
  void SetData(const std::shared_ptr<UserData_UnionInfoBase>& found);
  void OnClickInfo(Ref<UILinkerByGUID> linker);

 private:
  Ref<ImageEx> m_emblem;
  Ref<UITextConverter> m_level;
  Ref<Text> m_unionName, m_memberCount, m_donate;
  std::shared_ptr<UserData_UnionInfoBase> m_union;
  SCENE_FIELDS(UIScrollCell, m_emblem, m_level, m_unionName, m_memberCount, m_donate)
  SCENE_HANDLERS(OnClickInfo)
};

// Other unions of the player's nation, page by page or by name.
class UIUnionSearch : public BehaviourEx {
 public:
  void Refresh();
  void SetNextPage(int maxPage, int curPage) { m_nextPage = curPage + 1 > maxPage ? 0 : curPage + 1; }
  void OnClickRefresh();
  void OnClickSearch();

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  Ref<InputField> m_inputName;
  Ref<UITextConverter> m_guide;
  UserData_Union::UnionList m_lstUnion;
  int m_nextPage = 0;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_inputName, m_guide)
  SCENE_HANDLERS(OnClickRefresh, OnClickSearch)
};

// Out of the union.
class UIUnionWithdrawal : public BehaviourEx {
 public:
  void OnClickQuit();

  void OnEnable() override;

 private:
  Ref<UITextConverter> m_title;
  SCENE_FIELDS(BehaviourEx, m_title)
  SCENE_HANDLERS(OnClickQuit)
};
