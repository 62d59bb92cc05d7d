#pragma once

class SceneObject;

// The object "Network" with the links to all servers, their log and the talk with the game server. What stands in the
// start scene already stays; the rest is added. It outlives all pages. A scene that brings NetGS along must have
// NetManager_GS before it.
SceneObject& SetUpNetwork();
