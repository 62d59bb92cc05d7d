/*
 * Makes, finds and deletes accounts, which the database knows by a digest in place of the serial.
 * SerialOf turns a sign-in into a serial, and KeyOf hashes that once more for the key column, so
 * each lookup by serial has to go through KeyOf. Different prefixes keep the two kinds of digest
 * apart.
 */
#include "server/account/Accounts.h"

#include <openssl/evp.h>

#include <array>

#include "net/records/Login.h"
#include "server/Database.h"
#include "util/RandomBytes.h"

std::string Accounts::Digest(const std::string& secret) {
  std::array<unsigned char, 32> bytes;
  EVP_Digest(secret.data(), secret.size(), bytes.data(), nullptr, EVP_sha256(), nullptr);
  std::string digits;
  for (const unsigned char byte : bytes) {
    constexpr std::string_view c_digits = "0123456789abcdef";
    // The high four bits come first: 0xA7 becomes "a7", and 32 bytes give 64 digits.
    digits += {c_digits[byte >> 4], c_digits[byte & 15]};
  }
  return digits;
}
std::string Accounts::MakeCode() {
  constexpr std::string_view c_characters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
  std::array<unsigned char, 10> bytes;
  FillWithRandom(bytes);
  std::string code;
  // There are 32 characters, and 256 is a multiple of that, so the remainder favours none of them.
  for (const unsigned char byte : bytes) code += c_characters[byte % c_characters.size()];
  return code;
}

std::string Accounts::SerialOf(uint8_t memberType, const std::string& memberID) {
  return Digest("sign-in " + std::to_string(memberType) + " " + memberID);
}
std::string Accounts::KeyOf(const std::string& serial) {
  return Digest("serial " + serial);
}

void Accounts::Begin(Database& database, const std::string& serial, int64_t now) {
  database.Do("INSERT INTO player(key, code, begun) VALUES(?, ?, ?)", KeyOf(serial), MakeCode(), now);
}
void Accounts::ForgetUnfinished(Database& database, int64_t before) {
  // Accounts begun with the default moment of 0 are spared by begun > 0. The one bound value
  // serves both comparisons as ?1.
  for (const auto& [no] : database.All<int64_t>(
           "SELECT no FROM player WHERE step <> 1 AND begun > 0 AND begun < ?1 AND last_login < ?1 AND NOT is_here",
           before))
    Forget(database, no);
}
// The deeds and replies are keyed by the player's number and would be left without an owner if
// only his own row went.
void Accounts::Forget(Database& database, int64_t unfinishedNo) {
  for (const char* forget :
       {"DELETE FROM player WHERE no = ?", "DELETE FROM deed WHERE player = ?", "DELETE FROM reply WHERE player = ?"})
    database.Do(forget, unfinishedNo);
}
bool Accounts::Return(Database& database, const std::string& serial, int64_t now) {
  return database.Do("UPDATE player SET last_login = ? WHERE key = ?", now, KeyOf(serial));
}
int64_t Accounts::Find(Database& database, const std::string& serial) {
  return database.Get<int64_t>("SELECT no FROM player WHERE key = ?", KeyOf(serial));
}
bool Accounts::IsComplete(Database& database, int64_t playerNo) {
  return database.Get<bool>("SELECT 1 FROM player WHERE no = ? AND step = ?", playerNo, EMEMBER_CHECK_SUCCESS);
}
