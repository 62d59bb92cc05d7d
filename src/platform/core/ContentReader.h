#pragma once

#include <functional>
#include <pugixml.hpp>
#include <string>
#include <string_view>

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
