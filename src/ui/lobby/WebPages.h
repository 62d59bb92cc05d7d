#pragma once

#include <string>

#include "util/Delegate.h"

// Shows a page of the web in the game's own window or, as long as there is none, in the player's browser. The title is
// a text's id.
void OpenWebPage(const std::string& url, const std::string& title = {}, Action onClosed = {});
