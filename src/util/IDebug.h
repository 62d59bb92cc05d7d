#pragma once

#include <string_view>

// Takes the trace of a battle when somebody wants to read one. The game passes none, and no result depends on it.
class IDebug {
 public:
  virtual ~IDebug() = default;
  virtual void Log(std::string_view text) = 0;
  virtual void Log(std::string_view text, std::string_view colour) { (void)colour, Log(text); }
  virtual void LogWarning(std::string_view text) { Log(text); }
  virtual void LogError(std::string_view text) { Log(text); }
  virtual void AddLine() { Log({}); }
  virtual void SaveToFile() {}
};
