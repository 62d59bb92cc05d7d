#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <string_view>

#include "util/Fields.h"

// Ways through the records of a table, whatever their kind.

inline std::string KeyText(const ValueInfo& key, const void* at) {
  return key.kind == eValueKind::Text ? *static_cast<const std::string*>(at) : std::to_string(GetInteger(key, at));
}

template <class Call>
void ForEachElement(const ValueInfo& list, const void* at, const Call& call) {
  const std::byte* element = list.list->data(at);
  for (size_t left = list.list->size(at); left > 0; --left, element += list.element->size) call(element);
}

// The map that a record lies in, or the last one on the way there.
struct MapAround {
  const ValueInfo* map = nullptr;
  const void* at = nullptr;
  std::string place = {};  // the keys that lead to the record

  bool HasKey(const std::string& wanted) const {
    bool isThere = false;
    if (map) map->map->forEach(at, [&](const void* key, const void*) { isThere |= KeyText(*map->key, key) == wanted; });
    return isThere;
  }
};

// Every record, and those inside it.
using RecordCall = std::function<void(const RecordInfo& record, const void* at, const MapAround& around)>;
inline void ForEachRecord(const ValueInfo& value, const void* at, const MapAround& around, const RecordCall& call) {
  const auto into = [&](const ValueInfo& inner, const void* held) { ForEachRecord(inner, held, around, call); };
  switch (value.kind) {
    case eValueKind::Record:
      call(*value.record, at, around);
      for (const RecordField& field : value.record->fields) into(*field.value, field.In(at));
      break;
    case eValueKind::List:
      ForEachElement(value, at, [&](const void* element) { into(*value.element, element); });
      break;
    case eValueKind::Map:
      value.map->forEach(at, [&](const void* key, const void* held) {
        const MapAround inside{&value, at, around.place + ", " + KeyText(*value.key, key)};
        ForEachRecord(*value.element, held, inside, call);
      });
      break;
    case eValueKind::Optional:
      if (const void* held = value.optional->get(at)) into(*value.element, held);
      break;
    case eValueKind::OneOf:
      into(*value.oneOf->types[value.oneOf->index(at)], value.oneOf->get(at));
      break;
    default:
      break;
  }
}

// The first name of "price.pid", and what is left behind it.
inline std::pair<std::string_view, std::string_view> FirstName(std::string_view path) {
  const size_t end = std::min(path.find('.'), path.size());
  return {path.substr(0, end), path.substr(std::min(end + 1, path.size()))};
}

// The record in which the path ends, and the field there. Nothing when there is no such way.
inline std::pair<std::string_view, std::string_view> EndOf(const RecordInfo& record, std::string_view path) {
  const auto [name, rest] = FirstName(path);
  const RecordField* field = record.Find(name);
  if (!field) return {};
  if (rest.empty()) return {record.name, name};
  const ValueInfo& inner = field->value->element ? *field->value->element : *field->value;
  return inner.record ? EndOf(*inner.record, rest) : std::pair<std::string_view, std::string_view>();
}

// Calls back with each value that the path leads to; of a list, with its elements.
template <class Call>
void FollowPath(const RecordInfo& record, const void* at, std::string_view path, const Call& call) {
  const auto [name, rest] = FirstName(path);
  const RecordField& field = *record.Find(name);
  const auto use = [&](const ValueInfo& value, const void* held) {
    if (rest.empty())
      call(value, held);
    else
      FollowPath(*value.record, held, rest, call);
  };
  if (field.value->kind == eValueKind::List)
    ForEachElement(*field.value, field.In(at), [&](const void* element) { use(*field.value->element, element); });
  else
    use(*field.value, field.In(at));
}
