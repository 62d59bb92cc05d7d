#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/ImageEx.h"
#include "war/map/IWarMap.h"

// A base in the colour of its owner, with marks that say what happens there.
class UIWarBaseSimple : public BehaviourEx {
 public:
  virtual void SetBaseData(IWarBase* warBaseData);
  virtual void SetBaseImage();
  void SetBaseState();
  void Release();  // its base has gone from the map

 protected:
  // Marks are only shown where the player sees an island.
  static bool IsOnIsland();
  void SetActiveBaseStateRoot(bool on);
  IWarBase* Base() const { return m_warBase; }
  void ShowIslandImage(bool isShown) { BehaviourEx::SetActive(m_baseImg_island, isShown); }

 private:
  enum BaseStateIconType { Atk, Def, Battle, Truce, c_icons };

  Ref<ImageEx> m_baseImg_island;
  Ref<SceneObject> m_baseStateRoot;
  Ref<ImageEx> m_baseStateBG_1, m_baseStateBG_2;
  std::vector<Ref<SceneObject>> m_baseStateIcon;  // one for each of BaseStateIconType
  IWarBase* m_warBase = nullptr;
  SCENE_FIELDS(BehaviourEx, m_baseImg_island, m_baseStateRoot, m_baseStateBG_1, m_baseStateBG_2, m_baseStateIcon)
};
