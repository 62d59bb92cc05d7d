#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "framework/base/TimeEventData.h"
#include "platform/draw/Forward.h"
#include "ui/summons/Forward.h"

// What is special now about the lantern that the player looks at, and how long it still is.
class UISummonGachaEvent : public BehaviourEx {
 public:
  void SetData(const std::shared_ptr<UserData_ChestArray>& pack);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void UpdateTime(TimeEventData& data);

  Ref<Text> m_textEventTitle, m_textRemainTime;
  std::shared_ptr<UserData_ChestArray> m_chestArray;
  int64_t m_end = 0;  // in Unix seconds, 0 for never
  SCENE_FIELDS(BehaviourEx, m_textEventTitle, m_textRemainTime)
};
