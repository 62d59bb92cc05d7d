#include "platform/core/ContentReader.h"

#include <algorithm>

bool ReadContent(std::string_view file, std::string_view xml, std::string& error,
                 const std::function<void(pugi::xml_node root)>& read) {
  pugi::xml_document document;
  const pugi::xml_parse_result parsed = document.load_buffer(xml.data(), xml.size());
  try {
    if (!parsed) throw ContentError{parsed.offset, parsed.description()};
    read(document.document_element());
    return true;
  } catch (const ContentError& found) {
    const auto end = xml.begin() + std::clamp<std::ptrdiff_t>(found.offset, 0, static_cast<std::ptrdiff_t>(xml.size()));
    error = Join(file, ":", std::to_string(1 + std::count(xml.begin(), end, '\n')), ": ", found.what);
    return false;
  }
}
