#include <algorithm>

#include "model/account/UserData_Account.h"
#include "model/growth/ComposeResults.h"
#include "model/growth/UserData_Enhance.h"
#include "model/growth/UserData_Evolution.h"
#include "model/growth/UserData_LimitBreak.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Card.h"

namespace {
TDeckSlot Slot(const std::shared_ptr<UserData_MyCard>& card) {
  return {card->UID(), card->PID()};
}

std::vector<TDeckSlot> Slots(const UserData_Account::CardList& cards) {
  std::vector<TDeckSlot> slots;
  for (const auto& card : cards) slots.push_back(Slot(card));
  return slots;
}
}  // namespace

void UserData_Account::DoCardEnhance(const UserData_Enhance& data) {
  if (!instance() || !data.baseCard()) return;
  if (GetMyCardList()) GetMyCardList()->SetTargetBaseCard(data.baseCard());
  NetManager_GS::Send_Req_Card_Enhance(
      {.tTargetCard = Slot(data.baseCard()), .lst_source_card = Slots(data.GetMaterialCards())});
}

// Copies of the card come first.
void UserData_Account::DoCardLimitBreak(const UserData_LimitBreak& data) {
  if (!instance() || !data.baseCard()) return;
  if (GetMyCardList()) GetMyCardList()->SetTargetBaseCard(data.baseCard());
  CardList materials = data.GetMaterialCards();
  std::ranges::stable_partition(materials, [](const CardRef& card) { return !card->isLimitBreakMaterialOnlyCard(); });
  NetManager_GS::Send_Req_Card_LimitBreak({.tTargetCard = Slot(data.baseCard()),
                                           .byLimitBreakCount = static_cast<uint8_t>(data.reqComposeCount()),
                                           .lst_source_card = Slots(materials)});
}

void UserData_Account::DoCardEvolution(const UserData_Evolution& data) {
  if (!instance() || !data.baseCard() || !data.currRecipeResultCard()) return;
  CardList cards = data.GetMaterialCards();
  cards.insert(cards.begin(), data.baseCard());
  NetManager_GS::Send_Req_Card_Evolution({.iRecepiePID = data.currRecipe()->recipePID(),
                                          .byEvolutionCardCnt = static_cast<uint8_t>(data.reqComposeCount()),
                                          .lst_source_card = Slots(cards)});
}

std::shared_ptr<UserData_EnhanceResult> UserData_Account::Recv_Rpy_Card_Enhance(const Rpy_Card_Enhance& reply) {
  if (!instance()) return nullptr;
  instance()->setMoneyPP(reply.iPP);
  const auto result = GetMyCardList() ? GetMyCardList()->Recv_Rpy_Card_Enhance(reply) : nullptr;
  if (GetDeckList()) GetDeckList()->onRecvRemovedDeckList(reply.lst_delete_deck_idx, reply.byLastUseDeckIdx);
  return result;
}

std::shared_ptr<UserData_LimitBreakResult> UserData_Account::Recv_Rpy_Card_LimitBreak(
    const Rpy_Card_LimitBreak& reply) {
  if (!instance()) return nullptr;
  instance()->setMoneyPP(reply.iPP);
  const auto result = GetMyCardList() ? GetMyCardList()->Recv_Rpy_Card_LimitBreak(reply) : nullptr;
  if (GetDeckList()) GetDeckList()->onRecvRemovedDeckList(reply.lst_delete_deck_idx, reply.byLastUseDeckIdx);
  return result;
}

std::shared_ptr<UserData_EvolutionResult> UserData_Account::Recv_Rpy_Card_Evolution(const Rpy_Card_Evolution& reply) {
  if (!instance()) return nullptr;
  instance()->setMoneyPP(reply.iPP);
  if (instance()->m_myItemList) instance()->m_myItemList->Recv_Rpy_Card_Evolution(reply);
  const auto result = GetMyCardList() ? GetMyCardList()->Recv_Rpy_Card_Evolution(reply) : nullptr;
  if (GetDeckList()) GetDeckList()->onRecvRemovedDeckList(reply.lst_delete_deck_idx, reply.byLastUseDeckIdx);
  return result;
}
