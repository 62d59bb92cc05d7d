#pragma once

#include "data/MapTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "util/Event.h"

// The dungeons of one kind.
class UILimitDungeonTypeBase : public BehaviourEx {
 public:
  using Dungeons = std::vector<const MasterData_MapLimit*>;

  virtual void Init(BattleDefine::eMapType type);
  void Refresh() { Init(m_type); }  // others may have opened since
  const Dungeons& limitDungeonDatas() const { return m_limitDungeonDatas; }

  static bool IsOpen(int dungeonPID);
  // The ship must have the level of the first stage. A player who has to wait is told so.
  static bool IsShipReadyFor(const MasterData_MapLimit& dungeon);

 protected:
  Dungeons m_limitDungeonDatas;

 private:
  BattleDefine::eMapType m_type = BattleDefine::eMapType::STORY;
  SCENE_FIELDS(BehaviourEx)
};

// Leads to them.
class UILimitDungeonButton : public UILimitDungeonTypeBase {
 public:
  Event<Ref<UILimitDungeonButton>> m_onClick;

  void Init(BattleDefine::eMapType type) override;
  virtual void OnClick() { m_onClick.Raise(this); }
  void ShowChosen(bool isChosen) { SetActive(m_chosenMark, isChosen); }

 private:
  Ref<UITextConverter> m_DungeonName;
  Ref<SceneObject> m_chosenMark;
  SCENE_FIELDS(UILimitDungeonTypeBase, m_DungeonName, m_chosenMark, m_onClick)
  SCENE_HANDLERS(OnClick)
};

// Open at some hours of every day.
class UILimitDungeon_DayDungeon : public UILimitDungeonButton {
 public:
  void Awake() override { Init(BattleDefine::eMapType::DAY_DUNGEON); }

 private:
  SCENE_FIELDS(UILimitDungeonButton)
};

// Open for as long as something is being celebrated, and unknown before.
class UILimitDungeon_EventDungeon : public UILimitDungeonButton {
 public:
  void Init(BattleDefine::eMapType type) override;
  void Awake() override { Init(BattleDefine::eMapType::EVENT_DUNGEON); }

 private:
  SCENE_FIELDS(UILimitDungeonButton)
};

// There is one of these, which is always open.
class UILimitDungeon_PPDungeon : public UILimitDungeonButton {
 public:
  void OnClick() override;
  void Awake() override { Init(BattleDefine::eMapType::PP_DUNGEON); }

 private:
  SCENE_FIELDS(UILimitDungeonButton)
};
