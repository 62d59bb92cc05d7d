#pragma once

#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>

// The server's memory writes what is new into a log first. This takes it into the file now and then, beside the game,
// since the disk may need longer than a frame.
class LogSweeper {
 public:
  explicit LogSweeper(const std::filesystem::path& file);

 private:
  std::mutex m_mutex;
  std::condition_variable_any m_end;
  std::jthread m_thread;  // goes first
};
