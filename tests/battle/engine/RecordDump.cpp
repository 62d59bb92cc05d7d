#include "RecordDump.h"

#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"
#include "util/Format.h"

namespace {
std::string Place(const BattlePlayCard& record) {
  return record.cardData ? Format("{0}{1}", record.isLeftDeck ? "L" : "R", record.cellIndex) : "-";
}

std::string Ids(const BattlePlayTargetCardEffectStatLog& record) {
  std::string text;
  for (const int16_t id : record.statLogIDList) text += Format(" {0}", id);
  return text;
}

std::string Line(const IBattlePlayAct& act);

std::string Head(const BattlePlayTargetCard& record) {
  return Format("{0} {1}{2}{3}", Place(record), record.effectType,
                record.callDepth ? Format("/{0}", record.callDepth) : "", record.isNeedPlayDelay ? "" : "~");
}

std::string Line(const IBattlePlayAct& act) {
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectDecHP*>(&act))
    return Format("{0} {1}>{2}{3}", Head(*r), r->value1, r->value2, r->useAvoidFatal ? " avoided" : "");
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectStateApplyStart*>(&act)) {
    std::string text = Format("{0} {1} {2}", Head(*r), r->value1, r->value2);
    for (const BattleStatLogData& state : r->statLogData)
      text += Format(" [{0}: {1} for {2}]", state.statLogID, state.value, state.remainTurnCount);
    return text;
  }
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectStart*>(&act))
    return Format("{0} {1} {2}", Head(*r), r->value1, r->value2);
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectEnd*>(&act))
    return Format("{0} end {1} {2}", Head(*r), r->value1, r->value2);
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectApplyState*>(&act))
    return Format("{0} {1}{2}", Head(*r), r->applyState, r->value ? Format(" {0}", r->value) : "");
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardDead*>(&act))
    return Format("{0} {1}", Head(*r), r->applyState);
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectStatLogEnd*>(&act)) return "list ends" + Ids(*r);
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectStatLogDecTurn*>(&act))
    return "list counts" + Ids(*r);
  if (const auto* r = dynamic_cast<const BattlePlayTargetCardEffectAct*>(&act)) return Place(*r) + " ability acts";
  if (const auto* r = dynamic_cast<const BattlePlayCreateToken*>(&act)) return Place(*r) + " is summoned";
  if (const auto* r = dynamic_cast<const BattlePlayFieldEffect*>(&act))
    return Format("cell {0}{1} {2} {3} {4}", r->isLeftDeck ? "L" : "R", r->cellIndex, static_cast<int>(r->type),
                  r->skillType, r->value);
  if (const auto* r = dynamic_cast<const BattlePlaySkillShufflePos*>(&act))
    return Format("shuffle {0} {1}", r->rowFlags[0], r->rowFlags[1]);
  if (const auto* r = dynamic_cast<const BattlePlayRoundClear*>(&act))
    return Format("round clear team {0}, {1} summoned, cancelled {2}, shifted {3}", r->winnerTeamIndex,
                  r->uncreateTokenList.size(), r->isAnyStatusCanceled, r->isShiftRow);
  return "?";
}

std::string BoardLine(const BattleTurnDeckList& board) {
  std::string text;
  for (int team = 0; team < Battle::TEAM_COUNT; ++team)
    for (const BattleTurnCell& cell : *board.GetTeamDeck(team)) {
      if (cell.isExistFieldStatusEffect()) text += " *";
      if (!cell.cardData()) continue;
      const BattleTurnCardState& card = *cell.stateData();
      text += Format(" {0}{1} {2} {3} {4} {5} {6}{7}", team == 0 ? "L" : "R", cell.cellIndex, card.currHP, card.addAT,
                     card.addAG, card.currSpGauge, card.defenseAttrType, card.isStateAura ? " aura" : "");
      for (const BattleStatLogData& state : card.battleStatLogData)
        text += Format(" {0}:{1}:{2}", state.statLogID, state.value, state.remainTurnCount);
    }
  return text + "\n";
}

std::string DumpTarget(const BattlePlaySkillTarget& target, const std::string& indent) {
  constexpr const char* c_results[] = {"", " miss", " no target"};
  return Format("{0}own {1} other {2}{3}\n", indent, target.targetInfo().rowSelf, target.targetInfo().rowOther,
                c_results[static_cast<int>(target.resultType())]) +
         DumpRecords(target.targetDataList(), indent + "  ");
}
}  // namespace

std::string DumpRecords(std::span<IBattlePlayAct* const> records, const std::string& indent) {
  std::string text;
  for (const IBattlePlayAct* act : records) {
    if (const auto* card = dynamic_cast<const BattlePlayActCard*>(act)) {
      text += Format("{0}{1} {2}{3}\n", indent, Place(*card),
                     card->isActAbility()        ? "abilities"
                     : card->isActSpecialSkill() ? "special"
                                                 : "acts",
                     card->isEnableSkill ? "" : " not");
      for (const BattlePlayCardSkillTarget* target : card->targetList()) {
        if (const auto* func = dynamic_cast<const BattlePlaySkillFuncTargetBase*>(target))
          text += Format("{0}  {1} critical {2}\n", indent, func->effectType(), func->criticalNo());
        text += DumpTarget(*target, indent + "  ");
      }
    } else if (const auto* counter = dynamic_cast<const BattlePlayCardCounterAttack*>(act)) {
      text += Format("{0}{1} strikes back\n", indent, Place(*counter));
      for (const BattlePlaySkillTargetCounterAttack* target : counter->targets())
        text += DumpRecords(target->targetDataList(), indent + "  ");
    } else if (const auto* deckSkill = dynamic_cast<const BattlePlayDeckSkillBase*>(act)) {
      text += Format("{0}{1} deck skill\n", indent, deckSkill->isLeftDeck() ? "L" : "R") +
              DumpTarget(*deckSkill, indent + "  ");
    } else if (const auto* trail = dynamic_cast<const BattlePlaySkillTargetBase*>(act)) {
      text += indent + "all\n" + DumpRecords(trail->targetDataList(), indent + "  ");
    } else {
      text += indent + Line(*act) + "\n";
    }
  }
  return text;
}

std::string DumpBattle(const BattlePlay& battle) {
  std::string text;
  for (int i = 0; i < battle.roundCount(); ++i) {
    const BattlePlayRound& round = *battle.GetRound(i);
    for (int turn = 0; turn < round.turnDataCount(); ++turn) {
      text += Format("round {0} turn {1}\n", i + 1, turn + 1);
      const BattlePlayTurn& data = *round.GetTurnData(turn);
      for (int phase = 0; phase < data.phaseCount(); ++phase)
        text += Format(" {0}\n", data.GetPhaseData(phase)->phaseName()) +
                DumpRecords(data.GetPhaseData(phase)->actData(), "  ");
    }
  }
  return text + Format("winner {0}, {1} turns, {2} stars\n", battle.winnerTeamIndex(), battle.totalTurnCount(),
                       battle.clearStarCount());
}

std::string DumpBoards(const BattlePlay& battle) {
  std::string text;
  for (int i = 0; i < battle.roundCount(); ++i)
    for (int turn = 1; turn <= battle.GetRound(i)->turnDataCount() + 1; ++turn)
      text += Format("round {0} turn {1}", i + 1, turn) + BoardLine(*battle.GetRound(i)->GetTurnDeck(turn));
  return text;
}
