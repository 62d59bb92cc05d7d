/*
 * Works on values whose type is known only through a ValueInfo table: reads and writes whole
 * numbers, compares, dumps and builds checksum texts. These last three walks switch on the kind
 * and call themselves for what a record, list, map, optional or variant holds, until they reach
 * texts and numbers, where WithNumber turns the kind back into a C++ type. An address must point
 * to an object of the described type, as nothing here checks it.
 */
#include "util/Fields.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

#include "util/FindRow.h"

namespace {
template <class T>
const T& As(const void* at) {
  return *static_cast<const T*>(at);
}

// Calls back with the number in its own type.
template <class Call>
auto WithNumber(eValueKind kind, const void* at, Call&& call) {
  switch (kind) {
    case eValueKind::Bool:
      return call(As<bool>(at));
    case eValueKind::Int8:
      return call(As<int8_t>(at));
    case eValueKind::UInt8:
      return call(As<uint8_t>(at));
    case eValueKind::Int16:
      return call(As<int16_t>(at));
    case eValueKind::UInt16:
      return call(As<uint16_t>(at));
    case eValueKind::Int32:
      return call(As<int32_t>(at));
    case eValueKind::UInt32:
      return call(As<uint32_t>(at));
    case eValueKind::Int64:
      return call(As<int64_t>(at));
    case eValueKind::UInt64:
      return call(As<uint64_t>(at));
    case eValueKind::Float:
      return call(As<float>(at));
    case eValueKind::Double:
      return call(As<double>(at));
    default:
      // Other kinds reach the callback as an int 0, and the address is not read. The callback must
      // return the same type for each kind of number.
      return call(0);
  }
}

template <class Call>
void ForEachElement(const ValueInfo& list, const void* at, Call&& call) {
  const std::byte* element = list.list->data(at);
  for (size_t left = list.list->size(at); left > 0; --left, element += list.element->size) call(element);
}

const ValueInfo& HeldType(const ValueInfo& oneOf, const void* at) {
  return *oneOf.oneOf->types[oneOf.oneOf->index(at)];
}

void AppendNumber(std::string& text, const ValueInfo& value, const void* at) {
  // An enumeration carries the kind of its underlying number, so its names have to be tried before
  // the kind is.
  if (value.enumeration) {
    text += value.enumeration->toText(GetInteger(value, at));
  } else if (value.kind == eValueKind::Bool) {
    text += As<bool>(at) ? "True" : "False";
  } else {
    // The longest double, such as -1.7976931348623157e+308, takes 24 characters.
    char digits[32];
    const char* end = WithNumber(value.kind, at, [&](auto number) {
      return std::to_chars(digits, std::end(digits), +number).ptr;  // + makes a bool a number
    });
    text.append(digits, static_cast<size_t>(end - digits));
  }
}

// A text from outside must not look like further lines of a log.
void AppendQuoted(std::string& text, std::string_view quoted) {
  text += '"';
  for (const char character : quoted) {
    if (character == '"' || character == '\\') text += '\\';
    // A line feed comes out as \x0a. Without the cast, bytes from 0x80 up, as in UTF-8 text, would
    // be escaped too where char is signed.
    if (static_cast<unsigned char>(character) >= ' ') {
      text += character;
    } else {
      char code[8];
      text.append(code, std::snprintf(code, sizeof code, "\\x%02x", static_cast<unsigned>(character)));
    }
  }
  text += '"';
}

void CollectRecords(const ValueInfo& value, std::vector<const RecordInfo*>& records) {
  // Entering a record before walking its fields ends the recursion when it holds its own kind
  // again, say in a list.
  if (value.record && std::ranges::find(records, value.record) == records.end()) {
    records.push_back(value.record);
    for (const RecordField& field : value.record->fields) CollectRecords(*field.value, records);
  }
  if (value.element) CollectRecords(*value.element, records);
  if (value.oneOf)
    for (const ValueInfo* type : value.oneOf->types) CollectRecords(*type, records);
}
}  // namespace

std::vector<const RecordInfo*> RecordsIn(const ValueInfo& value) {
  std::vector<const RecordInfo*> records;
  CollectRecords(value, records);
  return records;
}

const RecordField* RecordInfo::Find(std::string_view field) const {
  return FindRow(fields, &RecordField::name, field);
}

int64_t GetInteger(const ValueInfo& value, const void* at) {
  // Relies on the order of eValueKind: Bool to UInt64 come first, Float and all later ones are
  // turned away. A UInt64 above the int64_t range wraps, so its largest value reads as -1.
  if (value.kind > eValueKind::UInt64) return 0;
  return WithNumber(value.kind, at, [](auto number) { return static_cast<int64_t>(number); });
}

void SetInteger(const ValueInfo& value, void* at, int64_t number) {
  if (value.kind > eValueKind::UInt64) return;
  // The old number serves just to name the type; the write goes through at. Numbers are cut to the
  // width: 300 stored in a UInt8 becomes 44, while a Bool turns true for anything but 0.
  WithNumber(value.kind, at, [&](const auto& target) {
    using Number = std::remove_cvref_t<decltype(target)>;
    *static_cast<Number*>(at) = static_cast<Number>(number);
  });
}

bool SameValue(const ValueInfo& value, const void* a, const void* b) {
  switch (value.kind) {
    case eValueKind::Text:
      return As<std::string>(a) == As<std::string>(b);
    case eValueKind::Record:
      return std::ranges::all_of(value.record->fields, [&](const RecordField& field) {
        return SameValue(*field.value, field.In(a), field.In(b));
      });
    case eValueKind::List: {
      // Must come before the walk, which moves through b in step with a and would run past the end
      // of a shorter b.
      if (value.list->size(a) != value.list->size(b)) return false;
      const std::byte* other = value.list->data(b);
      bool isSame = true;
      ForEachElement(value, a, [&](const std::byte* element) {
        isSame = isSame && SameValue(*value.element, element, other);
        other += value.element->size;
      });
      return isSame;
    }
    case eValueKind::Map: {
      bool isSame = value.map->size(a) == value.map->size(b);
      value.map->forEach(a, [&](const void* key, const void* held) {
        // Looking up by key makes the iteration order irrelevant. With equal sizes, finding each
        // key of a in b means that b has no further ones.
        const void* other = value.map->find(b, key);
        isSame = isSame && other && SameValue(*value.element, held, other);
      });
      return isSame;
    }
    case eValueKind::Optional: {
      const void* held = value.optional->get(a);
      const void* other = value.optional->get(b);
      // If just one is missing the pointers differ; if both are, null equals null.
      return held && other ? SameValue(*value.element, held, other) : held == other;
    }
    case eValueKind::OneOf:
      // The index is compared first because b is then read as the type that a holds.
      return value.oneOf->index(a) == value.oneOf->index(b) &&
             SameValue(HeldType(value, a), value.oneOf->get(a), value.oneOf->get(b));
    case eValueKind::Other:
      return true;
    default:
      // Floats compare by ==, so a NaN differs even from itself.
      return WithNumber(value.kind, a,
                        [&](const auto& number) { return number == As<std::remove_cvref_t<decltype(number)>>(b); });
  }
}

void DumpValue(std::string& text, const ValueInfo& value, const void* at) {
  // Tested before the kind, so that a secret record or list shows neither its contents nor its
  // length.
  if (value.isSecret) {
    text += "***";
    return;
  }
  std::string_view divider = "";
  // Gives nothing the first time and a comma from then on. Each nested call has a divider of its
  // own.
  const auto next = [&] { text += std::exchange(divider, ", "); };
  switch (value.kind) {
    case eValueKind::Text:
      AppendQuoted(text, As<std::string>(at));
      break;
    case eValueKind::Record:
      text += '{';
      for (const RecordField& field : value.record->fields) {
        next();
        (text += field.name) += '=';
        DumpValue(text, *field.value, field.In(at));
      }
      text += '}';
      break;
    case eValueKind::List:
      text += '[';
      ForEachElement(value, at, [&](const void* element) {
        next();
        DumpValue(text, *value.element, element);
      });
      text += ']';
      break;
    case eValueKind::Map:
      text += '[';
      value.map->forEach(at, [&](const void* key, const void* held) {
        next();
        DumpValue(text, *value.key, key);
        text += ": ";
        DumpValue(text, *value.element, held);
      });
      text += ']';
      break;
    case eValueKind::Optional:
      if (const void* held = value.optional->get(at))
        DumpValue(text, *value.element, held);
      else
        text += "none";
      break;
    case eValueKind::OneOf:
      DumpValue(text, HeldType(value, at), value.oneOf->get(at));
      break;
    case eValueKind::Other:
      text += "none";
      break;
    default:
      AppendNumber(text, value, at);
  }
}

// Texts stay unquoted and field names are left out: a record with 5, "x" and the list 1, 2 gives
// 5x12. Secret values go in as they are. AppendNumber also serves DumpValue, so changing its
// format for dumps changes the checksums.
void ChecksumValue(std::string& text, const ValueInfo& value, const void* at) {
  switch (value.kind) {
    case eValueKind::Text:
      text += As<std::string>(at);
      break;
    case eValueKind::Record:
      for (const RecordField& field : value.record->fields) ChecksumValue(text, *field.value, field.In(at));
      break;
    case eValueKind::List:
      ForEachElement(value, at, [&](const void* element) { ChecksumValue(text, *value.element, element); });
      break;
    case eValueKind::Map:
      value.map->forEach(at, [&](const void* key, const void* held) {
        ChecksumValue(text, *value.key, key);
        ChecksumValue(text, *value.element, held);
      });
      break;
    case eValueKind::Optional:
      // A missing value adds nothing, where DumpValue writes none.
      if (const void* held = value.optional->get(at)) ChecksumValue(text, *value.element, held);
      break;
    case eValueKind::OneOf:
      ChecksumValue(text, HeldType(value, at), value.oneOf->get(at));
      break;
    case eValueKind::Other:
      break;
    default:
      AppendNumber(text, value, at);
  }
}
