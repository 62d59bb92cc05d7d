#pragma once

#include <string_view>

// What a class is called without its namespace, the class around it, its type parameters and its library:
// "Game.Deck+Cell, Game" is a Cell, and so is Deck::Cell.
constexpr std::string_view PlainClassName(std::string_view name) {
  name = name.substr(0, name.find_first_of("`[<,"));
  return name.substr(name.find_last_of(".+:") + 1);  // npos + 1 is 0
}
