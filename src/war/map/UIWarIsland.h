#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/ImageEx.h"

// One of the five islands. On the whole map it bears its name, and a touch leads to it.
class UIWarIsland : public BehaviourEx {
 public:
  void SetIslandIndex(int idx);
  void SetIslandImage(const std::string& imageName);
  void SetButtonActive(bool on);
  void SetIslandNameImgActive(bool on);
  void OnClickIsland();

 private:
  Ref<ImageEx> m_islandImg;
  Ref<ImageEx> m_islandNameBG, m_islandName;
  int m_idx = 0;
  SCENE_FIELDS(BehaviourEx, m_islandImg, m_islandNameBG, m_islandName)
  SCENE_HANDLERS(OnClickIsland)
};
