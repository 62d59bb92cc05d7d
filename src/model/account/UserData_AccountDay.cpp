#include <algorithm>

#include "framework/messages/LogOutMsgScreen.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/WindowManager.h"
#include "model/account/ModelContext.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Attendance.h"
#include "net/protocol/GameProtocol.h"
#include "net/records/Common.h"
#include "net/records/Event.h"

namespace {
using Replies = GameS2C::Common;

// They lead to something that the player wants to see first; its window asks afterwards.
constexpr int c_repliesWithResults[] = {Replies::P_Rpy_Gacha,
                                        Replies::P_Rpy_Arena_Start,
                                        Replies::P_Rpy_Arena_Finish,
                                        Replies::P_Rpy_Card_Enhance,
                                        Replies::P_Rpy_Card_LimitBreak,
                                        Replies::P_Rpy_Card_Evolution,
                                        Replies::P_Rpy_Game_Start,
                                        Replies::P_Rpy_Game_Success,
                                        Replies::P_Rpy_War_Battle_Replay,
                                        Replies::P_Rpy_Shop_Buy,
                                        Replies::P_Rpy_Account_TakeOver,
                                        Replies::P_Rpy_Tournament_Battle_Replay,
                                        Replies::P_Rpy_TowerofGod_Start,
                                        Replies::P_Rpy_Navigation_Gacha};

// Some steps of the tutorial show something too.
bool IsNavigationWithResult() {
  const NavigationSystemBase* navigation = NavigationSystemBase::instance();
  return navigation && navigation->currnetNaviPID() >= 5 && navigation->currnetNaviPID() <= 8;
}
}  // namespace

void UserData_Account::Recv_Rpy_Attendance_List(const Rpy_Attendance_List& reply) {
  if (instance()) instance()->m_specialLogin = reply.bySpecialLogin != 0;
}

// On a new day the server has a new attendance to tell of, and all that counts by days begins anew: the player must
// come in again. First he may finish what would be lost: the next reply asks again.
void UserData_Account::SetDayOver(int replyID) {
  if (!instance()) return;
  instance()->m_isInitDay = UserData_Attendance::IsRecvData() && BadgeBoard::Current().GetAlarm(EALARM_ATTENDANCE);
  if (replyID == Replies::P_Rpy_Member_Check || replyID == Replies::P_Rpy_Login_Check) instance()->m_isInitDay = false;
  const bool isResult = std::ranges::count(c_repliesWithResults, replyID) ||
                        (replyID == Replies::P_Rpy_Navigation_Complete && IsNavigationWithResult());
  if (!isResult && !WindowManager::FindUnsaved()) OpenDayOverMsgBox();
}

bool UserData_Account::OpenDayOverMsgBox() {
  if (!instance() || !std::exchange(instance()->m_isInitDay, false)) return false;
  LogOutMsgScreen::Open();
  return true;
}
