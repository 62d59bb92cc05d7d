#include <algorithm>

#include "model/account/UserData_Account.h"
#include "net/records/Deck.h"
#include "net/records/Tournament.h"

void UserData_Account::SetRecvDeckSkillExp(int deckSkillPID, int deltaExp) {
  const DeckRef deck = GetCurrBattleDeck();
  if (deck && deck->deckSkill() && deck->deckSkill()->skillPID() == deckSkillPID)
    instance()->m_recvDeckSkillExpDelta_Temp += std::max(0, deltaExp);
}

UserData_MyDeckData::CardList UserData_Account::GetCurrBattleDeckCardList() {
  const DeckRef deck = GetCurrBattleDeck();
  return deck ? deck->GetCardList() : UserData_MyDeckData::CardList();
}

int UserData_Account::Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply) {
  if (!instance()) return 0;
  instance()->onRecvReward(reply.tSource);
  return GetDeckList() ? GetDeckList()->Recv_Rpy_Deck_Buy(reply, warRankData()) : 0;
}

// Both take something for it.
void UserData_Account::Recv_Rpy_Tournament_Create(const Rpy_Tournament_Create& reply) {
  if (!instance()) return;
  instance()->onRecvReward(reply.tCreateSource);
  instance()->SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.iBattlePower_RefillRemainTime);
}

void UserData_Account::Recv_Rpy_Tournament_Join(const Rpy_Tournament_Join& reply) {
  if (!instance()) return;
  instance()->onRecvReward(reply.tJoinSource);
  instance()->SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.iBattlePower_RefillRemainTime);
}

void UserData_Account::Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply) {
  if (!instance()) return;
  if (GetDeckList()) GetDeckList()->Recv_Rpy_Tournament_Ready(reply);
  instance()->SetStrength(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePowerPower,
                          reply.lBattlePower_Refill_RemainTime);
}
