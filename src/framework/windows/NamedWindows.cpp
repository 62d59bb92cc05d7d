#include "framework/windows/NamedWindows.h"

#include "framework/windows/WindowManager.h"
#include "util/Format.h"
#include "util/Log.h"

WinBase* NamedWindows::Find(std::string_view className) {
  const ClassInfo* type = ClassInfo::Find(className);
  return type ? WindowManager::GetOpenedWindow(type) : nullptr;
}

WinBase* NamedWindows::FindActive(std::string_view className) {
  WinBase* win = Find(className);
  return win && win->activeSelf() ? win : nullptr;
}

WinBase* NamedWindows::FindAs(std::string_view className) {
  const ClassInfo* type = ClassInfo::Find(className);
  return type ? WindowManager::GetOpenedWindowAs(type) : nullptr;
}

WinBase* NamedWindows::FindLoaded(std::string_view className) {
  const ClassInfo* type = ClassInfo::Find(className);
  return type ? WindowManager::GetWindowIfLoaded(type) : nullptr;
}

WinBase* NamedWindows::Open(std::string_view className, const WinOpenArgs& args) {
  const ClassInfo* type = ClassInfo::Find(className);
  const std::string path = type ? AppData::GetWindowPath(type) : std::string();
  return path.empty() ? nullptr : WindowManager::OpenWindow(path, args);
}

bool NamedWindows::PressClose(std::string_view className) {
  WinBase* win = Find(className);
  if (win) win->OnClickClose();
  return win != nullptr;
}

bool NamedWindows::Call(const ClassInfo* type, Component* target, std::string_view operation,
                        const std::vector<const TypeOps*>& types, void* const* values) {
  if (!type) return false;
  const HandlerInfo* handler = type->FindHandler(operation);
  if (!handler || handler->arguments != types) {
    Log::Error(Format("{0} has no {1} that takes this", type->name, operation));
    return false;
  }
  if (target) handler->call(*target, values);
  return target != nullptr;
}
