#pragma once

#include <string>
#include <string_view>

#include "util/Fields.h"

enum class eUnknownMembers { Skip, Refuse };

// Records as JSON: an object with the members that FIELDS names, a list as an array, a map as an object, an enumerator
// as its number. People may write its name instead.
class Json {
 public:
  template <class T>
  static std::string Write(const T& value) {
    return WriteValue(ValueOf<T>(), &value);
  }
  // Throws what is wrong. Members that aren't there keep their start value, those that nobody knows are skipped.
  template <class T>
  static T Read(std::string_view text) {
    T value{};
    ReadValue(text, ValueOf<T>(), &value);
    return value;
  }
  static void ReadValue(std::string_view text, const ValueInfo& value, void* at,
                        eUnknownMembers unknown = eUnknownMembers::Skip);

 private:
  static std::string WriteValue(const ValueInfo& value, const void* at);
};
