#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"

// Turns the picture on its object into that of the player's nation, whenever it comes to sight. Who has none yet sees
// nothing there:
//   <Image UINationPicture.path="harbour/clouds-{0:D2}"/>
class UINationPicture : public BehaviourEx {
 public:
  void OnEnable() override;

 private:
  std::string m_path;
  SCENE_FIELDS(BehaviourEx, m_path)
};
