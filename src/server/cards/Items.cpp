#include <algorithm>

#include "data/CBDefine.h"
#include "data/StrengthItems.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Names.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"

void Answer(Member& member, const Req_Item_List&, Rpy_Item_List& reply) {
  for (const auto& [pid, count] :
       member.db.All<int, int>("SELECT pid, count FROM item WHERE player = ? AND count > 0", member.no)) {
    const MasterData_Item* item = MasterTable_Item::GetData(pid);
    if (item && !item->IsNotNormalItem()) reply.lst_item.push_back({.lUID = pid, .iPID = pid, .iCnt = count});
  }
}

namespace {
void Heal(Member& member, const MasterData_Item& item, int count, Rpy_Item_Use& reply) {
  const MasterData_Item* strength = MasterTable_Item::GetStaminaItem(static_cast<Item::eTypeSub_Stamina>(item.typeSub));
  if (!strength) Refuse(EITEM_LIST_INVALID_INFO);
  const int64_t more = int64_t{StrengthFrom(item, member.Ship())} * count;
  if (const int have = member.Have(strength->PID); have > 0 && have + more > CBDefine::STRENGTH_MAX)
    Refuse(EITEM_LIST_NOT_USE_ITEM_TYPE);
  reply.iRewardItemPID = strength->PID;
  reply.iRewardItemCnt =
      member.Give(strength->PID, static_cast<int>(std::min<int64_t>(more, CBDefine::MONEY_MAX))).iReward_Cnt;
  reply.lRewardItem_RefillRemainTime =
      member.GetStrength(static_cast<Item::eTypeSub_Stamina>(strength->typeSub)).nextIn;
}

void MoveTo(const Member& member, uint8_t country) {
  if (Somebody::Find(member, member.no).country == country) Refuse(EITEM_LIST_SAME_COUNTRY);
  if (Names::HeldBy(member.db, member.no)) Refuse(EITEM_LIST_JOINED_WAR_TOURNAMENT);
  if (!Unions::IsAlone(member.db, member.no)) Refuse(EITEM_LIST_NOT_PERSONAL_UNION);
  member.db.Do("UPDATE player SET country = ? WHERE no = ?", country, member.no);
  Unions::MoveTo(member.db, member.no, country);
}
}  // namespace

void Answer(Member& member, const Req_Item_Use& request, Rpy_Item_Use& reply) {
  const MasterData_Item* item = MasterTable_Item::GetData(request.iItemPID);
  const int count = request.iItemUseCnt;
  if (!item || count < 1) Refuse(EITEM_LIST_INVALID_INFO);
  const bool isInvitation = item->typeMain == Item::eTypeMain::COUNTRY_INVITATION;
  if (!isInvitation && !item->IsHealItem()) Refuse(EITEM_LIST_NOT_USE_ITEM_TYPE);
  if (member.Have(item->PID) < count) Refuse(EITEM_LIST_NOT_EOUNGH_CNT);
  isInvitation ? MoveTo(member, item->typeSub) : Heal(member, *item, count, reply);
  const int used = isInvitation ? 1 : count;  // nobody needs more to move once
  reply.tUseItem = member.Take(item->PID, used);
  member.Report(eDeed::UsedItem, item->PID, used);
}
