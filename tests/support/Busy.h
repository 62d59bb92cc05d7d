#pragma once

#include <ctime>

// How long this thread has worked, in milliseconds. What others do meanwhile doesn't count.
inline double Busy() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return 1e3 * static_cast<double>(time.tv_sec) + 1e-6 * static_cast<double>(time.tv_nsec);
}
