#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

class UserData_Card;

// Something that the tables know by a number. Templates may show that number while the game is being made.
class UIObjectWithPID : public BehaviourEx {
 public:
  void Awake() override;

 private:
  Ref<Text> m_txtDebugPID;
  SCENE_FIELDS(BehaviourEx, m_txtDebugPID)
};

// Base of all pictures of a card. A reward isn't the player's yet, so it is shown as it comes: at level 1.
class UICardBase : public UIObjectWithPID {
 public:
  virtual void SetData(const std::shared_ptr<UserData_Card>& card, bool bNewCard, bool bRewardCard) = 0;

 private:
  SCENE_FIELDS(UIObjectWithPID)
};
