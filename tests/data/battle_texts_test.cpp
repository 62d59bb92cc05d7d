/*
 * Plays 200 random battles in each of three languages and checks the texts of their logs.
 * WatchedTexts sits between the log maker and the text table: it fills in texts and notes missing
 * ones and missing arguments. The test gathers the lines of all rounds, reports those faults once
 * per language and then searches the lines for leftovers of formatting.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <iostream>
#include <set>

#include "battle/engine/BattlePlay.h"
#include "battle/engine/RandomDecks.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "data/CardDefine.h"
#include "data/MasterTable_Text.h"
#include "support/GamePlayer.h"

namespace {
// The game's own texts, and what is wrong with how a battle uses them.
class WatchedTexts final : public IBattleLogTextHelper {
 public:
  // Mutable because MakeText is const; a set, so that a fault met in many battles is reported
  // once.
  mutable std::set<std::string> faults;

  std::string MakeText(std::string_view name, std::span<const FormatArg> arguments) const override {
    const std::string id(name);
    const std::string* text = MasterTable_Text::TryGetText(id);
    // More than two digits mark an id, as in UI00040. Other names may lack a text and are shown as
    // they are.
    const bool isId = std::ranges::count_if(id, [](unsigned char c) { return std::isdigit(c); }) > 2;
    if (!text) {
      if (isId) faults.insert("there is no " + id);
      return id;
    }
    // With two arguments, {2} to {9} must not occur in the text. Just the plain form {n} is found.
    for (size_t i = arguments.size(); i < 10; ++i)
      if (text->find("{" + std::to_string(i) + "}") != text->npos)
        faults.insert(id + " lacks argument " + std::to_string(i));
    return MasterTable_Text::GetText(id, TextArgs(arguments.begin(), arguments.end()));
  }
  void SplitText(std::string text, std::vector<std::string>& lines) const override { lines.push_back(std::move(text)); }
  std::string ConvAttrToText(Card::eAttributeType attr) const override { return CardDefine::ConvAttrToText(attr); }
  std::string START_PHASE_COLORTEXT() const override { return {}; }
  std::string ACTION_PHASE_COLORTEXT() const override { return {}; }
  std::string END_PHASE_COLORTEXT() const override { return {}; }
  std::string LEFT_DECK_COLORTEXT() const override { return {}; }
  std::string RIGHT_DECK_COLORTEXT() const override { return {}; }
  std::string DAMAGE_COLORTEXT() const override { return {}; }
  std::string HEAL_COLORTEXT() const override { return {}; }
  std::string STAT_UP_COLORTEXT() const override { return {}; }
  std::string STAT_DOWN_COLORTEXT() const override { return {}; }
};
}  // namespace

// BATTLE_LOGS=1 shows them to whoever wants to read them.
TEST(BattleTexts, SayWhatHappensInBattles) {
  const GamePlayer player;
  MasterTable_Text table;
  table.doLoadTable({});
  for (const SystemLanguage language : {SystemLanguage::English, SystemLanguage::Japanese, SystemLanguage::Korean}) {
    ASSERT_TRUE(MasterTable_Text::ReloadTable(language));
    // New for each language, so faults are reported under the language they came from.
    const WatchedTexts texts;
    std::string log;
    for (uint32_t number = 0; number < 200; ++number) {
      // The number seeds both decks and battle, so the languages describe the same battles.
      const RandomDecks decks(number);
      BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right,
                        {.seed = static_cast<int>(number)});
      battle.MakeBattleRoundLogList(nullptr, texts, nullptr, "");
      for (int round = 0; round < battle.roundCount(); ++round) {
        std::string line;
        // The call returns false after the last line, which ends the loop.
        for (int i = 0; battle.GetRound(round)->battleLogList()->GetBattleLogText(i, line); ++i) log += line + "\n";
      }
    }
    for (const std::string& fault : texts.faults) ADD_FAILURE() << EnumText(language) << ": " << fault;
    // The first five are Korean particles with both forms still written out; one should have been
    // chosen to suit the word before. The last is a doubled opening quote. A failure shows the log
    // from the start of the offending line.
    for (const char* undecided : {"이(가)", "은(는)", "을(를)", "와(과)", "(으)로", "「「"})
      EXPECT_EQ(log.find(undecided), log.npos) << log.substr(log.rfind('\n', log.find(undecided)) + 1, 200);
    if (std::getenv("BATTLE_LOGS")) std::cout << log;
  }
}
