#pragma once

#include "util/Provided.h"

// What tutorials direct in scenes that stand far above them.

// A battle on the screen. It tells NavigationSystem::NotifyInGameManagerActive when it begins and ends.
class IGuidedBattle {
 public:
  virtual int currTurn() const = 0;
  virtual void EnableSpeedButton() = 0;
  virtual void SetFocusEfx(int cardPID, bool enable) = 0;  // lights up a card

 protected:
  ~IGuidedBattle() = default;
};

// The map of the war.
class GuidedWarMap : public Provided<GuidedWarMap> {
 public:
  static constexpr int c_islands = 5;
  virtual void SetIslandButtonActive(int /*island*/, bool /*isActive*/) {}
};
