#include "server/Accounts.h"
#include "server/Answers.h"
#include "server/Member.h"

void Answer(Visitor&, const Req_Login_Check&, Rpy_Login_Check&) {}
void Answer(Visitor& visitor, const Req_Member_Check& request, Rpy_Member_Check& reply) {
  const auto known = visitor.db.First<int64_t, std::string, uint8_t, uint8_t>(
      "SELECT no, name, country, step FROM player WHERE key = ?", Accounts::KeyOf(request.strUserID.Get()));
  if (!known) Refuse(EMEMBER_CHECK_FAILED);
  std::tie(visitor.no, reply.strUserName, reply.byMyCountry, reply.byRet) = *known;
  reply.strUserID = request.strUserID;
}
void Answer(Visitor&, const Req_UserCreate&, Rpy_UserCreate&) {
  Refuse(0);
}
void Answer(Member&, const Req_Login&, Rpy_Login&) {
  Refuse(0);
}
void Answer(Member&, const Req_Country_Pick&, Rpy_Country_Pick&) {
  Refuse(0);
}
void Answer(Member&, const Req_Card_Pick&, Rpy_Card_Pick&) {
  Refuse(0);
}
