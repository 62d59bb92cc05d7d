#pragma once

#include <array>

#include "framework/base/BehaviourEx.h"
#include "util/EnumNames.h"

// What a story that plays above the game leaves free: its words what they may speak of, its buttons a bar at the top.
//
//   <add.UIKeptFree from="Buttons"/>
class UIKeptFree : public BehaviourEx {
 public:
  enum class eFrom { Words, Buttons };
  static bool IsAnyShown(eFrom from) { return Shown(from) > 0; }

  void OnEnable() override { ++Shown(m_from); }
  void OnDisable() override { --Shown(m_from); }

 private:
  static int& Shown(eFrom from) {
    static std::array<int, 2> s_shown{};
    return s_shown[static_cast<size_t>(from)];
  }

  eFrom m_from = eFrom::Words;
  SCENE_FIELDS(BehaviourEx, m_from)
};
ENUM_NAMES(UIKeptFree::eFrom, Words, Buttons)
