#pragma once

#include <gtest/gtest.h>

#include "support/Player.h"

class TweenFixture : public testing::Test {
 protected:
  // Nothing has moved yet: the first frame is the test's.
  SceneObject& Make(const std::string& xml) {
    std::string error;
    const auto read = Template::Read("test", xml, player.assets, error);
    if (!read) throw std::runtime_error(error);
    return read->Create(&player.canvas.Owner());
  }

  std::string said;
  Player player;
};
