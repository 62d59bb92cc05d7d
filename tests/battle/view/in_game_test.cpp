#include <gmock/gmock.h>

#include <algorithm>
#include <cstdlib>
#include <random>
#include <sstream>

#include "app/open/BattleWindows.h"
#include "app/story/UIScenarioPlayer.h"
#include "battle/engine/BattleDeckSkill.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"
#include "battle/view/BattlePage.h"
#include "battle/view/board/BoardTeam.h"
#include "battle/view/page/UIInGameMain.h"
#include "data/DeckSkillTables.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/WinKinds.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_TutorialStage.h"
#include "platform/draw/Image.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Text.h"
#include "platform/ui/PointerEventData.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/Toggle.h"
#include "util/Clock.h"
#include "util/DateTime.h"
#include "util/Format.h"

namespace {
std::string Statuses(const auto& list) {
  std::string text;
  for (const BattleStatLogData& status : list)
    text += Format("{0} for {1}, ", status.statLogID, status.remainTurnCount);
  return text;
}

void ExpectShown(const InGameStage& stage, const BattleTurnDeckList& decks) {
  for (int team = 0; team < Battle::TEAM_COUNT; ++team)
    for (const BattleTurnCell& cell : *decks.GetTeamDeck(team)) {
      const BattleCardObj* card = stage.ConvToBattleCardObj(cell.cardData());
      if (!card) continue;
      SCOPED_TRACE(Format("{0}.{1}", team, cell.cellIndex));
      const BattleCardData& shown = *card->data();
      const BattleTurnCardState& state = *cell.stateData();
      const BattleCard& base = shown.battleCard();
      EXPECT_EQ(shown.currHP(), Skill::ClampValue(state.currHP, BattleCard::HP_MIN, BattleCard::HP_MAX));
      EXPECT_EQ(shown.currAT(), Skill::ClampValue(base.baseAT() + state.addAT, -999, 999));
      EXPECT_EQ(shown.currAG(), Skill::ClampValue(base.baseAG() + state.addAG, -999, 999));
      EXPECT_EQ(shown.isStateAura(), state.isStateAura);
      EXPECT_EQ(shown.defenseAttrType(), state.defenseAttrType);
      EXPECT_EQ(Statuses(shown.battleStatLogData()), Statuses(state.battleStatLogData));
    }
}

// Cells with a status of their own are marked from the next turn on.
void ExpectMarked(const InGameStage& stage, const BattleTurnDeckList& decks) {
  const auto boards = stage.Owner().FindAllInChildren<BoardTeam>();
  for (int team = 0; team < Battle::TEAM_COUNT; ++team)
    for (const BattleTurnCell& cell : *decks.GetTeamDeck(team))
      EXPECT_EQ(boards[team]->GetBoardCell(cell.cellIndex)->Owner().FindInside("Field")->IsActive(),
                cell.isExistFieldStatusEffect())
          << team << '.' << cell.cellIndex;
}

// Looks, whenever a turn is over, whether the steps have led to what the fight came to.
class WatchedBattle : public InGameBattleManager {
 public:
  float PB_SetTurnEnd(bool& bAllowScaledTime) override {
    SCOPED_TRACE(Format("round {0}, turn {1}", currRound(), currTurn()));
    const BattleTurnDeckList& next = *battlePlayData()->Item(currRound())->GetTurnDeck(currTurn() + 1);
    ExpectShown(*inGameStage(), next);
    const float seconds = InGameBattleManager::PB_SetTurnEnd(bAllowScaledTime);
    ExpectMarked(*inGameStage(), next);
    return seconds;
  }
  // The side that it is for lights up.
  float PB_ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill, bool& bAllowScaledTime) override {
    const float seconds = InGameBattleManager::PB_ShowDeckSkillEffect(deckSkill, bAllowScaledTime);
    const auto* row = dynamic_cast<const MasterData_DeckSkill*>(&deckSkill.deckSkill().masterDeckSkill);
    const bool isForOwn = deckSkill.deckSkill().targetType() == Skill::eDeckSkillRangeType::SELF;
    const auto boards = inGameStage()->Owner().FindAllInChildren<BoardTeam>();
    for (const bool isLeft : {true, false}) {
      const auto shown = boards[isLeft ? 0 : 1]->Owner().FindAllInChildren<BattleDeckSkillEffect>();
      const bool isLit = std::ranges::count(shown, row->effectID, &BattleDeckSkillEffect::effectKey) == 1;
      EXPECT_EQ(isLit, (isLeft == deckSkill.isLeftDeck()) == isForOwn) << row->PID << (isLeft ? " left" : " right");
    }
    EXPECT_GT(seconds, 1) << row->PID;
    return seconds;
  }
  // A critical blow says so on whoever it strikes, and no other does.
  float PB_SetActCardBegin(const BattlePlayActCard& act, bool& bAllowScaledTime) override {
    m_isCritical = false;
    return InGameBattleManager::PB_SetActCardBegin(act, bAllowScaledTime);
  }
  float PB_ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target, bool& bAllowScaledTime) override {
    m_isCritical = target.criticalNo() > 0;
    return InGameBattleManager::PB_ShowAttackEffect(target, bAllowScaledTime);
  }
  float PB_PlayTargetCard(const BattlePlayTargetCard& targetCard, bool& bAllowScaledTime) override {
    const float seconds = InGameBattleManager::PB_PlayTargetCard(targetCard, bAllowScaledTime);
    const auto* blow = dynamic_cast<const BattlePlayTargetCardEffectDecHP*>(&targetCard);
    const BattleCardObj* card = inGameStage()->ConvToBattleCardObj(targetCard.cardData);
    if (!blow || !card || blow->effectType != Battle::eEffectType::AttackDamage) return seconds;
    const auto shown = card->Owner().FindAllInChildren<BattleCardEffect>();
    EXPECT_EQ(std::ranges::count(shown, BattleCardObj::eEffect::HIT_CRITICAL, &BattleCardEffect::effectKey),
              m_isCritical);
    ++s_blows[m_isCritical];
    return seconds;
  }
  static inline int s_blows[2];

 private:
  bool m_isCritical = false;
  SCENE_FIELDS(InGameBattleManager)
};
REGISTER_SCENE_CLASS(WatchedBattle)

const BattleWatcher::Files c_watchedPage{
    {"page/in-game.xml", R"(<PageInGame name="InGame" rect="fill" guidObj="Lobby" inGameManager="@Battle">
      <WatchedBattle name="Battle" rect="fill"/>
    </PageInGame>)"}};
}  // namespace

TEST(InGameBattles, AreShownAsTheyWereFought) {
  BattleWatcher player(c_watchedPage);
  for (int seed = 1; seed <= 50; ++seed) {
    SCOPED_TRACE(seed);
    if (seed % 10 == 0)
      player.Open(std::make_shared<SeededStage>(seed));
    else
      player.Open(std::make_shared<SeededBattle>(seed));
    int steps = 0;
    while (BattleWatcher::IsWatching() && ++steps < 10000) player.app.Step(1);
    EXPECT_LT(steps, 10000) << "it hangs";
  }
  for (const int blows : WatchedBattle::s_blows) EXPECT_GT(blows, 0);
}

// Wherever he jumps to, it goes on from there as it was fought.
TEST(InGameBattles, AreShownRightToAnImpatientPlayer) {
  BattleWatcher player(c_watchedPage);
  for (unsigned seed = 1; seed <= 2; ++seed) {
    std::mt19937 dice(seed);
    std::string pressed;
    player.Open(std::make_shared<SeededStage>(static_cast<int>(seed)));
    for (int i = 0; i < 60; ++i) {
      player.Wait(static_cast<double>(dice() % 40) / 10);
      const char* controls[] = {"NextTurn", "PrevTurn", "NextRound", "PrevRound", "Pause", "Speed"};
      const char* control = controls[dice() % std::size(controls)];
      if (!BattleWatcher::IsWatching() || !player.CanPress(control)) continue;
      pressed += Format(" {0}/{1} {2}", player.Battle().currRound(), player.Battle().currTurn(), control);
      SCOPED_TRACE(pressed);
      player.Press(control);
    }
    int steps = 0;
    for (; BattleWatcher::IsWatching() && steps < 10000; ++steps) {
      player.Battle().SetPause(false);
      player.app.Step(1);
    }
    EXPECT_LT(steps, 10000) << "it hangs after" << pressed;
  }
}

namespace {
// Stands where the game shows how a battle went.
class BattleResult : public WinPopupBase {
 public:
  std::shared_ptr<WinBattleResultOpenParam> args;

 protected:
  void onSetOpenArgs(const WinOpenArgs& openArgs, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(openArgs, bOnRestorePage);
    args = std::dynamic_pointer_cast<WinBattleResultOpenParam>(openArgs);
  }
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(BattleResult)

class InGame : public testing::Test {
 protected:
  // Until the first turn begins.
  void Open(BattleData::StageRef battle) {
    player.Open(std::move(battle));
    for (const char* link : {"Result", "ResultExplore"}) player.Get<UILinkerWindow>(link).ChangeLinkedObjGUID("Result");
    player.WaitForControls();
  }
  InGameBattleManager& Battle() const { return player.Battle(); }
  std::string Place() const { return player.Read("RoundNo") + "/" + player.Read("TurnNo"); }

  BattleWatcher player{{{"config/windows.xml", R"(<AppDataWindow>
      <objectData guid="Message" path="window/message" type="WinMsgBox"/>
      <objectData guid="Result" path="window/result" type="BattleResult"/>
    </AppDataWindow>)"},
                        {"window/result.xml", "<BattleResult name='ResultWindow' rect='fill'/>"}}};
};
}  // namespace

TEST_F(InGame, ShowsEveryCardBesideItsControls) {
  Open(std::make_shared<SeededBattle>(3));
  player.Press("Pause");
  for (const Vec2 screen : {Vec2{1280, 720}, {2340, 1080}, {720, 1280}, {960, 1280}, {640, 360}})
    for (const char* log : {"ShortLog", "LongLog"}) {
      SCOPED_TRACE(Format("{0}x{1}, {2}", screen.x, screen.y, log));
      player.SetScreen(screen);
      player.Wait(1);
      ASSERT_TRUE(player.Sees(log));
      int seen = 0;
      const Rect room = ScreenArea(*player.Find("Controls").FindInside("Board"));
      const bool isTall = room.Height() > room.Width();
      for (const BattleCardObj* card : Battle().inGameStage()->Owner().FindAllInChildren<BattleCardObj>()) {
        ++seen;
        const Rect area = ScreenArea(card->Owner());
        for (const Vec2 part : {Vec2{0.05f, 0.05f}, {0.95f, 0.05f}, {0.05f, 0.95f}, {0.95f, 0.95f}}) {
          const SceneObject* hit = Raycaster::HitAt(area.At(part)).object.Get();
          EXPECT_TRUE(hit && hit->IsInside(card->Owner())) << (hit ? hit->Name() : "nothing") << " covers a card";
        }
        const Rect strength = ScreenArea(*card->Owner().FindInside("AT"));
        EXPECT_TRUE(room.Contains(strength.Center()));
        EXPECT_EQ(area.Contains(strength.Center()), !isTall) << "it stands below the card where there is room";
      }
      EXPECT_EQ(seen, 18);
      for (const char* part : {"Stage", "Controls"})
        for (const Text* text : player.Find(part).FindAllInChildren<Text>())
          EXPECT_FALSE(text->Layout().IsCut()) << text->GetText();
      player.Press(std::string(log) + "/Header");
    }
}

TEST_F(InGame, GoesToAnyTurnAndRound) {
  constexpr int c_stage = 10204, c_cardLevel = 1;  // not strong enough to win a round in one turn
  Open(std::make_shared<SeededStage>(4, c_stage, c_cardLevel));
  ASSERT_EQ(Battle().battlePlayData()->roundCount(), 2);
  player.Press("Pause");
  const int lastTurn = Battle().battlePlayData()->Item(0)->turnCountMax() - 1;
  const struct {
    const char* button;
    std::string place;
  } steps[] = {{"NextTurn", "1/02"},
               {"PrevTurn", "1/01"},
               {"PrevTurn", "1/01"},
               {"NextRound", "2/01"},
               {"NextTurn", "2/02"},
               {"PrevTurn", "2/01"},
               {"PrevTurn", Format("1/{0:00}", lastTurn)},
               {"PrevRound", "1/01"},
               {"NextRound", "2/01"}};
  for (const auto& [button, place] : steps) {
    while (!player.CanPress(button)) player.Step();
    player.Press(button);
    player.Wait(3);
    EXPECT_EQ(Place(), place) << button;
    std::string decks;
    for (const Toggle* deck : player.Find("RightTeam").FindAllInChildren<Toggle>()) decks += deck->IsOn() ? 'o' : '.';
    EXPECT_EQ(decks, Battle().currRound() == 0 ? "oo" : ".o") << button;
    ExpectShown(*Battle().inGameStage(),
                *Battle().battlePlayData()->Item(Battle().currRound())->GetTurnDeck(Battle().currTurn()));
  }
}

// Cards fall once.
TEST_F(InGame, ShowsAnotherTurnAsItStands) {
  const auto count = [&](const char* part) {
    int seen = 0;
    for (const BattleCardObj* card : Battle().inGameStage()->Owner().FindAllInChildren<BattleCardObj>())
      seen += card->Owner().FindInside(part)->IsActive();
    return seen;
  };
  Open(std::make_shared<SeededBattle>(3));
  while (!count("Fall")) player.Step();
  EXPECT_GT(count("Dead"), 0);
  player.Press("Pause");
  player.Press("PrevTurn");
  EXPECT_EQ(count("Dead") + count("Fall"), 0);
  while (!count("Dead")) player.Press("NextTurn");
  EXPECT_EQ(count("Fall"), 0);
}

TEST_F(InGame, LeavesNothingOfARoundOnTheBoard) {
  Open(std::make_shared<SeededStage>(4));
  player.Press("Pause");
  const BattleCardObj& beaten = player.Card(1, 0);
  const SceneObject& mark =
      *Battle().inGameStage()->Owner().FindAllInChildren<BoardTeam>()[1]->GetBoardCell(0)->Owner().FindInside("Field");
  Battle().inGameStage()->ShowFieldStatusEffect(1, 0, true);
  bool isScaled = true;
  EXPECT_GT(Battle().PB_PlayCreateToken(BattlePlayCreateToken(beaten.battleCard(), true), isScaled), 1);
  player.Press("NextRound");
  EXPECT_FALSE(mark.IsActive());
  player.WaitForControls();
  EXPECT_EQ(Place(), "2/01");
  EXPECT_FALSE(beaten.activeInHierarchy()) << "it was still to come";
}

// Whoever jumps to the end sees the last board, and then who has won.
TEST_F(InGame, EndsWithItsResult) {
  Clock::Replace([] { return DateTime::Parse("2020-01-01T23:00:00")->ticks; }, [](int64_t) { return int64_t{0}; });
  Open(std::make_shared<SeededBattle>(3));
  Open(std::make_shared<SeededStage>(4));  // he chose another one at once
  Clock::Replace({});
  EXPECT_EQ(PageBase::Current()->linkedObjectGUID(), "Lobby");
  EXPECT_THAT(player.Heard(), testing::HasSubstr("fog")) << "it is night";
  player.Press("Speed");
  EXPECT_EQ(Time::Scale(), 5);
  player.Press("Skip");
  const std::shared_ptr<BattlePlayData> battle = Battle().battlePlayData();
  EXPECT_EQ(Place(), Format("2/{0:00}", battle->Item(1)->turnCountMax() - 1));
  ExpectShown(*Battle().inGameStage(), *battle->Item(1)->GetTurnDeck(99));
  player.Wait(0.5);
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_FALSE(player.CanPress("Pause"));
  player.Wait(4);
  auto& result = player.Get<BattleResult>("ResultWindow");
  EXPECT_EQ(result.args->battlePlayData, battle);

  result.Close(false);
  dynamic_cast<PageInGame&>(*PageBase::Current()).ReplayStart();
  player.WaitForControls();
  EXPECT_EQ(Place(), "1/01");
  EXPECT_EQ(Time::Scale(), 5);
  ExpectShown(*Battle().inGameStage(), *battle->Item(0)->GetStartDeck());

  AppMain::ChangePage<PageBase>(false);  // as a logout does
  player.Wait(1);
  EXPECT_FALSE(BattleWatcher::IsWatching());
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_EQ(InGameStage::stageCamera(), nullptr);
}

// A new player who has lost his first battle sees the next one on the same page.
TEST_F(InGame, ShowsAnotherBattleInTheSamePlace) {
  Open(std::make_shared<SeededBattle>(3));
  player.Wait(10);
  const auto& lines = player.Get<UIScrollContent>("ShortLog/Lines");
  EXPECT_GT(lines.dataCount(), 0);
  player.Press("Pause");
  Battle().ForceRemoveAllCardObjs();
  Battle().LoadBattleCards(SeededBattle(5).CreateBattlePlayData());
  BattleData::ReleaseBattlePlayData();
  player.SetScreen({720, 1280});  // everything is laid out anew
  player.Wait(1);
  LoadingManager::BackGroundLoadingStart();
  while (!LoadingManager::IsLoadingQueueEmpty()) player.Step();
  Battle().OnLoadingDone({});
  player.Step();
  EXPECT_EQ(lines.dataCount(), 0) << "nothing has happened yet";
  Battle().SetPause(false);
  player.WaitForControls();
  ExpectShown(*Battle().inGameStage(), *Battle().battlePlayData()->Item(0)->GetStartDeck());
}

TEST_F(InGame, LeadsBackWhenThereIsNothingToSee) {
  BattleData::SetBattleStageData(nullptr);
  AppMain::ChangePage<PageInGame>(false);
  while (!player.Sees("Message")) player.Step();
  player.Wait(0.5);
  EXPECT_THAT(player.Read("Message/Text"), testing::HasSubstr("can't be shown"));
  player.Press("Message/First");
  player.Wait(1);
  EXPECT_FALSE(BattleWatcher::IsWatching());
}

TEST_F(InGame, GoesAsFastAsThePlayerLikes) {
  UserData_Account::Create("ann");
  UserData_Account::CreateIncludeTableData();
  LoadingManager::BackGroundLoadingStart();
  Open(std::make_shared<SeededBattle>(3));
  for (const char* pace : {"x3", "x5", "x7", "x9", "x1"}) {
    EXPECT_EQ(player.Read("Speed"), pace);
    EXPECT_EQ(Format("x{0}", Time::Scale()), pace);
    EXPECT_EQ(Format("x{0}", UserData_Account::BattleSpeed()), pace);
    player.Press("Speed");
  }

  const auto& lines = player.Get<UIScrollContent>("ShortLog/Lines");
  player.Press("Pause");
  const int told = lines.dataCount();
  player.Wait(5);
  EXPECT_EQ(lines.dataCount(), told);
  player.Press("Pause");
  player.Wait(5);
  EXPECT_GT(lines.dataCount(), told);

  player.Down(ScreenArea(player.Card(0, 0).Owner()).Center());
  player.Up();
  EXPECT_TRUE(Battle().isPaused()) << "while he reads what a card can do";
  UserData_Account::Release();
}

// He wants to look at them, and the picture that had hidden their strengths is gone.
TEST_F(InGame, TellsHowCardsFareWhenItIsHeldDuringASpecialSkill) {
  Open(std::make_shared<SeededBattle>(3));
  const SceneObject& strengths = *player.Card(1, 4).Owner().FindInside("Stats");
  BattleMemory memory;
  const BattleCard& acting = *player.Card(0, 0).battleCard();
  const BattlePlayActCardSkillFunc act(BattleArena(&memory), &acting, acting.masterSkill()->GetSpecialSkill(), true);
  bool isScaled = true;
  EXPECT_EQ(Battle().PB_ShowSpecialSkillFlashStart(act, isScaled), 2);
  EXPECT_FALSE(strengths.IsActive());
  player.Press("Pause");
  EXPECT_FALSE(player.Sees("SkillFlash"));
  EXPECT_TRUE(strengths.IsActive());
}

TEST_F(InGame, FollowsItsLogUnlessSomebodyReads) {
  Open(std::make_shared<SeededBattle>(3));
  const auto end = [](const UIScrollContent& lines) { return lines.dataStartIndex() + lines.lineCountPerPageFit(); };
  player.Wait(20);
  const auto& few = player.Get<UIScrollContent>("ShortLog/Lines");
  EXPECT_EQ(end(few), few.dataCount());
  player.Press("Pause");
  player.Press("ShortLog/Header");
  player.Wait(0.5);
  auto& many = player.Get<UIScrollContent>("LongLog/Lines");
  EXPECT_GT(many.lineCountPerPageFit(), 3 * few.lineCountPerPageFit());
  EXPECT_EQ(end(many), many.dataCount());

  many.SetFirstVisibleData(2);
  player.Wait(1);
  player.Press("Pause");
  const int before = many.dataCount();
  player.Wait(20);
  EXPECT_GT(many.dataCount(), before);
  EXPECT_EQ(many.dataStartIndex(), 2) << "he reads";
  player.Press("LongLog/Header");
  player.Step();
  EXPECT_EQ(end(few), end(many)) << "the last line is the same";
}

TEST_F(InGame, ShowsOneLogAlsoWhenItsPageWasHiddenAtFirst) {
  SceneObject& logs = player.Place(R"(
    <UIBattleLog name="Logs" rect="fill" shortBattleLog="@Few" longBattleLog="@Many">
      <UIBattleLogScrollContent name="Few" use="battle/log" rect="bottom 0 8 544 100"/>
      <UIBattleLogScrollContent name="Many" use="battle/log" rect="top 0 8 544 400"/>
    </UIBattleLog>)");
  player.Step();
  logs.SetActive(false);
  player.Step();
  logs.SetActive(true);
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Few"));
  EXPECT_FALSE(player.Sees("Many"));
}

namespace {
struct Lesson : NavigationSystemBase {
  bool isPlayingNavi() const override { return true; }
  int currnetNaviPID() const override { return 3; }
  int currentNaviStep() const override { return step; }
  void StartTutorial(int, Action, Action) override {}
  bool ObserveChangeWindow(int) override { return false; }
  bool CheckWindowEvent(int) override { return false; }
  bool CheckInGameEvent(int currTurn, int, int) override {
    if (currTurn != turn) return false;
    turn = 0;
    if (!story.empty()) UIScenarioPlayer::OpenScenarioPlayer(story, true);
    return true;
  }
  void ForceNextStep() override {}

  int turn = 2, step = 15;
  std::string story;
};
}  // namespace

// A step that only points at something lets the battle go on.
TEST_F(InGame, WaitsForTheStoryOfALesson) {
  Lesson lesson;
  const auto stage = std::make_shared<UserData_TutorialStage>();
  player.Open(stage);
  while (Battle().currTurn() < 2) player.Step();
  player.Wait(1);
  EXPECT_EQ(lesson.turn, 0);
  EXPECT_FALSE(Battle().isPaused());
  for (const char* control : {"Pause", "Skip", "NextTurn", "PrevTurn", "NextRound", "PrevRound", "Speed"})
    EXPECT_FALSE(player.CanPress(control)) << control;
  Battle().EnableSpeedButton();
  EXPECT_TRUE(player.CanPress("Speed"));

  lesson.turn = 3;
  lesson.story = "00000001";
  while (lesson.turn > 0) player.Step();
  EXPECT_TRUE(Battle().isPaused());
  const auto isGrey = [&] { return player.Get<Image>("Pause/Ground").GetSprite()->Name() == "button-disabled"; };
  EXPECT_TRUE(isGrey());
  player.Wait(10);
  EXPECT_EQ(Battle().currTurn(), 3);
  while (UIScenarioPlayer::isPlayingScenario()) {
    UIScenarioPlayer::ForceNextStep();
    player.Step();
  }
  EXPECT_FALSE(Battle().isPaused());
  EXPECT_TRUE(isGrey());
}

// What the game's own cards don't do yet.
TEST_F(InGame, ShowsWhatNoBattleHasComeTo) {
  Open(std::make_shared<SeededBattle>(3));
  player.Press("Pause");
  InGameBattleManager& battle = Battle();
  BattleCardObj &first = player.Card(0, 0), &other = player.Card(0, 4);
  const auto at = [](const BattleCardObj& card) { return card.GetTransform().Position(); };
  const Vec3 firstAt = at(first), otherAt = at(other);
  bool isScaled = true;
  battle.PB_ShowChange2PointTargetEffect(0, 0, 4, isScaled);
  EXPECT_EQ(battle.PB_PlayChange2Pos(0, 0, 4, isScaled), 1);
  player.Wait(1);
  EXPECT_EQ(at(first), otherAt);
  EXPECT_EQ(at(other), firstAt);

  first.UncreateToken();
  EXPECT_FALSE(first.activeInHierarchy());
  EXPECT_GE(battle.PB_PlayCreateToken(BattlePlayCreateToken(first.battleCard(), true), isScaled), 1);
  player.Wait(2);
  EXPECT_TRUE(first.activeInHierarchy());
  EXPECT_TRUE(isScaled);

  InGameStage& stage = *battle.inGameStage();
  const BattleDeckCell& cell =
      *BattleData::GetBattlePlayData()->battlePlay().teamList().GetTeam(1)->GetDeck(0)->begin();
  ASSERT_FALSE(cell.isExistFieldStatusEffect());
  const SceneObject& mark =
      *stage.Owner().FindAllInChildren<BoardTeam>()[1]->GetBoardCell(0)->Owner().FindInside("Field");
  stage.ShowFieldStatusEffect(1, 0, true);
  EXPECT_TRUE(mark.IsActive());
  battle.PB_ShowFieldStatusEffect({cell, BattlePlayFieldEffect::eType::FieldEffectEnd, {}, 0}, isScaled);
  EXPECT_FALSE(mark.IsActive());

  EXPECT_GT(other.SetShieldAct(), 0);
  other.OnCardActionBegin();
  EXPECT_FALSE(other.Owner().FindInside("Stats")->IsActive());

  auto& controls = *battle.Owner().FindAllInChildren<UIInGameMain>()[0];
  for (const bool isOn : {false, true}) {
    controls.SetEnableChangeTurnOrRoundButton(isOn);
    EXPECT_EQ(player.CanPress("NextTurn"), isOn);
    EXPECT_TRUE(player.CanPress("Skip"));
  }

  const auto elsewhere = SeededBattle(5).CreateBattlePlayData();
  const BattleCard* stranger = elsewhere->CollectInGameCards().cards[0];
  EXPECT_EQ(battle.GetBattleCardObj(stranger), nullptr);
  EXPECT_EQ(battle.PB_SetCardActNone(stranger, true, isScaled), 0);
  EXPECT_EQ(battle.PB_MoveCardToCellForAct(stranger, 3, isScaled), 0);
  EXPECT_EQ(battle.PB_SetCounterAttackEnd(stranger, isScaled), 0);
}

// LOOK=/tmp/battle keeps a picture of each half second, or of EVERY=0.1, for a minute or SECONDS. SCREEN=720x1280 shows
// it on another display, BATTLE=7 another battle, BATTLE=10204 a stage, and PRESS=Skip presses a control as soon as it
// can.
TEST(InGameBattles, CanBeWatched) {
  const auto asked = [](const char* name, const char* otherwise) {
    const char* said = std::getenv(name);
    return std::string(said ? said : otherwise);
  };
  const std::string folder = asked("LOOK", ""), screen = asked("SCREEN", "1280x720");
  if (folder.empty()) GTEST_SKIP() << "nobody looks";
  BattleWatcher player;
  player.SetScreen({std::stof(screen), std::stof(screen.substr(screen.find('x') + 1))});
  const int battle = std::stoi(asked("BATTLE", "3"));
  if (MasterTable_Stage::GetData(battle))
    player.Open(std::make_shared<SeededStage>(std::stoi(asked("SEED", "4")), battle));
  else
    player.Open(std::make_shared<SeededBattle>(battle));
  std::istringstream controls(asked("PRESS", ""));
  for (std::string control; controls >> control;) {
    while (!player.CanPress(control)) player.Step();
    player.Press(control);
  }
  const float every = std::stof(asked("EVERY", "0.5"));
  for (int i = 0; every * static_cast<float>(i) < std::stof(asked("SECONDS", "60")) && BattleWatcher::IsWatching();
       ++i) {
    player.Wait(every);
    player.TakePicture(Format("{0}/{1:0000}.png", folder, i));
  }
}
