#pragma once

#include <string>

#include "framework/windows/Forward.h"
#include "util/Delegate.h"

// Shows a page of the web in the game's own window or, as long as there is none, in the player's browser; then it
// answers null. The title is a text's id.
WinBase* OpenWebPage(const std::string& url, const std::string& title = {}, Action onClosed = {});
