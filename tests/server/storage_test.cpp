/*
 * Checks that a server's database survives what can happen to its file and to the clock.
 * Storage::Open creates the file, brings it up to date, puts a whole copy in the place of a
 * damaged file and keeps the damaged one beside it under a number. InterruptedStorageTest saves a
 * folder in good order and repeats openings from it that die midway or run out of room. The last
 * tests pair Calendar with ServerTime: making a Calendar corrects times that cannot be right, and
 * CatchUp does what fell due in the meantime. A database must be closed before its file is opened
 * again.
 */
#include "server/Storage.h"

#include <gtest/gtest.h>

#include <array>
#include <fstream>

#include "server/Calendar.h"
#include "server/Days.h"
#include "support/DyingProcess.h"
#include "support/FullDisk.h"
#include "support/TempFolder.h"
#include "util/DateTime.h"

namespace {
namespace fs = std::filesystem;

class StorageTest : public testing::Test {
 protected:
  // Looks at everything in the folder and not just at the database, because copies and files set
  // aside hold the same data.
  void ExpectOnlyTheOwnerCanRead() const {
    for (const auto& entry : fs::directory_iterator(file.parent_path()))
      EXPECT_EQ(entry.status().permissions() & (fs::perms::group_all | fs::perms::others_all), fs::perms::none)
          << entry;
  }

  // One of those things that a player would miss. There is more beside it, so that damage hits something.
  static void Add(Database& database, const std::string& line) {
    Transaction transaction(database);
    for (int i = 0; i < 300; ++i) database.Do("INSERT INTO chat(room, line) VALUES('all', ?)", std::string(100, 'x'));
    database.Do("INSERT INTO chat(room, line) VALUES('one', ?)", line);
    transaction.Keep();
  }
  // All of these, and whether the player is to hear that something is missing.
  static std::string Tell(Database& database) {
    // With one line "Ann" this gives "Ann " when nothing is missing and "Ann since then" after a
    // restored copy. A loss without a time means that nothing could be restored, which reads
    // "everything lost".
    std::string told;
    for (const auto& [line] : database.All<std::string>("SELECT line FROM chat WHERE room = 'one' ORDER BY id"))
      told += line + ' ';
    if (const auto since = Storage::LostSince(database)) told += *since ? "since then" : "everything lost";
    return told;
  }
  // In the middle, where it only shows when the page is read.
  static void Damage(const fs::path& file) {
    // Opening for reading as well as writing keeps the rest of the file, where writing alone would
    // empty it. With pages of 4096 bytes, 9000 bytes cover at least one page completely, wherever
    // they begin.
    std::fstream pages(file, std::ios::in | std::ios::out | std::ios::binary);
    pages.seekp(static_cast<std::streamoff>(fs::file_size(file) / 2));
    pages << std::string(9000, 'x');
  }

  TempFolder folder;
  // The folder "deep" does not exist at first, so opening has to create it, and tests can remove
  // or replace it as a whole.
  const fs::path file = folder.path / "deep" / "server.db";
};
}  // namespace

TEST_F(StorageTest, BelongsToItsOwnerAndOneServer) {
  // Stays open for the whole test, since the second opening must fail because of it.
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
  // Each entry leads from one version to the next, and the third is broken on purpose. If the
  // failed opening left the new column behind without counting its version, the next one would run
  // ALTER TABLE again and fail on a column that is already there.
  constexpr std::array c_versions{"CREATE TABLE player(name TEXT); INSERT INTO player VALUES('Ann')",
                                  "ALTER TABLE player ADD COLUMN age INTEGER DEFAULT 7", "CREATE TABLE"};
  Storage::Open(file, std::span(c_versions).first(1));
  // One that fails leaves nothing behind.
  EXPECT_THROW(Storage::Open(file, c_versions), DatabaseError);
  Database database = Storage::Open(file, std::span(c_versions).first(2));
  EXPECT_EQ((database.First<std::string, int>("SELECT * FROM player")), std::tuple("Ann", 7));
}

TEST_F(StorageTest, WhoeverStillHasAnInvitationCanFollowIt) {
  {
    // Stops at version 15, where invitations are still only mails, so that the opening below has
    // to carry them over. The block closes the file before that.
    Database older = Storage::Open(file, Storage::Versions().first(15));
    // Player 1 leads union 7, and 2 leads 8.
    older.Run(R"(
      INSERT INTO union_member(player, union_no, grade) VALUES(1, 7, 2), (2, 8, 2), (3, 9, 2), (4, 7, 0), (5, 9, 0);
      INSERT INTO mail(player, type, leads_to, is_received, sender, title, text, moment) VALUES
        (3, 2, 7, 1, '', '', '', 0), (3, 2, 7, 0, '', '', '', 0), -- invited anew
        (4, 2, 7, 0, '', '', '', 0), (4, 2, 8, 0, '', '', '', 0), -- is in 7 by now
        (5, 2, 7, 0, '', '', '', 0), (5, 2, 8, 1, '', '', '', 0), -- blocked by 1, and has said no to 2
        (6, 2, 8, 0, '', '', '', 0), (6, 2, 10, 0, '', '', '', 0), -- nobody leads 10 any more
        (6, 0, 7, 0, '', '', '', 0);                              -- no invitation
      INSERT INTO union_invitation(union_no, player) VALUES(8, 6);
      INSERT INTO friend(player, other, type) VALUES(1, 5, 4))");
  }
  Database database = Storage::Open(file, Storage::Versions());
  // Player 3 keeps the newer invitation to 7, and 4 keeps only the one to 8, being a member of 7.
  // Player 5 has none left. Player 6 was already listed for 8 and must not appear twice.
  EXPECT_EQ((database.All<int, int>("SELECT player, union_no FROM union_invitation ORDER BY player, union_no")),
            (std::vector{std::tuple(3, 7), std::tuple(4, 8), std::tuple(6, 8)}));
}

TEST_F(StorageTest, FilesOfANewerServerStayAsTheyAre) {
  constexpr std::array c_versions{"CREATE TABLE player(name TEXT)", "CREATE TABLE card(pid INTEGER)"};
  Storage::Open(file, c_versions);
  // The file has seen two versions and this server knows one, so it refuses. If it had changed the
  // file's version on the way, the opening below would run CREATE TABLE a second time and throw.
  EXPECT_THROW(Storage::Open(file, std::span(c_versions).first(1)), std::runtime_error);
  EXPECT_NO_THROW(Storage::Open(file, c_versions));
}

TEST_F(StorageTest, TheLastWholeOneTakesThePlaceOfADamagedOne) {
  // The accidents follow one another in the same folder, so the number set aside runs up from 1 to
  // 4. An emptied or missing file leaves nothing worth keeping, and the number stays at 4.
  const struct {
    const char* what;
    std::function<void()> happen;
    int aside;  // as many files are kept for somebody who can repair them
  } c_accidents[] = {
      {"a page", [&] { Damage(file); }, 1},
      {"all of it", [&] { std::ofstream(file) << std::string(5000, 'x'); }, 2},
      {"the second half", [&] { fs::resize_file(file, fs::file_size(file) / 2); }, 3},
      {"an index that has lost a row",
       [&] {
         // Takes the index out of the schema and remembers its row in another table. The second
         // connection reads the schema anew, adds a line that the index never hears of, and puts
         // the index back. Every page can still be read, but table and index no longer agree.
         Database(file).Run(
             "PRAGMA writable_schema=ON; CREATE TABLE apart AS SELECT * FROM sqlite_schema WHERE name = 'chat_room';"
             "DELETE FROM sqlite_schema WHERE name = 'chat_room'");
         Database(file).Run(
             "PRAGMA writable_schema=ON; INSERT INTO chat(room, line) VALUES('one', 'Cid');"
             "INSERT INTO sqlite_schema SELECT * FROM apart");
       },
       4},
      {"emptied", [&] { fs::resize_file(file, 0); }, 4},
      {"gone", [&] { fs::remove(file); }, 4},
  };
  {
    Database database = Storage::Open(file);
    Add(database, "Ann");
  }
  for (const auto& [what, happen, aside] : c_accidents) {
    SCOPED_TRACE(what);
    {
      Database database = Storage::Open(file);
      // Settles the loss of the round before, so that the one found below comes from this round's
      // accident.
      Storage::LossIsKnown(database);
      // Bob comes after this opening and is missing from the copy, so only Ann is expected back.
      // The block closes the database before the accident.
      Add(database, "Bob");
    }
    happen();
    Database database = Storage::Open(file);
    EXPECT_EQ(Tell(database), "Ann since then");
    EXPECT_NEAR(static_cast<double>(*Storage::LostSince(database)), time(nullptr), 60);
    EXPECT_EQ(fs::exists(file.string() + ".damaged" + std::to_string(aside)), true);
    EXPECT_EQ(fs::exists(file.string() + ".damaged" + std::to_string(aside + 1)), false);
    ExpectOnlyTheOwnerCanRead();
  }
}

TEST_F(StorageTest, WithoutAWholeOneEverythingBeginsAnew) {
  // Nothing has been opened yet, so the test makes the folder itself. Both the file and its whole
  // copy are unreadable here.
  fs::create_directories(file.parent_path());
  for (const char* damaged : {"server.db", "server.db.whole"})
    std::ofstream(file.parent_path() / damaged) << std::string(5000, 'x');
  Database database = Storage::Open(file);
  EXPECT_EQ(Tell(database), "everything lost");
  // The damaged file is kept at its full size, although a new database has taken its place.
  EXPECT_EQ(fs::file_size(file.string() + ".damaged1"), 5000U);
}

// However a start is interrupted, the next one goes as if nothing had been.
class InterruptedStorageTest : public StorageTest {
 protected:
  // A state in which a start may find the files, made by `happens`, and what Tell must say after a
  // complete start from there, whether or not an earlier one was cut short.
  struct Beginning {
    const char *name, *result;
    std::function<void()> happens;
  };
  const std::vector<Beginning> beginnings{
      {"the first start", "", [&] { fs::remove_all(file.parent_path()); }},
      {"all is well", "Ann ", [] {}},
      {"damage", "Ann since then", [&] { Damage(file); }},
      {"damage without a copy", "everything lost",
       [&] {
         Damage(file);
         fs::remove(file.string() + ".whole");
       }},
  };

  InterruptedStorageTest() {
    {
      Database database = Storage::Open(file);
      Add(database, "Ann");
    }
    // The second opening is needed because Ann was added after the first. Only now is there a
    // whole copy with her in it, and the saved folder contains both files.
    Storage::Open(file);
    fs::copy(file.parent_path(), folder.path / "whole");
  }
  void Begin(const Beginning& beginning) {
    Put(folder.path / "whole");
    beginning.happens();
  }
  void Put(const fs::path& files) {
    fs::remove_all(file.parent_path());
    // A start that dies very early has not made the folder yet. Then nothing was saved for that
    // moment, and the absence itself is what gets restored.
    if (fs::exists(files)) fs::copy(files, file.parent_path());
  }
  void ExpectToGoOn(const Beginning& beginning) {
    Database database = Storage::Open(file);
    EXPECT_EQ(Tell(database), beginning.result);
    // One accident sets one file aside, even when the start that did so was interrupted and had to
    // be repeated.
    EXPECT_FALSE(fs::exists(file.string() + ".damaged2"));
  }
};

TEST_F(InterruptedStorageTest, MayDieAtAnyMoment) {
  for (const Beginning& beginning : beginnings) {
    int moments = 0;
    const auto left = [&](int moment) { return folder.path / beginning.name / std::to_string(moment); };
    // fs::copy makes only the last folder of its target, so the one above the numbered folders has
    // to be there first.
    fs::create_directory(folder.path / beginning.name);
    Begin(beginning);
    DyingProcess::Run([&] { Storage::Open(file); },
                      [&] {
                        if (fs::exists(file.parent_path())) fs::copy(file.parent_path(), left(moments));
                        ++moments;
                      });
    // Makes sure that the opening was really caught at several moments, as the loop below would
    // pass without looking at anything if there were none.
    EXPECT_GT(moments, 5);
    for (int moment = 0; moment < moments; ++moment) {
      SCOPED_TRACE(left(moment));
      Put(left(moment));
      ExpectToGoOn(beginning);
    }
  }
}

TEST_F(InterruptedStorageTest, MayFindTheDiskFull) {
  for (const Beginning& beginning : beginnings) {
    // Eight sizes, from 0 to 350,000 bytes, so that the room gives out at different steps of the
    // opening.
    for (rlim_t room = 0; room < 400'000; room += 50'000) {
      SCOPED_TRACE(std::string(beginning.name) + ", room for " + std::to_string(room));
      Begin(beginning);
      try {
        // Lives only inside the try block, so there is room again for the opening that has to
        // succeed. This one may succeed or throw, and neither decides the test.
        const FullDisk disk(room);
        Storage::Open(file);
      } catch (const std::runtime_error&) {
      }
      ExpectToGoOn(beginning);
    }
  }
}

TEST_F(StorageTest, NobodyWaitsForATimeThatWasOnlyOnAWrongClock) {
  ServerTime time;
  const int64_t now = time.Now(), year = 365 * 86400;
  Database database = Storage::Open(file);
  database.Do("INSERT INTO item(player, pid, count, moment) VALUES(1, 1, 5, ?), (1, 2, 5, ?)", now + year, now - 60);
  database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(1, 1, 1, 1, ?), (1, 1, 2, 1, ?)",
              now + year, now + 30 * 86400);
  // Ann was here in three days, bought what there is once a day, and asked a neighbour who was about to answer.
  const int64_t later = now + 3 * 86400;
  database.Do("INSERT INTO player(no, key, code, last_login) VALUES(2, 'Ann', 'Ann', ?)", later);
  database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(2, 1, 3, 1, ?)", later);
  const int today = Days::Of(now);
  // The two days ahead are added to yesterday's row, which makes 1 + 1 + 1 = 3 below. Today has no
  // row then, and day 0 stays as it is.
  for (const int day : {0, today - 1, today + 3, today + 4})
    database.Do("INSERT INTO deed(player, deed, day, subject, count) VALUES(2, 1, ?, 0, 1)", day);
  Calendar::Plan(database, later, eDue::NeighboursAnswer, 2);
  // Nothing else runs between the rows above and the checks below, so the corrections belong to
  // the making of the calendar.
  const Calendar calendar(database, time);
  EXPECT_LE(database.Get<int64_t>("SELECT moment FROM item WHERE pid = 1"), time.Now());
  EXPECT_EQ(database.Get<int64_t>("SELECT moment FROM item WHERE pid = 2"), now - 60);
  // The purchase that ends in 30 days stays. The one that ends in a year goes, and so does Ann's,
  // which ends at her own impossible login.
  EXPECT_EQ(database.All<int>("SELECT subject FROM purchase"), std::vector{std::tuple(2)});
  EXPECT_LE(database.Get<int64_t>("SELECT last_login FROM player"), time.Now());
  EXPECT_EQ((database.All<int, int>("SELECT day, count FROM deed ORDER BY day")),
            (std::vector{std::tuple(0, 1), std::tuple(today - 1, 3)}));
  EXPECT_LE(database.Get<int64_t>("SELECT moment FROM due WHERE what = ?", eDue::NeighboursAnswer), time.Now());
}

// Ann was here on the evening of the 5th, and has had what there is once on that day.
TEST_F(StorageTest, AStartWithAClockThatIsBehindPaysNothingTwice) {
  // goesOnAt is the time that the server works with once the calendar is made, and isPaid tells
  // whether the purchase is still on record. A clock 21 hours behind is moved up to the last
  // login, and so is one from the year 2000, but one exactly three days behind is believed and the
  // purchase goes.
  const struct {
    const char *clock, *goesOnAt;
    bool isPaid;
  } c_starts[] = {
      {"2027-05-05T20:00:01", "2027-05-05T20:00:01", true},  {"2027-05-05T19:59:58", "2027-05-05T20:00:00", true},
      {"2027-05-04T23:00:00", "2027-05-05T20:00:00", true},   // another time zone
      {"2000-01-01T00:00:00", "2027-05-05T20:00:00", true},   // the battery is empty
      {"2027-05-02T20:00:00", "2027-05-02T20:00:00", false},  // it had been set on
  };
  const auto at = [](const char* moment) {
    return (DateTime::Parse(moment)->ticks - Clock::c_unixEpoch) / Clock::c_ticksPerSecond;
  };
  for (const auto& [clock, goesOnAt, isPaid] : c_starts) {
    SCOPED_TRACE(clock);
    Clock::Replace([now = DateTime::Parse(clock)->ticks] { return now; }, [](int64_t) { return int64_t{0}; });
    fs::remove_all(file.parent_path());
    Database database = Storage::Open(file);
    database.Do("INSERT INTO player(no, key, code, last_login) VALUES(1, 'Ann', 'Ann', ?)", at("2027-05-05T20:00:00"));
    database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(1, 1, 1, 1, ?)",
                at("2027-05-06T00:00:00"));
    // Made after the clock was replaced, so that it starts from the moment under test. The
    // calendar may then move it forward.
    ServerTime time;
    const Calendar calendar(database, time);
    EXPECT_EQ(time.Now(), at(goesOnAt));
    EXPECT_EQ(database.Get<bool>("SELECT 1 FROM purchase"), isPaid);
  }
  Clock::Replace({});
}

TEST(ServerTime, GoesOnWhateverTheClockOnTheWallShows) {
  constexpr int64_t c_second = Clock::c_ticksPerSecond, c_hour = 3600 * c_second;
  int64_t wall = Clock::c_unixEpoch + 1'000'000 * c_second, uptime = 5 * c_second;
  Clock::Replace([&] { return wall; }, {}, [&] { return uptime; });
  const ServerTime time;
  EXPECT_EQ(time.Now(), 1'000'000);
  // The wall clock goes back an hour, on by a day, and then stays, with 60 seconds passing after
  // each. It ends at 1,082,980, while the time counted by uptime is 1,000,000 + 3 * 60 =
  // 1,000,180.
  for (const int64_t set : {-c_hour, 24 * c_hour, int64_t{0}}) {
    wall += set;
    wall += 60 * c_second;
    uptime += 60 * c_second;
  }
  EXPECT_EQ(time.Now(), 1'000'180);
  // The replacements refer to local variables, so they have to go before this test returns.
  Clock::Replace({});
}

TEST_F(StorageTest, WhatFellDueHappensAtTheNextStart) {
  ServerTime time;
  const auto count = [](Database& database) { return database.Get<int>("SELECT count(*) FROM purchase"); };
  {
    Database database = Storage::Open(file);
    Calendar(database, time).CatchUp();
    const int64_t today = Calendar::NextDay(time.Now());
    // The ends are none at all, the next midnight, the one after it, and one six days after the
    // first. Zero means that a purchase never ends, so CatchUp leaves it alone.
    for (const int64_t until : {int64_t{0}, today, Calendar::NextDay(today), Calendar::NextDay(today + 86400 * 5)})
      database.Do("INSERT INTO purchase(player, what, subject, count, until) VALUES(1, 1, ?, 1, ?)", until, until);
  }
  Database database = Storage::Open(file);
  Calendar(database, time).CatchUp();
  EXPECT_EQ(count(database), 4);
  // Three days on, the two nearest midnights have passed. What remains is the purchase without an
  // end and the one furthest away.
  time.WindOn(3 * 86400);
  Calendar calendar(database, time);
  calendar.CatchUp();
  EXPECT_EQ(count(database), 2);
  // However many days were missed, there is one entry for the next change of day and not one for
  // each.
  EXPECT_EQ(database.Get<int>("SELECT count(*) FROM due"), 1);
  EXPECT_EQ(database.Get<int64_t>("SELECT moment FROM due"), Calendar::NextDay(time.Now()));
}

TEST_F(StorageTest, NothingIsKeptForThoseWhoAreGone) {
  ServerTime time;
  Database database = Storage::Open(file);
  Calendar calendar(database, time);
  const int64_t today = Calendar::NextDay(time.Now());
  for (const int days : {0, 6, 8}) {
    database.Do("INSERT INTO player(key, code, last_login) VALUES(?1, ?1, ?2)", days, today - days * 86400);
    // LastId refers to the player inserted just before, so no other insert may come between.
    database.Do("INSERT INTO reply(player, request, sent, messages) VALUES(?, 1, 1, 'yes')", database.LastId());
    // The player column holds `days` here and not the player's number, so the 8 expected below is
    // the row for eight days. Its end is one day after `today`, while the others end seven days
    // and one day before.
    database.Do("INSERT INTO transfer(player, key, until) VALUES(?1, ?1, ?2)", days, today + (days - 7) * 86400);
  }
  // After this the logins are less than 1, less than 7 and at least 8 days old, and only the last
  // player's reply goes.
  time.WindOn(86400);
  calendar.CatchUp();
  EXPECT_EQ(database.All<int>("SELECT player FROM reply"), (std::vector{std::tuple(1), std::tuple(2)}));
  EXPECT_EQ(database.All<int>("SELECT player FROM transfer"), std::vector{std::tuple(8)});
}
