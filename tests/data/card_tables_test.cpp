/*
 * Checks the card tables against small tables written in the tests themselves. A DataPlayer takes
 * file names with CSV or JSON text, and sometimes loose asset files. The static MasterTable
 * lookups then answer from that text, so the player has to exist before the first lookup and stay
 * in scope until the last. Most tests run a list of cases through one lookup and print the case's
 * numbers on failure. The last one follows a card's keys into other tables and down to its
 * pictures.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/SoundTables.h"
#include "platform/draw/Texture.h"
#include "support/DataPlayer.h"

namespace {
// Encodes a square picture as PNG bytes in a string, the form in which the player takes its files.
// The size is what tells pictures apart later, when only the loaded texture's width can be asked.
std::string PictureFile(int size) {
  const auto png = Picture(size, size).EncodePng();
  return {png.begin(), png.end()};
}
}  // namespace

TEST(CardTables, ScaleWhatCardsHaveByLevelAndRarity) {
  // Factors are thousandths. At level 2 the UC card takes the second entry: 300 * 1500 / 1000 =
  // 450 HP, and 100 * 1333 / 1000 = 133.3, cut to 133 AT. The R card keeps its 300 and 100 at the
  // same level. No factor is given for AG, so it stays 50 throughout.
  DataPlayer player({{"Card_Level_Table.json", R"([{"PID": 1, "expBegin": 0}, {"PID": 2, "expBegin": 100,
                         "statByRarity": [{"HP": 1000, "AT": 1000}, {"HP": 1500, "AT": 1333}]}])"},
                     {"Card_Table.csv", "PID,rarityType,HP,AT,AG\n1,UC,300,100,50\n2,R,300,100,50"}});
  const struct {
    int card, level, hp, at;
  } cases[] = {{1, 1, 300, 100}, {1, 2, 450, 133}, {2, 2, 300, 100}};
  for (const auto& [card, level, hp, at] : cases) {
    int stats[3];
    MasterTable_CardLevel::GetData(level)->GetStat(*MasterTable_Card::GetData(card), stats[0], stats[1], stats[2]);
    EXPECT_THAT(stats, testing::ElementsAre(hp, at, 50)) << card << " at level " << level;
  }
}

TEST(CardTables, OrderCardsByRarity) {
  DataPlayer player(
      {{"Card_Table.csv", "PID,rarityType,rarityAddtional\n1,SR,true\n2,SR,false\n3,UR,false\n4,SR,false"}});
  const auto card = [](int pid) { return MasterTable_Card::GetData(pid); };
  // A negative order puts the first card ahead. Card 1 beats card 2 by its extra rarity mark
  // alone, and UR beats both. Cards 2 and 4 tie with order 0, yet 2 counts as more rare than 4 and
  // not the other way round, so the tie falls to the lower PID. Card 9 has no row: comparing with
  // null gives -1, as any card beats none. A card is never more rare than itself.
  const struct {
    int one, other, order;
    bool isMoreRare;
  } cases[] = {{1, 2, -1, true}, {2, 1, 1, false}, {1, 3, 1, false}, {3, 1, -1, true},
               {2, 4, 0, true},  {4, 2, 0, false}, {2, 9, -1, true}, {2, 2, 0, false}};
  for (const auto& [one, other, order, isMoreRare] : cases) {
    EXPECT_EQ(card(one)->CompareRarity(card(other)), order) << one << " and " << other;
    EXPECT_EQ(card(one)->IsMoreRareThan(card(other)), isMoreRare) << one << " and " << other;
  }
  EXPECT_EQ(card(1)->GetRarityText(), "SR+");
  EXPECT_EQ(card(3)->GetRarityText(), "UR");
}

TEST(CardTables, KnowWhichCardsBelongTogetherAndWhereTheyStand) {
  DataPlayer player(
      {{"Card_Table.csv",
        "PID,cardClass,enableRowFlag,speciesType,rarityType\n"
        "1,sea|song,\"Front, Back\",Human,R\n2,song,None,GodStone,R\n3,Song,All,Human,R\n4,,All,Human,R"}});
  // Cards 1 and 2 share a class because one common name, song, out of card 1's two is enough.
  const auto card = [](int pid) { return MasterTable_Card::GetData(pid); };
  EXPECT_TRUE(card(1)->CheckSameClass(card(2)));
  EXPECT_FALSE(card(1)->CheckSameClass(card(3))) << "classes are compared letter by letter";
  EXPECT_FALSE(card(4)->CheckSameClass(card(4))) << "it has no class";
  EXPECT_FALSE(card(1)->CheckSameClass(nullptr));

  // Card 1 may stand in front and at the back, so of rows 0, 1 and 2 just the middle one is
  // closed. Card 2 has no row at all, which closes it for All.
  const bool isDisabled[] = {card(1)->IsDisablePosRow(0), card(1)->IsDisablePosRow(1), card(1)->IsDisablePosRow(2),
                             card(2)->IsDisablePosRow(Card::eRowFlag::All)};
  EXPECT_THAT(isDisabled, testing::ElementsAre(false, true, false, true));
  // It takes both the GodStone species and the matching rarity: card 2 is R, so asking for SR
  // fails, and card 1 is R but Human.
  EXPECT_TRUE(card(2)->IsLimitBreakMaterialOnlyCard(Card::eRarityType::R));
  EXPECT_FALSE(card(2)->IsLimitBreakMaterialOnlyCard(Card::eRarityType::SR));
  EXPECT_FALSE(card(1)->IsLimitBreakMaterialOnlyCard(Card::eRarityType::R));
}

TEST(CardTables, PriceLimitBreaks) {
  DataPlayer player({{"Card_Limitbreak_Table.csv", "PID,qtyMtrlCard,basicCostPP\n1,1 3 5,1000\n2,1 3,33"}});
  // The list is read from cap 41 upwards. Cap 42 wants 3 cards and each adds a tenth of the basic
  // cost: 1000 + 3 * 100 = 1300. Material-only cards count against that, so one gives 1200 and
  // five give 1000 - 2 * 100 = 800, below the basic cost. Cap 43 wants 5 cards at two tenths each,
  // hence 2000. Caps 40 and 44 lie outside the list and cost the basic amount. Fractions are cut
  // off: 33 + 9.9 gives 42, and 33 - 3.3 gives 29.
  const struct {
    int pid, cap, cntOnlyMaterial, cost;
  } cases[] = {{1, 41, 9, 1000}, {1, 40, 0, 1000}, {1, 42, 0, 1300}, {1, 42, 1, 1200}, {1, 43, 0, 2000},
               {1, 42, 5, 800},  {1, 44, 0, 1000}, {2, 42, 0, 42},   {2, 42, 4, 29}};
  for (const auto& [pid, cap, cntOnlyMaterial, cost] : cases)
    EXPECT_EQ(MasterTable_CardLimitBreak::GetData(pid)->CalcCost(cap, cntOnlyMaterial), cost) << cap;
}

TEST(CardTables, LinkCardsToWhatBelongsToThem) {
  // Card 7 has a row behind each of its keys. Card 8 has a pack without a serial whose series 6 is
  // missing, and card 9 names a pack that doesn't exist.
  DataPlayer player({{"Card_Table.csv", "PID,packPID,limitBreakPID,imageName\n7,1,5,c007\n8,2,0,c008\n9,3,0,c009"},
                     {"Card_Pack_Table.csv", "PID,seriesPID,packSerial\n1,4,P01\n2,6,"},
                     {"Card_PackSeries_Table.csv", "PID,seq\n4,2"},
                     {"Card_Limitbreak_Table.csv", "PID\n5"},
                     {"Card_Skill_Table.json", R"([{"PID": 7}])"},
                     {"VoiceSound_Table.csv", "PID\n7"},
                     {"Card_Evol_Recipe_Table.json", R"([{"PID": 1, "baseCard": {"pid": 7}}])"}},
                    {{"Image/Card/Original/P01/c007.png", PictureFile(8)},
                     {"Image/Card/Figure/P01/card_figure_c007.png", PictureFile(16)},
                     {"Image/Card/Figure/P01/card_figure_c007.xml", "<CardImageFigureInfo faceY='0.8'/>"}});
  const MasterData_Card& card = *MasterTable_Card::GetData(7);
  EXPECT_EQ(card.masterSkill()->PID, 7);
  EXPECT_EQ(card.masterVoice()->PID, 7);
  EXPECT_EQ(card.masterPack()->PID, 1);
  EXPECT_EQ(card.masterLimitBreak()->PID, 5);
  EXPECT_TRUE(card.isEnableEvolution());
  EXPECT_EQ(card.figureImagePath(), "Image/Card/Figure/P01/card_figure_c007.png");
  // The path ends in .asset while the file supplied above ends in .xml, so loading the figure info
  // has to get from one to the other.
  EXPECT_EQ(card.figureInfoPath(), "Image/Card/Figure/P01/card_figure_c007.asset");
  // Widths 8 and 16 prove that the original and the figure aren't mixed up.
  EXPECT_EQ(card.texOriginal()->Width(), 8);
  EXPECT_EQ(card.texFigure()->Width(), 16);
  EXPECT_FLOAT_EQ(card.figureInfo()->faceY(), 0.8F);
  EXPECT_EQ(card.packSeriesPID(), 4);
  EXPECT_EQ(card.seqPackSeries(), 2);

  const MasterData_Card& lone = *MasterTable_Card::GetData(8);
  EXPECT_EQ(lone.cardImagePath(), "Image/Card/Original/c008.png") << "packs may have no folder";
  EXPECT_EQ(lone.texOriginal(), nullptr);
  EXPECT_FALSE(lone.masterSkill() || lone.masterVoice() || lone.masterLimitBreak() || lone.isEnableEvolution());
  EXPECT_EQ(lone.seqPackSeries(), MasterData_CardPack::c_last) << "the series is missing";

  // With no pack there is no folder to build a path from, so the path is empty and nothing is
  // loaded, while the series falls back to c_last.
  const MasterData_Card& packless = *MasterTable_Card::GetData(9);
  EXPECT_EQ(packless.figureInfoPath(), "");
  EXPECT_EQ(packless.figureInfo(), nullptr);
  EXPECT_EQ(packless.packSeriesPID(), MasterData_CardPack::c_last);
}
