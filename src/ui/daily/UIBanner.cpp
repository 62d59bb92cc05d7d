#include "ui/daily/UIBanner.h"

#include "framework/assets/ResourceLoader.h"

REGISTER_SCENE_CLASS(UIBanner)

void UIBanner::ShowSoon(const std::string& path) {
  if (path == m_wanted) return;
  m_wanted = path;
  SetEmpty();
  if (path.empty()) return;
  ResourceLoader::LoadSoon<Texture>(path, {this, [this](const std::string& found, std::shared_ptr<Texture> picture) {
                                             if (found == m_wanted) SetTexture(std::move(picture));
                                           }});
}
