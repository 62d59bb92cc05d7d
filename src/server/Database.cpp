/*
 * Wraps one SQLite connection and reuses its prepared statements. A Statement takes a handle by
 * its SQL text from m_idle, or has it prepared, binds the values, steps, and gives the handle back
 * when it goes. While it is in use it isn't in m_idle, so the same query can run nested inside
 * itself with a second handle.
 */
#include "server/Database.h"

#include <sqlite3.h>

void Database::Close::operator()(sqlite3* database) const {
  sqlite3_close_v2(database);
}
void Database::Close::operator()(sqlite3_stmt* statement) const {
  sqlite3_finalize(statement);
}

Database::Database(const std::filesystem::path& file) {
  sqlite3* opened = nullptr;
  const int result = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
  // Owned before the result is checked: a failed opening usually leaves a connection too, which
  // holds the message for Fail and must be closed.
  m_database.reset(opened);
  if (result != SQLITE_OK) Fail(file.string());
  sqlite3_extended_result_codes(opened, 1);
}

// Reads the connection's latest error, so it has to come before any other call on it.
void Database::Fail(std::string_view during) const {
  throw DatabaseError(sqlite3_errcode(m_database.get()),
                      std::string(sqlite3_errmsg(m_database.get())) + " during: " + std::string(during));
}

void Database::Run(const char* script) {
  if (sqlite3_exec(m_database.get(), script, nullptr, nullptr, nullptr) != SQLITE_OK) Fail(script);
}

// SQLite counts only INSERT, UPDATE and DELETE here; after other statements the earlier number
// still stands.
int Database::Changes() const {
  return sqlite3_changes(m_database.get());
}
int64_t Database::ChangesEver() const {
  return sqlite3_total_changes64(m_database.get());
}
bool Database::IsInTransaction() const {
  return !sqlite3_get_autocommit(m_database.get());
}
int64_t Database::LastId() const {
  return sqlite3_last_insert_rowid(m_database.get());
}

Database::Handle<sqlite3_stmt> Database::Take(std::string_view sql) {
  if (const auto idle = m_idle.find(sql); idle != m_idle.end() && !idle->second.empty()) {
    auto statement = std::move(idle->second.back());
    idle->second.pop_back();
    return statement;
  }
  // Only the first statement in the text is compiled; scripts go through Run.
  sqlite3_stmt* made = nullptr;
  if (sqlite3_prepare_v3(m_database.get(), sql.data(), static_cast<int>(sql.size()), SQLITE_PREPARE_PERSISTENT, &made,
                         nullptr) != SQLITE_OK)
    Fail(sql);
  return Handle<sqlite3_stmt>(made);
}

void Database::GiveBack(Handle<sqlite3_stmt> statement) {
  // First stops at its first row, so the reset is what ends such a read.
  sqlite3_reset(statement.get());
  sqlite3_clear_bindings(statement.get());
  m_idle[sqlite3_sql(statement.get())].push_back(std::move(statement));
}

bool Database::Statement::Step() const {
  const int result = sqlite3_step(m_statement.get());
  if (result != SQLITE_ROW && result != SQLITE_DONE) m_database.Fail(sqlite3_sql(m_statement.get()));
  return result == SQLITE_ROW;
}

void Database::Statement::BindNumber(int place, int64_t value) {
  sqlite3_bind_int64(m_statement.get(), place, value);
}
void Database::Statement::BindText(int place, std::string_view value) {
  // A null pointer would bind NULL instead of empty text. SQLite copies the value, so it needn't
  // outlive the call.
  sqlite3_bind_text64(m_statement.get(), place, value.data() ? value.data() : "", value.size(), SQLITE_TRANSIENT,
                      SQLITE_UTF8);
}
void Database::Statement::BindBytes(int place, std::span<const uint8_t> value) {
  sqlite3_bind_blob64(m_statement.get(), place, value.empty() ? "" : static_cast<const void*>(value.data()),
                      value.size(), SQLITE_TRANSIENT);
}

int64_t Database::Statement::ReadNumber(int place) const {
  return sqlite3_column_int64(m_statement.get(), place);
}
std::string Database::Statement::ReadText(int place) const {
  // The text is fetched before its length, since fetching may convert the value. NULL becomes
  // empty.
  const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(m_statement.get(), place));
  return text ? std::string(text, sqlite3_column_bytes(m_statement.get(), place)) : std::string();
}
Blob Database::Statement::ReadBytes(int place) const {
  const auto* bytes = static_cast<const uint8_t*>(sqlite3_column_blob(m_statement.get(), place));
  return bytes ? Blob(bytes, bytes + sqlite3_column_bytes(m_statement.get(), place)) : Blob();
}
