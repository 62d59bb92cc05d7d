#include <gmock/gmock.h>

#include "app/open/ItemWindows.h"
#include "app/pages/PageLobby.h"
#include "app/pages/PageOpenParams.h"
#include "app/story/UIScenarioPlayer.h"
#include "battle/view/page/InGameBattleManager.h"
#include "battle/view/page/PageInGame.h"
#include "data/CardTables.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/AccountContext.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_ArenaMatch.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/WarBattle.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "support/ReadableTexts.h"
#include "ui/LobbyPlayer.h"
#include "ui/common/WinItemRewardPopup.h"
#include "ui/common/WinLevelUp.h"
#include "ui/decks/DecidedStage.h"
#include "ui/decks/results/UIBattleExploreWinCardScrollCell.h"
#include "ui/decks/results/WinBattleResult_Arena.h"
#include "ui/decks/results/WinBattleResult_ArenaMultiBattleResult.h"
#include "ui/decks/results/WinBattleResult_Explore.h"
#include "ui/decks/stages/WinCampaignChapter.h"
#include "ui/decks/stages/WinDeckBattleReady.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

REGISTER_SCENE_CLASS(WinOther)
REGISTER_SCENE_CLASS(WinOtherPage)

namespace {
// Stands where the game shows the map of the war.
class WarMapPage : public PageBase {
 public:
  void SetArgs(const PageOpenArgs& args) override { opened = std::dynamic_pointer_cast<PageWarOpenParam>(args); }
  std::shared_ptr<PageWarOpenParam> opened;
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(WarMapPage)

constexpr const char* c_resultsWindows = R"(
  <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
  <objectData guid='NewCard' path='window/new-card' type='WinMakeAccountRecvCard'/>
  <objectData guid='StageResult' path='window/stage-result' type='WinBattleResult_Explore'/>
  <objectData guid='ArenaResult' path='window/arena-result' type='WinBattleResult_Arena'/>
  <objectData guid='ArenaRun' path='window/arena-run' type='WinBattleResult_ArenaMultiBattleResult'/>
  <objectData guid='ReplayResult' path='window/replay-result' type='WinBattleResult_Replay'/>
  <objectData guid='ShipLevel' path='window/ship-level' type='WinBarqueLevelUp'/>
  <objectData guid='ArenaLevel' path='window/arena-level' type='WinBattleLevelUp'/>
  <objectData guid='Rewards' path='window/rewards' type='WinItemRewardPopup'/>
  <objectData guid='CardMenu' path='window/card-menu' type='WinMenuCard'/>
  <objectData guid='Chapter' path='window/chapter' type='WinCampaignChapter'/>
  <objectData guid='StageInfo' path='window/stage-info' type='WinStageInfo'/>
  <objectData guid='BattleReady' path='window/battle-ready' type='WinDeckBattleReady'/>
  <objectData guid='CardEnhance' path='window/enhance' type='WinCardEnhance'/>
  <objectData guid='Page' path='window/page' type='WinOtherPage'/>)";
const GamePlayer::Files c_pages{
    {"config/pages.xml", R"(<AppDataPage>
      <objectData guid="Lobby" path="page/lobby" type="PageLobby"/>
      <objectData guid="InGame" path="page/in-game" type="PageInGame"/>
      <objectData guid="War" path="page/war" type="WarMapPage"/>
      <loadingScreen guid="Loading" path="overlay/loading"/>
      <netIndicatorScreen guid="Wait" path="overlay/wait"/>
      <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
    </AppDataPage>)"},
    {"page/lobby.xml", R"(<PageLobby name='Harbour' rect='fill' isNeedToRestoreOpenedWindows='true'>
       <UILinkerLobbyTop as='lobbyTopLinker'/></PageLobby>)"},
    {"page/war.xml", "<WarMapPage name='WarMap' rect='fill'/>"}};

TReward Things(int pid, int gained) {
  return {.byReward_Type = EREWARD_ITEM, .iReward_PID = pid, .iReward_Cnt = gained, .iReward_DeltaCnt = gained};
}
TReward NewCard(int pid) {
  return {.byReward_Type = EREWARD_CARD,
          .lReward_UID = static_cast<uint64_t>(pid),
          .iReward_PID = pid,
          .iReward_Cnt = 1,
          .iReward_DeltaCnt = 1,
          .byNewOnCardBook = 1};
}

// Somebody in the lobby with nine cards, who has just fought.
class Results : public testing::Test {
 protected:
  Results() {
    UserData_BrandNewCardPlayController::Create();
    Rpy_Card_List cards{.iPageMaxCnt = 1};
    TDeck deck{.byDeckIdx = 1, .iDeckSkillPID = 1, .byDeckSkillTurn = 3, .strDeckName = "Vanguard"};
    const auto all = MasterTable_Card::GetAsDataList();
    for (int i = 0; i < 9; ++i) {
      cards.lst_card.push_back({.lUID = static_cast<uint64_t>(i + 1), .iPID = all[i]->PID});
      deck.lst_DeckSlot.push_back({.lUID = static_cast<uint64_t>(i + 1), .iPID = all[i]->PID});
    }
    UserData_Account::Recv_Rpy_Card_List(cards, true);
    UserData_Account::Recv_Rpy_DeckSkill_List({.lst_deckskill = {{.iDeckSkillPID = 1, .iDeckSkillExp = 30}}});
    UserData_Account::Recv_Rpy_DeckList({.byLastUseDeckIndex = 1, .byDeckMaxCount = 1, .lst_deck = {deck}});
    AppMain::ChangePage<PageLobby>(false);
    player.Wait(1);
  }
  ~Results() override {
    BattleData::Release();
    UserData_BrandNewCardPlayController::Release();
  }

  // The battle on a stage, and what the server says to a victory.
  static WinOpenArgs Fight(EGAME_RESULT result, Rpy_Game_Success brought = {.iUserExp = 150}) {
    BattleData::SetBattleStageData(std::make_shared<DecidedStage>(10101, result));
    const auto battle = BattleData::GetBattlePlayData();
    if (result == EGAME_RESULT_WIN) UserData_Account::Recv_Rpy_Game_Success(brought);
    return std::make_shared<WinBattleResultOpenParam>(battle);
  }
  int LitStars() const { return player.Sees("Star1/Lit") + player.Sees("Star2/Lit") + player.Sees("Star3/Lit"); }
  double WaitFor(const char* button) {
    double seconds = 0;
    for (; !(player.Sees(button) && player.CanPress(button)) && seconds < 10; seconds += player.c_frame) player.Step();
    return seconds;
  }
  // From the bottom up, without the bar above them.
  static std::vector<std::string> OpenWindows() {
    std::vector<std::string> names;
    WindowManager::FindVisibleWindow([&](const WinBase& window) {
      if (!dynamic_cast<const WinSubBase*>(&window)) names.emplace_back(window.Class().name);
      return false;
    });
    return names;
  }
  template <class T>
  T& FirstOfCrew(const char* part) const {
    return *player.Find("Crew").FindInChildren<UIBattleExploreWinCardScrollCell>()->Owner().FindInside(part)->Get<T>();
  }
  void Watch(const PageOpenArgs& args) {
    AppMain::ChangePage<PageInGame>(false, args);
    WaitFor("Controls/Skip");
  }
  // The ship reaches the next level with these.
  static Rpy_Game_Success ShipGrows() { return {.iUserExp = 400}; }

  LobbyPlayer player{
      c_resultsWindows, {.lUserNo = 12, .strNickname = "Wren", .lUserExp = 150, .iForce = 20, .byCountry = 2}, c_pages};
  AccountContext context;
};
}  // namespace

TEST_F(Results, OfAVictoryComeStepByStep) {
  WindowManager::OpenWindow<WinBattleResult_Explore>(Fight(EGAME_RESULT_WIN, {.iUserExp = 150, .iAddCardExp = 150}));
  std::vector<int> stars{0};
  std::vector<std::string> levels;
  float bar = 0;
  double seconds = 0;
  for (; !player.Sees("Buttons/Next") && seconds < 10; seconds += player.c_frame) {
    player.Step();
    if (LitStars() != stars.back()) stars.push_back(LitStars());
    if (!player.Sees("Crew/Level")) continue;
    const std::string level = FirstOfCrew<Text>("Level").GetText();
    const float now = FirstOfCrew<Slider>("Experience").Value();
    if (levels.empty() || level != levels.back())
      levels.push_back(level);
    else
      EXPECT_GE(now, bar) << "level " << level;
    bar = now;
  }
  EXPECT_THAT(stars, ElementsAre(0, 1, 2, 3));
  EXPECT_THAT(levels, ElementsAre("01", "02", "03"));
  EXPECT_LE(seconds, 2);
  EXPECT_TRUE(player.Sees("Crew/Grown"));
  EXPECT_EQ(bar, UserData_Account::GetCardByUID(1)->expRate());
}

// He taps once, wherever that is.
TEST_F(Results, CanBeSkipped) {
  WindowManager::OpenWindow<WinBattleResult_Explore>(Fight(EGAME_RESULT_WIN, {.iUserExp = 150, .iAddCardExp = 150}));
  player.Step(5);
  EXPECT_FALSE(player.Sees("Buttons/Next"));
  player.Press("Stage");
  player.Step(2);
  EXPECT_TRUE(player.CanPress("Buttons/Next"));
  EXPECT_EQ(LitStars(), 3);
  EXPECT_EQ(FirstOfCrew<Text>("Level").GetText(), "03");
  EXPECT_TRUE(player.Sees("Crew/Grown"));
}

TEST_F(Results, WaitForWhateverHidesThem) {
  const auto story = Fight(EGAME_RESULT_WIN, ShipGrows());
  UIScenarioPlayer::OpenScenarioPlayer("SILL_1", false);
  auto* result = WindowManager::OpenWindow<WinBattleResult_Explore>(story);
  player.Wait(4);
  EXPECT_EQ(LitStars(), 0);
  EXPECT_FALSE(player.Sees("Buttons/Next"));
  while (UIScenarioPlayer::isPlayingScenario()) UIScenarioPlayer::ForceNextStep();

  player.Wait(0.4);
  EXPECT_GT(LitStars(), 0);
  WinBase* page = WindowManager::OpenWindow<WinOtherPage>();
  player.Wait(4);
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinBarqueLevelUp>());
  page->Close(false);
  player.Step();
  EXPECT_FALSE(player.Sees("Buttons/Next"));
  player.Wait(2);
  EXPECT_EQ(LitStars(), 3);
  EXPECT_TRUE(player.Sees("Buttons/Next"));
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinBarqueLevelUp>());
  EXPECT_TRUE(result->isOpen());
}

// The story of a first victory comes before all that it has brought.
TEST_F(Results, BeginWithTheStoryOfTheStage) {
  class FirstTime : public DecidedStage {
   public:
    FirstTime(int seed) : DecidedStage(10103, EGAME_RESULT_WIN), m_seed(seed) {}
    int battleRandomSeed() const override { return m_seed; }
    std::shared_ptr<BattlePlayData> CreateBattlePlayData() override {
      return UserData_ExploreStageBase::CreateBattlePlayData();
    }

   private:
    const int m_seed;
  };
  for (int seed = 1; seed < 500; ++seed) {
    BattleData::SetBattleStageData(std::make_shared<FirstTime>(seed));
    if (BattleData::GetBattlePlayData()->battleResult() == EGAME_RESULT_WIN) break;
  }
  const auto battle = BattleData::GetBattlePlayData();
  ASSERT_EQ(battle->ScenarioPID(), "SILL_1");
  UserData_Account::Recv_Rpy_Game_Success({.iUserExp = 150});
  WindowManager::OpenWindow<WinBattleResult_Explore>(std::make_shared<WinBattleResultOpenParam>(battle));
  EXPECT_EQ(UIScenarioPlayer::currentScenarioPID(), "SILL_1");
  EXPECT_FALSE(player.Sees("Won"));
  while (UIScenarioPlayer::isPlayingScenario()) UIScenarioPlayer::ForceNextStep();
  EXPECT_TRUE(player.Sees("Won"));
  player.Wait(2);
  EXPECT_TRUE(player.CanPress("Buttons/Next"));
}

// New cards, the ship's level, the arena's: each once, one after the other.
TEST_F(Results, AreFollowedByWhatElseIsNew) {
  const int newCard = MasterTable_Card::GetAsDataList()[20]->PID;
  auto brought = ShipGrows();
  brought.lst_reward = {NewCard(newCard)};
  const auto args = Fight(EGAME_RESULT_WIN, brought);
  auto* result = WindowManager::OpenWindow<WinBattleResult_Explore>(args);
  for (int i = 0; !player.Sees("Buttons/Next") && i < 300; ++i) player.Step();
  EXPECT_FALSE(UIManager::IsEnableTouch()) << "he looks at what he has won";
  player.Wait(0.9);
  EXPECT_FALSE(player.Sees("NewCard"));
  player.Wait(1);
  ASSERT_TRUE(player.Sees("NewCard"));
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinBarqueLevelUp>());
  player.Wait(2);
  player.Press("NewCard/Touch");
  player.Step(2);
  ASSERT_TRUE(WindowManager::IsOpenWindow<WinBarqueLevelUp>());
  WindowManager::OnBackKey();
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinBarqueLevelUp>()) << "he hasn't seen it yet";
  player.Wait(1);
  EXPECT_EQ(player.Read("OldBig") + player.Read("NewBig"), "34");
  player.Press("ShipLevel/Close");
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinBarqueLevelUp>());

  result->SetArgs(args);
  player.Wait(3);
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinBarqueLevelUp>()) << "he knows";

  // Whoever leaves takes his locks along.
  brought.lst_reward = {NewCard(newCard + 1)};
  result->SetArgs(Fight(EGAME_RESULT_WIN, brought));
  player.Wait(1.5);
  ASSERT_FALSE(UIManager::IsEnableTouch());
  result->Close(false);
  EXPECT_TRUE(UIManager::IsEnableTouch());
  player.Wait(2);
  EXPECT_FALSE(player.Sees("NewCard"));
}

TEST_F(Results, OfDefeatsAndDrawsAreShort) {
  for (const auto& [outcome, heading] : {std::pair{EGAME_RESULT_LOSE, "Defeat"}, {EGAME_RESULT_DRAW, "Draw"}}) {
    auto* result = WindowManager::OpenWindow<WinBattleResult_Explore>(Fight(outcome));
    EXPECT_LT(WaitFor("TryAgain"), 0.5) << heading;
    EXPECT_EQ(player.Sees("Defeat"), outcome == EGAME_RESULT_LOSE);
    EXPECT_EQ(player.Sees("Draw"), outcome == EGAME_RESULT_DRAW);
    EXPECT_FALSE(player.Sees("Buttons/Next"));
    EXPECT_FALSE(player.Sees("Won"));
    WindowManager::OnBackKey();
    EXPECT_TRUE(result->isOpen());
    player.Press("TryAgain");
    EXPECT_FALSE(result->isOpen());
  }
}

TEST_F(Results, OfADefeatSendNobodyForFriendsWhoFightAlready) {
  const auto advice = [&] {
    auto* result = WindowManager::OpenWindow<WinBattleResult_Explore>(Fight(EGAME_RESULT_LOSE));
    WaitFor("TryAgain");
    const std::string text = player.Read("Lost/Tip");
    result->Close(false);
    player.Wait(0.5);
    return text;
  };
  EXPECT_THAT(advice(), Not(HasSubstr("everybody")));
  for (int cell = 1; cell < Deck::CELL_COUNT; ++cell) UserData_Account::GetCurrBattleDeck()->SetCard(cell, nullptr);
  EXPECT_THAT(advice(), HasSubstr("take everybody along"));
}

// ---- On the page that has shown the battle

TEST_F(Results, LeadAwayFromTheBattle) {
  const struct {
    const char* button;
    std::string told;
    int stage;
  } ways[] = {{"Exit", "exit", 10102}, {"Buttons/Next", "next", 10102}, {"Again", "retry", 10101}};
  for (const auto& [button, told, stage] : ways) {
    SCOPED_TRACE(button);
    std::string heard;
    const auto args = std::make_shared<PageInGameOpenParam>();
    args->onExit = [&] { heard += "exit"; };
    args->onNextStage = [&] { heard += "next"; };
    args->onRetry = [&] { heard += "retry"; };
    Fight(EGAME_RESULT_WIN);
    Watch(args);
    player.Press("Controls/Skip");
    EXPECT_LT(WaitFor(button), 8);
    player.Press("Watch");
    EXPECT_FALSE(WindowManager::IsOpenWindow<WinBattleResult_Explore>());
    WaitFor("Controls/Skip");
    player.Press("Controls/Skip");
    WaitFor(button);
    player.Press(button);
    EXPECT_EQ(heard, told);
    player.Wait(2);
    EXPECT_TRUE(PageBase::IsCurrentPage<PageLobby>());
    EXPECT_EQ(std::dynamic_pointer_cast<DecidedStage>(BattleData::GetBattleStageData())->PID(), stage);
  }
}

// Whether he watches the battle at once, later or not at all, he comes to the same windows.
TEST_F(Results, LeadToTheNextStageOrBack) {
  const struct {
    const char* button;
    std::vector<std::string> windows;
  } ways[] = {{"Buttons/Next", {"WinCampaignChapter", "WinStageInfo"}},
              {"Again", {"WinCampaignChapter", "WinDeckBattleReady"}},
              {"Exit", {}}};
  const auto chapter = UserData_Account::GetChapterStageList(1);
  for (int uid = 1; uid <= 9; ++uid) UserData_Account::GetCardByUID(uid)->SetExp(20'000, true);  // nobody can stop them
  enum eWatch { Never, AtOnce, Later };
  for (const eWatch watch : {Never, AtOnce, Later})
    for (const auto& [button, windows] : ways) {
      SCOPED_TRACE(Format("{0}, {1}", button, static_cast<int>(watch)));
      const auto stage = UserData_Account::GetExploreStage(10100);
      stage->OpenStage();
      BattleData::SetBattleStageData(stage);
      BattleData::SetBattleCompleteByPlayStart(watch != AtOnce);
      WindowManager::OpenWindow<WinCampaignChapter>(std::make_shared<WinCampaignChapterOpenParam>(chapter));
      auto* ready = WindowManager::OpenWindow<WinDeckBattleReady>();
      WaitFor("BattleReady/Start");
      player.Press("BattleReady/Start");
      player.Wait(0.5);
      EXPECT_THAT(player.server.Asked(), testing::HasSubstr("Game_Start"));
      ready->Recv_Rpy_Game_Start();
      player.Wait(1);
      UserData_Account::Recv_Rpy_Game_Success(
          {.byMapType = EGAME_MAP_NORMAL_DUNGEON,
           .iUserExp = 150,
           .iForce = 20,
           .tStage = {.iStagePID = 10100, .byStarCount = 3, .byFirstRewardRecv = 1}});
      ready->Recv_Rpy_Game_Finish();
      if (watch == Later) {
        WaitFor("Watch");
        player.Press("Watch");
      }
      if (watch != Never) {
        WaitFor("Controls/Skip");
        player.Press("Controls/Skip");
      }
      WaitFor(button);
      player.Press(button);
      player.Wait(2);
      EXPECT_EQ(OpenWindows(), windows);
      if (player.Sees("StageInfo"))
        EXPECT_EQ(player.Read("StageInfo/Title"), MasterTable_TextBase::GetText("STAGE_1_2"));
      WindowManager::CloseAllWindows();
    }
}

TEST_F(Results, OfADefeatLeadToWhatMakesStronger) {
  Fight(EGAME_RESULT_LOSE);
  Watch({});
  player.Press("Controls/Skip");
  WaitFor("Buttons/TryAgain");
  player.Press("Lost/Enhance");
  player.Wait(3);
  EXPECT_THAT(OpenWindows(), ElementsAre("WinMenuCard", "WinCardEnhance"));
}

TEST_F(Results, OfTheWarLeadBackToItsMap) {
  AppMain::ChangePage<WarMapPage>(false);
  player.Wait(1);
  const TBattle_Card card{.iCardPID = 205, .iCardExp = 350};
  UserData_Account::Recv_Rpy_War_Battle_Replay(
      {.tAtk_Deck = {.lUserNo = 5, .strUserName = "Finch", .lst_card = {card}},
       .tDef_Deck = {.lUserNo = 6, .strUserName = "Crow", .lst_card = {card}}});
  std::dynamic_pointer_cast<UserData_WarStage>(BattleData::GetBattleStageData())->SetWarData(77, 3);
  Watch({});
  player.Press("Controls/Skip");
  WaitFor("Exit");
  player.Press("Exit");
  player.Wait(2);
  const auto* map = dynamic_cast<WarMapPage*>(PageBase::Current());
  ASSERT_TRUE(map && map->opened);
  EXPECT_EQ(map->opened->warUID, 77);
  EXPECT_EQ(map->opened->warID, 3);
}

// ---- In the arena

TEST_F(Results, OfTheArenaTellHowFarHeHasCome) {
  const TArenaInfo finch{.lUserNo = 31, .strUserNickname = "Finch", .lst_def_deck = {{.iPID = 205}}};
  UserData_Account::Recv_Rpy_Arena_Info(
      {.iBattlePower = 9, .tMyArenaInfo = {.iBattlePoint = 50}, .tMatchArenaInfo = finch});
  UserData_Account::Recv_Rpy_Arena_Start({.byGameResult = EGAME_RESULT_WIN,
                                          .byMyDeckIndex = 1,
                                          .iBattlePoint = 70,
                                          .iUserExp = 400,
                                          .iWinCount = 1'204,
                                          .tMatchArenaInfo = finch,
                                          .lst_reward = {Things(1, 130)}});
  int retries = 0;
  UILinkerPage& battlePage = SceneObject::Create("ToBattle").Add<UILinkerPage>();
  WindowManager::OpenWindow<WinBattleResult_Arena>(std::make_shared<WinBattleResultOpenParam>(
      BattleData::GetBattlePlayData(), &battlePage, [&](Ref<UILinkerByGUID> page) { retries += page == &battlePage; }));
  player.Wait(1.5);
  EXPECT_TRUE(player.Sees("Victory"));
  EXPECT_EQ(player.Read("Won"), "1204");
  player.Press("ShipLevel/Close");
  player.Step(2);
  EXPECT_TRUE(player.Sees("ArenaLevel/Details") || player.Sees("ArenaLevel/Old"));
  player.Wait(1);
  player.Press("ArenaLevel/Close");
  EXPECT_FALSE(player.Sees("Battles"));
  player.Press("Again");
  EXPECT_EQ(retries, 1);
  player.server.Asked();

  // A run of five, of which one is watched.
  Rpy_Arena_Continuous_Start run{.byMyDeckIndex = 1, .iBattlePoint = 90, .iUserExp = 400};
  for (const EGAME_RESULT result :
       {EGAME_RESULT_WIN, EGAME_RESULT_WIN, EGAME_RESULT_LOSE, EGAME_RESULT_DRAW, EGAME_RESULT_WIN})
    run.lst_battle_result.push_back(
        {.byGameResult = static_cast<uint8_t>(result), .iAdd_BattlePoint = -4, .tMatchUser = finch});
  UserData_Account::Recv_Rpy_Arena_Continuous_Start(run);
  WindowManager::OpenWindow<WinBattleResult_Arena>(std::make_shared<WinBattleResult_ArenaOpenParam>());
  WaitFor("Battles");
  EXPECT_EQ(player.Read("RunWon") + player.Read("RunLost") + player.Read("RunDrawn"), "311");
  EXPECT_FALSE(player.Sees("Watch"));
  player.Press("Battles");
  player.Wait(0.5);
  const SceneObject& first = player.Find("ArenaRun").FindInChildren<UIArenaBattleResultScrollCell>()->Owner();
  EXPECT_EQ(first.FindInside("Arena")->Get<Text>()->GetText(), "-4");
  EXPECT_EQ(first.FindInside("Ship")->Get<Text>()->GetText(), "+0");
  WindowManager::GetOpenedWindow<WinBattleResult_ArenaMultiBattleResult>()->OnClickReplay(2);
  WaitFor("Controls/Skip");
  player.Press("Controls/Skip");
  WaitFor("Exit");
  EXPECT_TRUE(player.Sees("Defeat"));
  EXPECT_FALSE(player.Sees("Again")) << "that battle is over";
  player.Press("Exit");
  player.Wait(2);
  ASSERT_TRUE(player.Sees("ArenaRun")) << "he can watch the others";
  WindowManager::OnBackKey();
  WaitFor("Exit");
  EXPECT_EQ(player.Read("RunWon"), "3");
  player.server.Asked();
  player.Press("Exit");
  player.Step(3);
  EXPECT_EQ(player.server.Asked(), "Arena_Info");
  EXPECT_EQ(UserData_Account::GetArenaMatch()->arenaStageData()->multiArenaBattleResultCount(), 0);
}

TEST_F(Results, LeaveRewardsBehind) {
  std::string order;
  const auto args = std::make_shared<WinItemRewardPopupOpenParam>(
      WinItemRewardPopupOpenParam::OPEN_TYPE::QUEST, std::vector{Things(1, 130), Things(311, 0)},
      [&] { order += player.Sees("Rewards") ? "above" : "after"; });
  WindowManager::OpenWindow<WinItemRewardPopup>(args);
  player.Wait(0.5);
  EXPECT_EQ(player.Find("Rewards").FindAllInChildren<UIRewardCell>(eInactive::Skip).size(), 1u);
  player.Press("Done");
  EXPECT_EQ(order, "above");
  EXPECT_FALSE(player.Sees("Rewards"));
}

TEST_F(Results, ShowTheWholeFrameOfANewCard) {
  const std::vector rewards{NewCard(MasterTable_Card::GetAsDataList()[20]->PID)};
  UserData_Account::Recv_Rpy_AttendanceReward(rewards);
  WindowManager::OpenWindow<WinItemRewardPopup>(
      std::make_shared<WinItemRewardPopupOpenParam>(WinItemRewardPopupOpenParam::OPEN_TYPE::MAIL, rewards));
  player.Wait(0.5);
  EXPECT_TRUE(IsWithin(ScreenArea(player.Find("BrandNew")), ScreenArea(player.Find("Rewards/View"))));
}
