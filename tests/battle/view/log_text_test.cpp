#include <gmock/gmock.h>

#include "battle/view/page/BattleLogTextHelper.h"
#include "framework/settings/AppData.h"
#include "platform/draw/Font.h"
#include "util/RichText.h"

TEST(BattleLogText, BreaksLongLinesBetweenWords) {
  const struct {
    std::string text;
    std::vector<std::string> lines;
  } cases[] = {
      {"<color=#F3CF7A>Coal Runner[LB3]</color> falls.", {"<color=#F3CF7A>Coal Runner[LB3]</color> falls."}},
      {"<color=#F3CF7A>Captain's Pudding[R back 2][Neutral][Lv 30]</color> suffers <color=#FF6B5B>132 damage</color> "
       "from Burn.",
       {"<color=#F3CF7A>Captain's Pudding[R back 2][Neutral][Lv 30]</color> ",
        "suffers <color=#FF6B5B>132 damage</color> from Burn."}},
      {"影のロック鳥[L前1][黒][30]はためらい、何もできなかった。このターンは遅い者から行動する。",
       {"影のロック鳥[L前1][黒][30]はためらい、何もで", "きなかった。このターンは遅い者から行動する。"}},
      {"Round 1\nBoth sides are ready.", {"Round 1", "Both sides are ready."}},
      {"", {""}}};
  for (const auto& [text, expected] : cases) {
    std::vector<std::string> lines;
    BattleLogTextHelper::c_instance.SplitText(text, lines);
    EXPECT_EQ(lines, expected);
    for (const std::string& line : lines) EXPECT_LE(AppData::DefaultFont()->Width(RichText(line).Plain(), 20), 444 + 5);
  }
}
