#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "platform/core/Geometry.h"

class Input;
class Renderer;
union SDL_Event;

// Tells the game what the window hears: mouse, fingers, keys and the input method.
class WindowInput {
 public:
  WindowInput(Input& input, const Renderer& renderer);

  void Take(const SDL_Event& event);
  // Another window is in front now and hears how what was begun here ends.
  void LetGo();
  // Shows or hides the device's keyboard, as the game wants text or not.
  void OfferKeyboard();

 private:
  void Press(int finger, Vec2 at, uint32_t time);
  void TakeWheel(const SDL_Event& event);
  void TakeKey(const SDL_Event& event);
  void TakeFinger(const SDL_Event& event);
  Vec2 PixelAt(float x, float y) const;  // its middle, from parts of the window, whose upper left is (0, 0)

  Input& m_input;
  const Renderer& m_renderer;
  std::vector<int64_t> m_fingers;  // the device's names for them; 0 where one is up
  std::optional<Rect> m_offered;   // beside this the keyboard stands
  uint32_t m_keyTime = 0;          // of the last key, in milliseconds
  uint32_t m_tapTime = 0;          // of the last touch
  Vec2 m_tapPlace{-100, -100};     // nowhere yet
};
