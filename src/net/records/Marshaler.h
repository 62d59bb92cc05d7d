#pragma once

#include "util/Fields.h"
#include "util/MessageBuffer.h"

// Puts records into messages and takes them out again, field by field as their lists say, with nothing in between.
class MyMarshaler {
 public:
  template <class T>
  static void Write(MessageBuffer& message, const T& value) {
    Write(message, ValueOf<T>(), &value);
  }
  // What the message no longer holds reads as 0, an empty text or an empty list.
  template <class T>
  static T Read(MessageBuffer& message) {
    T value;
    Read(message, ValueOf<T>(), &value);
    return value;
  }

  static void Write(MessageBuffer& message, const ValueInfo& value, const void* at);
  static void Read(MessageBuffer& message, const ValueInfo& value, void* at);

 private:
  static void ReadList(MessageBuffer& message, const ValueInfo& value, void* at);
};

// All servers speak alike.
using MyMarshaler_AS = MyMarshaler;
using MyMarshaler_LS = MyMarshaler;
using MyMarshaler_CS = MyMarshaler;
