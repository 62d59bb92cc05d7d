/*
 * Compiles folders of tables into one folder of table files. The tables of the given folders are
 * read first and then checked together, and the target is touched only if there are no faults. It
 * returns 2 for missing arguments, and 1 for faults or when Files::Replace fails.
 */
#include <cstdio>
#include <filesystem>
#include <set>
#include <string_view>

#include "data/MasterTables.h"
#include "tables/Links.h"
#include "util/Files.h"

namespace fs = std::filesystem;

// table_compiler <folders of tables> <folder of table files>
int main(int argc, char** argv) {
  if (argc < 3) {
    std::fprintf(stderr, "table_compiler <folders of CSV and JSON tables> <folder for table files>\n");
    return 2;
  }
  const std::vector<fs::path> folders(argv + 1, argv + argc - 1);
  const fs::path to = argv[argc - 1];
  TableCompiler compiler(AllMasterTableFiles(), AllTableLinks());
  for (const fs::path& from : folders) {
    // The set sorts the paths: a directory is walked in no fixed order, but rows of one table are
    // joined in the order of Add.
    std::set<fs::path> paths;
    for (const auto& entry : fs::recursive_directory_iterator(from))
      if (entry.is_regular_file()) paths.insert(entry.path());
    for (const fs::path& path : paths) {
      const auto text = Files::Read(path);
      const std::string_view read(text ? reinterpret_cast<const char*>(text->data()) : "", text ? text->size() : 0);
      compiler.Add(path.lexically_relative(from).generic_string(), read);
    }
  }
  compiler.CheckLinks();
  for (const std::string& fault : compiler.Faults()) std::fprintf(stderr, "%s\n", fault.c_str());
  if (!compiler.Faults().empty()) return 1;
  compiler.FillTranslations();

  fs::remove_all(to);  // tables that nobody writes any more
  for (const auto& [name, bytes] : compiler.Write())
    if (!Files::Replace(to / (name + ".bytes"), bytes)) return 1;
  return 0;
}
