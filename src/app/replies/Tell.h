#pragma once

#include <string_view>

#include "framework/pages/PageBase.h"
#include "framework/windows/NamedWindows.h"

// Hands a reply on to a window or page, which is named by its class. `tell("WinMail")` calls the operation that has the
// reply's own name, `tell("WinMail.Refresh", 3)` another one. False when there is nobody to tell.
template <auto find>
class Teller {
 public:
  explicit Teller(std::string_view routine) : m_routine(routine) {}

  template <class... A>
  bool operator()(std::string_view whom, A&&... arguments) const {
    const size_t dot = whom.find('.');
    const std::string_view className = whom.substr(0, dot);
    return NamedWindows::TellOne(ClassInfo::Find(className), find(className),
                                 dot == whom.npos ? m_routine : whom.substr(dot + 1), arguments...);
  }

 private:
  std::string_view m_routine;
};

inline PageBase* FindPage(std::string_view className) {
  const ClassInfo* type = ClassInfo::Find(className);
  PageBase* page = PageBase::Current();
  return type && page && page->Class().DerivesFrom(*type) ? page : nullptr;
}

using TellWindow = Teller<NamedWindows::Find>;
using TellPage = Teller<FindPage>;

// True: nobody else has to show it, even if the window takes its time.
inline bool Open(std::string_view window, const WinOpenArgs& args = {}) {
  NamedWindows::Open(window, args);
  return true;
}
template <class OpenParam, class... A>
bool OpenWith(std::string_view window, A&&... arguments) {
  return Open(window, std::make_shared<OpenParam>(std::forward<A>(arguments)...));
}
inline bool Close(std::string_view window) {
  WinBase* open = NamedWindows::Find(window);
  if (open) open->Close(false);
  return open != nullptr;
}
inline bool PressClose(std::string_view window) {
  return NamedWindows::PressClose(window);
}
