/*
 * Tests the marks that tell a player of something new. The server's alarms are set as a whole
 * through Tell, while those of the device are added and removed singly on the BadgeBoard. The
 * badges are placed as markup, and the tests look at which of their objects can be seen after each
 * change.
 */
#include <gtest/gtest.h>

#include "app/notices/AlarmManager.h"
#include "net/records/Common.h"
#include "support/Player.h"
#include "util/Format.h"

namespace {
class Badges : public testing::Test {
 protected:
  Badges() { AlarmManager::Create(); }
  ~Badges() override { AlarmManager::Release(); }

  // The game's parts that know of something new.
  static void Tell(std::initializer_list<int> alarms) {
    // The bits replace the earlier ones, so an alarm that isn't named here goes out.
    int bits = 0;
    for (const int alarm : alarms) bits |= AlarmManager::BitOf(alarm);
    BadgeContext::Current().SetServerAlarm(bits);
  }

  Player player;
};
}  // namespace

TEST_F(Badges, ShowTheHighestOfWhatIsNew) {
  Tell({EALARM_MAIL});
  player.Place(R"(<Alarm name="Both" rect="fill" alarmObj="@Dot">
    <alarmObjects obj="@Mail" alarm="EALARM_MAIL"/>
    <alarmObjects obj="@Union" alarm="EALARM_UNION"/>
    <Object name="Dot"><Object name="Mail"/><Object name="Union"/></Object>
  </Alarm>)");
  // One letter for each object that is seen: "DM-" is the dot with the mail sign and without the
  // union's.
  const auto seen = [&] {
    std::string all;
    for (const char* name : {"Dot", "Mail", "Union"}) all += player.Sees(name) ? name[0] : '-';
    return all;
  };
  EXPECT_EQ(seen(), "DM-") << "at once";
  Tell({EALARM_MAIL, EALARM_UNION});
  EXPECT_EQ(seen(), "D-U");
  Tell({EALARM_FRIEND});
  EXPECT_EQ(seen(), "---");

  // The alarm changes while the badge is hidden, and it has to show the new state when it comes
  // back.
  player.Find("Both").SetActive(false);
  Tell({EALARM_UNION});
  player.Find("MainCanvas").FindChild("Both")->SetActive(true);
  EXPECT_EQ(seen(), "D-U");
  EXPECT_TRUE(BadgeBoard::Current().GetAlarm(EALARM_UNION));
  EXPECT_FALSE(BadgeBoard::Current().GetAlarm(EALARM_MAIL));
}

TEST_F(Badges, OfThisDeviceAreItsOwn) {
  const char* badge = R"(<LocalAlarm name="{0}" alarmObj="@Dot">
    <alarmObjects alarm="EALARM_CHAT_UNION"/><Object name="Dot"/></LocalAlarm>)";
  for (const char* name : {"Lobby", "Window"}) player.Place(*TryFormat(badge, name));
  // Puts both badges into one number: 1 is the lobby's, 2 the window's and 3 both.
  const auto see = [&] { return player.Sees("Lobby/Dot") + 2 * player.Sees("Window/Dot"); };
  Tell({2});
  EXPECT_EQ(see(), 0) << "that is the server's";
  BadgeBoard::Current().AddAlarm(1 << 1);
  BadgeBoard::Current().AddAlarm(1 << 3);
  EXPECT_EQ(see(), 3);
  // The next change on the board must reach the badge that is left and do no harm for the one that
  // is gone.
  player.Find("Window").Destroy();
  player.Step();
  BadgeBoard::Current().RemoveAlarm(1 << 1);
  EXPECT_EQ(see(), 0) << "the other one is still told";
  EXPECT_TRUE(AlarmManager::GetAlarm_Local(EALARM_LOCAL::EALARM_CHAT_TEAM_WAR));
}

TEST_F(Badges, CanSayWhatThereIs) {
  player.Place(R"(<AlarmText objRoot="@Balloon" textConv="@Words">
    <alarmObjects textCode="A war is near" alarm="EALARM_WAR_READY"/>
    <alarmObjects textCode="To war!" alarm="EALARM_WAR_PLAYING"/>
    <Object name="Balloon"><Text name="Words"><add.UITextConverter/></Text></Object>
  </AlarmText>)");
  EXPECT_FALSE(player.Sees("Balloon"));
  Tell({EALARM_WAR_READY, EALARM_WAR_PLAYING});
  EXPECT_EQ(player.Read("Words"), "To war!");
  Tell({EALARM_WAR_READY});
  EXPECT_EQ(player.Read("Words"), "A war is near");
  Tell({});
  EXPECT_FALSE(player.Sees("Balloon"));
}
