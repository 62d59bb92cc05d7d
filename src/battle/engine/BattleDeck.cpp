#include "battle/engine/BattleDeck.h"

#include <algorithm>
#include <bitset>

#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/BattlePlayRound.h"
#include "battle/engine/BattleTeamList.h"
#include "battle/engine/RandomPicks.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/skill/BattlePlayApply.h"

BattleDeck::BattleDeck(BattleTeam& team, int idxDeck, int64_t userNo, std::string_view name)
    : BattleDeckBase<BattleDeckCell>(std::ref(team), team.teamList().arena()),
      deckIndex(idxDeck),
      userNo(userNo),
      deckName(name, team.teamList().arena()),
      m_battleTeam(team),
      m_battleCards(team.teamList().arena()) {}

BattleDeck::BattleDeck(BattleTeam& team, int idxDeck, const BattleDeckInfo& info)
    : BattleDeck(team, idxDeck, info.userNo, info.deckName) {
  for (int i = 0; i < Deck::CELL_COUNT; ++i) {
    const BattleCardInfo& card = info.deckCards[i];
    AddCard(i, card.cardLevel >= 1 ? BattleCard::CreateByLevel(*this, card.cardPID, card.cardLevel)
                                   : BattleCard::CreateByExp(*this, card.cardPID, card.cardExp, card.byLimitCount));
  }
  doInitSpecialGaugeAndApplyToCard();
  doInitDeckSkill(info.deckSkillPID, info.deckSkillLevel, info.deckSkillActiveTurn);
}

BattleDeck::BattleDeck(BattleTeam& team, int idxDeck, const IMasterDataNpc& npc, int npcForceLevel)
    : BattleDeck(team, idxDeck, 0, npc.GetEnemyName()) {
  const int count = std::min(Deck::CELL_COUNT, npc.GetCellCardCount());
  for (int i = 0; i < count; ++i) {
    int pid = 0, level = 0;
    npc.GetCellCard(i, pid, level);
    AddCard(i, BattleCard::CreateByLevel(*this, pid, npcForceLevel >= 1 ? npcForceLevel : level));
  }
  doInitSpecialGaugeAndApplyToCard();
  doInitDeckSkill(npc.GetDeckSkillPID(), npc.GetDeckSkillLevel(), npc.GetDeckSkillActiveTurn());
}

BattleDeck::BattleDeck(BattleTeam& team, int idxDeck, const BattlePlayFileData::DeckData& data)
    : BattleDeck(team, idxDeck, data.m_userNo, data.m_deckName) {
  const int count = std::min(Deck::CELL_COUNT, static_cast<int>(data.m_cardData.size()));
  for (int i = 0; i < count; ++i)
    if (const auto& card = data.m_cardData[i])
      AddCard(i, BattleCard::CreateByExp(*this, card->m_pid, card->m_exp, card->m_limitCount));
  doInitSpecialGaugeAndApplyToCard();
  const auto& skill = data.m_deckSkill;
  const int pid = skill ? skill->m_deckSkillPID : 0;
  if (const IMasterDataDeckSkill* master = pid > 0 ? team.teamList().tables().GetDeckSkill(pid) : nullptr)
    m_deckSkill = team.teamList().arena().new_object<BattleDeckSkill>(*master, skill->m_deckSKillLevel,
                                                                      skill->m_effectValueByLevel, skill->m_activeTurn);
}

void BattleDeck::AddCard(int idxCell, BattleCard* card) {
  if (!card) return;
  m_battleCards.push_back(card);
  GetCell(idxCell)->SetCard(card);
}

void BattleDeck::doInitSpecialGaugeAndApplyToCard() {
  std::bitset<256> colours;
  for (const BattleCard* card : m_battleCards) colours.set(static_cast<size_t>(card->initAttrType()));
  colours.reset(static_cast<size_t>(Card::eAttributeType::NONE));
  m_addSpecialGauge = std::max(static_cast<int>(colours.count()) - 1, 0);
  for (BattleCard* card : m_battleCards) card->ResetSpecialGauge(m_addSpecialGauge);
}

void BattleDeck::doInitDeckSkill(int pid, int level, uint8_t turn) {
  if (const IMasterDataDeckSkill* master = pid > 0 ? m_battleTeam.teamList().tables().GetDeckSkill(pid) : nullptr)
    m_deckSkill = m_battleTeam.teamList().arena().new_object<BattleDeckSkill>(*master, level, turn);
}

int BattleDeck::teamIndex() const {
  return m_battleTeam.teamIndex;
}
bool BattleDeck::isLeftDeck() const {
  return m_battleTeam.isLeftDeck();
}

// ---- Who lives, and where.

int BattleDeck::GetCardCount(bool bAlive) const {
  return static_cast<int>(std::ranges::count_if(
      *this, [bAlive](const BattleDeckCell& cell) { return cell.cardData() && cell.cardData()->isAlive() == bAlive; }));
}

int BattleDeck::GetAliveAttrCardCount(Card::eAttributeType attrType) const {
  return static_cast<int>(std::ranges::count_if(*this, [attrType](const BattleDeckCell& cell) {
    return cell.cardData() && cell.cardData()->isAlive() && cell.cardData()->defenseAttrType() == attrType;
  }));
}

bool BattleDeck::IsAllDead() const {
  return std::ranges::none_of(
      *this, [](const BattleDeckCell& cell) { return cell.cardData() && cell.cardData()->isAliveAsNormalCard(); });
}

bool BattleDeck::IsAnybodyAlive() const {
  return std::ranges::any_of(*this,
                             [](const BattleDeckCell& cell) { return cell.cardData() && cell.cardData()->isAlive(); });
}

void BattleDeck::AddTargetCells(Skill::eRowFlag rowFlag, CellList& lstTargetCell) {
  for (BattleDeckCell& cell : *this)
    if (Skill::CheckRowFlag(rowFlag, cell.cellIndex)) lstTargetCell.push_back(&cell);
}

void BattleDeck::addTargetEffectCardCells(Skill::eRowFlag rowFlag, CellList& lstTargetCell) {
  for (BattleDeckCell& cell : *this)
    if (cell.cardData() && cell.cardData()->IsAliveAndStateTargetEffect() &&
        Skill::CheckRowFlag(rowFlag, cell.cellIndex))
      lstTargetCell.push_back(&cell);
}

CardList BattleDeck::GetAliveTargetCards(Skill::eRowFlag rowFlag) const {
  CardList cards;
  for (const BattleDeckCell& cell : *this)
    if (Skill::CheckRowFlag(rowFlag, cell.cellIndex) && cell.cardData() && cell.cardData()->isAlive())
      cards.push_back(cell.cardData());
  return cards;
}

void BattleDeck::GetCreateTokenTargetCells(eBattleCardType tokenCardType, int tokenCardPID, CellList& lstTargetCell) {
  for (BattleDeckCell& cell : *this) {
    const BattleCard* card = cell.cardData();
    if (!card || (card->isDead() && card->cardType() == tokenCardType && card->PID() == tokenCardPID))
      lstTargetCell.push_back(&cell);
  }
}

void BattleDeck::ResetCounterAttackRecvDamgeCount() {
  for (const BattleDeckCell& cell : *this)
    if (cell.cardData()) cell.cardData()->ResetCounterAttackRecvDamgeCount();
}

// ---- Moving up.

bool BattleDeck::CheckShiftRow() {
  bool isShifted = CloseGaps();
  for (int line = 0; line < Deck::LINE_COUNT; ++line) isShifted |= ShiftRow(line);
  return isShifted;
}

// The occupied cells of each line close up to the front, in their order.
bool BattleDeck::CloseGaps() {
  bool isShifted = false;
  for (int line = 0; line < Deck::LINE_COUNT; ++line) {
    int front = 0;
    for (int row = 0; row < Deck::ROW_COUNT; ++row) {
      BattleDeckCell* from = GetCell(Deck::ConvToCellIndex(row, line));
      if (from->isEmpty()) continue;
      if (row != front) {
        GetCell(Deck::ConvToCellIndex(front, line))->SetCard(from->cardData());
        from->SetCard(nullptr);
        isShifted = true;
      }
      ++front;
    }
  }
  return isShifted;
}

// A dead card changes places with the first living one behind it.
bool BattleDeck::ShiftRow(int idxLine) {
  bool isShifted = false;
  for (int row = 0; row < Deck::ROW_COUNT; ++row) {
    BattleDeckCell* cell = GetCell(Deck::ConvToCellIndex(row, idxLine));
    BattleCard* dead = cell->cardData();
    if (!dead || dead->isAlive()) continue;
    for (int behind = row + 1; behind < Deck::ROW_COUNT; ++behind) {
      BattleDeckCell* other = GetCell(Deck::ConvToCellIndex(behind, idxLine));
      if (other->isEmpty() || other->cardData()->isDead()) continue;
      cell->SetCard(other->cardData());
      other->SetCard(dead);
      isShifted = true;
      break;
    }
  }
  return isShifted;
}

// ---- The end of a round or of the battle.

void BattleDeck::OnRoundCleared(BattlePlayPhase& phaseData) {
  bool isCanceled = false;
  BattleVector<BattleCard*> uncreated(phaseData.arena());
  for (BattleDeckCell& cell : *this) {
    isCanceled |= cell.FieldStatusEffectCancel();
    BattleCard* card = cell.cardData();
    if (card && card->isSummonedCard()) {
      uncreated.push_back(card);
      cell.SetCard(nullptr);
    } else if (card) {
      isCanceled |= card->OnRoundCleared_CancelStatus(phaseData);
    }
  }
  const bool isShifted = CheckShiftRow();
  if (!isShifted && !isCanceled && uncreated.empty()) return;
  BattleArena arena = phaseData.arena();
  auto* record = arena.new_object<BattlePlaySkillEffectEnd>(arena);
  record->Add<BattlePlayRoundClear>(arena, *this, std::move(uncreated), isCanceled, isShifted);
  phaseData.AddActData(record);
}

void BattleDeck::RemoveRuntimeBattleValues() {
  for (BattleDeckCell& cell : *this) {
    cell.FieldStatusEffectCancel();
    if (cell.cardData()) cell.cardData()->RemoveRuntimeBattleValues();
  }
}

int BattleDeck::FieldStatusEffectApply(BattlePlayFieldStatusEffectApply& fieldStatusApplyData) {
  int count = 0;
  for (BattleDeckCell& cell : *this) {
    const BattleCard* card = cell.cardData();
    if (!card || card->isDead()) continue;
    cell.FieldStatusEffectApply(fieldStatusApplyData);
    if (card->isAliveAsNormalCard()) ++count;
  }
  return count;
}

void BattleDeck::KillByDeathTrap(BattleCard& trapCard, int cntKill, const PlayAt& at) {
  at.playData.AddTargetCardEffectApplyState(&trapCard, at.NoDelay(), Battle::eEffectType::DeathTrap,
                                            Battle::eApplyState::DeathTrap);
  CardList victims = GetAliveTargetCards(Skill::eRowFlag::All);
  PickRandomly(victims, cntKill);
  std::ranges::sort(victims, {}, &BattleCard::cellIndex);
  for (BattleCard* victim : victims) victim->SetForceDeathByDeathTrap(&trapCard, at.Deeper());
}
