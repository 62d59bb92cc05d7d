#include <gtest/gtest.h>

#include <algorithm>

#include "app/notices/Alarm.h"
#include "client/KnownPlayer.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_Chat.h"
#include "net/links/NetCS.h"
#include "net/links/NetManager_CS.h"
#include "platform/draw/Image.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "support/KeepPicture.h"
#include "support/ReadableTexts.h"
#include "ui/lobby/WinLobbyTop.h"
#include "util/LetterCase.h"
#include "util/MD5Util.h"

// By all the ways that lead out of its windows.
TEST(Lobby, IsThereAgainWhenItsWindowsAreLeft) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  const auto goToCards = [&] {
    game.Press("Buttons/Cards");
    game.Wait(2);
    EXPECT_FALSE(game.Sees("Host"));
    game.Press("CardMenu/Album");
    game.Wait(2);
  };
  goToCards();
  for (const char* left : {"Album", "CardMenu"}) {
    EXPECT_TRUE(game.Sees(left));
    game.Press("Title/Back");
    game.Wait(1);
  }
  EXPECT_TRUE(game.Sees("Host"));
  goToCards();
  game.Press("HomeButton");
  game.Wait(1);
  EXPECT_TRUE(game.Sees("Host"));
  EXPECT_TRUE(game.CanPress("Buttons/Cards"));
}

TEST(Lobby, StaysAwayBetweenTwoPages) {
  KnownPlayer ann([](Member&) {});
  ann.Press("Buttons/Quests");
  ann.Press("MenuButton");
  ann.Game().Press("Buttons/Cards");
  for (int i = 0; i < 200; ++i) {
    EXPECT_FALSE(ann.Game().Sees("Home"));
    ann.Game().Step();
  }
  EXPECT_FALSE(ann.Game().Sees("Quests"));
}

TEST(Lobby, LeadsToWhatCardsBecomeOthersWith) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  for (const char* way : {"Buttons/Cards", "CardMenu/Alchemy", "Alchemy/Find"}) {
    game.Press(way);
    game.Wait(2);
  }
  EXPECT_TRUE(game.Sees("ToLimitDungeons"));
  game.Press("Title/Back");
  game.Wait(1);
  game.Press("Alchemy/Evolution");
  game.Wait(2);
  EXPECT_TRUE(game.Sees("Evolution/Confirm"));
}

TEST(Lobby, HasItsChatAboveItsBanners) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  const auto press = [&](const char* name) {
    game.Press(name);
    game.Wait(1);
  };
  ASSERT_TRUE(game.CanPress("NextBanner"));
  UserData_Chat::Recv_Ntf_CS_Chat(
      {.lUserNo = 99, .byChatType = ECHAT_UNION, .strMsg = "Old Finch <size=16>12/24 18:00</size>\nWelcome aboard"});
  game.Wait(1);
  EXPECT_EQ(game.Read("ChatNews"), "Old Finch\nWelcome aboard\n") << "though nobody has said anything there before";
  press("ChatButton");
  EXPECT_FALSE(game.CanPress("NextBanner"));
  EXPECT_EQ(game.Get<InputField>("ChatInput").GetText(), "");
  game.Type("ChatInput", "Ahoy");
  press("ChatSend");
  game.Type("Is anybody there?");  // without another touch
  game.Key(eKey::Submit);
  game.Type("I am");  // and without waiting
  game.Wait(1);
  EXPECT_TRUE(game.SeesText("Is anybody there?"));
  EXPECT_EQ(game.Get<InputField>("ChatInput").GetText(), "I am");
  press("ChatToAll");
  EXPECT_TRUE(game.Find("ChatToAll").Get<Toggle>()->IsOn()) << "he is there already";
  press("ChatWide");
  const SceneObject& panel = game.Find("ChatPanel");
  EXPECT_GE(ScreenArea(panel).min.x, 0);
  press("ChatButton");
  press("ChatButton");
  EXPECT_FALSE(panel.FindAllInChildren<UIScrollCellText>().empty()) << "what was said is there again";
  const auto turn = [&](Vec2 screen) {
    game.SetScreen(screen);
    game.Wait(1);
  };
  turn({720, 1280});  // without room for the wide view
  press("ChatToUnion");
  turn({1280, 720});
  press("ChatToAll");
  turn({720, 1280});
  EXPECT_TRUE(game.SeesText("Is anybody there?"));
  EXPECT_FALSE(game.SeesText("Welcome aboard")) << "that was said in the union";
}

// The first time it opens with them.
TEST(Lobby, HasItsChatWhereOthersAre) {
  const struct {
    const char* window;
    int64_t teamWar;
    const char* channel;
  } cases[] = {{"WinMenuUnion", 0, "ChatToUnion"},
               {"WinUnionManagement", 0, "ChatToUnion"},
               {"WinMenuWar", 0, "ChatToNation"},
               {"WinMenuWar", 1, "ChatToTeam"}};
  KnownPlayer ann([](Member&) {});
  for (const auto& [window, teamWar, channel] : cases) {
    NetManager_CS::SetUserInfo({.lJoinTeamWarUID = teamWar});
    NamedWindows::Open(window);
    ann.Press("ChatButton");
    EXPECT_TRUE(ann.Game().Find(channel).Get<Toggle>()->IsOn()) << window << " " << teamWar;
    KeepPicture(ann.Game(), window);
    ann.ComeBack();
  }
}

// The chat's button stands behind the title, which is a wide picture on an island of the war.
TEST(Lobby, TellsItsNewsOnTheScreen) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  game.SetScreen({720, 1280});
  NamedWindows::Open("WinMenuWar");
  game.Wait(1);
  WinLobbyTop::ChangeTitle("Logo_Island_4", {});
  UserData_Chat::Recv_Ntf_CS_Chat(
      {.lUserNo = 99, .byChatType = ECHAT_UNION, .strMsg = "Bo <size=16>now</size>\nOff to the Stair Light. If you"});
  game.Wait(1);
  EXPECT_TRUE(IsWithin(ScreenArea(game.Find("ChatPreview")), {{0, 0}, {720, 1280}}));
  EXPECT_TRUE(game.CanPress("Nations")) << "what lies below it";
  KeepPicture(game, "news");
}

TEST(Lobby, HearsUpToFiveLinesAtOnce) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  game.Press("ChatButton");
  game.Wait(1);
  game.Type("ChatInput", "Who comes along?\nTo the lighthouse,");  // pasted
  for (const char* line : {"then home,", "", "before the moon is up", "!"}) {
    game.Key(eKey::NewLine);
    game.Type(line);
  }
  game.Key(eKey::Up);
  game.Key(eKey::NewLine);
  EXPECT_EQ(game.Get<InputField>("ChatInput").GetText(),
            "Who comes along?\nTo the lighthouse,\nthen home,\n\nbefore the moon is up!")
      << "no sixth one";
  KeepPicture(game, "lines");
  game.Key(eKey::Submit);
  game.Wait(1);
  for (const char* line : {"Who comes along?", "To the lighthouse,", "then home,", "before the moon is up!"})
    EXPECT_TRUE(game.SeesText(line)) << line;

  const int lines = UserData_Chat::ChatTextCount(ECHAT_NORMAL, false);
  game.Type("ChatInput", "\n \n　");
  game.Key(eKey::Submit);
  game.Wait(1);
  EXPECT_EQ(UserData_Chat::ChatTextCount(ECHAT_NORMAL, false), lines) << "nobody says nothing";
}

TEST(Lobby, LosesNoLineThatNobodyHears) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  const auto typed = [&] { return game.Get<InputField>("ChatInput").GetText(); };
  const auto say = [&](const char* tab) {
    game.Press(tab);
    game.Type("ChatInput", "Ahoy");
    game.Key(eKey::Submit);
    game.Wait(1);
  };
  game.Press("ChatButton");
  game.Wait(1);
  say("ChatToNation");
  EXPECT_EQ(typed(), "Ahoy") << "there is no war";
  NetCS::Net_Disconnect();
  say("ChatToAll");
  EXPECT_EQ(typed(), "Ahoy") << "the chat is away";
  NetCS::Connect_CS();
  game.Wait(1);
  game.Key(eKey::Submit);
  game.Wait(1);
  EXPECT_EQ(typed(), "");
}

TEST(Lobby, SaysWhatIsNewAndWhere) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  UserData_Chat::Recv_Ntf_CS_Chat({.lUserNo = 99, .byChatType = ECHAT_UNION, .strMsg = "Bo <size=16>now</size>\nAhoy"});
  game.Wait(0.5);
  EXPECT_TRUE(game.Sees("ChatButton/Badge"));
  game.Press("ChatButton");
  game.Wait(1);
  EXPECT_TRUE(game.Sees("ChatToUnion/Badge") && !game.Sees("ChatToAll/Badge"));
  KeepPicture(game, "chat");
  game.Press("ChatToUnion");
  game.Wait(0.5);
  EXPECT_FALSE(game.Sees("ChatToUnion/Badge"));
  game.Press("ChatButton");
  game.Wait(1);
  EXPECT_FALSE(game.Sees("ChatButton/Badge"));

  EXPECT_FALSE(game.Sees("Phase"));
  AlarmManager::SetAlarm(AlarmManager::BitOf(EALARM_WAR_COUNTING_RESULTS), false);
  game.Wait(0.5);
  EXPECT_EQ(game.Read("War/PhaseName"), "Counting");
  KeepPicture(game, "war");
}

TEST(Lobby, MarksItsMenuWhenSomethingInItIsMarked) {
  KnownPlayer ann([](Member&) {});
  GamePlayer& game = ann.Game();
  const auto isMarked = [&](const char* where) {
    return std::ranges::any_of(game.Find(where).FindAllInChildren<Alarm>(eInactive::Skip), [](const Alarm* alarm) {
      return alarm->Owner().FindInChildren<Image>(eInactive::Skip) != nullptr;
    });
  };
  int marked = 0;
  for (int alarm = EALARM_MAIL; alarm <= EALARM_FRIEND_NEW; ++alarm) {
    AlarmManager::SetAlarm(AlarmManager::BitOf(alarm), false);
    const bool isMenuMarked = isMarked("MenuButton");
    game.Press("MenuButton");
    game.Wait(0.5);
    EXPECT_EQ(isMarked("More"), isMenuMarked) << "alarm " << alarm;
    marked += isMenuMarked;
    game.Press("MenuButton");
    game.Wait(0.5);
  }
  EXPECT_GT(marked, 3);
}

// With what the game's own configuration says.
TEST(Lobby, LeadsToWebPagesThatCanCheckWhoComes) {
  const KnownPlayer ann([](Member&) {});
  const std::string salt = ModelSettings::Current().GetUserNoSalt();
  EXPECT_EQ(salt.size(), 16U);
  EXPECT_EQ(UserData_Account::GetUserNoMD5_String(),
            ToLower(MD5Util::ConvertToMD5Value(Format("{0},{1}", UserData_Account::userNo(), salt))));
}
