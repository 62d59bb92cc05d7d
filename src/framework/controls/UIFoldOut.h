#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/UIFixedList.h"
#include "util/Event.h"

// A list of as many copies as needed, below a heading that opens and shuts it.
class UIFoldOutBase : public UIFlexibleListBase {
 public:
  Event<> m_onClickFoldOut;

  // Shuts it. With nothing in it, it can't be opened.
  void SetExpandToggle(int cntObj);
  void OnClickFoldOut(bool bExpand);

 private:
  Ref<ToggleEx> m_toggleExpand;
  SCENE_FIELDS(UIFlexibleListBase, m_toggleExpand, m_onClickFoldOut)
  SCENE_HANDLERS(OnClickFoldOut)
};
template <class T>
using UIFoldOut = UIListOf<T, UIFoldOutBase>;
