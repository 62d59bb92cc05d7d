/*
 * Looks up sound names in the master tables and gives an empty string where a row is missing or a
 * voice code is below 1. Battle music takes two steps: the hour of the server's clock gives a key,
 * and that key's row gives the name.
 */
#include "data/SoundTables.h"

#include "framework/base/TimeEventManager.h"
#include "util/Format.h"

std::string MasterTable_Sound::GetFileName(const std::string& id) {
  const MasterData_Sound* sound = GetData(id);
  return sound ? "Sound/" + sound->fileName : "";
}

std::string MasterTable_BattleSound::GetSoundName(BattleDefine::eBattleSoundType type) {
  const MasterData_BattleSound* sound = GetData(type);
  return sound ? sound->soundName : "";
}

std::string MasterData_VoiceSound::GetSoundName(int code) {
  return code < 1 ? "" : Format("cv{0:000000}", code);
}

MasterData_SpecialBgmSound::eSpecialBgmSoundType MasterTable_SpecialBgmSound::GetBattleTimeBgmType() {
  const int hour = TimeEventManager::serverTime().Split().hour;
  // Night spans midnight, so it is tested first; 5 to 10 is then BattleTime_0.
  if (hour < 5 || hour >= 19) return MasterData_SpecialBgmSound::BattleTime_3;
  if (hour < 11) return MasterData_SpecialBgmSound::BattleTime_0;
  return hour < 16 ? MasterData_SpecialBgmSound::BattleTime_1 : MasterData_SpecialBgmSound::BattleTime_2;
}

std::string MasterTable_SpecialBgmSound::BattleTimeSoundName() {
  const MasterData_SpecialBgmSound* sound = GetData(GetBattleTimeBgmType());
  return sound ? sound->soundName : "";
}
