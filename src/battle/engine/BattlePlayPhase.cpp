#include "battle/engine/BattlePlayPhase.h"

#include "battle/engine/BattlePlayTurn.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "battle/engine/skill/BattlePlayDeckSkill.h"

namespace {
template <class Test>
bool IsAnyLivingCard(const BattleTeamList& teamList, Test test) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i)
    if (const BattleDeck* deck = teamList.GetDeck(i))
      for (const BattleDeckCell& cell : *deck)
        if (cell.cardData() && cell.cardData()->isAlive() && test(*cell.cardData())) return true;
  return false;
}

enum class eActors { All, OneIsEnough };

// Every living card once, in an order that is worked out anew before each: who was made quicker or slower meanwhile
// moves up or down, and who came to life joins in. Stops when a team has nobody left.
template <class RemainTurn, class Call>
void ForEachInActingOrder(BattleTeamList& teamList, eActors actors, int& idxAllDeadTeam,
                          RemainTurn ascendingAG_RemainTurn, Call call) {
  const int step = teamList.BeginActingStep();
  while (BattleCard* card =
             teamList.GetTopAGCard(Battle::IsDescendingAG(ascendingAG_RemainTurn()), step, idxAllDeadTeam)) {
    call(*card);
    card->lastActingStep = step;
    if (actors == eActors::OneIsEnough) break;
  }
}
}  // namespace

void BattlePlayPhase::AddTargetCardEffectStatLogEnd(const BattleCard* card, BattleVector<int16_t> lstStatID) {
  if (!lstStatID.empty())
    AddActData(arena().new_object<BattlePlayTargetCardEffectStatLogEnd>(card, std::move(lstStatID)));
}

int BattlePlayPhase::makeAbilityPlayData(int turnNo, bool bTurnBegin, BattleTeamList& teamList,
                                         int ascendingAG_RemainTurn) {
  // Most steps have nothing to play. Then they only find out whether a team has nobody left.
  const bool isAnyActive =
      IsAnyLivingCard(teamList, [=](const BattleCard& card) { return card.IsAnyAbilityActive(turnNo, bTurnBegin); });
  int idxAllDeadTeam = -1;
  ForEachInActingOrder(
      teamList, isAnyActive ? eActors::All : eActors::OneIsEnough, idxAllDeadTeam,
      [=] { return ascendingAG_RemainTurn; },
      [&](BattleCard& card) {
        idxAllDeadTeam =
            BattlePlayAbilityTarget::PlayAbility(*this, card, card.GetActiveAbilityList(turnNo, bTurnBegin), teamList);
      });
  return idxAllDeadTeam;
}

int BattlePlayPhase::makeAruaPlayData(bool bStartPhase, BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  const bool isAnyAura = IsAnyLivingCard(teamList, [](const BattleCard& card) { return card.isStateAura(); });
  int idxAllDeadTeam = -1;
  ForEachInActingOrder(
      teamList, isAnyAura ? eActors::All : eActors::OneIsEnough, idxAllDeadTeam, [&] { return ascendingAG_RemainTurn; },
      [&](BattleCard& card) {
        teamList.ResetCounterAttackRecvDamgeCount();
        idxAllDeadTeam =
            BattlePlayAuraTarget::PlayAuraSkill(*this, card, bStartPhase, teamList, ascendingAG_RemainTurn);
        if (idxAllDeadTeam < 0) idxAllDeadTeam = teamList.PlayCounterAttack(*this, card);
      });
  return idxAllDeadTeam;
}

// ---- Start.

int BattlePlayPhaseStart::makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  PlayDeckSkills(turn.turnNo, teamList);

  auto* rebirths = arena().new_object<BattlePlaySkillEffectEnd>(arena());
  teamList.Rebirth_DecTurnCount(*rebirths);
  if (rebirths->Length() > 0) AddActData(rebirths);

  int idxAllDeadTeam = makeAbilityPlayData(turn.turnNo, true, teamList, ascendingAG_RemainTurn);
  if (idxAllDeadTeam < 0) idxAllDeadTeam = makeAruaPlayData(true, teamList, ascendingAG_RemainTurn);
  if (idxAllDeadTeam >= 0) return idxAllDeadTeam;

  teamList.FieldStatusEffectApply(*this, idxAllDeadTeam);
  auto* cells = arena().new_object<BattlePlaySkillEffectEnd>(arena());
  teamList.FieldStatusEffect_DecTurnCount(*cells);
  if (cells->Length() > 0) AddActData(cells);
  return idxAllDeadTeam;
}

// One fires in the turn that its player chose; one that damages hits again in the turns after.
void BattlePlayPhaseStart::PlayDeckSkills(int turnNo, BattleTeamList& teamList) {
  for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
    BattleDeck* deck = teamList.GetDeck(i);
    const BattleDeckSkill* skill = deck ? deck->deckSkill() : nullptr;
    if (!skill || skill->effectValueByLevel == 0 || !skill->isAimed()) continue;
    const IMasterDataDeckSkill& master = skill->masterDeckSkill;
    const bool isDamage = master.GetEffectType() == Skill::eDeckSkillEffectType::DAMAGE;
    if (turnNo == skill->activeTurn)
      AddActData(arena().new_object<BattlePlayDeckSkill>(teamList, *deck, *skill));
    else if (isDamage && turnNo > skill->activeTurn && turnNo < skill->activeTurn + master.GetEffectTurn())
      AddActData(arena().new_object<BattlePlayDeckSkillDamageAct>(teamList, *deck, *skill));
  }
}

// ---- Action.

int BattlePlayPhaseAction::makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  int idxAllDeadTeam = -1;
  BattleCard* prevActCard = nullptr;
  const int direction = ascendingAG_RemainTurn;  // holds for the whole phase
  ForEachInActingOrder(
      teamList, eActors::All, idxAllDeadTeam, [=] { return direction; },
      [&](BattleCard& card) {
        card.CancelDamageBarrierFromAbilityBeforeCardAction(*this);
        teamList.ResetCounterAttackRecvDamgeCount();
        idxAllDeadTeam = BattlePlaySkillFuncTarget::PlaySkillFunc(turn, *this, card, teamList, prevActCard);
        if (idxAllDeadTeam < 0) idxAllDeadTeam = teamList.PlayCounterAttack(*this, card);
        prevActCard = &card;
      });
  return idxAllDeadTeam;
}

// ---- End.

int BattlePlayPhaseEnd::makePlayData(BattlePlayTurn& turn, BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  int idxAllDeadTeam = makeAruaPlayData(false, teamList, ascendingAG_RemainTurn);
  if (idxAllDeadTeam < 0) idxAllDeadTeam = CountDown(teamList, ascendingAG_RemainTurn);
  if (idxAllDeadTeam < 0) idxAllDeadTeam = makeAbilityPlayData(turn.turnNo, false, teamList, ascendingAG_RemainTurn);
  if (idxAllDeadTeam < 0) turn.DoChangePosRandomShuffle(*this, teamList);
  return idxAllDeadTeam;
}

int BattlePlayPhaseEnd::CountDown(BattleTeamList& teamList, int& ascendingAG_RemainTurn) {
  int idxAllDeadTeam = -1;
  auto* record = arena().new_object<BattlePlaySkillEffectEnd>(arena());
  teamList.RegenHP_DecTurnCount(*record);
  teamList.Burst_DecTurnCount(*record, idxAllDeadTeam);
  if (idxAllDeadTeam < 0) teamList.Poison_DecTurnCount(*record, idxAllDeadTeam);
  if (idxAllDeadTeam < 0) teamList.Curse_DecTurnCount(*record, idxAllDeadTeam);
  if (idxAllDeadTeam < 0) teamList.Trans_DecTurnCount(*record, idxAllDeadTeam);
  if (idxAllDeadTeam < 0) {
    teamList.StatEffect_DecTurnCount(*record);
    if (ascendingAG_RemainTurn >= 0 && --ascendingAG_RemainTurn < 0)
      record->AddTargetCardEffectEnd(nullptr, Battle::eEffectType::AscendingSortAG, 0, 0);
  }
  if (record->Length() > 0) AddActData(record);
  return idxAllDeadTeam;
}
