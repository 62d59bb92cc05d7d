#pragma once

#include "server/Database.h"

// The server's memory: one file that only its owner can read. Each change of its tables is one more script in
// Storage.cpp, and older files go through those they lack.
//
// Beside it lies a copy from the last time that it was found whole. It takes the place of a damaged or lost one, which
// is set aside for somebody who may repair it.
class Storage {
 public:
  // Throws, with words for whoever has started the server, when another one holds the file or it can't be used.
  static Database Open(const std::filesystem::path& file);
  // For tests: with tables of their own, or those of an older file, and no copy.
  static Database Open(const std::filesystem::path& file, std::span<const char* const> versions);
  static std::span<const char* const> Versions();  // one script for each

  // In place of the last copy, which stays when there is no room for another. Throws when the memory is damaged by now,
  // or can't change any more.
  static void KeepCopy(Database& database, const std::filesystem::path& file);

  // When the copy was made that had to be taken; 0 when there was none. All that came later is lost, and somebody is to
  // be told.
  static std::optional<int64_t> LostSince(Database& database);
  static void LossIsKnown(Database& database);
};

// All or nothing.
class Transaction {
 public:
  explicit Transaction(Database& database) : m_database(&database) { database.Run("BEGIN"); }
  ~Transaction();  // undone unless it was kept
  Transaction(const Transaction&) = delete;
  Transaction& operator=(const Transaction&) = delete;

  void Keep();

 private:
  Database* m_database;
};
