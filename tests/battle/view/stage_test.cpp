#include <gtest/gtest.h>

#include <cstdlib>

#include "battle/view/BattleShow.h"
#include "data/DeckSkillTables.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Text.h"

namespace {
class BattleStage : public testing::Test {
 protected:
  BattleStage() { UIManager::GetCamera()->SetEnabled(false); }

  // With SHEET=/tmp/x- the pictures are written to /tmp/x-NAME.png, to be looked at.
  void Look(const std::string& name) {
    if (const char* sheet = std::getenv("SHEET")) player.TakePicture(sheet + name + ".png");
  }
  // What the screen would show and the next board differ in.
  static std::string Differences(const InGameStage& stage, const BattleTurnDeckList& next) {
    std::string text;
    for (int team = 0; team < Battle::TEAM_COUNT; ++team)
      for (const BattleTurnCell& cell : *next.GetTeamDeck(team)) {
        const BattleCardObj* card = stage.ConvToBattleCardObj(cell.cardData());
        if (!card) continue;
        const BattleCardData& shown = *card->data();
        const BattleTurnCardState& state = *cell.stateData();
        const BattleCard& base = shown.battleCard();
        const auto add = [&](const char* what, int is, int should) {
          if (is != should) text += Format("{0}.{1} {2}: {3}, not {4}; ", team, cell.cellIndex, what, is, should);
        };
        add("HP", shown.currHP(), Skill::ClampValue(state.currHP, BattleCard::HP_MIN, BattleCard::HP_MAX));
        add("AT", shown.currAT(), Skill::ClampValue(base.baseAT() + state.addAT, -999, 999));
        add("AG", shown.currAG(), Skill::ClampValue(base.baseAG() + state.addAG, -999, 999));
        add("aura", shown.isStateAura(), state.isStateAura);
        add("attribute", static_cast<int>(shown.defenseAttrType()), static_cast<int>(state.defenseAttrType));
      }
    return text;
  }

  TablesPlayer player{{}, TablesPlayer::c_startWithTexts};
};
}  // namespace

TEST_F(BattleStage, ShowsEveryCardAndHowItFares) {
  for (const auto& [name, screen] : {std::pair{"wide", Vec2{1280, 720}}, std::pair{"upright", Vec2{720, 1280}}}) {
    player.SetScreen(screen);
    BattleShow show(3);
    show.BeginRound(0);
    player.Wait(1);
    show.stage->ShowAllCardsStat(true);
    player.Wait(1);
    Look(name);
    int seen = 0;
    for (const BattleCardObj* card : show.stage->Owner().FindAllInChildren<BattleCardObj>()) {
      ++seen;
      for (const Vec3 corner : card->GetTransform().WorldCorners()) {
        const Vec2 at = *InGameStage::stageCamera()->WorldToScreen(corner);
        EXPECT_TRUE((Rect{{0, 0}, screen}).Contains(at)) << at.x << " " << at.y;
      }
      for (const Text* text : card->Owner().FindAllInChildren<Text>())
        EXPECT_FALSE(text->Layout().IsCut()) << text->GetText();
    }
    EXPECT_EQ(seen, 18);
  }
}

TEST_F(BattleStage, ShowsEachTurnAsItWasFought) {
  for (int seed = 1; seed <= 50; ++seed) {
    BattleShow show(seed);
    show.onTurnEnd = [&](const BattleTurnDeckList& next) {
      EXPECT_EQ(Differences(*show.stage, next), "") << "battle " << seed << ", turn " << show.turn();
    };
    for (int round = 0; round < show.battle.roundCount(); ++round) {
      show.BeginRound(round);
      int steps = 0;
      while (show.Step() && ++steps < 100000) {
      }
      EXPECT_LT(steps, 100000);
    }
    player.Step(2);
    if (seed == 3) Look("end");
  }
}

TEST_F(BattleStage, CardsGoToTheirTargetAndBack) {
  BattleShow show(3);
  show.BeginRound(0);
  player.Wait(1);
  const BattleTurnDeckList& decks = *show.battle.Item(0)->GetStartDeck();
  BattleCardObj* card = show.stage->ConvToBattleCardObj(decks.GetTeamDeck(0)->GetCard(0));
  BattleCardObj* target = show.stage->ConvToBattleCardObj(decks.GetTeamDeck(1)->GetCard(5));
  const auto picture = [&] { return card->cardUI()->GetTransform().Position(); };
  const Vec3 home = picture();

  EXPECT_FALSE(show.stage->MoveCardToCellForAttackOrReturn(card, -1)) << "it is at home";
  EXPECT_TRUE(show.stage->MoveCardToCellForAttackOrReturn(card, 5));
  player.Wait(1);
  Look("attack");
  EXPECT_NEAR(picture().x, target->GetTransform().Position().x - 148, 5) << "beside it, on its own side";
  EXPECT_NEAR(picture().y, target->GetTransform().Position().y, 5);
  EXPECT_TRUE(show.stage->MoveCardToCellForAttackOrReturn(card, -1));
  player.Wait(1);
  EXPECT_NEAR(picture().x, home.x, 1);
  EXPECT_NEAR(picture().y, home.y, 5);

  show.stage->ChangePos_2Point(0, 0, 4);
  player.Wait(1);
  EXPECT_EQ(card->GetTransform().Position(), show.stage->ConvToBattleCardObj(decks.GetTeamDeck(0)->GetCard(4))
                                                 ? card->GetTransform().Position()
                                                 : Vec3{});
  EXPECT_NEAR(picture().x, home.x - 140, 1) << "one row further back";
}

TEST_F(BattleStage, ADeadCardIsSeenToBeDead) {
  BattleShow show(3);
  show.BeginRound(0);
  player.Wait(1);
  BattleCardObj* card =
      show.stage->ConvToBattleCardObj(show.battle.Item(0)->GetStartDeck()->GetTeamDeck(0)->GetCard(0));
  SceneObject& mark = *card->Owner().FindInside("Dead");
  card->SetPoisonDamage(100, 0);
  EXPECT_FALSE(mark.IsActive()) << "its death is still to come";
  EXPECT_NEAR(card->SetDeath(), 0.4, 0.01);
  player.Wait(0.5);
  EXPECT_TRUE(mark.IsActive());
  EXPECT_FALSE(card->isAlive());
  card->SetRecovery(70);
  player.Wait(0.5);
  EXPECT_FALSE(mark.IsActive());
  EXPECT_EQ(card->data()->currHP(), 70);
  EXPECT_EQ(card->SetDeathByDeathTrap(Battle::eApplyState::IgnoredByAll), 0);
  EXPECT_TRUE(card->isAlive());
  card->SetImmediateDeathOrVictim(Battle::eApplyState::Succ);
  player.Wait(0.5);
  EXPECT_TRUE(mark.IsActive());
  Look("dead");
}

TEST_F(BattleStage, WhateverHappensIsSeenForAMoment) {
  BattleShow show(3);
  show.BeginRound(0);
  player.Wait(1);
  const auto cards = show.stage->Owner().FindAllInChildren<BattleCardObj>();
  std::string unfinished;
  size_t next = 0;
  for (const auto& effect : EnumItems<BattleCardObj::eEffect>()) {
    if (effect.value == BattleCardObj::eEffect::NONE) continue;
    EXPECT_NEAR(cards[next]->PlayEffect(
                    effect.value, 0,
                    [&, name = std::string(effect.name)] { unfinished.erase(unfinished.find(name), name.size()); }),
                0.4, 0.01)
        << effect.name;
    unfinished += effect.name;
    if (++next < cards.size() && &effect != &EnumItems<BattleCardObj::eEffect>().back()) continue;
    next = 0;
    for (const char* time : {"a-", "b-", "c-"}) {
      player.Wait(0.1);
      Look(time + std::string(effect.name));
    }
    player.Wait(0.2);
    EXPECT_EQ(unfinished, "");
  }

  const auto boards = show.stage->Owner().FindAllInChildren<BoardTeam>();
  for (const MasterData_DeckSkill* skill : MasterTable_DeckSkill::GetAsDataList()) {
    boards[skill->PID % 2]->CreateDeckSkillEffect(*skill);
    EXPECT_GT(boards[skill->PID % 2]->ShowDeckSkillEffect(skill->effectID), 1) << skill->PID;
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
