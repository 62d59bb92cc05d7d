/*
 * Loads the server settings from the built-in assets, or makes default ones, so that callers never
 * get null.
 */
#include "net/protocol/ServerSettings.h"

#include "platform/assets/AssetStore.h"

REGISTER_SCENE_CLASS(ServerSettings)

std::shared_ptr<const ServerSettings> ServerSettings::Load() {
  std::shared_ptr<const ServerSettings> settings;
  if (AssetStore* store = AssetStore::BuiltIn()) settings = store->Load<ServerSettings>("config/servers");
  return settings ? settings : std::make_shared<ServerSettings>();
}
