#include <gmock/gmock.h>

#include "journeys/Journey.h"
#include "model/social/UserData_Friend.h"
#include "model/social/UserData_Union.h"
#include "net/links/NetAS.h"
#include "net/records/Battle.h"
#include "net/records/Common.h"
#include "server/account/Accounts.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using Friends = UserData_Friend;

// Ann and Ben, each with a device. Only one of them can be seen at a time.
class Company : public testing::Test, TakeOverContext {
 protected:
  Company() {
    journey.Start(ben);
    Arrive();
    his = journey.No();
    Play(ann);
    hers = journey.No();
  }

  // TakeOverContext: what somebody types in on a new device.
  std::string GetTakeOverID() const override { return takeOverID; }
  std::string GetTakeOverPassword() const override { return "kettle on"; }
  SignInContext::Member GetCurMember() const override { return {.id = newDevice, .type = DEF_USER_TYPE_GUEST}; }

  void Arrive() { EXPECT_EQ(journey.Arrive(), ""); }
  void Play(const Pages::Guest& guest) {
    journey.SignInAs(guest);
    Arrive();
  }
  template <class Reply>
  Reply Heard() const {
    const Reply* reply = journey.Heard().Find<Reply>();
    return reply ? *reply : Reply();
  }
  void Manage(const std::string& what, EFRIEND_SUPERVISE_TYPE type, int64_t other) {
    journey.Do(what, [=] { Friends::Send_Req_Friend_Supervise(type, other); });
  }
  // The game says that it is on its way.
  void AskForFriendship(int64_t other) {
    Friends::Send_Req_Friend_Supervise(EFRIEND_APPLY, other);
    journey.Wait(1);
    EXPECT_EQ(journey.Message(), "FRIEND00107");
    journey.player.Press("Message/First");
    journey.Wait(1);
  }
  std::vector<std::string> List(EFRIEND_TYPE type) {
    journey.Do("list", [=] { NetManager_GS::Send_Req_Friend_List({.byFriendType = static_cast<uint8_t>(type)}); });
    std::vector<std::string> names;
    for (const auto& each : type == EFRIEND ? Friends::GetMyFriendList() : Friends::GetFriendList())
      names.push_back(each.name);
    return names;
  }
  bool SeesDeckOf(int64_t other) {
    journey.Do("profile", [=] { NetManager_GS::Send_Req_User_Profile({.lUserNo = other}); });
    return !Heard<Rpy_User_Profile>().tUserProfile.tLockDeck.lst_card.empty();
  }
  void Update(EUSER_PROFILE_UPDATE_TYPE what, int value) {
    journey.Do("profile", [=] {
      NetManager_GS::Send_Req_User_Profile_Update(
          {.byUserProfileUpdateType = static_cast<uint8_t>(what), .iUpdateValue = value});
    });
  }
  std::vector<std::string> UnionMembers() {
    journey.Do("union", [] { NetManager_GS::Send_Req_Union_Info(); });
    std::vector<std::string> names;
    for (const auto& each : Mine().GetUnionMemberList()) names.push_back(each.strUserName);
    std::ranges::sort(names);
    return names;
  }
  static const UserData_MyUnionInfo& Mine() { return *UserData_Account::Union()->MyUnionInfo(); }

  const Pages::Guest ann{.secret = "ann"}, ben{.secret = "ben", .name = "Ben"};
  const std::string newDevice = "her new device";
  std::string takeOverID;
  Journey journey;
  int64_t his = 0, hers = 0;
};
}  // namespace

TEST_F(Company, FriendsSeeWhatOthersDont) {
  journey.Servers().db.Do("UPDATE player SET locked_deck = deck WHERE no = ?", his);  // the one he shows
  AskForFriendship(his);
  EXPECT_THAT(List(EWAIT_APPLY), ElementsAre("Ben"));
  Play(ben);
  EXPECT_THAT(List(EWAIT_APPROVAL), ElementsAre("Ann"));
  Update(EDECK_LOCK_FRIEND_OPEN, 1);
  Play(ann);
  EXPECT_FALSE(SeesDeckOf(his));
  Play(ben);
  Manage("approve", EFRIEND_APPROVAL, hers);
  EXPECT_THAT(List(EFRIEND), ElementsAre("Ann"));
  Play(ann);
  EXPECT_EQ(Friends::GetMyFriendInfo(his).name, "Ben") << "known from the start";
  EXPECT_TRUE(SeesDeckOf(his));
  journey.Do("his deck", [=, this] {
    NetManager_GS::Send_Req_Test_Battle({.byTestBattleType = EFRIEND_BATTLE, .lst_battle_user = {his}});
  });
  EXPECT_EQ(Heard<Rpy_Test_Battle>().lst_battle_userinfo.size(), 1u);
  Manage("part", EFRIEND_CANCEL, his);
  EXPECT_THAT(List(EFRIEND), IsEmpty());
  EXPECT_FALSE(SeesDeckOf(his));
}

TEST_F(Company, AUnionIsJoinedAndLeft) {
  EXPECT_THAT(UnionMembers(), ElementsAre("Ann"));
  const int64_t no = Mine().UnionNo();
  Play(ben);
  journey.Do("join", [=] { NetManager_GS::Send_Req_Union_Join({.lUnionNo = no}); });
  EXPECT_THAT(UnionMembers(), ElementsAre("Ben"));
  EXPECT_EQ(Mine().ReqJoinUnionName(), "Ann");
  Play(ann);
  journey.Do("who wants to", [=] { NetManager_GS::Send_Req_Union_Member_Join_List({.lUnionNo = no}); });
  ASSERT_EQ(Heard<Rpy_Union_Member_Join_List>().lst_join_member.size(), 1u);
  journey.Do("let him in", [this] {
    NetManager_GS::Send_Req_Union_Member_Supervise({.byManageType = EUNION_USER_JOIN_ACCEPT, .lTargetUserNo = his});
  });
  EXPECT_THAT(UnionMembers(), ElementsAre("Ann", "Ben"));
  Play(ben);
  EXPECT_EQ(Mine().UnionNo(), no) << "known from the start";
  EXPECT_FALSE(Mine().IsSoloUnion());
  journey.Do("leave", [] { NetManager_GS::Send_Req_Union_Quit(); });
  EXPECT_THAT(UnionMembers(), ElementsAre("Ben"));
}

TEST_F(Company, WhoeverOnlyWaitsInTheLobbyHearsOfEachRequest) {
  struct Board : BadgeContext {
    void SetServerAlarm(int32_t alarmBits) override {
      const bool isUp = alarmBits & 1 << (EALARM_UNION - 1);
      risen += isUp && !std::exchange(wasUp, isUp);
      wasUp = isUp;
    }
    bool wasUp = false;
    int risen = 0;  // how often, which is when open lists ask for what is new
  } board;
  journey.At(hers).Report(eDeed::Attended);
  int requests = 0;
  for (const int64_t guest : {his, Neighbour::All().front().no}) {
    const Member asker = journey.At(his);
    Unions::Apply(asker.db, guest, Unions::Of(asker.db, hers), asker.now + requests);
    journey.Wait(60);
    EXPECT_EQ(board.risen, ++requests);
    EXPECT_TRUE(board.wasUp);
  }
}

TEST_F(Company, WhoeverPlaysAloneHasNeighbours) {
  const Neighbour pim = Neighbour::All().front();
  AskForFriendship(pim.no);
  journey.Servers().time.WindOn(60);
  EXPECT_THAT(List(EFRIEND), ElementsAre(pim.name));
  EXPECT_TRUE(SeesDeckOf(pim.no));
  journey.Do("unions", [] { NetManager_GS::Send_Req_Union_List({}); });
  const TUnion large = Heard<Rpy_Union_List>().lst_union.at(0);
  journey.Do("join", [&] { NetManager_GS::Send_Req_Union_Join({.lUnionNo = large.lUnionNo}); });
  journey.Servers().time.WindOn(60);
  EXPECT_GT(UnionMembers().size(), 5u);
  EXPECT_EQ(Mine().UnionName(), large.strUnionName);
}

TEST_F(Company, AnAccountMovesToANewDevice) {
  journey.Do("offer",
             [] { NetManager_GS::Send_Req_Account_TakeOver({.strTurnoverPassword = std::string("kettle on")}); });
  takeOverID = Heard<Rpy_Account_TakeOver>().strTurnoverID.Get();
  for (const EAS_CONNECT_TYPE step : {ECONNECT_FIND_ACCOUNT, ECONNECT_CHANGE_ACCOUNT_OS_TO_OS}) {
    NetAS::Connect_AS(step);
    journey.Wait(2);
  }
  Play({.secret = newDevice, .name = "Nobody"});
  EXPECT_EQ(journey.No(), hers);
  EXPECT_EQ(UserData_Account::Nick(), "Ann");
  journey.ExpectToKnowAll("hers");
  journey.SignInAs({.secret = ann.secret, .name = "Anna"});
  EXPECT_EQ(journey.Arrive(), "NETMSG_00296") << "on the old device";
  EXPECT_NE(journey.No(), hers) << "where somebody else begins";
}
