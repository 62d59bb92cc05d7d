#include "model/account/UserData_Account.h"
#include "model/battles/UserData_ArenaInfo.h"
#include "model/content/UserData_Shop.h"
#include "net/records/Common.h"
#include "net/records/Shop.h"

// Every reward says what the player has now, so it can't go wrong when one arrives twice.
UserData_Account::CardRef UserData_Account::onRecvReward(const TReward& reward) {
  if (reward.iReward_PID == 0) return nullptr;
  if (reward.byReward_Type == EREWARD_CARD) return m_myCardList ? m_myCardList->AddNewCard(reward) : nullptr;
  const MasterData_Item* item =
      reward.byReward_Type == EREWARD_ITEM ? MasterTable_Item::GetData(reward.iReward_PID) : nullptr;
  if (!item) return nullptr;

  if (item->IsCurrencyItem(Item::eTypeSub_Currency::PP)) {
    setMoneyPP(reward.iReward_Cnt);
  } else if (item->IsCurrencyItem(Item::eTypeSub_Currency::GP)) {
    SpendOrGainGP(reward);
  } else if (item->IsCurrencyItem(Item::eTypeSub_Currency::Medal_Silver)) {
    SetMedalSilver(reward.iReward_Cnt);
  } else if (item->IsCurrencyItem(Item::eTypeSub_Currency::Medal_Gold)) {
    SetMedalGold(reward.iReward_Cnt);
  } else if (item->IsStaminaItem()) {
    if (UserData_AutoRefillBase* strength = Strength(item->typeSub)) strength->ChangeCount(reward.iReward_Cnt);
  } else if (item->IsExpItem(Item::eTypeSub_Exp::Barque)) {
    onRecvBarqueExp(reward.iReward_Cnt);
  } else if (item->IsExpItem(Item::eTypeSub_Exp::Union)) {
    if (m_unionExpData) m_unionExpData->SetExp(reward.iReward_Cnt);
  } else if (item->IsExpItem(Item::eTypeSub_Exp::Battle)) {
    if (const ArenaInfoRef arena = GetMyArenaInfo()) arena->SetBattlePoint(reward.iReward_Cnt);
  } else if (item->IsExpItem(Item::eTypeSub_Exp::War)) {
    if (m_warRankData) m_warRankData->SetWarPoint(reward.iReward_Cnt);
  } else if (!item->IsCurrencyItem() && !item->IsExpItem() && m_myItemList) {
    m_myItemList->SetItemCount(reward.iReward_PID, static_cast<int64_t>(reward.lReward_UID), reward.iReward_Cnt,
                               reward.lExpiredRemainTime);
  }
  return nullptr;
}

void UserData_Account::onRecvRewardList(const std::vector<TReward>& rewards) {
  for (const TReward& reward : rewards) onRecvReward(reward);
}

std::vector<UserData_RecvGachaCard> UserData_Account::Recv_Rpy_Gacha(const Rpy_Gacha& reply) {
  if (!instance()) return {};
  instance()->onRecvRewardList(reply.lst_source);
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);

  // Of two that he never had only the first counts as new, and he has none of them yet.
  std::set<int> drawn;
  std::vector<bool> isFirstGet;
  for (const TReward& reward : reply.lst_reward) {
    const CardGroupRef group = reward.byReward_Type == EREWARD_CARD ? GetCardGroup(reward.iReward_PID) : nullptr;
    const bool isDrawnFirst = group && drawn.insert(reward.iReward_PID).second;
    isFirstGet.push_back(isDrawnFirst && !group->albumCard() && reward.byNewOnCardBook == 1);
  }
  std::vector<UserData_RecvGachaCard> cards;
  for (size_t i = 0; i < reply.lst_reward.size(); ++i)
    if (CardRef card = instance()->onRecvReward(reply.lst_reward[i])) cards.push_back({std::move(card), isFirstGet[i]});
  return cards;
}

std::vector<UserData_RecvGachaCard> UserData_Account::Recv_Rpy_Navigation_Gacha(const Rpy_Navigation_Gacha& reply) {
  if (!instance()) return {};
  const CardGroupRef known = GetCardGroup(reply.iGacha_CardPID);
  const auto group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(reply.iGacha_CardPID));
  group->SetAlbumCard(false);
  const auto card = std::make_shared<UserData_MyCard>(*group, 0, 0, false);
  card->SetExp(0, false);
  return {{card, known && !known->albumCard(), group}};
}

void UserData_Account::Recv_Rpy_Navigation_Gacha_Apply(const TReward& card) {
  if (instance()) instance()->onRecvReward(card);
}

void UserData_Account::Recv_Rpy_Navigation_Shop_Buy(const TReward& bought) {
  if (!instance()) return;
  instance()->m_shop->Recv_Rpy_Shop_Buy({.lShopUID = -1, .byShopType = EPP_SHOP, .byCurPurchaseCount = 1});
  instance()->onRecvReward(bought);
}
