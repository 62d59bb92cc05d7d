#pragma once

#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "util/ObjectStreamFormat.h"

namespace object_stream {
inline constexpr int c_deepest = 64;  // objects inside each other

[[noreturn]] void Fail(const std::string& what);

// A place in the stream. Everything taken from it is checked against its end.
class Cursor {
 public:
  Cursor(std::span<const uint8_t> bytes, size_t offset) : m_bytes(bytes), m_offset(offset) {}

  template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
  T Take() {
    T number;
    std::memcpy(&number, TakeBytes(sizeof number), sizeof number);
    return number;
  }
  const uint8_t* TakeBytes(size_t count) {
    if (count > m_bytes.size() - m_offset) Fail("it ends too early");
    return m_bytes.data() + std::exchange(m_offset, m_offset + count);
  }
  size_t TakeCount();
  std::string_view TakeText();

  size_t Offset() const { return m_offset; }
  void Seek(size_t offset) { m_offset = offset; }

 private:
  std::span<const uint8_t> m_bytes;
  size_t m_offset;
};

// Of a member, or of an array's elements.
struct Type {
  eType type = eType::Object;
  ePrimitive primitive{};
  const PrimitiveType* held = nullptr;  // null for primitives that no record holds, such as dates

  bool IsPrimitive() const { return type == eType::Primitive; }
};

// What the stream says of a class: the names and types of its members.
struct ClassLayout {
  struct Member {
    std::string_view name;  // as a record would call it
    Type type;
  };
  std::string_view name;
  std::vector<Member> members;
  size_t describedAt = 0, valuesAt = 0;

  bool IsCollection(std::string_view plainName) const;
  bool IsEnumeration() const { return members.size() == 1 && members[0].name == c_enumValue; }
};

// What stands before the values of an object.
struct Head {
  eRecord record;
  int32_t id = 0;                       // of the object, or of that which is referred to
  const ClassLayout* layout = nullptr;  // of an instance
  std::string_view text;
  Type element;      // of an array
  size_t count = 0;  // of an array's elements; a single primitive is one of one
  size_t nulls = 0;

  bool IsArray() const {
    return record == eRecord::Array || record == eRecord::PrimitiveArray || record == eRecord::ObjectArray ||
           record == eRecord::TextArray;
  }
};

// Where which object lies. Objects may be referred to before they come, so the whole stream is walked over once before
// anything is read.
class Index {
 public:
  explicit Index(std::span<const uint8_t> bytes);

  Cursor Root() const { return At(m_root); }
  Cursor At(int32_t id) const;
  const std::unordered_map<int32_t, ClassLayout>& Classes() const { return m_classes; }

  Head TakeHead(Cursor& at);
  void Skip(Cursor& at, const Type& type, int depth = 0);
  void Skip(Cursor& at, const Head& head, int depth = 0);  // what comes behind the head

 private:
  size_t SkipObject(Cursor& at, int depth);  // answers how many elements of an array it stands for
  const ClassLayout& TakeLayout(Cursor& at, int32_t id, eRecord record);
  void TakeArray(Cursor& at, Head& head);

  std::span<const uint8_t> m_bytes;
  int32_t m_root = 0;
  std::unordered_map<int32_t, size_t> m_objects;
  std::unordered_map<int32_t, ClassLayout> m_classes;  // by their first instance
};
}  // namespace object_stream
