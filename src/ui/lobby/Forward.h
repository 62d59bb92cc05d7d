/*
 * Declares the lobby's classes for headers that only refer to them.
 */
#pragma once

#include "framework/windows/Forward.h"

class UIContentsInfo;
class UILinkerLobbyTop;
class UILobby7DayAttendanceButton;
class UILobbyMenuContents;
class UILobbyNpc;
class UIUserMoneyInfo;
class WinLobbyTop;
class WinRightMenu;
