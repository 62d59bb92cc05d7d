#pragma once

class DialogManager;
class EventCheckSystem;
class NaviObject;
class NavigationSystemBase;
class VTObjectTag;
class VTTempTag;
