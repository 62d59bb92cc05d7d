#pragma once

#include <string_view>

#include "framework/base/OpenParam.h"
#include "framework/windows/WinBase.h"

// Windows of rooms further up: whoever stands below opens them, tells them something and closes them as templates do,
// by the names of their classes and operations. A class that doesn't exist counts as a window that is closed.
class NamedWindows {
 public:
  // The topmost open one, exactly of that class.
  static WinBase* Find(std::string_view className);
  // Only when its object is switched on itself.
  static WinBase* FindActive(std::string_view className);
  // Or of a class that derives from it.
  static WinBase* FindAs(std::string_view className);
  // The same, shown or hidden.
  static WinBase* FindLoaded(std::string_view className);
  static WinBase* Open(std::string_view className, const WinOpenArgs& args = {});
  // As its close button does. False when it isn't open.
  static bool PressClose(std::string_view className);

  // Calls what SCENE_HANDLERS offers under that name; the parameters must be of exactly these types, and may be
  // references to take something back. False without a target, and when it has no such operation, which is logged.
  template <class... A>
  static bool Tell(Component* target, std::string_view operation, A&&... arguments) {
    return TellOne(target ? &target->Class() : nullptr, target, operation, arguments...);
  }
  // The same for what one of the above has found, or null. That the class has no such operation is seen also then.
  template <class... A>
  static bool TellOne(const ClassInfo* type, Component* target, std::string_view operation, A&&... arguments) {
    const std::array<void*, sizeof...(A) + 1> values{const_cast<void*>(static_cast<const void*>(&arguments))...};
    return Call(type, target, operation, {&OpsOf<std::remove_cvref_t<A>>()...}, values.data());
  }

 private:
  static bool Call(const ClassInfo* type, Component* target, std::string_view operation,
                   const std::vector<const TypeOps*>& types, void* const* values);
};
