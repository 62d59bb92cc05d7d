#include <algorithm>
#include <map>
#include <set>

#include "util/ClassName.h"
#include "util/ObjectStream.h"
#include "util/ObjectStreamIndex.h"

namespace object_stream {
namespace {
// Objects that are referred to many times grow by being copied into each place, so it is the memory that is limited.
constexpr size_t c_mostMemory = 256 << 20;

// Dictionaries bring along how they compare their keys.
bool IsComparer(const ClassLayout& layout) {
  return PlainClassName(layout.name).ends_with("Comparer");
}

// The key of any map.
class Key {
 public:
  explicit Key(const ValueInfo& type) : m_at(type.kind == eValueKind::Text ? &m_text : static_cast<void*>(&m_number)) {}
  void* At() { return m_at; }

 private:
  std::string m_text;
  int64_t m_number = 0;
  void* m_at;
};

class Reader {
 public:
  explicit Reader(std::span<const uint8_t> bytes) : m_index(bytes) {}

  void ReadRoot(const ValueInfo& value, void* to) {
    CheckClasses(value);
    Cursor root = m_index.Root();
    ReadObject(root, value, to);
  }

 private:
  void CheckClasses(const ValueInfo& value) const;
  void ReadMember(Cursor& at, const Type& type, const ValueInfo& value, void* to);
  // Answers how many elements of an array it stands for.
  size_t ReadObject(Cursor& at, const ValueInfo& value, void* to) {
    return Open(at, [&](Cursor& values, const Head& head) { Read(values, head, value, to); });
  }
  void Read(Cursor& at, const Head& head, const ValueInfo& value, void* to);
  void ReadOneOf(Cursor& at, const Head& head, const ValueInfo& value, void* to);
  void ReadRecord(Cursor& at, const Head& head, const RecordInfo& record, void* to);
  void ReadList(Cursor& at, const Head& head, const ValueInfo& list, void* to);
  void ReadArray(Cursor& at, const Head& head, const ValueInfo& list, void* to);
  void ReadMap(Cursor& at, const Head& head, const ValueInfo& map, void* to);
  void ReadPair(Cursor& at, const Head& head, const ValueInfo& map, void* to);

  // Calls back with the values of the object that stands here or is referred to from here.
  template <class Use>
  size_t Open(Cursor& at, Use use) {
    if (++m_depth > c_deepest) Fail("there are too many objects inside each other");
    Head head = m_index.TakeHead(at);
    if (head.record == eRecord::Reference) {
      Cursor there = m_index.At(head.id);
      head = m_index.TakeHead(there);
      use(there, head);
    } else {
      use(at, head);
    }
    --m_depth;
    return std::max<size_t>(head.nulls, 1);
  }

  // It may lie in an object that is read over and over.
  void Skip(Cursor& at, const auto& typeOrHead) {
    const size_t start = at.Offset();
    m_index.Skip(at, typeOrHead);
    Spend(at.Offset() - start);
  }

  using Fields = std::vector<const RecordField*>;  // for each member of a class; null where the record has none
  const Fields& FieldsOf(const ClassLayout& layout, const RecordInfo& record);

  void Spend(size_t memory) {
    if (memory > m_memoryLeft) Fail("there is more than fits into memory");
    m_memoryLeft -= memory;
  }

  Index m_index;
  std::map<std::pair<const ClassLayout*, const RecordInfo*>, Fields> m_fields;
  size_t m_memoryLeft = c_mostMemory;
  int m_depth = 0;
};

void Reader::CheckClasses(const ValueInfo& value) const {
  std::set<std::string_view> expected;
  for (const RecordInfo* record : RecordsIn(value)) expected.insert(PlainClassName(record->name));
  for (const auto& [id, layout] : m_index.Classes())
    if (!layout.name.starts_with(c_collections) && !layout.IsEnumeration() && !IsComparer(layout) &&
        !expected.contains(PlainClassName(layout.name)))
      Fail("there is a " + std::string(layout.name) + ", which doesn't belong here");
}

[[noreturn]] void FailUnexpected(const Head& head, std::string_view expected) {
  std::string found = "a number of another kind";
  if (head.layout) found = "a " + std::string(head.layout->name);
  if (head.record == eRecord::Text) found = "a text";
  if (head.IsArray()) found = "an array";
  Fail("there is " + found + " where " + std::string(expected) + " should be");
}

// The type of a number, also of one inside an enumerator. Null when it is none.
const PrimitiveType* NumberIn(const Head& head) {
  if (head.layout && head.layout->IsEnumeration()) return head.layout->members[0].type.held;
  return head.record == eRecord::Primitive ? head.element.held : nullptr;
}

void ReadNumber(Cursor& at, const PrimitiveType& type, void* to) {
  const uint8_t* bytes = at.TakeBytes(type.size);
  if (type.kind == eValueKind::Bool)
    *static_cast<bool*>(to) = *bytes != 0;
  else
    std::memcpy(to, bytes, type.size);
}

void Reader::ReadMember(Cursor& at, const Type& type, const ValueInfo& value, void* to) {
  if (type.IsPrimitive())
    Read(at, {.record = eRecord::Primitive, .element = type, .count = 1}, value, to);
  else
    ReadObject(at, value, to);
}

void Reader::Read(Cursor& at, const Head& head, const ValueInfo& value, void* to) {
  if (value.kind == eValueKind::Optional) {
    if (head.nulls) return value.optional->reset(to);
    Spend(value.element->size);
    return Read(at, head, *value.element, value.optional->emplace(to));
  }
  if (head.nulls) return;
  switch (value.kind) {
    case eValueKind::Text:
      if (head.record != eRecord::Text) FailUnexpected(head, "a text");
      Spend(head.text.size());
      *static_cast<std::string*>(to) = head.text;
      break;
    case eValueKind::Record:
      ReadRecord(at, head, *value.record, to);
      break;
    case eValueKind::List:
      ReadList(at, head, value, to);
      break;
    case eValueKind::Map:
      ReadMap(at, head, value, to);
      break;
    case eValueKind::OneOf:
      ReadOneOf(at, head, value, to);
      break;
    case eValueKind::Other:
      Skip(at, head);
      break;
    default:
      if (const PrimitiveType* type = NumberIn(head); type && type->kind == value.kind)
        ReadNumber(at, *type, to);
      else
        FailUnexpected(head, "a number");
  }
}

// Takes the first type that what stands there can be.
void Reader::ReadOneOf(Cursor& at, const Head& head, const ValueInfo& value, void* to) {
  const auto isFitting = [&](const ValueInfo* type) {
    if (type->record) return head.layout && PlainClassName(head.layout->name) == PlainClassName(type->record->name);
    if (type->kind == eValueKind::Text) return head.record == eRecord::Text;
    if (type->kind == eValueKind::Other) return true;
    const PrimitiveType* number = NumberIn(head);
    return number && number->kind == type->kind;
  };
  const auto& types = value.oneOf->types;
  const auto type = std::ranges::find_if(types, isFitting);
  if (type == types.end()) FailUnexpected(head, "one of several others");
  Read(at, head, **type, value.oneOf->emplace(to, static_cast<size_t>(type - types.begin())));
}

void Reader::ReadRecord(Cursor& at, const Head& head, const RecordInfo& record, void* to) {
  if (!head.layout || PlainClassName(head.layout->name) != PlainClassName(record.name))
    FailUnexpected(head, "a " + std::string(record.name));
  const Fields& fields = FieldsOf(*head.layout, record);
  for (size_t i = 0; i < fields.size(); ++i) {
    const Type& type = head.layout->members[i].type;
    if (fields[i])
      ReadMember(at, type, *fields[i]->value, fields[i]->In(to));
    else
      Skip(at, type);
  }
}

const Reader::Fields& Reader::FieldsOf(const ClassLayout& layout, const RecordInfo& record) {
  const auto [found, isNew] = m_fields.try_emplace({&layout, &record});
  Fields& fields = found->second;
  if (isNew) {
    for (const auto& member : layout.members) fields.push_back(record.Find(member.name));
    for (const RecordField& field : record.fields)
      if (std::ranges::count(fields, &field) != 1)
        Fail("a " + std::string(record.name) + " should have one " + std::string(field.name));
  }
  return fields;
}

void Reader::ReadList(Cursor& at, const Head& head, const ValueInfo& list, void* to) {
  if (head.IsArray()) return ReadArray(at, head, list, to);
  if (!head.layout || !head.layout->IsCollection("List")) FailUnexpected(head, "a list");
  int32_t size = 0;
  for (const auto& member : head.layout->members) {
    if (member.name == "_items")
      ReadMember(at, member.type, list, to);
    else if (member.name == "_size")
      ReadMember(at, member.type, ValueOf<int32_t>(), &size);
    else
      Skip(at, member.type);
  }
  // Its array has room for more.
  if (size < 0 || static_cast<size_t>(size) > list.list->size(to)) Fail("there is a list longer than its array");
  list.list->resize(to, static_cast<size_t>(size));
}

void Reader::ReadArray(Cursor& at, const Head& head, const ValueInfo& list, void* to) {
  const ValueInfo& value = *list.element;
  Spend(head.count * value.size);
  std::byte* element = list.list->resize(to, head.count);
  for (size_t i = 0; i < head.count;) {
    size_t count = 1;
    if (head.element.IsPrimitive())
      ReadMember(at, head.element, value, element);
    else
      count = ReadObject(at, value, element);
    i += count;
    element += count * value.size;
  }
}

void Reader::ReadMap(Cursor& at, const Head& head, const ValueInfo& map, void* to) {
  if (!head.layout || !head.layout->IsCollection("Dictionary")) FailUnexpected(head, "a dictionary");
  map.map->clear(to);
  for (const auto& member : head.layout->members) {
    if (member.name != "KeyValuePairs" || member.type.IsPrimitive()) {
      Skip(at, member.type);
      continue;
    }
    Open(at, [&](Cursor& pairs, const Head& array) {
      if (array.nulls) return;
      if (!array.IsArray() || array.element.IsPrimitive()) FailUnexpected(array, "an array of keys and values");
      for (size_t i = 0; i < array.count; ++i)
        Open(pairs, [&](Cursor& pair, const Head& itsHead) { ReadPair(pair, itsHead, map, to); });
    });
  }
}

void Reader::ReadPair(Cursor& at, const Head& head, const ValueInfo& map, void* to) {
  const bool isPair = head.layout && head.layout->IsCollection("KeyValuePair") && head.layout->members.size() == 2;
  if (!isPair || head.layout->members[0].name != "key") FailUnexpected(head, "a key with its value");
  Key key(*map.key);
  ReadMember(at, head.layout->members[0].type, *map.key, key.At());
  Spend(map.key->size + map.element->size);
  void* value = map.map->insert(to, key.At());
  if (!value) Fail("there is a dictionary with the same key twice");
  ReadMember(at, head.layout->members[1].type, *map.element, value);
}
}  // namespace
}  // namespace object_stream

void ObjectStream::ReadValue(std::span<const uint8_t> bytes, const ValueInfo& value, void* at) {
  object_stream::Reader(bytes).ReadRoot(value, at);
}
