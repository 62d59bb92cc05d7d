/*
 * Feeds small CSV and JSON tables to TableCompiler and checks both the files it makes and the
 * faults it names. The record types at the top exist for these tests, and c_links tells the
 * compiler which of their fields point into which tables. Good input is written, read back through
 * ObjectStream and compared as a dump, while bad input is compared by the exact words and order of
 * its faults.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/tables/MasterTableT.h"
#include "tables/TableCompiler.h"
#include "util/ObjectStream.h"

using testing::ElementsAre;

namespace {
// Numbered from 1, and a cell may hold the name or the number: the first test writes Tool once as
// a word and once as 2.
enum class eKind : int { Food = 1, Tool = 2, Ring = 3 };
}  // namespace
ENUM_NAMES(eKind, Food, Tool, Ring)

namespace {
// What pid means depends on kind. For Tool and Ring the links check it against Shop_Table, for
// Food they leave it alone, so pid 999 passes in Extra/a, where kind stays Food.
struct Prize {
  eKind kind = eKind::Food;
  int pid = 0;
  FIELDS(kind, pid)
};
struct Shop : MasterDataIntKey {
  std::string name;
  eKind kind = eKind::Food;
  bool isOpen = true;
  float price = 0;
  uint8_t size = 0;
  std::vector<int> next;
  std::vector<std::string> lines;
  FIELDS_WITH_BASE(MasterDataIntKey, name, kind, isOpen, price, size, next, lines)
};
// Both lists hold a Prize, yet a pid in steps is looked up in Level_Table through its own link,
// while one in prizes follows the link of Prize.
struct Quest : MasterDataIntKey {
  std::vector<Prize> prizes, steps;
  FIELDS_WITH_BASE(MasterDataIntKey, prizes, steps)
};
struct Level : MasterDataIntKey {
  int expBegin = 0, expNext = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, expBegin, expNext)
};
struct Stop {
  int shop = 0;
  std::vector<int> ways;
  FIELDS(shop, ways)
};
// No entry of c_links covers these fields. The tests expect a fault for ownerPID, and for motto
// when it holds the PID of a text, but none for rig with a plain word.
struct Ship : MasterDataIntKey {
  int ownerPID = 0;
  std::string motto, rig;
  FIELDS_WITH_BASE(MasterDataIntKey, ownerPID, motto, rig)
};
struct Word : MasterDataStringKey {
  std::string text;
  FIELDS_WITH_BASE(MasterDataStringKey, text)
};
template <class T>
using Rows = std::vector<std::unique_ptr<T>>;

// A link can name a nested field by its path, hold only for some kinds, lead to the keys beside
// the row (c_neighbours) or declare that a field is no reference (c_nowhere). Stop.shop is needed,
// so a stop that leaves it at 0 is a fault.
constexpr TableLink c_links[] = {
    {"Shop", "next", "Shop_Table"},
    {"Shop", "name", "Text_Table"},
    {"Prize", "pid", "Shop_Table", "kind", static_cast<int>(eKind::Tool), static_cast<int>(eKind::Ring)},
    {"Quest", "steps.pid", "Level_Table"},
    {"Stop", "ways", TableLink::c_neighbours},
    {"Word", "text", TableLink::c_nowhere},
    {.record = "Stop", .field = "shop", .table = "Shop_Table", .isNeeded = true}};

TableCompiler Compile(const std::map<std::string, std::string>& tables) {
  // The name that ends in a slash stands for a folder: Extra/a.json comes out as the file Extra/a.
  TableCompiler compiler(
      {MasterTableFile::Of<Rows<Shop>>("Shop_Table"), MasterTableFile::Of<Rows<Quest>>("Quest_Table"),
       MasterTableFile::Of<Rows<Level>>("Level_Table"), MasterTableFile::Of<Rows<Word>>("Text_Table"),
       MasterTableFile::Of<Rows<Ship>>("Ship_Table"), MasterTableFile::Of<std::map<int, Prize>>("Extra/"),
       MasterTableFile::Of<std::map<int, std::map<int, Stop>>>("Routes")},
      c_links);
  // The map hands the files over sorted by path, whatever order a test lists them in. Links are
  // checked after the last one is added, because a row may point into a table that comes later.
  for (const auto& [path, text] : tables) compiler.Add(path, text);
  compiler.CheckLinks();
  compiler.FillTranslations();
  return compiler;
}
}  // namespace

TEST(TableCompiler, MakesFilesOfWhatPeopleWrite) {
  // Columns come in the order of the header, and a short row keeps the defaults: 2,8 gives Tool
  // and PID 8, with isOpen still true. Lines that are empty or start with # are skipped. Numbers
  // in a list are split at spaces and strings at bars. A backslash and an n in a cell become a
  // newline, which the dump shows as \x0a.
  const TableCompiler compiler =
      Compile({{"Shop_Table.csv",
                "kind,PID,isOpen,price,size,next,lines,name\n"
                "# the first street\n"
                "Tool,7,false,2.5,200,8 7,\"a, b|c\\nd\",N\r\n"
                "\n"
                "2,8\n"},
               {"Quest_Table.json", R"([{"PID": 1, "prizes": [{"kind": "Tool", "pid": 8}]}])"},
               {"Text_Table.csv", "PID,text\nN,\"say \"\"hi\"\"\"\nM,more"},
               {"Text_Table_JP.csv", "PID,text\nN,x"},
               {"Extra/a.json", R"({"5": {"pid": 999}})"}});
  EXPECT_THAT(compiler.Faults(), ElementsAre());
  const auto files = compiler.Write();
  // A table without input makes no file, and a translation makes one of its own.
  EXPECT_EQ(files.size(), 5U);
  EXPECT_EQ(
      Dump(ObjectStream::Read<Rows<Shop>>(files.at("Shop_Table"))),
      R"([{PID=7, name="N", kind=Tool, isOpen=False, price=2.5, size=200, next=[8, 7], lines=["a, b", "c\x0ad"]}, )"
      R"({PID=8, name="", kind=Tool, isOpen=True, price=0, size=0, next=[], lines=[]}])");
  EXPECT_EQ(Dump(ObjectStream::Read<Rows<Quest>>(files.at("Quest_Table"))),
            "[{PID=1, prizes=[{kind=Tool, pid=8}], steps=[]}]");
  EXPECT_EQ(Dump(ObjectStream::Read<Rows<Word>>(files.at("Text_Table"))),
            R"([{PID="N", text="say \"hi\""}, {PID="M", text="more"}])");
  // The translation has only N. FillTranslations adds M with the text of the main table.
  EXPECT_EQ(Dump(ObjectStream::Read<Rows<Word>>(files.at("Text_Table_JP"))),
            R"([{PID="N", text="x"}, {PID="M", text="more"}])");
  EXPECT_EQ(Dump(ObjectStream::Read<std::map<int, Prize>>(files.at("Extra/a"))), "[5: {kind=Food, pid=999}]");
}

TEST(TableCompiler, NamesWhatIsWrongAndWhere) {
  // Each case compiles one file alone, so a link into another table finds nothing there. A
  // repeated miss is named once: of next with 5 6 6, the 5 is the row itself and the two 6s give
  // one fault.
  const struct {
    std::string path, text;
    std::vector<std::string> faults;
  } cases[] = {
      {"Shop_Table.csv", "PID,color\n1,red", {"line 1: no Shop has a color"}},
      {"Shop_Table.csv", "PID,PID\n1,1", {"line 1: two columns have the same name"}},
      {"Shop_Table.csv",
       "PID,kind,isOpen,size,next\n1,Toy,1,256,1 b\nx,,,,,7",
       {"line 2, kind: 'Toy' is no eKind", "line 2, isOpen: '1' is no true or false",
        "line 2, size: '256' is no number that fits", "line 2, next: 'b' is no whole number",
        "line 3: there is a cell too much", "line 3, PID: 'x' is no whole number"}},
      {"Shop_Table.csv", "PID\n1\n2\n1", {"there are two rows 1"}},
      {"Shop_Table.csv", "PID,next\n5,5 6 6", {"row 5: next: there is no 6 in Shop_Table"}},
      {"Shop_Table.csv", "PID,name\n5,N", {"row 5: name: there is no N in Text_Table"}},
      {"Quest_Table.csv", "PID,prizes\n1,5", {"line 2, prizes: a table with such a column is written as JSON"}},
      {"Quest_Table.json", R"([{}, {"prize": 5}])", {"in the JSON text at [1] there is a prize, which no Quest has"}},
      {"Quest_Table.json",
       R"([{"PID": 3, "prizes": [{"kind": 1, "pid": 9}, {"kind": 2, "pid": 9}, {"kind": 3, "pid": 8}]}])",
       {"row 3: pid: there is no 9 in Shop_Table", "row 3: pid: there is no 8 in Shop_Table"}},
      {"Quest_Table.json",
       R"([{"PID": 3, "steps": [{"pid": 4}]}])",
       {"row 3: steps.pid: there is no 4 in Level_Table"}},
      {"Routes.json",
       R"({"5": {"1": {"ways": [2]}}, "6": {"2": {"shop": 1, "ways": [2, 1]}}})",
       {", 5, 1: ways: there is no 2 in its neighbours", ", 5, 1: shop: there is no 0 in Shop_Table",
        ", 6, 2: ways: there is no 1 in its neighbours", ", 6, 2: shop: there is no 1 in Shop_Table"}},
      {"Level_Table.csv", "PID,expBegin\n1,0\n2,100\n3,99", {"level 3 doesn't follow the one before"}},
      {"Level_Table.csv",
       "PID,expBegin,expNext\n1,0,100\n2,100,250\n3,250,0",
       {"level 3 doesn't follow the one before"}},
      {"Text_Table.csv", "PID,text\n,a", {"there is a row without PID"}},
      {"Toy_Table.csv", "PID", {"the game has no such table"}},
      {"Ship_Table.csv", "PID,ownerPID\n1,0\n2,5", {"Links.cpp doesn't say where ownerPID leads"}},
  };
  for (const auto& [path, text, faults] : cases) {
    std::vector<std::string> expected;
    // Puts the path before the shortened fault. One that starts with "row" is joined by a comma,
    // as in "Shop_Table.csv, row 5: ...", one that starts with a comma follows directly, and the
    // others get a colon.
    for (const std::string& fault : faults)
      expected.push_back(path + (fault.starts_with("row") ? ", " : fault.starts_with(",") ? "" : ": ") + fault);
    EXPECT_EQ(Compile({{path, text}}).Faults(), expected);
  }
  // A translation may lack a row, here A, but may not add one that the main table doesn't have.
  EXPECT_THAT(Compile({{"Text_Table.csv", "PID,text\nA,a"}, {"Text_Table_JP.csv", "PID,text\nB,b"}}).Faults(),
              ElementsAre("Text_Table_JP.csv: there is no B in Text_Table.csv"));

  // The value A is also the PID of a text, so motto looks like a link that nobody declared.
  // Word.text holds the same A without a fault, since its link leads nowhere, and sloop is no PID.
  EXPECT_THAT(Compile({{"Text_Table.csv", "PID,text\nA,A"}, {"Ship_Table.csv", "PID,motto,rig\n1,A,sloop"}}).Faults(),
              ElementsAre("Ship_Table.csv: Links.cpp doesn't say where motto leads"));

  // These faults come from the constructor, with no table added and CheckLinks not called. In the
  // second link it is the condition kin that doesn't exist, but the fault names the link by its
  // field, pid.
  constexpr TableLink misspelt[] = {{"Shop", "nxt", "Shop_Table"},
                                    {"Prize", "pid", "Shop_Table", "kin"},
                                    {"Quest", "steps.id", "Shop_Table"},
                                    {"Quest", "PID.pid", "Shop_Table"}};
  EXPECT_THAT(TableCompiler({MasterTableFile::Of<Rows<Shop>>("Shop_Table"), MasterTableFile::Of<Rows<Quest>>("Quest")},
                            misspelt)
                  .Faults(),
              ElementsAre("links: there is no Shop.nxt", "links: there is no Prize.pid",
                          "links: there is no Quest.steps.id", "links: there is no Quest.PID.pid"));
}

TEST(TableCompiler, TakesATableInSeveralParts) {
  // Files in a folder with the table's name become one table, with the rows of ship before those
  // of world. A PID must be unique across the parts, and the fault names the later file.
  const auto compiler = Compile({{"Text_Table/ship.csv", "PID,text\nA,a"}, {"Text_Table/world.csv", "PID,text\nB,b"}});
  EXPECT_THAT(compiler.Faults(), ElementsAre());
  EXPECT_EQ(Dump(ObjectStream::Read<Rows<Word>>(compiler.Write().at("Text_Table"))),
            R"([{PID="A", text="a"}, {PID="B", text="b"}])");
  EXPECT_THAT(Compile({{"Text_Table/ship.csv", "PID,text\nA,a"}, {"Text_Table/world.csv", "PID,text\nA,b"}}).Faults(),
              ElementsAre("Text_Table/world.csv: there are two rows A"));
  // Outside such a folder a table has one file. The second is a fault even when it holds no rows.
  EXPECT_THAT(Compile({{"Quest_Table.csv", "PID\n1"}, {"Quest_Table.json", "[]"}}).Faults(),
              ElementsAre("Quest_Table.json: this table has another file already"));
}
