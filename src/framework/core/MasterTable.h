#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "framework/core/OpenParam.h"
#include "platform/core/AsyncOperation.h"

class MasterTable;

// A class of tables: its name, as folders of the settings name it, and how to make the one table.
struct MasterTableClass {
  std::string_view name;
  std::unique_ptr<MasterTable> (*create)();
};

// Base of every row of the game's data. The server compares checksums over these texts.
class MasterData {
 public:
  virtual ~MasterData() = default;
  virtual void FillBuffersForCheckSum(std::string& sb) const = 0;
};

// Base of the tables of the game's data, such as cards, stages and texts. Once loaded they don't change.
class MasterTable {
 public:
  virtual ~MasterTable() = default;

  virtual const MasterTableClass& Class() const = 0;
  virtual void Release() = 0;
  virtual void OnLoadDoneAllTables() {}
  // A step of the loading queue.
  virtual std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs& args) = 0;

 protected:
  virtual std::string tableName() const = 0;  // of its file, without folder and extension
};
