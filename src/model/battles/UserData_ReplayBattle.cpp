/*
 * Turns a battle kept by the server into two decks, a random seed and a winner, from which the
 * battle can be shown again. A reply goes through SetReplay, and only then can
 * CreateBattlePlayData give a result.
 */
#include "model/battles/UserData_ReplayBattle.h"

#include <algorithm>

#include "framework/texts/MasterTable_TextBase.h"
#include "model/battles/BattlePlayData.h"
#include "net/records/WarBattle.h"

std::optional<BattleDeckInfo> UserData_ReplayBattle::ConvDeckInfo(const TBattle_Deck& deck) {
  // No cards means no deck at all, which makes IsBattleable false.
  if (deck.lst_card.empty()) return std::nullopt;
  BattleDeckInfo info{.userNo = deck.lUserNo,
                      .deckName = MasterTable_TextBase::GetPureText(deck.strUserName),  // a garrison's is a text's id
                      .deckSkillPID = deck.iDeckSkillPID,
                      .deckSkillLevel = deck.iDeckSkillLevel,
                      .deckSkillActiveTurn = deck.byDeckSkillTurn};
  // Stops at the shorter of the two lists. A card PID below 1 leaves its slot as it was, without
  // moving the others up: PIDs 5, 0, 9 fill slots 0 and 2.
  for (size_t i = 0; i < std::min(deck.lst_card.size(), info.deckCards.size()); ++i)
    if (const TBattle_Card& card = deck.lst_card[i]; card.iCardPID >= 1)
      info.deckCards[i] = {.cardPID = card.iCardPID, .cardExp = card.iCardExp, .byLimitCount = card.byLimitCount};
  return info;
}

void UserData_ReplayBattle::SetReplay(const TBattle_Deck& left, const TBattle_Deck& right, int seed, int winTeamIndex) {
  m_leftDeck = ConvDeckInfo(left);
  m_rightDeck = ConvDeckInfo(right);
  m_battleRandomSeed = seed;
  m_winTeamServerIndex = winTeamIndex;
}

std::shared_ptr<BattlePlayData> UserData_ReplayBattle::CreateBattlePlayData() {
  return IsBattleable() ? std::make_shared<BattlePlayData>(*this) : nullptr;
}

void UserData_WarStage::Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay& reply) {
  SetReplay(reply.tAtk_Deck, reply.tDef_Deck, reply.iBattle_RandomSeed, reply.byWinTeamIndex);
  m_atkDeckUID = reply.tAtk_Deck.lDeckUID;
  m_defDeckUID = reply.tDef_Deck.lDeckUID;
}
