#pragma once

#include <algorithm>
#include <functional>
#include <string_view>
#include <type_traits>
#include <vector>

#include "data/CBDefine.h"
#include "framework/base/OpenParam.h"
#include "platform/core/SceneObject.h"

// What a window or a page needs to show anything: makes what the player must have by then, and may return what it is
// opened with.
struct WindowNeed {
  template <class Prepare>
  WindowNeed(std::string_view name, Prepare prepare, double seconds = 1.2, std::function<void(SceneObject&)> then = {})
      : name(name),
        prepare([prepare]() -> OpenArgs {
          if constexpr (!std::is_void_v<decltype(prepare())>) return prepare();
          prepare();
          return nullptr;
        }),
        seconds(seconds),
        then(std::move(then)) {}

  std::string_view name;  // in windows.xml or pages.xml
  std::function<OpenArgs()> prepare;
  double seconds;                          // until everything stands still
  std::function<void(SceneObject&)> then;  // what is done with it before it is looked at
};

// Those of one room, in a file of its own (…_needs.cpp):
//
//   const WindowNeeds c_needs{{"Message", [] { … }}, …};
//
// Whatever needs nothing has no line; whatever can look quite different has several.
class WindowNeeds {
 public:
  WindowNeeds(std::initializer_list<WindowNeed> needs) { All().insert(All().end(), needs); }
  static std::vector<WindowNeed>& All() {
    static std::vector<WindowNeed> s_all;
    return s_all;
  }
};

// The one that has most to say in the player's language.
template <class All, class Text>
auto WordiestOf(const All& all, Text textOf) {
  return *std::ranges::max_element(all, {}, [&](const auto& one) { return std::invoke(textOf, one).size(); });
}

// A new player who has come so far. He has no cards yet, but sees what they look like.
OpenArgs NewPlayer(CBDefine::LOGIN_STEP step);

// For windows about what a player owns: somebody who has played for a while.
void CreateSeasonedPlayer();
template <class Param, class... Args>
std::function<OpenArgs()> Seasoned(Args... args) {
  return [=] {
    CreateSeasonedPlayer();
    return std::make_shared<Param>(args...);
  };
}
