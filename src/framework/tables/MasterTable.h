#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/base/OpenParam.h"
#include "framework/tables/Forward.h"
#include "platform/core/AsyncOperation.h"
#include "util/Fields.h"
#include "util/Ref.h"

class MasterTable;

// A file of the game's data and what lies in it.
struct MasterTableFile {
  std::string_view name;  // without folder and extension
  const ValueInfo* content;
  std::shared_ptr<void> (*make)();  // one without any content

  template <class T>
  static constexpr MasterTableFile Of(std::string_view name) {
    return {name, &ValueOf<T>(), []() -> std::shared_ptr<void> { return std::make_shared<T>(); }};
  }
};

// What is known of a table before it exists.
struct MasterTableClass {
  std::string_view name;  // as folders of the settings name it
  MasterTableFile file;
  std::shared_ptr<MasterTable> (*create)();
};

// Base of every row of the game's data. The server compares checksums over these texts.
class MasterData {
 public:
  virtual ~MasterData() = default;
  virtual void FillBuffersForCheckSum(std::string& sb) const = 0;
};

// Base of the tables of the game's data, such as cards, stages and texts. Once loaded they don't change.
class MasterTable : public RefTarget {
 public:
  virtual const MasterTableClass& Class() const = 0;
  virtual void Release() = 0;
  virtual bool IsThere() const = 0;  // its file has been read
  // All tables are there: this is when records are linked to those of other tables.
  virtual void OnLoadDoneAllTables() {}
  // A step of the loading queue.
  virtual std::shared_ptr<AsyncOperation> doLoadTable(const OpenArgs& args) = 0;

  // Both also for files that belong to a table without being one.
  // False when there is no such file, and when it is damaged, with a line in the log.
  static bool ReadFile(std::string_view path, const ValueInfo& value, void* to);
  // Windows may still show rows of a table that has been loaded anew. They last until their page has gone.
  static void KeepForThisPage(std::shared_ptr<const void> rows);

 protected:
  virtual std::string tableName() const { return std::string(Class().file.name); }
  std::string GetPath() const;

  static void LogFault(const std::string& table, std::string_view fault);

 private:
  friend class MasterTableManager;
  static inline std::vector<std::shared_ptr<const void>> s_oldRows;
};

// In a class of tables, its name and its file: MASTER_TABLE(MasterTable_Card, "Card_Table")
#define MASTER_TABLE(Self, fileName)                       \
 public:                                                   \
  static constexpr std::string_view c_fileName = fileName; \
  static const MasterTableClass& StaticClass();            \
  const MasterTableClass& Class() const override;

// In one .cpp. Whoever only includes a table doesn't compile how it is read.
#define DEFINE_MASTER_TABLE(Self) MASTER_TABLE_FUNCTIONS(Self, )
#define MASTER_TABLE_FUNCTIONS(Self, linkage)                                       \
  linkage const MasterTableClass& Self::StaticClass() {                             \
    static constexpr MasterTableClass s_class{                                      \
        #Self, MasterTableFile::Of<FileRows>(c_fileName),                           \
        []() -> std::shared_ptr<MasterTable> { return std::make_shared<Self>(); }}; \
    return s_class;                                                                 \
  }                                                                                 \
  linkage const MasterTableClass& Self::Class() const {                             \
    return StaticClass();                                                           \
  }
