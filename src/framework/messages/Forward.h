#pragma once

class UIMsgBoxButton;
class WinMsgBox;
