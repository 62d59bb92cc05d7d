#pragma once

#include <string>

#include "framework/settings/AppAssetObject.h"

// Where pictures are that don't come with the game, and what else is fetched while it runs. Without an address nothing
// is.
class DownloadSettings : public AppAssetObjectSingleton<DownloadSettings> {
 public:
  // "https://pictures.example", without a slash behind.
  static std::string Address() { return instance() ? instance()->m_address : std::string(); }

 private:
  std::string m_address;
  SCENE_FIELDS(AppAssetObjectSingleton<DownloadSettings>, m_address)
};
