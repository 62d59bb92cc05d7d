#include "platform/host/WindowInput.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <utility>

#include "platform/core/Input.h"
#include "platform/draw/Renderer.h"

namespace {
eKey KeyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return eKey::Back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return eKey::Submit;
    case SDLK_BACKSPACE:
      return eKey::Backspace;
    case SDLK_DELETE:
      return eKey::Delete;
    case SDLK_LEFT:
      return eKey::Left;
    case SDLK_RIGHT:
      return eKey::Right;
    case SDLK_UP:
      return eKey::Up;
    case SDLK_DOWN:
      return eKey::Down;
    case SDLK_HOME:
      return eKey::Home;
    case SDLK_END:
      return eKey::End;
    default:
      return eKey::None;
  }
}
}  // namespace

WindowInput::WindowInput(Input& input, const Renderer& renderer) : m_input(input), m_renderer(renderer) {
  SDL_StopTextInput();  // a computer begins with it
}

Vec2 WindowInput::PixelAt(float x, float y) const {
  return m_renderer.Size() * Vec2{x, 1 - y} + Vec2{0.5f, -0.5f};
}

void WindowInput::Take(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEWHEEL:
      TakeWheel(event);
      break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      TakeFinger(event);
      break;
    case SDL_TEXTINPUT:
      m_input.Type(event.text.text);
      break;
    case SDL_TEXTEDITING:
      m_input.Compose(event.edit.text);
      break;
    case SDL_TEXTEDITING_EXT:  // a longer one
      m_input.Compose(event.editExt.text);
      SDL_free(event.editExt.text);
      break;
    case SDL_KEYDOWN:
      TakeKey(event);
      break;
    default:
      break;
  }
}

void WindowInput::LetGo() {
  for (size_t i = 0; i < m_fingers.size(); ++i) m_input.Cancel(static_cast<int>(i));
  m_fingers.clear();
}

void WindowInput::TakeWheel(const SDL_Event& event) {
  int width = 1, height = 1;
  SDL_GetWindowSize(m_renderer.Window(), &width, &height);
  const SDL_MouseWheelEvent& wheel = event.wheel;
  const Vec2 at = PixelAt(static_cast<float>(wheel.mouseX) / static_cast<float>(width),
                          static_cast<float>(wheel.mouseY) / static_cast<float>(height));
  m_input.Wheel(at, {wheel.preciseX, wheel.preciseY});
}

void WindowInput::Press(int finger, Vec2 at, uint32_t time) {
  constexpr uint32_t c_pause = 300;  // milliseconds, in which nobody has seen what the first tap has changed
  constexpr float c_distance = 32;
  const bool isSecond = time - m_tapTime < c_pause && (at - m_tapPlace).Length() < c_distance;
  m_tapTime = time;
  m_tapPlace = at;
  m_input.Press(finger, at, isSecond);
}

void WindowInput::TakeKey(const SDL_Event& event) {
  const SDL_Keysym& pressed = event.key.keysym;
  const eKey key = KeyOf(pressed.sym);
  const bool isPaste = pressed.sym == SDLK_v && (pressed.mod & KMOD_CTRL);
  // Held down, a key goes on editing, but it leaves one window and confirms one text only. After an input field the
  // system may not hear that it was let go; then the pause tells, which is longer than keyboards wait before they
  // repeat.
  constexpr uint32_t c_pause = 800;
  const uint32_t pause = event.key.timestamp - std::exchange(m_keyTime, event.key.timestamp);
  if (event.key.repeat && pause < c_pause && (key == eKey::Back || key == eKey::Submit)) return;
  // With Shift or Ctrl, Enter begins another line of what he writes.
  const bool isNewLine = key == eKey::Submit && m_input.TextArea() && (pressed.mod & (KMOD_SHIFT | KMOD_CTRL));
  if (key != eKey::None) m_input.Key(isNewLine ? eKey::NewLine : key);
  const bool isShortcut = pressed.mod & (KMOD_CTRL | KMOD_ALT | KMOD_GUI);
  if (pressed.sym == SDLK_TAB && !isShortcut && !event.key.repeat) m_input.Type("\t");  // no text event tells it
  if (!isPaste) return;
  char* text = SDL_GetClipboardText();
  m_input.Type(text);
  SDL_free(text);
}

void WindowInput::TakeFinger(const SDL_Event& event) {
  const SDL_TouchFingerEvent& touch = event.tfinger;
  const int64_t name = touch.fingerId + 1;
  auto found = std::find(m_fingers.begin(), m_fingers.end(), name);
  if (found == m_fingers.end()) {
    if (event.type != SDL_FINGERDOWN) return;
    found = std::find(m_fingers.begin(), m_fingers.end(), 0);
    if (found == m_fingers.end()) found = m_fingers.insert(found, 0);
    *found = name;
  }
  const int finger = static_cast<int>(found - m_fingers.begin());
  const Vec2 at = PixelAt(touch.x, touch.y);
  if (event.type == SDL_FINGERDOWN) Press(finger, at, touch.timestamp);
  if (event.type == SDL_FINGERMOTION) m_input.Move(finger, at);
  if (event.type != SDL_FINGERUP) return;
  m_input.Release(finger, at);
  *found = 0;
}

void WindowInput::OfferKeyboard() {
  const auto& area = m_input.TextArea();
  if (area == m_offered) return;
  m_offered = area;
  if (!area) return SDL_StopTextInput();
  SDL_StartTextInput();
  const Vec2 pixels = m_renderer.Size();
  int width = 1, height = 1;
  SDL_GetWindowSize(m_renderer.Window(), &width, &height);
  const float scale = static_cast<float>(width) / pixels.x;
  SDL_Rect beside{static_cast<int>(area->min.x * scale), static_cast<int>((pixels.y - area->max.y) * scale),
                  static_cast<int>(area->Width() * scale), static_cast<int>(area->Height() * scale)};
  SDL_SetTextInputRect(&beside);
}
