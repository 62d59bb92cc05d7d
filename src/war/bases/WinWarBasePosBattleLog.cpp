#include "war/bases/WinWarBasePosBattleLog.h"

#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "war/bases/UIWarBattleCell.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(WinWarBasePosBattleLog)

void WinWarBasePosBattleLog::Awake() {
  WinPopupBase::Awake();
  const auto show = [this](UIWarBasePosBattleLogCell& cell, const TWar_BasePos_BattleLog& battle) {
    cell.SetData(battle, m_isCountryMatch);
  };
  SetEventFunction(m_scrollContent, ShowEntries<UIWarBasePosBattleLogCell>(this, m_lstwarBattleLog, show));
}

void WinWarBasePosBattleLog::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto war = UserData_War::GetCurWarInfo();
  m_isCountryMatch = war && war->IsNationWar();
  SetActive(false);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinWarBasePosBattleLogOpenParam*>(args.get());
  const WarBaseRef base = opened ? opened->warBase : nullptr;
  if (base && base->BattleSeq() < 1) return SetLogData();
  if (!WarManager::NetworkMgr()) return;
  if (base)
    WarManager::NetworkMgr()->Send_Req_War_BasePos_BattleLog(base->PID());
  else
    WarManager::NetworkMgr()->Send_Req_War_MyBattle_Log();
}

// Still hidden: the server has refused, and the player has just read why.
void WinWarBasePosBattleLog::onRestoreFocus() {
  WinPopupBase::onRestoreFocus();
  if (!activeSelf()) Close(false);
}

void WinWarBasePosBattleLog::onClosed() {
  WinPopupBase::onClosed();
  m_lstwarBattleLog.clear();
}

void WinWarBasePosBattleLog::Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog& rpy) {
  m_lstwarBattleLog = rpy.lst_battle_log;
  SetLogData();
}

void WinWarBasePosBattleLog::Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log& rpy) {
  m_lstwarBattleLog = rpy.lst_battle_log;
  std::ranges::sort(m_lstwarBattleLog, std::greater(), &TWar_BasePos_BattleLog::lFinishTime);
  SetLogData();
}

void WinWarBasePosBattleLog::SetLogData() {
  if (m_lstwarBattleLog.empty()) {
    WinMsgBox::OpenErrorMessage("NETMSG_00141");
    return Close(false);
  }
  SetActive(true);
  SetDataCount(m_scrollContent, static_cast<int>(m_lstwarBattleLog.size()), 0);
}
