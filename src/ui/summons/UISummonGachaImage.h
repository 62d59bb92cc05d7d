#pragma once

#include <string>
#include <vector>

#include "framework/lists/UIObjectInstanceMaker.h"
#include "platform/draw/Forward.h"

// A banner that is a template of its own, with things that move.
class UISummonGachaImage : public BehaviourEx {
 public:
  void SetColor(Color color);  // of all that is in it

 private:
  std::vector<Ref<Graphic>> m_graphics;
  SCENE_FIELDS(BehaviourEx)
};

// Shows one of a collection of them, by its name.
class UISummonGachaImageMaker : public UISceneObjectInstanceFlexibleMaker {
 public:
  void SetSprite(const std::string& bannerName) { SetObject(bannerName); }
  void SetColor(Color color);

 private:
  SCENE_FIELDS(UISceneObjectInstanceFlexibleMaker)
};
