#include <gmock/gmock.h>

#include "model/social/UserData_MyUnionInfo.h"
#include "model/social/UserData_Ranking.h"
#include "model/social/UserData_Union.h"
#include "net/records/Login.h"
#include "net/records/Union.h"
#include "support/AccountPlayer.h"

using testing::ElementsAre;
using testing::Pair;
using Grade = UserData_MyUnionInfo::UNION_MEMBET_TYPE;

namespace {
// One who is in a union; his number has more than 32 bits.
class Unions : public testing::Test {
 protected:
  static constexpr int64_t c_me = 5'000'000'000, c_leader = 7, c_other = 8;

  Unions() {
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = c_me,
                                         .lUnionNo = 3,
                                         .strUnionName = "Gulls",
                                         .iUnionEmblem = 2,
                                         .lst_union_member = {{.lUserNo = c_me, .byMemberType = EUNION_SUB_MASTER},
                                                              {.lUserNo = c_leader, .byMemberType = EUNION_MASTER},
                                                              {.lUserNo = c_other}}});
  }

  static UserData_MyUnionInfo& Mine() { return *UserData_Account::MyUnion(); }
  static void Manage(EUNION_MANAGE_TYPE type, int64_t target) {
    UserData_Account::Recv_Rpy_Union_Member_Supervise(
        {.byManageType = static_cast<uint8_t>(type), .lTargetUserNo = target, .tUnionMember = {.lUserNo = target}});
  }
  static std::vector<std::pair<int64_t, Grade>> Members() {
    std::vector<std::pair<int64_t, Grade>> members;
    for (const auto& member : Mine().GetUnionMemberList()) members.emplace_back(member.lUserNo, member.eMemberType);
    return members;
  }
  static std::vector<int64_t> Numbers(const UserData_Union::ScoutMemberList& players) {
    std::vector<int64_t> numbers;
    for (const auto& player : players) numbers.push_back(player->UserNo);
    return numbers;
  }

  AccountPlayer player{{{"Text_Table.csv", "PID,text\nUNION00116,Ahoy"},
                        {"User_Level_Table.csv", "PID,expBegin,expNext\n1,0,100\n2,100,100"},
                        {"ArenaPoint_Table.csv", "PID,expBegin,expNext\n1,0,50\n2,50,50"},
                        {"Union_Lv_Table.csv", "PID,expBegin,expNext,memberCountMax\n1,0,100,10\n2,100,100,12"},
                        {"Eliminator_Lv_Table.csv", "PID,expBegin,expNext\n0,0,10\n1,10,10"},
                        {"Union_Bonus_Exp_Table.csv", "PID,Bonus_Exp\n7,10"},
                        {"Union_Emblem_Table.csv", "PID,Nation_ID,Resource_Name\n2,1,Gull\n3,1,Tern"},
                        {"War_Rank_Table.csv", "PID,nameString\n1,Deckhand\n4,Mate"},
                        {"Card_Table.csv", "PID,cardName,HP\n410,Leviathan,300"},
                        {"Nation_Table.csv", "PID,Name_String,Eliminator_PID\n2,SARASVA,410"}}};
};
}  // namespace

TEST_F(Unions, ShowWhatTheyAre) {
  EXPECT_EQ(Mine().UnionName(), "Gulls");
  EXPECT_EQ(Mine().MasterUnionEmblem()->Resource_Name, "Gull");
  EXPECT_EQ(Mine().Country(), CBDefine::COUNTRY::SEVENS) << "the login doesn't say";
  EXPECT_EQ(Mine().EliminatorTotalHP(), 0);

  UserData_Account::Recv_Rpy_Union_Info({.iWarPower = 3,
                                         .strReqJoinUnionName = "Terns",
                                         .iMyUnionRank = 5,
                                         .tMyUnionInfo = {.byCountry = 2,
                                                          .iEmblem = 3,
                                                          .byCurMemberCnt = 7,
                                                          .iUnionExp = 150,
                                                          .iGuardianAddHp = 20,
                                                          .iGuardianExp = 10},
                                         .lst_union_member = {{.lUserNo = c_me, .byMemberType = EUNION_MASTER}}});
  EXPECT_EQ(UserData_Account::WarPowerCount(), 3);
  EXPECT_EQ(Mine().ReqJoinUnionName(), "Terns");
  EXPECT_EQ(Mine().MyUnionRank(), 5);
  EXPECT_EQ(Mine().Country(), CBDefine::COUNTRY::SARASVA);
  EXPECT_EQ(Mine().EliminatorTotalHP(), 320);
  EXPECT_EQ(Mine().EliminatorLvData().level(), 1);
  EXPECT_EQ(Mine().UnionBonusString(), "10%");
  EXPECT_EQ(Mine().UnionMemberCountString(), "7/12");
  EXPECT_EQ(Mine().Notice(), "Ahoy") << "nobody has written one";
  EXPECT_TRUE(Mine().IsSoloUnion());

  UserData_Account::Recv_Rpy_Union_Supervise({.strUnionName = "Albatrosses", .byMemberRecruit = 1, .iEmblem = 2});
  EXPECT_EQ(Mine().UnionName(), "Albatrosses");
  EXPECT_EQ(Mine().MasterUnionEmblem()->Resource_Name, "Gull");
  EXPECT_TRUE(Mine().MemberRecruit());
  EXPECT_EQ(Mine().Notice(), "") << "its leader wants none";

  UserData_Account::Recv_Rpy_Union_Search({.lst_union = {{.lUnionNo = 4}, {.lUnionNo = 5, .byCurMemberCnt = 8}}});
  const auto found = UserData_Account::Union()->GetSearchUnionList();
  UserData_Account::Recv_Rpy_Union_List({.lst_union = {{.lUnionNo = 6}}});
  EXPECT_EQ(UserData_Account::Union()->GetSearchUnionList().size(), 1u);
  EXPECT_EQ(found[1]->UnionNo(), 5) << "a page may still show it";
  EXPECT_EQ(found[1]->UnionBonusString(), "0%");
}

TEST_F(Unions, MembersComeGoAndRise) {
  EXPECT_EQ(Mine().MyMemberType(), Grade::SUB_LEADER);
  Manage(EUNION_SUB_LEADER_APPOINT, c_other);
  Manage(EUNION_SUB_LEADER_DISMISS, c_me);
  Manage(EUNION_LEADER_CHANGE, c_other);
  EXPECT_THAT(Members(), ElementsAre(Pair(c_me, Grade::MEMBER), Pair(c_leader, Grade::MEMBER),  //
                                     Pair(c_other, Grade::LEADER)));
  for (int i = 0; i < 2; ++i) Manage(EUNION_USER_JOIN_ACCEPT, 9);
  Manage(EUNION_USER_KICK, c_leader);
  Manage(EUNION_USER_KICK, 99);
  Manage(EUNION_SUB_LEADER_APPOINT, 99);
  EXPECT_THAT(Members(), ElementsAre(Pair(c_me, Grade::MEMBER), Pair(c_other, Grade::LEADER), Pair(9, Grade::MEMBER)));

  // A leader who hasn't been here for long: who sends him away takes his place.
  Manage(EUNION_USER_KICK, c_other);
  EXPECT_THAT(Members(), ElementsAre(Pair(c_me, Grade::LEADER), Pair(9, Grade::MEMBER)));
  EXPECT_EQ(Mine().GetMemberType(c_other), Grade::ERROR);
  EXPECT_EQ(Mine().GetUnionMember(c_other), std::nullopt);
  EXPECT_EQ(Mine().CurMemberCnt(), 2);
}

TEST_F(Unions, MembersAreShownWithWhatTheyHaveReached) {
  UserData_Account::Recv_Rpy_Union_Info(
      {.lst_union_member = {
           {.lUserNo = 1, .iUserExp = 120, .byMemberType = EUNION_MASTER, .byWarGrade = 4, .iBattlePoint = 50},
           {.lUserNo = 2, .byMemberType = 9, .byWarGrade = 99}}});
  const auto members = Mine().GetUnionMemberList();
  EXPECT_EQ(members[0].iUserLv, 2);
  EXPECT_EQ(members[0].iBattleLv, 2);
  EXPECT_EQ(members[0].WarGrade(), 4);
  EXPECT_EQ(members[0].MemberTypeCode(), "UNION00005");
  EXPECT_EQ(members[1].WarGrade(), 1);
  EXPECT_EQ(members[1].MemberTypeCode(), "");

  const struct {
    int64_t seconds;
    uint8_t isLogin;
    const char* code;
    int number;
  } cases[] = {{200'000, 1, "UI00234", 0}, {3 * 86'400 + 5 * 3600, 0, "UI00235", 3}, {90 * 60, 0, "UI00236", 1},
               {86'399, 0, "UI00236", 23}, {59 * 60 + 59, 0, "UI00237", 59},         {30, 0, "UI00237", 1}};
  for (const auto& [seconds, isLogin, code, number] : cases)
    EXPECT_THAT(UserData_MyUnionInfo::UnionMember({.lTime_AfterLastLogin = seconds, .byIsLogin = isLogin})
                    .GetLastLoginTimeString(),
                Pair(code, number))
        << seconds;
}

TEST_F(Unions, LookForPlayers) {
  const auto seen = [](int64_t userNo, int exp, const char* login) {
    return TUnionScoutMember{.lUserNo = userNo, .iUserExp = exp, .byWarGrade = 4, .strLastLoginTime = login};
  };
  const std::vector players{seen(1, 100, "2019-03-04"), seen(5, 300, "2019-03-03"), seen(4, 300, "2019-03-03"),
                            seen(3, 300, "2019-03-04")};
  const UserData_Union& unions = *UserData_Account::Union();
  UserData_Account::Recv_Rpy_Union_Member_ScoutList({.lst_scout_member = players});
  EXPECT_THAT(Numbers(unions.GetScoutMemberList()), ElementsAre(3, 4, 5, 1));
  EXPECT_EQ(unions.GetScoutMemberList()[0]->UserLv, 2);
  EXPECT_EQ(unions.GetScoutMemberList()[0]->WarGradeString(), "Mate");
  UserData_Account::Recv_Rpy_Union_Member_Scout(4);
  UserData_Account::Recv_Rpy_Union_Member_Scout(99);
  EXPECT_THAT(Numbers(unions.GetScoutMemberList()), ElementsAre(3, 5, 1));
  UserData_Account::Recv_Rpy_Union_User_Search({.lst_UnionSearchMember = {seen(6, 0, "")}});
  EXPECT_THAT(Numbers(unions.GetScoutMemberList()), ElementsAre(6));

  UserData_Account::Recv_Rpy_Union_Member_Join_List({.lst_join_member = players});
  EXPECT_THAT(Numbers(unions.GetApplicantsList()), ElementsAre(1, 5, 4, 3)) << "who came first";
  Manage(EUNION_USER_JOIN_ACCEPT, 5);
  Manage(EUNION_USER_JOIN_REJECT, 4);
  Manage(EUNION_USER_KICK, 3);
  EXPECT_THAT(Numbers(unions.GetApplicantsList()), ElementsAre(1, 3));
  EXPECT_EQ(Members().size(), 4u);
}

TEST_F(Unions, AndRankingsEndWithTheLogout) {
  TRank mine;
  EXPECT_FALSE(UserData_Ranking::TryGetMyRank(ERANK_ARENA, mine));
  UserData_Ranking::Recv_Rpy_Rank({.byRankType = ERANK_ARENA, .tMyRank = {.iRank = 40}, .lst_rank = {{}, {}}});
  UserData_Ranking::Recv_Rpy_Rank({.byRankType = ERANK_UNION, .tMyRank = {.iRank = 2}, .lst_rank = {{}}});
  EXPECT_TRUE(UserData_Ranking::TryGetMyRank(ERANK_ARENA, mine));
  EXPECT_EQ(mine.iRank, 40);
  EXPECT_EQ(UserData_Ranking::GetRankingList(ERANK_ARENA).size(), 2u);

  // Shown records take the new ones, and what lies behind them stays.
  UserData_Ranking::Recv_Rpy_Popular_Card_Rank({.lst_card_rank = {{.iRank = 1, .iCardPID = 7}, {.iRank = 2}}});
  UserData_Ranking::Recv_Rpy_Popular_Deck_Rank({.lst_deck_rank = {{.iRank = 1, .lst_deck = {410}}}});
  const auto cards = UserData_Ranking::GetPopularCardRankingList();
  UserData_Ranking::Recv_Rpy_Popular_Card_Rank({.lst_card_rank = {{.iRank = 1, .iCardPID = 410}}});
  EXPECT_EQ(cards[0]->masterCardData()->HP, 300);
  EXPECT_EQ(UserData_Ranking::GetPopularCardRankingList().size(), 2u);
  EXPECT_EQ(UserData_Ranking::GetPopularDeckRankingList()[0]->deckData()[0]->HP, 300);

  UserData_Account::DoLogOut();
  EXPECT_FALSE(UserData_Ranking::TryGetMyRank(ERANK_UNION, mine));
  EXPECT_TRUE(UserData_Ranking::GetPopularCardRankingList().empty());
  EXPECT_EQ(Mine().UnionNo(), 0);
  EXPECT_TRUE(Members().empty());
}
