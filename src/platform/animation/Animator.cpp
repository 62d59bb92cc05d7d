/*
 * Plays an animation on the animator's object and those below it. In a step ChooseNext first picks
 * transitions for all layers, then each layer either enters its next state or advances in the
 * present one. Both show the values of the moment and then tell the behaviours; advancing also
 * calls the operations that have come due. As this may run code that comes back to the animator, a
 * layer's visit number changes when its state is left, and work begun for an older visit stops.
 */
#include "platform/animation/Animator.h"

#include <algorithm>
#include <cmath>

#include "platform/core/ContentReader.h"
#include "platform/core/Time.h"
#include "util/Log.h"

REGISTER_SCENE_CLASS(Animator)

const ClassInfo& StateBehaviour::StaticClass() {
  static const ClassInfo info{"StateBehaviour", nullptr, nullptr, 0, {}, {}};
  return info;
}

void Animator::MakeLayers() {
  if (!m_animation || !m_layers.empty()) return;
  m_triggers.resize(m_animation->triggers.size());
  for (const AnimationLayer& source : m_animation->layers) {
    Layer& layer = m_layers.emplace_back();
    layer.source = &source;
    layer.state = source.states.data();
    // The source state stays beside each copy, so that TellBehaviours can pick those of the
    // present state from one list.
    for (const AnimationState& state : source.states)
      for (const auto& authored : state.behaviours) {
        const ClassInfo& info = authored->Class();
        std::unique_ptr<StateBehaviour> copy(static_cast<StateBehaviour*>(info.create()));
        info.CopyFields(*authored, *copy, CloneScope());
        layer.behaviours.emplace_back(&state, std::move(copy));
      }
  }
}

void Animator::OnEnable() {
  m_isShown = true;
  MakeLayers();
  // Triggers set while hidden count before anything is shown, so the first state may be skipped.
  // `shown` is still -1, so transitions without a trigger aren't due yet.
  ChooseNext();
  for (Layer& layer : m_layers) {
    const auto* next = std::exchange(layer.next, nullptr);
    Enter(layer, next ? layer.source->states[next->state] : *layer.state);
    if (!m_isShown) return;
  }
}

void Animator::OnDisable() {
  m_isShown = false;
  m_triggers.assign(m_triggers.size(), false);
  for (Layer& layer : m_layers) {
    layer.state = layer.source->states.data();
    layer.values.clear();
    layer.time = 0;
    layer.shown = -1;
    // A new visit stops loops over this layer that are still running further up the stack.
    layer.visit = ++m_visits;
  }
}

void Animator::SetTrigger(std::string_view name) {
  if (!m_animation) return;
  MakeLayers();
  const auto& names = m_animation->triggers;
  const auto found = std::find(names.begin(), names.end(), name);
  if (found == names.end()) return Log::Warning(Join("the animation of ", Owner().Name(), " has no trigger ", name));
  m_triggers[static_cast<size_t>(found - names.begin())] = true;
}

void Animator::Play(std::string_view name) {
  MakeLayers();
  // Only the first layer that has a state of this name plays it.
  for (Layer& layer : m_layers)
    for (const AnimationState& state : layer.source->states)
      if (state.name == name) {
        if (m_isShown) return Enter(layer, state);
        layer.state = &state;
        return;
      }
  Log::Warning(Join("the animation of ", Owner().Name(), " has no state ", name));
}

AnimatorState Animator::State(size_t index) const {
  if (index >= LayerCount()) return {};
  // Until the layers are made, the first state at time 0 is reported. A state of length 0 counts
  // as finished with 1, while a loop goes past 1: 3 seconds of a loop of 2 give 1.5.
  const AnimationState& state = m_layers.empty() ? m_animation->layers[index].states[0] : *m_layers[index].state;
  const double time = m_layers.empty() ? 0 : m_layers[index].time;
  return {state.name, state.length > 0 ? static_cast<float>(time / state.length) : 1, state.isLoop};
}

bool Animator::IsPlaying() const {
  if (!m_isShown) return false;
  for (size_t i = 0; i < LayerCount(); ++i)
    if (const AnimatorState state = State(i); state.isLoop || state.normalizedTime < 1) return true;
  return false;
}

bool Animator::IsLooping() const {
  for (size_t i = 0; i < LayerCount(); ++i)
    if (State(i).isLoop) return true;
  return false;
}

// One trigger may lead on several layers at once; then it is used up.
void Animator::ChooseNext() {
  for (Layer& layer : m_layers) {
    const auto isDue = [&](const AnimationTransition& one) {
      return one.trigger == AnimationTransition::c_atEnd ? layer.IsOver() : m_triggers[one.trigger];
    };
    layer.next = nullptr;
    // The state's own transitions come before those of the layer, and the first one due wins.
    for (const auto* all : {&layer.state->transitions, &layer.source->transitions})
      for (const AnimationTransition& one : *all)
        if (!layer.next && isDue(one)) layer.next = &one;
  }
  // Cleared only after all layers have chosen, or the first would take the trigger from the
  // others.
  for (const Layer& layer : m_layers)
    if (layer.next && layer.next->trigger != AnimationTransition::c_atEnd) m_triggers[layer.next->trigger] = false;
}

void Animator::Animate() {
  Step(Time::Delta());
}

void Animator::Step(float seconds) {
  if (!m_isShown) return;
  ChooseNext();
  for (Layer& layer : m_layers) {
    if (const auto* next = std::exchange(layer.next, nullptr))
      Enter(layer, layer.source->states[next->state]);
    else
      Advance(layer, seconds);
    if (!m_isShown) return;
  }
}

void Animator::Enter(Layer& layer, const AnimationState& state) {
  layer.state = &state;
  layer.time = 0;
  // Below 0, so that a call at 0 is still ahead when the state first advances.
  layer.shown = -1;
  layer.enteredIn = Time::Frame();
  layer.visit = ++m_visits;
  layer.values.clear();
  for (const AnimatedValue& value : state.values) layer.values.emplace_back(value, Owner());
  if (ShowValues(layer)) TellBehaviours(layer, &StateBehaviour::OnStateEnter);
}

void Animator::Advance(Layer& layer, float seconds) {
  if (layer.enteredIn == Time::Frame()) return;  // its beginning is shown for a frame
  if (layer.IsOver()) return static_cast<void>(TellBehaviours(layer, &StateBehaviour::OnStateUpdate));
  const AnimationState& state = *layer.state;
  layer.time += seconds;
  // Stopping exactly at the length lets `shown` reach it, which makes the state over. A loop
  // counts on, so that CallOperations can tell its rounds apart.
  if (!state.isLoop) layer.time = std::min<double>(layer.time, state.length);
  const double from = std::exchange(layer.shown, layer.time);
  if (ShowValues(layer) && TellBehaviours(layer, &StateBehaviour::OnStateUpdate)) CallOperations(layer, from);
}

bool Animator::ShowValues(Layer& layer) {
  const unsigned visit = layer.visit;
  // A loop's time is folded back into one round: 2.5 in a loop of length 1 shows 0.5.
  const double time = layer.state->isLoop ? std::fmod(layer.time, layer.state->length) : layer.time;
  for (size_t i = 0; layer.visit == visit && i < layer.values.size(); ++i)
    layer.values[i].Apply(static_cast<float>(time));
  return layer.visit == visit;
}

bool Animator::TellBehaviours(Layer& layer, void (StateBehaviour::*hook)(Animator&, const AnimatorState&)) {
  const unsigned visit = layer.visit;
  const AnimatorState state = State(static_cast<size_t>(&layer - m_layers.data()));
  for (const auto& [owner, behaviour] : layer.behaviours)
    if (owner == layer.state && layer.visit == visit)
      Guarded(behaviour->Class().name, [&] { (behaviour.get()->*hook)(*this, state); });
  return layer.visit == visit;
}

void Animator::CallOperations(Layer& layer, double from) {
  const unsigned visit = layer.visit;
  const AnimationState& state = *layer.state;
  const double to = layer.time;
  const double last = state.isLoop ? std::floor(to / state.length) : 0;
  // After a stall only the latest round is made up for.
  const double first = state.isLoop ? std::max({0.0, std::floor(from / state.length), last - 1}) : 0;
  for (double round = first; round <= last; ++round)
    for (const AnimationCall& call : state.calls) {
      // The range leaves out its start, so the next step doesn't repeat a call. In a loop of 0.5 a
      // step from 0.4 to 0.6 covers rounds 0 and 1: a call at 0.45 is due in the first, one at
      // 0.05 becomes 0.55 in the second.
      const double at = call.time + round * state.length;
      if (at > from && at <= to) Call(call.operation);
      if (layer.visit != visit) return;
    }
}

void Animator::Call(std::string_view operation) {
  // The nearest match ends the search. Handlers with arguments are passed over, since there are
  // none to give.
  for (const SceneObject* object = &Owner(); object; object = object->Parent())
    for (const auto& component : object->Components()) {
      const HandlerInfo* handler = component->Class().FindHandler(operation);
      if (!handler || !handler->arguments.empty()) continue;
      return static_cast<void>(Guarded(operation, [&] { handler->call(*component, nullptr); }));
    }
  Log::Error(Join("nothing at or above ", Owner().Name(), " offers ", operation));
}
