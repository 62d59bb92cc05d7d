#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "util/Fields.h"

// Records as objects of the servers' class library [MS-NRBF]: the form of table files and saved battles.
//
// What is made is up to the record's field list alone. A stream that holds other classes, lacks a field, or asks for
// more memory than any table needs is refused as a whole.
class ObjectStream {
 public:
  template <class T>
  static std::vector<uint8_t> Write(const T& value) {
    return WriteValue(ValueOf<T>(), &value);
  }
  // Throws what is wrong. A null reads as the value that a new record has there.
  template <class T>
  static T Read(std::span<const uint8_t> bytes) {
    T value{};
    ReadValue(bytes, ValueOf<T>(), &value);
    return value;
  }

  static std::vector<uint8_t> WriteValue(const ValueInfo& value, const void* at);
  static void ReadValue(std::span<const uint8_t> bytes, const ValueInfo& value, void* at);
};
