/*
 * Turns rows into the bytes of table files, lets the loader read them, and checks what the tables
 * then answer. Every test hands its files to a GamePlayer, mostly loads through Load, and reads
 * the tables through their static methods. The ship and port tables report to s_said as they load,
 * so the order of loading can be compared as one string. Several tests also hold a LogLines while
 * they act, to see which complaints are made and which are not.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingManager.h"
#include "framework/tables/MasterTable_LevelBase.h"
#include "support/GamePlayer.h"
#include "support/LogLines.h"
#include "util/ObjectStream.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
// The loader makes the table objects, so a test cannot hand them a place to write to. The fixture
// empties this before a test, and Said empties it in between.
std::string s_said;  // what tables did, in order

struct TestData_Ship : MasterDataIntKey {
  std::string name;
  FIELDS_WITH_BASE(MasterDataIntKey, name)
};
class TestTable_Ship : public MasterTableIntKey<TestData_Ship> {
  // The second argument is the name in the file's path, here Table/Ship_Table.bytes, and also the
  // name in log lines and in MissingTables.
  MASTER_TABLE(TestTable_Ship, "Ship_Table")
  void OnLoadDoneAllTables() override { s_said += "all are there; "; }

 protected:
  // The rows are in place when this is called, so Count() gives the new number.
  void onLoadTableDone() override { s_said += "ships " + std::to_string(Count()) + "; "; }
};

struct TestData_Port : MasterDataStringKey {
  int ship = 0;
  FIELDS_WITH_BASE(MasterDataStringKey, ship)
};
class TestTable_Port : public MasterTableStringKey<TestData_Port> {
  MASTER_TABLE(TestTable_Port, "Port_Table")

 protected:
  void onLoadTableDone() override { s_said += "ports " + std::to_string(Count()) + "; "; }
};

struct TestData_Rank : MasterData_LevelBase {
  FIELDS_WITH_BASE(MasterData_LevelBase)
};
class TestTable_Rank : public MasterTable_LevelBase<TestData_Rank> {
  MASTER_TABLE(TestTable_Rank, "Rank_Table")
};
DEFINE_MASTER_TABLE(TestTable_Ship)
DEFINE_MASTER_TABLE(TestTable_Port)
DEFINE_MASTER_TABLE(TestTable_Rank)

std::unique_ptr<TestData_Ship> Ship(int key, std::string name) {
  auto ship = std::make_unique<TestData_Ship>();
  ship->PID = key;
  ship->name = std::move(name);
  return ship;
}

template <class T>
std::string File(const T& rows) {
  const auto bytes = ObjectStream::Write(rows);
  // Copied by range, since the bytes may contain zeros at which a C string would end.
  return {bytes.begin(), bytes.end()};
}

// Without arguments this is a file of no rows, which still loads as an empty table. A nullptr may
// stand among the ships and becomes a null row.
template <class... T>
std::string Ships(T... ships) {
  // Filled by push_back, because unique_ptrs cannot be copied out of an initializer list.
  std::vector<std::unique_ptr<TestData_Ship>> rows;
  (rows.push_back(std::move(ships)), ...);
  return File(rows);
}

std::string Ports() {
  std::vector<TestData_Port> ports(2);
  ports[0].PID = "north";
  // An empty key still counts as a row, hence "ports 2", but GetData("") does not find it.
  ports[1].PID = "";
  return File(ports);
}

std::string Ranks(int first) {
  std::vector<TestData_Rank> ranks(3);
  for (int i = 0; i < 3; ++i) {
    ranks[static_cast<size_t>(i)].PID = first + i;
    // Ranks(1) gives the levels 1, 2 and 3, which begin at 100, 150 and 200.
    ranks[static_cast<size_t>(i)].expBegin = 100 + 50 * i;
  }
  return File(ranks);
}

class MasterTableTest : public testing::Test {
 protected:
  MasterTableTest() { s_said.clear(); }
  // Takes the text away as it returns it, so each comparison sees only what was said since the
  // last one.
  static std::string Said() { return std::exchange(s_said, {}); }
  template <class... T>
  static void Load(GamePlayer& player) {
    // This only names the tables. The reading starts with the next call and is spread over frames,
    // so nothing can be asked before the steps are done.
    AppMain::LoadSomeMasterTables({&T::StaticClass()...});
    LoadingManager::BackGroundLoadingStart();
    player.Step(30);
  }
};
}  // namespace

TEST_F(MasterTableTest, AnswersByKeyAndInOrder) {
  // The keys 5, 0, 3 are not sorted, so the order of the file can be told from an order by key.
  GamePlayer player({{"Table/Ship_Table.bytes", Ships(Ship(5, "Gull"), Ship(0, "Wreck"), Ship(3, "Tern"))},
                     {"Table/Port_Table.bytes", Ports()}});
  // Before loading the static methods give empty answers, so callers need not ask first whether
  // the table is there.
  EXPECT_EQ(TestTable_Ship::Count(), 0);
  EXPECT_EQ(TestTable_Ship::GetData(5), nullptr);
  EXPECT_EQ(TestTable_Ship::GetMD5HashString(), "");

  Load<TestTable_Ship, TestTable_Port>(player);
  EXPECT_TRUE(TestTable_Ship::IsTableLoaded());
  EXPECT_EQ(TestTable_Ship::GetData(5)->name, "Gull");
  EXPECT_EQ(TestTable_Ship::GetData(4), nullptr);
  EXPECT_EQ(TestTable_Ship::GetData(0), nullptr) << "most tables know no key 0";
  // The row with key 0 is kept, and only GetData passes over it. Iterating meets it as well.
  EXPECT_TRUE(TestTable_Ship::ContainsKey(0));
  EXPECT_TRUE(TestTable_Port::GetData("north"));
  EXPECT_EQ(TestTable_Port::GetData(""), nullptr);
  EXPECT_EQ(TestTable_Port::GetData("North"), nullptr);

  std::string names;
  TestTable_Ship::IterateTable([&](const TestData_Ship& ship) { names += ship.name + " "; });
  EXPECT_EQ(names, "Gull Wreck Tern ");
  // "Wreck" has five letters and drops out. The list holds pointers to the table's own rows, so
  // they equal those from GetData.
  const auto isLight = [](const TestData_Ship& ship) { return ship.name.size() == 4; };
  EXPECT_THAT(TestTable_Ship::GetAsDataList(isLight),
              ElementsAre(TestTable_Ship::GetData(5), TestTable_Ship::GetData(3)));
  // The hash is taken over the keys 5, 0 and 3, joined in file order with nothing between them.
  // The names do not enter into it.
  EXPECT_EQ(TestTable_Ship::GetMD5HashString(), MD5Util::ConvertToMD5Value("503"));
}

TEST_F(MasterTableTest, FindsOnlyWhatIsUnique) {
  GamePlayer player({{"Table/Ship_Table.bytes", Ships(Ship(1, "Gull"), Ship(2, "Tern"), Ship(3, "Tern"))}});
  Load<TestTable_Ship>(player);
  const auto find = [](const char* name) {
    return TestTable_Ship::Find([&](const TestData_Ship& ship) { return ship.name == name; });
  };
  // Starts after the loading, so only the lookups below can add lines.
  const LogLines log;
  EXPECT_EQ(find("Gull"), TestTable_Ship::GetData(1));
  EXPECT_TRUE(log.all.empty());
  // Two rows named Tern give null rather than the first of them, and the log tells this apart from
  // a name that no row has.
  EXPECT_EQ(find("Tern"), nullptr);
  EXPECT_EQ(find("Auk"), nullptr);
  EXPECT_THAT(log.all, ElementsAre(HasSubstr("Ship_Table has several such rows"),
                                   HasSubstr("Ship_Table has no row that was looked for")));
}

TEST_F(MasterTableTest, TakesWhatAFileHoldsBeforeItsFault) {
  // Reading stops at the first bad row and keeps those before it. With the keys 1, 2, 1, 4 the
  // second 1 ends it, so 2 rows stay and 4 is not reached. A file of another row type, or one
  // without a header, gives no table.
  const struct {
    std::string file;
    int count;  // -1 for no table
    std::string logged;
  } cases[] = {{Ships(), 0, ""},
               {Ships(Ship(1, "a"), Ship(2, "b"), Ship(1, "c"), Ship(4, "d")), 2, "ends after 2 rows"},
               {Ships(Ship(1, "a"), nullptr, Ship(3, "c")), 1, "ends after 1 rows"},
               {Ports(), -1, "TestData_Port, which doesn't belong here"},
               {"PID,name", -1, "there is no header"}};
  for (const auto& [file, count, logged] : cases) {
    GamePlayer player({{"Table/Ship_Table.bytes", file}});
    const LogLines log;
    Load<TestTable_Ship>(player);
    EXPECT_EQ(TestTable_Ship::IsTableLoaded() ? TestTable_Ship::Count() : -1, count) << logged;
    if (logged.empty())
      EXPECT_TRUE(log.all.empty());
    else
      EXPECT_THAT(log.all, ElementsAre(HasSubstr(logged)));
  }
  GamePlayer player;
  const LogLines log;
  Load<TestTable_Ship>(player);
  // The table object is made even without a file, so instance() alone does not say that there are
  // rows.
  EXPECT_TRUE(TestTable_Ship::instance());
  EXPECT_FALSE(TestTable_Ship::IsTableLoaded());
  EXPECT_TRUE(log.all.empty()) << "a file that isn't there is nobody's fault";
}

TEST_F(MasterTableTest, FindsTheLevelThatIsReached) {
  GamePlayer player({{"Table/Rank_Table.bytes", Ranks(1)}});
  EXPECT_EQ(TestTable_Rank::minLevel(), 0);
  Load<TestTable_Rank>(player);
  EXPECT_EQ(TestTable_Rank::minLevel(), 1);
  EXPECT_EQ(TestTable_Rank::maxLevel(), 3);
  EXPECT_EQ(TestTable_Rank::GetMaxLevelData()->level(), 3);
  // A level is reached from its expBegin on: 149 is still level 1 and 150 is level 2. The second
  // number caps the level, so 9999 points with a cap of 2 give 2, and with a cap of 0 give none.
  const struct {
    int points, most, level;
  } cases[] = {{99, 3, 0}, {100, 3, 1}, {149, 3, 1}, {150, 3, 2}, {9999, 3, 3}, {9999, 2, 2}, {9999, 0, 0}};
  for (const auto& [points, most, level] : cases) {
    const TestData_Rank* reached = TestTable_Rank::GetLevelData(points, most);
    // Null means that not even the first level is reached. 0 can stand for it because the levels
    // here begin at 1.
    EXPECT_EQ(reached ? reached->level() : 0, level) << points << " up to " << most;
  }
  EXPECT_EQ(TestTable_Rank::GetLevelData(9999)->level(), 3);

  TestData_Rank rank;
  rank.PID = 2;
  rank.expBegin = 100;
  rank.expNext = 150;
  rank.expEnd = 249;
  std::string checksum;
  // Appends PID, expBegin, expNext and expEnd without separators: 2, 100, 150, 249.
  rank.FillBuffersForCheckSum(checksum);
  EXPECT_EQ(checksum, "2100150249");
}

TEST_F(MasterTableTest, LoadsStepByStepAndAllAnew) {
  // Ports are named first, and the full reload below reports them in that order.
  MasterTableManager::SetAllTables({&TestTable_Port::StaticClass(), &TestTable_Ship::StaticClass()});
  GamePlayer player({{"Table/Ship_Table.bytes", Ships(Ship(5, "Gull"))}, {"Table/Port_Table.bytes", Ports()}});
  Load<TestTable_Ship>(player);
  EXPECT_EQ(Said(), "ships 1; all are there; ");
  EXPECT_FALSE(MasterTableManager::AreAllThere()) << "these were only some";
  const TestData_Ship* gull = TestTable_Ship::GetData(5);

  AppMain::ReloadAppDataAndLoadMasterTableAll();
  // The old table is dropped at once, before a single frame has passed.
  EXPECT_EQ(TestTable_Ship::Count(), 0);
  LoadingManager::BackGroundLoadingStart();
  player.Step(30);
  EXPECT_EQ(Said(), "ports 2; ships 1; all are there; ");
  EXPECT_TRUE(MasterTableManager::AreAllThere());
  // The old row still occupies its memory, so the new one is bound to have another address.
  EXPECT_NE(TestTable_Ship::GetData(5), gull);
  EXPECT_EQ(gull->name, "Gull") << "windows show it until their page has gone";

  // Steps whose tables have gone do nothing.
  AppMain::ReloadAppDataAndLoadMasterTableAll();
  EXPECT_FALSE(MasterTableManager::AreAllThere());
  Load<TestTable_Port>(player);
  // Both requests name the port table, so it reports twice. The ship table was only in the first
  // and is gone, and with it the "all are there" that it would have said.
  EXPECT_EQ(Said(), "ports 2; ports 2; ");
  EXPECT_FALSE(MasterTableManager::AreAllThere());
  EXPECT_EQ(TestTable_Ship::instance(), nullptr);
  // The list is static and would otherwise reach into later tests.
  MasterTableManager::SetAllTables({});
}

TEST_F(MasterTableTest, KnowsWhichFilesAreMissing) {
  GamePlayer player({{"Table/Port_Table.bytes", Ports()}});
  // A manager of its own, asked directly. Only the ports have a file, so the other table is named
  // as missing.
  MasterTableManager tables;
  tables.LoadTablesByTypeList({&TestTable_Port::StaticClass(), &TestTable_Ship::StaticClass()});
  LoadingManager::BackGroundLoadingStart();
  player.Step(30);
  EXPECT_EQ(tables.MissingTables(), "Ship_Table");
}
