/*
 * Names a deck skill's range by text id and makes opponents' skills from their table rows.
 */
#include "model/decks/UserData_DeckSkill.h"

std::string UserData_DeckSkill::targetRangeName() const {
  return targetRangeType() == Skill::eDeckSkillRangeType::SELF ? "UI00102" : "UI00103";
}

// Skills keep a reference to their row, so without one none is made.
std::shared_ptr<EnemyDeckSkill> EnemyDeckSkill::Create(int deckSkillPID, int level) {
  const MasterData_DeckSkill* data = MasterTable_DeckSkill::GetData(deckSkillPID);
  return data ? std::make_shared<EnemyDeckSkill>(*data, level) : nullptr;
}
