#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "platform/assets/AssetKind.h"
#include "platform/draw/Forward.h"

// Pictures that were fetched from the web, as this device keeps them.
class PictureFile {
 public:
  // Names the file of an address. The same for every version of the game.
  static int64_t GetInt64HashCode(std::string_view address);
  static std::string PathOf(std::string_view address);

  static std::shared_ptr<Texture> Read(const std::string& path);  // null when it is missing or damaged
  static bool Holds(const std::string& path, const AssetBytes& bytes);
};
