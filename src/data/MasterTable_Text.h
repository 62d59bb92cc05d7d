#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "framework/texts/MasterTable_TextBase.h"

// All texts of the game. An id may bring its arguments along: "UI00012^ITEM00005^3" is the text UI00012 with the name
// of an item and a number in it.
class MasterTable_Text : public MasterTable_TextBase {
  MASTER_TABLE(MasterTable_Text, "Text_Table")
  static constexpr char COMBINE_SYMBOL = '^';
  static constexpr std::string_view UNKNOWN = "???";

  MasterTable_Text();

  // What the names of files end with that each language has its own of.
  static std::string GetCurrLanguageFilePostfix();
  // Texts that came later than the game's own and lie over these until the next loading.
  static void UpdateDownloadTextTable(std::span<const uint8_t> bytes);

 protected:
  std::string getTableFileName() const override;
  void getPureText(const std::string& id, std::string& text) const override;
  void OnTableReloaded(SystemLanguage language) override;

 private:
  void updateDownloadTextTable(std::span<const uint8_t> bytes);
};
