#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/tables/MasterRows.h"
#include "framework/tables/MasterTable.h"
#include "util/MD5Util.h"

// A row found by its key.
template <class K>
class MasterDataT : public MasterData {
 public:
  K PID{};
  FIELDS(PID)

  void FillBuffersForCheckSum(std::string& sb) const override { AppendChecksum(sb, PID); }
};
using MasterDataIntKey = MasterDataT<int>;
using MasterDataStringKey = MasterDataT<std::string>;

// A table of rows of one kind. Anybody may ask it through the static operations; while it isn't loaded there is nothing
// in it. Rows are held by plain pointers: after a reload the old ones last until the next page change.
template <class K, class T>
class MasterTableT : public MasterTable {
 public:
  using Rows = MasterRows<K, T>;
  using Key = typename Rows::Key;
  using FileRows = std::vector<std::unique_ptr<T>>;

  ~MasterTableT() override { Release(); }

  static MasterTableT* instance() { return s_instance; }
  static int Count() { return static_cast<int>(Loaded()->Size()); }
  static bool IsTableLoaded() { return s_instance && s_instance->m_dicTable; }
  static bool ContainsKey(Key key) { return Loaded()->Find(key); }  // also a key that may not be looked up
  static const T* GetData(Key key) { return s_instance ? s_instance->Get(key) : nullptr; }
  // The one row that matches; null, with a line in the log, when there is none or more than one.
  static const T* Find(const std::function<bool(const T&)>& predicate);
  // In the order of the file.
  static std::vector<const T*> GetAsDataList(const std::function<bool(const T&)>& predicate = {});
  static void IterateTable(const std::function<void(const T&)>& fn) {
    for (const auto& row : *Loaded()) fn(*row);
  }
  static std::string GetMD5HashString();

  void Release() override {
    SetRows(nullptr);
    if (s_instance == this) s_instance = nullptr;
  }
  bool IsThere() const override { return m_dicTable != nullptr; }
  std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs&) override {
    SetRows(ReadRows(GetPath()));
    onLoadTableDone();
    return nullptr;
  }

 protected:
  explicit MasterTableT(std::shared_ptr<Rows> rows = nullptr) : m_dicTable(std::move(rows)) { s_instance = this; }
  virtual void onLoadTableDone() {}
  virtual bool IsValidateKey(Key key) const = 0;

  static std::shared_ptr<Rows> CurrentRows() { return s_instance ? s_instance->m_dicTable : nullptr; }
  T* Get(Key key) const { return m_dicTable && IsValidateKey(key) ? m_dicTable->Find(key) : nullptr; }

  // Null when there is no such file or it is damaged. A missing row and a key that was there before end the table.
  static std::shared_ptr<Rows> ReadRows(const std::string& path);
  void SetRows(std::shared_ptr<Rows> rows) {
    if (m_dicTable) KeepForThisPage(m_dicTable);
    m_dicTable = std::move(rows);
  }

  std::shared_ptr<Rows> m_dicTable;  // null until it is loaded, and when that failed

 private:
  static std::shared_ptr<const Rows> Loaded() {
    static const auto s_none = std::make_shared<const Rows>();
    return IsTableLoaded() ? s_instance->m_dicTable : s_none;
  }

  static inline MasterTableT* s_instance = nullptr;
};

template <class T>
class MasterTableIntKey : public MasterTableT<int, T> {
 protected:
  bool IsValidateKey(int key) const override { return key > 0; }
  int GetLastKey() const {
    return this->m_dicTable && !this->m_dicTable->IsEmpty() ? (*std::prev(this->m_dicTable->end()))->PID : 0;
  }
};

template <class T>
class MasterTableStringKey : public MasterTableT<std::string, T> {
 protected:
  using MasterTableT<std::string, T>::MasterTableT;
  bool IsValidateKey(std::string_view key) const override { return !key.empty(); }
};

template <class K, class T>
const T* MasterTableT<K, T>::Find(const std::function<bool(const T&)>& predicate) {
  if (!IsTableLoaded()) return nullptr;
  const auto found = GetAsDataList(predicate);
  if (found.size() == 1) return found[0];
  LogFault(s_instance->tableName(), found.empty() ? "has no row that was looked for" : "has several such rows");
  return nullptr;
}

template <class K, class T>
std::vector<const T*> MasterTableT<K, T>::GetAsDataList(const std::function<bool(const T&)>& predicate) {
  std::vector<const T*> list;
  for (const auto& row : *Loaded())
    if (!predicate || predicate(*row)) list.push_back(row.get());
  return list;
}

template <class K, class T>
std::string MasterTableT<K, T>::GetMD5HashString() {
  if (!IsTableLoaded()) return {};
  std::string text;
  for (const auto& row : *Loaded()) row->FillBuffersForCheckSum(text);
  return MD5Util::ConvertToMD5Value(text);
}

template <class K, class T>
std::shared_ptr<MasterRows<K, T>> MasterTableT<K, T>::ReadRows(const std::string& path) {
  FileRows read;
  if (!ReadFile(path, ValueOf<FileRows>(), &read)) return nullptr;
  auto rows = std::make_shared<Rows>();
  rows->Reserve(read.size());
  for (auto& row : read) {
    if (row && rows->Add(std::move(row))) continue;
    LogFault(path, "ends after " + std::to_string(rows->Size()) + " rows: the next is missing or has a key again");
    break;
  }
  return rows;
}
