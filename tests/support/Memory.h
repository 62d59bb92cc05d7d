#pragma once

#include <unistd.h>

#include <fstream>

// Bytes of memory that this program takes up.
inline size_t MemoryInUse() {
  size_t pages = 0, inUse = 0;
  std::ifstream("/proc/self/statm") >> pages >> inUse;
  return inUse * static_cast<size_t>(getpagesize());
}
