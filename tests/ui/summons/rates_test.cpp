#include <gmock/gmock.h>

#include <cmath>

#include "platform/draw/Text.h"
#include "ui/summons/SummonPlayer.h"
#include "ui/summons/UIGachaRateList.h"

using testing::ElementsAre;

namespace {
class Rates : public testing::Test {
 protected:
  Rates() { player.Open(); }

  void Open(const std::vector<TGacha_Probability>& each, const std::vector<TGacha_Probability>& last = {}) {
    WindowManager::OpenWindow("window/summon-rates",
                              std::make_shared<WinGachaRateTablePopupOpenParam>(Rpy_Gacha_Info{
                                  .iGachaPID = 1, .lst_gacha_probability = each, .lst_gacha_fixed_probability = last}));
    player.Wait(0.5);
  }
  // All that is shown of one kind, each in a line.
  template <class T>
  std::vector<std::string> Read() {
    std::vector<std::string> lines;
    for (const T* shown : player.Find("SummonRates").template FindAllInChildren<T>()) {
      std::string line;
      for (const Text* text : shown->Owner().template FindAllInChildren<Text>())
        if (text->GetText().find('%') != std::string::npos) line += text->GetText();
      lines.push_back(line);
    }
    return lines;
  }

  SummonPlayer player;
};
}  // namespace

// Whatever they add up to. A card that nobody knows is left out, and a rate that is no number is 0.
TEST_F(Rates, AreToldByRarityAndByCard) {
  Open({{101, 60.5f}, {102, 20}, {104, 10}, {109, 0.125f}, {202, std::nanf("")}, {4711, 5}});
  EXPECT_THAT(Read<UIGachaRateTableItem>(), ElementsAre("0.125%", "0%", "0%", "10%", "80.5%"));
  EXPECT_EQ(player.Read("Total"), "90.625%");
  EXPECT_THAT(Read<UIGachaRateTableCell>(), ElementsAre("0.125%", "10%", "0%", "20%", "60.5%"));
  EXPECT_FALSE(player.Sees("Which"));
  player.Press("SummonRates/Close");
  player.Wait(0.5);

  Open({{110, 1}});
  EXPECT_THAT(Read<UIGachaRateTableItem>(), ElementsAre("1%", "0%", "0%", "0%", "0%", "0%")) << "LE, too";
  EXPECT_THAT(Read<UIGachaRateTableCell>(), ElementsAre("1%"));
}

TEST_F(Rates, AddUpToWhatTheyAre) {
  Open({{109, 0.3f}, {209, 0.3f}, {309, 0.3f}, {101, 99.1f}});
  EXPECT_THAT(Read<UIGachaRateGroup>(), ElementsAre("0.9% 0.3%0.3%0.3%", "99.1% 99.1%"));
  EXPECT_EQ(player.Read("Total"), "100%");
}

TEST_F(Rates, OfTheLastCardMayBeOthers) {
  TGachaInfo full = player.Offer(1, 1, EPRIMIUM, 800, {{.byEventType = EURFIXED_EVENT, .byMaxBuyCount = 1}});
  full.byShowFixedRatio = 1;
  player.Hear({player.Offer(2, 1, EPRIMIUM, 80), full});
  Open({{101, 100}}, {{109, 70}, {110, 30}});
  EXPECT_THAT(Read<UIGachaRateTableCell>(), ElementsAre("100%"));
  EXPECT_EQ(player.Read("LastName"), MasterTable_TextBase::GetText("GACHA00043"));
  player.Press("Last");
  player.Wait(0.3);
  EXPECT_THAT(Read<UIGachaRateTableCell>(), ElementsAre("30%", "70%"));
  player.Press("SummonRates/Close");
  player.Wait(0.5);
  Open({{101, 100}}, {{109, 70}, {110, 30}});
  EXPECT_THAT(Read<UIGachaRateTableCell>(), ElementsAre("100%")) << "each time it begins with the usual ones";
}
