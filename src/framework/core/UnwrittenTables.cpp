// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/MasterTableManager.h"
#include "framework/core/MasterTable_TextBase.h"
#include "framework/core/Unwritten.h"
#include "framework/ui/UITextConverter.h"

REGISTER_SCENE_CLASS(UITextConverter)

void MasterTableManager::SetAllTables(ClassList) {
  Unwritten();
}
void MasterTableManager::LoadAllTables() {
  Unwritten();
}
void MasterTableManager::LoadTablesByTypeList(const ClassList&) {
  Unwritten();
}
void MasterTableManager::Clear() {
  Unwritten();
}
void MasterTableManager::ClearExceptSomeTables(const ClassList&) {
  Unwritten();
}

std::string MasterTable_TextBase::GetText(const std::string&, const TextArgs&) {
  return Unwritten();
}
std::string MasterTable_TextBase::GetPureText(const std::string&) {
  return Unwritten();
}
const std::string* MasterTable_TextBase::TryGetText(const std::string&) {
  return Unwritten();
}
int MasterTable_TextBase::GetCurrLanguageIndex() {
  return Unwritten();
}
SystemLanguage MasterTable_TextBase::GetCurrLanguageType() {
  return Unwritten();
}
bool MasterTable_TextBase::ReloadTable(int) {
  return Unwritten();
}
bool MasterTable_TextBase::ReloadTable(SystemLanguage) {
  return Unwritten();
}
MasterTable_TextBase::MasterTable_TextBase() {}
void MasterTable_TextBase::onLoadTableDone() {
  Unwritten();
}
void MasterTable_TextBase::getPureText(const std::string&, std::string&) const {
  Unwritten();
}
std::string MasterTable_TextBase::MakeText(const std::string&, const TextArgs&) const {
  return Unwritten();
}
void MasterTable_TextBase::OnTableReloaded(SystemLanguage) {
  Unwritten();
}

void UITextConverter::SetConvCode(const std::string&, TextArgs) {
  Unwritten();
}
void UITextConverter::SetText(const std::string&) {
  Unwritten();
}
void UITextConverter::SetArgs(TextArgs) {
  Unwritten();
}
void UITextConverter::SetPrefix(const std::string&) {
  Unwritten();
}
void UITextConverter::SetPostfix(const std::string&) {
  Unwritten();
}
void UITextConverter::SetAttachedText(const std::string&) {
  Unwritten();
}
void UITextConverter::SetEmpty() {
  Unwritten();
}
void UITextConverter::SetColor(Color) {
  Unwritten();
}
void UITextConverter::OnLanguageChanged(SystemLanguage) {
  Unwritten();
}

MasterTableManager::~MasterTableManager() = default;
