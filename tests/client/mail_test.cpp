#include <gtest/gtest.h>

#include <set>

#include "client/KnownPlayer.h"
#include "data/TournamentDefine.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/LevelUpWindows.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_MyMailList.h"
#include "model/social/UserData_MyUnionInfo.h"
#include "platform/ui/InputField.h"
#include "server/offers/Mails.h"
#include "server/unions/Unions.h"
#include "util/Clock.h"

namespace {
void Write(Member& member, int count, const TMail& mail) {
  const int64_t now = (Clock::UtcNow() - Clock::c_unixEpoch) / Clock::c_ticksPerSecond;
  for (int i = 0; i < count; ++i) Mails::Send(member.db, member.no, now, mail);
}

// What the window shows, without the button for more.
std::set<int64_t> Shown() {
  bool isMore = false;
  std::set<int64_t> uids;
  const auto mails = UserData_Account::GetMailList(EMAIL_STATE_NORMAL, isMore);
  for (const auto& mail : mails) uids.insert(mail->UID);
  EXPECT_EQ(uids.size(), mails.size()) << "none comes twice";
  uids.erase(UserData_Mail::MORE_BUTTON_UID);
  return uids;
}
// The uppermost letter is called so from now on.
void CallFirst(GamePlayer& game) {
  auto& list = game.Get<UIScrollContent>("Mail/Content");
  list.IterateCells([](UIScrollCell& cell) { cell.Owner().SetName("Letter"); }, eInactive::Include);
  list.GetScrollCell(0, eOutOfView::LeaveThere)->Owner().SetName("First");
}
}  // namespace

TEST(Mail, IsReceivedOneByOneAndAllAtOnce) {
  KnownPlayer ann([](Member& member) {
    Write(member, 1, {.byMailType = EDEF_MAIL_TYPE_NOTICE, .strTitle = "Old news"});
    Write(member, 44, {.strTitle = "A coin", .lst_reward = {{EREWARD_ITEM, 1, 10}}});
  });
  GamePlayer& game = ann.Game();
  ann.Press("MenuButton");
  ann.Press("More/Mail");
  EXPECT_EQ(game.Read("Mail/Total"), "Letters : 45");
  CallFirst(game);
  ann.Press("Mail/First/Receive");
  ann.Press("Rewards/Done");
  const int had = UserData_Account::MoneyPP();
  EXPECT_EQ(Shown().size(), 19u);
  for (const size_t count : {20u, 40u, 44u}) {
    game.Wheel("Mail/List", {0, -100});
    game.Wait(1);
    ann.Press("Mail/More");
    EXPECT_EQ(Shown().size(), count);
  }
  ann.Press("Mail/All");
  ann.Press("Rewards/Done");
  EXPECT_EQ(UserData_Account::MoneyPP(), had + 430);
  EXPECT_EQ(game.Read("Mail/Total"), "Letters : 1") << "what is only to be read stays";
  EXPECT_FALSE(game.CanPress("Mail/All"));

  ann.Press("Mail/Read");
  EXPECT_EQ(game.Read("Letter/Title"), "Old news");
  ann.Press("Letter/Close");
  EXPECT_TRUE(game.Sees("Mail/Empty"));
  EXPECT_FALSE(game.CanPress("Mail/All"));
  ann.Press("Mail/Old");
  EXPECT_EQ(game.Read("Mail/Total"), "Letters : 45");
  CallFirst(game);
  EXPECT_FALSE(game.CanPress("Mail/First/Receive"));
  EXPECT_FALSE(game.CanPress("Mail/All"));
}

TEST(Mail, AsksBeforeALetterIsPutAwayUnread) {
  KnownPlayer ann([](Member& member) { Write(member, 1, {.byMailType = EDEF_MAIL_TYPE_NOTICE}); });
  ann.Press("MenuButton");
  ann.Press("More/Mail");
  ann.Press("Mail/Receive");
  EXPECT_EQ(Shown().size(), 1u);
  ann.Press("Message/First");
  EXPECT_TRUE(Shown().empty());
}

TEST(Mail, AsksBeforeAnInvitationEndsHisOwnUnion) {
  KnownPlayer ann([](Member& member) {
    Unions::ComeIn(member);
    for (const auto& [no, text] : {std::pair(2, "MAIL_INVITATION_2^Terns"), {1, "MAIL_INVITATION_2^Gulls"}}) {
      const auto theirs =
          member.db.Get<int>("SELECT no FROM unions WHERE country = 1 ORDER BY members DESC LIMIT 1 OFFSET ?", no - 1);
      member.db.Do("INSERT INTO union_invitation(player, union_no) VALUES(?, ?)", member.no, theirs);
      Write(member, 1, {.iMoveContents = theirs, .byMailType = EDEF_MAIL_TYP_UNION_SCOUT, .strText = text});
    }
  });
  ann.Press("MenuButton");
  ann.Press("More/Mail");
  CallFirst(ann.Game());
  ann.Press("Mail/First/Read");
  ann.Press("Letter/Accept");
  EXPECT_EQ(ann.Game().Read("Message/Text"), "Join Gulls? Ann, the union that you lead, ends then.");
  ann.Press("Message/Second");
  EXPECT_TRUE(UserData_Account::MyUnion()->IsSoloUnion());
  ann.Press("Letter/Accept");
  ann.Press("Message/First");
  EXPECT_EQ(ann.Game().Read("Message/Text"), "You sail with Gulls from now on.");
  ann.Game().Key(eKey::Back);
  ann.Game().Wait(1);
  EXPECT_TRUE(Shown().empty()) << "nobody else invites him any more";
}

// The menu opens it above any page, and he goes on with what he had begun there.
TEST(Mail, BringsWhatIsMissingOnThePageBelow) {
  KnownPlayer ann([](Member& member) {
    Write(member, 1, {.lst_reward = {{EREWARD_ITEM, TournamentDefine::RING_PID, TournamentDefine::PRICE}}});
  });
  GamePlayer& game = ann.Game();
  NamedWindows::Open("WinTournamentCreate");
  game.Wait(2);
  game.Type("NameText", "Small fry");
  game.Key(eKey::Submit);
  EXPECT_FALSE(game.CanPress("Create"));
  for (const char* what : {"MenuButton", "More/Mail", "Mail/All", "Rewards/Done", "Mail/Close"}) ann.Press(what);
  EXPECT_TRUE(game.CanPress("Create"));
  EXPECT_EQ(game.Get<InputField>("NameText").GetText(), "Small fry");
}

// The question for a review comes first, whatever he answers.
TEST(WarGrade, LeadsOnWhenAllIsAnswered) {
  KnownPlayer ann([](Member&) {});
  ann.Game().device.platform = "Android";  // which has a market
  int isGoneOn = 0;
  const auto celebrate = [&](int grade) {
    NamedWindows::Open("WinWarRankUp", std::make_shared<WinWarRankUpOpenParam>(
                                           UserData_WarRank::Change{MasterTable_WarRank::GetData(grade - 1),
                                                                    MasterTable_WarRank::GetData(grade), -1, 950},
                                           Action([&] { ++isGoneOn; })));
    ann.Game().Wait(3);
    EXPECT_FALSE(ann.Game().Sees("WarGrade/Arrow")) << "nobody knows what he had";
    ann.Press("WarGrade/Close");
  };
  celebrate(3);
  EXPECT_EQ(isGoneOn, 1);
  celebrate(4);
  EXPECT_EQ(isGoneOn, 1);
  ann.Press("Message/Second");
  EXPECT_EQ(isGoneOn, 2);
}
