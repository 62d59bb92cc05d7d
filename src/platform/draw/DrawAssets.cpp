// Pictures and sprites as assets.
#include <nlohmann/json.hpp>

#include "platform/assets/AssetKind.h"
#include "platform/draw/Sprite.h"

namespace {
// How much larger than on screen the pictures of a content folder are drawn, and which of their edges keep their size.
class SpriteTable {
 public:
  static constexpr std::string_view c_assetKind = "sprite table";

  struct Entry {
    float scale = 1;
    Insets border;  // in units
  };

  explicit SpriteTable(const AssetBytes& json) {
    const auto all = nlohmann::json::parse(json);
    for (const auto& [path, entry] : all.items()) {
      const auto& border = entry.at("border");
      m_entries[path] = {entry.at("scale"), {border.at(0), border.at(1), border.at(2), border.at(3)}};
    }
  }

  Entry Find(std::string_view path) const {
    const auto found = m_entries.find(path);
    return found == m_entries.end() ? Entry() : found->second;
  }

 private:
  std::map<std::string, Entry, std::less<>> m_entries;
};

std::shared_ptr<Sprite> MakeSprite(const std::string& file, std::shared_ptr<Texture> texture, AssetSource& others) {
  const std::string path = file.substr(0, file.rfind('.'));
  const auto table = std::static_pointer_cast<SpriteTable>(others.LoadAsset(SpriteTable::c_assetKind, "sprites"));
  const auto [scale, border] = table ? table->Find(path) : SpriteTable::Entry();
  const Rect whole{{0, 0}, texture->Size()};
  return std::make_shared<Sprite>(
      path.substr(path.rfind('/') + 1), std::move(texture), whole,
      Insets{border.left * scale, border.right * scale, border.top * scale, border.bottom * scale}, scale);
}

const AssetDecoder<SpriteTable> s_tables({".json"}, [](const std::string&, const AssetBytes& bytes) {
  return std::make_shared<SpriteTable>(bytes);
});
const AssetDecoder<Texture> s_pictures({".png", ".jpg", ".jpeg"}, [](const std::string& file, AssetBytes bytes) {
  return Texture::Decode(file, std::move(bytes));
});
const AssetMaker<Sprite, Texture> s_sprites({".png", ".jpg", ".jpeg"}, MakeSprite);
}  // namespace
