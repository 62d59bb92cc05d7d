#pragma once

class EventSystem;
class InputModule;
class PointerEventData;
class Raycaster;
