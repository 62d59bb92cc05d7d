#include "app/pages/PageOpenParams.h"
#include "client/WindowNeeds.h"
#include "war/map/WarManager.h"

namespace {
// A map without a server: from afar, and one of its islands.
OpenArgs Map() {
  CreateSeasonedPlayer();
  const auto args = std::make_shared<PageWarOpenParam>();
  args->warID = 1;
  args->isTest = true;
  return args;
}

const WindowNeeds c_needs{
    {"War", Map, 1.2, [](SceneObject&) { WarManager::OnAllLayer(true); }},
    {"War", Map, 1.2,
     [](SceneObject&) {
       WarManager::OnAllLayer(true);
       WarManager::SetIslandView(0);
     }},
};
}  // namespace
