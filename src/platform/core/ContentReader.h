#pragma once

#include <functional>
#include <pugixml.hpp>
#include <string>
#include <string_view>

#include "util/ClassInfo.h"

// A mistake in an authored file: thrown where it is found.
struct ContentError {
  std::ptrdiff_t offset;
  std::string what;
};

template <class... Parts>
std::string Join(const Parts&... parts) {
  std::string text;
  (text.append(parts), ...);
  return text;
}

[[noreturn]] inline void Fail(pugi::xml_node node, std::string what) {
  throw ContentError{node.offset_debug(), std::move(what)};
}

// Hands the root element of an XML file to `read`. False when that found a mistake; the error then names file, line and
// what was expected.
bool ReadContent(std::string_view file, std::string_view xml, std::string& error,
                 const std::function<void(pugi::xml_node root)>& read);

// The elements inside another one, without comments.
std::vector<pugi::xml_node> Elements(pugi::xml_node parent);

// Fills an authored object that is no component from its element.
void ReadFields(pugi::xml_node node, RefTarget& object, const ClassInfo& info, ValueSource& source);

// Whether an element is no object of its own but a record in a field of the one around it: those begin with a small
// letter.
inline bool IsRecord(pugi::xml_node node) {
  return node.name()[0] >= 'a' && node.name()[0] <= 'z';
}
// Fills a record, or adds one to a list of records.
void ReadRecord(pugi::xml_node node, const TypeOps& ops, void* field, ValueSource& source);
