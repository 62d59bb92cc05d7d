#include <gtest/gtest.h>

#include <set>

#include "support/FillRecord.h"
#include "support/GameTalk.h"

namespace {
class Skill : public PlayerContext {
 public:
  void ClearRecvDeckSkillExp() override { isForgotten = true; }
  bool isForgotten = false;
};

class EveryMessage : public testing::Test {
 protected:
  // Not inlined: a hundred of them in one function take a minute to compile.
  template <class Req, class Rpy>
  [[gnu::noinline]] void Exchange(const std::string& name, void (*send)(const Req&)) {
    const auto req = fill.Make<Req>();
    auto rpy = fill.Make<Rpy>();
    if constexpr (requires { rpy.byRet; }) rpy.byRet = 1;
    player.server.replies.Put(rpy);
    skill.isForgotten = false;
    send(req);
    if (skill.isForgotten) forgetful.insert(name);
    EXPECT_TRUE(player.IsWaiting()) << name;
    for (int i = 0; i < 30 && player.IsWaiting(); ++i) player.Step();

    EXPECT_FALSE(player.IsWaiting()) << name;
    EXPECT_EQ(NetGS::instance()->netbase->PendingCount(), 0U) << name;
    EXPECT_TRUE(player.server.Asked().starts_with(name)) << name;
    EXPECT_TRUE(player.game.Heard().starts_with(name)) << name;
    EXPECT_TRUE(*player.game.records.Find<Rpy>() == rpy) << name;
    const Req& sent = *player.server.requests.Find<Req>();
    if constexpr (requires { sent.strMasterChecksum; })
      EXPECT_EQ(sent.strMasterChecksum, "") << name;
    else if constexpr (requires { sent.byBuyCount; })
      EXPECT_EQ(sent.byBuyCount, 1) << name;
    else
      EXPECT_TRUE(sent == req) << name;
  }

  Skill skill;
  GameTalk player;
  RecordFiller fill;
  std::set<std::string> forgetful;
};
}  // namespace

#define EXCHANGE(name, request, before, errors, reply) EXCHANGE_##reply(name, request)
#define EXCHANGE_Own(name, request)
#define EXCHANGE_Steps(name, request) EXCHANGE_Plain(name, request)
#define EXCHANGE_Plain(name, request) \
  Exchange<Req_##name, Rpy_##name>(#name, []([[maybe_unused]] const Req_##name& req) { EXCHANGE_##request(name); });
#define EXCHANGE_Empty(name) NetManager_GS::Send_Req_##name()
#define EXCHANGE_Record(name) NetManager_GS::Send_Req_##name(req)

TEST_F(EveryMessage, IsSentAndAnsweredOnce) {
  player.Play();
  GAME_MESSAGES(EXCHANGE)
  const std::set<std::string> expected{"Deck_Lock",
                                       "Deck_Buy",
                                       "Card_Lock",
                                       "Card_Pack_Collect_Complete",
                                       "Game_Start",
                                       "TowerofGod_Start",
                                       "Arena_Start",
                                       "Arena_Continuous_Start",
                                       "Tournament_Reward_Info",
                                       "Tournament_Find_Entry",
                                       "Tournament_Battle_Popup",
                                       "Tournament_Simple_Info",
                                       "Tournament_TopRound_Move",
                                       "War_Profile",
                                       "War_Cur_Join_BasePos",
                                       "War_Recommend_Join_BasePos",
                                       "Popup_Notice",
                                       "Friend_List",
                                       "Friend_Find",
                                       "Friend_Supervise",
                                       "User_Profile",
                                       "User_Profile_Update",
                                       "User_Battle_Profile"};
  EXPECT_EQ(forgetful, expected);
}
