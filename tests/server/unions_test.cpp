#include "server/unions/Unions.h"

#include "model/social/UserData_MyMailList.h"
#include "model/social/UserData_Union.h"
#include "net/records/Friend.h"
#include "net/records/Mail.h"
#include "server/KnownAccount.h"
#include "server/neighbours/Calls.h"
#include "server/neighbours/Neighbour.h"

namespace {
class UnionsTest : public AccountTest {
 protected:
  UnionsTest() {
    ReadLists();
    bobs.SignIn("Bob");
    caller.Ask(Req_Login{.strUserID = std::string("Ann")});
    bobs.Ask(Req_Login{.strUserID = std::string("Bob")});
  }

  static Rpy_Union_Info Look(Caller& who) { return who.Ask(Req_Union_Info{}); }
  int Join(Caller& who, int64_t no) { return who.Ask(Req_Union_Join{no}).byRet; }
  static int Manage(Caller& who, EUNION_MANAGE_TYPE what, int64_t player) {
    return who.Ask(Req_Union_Member_Supervise{static_cast<uint8_t>(what), player}).byRet;
  }
  // As Ann's game does it, which must then know the same members as the server.
  int Manage(EUNION_MANAGE_TYPE what, int64_t player) {
    UserData_Union game;
    game.MyUnionInfo()->Recv_Rpy_Union_Info(Look(caller));
    const auto reply = caller.Ask(Req_Union_Member_Supervise{static_cast<uint8_t>(what), player});
    if (reply.byRet == EUNION_RESULT_SUCCESS) game.Recv_Rpy_Union_Member_Supervise(reply);
    std::map<int64_t, int> known, told;
    for (const auto& each : game.MyUnionInfo()->GetUnionMemberList())
      known[each.lUserNo] = static_cast<int>(each.eMemberType);
    for (const TUnionMember& each : Look(caller).lst_union_member) told[each.lUserNo] = each.byMemberType;
    EXPECT_EQ(known, told);
    return reply.byRet;
  }
  void LetBobIn() {
    EXPECT_EQ(Join(bobs, Unions::Of(db, no)), EUNION_RESULT_SUCCESS);
    EXPECT_EQ(Manage(EUNION_USER_JOIN_ACCEPT, bob), EUNION_RESULT_SUCCESS);
  }

  const int64_t bob = MakePlayer("Bob");
  Caller bobs{transport, desk};
};
}  // namespace

TEST_F(UnionsTest, EverybodyBeginsAloneAndIsNeverWithout) {
  const Rpy_Union_Info mine = Look(caller);
  EXPECT_EQ(mine.tMyUnionInfo.strUnionName, "Ann");
  EXPECT_EQ(mine.tMyUnionInfo.strMasterName, "Ann");
  ASSERT_EQ(mine.lst_union_member.size(), 1u);
  EXPECT_EQ(mine.lst_union_member[0].byMemberType, EUNION_MASTER);
  EXPECT_EQ(caller.Ask(Req_Union_Quit{}).byRet, EUNION_RESULT_CAN_NOT_QUIT_ONLY_PERSONAL);
  EXPECT_EQ(Join(caller, mine.tMyUnionInfo.lUnionNo), EUNION_RESULT_ALREADY_JOIN);

  LetBobIn();
  EXPECT_EQ(db.Get<int>("SELECT count(*) FROM unions WHERE name = 'Bob'"), 0) << "without anybody it ended";
  EXPECT_EQ(Look(bobs).tMyUnionInfo.lUnionNo, mine.tMyUnionInfo.lUnionNo);
  EXPECT_EQ(caller.Ask(Req_Union_Quit{}).byRet, EUNION_RESULT_CAN_NOT_QUIT_MASTER);
  EXPECT_EQ(bobs.Ask(Req_Union_Quit{}).byRet, EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Look(bobs).tMyUnionInfo.strUnionName, "Bob");
  EXPECT_EQ(Look(caller).lst_union_member.size(), 1u);
}

TEST_F(UnionsTest, LeadersDecideWhoIsWhat) {
  LetBobIn();
  EXPECT_EQ(Manage(bobs, EUNION_USER_KICK, no), EUNION_RESULT_NOT_PERMISSION);
  EXPECT_EQ(Manage(bobs, EUNION_SUB_LEADER_APPOINT, bob), EUNION_RESULT_NOT_PERMISSION);
  EXPECT_EQ(Manage(EUNION_SUB_LEADER_APPOINT, bob), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Manage(bobs, EUNION_USER_KICK, no), EUNION_RESULT_MASTER_KICK_NOT_OVER_10DAYS);
  EXPECT_EQ(Manage(bobs, EUNION_LEADER_CHANGE, bob), EUNION_RESULT_NOT_PERMISSION) << "the lead isn't his to take";
  EXPECT_EQ(Manage(EUNION_LEADER_CHANGE, no), EUNION_RESULT_NOT_PERMISSION) << "she has it";
  EXPECT_EQ(Manage(bobs, EUNION_SUB_LEADER_DISMISS, bob), EUNION_RESULT_SUCCESS) << "his own wish";
  EXPECT_EQ(Manage(EUNION_LEADER_CHANGE, bob), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(bobs.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail.at(0).strText, "MAIL_HELM_2^Ann")
      << "he may not be here";
  EXPECT_EQ(Manage(EUNION_LEADER_CHANGE, no), EUNION_RESULT_NOT_PERMISSION);
  EXPECT_EQ(Manage(bobs, EUNION_SUB_LEADER_APPOINT, no), EUNION_RESULT_SUCCESS);
  time.WindOn(11 * 86400);
  EXPECT_EQ(Manage(EUNION_USER_KICK, bob), EUNION_RESULT_MASTER_KICK_NOT_OVER_10DAYS) << "he has never left";
  bobs.Leave();
  EXPECT_EQ(Manage(EUNION_USER_KICK, bob), EUNION_RESULT_MASTER_KICK_NOT_OVER_10DAYS) << "he was here just now";
  time.WindOn(11 * 86400);
  EXPECT_EQ(Manage(EUNION_USER_KICK, bob), EUNION_RESULT_SUCCESS) << "he hasn't been seen for long";
  EXPECT_EQ(Look(caller).tMyUnionInfo.strMasterName, "Ann");
}

TEST_F(UnionsTest, WhoeverIsSentAwayHearsOfItOnce) {
  LetBobIn();
  EXPECT_TRUE(Unions::LastNews(At(bob))) << "he is in";
  Look(bobs);
  EXPECT_FALSE(Unions::LastNews(At(bob)));
  Unions::SetGrade(db, bob, EUNION_SUB_MASTER);
  Unions::Apply(db, MakePlayer("Eve"), Unions::Of(db, no), time.Now());
  const int64_t request = Unions::LastNews(At(bob));
  EXPECT_EQ(Manage(EUNION_USER_KICK, bob), EUNION_RESULT_SUCCESS);
  EXPECT_GT(Unions::LastNews(At(bob)), request) << "or the list at which he looks wouldn't ask";
  EXPECT_EQ(bobs.Ask(Req_Union_List{}).byRet, EUNION_RESULT_NEW_CREATE);
  EXPECT_EQ(bobs.Ask(Req_Union_List{}).byRet, EUNION_RESULT_SUCCESS);
}

TEST_F(UnionsTest, InvitationsComeByMailAndOpenTheDoor) {
  EXPECT_EQ(caller.Ask(Req_Union_Supervise{"Gale", 0, 1, "Hands off"}).byRet, EUNION_RESULT_SUCCESS);
  const int64_t hers = Unions::Of(db, no);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_NOT_PERMISSION) << "it takes nobody";
  const auto found = caller.Ask(Req_Union_User_Search{"bo"}).lst_UnionSearchMember;
  EXPECT_TRUE(std::ranges::count(found, bob, &TUnionScoutMember::lUserNo));
  EXPECT_EQ(caller.Ask(Req_Union_User_Search{"b"}).byRet, EUNION_RESULT_FIND_USER_LENGTH_ERROR);
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_SUCCESS);
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_ALREADY_SCOUT_USER);
  const TMail mail = bobs.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail.at(0);
  EXPECT_EQ(mail.iMoveContents, hers);
  EXPECT_EQ(UserData_Mail(mail, false).UnionName, "Gale");
  EXPECT_EQ(bobs.Ask(Req_Union_Join{mail.iMoveContents}).lUnionNo, 0) << "he waits for nobody";
  EXPECT_EQ(Unions::Of(db, bob), hers);
}

TEST_F(UnionsTest, NobodyIsInvitedTwiceADayByTheSamePlayer) {
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_SUCCESS);
  Unions::Leave(At(no), no);  // and begins a new union
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_ALREADY_SCOUT_USER);
  EXPECT_EQ(caller.Ask(Req_Union_User_Search{"Bob"}).byRet, EUNION_RESULT_NOT_FINT_USER) << "nor is he offered";
  time.WindOn(86400);
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_SUCCESS);
}

TEST_F(UnionsTest, WhoeverPutsAnInvitationAwayIsAskedAgainAnotherDay) {
  const auto invite = [&] { return caller.Ask(Req_Union_Member_Scout{bob}).byRet; };
  const auto letters = [&] { return bobs.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail; };
  const auto putAway = [&](int64_t letter) { return bobs.Ask(Req_Mail_Recv{letter}).byRet; };
  const int64_t eve = MakePlayer("Eve");
  Unions::Join(db, eve, Unions::Of(db, no));
  Unions::SetGrade(db, eve, EUNION_SUB_MASTER);
  Caller eves(transport, desk);
  eves.SignIn("Eve");

  EXPECT_EQ(invite(), EUNION_RESULT_SUCCESS);
  time.WindOn(86400);
  EXPECT_EQ(invite(), EUNION_RESULT_ALREADY_SCOUT_USER) << "he still has the letter";
  EXPECT_EQ(putAway(letters().at(0).lUID), 1);
  EXPECT_EQ(eves.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_ALREADY_SCOUT_USER) << "no means them all";
  time.WindOn(86400);
  EXPECT_EQ(invite(), EUNION_RESULT_SUCCESS);
  const int64_t letter = letters().at(0).lUID;
  EXPECT_EQ(Join(bobs, Unions::Of(db, no)), EUNION_RESULT_SUCCESS);
  EXPECT_TRUE(letters().empty()) << "he has said yes";
  EXPECT_EQ(putAway(letter), 1) << "his game still has it";
  EXPECT_EQ(bobs.Ask(Req_Union_Quit{}).byRet, EUNION_RESULT_SUCCESS);
  EXPECT_EQ(eves.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_SUCCESS) << "that was no refusal";
}

TEST_F(UnionsTest, WhoeverLeavesHisUnionCanFollowAnInvitation) {
  const int64_t eve = MakePlayer("Eve");
  Unions::ComeIn(At(eve));
  Unions::Join(db, bob, Unions::Of(db, eve));
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{bob}).byRet, EUNION_RESULT_SUCCESS);
  const int64_t hers = Unions::Of(db, no);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_CAN_JOIN_ONLY_PERSONAL) << "so he leaves";
  EXPECT_EQ(bobs.Ask(Req_Union_Quit{}).byRet, EUNION_RESULT_SUCCESS);
  EXPECT_EQ(bobs.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail.at(0).iMoveContents, hers) << "he has kept the letter";
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Unions::Of(db, bob), hers);
}

TEST_F(UnionsTest, WhoeverAnswersTooLateHearsWhatHasBecomeOfTheRequest) {
  const int64_t hers = Unions::Of(db, no);
  const auto letIn = [&] { return caller.Ask(Req_Union_Member_Supervise{EUNION_USER_JOIN_ACCEPT, bob}).byManageType; };
  EXPECT_EQ(letIn(), EUNION_USER_JOIN_REJECT) << "he hasn't asked";
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
  Unions::Join(db, bob, hers);  // a deputy has let him in
  EXPECT_EQ(letIn(), EUNION_USER_JOIN_ACCEPT);
  EXPECT_EQ(Unions::Of(db, bob), hers);
}

TEST_F(UnionsTest, NobodyIsAskedWithoutEnd) {
  const int64_t hers = Unions::Of(db, no);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Manage(EUNION_USER_JOIN_REJECT, bob), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_NOT_PERMISSION) << "she has said no";
  time.WindOn(86400);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
  time.WindOn(9 * 86400);
  servers.Pump();
  EXPECT_EQ(Manage(EUNION_USER_JOIN_ACCEPT, bob), EUNION_RESULT_SUCCESS);
  EXPECT_NE(Unions::Of(db, bob), hers) << "he has long forgotten it";

  int invited = 0;
  for (int i = 0; i < 40; ++i) {
    const std::string name = "Fan " + std::to_string(i);
    MakePlayer(name);
    bobs.SignIn(name);
    bobs.Ask(Req_Login{.strUserID = name});
    invited += bobs.Ask(Req_Union_Member_Scout{no}).byRet == EUNION_RESULT_SUCCESS;
  }
  EXPECT_EQ(invited, 30);
  EXPECT_EQ(caller.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).iMaxMailCount, 30);
}

TEST_F(UnionsTest, NeighboursFillTheirOwnAndComeWhenInvited) {
  const Rpy_Union_List list = caller.Ask(Req_Union_List{});
  ASSERT_GE(list.lst_union.size(), 5u);
  for (const TUnion& each : list.lst_union) EXPECT_EQ(each.byCountry, 1) << each.strUnionName;
  const TUnion& large = list.lst_union.front();
  EXPECT_GT(large.byCurMemberCnt, 5);
  EXPECT_FALSE(large.strMasterName.empty());
  EXPECT_GT(large.iUnionExp, 0);
  EXPECT_EQ(large.iSumDoate, large.iUnionExp) << "its members have brought all it has";
  EXPECT_EQ(caller.Ask(Req_Union_Search{large.strUnionName.substr(0, 3)}).lst_union.at(0).lUnionNo, large.lUnionNo);
  std::set<int64_t> seen;
  for (int page = 0; page <= list.iMaxPage; ++page)
    for (const TUnion& each : caller.Ask(Req_Union_List{page}).lst_union)
      EXPECT_TRUE(seen.insert(each.lUnionNo).second);
  EXPECT_TRUE(seen.contains(Unions::Of(db, bob)));

  const auto lonely = caller.Ask(Req_Union_Member_ScoutList{}).lst_scout_member;
  ASSERT_GT(lonely.size(), 5u);
  const int64_t guest = lonely.back().lUserNo;
  ASSERT_TRUE(Neighbour::Find(guest));
  EXPECT_EQ(caller.Ask(Req_Union_Member_Scout{guest}).byRet, EUNION_RESULT_SUCCESS);
  Calls::Answer(db, no, time.Now());
  EXPECT_EQ(Unions::Of(db, guest), Unions::Of(db, no));

  EXPECT_EQ(Join(bobs, large.lUnionNo), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Look(bobs).strReqJoinUnionName, large.strUnionName);
  Calls::Answer(db, bob, time.Now());
  EXPECT_EQ(Look(bobs).tMyUnionInfo.strUnionName, large.strUnionName);
  EXPECT_GT(Unions::Bonus(At(bob)), 5) << "he learns faster among so many";
  EXPECT_EQ(Join(bobs, Unions::Of(db, no)), EUNION_RESULT_CAN_JOIN_ONLY_PERSONAL);
}

TEST_F(UnionsTest, NobodyTakesAwayWhatALeaderHasBuilt) {
  const int64_t hers = Unions::Of(db, no);
  EXPECT_EQ(Join(caller, Unions::Of(db, bob)), EUNION_RESULT_SUCCESS) << "she thinks of joining him";
  const auto invite = [&](Caller& who, int64_t host, int64_t guest) {
    const int result = who.Ask(Req_Union_Member_Scout{guest}).byRet;
    Calls::Answer(db, host, time.Now());
    return result;
  };
  const int64_t guest = caller.Ask(Req_Union_Member_ScoutList{}).lst_scout_member.back().lUserNo;
  EXPECT_EQ(invite(caller, no, guest), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Look(caller).strReqJoinUnionName, "") << "but then somebody joins her";
  EXPECT_EQ(invite(bobs, bob, guest), EUNION_RESULT_NOT_FINT_USER) << "and stays";
  EXPECT_EQ(Unions::Of(db, guest), hers);

  // Neighbours who are led by one of their own may go.
  const Neighbour member = [&] {
    for (Neighbour& each : Neighbour::All())
      if (each.country == 1 && !Unions::IsAlone(db, each.no) && Unions::GradeOf(db, each.no) == EUNION_MEMBER &&
          each.no != guest)
        return std::move(each);
    return Neighbour();
  }();
  const int64_t eve = MakePlayer("Eve");
  db.Do("UPDATE player SET is_here = 1 WHERE no = ?", eve);
  Unions::Join(db, eve, Unions::Of(db, member.no));
  EXPECT_EQ(invite(bobs, bob, member.no), EUNION_RESULT_NOT_FINT_USER) << "but not away from Eve";
  Unions::Leave(At(eve), eve);
  EXPECT_EQ(invite(bobs, bob, member.no), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Unions::Of(db, member.no), Unions::Of(db, bob));
  bobs.Leave();
  time.WindOn(9 * 86400);
  EXPECT_EQ(invite(caller, no, member.no), EUNION_RESULT_NOT_FINT_USER);
  time.WindOn(2 * 86400);
  EXPECT_EQ(invite(caller, no, member.no), EUNION_RESULT_SUCCESS) << "nobody waits for ever";
  EXPECT_EQ(Unions::Of(db, member.no), hers);
}

TEST_F(UnionsTest, WhoeverIsBlockedNeitherInvitesNorAsks) {
  const int64_t hers = Unions::Of(db, no);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(caller.Ask(Req_Friend_Supervise{EFRIEND_BLACKLIST, bob}).byRet, 1);
  EXPECT_EQ(Unions::CountRequests(db, hers), 0);
  EXPECT_EQ(bobs.Ask(Req_Union_User_Search{"Ann"}).byRet, EUNION_RESULT_NOT_FINT_USER);
  EXPECT_EQ(bobs.Ask(Req_Union_Member_Scout{no}).byRet, EUNION_RESULT_NOT_FINT_USER);
  EXPECT_TRUE(caller.Ask(Req_Mail_List{EMAIL_STATE_NORMAL}).lst_mail.empty());
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_NOT_PERMISSION);
  const auto invite = [&] { return caller.Ask(Req_Union_Member_Scout{bob}).byRet; };
  EXPECT_EQ(invite(), EUNION_RESULT_SUCCESS) << "unless she wants him after all";
  EXPECT_EQ(caller.Ask(Req_Friend_Supervise{EFRIEND_BLACKLIST, bob}).byRet, 1);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_NOT_PERMISSION) << "which she may regret";
  time.WindOn(86400);
  EXPECT_EQ(invite(), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Join(bobs, hers), EUNION_RESULT_SUCCESS);
}

TEST_F(UnionsTest, NamesAndEmblemsHaveRules) {
  const auto edit = [&](const std::string& name, int emblem, const std::string& notice = {}) {
    return caller.Ask(Req_Union_Supervise{name, 1, emblem, notice}).byRet;
  };
  EXPECT_EQ(edit("", 1), EUNION_RESULT_NAME_SIZE_OVER);
  EXPECT_EQ(edit("Thirteen long", 1), EUNION_RESULT_NAME_SIZE_OVER);
  EXPECT_EQ(edit("Gale", 1, std::string(201, 'x')), EUNION_RESULT_NAME_SIZE_OVER);
  EXPECT_EQ(edit("bullshit", 1), EUNION_RESULT_NOT_USE_STRING);
  EXPECT_EQ(edit("Gale", 4), EUNION_RESULT_NOT_USE_EMBLEM) << "another nation's";
  EXPECT_EQ(edit("Gale", 2, "Tea at four"), EUNION_RESULT_SUCCESS);
  EXPECT_EQ(Look(caller).tMyUnionInfo.strNotice, "Tea at four");
}
