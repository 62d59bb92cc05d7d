#pragma once

#include <cstdint>
#include <string>

#include "framework/settings/SystemLanguage.h"

// Settings with a value each: what kind it is, its name, its key, and what holds until the player has chosen.
#define PLAYER_SETTINGS(SETTING)                        \
  SETTING(bool, SkipBattlePlay, "SkipBattlePlay", true) \
  SETTING(float, BattleSpeed, "BattleSpeed", 3.0f)      \
  SETTING(int, LobbyNpcIndex, "NPCIndex", 0)            \
  SETTING(bool, ScenarioMuteOn, "Scenario_Mute_Toggle", true)

// Those whose default the caller brings.
#define PLAYER_SETTINGS_BY_CALLER(SETTING)             \
  SETTING(bool, SleepModeUse, "SleepModeUse")          \
  SETTING(int, SleepTimeOutIndex, "SleepTimeOutIndex") \
  SETTING(bool, VibrationModeUse, "VibrationModeUse")

// What may be taken as material when the game chooses. Loading answers the opposite of what it is given while the
// player hasn't chosen.
#define CARD_ENHANCE_SETTINGS(SETTING) \
  SETTING(RarityLE)                    \
  SETTING(RarityUR)                    \
  SETTING(RaritySR)                    \
  SETTING(RarityR)                     \
  SETTING(RarityUC)                    \
  SETTING(RarityC)                     \
  SETTING(OnlyPudding)                 \
  SETTING(OnlyExp0)

// Whether something has been shown once: its name, what tells one from another, whether it must be on the disk at once,
// the key.
#define PLAYER_MARKS(MARK)                                                                            \
  MARK(OpenContentHelpPopup, (int helpPID), true, "contentsOpen__{0}", helpPID)                       \
  MARK(CountryWarStartScenarioFlag, (int64_t warUID), false, "countryWarStartScenario_{0}", warUID)   \
  MARK(CountryWarResultScenarioFlag, (int64_t warUID), false, "countryWarResultScenario_{0}", warUID) \
  MARK(TournamentPlayReplay, (int64_t tournamentUID, int myLastStep, int tournamentStep), false,      \
       "PlayTournamentReplay_{0}_{1}_{2}", tournamentUID, myLastStep, tournamentStep)

// Sound by kind: how loud, and whether at all.
#define PLAYER_VOLUMES(VOLUME) VOLUME(Master) VOLUME(BGM) VOLUME(UI) VOLUME(FX) VOLUME(Voice)

// What this device remembers of its players. Most of it belongs to the one who is signed in.
class PlayerPrefManager {
 public:
  static std::string makeKey(const std::string& key);  // the player's own
  static bool IsExistKey(const std::string& key);
  static void ClearSavedDataAll();
  static void SaveToDisk();

  // By any key. Numbers are kept as text, and are 0 when there is none.
  static void SaveUint32(const std::string& key, uint32_t value);
  static uint32_t LoadUInt32(const std::string& key);
  static void SaveBool(const std::string& key, bool value);
  static bool LoadBool(const std::string& key, bool opposite);  // of what holds until something is saved

  static void SaveTermsCheck();
  static bool LoadTermsCheck();

  static void SaveLastLoginData(const std::string& memberID, uint8_t memberType);
  static void LoadLastLoginData(std::string& memberID, uint8_t& memberType);
  static std::string LoadLastLoginData();  // only the id
  static void ClearLastLoginData();

  static void SaveLanguageType(SystemLanguage language);
  static SystemLanguage LoadLanguageType();           // whoever is new keeps the one below
  static SystemLanguage LoadLastSavedLanguageType();  // of whoever played last

#define SETTING(Type, Name, key, missing) \
  static void Save##Name(Type value);     \
  static Type Load##Name();
  PLAYER_SETTINGS(SETTING)
#undef SETTING
#define SETTING(Type, Name, key)      \
  static void Save##Name(Type value); \
  static Type Load##Name(Type missing);
  PLAYER_SETTINGS_BY_CALLER(SETTING)
#undef SETTING
#define SETTING(Name)                            \
  static void SaveCardEnhance##Name(bool value); \
  static bool LoadCardEnhance##Name(bool opposite);
  CARD_ENHANCE_SETTINGS(SETTING)
#undef SETTING
#define MARK(Name, parameters, ...)    \
  static bool HasKey##Name parameters; \
  static void Save##Name parameters;
  PLAYER_MARKS(MARK)
#undef MARK
#define VOLUME(Name)                                          \
  static void SaveSoundVolume##Name(bool isOn, float volume); \
  static float LoadSoundVolume##Name(float missing, bool& isOn);
  PLAYER_VOLUMES(VOLUME)
#undef VOLUME

  // As the last player heard them, for the time before the next one has signed in.
  static void SaveLastVolumeMaster(bool isOn, float volume);
  static void SaveLastVolumeBGM(bool isOn, float volume);
  static void SaveLastVolumeUI(bool isOn, float volume);
  static float LoadLastSavedSoundVolumeMaster(float missing);
  static float LoadLastSavedSoundVolumeBGM(float missing);
  static float LoadLastSavedSoundVolumeUI(float missing);

  static void SaveSelectTestBattleMember(int64_t userNo, uint8_t testBattleType, bool isSelected);
  static bool LoadSelectTestBattleUnionMember(uint8_t testBattleType, int64_t userNo);

  static void SaveNotificationAllowTime(const std::string& id, bool isAllowed);
  static bool LoadNotificationAllowTime(const std::string& id);
  static void SaveContentsNotificationEnable(const std::string& id, bool isOn);
  static bool LoadContentsNotificationEnable(const std::string& id);

  // By the name of an ECHAT_TYPE.
  static void SaveActivePreviewChatType(const std::string& chatType, bool isOn);
  static bool LoadActivePreviewChatType(const std::string& chatType);
  static void SaveLastChat(const std::string& chatType, const std::string& chat);
  static std::string LoadLastChat(const std::string& chatType);

  // Pictures that were downloaded, by their address: where they lie, and when the server had changed them last.
  static void SaveAsyncImage(const std::string& key, const std::string& path);
  static std::string LoadAsyncImage(const std::string& key);
  static void SaveAsyncImage_EncodeName(const std::string& key, const std::string& path);
  static std::string LoadAsyncImage_EncodeName(const std::string& key);
  static void SetImageModifiedTime(const std::string& key, const std::string& time);
  static std::string GetFileModifiedTime(const std::string& key);
};
