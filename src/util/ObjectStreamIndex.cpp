#include "util/ObjectStreamIndex.h"

#include <algorithm>
#include <stdexcept>

#include "util/ClassName.h"
#include "util/FindRow.h"

namespace object_stream {
namespace {
constexpr size_t c_longestText = 1 << 20;
constexpr size_t c_mostMembers = 1000;

// A property's value lies in a hidden member, and a base class's private ones bear its name: Base+<isOpen>k__Backing...
std::string_view MemberName(std::string_view name) {
  name.remove_prefix(name.rfind('+') + 1);
  if (name.starts_with('<')) name = name.substr(1, name.find('>') - 1);
  return name;
}

Type TakePrimitive(Cursor& at) {
  const auto primitive = at.Take<ePrimitive>();
  return {eType::Primitive, primitive, FindRow(c_primitives, &PrimitiveType::primitive, primitive)};
}

void TakeTypeDetails(Cursor& at, Type& type) {
  switch (type.type) {
    case eType::Primitive:
      type = TakePrimitive(at);
      break;
    case eType::PrimitiveArray:
      at.Take<ePrimitive>();
      break;
    case eType::SystemClass:
      at.TakeText();
      break;
    case eType::Class:
      at.TakeText();
      at.Take<int32_t>();  // its library
      break;
    case eType::Text:
    case eType::Object:
    case eType::ObjectArray:
    case eType::TextArray:
      break;
    default:
      Fail("there is no type " + std::to_string(static_cast<int>(type.type)));
  }
}

void SkipPrimitives(Cursor& at, const Type& type, size_t count) {
  if (type.held) {
    at.TakeBytes(count * type.held->size);
    return;
  }
  for (; count > 0; --count) switch (type.primitive) {
      case ePrimitive::Char: {
        const auto first = at.Take<uint8_t>();
        at.TakeBytes(first < 0xC0 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3);
        break;
      }
      case ePrimitive::Decimal:
        at.TakeText();
        break;
      case ePrimitive::TimeSpan:
      case ePrimitive::DateTime:
        at.TakeBytes(8);
        break;
      default:
        Fail("there is no primitive " + std::to_string(static_cast<int>(type.primitive)));
    }
}
}  // namespace

void Fail(const std::string& what) {
  throw std::runtime_error("in the object stream " + what);
}

size_t Cursor::TakeCount() {
  const auto count = Take<int32_t>();
  if (count < 0) Fail("there is a count of " + std::to_string(count));
  return static_cast<size_t>(count);
}

// The length stands before it in bytes of seven bits, lowest first.
std::string_view Cursor::TakeText() {
  size_t length = 0;
  for (int shift = 0;; shift += 7) {
    const uint8_t bits = Take<uint8_t>();
    length |= size_t{bits & 0x7FU} << shift;
    if (length > c_longestText || shift > 28) Fail("there is a text that is too long");
    if (!(bits & 0x80)) break;
  }
  return {reinterpret_cast<const char*>(TakeBytes(length)), length};
}

bool ClassLayout::IsCollection(std::string_view plainName) const {
  return name.starts_with(c_collections) && PlainClassName(name) == plainName;
}

Index::Index(std::span<const uint8_t> bytes) : m_bytes(bytes) {
  Cursor at(bytes, 0);
  if (at.Take<eRecord>() != eRecord::Header) Fail("there is no header");
  m_root = at.Take<int32_t>();
  at.Take<int32_t>();  // of no use outside remote calls
  if (at.Take<int32_t>() != 1 || at.Take<int32_t>() != 0) Fail("there is an unknown version");
  while (Cursor(at).Take<eRecord>() != eRecord::End) SkipObject(at, 0);
}

Cursor Index::At(int32_t id) const {
  const auto found = m_objects.find(id);
  if (found == m_objects.end()) Fail("there is no object " + std::to_string(id));
  return {m_bytes, found->second};
}

Head Index::TakeHead(Cursor& at) {
  Head head{.record = at.Take<eRecord>()};
  while (head.record == eRecord::Library) {
    at.Take<int32_t>();
    at.TakeText();
    head.record = at.Take<eRecord>();
  }
  switch (head.record) {
    case eRecord::InstanceOfKnown: {
      head.id = at.Take<int32_t>();
      const auto known = m_classes.find(at.Take<int32_t>());
      if (known == m_classes.end()) Fail("there is an object of a class that comes later");
      head.layout = &known->second;
      break;
    }
    case eRecord::SystemClass:
    case eRecord::Class:
      head.id = at.Take<int32_t>();
      head.layout = &TakeLayout(at, head.id, head.record);
      break;
    case eRecord::Text:
      head.id = at.Take<int32_t>();
      head.text = at.TakeText();
      break;
    case eRecord::Array:
    case eRecord::PrimitiveArray:
    case eRecord::ObjectArray:
    case eRecord::TextArray:
      head.id = at.Take<int32_t>();
      TakeArray(at, head);
      break;
    case eRecord::Primitive:
      head.element = TakePrimitive(at);
      head.count = 1;
      break;
    case eRecord::Reference:
      head.id = at.Take<int32_t>();
      break;
    case eRecord::Null:
      head.nulls = 1;
      break;
    case eRecord::FewNulls:
      head.nulls = std::max<size_t>(at.Take<uint8_t>(), 1);
      break;
    case eRecord::ManyNulls:
      head.nulls = std::max<size_t>(at.TakeCount(), 1);
      break;
    default:
      Fail("there is an unexpected record " + std::to_string(static_cast<int>(head.record)));
  }
  return head;
}

// The description is read by the first who comes here, and passed over by all others.
const ClassLayout& Index::TakeLayout(Cursor& at, int32_t id, eRecord record) {
  const size_t start = at.Offset();
  const auto [found, isNew] = m_classes.try_emplace(id);
  ClassLayout& layout = found->second;
  if (isNew) {
    layout.describedAt = start;
    layout.name = at.TakeText();
    const size_t count = at.TakeCount();
    if (count > c_mostMembers) Fail("there is a class with too many members");
    layout.members.resize(count);
    for (auto& member : layout.members) member.name = MemberName(at.TakeText());
    for (auto& member : layout.members) member.type.type = at.Take<eType>();
    for (auto& member : layout.members) TakeTypeDetails(at, member.type);
    if (record == eRecord::Class) at.Take<int32_t>();  // its library
    layout.valuesAt = at.Offset();
  }
  if (layout.describedAt != start) Fail("there are two objects " + std::to_string(id));
  at.Seek(layout.valuesAt);
  return layout;
}

void Index::TakeArray(Cursor& at, Head& head) {
  if (head.record == eRecord::Array) {
    const auto kind = at.Take<eArray>();
    const bool isPlain = kind == eArray::Single || kind == eArray::OfArrays;
    if (!isPlain || at.Take<int32_t>() != 1) Fail("there is an array that doesn't begin at 0 or has several sides");
    head.count = at.TakeCount();
    head.element.type = at.Take<eType>();
    TakeTypeDetails(at, head.element);
    return;
  }
  head.count = at.TakeCount();
  if (head.record == eRecord::PrimitiveArray) head.element = TakePrimitive(at);
}

void Index::Skip(Cursor& at, const Type& type, int depth) {
  if (type.IsPrimitive())
    SkipPrimitives(at, type, 1);
  else
    SkipObject(at, depth);
}

size_t Index::SkipObject(Cursor& at, int depth) {
  if (depth > c_deepest) Fail("there are too many objects inside each other");
  const size_t start = at.Offset();
  const Head head = TakeHead(at);
  // Ids below 0 belong to values inside their object; nobody refers to them.
  const bool canBeReferredTo = head.id > 0 && head.record != eRecord::Reference;
  if (canBeReferredTo && m_objects.try_emplace(head.id, start).first->second != start)
    Fail("there are two objects " + std::to_string(head.id));

  Skip(at, head, depth);
  return std::max<size_t>(head.nulls, 1);
}

void Index::Skip(Cursor& at, const Head& head, int depth) {
  if (head.layout)
    for (const auto& member : head.layout->members) Skip(at, member.type, depth + 1);
  if (head.element.IsPrimitive())
    SkipPrimitives(at, head.element, head.count);
  else
    for (size_t i = 0; i < head.count;) i += SkipObject(at, depth + 1);
}
}  // namespace object_stream
