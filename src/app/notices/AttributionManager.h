#pragma once

#include <string>

#include "framework/base/BehaviourExSingleton.h"

// Reports how far players come to those who count it.
class AttributionManager : public BehaviourExSingleton<AttributionManager> {
 public:
  static void CreateAccountEvent();
  static void LoginEvent();
  static void LevelUpEvent(const std::string& level);
  static void TutorialCompleteEvent(const std::string& naviName);
  static void MissionCompleteEvent();
  static void PushOpendEvent();

 private:
  SCENE_FIELDS(BehaviourExSingleton<AttributionManager>)
};
