#pragma once

#include <source_location>

// Stands where an operation isn't built yet: says so in the log, once for each, and answers as if nothing were there.
// Whoever builds a package deletes its file of these.
class Unwritten {
 public:
  explicit Unwritten(std::source_location where = std::source_location::current());
  template <class T>
  operator T() const {
    return T();
  }
};
