/*
 * Holds the screen's size and safe area in one state that is made on first use. SetOrientation
 * swaps the sides; if a turner is set it only gets the wanted size, and the state changes when
 * Resize is called.
 */
#include "platform/draw/Screen.h"

namespace {
struct State {
  Vec2 size{1280, 720};
  Rect safeArea{{0, 0}, {1280, 720}};
  std::function<void(Vec2)> turner;
};

State& The() {
  static State state;
  return state;
}
}  // namespace

Vec2 Screen::Size() {
  return The().size;
}

Rect Screen::SafeArea() {
  return The().safeArea;
}

eScreenOrientation Screen::Orientation() {
  // A square screen counts as landscape.
  return The().size.x >= The().size.y ? eScreenOrientation::Landscape : eScreenOrientation::Portrait;
}

void Screen::SetOrientation(eScreenOrientation orientation) {
  if (orientation == Orientation()) return;
  const Vec2 turned{The().size.y, The().size.x};
  The().turner ? The().turner(turned) : Resize(turned);
}

void Screen::Resize(Vec2 size) {
  Resize(size, {{}, size});
}

void Screen::Resize(Vec2 size, const Rect& safeArea) {
  if (size.x < 1 || size.y < 1) return;  // a minimized window keeps its layout
  The().size = size;
  The().safeArea = safeArea;
}

void Screen::SetTurner(std::function<void(Vec2 size)> turner) {
  The().turner = std::move(turner);
}
