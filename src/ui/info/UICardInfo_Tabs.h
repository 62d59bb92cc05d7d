#pragma once

#include <memory>
#include <vector>

#include "framework/controls/UITab.h"
#include "platform/draw/Forward.h"

class UISubCanvasSortOrder;
class UserData_Card;

// One side of a card: what the window shows while its tab is chosen.
class UICardInfo_TabContentBase : public UITabContent {
 public:
  virtual void OnCreated() {}
  virtual void OnOwnerWindowClosed() {}
  // bShowCardImage: the player knows its face. A reward is shown as it comes.
  virtual void SetData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool bCheckNewSkillEffect,
                       bool bRewardCard) = 0;

 private:
  SCENE_FIELDS(UITabContent)
};

class UICardInfo_TabButton : public UITab {
 public:
  using ToggleChanged = Delegate<void(bool isOn, UISubCanvasSortOrder* sortOrder, int defaultOffset, Image* bg)>;

  UICardInfo_TabContentBase* OnCreated(int defaultOffset, ToggleChanged onToggleChanged);

 protected:
  void onToggleValue(bool bOn) override;

 private:
  Ref<UISubCanvasSortOrder> m_canvasSortOrder;
  Ref<Image> m_buttonBg;
  int m_defaultOffset = 0;
  ToggleChanged m_onToggleChanged;
  SCENE_FIELDS(UITab, m_canvasSortOrder, m_buttonBg)
};

// The tabs of a card overlap like those of a card index: the chosen one lies above all others.
class UICardInfo_TabButtonList : public Component {
 public:
  void OnCreated();
  void SetCardData(const std::shared_ptr<UserData_Card>& card, bool bShowCardImage, bool bCheckNewSkillEffect,
                   bool bRewardCard);
  void OnOwnerWindowClosed();

 private:
  void LeaveHiddenTab();
  void OnToggleChanged(bool isOn, UISubCanvasSortOrder* sortOrder, int defaultOffset, Image* bg);

  std::shared_ptr<Sprite> m_spriteToggleOn, m_spriteToggleOff;
  std::vector<Ref<UICardInfo_TabContentBase>> m_tabContents;
  int m_sortOrderMax = 0;
  SCENE_FIELDS(Component, m_spriteToggleOn, m_spriteToggleOff)
};
