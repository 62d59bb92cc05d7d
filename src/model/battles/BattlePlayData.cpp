/*
 * Fights a whole battle while the object is being constructed, then keeps its result for display.
 * The public constructors turn decks, stages or replays into the engine's input and delegate to
 * one private template, so their own bodies run when the winner is already known. Where an outcome
 * from the server is given, it is compared with the local one and then replaces it. Rewards arrive
 * later, and the rounds can be read only after MakeInGameDataAndBattleLog().
 */
#include "model/battles/BattlePlayData.h"

#include "data/BattleMasterTableManager.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ExploreStage.h"
#include "model/battles/UserData_ReplayBattle.h"
#include "model/battles/UserData_TutorialStage.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "util/Log.h"

namespace {
// Battles may outlive the manager that the game keeps. It has no state, so this one answers them the same.
const BattleMasterTableManager c_tables;

// Cards are stored under the index of their cell and empty cells are skipped, so positions
// survive. A deck without a skill leaves the skill fields at their defaults.
BattleDeckInfo ConvDeckInfo(const DeckData& deck, bool bUseNickAsDeckName = false) {
  BattleDeckInfo info{.userNo = deck.userNo(),
                      .deckName = bUseNickAsDeckName ? UserData_Account::Nick() : deck.deckName()};
  if (const auto& skill = deck.deckSkill()) {
    info.deckSkillPID = skill->skillPID();
    info.deckSkillLevel = skill->skillLevel();
    info.deckSkillActiveTurn = deck.deckSkillActiveTurn();
  }
  deck.IterateCells([&](const DeckCellData& cell) {
    if (const auto card = cell.dataCardCommon())
      info.deckCards[cell.cellIndex()] = {card->PID(), card->expTotal(), card->limitBreakCount(), card->level()};
  });
  return info;
}

// As the deck was when the server fought with it: what its skill has learnt there is known already.
BattleDeckInfo ConvFoughtDeckInfo(const DeckData& myDeck, bool bUseNickAsDeckName = false) {
  BattleDeckInfo info = ConvDeckInfo(myDeck, bUseNickAsDeckName);
  // Only a MyDeckSkill has a level to wind back; for another kind of skill, or none, the cast
  // gives null and the converted level stays.
  if (const auto skill = std::dynamic_pointer_cast<const MyDeckSkill>(myDeck.deckSkill()))
    info.deckSkillLevel = skill->LevelBefore(UserData_Account::RecvDeckSkillExp());
  return info;
}

// The range relies on the order of eModeType: a mode inserted between these two would count as a
// battle against NPCs, too.
bool IsAgainstNpcs(Battle::eModeType mode) {
  return (mode >= Battle::eModeType::NORMAL_DUNGEON && mode <= Battle::eModeType::TOWER_OF_GOD) ||
         mode == Battle::eModeType::TUTORIAL;
}
}  // namespace

// Right is whatever the engine takes as the opponent, such as a deck's info or a pointer to a
// stage's master data. The battle is fought in the initializer of m_playData, so the body can ask
// for the winner.
template <class Right>
BattlePlayData::BattlePlayData(eBattle battle, Battle::eModeType mode, const BattleDeckInfo& left, const Right& right,
                               int seed, int npcForceLevel)
    : m_playData(mode, c_tables, left, right, BattlePlay::Options{.seed = seed, .npcForceLevel = npcForceLevel}),
      m_showResultBothTeam(battle != eBattle::Mine) {
  // A replay has no side of its own and passes -1, so it ends in a win or a draw. Practice is
  // judged from the left team, like the player's own battles.
  m_battleResult =
      ConvWinnerIndexToBattleResult(battle == eBattle::Replay ? -1 : Battle::LEFT_TEAM_INDEX, winnerTeamIndex());
  if (m_battleResult == EGAME_RESULT_WIN) m_clearStarCount = m_playData.clearStarCount();
}

// The draw is tested first, so that it holds for a watcher as well. Teams (0, 1) give a defeat,
// (-1, 1) a win and (0, -1) a draw.
EGAME_RESULT BattlePlayData::ConvWinnerIndexToBattleResult(int idxMyTeam, int idxWinnerTeam) {
  if (idxWinnerTeam < 0) return EGAME_RESULT_DRAW;
  return idxMyTeam < 0 || idxMyTeam == idxWinnerTeam ? EGAME_RESULT_WIN : EGAME_RESULT_LOSE;
}

BattlePlayData::BattlePlayData(const DeckData& myDeck, const UserData_ExploreStageBase& stage)
    : BattlePlayData(eBattle::Mine, stage.battleMode(), ConvDeckInfo(myDeck),
                     static_cast<const IMasterDataStage*>(stage.masterStage()), stage.battleRandomSeed()) {
  m_difficultyTowerOfGod = stage.diffculty();
  // Read now and kept, so the answer stays that of before the battle even if the stage is marked
  // as cleared later.
  m_isClearedStage = stage.isClearedStage();
  if (!stage.firstRewardRecv()) m_firstRewardData = stage.masterFirstReward();
  if (!m_isClearedStage && stage.masterStage()) m_scenarioPID = stage.masterStage()->Scenario_PID;
}

// The seed comes from the outcome, not from the stage, to repeat the server's battle. First
// reward, scenario and cleared state aren't filled in here, so rewards of such a battle are never
// split.
BattlePlayData::BattlePlayData(const DeckData& myDeck, const UserData_ExploreStageBase& stage, int npcForceLevel,
                               const RecvBattlePlayInfo& outcome)
    : BattlePlayData(eBattle::Mine, stage.battleMode(), ConvFoughtDeckInfo(myDeck),
                     static_cast<const IMasterDataStage*>(stage.masterStage()), outcome.randomSeed, npcForceLevel) {
  m_difficultyTowerOfGod = stage.diffculty();
  AdjustServerClientBattleResult(outcome);
}

BattlePlayData::BattlePlayData(const DeckData& myDeck, const UserData_EnemyDeck& enemy,
                               const RecvBattlePlayInfo& outcome)
    : BattlePlayData(eBattle::Mine, Battle::eModeType::ARENA, ConvFoughtDeckInfo(myDeck, true), ConvDeckInfo(enemy),
                     outcome.randomSeed) {
  AdjustServerClientBattleResult(outcome);
}

BattlePlayData::BattlePlayData(const UserData_EnemyDeck& left, const UserData_EnemyDeck& right, int seed)
    : BattlePlayData(eBattle::Practice, Battle::eModeType::TEST_BATTLE, ConvDeckInfo(left), ConvDeckInfo(right), seed) {
}

BattlePlayData::BattlePlayData(const UserData_TutorialStage& stage)
    : BattlePlayData(eBattle::Mine, stage.battleMode(), ConvDeckInfo(stage.deckData(), true),
                     static_cast<const IMasterDataStage*>(stage.masterStage()), stage.battleRandomSeed()) {
  m_isTutorialPlay = true;
}

BattlePlayData::BattlePlayData(const UserData_ReplayBattle& replay)
    : BattlePlayData(eBattle::Replay, replay.battleMode(), *replay.leftDeck(), *replay.rightDeck(),
                     replay.battleRandomSeed()) {
  // Compares team indexes, because the result of a replay doesn't tell which side won.
  m_isResultMissMatch = replay.winTeamServerIndex() != winnerTeamIndex();
}

void BattlePlayData::AdjustServerClientBattleResult(const RecvBattlePlayInfo& outcome) {
  // The outcome is told from the player's side, while the engine checks a team index, with -1 for
  // a draw. Whatever is neither a win nor a draw counts as the other team's victory.
  const int winner = outcome.gameResult == EGAME_RESULT_WIN    ? outcome.myTeamIndex
                     : outcome.gameResult == EGAME_RESULT_DRAW ? -1
                                                               : Battle::ConvToOtherTeamIndex(outcome.myTeamIndex);
  const bool isSame =
      m_playData.ValidatePlayResult(winner, outcome.iRoundCountMax, outcome.iRouundCount, outcome.byStarCount);
  // Must come before m_battleResult is overwritten below, or the server's result would be compared
  // with itself.
  m_isResultMissMatch = !isSame || outcome.gameResult != m_battleResult;
  m_clearStarCount = outcome.byStarCount;
  m_battleResult = outcome.gameResult;
}

void BattlePlayData::OnRecvBattlePlayResult(std::shared_ptr<BattleExploreRewardData> rewardData) {
  m_rewardData = std::move(rewardData);
  // The first rewards are passed by value, so the split uses up a copy and leaves the master data
  // as it is.
  if (m_rewardData && m_firstRewardData) m_rewardData->SplitFirstRewards(m_firstRewardData->data);
}

void BattlePlayData::MakeInGameDataAndBattleLog(IBattleLogPlayBlockPlayer* player, const IBattleLogTextHelper& texts) {
  // Cleared first, so that a failure leaves no rounds instead of those of an earlier call.
  m_roundData.clear();
  if (!Guarded("writing a battle's log", [&] { m_playData.MakeBattleRoundLogList(player, texts); })) return;
  // Each entry only points to a round inside m_playData and is of no use without it.
  for (int i = 0; i < m_playData.roundCount(); ++i) m_roundData.emplace_back(*m_playData.GetRound(i));
}

BattlePlayData::InGameCards BattlePlayData::CollectInGameCards() const {
  InGameCards found;
  // Counts the engine's rounds, not m_roundData, so this works before the log has been made.
  const int rounds = m_playData.roundCount();
  for (const int idxTeam : {Battle::LEFT_TEAM_INDEX, Battle::RIGHT_TEAM_INDEX}) {
    const BattleTeam& decks = *m_playData.teamList().GetTeam(idxTeam);
    Team& team = idxTeam == Battle::LEFT_TEAM_INDEX ? found.left : found.right;
    // The first deck speaks for the team; without decks the number stays 0.
    if (const BattleDeck* first = decks.GetDeck(0)) team.userNo = first->userNo;
    for (int i = 0; i < decks.Count(); ++i) {
      const BattleDeck& deck = *decks.GetDeck(i);
      team.deckNames.emplace_back(deck.deckName);
      // Deck i is taken to fight only if there was a round i: with three decks and two rounds, all
      // three names are listed but only the cards of the first two.
      if (i < rounds) found.cards.insert(found.cards.end(), deck.battleCards().begin(), deck.battleCards().end());
    }
  }
  // Names of NPC decks are keys of texts, so they are looked up here; the left team keeps its
  // names as they are.
  if (IsAgainstNpcs(m_playData.battleMode()))
    for (std::string& name : found.right.deckNames) name = MasterTable_TextBase::GetText(name);
  const auto& tokens = m_playData.teamList().createTokenCards();
  found.cards.insert(found.cards.end(), tokens.begin(), tokens.end());
  return found;
}
