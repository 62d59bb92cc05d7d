#pragma once

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"

class InGameBattleManager;

// A line of it, or a rule where the log has a row of dashes.
class UIBattleLogCell : public UIScrollCellText {
 public:
  void SetLine(const std::string& text);

 private:
  Ref<SceneObject> m_rule;
  SCENE_FIELDS(UIScrollCellText, m_rule)
};

// One view of the battle's log. It follows what is new as long as the reader hasn't gone back.
class UIBattleLogScrollContent : public BehaviourEx {
 public:
  static constexpr int c_follow = -1;

  void Init(UIScrollContent::EventRefreshCell fnRefreshCell);
  bool isReady() const { return m_scrollContent->isInitialized(); }
  void SetDataCount(int count, int idxFirst);
  // Takes the other one's place. What was the last line there is the last one here.
  void SetCurrentBattleLog(int count, UIBattleLogScrollContent& prev);

 private:
  Ref<UIScrollContent> m_scrollContent;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};

// What has happened in this round, in words: the last of them, or as many as there is room for.
class UIBattleLog : public BehaviourEx {
 public:
  void Init(InGameBattleManager& manager) { m_battleMgr = manager; }
  void SetDataCount(int count, int idxFirst);
  void OnClickHeader();

  void Awake() override;
  void OnEnable() override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxLine);
  Routine CoHideOther(Ref<UIBattleLogScrollContent> other);

  Ref<UIBattleLogScrollContent> m_shortBattleLog, m_longBattleLog;  // either may be missing
  Ref<UIBattleLogScrollContent> m_currBattleLog;
  Ref<InGameBattleManager> m_battleMgr;
  int m_dataCount = 0;
  SCENE_FIELDS(BehaviourEx, m_shortBattleLog, m_longBattleLog)
  SCENE_HANDLERS(OnClickHeader)
};
