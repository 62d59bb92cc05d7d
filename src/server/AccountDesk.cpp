#include "server/AccountDesk.h"

#include <algorithm>

#include "net/protocol/AppCommon.h"
#include "net/records/Common.h"
#include "server/Database.h"
#include "server/GameDesk.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/account/Transfers.h"
#include "server/neighbours/Somebody.h"

namespace {
constexpr int64_t c_day = 86400;
// Of newcomers: so many at once, and then one by one, with so many seconds between them.
constexpr int64_t c_atOnce = 5, c_between = 60;
}  // namespace

AccountDesk::AccountDesk(Transport& transport, Database& database, GameDesk& game)
    : Desk(transport, &ServerSettings::m_account), m_db(database), m_game(game) {
  using Proxy = AccountS2C::Proxy;
  Hear(m_stub.P_Req_AS_Version_Check, &Proxy::P_Rpy_AS_Version_Check,
       [this, &transport](HostId, const Header& header, const Req_AS_Version_Check& question) -> Rpy_AS_Version_Check {
         if (header.iLoginVersion != AppCommon::iLoginVersion) return {.byRet = EVERSION_CHECK_RESULT_ERROR_VERSION};
         return {.byRet = EAS_VERSION_CHECK_RESULT_SUCCESS,
                 .strAppVersion = question.strAppVersion,
                 .strASIPAdress = transport.Address(),
                 .wASTCPPort = m_server.Port()};
       });
  Hear(m_stub.P_Req_AS_Login, &Proxy::P_Rpy_AS_Login,
       [this](HostId from, const Header& header, const Req_AS_Login& question) -> Rpy_AS_Login {
         if (header.iLoginVersion != AppCommon::iLoginVersion)
           return {.byRet = EAS_LOGIN_RESULT_DIFF_LOGIN_VERSION, .byMemberType = question.byMemberType};
         return LogIn(from, question);
       });

  Hear(m_stub.P_Req_AS_Find_TakeOver_Account, &Proxy::P_Rpy_AS_Find_TakeOver_Account,
       [this](HostId, const Header&, const Req_AS_Find_TakeOver_Account& question) { return Find(question); });
  Hear(m_stub.P_Req_AS_Account_Change, &Proxy::P_Rpy_AS_Account_Change,
       [this](HostId, const Header&, const Req_AS_Account_Change& question) { return Move(question); });
  Hear(m_stub.P_Req_AS_InGame_Change_Account, &Proxy::P_Rpy_AS_InGame_Change_Account,
       [](HostId, const Header&, const Req_AS_InGame_Change_Account&) -> Rpy_AS_InGame_Change_Account {
         return {.byRet = EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED};
       });
  Hear(m_stub.P_Req_AS_New_Account_Use, &Proxy::P_Rpy_AS_New_Account_Use,
       [](HostId, const Header&, const Req_AS_New_Account_Use&) -> Rpy_AS_New_Account_Use {
         return {.byRet = EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED};
       });
}

Rpy_AS_Login AccountDesk::LogIn(HostId from, const Req_AS_Login& question) {
  const uint8_t type = question.byMemberType;
  const auto refuse = [&](EAS_LOGIN_RESULT why) -> Rpy_AS_Login {
    return {.byRet = static_cast<uint8_t>(why), .byMemberType = type};
  };
  if (type != DEF_USER_TYPE_GUEST) return refuse(EAS_LOGIN_RESULT_AUTH_FAILED);
  if (question.strMemberID.Get().empty()) return refuse(EAS_LOGIN_RESULT_FAILED_INVALID_ID);
  const std::string serial = Accounts::SerialOf(type, question.strMemberID.Get());
  if (!Accounts::Return(m_db, serial, m_game.Now())) {
    // He hears it once. Whoever signs in again begins anew.
    if (Transfers::ForgetMove(m_db, serial)) return refuse(EAS_LOGIN_RESULT_ALREADY_ACCOUNT_USE);
    const bool isAlone = m_server.KeyOf(from) == KeyPin();  // with his own servers, in one program
    if (!isAlone) Accounts::ForgetUnfinished(m_db, m_game.Now() - c_day);
    if (!isAlone && !HasRoom()) return refuse(EAS_LOGIN_RESULT_FAILED);
    Accounts::Begin(m_db, serial, isAlone ? 0 : m_game.Now());
  }
  return {.byRet = EAS_LOGIN_RESULT_SUCCESS, .byMemberType = type, .strUserID = serial};
}

// An account costs nothing, and each one can ask others for things and take their places. Only programs of this machine
// reach these servers, so that they all share what one address may do.
bool AccountDesk::HasRoom() {
  const int64_t since = std::max(m_newcomersUntil, m_game.Now());
  if (since > m_game.Now() + (c_atOnce - 1) * c_between) return false;
  m_newcomersUntil = since + c_between;
  return true;
}

Rpy_AS_Find_TakeOver_Account AccountDesk::Find(const Req_AS_Find_TakeOver_Account& question) {
  Rpy_AS_Find_TakeOver_Account reply{.byRet = EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA};
  reply.lUserNo = Transfers::Find(m_db, question.strTakeoverID.Get(), question.strTakeoverPassword.Get(), m_game.Now());
  if (!reply.lUserNo) return reply;
  m_game.Let(reply.lUserNo, [&](const Member& member) {
    reply.byRet = EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS;
    reply.strUserNickName = Somebody::Find(member, member.no).name;
    reply.iUserLevel = member.Level();
    reply.iFreeGP = member.EarnedGP();
    reply.iChargeGP = member.BoughtGP();
  });
  return reply;
}

Rpy_AS_Account_Change AccountDesk::Move(const Req_AS_Account_Change& question) {
  const uint8_t type = question.byNewMemberType;
  const std::string& id = question.strNewMemberID.Get();
  const auto refuse = [&](EAS_ACCOUNT_TURNOVER_RESULT why) -> Rpy_AS_Account_Change {
    return {.byRet = static_cast<uint8_t>(why), .byMemberType = type};
  };
  if (type != DEF_USER_TYPE_GUEST) return refuse(EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED);
  const std::string serial = Accounts::SerialOf(type, id);
  const Rpy_AS_Account_Change done{
      .byRet = EAS_ACCOUNT_TURNOVER_RESULT_SUCCESS, .byMemberType = type, .strUserID = serial};
  if (question == m_lastMove) return done;
  const int64_t player =
      Transfers::Find(m_db, question.strTakeoverID.Get(), question.strTakeoverPassword.Get(), m_game.Now());
  if (!player) return refuse(EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA);
  bool hasMoved = false;
  if (!id.empty()) m_game.Let(player, [&](const Member&) { hasMoved = Transfers::Move(m_db, player, serial); });
  if (!hasMoved) return refuse(EAS_ACCOUNT_TURNOVER_RESULT_CHANGE_FAILED);
  m_game.SendAway(player);  // or the old device would offer it anew, and take it back
  m_lastMove = question;
  return done;
}
