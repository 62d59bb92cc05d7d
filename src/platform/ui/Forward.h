#pragma once

class Button;
class EventSystem;
class InputField;
class InputModule;
class LayoutGroup;
class PointerEventData;
class Raycaster;
class ScrollBar;
class ScrollView;
class Selectable;
class Slider;
class Toggle;
class ToggleGroup;
