#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/ImageCollectionData.h"
#include "platform/draw/Image.h"

// Changes what a plain image shows, by name or number in a collection.
class UIImageSwitcher : public BehaviourEx {
 public:
  void SetSprite(const std::string& sprName) { Switch(sprName); }
  void SetSprite(int key) { Switch(key); }

 private:
  template <class Id>
  void Switch(const Id& id);

  Ref<Image> m_image;
  std::shared_ptr<SpriteCollectionData> m_spriteCollection;
  SCENE_FIELDS(BehaviourEx, m_image, m_spriteCollection)
};
