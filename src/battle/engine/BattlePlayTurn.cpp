#include "battle/engine/BattlePlayTurn.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayCard.h"
#include "util/RandomUtil.h"

BattlePlayTurn::BattlePlayTurn(int no, const BattleTeamList& teamList)
    : BattleTurnDeckList(teamList),
      turnNo(no),
      m_lstPhaseData(teamList.arena()),
      m_lstRegRandomShuffle(teamList.arena()) {}

BattlePlayPhase* BattlePlayTurn::beginPhase() const {
  const auto first =
      std::ranges::find_if(m_lstPhaseData, [](const BattlePlayPhase* phase) { return phase->actCount() > 0; });
  return first == m_lstPhaseData.end() ? nullptr : *first;
}

Battle::ePhaseType BattlePlayTurn::beginPhaseType() const {
  const BattlePlayPhase* first = beginPhase();
  return first ? first->phaseType() : Battle::ePhaseType::Start;
}

void BattlePlayTurn::CheckDeckShiftRow(BattleTeamList& teamList) {
  m_isShiftRow = teamList.CheckShiftRow();
}

void BattlePlayTurn::AddChangePosRandomShuffle(const BattleCard& atkCard, const ICardTurnSkill& skill,
                                               const IMasterDataSkillFunc& sf, Skill::eRowFlag rowFlagSelf,
                                               Skill::eRowFlag rowFlagOther) {
  const bool isLeft = atkCard.isLeftDeck();
  m_lstRegRandomShuffle.push_back(
      {&skill, &sf, {isLeft ? rowFlagSelf : rowFlagOther, isLeft ? rowFlagOther : rowFlagSelf}});
}

void BattlePlayTurn::DoChangePosRandomShuffle(BattlePlayPhase& endPhase, BattleTeamList& teamList) {
  Skill::eRowFlag rows[Battle::TEAM_COUNT] = {};
  bool isNoTarget = true, bShuffled = false;
  for (const RandomShuffleRegInfo& info : m_lstRegRandomShuffle) {
    for (int i = 0; i < Battle::TEAM_COUNT; ++i) {
      isNoTarget &= RandomShuffleTeamCards(info, i, teamList, bShuffled);
      rows[i] |= info.rowFlags[i];
    }
  }
  ClearRegRandomShuffleList();
  if (!isNoTarget)
    endPhase.AddActData(
        arena().new_object<BattlePlaySkillShufflePos>(arena(), bShuffled ? &teamList : nullptr, rows[0], rows[1]));
}

// The living ones keep their cells among them, so all draws but the last card's are needed.
bool BattlePlayTurn::RandomShuffleTeamCards(const RandomShuffleRegInfo& info, int idxTeam,
                                            const BattleTeamList& teamList, bool& bShuffled) {
  if (info.rowFlags[idxTeam] == Skill::eRowFlag::None) return true;
  CardList cards =
      teamList.GetRandomShuffleTargetCardList(info.turnSkill, *info.skillFunc, idxTeam, info.rowFlags[idxTeam]);
  cards.EraseIf([](const BattleCard* card) { return card->isDead(); });
  if (cards.size() < 2) return cards.empty();
  bShuffled = true;
  CellList cells;
  for (const BattleCard* card : cards) cells.push_back(card->currDeckCell());
  for (BattleCard* card : cards) {
    const int picked = RandomUtil::GetIndex(cells.Count());
    cells[picked]->SetCard(card);
    cells.erase(picked);
  }
  return false;
}
