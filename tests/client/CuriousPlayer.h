#pragma once

#include <gtest/gtest.h>

#include <map>

#include "client/EachNoon.h"
#include "client/KnownPlayer.h"
#include "client/NewestStage.h"
#include "framework/controls/UIMainButton.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/Selectable.h"

// Somebody who has just made his account and has never seen the game. Each day at noon he comes and presses whatever is
// lit: what a lesson points at, the button that a window recommends, and what has a badge. He also sails a little. What
// didn't help he leaves.
class CuriousPlayer {
 public:
  explicit CuriousPlayer(const std::function<void(Member&)>& give) : m_ann(give) {}

  GamePlayer& Game() { return m_ann.Game(); }
  void ComeBackTomorrow() {
    m_clock.NextDay();
    m_pressed.clear();
    m_ann.ComeBack();
  }

  // Until nothing is lit any more, or for so long. Answers whether he has seen it all.
  bool Play(double seconds) {
    int idle = 0;
    for (double left = seconds; left > 0 && idle < c_patience; left -= 0.2) {
      Game().Wait(0.2);
      Look();
      const bool isBusy = NetIndicatorScreen::IsVisible() || PageBase::Current()->Class().name != "PageLobby";
      idle = PressWhatIsLit() || isBusy ? 0 : idle + 1;
    }
    return idle == c_patience;
  }

 private:
  struct Lit {
    std::string name;
    Vec2 at;
  };
  static constexpr int c_patience = 20;  // fifths of a second
  static constexpr int c_tries = 2;

  bool PressWhatIsLit() {
    const Lit* best = nullptr;
    const std::vector<Lit> lit = FindLit();
    for (const Lit& one : lit)
      if (m_pressed[one.name] < c_tries && (!best || m_pressed[one.name] < m_pressed[best->name])) best = &one;
    if (best) {
      // Whoever explains the game has the last word, and so has each new card.
      static constexpr std::string_view c_telling[] = {"/Story/", "/PickingCanvas/", "/NewCard/"};
      const bool isTold = std::ranges::any_of(
          c_telling, [&](std::string_view teller) { return best->name.find(teller) != std::string::npos; });
      if (!isTold) ++m_pressed[best->name];
      Game().Down(best->at);
      Game().Up();
      return true;
    }
    if (!WindowManager::GetTopWindow() || PageBase::Current()->Class().name == "PageInGame") return false;
    Game().Key(eKey::Back);
    return true;
  }

  std::vector<Lit> FindLit() {
    std::vector<Lit> lit;
    NameNewestStage(Game());
    const SceneObject* windows = WindowManager::GetTransform();
    if (!windows) return lit;
    for (const IPointerClickHandler* handler : windows->Root().FindAllInChildren<IPointerClickHandler>()) {
      const SceneObject& object = dynamic_cast<const Component*>(handler)->Owner();
      const Selectable* control = object.Get<Selectable>();
      if (!IsLit(object) || (control && !control->IsInteractable())) continue;
      const Vec2 at = ScreenArea(object).Center();
      const SceneObject* hit = Raycaster::HitAt(at).object.Get();
      if (hit && hit->IsInside(object)) lit.push_back({PathOf(object), at});
    }
    return lit;
  }
  static bool IsLit(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->Parent())
      if (above->Name() == "PickingCanvas") return true;
    if (object.Get<UIMainButton>()) return true;
    static constexpr std::string_view c_sailing[] = {"Campaign", "FirstIsland", "Newest", "Skip"};
    if (std::ranges::count(c_sailing, object.Name())) return true;
    const SceneObject* badge = object.FindInside("Badge");
    return badge && badge->IsActive();
  }
  static std::string PathOf(const SceneObject& object) {
    std::string path;
    for (const SceneObject* at = &object; at->Parent(); at = at->Parent()) path = "/" + at->Name() + path;
    return path;
  }

  // CURIOUS=/tmp/days keeps a picture of every second, to see it as he did.
  void Look() {
    static const char* const s_folder = std::getenv("CURIOUS");
    if (s_folder && ++m_looks % 5 == 0)
      Game().TakePicture(Format("{0}/{1:0000}.png", std::string(s_folder), m_looks / 5));
  }

  EachNoon m_clock;
  KnownPlayer m_ann;
  std::map<std::string, int> m_pressed;  // today
  int m_looks = 0;
};
