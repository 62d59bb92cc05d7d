#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

class ToggleEx;
class UIImageProgress;
class UILimitDungeonInfo;
struct MasterData_MapLimit;
struct MasterData_Stage;

// A level of a dungeon, to be looked at when the ship is good enough for it.
class UILimitDungeonLevelToggle : public BehaviourEx {
 public:
  void SetData(const MasterData_Stage* stage);  // null: none
  void Refesh();
  void Select();
  void OnToggle(bool bOn);
  int StagePID() const;

 private:
  void ShowInfo();

  Ref<ToggleEx> m_toggle;
  Ref<SceneObject> m_enableToggle;  // over a level that is still locked
  Ref<UILimitDungeonInfo> m_limitDungeonInfo;
  Ref<UITextConverter> m_requiredLevelText, m_stageLevelText;
  Ref<UIImageProgress> m_clearRank;
  const MasterData_Stage* m_stageData = nullptr;
  SCENE_FIELDS(BehaviourEx, m_toggle, m_enableToggle, m_limitDungeonInfo, m_requiredLevelText, m_stageLevelText,
               m_clearRank)
  SCENE_HANDLERS(OnToggle)
};

// All levels of a dungeon.
class UILimitDungeonDetailContent : public BehaviourEx {
 public:
  void Init(const MasterData_MapLimit& dungeon);
  void Refresh();
  void SetForceDungeonInfo(const MasterData_Stage& data);

 private:
  UILimitDungeonLevelToggle* Find(int stagePID) const;

  Ref<UILimitDungeonLevelToggle> m_toggleData;  // what the others are copied from
  Ref<SceneObject> m_toggleParent;
  std::vector<Ref<UILimitDungeonLevelToggle>> m_toggels;
  SCENE_FIELDS(BehaviourEx, m_toggleData, m_toggleParent)
};
