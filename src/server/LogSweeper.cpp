#include "server/LogSweeper.h"

#include <chrono>

#include "server/Database.h"
#include "util/Log.h"

namespace {
constexpr std::chrono::seconds c_pause(15);
}

LogSweeper::LogSweeper(const std::filesystem::path& file)
    : m_thread([this, file](const std::stop_token& stop) {
        std::unique_lock lock(m_mutex);
        while (!m_end.wait_for(lock, stop, c_pause, [&] { return stop.stop_requested(); }) && !stop.stop_requested())
          Guarded("taking the log into the server's memory",
                  [&] { Database(file).Run("PRAGMA wal_checkpoint(PASSIVE)"); });
      }) {}
