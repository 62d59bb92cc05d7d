#include "battle/engine/record/BattlePlayTargetCard.h"

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"

using Player = IBattleLogPlayBlockPlayer;
using eApply = Battle::eApplyState;
using enum Battle::eEffectType;

float BattlePlayTargetCard::PlayTargetCard(Player& battlePlayer) const {
  IBattleCardObj* cardObj = battlePlayer.GetBattleCardObj(cardData);
  return cardObj ? DoPlayTargetCard(*cardObj) : 0;
}

// ---- Lines that many records share.

void BattlePlayTargetCard::AddTargetLogText(BattleLogBlockGroup& log, std::string text) const {
  const bool isReflected = effectType == ReflectionDamage || effectType == DamageTrapDamage;
  using eTogether = BattlePlayBlock::eTogether;
  BattlePlayBlock step{[this](Player& player, bool& scaled) { return player.PB_PlayTargetCard(*this, scaled); },
                       isReflected ? eTogether::WithReflections : eTogether::WithTargets, callDepth};
  log.AddLogText(std::move(text));
  log.AddStep(std::move(step), DelayOf());
}

BattleLogBlockGroup::eDelay BattlePlayTargetCard::DelayOf() const {
  return isNeedPlayDelay ? BattleLogBlockGroup::eDelay::Yes : BattleLogBlockGroup::eDelay::No;
}

std::string BattlePlayTargetCard::UpOrDown(const BattleLogBlockGroup& log, bool bUp, std::string_view text) {
  const IBattleLogTextHelper& texts = log.texts();
  return BattleLog::MakeColoredText(bUp ? texts.STAT_UP_COLORTEXT() : texts.STAT_DOWN_COLORTEXT(), text);
}

std::string BattlePlayTargetCard::SignedText(const BattleLogBlockGroup& log, bool bUp, int value) {
  return log.Text(bUp ? "EFFECT_00001" : "EFFECT_00002", bUp ? value : -value);
}

void BattlePlayTargetCard::AddEffectActLogText(BattleLogBlockGroup& log, std::string text, eApply applyState) const {
  BattlePlayBlock step{[this, applyState](Player& player, bool& scaled) {
                         return player.PB_PlayEffectAct(*this, applyState, isNeedPlayDelay, scaled);
                       },
                       BattlePlayBlock::eTogether::WithTargets, callDepth};
  log.AddLogText(std::move(text));
  log.AddStep(std::move(step), DelayOf());
}

void BattlePlayTargetCard::AddEffectActLogTextCode(BattleLogBlockGroup& log, std::string_view idText,
                                                   eApply applyState) const {
  AddEffectActLogText(log, log.Text(idText, GetBattleLogCardName(log)), applyState);
}

void BattlePlayTargetCard::AddEffectIgnored(BattleLogBlockGroup& log, std::string_view effectTextKey,
                                            eApply applyState) const {
  AddEffectActLogText(log, log.Text("BTLOG_00162", GetBattleLogCardName(log), effectTextKey), applyState);
}

void BattlePlayTargetCard::AddDrainIgnored(BattleLogBlockGroup& log, std::string_view drainType,
                                           std::string_view ignoreTextKey, eApply applyState) const {
  AddEffectActLogText(log, log.Text("BTLOG_00200", GetBattleLogCardName(log), drainType, ignoreTextKey), applyState);
}

void BattlePlayTargetCard::AddConfuseEnd(BattleLogBlockGroup& log) const {
  AddEffectActLogTextCode(log, "BTLOG_00182", eApply::CancelConfuse);
}

void BattlePlayTargetCard::AddApplyStateLog(BattleLogBlockGroup& log, eApply applyState) const {
  const std::string_view drained = effectType == DrainAT   ? "AT"
                                   : effectType == DrainAG ? "AG"
                                   : effectType == DrainHP ? "HP"
                                                           : "";
  switch (applyState) {
    case eApply::CannotDup:
      return log.AddLogTextCode("BTLOG_00154", GetBattleLogCardName(log));
    case eApply::IgnoredByAll:
      return drained.empty() ? AddEffectActLogTextCode(log, "BTLOG_00158", applyState)
                             : AddDrainIgnored(log, drained, "EFFECT_00044", applyState);
    case eApply::IgnoredByDamage:
      return AddEffectActLogTextCode(log, "BTLOG_00160", applyState);
    case eApply::IgnoredByEffectDamage:
      return AddEffectActLogTextCode(log, "BTLOG_00220", applyState);
    case eApply::IgnoredByHeal:
      return effectType == DrainHP ? AddDrainIgnored(log, drained, "EFFECT_00046", applyState)
                                   : AddEffectIgnored(log, "EFFECT_00033", applyState);
    case eApply::IgnoredByImmDeath:
      return AddEffectIgnored(log, "EFFECT_00006", applyState);
    case eApply::IgnoredByRecovery:
      return AddEffectActLogTextCode(log, "BTLOG_00163", applyState);
    case eApply::IgnoredByChangeSTATUS:
      return effectType == DrainAT || effectType == DrainAG ? AddDrainIgnored(log, drained, "EFFECT_00032", applyState)
                                                            : AddEffectIgnored(log, "EFFECT_00053", applyState);
    case eApply::IgnoredByTrans:
      return AddEffectActLogTextCode(log, "BTLOG_00155", applyState);
    case eApply::IgnoredByAntiLockShield: {
      const std::string_view refused = effectType == DisableAction   ? "EFFECT_00020"
                                       : effectType == RateNormalAct ? "EFFECT_00036"
                                       : effectType == RateSpAct     ? "EFFECT_00037"
                                       : effectType == Confuse       ? "EFFECT_00035"
                                                                     : "";
      return AddTargetLogTextCode(log, "BTLOG_00173", refused);
    }
    case eApply::IgnoredByAura:
      return AddEffectIgnored(log, "EFFECT_00035", applyState);
    default:
      return;
  }
}

void BattlePlayTargetCard::AddAscendingSortAG(BattleLogBlockGroup& log, int value) const {
  constexpr int c_ends = 0, c_begins = 1;
  if (value == c_begins)
    log.AddLogBlock(log.Text("BTLOG_00140"),
                    {{[](Player& player, bool& scaled) { return player.PB_PlayChangeAscendingSortAG(scaled); }}});
  else if (value == c_ends)
    log.AddLogTextCode("BTLOG_00132", "EFFECT_00022");
  else
    log.AddLogTextCode("BTLOG_00141");
}

void BattlePlayTargetCard::AddRecoveryLogText(BattleLogBlockGroup& log, int currHP) const {
  log.AddLogTextCode("BTLOG_00115", GetBattleLogCardName(log));
  AddChangeHPLogText(log, 0, currHP);
}

void BattlePlayTargetCard::AddChangeHPLogText(BattleLogBlockGroup& log, int prevHP, int currHP) const {
  const bool isAboveBase = prevHP < currHP && cardData && currHP > cardData->baseHP();
  AddTargetLogTextCode(log, isAboveBase ? "BTLOG_00109" : "BTLOG_00108", prevHP, currHP);
}

void BattlePlayTargetCard::AddDeadLogText(BattleLogBlockGroup& log) const {
  AddTargetLogTextCode(log, "BTLOG_00138");
}

// ---- The card's list of statuses.

void BattlePlayTargetCardEffectStatLogDecTurn::MakeBattleLog(BattleLogBlockGroup& log) const {
  log.AddStep({[this](Player& player, bool&) { return player.PB_SetStatLogDecTurn(*this), 0.0f; },
               BattlePlayBlock::eTogether::WithTargets},
              BattleLogBlockGroup::eDelay::No);
}

void BattlePlayTargetCardEffectStatLogEnd::MakeBattleLog(BattleLogBlockGroup& log) const {
  log.AddStep({[this](Player& player, bool&) { return player.PB_SetStatLogEnd(*this), 0.0f; },
               BattlePlayBlock::eTogether::WithTargets},
              BattleLogBlockGroup::eDelay::No);
}

void BattlePlayTargetCardEffectAct::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string skill =
      BattleLog::MakeColoredText(log.texts(), isLeftDeck, log.texts().MakeText(skillEffect->GetSkillName(), {}));
  log.AddLogTextCode("BTLOG_00107", GetBattleLogCardName(log), skill);
}
