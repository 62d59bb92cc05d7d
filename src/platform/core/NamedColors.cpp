/*
 * Fills one map from name to colour out of the XML's attributes and answers lookups in it, where a
 * name may carry a percentage of opacity.
 */
#include "platform/core/NamedColors.h"

#include <charconv>

#include "platform/core/ContentReader.h"

std::shared_ptr<NamedColors> NamedColors::Read(std::string_view file, std::string_view xml, AssetSource&,
                                               std::string& error) {
  const auto made = std::make_shared<NamedColors>();
  const bool isRead = ReadContent(file, xml, error, [&](pugi::xml_node root) {
    for (const pugi::xml_node group : Elements(root))
      for (const pugi::xml_attribute attribute : group.attributes()) {
        Color color;
        if (!Color::FromHex(attribute.value(), color)) Fail(group, Join("'", attribute.value(), "' is no #RRGGBB"));
        // One map serves all groups, so a name repeated in another group counts as a duplicate,
        // too.
        if (!made->m_colors.emplace(attribute.name(), color).second)
          Fail(group, Join("there are two colours named ", attribute.name()));
      }
  });
  return isRead ? made : nullptr;
}

bool NamedColors::Find(std::string_view text, Color& color) const {
  const size_t slash = text.find('/');
  const auto found = m_colors.find(text.substr(0, slash));
  if (found == m_colors.end()) return false;
  color = found->second;
  if (slash == text.npos) return true;
  int percent = -1;
  // "night/50" parses 50 and halves the alpha. "night/50%" leaves the parser short of the text's
  // end and "night/" gives it no number, so both answer false, though color has been written to.
  const auto result = std::from_chars(text.data() + slash + 1, text.data() + text.size(), percent);
  color.a *= static_cast<float>(percent) / 100;
  return result.ec == std::errc() && result.ptr == text.data() + text.size() && percent >= 0 && percent <= 100;
}
