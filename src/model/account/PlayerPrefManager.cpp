/*
 * Keeps the player's settings and marks in Preferences, under text keys. Keys built with makeKey
 * belong to the signed-in account, while the others, such as those starting with LastSaved_, are
 * shared by the whole device and can be read before anybody has signed in. The Save and Load
 * helpers at the top choose the stored form by the type of the value, and the macros write out the
 * repeated pairs of methods on top of them. Apart from the login data and some marks, saving here
 * doesn't call SaveToDisk, which is left to the caller.
 */
#include "model/account/PlayerPrefManager.h"

#include "framework/settings/AppData.h"
#include "model/account/UserData_Account.h"
#include "platform/assets/Preferences.h"
#include "util/Format.h"
#include "util/ParseNumber.h"

namespace {
constexpr const char* c_termsKey = "checkTerms_20190916";
constexpr const char* c_lastLoginID = "lastLoginID";
constexpr const char* c_lastLoginType = "lastLoginUserType";

// The overload is chosen by the type of the value, and a bool is kept as the integer 1 or 0. Text
// must go through SetString instead: a string literal passed here would turn into a bool and be
// stored as 1.
void Save(const std::string& key, bool value) {
  Preferences::Current().SetInt(key, value);
}
void Save(const std::string& key, int value) {
  Preferences::Current().SetInt(key, value);
}
void Save(const std::string& key, float value) {
  Preferences::Current().SetFloat(key, value);
}

// A stored number other than 0 counts as true.
bool Load(const std::string& key, bool missing) {
  return Preferences::Current().GetInt(key, missing) != 0;
}
int Load(const std::string& key, int missing) {
  return Preferences::Current().GetInt(key, missing);
}
float Load(const std::string& key, float missing) {
  return Preferences::Current().GetFloat(key, missing);
}

SystemLanguage LoadLanguage(const std::string& key, SystemLanguage missing) {
  return static_cast<SystemLanguage>(Load(key, static_cast<int>(missing)));
}

void SaveLastVolume(const std::string& name, bool isOn, float volume) {
  Save("LastSaved_Vol_" + name, isOn ? volume : 0.0f);
}

// The loudest three are heard before anybody has signed in, too.
void SaveVolume(const std::string& name, bool isOn, float volume) {
  // The volume is kept as it is even while the sound is off, so switching it on again finds the
  // old level.
  Save(PlayerPrefManager::makeKey("Vol_" + name), volume);
  Save(PlayerPrefManager::makeKey("Vol_" + name + "_On"), isOn);
  if (name == "Master" || name == "BGM" || name == "UI") SaveLastVolume(name, isOn, volume);
}

// Loading also writes: the device's copy of the three is brought in line with this account, even
// when the volume is just the default passed in. Sound counts as on until it has been saved as
// off.
float LoadVolume(const std::string& name, float missing, bool& isOn) {
  isOn = Load(PlayerPrefManager::makeKey("Vol_" + name + "_On"), true);
  const float volume = Load(PlayerPrefManager::makeKey("Vol_" + name), missing);
  if (name == "Master" || name == "BGM" || name == "UI") SaveLastVolume(name, isOn, volume);
  return volume;
}
}  // namespace

// User 42 and the key Vol_BGM give 42_Vol_BGM. The ID is read at each call, so the same setting
// has another key once another account has signed in.
std::string PlayerPrefManager::makeKey(const std::string& key) {
  return UserData_Account::userID() + "_" + key;
}

// Takes the finished key, so for an account's own setting the caller has to pass it through
// makeKey first.
bool PlayerPrefManager::IsExistKey(const std::string& key) {
  return Preferences::Current().Has(key);
}

// Goes beyond the present account: the settings of other accounts, the terms check and the last
// login are deleted with it.
void PlayerPrefManager::ClearSavedDataAll() {
  Preferences::Current().DeleteAll();
}

void PlayerPrefManager::SaveToDisk() {
  Preferences::Current().Save();
}

// Kept as text because numbers above 2147483647 don't fit the int that SetInt is used with here.
void PlayerPrefManager::SaveUint32(const std::string& key, uint32_t value) {
  Preferences::Current().SetString(key, std::to_string(value));
}

// Text that can't be read as a number gives 0, which can't be told from a saved 0.
uint32_t PlayerPrefManager::LoadUInt32(const std::string& key) {
  return ParseNumber<uint32_t>(Preferences::Current().GetString(key)).value_or(0);
}

void PlayerPrefManager::SaveBool(const std::string& key, bool value) {
  Save(key, value);
}

// Note that the argument is the reverse of the default: with opposite false, a key that was never
// saved loads as true.
bool PlayerPrefManager::LoadBool(const std::string& key, bool opposite) {
  return Load(key, !opposite);
}

void PlayerPrefManager::SaveTermsCheck() {
  Save(c_termsKey, true);
}

bool PlayerPrefManager::LoadTermsCheck() {
  return Load(c_termsKey, 0) > 0;
}

// The keys carry no account prefix, so they can be read before it is known who signs in. Both are
// written to disk at once.
void PlayerPrefManager::SaveLastLoginData(const std::string& memberID, uint8_t memberType) {
  Preferences::Current().SetString(c_lastLoginID, memberID);
  Save(c_lastLoginType, int(memberType));
  SaveToDisk();
}

void PlayerPrefManager::LoadLastLoginData(std::string& memberID, uint8_t& memberType) {
  memberID = Preferences::Current().GetString(c_lastLoginID);
  memberType = static_cast<uint8_t>(Load(c_lastLoginType, 0));
}

std::string PlayerPrefManager::LoadLastLoginData() {
  return Preferences::Current().GetString(c_lastLoginID);
}

void PlayerPrefManager::ClearLastLoginData() {
  Preferences::Current().Delete(c_lastLoginID);
  Preferences::Current().Delete(c_lastLoginType);
  SaveToDisk();
}

// Saved twice: for the account, and for the device as the language to use while the account has
// none of its own.
void PlayerPrefManager::SaveLanguageType(SystemLanguage language) {
  Save(makeKey("LanguageType"), static_cast<int>(language));
  Save("LastSaved_LanguageType", static_cast<int>(language));
}

// Falls back in two steps: the account's language, then the one last saved on this device, then
// the default from AppData.
SystemLanguage PlayerPrefManager::LoadLanguageType() {
  return LoadLanguage(makeKey("LanguageType"), LoadLastSavedLanguageType());
}

SystemLanguage PlayerPrefManager::LoadLastSavedLanguageType() {
  return LoadLanguage("LastSaved_LanguageType", AppData::GetDefaultLanguageType());
}

// The type of the default decides which Load is called, so it should match Type: a bool default
// reads an int as a flag, and a plain 0.5 instead of 0.5f would be ambiguous between the
// overloads.
#define SETTING(Type, Name, key, missing)          \
  void PlayerPrefManager::Save##Name(Type value) { \
    Save(makeKey(key), value);                     \
  }                                                \
  Type PlayerPrefManager::Load##Name() {           \
    return Load(makeKey(key), missing);            \
  }
// This macro and the ones below are expanded over lists kept elsewhere, and each is undefined
// afterwards so that the name can be used again. For marks, just the existence of the key counts,
// not its value, and isAtOnce decides whether a mark is written to disk immediately.
PLAYER_SETTINGS(SETTING)
#undef SETTING

#define SETTING(Type, Name, key)                     \
  void PlayerPrefManager::Save##Name(Type value) {   \
    Save(makeKey(key), value);                       \
  }                                                  \
  Type PlayerPrefManager::Load##Name(Type missing) { \
    return Load(makeKey(key), missing);              \
  }
PLAYER_SETTINGS_BY_CALLER(SETTING)
#undef SETTING

#define SETTING(Name)                                            \
  void PlayerPrefManager::SaveCardEnhance##Name(bool value) {    \
    Save(makeKey("Enhance" #Name), value);                       \
  }                                                              \
  bool PlayerPrefManager::LoadCardEnhance##Name(bool opposite) { \
    return Load(makeKey("Enhance" #Name), !opposite);            \
  }
CARD_ENHANCE_SETTINGS(SETTING)
#undef SETTING

#define MARK(Name, parameters, isAtOnce, key, ...)        \
  bool PlayerPrefManager::HasKey##Name parameters {       \
    return IsExistKey(makeKey(Format(key, __VA_ARGS__))); \
  }                                                       \
  void PlayerPrefManager::Save##Name parameters {         \
    Save(makeKey(Format(key, __VA_ARGS__)), true);        \
    if (isAtOnce) SaveToDisk();                           \
  }
PLAYER_MARKS(MARK)
#undef MARK

#define VOLUME(Name)                                                          \
  void PlayerPrefManager::SaveSoundVolume##Name(bool isOn, float volume) {    \
    SaveVolume(#Name, isOn, volume);                                          \
  }                                                                           \
  float PlayerPrefManager::LoadSoundVolume##Name(float missing, bool& isOn) { \
    return LoadVolume(#Name, missing, isOn);                                  \
  }
PLAYER_VOLUMES(VOLUME)
#undef VOLUME

void PlayerPrefManager::SaveLastVolumeMaster(bool isOn, float volume) {
  SaveLastVolume("Master", isOn, volume);
}

void PlayerPrefManager::SaveLastVolumeBGM(bool isOn, float volume) {
  SaveLastVolume("BGM", isOn, volume);
}

void PlayerPrefManager::SaveLastVolumeUI(bool isOn, float volume) {
  SaveLastVolume("UI", isOn, volume);
}

// A result of 0 may also mean that the sound was switched off when it was saved.
float PlayerPrefManager::LoadLastSavedSoundVolumeMaster(float missing) {
  return Load("LastSaved_Vol_Master", missing);
}

float PlayerPrefManager::LoadLastSavedSoundVolumeBGM(float missing) {
  return Load("LastSaved_Vol_BGM", missing);
}

float PlayerPrefManager::LoadLastSavedSoundVolumeUI(float missing) {
  return Load("LastSaved_Vol_UI", missing);
}

// Takes the user number first, while the matching Load takes the type first. Both are integers, so
// swapped arguments would compile and lead to another key. In the key the type comes first both
// times.
void PlayerPrefManager::SaveSelectTestBattleMember(int64_t userNo, uint8_t testBattleType, bool isSelected) {
  Save(makeKey(Format("selectTestBattleMember_{0}_{1}", testBattleType, userNo)), isSelected);
}

bool PlayerPrefManager::LoadSelectTestBattleUnionMember(uint8_t testBattleType, int64_t userNo) {
  return Load(makeKey(Format("selectTestBattleMember_{0}_{1}", testBattleType, userNo)), false);
}

void PlayerPrefManager::SaveNotificationAllowTime(const std::string& id, bool isAllowed) {
  Save(makeKey("NotificationAllowTime_" + id), isAllowed);
}

// Allowed until it has been refused.
bool PlayerPrefManager::LoadNotificationAllowTime(const std::string& id) {
  return Load(makeKey("NotificationAllowTime_" + id), 1) == 1;
}

void PlayerPrefManager::SaveContentsNotificationEnable(const std::string& id, bool isOn) {
  Save(makeKey("ContentsNotificationEnable_" + id), isOn);
}

bool PlayerPrefManager::LoadContentsNotificationEnable(const std::string& id) {
  return Load(makeKey("ContentsNotificationEnable_" + id), 1) == 1;
}

// The chat type itself is the key, without the account prefix, so accounts on this device share
// the choice unless the caller puts the ID in.
void PlayerPrefManager::SaveActivePreviewChatType(const std::string& chatType, bool isOn) {
  Save(chatType, isOn);
}

bool PlayerPrefManager::LoadActivePreviewChatType(const std::string& chatType) {
  return Load(chatType, true);
}

void PlayerPrefManager::SaveLastChat(const std::string& chatType, const std::string& chat) {
  Preferences::Current().SetString(makeKey("LastChat_" + chatType), chat);
}

std::string PlayerPrefManager::LoadLastChat(const std::string& chatType) {
  return Preferences::Current().GetString(makeKey("LastChat_" + chatType));
}

void PlayerPrefManager::SaveAsyncImage(const std::string& key, const std::string& path) {
  Preferences::Current().SetString(key, path);
}

std::string PlayerPrefManager::LoadAsyncImage(const std::string& key) {
  return Preferences::Current().GetString(key);
}

// The prefix keeps these entries apart from those of SaveAsyncImage, so one key can have a path in
// both.
void PlayerPrefManager::SaveAsyncImage_EncodeName(const std::string& key, const std::string& path) {
  SaveAsyncImage("E_" + key, path);
}

std::string PlayerPrefManager::LoadAsyncImage_EncodeName(const std::string& key) {
  return LoadAsyncImage("E_" + key);
}

// The time is stored as text by way of SaveAsyncImage, under a prefix of its own, so it doesn't
// overwrite the path saved for the same image key.
void PlayerPrefManager::SetImageModifiedTime(const std::string& key, const std::string& time) {
  SaveAsyncImage("FileLastModifiedTime_" + key, time);
}

std::string PlayerPrefManager::GetFileModifiedTime(const std::string& key) {
  return LoadAsyncImage("FileLastModifiedTime_" + key);
}
