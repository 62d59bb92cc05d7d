#pragma once

#include "battle/engine/Card.h"
#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "net/records/Friend.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// One colour's part of the circle, with its sign and its name beside that.
class UIAttributeGraphItem : public BehaviourEx {
 public:
  // The share is that of the circle, which begins there at the angle. The rate is what is written beside it.
  void SetData(Card::eAttributeType type, float rate, float share, float angle, Color color);

 private:
  Ref<Image> m_image;
  Ref<ImageEx> m_icon;
  Ref<Text> m_text;
  SCENE_FIELDS(BehaviourEx, m_image, m_icon, m_text)
};

// Which colours somebody plays, as parts of a circle.
class UIAttributeCircleGraph : public BehaviourEx {
 public:
  bool SetData(std::vector<TCard_UseRate> rates);  // false when there is nothing to be shown

 private:
  std::vector<Ref<UIAttributeGraphItem>> m_items;
  std::vector<Color> m_colors;  // by attribute
  SCENE_FIELDS(BehaviourEx, m_items, m_colors)
};
