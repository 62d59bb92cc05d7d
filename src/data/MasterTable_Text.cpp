/*
 * Serves texts in the current language and builds those whose id carries arguments. Such an id is
 * split at COMBINE_SYMBOL, each part is looked up, and the first is used as the format for the
 * rest. Downloaded rows are laid over the loaded ones in the same dictionary, so lookups need not
 * tell them apart.
 */
#include "data/MasterTable_Text.h"

#include "data/MasterDataContext.h"
#include "util/Log.h"
#include "util/ObjectStream.h"

MasterTable_Text::MasterTable_Text() {
  SetLanguage(MasterDataContext::Current().GetLanguageType());
}

std::string MasterTable_Text::GetCurrLanguageFilePostfix() {
  return instance() ? AppData::GetLanguageFilePostfix(GetCurrLanguageIndex()) : "";
}

std::string MasterTable_Text::getTableFileName() const {
  // Uses this object's own language and needs no instance(), unlike GetCurrLanguageFilePostfix,
  // which is empty without one.
  return std::string(StaticClass().file.name) + AppData::GetLanguageFilePostfix(m_currLanguageIndex);
}

void MasterTable_Text::OnTableReloaded(SystemLanguage language) {
  MasterTable_TextBase::OnTableReloaded(language);
  MasterDataContext::Current().SaveLanguageType(language);
}

namespace {
std::vector<std::string> Split(std::string_view id) {
  std::vector<std::string> parts;
  // Empty parts are kept, and the rest after the last sign is added below, so there is always at
  // least one part.
  for (size_t end; (end = id.find(MasterTable_Text::COMBINE_SYMBOL)) != id.npos; id.remove_prefix(end + 1))
    parts.emplace_back(id.substr(0, end));
  parts.emplace_back(id);
  return parts;
}

// For a format that doesn't fit its arguments.
std::string ReplaceNumbers(std::string text, std::span<const std::string> parts) {
  for (size_t i = 0; i < parts.size(); ++i) {
    const std::string number = "{" + std::to_string(i) + "}";
    // Goes on behind the inserted text. Otherwise an argument that contains its own number, such
    // as "{0}", would be replaced forever.
    for (size_t at = 0; (at = text.find(number, at)) != text.npos; at += parts[i].size())
      text.replace(at, number.size(), parts[i]);
  }
  return text;
}
}  // namespace

void MasterTable_Text::getPureText(const std::string& id, std::string& text) const {
  if (id.find(COMBINE_SYMBOL) == id.npos) return MasterTable_TextBase::getPureText(id, text);
  const std::vector<std::string> parts = Split(id);
  // A part that is no known id stands for itself, which lets a plain number like 3 pass as an
  // argument. The result refers to the row or to parts, so parts has to outlive it.
  const auto textOf = [&](const std::string& part) -> const std::string& {
    const MasterData_Text* row = Get(part);
    return row ? row->text : part;
  };
  const std::vector<FormatArg> arguments = [&] {
    std::vector<FormatArg> made;
    for (size_t i = 1; i < parts.size(); ++i) made.emplace_back(textOf(parts[i]));
    return made;
  }();
  const auto made = TryFormat(textOf(parts[0]), std::span(arguments));
  text = made ? *made : ReplaceNumbers(textOf(parts[0]), std::span(parts).subspan(1));
}

void MasterTable_Text::UpdateDownloadTextTable(std::span<const uint8_t> bytes) {
  if (instance()) static_cast<MasterTable_Text*>(instance())->updateDownloadTextTable(bytes);
}

void MasterTable_Text::updateDownloadTextTable(std::span<const uint8_t> bytes) {
  if (!m_dicTable) return;
  Guarded("reading downloaded texts", [&] {
    for (auto& row : ObjectStream::Read<FileRows>(bytes)) {
      if (!row) break;
      // Put hands back the row it replaced. It goes to KeepForThisPage, because dropping it here
      // could leave references to its text dangling.
      if (auto before = m_dicTable->Put(std::move(row))) KeepForThisPage(std::move(before));
    }
  });
}
