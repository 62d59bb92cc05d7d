// Pictures and sprites as assets.
#include <map>
#include <nlohmann/json.hpp>

#include "platform/assets/AssetKind.h"
#include "platform/draw/Sprite.h"

namespace {
// How much larger than on screen the pictures of a folder are drawn, and which of their edges keep their size. It lies
// beside them.
class SpriteTable {
 public:
  static constexpr std::string_view c_assetKind = "sprite table";

  // The defaults hold for a picture without an entry and for a folder without a table.
  struct Entry {
    float scale = 1;
    Insets border;  // in units
  };

  // Each entry needs a scale and a border of four numbers: left, right, top, bottom. What is
  // missing or malformed makes parse or at throw.
  explicit SpriteTable(const AssetBytes& json) {
    const auto all = nlohmann::json::parse(json);
    for (const auto& [name, entry] : all.items()) {
      const auto& border = entry.at("border");
      m_entries[name] = {entry.at("scale"), {border.at(0), border.at(1), border.at(2), border.at(3)}};
    }
  }

  Entry Find(std::string_view name) const {
    const auto found = m_entries.find(name);
    return found == m_entries.end() ? Entry() : found->second;
  }

 private:
  // The transparent comparison lets Find search by string_view without making a string.
  std::map<std::string, Entry, std::less<>> m_entries;
};

std::shared_ptr<Sprite> MakeSprite(const std::string& file, std::shared_ptr<Texture> texture, AssetSource& others) {
  // For ui/button.png this is 3, so the name is button and the table is asked for as ui/sprites.
  const size_t nameAt = file.rfind('/') + 1;  // 0 without a folder
  const std::string name = file.substr(nameAt, file.rfind('.') - nameAt);
  const auto table = std::static_pointer_cast<SpriteTable>(
      others.LoadAsset(SpriteTable::c_assetKind, file.substr(0, nameAt) + "sprites"));
  const auto [scale, border] = table ? table->Find(name) : SpriteTable::Entry();
  // Measured now, since the texture is moved away below.
  const Rect whole{{0, 0}, texture->Size()};
  // The table has its borders in units, the sprite in pixels of the picture: 10 at scale 2 become
  // 20.
  return std::make_shared<Sprite>(
      name, std::move(texture), whole,
      Insets{border.left * scale, border.right * scale, border.top * scale, border.bottom * scale}, scale);
}

std::shared_ptr<Texture> Nothing() {
  return std::make_shared<Texture>(Picture(1, 1));
}

const AssetDecoder<SpriteTable> s_tables({".json"}, [](const std::string&, const AssetBytes& bytes) {
  return std::make_shared<SpriteTable>(bytes);
});
const AssetDecoder<Texture> s_pictures(
    {".png", ".jpg", ".jpeg"},
    [](const std::string& file, AssetBytes bytes) { return Texture::Decode(file, std::move(bytes)); }, Nothing,
    Texture::Open);
// Takes the same endings as the pictures, because a sprite is made from a texture.
const AssetMaker<Sprite, Texture> s_sprites({".png", ".jpg", ".jpeg"}, MakeSprite,
                                            [] { return std::make_shared<Sprite>("", Nothing()); });
}  // namespace
