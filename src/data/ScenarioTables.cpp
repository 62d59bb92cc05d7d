/*
 * Finds the pictures and the words of a scenario. Pictures go through one helper, which puts a
 * name into a path and loads the texture. Words come from the script table, whose rows
 * LoadScriptTable exchanges for each scenario, so it has to run before GetDialogScriptText can
 * find that scenario's lines.
 */
#include "data/ScenarioTables.h"

#include "data/MasterTable_Text.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppData.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

namespace {
std::shared_ptr<Texture> LoadPicture(std::string_view path, const std::string& name) {
  // Without this test an empty name would ask for "Image/NPC/Figure/.png".
  return name.empty() ? nullptr : ResourceLoader::Load<Texture>(*TryFormat(path, name));
}
}  // namespace

std::shared_ptr<Texture> MasterTable_Figure::GetCharacterFigureImage(const MasterData_Figure& figure) {
  return LoadPicture(c_characterFigureImagePath, figure.figurePID);
}
std::shared_ptr<Texture> MasterTable_Figure::GetCharacterFaceImage(const MasterData_Figure& figure) {
  return LoadPicture(c_characterFaceImagePath, figure.facePID);
}
std::shared_ptr<Texture> MasterTable_LocalizeImage::GetImage(const MasterData_LocalizeImage& picture) {
  return LoadPicture(MasterTable_Figure::c_characterFigureImagePath, picture.image());
}

// An empty name isn't replaced by the English one; GetImage then gives null.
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

const MasterData_Scenario::Step* MasterData_Scenario::GetStep(int index) const {
  // The sign is tested before the cast, which would turn -1 into a huge index.
  return index >= 0 && index < stepCount() ? &scenarioStepData[static_cast<size_t>(index)] : nullptr;
}

std::string MasterTable_ScenarioScriptText::GetDialogScriptText(const std::vector<std::string>& codes) {
  std::string text;
  // Codes without a row or with an empty text leave no blank line: "a", nothing, "b" becomes
  // "a\nb".
  for (const std::string& code : codes)
    if (const auto* line = GetData(code); line && !line->text.empty()) text += (text.empty() ? "" : "\n") + line->text;
  return text;
}

void MasterTable_ScenarioScriptText::LoadScriptTable(const std::string& name) {
  if (!instance()) return;
  auto& table = static_cast<MasterTable_ScenarioScriptText&>(*instance());
  const std::string language = MasterTable_Text::GetCurrLanguageFilePostfix();
  const std::string file = language.empty() ? name : language + "/" + name;
  // Tests the name and not the file, which is "language/" even when the name is empty.
  table.SetRows(name.empty() ? nullptr : ReadRows(AppData::GetMasterTablePath(StaticClass().name, file)));
}
