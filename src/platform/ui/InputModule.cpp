#include "platform/ui/InputModule.h"

#include "platform/core/Application.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/EventHandlers.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(InputModule)

using dispatch::FindHandler;
using dispatch::Tell;

PointerEventData* InputModule::LastEvent(int finger) const {
  const auto found = m_gestures.find(finger);
  return found == m_gestures.end() ? nullptr : found->second.get();
}

EventSystem& InputModule::Events() const {
  return *Get<EventSystem>();
}

void InputModule::Process(Input& input) {
  for (const auto& [finger, gesture] : m_gestures) gesture->delta = {};
  for (const InputEvent& event : input.Events()) {
    PointerEventData* gesture = LastEvent(event.finger);
    if (event.kind == eInput::Press && event.isSecondTap && !IsMeantFor(event.position))
      continue;
    else if (event.kind == eInput::Press)
      Press(event.finger, event.position);
    else if (event.kind == eInput::Wheel)
      Turn(event.position, event.steps);
    else if (event.kind >= eInput::Text)
      SendKey(event, input);
    else if (!gesture || !gesture->isDown)
      continue;
    else if (event.kind == eInput::Move)
      Move(*gesture, event.position);
    else if (event.kind == eInput::Release)
      Release(*gesture, event.position);
    else
      Cancel(*gesture);
  }
  // The scene moves below a resting finger, too.
  for (const auto& [finger, gesture] : m_gestures)
    if (gesture->isDown && gesture->delta == Vec2()) LookBelow(*gesture);
}

void InputModule::OnApplicationPause(bool isPaused) {
  if (!isPaused) return;
  for (const auto& [finger, gesture] : m_gestures)
    if (gesture->isDown) Application::Current()->GetInput().Cancel(finger);
}

// In the functions below a handler may have rewritten the event after every Tell, so nothing of it is remembered.

// What the first tap has opened, or laid bare, is not what the second one was for.
bool InputModule::IsMeantFor(Vec2 position) const {
  const PointerHit hit = Raycaster::HitAt(position);
  return FindHandler<IPointerClickHandler>(hit.object.Get()) == m_tapped.Get();
}

void InputModule::Press(int finger, Vec2 position) {
  if (PointerEventData* last = LastEvent(finger); last && last->isDown) Cancel(*last);
  PointerEventData& event = *(m_gestures[finger] = std::make_unique<PointerEventData>());
  event.finger = finger;
  event.position = event.pressPosition = position;
  LookBelow(event);
  event.pressCamera = event.hit.camera;
  event.rawPressed = event.hit.object;
  m_tapped = FindHandler<IPointerClickHandler>(event.rawPressed.Get());

  if (FindHandler<ISelectHandler>(event.rawPressed.Get()) != Events().Selected()) Events().SetSelected(nullptr, &event);

  SceneObject* taker = FindHandler<IPointerDownHandler>(event.rawPressed.Get());
  event.pressed = taker ? taker : FindHandler<IPointerClickHandler>(event.rawPressed.Get());
  event.dragged = FindHandler<IDragHandler>(event.rawPressed.Get());
  Tell(taker, &IPointerDownHandler::OnPointerDown, event);
  Tell(event.dragged.Get(), &IPotentialDragHandler::OnInitializePotentialDrag, event);
}

void InputModule::Move(PointerEventData& event, Vec2 position) {
  event.delta = event.delta + position - event.position;
  event.position = position;
  LookBelow(event);
  if (!event.dragged) return;

  if (!event.isDragging) {
    const float threshold = event.usesDragThreshold ? Events().DragThreshold() : 0;
    if ((event.position - event.pressPosition).Length() < threshold) return;
    event.isDragging = true;
    Tell(event.dragged.Get(), &IBeginDragHandler::OnBeginDrag, event);
    if (!event.dragged) return;
  }
  if (event.pressed != event.dragged) {
    Tell(event.pressed.Get(), &IPointerUpHandler::OnPointerUp, event);
    event.isEligibleForClick = false;
    event.pressed = event.rawPressed = nullptr;
  }
  Tell(event.dragged.Get(), &IDragHandler::OnDrag, event);
}

void InputModule::Release(PointerEventData& event, Vec2 position) {
  if (position != event.position)
    Move(event, position);
  else
    LookBelow(event);

  // Whoever took over the drag while the finger rested has seen no move, and learns from this that it is over.
  const bool isTakenOver = !event.isDragging && event.dragged != FindHandler<IDragHandler>(event.rawPressed.Get());
  if (event.rawPressed) Tell(event.pressed.Get(), &IPointerUpHandler::OnPointerUp, event);
  if (isTakenOver && event.dragged != event.pressed) Tell(event.dragged.Get(), &IPointerUpHandler::OnPointerUp, event);

  SceneObject* target = FindHandler<IPointerClickHandler>(event.hit.object.Get());
  if (event.rawPressed && event.isEligibleForClick && target && event.pressed == target)
    Tell(target, &IPointerClickHandler::OnPointerClick, event);
  else if (event.dragged && event.isDragging)
    Tell(FindHandler<IDropHandler>(event.hit.object.Get()), &IDropHandler::OnDrop, event);
  if (event.isDragging) Tell(event.dragged.Get(), &IEndDragHandler::OnEndDrag, event);
  End(event);
}

void InputModule::Cancel(PointerEventData& event) {
  event.isCanceled = true;
  event.isEligibleForClick = false;
  Enter(event, nullptr);
  if (event.rawPressed) Tell(event.pressed.Get(), &IPointerUpHandler::OnPointerUp, event);
  if (event.isDragging) Tell(event.dragged.Get(), &IEndDragHandler::OnEndDrag, event);
  End(event);
}

void InputModule::End(PointerEventData& event) {
  event.isDown = event.isDragging = event.isEligibleForClick = false;
  event.pressed = event.rawPressed = event.dragged = nullptr;
  Enter(event, nullptr);
}

void InputModule::LookBelow(PointerEventData& event) {
  event.hit = Raycaster::HitAt(event.position);
  Enter(event, event.hit.object);
}

void InputModule::Enter(PointerEventData& event, Ref<SceneObject> target) {
  event.entered = target;
  const auto stays = [&](const Ref<SceneObject>& one) { return one && target && target->IsInside(*one); };
  const auto left = std::stable_partition(event.hovered.begin(), event.hovered.end(), stays);
  const std::vector<Ref<SceneObject>> exited(left, event.hovered.end());
  event.hovered.erase(left, event.hovered.end());
  for (const Ref<SceneObject>& object : exited) Tell(object.Get(), &IPointerExitHandler::OnPointerExit, event);

  std::vector<Ref<SceneObject>> fresh;
  for (SceneObject* object = target.Get(); object; object = object->Parent())
    if (!event.IsHovering(*object)) fresh.emplace_back(*object);
  event.hovered.insert(event.hovered.end(), fresh.begin(), fresh.end());
  for (const Ref<SceneObject>& object : fresh) Tell(object.Get(), &IPointerEnterHandler::OnPointerEnter, event);
}

// Where nothing goes up and down, the wheel turns what goes to the side.
void InputModule::Turn(Vec2 position, Vec2 steps) {
  const Ref<SceneObject> below = Raycaster::HitAt(position).object;
  for (const Vec2 way : {steps, Vec2{-steps.y, 0}})
    for (SceneObject* object = below.Get(); object; object = object->Parent()) {
      bool isTaken = false;
      dispatch::ForHandlers<IWheelHandler>(
          object, [&](IWheelHandler& handler) { Guarded("the wheel", [&] { isTaken |= handler.OnWheel(way); }); });
      if (isTaken) return;
    }
}

void InputModule::SendKey(const InputEvent& event, Input& input) {
  SceneObject* selected = Events().Selected();
  bool isTaken = false;
  dispatch::ForHandlers<ITextHandler>(selected, [&](ITextHandler& handler) {
    Guarded("a key", [&] {
      if (event.kind == eInput::Text) handler.OnText(event.text);
      if (event.kind == eInput::Composition) handler.OnComposition(event.text);
      if (event.kind == eInput::Key) isTaken |= handler.OnKey(event.key);
    });
  });
  const bool isEnter = event.key == eKey::Submit || event.key == eKey::NewLine;
  SceneObject* submitted = !isTaken && isEnter ? FindHandler<ISubmitHandler>(selected) : nullptr;
  if (isTaken || submitted) input.TakeKey(event.key);
  Tell(submitted, &ISubmitHandler::OnSubmit);
}
