#include <gmock/gmock.h>

#include "data/MapTables.h"
#include "framework/base/TimeEventManager.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/AccountContext.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/ModelContext.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "model/social/UserData_Chat.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/records/Login.h"
#include "platform/draw/Text.h"
#include "support/AccountPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum WarDefine::WAR_STATE;

namespace {
constexpr uint8_t c_nation = EWAR_TYPE_NATION_MATCH, c_team = EWAR_TYPE_TEAM_MATCH;

struct Map : WarMapContext {
  int64_t uid = -1;
  int64_t WarUID() const override { return uid; }
};
struct Notifications : NotificationContext {
  int64_t toldOf = 0;
  void SendWarNotification(const WarSchedule& war) override { toldOf = war.remainTime; }
};

// Somebody of the second nation, of the third of five grades.
class Wars : public testing::Test {
 protected:
  using WarRef = UserData_War::WarRef;
  static constexpr int64_t c_now = 1'514'808'000;

  Wars() {
    SceneObject::Create("clock").Add<TimeEventManager>();
    TimeEventManager::SetServerTime(c_now, false);
    SignIn(3);
  }
  static void SignIn(uint8_t grade, uint8_t country = 2) {
    UserData_Account::Recv_Rpy_GS_Login({.byCountry = country, .byWarGrade = grade, .iWarPoint = 100 * (grade - 1)});
  }

  // Open to all, with room for ten in each of four nations.
  static TWarBase War(int64_t uid, uint8_t type = c_team) {
    return {.lWarUID = uid,
            .strWarTitle = "TITLE",
            .byWarType = type,
            .iMaxJoinUserCount = 10,
            .byWarState = EWAR_PLAYING,
            .byImPossible_WarGrade_Min = 1,
            .byImPossible_WarGrade_Max = 5,
            .lst_UserCountofJoinbyCountry = {1, 2, 3, 4}};
  }
  static void List(std::vector<TWarBase> wars) { UserData_War::Recv_Rpy_War_List(wars); }
  static std::vector<int64_t> TeamWars() {
    std::vector<int64_t> uids;
    for (const WarRef& war : UserData_War::GetTeamWarList()) uids.push_back(war->UID());
    return uids;
  }
  static UserData_WarInfo With(const std::function<void(TWarBase&)>& change, uint8_t type = c_team) {
    TWarBase war = War(1, type);
    change(war);
    return UserData_WarInfo(war);
  }

  AccountPlayer player{{{"Text_Table.csv",
                         "PID,text\nTITLE,The War\nG1,One\nG2,Two\nG3,Three\nG4,Four\nG5,Five\nUI00317,Any\n"
                         "UI00457,from {0}\nUI00458,up to {0}\nUI00460,All"},
                        {"Nation_Table.csv", "PID,Name_String\n0,G5\n1,G1\n2,G2"},
                        {"War_Rank_Table.csv",
                         "PID,nameString,reqRankPoint,nextReqRankPoint\n1,G1,0,100\n2,G2,100,100\n3,G3,200,100\n"
                         "4,G4,300,100\n5,G5,400,100"}}};
  Map map;
  Notifications notifications;
};
}  // namespace

TEST_F(Wars, AreRefreshedWhereTheyAre) {
  EXPECT_TRUE(UserData_War::IsNotExistWar());
  List({War(1), War(2), War(9, c_nation), War(3)});
  EXPECT_THAT(TeamWars(), ElementsAre(1, 2, 3));
  const WarRef third = UserData_War::GetWarInfo(3), nations = UserData_War::CountryWarInfo();
  ASSERT_TRUE(nations);
  EXPECT_EQ(UserData_War::GetWarInfo(9), nations);
  EXPECT_TRUE(UserData_War::IsNationWar(9));
  EXPECT_FALSE(UserData_War::IsNationWar(3));
  EXPECT_FALSE(UserData_War::IsNationWar(4)) << "nobody knows it";

  TWarBase changed = War(3);
  changed.byWarState = EWAR_COUNTING_RESULTS;
  List({War(5), changed, War(9, c_nation), War(10, c_nation), War(4)});
  EXPECT_THAT(TeamWars(), ElementsAre(3, 5, 4)) << "those that stay come first";
  EXPECT_EQ(third->WarState(), WAR_COUNTING_RESULTS) << "windows hold it";
  EXPECT_EQ(nations->UID(), 10) << "there is one at most: the last that is listed";

  List({War(3)});
  EXPECT_FALSE(UserData_War::CountryWarInfo());
  EXPECT_FALSE(UserData_War::IsNotExistWar());
  List({});
  EXPECT_TRUE(UserData_War::IsNotExistWar());
}

TEST_F(Wars, TakeOnWhoeverJoins) {
  List({War(1), War(9, c_nation)});
  UserData_War::Recv_Rpy_War_Join({.lWarUID = 7, .byJoinCountry = 2});
  EXPECT_FALSE(WinMsgBox::IsShown()) << "nobody knows that war";

  const struct {
    int64_t uid;
    uint8_t country;
    std::vector<int> counts;
  } c_cases[] = {{9, 2, {1, 3, 3, 4}}, {9, 4, {1, 3, 3, 5}}, {1, 0, {1, 2, 3, 4}}, {1, 9, {1, 2, 3, 4}}};
  for (const auto& c : c_cases) {
    UserData_War::Recv_Rpy_War_Join({.lWarUID = c.uid, .byJoinCountry = c.country});
    const WarRef war = UserData_War::GetWarInfo(c.uid);
    EXPECT_TRUE(war->IsUserJoin());
    for (int i = 0; i < 4; ++i) EXPECT_EQ(war->GetJoinUserCount(i), c.counts[i]) << c.uid << ": " << i;
    EXPECT_TRUE(WinMsgBox::IsShown());
  }
}

TEST_F(Wars, BringTheTeamAChatOfItsOwn) {
  List({War(1), War(9, c_nation)});
  const auto lines = [] { return UserData_Chat::ChatTextCount(ECHAT_TEAM_WAR, false); };
  UserData_Chat::Recv_Ntf_CS_Chat({.byChatType = ECHAT_TEAM_WAR, .strMsg = "Gull <size=16></size>\nAttack the east"});
  UserData_War::Recv_Rpy_War_Join({.lWarUID = 9});
  EXPECT_GT(lines(), 0) << "it is still his team";
  UserData_War::Recv_Rpy_War_Join({.lWarUID = 1});
  EXPECT_EQ(lines(), 0);
}

TEST_F(Wars, HaveTheStatesThatTheServerTells) {
  const struct {
    uint8_t told;
    WarDefine::WAR_STATE state;
    const char* text;                    // an id
    const char *joined, *open, *closed;  // what the button to it says
  } c_cases[] = {{EWAR_BEFORE_START, WAR_BEFORE_START, "", "UI00258", "UI00256", "UI00257"},
                 {EWAR_BATTLE_READTY, WAR_BATTLE_READTY, "WAR00006", "UI00258", "UI00256", "UI00257"},
                 {EWAR_PLAYING, WAR_PLAYING, "WAR00007", "UI00258", "UI00256", "UI00257"},
                 {EWAR_COUNTING_RESULTS, WAR_COUNTING_RESULTS, "WAR00008", "UI00258", "UI00257", "UI00257"},
                 {4, WAR_RESULT_MAINTAIN, "WAR00009", "WAR00074", "WAR00074", "WAR00074"},
                 {5, WAR_COMPLETE, "", "WAR00074", "WAR00074", "WAR00074"},
                 {6, WAR_DELETE, "", "WAR00074", "WAR00074", "WAR00074"},
                 {7, WAR_NATION_MATCH_FIRST_JOIN, "WAR00029", "UI00258", "UI00256", "UI00257"}};
  SceneObject& label = SceneObject::Create("label");
  Text& text = label.Add<Text>();
  UITextConverter& converter = label.Add<UITextConverter>();
  for (const auto& c : c_cases) {
    SCOPED_TRACE(int{c.told});
    const auto war = [&](bool isJoined, int room) {
      return With([&](TWarBase& told) {
        told.byWarState = c.told;
        told.byUserJoin = isJoined;
        told.iMaxJoinUserCount = room;
      });
    };
    EXPECT_EQ(war(false, 10).WarState(), c.state);
    war(false, 10).SetWarState_Text(converter);
    EXPECT_EQ(text.GetText(), c.text);
    EXPECT_EQ(war(true, 0).GetWarJoinable_TextCode(), c.joined);
    EXPECT_EQ(war(false, 10).GetWarJoinable_TextCode(), c.open);
    EXPECT_EQ(war(false, 0).GetWarJoinable_TextCode(), c.closed);
  }
  TWarBase told = War(1);
  told.lRemainTime = 90;
  EXPECT_EQ(UserData_WarInfo(told).WarTargetEndTime(), c_now + 90);
}

TEST_F(Wars, AdmitWhomTheyHaveRoomFor) {
  const struct {
    const char* who;
    uint8_t type, lowest, highest;
    std::vector<int> joined;
    bool isAdmitted;
  } c_cases[] = {{"one place left in all teams", c_team, 1, 5, {10, 10, 10, 9}, true},
                 {"none", c_team, 1, 5, {10, 10, 10, 10}, false},
                 {"one team is too large", c_team, 1, 5, {0, 40, 0, 0}, false},
                 {"no teams", c_team, 1, 5, {}, false},
                 {"the own nation has room", c_nation, 1, 5, {10, 9, 10, 10}, true},
                 {"it hasn't", c_nation, 1, 5, {0, 10, 0, 0}, false},
                 {"it isn't listed", c_nation, 1, 5, {0}, false},
                 {"just high enough", c_nation, 3, 5, {0, 0, 0, 0}, true},
                 {"too low", c_nation, 4, 5, {0, 0, 0, 0}, false},
                 {"just low enough", c_team, 1, 3, {0, 0, 0, 0}, true},
                 {"too high", c_team, 1, 2, {0, 0, 0, 0}, false}};
  for (const auto& c : c_cases) {
    const UserData_WarInfo war = With(
        [&](TWarBase& told) {
          told.byImPossible_WarGrade_Min = c.lowest;
          told.byImPossible_WarGrade_Max = c.highest;
          told.lst_UserCountofJoinbyCountry = c.joined;
        },
        c.type);
    EXPECT_EQ(war.IsJoinable(), c.isAdmitted) << c.who;
  }
  SignIn(3, 0);
  EXPECT_FALSE(UserData_WarInfo(War(1, c_nation)).IsJoinable()) << "he has no nation";
  EXPECT_TRUE(UserData_WarInfo(War(1)).IsJoinable());
}

TEST_F(Wars, OfTeamsLeaveNoTimeForOthers) {
  const struct {
    const char* why;
    uint8_t type, state;
    bool isJoined, isRewarded, isBusy;
  } c_cases[] = {{"not his", c_team, EWAR_PLAYING, false, false, false},
                 {"in the middle of it", c_team, EWAR_PLAYING, true, false, true},
                 {"a reward waits for him", c_team, 4, true, false, true},
                 {"he has it", c_team, 4, true, true, false},
                 {"over", c_team, 5, true, false, false},
                 {"of nations", c_nation, EWAR_PLAYING, true, false, false}};
  for (const auto& c : c_cases) {
    TWarBase other = War(2, c.type);
    other.byWarState = c.state;
    other.byUserJoin = c.isJoined;
    other.byRecvReward = c.isRewarded;
    List({War(1), other});
    EXPECT_EQ(UserData_War::IsJoiningAnotherWar(1), c.isBusy) << c.why;
    EXPECT_EQ(UserData_War::GetWarInfo(1)->IsJoinable(), !c.isBusy) << c.why;
    EXPECT_FALSE(UserData_War::IsJoiningAnotherWar(2)) << "a war doesn't stand in its own way";
  }
}

TEST_F(Wars, SayInWordsWhomTheyAdmit) {
  const struct {
    uint8_t lowest, highest;
    const char* text;
  } c_grades[] = {{1, 5, "All"},      {3, 3, "Three"}, {1, 4, "up to Four"}, {2, 5, "from Two"},
                  {2, 4, "Two~Four"}, {0, 5, "All"},   {5, 5, "Five"}};
  for (const auto& c : c_grades)
    EXPECT_EQ(With([&](TWarBase& told) {
                told.byImPossible_WarGrade_Min = c.lowest;
                told.byImPossible_WarGrade_Max = c.highest;
              }).GetWarGradeCondition(),
              c.text);
  const auto cost = [](int limit) {
    return With([=](TWarBase& told) { told.iImPossible_DeckCost = limit; }).GetLimitDeckCostString();
  };
  EXPECT_EQ(cost(29), "up to 29");
  EXPECT_EQ(cost(30), "Any");

  EXPECT_EQ(UserData_WarInfo(War(1, c_nation)).GetCountryName(CBDefine::COUNTRY::SARASVA), "G2");
  EXPECT_EQ(UserData_WarInfo(War(1)).GetCountryName(CBDefine::COUNTRY::SARASVA), "TEAMNAME_00002");
  EXPECT_EQ(UserData_WarInfo(War(1)).GetCountryName(CBDefine::COUNTRY::NONE), "TEAMNAME_00000");
}

TEST_F(Wars, CountThePlayersBattlesWhileTheyLast) {
  UserData_War::SetCurBattleJoinCnt(2);
  List({War(1)});
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 0) << "no map is open";
  map.uid = 1;
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 2);
  TWarBase over = War(1);
  over.byWarState = EWAR_COUNTING_RESULTS;
  List({over});
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 0);
  List({});
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 0);
}

TEST_F(Wars, TellWhichPacksMustStayAway) {
  TWarBase war = War(1);
  war.lst_impossible_card_pack = {4, 7};
  List({war});
  const auto args = WinLimitSeriesFilterOpenParam::CreateWarLimitSeriesOpenParam(1);
  ASSERT_TRUE(args);
  EXPECT_THAT(args->lstLimitPackPID, ElementsAre(4, 7));
  EXPECT_FALSE(args->isWriteMode);
  EXPECT_FALSE(WinLimitSeriesFilterOpenParam::CreateWarLimitSeriesOpenParam(2));
}

TEST_F(Wars, KeepWhatTheServerHasToldLast) {
  EXPECT_FALSE(UserData_War::WarRankList());
  Rpy_War_Rank ranks{.byWarRankType = EWAR_RANK_ALL_USER, .tMyRank = {.iRank = 140}};
  ranks.lst_rank.resize(150);
  UserData_War::Recv_Rpy_War_Rank(ranks);
  UserData_War::Recv_Rpy_War_Rank({.byWarRankType = EWAR_RANK_COUNTRY, .lst_rank = {{.iRank = 1}}});
  const UserData_WarRankList& kept = *UserData_War::WarRankList();
  EXPECT_EQ(kept.GetWarRankList(EWAR_RANK_ALL_USER).size(), 100u);
  EXPECT_EQ(kept.GetIWarRankList(EWAR_RANK_ALL_USER).iRank, 140);
  EXPECT_EQ(kept.GetWarRankList(EWAR_RANK_COUNTRY).size(), 1u);
  EXPECT_THAT(kept.GetWarRankList(EWAR_RANK_ATK_MEDAL), IsEmpty());
  ranks.lst_rank.resize(40);
  ranks.tMyRank.iRank = 3;
  UserData_War::Recv_Rpy_War_Rank(ranks);
  EXPECT_EQ(kept.GetWarRankList(EWAR_RANK_ALL_USER).size(), 40u);
  EXPECT_EQ(kept.GetIWarRankList(EWAR_RANK_ALL_USER).iRank, 3);

  UserData_War::Recv_Rpy_War_Recommend_Join_BasePos({.byDeclareAtk = 1, .lst_recommend_join_basepos = {{}, {}}});
  const UserData_WarRecommend& bases = UserData_War::WarRecommend();
  EXPECT_TRUE(bases.IsDeclareAtk());
  EXPECT_EQ(bases.GetRecommendBaseInfoList().size(), 2u);
  UserData_War::SetEmptyRecommend();
  EXPECT_TRUE(bases.IsEmpty());
  EXPECT_FALSE(bases.IsDeclareAtk());
  UserData_War::Recv_Rpy_War_Cur_Join_BasePos({.byDeclareAtk = 2, .byDeclareDef = 1, .lst_cur_join_basepos = {{}}});
  EXPECT_FALSE(bases.IsEmpty());
  EXPECT_FALSE(bases.IsDeclareAtk()) << "only 1 says so";
  EXPECT_TRUE(bases.IsDeclareDef());
  EXPECT_THAT(bases.GetRecommendBaseInfoList(), IsEmpty());
  EXPECT_EQ(bases.GetJoinedBaseInfoList().size(), 1u);

  UserData_War::Recv_Rpy_War_Battle_Join_UserList(
      {.lst_userlist = {{.byWarGrade = 2, .strUserName = "Tern"}, {.byWarGrade = 9, .strUserName = "Wren"}}});
  const auto users = UserData_War::WarBattleJoinUserList().GetWarBattleJoinUserList();
  ASSERT_EQ(users.size(), 2u);
  EXPECT_EQ(users[0].warGrade, MasterTable_WarRank::GetData(2));
  EXPECT_FALSE(users[1].warGrade);

  UserData_War::Recv_Rpy_War_Reward(true);
  EXPECT_FALSE(UserData_War::WarResultInfo());
  UserData_War::Recv_Rpy_War_Finish_Result({.byGuardianDestroyMedalTake = 1, .byRewardRecv = 2});
  EXPECT_TRUE(UserData_War::WarResultInfo()->GuardianDestroyMedalTake());
  EXPECT_FALSE(UserData_War::WarResultInfo()->RewardRecv()) << "only 1 says so";
  UserData_War::Recv_Rpy_War_Reward(true);
  EXPECT_TRUE(UserData_War::WarResultInfo()->RewardRecv());
}

TEST_F(Wars, AreForgottenWithTheirPlayer) {
  List({War(1)});
  const WarRef war = UserData_War::GetWarInfo(1);
  UserData_Account::DoLogOut();
  EXPECT_FALSE(UserData_War::GetWarInfo(1));
  EXPECT_TRUE(UserData_War::IsNotExistWar());
  UserData_Account::Release();
  List({War(1)});
  UserData_War::SetCurBattleJoinCnt(1);
  UserData_War::Recv_Rpy_War_Join({.lWarUID = 1});
  EXPECT_TRUE(UserData_War::IsNotExistWar());
  EXPECT_TRUE(UserData_War::WarRecommend().GetJoinedBaseInfoList().empty());
  EXPECT_FALSE(war->IsUserJoin());
}

// Points lead up to the 13th grade; those above it come from the server alone.
TEST(WarGrades, FollowThePointsUpToThe13th) {
  std::string table = "PID,nameString,reqRankPoint,nextReqRankPoint,deckQty";
  for (int grade = 1; grade <= 16; ++grade)
    table += Format("\n{0},G{0},{1},100,{2}", grade, 100 * (grade - 1), 20 + grade);
  AccountPlayer player({{"War_Rank_Table.csv", table}});
  const struct {
    const char* what;
    uint8_t grade;
    int points, then;      // the points, before and after
    int grown;             // the grade that a message about them tells
    int asked;             // and the one that is seen whenever somebody asks
    const char* progress;  // towards the next one
  } c_cases[] = {{"to the next", 1, 50, 120, 2, 2, "20/100"},      {"the 13th", 12, 1'150, 1'200, 13, 13, "1200"},
                 {"not beyond", 12, 1'150, 1'520, 13, 13, "1520"}, {"back from it", 13, 1'200, 1'150, 13, 12, "50/100"},
                 {"the best stay", 14, 1'300, 0, 14, 14, "0"},     {"nothing", 5, 410, 410, 5, 5, "10/100"}};
  for (const auto& c : c_cases) {
    SCOPED_TRACE(c.what);
    UserData_WarRank rank(c.points, c.grade);
    const UserData_WarRank::Change change = rank.AddWarPoint(c.then - c.points);
    EXPECT_EQ(change.prevRank->PID, c.grade);
    EXPECT_EQ(change.rank->PID, c.grown);
    EXPECT_EQ(rank.GetWarRankMasterData()->PID, c.asked);
    EXPECT_EQ(rank.GetNextWarRankString(), c.progress);
  }
  UserData_WarRank best(1'300, 13);
  EXPECT_TRUE(HasRisen(best.AddWarPoint(100, 15)));
  EXPECT_EQ(best.GetWarRankMasterData()->PID, 15);
  EXPECT_FALSE(HasRisen(best.AddWarPoint(100, 14))) << "others have done better";

  UserData_WarRank rank(0, 3);
  EXPECT_EQ(rank.warRankMax(), 3);
  for (const auto& [told, most] : {std::pair{5, 5}, {2, 5}, {99, 5}}) {
    rank.SetWarGrade(static_cast<uint8_t>(told));
    EXPECT_EQ(rank.warRankMax(), most) << "how many decks he may have doesn't shrink";
  }
}
