/*
 * Moves an account to another serial by means of an id and a password. An offer is a row with a
 * digest of both and an end; finding it gives the account, and moving puts the new serial's key in
 * the place of the old one. The old key is kept in moved, so that the former device can be told
 * apart from one that never had an account.
 */
#include "server/account/Transfers.h"

#include "data/CBDefine.h"
#include "data/TransferDefine.h"
#include "framework/base/TimeUtil.h"
#include "net/records/Login.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "util/Text16.h"

namespace {
constexpr int64_t c_week = 7 * 86400;

// Who copies an id by hand may write it small.
std::string KeyOf(std::string id, const std::string& password) {
  for (char& c : id)
    if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 'a' + 'A');
  // Only the id is made large, as MakeCode writes it; the password counts letter by letter. Since
  // both go into one digest, a mistake in either finds nothing.
  return Accounts::Digest("transfer " + id + " " + password);
}
}  // namespace

std::string Transfers::Offer(Database& database, int64_t player, const std::string& password, int64_t now) {
  std::string id = Accounts::MakeCode();
  database.Do("INSERT OR REPLACE INTO transfer(player, key, until) VALUES(?, ?, ?)", player, KeyOf(id, password),
              now + c_week);
  return id;
}
int64_t Transfers::EndOf(Database& database, int64_t player) {
  return database.Get<int64_t>("SELECT until FROM transfer WHERE player = ?", player);
}
int64_t Transfers::Find(Database& database, const std::string& id, const std::string& password, int64_t now) {
  // The end itself is already too late: the offer holds only while until is greater than now.
  return database.Get<int64_t>("SELECT player FROM transfer WHERE key = ? AND until > ?", KeyOf(id, password), now);
}

bool Transfers::Move(Database& database, int64_t player, const std::string& serial) {
  const int64_t other = Accounts::Find(database, serial);
  // A finished account is never overwritten, and at this point nothing has been changed. An
  // unfinished one gives way below, which frees its key.
  if (other && Accounts::IsComplete(database, other)) return false;
  Accounts::Forget(database, other);
  // Matters when an account comes back: after a move from A to B and then to A again, A no longer
  // counts as moved away, but B does.
  ForgetMove(database, serial);
  // Has to run before the next statement, which replaces the key that is copied here.
  database.Do("INSERT INTO moved(key) SELECT key FROM player WHERE no = ?", player);
  database.Do("UPDATE player SET key = ? WHERE no = ?", Accounts::KeyOf(serial), player);
  // Uses up the offer, so the same id and password can't move the account again.
  database.Do("DELETE FROM transfer WHERE player = ?", player);
  return true;
}
bool Transfers::ForgetMove(Database& database, const std::string& serial) {
  return database.Do("DELETE FROM moved WHERE key = ?", Accounts::KeyOf(serial));
}

void Answer(Member& member, const Req_Account_TakeOver& request, Rpy_Account_TakeOver& reply) {
  const std::string& password = request.strTurnoverPassword.Get();
  if (Text16::Length(password) < TransferDefine::PASSWORD_LENGTH_MIN) Refuse(EACCOUNT_TURNOVER_RESULT_FAILED);
  reply.strTurnoverID = Transfers::Offer(member.db, member.no, password, member.now);
  reply.strTurnoverPassword = password;
}
