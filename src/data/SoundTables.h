#pragma once

#include "data/BattleDefine.h"
#include "framework/tables/MasterTableT.h"

// Which file is played for a sound, and which sound for a battle, a card or an hour of the day.

struct MasterData_Sound : MasterDataStringKey {
  std::string fileName;
  FIELDS_WITH_BASE(MasterDataStringKey, fileName)
};
class MasterTable_Sound : public MasterTableStringKey<MasterData_Sound> {
  MASTER_TABLE(MasterTable_Sound, "Sound_Table")
  static std::string GetFileName(const std::string& id);  // with its folder; empty for an unknown sound
};

struct MasterData_BattleSound : MasterDataT<BattleDefine::eBattleSoundType> {
  std::string soundName;
  FIELDS_WITH_BASE(MasterDataT<BattleDefine::eBattleSoundType>, soundName)
};
class MasterTable_BattleSound : public MasterTableT<BattleDefine::eBattleSoundType, MasterData_BattleSound> {
  MASTER_TABLE(MasterTable_BattleSound, "BattleSound_Table")
  static std::string GetSoundName(BattleDefine::eBattleSoundType type);

 protected:
  bool IsValidateKey(BattleDefine::eBattleSoundType key) const override {
    return key != BattleDefine::eBattleSoundType::NONE;
  }
};

// The voice of a card.
struct MasterData_VoiceSound : MasterDataIntKey {
  int summonCode = 0, specialSkillCode = 0;  // none below 1
  FIELDS_WITH_BASE(MasterDataIntKey, summonCode, specialSkillCode)

  static std::string GetSoundName(int code);
  std::string summonSoundName() const { return GetSoundName(summonCode); }
  std::string specialSkillSoundName() const { return GetSoundName(specialSkillCode); }
  bool IsExistSummon() const { return summonCode > 0; }
  bool IsExistSpecialSkill() const { return specialSkillCode > 0; }
};
class MasterTable_VoiceSound : public MasterTableIntKey<MasterData_VoiceSound> {
  MASTER_TABLE(MasterTable_VoiceSound, "VoiceSound_Table")
};

struct MasterData_SpecialBgmSound : MasterDataIntKey {
  enum eSpecialBgmSoundType : int {
    SEVENS = 1,
    SARASVA,
    GUILTY_INNOCENT,
    XERLUX,
    BattleTime_0 = 10,  // morning, noon, evening and night
    BattleTime_1,
    BattleTime_2,
    BattleTime_3,
    BattleLeague = 20,
    BattleWar
  };

  std::string soundName;
  FIELDS_WITH_BASE(MasterDataIntKey, soundName)
};
class MasterTable_SpecialBgmSound : public MasterTableIntKey<MasterData_SpecialBgmSound> {
  MASTER_TABLE(MasterTable_SpecialBgmSound, "SpecialBgmSound_Table")
  // What is played in battles at this hour of the server's clock.
  static MasterData_SpecialBgmSound::eSpecialBgmSoundType GetBattleTimeBgmType();
  static std::string BattleTimeSoundName();
};
