#include "platform/core/Input.h"

#include <algorithm>
#include <iterator>

#include "platform/core/Application.h"

void Input::Press(int finger, Vec2 position, bool isSecondTap) {
  if (finger == 0 || m_isMultiTouch)
    Add({.kind = eInput::Press, .finger = finger, .position = position, .isSecondTap = isSecondTap});
}

void Input::Move(int finger, Vec2 position) {
  const bool isFurther =
      !m_reported.empty() && m_reported.back().kind == eInput::Move && m_reported.back().finger == finger;
  if (isFurther)
    m_reported.back().position = position;
  else
    Add({eInput::Move, finger, position});
}

void Input::Release(int finger, Vec2 position) {
  Add({eInput::Release, finger, position});
}

void Input::BeginFrame() {
  // A finger that comes and goes between two frames stays down for one, so that whoever looks once a frame sees it.
  std::vector<int> pressed;
  const auto isTooQuick = [&](const InputEvent& event) {
    if (event.kind == eInput::Press) pressed.push_back(event.finger);
    return event.kind == eInput::Release && std::find(pressed.begin(), pressed.end(), event.finger) != pressed.end();
  };
  const auto end = std::find_if(m_reported.begin(), m_reported.end(), isTooQuick);
  m_events.assign(std::make_move_iterator(m_reported.begin()), std::make_move_iterator(end));
  m_reported.erase(m_reported.begin(), end);

  m_isPressed = false;
  m_keys.clear();
  for (const InputEvent& event : m_events) {
    const bool isTouch = event.kind == eInput::Press || event.kind == eInput::Move || event.kind == eInput::Release;
    if (isTouch && event.finger == 0) m_position = event.position;
    if (event.kind == eInput::Press && event.finger == 0) m_isPressed = true;
    if (event.kind == eInput::Key) m_keys.push_back(event.key);
  }
}

bool Input::WasPressed() {
  const Application* application = Application::Current();
  return application && application->GetInput().m_isPressed;
}

Vec2 Input::PointerPosition() {
  const Application* application = Application::Current();
  return application ? application->GetInput().m_position : Vec2();
}

bool Input::WasKey(eKey key) {
  const Application* application = Application::Current();
  return application && std::ranges::find(application->GetInput().m_keys, key) != application->GetInput().m_keys.end();
}

void Input::SetMultiTouch(bool isOn) {
  if (Application* application = Application::Current()) application->GetInput().m_isMultiTouch = isOn;
}

void Input::SetTextArea(std::optional<Rect> area) {
  if (Application* application = Application::Current()) application->GetInput().m_textArea = area;
}
