#include <gtest/gtest.h>

#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/view/BattlePage.h"
#include "battle/view/effects/BattleSoundMgr.h"
#include "data/DeckSkillTables.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Text.h"
#include "support/KeepPicture.h"

namespace {
class BattleStage : public testing::Test {
 protected:
  BattleStage() {
    player.OpenAndHold(std::make_shared<SeededBattle>(3));
    UIManager::GetCamera()->SetEnabled(false);
  }
  InGameStage& Stage() const { return *player.Battle().inGameStage(); }

  void Look(const std::string& name) const { KeepPicture(player, name); }
  BattleWatcher player;
};
}  // namespace

TEST_F(BattleStage, CardsGoToTheirTargetAndBack) {
  BattleCardObj &card = player.Card(0, 0), &target = player.Card(1, 5);
  const auto picture = [&] { return card.cardUI()->GetTransform().Position(); };
  const Vec3 home = picture();

  EXPECT_FALSE(Stage().MoveCardToCellForAttackOrReturn(&card, -1)) << "it is at home";
  EXPECT_TRUE(Stage().MoveCardToCellForAttackOrReturn(&card, 5));
  player.Wait(1);
  Look("attack");
  EXPECT_NEAR(picture().x, target.GetTransform().Position().x - 148, 5) << "beside it, on its own side";
  EXPECT_NEAR(picture().y, target.GetTransform().Position().y, 5);
  EXPECT_TRUE(Stage().MoveCardToCellForAttackOrReturn(&card, -1));
  player.Wait(1);
  EXPECT_NEAR(picture().x, home.x, 1);
  EXPECT_NEAR(picture().y, home.y, 5);
}

TEST(InGameCards, BobAsLongAsTheyLive) {
  BattleWatcher player;
  player.Open(std::make_shared<SeededBattle>(3));
  player.Wait(1);
  BattleCardObj& card = player.Card(0, 0);
  const auto bobs = [&] {
    const auto height = [&] { return card.cardUI()->GetTransform().Position().y; };
    const float before = height();
    player.Step(5);
    const float between = height();
    player.Step(10);
    return height() != between || between != before;
  };
  EXPECT_TRUE(bobs()) << "the battle is still to begin";
  player.WaitForControls();
  player.Press("Pause");
  card.NotifyCardActionBegin(false, false);
  EXPECT_FALSE(bobs());
  card.NotifyCardActionEnd();
  EXPECT_TRUE(bobs());
  card.SetDeath();
  player.Wait(0.5);
  EXPECT_FALSE(bobs());
}

TEST_F(BattleStage, ADeadCardIsSeenToBeDead) {
  BattleCardObj& card = player.Card(0, 0);
  SceneObject &mark = *card.Owner().FindInside("Dead"), &gauge = *card.Owner().FindInside("Gauge");
  card.SetPoisonDamage(100, 0);
  EXPECT_FALSE(mark.IsActive()) << "its death is still to come";
  EXPECT_NEAR(card.SetDeath(), 0.4, 0.01);
  player.Wait(0.5);
  EXPECT_TRUE(mark.IsActive());
  EXPECT_TRUE(gauge.IsActive()) << "who recovers goes on waiting for its special skill";
  EXPECT_FALSE(card.isAlive());
  card.SetRecovery(70);
  player.Wait(0.5);
  EXPECT_FALSE(mark.IsActive());
  EXPECT_EQ(card.data()->currHP(), 70);
  EXPECT_EQ(card.SetDeathByDeathTrap(Battle::eApplyState::IgnoredByAll), 0);
  EXPECT_TRUE(card.isAlive());
  card.SetImmediateDeathOrVictim(Battle::eApplyState::Succ);
  player.Wait(0.5);
  EXPECT_TRUE(mark.IsActive());
  Look("dead");
}

TEST_F(BattleStage, WhateverHappensIsSeenForAMoment) {
  const auto cards = Stage().Owner().FindAllInChildren<BattleCardObj>();
  std::string unfinished, silent;
  size_t next = 0;
  for (const auto& effect : EnumItems<BattleCardObj::eEffect>()) {
    if (effect.value == BattleCardObj::eEffect::NONE) continue;
    EXPECT_NEAR(cards[next]->PlayEffect(
                    effect.value, 0,
                    [&, name = std::string(effect.name)] { unfinished.erase(unfinished.find(name), name.size()); }),
                0.4, 0.01)
        << effect.name;
    unfinished += effect.name;
    const auto playing = cards[next]->Owner().FindAllInChildren<BattleCardEffect>();
    const auto shown = std::ranges::find(playing, effect.value, &BattleCardEffect::effectKey);
    if (shown == playing.end() || (*shown)->Owner().FindAllInChildren<BattleSoundLinker>().empty())
      silent += std::string(effect.name) + " ";
    if (++next < cards.size() && &effect != &EnumItems<BattleCardObj::eEffect>().back()) continue;
    next = 0;
    for (const char* time : {"a-", "b-", "c-"}) {
      player.Wait(0.1);
      Look(time + std::string(effect.name));
    }
    player.Wait(0.3);
    EXPECT_EQ(unfinished, "");
  }

  EXPECT_EQ(silent, "AURA_STATE HIT_DAMAGE HIT_HEAVY ");

  const auto boards = Stage().Owner().FindAllInChildren<BoardTeam>();
  for (const MasterData_DeckSkill* skill : MasterTable_DeckSkill::GetAsDataList()) {
    boards[skill->PID % 2]->CreateDeckSkillEffect(*skill);
    player.Heard();
    EXPECT_GT(boards[skill->PID % 2]->ShowDeckSkillEffect(skill->effectID), 1) << skill->PID;
    EXPECT_NE(player.Heard(), "") << skill->PID;
    player.Wait(0.5);
    if (skill->PID < 4) Look("deck-skill-" + std::to_string(skill->PID));
    player.Wait(1);
  }
  boards[0]->ShowTargetSearchEffect(Skill::eRowFlag::All);
  boards[1]->ShowTargetSearchEffect(Skill::eRowFlag::All);
  player.Wait(0.5);
  Look("aim");
  player.Wait(1.5);
  boards[0]->ShowAttackEffect(Skill::eRowFlag::All, false, true);
  boards[1]->ShowChangePosTargetEffect(Skill::eRowFlag::All);
  player.Wait(0.1);
  Look("beams");
}

TEST_F(BattleStage, WhatACanceledStatusHasChangedIsAsBefore) {
  using enum Battle::eEffectType;
  using eStatus = Skill::eStandardEffectType;
  BattleCardObj& card = player.Card(0, 0);
  const BattleCard& base = *card.battleCard();
  const auto other =
      base.initAttrType() == Card::eAttributeType::RED ? Card::eAttributeType::BLUE : Card::eAttributeType::RED;
  const int both = Battle::CombineToInt(-3, 4);
  const int colour = Battle::CombineToCancelCountAndFlag(1, true, false);
  const struct {
    Battle::eEffectType effect;
    int what, left;
    std::string seen;
  } cases[] = {{CancelStatusWhole, colour, both, "-3 4 own"},
               {CancelStatusPlusAll, 2, both, "-3 4 other"},
               {CancelStatusMinusAll, 2, both, "-3 4 other"},
               {CancelStatus, static_cast<int>(eStatus::CHG_AT), -3, "-3 20 other"},
               {CancelStatus, static_cast<int>(eStatus::CHG_AG), 4, "10 4 other"},
               {CancelStatus, static_cast<int>(eStatus::CHG_ATAG), both, "-3 4 other"},
               {CancelStatus, static_cast<int>(eStatus::CHG_ATTR), 0, "10 20 own"},
               {CancelStatus, static_cast<int>(eStatus::POISON), 0, "10 20 other"},
               {CancelStatusNone, static_cast<int>(eStatus::CHG_AT), 0, "10 20 other"}};
  for (const auto& one : cases) {
    card.SetTotalAddAT(10);
    card.SetTotalAddAG(20);
    card.SetAttribute(other, false);
    card.SetCancelStatus(BattlePlayTargetCardEffectCancel(&base, false, one.effect, one.what, one.left));
    const BattleCardData& shown = *card.data();
    EXPECT_EQ(Format("{0} {1} {2}", shown.currAT() - base.baseAT(), shown.currAG() - base.baseAG(),
                     shown.defenseAttrType() == other ? "other" : "own"),
              one.seen)
        << static_cast<int>(one.effect) << " " << one.what;
    EXPECT_EQ(card.Owner().FindInside("ATValue")->Get<Text>()->GetText(), std::to_string(shown.currAT()));
  }
}

// The player goes to another turn while a card is on its way home to die.
TEST_F(BattleStage, WhoWasAboutToDieLivesWhenTheTurnIsAnother) {
  BattleCardObj& card = player.Card(0, 0);
  Stage().MoveCardToCellForAttackOrReturn(&card, 5);
  player.Wait(1);
  EXPECT_NEAR(card.SetDeath(), 2.4, 0.01) << "it goes back first, and everybody waits for it";
  player.Wait(0.2);
  card.RefreshStat(nullptr);
  player.Wait(3);
  EXPECT_TRUE(card.isAlive());
  EXPECT_FALSE(card.Owner().FindInside("Dead")->IsActive());
}

// The player goes to another round while a card is hit.
TEST_F(BattleStage, WhoWasHitInAnotherRoundStandsStraight) {
  BattleCardObj& card = player.Card(0, 0);
  const auto away = [&] { return card.Owner().FindInside("Knocked")->GetTransform().AnchoredPosition().y; };
  card.SetHitDamage(100, 50);
  player.Wait(0.1);
  EXPECT_LT(away(), -5) << "it feels it";
  card.SetActive(false);
  card.SetActive(true);
  EXPECT_EQ(away(), 0);
  EXPECT_TRUE(card.Owner().FindAllInChildren<UIBattleHud>().empty());
}

TEST_F(BattleStage, ABlowSoundsLikeWhomItReaches) {
  using enum Skill::eRowFlag;
  BoardTeam* board = Stage().Owner().FindAllInChildren<BoardTeam>()[1];
  const struct {
    Skill::eRowFlag cells;
    bool isRandom, hasHit;
    const char* heard;
    int beams;
  } cases[] = {{All, false, true, "broadside", 18},
               {Front_1 | Front_2 | Front_3, false, true, "volley", 3},
               {Front_1 | Middle_1 | Back_1 | Front_2 | Middle_2 | Back_2, false, true, "volley", 6},
               {Front_2 | Middle_1 | Middle_2 | Middle_3 | Back_2, false, true, "volley", 6},
               {Front_1 | Back_3, false, true, "strike", 0},
               {Front_1, false, false, "", 0},
               {Front_1 | Front_2 | Front_3 | Middle_1 | Back_1, false, true, "strike", 6},
               {All, true, true, "strike", 0},
               {All, true, false, "", 0}};
  for (const auto& one : cases) {
    SCOPED_TRACE(Format("{0} {1}", static_cast<int>(one.cells), one.isRandom));
    player.Wait(1);
    player.Heard();
    board->ShowAttackEffect(one.cells, one.isRandom, one.hasHit);
    EXPECT_EQ(player.Heard(), one.heard);
    int beams = 0;
    for (const auto* effect : board->Owner().FindAllInChildren<BattleCellEffect>())
      beams += effect->effectKey() == BattleCellEffect::eEffectType::LineAttack ||
               effect->effectKey() == BattleCellEffect::eEffectType::RowAttack;
    EXPECT_EQ(beams, one.beams);
  }
}
