#include "battle/engine/record/BattlePlayCard.h"

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/engine/log/IBattleCardObj.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "battle/engine/skill/BattlePlaySkillFuncTarget.h"

using Player = IBattleLogPlayBlockPlayer;

BattlePlayCard::BattlePlayCard(const BattleCard* card)
    : BattlePlayCard(card, card ? card->defenseAttrType() : Card::eAttributeType::NONE) {}

BattlePlayCard::BattlePlayCard(const BattleCard* card, Card::eAttributeType attrType) : cardData(card) {
  if (!card) return;
  isLeftDeck = card->isLeftDeck();
  cellIndex = std::max(card->cellIndex(), 0);
  defenseAttrType = attrType;
}

const std::string& BattlePlayCard::GetBattleLogCardName(BattleLogBlockGroup& log) const {
  return log.CardName(*this);
}

// ---- Acts.

void BattlePlayActCard::MakeBattleLog(BattleLogBlockGroup& log) const {
  if (m_targetList.empty()) {
    const bool bDisableAction = !isEnableSkill;
    log.AddLineText();
    log.AddLogBlock(log.Text(bDisableAction ? "BTLOG_00104" : "BTLOG_00105", GetBattleLogCardName(log)),
                    {{[this, bDisableAction](Player& player, bool& scaled) {
                      return player.PB_SetCardActNone(cardData, bDisableAction, scaled);
                    }}});
    return;
  }
  AddActName(log);
  for (const BattlePlayCardSkillTarget* target : m_targetList) target->MakeSkillTargetLog(log, *this);
  log.AddLogBlock({{[this](Player& player, bool& scaled) { return player.PB_SetActCardEnd(*this, scaled); }}});
}

void BattlePlayActCardSkillFunc::AddActName(BattleLogBlockGroup& log) const {
  const std::string& card = GetBattleLogCardName(log);
  log.AddLineText();
  if (cardSkill->turnSkillKind == ICardTurnSkill::eKind::Confuse) {
    log.AddLogBlock(
        log.Text("BTLOG_00181", card),
        {{[this](Player& player, bool& scaled) { return player.PB_SetActCardConfuseBegin(*this, scaled); }}});
    return;
  }
  std::vector<BattlePlayBlock> steps{
      {[this](Player& player, bool& scaled) { return player.PB_SetActCardBegin(*this, scaled); }}};
  if (isActSpecialSkill()) {
    steps.push_back(
        {[this](Player& player, bool& scaled) { return player.PB_ShowSpecialSkillFlashStart(*this, scaled); }});
    steps.push_back(
        {[this](Player& player, bool& scaled) { return player.PB_ShowSpecialSkillFlashEnd(*this, scaled); }});
  }
  const std::string skill =
      BattleLog::MakeColoredText(log.texts(), isLeftDeck, log.texts().MakeText(cardSkill->GetSkillName(), {}));
  log.AddLogBlock(log.Text(isActSpecialSkill() ? "BTLOG_00113" : "BTLOG_00114", card, skill), std::move(steps));
}

void BattlePlayActCardAura::AddActName(BattleLogBlockGroup& log) const {
  log.AddLineText();
  log.AddLogBlock(log.Text("BTLOG_00124", GetBattleLogCardName(log)),
                  {{[this](Player& player, bool& scaled) { return player.PB_SetActCardBegin(*this, scaled); }}});
}

// ---- Counterattacks, summoned cards, changes of place.

BattlePlaySkillTargetCounterAttack& BattlePlayCardCounterAttack::AddTargetData(Skill::eRowFlag targetRow,
                                                                               int idxMoveTargetCell) {
  BattleArena arena = m_targets.get_allocator();
  m_targets.push_back(arena.new_object<BattlePlaySkillTargetCounterAttack>(arena, targetRow, idxMoveTargetCell));
  return *m_targets.back();
}

void BattlePlayCardCounterAttack::MakeBattleLog(BattleLogBlockGroup& log) const {
  constexpr float c_pause = 0.5f;
  log.AddLogBlock(log.Text("BTLOG_00199", GetBattleLogCardName(log), m_cntRecvDamageForCounterAttack),
                  {{[card = cardData](Player& player, bool&) {
                    IBattleCardObj* shown = player.GetBattleCardObj(card);
                    return shown ? shown->SetCounterAct() : 0;
                  }}});
  for (const BattlePlaySkillTargetCounterAttack* target : m_targets) {
    log.AddLogBlock(MakeAimSteps(cardData, *target));
    target->MakeBattleLog(log);
  }
  log.AddLogBlock({BattlePlayBlock::Delay(c_pause), {[card = cardData](Player& player, bool& scaled) {
                     return player.PB_SetCounterAttackEnd(card, scaled);
                   }}});
}

void BattlePlayCreateToken::MakeBattleLog(BattleLogBlockGroup& log) const {
  const bool isFamilia = cardData && cardData->cardType() == eBattleCardType::Familia;
  BattlePlayBlock step{[this](Player& player, bool& scaled) { return player.PB_PlayCreateToken(*this, scaled); },
                       BattlePlayBlock::eTogether::WithTargets};
  log.AddLogBlock(log.Text("BTLOG_00185", isFamilia ? "CARDSPEC00201" : "CARDSPEC00202"), {std::move(step)},
                  isNeedPlayDelay ? BattleLogBlockGroup::eDelay::Yes : BattleLogBlockGroup::eDelay::No);
}

BattlePlaySkillShufflePos::BattlePlaySkillShufflePos(const BattleArena& arena, const BattleTeamList* teamList,
                                                     Skill::eRowFlag left, Skill::eRowFlag right) {
  if (!teamList) return;
  turnDeckList = BattleArena(arena).new_object<BattleTurnDeckList>(*teamList);
  rowFlags[0] = left;
  rowFlags[1] = right;
}

void BattlePlaySkillShufflePos::MakeBattleLog(BattleLogBlockGroup& log) const {
  if (!turnDeckList) return log.AddLogTextCode("BTLOG_00102");
  log.AddLogBlock(log.Text("BTLOG_00153"),
                  {{[this](Player& player, bool& scaled) { return player.PB_PlayShuffleTargetEffect(*this, scaled); }},
                   {[this](Player& player, bool& scaled) { return player.PB_PlayShufflePos(*this, scaled); }}});
}

BattlePlayFieldEffect::BattlePlayFieldEffect(const BattleDeckCell& cell, eType t, Skill::eSkillFuncStatusSubType s,
                                             int v)
    : teamIndex(cell.teamIndex()),
      isLeftDeck(Battle::IsLeftDeck(cell.teamIndex())),
      cellIndex(cell.cellIndex),
      isExistFieldStatusEffect(cell.isExistFieldStatusEffect()),
      type(t),
      skillType(s),
      value(v) {}
