#pragma once

#include <string>

#include "framework/core/MasterTableT.h"
#include "framework/core/SystemLanguage.h"
#include "framework/util/TextArg.h"

// A text of the game in one language.
class MasterData_Text : public MasterDataStringKey {
 public:
  std::string text;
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

 protected:
  MasterTable_TextBase();
  std::string tableName() const override { return getTableFileName(); }
  void onLoadTableDone() override;

  virtual std::string getTableFileName() const = 0;
  virtual void getPureText(const std::string& id, std::string& text) const;
  virtual std::string MakeText(const std::string& id, const TextArgs& args) const;
  virtual void OnTableReloaded(SystemLanguage language);
};
