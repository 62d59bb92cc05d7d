#pragma once

#include "data/BattleEffectDefine.h"
#include "framework/base/BehaviourEx.h"
#include "util/Delegate.h"
#include "util/EnumNames.h"

// Everything that flashes over the board: it hangs its parts on whoever it belongs to, starts them, plays its sounds,
// and says when it is over.
class BattleEffectBase : public BehaviourEx {
 public:
  float playTime() const { return m_playTime; }
  virtual float Play(Action fnDone);  // answers the seconds to wait
  virtual void Stop();

 private:
  float m_playTime = 1;  // seconds
  SCENE_FIELDS(BehaviourEx, m_playTime)
};

// One on a card.
class BattleCardEffect : public BattleEffectBase {
 public:
  BattleEffectDefine::eBattleEffectType effectKey() const { return m_type; }

 private:
  BattleEffectDefine::eBattleEffectType m_type = BattleEffectDefine::eBattleEffectType::NONE;
  SCENE_FIELDS(BattleEffectBase, m_type)
};

// One on a cell.
class BattleCellEffect : public BattleEffectBase {
 public:
  enum class eEffectType : int16_t {
    SearchTarget_Team0 = 0,
    SearchTarget_Team1,
    LineAttack = 10,
    RowAttack = 15,
    CreateToken = 20,
    ChangePosTarget_Team0 = 30,
    ChangePosTarget_Team1
  };
  eEffectType effectKey() const { return m_type; }

 private:
  eEffectType m_type = eEffectType::SearchTarget_Team0;
  SCENE_FIELDS(BattleEffectBase, m_type)
};
ENUM_NAMES(BattleCellEffect::eEffectType, SearchTarget_Team0, SearchTarget_Team1, LineAttack, RowAttack, CreateToken,
           ChangePosTarget_Team0, ChangePosTarget_Team1)

// That of a deck skill, over a whole side.
class BattleDeckSkillEffect : public BattleEffectBase {
 public:
  int effectKey() const { return m_effectID; }

 private:
  int m_effectID = 0;
  SCENE_FIELDS(BattleEffectBase, m_effectID)
};
