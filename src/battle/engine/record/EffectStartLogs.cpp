// What effects that begin write into the log.
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "util/FindRow.h"

using ePlay = Battle::eEffectType;
using eApply = Battle::eApplyState;
using enum Battle::eEffectType;

namespace {
// Statuses whose line is a text with the card's name and the effect's. What didn't take hold says why instead.
struct StatusLine {
  ePlay type;
  std::string_view line;
  // Left empty when the line takes no effect name, as for RegenHP; MakeBattleLog then leaves that
  // argument out.
  std::string_view effect = {};
};
// One line shared by many statuses, with the effect's name filled in from the row. AddOtherLog
// uses it as well, for the inverse effects and DisableActionTrap.
constexpr std::string_view c_has = "BTLOG_00126";
// MakeBattleLog looks here first, so a type listed here never reaches the rates or the switches
// below. Its value1 must be an outcome, because that is tested before the line is written.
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
  // Chooses between two layouts: a damage rate gets its wording from its type, while the others
  // take their direction from the sign of value1.
  bool isDamage = false;
};
constexpr RateLine c_rateLines[] = {{RateNormalAct, "EFFECT_00025"},
                                    {RateSpAct, "EFFECT_00026"},
                                    {RateCritical2, "EFFECT_00024"},
                                    {RateIncreaseDamage, "EFFECT_00011", true},
                                    {RateReduceDamage, "EFFECT_00012", true}};
}  // namespace

// Empty when there is no attacking card. AddOtherLog counts on this to fall back to the shorter
// DisableAction line.
std::string_view BattlePlayTargetCardEffectStart::attackCardName() const {
  return attackCardData ? attackCardData->cardName() : std::string_view();
}

// Tests and reports in one step: any outcome but Succ has its reason written before true comes
// back. Callers then only have to return, and must not ask twice for one record or the reason
// would be logged twice.
bool BattlePlayTargetCardEffectStart::IsRefused(BattleLogBlockGroup& log, int outcome) const {
  const auto applyState = static_cast<eApply>(outcome);
  if (applyState != eApply::Succ) AddApplyStateLog(log, applyState);
  return applyState != eApply::Succ;
}

// Goes through the status table, then the rate table, then the switch, and ends at the first that
// knows the type; whatever is left goes to AddOtherLog. The helpers called from the switch each
// handle one family of types and read value1 and value2 in that family's own way.
void BattlePlayTargetCardEffectStart::MakeBattleLog(BattleLogBlockGroup& log) const {
  // Outcomes stand in the first value, but in the second for rates.
  if (const StatusLine* line = FindRow(c_statusLines, &StatusLine::type, effectType)) {
    if (IsRefused(log, value1)) return;
    return line->effect.empty() ? AddTargetLogTextCode(log, line->line)
                                : AddTargetLogTextCode(log, line->line, line->effect);
  }
  if (const RateLine* line = FindRow(c_rateLines, &RateLine::type, effectType)) {
    // A rate keeps its signed change in value1, which leaves value2 for the outcome.
    if (IsRefused(log, value2)) return;
    if (line->isDamage) {
      const std::string damage = log.Text("BTLOG_00194", line->effect);
      // The inner text with the effect's name is built and marked first, then set into the outer
      // line. The flag depends on the type alone, so a reduction counts as good whatever the sign
      // of value1.
      return AddTargetLogTextCode(log, "BTLOG_00193", UpOrDown(log, effectType == RateReduceDamage, damage));
    }
    // Zero counts as up. The size of the change is not passed on, so the line tells only the
    // direction.
    const bool bUp = value1 >= 0;
    const std::string direction = log.Text(bUp ? "BTLOG_00136" : "BTLOG_00137", "");
    return AddTargetLogTextCode(log, "BTLOG_00135", line->effect, UpOrDown(log, bUp, direction));
  }

  switch (effectType) {
    case AuraState:
      return AddTargetLogTextCode(log, "BTLOG_00122");
    case AT:
    case AG:
    case AT_ByHeal:
    case Ability_SmashChangeATAct:
      return AddChangeLog(log);
    case AT_ByDrainTarget:
    case AT_ByDrainSelf:
    case AG_ByDrainTarget:
    case AG_ByDrainSelf:
      return AddDrainLog(log);
    case DrainATSelf_TurnDown:
    case DrainAGSelf_TurnDown:
      return log.AddLogTextCode("BTLOG_00208", effectType == DrainATSelf_TurnDown ? "AT" : "AG");
    case DrainHPSelf_TurnDamage:
      return log.AddLogTextCode("BTLOG_00202");
    case Heal:
    case Heal_Unlimit:
    case Heal_ByDrainTarget:
    case Heal_ByDrainSelf:
    case Heal_ByDrainSelfInversed:
    case AvgHP:
      // In this whole family value1 is the HP before and value2 the HP after, which is what lets
      // one method serve them.
      return AddHealLog(log);
    case ChangePos_2Point:
    case ChangePos_RandomShuffleTarget:
      return AddChangePosLog(log);
    case NotYet_Ability:
      // Here value1 is an enumerator of another enum and not an amount; the entry prints it beside
      // the raw value2.
      return log.Temp_AddNotYetSkillLogText(Format("{0} Ability.{1} val:{2}", GetBattleLogCardName(log),
                                                   static_cast<Skill::eAbilityEffectType>(value1), value2));
    case NotYet_SkillFunc:
      return log.Temp_AddNotYetSkillLogText(Format("{0} SkillFunc.{1} val:{2}", GetBattleLogCardName(log),
                                                   static_cast<Skill::eSkillFuncEffectType>(value1), value2));
    default:
      return AddOtherLog(log);
  }
}

// The second half of MakeBattleLog, reached only for types that the tables and the first switch
// don't take. A type unknown here as well writes nothing.
void BattlePlayTargetCardEffectStart::AddOtherLog(BattleLogBlockGroup& log) const {
  switch (effectType) {
    case SpGauge: {
      // With value1 at 0, a value2 other than 0 asks for this separate line. If both are 0 the
      // usual line follows, with 0 turns.
      if (value1 == 0 && value2 != 0) return AddTargetLogTextCode(log, "BTLOG_00154");
      // A gauge that runs down brings the special skill nearer.
      const bool isSooner = value1 < 0;
      // The direction is told by the text, so the number goes in without its sign: -2 gives
      // BTLOG_00137 with 2, marked as good.
      const std::string turns = log.Text(isSooner ? "BTLOG_00137" : "BTLOG_00136", std::abs(value1));
      return AddTargetLogTextCode(log, "BTLOG_00135", "EFFECT_00027", UpOrDown(log, isSooner, turns));
    }
    case InverseAT:
    case InverseAG:
    case InverseATAG:
      if (!IsRefused(log, value1)) AddTargetLogTextCode(log, c_has, BattleLog::GetEffectName(log.texts(), effectType));
      return;
    case ChangeAttribute:
      return AddTargetLogTextCode(log, "BTLOG_00121",
                                  log.texts().ConvAttrToText(static_cast<Card::eAttributeType>(value1)));
    case DisableAction:
      if (IsRefused(log, value1)) return;
      // The long line needs the card, the skill and a positive number of turns. If one of them is
      // missing, the short line is used rather than one with gaps.
      if (attackCardName().empty() || attackSkillName().empty() || turnCount() <= 0)
        return AddTargetLogTextCode(log, "BTLOG_00133");
      return AddTargetLogTextCode(log, "BTLOG_00129", attackCardName(), attackSkillName(), turnCount());
    case DisableActionTrap:
      if (!IsRefused(log, value1)) AddTargetLogTextCode(log, c_has, attackSkillName());
      return;
    case Shield:
    case CancelShield: {
      const std::string_view effect = effectType == Shield ? "EFFECT_00007" : "EFFECTNAME_4_78_0";
      const bool isSecond = static_cast<eApply>(value1) == eApply::SuccDup;
      // SuccDup has to be caught before IsRefused, which lets only Succ through and would log the
      // repeated shield as turned away.
      if (isSecond || !IsRefused(log, value1))
        AddTargetLogTextCode(log, isSecond ? "BTLOG_00166" : "BTLOG_00165", effect);
      return;
    }
    case Recovery:
      return AddRecoveryLogText(log, value1);
    case InverseSignedCancelAct: {
      constexpr std::string_view c_plus = "EFFECTNAME_9_0_1", c_minus = "EFFECTNAME_9_0_2";
      const bool isPlus = value1 == 1;
      AddTargetLogTextCode(log, "BTLOG_00217", "EFFECT_00067");
      // The same two names go in either way, and value1 decides which comes first: 1 gives plus
      // then minus, anything else minus then plus.
      return AddTargetLogTextCode(log, "BTLOG_00218", isPlus ? c_plus : c_minus, isPlus ? c_minus : c_plus);
    }
    case Repeat:
      return AddTargetLogTextCode(log, value1 > 0 ? "BTLOG_00147" : "BTLOG_00148");
    case CreateTokenFail:
      return log.AddLogTextCode("BTLOG_00186");
    case AscendingSortAG:
      return AddAscendingSortAG(log, value1);
    default:
      return;
  }
}

// Words a change of AT or AG. AT_ByHeal leaves early, since it is always a raise and has a line of
// its own.
void BattlePlayTargetCardEffectStart::AddChangeLog(BattleLogBlockGroup& log) const {
  if (effectType == AT_ByHeal)
    return AddTargetLogTextCode(log, "BTLOG_00215", UpOrDown(log, true, std::to_string(value1)));
  const std::string_view stat = effectType == AG ? "AG" : "AT";
  bool bUp = true, bInversed = false;
  // Ability_SmashChangeATAct doesn't use value2 for its direction, so it keeps the defaults, up
  // and not inversed.
  if (effectType != Ability_SmashChangeATAct) Battle::ConvValue2ToATorAG_Up_Inversed(value2, bUp, bInversed);
  // The unpacked direction is the one before the inversion. The extra line is written first, then
  // the direction is flipped, so a raise that was inversed is shown as a drop.
  if (bInversed) {
    log.AddLogTextCode("BTLOG_00146", GetBattleLogCardName(log), stat);
    bUp = !bUp;
  }
  const std::string change = log.Text("BTLOG_00128", SignedText(log, bUp, value1));
  AddTargetLogTextCode(log, "BTLOG_00127", stat, UpOrDown(log, bUp, change));
}

void BattlePlayTargetCardEffectStart::AddDrainLog(BattleLogBlockGroup& log) const {
  const std::string_view stat = effectType == AT_ByDrainTarget || effectType == AT_ByDrainSelf ? "AT" : "AG";
  // The Self types stand for the card that drains and the Target types for the one drained; they
  // differ in wording only.
  const bool isDrainer = effectType == AT_ByDrainSelf || effectType == AG_ByDrainSelf;
  bool bUp = false, bInversed = false;
  Battle::ConvValue2ToATorAG_Up_Inversed(value2, bUp, bInversed);
  if (bInversed) {
    // The line depends on the direction before the flip, so it has to be chosen and written first.
    log.AddLogTextCode(bUp ? "BTLOG_00207" : "BTLOG_00206", GetBattleLogCardName(log), stat);
    bUp = !bUp;
  }
  const std::string_view id =
      bUp ? (isDrainer ? "BTLOG_00211" : "BTLOG_00209") : (isDrainer ? "BTLOG_00212" : "BTLOG_00210");
  // After the flip, value1 is expected to carry the sign of what really happened: a drop with -15
  // prints 15, with the direction told by the chosen text.
  AddTargetLogTextCode(log, id, stat, UpOrDown(log, bUp, std::to_string(bUp ? value1 : -value1)));
}

void BattlePlayTargetCardEffectStart::AddHealLog(BattleLogBlockGroup& log) const {
  const std::string& card = GetBattleLogCardName(log);
  // The gain is the HP after less the HP before: from 300 to 450 prints 150. AvgHP writes no
  // amount, only its own line and the HP change.
  const std::string amount = BattleLog::MakeColoredText(log.texts().HEAL_COLORTEXT(), value2 - value1);
  if (effectType == AvgHP) log.AddLogTextCode("BTLOG_00110", card);
  if (effectType == Heal || effectType == Heal_Unlimit) log.AddLogTextCode("BTLOG_00111", card, amount);
  // An inversed drain on the drainer satisfies this test and the next, so it writes two lines:
  // first BTLOG_00201, then BTLOG_00204 with the amount.
  if (effectType == Heal_ByDrainTarget || effectType == Heal_ByDrainSelfInversed)
    log.AddLogTextCode("BTLOG_00201", card);
  if (effectType == Heal_ByDrainSelf || effectType == Heal_ByDrainSelfInversed)
    log.AddLogTextCode("BTLOG_00204", card, amount);
  AddChangeHPLogText(log, value1, value2);
}

void BattlePlayTargetCardEffectStart::AddChangePosLog(BattleLogBlockGroup& log) const {
  using Player = IBattleLogPlayBlockPlayer;
  // The step captures this and reads value1 and value2, here row flags, when it is run. The record
  // therefore has to live as long as the block can still be played.
  if (effectType == ChangePos_RandomShuffleTarget)
    return log.AddLogBlock(log.Text("BTLOG_00152", GetBattleLogCardName(log)), {{[this](Player& player, bool& scaled) {
                             return player.PB_PlayShuffleReservedEffect(static_cast<Skill::eRowFlag>(value1),
                                                                        static_cast<Skill::eRowFlag>(value2), scaled);
                           }}});
  // Without card data the team is -1. It is worked out now and captured by value, while the two
  // positions are still read through the record.
  const int team = cardData ? cardData->teamIndex() : -1;
  // The order of the two steps matters: the first shows the effect on both points, and the second
  // moves the cards.
  log.AddLogBlock(
      log.Text("BTLOG_00153"),
      {{[this, team](Player& player, bool& scaled) {
         return player.PB_ShowChange2PointTargetEffect(team, value1, value2, scaled);
       }},
       {[this, team](Player& player, bool& scaled) { return player.PB_PlayChange2Pos(team, value1, value2, scaled); }}},
      DelayOf());
}

// ---- Losses of HP.

void BattlePlayTargetCardEffectDecHP::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string& card = GetBattleLogCardName(log);
  const auto coloured = [&](std::string_view text) {
    return BattleLog::MakeColoredText(log.texts().DAMAGE_COLORTEXT(), text);
  };
  // The amount comes from damage(), whereas the closing HP line uses the values before and after.
  const std::string amount = std::to_string(damage());
  switch (effectType) {
    case DecHP:
    case DecHP_ByDrainTarget:
      log.AddLogTextCode("BTLOG_00112", card);
      break;
    case DecHP_ByDrainSelf:
      log.AddLogTextCode("BTLOG_00203", card);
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
      // Poison and burst build an inner text around the number and colour the whole of it; the
      // other coloured cases colour the bare number.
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
    // These two have no opening line but still need the lines after the switch, so they break,
    // while unknown types return and write nothing.
    case OvercomeImmediateDeathByAvoidFatal:
      break;
    default:
      return;
  }
  // This comes before the HP line, so the log first says that the fatal blow was avoided and then
  // shows the HP that remains.
  if (useAvoidFatal) AddEffectActLogTextCode(log, "BTLOG_00184", eApply::AvoidFatal);
  AddChangeHPLogText(log, value1, value2);
}
