#include "server/Storage.h"

#include <gtest/gtest.h>

#include <array>
#include <fstream>

#include "server/Calendar.h"
#include "support/TempFolder.h"

namespace {
namespace fs = std::filesystem;

class StorageTest : public testing::Test {
 protected:
  void ExpectOnlyTheOwnerCanRead() const {
    for (const auto& entry : fs::directory_iterator(file.parent_path()))
      EXPECT_EQ(entry.status().permissions() & (fs::perms::group_all | fs::perms::others_all), fs::perms::none)
          << entry;
  }

  TempFolder folder;
  const fs::path file = folder.path / "deep" / "server.db";
};
}  // namespace

TEST_F(StorageTest, BelongsToItsOwnerAndOneServer) {
  const Database held = Storage::Open(file);
  ExpectOnlyTheOwnerCanRead();
  try {
    Storage::Open(file);
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_EQ(error.what(), "Another server is running with " + file.string());
  }
}

TEST_F(StorageTest, OlderFilesAreBroughtUpToDate) {
  constexpr std::array c_versions{"CREATE TABLE player(name TEXT); INSERT INTO player VALUES('Ann')",
                                  "ALTER TABLE player ADD COLUMN age INTEGER DEFAULT 7", "CREATE TABLE"};
  Storage::Open(file, std::span(c_versions).first(1));
  // One that fails leaves nothing behind.
  EXPECT_THROW(Storage::Open(file, c_versions), DatabaseError);
  Database database = Storage::Open(file, std::span(c_versions).first(2));
  EXPECT_EQ((database.First<std::string, int>("SELECT * FROM player")), std::tuple("Ann", 7));
}

TEST_F(StorageTest, FilesOfANewerServerStayAsTheyAre) {
  constexpr std::array c_versions{"CREATE TABLE player(name TEXT)", "CREATE TABLE card(pid INTEGER)"};
  Storage::Open(file, c_versions);
  EXPECT_THROW(Storage::Open(file, std::span(c_versions).first(1)), std::runtime_error);
  EXPECT_NO_THROW(Storage::Open(file, c_versions));
}

TEST_F(StorageTest, DamagedFilesAreSetAside) {
  fs::create_directories(file.parent_path());
  std::ofstream(file) << std::string(5000, 'x');
  fs::permissions(file, fs::perms::owner_read | fs::perms::owner_write);
  EXPECT_EQ(Storage::Open(file).Get<int>("SELECT count(*) FROM player"), 0);
  EXPECT_EQ(fs::file_size(file.string() + ".damaged1"), 5000U);
  ExpectOnlyTheOwnerCanRead();

  // Damage in the middle, which only shows when the page is read.
  {
    Database database = Storage::Open(file);
    for (int i = 0; i < 2000; ++i) database.Do("INSERT INTO chat(room, line) VALUES('all', ?)", std::string(100, 'a'));
  }
  {
    std::fstream pages(file, std::ios::in | std::ios::out | std::ios::binary);
    pages.seekp(static_cast<std::streamoff>(fs::file_size(file) / 2));
    pages << std::string(9000, 'x');
  }
  EXPECT_EQ(Storage::Open(file).Get<int>("SELECT count(*) FROM chat"), 0);
  EXPECT_TRUE(fs::exists(file.string() + ".damaged2"));
}

TEST_F(StorageTest, NobodyWaitsForATimeThatWasOnlyOnAWrongClock) {
  ServerTime time;
  const int64_t now = time.Now(), year = 365 * 86400;
  Database database = Storage::Open(file);
  database.Do("INSERT INTO item(player, pid, count, moment) VALUES(1, 1, 5, ?), (1, 2, 5, ?)", now + year, now - 60);
  database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(1, 1, 1, 1, ?), (1, 1, 2, 1, ?)",
              now + year, now + 30 * 86400);
  const Calendar calendar(database, time);
  EXPECT_LE(database.Get<int64_t>("SELECT moment FROM item WHERE pid = 1"), time.Now());
  EXPECT_EQ(database.Get<int64_t>("SELECT moment FROM item WHERE pid = 2"), now - 60);
  EXPECT_EQ(database.All<int>("SELECT subject FROM purchase"), std::vector{std::tuple(2)});
}

TEST_F(StorageTest, WhatFellDueHappensAtTheNextStart) {
  ServerTime time;
  const auto count = [](Database& database) { return database.Get<int>("SELECT count(*) FROM purchase"); };
  {
    Database database = Storage::Open(file);
    Calendar(database, time).CatchUp();
    const int64_t today = Calendar::NextDay(time.Now());
    for (const int64_t until : {int64_t{0}, today, Calendar::NextDay(today), Calendar::NextDay(today + 86400 * 5)})
      database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(1, 1, ?, 1, ?)", until, until);
  }
  Database database = Storage::Open(file);
  Calendar(database, time).CatchUp();
  EXPECT_EQ(count(database), 4);
  time.WindOn(3 * 86400);
  Calendar calendar(database, time);
  calendar.CatchUp();
  EXPECT_EQ(count(database), 2);
  EXPECT_EQ(database.Get<int>("SELECT count(*) FROM due"), 1);
  EXPECT_EQ(database.Get<int64_t>("SELECT moment FROM due"), Calendar::NextDay(time.Now()));
}
