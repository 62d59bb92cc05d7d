#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "app/LobbyContext.h"
#include "app/MainPlayer.h"
#include "app/open/ItemWindows.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/social/UserData_Union.h"
#include "net/messages/GameReplies.h"
#include "net/protocol/GameRecords.h"

namespace {
std::string s_heard;

// Stands in a window's place and notes what happens to it.
class StandIn : public WinPopupBase {
 public:
  void Note(std::string_view what) { s_heard += Format("{0}{1}:{2}", s_heard.empty() ? "" : " ", Class().name, what); }
#define HEARS(operation) \
  void operation() { Note(#operation); }
  HEARS(Recv_Rpy_Arena_Info)
  HEARS(Recv_Rpy_Mail_Recv)
  HEARS(Recv_Rpy_Quest_Complete)
  HEARS(Recv_Rpy_DeckDelete)
  HEARS(OpenArenaBattleReady)
  HEARS(Recv_Rpy_Union_Member_ScoutList)
#undef HEARS
  void Recv_Rpy_DeckSet(bool isDone, const Rpy_DeckSet* reply) { Note(isDone && reply ? "set" : "not set"); }
  void Recv_Rpy_Union_Member_Scout(int64_t& userNo) { userNo = 77; }
  void Recv_Rpy_War_Reward(const Rpy_War_Reward&) { Note("reward"); }
  void Recv_Rpy_Card_Lock(const std::shared_ptr<UserData_MyCard>& card) { Note(card->isLock() ? "locked" : "free"); }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
    Note("opens");
  }
  void onClosed() override {
    WinPopupBase::onClosed();
    Note("closes");
  }

 private:
  SCENE_FIELDS(WinPopupBase)
  SCENE_HANDLERS(Recv_Rpy_Arena_Info, Recv_Rpy_Mail_Recv, Recv_Rpy_Quest_Complete, Recv_Rpy_DeckDelete,
                 OpenArenaBattleReady, Recv_Rpy_Union_Member_ScoutList, Recv_Rpy_DeckSet, Recv_Rpy_Union_Member_Scout,
                 Recv_Rpy_War_Reward, Recv_Rpy_Card_Lock)
};
REGISTER_SCENE_CLASS(StandIn)

#define STAND_IN(Name)          \
  class Name : public StandIn { \
    SCENE_FIELDS(StandIn)       \
  };                            \
  REGISTER_SCENE_CLASS(Name)
STAND_IN(WinAttendanceRewardPopup)
STAND_IN(WinCardInfo)
STAND_IN(WinDeckBattleReady)
STAND_IN(WinDeckEdit)
STAND_IN(WinDeckInfo)
STAND_IN(WinDeckList)
STAND_IN(WinItemRewardPopup)
STAND_IN(WinMail)
STAND_IN(WinMailContentPopup)
STAND_IN(WinMenuBattle)
STAND_IN(WinMenuQuest)
STAND_IN(WinResultWar)
STAND_IN(WinUnionManagement)
STAND_IN(WinWarRankUp)
#undef STAND_IN

std::vector<std::string> StandIns() {
  std::vector<std::string> names;
  for (const ClassInfo* type : ClassInfo::All())
    if (type->base == &StandIn::StaticClass()) names.emplace_back(type->name);
  return names;
}

// A player who is in the game, and has these windows open.
class Replies : public testing::Test {
 protected:
  void Open(std::initializer_list<const char*> windows) {
    WindowManager::CloseAllWindows();
    for (const char* window : windows) ASSERT_TRUE(NamedWindows::Open(window)) << window;
    s_heard.clear();
  }
  template <class Reply>
  std::string Hear(void (GameReplies::*receive)(Reply&), Reply reply) {
    s_heard.clear();
    (GameReplies::Current().*receive)(reply);
    return s_heard;
  }

  MainPlayer player{StandIns()};
};
}  // namespace

TEST_F(Replies, ReachTheWindowsThatShowThemInOrder) {
  Open({"WinDeckBattleReady", "WinDeckInfo", "WinDeckList", "WinDeckEdit"});
  EXPECT_EQ(Hear(&GameReplies::Recv_Rpy_DeckSet, {.byDeckSetType = EDECKSET_DELETE}),
            "WinDeckEdit:set WinDeckInfo:Recv_Rpy_DeckDelete WinDeckList:Recv_Rpy_DeckDelete "
            "WinDeckBattleReady:Recv_Rpy_DeckDelete");
  s_heard.clear();
  GameReplies::Current().Recv_Rpy_DeckSetFail(EDECKSET_UPDATE);
  EXPECT_EQ(s_heard, "WinDeckEdit:not set");
}

TEST_F(Replies, AreTakenByTheFirstWindowThatWantsThem) {
  const auto arena = [&] { return Hear(&GameReplies::Recv_Rpy_Arena_Info, {}); };
  Open({"WinMenuBattle", "WinDeckBattleReady"});
  EXPECT_EQ(arena(), "WinDeckBattleReady:Recv_Rpy_Arena_Info");
  Open({"WinMenuBattle"});
  EXPECT_EQ(arena(), "WinMenuBattle:OpenArenaBattleReady");
  Open({});
  EXPECT_EQ(arena(), "");

  struct Banner : LobbyBannerContext {
    bool reqArenaPacket() const override { return true; }
  } banner;
  EXPECT_EQ(arena(), "WinDeckBattleReady:opens");
}

TEST_F(Replies, ShowWhatTheyBring) {
  const std::vector<TReward> gained{{.iReward_PID = 1, .iReward_Cnt = 10, .iReward_DeltaCnt = 5},
                                    {.iReward_PID = 2, .iReward_Cnt = 10, .iReward_DeltaCnt = 0}};
  Open({"WinMail", "WinMailContentPopup"});
  EXPECT_EQ(Hear(&GameReplies::Recv_Rpy_Mail_Recv, {}), "WinMail:Recv_Rpy_Mail_Recv WinMailContentPopup:closes");
  EXPECT_EQ(Hear(&GameReplies::Recv_Rpy_Mail_Recv, {.lst_reward = gained}),
            "WinMail:Recv_Rpy_Mail_Recv WinItemRewardPopup:opens");
  const auto shown =
      std::dynamic_pointer_cast<WinItemRewardPopupOpenParam>(NamedWindows::Find("WinItemRewardPopup")->openArgs());
  ASSERT_EQ(shown->rewardList.size(), 1U) << "only what there is more of";
  EXPECT_EQ(shown->rewardList[0].qty, 5);

  Open({"WinMenuQuest"});
  EXPECT_EQ(Hear(&GameReplies::Recv_Rpy_Quest_Complete, {}),
            "WinMenuQuest:Recv_Rpy_Quest_Complete WinAttendanceRewardPopup:opens");
}

TEST_F(Replies, CongratulateOnlyWhoHasRisenInTheWar) {
  Rpy_Login login{.lUserNo = 5, .byWarGrade = 1, .iWarPoint = 10};
  GameReplies::Current().Recv_Rpy_GS_Login(login, false);
  Open({"WinResultWar"});
  const int next = MasterTable_WarRank::GetData(2)->reqRankPoint;
  const auto reward = [&](int points) { return Hear(&GameReplies::Recv_Rpy_War_Reward, {.iWarPoint = points}); };
  EXPECT_EQ(reward(11), "WinResultWar:reward");
  EXPECT_EQ(reward(next), "WinResultWar:reward WinWarRankUp:opens");
  EXPECT_EQ(reward(10), "WinResultWar:reward") << "down again";
}

TEST_F(Replies, AboutScoutsCountOnlyWhereTheyWereInvited) {
  Rpy_Union_Member_ScoutList list;
  list.lst_scout_member.resize(2);
  list.lst_scout_member[1].lUserNo = 77;
  GameReplies::Current().Recv_Rpy_Union_Member_ScoutList(list);
  const auto known = [] { return UserData_Account::Union()->GetScoutMemberList().size(); };
  Open({});
  Hear(&GameReplies::Recv_Rpy_Union_Member_Scout, {});
  EXPECT_EQ(known(), 2U);
  Open({"WinUnionManagement"});
  EXPECT_EQ(Hear(&GameReplies::Recv_Rpy_Union_Member_Scout, {}), "WinUnionManagement:Recv_Rpy_Union_Member_ScoutList");
  EXPECT_EQ(known(), 1U);
}

// Each list waits for a frame of its own, and for those before it.
TEST_F(Replies, WithAllThatThePlayerOwnsAreTakenInOneByOne) {
  GameReplies& game = GameReplies::Current();
  game.OnStartUserDataList();
  Rpy_Card_List cards{.lst_card = {{.lUID = 9, .iPID = 101}}};
  game.Recv_Rpy_Card_List(cards, true);
  Rpy_Stage_List stages;
  game.Recv_Rpy_Stage_List(stages);
  EXPECT_FALSE(UserData_Account::IsHaveCard(9));
  player.Step();
  EXPECT_TRUE(UserData_Account::IsHaveCard(9));
  EXPECT_TRUE(CloudbarqueMain::isSettingUserDataList());
  player.Step();
  EXPECT_TRUE(CloudbarqueMain::isSettingUserDataList());
  player.Step();
  EXPECT_FALSE(CloudbarqueMain::isSettingUserDataList());
}

TEST_F(Replies, LockTheCardThatWasAskedFor) {
  GameReplies& game = GameReplies::Current();
  Rpy_Card_List cards{.lst_card = {{.lUID = 9, .iPID = 101}}};
  game.Recv_Rpy_Card_List(cards, true);
  player.Step(2);
  const auto card = UserData_Account::GetCardByUID(9);
  ASSERT_TRUE(card);
  Open({"WinCardInfo"});
  const auto lock = [&](uint64_t uid, int pid, uint8_t isLocked) {
    return Hear(&GameReplies::Recv_Rpy_Card_Lock,
                {.tTargetCard = {.lReward_UID = uid, .iReward_PID = pid, .byCardLock = isLocked}});
  };
  EXPECT_EQ(lock(9, 101, 1), "") << "nobody has asked";
  CloudbarqueMain::Send_Req_Card_LockToggle(card);
  EXPECT_EQ(lock(9, 102, 1), "");
  EXPECT_EQ(lock(8, 101, 1), "");
  EXPECT_FALSE(card->isLock());
  EXPECT_EQ(lock(9, 101, 1), "WinCardInfo:locked");
  EXPECT_EQ(lock(9, 101, 0), "") << "that was all";
}
