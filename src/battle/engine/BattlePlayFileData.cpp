#include "battle/engine/BattlePlayFileData.h"

#include "battle/engine/BattlePlay.h"
#include "battle/engine/card/BattleCard.h"
#include "framework/util/Format.h"

BattlePlayFileData::BattlePlayFileData(Battle::eModeType mode, std::string_view uniqueName)
    : m_saveFileName(Format("{0}_{1}", mode, uniqueName)) {}

void BattlePlayFileData::InitData(const BattlePlay& play) {
  m_battleMode = play.battleMode();
  m_randomSeed = play.randomSeed();
  m_teamData.assign(Battle::TEAM_COUNT, {});
  for (int team = 0; team < Battle::TEAM_COUNT; ++team) {
    for (int i = 0; i < play.teamList().GetTeam(team)->Count(); ++i) {
      const BattleDeck& deck = *play.teamList().GetTeam(team)->GetDeck(i);
      DeckData& data = m_teamData[team].m_deckData.emplace_back();
      data.m_userNo = deck.userNo;
      data.m_deckName = deck.deckName;
      if (const BattleDeckSkill* skill = deck.deckSkill())
        data.m_deckSkill = DeckSkillData{skill->masterDeckSkill.GetPID(), skill->deckSkillLevel,
                                         skill->effectValueByLevel, skill->activeTurn};
      for (const BattleDeckCell& cell : deck) {
        auto& card = data.m_cardData.emplace_back();
        if (cell.cardData())
          card = CardData{cell.cardData()->PID(), cell.cardData()->expTotal(), cell.cardData()->limitBreakCount()};
      }
    }
  }
}

void BattlePlayFileData::SetResult(const BattlePlay& play) {
  m_roundCountMax = play.roundCountMax();
  m_roundCount = play.roundCount();
  m_totalTurnCount = play.totalTurnCount();
  m_winnerTeamIndex = play.winnerTeamIndex();
  m_clearStarCount = play.clearStarCount();
}
