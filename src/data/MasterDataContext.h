#pragma once

#include <memory>

#include "framework/settings/AppData.h"

class EnemyDeckSkill;
struct MasterData_CardSkillEffect;

// What tables need to know of the player and the device. Whoever knows better derives from this, and is asked from then
// on until he goes.
class MasterDataContext {
 public:
  static MasterDataContext& Current() { return s_current ? *s_current : s_neutral; }

  MasterDataContext(const MasterDataContext&) = delete;
  MasterDataContext& operator=(const MasterDataContext&) = delete;
  virtual ~MasterDataContext() {
    if (s_current == this) s_current = nullptr;
  }

  virtual SystemLanguage GetLanguageType() const { return AppData::GetDefaultLanguageType(); }
  virtual void SaveLanguageType([[maybe_unused]] SystemLanguage language) {}
  virtual int GetBarqueLevel() const { return 1; }
  // The player hasn't looked at it yet.
  virtual bool IsNewSkillEffect(const MasterData_CardSkillEffect&) const { return false; }
  // Null when there is no such deck skill.
  virtual std::shared_ptr<EnemyDeckSkill> CreateEnemyDeckSkill(int /*deckSkillPID*/, int /*level*/) const {
    return nullptr;
  }

 protected:
  MasterDataContext() { s_current = this; }

 private:
  struct Neutral {};
  explicit MasterDataContext(Neutral) {}

  static MasterDataContext s_neutral;
  static inline MasterDataContext* s_current = nullptr;
};
inline MasterDataContext MasterDataContext::s_neutral{Neutral()};
