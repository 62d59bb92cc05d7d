/*
 * Turns values in memory into JSON text and back, led by a ValueInfo that describes the type found
 * at an untyped address. Writing builds a tree of nodes with ToNode and dumps it; reading parses
 * the text into such a tree and lets FromNode store it in place. Both call themselves for fields,
 * elements and held values, so the two switches must agree on the form of each kind. A mismatch
 * while reading ends in an exception, and what was stored before it stays stored.
 */
#include "framework/util/Json.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "framework/util/ParseNumber.h"

namespace {
using Node = nlohmann::ordered_json;

// Throws std::runtime_error. Text that is not JSON at all fails earlier, in the parser, with the
// library's own exception type, which does not derive from this one.
[[noreturn]] void Fail(const std::string& what) {
  throw std::runtime_error("in the JSON text " + what);
}

// The address must hold a live value of exactly the type described, since the casts check nothing.
Node ToNode(const ValueInfo& value, const void* at) {
  switch (value.kind) {
    case eValueKind::Bool:
      return *static_cast<const bool*>(at);
    case eValueKind::UInt64:
      return *static_cast<const uint64_t*>(at);
    // The node holds a double, so 0.1f is written as 0.10000000149011612; read back and narrowed,
    // it is the same float again.
    case eValueKind::Float:
      return *static_cast<const float*>(at);
    case eValueKind::Double:
      return *static_cast<const double*>(at);
    case eValueKind::Text:
      return *static_cast<const std::string*>(at);
    case eValueKind::Record: {
      Node node = Node::object();
      // The ordered node type keeps members as they are inserted, so the text follows the order of
      // the record's fields.
      for (const RecordField& field : value.record->fields)
        node[std::string(field.name)] = ToNode(*field.value, field.In(at));
      return node;
    }
    case eValueKind::List: {
      Node node = Node::array();
      // Elements must lie side by side: the pointer moves on by the element's size. With size 0 it
      // is never read.
      const std::byte* element = value.list->data(at);
      for (size_t i = 0; i < value.list->size(at); ++i, element += value.element->size)
        node.push_back(ToNode(*value.element, element));
      return node;
    }
    case eValueKind::Map: {
      Node node = Node::object();
      value.map->forEach(at, [&](const void* key, const void* held) {
        const Node name = ToNode(*value.key, key);
        // JSON names are texts. A text key is used as it is, because dump would put quotes inside
        // the name; a key of 7 becomes "7", which ReadMap parses again.
        node[name.is_string() ? name.get<std::string>() : name.dump()] = ToNode(*value.element, held);
      });
      return node;
    }
    case eValueKind::Optional: {
      const void* held = value.optional->get(at);
      return held ? ToNode(*value.element, held) : Node();
    }
    case eValueKind::OneOf:
      // The held value is written bare, without a mark of its type, so reading has to find the
      // type by the look of the node; see Fits.
      return ToNode(*value.oneOf->types[value.oneOf->index(at)], value.oneOf->get(at));
    default:
      return GetInteger(value, at);
  }
}

// Detects overflow by reading the number back. If 300 went into an unsigned 8-bit target and came
// back as 44, the two would differ and this would fail, with the target already overwritten.
void SetWhole(const ValueInfo& value, void* at, int64_t number) {
  SetInteger(value, at, number);
  if (GetInteger(value, at) != number) Fail(std::to_string(number) + " is too large");
}

void FromNode(const Node& node, const ValueInfo& value, void* at);

void ReadMap(const Node& node, const ValueInfo& value, void* at) {
  // The text replaces the map, it does not merge: old entries go even when the object is empty.
  value.map->clear(at);
  for (const auto& [name, held] : node.items()) {
    std::string text = name;
    int64_t number = 0;
    const void* key = &text;
    if (value.key->kind != eValueKind::Text) {
      const auto read = ParseNumber<int64_t>(name);
      if (!read) Fail('"' + name + "\" should be a number");
      // The local int64_t is only storage here: SetWhole writes the key in its own type at that
      // address, and insert reads it from there in the same type.
      SetWhole(*value.key, &number, *read);
      key = &number;
    }
    // Where insert gives no place, the held node is skipped without being checked.
    if (void* place = value.map->insert(at, key)) FromNode(held, *value.element, place);
  }
}

// Whether a value of that type could have been written like this.
bool Fits(const Node& node, const ValueInfo& type) {
  switch (type.kind) {
    case eValueKind::Bool:
      return node.is_boolean();
    case eValueKind::Float:
    case eValueKind::Double:
      // A whole float is dumped as 5.0, so a node of 5 is not taken for a float here, although
      // FromNode accepts it for one.
      return node.is_number_float();
    case eValueKind::Text:
      return node.is_string();
    case eValueKind::Record:
      // Members may be missing but none may be unknown, so an empty object fits every record type.
      return node.is_object() && std::ranges::all_of(node.items(), [&](const auto& member) {
               return type.record->Find(member.key()) != nullptr;
             });
    default:
      // Relies on the order of eValueKind: kinds before Float take a whole number, and the kinds
      // from there on that have no case above fit nothing.
      return type.kind < eValueKind::Float && node.is_number_integer();
  }
}

void FromNode(const Node& node, const ValueInfo& value, void* at) {
  const auto expect = [&](bool isRight, const char* what) {
    if (!isRight) Fail(std::string("there is ") + node.type_name() + " where " + what + " should be");
  };
  switch (value.kind) {
    case eValueKind::Bool:
      expect(node.is_boolean(), "true or false");
      *static_cast<bool*>(at) = node.get<bool>();
      break;
    case eValueKind::UInt64:
      // The parser marks whole numbers without a minus as unsigned, so -1 is refused here rather
      // than wrapped.
      expect(node.is_number_unsigned(), "a whole number from 0 up");
      *static_cast<uint64_t*>(at) = node.get<uint64_t>();
      break;
    case eValueKind::Float:
      expect(node.is_number(), "a number");
      *static_cast<float*>(at) = node.get<float>();
      break;
    case eValueKind::Double:
      expect(node.is_number(), "a number");
      *static_cast<double*>(at) = node.get<double>();
      break;
    case eValueKind::Text:
      expect(node.is_string() || node.is_null(), "a text");
      *static_cast<std::string*>(at) = node.is_null() ? "" : node.get<std::string>();
      break;
    case eValueKind::Record:
      expect(node.is_object(), "an object");
      // Goes by the record's fields, not by the members. An unknown member is ignored, and a
      // missing one leaves the field with the value it had.
      for (const RecordField& field : value.record->fields)
        if (const auto member = node.find(field.name); member != node.end())
          FromNode(*member, *field.value, field.In(at));
      break;
    case eValueKind::List: {
      expect(node.is_array(), "an array");
      // The list gets its final size first, so the element pointer stays valid throughout the
      // loop.
      std::byte* element = value.list->resize(at, node.size());
      for (size_t i = 0; i < node.size(); ++i, element += value.element->size)
        FromNode(node[i], *value.element, element);
      break;
    }
    case eValueKind::Map:
      expect(node.is_object(), "an object");
      ReadMap(node, value, at);
      break;
    case eValueKind::Optional:
      if (node.is_null())
        value.optional->reset(at);
      else
        FromNode(node, *value.element, value.optional->emplace(at));
      break;
    case eValueKind::OneOf: {
      const auto& types = value.oneOf->types;
      // The first type that fits wins, so the order of the types matters. With an integer kind and
      // Double, 5 becomes the integer and 5.0 the Double; of two integer kinds, the later one is
      // never chosen.
      const auto type = std::ranges::find_if(types, [&](const ValueInfo* each) { return Fits(node, *each); });
      expect(type != types.end(), "a value of another type");
      FromNode(node, **type, value.oneOf->emplace(at, static_cast<size_t>(type - types.begin())));
      break;
    }
    default:
      // Rejects 9223372036854775808 and above before the conversion to int64_t could turn it
      // negative. UInt64 has its own case for that range.
      expect(node.is_number_integer() && (!node.is_number_unsigned() || node.get<uint64_t>() <= INT64_MAX),
             "a whole number");
      SetWhole(value, at, node.get<int64_t>());
  }
}
}  // namespace

std::string Json::WriteValue(const ValueInfo& value, const void* at) {
  // Without arguments dump writes one compact line, and it throws when a text is not valid UTF-8.
  return ToNode(value, at).dump();
}

void Json::ReadValue(std::string_view text, const ValueInfo& value, void* at) {
  // Drops a UTF-8 byte order mark, three bytes, from the view only.
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  // The whole text is parsed before anything is stored, so malformed JSON leaves the target as it
  // was.
  FromNode(Node::parse(text), value, at);
}
