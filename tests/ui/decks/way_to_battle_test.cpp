#include "app/replies/ReplyRouting.h"
#include "framework/pictures/ImageEx.h"
#include "framework/windows/WindowManager.h"
#include "model/battles/BattleData.h"
#include "model/battles/BattlePlayData.h"
#include "net/records/Battle.h"
#include "net/records/Deck.h"
#include "ui/common/WinChargePopup.h"
#include "ui/decks/MadeDeck.h"
#include "ui/decks/info/WinDeckList.h"
#include "ui/decks/results/WinBattleResult_Explore.h"
#include "ui/decks/stages/UIDeckUserInfo.h"
#include "ui/decks/stages/WinCampaign.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinDeckBattleReady.h"
#include "ui/decks/test/WinDeckTestBattle.h"
#include "ui/growth/GrowingPlayer.h"

namespace {
constexpr char c_wayToBattleWindows[] = R"(
  <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
  <objectData guid='Campaign' path='window/campaign' type='WinCampaign'/>
  <objectData guid='Chapter' path='window/chapter' type='WinCampaignChapter'/>
  <objectData guid='StageInfo' path='window/stage-info' type='WinStageInfo'/>
  <objectData guid='BattleReady' path='window/battle-ready' type='WinDeckBattleReady'/>
  <objectData guid='StageResult' path='window/stage-result' type='WinBattleResult_Explore'/>
  <objectData guid='DeckList' path='window/deck-list' type='WinDeckList'/>
  <objectData guid='TestBattle' path='window/test-battle' type='WinDeckTestBattle'/>
  <objectData guid='DeckChoice' path='window/deck-choice' type='WinDeckSelectList'/>
  <objectData guid='DeckLook' path='window/deck-look' type='WinDeckInfoSimple'/>
  <objectData guid='CardInfo' path='window/card-info' type='WinCardInfo'/>
  <objectData guid='Charge' path='window/charge' type='WinChargePopup'/>
  <objectData guid='CashLaw' path='window/cash-law' type='WinOverlayCashLawDesc'/>)";
constexpr int c_firstStage = 10100;

class WayToBattle : public testing::Test {
 protected:
  WayToBattle() {
    UserData_Account::Recv_Rpy_Stage_List({});
    BattleData::SetBattleCompleteByPlayStart(false);
  }
  ~WayToBattle() override {
    BattleData::SetBattleCompleteByPlayStart(false);
    BattleData::Release();
  }
  void Press(const char* what) {
    for (int i = 0; i < 50 && !player.CanPress(what); ++i) player.Wait(0.1);
    player.Press(what);
    player.Wait(1);
  }

  GrowingPlayer player{c_wayToBattleWindows,
                       {{.lUID = 1, .iPID = 108}},
                       {.byLastUseDeckIndex = 4, .byDeckMaxCount = 1, .lst_deck = {MadeDeck(4, "Watch", {{1, 108}})}}};
  ReplyRouting replies;
};
}  // namespace

TEST_F(WayToBattle, LeadsFromTheMapThroughChapterAndStage) {
  WindowManager::OpenWindow<WinCampaign>();
  player.Wait(2);
  player.Find("Map").FindInChildren<UIChapterCellLinker>()->Owner().SetName("First");
  EXPECT_TRUE(player.Sees("First/Here"));
  Press("First/Title");
  ASSERT_TRUE(WindowManager::IsOpenWindow<WinCampaignChapter>());
  auto& chapter = *WindowManager::GetOpenedWindow<WinCampaignChapter>();
  EXPECT_EQ(player.Read("Progress"), "0/15");
  const auto stages = UserData_Account::GetChapterStageList(1)->Item(0);
  EXPECT_FALSE(stages->Item(1)->isOpenStage());
  chapter.OnClickStage(stages->Item(0));
  player.Wait(1);
  EXPECT_EQ(player.Read("StageInfo/Force"), "5");
  EXPECT_EQ(player.Read("StageInfo/Rounds"), "Rounds: 2");
  Press("StageInfo/Start");
  ASSERT_TRUE(WindowManager::IsOpenWindow<WinDeckBattleReady>());
  EXPECT_EQ(player.Read("Player/Nick"), "Wren");
  EXPECT_NE(player.Read("Enemy/Nick"), "???");

  // The server may refuse. He can try again.
  Press("Skip");
  EXPECT_TRUE(BattleData::isBattleCompleteByPlayStart());
  player.server.replies.Put(Rpy_Game_Start{.byRet = EDECK_RESULT_OVER_COST});
  Press("BattleReady/Start");
  EXPECT_TRUE(player.SeesText("This deck costs more than your ship can carry."));
  player.Answer(true);
  EXPECT_FALSE(player.server.requests.Find<Req_Game_Success>());

  player.server.replies.Put(Rpy_Game_Start{.byRet = EINGAME_RESULT_SUCCESS, .iForce = 4, .byUseDeckIndex = 4});
  player.server.replies.Put(Rpy_Game_Success{.byRet = EINGAME_RESULT_SUCCESS,
                                             .byMapType = EGAME_MAP_NORMAL_DUNGEON,
                                             .iForce = 4,
                                             .tStage = {.iStagePID = c_firstStage, .byStarCount = 2}});
  Press("BattleReady/Start");
  const auto* started = player.server.requests.Find<Req_Game_Start>();
  EXPECT_EQ(started->byMapType, EGAME_MAP_NORMAL_DUNGEON);
  EXPECT_EQ(started->iStagePID, c_firstStage);
  EXPECT_EQ(started->byUseDeckIndex, 4);
  const auto* fought = player.server.requests.Find<Req_Game_Success>();
  ASSERT_TRUE(fought);
  EXPECT_EQ(fought->iStagePID, c_firstStage);
  EXPECT_EQ(fought->byGameResult, BattleData::GetBattlePlayData()->byGameResult());
  player.Wait(4);
  auto* result = WindowManager::GetOpenedWindow<WinBattleResult_Explore>();
  ASSERT_TRUE(result);
  result->Close(false);
  player.Wait(0.5);

  // Now he is too tired.
  player.server.Asked();
  Press("BattleReady/Start");
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinChargePopup>());
  EXPECT_EQ(player.server.Asked(), "");
  WindowManager::CloseWindow<WinChargePopup>();
  WindowManager::CloseWindow<WinDeckBattleReady>();
  player.Wait(1);
  EXPECT_EQ(player.Read("Progress"), "2/15");
  EXPECT_TRUE(stages->Item(1)->isOpenStage());

  // Who has won everywhere can begin anew, against stronger ones.
  EXPECT_FALSE(player.CanPress("Tab_1/Face"));
  for (const auto& stage : stages->stages()) stage->SetClearStarCount(3, true);
  chapter.RefreshStageList();
  Press("Tab_1/Face");
  EXPECT_EQ(player.Read("Progress"), "0/15");
  const auto enter = [&](int chapterPID) {
    WindowManager::CloseWindow<WinCampaignChapter>();
    WindowManager::OpenWindow<WinCampaignChapter>(
        std::make_shared<WinCampaignChapterOpenParam>(UserData_Account::GetChapterStageList(chapterPID)));
    player.Wait(1);
    return player.Sees("Tab_1/Line");
  };
  EXPECT_TRUE(enter(1)) << "where he was the last time";
  EXPECT_FALSE(enter(2)) << "he hasn't come so far there";
  WindowManager::CloseWindow<WinCampaignChapter>();
  player.Wait(1);
  EXPECT_FALSE(player.Sees("First/Here")) << "the way goes on in the next chapter";
  EXPECT_TRUE(player.Sees("Map/Here"));

  for (const auto& stage : UserData_Account::GetChapterStageList(2)->Item(0)->stages())
    stage->SetClearStarCount(1, true);
  WindowManager::GetOpenedWindow<WinCampaign>()->RefreshChapterCellsState();
  EXPECT_TRUE(player.Sees("First/Here")) << "where stronger ones wait";
  EXPECT_TRUE(enter(1));
  Press("Tab_0/Face");
  EXPECT_FALSE(enter(1)) << "he wants to win the same again";
  Press("Tab_1/Face");
  const UserData_CampaignChapter& first = *UserData_Account::GetChapterStageList(1);
  for (int i = 0; i < first.Count(); ++i)
    for (const auto& stage : first.Item(i)->stages()) stage->SetClearStarCount(3, true);
  EXPECT_TRUE(enter(1)) << "nothing is left to win anywhere, so he stays where he was";
}

TEST_F(WayToBattle, IsOpenToAnyOfHisDecks) {
  UserData_Account::Recv_Rpy_DeckSet(
      {.byDeckSetType = EDECKSET_CREATE, .lst_deck = {MadeDeck(5, "Guard", {{1, 108}})}});
  UserData_Account::GetDeckByID(4, true);
  BattleData::SetBattleStageData(UserData_Account::GetExploreStage(c_firstStage));
  auto* window = WindowManager::OpenWindow<WinDeckBattleReady>();
  player.Wait(2);
  EXPECT_EQ(UserData_Account::GetCurrBattleDeck()->deckName(), "Watch");
  window->OnClickDeckListPopup();
  player.Wait(1);
  Press("DeckChoice/Slot_1/Deck");
  Press("DeckLook/Use");
  EXPECT_FALSE(player.Sees("DeckChoice"));
  EXPECT_EQ(UserData_Account::GetCurrBattleDeck()->deckName(), "Guard");
  EXPECT_TRUE(player.SeesText("Guard"));
}

TEST_F(WayToBattle, IsGoneWithTheDeckThatIsOnItsWay) {
  UserData_Account::Recv_Rpy_DeckSet(
      {.byDeckSetType = EDECKSET_CREATE, .lst_deck = {MadeDeck(5, "Guard", {{1, 108}})}});
  UserData_Account::GetDeckByID(4, true);
  BattleData::SetBattleStageData(UserData_Account::GetExploreStage(c_firstStage));
  WindowManager::OpenWindow<WinDeckBattleReady>();
  player.Wait(2);
  player.Press("MyList/Next");
  player.Step(2);
  player.Press("BattleReady/Start");
  player.Wait(1);
  const auto* started = player.server.requests.Find<Req_Game_Start>();
  ASSERT_TRUE(started);
  EXPECT_EQ(started->byUseDeckIndex, 5);
}

// On some screens, fractions of a unit get lost on the way to a deck.
TEST_F(WayToBattle, IsGoneWithTheDeckThatIsSeenHoweverWideItIs) {
  for (uint8_t deck = 5; deck < 18; ++deck)
    UserData_Account::Recv_Rpy_DeckSet(
        {.byDeckSetType = EDECKSET_CREATE, .lst_deck = {MadeDeck(deck, "Guard", {{1, 108}})}});
  UserData_Account::GetDeckByID(15, true);
  BattleData::SetBattleStageData(UserData_Account::GetExploreStage(c_firstStage));
  for (const Vec2 screen : {Vec2{1280, 720}, {1366, 768}}) {
    player.SetScreen(screen);
    WindowManager::OpenWindow<WinDeckBattleReady>();
    player.Wait(2);
    player.server.replies.Put(Rpy_Game_Start{.byRet = EDECK_RESULT_OVER_COST});
    Press("BattleReady/Start");
    EXPECT_EQ(player.server.requests.Find<Req_Game_Start>()->byUseDeckIndex, 15) << screen.x;
    player.Answer(true);
    WindowManager::CloseWindow<WinDeckBattleReady>();
    player.Wait(1);
  }
}

TEST_F(WayToBattle, CopiesAndDeletesTheDeckThatIsOnItsWay) {
  UserData_Account::Recv_Rpy_DeckList({.byLastUseDeckIndex = 4,
                                       .byDeckMaxCount = 3,
                                       .lst_deck = {MadeDeck(4, "Watch", {{1, 108}}), MadeDeck(5, "Empty", {})}});
  BattleData::SetBattleStageData(UserData_Account::GetExploreStage(c_firstStage));
  WindowManager::OpenWindow<WinDeckBattleReady>();
  player.Wait(2);
  UserData_Account::GetDeckByID(5, false)->SetLock(true);
  player.Press("MyList/Next");
  player.Step(2);
  player.Press("DeckMenu/Delete");
  EXPECT_EQ(player.Read("Message/Text"), "This deck is locked. Unlock it first.");
  player.Answer(true);
  player.Press("MyList/Prev");
  player.Wait(1);
  player.Press("MyList/Next");
  player.Step(2);
  player.Press("DeckMenu/Copy");
  EXPECT_TRUE(UserData_Account::GetCurrEditDeck()->IsEmpty());
}

TEST_F(WayToBattle, WaitsWhileHeTriesHisDecks) {
  BattleData::SetBattleStageData(UserData_Account::GetExploreStage(c_firstStage));
  WindowManager::OpenWindow<WinDeckBattleReady>();
  player.Wait(2);
  Press("DeckMenu/Manage");
  ASSERT_TRUE(WindowManager::IsOpenWindow<WinDeckList>());
  WinDeckTestBattle::Open(0);
  player.Wait(2);
  for (int i = 0; i < 2; ++i) {
    WindowManager::OnBackKey();
    player.Wait(1);
  }
  Press("BattleReady/Start");
  const auto* started = player.server.requests.Find<Req_Game_Start>();
  ASSERT_TRUE(started);
  EXPECT_EQ(started->iStagePID, c_firstStage);
}

TEST_F(WayToBattle, LeadsToWhoeverComesInTheArena) {
  Rpy_Arena_Info info{.byRet = EARENA_RESULT_SUCCESS,
                      .iBattlePower = 4,
                      .iAddBattlePoint = 12,
                      .tMyArenaInfo = {.lUserNo = 12},
                      .tMatchArenaInfo = {.lUserNo = 7, .strUserNickname = "Hawk", .lst_def_deck = {9, {.iPID = 104}}}};
  UserData_Account::Recv_Rpy_Arena_Info(info);
  WindowManager::OpenWindow<WinDeckBattleReady>();
  player.Wait(2);
  EXPECT_EQ(player.Read("Enemy/Nick") + player.Read("Points"), "Hawk+12");
  info.tMatchArenaInfo.strUserNickname = "Heron";
  player.server.replies.Put(info);
  Press("Other");
  EXPECT_EQ(player.Read("Enemy/Nick"), "Heron");
  Press("TheirDecks/Row_0/Place_0");
  EXPECT_TRUE(player.Sees("CardInfo"));
  WindowManager::OnBackKey();

  // One picked at random stays hidden, and one who doesn't come can be asked for again.
  info.byRet = EARENA_RESULT_MATCH_USER_NOT_FIND;
  player.server.replies.Put(info);
  Press("Random");
  EXPECT_EQ(player.Read("Enemy/Nick") + player.Read("Points") + player.Read("TheirDecks/DeckCost"), "?????????");
  ASSERT_TRUE(player.Sees("Message"));
  player.Answer(true);
  player.Look("arena");
  EXPECT_TRUE(player.Get<ImageEx>("Enemy/Kind").IsEnabled());
  Press("TheirDecks/Row_0/Place_0");
  EXPECT_FALSE(player.Sees("CardInfo"));
  EXPECT_TRUE(player.CanPress("Other"));

  // Who hides has no profile. The player himself doesn't hide.
  const auto sides = player.Find("BattleReady").FindAllInChildren<UIDeckUserInfo>(eInactive::Skip);
  player.server.Asked();
  sides[1]->OnClickUserProfile();
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText(MasterTable_TextBase::GetText("NETMSG_00317")));
  player.Answer(true);
  sides[0]->OnClickUserProfile();
  player.Step(3);
  EXPECT_EQ(player.server.Asked(), "User_Profile");

  // Four are too few for a run of five.
  WindowManager::GetOpenedWindow<WinDeckBattleReady>()->OnClickArena5BattleStart();
  player.Wait(0.5);
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinChargePopup>());
  EXPECT_EQ(player.server.Asked(), "");

  // What the battles before have brought him is told below that.
  EXPECT_EQ(player.Read("Player/Level"), "1");
  UserData_Account::Recv_Rpy_Arena_Start({.byGameResult = EGAME_RESULT_WIN,
                                          .byMyDeckIndex = 4,
                                          .iBattlePoint = 335,
                                          .tMatchArenaInfo = info.tMatchArenaInfo});
  WindowManager::OnBackKey();
  EXPECT_EQ(player.Read("Player/Level"), "3");
}
