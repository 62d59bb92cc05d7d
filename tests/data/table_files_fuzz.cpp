// Reads whatever comes to mind as every file of tables there is. To look for something new:
//
//   cmake --preset fuzz && ninja -C build/fuzz content table_files_fuzz && mkdir -p build/corpus
//   build/fuzz/tests/table_files_fuzz -max_len=20000 -max_total_time=900 build/corpus build/fuzz/content/Table
//
// What it finds belongs into a test.
#include <cstdlib>

#include "data/MasterTables.h"
#include "util/ObjectStream.h"

// What can be read is written, and reads as the same again.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const std::vector<MasterTableFile> files = AllMasterTableFiles();
  for (const MasterTableFile& file : files) {
    const auto once = file.make(), twice = file.make();
    try {
      ObjectStream::ReadValue({data, size}, *file.content, once.get());
    } catch (const std::runtime_error&) {
      continue;
    }
    ObjectStream::ReadValue(ObjectStream::WriteValue(*file.content, once.get()), *file.content, twice.get());
    std::string first, second;
    DumpValue(first, *file.content, once.get());
    DumpValue(second, *file.content, twice.get());
    if (first != second) std::abort();
  }
  return 0;
}
