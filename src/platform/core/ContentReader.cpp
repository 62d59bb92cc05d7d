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

namespace {
void ReadValue(pugi::xml_node node, pugi::xml_attribute attribute, const TypeOps& ops, void* field,
               ValueSource& source) {
  if (!ops.parse(field, attribute.value(), source))
    Fail(node, Join("'", attribute.value(), "' is no ", ops.name, " (", attribute.name(), " of ", node.name(), ")"));
}
}  // namespace

std::vector<pugi::xml_node> Elements(pugi::xml_node parent) {
  std::vector<pugi::xml_node> elements;
  for (const pugi::xml_node node : parent.children()) {
    if (node.type() == pugi::node_comment) continue;
    if (node.type() != pugi::node_element) Fail(parent, "text stands in attributes, not between elements");
    elements.push_back(node);
  }
  return elements;
}

void ReadFields(pugi::xml_node node, RefTarget& object, const ClassInfo& info, ValueSource& source) {
  const auto field = [&](std::string_view name) -> const FieldInfo& {
    const FieldInfo* found = info.FindField(name);
    if (!found) Fail(node, Join(info.name, " has no field ", name));
    return *found;
  };
  for (const pugi::xml_attribute attribute : node.attributes()) {
    const FieldInfo& filled = field(attribute.name());
    ReadValue(node, attribute, *filled.ops, filled.at(object), source);
  }
  for (const pugi::xml_node child : Elements(node)) {
    const FieldInfo& filled = field(child.name());
    ReadRecord(child, *filled.ops, filled.at(object), source);
  }
}

void ReadRecord(pugi::xml_node node, const TypeOps& ops, void* field, ValueSource& source) {
  if (!ops.record) Fail(node, Join(node.name(), " takes a ", ops.name, ", no element"));
  void* record = ops.record->open(field);
  const auto find = [&](std::string_view name) -> const RecordPart& {
    for (const RecordPart& part : ops.record->parts)
      if (part.name == name || (part.name.starts_with("m_") && part.name.substr(2) == name)) return part;
    Fail(node, Join(node.name(), " has no ", name));
  };
  for (const pugi::xml_attribute attribute : node.attributes()) {
    const RecordPart& part = find(attribute.name());
    ReadValue(node, attribute, *part.ops, part.at(record), source);
  }
  for (const pugi::xml_node child : Elements(node)) {
    const RecordPart& part = find(child.name());
    ReadRecord(child, *part.ops, part.at(record), source);
  }
}
