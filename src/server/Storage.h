#pragma once

#include "server/Database.h"

// The server's memory: one file that only its owner can read. Each change of its tables is one more script in
// Storage.cpp, and older files go through those they lack.
class Storage {
 public:
  // Throws when another server holds the file. A damaged one is set aside, and everything begins anew.
  static Database Open(const std::filesystem::path& file);
  // For tests: with tables of their own.
  static Database Open(const std::filesystem::path& file, std::span<const char* const> versions);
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
