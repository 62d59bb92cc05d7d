/*
 * Answers for the game's settings through static functions that read the settings in use, or a
 * default-built object when there are none, so callers needn't check. Lookups by guid, path or
 * class are passed on to the page, window and object lists, and languages to the language list.
 * Init makes these settings current and then prepares the lists, without which lookups by guid or
 * class find nothing. What a particular game decides for itself goes through virtual functions.
 */
#include "framework/settings/AppData.h"

#include <algorithm>
#include <filesystem>

#include "platform/draw/Font.h"
#include "util/ClassName.h"

REGISTER_SCENE_CLASS(AppData)

namespace {
// Settings that are missing, as a whole or in part, are read as empty ones.
template <class T>
const T& OrEmpty(const T* settings) {
  // One object for each type, built at its first use and kept until the program ends, so the
  // reference stays valid. It holds the defaults of the fields, and its Init is never called.
  static const T s_empty;
  return settings ? *settings : s_empty;
}
// The reference doesn't share ownership: it is good only as long as the settings hold their part.
template <class T>
const T& OrEmpty(const std::shared_ptr<T>& settings) {
  return OrEmpty(settings.get());
}
// Without settings this is a plain AppData, so the virtual functions answer with their base
// versions.
const AppData& Current() {
  return OrEmpty(AppData::instance());
}

// An empty folder leaves just the name. An empty name leaves the folder with a separator at its
// end, and an absolute name replaces the folder.
std::string Join(std::string_view folder, std::string_view name) {
  return (std::filesystem::path(folder) / name).string();
}
}  // namespace

void AppData::Init() {
  // First, so that instance() already gives these settings while the parts below are set up.
  AppAssetObjectSingleton::Init();
  if (m_appDataPage) m_appDataPage->Init();
  if (m_appDataObject) m_appDataObject->Init();
  if (m_appDataWindow) m_appDataWindow->Init();
  for (const auto& asset : m_etcData)
    if (asset) asset->Init();
}

void AppData::Release() {
  // Clears the instance only if it is still this one. Old settings released after new ones were
  // set up don't take those out of use.
  AppAssetObjectSingleton::Release();
  if (m_appDataPage) m_appDataPage->Release();
  if (m_appDataObject) m_appDataObject->Release();
  if (m_appDataWindow) m_appDataWindow->Release();
  for (const auto& asset : m_etcData)
    if (asset) asset->Release();
}

// 1280 by 720 unless a derived class overrides appResolution.
Vec2 AppData::RESOLUTION() {
  return Current().appResolution();
}
float AppData::AspectRatio() {
  return RESOLUTION().x / RESOLUTION().y;
}
// The platform's font also serves when there are no settings at all.
std::shared_ptr<const Font> AppData::DefaultFont() {
  return Current().m_defaultFont ? Current().m_defaultFont : Font::Default();
}
std::shared_ptr<Template> AppData::TouchEfx() {
  return Current().m_touchEfx;
}

// Without settings the path is empty, not the default root "Table" that Current() would give. A
// listed type with the folder "Item" gives "Table/Item"; one that isn't listed gives the root
// folder.
std::string AppData::GetMasterTableBasePath(std::string_view type) {
  if (!instance()) return {};
  const AppData& data = *instance();
  // Both names go through PlainClassName, so that they are compared in the same form. The first
  // match counts.
  const auto listed = std::ranges::find(data.m_masterTableData, PlainClassName(type),
                                        [](const MasterTableFolderData& table) { return PlainClassName(table.type); });
  const std::string folder = listed == data.m_masterTableData.end() ? "" : listed->folder;
  return Join(data.m_masterTableRootFolder, folder);
}
// The separator that an empty folder leaves behind isn't doubled: "Table/" and "a.csv" give
// "Table/a.csv". Without settings the file name comes back alone.
std::string AppData::GetMasterTablePath(std::string_view type, std::string_view fileName) {
  return Join(GetMasterTableBasePath(type), fileName);
}

int AppData::GetLanguageCount() {
  return Current().m_languageData.Count();
}
// Goes through the virtual function, so a derived class can choose another language than the
// list's default.
SystemLanguage AppData::GetDefaultLanguageType() {
  return Current().getDefaultLanguageType();
}
// Two kinds of miss: 0 without settings, -1 when the settings don't offer the language. Both end
// as empty texts in GetLanguageName, as 0 also lies outside an empty list.
int AppData::GetLanguageIndex(SystemLanguage langType) {
  return instance() ? instance()->m_languageData.GetLanguageIndex(langType) : 0;
}
SystemLanguage AppData::GetLanguageType(int i) {
  return Current().m_languageData.GetLanguageType(i);
}
std::vector<std::string> AppData::GetLanguageNames() {
  return Current().m_languageData.GetLanguageNames();
}
std::string AppData::GetLanguageName(int i) {
  return Current().m_languageData.GetLanguageName(i);
}
std::string AppData::GetLanguageFilePostfix(int i) {
  return Current().m_languageData.GetLanguageFilePostfix(i);
}
std::string AppData::GetLanguageText(const std::string& idName, const TextArgs& args) {
  return Current().getLanguageText(idName, args);
}
// The base knows no texts: it gives back the id and ignores the arguments. Derived classes
// override it to look texts up.
std::string AppData::getLanguageText(const std::string& idName, const TextArgs&) const {
  return idName;
}

// Uses instance() since Current() is const and the function called here may change the settings.
// Without settings nothing happens.
void AppData::InitSoundVolumeByLastSaved(const SoundVolumes& defVolumes) {
  if (instance()) instance()->initSoundVolumeByLastSaved(defVolumes);
}
void AppData::InitSoundVolumeAfterLogin(const SoundVolumes& defVolumes) {
  if (instance()) instance()->initSoundVolumeAfterLogin(defVolumes);
}
std::string AppData::GetSoundPath(const std::string& soundID) {
  return Current().getSoundPath(soundID);
}
std::string AppData::GetButtonSoundID(eButtonSound type) {
  return Current().getButtonSoundID(type);
}

// Read from the map that Init builds, so it is empty until the page settings are set up.
std::string AppData::GetPagePath(std::string_view guid) {
  return OrEmpty(Current().m_appDataPage).GetPath(guid);
}
std::string AppData::GetWindowPath(std::string_view guid) {
  return OrEmpty(Current().m_appDataWindow).GetPath(guid);
}
std::string AppData::GetObjectPath(std::string_view guid) {
  return OrEmpty(Current().m_appDataObject).GetPath(guid);
}
// Finds only the entry of exactly this class; a base or derived class doesn't match.
std::string AppData::GetPagePath(const ClassInfo* type) {
  return OrEmpty(Current().m_appDataPage).GetPath(type);
}
std::string AppData::GetWindowPath(const ClassInfo* type) {
  return OrEmpty(Current().m_appDataWindow).GetPath(type);
}
std::string AppData::GetPageGuid(const ClassInfo* type) {
  return OrEmpty(Current().m_appDataPage).GetGUID(type);
}
// Null when the guid isn't listed, when its class is unknown, and before Init.
const ClassInfo* AppData::GetWinTypeByGuid(std::string_view guid) {
  return OrEmpty(Current().m_appDataWindow).GetTypeByGuid(guid);
}
const ClassInfo* AppData::GetWinTypeByPath(std::string_view path) {
  return OrEmpty(Current().m_appDataWindow).GetTypeByPath(path);
}
const ClassInfo* AppData::GetPageTypeByGuid(std::string_view guid) {
  return OrEmpty(Current().m_appDataPage).GetTypeByGuid(guid);
}
const ClassInfo* AppData::GetPageTypeByPath(std::string_view path) {
  return OrEmpty(Current().m_appDataPage).GetTypeByPath(path);
}

// The index counts all entries of the list, incomplete ones too. Outside the list, or without page
// settings, the path is empty.
std::string AppData::GetStartPagePath() const {
  const AppDataPage& pages = OrEmpty(m_appDataPage);
  return pages.GetPathByIndex(pages.m_startPageIndex);
}
std::string AppData::GetRestartPagePath() const {
  const AppDataPage& pages = OrEmpty(m_appDataPage);
  return pages.GetPathByIndex(pages.m_restartPageIndex);
}
// This and the getters below read a field of their own instead of the list, so they work before
// Init.
std::string AppData::GetLoadingScreenPath() const {
  return OrEmpty(m_appDataPage).m_loadingScreen.path;
}
std::string AppData::GetNetIndicatorScreenPath() const {
  return OrEmpty(m_appDataPage).m_netIndicatorScreen.path;
}
std::string AppData::GetLogOutMsgScreenPath() const {
  return OrEmpty(m_appDataPage).m_logOutMsgScreen.path;
}
std::string AppData::GetToastMsgPath() const {
  return OrEmpty(m_appDataWindow).m_toastMsg.path;
}
std::string AppData::GetRollingMsgPath() const {
  return OrEmpty(m_appDataWindow).m_rollingMsg.path;
}
std::string AppData::GetScenarioManagerPath() const {
  return OrEmpty(m_appDataDialog).m_scenarioPlayer.path;
}
std::string AppData::GetFingerEffectPath() const {
  return OrEmpty(m_appDataDialog).m_fingerEffect.path;
}
std::string AppData::GetArrowEffectPath() const {
  return OrEmpty(m_appDataDialog).m_arrowEffect.path;
}
std::string AppData::GetSwordScenarioPlayOnceEffectPath() const {
  return OrEmpty(m_appDataDialog).m_swordPlayOnceEffect.path;
}
std::string AppData::GetLightningScenarioPlayOnceEffectPath() const {
  return OrEmpty(m_appDataDialog).m_lightningPlayOnceEffect.path;
}
std::string AppData::GetSmokeScenarioPlayOnceEffectPath() const {
  return OrEmpty(m_appDataDialog).m_smokePlayOnceEffect.path;
}
std::string AppData::GetSmokeScenarioEffectPath() const {
  return OrEmpty(m_appDataDialog).m_smokeEffect.path;
}
