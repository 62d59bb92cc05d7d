#pragma once

#include "framework/base/Forward.h"
#include "framework/lists/UIFixedList.h"

// A star that shines or not.
class UIImageProgressIcon : public BehaviourEx {
 public:
  void SetState(bool bOn);

  void Awake() override { SetState(m_isOn); }

 private:
  bool m_isOn = false;
  Ref<SceneObject> m_objOFF, m_objON;
  SCENE_FIELDS(BehaviourEx, m_objOFF, m_objON)
};

// Shows how far something is by a row of icons, of which the first ones shine.
class UIImageProgress : public UIFixedComponentList<UIImageProgressIcon> {
 public:
  void SetProgress(int cntActive);
  void SetProgress(float rate);  // 0 to 1; an icon shines when its share is full

 private:
  SCENE_FIELDS(UIFixedListBase)
};

// The stars that a stage was cleared with.
class UIStageClearRank : public BehaviourEx {
 public:
  void SetProgress(int cntActive);
  void SetProgress(float rate);

 private:
  std::vector<Ref<UIImageProgressIcon>> m_starList;
  SCENE_FIELDS(BehaviourEx, m_starList)
};
