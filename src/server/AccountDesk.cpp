#include "server/AccountDesk.h"

#include "net/protocol/AppCommon.h"
#include "net/records/AccountServer.h"
#include "net/records/Common.h"
#include "server/BalanceDesk.h"
#include "server/Database.h"
#include "server/account/Accounts.h"

AccountDesk::AccountDesk(Transport& transport, Database& database) : Desk(transport, &ServerSettings::m_account) {
  using Proxy = AccountS2C::Proxy;
  Hear(m_stub.P_Req_AS_Version_Check, &Proxy::P_Rpy_AS_Version_Check,
       [this](HostId, const Header& header, const Req_AS_Version_Check& question) -> Rpy_AS_Version_Check {
         if (header.iLoginVersion != AppCommon::iLoginVersion) return {.byRet = EVERSION_CHECK_RESULT_ERROR_VERSION};
         return {.byRet = EAS_VERSION_CHECK_RESULT_SUCCESS,
                 .strAppVersion = question.strAppVersion,
                 .strASIPAdress = std::string(BalanceDesk::c_address),
                 .wASTCPPort = m_server.Port()};
       });
  Hear(m_stub.P_Req_AS_Login, &Proxy::P_Rpy_AS_Login,
       [&database](HostId, const Header& header, const Req_AS_Login& question) -> Rpy_AS_Login {
         const uint8_t type = question.byMemberType;
         if (header.iLoginVersion != AppCommon::iLoginVersion)
           return {.byRet = EAS_LOGIN_RESULT_DIFF_LOGIN_VERSION, .byMemberType = type};
         if (type != DEF_USER_TYPE_GUEST) return {.byRet = EAS_LOGIN_RESULT_AUTH_FAILED, .byMemberType = type};
         if (question.strMemberID.Get().empty())
           return {.byRet = EAS_LOGIN_RESULT_FAILED_INVALID_ID, .byMemberType = type};
         const std::string serial = Accounts::SerialOf(type, question.strMemberID.Get());
         Accounts::Welcome(database, serial);
         return {.byRet = EAS_LOGIN_RESULT_SUCCESS, .byMemberType = type, .strUserID = serial};
       });

  Hear(m_stub.P_Req_AS_Find_TakeOver_Account, &Proxy::P_Rpy_AS_Find_TakeOver_Account,
       [](HostId, const Header&, const Req_AS_Find_TakeOver_Account&) -> Rpy_AS_Find_TakeOver_Account {
         return {.byRet = EAS_AACOUNT_TURNOVER_RESULT_NOT_FOUND_DATA};
       });
  Hear(m_stub.P_Req_AS_Account_Change, &Proxy::P_Rpy_AS_Account_Change,
       [](HostId, const Header&, const Req_AS_Account_Change&) -> Rpy_AS_Account_Change {
         return {.byRet = EAS_ACCOUNT_TURNOVER_RESULT_CHANGE_FAILED};
       });
  Hear(m_stub.P_Req_AS_InGame_Change_Account, &Proxy::P_Rpy_AS_InGame_Change_Account,
       [](HostId, const Header&, const Req_AS_InGame_Change_Account&) -> Rpy_AS_InGame_Change_Account {
         return {.byRet = EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED};
       });
  Hear(m_stub.P_Req_AS_New_Account_Use, &Proxy::P_Rpy_AS_New_Account_Use,
       [](HostId, const Header&, const Req_AS_New_Account_Use&) -> Rpy_AS_New_Account_Use {
         return {.byRet = EAS_ACCOUNT_TURNOVER_RESULT_AUTH_FAILED};
       });
}
