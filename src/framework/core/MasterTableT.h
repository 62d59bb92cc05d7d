#pragma once

#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/core/MasterTable.h"
#include "framework/core/Unwritten.h"

// A row found by its key.
template <class K>
class MasterDataT : public MasterData {
 public:
  K PID{};
  void FillBuffersForCheckSum(std::string&) const override { Unwritten(); }
};
using MasterDataIntKey = MasterDataT<int>;
using MasterDataStringKey = MasterDataT<std::string>;

// A table of rows of one kind. Anybody may ask it through the static operations; while it isn't loaded there is nothing
// in it. Rows are held by plain pointers: after a reload the old ones last until the next page change.
template <class K, class T>
class MasterTableT : public MasterTable {
 public:
  static MasterTableT* instance() { return s_instance; }
  static int Count() { return Unwritten(); }
  static bool IsTableLoaded() { return Unwritten(); }
  static bool ContainsKey(const K&) { return Unwritten(); }  // also a key that may not be looked up
  static const T* GetData(const K&) { return Unwritten(); }
  // The one row that matches; null, with a line in the log, when there is none or more than one.
  static const T* Find(const std::function<bool(const T&)>&) { return Unwritten(); }
  // In the order of the file.
  static std::vector<const T*> GetAsDataList(const std::function<bool(const T&)>& = {}) { return Unwritten(); }
  static void IterateTable(const std::function<void(const T&)>&) { Unwritten(); }
  static std::string GetMD5HashString() { return Unwritten(); }

  void Release() override { Unwritten(); }
  std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs&) override { return Unwritten(); }
  bool ReloadTable() { return Unwritten(); }

 protected:
  MasterTableT() { s_instance = this; }
  virtual void onLoadTableDone() {}
  virtual bool IsValidateKey(const K& k) const = 0;

 private:
  static inline MasterTableT* s_instance = nullptr;
};

template <class T>
class MasterTableIntKey : public MasterTableT<int, T> {
 protected:
  bool IsValidateKey(const int& k) const override { return k > 0; }
  int GetLastKey() const { return Unwritten(); }
};

template <class T>
class MasterTableStringKey : public MasterTableT<std::string, T> {
 protected:
  bool IsValidateKey(const std::string& k) const override { return !k.empty(); }
};
