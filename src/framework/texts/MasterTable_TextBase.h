#pragma once

#include <string>

#include "framework/settings/AppDataLanguage.h"
#include "framework/tables/MasterTableT.h"
#include "util/TextArg.h"

// A text of the game in one language.
class MasterData_Text : public MasterDataStringKey {
 public:
  std::string text;
  FIELDS_WITH_BASE(MasterDataStringKey, text)
};

// All texts of the game in the player's language. Where there is no text, people see its id.
class MasterTable_TextBase : public MasterTableStringKey<MasterData_Text> {
 public:
  static std::string GetText(const std::string& id, const TextArgs& args = {});
  static std::string GetPureText(const std::string& id);
  static const std::string* TryGetText(const std::string& id);

  static int GetCurrLanguageIndex();
  static SystemLanguage GetCurrLanguageType();
  // False when there are no texts in that language; then the old ones stay.
  static bool ReloadTable(int idxLangPack);
  static bool ReloadTable(SystemLanguage language);

  // Until there are others, texts stay as they were.
  std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs& args) override;

 protected:
  MasterTable_TextBase() : MasterTableStringKey(CurrentRows()) {}
  void SetLanguage(SystemLanguage language);
  std::string tableName() const override { return getTableFileName(); }
  void onLoadTableDone() override;

  virtual std::string getTableFileName() const = 0;
  virtual void getPureText(const std::string& id, std::string& text) const;  // no text leaves it as it is
  virtual std::string MakeText(const std::string& id, const TextArgs& args) const;
  virtual void OnTableReloaded(SystemLanguage language);

  int m_currLanguageIndex = 0;  // in the settings' list
  SystemLanguage m_currLanguageType = AppDataLanguage::LANGUAGE_DEFAULT;

 private:
  static MasterTable_TextBase* Instance() { return static_cast<MasterTable_TextBase*>(instance()); }
  // Nothing links to texts, so they alone can be read again without all other tables. False when there is nothing to be
  // read; then the rows stay.
  bool ReloadTable();
  bool reloadTable(int idxLangPack, SystemLanguage language);
};
