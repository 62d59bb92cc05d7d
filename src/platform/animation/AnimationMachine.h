#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/animation/AnimatedValue.h"
#include "platform/animation/StateBehaviour.h"
#include "platform/core/Template.h"

struct AnimationCall {
  float time;
  std::string operation;
};

struct AnimationTransition {
  static constexpr size_t c_atEnd = static_cast<size_t>(-1);
  size_t trigger;  // or c_atEnd
  size_t state;
};

struct AnimationState {
  std::string name;
  float length = 0;  // seconds
  bool isLoop = false;
  std::vector<AnimatedValue> values;
  std::vector<AnimationCall> calls;  // in the order of time
  std::vector<AnimationTransition> transitions;
  std::vector<std::unique_ptr<StateBehaviour>> behaviours;  // every animator copies them
};

// States of which one is shown at a time, the first one at the beginning.
struct AnimationLayer {
  std::vector<AnimationState> states;
  std::vector<AnimationTransition> transitions;  // from any state
};

// An authored animation: what moves in each state, and what leads from one state to another. What a state doesn't move
// stays as the last one left it, and a state that is over moves nothing any more.
//
//   <Animation>
//     <Layer>
//       <State name="Normal"><Move value="position.x" keys="0"/></State>
//       <State name="Shake">
//         <Move value="position.x" keys="0 0, 0.05 12, 0.15 -12, 0.2 0"/>
//         <Move of="Panel/Cover" value="Image.color.a" keys="0 1 0 0, 0.2 0 0 0"/>
//         <Move of="Panel/Icon" value="Image.sprite" keys="0 ui/calm, 0.1 ui/startled"/>
//         <Call at="0.2" operation="OnShaken"/>
//         <AniStateSound sound="se0019"/>
//         <Go to="Normal"/>
//       </State>
//       <Go to="Shake" on="Shake"/>
//     </Layer>
//   </Animation>
//
// Move: a part of the object's place (position, anchoredPosition, rotation, scale, size), its `active` flag, a field of
// one of its components or that component's `enabled` flag. Numbers run along curves, anything else changes at its
// time. Call: the nearest component from the animator's object upwards that offers the operation. Go: on a trigger, or
// without one when the state is over; behind the states it holds for all of them. A state is as long as what it moves
// and calls, or has a `length`; with `loop` it begins again. Other elements are behaviours.
class AnimationMachine {
 public:
  static constexpr std::string_view c_assetKind = "animation";

  // Null when something is wrong; the error then names file, line and what was expected.
  static std::shared_ptr<AnimationMachine> Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                                std::string& error);

  std::vector<AnimationLayer> layers;
  std::vector<std::string> triggers;
};
