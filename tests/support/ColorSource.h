/*
 * Hands out one set of colours, parsed from the XML given to the constructor. Any other kind or
 * path gets null, and a search by name finds nothing.
 */
#pragma once

#include <string>

#include "platform/core/NamedColors.h"
#include "platform/core/Template.h"
#include "util/TypeOps.h"

// Somebody who has authored colours, and nothing else.
class ColorSource : public AssetSource, public ValueSource {
 public:
  explicit ColorSource(std::string_view colors = "<Colors><Any red='#FF0000' green='#00FF00' blue='#0000FF'/></Colors>")
      : m_colors(NamedColors::Read("colors.xml", colors, *this, error)) {}

  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    return kind == NamedColors::c_assetKind && path == NamedColors::c_path ? m_colors : nullptr;
  }
  std::vector<RefTarget*> FindNamed(std::string_view) override { return {}; }

  // Must stay above m_colors, whose initialiser already passes it to Read.
  std::string error;

 private:
  std::shared_ptr<NamedColors> m_colors;
};
