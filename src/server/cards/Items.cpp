#include <algorithm>

#include "data/CBDefine.h"
#include "data/StrengthItems.h"
#include "server/Answers.h"
#include "server/Member.h"

void Answer(Member& member, const Req_Item_List&, Rpy_Item_List& reply) {
  for (const auto& [pid, count] :
       member.db.All<int, int>("SELECT pid, count FROM item WHERE player = ? AND count > 0", member.no)) {
    const MasterData_Item* item = MasterTable_Item::GetData(pid);
    if (item && !item->IsNotNormalItem()) reply.lst_item.push_back({.lUID = pid, .iPID = pid, .iCnt = count});
  }
}

void Answer(Member& member, const Req_Item_Use& request, Rpy_Item_Use& reply) {
  const MasterData_Item* item = MasterTable_Item::GetData(request.iItemPID);
  const int count = request.iItemUseCnt;
  if (!item || count < 1) Refuse(EITEM_LIST_INVALID_INFO);
  if (!item->IsHealItem()) Refuse(EITEM_LIST_NOT_USE_ITEM_TYPE);
  if (member.Have(item->PID) < count) Refuse(EITEM_LIST_NOT_EOUNGH_CNT);
  const MasterData_Item* strength =
      MasterTable_Item::GetStaminaItem(static_cast<Item::eTypeSub_Stamina>(item->typeSub));
  if (!strength) Refuse(EITEM_LIST_INVALID_INFO);
  const int64_t more = int64_t{StrengthFrom(*item, member.Ship())} * count;
  if (const int have = member.Have(strength->PID); have > 0 && have + more > CBDefine::STRENGTH_MAX)
    Refuse(EITEM_LIST_NOT_USE_ITEM_TYPE);

  reply.tUseItem = member.Take(item->PID, count);
  reply.iRewardItemPID = strength->PID;
  reply.iRewardItemCnt =
      member.Give(strength->PID, static_cast<int>(std::min<int64_t>(more, CBDefine::MONEY_MAX))).iReward_Cnt;
  reply.lRewardItem_RefillRemainTime =
      member.GetStrength(static_cast<Item::eTypeSub_Stamina>(strength->typeSub)).nextIn;
  member.Report(eDeed::UsedItem, item->PID, count);
}
