#pragma once

class Application;
class AsyncOperation;
class Component;
class Input;
class Routine;
class RoutineHandle;
class RoutineScheduler;
class Scene;
class SceneClearing;
class SceneObject;
class Template;
class Transform;
enum class eInactive;
enum class ePlace;
