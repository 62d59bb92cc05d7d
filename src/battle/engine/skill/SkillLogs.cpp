// What skills, abilities and deck skills write into the log.
#include "battle/engine/BattleDeckSkill.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"

using Player = IBattleLogPlayBlockPlayer;

// The acting card steps forward, and the cells that it aims at light up.
std::vector<BattlePlayBlock> MakeAimSteps(const BattleCard* actCard, const IBattlePlayCardSkillTarget& target) {
  constexpr float c_pause = 0.5f;
  std::vector<BattlePlayBlock> steps;
  steps.reserve(4);  // one more for an attack
  steps.push_back({[actCard, &target](Player& player, bool& scaled) {
    return player.PB_MoveCardToCellForAct(actCard, target.moveTargetCellIndex(), scaled);
  }});
  steps.push_back(BattlePlayBlock::Delay(c_pause));
  if (target.targetRowSelf() != Skill::eRowFlag::None || target.targetRowOther() != Skill::eRowFlag::None)
    steps.push_back({[actCard, &target](Player& player, bool& scaled) {
      return player.PB_ShowTargetCellEffectOn(actCard, target, scaled);
    }});
  return steps;
}

void BattlePlaySkillTarget::MakeBattleSkillTargetLog(BattleLogBlockGroup& log, const BattleCard* atkCard,
                                                     bool bAura) const {
  constexpr float c_pause = 0.5f;
  if (m_resultType == eSkillResultType::NoTarget)
    log.AddLogBlock(log.Text(bAura ? "BTLOG_00103" : "BTLOG_00102"), {{[](Player&, bool&) { return c_pause; }}});
  if (m_resultType == eSkillResultType::Miss)
    log.AddLogBlock(
        log.Text("BTLOG_00101"),
        {{[this, atkCard](Player& player, bool& scaled) { return player.PB_PlayMissCell(atkCard, *this, scaled); }}});
  for (const IBattlePlayAct* record : targetDataList()) record->MakeBattleLog(log);
}

void BattlePlaySkillFuncTargetBase::MakeSkillTargetLog(BattleLogBlockGroup& log,
                                                       const BattlePlayActCard& actCard) const {
  std::vector<BattlePlayBlock> steps = MakeAimSteps(actCard.cardData, *this);
  if (effectType() == Skill::eSkillFuncEffectType::ATTACK)
    steps.push_back({[this](Player& player, bool& scaled) { return player.PB_ShowAttackEffect(*this, scaled); }});
  log.AddLogBlock(std::move(steps));

  const std::string number = skillFuncCount > 1 ? log.Text("UI00353", skillFuncIndex + 1) : "";
  if (!actCard.isAuraStart() && !number.empty()) log.AddLogText(Format("--- {0} ---", number));
  if (m_criticalNo > 0)
    log.AddLogText(Format("{0}{1}{2}!", number.empty() ? "" : number + " ", log.Text("UI00064"), m_criticalNo));
  MakeBattleSkillTargetLog(log, actCard.cardData, isAura());
}

void BattlePlayAbilityTarget::MakeSkillTargetLog(BattleLogBlockGroup& log, const BattlePlayActCard& actCard) const {
  const std::string ability = BattleLog::MakeColoredText(log.texts(), actCard.isLeftDeck,
                                                         log.texts().MakeText(abilitySkill.GetSkillName(), {}));
  log.AddLineText();
  log.AddLogBlock(log.Text("BTLOG_00107", actCard.GetBattleLogCardName(log), ability),
                  {{[&actCard](Player& player, bool& scaled) { return player.PB_SetActCardBegin(actCard, scaled); }}});
  log.AddLogBlock(MakeAimSteps(actCard.cardData, *this));
  MakeBattleSkillTargetLog(log, actCard.cardData, false);
}

void BattlePlayDeckSkill::MakeBattleLog(BattleLogBlockGroup& log) const {
  const std::string name = log.texts().MakeText(deckSkill().masterDeckSkill.GetSkillName(), {});
  log.AddLineText();
  log.AddLogBlock(log.Text("BTLOG_00106", m_deckName,
                           BattleLog::MakeColoredText(log.texts(), isLeftDeck(), Format("「{0}」", name))),
                  {{[this](Player& player, bool& scaled) { return player.PB_ShowDeckSkillEffect(*this, scaled); }}});
  MakeBattleSkillTargetLog(log, nullptr, false);
}

void BattlePlayDeckSkillDamageAct::MakeBattleLog(BattleLogBlockGroup& log) const {
  log.AddLogBlock({{[this](Player& player, bool& scaled) { return player.PB_ShowDeckSkillEffect(*this, scaled); }}});
  MakeBattleSkillTargetLog(log, nullptr, false);
}

// ---- Trails of a phase.

void BattlePlayApplyBase::MakeBattleLog(BattleLogBlockGroup& log) const {
  const auto& records = targetDataList();
  if (records.empty()) return;
  const bool isAnythingShown =
      std::ranges::any_of(records, [](const IBattlePlayAct* record) { return !record->IsStatLog(); });
  if (IsSkillEffectEnd() && !records[0]->IsSkillEffectEnd() && isAnythingShown) log.AddLineText();
  for (const IBattlePlayAct* record : records) record->MakeBattleLog(log);
}

void BattlePlaySkillTargetSimpleBase::MakeBattleLog(BattleLogBlockGroup& log) const {
  if (targetDataList().empty()) return;
  if (isBattleLogStartWithLine()) log.AddLineText();
  for (const IBattlePlayAct* record : targetDataList()) record->MakeBattleLog(log);
}
