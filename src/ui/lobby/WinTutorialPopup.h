#pragma once

#include <vector>

#include "app/guide/HelpWindows.h"
#include "data/GuideTables.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"

class UIScrollContentSimple;

// Explains a part of the game, page by page. A press on a page's picture makes it larger, another one puts it back.
class WinTutorialPopup : public WinPopupBase {
 public:
  void SetPage(int idx);
  void OnClick_Next() { SetPage(m_curIdx + 1); }
  void OnClick_Prev() { SetPage(m_curIdx - 1); }
  void OnClick_Image();
  // While the picture grows or shrinks.
  void OnDisableTouch();
  void OnEnableTouch();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UITextConverter> m_title, m_subTitle, m_desc;
  Ref<UIScrollContentSimple> m_descList;
  Ref<RawImage> m_image, m_bigImage;
  Ref<SceneObject> m_bigImageRoot;
  Ref<SimpleTweenGroup> m_tweenGroup;  // of the large picture
  Ref<Text> page;
  std::vector<Ref<SceneObject>> m_objArrows;  // back, on

  int m_curIdx = 0;
  std::vector<const MasterData_TutorialPopupPage*> m_pages;
  SCENE_FIELDS(WinPopupBase, m_title, m_subTitle, m_desc, m_descList, m_image, m_bigImage, m_bigImageRoot, m_tweenGroup,
               page, m_objArrows)
  SCENE_HANDLERS(OnClick_Next, OnClick_Prev, OnClick_Image, OnDisableTouch, OnEnableTouch)
};
