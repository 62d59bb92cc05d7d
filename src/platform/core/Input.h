#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/core/Geometry.h"

// Back is the device's back key, Escape on a desktop; Submit ends a text, and so does NewLine where it has one line.
enum class eKey { None, Back, Submit, NewLine, Backspace, Delete, Left, Right, Up, Down, Home, End };

enum class eInput { Press, Move, Release, Cancel, Wheel, Text, Composition, Key };

struct InputEvent {
  eInput kind;
  int finger = 0;
  Vec2 position = {};  // in pixels from the screen's lower left
  Vec2 steps = {};     // of the wheel, to the right and away from the player
  eKey key = eKey::None;
  std::string text = {};
  bool isSecondTap = false;  // right after another one, at the same place
};

// What the player does with fingers and keys. The window reports it, or a test; each frame takes up what came since the
// one before. Fingers are numbered from 0, in the order in which they touch the screen; the left mouse button is one of
// them.
class Input {
 public:
  void Press(int finger, Vec2 position, bool isSecondTap = false);
  void Move(int finger, Vec2 position);
  void Release(int finger, Vec2 position);
  void Cancel(int finger) { Add({eInput::Cancel, finger, {}}); }  // lifted by the system: it clicks and drops nothing
  void Wheel(Vec2 position, Vec2 steps) { Add({.kind = eInput::Wheel, .position = position, .steps = steps}); }
  void Type(std::string text) { Add({.kind = eInput::Text, .text = std::move(text)}); }
  // What an input method has not finished yet; empty when it is done.
  void Compose(std::string text) { Add({.kind = eInput::Composition, .text = std::move(text)}); }
  void Key(eKey key) { Add({.kind = eInput::Key, .key = key}); }

  // Of this frame.
  const std::vector<InputEvent>& Events() const { return m_events; }
  void BeginFrame();
  void TakeKey(eKey key) { std::erase(m_keys, key); }  // a text has used it

  // Asked by the game, about this frame.
  static bool WasPressed();  // by the first finger
  static Vec2 PointerPosition();
  static bool WasKey(eKey key);  // for the windows: nobody who writes has used it

  // Switched off, only one finger counts.
  static void SetMultiTouch(bool isOn);

  // While there is a text area the device offers its keyboard or input method beside it.
  static void SetTextArea(std::optional<Rect> area);
  const std::optional<Rect>& TextArea() const { return m_textArea; }

 private:
  void Add(InputEvent event) { m_reported.push_back(std::move(event)); }

  std::vector<InputEvent> m_reported, m_events;
  std::vector<eKey> m_keys;
  std::optional<Rect> m_textArea;
  Vec2 m_position;
  bool m_isPressed = false;
  bool m_isMultiTouch = true;
};
