/*
 * Changes one card of a held battle in many ways and checks what the player gets to see: which
 * effects play, how long the battle is told to wait, and when the new value and its floating
 * number appear. The rows of a table run one after another on the same card, so each has to clear
 * away its effects before the next. ExpectSeen follows a single change through time and does that
 * clearing.
 */
#include <gtest/gtest.h>

#include <map>

#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/view/BattlePage.h"
#include "battle/view/stage/BattleColorData.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"

namespace {
using Obj = BattleCardObj;
using Effects = std::vector<Obj::eEffect>;
using enum Obj::eEffect;
// In seconds. A change with one effect is waited for 1.0, one with two effects 1.4, and a blow
// only 0.6, as its number starts together with its effect.
constexpr float c_effect = 0.4f, c_number = 0.6f;

class CardChanges : public testing::Test {
 protected:
  std::string Read(const char* label) const { return card.Owner().FindInside(label)->Get<Text>()->GetText(); }
  // The effects come in the order in which they hang on the card, and the tests compare that order
  // too.
  Effects Playing() const {
    Effects playing;
    for (const auto* effect : card.Owner().FindAllInChildren<BattleCardEffect>())
      playing.push_back(effect->effectKey());
    return playing;
  }
  // What has changed is seen, with its number, when the effects are over. A blow is seen at once.
  void ExpectSeen(const char* label, const std::string& value, int number, const Color& color, bool isAtOnce = false) {
    // The change has already been called by now, so this is the old value only if the label waits
    // for the effect. For a blow it is the new one.
    const std::string before = Read(label);
    // Null unless there is exactly one number, so a leftover from an earlier change fails as well.
    const auto hud = [&] {
      const auto seen = card.Owner().FindAllInChildren<UIBattleHud>();
      return seen.size() == 1 ? seen[0]->Owner().FindInside("Value")->Get<Text>() : nullptr;
    };
    // Looks at 0.2, 0.5 and 1.1 seconds. A number that follows an effect is there from 0.4 to 1.0,
    // that of a blow from 0 to 0.6, so the middle look finds either and the last finds none.
    player.Wait(c_effect / 2);
    EXPECT_EQ(Read(label), isAtOnce ? value : before);
    EXPECT_EQ(hud() != nullptr, isAtOnce);
    player.Wait(c_effect / 2 + 0.1);
    EXPECT_EQ(Read(label), value);
    // A failure leaves only this function: the test goes on with its next row, and the effects
    // haven't been stopped.
    ASSERT_TRUE(hud());
    EXPECT_EQ(hud()->GetText(), std::to_string(number));
    EXPECT_EQ(hud()->GetColor(), color);
    player.Wait(c_number);
    EXPECT_FALSE(hud());
    card.StopEffectAll();  // their sounds go on
  }

  BattleWatcher player;
  // The comma opens the battle before the card is asked for. player has to stay declared above,
  // since members are made in that order.
  Obj& card = (player.OpenAndHold(std::make_shared<SeededBattle>(3)), player.Card(0, 0));
  const Color better = BattleColorData::HUD_STAT_UP_COLOR(), worse = BattleColorData::HUD_STAT_DOWN_COLOR();
};
}  // namespace

TEST_F(CardChanges, OfItsHealthAreSeenInTheirTime) {
  const Color hurt = BattleColorData::HUD_DAMAGE_COLOR(), healed = BattleColorData::HUD_HEAL_COLOR();
  // The number is worked out from the two values of a row, not from what the row before left:
  // SetHitDamage ends at 80, yet SetHeal starts from 90 and has to show 60.
  const struct {
    float (Obj::*change)(int prevHP, int currHP);
    int prevHP, currHP;
    Color color;
    Effects effects;
  } cases[] = {{&Obj::SetChaseDamage, 300, 120, hurt, {HIT_DAMAGE}},
               {&Obj::SetCounterDamage, 120, 90, hurt, {HIT_DAMAGE}},
               {&Obj::SetHitDamage, 90, 80, hurt, {HIT_DAMAGE}},
               {&Obj::SetHeal, 90, 150, healed, {HEAL}},
               {&Obj::SetHealUnlimit, 150, 9150, healed, {HEAL_UNLIMIT}},
               {&Obj::SetAvgHP, 9150, 400, hurt, {HP_AVG}},
               {&Obj::SetAvgHP, 400, 500, healed, {HP_AVG}},
               {&Obj::SetDecHP, 500, 450, hurt, {HP_DOWN}},
               {&Obj::SetPoisonDamage, 450, 420, hurt, {POISON}},
               {&Obj::SetCurseDamage, 420, 410, hurt, {CURSE_ACT}},
               {&Obj::SetBurstDamage, 410, 300, hurt, {BURST_ACT}},
               {&Obj::SetDrainHP_Target_DecHP, 300, 280, hurt, {DRAIN_HP_TARGET}},
               {&Obj::SetDrainHP_Target_InverseToHeal, 280, 290, healed, {DRAIN_HP_TARGET, UNDEAD_ACT}},
               {&Obj::SetDrainHP_Self_Heal, 290, 310, healed, {DRAIN_HP_SELF}},
               {&Obj::SetDrainHP_Self_InverseToDecHP, 310, 260, hurt, {DRAIN_HP_SELF, UNDEAD_ACT}},
               {&Obj::SetDrainHP_Self_InverseToHeal, 260, 270, healed, {DRAIN_HP_SELF, UNDEAD_ACT}}};
  for (const auto& one : cases) {
    SCOPED_TRACE(Format("{0} -> {1}", one.prevHP, one.currHP));
    // Blows are told by their effect: they alone show the new value at once and add no time for
    // the effect.
    const bool isBlow = one.effects == Effects{HIT_DAMAGE};
    const float seconds = (card.*one.change)(one.prevHP, one.currHP);
    EXPECT_NEAR(seconds, isBlow ? c_number : c_number + c_effect * static_cast<float>(one.effects.size()), 0.01);
    EXPECT_EQ(Playing(), one.effects);
    ExpectSeen("Left", std::to_string(one.currHP), std::abs(one.currHP - one.prevHP), one.color, isBlow);
  }
}

// The more of its life is gone, the larger the number; from half of it on, it strikes harder.
TEST_F(CardChanges, TellHowHardABlowWas) {
  // The four blows take 10, 40, 60 and 100 percent of the life, each from full health, which puts
  // two on either side of the half.
  const int life = card.battleCard()->baseHP();
  float size = 0;
  for (const auto& [lost, effect] :
       {std::pair(life / 10, HIT_DAMAGE), {life * 4 / 10, HIT_DAMAGE}, {life * 6 / 10, HIT_HEAVY}, {life, HIT_HEAVY}}) {
    EXPECT_NEAR(card.SetHitDamage(life, life - lost), c_number, 0.01) << "no battle takes longer for it";
    EXPECT_EQ(Playing(), Effects{effect}) << lost;
    // Keeps the size of the last number for the comparison and stores that of the new one. The
    // first is compared with 0.
    const float before =
        std::exchange(size, card.Owner().FindAllInChildren<UIBattleHud>().at(0)->GetTransform().LocalScale().x);
    EXPECT_GT(size, before) << lost;
    // The number has to be gone before the next blow, or at(0) could find the old one.
    player.Wait(c_number + 0.1);
    card.StopEffectAll();
  }
}

TEST_F(CardChanges, OfItsStrengthsAreSeenInTheirTime) {
  // What the labels should say, carried along from row to row. The rows take AT to 7 below its
  // start and AG to 29 above it.
  std::map<std::string, int> now{{"ATValue", card.data()->currAT()}, {"AGValue", card.data()->currAG()}};
  const struct {
    const char* label;
    float (Obj::*change)(int delta, bool bUp, bool bInversed);
    int delta;
    // bUp is the direction that was meant. When the change is inversed, delta already has the
    // opposite sign, as in -5 with bUp true.
    bool bUp, bInversed;
    Effects effects;
  } cases[] = {{"ATValue", &Obj::SetChangeATBegin, 40, true, false, {AT_UP}},
               {"ATValue", &Obj::SetChangeATBegin, -30, false, false, {AT_DOWN}},
               {"ATValue", &Obj::SetChangeATBegin, -5, true, true, {AT_INVERSE_ACT_UP_TO_DOWN}},
               {"ATValue", &Obj::SetChangeATBegin, 6, false, true, {AT_INVERSE_ACT_DOWN_TO_UP}},
               {"ATValue", &Obj::SetDrainAT_Target, -9, false, false, {DRAIN_AT_TARGET}},
               {"ATValue", &Obj::SetDrainAT_Self, -9, true, true, {DRAIN_AT_SELF, AT_INVERSE_ACT_UP_TO_DOWN}},
               {"AGValue", &Obj::SetChangeAGBegin, 20, true, false, {AG_UP}},
               {"AGValue", &Obj::SetChangeAGBegin, -10, false, false, {AG_DOWN}},
               {"AGValue", &Obj::SetChangeAGBegin, -5, true, true, {AG_INVERSE_ACT_UP_TO_DOWN}},
               {"AGValue", &Obj::SetChangeAGBegin, 6, false, true, {AG_INVERSE_ACT_DOWN_TO_UP}},
               {"AGValue", &Obj::SetDrainAG_Target, 9, false, true, {DRAIN_AG_TARGET, AG_INVERSE_ACT_DOWN_TO_UP}},
               {"AGValue", &Obj::SetDrainAG_Self, 9, true, false, {DRAIN_AG_SELF}}};
  for (const auto& one : cases) {
    SCOPED_TRACE(Format("{0} {1}", one.label, one.delta));
    now[one.label] += one.delta;
    EXPECT_NEAR((card.*one.change)(one.delta, one.bUp, one.bInversed),
                c_number + c_effect * static_cast<float>(one.effects.size()), 0.01);
    EXPECT_EQ(Playing(), one.effects);
    // The colour follows what really happened to the value, so a rise that was turned into a loss
    // is shown as worse.
    ExpectSeen(one.label, std::to_string(now[one.label]), std::abs(one.delta), one.delta < 0 ? worse : better);
  }
  // When a change ends, nobody waits.
  EXPECT_EQ(card.SetChangeATEnd(3), 0);
  // The labels are read next without any waiting, so these ends have to show at once.
  EXPECT_EQ(card.SetChangeAGEnd(-4), 0);
  EXPECT_EQ(Read("ATValue") + " " + Read("AGValue"), Format("{0} {1}", now["ATValue"] + 3, now["AGValue"] - 4));
  // Sets the sum of all changes instead of adding to it: 0 brings back the card's base values,
  // whatever the rows above did.
  EXPECT_EQ(card.SetTotalAddAT(0), 0);
  EXPECT_EQ(card.SetTotalAddAG(0), 0);
  const BattleCard& base = *card.battleCard();
  EXPECT_EQ(Read("ATValue") + " " + Read("AGValue"), Format("{0} {1}", base.baseAT(), base.baseAG()));
  EXPECT_TRUE(Playing().empty());
}

TEST_F(CardChanges, OfItsNatureAreSeenInTheirTime) {
  using eApply = Battle::eApplyState;
  // The rest of the test needs a card with a gauge.
  ASSERT_TRUE(card.data()->isExistSpecialGauge());
  const int turns = card.data()->spGaugeCurr();
  for (const int delta : {2, -1}) {
    EXPECT_NEAR(card.SetDeltaSpGauge(delta), c_number + c_effect, 0.01);
    EXPECT_EQ(Playing(), Effects{delta > 0 ? SPGAUGE_UP : SPGAUGE_DOWN});
    // The colours are the other way round here: more turns on the gauge are worse for the card.
    // After +2 and -1 it stands one higher than at the start.
    ExpectSeen("Turns", std::to_string(card.data()->spGaugeCurr()), std::abs(delta), delta > 0 ? worse : better);
  }
  EXPECT_EQ(card.data()->spGaugeCurr(), turns + 1);

  // It is of another colour when the effect is over; that of before comes back at once.
  const auto before = card.data()->defenseAttrType();
  // Has to differ from the card's own attribute, or no change of badge could be seen.
  const auto other = before == Card::eAttributeType::RED ? Card::eAttributeType::BLUE : Card::eAttributeType::RED;
  const auto badge = [&] { return card.Owner().FindInside("Attribute")->Get<Image>()->GetSprite(); };
  const auto badgeBefore = badge();
  // No number goes with it, so only the effect is waited for.
  EXPECT_NEAR(card.SetAttribute(other, true), c_effect, 0.01);
  EXPECT_EQ(badge(), badgeBefore);
  player.Wait(c_effect + 0.1);
  EXPECT_NE(badge(), badgeBefore);
  card.StopEffectAll();
  EXPECT_EQ(card.SetAttribute(before, false), 0);
  EXPECT_EQ(badge(), badgeBefore);

  // What is cancelled doesn't count any more.
  card.SetTotalAddAT(50);
  // Both sums and the attribute are changed first, so that the cancelling has something to undo.
  card.SetTotalAddAG(50);
  card.SetAttribute(other, false);
  // The last argument packs what remains of AT and AG afterwards: the card ends at base + 7 and
  // base - 8, and not at base + 57 and base + 42.
  const BattlePlayTargetCardEffectCancel cancel(card.battleCard(), true, Battle::eEffectType::CancelStatusWhole,
                                                Battle::CombineToCancelCountAndFlag(3, true, false),
                                                Battle::CombineToInt(7, -8));
  EXPECT_NEAR(card.SetCancelStatus(cancel), c_effect, 0.01);
  EXPECT_EQ(Playing(), Effects{CANCEL_STATE});
  const BattleCard& base = *card.battleCard();
  EXPECT_EQ(Read("ATValue") + " " + Read("AGValue"), Format("{0} {1}", base.baseAT() + 7, base.baseAG() - 8));
  EXPECT_EQ(badge(), badgeBefore);
  card.StopEffectAll();

  // What a status does is seen together with what comes of it; only some are waited for.
  const struct {
    eApply state;
    Effects effects;
    float seconds;
  } acts[] = {{eApply::Shield, {SHIELD_ACT}, 0},
              {eApply::IgnoredByHeal, {IGNORE_HEAL_ACT}, 0},
              {eApply::Target, {TARGET}, c_effect},
              {eApply::AvoidFatal, {AVOID_FATAL}, c_effect},
              {eApply::IgnoredByTrans, {}, 0}};
  for (const auto& one : acts) {
    // A shield's effect plays although its time is 0: the battle simply goes on meanwhile.
    EXPECT_NEAR(card.PlayEffectAct(one.state), one.seconds, 0.01);
    EXPECT_EQ(Playing(), one.effects);
    card.StopEffectAll();
  }
  // Goes through the whole enum and gathers the names that play nothing, in the enum's order. A
  // new state without an effect therefore has to be added to the list below.
  std::string unseen;
  for (const auto& item : EnumItems<eApply>()) {
    card.PlayEffectAct(item.value);
    if (Playing().empty()) unseen += std::string(item.name) + " ";
    card.StopEffectAll();
  }
  EXPECT_EQ(unseen,
            "Succ SuccDup CannotDup IgnoredByTrans IgnoredByAura CancelTrap DisableActionTrap DisableActionTrapActFail "
            "CancelConfuse Error ");
}

TEST_F(CardChanges, ColourWhatIsMoreOrLessThanBefore) {
  const Color less{1, 0, 0, 1}, same{1, 1, 1, 1}, more{0, 1, 1, 1};
  // A text of its own, apart from the card's labels, so it shows only what it is given here.
  auto& shown = *player.Place("<UIBattleCardStatText txtStat='@Shown'><Text name='Shown'/></UIBattleCardStatText>")
                     .Get<UIBattleCardStatText>();
  const auto expect = [&](const std::string& text, const Color& color) {
    EXPECT_EQ(player.Read("Shown"), text);
    EXPECT_EQ(player.Get<Text>("Shown").GetColor(), color) << text;
  };
  const BattleCard& base = *card.battleCard();
  const struct {
    int added;
    Color color;
  } cases[] = {{-1, less}, {0, same}, {1, more}};
  for (const auto& [added, color] : cases) {
    // SetHealUnlimit is used because it may go above the base value, which the last case needs.
    // The card's data changes at once, so nothing has to be waited for.
    card.SetHealUnlimit(0, base.baseHP() + added);
    shown.SetHP(card.data());
    expect(std::to_string(base.baseHP() + added), color);
    card.SetTotalAddAT(added);
    shown.SetAT(card.data());
    expect(std::to_string(base.baseAT() + added), color);
    card.SetTotalAddAG(added);
    shown.SetAG(card.data());
    expect(std::to_string(base.baseAG() + added), color);
  }
  // Without a card the text is 0, in the colour of the last case above.
  shown.SetHP(nullptr);
  expect("0", more);
  // Nothing below 0 is shown.
  shown.SetValue(-5);
  expect("0", same);
}
