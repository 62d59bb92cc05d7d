/*
 * Lets headers refer to these controls without including their full definitions.
 */
#pragma once

class ButtonEx;
class ButtonExState;
class ToggleEx;
class ToggleExState;
class UIButtonImage;
class UIButtonText;
class UIMainButton;
class UINamedButton;
class UISlider;
class UITab;
class UITabContent;
