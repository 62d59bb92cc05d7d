#include "app/open/ContestWindows.h"
#include "app/replies/ReplyRouting.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "support/OpenWar.h"
#include "ui/AsksServer.h"
#include "ui/LobbyPlayer.h"

namespace {
// Wren of the second nation before the windows above the map that tell of the war, number 700.
class WarInfo : public testing::Test, public AsksServer<WarInfo> {
  friend AsksServer<WarInfo>;

 protected:
  WarInfo() { Begin(EWAR_TYPE_NATION_MATCH, EWAR_PLAYING); }

  void Begin(EDEF_WAR_TYPE type, EDEF_WAR_STATE state) {
    OpenWar({.lWarUID = type == EWAR_TYPE_NATION_MATCH ? 700 : 701,
             .strWarTitle = "WAR_TITLE_1",
             .strWarTableName = "1",
             .byWarType = static_cast<uint8_t>(type),
             .byWarState = static_cast<uint8_t>(state),
             .iImPossible_DeckCost = 24,
             .lst_impossible_card_cost = {7},
             .lst_impossible_card_pack = {2},
             .lst_UserCountofJoinbyCountry = {61, 62, 63, 64}});
    WarManager::SetWarRemainTime(600);
    Rest();
    player.server.Asked();
  }
  void Open(std::string_view window, const WinOpenArgs& args = {}) {
    NamedWindows::Open(window, args);
    Rest();
  }
  void Rank(EWAR_RANK_TYPE type, std::vector<TWar_Rank> all, const TWar_Rank& mine = {}) {
    player.server.replies.Put(Rpy_War_Rank{
        .byRet = 1, .byWarRankType = static_cast<uint8_t>(type), .tMyRank = mine, .lst_rank = std::move(all)});
  }
  // The rows of a list are Row_0, Row_1 and so on.
  void CountRows(std::string_view list) {
    auto& content = player.Get<UIScrollContent>(list);
    for (int i = 0; i < content.dataCount(); ++i)
      if (UIScrollCell* row = content.GetScrollCell(i, eOutOfView::LeaveThere))
        row->Owner().SetName("Row_" + std::to_string(i));
  }
  // The kind of ranking that the server was asked for last.
  int AskedFor() const { return player.server.requests.Find<Req_War_Rank>()->byWarRankType; }
  int PictureOf(std::string_view image) const {
    return player.Get<ImageEx>(image).GetKey(player.Get<ImageEx>(image).GetSprite().get());
  }

  LobbyPlayer player{R"(
      <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
      <objectData guid='LimitSeries' path='window/limit-series' type='WinLimitSeriesFilter'/>
      <objectData guid='WarInfo' path='window/war-info' type='WinWarInfo'/>
      <objectData guid='WarRanking' path='window/war-ranking' type='WinWarRanking'/>
      <objectData guid='WarReward' path='window/war-reward' type='WinWarReward'/>
      <objectData guid='WarProfile' path='window/war-profile' type='WinWarProfile'/>
      <objectData guid='Profile' path='window/profile' type='WinProfile'/>)"};
  ReplyRouting replies;  // the game's own
};
}  // namespace

TEST_F(WarInfo, TellsItsTermsAndHowItGoes) {
  const auto nation = [](uint8_t country, int score, uint8_t rank) {
    return TWar_JoinInfo{{.byCountry = country, .iScore = score, .byRank = rank}};
  };
  Rpy_War_Status status{.byRet = 1,
                        .iUser_Atk_Score = 10,
                        .iUser_Def_Score = 20,
                        .iUser_GuardianBattle_Score = 3,
                        .iUnion_Atk_Score = 100,
                        .iUnion_Def_Score = 200,
                        .iUnion_GuardianBattle_Score = 40,
                        .iUnion_GuardianInstall_Score = 5,
                        .lst_nation_score = {nation(4, 50, 2), nation(2, 50, 2), nation(3, 70, 1)}};
  player.server.replies.Put(status);
  Open("WinWarInfo");
  EXPECT_EQ(player.Read("State"), "At war");
  EXPECT_EQ(player.Read("TimeLeft").substr(0, 5), "00:09");
  EXPECT_EQ(player.Read("DeckLimit"), "Up to 24");
  EXPECT_EQ(player.Read("Side"), "Mossmere");
  EXPECT_FALSE(player.Get<ImageEx>("Conditions/Team").IsEnabled());

  const std::string best = player.Read("Nations/Name1");
  EXPECT_EQ(best, "Cinderquay");
  EXPECT_EQ(player.Read("Nations/Name2"), "Mossmere") << "those who are level stand by their numbers";
  EXPECT_EQ(player.Read("Nations/Crew2"), "62 aboard");
  EXPECT_EQ(player.Read("Nations/Score1"), "70 points");
  EXPECT_EQ(player.Read("OwnPlace"), "No. 2");

  Press("Standing/Next");
  EXPECT_EQ(player.Read("Player/Total"), "33 points");
  Press("Standing/Next");
  EXPECT_EQ(player.Read("Union/UnionTotal"), "345 points");

  Press("Series");
  EXPECT_TRUE(player.Sees("LimitSeries"));
  WindowManager::CloseTopMostWindow();
  WindowManager::CloseTopMostWindow();
  player.Wait(1);

  status.lst_nation_score = {nation(2, 90, 1), nation(3, 70, 2)};
  player.server.replies.Put(status);
  Open("WinWarInfo");
  EXPECT_EQ(player.Read("Nations/Name1"), "Mossmere") << "not what was told when the window was last open";
  EXPECT_EQ(player.Read("OwnPlace"), "No. 1");
}

TEST_F(WarInfo, KnowsTeamsAndWhenAllIsOver) {
  Begin(EWAR_TYPE_TEAM_MATCH, EWAR_RESULT_MAINTAIN);
  player.server.replies.Put(Rpy_War_Status{.byRet = 1, .lst_nation_score = {{{.byCountry = 2, .byRank = 1}}}});
  Open("WinWarInfo");
  EXPECT_EQ(player.Read("State"), "Results");
  EXPECT_EQ(player.Read("Side"), "Green Sails");
  EXPECT_EQ(player.Read("Nations/Name1"), "Green Sails");
  EXPECT_FALSE(player.Sees("NationFlag"));
  EXPECT_EQ(PictureOf("Conditions/Team"), 5);
}

TEST_F(WarInfo, RanksNationsByHeight) {
  Rank(EWAR_RANK_COUNTRY, {{.iRank = 3, .iScore = 5, .byCountry = 4},
                           {.iRank = 1, .iScore = 9, .byCountry = 2},
                           {.iRank = 1, .iScore = 9, .byCountry = 1},
                           {.iRank = 4, .byCountry = 3}});
  Open("WinWarRanking");
  EXPECT_EQ(AskedFor(), EWAR_RANK_COUNTRY);
  const auto height = [&](const char* place) { return player.Find(place).GetTransform().AnchoredPosition().y; };
  EXPECT_EQ(height("First"), height("Second"));
  EXPECT_GT(height("Second"), height("Third"));
  EXPECT_GT(height("Third"), height("Fourth"));
  EXPECT_EQ(player.Read("Points3"), "5 points");

  const float before = height("Fourth");
  UserData_War::Recv_Rpy_War_Rank({});
  Rank(EWAR_RANK_COUNTRY, {{}, {}, {}, {.byCountry = 200}});
  Press("PlayerTab");
  Press("NationTab");
  EXPECT_EQ(height("Fourth"), before) << "nobody has a rank yet";
}

TEST_F(WarInfo, RanksPlayersAndUnionsInAllAndAmongTheirOwn) {
  Open("WinWarRanking");
  const struct {
    const char* press;
    EWAR_RANK_TYPE type;
  } c_cases[] = {
      {"PlayerTab", EWAR_RANK_ALL_USER},   {"Own", EWAR_RANK_USER},          {"All", EWAR_RANK_ALL_USER},
      {"UnionTab", EWAR_RNAK_ALL_UNION},   {"Own", EWAR_RANK_UNION},         {"AttackTab", EWAR_RANK_ATK_MEDAL},
      {"DefenceTab", EWAR_RANK_DEF_MEDAL}, {"PlayerTab", EWAR_RANK_ALL_USER}};
  for (const auto& c : c_cases) {
    Rank(c.type,
         {{.iRank = 1,
           .iScore = 7,
           .byCountry = 3,
           .strUserName = "Tern",
           .strUnionName = "Lamps",
           .lUserOrUnionNo = 40}},
         {.iRank = 4, .byCountry = 2, .strUserName = "Wren"});
    Press(c.press);
    EXPECT_EQ(AskedFor(), c.type) << c.press;
  }
  CountRows("Places");
  EXPECT_EQ(player.Read("Row_0/Who"), "Tern");
  EXPECT_EQ(player.Read("Row_0/Union"), "Lamps");
  EXPECT_EQ(player.Read("Row_0/Place"), "") << "he has a cup";
  EXPECT_EQ(PictureOf("Row_0/Side"), 2);
  EXPECT_EQ(player.Read("Mine/Place"), "4");
  EXPECT_FALSE(player.Get<ImageEx>("Mine/Trophy").IsEnabled());
  Press("Row_0");
  EXPECT_EQ(player.server.requests.Find<Req_User_Profile>()->lUserNo, 40);
}

TEST_F(WarInfo, ShowsWhatEachRankBringsAndWhereThePlayerStands) {
  Rank(EWAR_RANK_COUNTRY, {{.iRank = 1, .byCountry = 3}, {.iRank = 2, .byCountry = 2}});
  Open("WinWarReward");
  CountRows("Tiers");
  EXPECT_EQ(player.Read("Row_0/Rank"), "No. 1");
  EXPECT_EQ(player.Read("Own/Side"), "Mossmere");
  EXPECT_EQ(player.Read("Own/Place"), "No. 2") << "of his nation, although the server tells no rank of his own";
  EXPECT_EQ(player.Read("Own/Hundredths"), "");

  const struct {
    size_t all;
    int rank;
    const char* text;
  } c_cases[] = {{250, 30, "12%"}, {101, 1, "0%"}, {80, 30, "30%"}, {100, 7, "7%"}, {0, 0, "0%"}};
  for (const auto& c : c_cases) {
    Rank(EWAR_RANK_ALL_USER, std::vector<TWar_Rank>(c.all), {.iRank = c.rank, .strUserName = "Wren"});
    Press("PlayerTab");
    EXPECT_EQ(player.Read("Own/Hundredths"), c.text) << c.rank << " of " << c.all;
    Press("NationTab");
  }
  Press("PlayerTab");
  CountRows("Tiers");
  EXPECT_EQ(player.Read("Row_1/Rank"), "1~10%");
  EXPECT_TRUE(player.Sees("Row_1/Gain"));
}

TEST_F(WarInfo, ForetellsTheNextGrade) {
  using Grades = std::vector<TWar_Grade_Expectation_Info>;
  const struct {
    const char* what;
    uint8_t grade;
    Grades expected;
    int points, missing;
    const char *next, *toGo;
  } c_cases[] = {
      {"of those that are foretold", 7, {{5, 1'000}, {9, 6'000}, {7, 3'000}}, 1'200, 99, "Helmsman", "1,800"},
      {"beyond them", 7, {{5, 1'000}}, 1'200, 99, "Third Mate", "99"},
      {"one that no table knows", 7, {{99, 2'000}}, 1'200, 99, "Third Mate", "99"},
      {"none", 16, {}, 30'000, 0, nullptr, nullptr}};
  for (const auto& c : c_cases) {
    SCOPED_TRACE(c.what);
    Open("WinWarProfile",
         std::make_shared<WinWarProfileOpenParam>(Rpy_War_Profile{.byCurWarGrade = c.grade,
                                                                  .byExpectation_WarGrade = 8,
                                                                  .iExpectation_WarPoint = c.points,
                                                                  .iNextLevelRemainWarPoint = c.missing,
                                                                  .lst_expectation_war_grade_info = c.expected}));
    EXPECT_EQ(player.Sees("Next"), c.next != nullptr);
    if (c.next) {
      EXPECT_EQ(player.Read("Next/First"), std::string("Next: ") + c.next);
      EXPECT_EQ(player.Read("Missing/First"), c.toGo);
    }
    EXPECT_EQ(player.Read("Expected/Second"), "Third Mate");
    EXPECT_EQ(player.Find("Here").Parent()->FindInside("Name")->Get<Text>()->GetText(),
              MasterTable_TextBase::GetText(MasterTable_WarRank::GetData(c.grade)->nameString));
    WindowManager::CloseTopMostWindow();
    player.Wait(0.5);
  }
}
