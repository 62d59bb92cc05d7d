#include "framework/pictures/UIImageSwitcher.h"

REGISTER_SCENE_CLASS(UIImageSwitcher)

template <class Id>
void UIImageSwitcher::Switch(const Id& id) {
  SpriteDictionary* dictionary = m_image && m_spriteCollection ? m_spriteCollection->GetDictionary() : nullptr;
  if (!dictionary) return;
  const SpriteData* found = dictionary->Find(id);
  m_image->SetSprite(found ? found->sprite : nullptr);
  m_image->SetEnabled(found);
}

template void UIImageSwitcher::Switch(const std::string&);
template void UIImageSwitcher::Switch(const int&);
