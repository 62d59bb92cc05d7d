#include "data/ScenarioTables.h"

#include "data/MasterTable_Text.h"
#include "framework/settings/AppData.h"

const std::string& MasterData_LocalizeImage::image() const {
  switch (MasterTable_Text::GetCurrLanguageType()) {
    case SystemLanguage::Korean:
      return imageKOR;
    case SystemLanguage::Japanese:
      return imageJPN;
    default:
      return imageENG;
  }
}

void MasterTable_ScenarioScriptText::LoadScriptTable(const std::string& name) {
  if (!instance()) return;
  auto& table = static_cast<MasterTable_ScenarioScriptText&>(*instance());
  const std::string language = MasterTable_Text::GetCurrLanguageFilePostfix();
  const std::string file = language.empty() ? name : language + "/" + name;
  table.SetRows(name.empty() ? nullptr : ReadRows(AppData::GetMasterTablePath(StaticClass().name, file)));
}
