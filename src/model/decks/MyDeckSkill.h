/*
 * Ties the level and effect of a learned deck skill to its total experience. A new total goes to
 * the experience data, which looks up the level in the deck skill level table, and the skill then
 * works out its effect value from that level.
 */
#pragma once

#include "data/DeckDefine.h"
#include "model/account/UserData_Exp.h"
#include "model/decks/UserData_DeckSkill.h"

class UserData_DeckSkillExp : public UserData_Exp<MasterData_DeckSkillLevel> {
 public:
  bool isMaxLevel() const { return level() >= MasterTable_DeckSkillLevel::maxLevel(); }

 protected:
  int baseLevel() const override { return MasterTable_DeckSkillLevel::minLevel(); }
  const MasterData_DeckSkillLevel* getLevelMasterTable(int expTotal) const override {
    return MasterTable_DeckSkillLevel::GetLevelData(expTotal, DeckDefine::DECKSKILL_LEVEL_MAX);
  }
};

// One that the player has learned. There is one of each, so all decks that use it grow with it.
class MyDeckSkill : public UserData_DeckSkill {
 public:
  MyDeckSkill(const MasterData_DeckSkill& data, int expTotal) : UserData_DeckSkill(data) { SetExp(expTotal); }

  int skillLevel() const override { return m_expData.level(); }
  int skillExpNext() const override { return m_expData.expNext(); }
  float skillLevelRate() const override { return m_expData.expRate(); }
  const UserData_DeckSkillExp& skillExpData() const { return m_expData; }
  int skillExpTotal() const { return m_expData.expTotal(); }
  bool isMaxLevel() const { return m_expData.isMaxLevel(); }
  // Builds a passing skill with the total from before the gain, so the same table lookup decides:
  // with a total of 500 and a gain of 120, it is the level at 380.
  int LevelBefore(int gainedExp) const {
    return MyDeckSkill(masterDeckSkill(), skillExpTotal() - gainedExp).skillLevel();
  }
  std::string skillExpRateString() const { return m_expData.expRateText(); }

  void SetExp(int expTotal) {
    // The effect value is stored, not computed on reading, so it has to follow here.
    if (m_expData.SetExp(expTotal)) ApplyLevel(skillLevel());
  }

 private:
  UserData_DeckSkillExp m_expData;
};
