#include "app/open/ProfileWindow.h"
#include "framework/lists/UIScrollContent.h"
#include "model/social/UserData_Friend.h"
#include "net/records/Login.h"
#include "platform/draw/Image.h"
#include "platform/ui/Dropdown.h"
#include "platform/ui/InputField.h"
#include "ui/social/SociablePlayer.h"
#include "ui/social/profile/UIAttributeCircleGraph.h"
#include "ui/social/profile/WinNickNameChange.h"
#include "ui/social/profile/WinProfile.h"

namespace {
constexpr int64_t c_me = 12, c_other = 30;

class ProfileWindow : public testing::Test {
 protected:
  static TUserProfile Somebody(int64_t no, uint8_t country = 2) {
    TUserProfile profile{
        .lUserNo = no, .strUserName = "Hawk", .byUserCountry = country, .byWarGrade = 2, .iWarPoint = 250};
    profile.tLockDeck.lst_card = {{.iCardPID = 108}};
    return profile;
  }
  void Show(const TUserProfile& profile) {
    player.OpenWindow<WinProfile>(std::make_shared<WinProfileOpenParam>(profile));
  }

  SociablePlayer player{R"(<objectData guid='Profile' path='window/profile' type='WinProfile'/>
                           <objectData guid='NickName' path='window/nickname' type='WinNickNameChange'/>)"};
};
}  // namespace

TEST_F(ProfileWindow, TellsHowHighSomebodyHasClimbed) {
  for (const auto& [floor, told] : {std::pair<uint8_t, const char*>(0, "---"), {4, "Floor 4 (Difficulty 2)"}}) {
    TUserProfile profile = Somebody(c_other);
    profile.byBestofTowerofGodFloor = floor;
    profile.byBestofTowerofgodDifficulty = 2;
    Show(profile);
    EXPECT_EQ(player.Read("Tower"), told);
    player.Press("Close");
  }
}

TEST_F(ProfileWindow, HighestLevelsHaveNoNextOne) {
  TUserProfile profile = Somebody(c_other);
  for (const auto& [exp, told] : {std::pair(0, "0/40"), {1'000'000, "Max"}}) {
    profile.iUserExp = exp;
    Show(profile);
    EXPECT_EQ(player.Read("ShipProgress/Caption"), told);
    player.Press("Close");
  }
}

TEST_F(ProfileWindow, ShowsADeckOnlyToThoseItIsFor) {
  const struct {
    EUSER_PROFILE_DECK_LOCK_TYPE type;
    bool forFriends, isFriend;
    uint8_t country;
    bool isSeen;
  } c_cases[] = {
      {EDECK_ALL_OPEN, false, false, 1, true},      {EDECK_ALL_OPEN, true, false, 2, false},
      {EDECK_NOT_OEPN, true, true, 1, true},        {EDECK_COUNTRY_OPEN, false, false, 2, true},
      {EDECK_COUNTRY_OPEN, false, false, 1, false}, {EDECK_NOT_OEPN, false, true, 2, false},
  };
  int64_t no = c_other;
  for (const auto& [type, forFriends, isFriend, country, isSeen] : c_cases) {
    no += 2;
    SCOPED_TRACE(EnumText(static_cast<CBDefine::COUNTRY>(country)) + std::to_string(type) +
                 (isFriend ? " friend" : ""));
    UserData_Friend::Recv_Rpy_Friend_List(
        {.byFriendType = EFRIEND, .lst_friend = {{.byFriendType = EFRIEND, .lUserNo = isFriend ? no : no + 1}}});
    TUserProfile profile = Somebody(no, country);
    profile.tBaseProfile.byDeckLockOpenType = static_cast<uint8_t>(type);
    profile.tBaseProfile.byDeckLockFriendOpen = forFriends;
    Show(profile);
    EXPECT_EQ(player.Sees("Back"), !isSeen);
    EXPECT_EQ(player.Sees("NoSkill"), !isSeen);
    EXPECT_EQ(player.Read("Relation"), isFriend ? "Friend" : "Ask to be friends");
    player.Press("Close");
  }
}

TEST_F(ProfileWindow, HisOwnerDecidesWhatOthersSee) {
  player.server.replies.Put(Rpy_User_Profile_Update{
      .byRet = EUSER_PROFILE_RESULT_SUCCESS, .byUserProfileUpdateType = EDECK_LOCK_FRIEND_OPEN, .iUpdateValue = 1});
  Show(Somebody(c_me));
  EXPECT_FALSE(player.Sees("Friend"));
  EXPECT_EQ(player.Read("GradeProgress/Caption"), "150/300");
  player.Press("FriendsOnly");
  EXPECT_EQ(player.LastRequest<Req_User_Profile_Update>().iUpdateValue, 1);
  EXPECT_TRUE(player.Sees("OnlyFriends"));
  player.Get<Dropdown>("WhoSees").SetValue(2);
  player.Wait(0.2);
  EXPECT_EQ(player.LastRequest<Req_User_Profile_Update>().byUserProfileUpdateType, EDECK_LOCK_OPEN);
  EXPECT_EQ(player.LastRequest<Req_User_Profile_Update>().iUpdateValue, EDECK_NOT_OEPN);

  player.server.replies.Put(Rpy_User_Profile_Update{
      .byRet = EUSER_PROFILE_RESULT_SUCCESS, .byUserProfileUpdateType = ESELF_INTRODUCTION, .strUpdateString = "Ahoy"});
  for (int i = 0; i < 2; ++i) {
    player.server.Asked();
    player.Type("MyWords", "Ahoy");
    player.Key(eKey::Submit);
    player.Wait(0.2);
    EXPECT_EQ(player.server.Asked(), i == 0 ? "User_Profile_Update" : "") << "what he has said already";
  }
}

TEST_F(ProfileWindow, ANewNameIsCheckedFirst) {
  const struct {
    const char *name, *message;
  } c_cases[] = {{"ab", "MAKE00004"}, {"Wren", "NETMSG_00181"}, {"abc", ""}, {"abcdefghij", ""}};
  for (const auto& [name, message] : c_cases) {
    SCOPED_TRACE(name);
    player.OpenWindow<WinNickNameChange>();
    EXPECT_EQ(player.Read("NickName/Label"), "");
    EXPECT_TRUE(player.Get<InputField>("NickName/Name").IsEditing()) << "without a touch";
    player.Type("NickName/Name", name);
    player.server.Asked();
    player.Press("NickName/Confirm");
    const bool isSent = !*message;
    EXPECT_EQ(player.server.Asked(), isSent ? "Change_NickName" : "");
    EXPECT_EQ(player.Sees("NickName"), !isSent);
    if (isSent) continue;
    EXPECT_EQ(player.Message(), MasterTable_TextBase::GetText(message));
    std::string_view(name) == "ab" ? player.Press("Message/First") : player.Key(eKey::Back);
    EXPECT_FALSE(player.Sees("Message"));
    EXPECT_TRUE(player.Get<InputField>("NickName/Name").IsEditing()) << "to try another one";
    player.Press("NickName/Close");
  }
}

TEST_F(ProfileWindow, ASecondPageTellsOfWarsAndTournaments) {
  Show(Somebody(c_other));
  player.server.replies.Put(Rpy_User_Battle_Profile{
      .byRet = EUSER_PROFILE_RESULT_SUCCESS,
      .lst_war_used_card_top5 = {108},
      .lst_tournament_log = {{.strTournamentName = "First", .iRank = 9}, {.strTournamentName = "Last", .iRank = 1}},
      .lst_war_used_card_attribute_rate = {{.byCardAttribute = 1, .fRate = 25}, {.byCardAttribute = 2, .fRate = 75}}});
  player.Press("Battles");
  EXPECT_EQ(player.Read("BestPlace"), "------");
  EXPECT_TRUE(player.Sees("Card1") && !player.Sees("Card2") && player.Sees("NoSkills") && !player.Sees("NoCards"));
  EXPECT_EQ(player.FirstWords("Tournaments"), "Last First ") << "the newest comes first";
  EXPECT_EQ(player.Read("Colour1/Words"), "Green 75%");
  EXPECT_EQ(player.Read("Colour2/Words"), "Red 25%");
  EXPECT_FALSE(player.Sees("Colour3"));
  const Image& red = player.Get<Image>("Colour2/Part");
  EXPECT_FLOAT_EQ(red.FillAmount(), 0.25f);
  EXPECT_NEAR(red.GetTransform().Euler().z, 90, 0.1) << "it begins where green ends";
  player.Press("Close");
  EXPECT_TRUE(player.Sees("Standings")) << "first back to the first page";
}
