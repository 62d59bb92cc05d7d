#pragma once

#include <filesystem>
#include <memory>
#include <ostream>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "platform/assets/AssetStore.h"
#include "platform/audio/AudioRecording.h"
#include "platform/core/Application.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Picture.h"
#include "platform/draw/Renderer.h"
#include "support/FakeWeb.h"
#include "support/RecordingDevice.h"

inline void PrintTo(Vec2 v, std::ostream* out) {
  *out << "(" << v.x << ", " << v.y << ")";
}

// Plays in a test as somebody before the screen would: presses what there is to see, drags, types and reads. Time is
// the test's own, and neither a window nor a renderer is needed.
//
// Objects are called by name or, when several have it, by as many names on the way down as it takes: "Row_3/Buy". Only
// what is active counts. What can't be done fails the test, with the reason, and ends it.
class PlayerBase {
 public:
  using Where = std::source_location;
  static constexpr double c_frame = 1.0 / 60;

  PlayerBase(const PlayerBase&) = delete;
  PlayerBase& operator=(const PlayerBase&) = delete;

  // A template of the game, by its path.
  SceneObject& Open(std::string_view path, Where where = Where::current());
  // One that the test writes itself, on the canvas or below another object.
  SceneObject& Place(std::string_view xml, SceneObject* parent = nullptr, Where where = Where::current());
  // Another device, or the same one turned. What a notch takes from its sides is in pixels, too.
  void SetScreen(Vec2 size, const Insets& notch = {});
  void Step(int frames = 1);
  void Wait(double seconds);

  SceneObject& Find(std::string_view name, Where where = Where::current()) const;
  bool Sees(std::string_view name) const { return !FindAll(name).empty(); }
  template <class T>
  T& Get(std::string_view name, Where where = Where::current()) const {
    T* found = Find(name, where).template FindInChildren<T>();
    if (!found) Fail("there is no such component on " + std::string(name), where);
    return *found;
  }

  // What a label says, without tags: the object's own, or the first one in it.
  std::string Read(std::string_view name, Where where = Where::current()) const;
  bool SeesText(std::string_view text) const;  // in any label that is shown

  // False when something stands in the way or the control is disabled.
  bool CanPress(std::string_view name, Where where = Where::current()) const;
  // Each takes the frames that it would take in reality.
  void Press(std::string_view name, Where where = Where::current()) { Hold(name, c_frame, where); }
  void Hold(std::string_view name, double seconds, Where where = Where::current());
  void Drag(std::string_view name, std::string_view onto, Where where = Where::current());
  void DragBy(std::string_view name, Vec2 way, Where where = Where::current());  // in pixels
  // Presses an input field and writes this in place of what it holds. Without a name it goes on writing.
  void Type(std::string_view name, std::string text, Where where = Where::current());
  void Type(std::string text, Where where = Where::current());
  void Key(eKey key);
  void Wheel(std::string_view name, Vec2 steps, Where where = Where::current());
  // The sounds that have begun since the last call, "click jingle".
  std::string Heard();
  // What the screen shows now. With a name it is written to that PNG file, too, to be looked at.
  Picture TakePicture(const std::string& file = {}) const;

  // Single moves of a finger, with a frame after each. Points are in pixels from the screen's lower left.
  void Down(Vec2 at, int finger = 0);
  void Move(Vec2 to, int finger = 0);
  void Up(int finger = 0);
  // The middle of what the screen shows of an object.
  Vec2 PointOn(std::string_view name, Where where = Where::current()) const;

  // Nothing leaves the test. The web answers what it was told to; the device and the speakers only note what they are
  // asked for.
  FakeWeb web;
  RecordingDevice device;
  AudioRecording sounds;
  AssetStore assets;
  Application app;

 protected:
  // What the test brings along lies over the game's own files.
  explicit PlayerBase(Vec2 screen, const std::filesystem::path& ownFiles = {});
  virtual ~PlayerBase() = default;
  virtual SceneObject& Stage() = 0;  // where templates are placed

 private:
  SceneObject& Show(const Template& made, SceneObject* parent);
  [[noreturn]] static void Fail(const std::string& what, Where where);
  std::vector<SceneObject*> FindAll(std::string_view name) const;
  std::string WhatIsLike(std::string_view name) const;
  // Both say what hinders, or nothing.
  static std::string Look(const SceneObject& object, Vec2& at);
  static std::string Reach(const SceneObject& object, Vec2& at);

  Vec2 m_fingers[10];
  mutable std::unique_ptr<Renderer> m_renderer;  // of the last picture
};

// One before an empty canvas:
//
//   Player player;
//   player.Place("<Toggle name='Sound' rect='center 0 0 80 48'/>");
//   player.Press("Sound");
class Player : public PlayerBase {
 public:
  explicit Player(Vec2 screen = {1280, 720});

  Camera& camera = SceneObject::Create("UICamera").Add<Camera>();
  Canvas& canvas = SceneObject::Create("MainCanvas").Add<Canvas>();

 protected:
  SceneObject& Stage() override { return canvas.Owner(); }
};
