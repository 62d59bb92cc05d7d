#include "framework/texts/MasterTable_TextBase.h"

#include "framework/settings/AppData.h"
#include "framework/texts/UILanguage.h"

std::string MasterTable_TextBase::GetText(const std::string& id, const TextArgs& args) {
  return Instance() ? Instance()->MakeText(id, args) : id;
}

std::string MasterTable_TextBase::GetPureText(const std::string& id) {
  std::string text = id;
  if (Instance()) Instance()->getPureText(id, text);
  return text;
}

const std::string* MasterTable_TextBase::TryGetText(const std::string& id) {
  const MasterData_Text* row = GetData(id);
  return row ? &row->text : nullptr;
}

int MasterTable_TextBase::GetCurrLanguageIndex() {
  return Instance() ? Instance()->m_currLanguageIndex : 0;
}

SystemLanguage MasterTable_TextBase::GetCurrLanguageType() {
  return Instance() ? Instance()->m_currLanguageType : AppDataLanguage::LANGUAGE_DEFAULT;
}

bool MasterTable_TextBase::ReloadTable(int idxLangPack) {
  return Instance() && Instance()->reloadTable(idxLangPack, AppData::GetLanguageType(idxLangPack));
}

bool MasterTable_TextBase::ReloadTable(SystemLanguage language) {
  return Instance() && Instance()->reloadTable(AppData::GetLanguageIndex(language), language);
}

bool MasterTable_TextBase::ReloadTable() {
  auto rows = ReadRows(GetPath());
  if (!rows) return false;
  SetRows(std::move(rows));
  return true;
}

bool MasterTable_TextBase::reloadTable(int idxLangPack, SystemLanguage language) {
  if (idxLangPack == m_currLanguageIndex) return true;
  const int before = std::exchange(m_currLanguageIndex, idxLangPack);
  if (!ReloadTable()) {
    m_currLanguageIndex = before;
    return false;
  }
  m_currLanguageType = language;
  OnTableReloaded(language);
  return true;
}

void MasterTable_TextBase::SetLanguage(SystemLanguage language) {
  m_currLanguageType = language;
  m_currLanguageIndex = AppData::GetLanguageIndex(language);
  UILanguage::Change(language);
}

std::shared_ptr<AsyncOperation> MasterTable_TextBase::doLoadTable(const OpenArgs&) {
  ReloadTable();
  onLoadTableDone();
  return nullptr;
}

void MasterTable_TextBase::onLoadTableDone() {
  MasterTableStringKey::onLoadTableDone();
  OnTableReloaded(m_currLanguageType);
}

void MasterTable_TextBase::OnTableReloaded(SystemLanguage) {
  UILanguage::Change(m_currLanguageType);
}

void MasterTable_TextBase::getPureText(const std::string& id, std::string& text) const {
  if (const MasterData_Text* row = Get(id)) text = row->text;
}

std::string MasterTable_TextBase::MakeText(const std::string& id, const TextArgs& args) const {
  std::string text = id;
  if (!id.empty()) getPureText(id, text);
  if (id.empty() || args.empty()) return text;
  std::vector<FormatArg> values;
  for (const TextArg& arg : args) {
    const MasterData_Text* row = arg.IsText() ? Get(arg.Text()) : nullptr;
    values.push_back(row ? FormatArg(row->text) : arg.Get());
  }
  return TryFormat(text, std::span<const FormatArg>(values)).value_or(id);
}
