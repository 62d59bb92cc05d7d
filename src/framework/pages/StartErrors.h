#pragma once

#include <mutex>
#include <string>

// Notes what goes wrong while the game starts. When there is no first page in the end, the player reads why, instead of
// looking at a black window.
class StartErrors {
 public:
  StartErrors();
  ~StartErrors();
  StartErrors(const StartErrors&) = delete;
  StartErrors& operator=(const StartErrors&) = delete;

  // `missing` is what the game can't start without, by its path.
  static void Show(const std::string& missing);
  static bool AreShown() { return s_areShown; }

 private:
  static inline StartErrors* s_current = nullptr;
  static inline bool s_areShown = false;

  int m_sink;
  std::mutex m_lock;
  std::string m_lines;
};
