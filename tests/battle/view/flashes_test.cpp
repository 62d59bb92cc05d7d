#include <gtest/gtest.h>

#include "battle/engine/BattlePlayPhase.h"
#include "battle/view/card/UIBattleHud.h"
#include "battle/view/flash/UIBattleResultFlash.h"
#include "battle/view/flash/UIBattleRoundFlash.h"
#include "battle/view/flash/UIBattleSpecialSkillFlash.h"
#include "battle/view/flash/UIBattleTurnFlash.h"
#include "battle/view/stage/BattleColorData.h"
#include "battle/view/stage/BattleInGameData.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/SoundTables.h"
#include "framework/windows/UIManager.h"
#include "model/account/UserData_Account.h"
#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "support/KeepPicture.h"
#include "support/TablesPlayer.h"

namespace {
using eData = BattleInGameData::eDataIndex;

class BattleFlashes : public testing::Test {
 protected:
  template <class Flash>
  Flash& Make(eData index) {
    SceneObject* made = BattleInGameData::CreateInstance(index, &stage);
    made->SetActive(false);
    player.Heard();
    return *made->Get<Flash>();
  }
  void Look(const std::string& name) const { KeepPicture(player, name); }
  Action Note() {
    return [this] { ++ends; };
  }

  TablesPlayer player{{}, TablesPlayer::c_startWithTexts};
  SceneObject& stage = player.Place("<Object name='Stage' rect='fill'/>");
  int ends = 0;
};
}  // namespace

TEST_F(BattleFlashes, TurnsAndPhasesAreAnnounced) {
  auto& flash = Make<UIBattleTurnFlash>(eData::Flash_Turn);
  BattleMemory memory;
  const BattlePlayPhaseStart start(&memory);
  const BattlePlayPhaseAction action(&memory);
  flash.SetTurnNo(12, &start);
  EXPECT_EQ(player.Heard(), "bell") << "the turn's sound, not the phase's";
  player.Wait(0.6);
  Look("turn");
  EXPECT_TRUE(player.SeesText("12"));
  EXPECT_TRUE(player.SeesText("START PHASE"));
  flash.SetPhase(&action);
  EXPECT_EQ(player.Heard(), "scroll");
  player.Wait(0.6);
  Look("phase");
  EXPECT_FALSE(player.SeesText("12"));
  EXPECT_TRUE(player.SeesText("ACTION PHASE"));
  // The game goes on after a second and a half, however fast the battle is.
  Time::SetScale(5);
  player.Wait(0.5);
  EXPECT_TRUE(flash.activeSelf());
  player.Wait(0.4);
  EXPECT_FALSE(flash.activeSelf());
  Time::SetScale(1);
  flash.SetTurnNo(2, nullptr);
  EXPECT_EQ(player.Read("Phase"), "");
}

TEST_F(BattleFlashes, TheBattleAndItsRoundsBeginWhenTheirFlashIsOver) {
  auto& begin = Make<UIBattleStartFlash>(eData::Flash_Start);
  begin.Play(Note());
  EXPECT_EQ(player.Heard(), "call");
  player.Wait(0.6);
  Look("start");
  EXPECT_EQ(ends, 0);
  player.Wait(1);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(begin.activeSelf());

  auto& round = Make<UIBattleRoundFlash>(eData::Flash_Round);
  for (const bool forward : {true, false}) {
    round.Play(2, 4, forward, Note());
    player.Wait(0.6);
    EXPECT_TRUE(player.SeesText("3/4"));
    if (forward) Look("round");
    player.Wait(1);
    EXPECT_EQ(ends, forward ? 2 : 3);
    EXPECT_FALSE(round.activeSelf());
  }
  round.Play(2, 4, true, Note());
  round.SetActive(false);
  player.Wait(2);
  EXPECT_EQ(ends, 3) << "one that is put away starts nothing";
}

TEST_F(BattleFlashes, ASpecialSkillShowsWhoPlaysIt) {
  auto& flash = Make<UIBattleSpecialSkillFlash>(eData::Flash_SpecialSkill);
  const MasterData_Card* speaks = nullptr;
  const MasterData_Card* silent = nullptr;
  for (const MasterData_Card* card : MasterTable_Card::GetAsDataList()) {
    if (!card->masterSkill() || !card->masterSkill()->GetSkill(1)->specialSkill()) continue;
    (card->masterVoice() && card->masterVoice()->IsExistSpecialSkill() ? speaks : silent) = card;
  }
  ASSERT_TRUE(speaks && silent);
  for (const MasterData_Card* card : {speaks, silent}) {
    const auto& skill = *card->masterSkill()->GetSkill(1)->specialSkill();
    const bool isLeft = card == speaks;
    EXPECT_EQ(flash.Play(isLeft, card, &skill.TurnSkill()), 2);
    EXPECT_EQ(player.Heard().starts_with("voice-"), isLeft);
    player.Wait(0.8);
    Look(isLeft ? "skill-left" : "skill-right");
    EXPECT_TRUE(player.SeesText(skill.skillNameText()));
    EXPECT_EQ(player.Sees("Left"), isLeft);
    EXPECT_EQ(player.Sees("Right"), !isLeft);
    player.Wait(1.4);
    EXPECT_FALSE(flash.activeSelf());
  }
  EXPECT_EQ(flash.Play(true, nullptr, nullptr), 2);
  EXPECT_EQ(player.Read("Left/Name"), "");
  EXPECT_FALSE(player.Get<RawImage>("Left/Figure").IsEnabled()) << "an empty picture is a white one";
}

TEST_F(BattleFlashes, TheResultIsThatOfThePlayersTeam) {
  auto& flash = Make<UIBattleResultFlash>(eData::Flash_Result);
  const struct {
    EGAME_RESULT result;
    const char *sound, *word;
  } single[] = {
      {EGAME_RESULT_WIN, "win", "Victory"}, {EGAME_RESULT_LOSE, "lose", "Defeat"}, {EGAME_RESULT_DRAW, "draw", "Draw"}};
  for (const auto& one : single) {
    flash.Play(one.result, Note());
    EXPECT_EQ(player.Heard(), one.sound);
    player.Wait(0.8);
    Look(one.sound);
    for (const auto& other : single) EXPECT_EQ(player.SeesText(other.word), &other == &one) << other.word;
    player.Wait(2);
    EXPECT_FALSE(flash.activeSelf());
  }
  EXPECT_EQ(ends, 3);

  const int64_t me = UserData_Account::userNo();
  const struct {
    bool isWinnerLeft;
    int64_t left, right;
    const char* sound;
  } dual[] = {{true, me, 7, "win"}, {false, me, 7, "lose"}, {true, 7, me, "lose"}, {false, 7, me, "win"},
              {true, 7, 8, "win"},  {false, 7, 8, "lose"},  {false, me, me, "win"}};
  for (const auto& one : dual) {
    flash.PlayDual(one.isWinnerLeft, one.left, one.right, {});
    EXPECT_EQ(player.Heard(), one.sound) << one.isWinnerLeft << one.left << one.right;
    player.Wait(0.8);
    if (one.isWinnerLeft) Look("dual");
    EXPECT_EQ(player.PointOn("Win").x < player.PointOn("Lose").x, one.isWinnerLeft);
    player.Wait(2);
  }

  player.SetScreen({720, 1280});
  flash.PlayDual(true, me, 7, {});
  player.Wait(0.8);
  Look("dual-upright");
  for (const char* word : {"Win/Text", "Lose/Text"}) {
    const float half = player.Get<Text>(word).PreferredSize(0) / 2, middle = player.PointOn(word).x;
    EXPECT_TRUE(middle >= half && middle <= 720 - half) << word << " runs off the screen";
  }
}

TEST_F(BattleFlashes, NumbersTellWhetherItIsGood) {
  using enum BattleEffectDefine::eHudType;
  SceneObject& made = player.Open("battle/hud");
  auto& hud = *made.Get<UIBattleHud>();
  hud.Init();
  EXPECT_FALSE(hud.activeSelf());
  const Color up = BattleColorData::HUD_STAT_UP_COLOR(), down = BattleColorData::HUD_STAT_DOWN_COLOR();
  const struct {
    BattleEffectDefine::eHudType type;
    int value;
    const char* text;
    Color color;
  } cases[] = {{Hit, 180, "180", BattleColorData::HUD_DAMAGE_COLOR()},
               {Heal, 50, "50", BattleColorData::HUD_HEAL_COLOR()},
               {AT, -30, "30", down},
               {AT, 0, "0", up},
               {AG, 12, "12", up},
               {SpGauge, -1, "1", up},
               {SpGauge, 0, "0", down},
               {SpGauge, 2, "2", down}};
  for (const auto& one : cases) {
    hud.SetValue(one.type, one.value);
    EXPECT_EQ(player.Read("Value"), one.text);
    EXPECT_EQ(player.Get<Text>("Value").GetColor(), one.color) << one.text;
  }
  EXPECT_NEAR(hud.GetPlayTime(), 0.6, 0.05);
  player.Wait(0.4);
  EXPECT_TRUE(hud.activeSelf());
  player.Wait(0.4);
  EXPECT_FALSE(hud.activeSelf());
  // When its card goes away in the middle, it doesn't stand there when the card comes back.
  hud.SetValue(Hit, 5);
  made.Parent()->SetActive(false);
  made.Parent()->SetActive(true);
  EXPECT_FALSE(hud.activeSelf());
}

TEST(BattleColors, AreGreyWithoutTheirSettings) {
  EXPECT_EQ(BattleColorData::DAMAGE_COLORTEXT(), "#808080");
  EXPECT_EQ(BattleColorData::HUD_HEAL_COLOR(), BattleColorData::c_defaultColor);
  const auto colors = std::make_shared<BattleColorData>();
  colors->Init();
  EXPECT_EQ(BattleColorData::LEFT_DECK_COLORTEXT(), "#FF8000");
  EXPECT_EQ(BattleColorData::RIGHT_DECK_COLORTEXT(), "#0080FF");
  EXPECT_EQ(BattleColorData::HUD_STAT_DOWN_COLOR(), (Color{1, 0, 1}));
  colors->Release();
  EXPECT_EQ(BattleColorData::DAMAGE_COLORTEXT(), "#808080");
}
