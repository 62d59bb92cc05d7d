#include <algorithm>

#include "data/CBDefine.h"
#include "data/CardTables.h"
#include "data/OfferTables.h"
#include "data/StrengthItems.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/offers/Allowance.h"

namespace {
constexpr int c_mostAtOnce = 99;

Allowance LimitOf(const MasterData_Shop& offer) {
  return {eAllowance::Offer, offer.PID, offer.cycle};
}

// Ids of texts. An offer of a single thing is called what that is called.
struct Words {
  std::string name, desc;
};
Words WordsOf(const MasterData_Shop& offer) {
  if (offer.goods.size() != 1) return {offer.name, offer.name + "_DESC"};
  const auto& thing = offer.goods[0];
  Words words;
  if (thing.type == MasterData_Reward::ObjectType::Card) {
    if (const MasterData_Card* card = MasterTable_Card::GetData(thing.pid)) words = {card->cardName, card->charDesc};
  } else if (const MasterData_Item* item = MasterTable_Item::GetData(thing.pid)) {
    words = {item->itemName, item->itemDesc};
  }
  if (!offer.name.empty()) words.name = offer.name;
  return words;
}

TShop Describe(const Member& member, const MasterData_Shop& offer, size_t place) {
  const Words words = WordsOf(offer);
  TShop shop{.lShopUID = offer.PID,
             .byShopType = static_cast<uint8_t>(offer.shopType),
             .lShopCloseRemainTime = LimitOf(offer).RemainTime(member),
             .iPayType = offer.payItem,
             .iPrice = offer.price,
             .byProductOrder = static_cast<uint8_t>(place),
             .byUpdateCycle = static_cast<uint8_t>(offer.cycle),
             .byMark = static_cast<uint8_t>(offer.mark),
             .byMyCurPurchaseCount = static_cast<uint8_t>(offer.limit ? LimitOf(offer).Used(member) : 0),
             .byMaxPurchaseCount = offer.limit,
             .strProductName = words.name,
             .strProductDesc = words.desc,
             .strIconLink = offer.goods.size() > 1 ? "Crate" : ""};
  for (const auto& thing : offer.goods)
    shop.lst_reward.push_back({static_cast<uint8_t>(thing.type), thing.pid, thing.qty, 1});
  return shop;
}
}  // namespace

void Answer(Member& member, const Req_Shop_List& request, Rpy_Shop_List& reply) {
  reply.byShopType = request.byShopType;
  MasterTable_Shop::IterateTable([&](const MasterData_Shop& offer) {
    if (offer.shopType == request.byShopType)
      reply.lst_shop.push_back(Describe(member, offer, reply.lst_shop.size() + 1));
  });
}

void Answer(Member& member, const Req_Shop_Buy& request, Rpy_Shop_Buy& reply) {
  const bool isNumber = request.lShopUID > 0 && request.lShopUID <= CBDefine::MONEY_MAX;
  const MasterData_Shop* offer = isNumber ? MasterTable_Shop::GetData(static_cast<int>(request.lShopUID)) : nullptr;
  const int count = request.iPurchaseCount;
  if (!offer || offer->shopType != request.byShopType || count < 1) Refuse(ESHOP_RESULT_INVALID_INFO);
  const Allowance limit = LimitOf(*offer);
  if (count > c_mostAtOnce || (offer->limit && limit.Used(member) + count > offer->limit))
    Refuse(ESHOP_RESULT_OVER_PURCHASE_CNT);
  if (int64_t{offer->price} * count > CBDefine::MONEY_MAX) Refuse(ESHOP_RESULT_ENOUGH_MONEY);

  reply.lst_source.push_back(member.Take(offer->payItem, offer->price * count));
  for (const auto& thing : offer->goods) member.GiveReward(thing, count, reply.lst_reward);
  if (offer->limit) limit.Use(member, count);
  member.Report(eDeed::Bought, offer->PID, count);
  reply.lShopUID = request.lShopUID;
  reply.byShopType = request.byShopType;
  reply.byCurPurchaseCount = static_cast<uint8_t>(offer->limit ? limit.Used(member) : 0);
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}

void Answer(Member& member, const Req_Stamina_Buy& request, Rpy_Stamina_Buy& reply) {
  const MasterData_Item* item = MasterTable_Item::GetData(request.iItemPID);
  const auto offer = std::ranges::find_if(
      c_strengthOffers, [&](const StrengthOffer& each) { return item && item->IsStaminaItem(each.type); });
  if (offer == std::end(c_strengthOffers)) Refuse(ESTAMINA_BUY_RESULT_NOT_STAMINA_TYPE);
  if (request.byBuyCount != 1 || member.GetStrength(offer->type).count + offer->amount > CBDefine::STRENGTH_MAX)
    Refuse(ESTAMINA_BUY_RESULT_FAILED);
  if (member.Have(EITEM_PID_GP) < offer->price) Refuse(ESTAMINA_BUY_RESULT_ENOUGH_GP);

  member.Take(EITEM_PID_GP, offer->price);
  reply.tReward = member.Give(item->PID, offer->amount);
  reply.lRewardStaminaRemainTime = member.GetStrength(offer->type).nextIn;
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
}
