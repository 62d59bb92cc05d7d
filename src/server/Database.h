#pragma once

#include <concepts>
#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

class DatabaseError : public std::runtime_error {
 public:
  DatabaseError(int code, const std::string& what) : std::runtime_error(what), code(code) {}
  const int code;  // SQLite's
};

// Bytes in a column of their own.
using Blob = std::vector<uint8_t>;

// One SQLite file. Whatever fails in it is thrown.
//
//   for (const auto& [uid, exp] : db.All<int64_t, int>("SELECT uid, exp FROM card WHERE player = ?", player)) …
class Database {
 public:
  explicit Database(const std::filesystem::path& file);

  // Changes something, and says how many rows.
  template <class... Args>
  int Do(std::string_view sql, const Args&... args) {
    const Statement statement(*this, sql, args...);
    while (statement.Step()) {
    }
    return Changes();
  }
  template <class... Columns, class... Args>
  std::vector<std::tuple<Columns...>> All(std::string_view sql, const Args&... args) {
    const Statement statement(*this, sql, args...);
    std::vector<std::tuple<Columns...>> rows;
    while (statement.Step()) rows.push_back(statement.Row<Columns...>(std::index_sequence_for<Columns...>()));
    return rows;
  }
  template <class... Columns, class... Args>
  std::optional<std::tuple<Columns...>> First(std::string_view sql, const Args&... args) {
    const Statement statement(*this, sql, args...);
    if (!statement.Step()) return std::nullopt;
    return statement.Row<Columns...>(std::index_sequence_for<Columns...>());
  }
  // A single value; 0 or empty when there is none.
  template <class Value, class... Args>
  Value Get(std::string_view sql, const Args&... args) {
    const auto row = First<Value>(sql, args...);
    return row ? std::get<0>(*row) : Value();
  }
  // The number of the row that was added last.
  int64_t LastId() const;
  // Grows with every row that changes.
  int64_t ChangesEver() const;
  // What fails for want of room may have undone it already.
  bool IsInTransaction() const;
  // Several statements without values, one after the other.
  void Run(const char* script);
  // Goes when the file has been closed.
  void Keep(std::shared_ptr<const void> companion) { m_companion = std::move(companion); }

 private:
  struct Close {
    void operator()(sqlite3* database) const;
    void operator()(sqlite3_stmt* statement) const;
  };
  template <class T>
  using Handle = std::unique_ptr<T, Close>;

  // Bound and ready; given back for the next time when it goes.
  class Statement {
   public:
    template <class... Args>
    Statement(Database& database, std::string_view sql, const Args&... args)
        : m_database(database), m_statement(database.Take(sql)) {
      int place = 0;
      (Bind(++place, args), ...);
    }
    ~Statement() { m_database.GiveBack(std::move(m_statement)); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    bool Step() const;  // whether there is a row
    template <class... Columns, size_t... place>
    std::tuple<Columns...> Row(std::index_sequence<place...>) const {
      return {Read<Columns>(place)...};
    }

   private:
    template <class T>
    void Bind(int place, const T& value) {
      if constexpr (std::integral<T> || std::is_enum_v<T>)
        BindNumber(place, static_cast<int64_t>(value));
      else if constexpr (std::same_as<T, Blob>)
        BindBytes(place, value);
      else
        BindText(place, value);
    }
    template <class T>
    T Read(int place) const {
      if constexpr (std::integral<T> || std::is_enum_v<T>)
        return static_cast<T>(ReadNumber(place));
      else if constexpr (std::same_as<T, Blob>)
        return ReadBytes(place);
      else
        return T(ReadText(place));
    }
    void BindNumber(int place, int64_t value);
    void BindText(int place, std::string_view value);
    void BindBytes(int place, std::span<const uint8_t> value);
    int64_t ReadNumber(int place) const;
    std::string ReadText(int place) const;
    Blob ReadBytes(int place) const;

    Database& m_database;
    Handle<sqlite3_stmt> m_statement;
  };

  Handle<sqlite3_stmt> Take(std::string_view sql);
  void GiveBack(Handle<sqlite3_stmt> statement);
  int Changes() const;
  [[noreturn]] void Fail(std::string_view during) const;

  std::shared_ptr<const void> m_companion;
  Handle<sqlite3> m_database;
  std::map<std::string, std::vector<Handle<sqlite3_stmt>>, std::less<>> m_idle;  // by their text
};
