/*
 * Turns a value, described by its ValueInfo, into a binary object stream with .NET class names.
 * The root is queued first, then the queue is worked off: records, enumerators and texts go
 * straight into the object that holds them, while lists and maps leave a reference there and join
 * the queue. One Writer holds the bytes, the last number given and the tables of known classes and
 * texts, so order matters: a class is described with its first object, and later ones point back
 * to that. The free functions choose names and types for those descriptions.
 */
#include <deque>
#include <map>
#include <stdexcept>
#include <unordered_map>

#include "util/FindRow.h"
#include "util/ObjectStream.h"
#include "util/ObjectStreamFormat.h"

namespace object_stream {
namespace {
constexpr std::string_view c_libraryName = "Cloudbarque";
constexpr int32_t c_library = 1;

// For an enumeration this is the number type beneath it. The kind must have a row in c_primitives.
const PrimitiveType& PrimitiveOf(const ValueInfo& number) {
  return *FindRow(c_primitives, &PrimitiveType::kind, number.kind);
}

// Classes inside others are divided from them by a plus.
std::string WithPluses(std::string_view name) {
  std::string written(name);
  // Each round searches from the start again, which ends because a plus never forms a new pair of
  // colons: A::B::C becomes A+B+C.
  for (size_t at; (at = written.find("::")) != written.npos;) written.replace(at, 2, "+");
  return written;
}

std::string ClassOf(const ValueInfo& value);

// The 2 counts the type arguments, key then element, each in brackets of its own: a map from text
// to text ends in [[System.String],[System.String]].
std::string CollectionOf(std::string_view name, const ValueInfo& map) {
  return std::string(c_collections).append(name) + "`2[[" + ClassOf(*map.key) + "],[" + ClassOf(*map.element) + "]]";
}

std::string ClassOf(const ValueInfo& value) {
  // Has to come before the switch, where an enumeration would get the name of its number type.
  if (value.enumeration) return WithPluses(value.enumeration->name);
  switch (value.kind) {
    case eValueKind::Text:
      return "System.String";
    case eValueKind::Record:
      return WithPluses(value.record->name);
    case eValueKind::List:
      return ClassOf(*value.element) + "[]";
    case eValueKind::Map:
      return CollectionOf("Dictionary", value);
    case eValueKind::Optional:
      return ClassOf(*value.element);
    case eValueKind::OneOf:
      return "System.Object";
    default:
      return std::string(PrimitiveOf(value).className);
  }
}

// Relies on the order of eValueKind: what stands up to Double is written as value.size raw bytes.
bool IsPlainNumber(const ValueInfo& value) {
  return value.kind <= eValueKind::Double && !value.enumeration;
}

// What a member is declared as.
eType TypeOf(const ValueInfo& value) {
  if (value.enumeration || value.kind == eValueKind::Record) return eType::Class;
  if (IsPlainNumber(value)) return eType::Primitive;
  if (value.kind == eValueKind::Text) return eType::Text;
  if (value.kind == eValueKind::Map) return eType::SystemClass;
  // An optional number goes on to Object below, since a bare number couldn't be null. Other
  // optionals are declared as what they hold.
  if (value.kind == eValueKind::Optional && !IsPlainNumber(*value.element)) return TypeOf(*value.element);
  if (value.kind != eValueKind::List) return eType::Object;
  // A list of records stays Class, with [] in its class name; a list of lists of numbers has
  // PrimitiveArray elements and so becomes ObjectArray.
  const eType element = TypeOf(*value.element);
  if (element == eType::Class) return eType::Class;
  if (element == eType::Primitive) return eType::PrimitiveArray;
  return element == eType::Text ? eType::TextArray : eType::ObjectArray;
}

// For descriptions, className counts only with Class and SystemClass, and primitive only with
// Primitive and PrimitiveArray.
struct Member {
  std::string_view name;
  eType type;
  std::string className;
  ePrimitive primitive{};
};

Member Declare(std::string_view name, const ValueInfo& value) {
  Member member{name, TypeOf(value), ClassOf(value)};
  if (member.type == eType::Primitive) member.primitive = PrimitiveOf(value).primitive;
  if (member.type == eType::PrimitiveArray) member.primitive = PrimitiveOf(*value.element).primitive;
  return member;
}

class Writer {
 public:
  // Call it once per Writer: the bytes are moved out at the end, while the numbers and tables
  // stay.
  std::vector<uint8_t> Write(const ValueInfo& root, const void* at) {
    Put(eRecord::Header);
    Put(Refer(root, at));
    Put(int32_t{-1});
    Put(1);
    Put(0);
    Put(eRecord::Library);
    Put(c_library);
    PutText(c_libraryName);
    // PutObject may add to the back while it holds a reference to the front. A deque keeps that
    // reference valid, and the front goes only once it is written.
    for (; !m_waiting.empty(); m_waiting.pop_front()) PutObject(m_waiting.front());
    Put(eRecord::End);
    return std::move(m_bytes);
  }

 private:
  // Lists and maps lie behind the object that they belong to.
  struct Waiting {
    const ValueInfo& value;
    const void* at;
    int32_t id;
  };
  // The number is given out before the object is written, so a reference can come before its
  // target. Each call makes a new object, even for an address seen before.
  int32_t Refer(const ValueInfo& value, const void* at) {
    m_waiting.push_back({value, at, ++m_lastId});
    return m_lastId;
  }

  // The argument's type decides how many bytes are written, in the machine's own order: an int32_t
  // takes four, a uint8_t one. Changing a type at a call changes the stream.
  template <class T>
  void Put(T number) {
    PutBytes(&number, sizeof number);
  }
  void PutBytes(const void* bytes, size_t count) {
    const auto* first = static_cast<const uint8_t*>(bytes);
    m_bytes.insert(m_bytes.end(), first, first + count);
  }
  void PutText(std::string_view text);
  void PutTypeDetails(const Member& member);
  void PutObject(const Waiting& object);
  void PutValue(const ValueInfo& value, const void* at);
  void PutMember(const ValueInfo& value, const void* at);
  void PutSharedText(const std::string& text);
  void PutEnumerator(const ValueInfo& value, const void* at);
  void PutRecord(const ValueInfo& value, const void* at, int32_t id);
  void PutArray(const ValueInfo& list, const void* at, int32_t id);
  void PutMap(const ValueInfo& map, const void* at, int32_t id);
  bool Begin(int32_t id, const std::string& className);
  void Describe(const std::string& className, const std::vector<Member>& members);

  std::vector<uint8_t> m_bytes;
  std::deque<Waiting> m_waiting;
  // The library and the objects share one row of numbers, so the root gets 2.
  int32_t m_lastId = c_library;
  std::map<std::string, int32_t> m_described;  // classes by name, each with its first object
  // The keys look into the texts of the value being written, so these mustn't move or change
  // before the Writer is done.
  std::unordered_map<std::string_view, int32_t> m_texts;
};

void Writer::PutText(std::string_view text) {
  size_t length = text.size();
  // Seven bits go into each byte, lowest first, with the top bit set while more follow: a length
  // of 300 becomes AC 02.
  for (; length >= 0x80; length >>= 7) Put(static_cast<uint8_t>(length | 0x80));
  Put(static_cast<uint8_t>(length));
  PutBytes(text.data(), text.size());
}

void Writer::PutTypeDetails(const Member& member) {
  if (member.type == eType::Primitive || member.type == eType::PrimitiveArray) Put(member.primitive);
  if (member.type == eType::SystemClass || member.type == eType::Class) PutText(member.className);
  if (member.type == eType::Class) Put(c_library);
}

void Writer::PutObject(const Waiting& object) {
  switch (object.value.kind) {
    case eValueKind::Record:
      return PutRecord(object.value, object.at, object.id);
    case eValueKind::List:
      return PutArray(object.value, object.at, object.id);
    case eValueKind::Map:
      return PutMap(object.value, object.at, object.id);
    default:
      throw std::logic_error("an object stream begins with a record, a list or a map");
  }
}

// A plain number goes in bare, as the class or array description already names its type. PutValue
// would put a record mark and a type before it.
void Writer::PutMember(const ValueInfo& value, const void* at) {
  if (IsPlainNumber(value))
    PutBytes(at, value.size);
  else
    PutValue(value, at);
}

void Writer::PutValue(const ValueInfo& value, const void* at) {
  switch (value.kind) {
    case eValueKind::Text:
      return PutSharedText(*static_cast<const std::string*>(at));
    case eValueKind::Record:
      return PutRecord(value, at, ++m_lastId);
    case eValueKind::List:
    case eValueKind::Map:
      Put(eRecord::Reference);
      return Put(Refer(value, at));
    case eValueKind::Optional: {
      const void* held = value.optional->get(at);
      return held ? PutValue(*value.element, held) : Put(eRecord::Null);
    }
    case eValueKind::OneOf:
      return PutValue(*value.oneOf->types[value.oneOf->index(at)], value.oneOf->get(at));
    case eValueKind::Other:
      return Put(eRecord::Null);
    default:
      if (value.enumeration) return PutEnumerator(value, at);
      // Only numbers out of an optional or a OneOf get here. Their declared type doesn't tell
      // which number it is, so that stands before the bytes.
      Put(eRecord::Primitive);
      Put(PrimitiveOf(value).primitive);
      PutBytes(at, value.size);
  }
}

void Writer::PutSharedText(const std::string& text) {
  // The next number is only tried here and used up below if the text is new. Equal texts from
  // different places share the first one's number.
  const auto [known, isNew] = m_texts.try_emplace(text, m_lastId + 1);
  Put(isNew ? eRecord::Text : eRecord::Reference);
  Put(known->second);
  if (!isNew) return;
  ++m_lastId;
  PutText(text);
}

// True when the class is new and must be described.
bool Writer::Begin(int32_t id, const std::string& className) {
  // The first object's number stands for the class from now on. After a true result the caller has
  // to write the description before any member.
  const auto [known, isNew] = m_described.try_emplace(className, id);
  // Describe makes the same test: classes with this prefix carry no library number, the others end
  // with it.
  const eRecord described = className.starts_with(c_collections) ? eRecord::SystemClass : eRecord::Class;
  Put(isNew ? described : eRecord::InstanceOfKnown);
  Put(id);
  if (!isNew) Put(known->second);
  return isNew;
}

// The order is fixed: first all names, then all types, then all details, not member by member.
void Writer::Describe(const std::string& className, const std::vector<Member>& members) {
  PutText(className);
  Put(static_cast<int32_t>(members.size()));
  for (const Member& member : members) PutText(member.name);
  for (const Member& member : members) Put(member.type);
  for (const Member& member : members) PutTypeDetails(member);
  if (!className.starts_with(c_collections)) Put(c_library);
}

// An enumerator is an object with a single number in it, and gets a number of its own each time,
// even when equal to an earlier one.
void Writer::PutEnumerator(const ValueInfo& value, const void* at) {
  const std::string name = ClassOf(value);
  if (Begin(++m_lastId, name)) Describe(name, {{c_enumValue, eType::Primitive, {}, PrimitiveOf(value).primitive}});
  PutBytes(at, value.size);
}

void Writer::PutRecord(const ValueInfo& value, const void* at, int32_t id) {
  const std::string name = ClassOf(value);
  if (Begin(id, name)) {
    std::vector<Member> members;
    for (const RecordField& field : value.record->fields) members.push_back(Declare(field.name, *field.value));
    Describe(name, members);
  }
  // Values carry no names, so they have to follow in the order in which the fields were declared
  // above.
  for (const RecordField& field : value.record->fields) PutMember(*field.value, field.In(at));
}

void Writer::PutArray(const ValueInfo& list, const void* at, int32_t id) {
  const Member element = Declare({}, *list.element);
  const bool isOfClass = element.type == eType::Class;
  const bool isOfNumbers = element.type == eType::Primitive;
  // An array of classes takes the general form, with shape, rank and element type. For the others
  // the record mark says what they hold, and only numbers add their type.
  Put(isOfClass                     ? eRecord::Array
      : isOfNumbers                 ? eRecord::PrimitiveArray
      : element.type == eType::Text ? eRecord::TextArray
                                    : eRecord::ObjectArray);
  Put(id);
  if (isOfClass) {
    Put(eArray::Single);
    Put(1);
  }
  const size_t count = list.list->size(at);
  Put(static_cast<int32_t>(count));
  if (isOfClass) Put(element.type);
  if (isOfClass || isOfNumbers) PutTypeDetails(element);
  const std::byte* values = list.list->data(at);
  // Elements lie element->size bytes apart. An empty list ends after its header.
  for (size_t i = 0; i < count; ++i) PutMember(*list.element, values + i * list.element->size);
}

// The pairs form an array with a number of its own, which follows the map at once instead of
// joining the queue.
void Writer::PutMap(const ValueInfo& map, const void* at, int32_t id) {
  const std::string name = ClassOf(map), pairName = CollectionOf("KeyValuePair", map);
  if (Begin(id, name))
    Describe(name, {{"Version", eType::Primitive, {}, ePrimitive::Int32},
                    {"Comparer", eType::Object, {}},
                    {"HashSize", eType::Primitive, {}, ePrimitive::Int32},
                    {"KeyValuePairs", eType::SystemClass, pairName + "[]"}});
  const auto count = static_cast<int32_t>(map.map->size(at));
  const int32_t pairs = ++m_lastId;
  // These follow the declared members: a map of three entries writes 3, Null, 3 and then the
  // reference to its pairs.
  Put(count);
  Put(eRecord::Null);
  Put(count);
  Put(eRecord::Reference);
  Put(pairs);

  Put(eRecord::Array);
  Put(pairs);
  Put(eArray::Single);
  Put(1);
  Put(count);
  Put(eType::SystemClass);
  PutText(pairName);
  map.map->forEach(at, [&](const void* key, const void* value) {
    // Each pair is an object too, and the pair class is described only once in the stream, even if
    // several maps share it.
    if (Begin(++m_lastId, pairName)) Describe(pairName, {Declare("key", *map.key), Declare("value", *map.element)});
    PutMember(*map.key, key);
    PutMember(*map.element, value);
  });
}
}  // namespace
}  // namespace object_stream

// A fresh Writer for each call keeps the numbers and tables of one stream out of the next.
std::vector<uint8_t> ObjectStream::WriteValue(const ValueInfo& value, const void* at) {
  return object_stream::Writer().Write(value, at);
}
