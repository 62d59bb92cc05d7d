// Effects that end, are cancelled, take hold or are turned away; and deaths.
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/IBattleCardObj.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using eApply = Battle::eApplyState;
using enum Battle::eEffectType;

// Writes log lines for effects that end, are cancelled, act or kill, and shows the same records on
// a card object. Each record type pairs MakeBattleLog, which picks text ids by effect type or
// outcome, with DoPlayTargetCard, which picks the matching call on the card and returns its float,
// or 0 where the card has nothing to show. Both read the same values, whose meaning changes with
// the effect type, so the two have to agree on it. AddEffectEnd is the step that the end and
// cancel records share for wording how an effect went.
void BattlePlayTargetCardEffectEnd::AddEffectEnd(BattleLogBlockGroup& log, std::string_view name, eHow how) const {
  // The card's and the effect's names fill an inner text first, and that whole text becomes the
  // argument of the outer line. Callers pass either a text id such as EFFECT_00008 or a finished
  // string such as AT with its amount.
  const std::string effect = log.Text("BTLOG_00130", GetBattleLogCardName(log), name);
  const std::string_view id = how == eHow::RanOut     ? "BTLOG_00132"
                              : how == eHow::Canceled ? "BTLOG_00131"
                                                      : "BTLOG_00196";
  AddTargetLogText(log, log.Text(id, effect));
}

void BattlePlayTargetCardEffectEnd::MakeBattleLog(BattleLogBlockGroup& log) const {
  const IBattleLogTextHelper& texts = log.texts();
  switch (effectType) {
    case AuraState:
      return AddTargetLogTextCode(log, "BTLOG_00123");
    case AT:
    case AG: {
      // The direction comes from value2, where anything but 0 counts as a raise, and not from the
      // sign of value1, which is only the amount.
      const bool wasRaise = value2 != 0;
      const std::string amount = UpOrDown(log, wasRaise, SignedText(log, wasRaise, value1));
      return AddEffectEnd(log, Format("{0}{1}", effectType == AT ? "AT" : "AG", amount), eHow::RanOut);
    }
    case ChangeAttribute:
      return AddEffectEnd(log, BattleLog::GetEffectName(texts, effectType), eHow::RanOut);
    case TransDeath:
      AddTargetLogTextCode(log, "BTLOG_00108", value1, 0);
      return log.AddLogTextCode("BTLOG_00156", GetBattleLogCardName(log));
    case Confuse:
      return AddConfuseEnd(log);
    case Rebirth:
      // With value1 at 0 the line says that Rebirth ran out; with value1 at 500 it is a recovery
      // line for 500. DoPlayTargetCard splits at the same point, so log and card agree.
      return value1 < 1 ? AddEffectEnd(log, "EFFECT_00008", eHow::RanOut) : AddRecoveryLogText(log, value1);
    case AscendingSortAG:
      return AddAscendingSortAG(log, 0);
    default:
      break;
  }
  // The ranges lean on the order of the enum: a type put between InverseAT and RateReduceDamage
  // gets an end line without a change here, and one moved out of its range falls silent. Types
  // that match nothing write no line.
  const bool isNamed = (effectType >= InverseAT && effectType <= RateReduceDamage) ||
                       (effectType >= RegenHP && effectType <= CancelTrap) || effectType == Poison ||
                       effectType == Curse || effectType == Burst ||
                       (effectType >= IgnoreAll && effectType <= IgnoreChangeSTATUS) ||
                       effectType == InverseSignedCancel || effectType == Ability_SmashChangeAT;
  if (isNamed) AddEffectEnd(log, BattleLog::GetEffectName(texts, effectType), eHow::RanOut);
}

float BattlePlayTargetCardEffectEnd::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  switch (effectType) {
    case AuraState:
      return cardObj.SetAuraState(false);
    case AT:
      // The end takes the change back, so the sign is turned round: a value1 of 30 is passed as
      // -30, and one of -20 as 20.
      return cardObj.SetChangeATEnd(-value1);
    case AG:
      return cardObj.SetChangeAGEnd(-value1);
    case ChangeAttribute:
      // False marks the end of the change; the start record passes true with its attribute.
      return cardObj.SetAttribute(static_cast<Card::eAttributeType>(value1), false);
    case Rebirth:
      return value1 > 0 ? cardObj.SetRecovery(value1) : 0;
    case Ability_SmashChangeAT:
      return cardObj.SetTotalAddAT(value1);
    default:
      return 0;
  }
}

// ---- Cancels.

void BattlePlayTargetCardEffectCancel::MakeBattleLog(BattleLogBlockGroup& log) const {
  switch (effectType) {
    case CancelStatusWhole:
    case CancelStatusPlusAll:
    case CancelStatusMinusAll: {
      const std::string_view kinds = effectType == CancelStatusWhole     ? "EFFECT_00053"
                                     : effectType == CancelStatusPlusAll ? "EFFECT_00054"
                                                                         : "EFFECT_00055";
      int count = 0;
      bool isAttribute = false, isTrapKept = false;
      // For the three group cancels value1 packs a count and flags together, so it must be
      // unpacked before a line can be chosen.
      Battle::SeparateIntToCancelCountAndFlag(value1, count, isAttribute, isTrapKept);
      if (count > 0) AddTargetLogTextCode(log, "BTLOG_00195", kinds, count);
      // A kept trap takes the place of the nothing-to-cancel line. Count 2 with a kept trap writes
      // two lines, count 0 with one writes only BTLOG_00213, and count 0 without one writes only
      // the NoneToCancel line.
      if (count <= 0 && !isTrapKept) AddEffectEnd(log, kinds, eHow::NoneToCancel);
      if (isTrapKept) AddTargetLogTextCode(log, "BTLOG_00213");
      return;
    }
    case CancelStatus:
    case CancelStatusNone: {
      const bool isCanceled = effectType == CancelStatus;
      // For a single status value1 is the status itself and value2 a flag, which is read only when
      // nothing was cancelled. It then replaces the line that would name the status.
      if (!isCanceled && value2 != 0) return AddTargetLogTextCode(log, "BTLOG_00213");
      const std::string name = BattleLog::GetEffectName(log.texts(), static_cast<Skill::eStandardEffectType>(value1));
      // A status without a name writes nothing, as the line would have a gap where the name
      // belongs.
      if (!name.empty()) AddEffectEnd(log, name, isCanceled ? eHow::Canceled : eHow::NoneToCancel);
      return;
    }
    default:
      return;
  }
}

float BattlePlayTargetCardEffectCancel::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  // The test is a range, so the cancel types must stay next to each other in the enum. The card
  // object gets the whole record and reads type and values itself.
  return effectType >= CancelStatusWhole && effectType <= CancelStatusNone ? cardObj.SetCancelStatus(*this) : 0;
}

// ---- What took hold, and what didn't.

void BattlePlayTargetCardEffectApplyState::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string& card = GetBattleLogCardName(log);
  // Puts the card's name first among the arguments and hands applyState on with the text. Cases
  // that call the log directly write a line that carries no applyState.
  const auto act = [&](std::string_view id, const auto&... arguments) {
    AddEffectActLogText(log, log.Text(id, card, arguments...), applyState);
  };
  switch (applyState) {
    case eApply::Shield:
      act("BTLOG_00168");
      return log.AddLogTextCode("BTLOG_00169", card, "EFFECT_00007");
    case eApply::CancelShield:
      act("BTLOG_00221");
      return log.AddLogTextCode("BTLOG_00169", card, "EFFECTNAME_4_78_0");
    case eApply::CoverGuard:
      return act("BTLOG_00183", "EFFECT_00034");
    case eApply::Target:
      return act("BTLOG_00197");
    case eApply::Chase:
      return act("BTLOG_00107", "EFFECT_00063");
    case eApply::DamageSpread:
      return act("BTLOG_00189", "EFFECT_00071");
    case eApply::DamageReflection:
      return act("BTLOG_00178");
    case eApply::DamageTrap:
      return act("BTLOG_00188");
    case eApply::PoisonTrap:
      act("BTLOG_00107", "EFFECT_00042");
      return AddTargetLogText(log, log.Text("BTLOG_00222", card));
    case eApply::DeathTrap:
      return act("BTLOG_00190", "EFFECT_00043");
    case eApply::CancelTrap:
      act("BTLOG_00107", "EFFECT_00066");
      return log.AddLogTextCode("BTLOG_00216", card);
    case eApply::DisableActionTrap:
      return act("BTLOG_00107", skillNameId);
    case eApply::DisableActionTrapActFail:
      // A trap that failed to act gets a plain line, while one that acted goes through act; both
      // name the skill by skillNameId.
      return log.AddLogTextCode("BTLOG_00164", card, skillNameId);
    case eApply::DamageBarrier:
      return act("BTLOG_00171");
    case eApply::HealBarrier:
      return act("BTLOG_00174");
    case eApply::AvoidFatal:
      return act("BTLOG_00184");
    case eApply::DamageInc:
      return AddTargetLogText(log, log.Text("BTLOG_00175", card));
    case eApply::DamageDec:
      return AddTargetLogText(log, log.Text("BTLOG_00176", card));
    case eApply::CancelConfuse:
      return AddConfuseEnd(log);
    default:
      return AddApplyStateLog(log, applyState);
  }
}

// Four states have a show of their own. The others return 0 even where MakeBattleLog writes a
// line, as it does for Shield.
float BattlePlayTargetCardEffectApplyState::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  switch (applyState) {
    case eApply::Target:
      return cardObj.SetTargetAct();
    case eApply::Chase:
      return cardObj.SetChaseAct();
    case eApply::DamageSpread:
      return cardObj.SetDamageSpreadAct();
    case eApply::CancelTrap:
      return cardObj.SetCancelTrapAct();
    default:
      return 0;
  }
}

// ---- Deaths.

void BattlePlayTargetCardDead::MakeBattleLog(BattleLogBlockGroup& log) const {
  // A plain Death ignores applyState. The other three write a death line only when the outcome is
  // Succ, and otherwise the reason why not.
  const bool canBeRefused = effectType == ImmediateDeath || effectType == Victim || effectType == DeathByDeathTrap;
  if (canBeRefused && applyState != eApply::Succ) return AddApplyStateLog(log, applyState);
  if (canBeRefused || effectType == Death) AddDeadLogText(log);
}

float BattlePlayTargetCardDead::DoPlayTargetCard(IBattleCardObj& cardObj) const {
  switch (effectType) {
    case ImmediateDeath:
    case Victim:
      // Called for refused deaths too: the outcome goes along, so the card object can tell them
      // apart.
      return cardObj.SetImmediateDeathOrVictim(applyState);
    case DeathByDeathTrap:
      return cardObj.SetDeathByDeathTrap(applyState);
    case Death:
      return cardObj.SetDeath();
    default:
      return 0;
  }
}
