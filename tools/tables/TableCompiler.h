#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/tables/MasterTable.h"

// Which table the keys in a field lead to. 0, what lies below it, and no text lead nowhere.
struct TableLink {
  // In place of a table: the same map's other keys, or none at all.
  static constexpr std::string_view c_neighbours = "its neighbours", c_nowhere = "nowhere";

  std::string_view record, field, table;  // "price.pid" is the field of a record, or of a list of them, inside it
  std::string_view onlyIf = {};           // another field of the record
  int64_t is = 0, upTo = is;              // has one of these values
  bool isNeeded = false;                  // it has to lead somewhere
  std::string_view orTable = {};          // where it may lead as well
  std::string_view orKey = {};            // what the game knows without a table
};

struct MapAround;

// Makes table files of what people write, and finds what the game would stumble over.
class TableCompiler {
 public:
  // A file whose name ends with a slash stands for all those in that folder.
  TableCompiler(std::vector<MasterTableFile> files, std::span<const TableLink> links);

  // By its path below the folder of tables: "Quest_Table.csv". A file for another language is called like the first
  // with an ending in capital letters: "Text_Table_JP.csv". One in CSV may be a folder of several:
  // "Text_Table/world.csv".
  void Add(std::string_view path, std::string_view text);
  void CheckLinks();
  // What nobody has translated yet is shown in the first language.
  void FillTranslations();

  const std::vector<std::string>& Faults() const { return m_faults; }
  std::map<std::string, std::vector<uint8_t>> Write() const;  // by path, without extension

 private:
  struct Table {
    std::string path;
    const MasterTableFile* file;
    std::shared_ptr<void> content;
    std::set<std::string> keys{};
  };

  using FieldName = std::pair<std::string_view, std::string_view>;  // of a record, and in it

  const MasterTableFile* FindFile(std::string_view path) const;
  const Table* FindOriginal(const std::string& name, const Table& table) const;  // null for what is no translation
  void CheckRows(Table& table);
  void FindForgottenLinks(const Table& table);
  void CheckLink(const TableLink& link, const RecordInfo& record, const void* at, const MapAround& around,
                 const std::string& place);
  void Note(const std::string& place, const std::string& fault);

  std::vector<MasterTableFile> m_files;
  std::span<const TableLink> m_links;
  std::set<FieldName> m_linked;
  std::map<std::string, Table, std::less<>> m_tables;  // by path, without extension
  std::vector<std::string> m_faults;
};
