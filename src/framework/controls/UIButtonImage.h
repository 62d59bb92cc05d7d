#pragma once

#include <memory>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

// A button whose picture tells which of several things it does now.
class UIButtonImage : public BehaviourEx {
 public:
  void SetButtonSprtie(int idx);

  void Awake() override;

 private:
  std::vector<std::shared_ptr<Sprite>> m_imgButtonImages;
  Ref<Image> m_image;  // when none is set, the first one here or below
  SCENE_FIELDS(BehaviourEx, m_imgButtonImages, m_image)
};
