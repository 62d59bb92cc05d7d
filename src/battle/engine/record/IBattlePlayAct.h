#pragma once

class BattleLogBlockGroup;
class IBattleLogTextHelper;

// When the replay shows something: how deep in the chain of what sets off what (0 for what was meant to happen), and
// whether the log waits there.
struct PlayStep {
  int callDepth = 0;
  bool bNeedPlayDelay = true;
};

// Something that happened in a battle, as it was at that moment. It writes its own lines into the battle's log.
class IBattlePlayAct {
 public:
  virtual ~IBattlePlayAct() = default;
  virtual void MakeBattleLog(BattleLogBlockGroup& log) const = 0;
  // Entries of the player's status list are passed over where others begin a new step of the replay.
  virtual bool IsStatLog() const { return false; }
  virtual bool IsSkillEffectEnd() const { return false; }
};
