#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "platform/animation/AnimationMachine.h"
#include "platform/core/Component.h"

// Moves its object and what lies below it as an animation tells. It begins anew whenever it is enabled or its object is
// activated.
class Animator : public Component {
 public:
  // Waits until a state can follow it; on a hidden object, until that is shown.
  void SetTrigger(std::string_view name);
  // Shows a state from its beginning, at once. On a hidden object it is the one that will be shown first.
  void Play(std::string_view state);
  // Follows triggers and shows what there is to show without waiting for the frame.
  void UpdateNow() { Step(0); }

  size_t LayerCount() const { return m_animation ? m_animation->layers.size() : 0; }
  AnimatorState State(size_t layer) const;
  bool IsPlaying() const;  // something still moves, or goes round
  bool IsLooping() const;

  // This animator's copy.
  template <class T>
  T* FindBehaviour() {
    MakeLayers();
    for (const Layer& layer : m_layers)
      for (const auto& [state, behaviour] : layer.behaviours)
        if (T* found = dynamic_cast<T*>(behaviour.get())) return found;
    return nullptr;
  }

 private:
  struct Layer {
    const AnimationLayer* source;
    const AnimationState* state;
    std::vector<std::pair<const AnimationState*, std::unique_ptr<StateBehaviour>>> behaviours;
    std::vector<BoundValue> values;
    const AnimationTransition* next = nullptr;
    double time = 0;         // since the state was entered; a loop counts on
    double shown = -1;       // up to this time everything has been done
    uint64_t enteredIn = 0;  // the frame
    unsigned visit = 0;      // another one as soon as the state is left

    bool IsOver() const { return !state->isLoop && shown >= state->length; }
  };

  void OnEnable() override;
  void OnDisable() override;
  void Animate() override;

  void MakeLayers();
  void Step(float seconds);
  void ChooseNext();
  void Enter(Layer& layer, const AnimationState& state);
  void Advance(Layer& layer, float seconds);
  // These run other code, which may do anything to this animator. False when the layer has left its state meanwhile.
  bool ShowValues(Layer& layer);
  bool TellBehaviours(Layer& layer, void (StateBehaviour::*hook)(Animator&, const AnimatorState&));
  void CallOperations(Layer& layer, double from);
  void Call(std::string_view operation);

  std::shared_ptr<AnimationMachine> m_animation;

  std::vector<Layer> m_layers;  // made once, since code that is called may come back here
  std::vector<bool> m_triggers;
  unsigned m_visits = 0;
  bool m_isShown = false;

  SCENE_FIELDS(Component, m_animation)
};
