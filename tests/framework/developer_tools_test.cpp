#include <gtest/gtest.h>

#include "framework/assets/DeveloperTools.h"
#include "platform/assets/AssetStore.h"
#include "support/TempFolder.h"

TEST(DeveloperTools, TheRevisionStandsInATable) {
  TempFolder folder;
  const auto revision = [&] {
    AssetStore store(AssetFiles::InFolders({folder.path}));
    AssetStore::SetBuiltIn(&store);
    return SVNRevision::GetRevisionNumber();
  };
  EXPECT_EQ(revision(), -1);
  folder.Write("SVNRevision/Revision.txt", "made by the build\r\nName,Data\r\nRevision,4711\r\n");
  EXPECT_EQ(revision(), 4711);
  folder.Write("SVNRevision/Revision.txt", "no table");
  EXPECT_EQ(revision(), -1);
}

TEST(DeveloperTools, ACommandReachesTheShellAsItIs) {
  EXPECT_EQ(CommandLine::ExecuteCommand_Mac("printf 'a \"b\"\\n'; echo $((1 + 2))"), "a \"b\"3");
  EXPECT_EQ(CommandLine::ExecuteCommand_Mac("exit 3"), "");
}
