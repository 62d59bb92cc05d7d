#pragma once

#include <memory>

#include "framework/settings/AppData.h"
#include "util/Provided.h"

class EnemyDeckSkill;
struct MasterData_CardSkillEffect;

// What tables need to know of the player and the device.
class MasterDataContext : public Provided<MasterDataContext> {
 public:
  virtual SystemLanguage GetLanguageType() const { return AppData::GetDefaultLanguageType(); }
  virtual void SaveLanguageType([[maybe_unused]] SystemLanguage language) {}
  virtual int GetBarqueLevel() const { return 1; }
  // The player hasn't looked at it yet.
  virtual bool IsNewSkillEffect(const MasterData_CardSkillEffect&) const { return false; }
  // Null when there is no such deck skill.
  virtual std::shared_ptr<EnemyDeckSkill> CreateEnemyDeckSkill(int /*deckSkillPID*/, int /*level*/) const {
    return nullptr;
  }
};
