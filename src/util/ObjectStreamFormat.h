#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

#include "util/Fields.h"

// The numbers that an object stream [MS-NRBF] is made of.
namespace object_stream {
enum class eRecord : uint8_t {
  Header = 0,
  InstanceOfKnown = 1,  // of a class that an earlier instance has described
  SystemClassWithoutTypes = 2,
  ClassWithoutTypes = 3,
  SystemClass = 4,
  Class = 5,
  Text = 6,
  Array = 7,
  Primitive = 8,
  Reference = 9,
  Null = 10,
  End = 11,
  Library = 12,
  FewNulls = 13,
  ManyNulls = 14,
  PrimitiveArray = 15,
  ObjectArray = 16,
  TextArray = 17
};

enum class eType : uint8_t {
  Primitive = 0,
  Text = 1,
  Object = 2,
  SystemClass = 3,
  Class = 4,
  ObjectArray = 5,
  TextArray = 6,
  PrimitiveArray = 7
};

enum class ePrimitive : uint8_t {
  Bool = 1,
  UInt8 = 2,
  Char = 3,
  Decimal = 5,
  Double = 6,
  Int16 = 7,
  Int32 = 8,
  Int64 = 9,
  Int8 = 10,
  Float = 11,
  TimeSpan = 12,
  DateTime = 13,
  UInt16 = 14,
  UInt32 = 15,
  UInt64 = 16
};

enum class eArray : uint8_t { Single = 0, OfArrays = 1 };

constexpr std::string_view c_collections = "System.Collections.Generic.";
constexpr std::string_view c_enumValue = "value__";  // the one member of every enumeration

// The primitives that records can hold: how the class library calls them, and how they lie here.
struct PrimitiveType {
  ePrimitive primitive;
  std::string_view className;
  eValueKind kind;
  size_t size;
};
template <class T>
constexpr PrimitiveType MakePrimitiveType(ePrimitive primitive, std::string_view className) {
  return {primitive, className, ValueOf<T>().kind, sizeof(T)};
}
constexpr PrimitiveType c_primitives[] = {MakePrimitiveType<bool>(ePrimitive::Bool, "System.Boolean"),
                                          MakePrimitiveType<int8_t>(ePrimitive::Int8, "System.SByte"),
                                          MakePrimitiveType<uint8_t>(ePrimitive::UInt8, "System.Byte"),
                                          MakePrimitiveType<int16_t>(ePrimitive::Int16, "System.Int16"),
                                          MakePrimitiveType<uint16_t>(ePrimitive::UInt16, "System.UInt16"),
                                          MakePrimitiveType<int32_t>(ePrimitive::Int32, "System.Int32"),
                                          MakePrimitiveType<uint32_t>(ePrimitive::UInt32, "System.UInt32"),
                                          MakePrimitiveType<int64_t>(ePrimitive::Int64, "System.Int64"),
                                          MakePrimitiveType<uint64_t>(ePrimitive::UInt64, "System.UInt64"),
                                          MakePrimitiveType<float>(ePrimitive::Float, "System.Single"),
                                          MakePrimitiveType<double>(ePrimitive::Double, "System.Double")};
}  // namespace object_stream
