#pragma once

#include "war/map/IWarMap.h"

class UIWarBaseLineGradient;

// The way between two bases, in the colours of those who hold them.
class WarBaseLine {
 public:
  WarBaseLine(IWarBase& left, IWarBase& right, SceneObject& parent);

  IWarBase* LeftWarBase() const { return &m_leftWarBase; }
  IWarBase* RightWarBase() const { return &m_rightWarBase; }
  void SetActive(WarDefine::WAR_BASE_LOD lod);
  void ChangeLineColor();

 private:
  IWarBase &m_leftWarBase, &m_rightWarBase;  // the map holds them as long as the line
  Ref<UIWarBaseLineGradient> m_lineGradient;
};
