#pragma once

class ButtonEx;
class ButtonExState;
class ToggleEx;
class ToggleExState;
class UIButtonImage;
class UIButtonText;
class UINamedButton;
class UISlider;
class UITab;
class UITabContent;
