#pragma once

class CanvasForWin;
class CanvasScalerEx;
class UILinkerByGUID;
class UILinkerLobbyTopBase;
class UILinkerPage;
class UILinkerWindow;
class UIManager;
class WinBase;
class WinBaseWithCanvas;
class WinPopupBase;
class WindowManager;
