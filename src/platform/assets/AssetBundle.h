#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "platform/assets/AssetStore.h"

// A package of assets that was downloaded. Inside, they go by their full paths, in any case.
class AssetBundle : public AssetStore {
 public:
  static constexpr std::string_view c_assetKind = "bundle";  // fresh from the web

  // Null when it is damaged, with one line in the log.
  static std::shared_ptr<AssetBundle> Open(std::string name, const std::filesystem::path& file) {
    auto files = AssetFiles::InZip(file);
    return files ? std::make_shared<AssetBundle>(std::move(name), std::move(files)) : nullptr;
  }
  AssetBundle(std::string name, std::shared_ptr<AssetFiles> files)
      : AssetStore(std::move(files)), m_name(std::move(name)) {}

  const std::string& Name() const { return m_name; }
  std::vector<std::string> AssetNames() const { return GetFiles().Names(); }

 private:
  std::string m_name;
};
