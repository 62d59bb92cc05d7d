/*
 * Checks that the manager over loaded tables answers as it should, in battles, in single lookups
 * and in its digests. For the battles, TwiceTheSame puts the same random cards into in-memory
 * fixtures and into serialized table files; a battle is fought once with each, with equal decks
 * and seed, and the two dumps must match. The other tests write small tables by hand to pin the
 * edges: missing rows, limits of levels and cells, and tables that are empty or not loaded.
 */
#include <gtest/gtest.h>

#include "battle/engine/RandomDecks.h"
#include "battle/engine/RecordDump.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/StageTables.h"
#include "support/DataPlayer.h"
#include "util/ObjectStream.h"

namespace {
// Appends an empty row with this PID. The reference stays good while the vector grows, because the
// vector holds pointers and the row itself doesn't move. Duplicate PIDs are not checked.
template <class Row>
Row& AddTo(std::vector<std::unique_ptr<Row>>& rows, int pid) {
  Row& row = *rows.emplace_back(std::make_unique<Row>());
  row.PID = pid;
  return row;
}

// The same cards twice: as fixtures, and as the files of the game's tables.
class TwiceTheSame {
 public:
  // Deck number i is generated from seed i, so a failure can be repeated. Level n then covers
  // experience from (n - 1) * 100 to n * 100 - 1, so level 2 runs from 100 to 199.
  explicit TwiceTheSame(int cntDecks) {
    for (int i = 0; i < cntDecks; ++i) AddDecks(RandomDecks(static_cast<uint32_t>(i)));
    for (int level = 1; level <= fixtures.GetCardMaxLevel(); ++level) {
      MasterData_CardLevel& row = AddTo(m_levels, level);
      row.expBegin = (level - 1) * 100;
      row.expEnd = level * 100 - 1;
      row.expNext = 100;
    }
  }

  GamePlayer::Files Files() const {
    GamePlayer::Files files;
    // Keys are the paths the tables are loaded from, such as Table/Card_Table.bytes.
    const auto write = [&](const char* name, const auto& rows) {
      const auto bytes = ObjectStream::Write(rows);
      files[std::string("Table/") + name + ".bytes"] = {bytes.begin(), bytes.end()};
    };
    write("Card_Table", m_cards);
    write("Card_Level_Table", m_levels);
    write("Card_Skill_Table", m_cardSkills);
    write("Card_Skill_Func_Table", m_functions);
    write("Card_Skill_Ability_Table", m_abilities);
    write("Deck_Skill_Table", m_deckSkills);
    return files;
  }

  TestTables fixtures;
  std::vector<std::pair<BattleDeckInfo, BattleDeckInfo>> battles;

 private:
  // Merges one generated pair of decks into the common tables. Its cards and deck skills are
  // numbered from 1 again, so the decks' references are shifted by the counts so far: with 20
  // cards present, card 3 becomes 23. This has to come before the loops that add the new cards and
  // skills, since those move the counts.
  void AddDecks(const RandomDecks& decks) {
    auto& [left, right] = battles.emplace_back(decks.left, decks.right);
    for (BattleDeckInfo* deck : {&left, &right}) {
      deck->deckSkillPID += m_cntDeckSkill;
      // A cell with no card has a PID of 0 or less and must keep it, or the shift would put a card
      // there.
      for (BattleCardInfo& card : deck->deckCards)
        if (card.cardPID > 0) card.cardPID += m_cntCard;
    }
    // PIDs have no gaps, so the first one that isn't found ends the loop. The cast relies on these
    // fixtures holding TestCardRecord.
    for (int pid = 1; decks.tables.GetCard(pid); ++pid)
      AddCard(static_cast<const TestCardRecord*>(decks.tables.GetCard(pid))->c);
    for (int pid = 1; decks.tables.GetDeckSkill(pid); ++pid)
      AddDeckSkill(static_cast<const TestDeckSkillRecord*>(decks.tables.GetDeckSkill(pid))->s);
  }

  // Takes a copy because it renumbers the functions and abilities and adjusts the criticals. The
  // fixtures and the table rows are both filled from the changed copy, so they can't drift apart.
  void AddCard(TestCard card) {
    for (TestSkill* skill : {&card.skill, &card.special}) {
      // In a table every function has a number of its own, and a critical without a chance ends them.
      for (TestFunc& func : skill->funcs) func.pid = ++m_lastPID;
      // A chance of 0 becomes 1. Otherwise the table would drop that critical and those after it,
      // while the fixtures would still hold them.
      for (auto& critical : skill->criticals) critical.probability = std::max<int16_t>(critical.probability, 1);
    }
    // Abilities draw on the same counter as functions, so their numbers are unique but not
    // consecutive within either table.
    for (TestAbility& ability : card.abilities) ability.pid = ++m_lastPID;
    // The fixtures hand out the number and the row takes it over. The newest number also serves as
    // the offset for the next pair of decks, which works as long as the numbers are consecutive.
    const int pid = m_cntCard = fixtures.Add(card);
    MasterData_Card& row = AddTo(m_cards, pid);
    row.cardNumber = std::to_string(pid);
    row.cardName = "CARD_" + row.cardNumber;
    row.cardClass = {row.cardNumber};
    row.cost = static_cast<uint8_t>(card.cost);
    row.rarityType = card.rarity;
    row.attrType = card.attr;
    row.genderType = card.gender;
    row.speciesType = card.species;
    row.factionType = card.faction;
    row.initLevelMax = 40;
    row.HP = static_cast<int16_t>(card.hp);
    row.AT = static_cast<int16_t>(card.at);
    row.AG = static_cast<int16_t>(card.ag);

    // One level that opens at 1 serves a card of any level from 1 up. No second level is added, so
    // the reference into the vector stays valid.
    MasterData_CardSkillByLevel& skill = AddTo(m_cardSkills, pid).skillsByLevel.emplace_back();
    skill.openLevel = 1;
    // There are two slots, so a card may bring at most two abilities.
    int* const abilities[] = {&skill.ability1, &skill.ability2};
    for (size_t i = 0; i < card.abilities.size(); ++i) *abilities[i] = AddAbility(card.abilities[i]);
    const std::vector<int> functions = AddFunctions(card.skill.funcs);
    std::vector<CardCriticalData> criticals = card.skill.criticals;
    // Padding to three lets the macro read fixed places; the added entries end the list of
    // criticals.
    criticals.resize(3);
// Copies the card's one skill into the fields of a row, whose name is pasted into the field names.
// It is used for all three rows, so the card has the same skill wherever it stands. It uses the
// locals skill, card, functions and criticals, and reads two functions and three criticals.
#define FILL_ROW(row)                                             \
  skill.row##_skillName = "SKILL";                                \
  skill.row##_actProb = static_cast<int16_t>(card.skill.actProb); \
  skill.row##_sf1 = functions[0];                                 \
  skill.row##_sf2 = functions[1];                                 \
  skill.row##_cri10_prob = criticals[0].probability;              \
  skill.row##_cri10_val = criticals[0].value;                     \
  skill.row##_cri11_prob = criticals[1].probability;              \
  skill.row##_cri11_val = criticals[1].value;                     \
  skill.row##_cri12_prob = criticals[2].probability;              \
  skill.row##_cri12_val = criticals[2].value;
    FILL_ROW(frontRow)
    FILL_ROW(middleRow)
    FILL_ROW(backRow)
    if (card.spGauge == 0) return;
    // Reached just by cards with a gauge. The others keep their special fields unset, and their
    // special functions get no rows.
    const std::vector<int> special = AddFunctions(card.special.funcs);
    skill.sp_skillName = "SPECIAL";
    skill.sp_actProb = static_cast<int16_t>(card.special.actProb);
    skill.sp_sf1 = special[0];
    skill.sp_sf2 = special[1];
    skill.sp_gauge = static_cast<uint8_t>(card.spGauge);
  }

  // Writes a row for each function and returns exactly two numbers for sf1 and sf2. Numbers were
  // given out in AddCard, which must have run first.
  std::vector<int> AddFunctions(const std::vector<TestFunc>& functions) {
    std::vector<int> pids;
    for (const TestFunc& f : functions) {
      MasterData_CardSkillFunc& row = AddTo(m_functions, f.pid);
      pids.push_back(f.pid);
      row.effectType = f.type;
      row.effectSubType = static_cast<int16_t>(f.subType);
      row.effectVal = f.val;
      std::tie(row.param1, row.param2, row.param3, row.param4) =
          std::tie(f.params[0], f.params[1], f.params[2], f.params[3]);
      row.atkTimes = static_cast<uint8_t>(f.times);
      row.effectAttr = f.attr;
      row.behaviorTermRange = f.behaviorRange;
      row.behaviorTermType = f.behaviorTerm;
      row.behaviorTermVal = static_cast<int16_t>(f.behaviorVal);
      row.targetRangeType = f.range;
      row.targetRowFlag = f.rows;
      row.targetTermType = f.term;
      row.targetTermVal = static_cast<int16_t>(f.termVal);
      row.targetTermAttr = f.termAttr;
      row.targetTermGenderFlag = f.termGender;
      row.activeTermType = f.activeTerm;
      row.activeTermVal = static_cast<int16_t>(f.activeVal);
    }
    // A missing second function becomes 0, which no row has because numbering starts at 1.
    pids.resize(2);
    return pids;
  }

  int AddAbility(const TestAbility& a) {
    MasterData_CardSkillAbility& row = AddTo(m_abilities, a.pid);
    row.abilityName = "ABILITY";
    row.effectType = a.type;
    row.effectVal = a.val;
    row.effectValAttr = a.attr;
    row.activeTurn = static_cast<uint8_t>(a.activeTurn);
    row.effectTurn = static_cast<uint8_t>(a.turns);
    row.activeInterval = static_cast<uint8_t>(a.interval);
    row.activeTiming = a.timing;
    row.dupCheckID = a.dupCheckID;
    row.isDupCheckSpGauge = a.isDupCheckSpGauge;
    row.targetRangeType = a.range;
    row.taretRowFlag = a.rows;
    row.targetTermType = a.term;
    row.targetTermVal = static_cast<int16_t>(a.termVal);
    return a.pid;
  }

  // Unlike a card, a deck skill needs no adjusting, so the same values go to the fixtures and to
  // the row. The single value becomes an array of one, as the table keeps a list.
  void AddDeckSkill(const TestDeckSkill& s) {
    m_cntDeckSkill = fixtures.Add(s);
    MasterData_DeckSkill& row = AddTo(m_deckSkills, m_cntDeckSkill);
    row.skillName = "DECKSKILL";
    row.effectType = s.type;
    row.effectVals = {s.val};
    row.effectiveTurnCount = static_cast<uint8_t>(s.turns);
    row.targetRangeType = s.team;
    row.targetGenderFlag = Skill::eGenderFlag::AllMask;
    row.summonCardPID = s.summonPID;
    row.summonCount = static_cast<uint8_t>(s.summonCount);
  }

  // The first two hold the last number the fixtures gave out and are the offsets in AddDecks. The
  // third numbers functions and abilities together.
  int m_cntCard = 0, m_cntDeckSkill = 0, m_lastPID = 0;
  MasterTable_Card::FileRows m_cards;
  MasterTable_CardLevel::FileRows m_levels;
  MasterTable_CardSkill::FileRows m_cardSkills;
  MasterTable_CardSkillFunc::FileRows m_functions;
  MasterTable_CardSkillAbility::FileRows m_abilities;
  MasterTable_DeckSkill::FileRows m_deckSkills;
};

// The same six tables that TwiceTheSame::Files writes.
const MasterTableManager::ClassList c_battleTables = {&MasterTable_Card::StaticClass(),
                                                      &MasterTable_CardLevel::StaticClass(),
                                                      &MasterTable_CardSkill::StaticClass(),
                                                      &MasterTable_CardSkillFunc::StaticClass(),
                                                      &MasterTable_CardSkillAbility::StaticClass(),
                                                      &MasterTable_DeckSkill::StaticClass()};
}  // namespace

// Cards that can do everything there is, in real tables and without any.
TEST(BattleTables, BattlesGoAsTheCardsAreWritten) {
  const TwiceTheSame cards(150);
  const GamePlayer player(cards.Files());
  std::vector<std::shared_ptr<MasterTable>> tables;
  for (const MasterTableClass* type : c_battleTables) tables.push_back(type->create());
  for (const auto& table : tables) table->doLoadTable({});
  for (const auto& table : tables) table->OnLoadDoneAllTables();
  int seed = 0;
  for (const auto& [left, right] : cards.battles) {
    // The trace counts from 1 while the decks were generated from 0, so a failure at 5 means the
    // decks of RandomDecks(4).
    SCOPED_TRACE(++seed);
    // Both fights use the same decks and seed, so the source of the card data is the one thing
    // that can make the dumps differ.
    const auto fight = [&](const IMasterTableManager& all) {
      return DumpBattle(BattlePlay(Battle::eModeType::ARENA, all, left, right, {.seed = seed}));
    };
    ASSERT_EQ(fight(BattleMasterTableManager()), fight(cards.fixtures));
  }
}

TEST(BattleTables, AnswerWhatThereIs) {
  // Made before any table exists and used again once they are loaded, so it has to look things up
  // at the time of the call.
  const BattleMasterTableManager tables;
  EXPECT_EQ(tables.GetCardMaxLevel(), 0);
  EXPECT_EQ(tables.GetCardLevelByExp(100, 10), nullptr);
  DataPlayer player({{"Card_Table.csv", "PID\n1"},
                     {"Card_Level_Table.csv", "PID,expBegin\n1,0\n2,100\n3,300"},
                     {"Card_Skill_Table.json", R"([{"PID": 1, "skillsByLevel": [{"openLevel": 2}]}])"},
                     {"Npc_Deck_Table.json", R"([{"PID": 1, "enemyData": {"deckData": {"deckCells": [
                         {"cardPID": 1, "cardLevel": 3}]}}}, {"PID": 2}])"}});
  for (const int none : {-1, 0, 2}) EXPECT_EQ(tables.GetCard(none), nullptr);
  EXPECT_EQ(tables.GetCard(1)->GetPID(), 1);
  EXPECT_EQ(tables.GetCardMaxLevel(), 3);
  // Level 3 begins at 300, so 299 is still level 2. The second argument caps the result: 300 with
  // a cap of 2 stays at 2, and a cap of 0 finds nothing.
  EXPECT_EQ(tables.GetCardLevelByExp(299, 3)->GetLevel(), 2);
  EXPECT_EQ(tables.GetCardLevelByExp(300, 2)->GetLevel(), 2) << "the card can't grow further";
  EXPECT_EQ(tables.GetCardLevelByExp(300, 0), nullptr);
  EXPECT_EQ(tables.GetCardSkill(1, 1), nullptr) << "it opens at level 2";
  EXPECT_TRUE(tables.GetCardSkill(1, 2));
  EXPECT_FALSE(tables.GetCardSkill(2, 2) || tables.GetStage(1) || tables.GetStageStarCond(1) || tables.GetDeckSkill(1));
  // A cell past the end, a negative cell and a deck without enemy data all give 0 and 0.
  const struct {
    int deck, cell, pid, level;
  } cells[] = {{1, 0, 1, 3}, {1, 1, 0, 0}, {1, -1, 0, 0}, {2, 0, 0, 0}};
  for (const auto& [deck, cell, pid, level] : cells) {
    // Starting from 9 shows that GetCellCard overwrites both numbers even when there is no card.
    std::pair<int, int> card{9, 9};
    tables.GetNpc(deck)->GetCellCard(cell, card.first, card.second);
    EXPECT_EQ(card, std::pair(pid, level));
  }
  EXPECT_EQ(tables.GetNpc(2)->GetCellCardCount(), 0);
}

TEST(BattleTables, GiveTheServersADigestOfEach) {
  EXPECT_EQ(BattleMasterTableManager::GetBattleMasterTablesCheckSum(), "");
  BattleMasterTableManager::Init();
  // Nine places joined by eight commas, which stay when nothing is loaded.
  EXPECT_EQ(BattleMasterTableManager::GetBattleMasterTablesCheckSum(), ",,,,,,,,");
  // An empty table differs from one that isn't loaded: the skills give the MD5 of nothing, while
  // an absent table leaves its place blank. Rows are joined in file order before hashing, so
  // levels 1, 0, 100, 99 and 2, 100, 150, 249 make one string.
  DataPlayer player({{"Card_Level_Table.csv", "PID,expBegin,expNext,expEnd\n1,0,100,99\n2,100,150,249"},
                     {"Card_Skill_Table.json", "[]"},
                     {"Map_Stage_Table.csv", "PID,NpcDeckPIDs,Clear_Condition_PID\n10305,1 2,12\n10306,3,0"},
                     {"Star_Condition_Table.json", R"([{"PID": 12}])"}});
  // MD5 of "10100992100150249", of nothing, of "10305System.Int32[]1210306System.Int32[]0" and of "12".
  EXPECT_EQ(BattleMasterTableManager::GetBattleMasterTablesCheckSum(),
            "E5DE2A8FFFD601A9674B8E330D1E4683,,,D41D8CD98F00B204E9800998ECF8427E,,,C11A1472412DA57A58EB40CCA8DAADE7,,"
            "C20AD4D76FE97759AA27A0C99BFF6710");
  BattleMasterTableManager::Release();
  EXPECT_EQ(BattleMasterTableManager::GetBattleMasterTablesCheckSum(), "");
}
