#pragma once

#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "framework/settings/AppData.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "util/ObjectStream.h"

// The text table of a test, which reads Table/Test_Text_Table and, in other languages, Table/Test_Text_Table_JP and so
// on.
class TestTexts : public MasterTable_TextBase {
  MASTER_TABLE(TestTexts, "Test_Text_Table")
  explicit TestTexts(SystemLanguage language = SystemLanguage::English) { SetLanguage(language); }

  // What such a file holds.
  static std::string File(const std::vector<std::pair<std::string, std::string>>& texts) {
    std::vector<MasterData_Text> rows(texts.size());
    for (size_t i = 0; i < texts.size(); ++i) std::tie(rows[i].PID, rows[i].text) = texts[i];
    const auto bytes = ObjectStream::Write(rows);
    return {bytes.begin(), bytes.end()};
  }

 protected:
  std::string getTableFileName() const override {
    return "Test_Text_Table" + AppData::GetLanguageFilePostfix(m_currLanguageIndex);
  }
};
MASTER_TABLE_FUNCTIONS(TestTexts, inline)
