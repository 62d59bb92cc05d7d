#include "support/Player.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <map>

#include "platform/assets/Preferences.h"
#include "platform/core/Template.h"
#include "platform/draw/Hits.h"
#include "platform/draw/Masks.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/EventHandlers.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/Selectable.h"
#include "support/LogLines.h"
#include "util/RichText.h"

namespace {
template <class Call>
void ForAll(SceneObject& object, Call call) {
  call(object);
  for (size_t i = 0; i < object.ChildCount(); ++i) ForAll(object.Child(i), call);
}
template <class Call>
void ForAll(Call call) {
  for (const auto& scene : Application::Current()->Scenes())
    for (const auto& root : scene->Roots()) ForAll(*root, call);
}

std::string PathOf(const SceneObject& object) {
  return object.Parent() && object.Parent()->Parent() ? PathOf(*object.Parent()) + "/" + object.Name() : object.Name();
}

// "Row_3/Buy": an object Buy with a Row_3 somewhere above it.
bool IsCalled(const SceneObject& object, std::string_view name) {
  const size_t slash = name.rfind('/');
  if (object.Name() != name.substr(slash + 1)) return false;  // npos + 1 is 0
  if (slash == name.npos) return true;
  for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    if (IsCalled(*above, name.substr(0, slash))) return true;
  return false;
}

// How many letters must be changed, added or taken away to get from one to the other.
size_t Distance(std::string_view a, std::string_view b) {
  std::vector<size_t> row(b.size() + 1);
  for (size_t j = 0; j <= b.size(); ++j) row[j] = j;
  for (size_t i = 0; i < a.size(); ++i) {
    size_t diagonal = std::exchange(row[0], i + 1);
    for (size_t j = 0; j < b.size(); ++j) {
      const bool isSame = std::tolower(a[i]) == std::tolower(b[j]);
      diagonal = std::exchange(row[j + 1], std::min({row[j] + 1, row[j + 1] + 1, diagonal + (isSame ? 0 : 1)}));
    }
  }
  return row.back();
}

// Each test begins on a device that remembers nothing.
class NewDevice : public testing::EmptyTestEventListener {
  void OnTestStart(const testing::TestInfo&) override { Preferences::Current().DeleteAll(); }
};
[[maybe_unused]] const bool s_isNewEachTime = [] {
  testing::UnitTest::GetInstance()->listeners().Append(new NewDevice);
  return true;
}();

template <class... Parts>
std::string Join(const Parts&... parts) {
  std::string text;
  (text.append(parts), ...);
  return text;
}

// What comes with the game: authored, and made below the build folder.
std::shared_ptr<AssetFiles> GameFiles(const std::filesystem::path& ownFiles) {
  static const auto s_build = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path();
  static const std::vector s_folders{s_build.parent_path().parent_path() / "content", s_build / "content"};
  static const auto s_files = AssetFiles::InFolders(s_folders);
  return ownFiles.empty() ? s_files : AssetFiles::InFolders({ownFiles, s_folders[0], s_folders[1]});
}
}  // namespace

PlayerBase::PlayerBase(Vec2 screen, const std::filesystem::path& ownFiles) : assets(GameFiles(ownFiles)) {
  AssetStore::SetBuiltIn(&assets);
  Screen::Resize(screen);
}

Player::Player(Vec2 screen) : PlayerBase(screen) {
  camera.SetOrthographic(true);
  camera.SetNearAndFar(-1000, 1000);
  camera.SetDepth(10);
  camera.SetSeenLayers({Layers::Mask("UI")});
  canvas.Owner().Add<CanvasScaler>();
  canvas.Owner().Add<Raycaster>();
  canvas.SetCamera(&camera, 1000);
  SceneObject::Create("EventSystem").Add<EventSystem>();
}

void PlayerBase::Fail(const std::string& what, Where where) {
  ADD_FAILURE_AT(where.file_name(), static_cast<int>(where.line())) << what;
  throw testing::AssertionException(testing::TestPartResult(testing::TestPartResult::kFatalFailure, where.file_name(),
                                                            static_cast<int>(where.line()), what.c_str()));
}

SceneObject& PlayerBase::Open(std::string_view path, Where where) {
  const LogLines log;
  const auto found = assets.Load<Template>(path);
  if (!found) Fail(log.all.empty() ? Join("there is no template ", path) : log.all.back(), where);
  return Show(*found, nullptr);
}

SceneObject& PlayerBase::Place(std::string_view xml, SceneObject* parent, Where where) {
  std::string error;
  const auto made = Template::Read("test", xml, assets, error);
  if (!made) Fail(error, where);
  return Show(*made, parent);
}

SceneObject& PlayerBase::Show(const Template& made, SceneObject* parent) {
  SceneObject& object = made.Create(parent ? parent : &Stage());
  Step();
  return object;
}

void PlayerBase::SetScreen(Vec2 size, const Insets& notch) {
  Screen::Resize(size, {{notch.left, notch.bottom}, size - Vec2{notch.right, notch.top}});
}

void PlayerBase::Step(int frames) {
  while (frames-- > 0) app.Step(c_frame);
}

void PlayerBase::Wait(double seconds) {
  for (double end = Time::RealNow() + seconds; Time::RealNow() < end;) Step();
}

std::vector<SceneObject*> PlayerBase::FindAll(std::string_view name) const {
  std::vector<SceneObject*> found;
  ForAll([&](SceneObject& object) {
    if (object.IsActive() && IsCalled(object, name)) found.push_back(&object);
  });
  return found;
}

SceneObject& PlayerBase::Find(std::string_view name, Where where) const {
  const auto found = FindAll(name);
  if (found.size() == 1) return *found.front();
  std::string what;
  if (found.empty()) {
    what = Join("there is no ", name, WhatIsLike(name));
  } else {
    what = Join("there are several ", name, ":");
    for (const SceneObject* one : found) what += "\n  " + PathOf(*one);
  }
  Fail(what, where);
}

// Why a name isn't found: who has it is hidden, or it is misspelt.
std::string PlayerBase::WhatIsLike(std::string_view name) const {
  std::string hidden;
  std::multimap<size_t, std::string> near;
  const std::string_view last = name.substr(name.rfind('/') + 1);
  ForAll([&](SceneObject& object) {
    if (IsCalled(object, name)) {
      const SceneObject* off = &object;
      while (off->IsActiveSelf() && off->Parent()) off = off->Parent();
      hidden = Join(" to be seen: ", PathOf(*off), " is switched off");
    }
    const size_t distance = Distance(object.Name(), last);
    if (distance <= std::max<size_t>(1, last.size() / 3)) near.emplace(distance, PathOf(object));
  });
  if (!hidden.empty() || near.empty()) return hidden;
  std::string list = "; near it:";
  for (const auto& [distance, path] : near) list += "\n  " + path;
  return list;
}

std::string PlayerBase::Look(const SceneObject& object, Vec2& at) {
  if (!CameraShowing(object)) return "no camera shows it";
  Rect area = ScreenArea(object).Intersect({{}, Screen::Size()});
  if (area.IsEmpty()) return "it is outside the screen";
  for (const SceneObject* above = object.Parent(); above; above = above->Parent()) {
    if (!above->Get<RectMask>() && !above->Get<PictureMask>()) continue;
    area = area.Intersect(ScreenArea(*above));
    if (area.IsEmpty()) return "it is outside what " + PathOf(*above) + " shows";
  }
  at = area.Center();
  return "";
}

std::string PlayerBase::Reach(const SceneObject& object, Vec2& at) {
  const std::string hidden = Look(object, at);
  if (!hidden.empty()) return hidden;
  SceneObject* hit = Raycaster::HitAt(at).object.Get();
  if (!hit) {
    const bool isTarget =
        std::ranges::any_of(HitsAt(at), Raycaster::TakesTouches, [](const Hit& one) -> auto& { return *one.graphic; });
    return isTarget ? "touches are locked" : "nothing there takes touches";
  }
  const SceneObject* taker = dispatch::FindHandler<IPointerDownHandler>(hit);
  if (!taker) taker = dispatch::FindHandler<IPointerClickHandler>(hit);
  if (!taker) taker = dispatch::FindHandler<IDragHandler>(hit);
  if (!hit->IsInside(object) && !(taker && object.IsInside(*taker))) return PathOf(*hit) + " is in the way";
  if (!taker) return "nobody handles it";
  const Selectable* control = taker->Get<Selectable>();
  return control && !control->IsInteractable() ? PathOf(*taker) + " is disabled" : "";
}

Vec2 PlayerBase::PointOn(std::string_view name, Where where) const {
  Vec2 at;
  const std::string hindrance = Look(Find(name, where), at);
  if (!hindrance.empty()) Fail(Join(name, " can't be seen: ", hindrance), where);
  return at;
}

bool PlayerBase::CanPress(std::string_view name, Where where) const {
  Vec2 at;
  return Reach(Find(name, where), at).empty();
}

void PlayerBase::Hold(std::string_view name, double seconds, Where where) {
  Vec2 at;
  const std::string hindrance = Reach(Find(name, where), at);
  if (!hindrance.empty()) Fail(Join(name, " can't be pressed: ", hindrance), where);
  Down(at);
  Wait(seconds - c_frame);
  Up();
}

void PlayerBase::Drag(std::string_view name, std::string_view onto, Where where) {
  DragBy(name, PointOn(onto, where) - PointOn(name, where), where);
}

void PlayerBase::DragBy(std::string_view name, Vec2 way, Where where) {
  constexpr int c_moves = 6;
  Vec2 from;
  const std::string hindrance = Reach(Find(name, where), from);
  if (!hindrance.empty()) Fail(Join(name, " can't be dragged: ", hindrance), where);
  Down(from);
  for (int i = 1; i <= c_moves; ++i) Move(from + way * (static_cast<float>(i) / c_moves));
  Up();
}

void PlayerBase::Type(std::string_view name, std::string text, Where where) {
  Press(name, where);
  for (size_t i = Get<InputField>(name, where).GetText().size(); i > 0; --i)
    for (const eKey key : {eKey::Backspace, eKey::Delete}) app.GetInput().Key(key);
  Type(std::move(text), where);
}

void PlayerBase::Type(std::string text, Where where) {
  if (!dispatch::ForHandlers<ITextHandler>(EventSystem::Current()->Selected(), [](ITextHandler&) {}))
    Fail("nobody listens to the keyboard: press an input field first", where);
  app.GetInput().Type(std::move(text));
  Step();
}

void PlayerBase::Key(eKey key) {
  app.GetInput().Key(key);
  Step();
}

void PlayerBase::Wheel(std::string_view name, Vec2 steps, Where where) {
  app.GetInput().Wheel(PointOn(name, where), steps);
  Step();
}

std::string PlayerBase::Read(std::string_view name, Where where) const {
  return RichText(Get<Text>(name, where).GetText()).Plain();
}

bool PlayerBase::SeesText(std::string_view text) const {
  bool isSeen = false;
  ForAll([&](SceneObject& object) {
    const Text* label = object.IsActive() ? object.Get<Text>() : nullptr;
    isSeen |= label && label->IsEnabled() && RichText(label->GetText()).Plain().find(text) != std::string::npos;
  });
  return isSeen;
}

std::string PlayerBase::Heard() {
  std::string names;
  for (const PlayedSound& sound : sounds.Sounds())
    names += (names.empty() ? "" : " ") + std::filesystem::path(sound.clip).stem().string();
  sounds.Clear();
  return names;
}

void PlayerBase::Down(Vec2 at, int finger) {
  m_fingers[finger] = at;
  app.GetInput().Press(finger, at);
  Step();
}

void PlayerBase::Move(Vec2 to, int finger) {
  m_fingers[finger] = to;
  app.GetInput().Move(finger, to);
  Step();
}

void PlayerBase::Up(int finger) {
  app.GetInput().Release(finger, m_fingers[finger]);
  Step();
}

Picture PlayerBase::TakePicture(const std::string& file) const {
  const Vec2 size = Screen::Size();
  if (m_renderer && m_renderer->Size() != size) m_renderer.reset();
  if (!m_renderer)
    m_renderer = Renderer::Open("picture", static_cast<int>(size.x), static_cast<int>(size.y), eWindow::Hidden);
  if (!m_renderer) return {};
  ScenePainter painter;
  painter.FillLists();
  painter.Draw(*m_renderer);
  const Picture picture = m_renderer->Read();
  const std::vector<uint8_t> png = file.empty() ? std::vector<uint8_t>() : picture.EncodePng();
  if (!png.empty())
    std::ofstream(file, std::ios::binary).write(reinterpret_cast<const char*>(png.data()), std::ssize(png));
  return picture;
}
