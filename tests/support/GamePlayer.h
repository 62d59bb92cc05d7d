#pragma once

#include <map>
#include <string>

#include "support/Player.h"
#include "support/TempFolder.h"

// One who has started the game, with all its layers and services, on files that the test writes over the game's own:
//
//   GamePlayer player({{"config/pages.xml", "<AppDataPage>…"}, {"page/first.xml", "<FirstPage/>"}});
class GamePlayer : private TempFolder, public PlayerBase {
 public:
  using Files = std::map<std::string, std::string>;
  static constexpr std::string_view c_start = "<AppMain appDataPath='config/settings'/>";
  // Labels look up their texts in the tables.
  static constexpr std::string_view c_startWithTexts = "<AppMain appDataPath='config/game'/>";

  explicit GamePlayer(const Files& files = {}, std::string_view start = c_start, Vec2 screen = {1280, 720},
                      const Insets& notch = {});
  using PlayerBase::Read;

 protected:
  SceneObject& Stage() override;  // the layer of pages
};
