#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class UIItemStandard;
class UIObjectInstanceMaker;
class UIScrollContentSimple;

// What an item is and what it is good for; every picture of an item leads here.
class WinItemInfo : public WinPopupBase {
 public:
  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItemStandard> m_uiItem;
  Ref<UITextConverter> m_itemName, m_itemDesc;
  Ref<UIScrollContentSimple> m_scrollContent;  // what is read
  SCENE_FIELDS(WinPopupBase, m_itemMaker, m_itemName, m_itemDesc, m_scrollContent)
};
