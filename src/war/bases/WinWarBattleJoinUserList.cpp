#include "war/bases/WinWarBattleJoinUserList.h"

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "platform/draw/Text.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(UIWarBattleJoinUserCell)
REGISTER_SCENE_CLASS(WinWarBattleJoinUserList)

void UIWarBattleJoinUserCell::SetData(const UserData_WarBattleJoinUserList::WarBattleJoinUser& user) {
  SetConvCode(m_grade, user.warGrade ? user.warGrade->nameString : std::string());
  SetText(m_userName, user.userName);
  SetText(m_unionName, user.unionName);
}

void WinWarBattleJoinUserList::Awake() {
  WinPopupBase::Awake();
  SetEventFunction(m_scrollContent, ShowEntries<UIWarBattleJoinUserCell>(this, m_battleJoinUserList));
}

void WinWarBattleJoinUserList::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinWarBattleJoinUserListOpenParam*>(args.get());
  if (opened && WarManager::NetworkMgr())
    WarManager::NetworkMgr()->Send_Req_War_Battle_Join_UserList(
        opened->basePosPID, static_cast<uint8_t>(opened->battleType), opened->battleSeq);
}

void WinWarBattleJoinUserList::onClosed() {
  m_battleJoinUserList.clear();
  SetDataCount(m_scrollContent, 0, 0);
  WinPopupBase::onClosed();
}

void WinWarBattleJoinUserList::Recv_Rpy_War_Battle_Join_UserList() {
  m_battleJoinUserList = UserData_War::WarBattleJoinUserList().GetWarBattleJoinUserList();
  SetDataCount(m_scrollContent, static_cast<int>(m_battleJoinUserList.size()), 0);
}
