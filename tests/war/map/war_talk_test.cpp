/*
 * Drives the war map's network manager in both directions, sending requests and handing it
 * replies, and checks what reaches the server, the map state and the windows. Windows that are
 * told something add a short note to one shared string. A test calls Map(), then Heard() waits,
 * returns the notes and empties the string, so a check covers only what came since the last one.
 * Asked() does the same for the requests that the server got.
 */
#include <functional>

#include "net/records/WarBattle.h"
#include "war/map/WarMapPlayer.h"
#include "war/map/WarWindows.h"

namespace {
// Outlives a single test, so the fixture's constructor clears it. Every note ends in a comma and a
// space, and the expected strings have to end that way too.
std::string s_heard;  // by the windows below

struct WinPlayWar : WinPageBase {
  void Init() { s_heard += "init, "; }
  // Reads the count at the moment of the call, so "battles 2" also proves that the count was
  // raised before the window was told.
  void UpdateCurBattleCount() { s_heard += "battles " + std::to_string(UserData_War::CurBattleJoinCnt()) + ", "; }
  SCENE_FIELDS(WinPageBase)
  SCENE_HANDLERS(Init, UpdateCurBattleCount)
};
struct WinWarDeck : WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
struct WinWarBattleResult : WinPopupBase {
  SCENE_FIELDS(WinPopupBase)
};
struct WinWarBaseInfo : WinPopupBase {
  void Tell(const char* what, int basePID, int64_t remaining, int64_t first) {
    s_heard += Format("{0} {1} {2} {3}, ", what, basePID, remaining, first);
  }
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
    // The cast gives null for missing arguments or those of another kind, so opening the window by
    // name alone leaves no "opened" note.
    if (const auto* opened = dynamic_cast<const WinWarBaseInfoOpenParam*>(args.get()))
      Tell("opened", opened->basePID, opened->stateRemainTime, opened->defFirstJoinRemainTime);
  }
  void Recv_Rpy_War_BasePos_Info(int basePID, int64_t remaining, int64_t first) {
    Tell("info", basePID, remaining, first);
  }
  void Recv_Rpy_War_Battle_Declare(int basePID, int64_t remaining, int64_t first) {
    Tell("declared", basePID, remaining, first);
  }
  void Recv_Rpy_War_Battle_Join(int basePID) { Tell("joined", basePID, 0, 0); }
  SCENE_FIELDS(WinPopupBase)
  void Send_Req_War_BasePos_Info() { s_heard += "asks, "; }
  SCENE_HANDLERS(Recv_Rpy_War_BasePos_Info, Recv_Rpy_War_Battle_Declare, Recv_Rpy_War_Battle_Join,
                 Send_Req_War_BasePos_Info)
};
REGISTER_SCENE_CLASS(WinPlayWar)
REGISTER_SCENE_CLASS(WinWarDeck)
REGISTER_SCENE_CLASS(WinWarBattleResult)
REGISTER_SCENE_CLASS(WinWarBaseInfo)

class WarTalk : public WarMapTest {
 protected:
  WarTalk() {
    s_heard.clear();
    // basePID is declared last but already set when this body runs. The declare and join calls
    // name no base and act on the one selected here.
    WarManager::SetSelectedWarBase(WarManager::GetWarBase(basePID));
  }
  IWarNetworkManager& Map() { return *WarManager::NetworkMgr(); }
  std::string Heard() {
    player.Wait(0.5);
    return std::exchange(s_heard, {});
  }
  void Open(const char* window) {
    NamedWindows::Open(window);
    player.Wait(0.5);
  }
  template <class Req>
  const Req& Sent() const {
    // Throws when no such request went out, so the test fails with the type's name instead of
    // reading through a null pointer.
    const Req* sent = player.server.requests.Find<Req>();
    if (!sent) throw std::runtime_error(std::string("no ") + typeid(Req).name());
    return *sent;
  }
  TWar_Detail_BasePos Detail() const {
    return {.tBasePos = {.iBasePosPID = basePID, .byCountry = 2, .byState = EBASE_POS_ATK, .iHP = 9},
            .lRemainTime = 80,
            .lDef_FirstMoveRemainTime = 20,
            .byAtkJoinUserCnt = 3,
            .byDefJoinUserCnt = 1};
  }

  // Another test takes the back of the same list as a second base and counts both, so the list
  // needs at least two entries.
  const int basePID = BasesOn(4).front();
};
}  // namespace

TEST_F(WarTalk, SaysWhichWarAndBaseItIsAbout) {
  const auto answered = [&] { player.Wait(0.3); };
  Map().Send_Req_War_Battle_Join_UserList(12, 1, 3);
  Map().Send_Req_War_Rank(EWAR_RANK_DEF_MEDAL);
  Map().Send_Req_War_Finish_Result(5);
  Map().Send_Req_War_Battle_Replay(44);
  answered();
  const auto& users = Sent<Req_War_Battle_Join_UserList>();
  // The call takes base, battle type and sequence, but the tuple follows the message: 12, 1, 3 has
  // to arrive as base 12, sequence 3, type 1. The war is filled in from the map.
  EXPECT_EQ(std::tuple(users.lWarUID, users.iBasePosPID, users.iBattleSeq, users.byBattleType),
            std::tuple(c_war, 12, 3, 1));
  EXPECT_EQ(Sent<Req_War_Rank>().byWarRankType, EWAR_RANK_DEF_MEDAL);
  EXPECT_EQ(Sent<Req_War_Finish_Result>().lWarUID, 5);
  EXPECT_EQ(Sent<Req_War_Battle_Replay>().lLogUID, 44);
  // Only the declare type and the deck are passed. War and base have to come from the running war
  // and the selected base.
  Map().Send_Req_War_Battle_Declare(0, 7);
  answered();
  const auto& declared = Sent<Req_War_Battle_Declare>();
  EXPECT_EQ(std::tuple(declared.lWarUID, declared.iBasePosPID, declared.byDeclareType, declared.byUseDeckIndex),
            std::tuple(c_war, basePID, 0, 7));
}

TEST_F(WarTalk, WritesWhatTheServerTellsIntoTheMap) {
  Open("WinPlayWar");
  const int other = BasesOn(4).back();
  Rpy_War_Info info{.lWarEnd_RemainTime = 100, .byJoinCountry = 3};
  // All three entries say that the player has joined, but 9999 is no base of this map. It must be
  // skipped without harm to the others, which leaves a count of 2.
  for (const int base : {basePID, other, 9'999})
    info.lst_basepos.push_back({.iBasePosPID = base, .byCountry = 4, .iHP = 5, .byEffectType = EALREADY_JOINED});
  info.lst_score_info = {{.byCountry = 1, .iScore = 2}};
  Map().Recv_Rpy_War_Info(info);
  // The reply causes this note, not the opening: the deck test opens the same window and hears no
  // "init".
  EXPECT_EQ(Heard(), "init, ");
  EXPECT_EQ(WarManager::JoinCountry(), COUNTRY::GUILTY_INNOCENT);
  EXPECT_EQ(State(basePID).OwnerCountry(), COUNTRY::XERLUX);
  EXPECT_EQ(State(basePID).HP(), 5);
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 2) << "the third base isn't on the map";
  EXPECT_EQ(WarManager::WarMapInfo()->WarScoreList().size(), 1u);
  EXPECT_FALSE(NamedWindows::Find("WinWarBattleResult"));
  Map().Recv_Rpy_War_Simple_Info({});
  EXPECT_EQ(UserData_War::CurBattleJoinCnt(), 2) << "nothing was said about bases";

  NamedWindows::PressClose("WinPlayWar");
  // A single entry with nothing filled in is enough to bring up the result window, which stayed
  // away while the list was empty.
  info.lst_battle_result = {{}};
  Map().Recv_Rpy_War_Info(info);
  player.Wait(0.5);
  EXPECT_TRUE(NamedWindows::Find("WinWarBattleResult"));
}

// It may have ended while he watched a fight again, and his base lies open since then.
TEST_F(WarTalk, AsksFirstWhetherTheWarStillGoesOn) {
  Open("WinWarBaseInfo");
  for (const auto state : {EWAR_PLAYING, EWAR_COUNTING_RESULTS}) {
    Begin(state);
    player.server.replies.Put(Rpy_War_List{
        .byRet = 1,
        .lst_war = {{.lWarUID = c_war, .byWarType = EWAR_TYPE_NATION_MATCH, .byWarState = EWAR_RESULT_MAINTAIN}}});
    // Drops whatever opening the window and beginning the war have noted, so that only the request
    // below counts.
    s_heard.clear();
    Map().Send_Req_War_Info();
    EXPECT_EQ(Heard(), "asks, ");
    // The order matters: the list comes first, and its answer turns the war into a finished one
    // before the map is asked for.
    EXPECT_EQ(player.server.Asked(), "War_List, War_Info");
    EXPECT_TRUE(UserData_War::GetCurWarInfo()->IsOver());
    EXPECT_TRUE(WarManager::IsFinishWar());
  }
  // The list doesn't hold it any more once he has his reward.
  Map().Send_Req_War_Info();
  // Called for its wait alone; the notes are thrown away. As the war is known to be over, the list
  // isn't asked for again.
  Heard();
  EXPECT_EQ(player.server.Asked(), "War_Info");
}

TEST_F(WarTalk, AsksNoMoreOnceTheWarIsOver) {
  const struct {
    EDEF_WAR_STATE state;
    const char* asked;
  } c_cases[] = {
      {EWAR_PLAYING, "War_Simple_Info"}, {EWAR_COUNTING_RESULTS, "War_Simple_Info"}, {EWAR_RESULT_MAINTAIN, ""}};
  for (const auto& c : c_cases) {
    Begin(c.state);
    Map().Recv_Rpy_War_Info({});
    // Forgets the requests made while the war was set up, or they could be taken for the one under
    // test.
    player.server.Asked();
    Map().Send_Req_War_Simple_Info();
    player.Wait(0.3);
    // The case text only says whether a request is expected: "War_Simple_Info" isn't empty, so it
    // must be found, while "" means it must be missing. Other requests may stand beside it.
    EXPECT_EQ(player.server.Asked().find("War_Simple_Info") != std::string::npos, *c.asked != '\0') << c.state;
  }
}

TEST_F(WarTalk, ShowsABaseThatWasTouched) {
  Rpy_War_BasePos_Info reply{.tDetailBasePos = Detail()};
  reply.byDeckReg = 1;
  reply.byTruceStatebyWinTeamIndex = 1;
  reply.byAtkableCountryDuringTruceState = 4;
  const std::string times = Format(" {0} 80 20, ", basePID);
  Map().Recv_Rpy_War_BasePos_Info(reply);
  // The first reply finds no window and opens one with the times 80 and 20. The same reply again
  // must tell the open window instead of opening another.
  EXPECT_EQ(Heard(), "opened" + times);
  Map().Recv_Rpy_War_BasePos_Info(reply);
  EXPECT_EQ(Heard(), "info" + times);
  const WarBaseRef base = WarManager::GetWarBase(basePID);
  EXPECT_TRUE(State(basePID).IsDeckSetting());
  EXPECT_EQ(State(basePID).AtkJoinUserCount(), 3);
  EXPECT_EQ(base->BattleResult(), WarDefine::BATTLE_RESULT_TYPE::DEF_WIN);
  EXPECT_EQ(base->AtkableCountryDuringTruceState(), COUNTRY::XERLUX);
}

TEST_F(WarTalk, CountsDecksThatAreSent) {
  Open("WinPlayWar");
  Open("WinWarBaseInfo");
  Map().Recv_Rpy_War_Battle_Declare({.tDetailBasePos = Detail()});
  EXPECT_EQ(Heard(), "battles 1, ") << "no deck was chosen, so the base needn't hear of it";
  EXPECT_TRUE(State(basePID).IsDeckSetting());

  Open("WinWarDeck");
  // With the deck window open the same reply does more: the base window is told first, then the
  // count goes up, and the deck window closes.
  Map().Recv_Rpy_War_Battle_Declare({.tDetailBasePos = Detail()});
  EXPECT_EQ(Heard(), Format("declared {0} 80 20, battles 2, ", basePID));
  EXPECT_FALSE(NamedWindows::Find("WinWarDeck"));

  // The numbers build on each other, so the order of the cases matters. Detail() starts with 3
  // attackers and 1 defender; joining the attack makes 4 and 1, joining the defence 4 and 2, and
  // declaring an attack changes neither.
  const struct {
    WarDefine::WAR_DECLARE_TYPE type;
    int atk, def;
  } c_cases[] = {{WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_ATK_JOIN, 4, 1},
                 {WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_DEF_JOIN, 4, 2},
                 {WarDefine::WAR_DECLARE_TYPE::WAR_BATTLE_DECLARE_ATK, 4, 2}};
  for (const auto& c : c_cases) {
    player.server.replies.Put(Rpy_War_Battle_Join{.byRet = 1});
    Open("WinWarDeck");
    Map().Send_Req_War_Battle_Join(static_cast<uint8_t>(c.type), 1);
    EXPECT_NE(Heard().find(Format("joined {0}", basePID)), std::string::npos);
    EXPECT_EQ(State(basePID).AtkJoinUserCount(), c.atk);
    EXPECT_EQ(State(basePID).DefJoinUserCount(), c.def);
  }
}

TEST_F(WarTalk, GoesOnWithoutAServer) {
  Begin(EWAR_PLAYING, true);
  // Turns the layers off first, so that finding the island layer active below proves that the
  // request switched it on.
  WarManager::OnAllLayer(false);
  Open("WinPlayWar");
  Map().Send_Req_War_Info();
  EXPECT_EQ(Heard(), "init, ");
  EXPECT_TRUE(WarManager::GetDisplayLyer(WarDefine::WAR_DISPLAY_LAYER::ISLAND)->IsActive());
  EXPECT_EQ(WarManager::WarMapInfo()->WarScoreList().front().score, 3'000);
  // An unknown base is passed over quietly: no window opens and nothing is noted.
  Map().Send_Req_War_BasePos_Info(9'999);
  EXPECT_EQ(Heard(), "");
  Map().Send_Req_War_BasePos_Info(basePID);
  EXPECT_EQ(Heard(), Format("opened {0} 600 0, ", basePID));
  EXPECT_EQ(State(basePID).OwnerCountry(), COUNTRY::SEVENS);
  Map().Send_Req_War_Status();
  player.Wait(0.3);
  // Asked() wasn't called before in this test, so this covers all the requests above, not just the
  // last one.
  EXPECT_EQ(player.server.Asked(), "");
}
