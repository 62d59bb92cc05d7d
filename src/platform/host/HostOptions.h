#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/net/HexBytes.h"

// What can be said to the game when it is started.
struct HostOptions {
  // ./play shows these lines, too, and refuses what they don't name, before it builds anything.
  static constexpr std::string_view c_usage =
      "--headless        without a window, on a clock of its own\n"
      "--frames N        ends after so many frames\n"
      "--picture FILE    writes what the player sees at the end, as PNG\n"
      "--size WxH        the window's size, 1280x720 if nothing is said\n"
      "--server HOST     plays on the servers there, not on its own; cloudbarque-server says with which key\n"
      "--key KEY         what these servers must prove that they have\n"
      "--player NAME     another player of this computer: each name has a game of its own, beside the others\n"
      "--help            shows this\n";

  bool isHeadless = false;
  std::optional<int> frames;
  std::string picture;
  int width = 1280, height = 720;
  std::string server;  // empty: the game brings its own
  KeyPin key;
  std::string player;
  bool wantsHelp = false;

  // None when something is wrong with the arguments; the error then says what.
  static std::optional<HostOptions> Read(const std::vector<std::string>& arguments, std::string& error);
};
