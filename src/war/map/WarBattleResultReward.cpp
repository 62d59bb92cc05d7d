/*
 * Turns the server's record of a battle into strings ready to show. Title, time and war points
 * come straight from the record and the base; the loop then sorts the rewards, giving known kinds
 * a string of their own and keeping the others as a list.
 */
#include "war/map/WarBattleResultReward.h"

#include "data/ItemTables.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "net/records/Common.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

WarBattleResultReward::WarBattleResultReward(const TWar_Battle_Result& result, const IWarBase& base)
    : m_islandPID(base.BaseOwnerIslandPID()),
      m_basePosPID(result.iBasePosPID),
      m_battleOrder(result.byBattleOrder),
      m_win(result.byWin == 1),
      m_battleTitle(Format("{0}({1}){2}", MasterTable_TextBase::GetText(base.GetWarIslandTextID()), result.iBasePosPID,
                           WarManager::GetBattleSequenceText(result.byBattleOrder))),
      m_battleTime(MasterTable_TextBase::GetText("UI00262") + " " +
                   Format("{0:MM/dd HH:mm:ss}", TimeUtil::UNIXtoDateTime(result.lWarBattleTime))),
      m_contributePoint(CommonUtil::MakeNumberWithSignAndComma(result.iAddWarPoint)) {
  for (const TReward& reward : result.lst_reward) {
    const MasterData_Item* item =
        reward.byReward_Type == EREWARD_ITEM ? MasterTable_Item::GetData(reward.iReward_PID) : nullptr;
    // Rewards that are no items, and items without a row in the table, are left out.
    if (!item) continue;
    const std::string gained = CommonUtil::MakeNumberWithSignAndComma(reward.iReward_DeltaCnt);
    if (item->IsCurrencyItem(Item::eTypeSub_Currency::PP))
      m_pp = gained;
    else if (item->IsExpItem(Item::eTypeSub_Exp::War))
      m_rankPoint = gained;
    else if (item->IsExpItem(Item::eTypeSub_Exp::Barque))
      m_barqueExp = gained;
    else if (!item->IsExpItem())
      m_lstReward.push_back(reward);
  }
}
