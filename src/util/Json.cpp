#include "util/Json.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "util/ParseNumber.h"

namespace {
using Node = nlohmann::ordered_json;

Node ToNode(const ValueInfo& value, const void* at) {
  switch (value.kind) {
    case eValueKind::Bool:
      return *static_cast<const bool*>(at);
    case eValueKind::UInt64:
      return *static_cast<const uint64_t*>(at);
    case eValueKind::Float:
      return *static_cast<const float*>(at);
    case eValueKind::Double:
      return *static_cast<const double*>(at);
    case eValueKind::Text:
      return *static_cast<const std::string*>(at);
    case eValueKind::Record: {
      Node node = Node::object();
      for (const RecordField& field : value.record->fields)
        node[std::string(field.name)] = ToNode(*field.value, field.In(at));
      return node;
    }
    case eValueKind::List: {
      Node node = Node::array();
      const std::byte* element = value.list->data(at);
      for (size_t i = 0; i < value.list->size(at); ++i, element += value.element->size)
        node.push_back(ToNode(*value.element, element));
      return node;
    }
    case eValueKind::Map: {
      Node node = Node::object();
      value.map->forEach(at, [&](const void* key, const void* held) {
        const Node name = ToNode(*value.key, key);
        node[name.is_string() ? name.get<std::string>() : name.dump()] = ToNode(*value.element, held);
      });
      return node;
    }
    case eValueKind::Optional: {
      const void* held = value.optional->get(at);
      return held ? ToNode(*value.element, held) : Node();
    }
    case eValueKind::OneOf:
      return ToNode(*value.oneOf->types[value.oneOf->index(at)], value.oneOf->get(at));
    case eValueKind::Other:
      return {};
    default:
      return GetInteger(value, at);
  }
}

// Whether a value of that type could have been written like this.
bool Fits(const Node& node, const ValueInfo& type) {
  switch (type.kind) {
    case eValueKind::Bool:
      return node.is_boolean();
    case eValueKind::Float:
    case eValueKind::Double:
      return node.is_number_float();
    case eValueKind::Text:
      return node.is_string();
    case eValueKind::Record:
      return node.is_object() && std::ranges::all_of(node.items(), [&](const auto& member) {
               return type.record->Find(member.key()) != nullptr;
             });
    case eValueKind::Other:
      return true;
    default:
      return type.kind < eValueKind::Float && node.is_number_integer();
  }
}

class Reader {
 public:
  explicit Reader(eUnknownMembers unknown) : m_unknown(unknown) {}
  void Read(const Node& node, const ValueInfo& value, void* to);

 private:
  [[noreturn]] void Fail(const std::string& what) const {
    throw std::runtime_error("in the JSON text " + (m_place.empty() ? "" : "at " + m_place + " ") + what);
  }
  void ReadInside(const std::string& place, const Node& node, const ValueInfo& value, void* to) {
    const size_t outside = m_place.size();
    m_place += place;
    Read(node, value, to);
    m_place.resize(outside);
  }
  void SetWhole(const ValueInfo& value, void* to, int64_t number) const {
    SetInteger(value, to, number);
    if (GetInteger(value, to) != number) Fail(std::to_string(number) + " is too large");
  }
  void ReadRecord(const Node& node, const RecordInfo& record, void* to);
  void ReadMap(const Node& node, const ValueInfo& map, void* to);
  void ReadName(const std::string& text, const ValueInfo& value, void* to) const;
  void ReadWhole(const Node& node, const ValueInfo& value, void* to) const;

  const eUnknownMembers m_unknown;
  std::string m_place;  // [2].rewards[0].type
};

void Reader::ReadRecord(const Node& node, const RecordInfo& record, void* to) {
  for (const auto& [name, member] : node.items()) {
    const RecordField* field = record.Find(name);
    if (field)
      ReadInside("." + name, member, *field->value, field->In(to));
    else if (m_unknown == eUnknownMembers::Refuse)
      Fail("there is a " + name + ", which no " + std::string(record.name) + " has");
  }
}

void Reader::ReadMap(const Node& node, const ValueInfo& map, void* to) {
  map.map->clear(to);
  for (const auto& [name, held] : node.items()) {
    std::string text = name;
    int64_t number = 0;
    const void* key = &text;
    if (map.key->kind != eValueKind::Text) {
      ReadName(name, *map.key, &number);
      key = &number;
    }
    if (void* place = map.map->insert(to, key)) ReadInside("." + name, held, *map.element, place);
  }
}

// The name of an enumerator, or a number written as text, which is how keys of maps are written.
void Reader::ReadName(const std::string& text, const ValueInfo& value, void* to) const {
  auto number = value.enumeration ? value.enumeration->fromText(text) : std::nullopt;
  if (!number) number = ParseNumber<int64_t>(text);
  if (!number) Fail('"' + text + "\" is no " + std::string(value.enumeration ? value.enumeration->name : "number"));
  SetWhole(value, to, *number);
}

void Reader::ReadWhole(const Node& node, const ValueInfo& value, void* to) const {
  if (node.is_string() && value.enumeration) return ReadName(node.get<std::string>(), value, to);
  const bool isSmall = !node.is_number_unsigned() || node.get<uint64_t>() <= INT64_MAX;
  if (!node.is_number_integer() || !isSmall)
    Fail(std::string("there is ") + node.type_name() + " where a whole number should be");
  SetWhole(value, to, node.get<int64_t>());
}

void Reader::Read(const Node& node, const ValueInfo& value, void* to) {
  const auto expect = [&](bool isRight, const char* what) {
    if (!isRight) Fail(std::string("there is ") + node.type_name() + " where " + what + " should be");
  };
  switch (value.kind) {
    case eValueKind::Bool:
      expect(node.is_boolean(), "true or false");
      *static_cast<bool*>(to) = node.get<bool>();
      break;
    case eValueKind::UInt64:
      expect(node.is_number_unsigned(), "a whole number from 0 up");
      *static_cast<uint64_t*>(to) = node.get<uint64_t>();
      break;
    case eValueKind::Float:
      expect(node.is_number(), "a number");
      *static_cast<float*>(to) = node.get<float>();
      break;
    case eValueKind::Double:
      expect(node.is_number(), "a number");
      *static_cast<double*>(to) = node.get<double>();
      break;
    case eValueKind::Text:
      expect(node.is_string() || node.is_null(), "a text");
      *static_cast<std::string*>(to) = node.is_null() ? "" : node.get<std::string>();
      break;
    case eValueKind::Record:
      expect(node.is_object(), "an object");
      ReadRecord(node, *value.record, to);
      break;
    case eValueKind::List: {
      expect(node.is_array(), "an array");
      std::byte* element = value.list->resize(to, node.size());
      for (size_t i = 0; i < node.size(); ++i, element += value.element->size)
        ReadInside("[" + std::to_string(i) + "]", node[i], *value.element, element);
      break;
    }
    case eValueKind::Map:
      expect(node.is_object(), "an object");
      ReadMap(node, value, to);
      break;
    case eValueKind::Optional:
      if (node.is_null())
        value.optional->reset(to);
      else
        Read(node, *value.element, value.optional->emplace(to));
      break;
    case eValueKind::OneOf: {
      const auto& types = value.oneOf->types;
      const auto type = std::ranges::find_if(types, [&](const ValueInfo* each) { return Fits(node, *each); });
      expect(type != types.end(), "a value of another type");
      Read(node, **type, value.oneOf->emplace(to, static_cast<size_t>(type - types.begin())));
      break;
    }
    case eValueKind::Other:
      break;
    default:
      ReadWhole(node, value, to);
  }
}
}  // namespace

std::string Json::WriteValue(const ValueInfo& value, const void* at) {
  return ToNode(value, at).dump();
}

void Json::ReadValue(std::string_view text, const ValueInfo& value, void* at, eUnknownMembers unknown) {
  if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
  Reader(unknown).Read(Node::parse(text), value, at);
}
