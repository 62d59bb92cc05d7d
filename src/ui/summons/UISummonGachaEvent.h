#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "framework/base/TimeEventData.h"
#include "platform/draw/Forward.h"
#include "ui/summons/Forward.h"

// What is special about a pack now, and how long it still is.
class UISummonGachaEvent : public BehaviourEx {
 public:
  void SetData(const std::shared_ptr<UserData_ChestArray>& pack);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void UpdateTime(TimeEventData& data);

  Ref<Text> m_textEventTitle, m_textRemainTime;
  std::shared_ptr<UserData_ChestArray> m_chestArray;
  SCENE_FIELDS(BehaviourEx, m_textEventTitle, m_textRemainTime)
};
