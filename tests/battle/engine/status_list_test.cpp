// The list of statuses that a player sees on a card: kept up by records, and set right by the board of each turn.
#include <gtest/gtest.h>

#include <optional>

#include "RandomDecks.h"
#include "RecordDump.h"
#include "battle/engine/BattlePlay.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"
#include "battle/engine/skill/BattlePlayAbilityTarget.h"
#include "battle/engine/skill/BattlePlayApply.h"
#include "util/Format.h"

namespace {
using Records = BattleVector<IBattlePlayAct*>;

// What the replay keeps for each card.
class PlayersLists {
 public:
  void Take(const BattleCard* card, const BattleVector<BattleStatLogData>& statuses) {
    m_lists[card].assign(statuses.begin(), statuses.end());
  }
  void Play(const Records& records) {
    for (const IBattlePlayAct* act : records) {
      if (const auto* card = dynamic_cast<const BattlePlayActCard*>(act)) {
        for (const BattlePlayCardSkillTarget* target : card->targetList()) Play(target->targetDataList());
      } else if (const auto* counter = dynamic_cast<const BattlePlayCardCounterAttack*>(act)) {
        for (const auto* target : counter->targets()) Play(target->targetDataList());
      } else if (const auto* trail = dynamic_cast<const BattlePlaySkillTargetBase*>(act)) {
        Play(trail->targetDataList());
      } else if (const auto* starts = dynamic_cast<const BattlePlayTargetCardEffectStateApplyStart*>(act)) {
        auto& list = m_lists[starts->cardData];
        list.insert(list.end(), starts->statLogData.begin(), starts->statLogData.end());
      } else if (const auto* ends = dynamic_cast<const BattlePlayTargetCardEffectStatLogEnd*>(act)) {
        for (const int16_t id : ends->statLogIDList)
          if (const auto found = Find(*ends, id)) m_lists[ends->cardData].erase(*found);
      } else if (const auto* counts = dynamic_cast<const BattlePlayTargetCardEffectStatLogDecTurn*>(act)) {
        for (const int16_t id : counts->statLogIDList)
          if (const auto found = Find(*counts, id)) (*found)->DecTurnCount();
      }
    }
  }
  // Those that still have turns: the others aren't on the next turn's board.
  std::string Of(const BattleCard* card) {
    List& list = m_lists[card];
    std::erase_if(list, [](const BattleStatLogData& status) { return status.remainTurnCount < 1; });
    // A repeated act is written down after the one around it.
    std::ranges::sort(list, {}, &BattleStatLogData::statLogID);
    return Text(list);
  }
  template <class List>
  static std::string Text(const List& statuses) {
    std::string text;
    for (const BattleStatLogData& status : statuses)
      text +=
          Format("{0}: {1} {2} for {3}\n", status.statLogID, status.effectType, status.value, status.remainTurnCount);
    return text;
  }

 private:
  using List = std::vector<BattleStatLogData>;
  std::optional<List::iterator> Find(const BattlePlayTargetCardEffectStatLog& record, int16_t id) {
    List& list = m_lists[record.cardData];
    const auto found = std::ranges::find(list, id, &BattleStatLogData::statLogID);
    return found == list.end() ? std::nullopt : std::optional(found);
  }
  std::map<const BattleCard*, List> m_lists;
};

// Its countdown counts the others once more, so the player's list runs ahead until the next turn.
bool CountsOthers(const BattleVector<BattleStatLogData>& statuses) {
  return std::ranges::find(statuses, Skill::eStandardEffectType::ABILITY_SMASH_CHG_AT,
                           &BattleStatLogData::effectType) != statuses.end();
}
}  // namespace

TEST(StatusList, RecordsLeadFromOneTurnsBoardToTheNext) {
  int compared = 0;
  for (uint32_t number = 0; number < 100; ++number) {
    const RandomDecks decks(number);
    const BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right,
                            {.seed = static_cast<int>(number)});
    const BattlePlayRound& round = *battle.GetRound(0);
    for (int turn = 0; turn + 1 < round.turnDataCount(); ++turn) {
      const BattlePlayTurn& now = *round.GetTurnData(turn);
      PlayersLists lists;
      for (const int team : {0, 1})
        for (const BattleTurnCell& cell : *now.GetTeamDeck(team))
          if (cell.cardData()) lists.Take(cell.cardData(), cell.stateData()->battleStatLogData);
      for (int phase = 0; phase < now.phaseCount(); ++phase) lists.Play(now.GetPhaseData(phase)->actData());

      for (const int team : {0, 1}) {
        for (const BattleTurnCell& cell : *round.GetTurnData(turn + 1)->GetTeamDeck(team)) {
          if (!cell.cardData() || CountsOthers(cell.stateData()->battleStatLogData)) continue;
          const std::string expected = PlayersLists::Text(cell.stateData()->battleStatLogData);
          compared += !expected.empty();
          EXPECT_EQ(lists.Of(cell.cardData()), expected)
              << "battle " << number << ", turn " << now.turnNo << ", team " << team << ", cell " << cell.cellIndex;
        }
      }
    }
  }
  EXPECT_GT(compared, 5000);
}
