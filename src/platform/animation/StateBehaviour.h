#pragma once

#include <string_view>

#include "util/ClassInfo.h"

class Animator;

// Where an animator stands in one of its layers.
struct AnimatorState {
  std::string_view name;
  float normalizedTime = 0;  // 1 at the end; a looping state counts on, 1 for each round
  bool isLoop = false;
};

// Something that happens while a state of an animation is shown, such as its sound. It is written inside the state, and
// every animator has its own copy.
class StateBehaviour : public RefTarget {
 public:
  virtual void OnStateEnter([[maybe_unused]] Animator& animator, [[maybe_unused]] const AnimatorState& state) {}
  // Every frame from the next one on, at the end of the state as well.
  virtual void OnStateUpdate([[maybe_unused]] Animator& animator, [[maybe_unused]] const AnimatorState& state) {}

  virtual const ClassInfo& Class() const { return StaticClass(); }
  static const ClassInfo& StaticClass();
  void SceneFieldsOwner_();
  void SceneHandlersOwner_();
};
