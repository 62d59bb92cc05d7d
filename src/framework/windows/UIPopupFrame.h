#pragma once

#include "platform/core/Frame.h"
#include "platform/core/Geometry.h"

// The panel of a popup. It has the size that it wants where the screen has room for it, and is higher where it must be
// narrower. With a content, a list or whatever else hangs at the top of its parent, it is no higher than that needs.
// Its buttons close the window around it, and open the help when there is any.
class UIPopupFrame : public Frame {
 public:
  void OnClickClose();
  void OnClickHelp();

  void OnEnable() override;
  void OnRectChanged() override { Fit(); }
  void LateUpdate() override {
    if (m_content) Fit();
  }

 private:
  void Fit();

  Ref<SceneObject> m_box, m_content, m_help;
  Vec2 m_size;
  SCENE_FIELDS(Frame, m_box, m_content, m_help, m_size)
  SCENE_HANDLERS(OnClickClose, OnClickHelp)
};
