/*
 * Adds to the simple base what the map needs: a second picture for the whole map, a health bar,
 * battle effects and an area to touch. SetBaseData has to come first, since the methods that draw
 * health, picture or level do nothing until a base is bound.
 */
#pragma once

#include "framework/controls/UISlider.h"
#include "war/map/UIWarBaseSimple.h"

class Text;

// A base on the map. From afar only important ones show; on their island all can be touched.
class UIWarBase : public UIWarBaseSimple {
 public:
  void SetBaseData(IWarBase* warBaseData) override;
  void SetBaseImage() override;
  void SetBaseLOD(WarDefine::WAR_BASE_LOD lod);
  void RefreshBaseState();
  void SetBaseHP();
  void SetCombatableEffect(bool on) { SetActive(m_combatableEfx, on); }
  void SetJoinedBattleEffect(bool on) { SetActive(m_joinedBattleEfx, on); }
  void OnClick();

 private:
  // Health keeps to the same rule as the state marks: on counts only while the map is at island
  // level, but off works at every level.
  void SetActiveBaseHpRoot(bool on) { SetActive(m_baseHpRoot, on && IsOnIsland()); }
  void ShowIslandParts(bool isOnIsland);
  void HideMarks() {
    SetActiveBaseStateRoot(false);
    SetActiveBaseHpRoot(false);
  }

  Ref<SceneObject> m_clickArea;
  Ref<ImageEx> m_baseImg_map;
  Ref<SceneObject> m_baseHpRoot;
  Ref<UISlider> m_hpBar;
  Ref<SceneObject> m_pidRoot;
  Ref<Text> m_pid;
  Ref<SceneObject> m_effectRoot;
  Ref<SceneObject> m_combatableEfx, m_joinedBattleEfx;
  SCENE_FIELDS(UIWarBaseSimple, m_clickArea, m_baseImg_map, m_baseHpRoot, m_hpBar, m_pidRoot, m_pid, m_effectRoot,
               m_combatableEfx, m_joinedBattleEfx)
  SCENE_HANDLERS(OnClick)
};
