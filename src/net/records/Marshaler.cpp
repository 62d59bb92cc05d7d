/*
 * Turns records into message bytes and back by walking the ValueInfo tree that describes them.
 * Write and Read take the same path: a record recurses into its fields in order, a list into its
 * elements, and texts and plain values go straight to the MessageBuffer. No tag in the message
 * says which field comes next, so both switches must treat a kind alike, or everything after it is
 * read from the wrong place.
 */
#include "net/records/Marshaler.h"

#include <algorithm>
#include <stdexcept>

namespace {
[[noreturn]] void CannotTravel() {
  throw std::logic_error("no server knows a field of this kind");
}

// The fewest bytes that a value takes in a message.
size_t LeastBytes(const ValueInfo& value) {
  if (value.kind == eValueKind::Text || value.kind == eValueKind::List) return 1;
  if (value.kind != eValueKind::Record) return value.size;
  // Summed over the fields, as the size in memory may include padding: a TQuest takes 4 + 4 + 4 +
  // 1 = 13 bytes.
  size_t sum = 0;
  for (const RecordField& field : value.record->fields) sum += LeastBytes(*field.value);
  return sum;
}
}  // namespace

void MyMarshaler::Write(MessageBuffer& message, const ValueInfo& value, const void* at) {
  switch (value.kind) {
    case eValueKind::Text:
      message.WriteText(*static_cast<const std::string*>(at));
      break;
    case eValueKind::Record:
      for (const RecordField& field : value.record->fields) Write(message, *field.value, field.In(at));
      break;
    case eValueKind::List: {
      const size_t count = value.list->size(at);
      message.WriteCount(static_cast<int32_t>(count));
      const std::byte* element = value.list->data(at);
      // Elements lie side by side, so the step is their size in memory, not their size in the
      // message.
      for (size_t i = 0; i < count; ++i) Write(message, *value.element, element + i * value.element->size);
      break;
    }
    case eValueKind::Bool:
    case eValueKind::Map:
    case eValueKind::Optional:
    case eValueKind::OneOf:
      CannotTravel();
    default:
      message.WriteBytes({static_cast<const uint8_t*>(at), value.size});
  }
}

void MyMarshaler::Read(MessageBuffer& message, const ValueInfo& value, void* at) {
  switch (value.kind) {
    case eValueKind::Text:
      message.ReadText(*static_cast<std::string*>(at));
      break;
    case eValueKind::Record:
      for (const RecordField& field : value.record->fields) Read(message, *field.value, field.In(at));
      break;
    case eValueKind::List:
      ReadList(message, value, at);
      break;
    case eValueKind::Bool:
    case eValueKind::Map:
    case eValueKind::Optional:
    case eValueKind::OneOf:
      CannotTravel();
    default:
      message.ReadBytes({static_cast<uint8_t*>(at), value.size});
  }
}

// The count comes from outside: room is made only for what the rest of the message can hold, and the list ends with the
// message.
void MyMarshaler::ReadList(MessageBuffer& message, const ValueInfo& value, void* at) {
  int32_t count = 0;
  message.ReadCount(count);
  // A negative count becomes 0 before it turns unsigned.
  const size_t wanted = std::max(count, 0);
  // The divisor is at least 1 because a record without fields needs 0 bytes. With 130 bytes left
  // and a count of 1000, a list of TQuest starts with room for 10.
  size_t room = std::min(wanted, message.Rest().size() / std::max<size_t>(LeastBytes(*value.element), 1));
  std::byte* first = value.list->resize(at, room);
  size_t done = 0;
  for (; done < wanted; ++done) {
    // Growing may move the elements, so the pointer is taken anew.
    if (done == room) first = value.list->resize(at, ++room);
    const size_t before = message.ReadOffset();
    Read(message, *value.element, first + done * value.element->size);
    // An element that took no bytes is not counted, which also stops a huge count soon after the
    // message runs out.
    if (message.ReadOffset() == before) break;
  }
  // Cuts off room that was made but not filled.
  value.list->resize(at, done);
}
