/*
 * Builds a data asset from XML: the root's name picks the class, a base file named by use may fill
 * the fields first, and ReadFields then lays the file's own values over them. The result reaches
 * the caller only when all steps have passed.
 */
#include "platform/assets/DataAsset.h"

#include "platform/assets/AssetKind.h"
#include "platform/core/ContentReader.h"

namespace {
const AssetReader<DataAsset> s_dataAssets;

class AssetValues final : public ValueSource {
 public:
  explicit AssetValues(AssetSource& assets) : m_assets(assets) {}
  std::vector<RefTarget*> FindNamed(std::string_view) override { return {}; }
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    return m_assets.LoadAsset(kind, path);
  }

 private:
  AssetSource& m_assets;
};
}  // namespace

const ClassInfo& DataAsset::StaticClass() {
  static const ClassInfo info{"DataAsset", nullptr, nullptr, 0, {}, {}};
  return info;
}

std::shared_ptr<DataAsset> DataAsset::Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                           std::string& error) {
  std::shared_ptr<DataAsset> made;
  ReadContent(file, xml, error, [&](pugi::xml_node root) {
    const ClassInfo* info = ClassInfo::Find(root.name());
    if (!info || !info->create || !info->DerivesFrom(StaticClass()))
      Fail(root, Join("<", root.name(), "> is no data asset"));
    std::shared_ptr<DataAsset> asset(static_cast<DataAsset*>(info->create()));
    asset->m_file = file;
    AssetValues values(assets);
    if (pugi::xml_attribute use = root.attribute("use")) {
      const auto base = std::static_pointer_cast<DataAsset>(assets.LoadAsset(c_assetKind, use.value()));
      // The base must be of the same class or one further up, so that the fields copied from it
      // exist in the new asset too.
      if (!base || !info->DerivesFrom(base->Class())) Fail(root, Join(use.value(), " is nothing to begin with"));
      base->Class().CopyFields(*base, *asset, CloneScope());
      // Taken away so that ReadFields doesn't meet it among the fields.
      root.remove_attribute(use);
    }
    ReadFields(root, *asset, *info, values);
    made = std::move(asset);
  });
  return made;
}
