#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "platform/core/Geometry.h"

class AssetSource;

// The game's colours, each named once in colors.xml. Its elements are groups for the reader's eye:
//
//   <Colors>
//     <Sky night="#0F1626" deep="#1B2A4C"/>
//   </Colors>
class NamedColors {
 public:
  static constexpr std::string_view c_assetKind = "colours";
  static constexpr std::string_view c_path = "colors";

  // Null when something is wrong; the error then names file, line and what was expected.
  static std::shared_ptr<NamedColors> Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                           std::string& error);

  // "night", or "night/50" for half its opacity. False when there is none of that name.
  bool Find(std::string_view text, Color& color) const;

 private:
  std::map<std::string, Color, std::less<>> m_colors;
};
