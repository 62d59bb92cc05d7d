// Effects that begin: what each writes into the log, and how it is shown on its card.
#include <algorithm>

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/card/BattleCardAccumState.h"
#include "battle/engine/log/IBattleCardObj.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using enum Battle::eEffectType;

namespace {
// Puts effects that begin, and losses of HP, into the log and onto their card. MakeBattleLog and
// DoPlayTargetCard both start from the effect type and search small constant tables through Find,
// then use a switch for types that need more than a row. The record's value1 and value2 carry all
// the numbers, as outcome, amount, HP before and after, or packed direction, so each type must be
// read the same way in both methods. The record with gained statuses adds these to the card before
// the usual show and supplies the skill name and turns that the log uses.
struct Direction {
  // Unpacks value2 so that the log and the show read it through the same call. It fits only types
  // whose value2 holds a direction; for a heal, value2 is an HP value.
  explicit Direction(int value2) { Battle::ConvValue2ToATorAG_Up_Inversed(value2, bUp, bInversed); }
  // The direction before any inversion. MakeBattleLog flips its own copy for the wording, while
  // DoPlayTargetCard hands it on as it is.
  bool bUp = false;
  bool bInversed = false;
};

// Statuses whose line is a text with the card's name and the effect's. What didn't take hold says why instead.
struct StatusLine {
  ePlay type;
  std::string_view line;
  // An empty effect means that the line has room only for the card's name; Poison and Curse
  // instead share one line and differ in this field.
  std::string_view effect = {};
};
// The same text serves the inverse effects and DisableActionTrap in the switch, which find their
// effect's name in other ways.
constexpr std::string_view c_has = "BTLOG_00126";
// For a status that needs no more than this, a row replaces a case in the switch. Rows may stand
// in any order as long as no type appears twice, since Find stops at the first.
constexpr StatusLine c_statusLines[] = {
    {Undead, c_has, "EFFECT_00010"},
    {RegenHP, "BTLOG_00179"},
    {DamageReflection, c_has, "EFFECT_00014"},
    {DamageBarrier, "BTLOG_00170"},
    {HealBarrier, "BTLOG_00172"},
    {AvoidFatal, c_has, "EFFECT_00040"},
    {AntiLockShield, c_has, "EFFECT_00009"},
    {CoverGuard, c_has, "EFFECT_00034"},
    {Target, c_has, "EFFECT_00062"},
    {Chase, c_has, "EFFECT_00063"},
    {Counter, c_has, "EFFECT_00065"},
    {DamageSpread, c_has, "EFFECT_00071"},
    {DamageTrap, c_has, "EFFECT_00041"},
    {PoisonTrap, c_has, "EFFECT_00042"},
    {DeathTrap, c_has, "EFFECT_00043"},
    {CancelTrap, c_has, "EFFECT_00066"},
    {Poison, "BTLOG_00151", "EFFECT_00003"},
    {Curse, "BTLOG_00151", "EFFECT_00004"},
    {Burst, "BTLOG_00150", "EFFECT_00005"},
    {DeckSkillDamageEffect, c_has, "EFFECT_00061"},
    {Trans, "BTLOG_00150", "EFFECT_00016"},
    {Confuse, "BTLOG_00180"},
    {Rebirth, c_has, "EFFECT_00008"},
    {IgnoreAll, "BTLOG_00157"},
    {IgnoreDamage, "BTLOG_00159"},
    {IgnoreEffectDamage, "BTLOG_00219"},
    {IgnoreHeal, c_has, "EFFECT_00046"},
    {IgnoreImmediateDeath, "BTLOG_00161", "EFFECT_00006"},
    {IgnoreRecovery, "BTLOG_00161", "EFFECT_00031"},
    {IgnoreChangeSTATUS, c_has, "EFFECT_00032"},
    {InverseSignedCancel, c_has, "EFFECT_00067"},
    {Ability_SmashChangeAT, c_has, "EFFECT_00064"},
    {Ability_OnHealATUp, "BTLOG_00214"},
};

// Rates, by the effect's name. Damage is named with its direction, which is good for the card when it is reduced.
struct RateLine {
  ePlay type;
  std::string_view effect;
  // When set, the wording follows the effect type instead of the sign of value1.
  bool isDamage = false;
};
constexpr RateLine c_rateLines[] = {{RateNormalAct, "EFFECT_00025"},
                                    {RateSpAct, "EFFECT_00026"},
                                    {RateCritical2, "EFFECT_00024"},
                                    {RateIncreaseDamage, "EFFECT_00011", true},
                                    {RateReduceDamage, "EFFECT_00012", true}};

// Works on any table whose rows have a member called type, and takes the length from the array
// itself. The result points into the table, or is null when no row matches, so callers test it
// before use.
template <class Line, size_t N>
const Line* Find(const Line (&lines)[N], ePlay type) {
  const auto line = std::ranges::find(lines, type, &Line::type);
  return line == std::end(lines) ? nullptr : line;
}
}  // namespace

// A missing attacking card gives an empty name instead of a crash, and the DisableAction case
// checks for that.
std::string_view BattlePlayTargetCardEffectStart::attackCardName() const {
  return attackCardData ? attackCardData->cardName() : std::string_view();
}

// The helpers at the top hold what the cases share: the card's name, the test for refusal, the
// sign and the colour. Each type is then taken by the status table, the rate table or the switch,
// in that order, and writes nothing if none of them knows it.
void BattlePlayTargetCardEffectStart::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string card = GetBattleLogCardName(log.texts());
  const IBattleLogTextHelper& texts = log.texts();
  // Adds the card's name as the first argument, so cases that use it pass only what follows. Cases
  // whose line has no card name call the log directly.
  const auto start = [&](std::string_view id, const auto&... arguments) {
    AddTargetLogText(log, log.Text(id, card, arguments...));
  };
  // Outcomes stand in the first value, but in the second for rates.
  const auto isRefused = [&](int outcome) {
    // Has a side effect: a refusal is written to the log here, so a case that gets true must end
    // without a line of its own.
    const auto applyState = static_cast<eApply>(outcome);
    if (applyState != eApply::Succ) AddApplyStateLog(log, applyState);
    return applyState != eApply::Succ;
  };
  const auto signedText = [&](int value, bool bUp) {
    // Expects a value whose sign agrees with bUp: 30 going up prints 30, and -30 going down prints
    // 30 as well, with the sign left to the text. A mismatch would print a second minus.
    return log.Text(bUp ? "EFFECT_00001" : "EFFECT_00002", bUp ? value : -value);
  };
  const auto coloured = [&](bool bUp, std::string_view text) {
    // The flag means good or bad for the card and not always larger or smaller: a lower damage
    // rate and a shorter gauge are passed as true.
    return BattleLog::MakeColoredText(bUp ? texts.STAT_UP_COLORTEXT() : texts.STAT_DOWN_COLORTEXT(), text);
  };

  if (const StatusLine* line = Find(c_statusLines, effectType)) {
    if (isRefused(value1)) return;
    return line->effect.empty() ? start(line->line) : start(line->line, line->effect);
  }
  if (const RateLine* line = Find(c_rateLines, effectType)) {
    if (isRefused(value2)) return;
    // The name is set into its own text and coloured before it goes into the line, so the colour
    // covers the direction words too.
    if (line->isDamage)
      return start("BTLOG_00193", coloured(effectType == RateReduceDamage, log.Text("BTLOG_00194", line->effect)));
    // A change of 0 is told as up. value1 gives only the direction here, and its size stays out of
    // the line.
    const bool bUp = value1 >= 0;
    return start("BTLOG_00135", line->effect, coloured(bUp, log.Text(bUp ? "BTLOG_00136" : "BTLOG_00137", "")));
  }

  switch (effectType) {
    case AuraState:
      return start("BTLOG_00122");
    case AT:
    case AG: {
      const std::string_view stat = effectType == AT ? "AT" : "AG";
      Direction to(value2);
      // An inversed change gets a line of its own before the change itself. The flip then makes
      // the wording match the result: a raise that was inversed is told as a drop.
      if (to.bInversed) {
        log.AddLogTextCode("BTLOG_00146", card, stat);
        to.bUp = !to.bUp;
      }
      return start("BTLOG_00127", stat, coloured(to.bUp, log.Text("BTLOG_00128", signedText(value1, to.bUp))));
    }
    case Ability_SmashChangeATAct:
      // Always a raise, so value2 isn't unpacked; DoPlayTargetCard passes the same fixed direction
      // to the card.
      return start("BTLOG_00127", "AT", coloured(true, log.Text("BTLOG_00128", signedText(value1, true))));
    case AT_ByHeal:
      return start("BTLOG_00215", coloured(true, std::to_string(value1)));
    case AT_ByDrainTarget:
    case AT_ByDrainSelf:
    case AG_ByDrainTarget:
    case AG_ByDrainSelf: {
      // Two questions pick the wording: which stat is drained, and whether this card is the one
      // draining. With the direction, the second selects one of four lines.
      const std::string_view stat = effectType == AT_ByDrainTarget || effectType == AT_ByDrainSelf ? "AT" : "AG";
      const bool isDrainer = effectType == AT_ByDrainSelf || effectType == AG_ByDrainSelf;
      Direction to(value2);
      if (to.bInversed) {
        // Must come before the flip, because the text depends on the direction that the drain had
        // at first.
        log.AddLogTextCode(to.bUp ? "BTLOG_00207" : "BTLOG_00206", card, stat);
        to.bUp = !to.bUp;
      }
      const std::string_view id =
          to.bUp ? (isDrainer ? "BTLOG_00211" : "BTLOG_00209") : (isDrainer ? "BTLOG_00212" : "BTLOG_00210");
      // The number is printed without a minus: after a flip to down, a value1 of -15 prints 15.
      return start(id, stat, coloured(to.bUp, std::to_string(to.bUp ? value1 : -value1)));
    }
    case DrainATSelf_TurnDown:
      return log.AddLogTextCode("BTLOG_00208", "AT");
    case DrainAGSelf_TurnDown:
      return log.AddLogTextCode("BTLOG_00208", "AG");
    case SpGauge: {
      // Only a change of 0 with value2 set gets this line. With both at 0 the code goes on to the
      // usual line and prints 0 as a delay.
      if (value1 == 0 && value2 != 0) return start("BTLOG_00154");
      // A gauge that runs down brings the special skill nearer.
      const bool isSooner = value1 < 0;
      // The minus is taken off because the text already says which way: -2 prints 2 with
      // BTLOG_00137 and the good colour.
      return start("BTLOG_00135", "EFFECT_00027",
                   coloured(isSooner, log.Text(isSooner ? "BTLOG_00137" : "BTLOG_00136", isSooner ? -value1 : value1)));
    }
    case InverseAT:
    case InverseAG:
    case InverseATAG:
      if (!isRefused(value1)) start(c_has, BattleLog::GetEffectName(texts, effectType));
      return;
    case ChangeAttribute:
      return start("BTLOG_00121", texts.ConvAttrToText(static_cast<Card::eAttributeType>(value1)));
    case DisableAction:
      if (isRefused(value1)) return;
      // attackSkillName and turnCount are empty and 0 when a record with gained statuses holds
      // none, so such a record gets the short line.
      if (attackCardName().empty() || attackSkillName().empty() || turnCount() <= 0) return start("BTLOG_00133");
      return start("BTLOG_00129", attackCardName(), attackSkillName(), turnCount());
    case DisableActionTrap:
      if (!isRefused(value1)) start(c_has, attackSkillName());
      return;
    case Heal:
    case Heal_Unlimit:
      // The gain is the difference of the two HP values: 300 before and 450 after prints 150.
      log.AddLogTextCode("BTLOG_00111", card, BattleLog::MakeColoredText(texts.HEAL_COLORTEXT(), value2 - value1));
      return AddChangeHPLogText(log, value1, value2);
    case Heal_ByDrainTarget:
    case Heal_ByDrainSelf:
    case Heal_ByDrainSelfInversed:
      // The two tests overlap on purpose for the inversed drain, which writes both lines. A
      // drained target writes only the first and a normal drainer only the second.
      if (effectType != Heal_ByDrainSelf) log.AddLogTextCode("BTLOG_00201", card);
      if (effectType != Heal_ByDrainTarget)
        log.AddLogTextCode("BTLOG_00204", card, BattleLog::MakeColoredText(texts.HEAL_COLORTEXT(), value2 - value1));
      return AddChangeHPLogText(log, value1, value2);
    case DrainHPSelf_TurnDamage:
      return log.AddLogTextCode("BTLOG_00202");
    case AvgHP:
      log.AddLogTextCode("BTLOG_00110", card);
      return AddChangeHPLogText(log, value1, value2);
    case Shield:
    case CancelShield: {
      const std::string_view effect = effectType == Shield ? "EFFECT_00007" : "EFFECTNAME_4_78_0";
      const auto applyState = static_cast<eApply>(value1);
      if (applyState == eApply::Succ) return start("BTLOG_00165", effect);
      // A shield put up over one already there also counts as success, so isRefused can't be used
      // here: it would log SuccDup as a refusal.
      if (applyState == eApply::SuccDup) return start("BTLOG_00166", effect);
      return AddApplyStateLog(log, applyState);
    }
    case Recovery:
      return AddRecoveryLogText(log, value1);
    case InverseSignedCancelAct: {
      constexpr std::string_view c_plus = "EFFECTNAME_9_0_1", c_minus = "EFFECTNAME_9_0_2";
      start("BTLOG_00217", "EFFECT_00067");
      // Both branches use the same line with the names swapped, so that it reads from plus to
      // minus for 1 and from minus to plus otherwise.
      return value1 == 1 ? start("BTLOG_00218", c_plus, c_minus) : start("BTLOG_00218", c_minus, c_plus);
    }
    case Repeat:
      return start(value1 > 0 ? "BTLOG_00147" : "BTLOG_00148");
    case ChangePos_2Point: {
      // Captured by value, with -1 standing for no card. The positions in value1 and value2 are
      // read through this when the steps run, so the record must still exist then.
      const int team = cardData ? cardData->teamIndex() : -1;
      return log.AddLogBlock(log.Text("BTLOG_00153"),
                             {{[this, team](IBattleLogPlayBlockPlayer& player, bool& scaled) {
                                return player.PB_ShowChange2PointTargetEffect(team, value1, value2, scaled);
                              }},
                              {[this, team](IBattleLogPlayBlockPlayer& player, bool& scaled) {
                                return player.PB_PlayChange2Pos(team, value1, value2, scaled);
                              }}},
                             DelayOf());
    }
    case ChangePos_RandomShuffleTarget:
      // Here value1 and value2 are row flags and not positions, and no team is passed. The step
      // reads them through this, as above.
      return log.AddLogBlock(log.Text("BTLOG_00152", card), {{[this](IBattleLogPlayBlockPlayer& player, bool& scaled) {
                               return player.PB_PlayShuffleReservedEffect(static_cast<Skill::eRowFlag>(value1),
                                                                          static_cast<Skill::eRowFlag>(value2), scaled);
                             }}});
    case CreateTokenFail:
      return log.AddLogTextCode("BTLOG_00186");
    case AscendingSortAG:
      return AddAscendingSortAG(log, value1);
    case NotYet_Ability:
      // Effects without a proper line print their inner type and value. value1 belongs to a
      // different enum in each of these two cases, so the casts can't be shared.
      return log.Temp_AddNotYetSkillLogText(
          Format("{0} Ability.{1} val:{2}", card, static_cast<Skill::eAbilityEffectType>(value1), value2));
    case NotYet_SkillFunc:
      return log.Temp_AddNotYetSkillLogText(
          Format("{0} SkillFunc.{1} val:{2}", card, static_cast<Skill::eSkillFuncEffectType>(value1), value2));
    default:
      return;
  }
}

// ---- On the card.

namespace {
// A show that needs nothing but the type. The setters are member pointers, so they are called on
// whichever card object is passed in.
struct PlainShow {
  ePlay type;
  float (IBattleCardObj::*show)();
};
using Obj = IBattleCardObj;
// None of the record's values reach these setters. A type that needs its outcome or amount on the
// card belongs in another table or in the switch.
constexpr PlainShow c_plainShows[] = {{Undead, &Obj::SetUndead},
                                      {DisableAction, &Obj::SetDisableAction},
                                      {RegenHP, &Obj::SetRegenHP},
                                      {Shield, &Obj::SetShield},
                                      {CancelShield, &Obj::SetCancelShield},
                                      {DamageReflection, &Obj::SetDamageReflection},
                                      {DamageBarrier, &Obj::SetDamageBarrier},
                                      {HealBarrier, &Obj::SetHealBarrier},
                                      {AvoidFatal, &Obj::SetAvoidFatal},
                                      {AntiLockShield, &Obj::SetAntiLockShield},
                                      {CoverGuard, &Obj::SetCoverGuard},
                                      {Target, &Obj::SetTarget},
                                      {Chase, &Obj::SetChase},
                                      {Counter, &Obj::SetCounter},
                                      {DamageSpread, &Obj::SetDamageSpread},
                                      {DamageTrap, &Obj::SetDamageTrap},
                                      {PoisonTrap, &Obj::SetPoisonTrap},
                                      {DeathTrap, &Obj::SetDeathTrap},
                                      {CancelTrap, &Obj::SetCancelTrap},
                                      {DisableActionTrap, &Obj::SetDisableActionTrap},
                                      {Poison, &Obj::SetPoison},
                                      {Curse, &Obj::SetCurse},
                                      {Burst, &Obj::SetBurst},
                                      {IgnoreAll, &Obj::SetIgnoreAll},
                                      {IgnoreDamage, &Obj::SetIgnoreDamage},
                                      {IgnoreEffectDamage, &Obj::SetIgnoreEffectDamage},
                                      {IgnoreHeal, &Obj::SetIgnoreHeal},
                                      {IgnoreImmediateDeath, &Obj::SetIgnoreImmediateDeath},
                                      {IgnoreRecovery, &Obj::SetIgnoreRecovery},
                                      {IgnoreChangeSTATUS, &Obj::SetIgnoreChangeSTATUS},
                                      {InverseSignedCancel, &Obj::SetInverseSignedCancel},
                                      {Ability_OnHealATUp, &Obj::SetOnHealATUp},
                                      {ChangePos_RandomShuffleTarget, &Obj::SetChangePosTarget}};

// For effects that move HP: value1 is passed as the HP before and value2 as the HP after, in that
// order.
struct HPShow {
  ePlay type;
  float (IBattleCardObj::*show)(int prevHP, int currHP);
};
// Holds both gains and losses, and both records search it. DecHP_ByUndead shares its setter with
// DecHP, so on the card they look the same and only the log tells them apart.
constexpr HPShow c_hpShows[] = {{Heal, &Obj::SetHeal},
                                {Heal_Unlimit, &Obj::SetHealUnlimit},
                                {Heal_ByDrainTarget, &Obj::SetDrainHP_Target_InverseToHeal},
                                {Heal_ByDrainSelf, &Obj::SetDrainHP_Self_Heal},
                                {Heal_ByDrainSelfInversed, &Obj::SetDrainHP_Self_InverseToHeal},
                                {AvgHP, &Obj::SetAvgHP},
                                {DecHP, &Obj::SetDecHP},
                                {DecHP_ByUndead, &Obj::SetDecHP},
                                {DecHP_ByDrainTarget, &Obj::SetDrainHP_Target_DecHP},
                                {DecHP_ByDrainSelf, &Obj::SetDrainHP_Self_InverseToDecHP},
                                {PoisonDamage, &Obj::SetPoisonDamage},
                                {CurseDamage, &Obj::SetCurseDamage},
                                {BurstDamage, &Obj::SetBurstDamage},
                                {ChaseDamage, &Obj::SetChaseDamage},
                                {CounterDamage, &Obj::SetCounterDamage}};

// For AT and AG changes, where the setter wants the amount together with both parts of the
// direction.
struct ChangeShow {
  ePlay type;
  float (IBattleCardObj::*show)(int deltaVal, bool bUp, bool bInversed);
};
// These are the types whose value2 is a packed direction; a type added here has its value2
// unpacked before the call.
constexpr ChangeShow c_changeShows[] = {{AT, &Obj::SetChangeATBegin},
                                        {AG, &Obj::SetChangeAGBegin},
                                        {AT_ByDrainTarget, &Obj::SetDrainAT_Target},
                                        {AT_ByDrainSelf, &Obj::SetDrainAT_Self},
                                        {AG_ByDrainTarget, &Obj::SetDrainAG_Target},
                                        {AG_ByDrainSelf, &Obj::SetDrainAG_Self}};

// The setters take a float although the record stores an int, so the caller converts value1.
struct RateShow {
  ePlay type;
  float (IBattleCardObj::*show)(float deltaVal);
};
constexpr RateShow c_rateShows[] = {{RateNormalAct, &Obj::SetRateNoramlAct},
                                    {RateSpAct, &Obj::SetRateSpAct},
                                    {RateCritical2, &Obj::SetRateCritical2},
                                    {RateIncreaseDamage, &Obj::SetRateIncreaseDamage},
                                    {RateReduceDamage, &Obj::SetRateReduceDamage}};

// For shows that need more than the two values: the setter gets the record itself, including what
// a derived record adds.
struct EffectShow {
  ePlay type;
  float (IBattleCardObj::*show)(const BattlePlayTargetCardEffectStart& effect);
};
constexpr EffectShow c_effectShows[] = {{Trans, &Obj::SetTrans},
                                        {Confuse, &Obj::SetConfuse},
                                        {Rebirth, &Obj::SetRebirth},
                                        {Ability_SmashChangeAT, &Obj::SetSmashChangeAT},
                                        {Repeat, &Obj::SetRepeat}};
}  // namespace

// Tries the tables one after another and leaves the rest to the switch. No type stands in more
// than one table, so the order of the searches doesn't change the result; a type listed twice
// would be taken by the earlier one.
float BattlePlayTargetCardEffectStart::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  if (const PlainShow* row = Find(c_plainShows, effectType)) return (cardObj.*row->show)();
  if (const EffectShow* row = Find(c_effectShows, effectType)) return (cardObj.*row->show)(*this);
  if (const RateShow* row = Find(c_rateShows, effectType)) return (cardObj.*row->show)(static_cast<float>(value1));
  if (const ChangeShow* row = Find(c_changeShows, effectType)) {
    const Direction to(value2);
    // Direction and inversion go on separately and without the flip that the log makes, so a
    // setter is told both what was meant and that it was turned round.
    return (cardObj.*row->show)(value1, to.bUp, to.bInversed);
  }
  // Losses are shown by the DecHP record, though their rows stand in the shared table. The range
  // needs every loss type to lie between these two in the enum; one outside it with a row would be
  // shown from here as well.
  const bool isLoss = effectType >= DecHP && effectType <= OvercomeImmediateDeathByAvoidFatal;
  const HPShow* row = Find(c_hpShows, effectType);
  if (row && !isLoss) return (cardObj.*row->show)(value1, value2);
  switch (effectType) {
    case AuraState:
      return cardObj.SetAuraState(true);
    case AT_ByHeal:
    case Ability_SmashChangeATAct:
      // Shown like an ordinary AT raise, with the direction fixed as up and not inversed.
      return cardObj.SetChangeATBegin(value1, true, false);
    case SpGauge:
      return cardObj.SetDeltaSpGauge(value1);
    case InverseAT:
      // value1 is the outcome here, and anything but 0 shows nothing on the card; MakeBattleLog
      // gives the reason for a refusal.
      return value1 == 0 ? cardObj.SetInverseAT() : 0;
    case InverseAG:
      return value1 == 0 ? cardObj.SetInverseAG() : 0;
    case InverseATAG:
      return value1 == 0 ? cardObj.SetInverseATAG() : 0;
    case ChangeAttribute:
      // True marks the start of the change. The end record makes the same call with false.
      return cardObj.SetAttribute(static_cast<Card::eAttributeType>(value1), true);
    case Recovery:
      return cardObj.SetRecovery(value1);
    case InverseSignedCancelAct:
      return cardObj.SetInverseSignedCancelAct(value1);
    default:
      return 0;
  }
}

// ---- With what the card's list of statuses gains.

BattlePlayTargetCardEffectStateApplyStart::BattlePlayTargetCardEffectStateApplyStart(
    const BattleArena& arena, const BattleCard* atkCard, const BattleCard* targetCard, Card::eAttributeType attr,
    States states, int depth, bool bNeedPlayDelay, ePlay t, int v1, int v2)
    : BattlePlayTargetCardEffectStart(atkCard, targetCard, attr, depth, bNeedPlayDelay, t, v1, v2), statLogData(arena) {
  // Null states are skipped, so the list can be shorter than what was passed in, or empty. The
  // order is kept, which matters because the first entry supplies the skill name and the turns.
  for (const BattleCardAccumState* state : states)
    if (state) statLogData.emplace_back(*state);
}

// Only the first gained status is asked, even when there are several. With none the name is empty,
// which turns the DisableAction line into its short form.
std::string_view BattlePlayTargetCardEffectStateApplyStart::attackSkillName() const {
  return statLogData.empty() ? std::string_view() : statLogData[0].skillName();
}

// Taken from the same entry as the skill name, so the two belong together in one line. With no
// statuses it is 0, which the log treats as unknown.
int BattlePlayTargetCardEffectStateApplyStart::turnCount() const {
  return statLogData.empty() ? 0 : statLogData[0].remainTurnCount;
}

float BattlePlayTargetCardEffectStateApplyStart::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  // The statuses are added before the show and whatever the effect type, so they reach the card's
  // list even for a type that has no show and returns 0.
  for (const BattleStatLogData& data : statLogData) cardObj.BattleStateLog_Add(data);
  // The class name is needed: without it the call would come back to this override and never end.
  return BattlePlayTargetCardEffectStart::DoPlayTargetCard(cardObj);
}

// ---- Losses of HP.

void BattlePlayTargetCardEffectDecHP::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string card = GetBattleLogCardName(log.texts());
  // Colours text as damage. It takes text and not a number, so that a whole phrase can be coloured
  // as well, as for poison and burst.
  const auto coloured = [&](std::string_view text) {
    return BattleLog::MakeColoredText(log.texts().DAMAGE_COLORTEXT(), text);
  };
  const std::string amount = std::to_string(damage());
  switch (effectType) {
    case DecHP:
    case DecHP_ByDrainTarget:
      log.AddLogTextCode("BTLOG_00112", card);
      break;
    case DecHP_ByDrainSelf:
      log.AddLogTextCode("BTLOG_00203", card);
      // The drainer's loss takes two lines, one for the inversion and one for the amount, which is
      // passed here as a plain number without colour.
      log.AddLogTextCode("BTLOG_00205", card, damage());
      break;
    case DecHP_ByUndead:
      log.AddLogTextCode("BTLOG_00120", card);
      break;
    case AttackDamage:
    case DeckSkillDamage:
    case ReflectionDamage:
    case DamageTrapDamage:
    case DamageSpreadDamage:
      log.AddLogTextCode("BTLOG_00119", card, coloured(amount));
      break;
    case PoisonDamage:
    case BurstDamage:
      // The number is wrapped in BTLOG_00117 before it is coloured, so the colour covers the
      // phrase and not just the digits.
      log.AddLogTextCode("BTLOG_00116", card, effectType == PoisonDamage ? "EFFECT_00003" : "EFFECT_00005",
                         coloured(log.Text("BTLOG_00117", damage())));
      break;
    case CurseDamage:
      log.AddLogTextCode("BTLOG_00118", card, "EFFECT_00004", coloured(amount));
      break;
    case ChaseDamage:
    case CounterDamage:
      log.AddLogTextCode("BTLOG_00198", card, effectType == ChaseDamage ? "EFFECT_00063" : "EFFECT_00065",
                         coloured(amount));
      break;
    case CancelTrapDamage:
    case OvercomeImmediateDeathByAvoidFatal:
      // No opening line, but the shared end still runs, so the HP change is logged for these two
      // as well.
      break;
    default:
      return;
  }
  // Written ahead of the HP line, so that a reader learns why the card survived before seeing what
  // HP it has left.
  if (useAvoidFatal) AddEffectActLogTextCode(log, "BTLOG_00184", eApply::AvoidFatal);
  AddChangeHPLogText(log, value1, value2);
}

float BattlePlayTargetCardEffectDecHP::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  // Losses with a setter of their own are found here, with the HP before and after passed in that
  // order. This record has no test for losses, because it is the one meant to show them.
  if (const HPShow* row = Find(c_hpShows, effectType)) return (cardObj.*row->show)(value1, value2);
  switch (effectType) {
    case AttackDamage:
    case DeckSkillDamage:
    case ReflectionDamage:
    case DamageTrapDamage:
    case CancelTrapDamage:
    case DamageSpreadDamage:
    case OvercomeImmediateDeathByAvoidFatal:
      // All these hits share one setter, which gets the effect type too so that it can still tell
      // them apart. The HP values go in the same order as in the table.
      return cardObj.SetDamage(effectType, value1, value2);
    default:
      return 0;
  }
}
