#pragma once

#include <memory>

#include "data/DeckSkillTables.h"

// A skill of a whole deck as players see it: what the tables say of it, at one level.
class UserData_DeckSkill {
 public:
  virtual ~UserData_DeckSkill() = default;

  virtual int skillLevel() const = 0;
  virtual int skillExpNext() const { return 0; }
  virtual float skillLevelRate() const { return 0; }  // how much of the level is there

  const MasterData_DeckSkill& masterDeckSkill() const { return m_masterDeckSkill; }
  int skillPID() const { return m_masterDeckSkill.PID; }
  const std::string& skillName() const { return m_masterDeckSkill.skillName; }  // id of a text
  std::string skillNameText() const { return m_masterDeckSkill.skillNameText(); }
  std::string iconSpriteName() const { return m_masterDeckSkill.iconSpriteName(); }
  uint8_t enableTurnMin() const { return m_masterDeckSkill.enableTurnMin; }
  uint8_t effectiveTurnCount() const { return m_masterDeckSkill.effectiveTurnCount; }
  Skill::eDeckSkillRangeType targetRangeType() const { return m_masterDeckSkill.targetRangeType; }
  std::string targetRangeName() const;  // id of a text

  int effectValueByLevel() const { return m_effectValueByLevel; }
  Skill::RateOrAmount ConvEffectValueToValueAndRate() const { return Skill::SplitEffectValue(m_effectValueByLevel); }

 protected:
  explicit UserData_DeckSkill(const MasterData_DeckSkill& data) : m_masterDeckSkill(data) {}
  void ApplyLevel(int level) { m_effectValueByLevel = m_masterDeckSkill.GetEffectValue(level); }

 private:
  const MasterData_DeckSkill& m_masterDeckSkill;
  int m_effectValueByLevel = 0;
};

// An opponent's: it stays at its level.
class EnemyDeckSkill : public UserData_DeckSkill {
 public:
  EnemyDeckSkill(const MasterData_DeckSkill& data, int level) : UserData_DeckSkill(data), m_level(level) {
    ApplyLevel(level);
  }
  // Null when there is no such deck skill.
  static std::shared_ptr<EnemyDeckSkill> Create(int deckSkillPID, int level);

  int skillLevel() const override { return m_level; }

 private:
  int m_level;
};
