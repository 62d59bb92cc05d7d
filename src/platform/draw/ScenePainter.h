#pragma once

#include <memory>
#include <vector>

#include "platform/core/Forward.h"
#include "platform/draw/DrawList.h"
#include "platform/draw/Mesh.h"
#include "util/Ref.h"

// Shows the player what the cameras see, once a frame.
class ScenePainter : public RefTarget {
 public:
  ScenePainter() = default;
  // Draws whenever the application comes to it.
  ScenePainter(Application& application, Renderer& renderer);

  // Brings the cameras' lists up to date.
  void FillLists();
  void Draw(Renderer& renderer);

 private:
  std::vector<std::unique_ptr<DrawList>> m_lists;  // one for each camera
  Mesh m_background;                               // all of the screen
  Color m_clear;                                   // what the first camera begins with
};
