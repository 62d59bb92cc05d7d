#pragma once

#include "util/RichText.h"

// What a player has typed, as a part of one of the game's texts: in it are no tags, and it is no text's id.
inline std::string TypedText(std::string_view text) {
  return "<b></b>" + RichText::Escape(text);
}
