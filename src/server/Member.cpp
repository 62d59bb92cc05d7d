#include "server/Member.h"

#include <algorithm>

#include "data/CBDefine.h"
#include "data/CardTables.h"
#include "data/LevelTables.h"
#include "server/unions/Unions.h"

namespace {
constexpr int c_boughtGP = -EITEM_PID_GP;  // its place among the items

const MasterData_Item& ItemOf(int pid) {
  const MasterData_Item* item = MasterTable_Item::GetData(pid);
  if (!item) Refuse(ECOMMON_RESULT_INVALID_ITEM_INFO);
  return *item;
}

// What is said to somebody who hasn't enough of it.
int Lacking(const MasterData_Item& item) {
  switch (item.PID) {
    case EITEM_PID_PP:
      return ECOMMON_RESULT_NOT_ENOUGH_PP;
    case EITEM_PID_GP:
      return ECOMMON_RESULT_NOT_ENOUGH_GP;
    case EITEM_PID_SILVER_MEDAL:
      return ECOMMON_RESULT_NOT_ENOUGH_SILVERMEDAL;
    case EITEM_PID_GOLD_MEDAL:
      return ECOMMON_RESULT_NOT_ENOUGH_GOLDMEDAL;
    case EITEM_PID_PREVIOUS_LIFE_PIECE:
      return ECOMMON_RESULT_NOT_ENOUGH_PREVPIECE;
    default:
      return ECOMMON_RESULT_NOT_ENOUGH_ITEM_CNT;
  }
}

struct Refill {
  int max;
  int64_t seconds;
};
Refill RefillOf(const MasterData_BarqueLevel* ship, uint8_t type) {
  if (!ship) return {0, 1};
  switch (static_cast<Item::eTypeSub_Stamina>(type)) {
    case Item::eTypeSub_Stamina::Force:
      return {ship->Force, CBDefine::FORCE_REFILL_TIME};
    case Item::eTypeSub_Stamina::BattlePower:
      return {ship->BP, CBDefine::BATTLEPOWER_REFILL_TIME};
    case Item::eTypeSub_Stamina::WarPower:
      return {ship->WP, CBDefine::WARPOWER_REFILL_TIME};
  }
  return {0, 1};
}

int32_t Sum(int64_t count, int change) {
  return static_cast<int32_t>(std::clamp<int64_t>(count + change, 0, CBDefine::MONEY_MAX));
}
}  // namespace

int32_t Member::Have(int itemPID) const {
  const MasterData_Item* item = MasterTable_Item::GetData(itemPID);
  if (item && item->IsStaminaItem()) return GetStrength(static_cast<Item::eTypeSub_Stamina>(item->typeSub)).count;
  if (itemPID == EITEM_PID_GP) return Sum(EarnedGP(), BoughtGP());
  return db.Get<int32_t>("SELECT count FROM item WHERE player = ? AND pid = ?", no, itemPID);
}

Member Member::Other(int64_t playerNo) const {
  return Member(Visitor{db, chance, now, outbox, c_noHost, playerNo});
}

int32_t Member::HaveOf(Item::eTypeSub_Exp type) const {
  const MasterData_Item* exp = MasterTable_Item::GetExpItem(type);
  return exp ? Have(exp->PID) : 0;
}
int32_t Member::HaveOf(Item::eTypeSub_Currency type) const {
  const MasterData_Item* money = MasterTable_Item::GetCurrencyItem(type);
  return money ? Have(money->PID) : 0;
}
TReward Member::Take(Item::eTypeSub_Currency type, int count) {
  const MasterData_Item* money = MasterTable_Item::GetCurrencyItem(type);
  return Take(money ? money->PID : 0, count);
}

int32_t Member::EarnedGP() const {
  return db.Get<int32_t>("SELECT count FROM item WHERE player = ? AND pid = ?", no, EITEM_PID_GP);
}
int32_t Member::BoughtGP() const {
  return db.Get<int32_t>("SELECT count FROM item WHERE player = ? AND pid = ?", no, c_boughtGP);
}
void Member::GiveBoughtGP(int count) {
  Store(c_boughtGP, Sum(BoughtGP(), count));
}

void Member::Store(int itemPID, int32_t count, int64_t moment) {
  db.Do("INSERT OR REPLACE INTO item(player, pid, count, moment) VALUES(?, ?, ?, ?)", no, itemPID, count, moment);
}

TReward Member::Give(int itemPID, int count) {
  if (count < 0) throw std::logic_error("a gift of " + std::to_string(count));
  return Change(ItemOf(itemPID), count);
}

TReward Member::Take(int itemPID, int count) {
  const MasterData_Item& item = ItemOf(itemPID);
  if (count < 0) Refuse(ECOMMON_RESULT_INVALID_ITEM_INFO);
  if (Have(itemPID) < count) Refuse(Lacking(item));
  return Change(item, -count);
}

TReward Member::Change(const MasterData_Item& item, int count) {
  TReward change{.byReward_Type = EREWARD_ITEM, .iReward_PID = item.PID, .iReward_DeltaCnt = count};
  if (item.PID == EITEM_PID_GP) {
    const int32_t earned = EarnedGP();
    const int32_t fromBought = std::min(0, earned + std::min(count, 0));
    Store(item.PID, Sum(earned, count - fromBought));
    if (fromBought) GiveBoughtGP(fromBought);
    change.iReward_Cnt = Have(item.PID);
  } else if (item.IsStaminaItem()) {
    const Strength before = GetStrength(static_cast<Item::eTypeSub_Stamina>(item.typeSub));
    const Refill refill = RefillOf(Ship(), item.typeSub);
    change.iReward_Cnt = Sum(before.count, count);
    // The point that was on its way stays so.
    Store(item.PID, change.iReward_Cnt, before.nextIn ? now - refill.seconds + before.nextIn : now);
  } else {
    change.iReward_Cnt = Sum(Have(item.PID), count);
    if (!item.IsNotNormalItem()) change.lReward_UID = item.PID;  // a player has one heap of each kind
    Store(item.PID, change.iReward_Cnt);
  }
  return change;
}

Member::Strength Member::GetStrength(Item::eTypeSub_Stamina type) const {
  const MasterData_Item* item = MasterTable_Item::GetStaminaItem(type);
  if (!item) return {};
  const auto [count, moment] =
      db.First<int32_t, int64_t>("SELECT count, moment FROM item WHERE player = ? AND pid = ?", no, item->PID)
          .value_or(std::tuple(0, now));
  const Refill refill = RefillOf(Ship(), item->typeSub);
  if (count >= refill.max) return {count, 0};
  const int64_t passed = std::max<int64_t>(0, now - moment);
  const int64_t back = passed / refill.seconds;
  if (count + back >= refill.max) return {refill.max, 0};
  return {static_cast<int32_t>(count + back), refill.seconds - passed % refill.seconds};
}

void Member::Spend(Item::eTypeSub_Stamina type, int count, int ifLacking) {
  const MasterData_Item* strength = MasterTable_Item::GetStaminaItem(type);
  if (!strength || Have(strength->PID) < count) Refuse(ifLacking);
  if (count) Take(strength->PID, count);
}

const MasterData_BarqueLevel* Member::Ship() const {
  const MasterData_Item* exp = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque);
  return MasterTable_BarqueLevel::GetLevelData(exp ? Have(exp->PID) : 0);
}
int Member::Level() const {
  return Ship() ? Ship()->level() : 0;
}

int Member::GainShipExp(int exp) {
  const MasterData_Item* ship = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque);
  if (!ship || exp < 1) return 0;
  exp += exp * Unions::Bonus(*this) / 100;
  using enum Item::eTypeSub_Stamina;
  const auto give = [this](Item::eTypeSub_Stamina type, int count) {
    if (const auto* item = MasterTable_Item::GetStaminaItem(type)) Give(item->PID, count);
  };
  for (const auto type : {Force, BattlePower, WarPower}) give(type, 0);  // what is full now begins to refill now
  const int before = Level();
  Give(ship->PID, exp);
  if (Level() > before) give(Force, std::max(0, Ship()->Force - GetStrength(Force).count));
  return exp;
}

TReward Member::GiveCard(int cardPID, int exp, int breaks) {
  if (!MasterTable_Card::GetData(cardPID)) Refuse(ECOMMON_RESULT_INVALID_CARD_INFO);
  db.Do("INSERT INTO card(player, pid, exp, breaks) VALUES(?, ?, ?, ?)", no, cardPID, exp, breaks);
  const int64_t uid = db.LastId();
  const bool isNew = NoteInCardBook(cardPID, exp, breaks);
  return {.byReward_Type = EREWARD_CARD,
          .lReward_UID = static_cast<uint64_t>(uid),
          .iReward_PID = cardPID,
          .iReward_Cnt = db.Get<int32_t>("SELECT count(*) FROM card WHERE player = ? AND pid = ?", no, cardPID),
          .iReward_DeltaCnt = 1,
          .iExp = exp,
          .byLimitCount = static_cast<uint8_t>(breaks),
          .byNewOnCardBook = isNew};
}

bool Member::NoteInCardBook(int cardPID, int exp, int breaks) {
  db.Do(
      "INSERT INTO card_book(player, pid, exp, breaks) VALUES(?, ?, ?, ?) "
      "ON CONFLICT DO UPDATE SET exp = max(exp, excluded.exp), breaks = max(breaks, excluded.breaks)",
      no, cardPID, exp, breaks);
  return db.Get<bool>("SELECT is_new FROM card_book WHERE player = ? AND pid = ?", no, cardPID);
}

// Experience does more than add up: his ship's brings levels, and that of a union belongs to all of it.
void Member::GiveReward(EREWARD_TYPE type, int pid, int count, std::vector<TReward>& given) {
  const MasterData_Item* item = type == EREWARD_ITEM ? MasterTable_Item::GetData(pid) : nullptr;
  const auto tell = [&](int has, int gained) {
    given.push_back(
        {.byReward_Type = EREWARD_ITEM, .iReward_PID = pid, .iReward_Cnt = has, .iReward_DeltaCnt = gained});
  };
  if (item && item->IsExpItem(Item::eTypeSub_Exp::Barque)) {
    const int gained = GainShipExp(count);
    return tell(Have(pid), gained);
  }
  if (item && item->IsExpItem(Item::eTypeSub_Exp::Union)) {
    Unions::GainExp(*this, count);
    return tell(Unions::Exp(*this), count);
  }
  if (type == EREWARD_ITEM) return given.push_back(Give(pid, count));
  for (int i = 0; i < count; ++i) given.push_back(GiveCard(pid));
}
void Member::GiveReward(const MasterData_Reward::RewardData& thing, int times, std::vector<TReward>& given) {
  const bool isCard = thing.type == MasterData_Reward::ObjectType::Card;
  GiveReward(isCard ? EREWARD_CARD : EREWARD_ITEM, thing.pid, thing.qty * times, given);
}

std::vector<TReward> Member::OpenBox(const MasterData_Reward* box) {
  return box ? OpenBox(box->data) : std::vector<TReward>();
}
std::vector<TReward> Member::OpenBox(const std::vector<MasterData_Reward::RewardData>& things) {
  std::vector<TReward> all;
  for (const auto& thing : Draw(things)) GiveReward(thing, 1, all);
  return all;
}
std::vector<MasterData_Reward::RewardData> Member::Draw(
    const std::vector<MasterData_Reward::RewardData>& things) const {
  auto drawn = things;
  std::erase_if(drawn, [this](const MasterData_Reward::RewardData& thing) {
    return !thing.IsFixedReward() && chance.Below(MasterData_Reward::RewardData::c_certain) >= thing.per;
  });
  return drawn;
}

void Member::Report(eDeed what, int64_t subject, int count) {
  for (const int day : {c_ever.first, Days::Of(now)})
    db.Do(
        "INSERT INTO deed(player, deed, day, subject, count) VALUES(?, ?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET count = count + excluded.count",
        no, what, day, subject, count);
}

int Member::HasDone(eDeed what, Days::Period when, int64_t subject) const {
  return db.Get<int>(
      "SELECT sum(count) FROM deed WHERE player = ? AND deed = ? AND day BETWEEN ? AND ? AND (?5 < 0 OR subject = ?5)",
      no, what, when.first, when.last, subject);
}

int Member::LastDay(eDeed what) const {
  return db.Get<int>("SELECT max(day) FROM deed WHERE player = ? AND deed = ?", no, what);
}
