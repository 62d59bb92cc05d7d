#pragma once

#include <map>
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

  void Awake() override;

 private:
  static void Send(const std::string& event, const std::map<std::string, std::string>& values = {});

  std::string m_developerKey;  // by which they know the game's maker
  SCENE_FIELDS(BehaviourExSingleton<AttributionManager>, m_developerKey)
};
