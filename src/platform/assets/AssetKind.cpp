/*
 * Keeps the registry in which asset kinds are looked up by name, and registers plain files,
 * templates and colors.
 */
#include "platform/assets/AssetKind.h"

#include <map>

#include "platform/core/NamedColors.h"

namespace {
// Made on first use, because static objects elsewhere may register before this file's own are set
// up.
std::map<std::string_view, AssetKind>& Kinds() {
  static std::map<std::string_view, AssetKind> s_kinds;
  return s_kinds;
}

const AssetDecoder<FileAsset> s_files({".bytes", ".txt", ".json", ".csv"}, [](const std::string&, AssetBytes bytes) {
  return std::make_shared<FileAsset>(std::move(bytes));
});

const AssetReader<Template> s_templates;
const AssetReader<NamedColors> s_colors;
}  // namespace

const AssetKind* AssetKind::Find(std::string_view name) {
  const auto found = Kinds().find(name);
  return found == Kinds().end() ? nullptr : &found->second;
}

void AssetKind::Add(AssetKind kind) {
  const std::string_view name = kind.name;
  // A name that is taken keeps its first kind.
  Kinds().emplace(name, std::move(kind));
}
