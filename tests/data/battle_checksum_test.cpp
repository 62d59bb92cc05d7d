/*
 * Pins the exact text that one record of a battle table adds to the checksum. ChecksumOf reads a
 * record written as JSON into a row, has the row append itself to a string, and the tests compare
 * that with a literal. The literals show fields run together without separators in a fixed order,
 * unset fields written as defaults, and arrays of plain values reduced to their type name.
 */
#include <gtest/gtest.h>

#include "data/CardSkillTables.h"
#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/StageTables.h"
#include "tables/TableText.h"

namespace {
// Of a single record, written as in a table.
template <class T>
std::string ChecksumOf(const std::string& json) {
  std::vector<std::unique_ptr<T>> rows;
  // The brackets make the record a table of one row. A read fault fails the test without stopping
  // it; if no row came out, at(0) below throws.
  for (const std::string& fault : ReadJsonTable("[" + json + "]", ValueOf<decltype(rows)>(), &rows))
    ADD_FAILURE() << fault;
  std::string text;
  rows.at(0)->FillBuffersForCheckSum(text);
  return text;
}
}  // namespace

TEST(BattleChecksum, ShowsTheServersWhatDecidesABattle) {
  // The card's name is left out and its classes count just as System.String[], so changing either
  // leaves this text as it is.
  EXPECT_EQ(ChecksumOf<MasterData_Card>(R"({"PID": 7, "cardName": "CARD7", "rarityType": "R", "cardNumber": "A-7",
      "cardClass": ["sea", "song"], "packPID": 1, "packCardIndex": 3, "cost": 4, "attrType": "BLUE",
      "genderType": "Female", "cardType": "Attack", "speciesType": "Human", "recommendRow": "Front", "HP": 300,
      "AT": 120, "AG": 50, "enableRowFlag": "Front, Middle", "initLevelMax": 40, "limitBreakPID": 2})"),
            "7RFalseA-7System.String[]134BLUEFemaleAttackHumanNoneFront30012050Front, Middle04020");
  // An array of records is written out value by value, unlike an array of plain values. The 150 of
  // expNext comes before the 249 of expEnd.
  EXPECT_EQ(ChecksumOf<MasterData_CardLevel>(R"({"PID": 2, "expBegin": 100, "expNext": 150, "expEnd": 249,
      "statByRarity": [{"HP": 1000, "AT": 1010}, {"HP": 1020, "AT": 1030}]})"),
            "21001502491000101010201030");
  EXPECT_EQ(ChecksumOf<MasterData_NpcDeck>(R"({"PID": 1001, "enemyData": {"enemyName": "X", "battleLevel": 5,
      "deckData": {"deckCells": [{"cardPID": 101, "cardLevel": 3}, {"cardPID": 102, "cardLevel": 4}]},
      "deckSkillData": {"deckSkillPID": 7, "level": 2, "invokeTurn": 3}}})"),
            "1001510131024723");
  // Missing cells and a missing deck skill add nothing, not even zeros: 1002 and 5 make 10025.
  EXPECT_EQ(ChecksumOf<MasterData_NpcDeck>(R"({"PID": 1002, "enemyData": {"battleLevel": 5}})"), "10025");
  EXPECT_EQ(ChecksumOf<MasterData_Stage>(R"({"PID": 10305, "NpcDeckPIDs": [1, 2], "Clear_Condition_PID": 12})"),
            "10305System.Int32[]12");
  EXPECT_EQ(ChecksumOf<MasterData_StarCond>(R"({"PID": 5, "conditions": [{"type": "DefeatAllEnemy"},
      {"type": "StageClearWithinTurnN", "value": 10}]})"),
            "5DefeatAllEnemy0StageClearWithinTurnN10");
  EXPECT_EQ(ChecksumOf<MasterData_DeckSkill>(R"({"PID": 3, "skillName": "X", "enableTurnMin": 2,
      "effectiveTurnCount": 3, "effectType": "CHG_AT", "effectVals": [100, 200], "targetRangeType": "SELF",
      "targetAttrType": "RED", "targetGenderFlag": "AllMask", "learnBattleLv": 9, "effectID": 301})"),
            "323CHG_ATSystem.Int32[]SELFREDAllMask00301");
  // Flags given as numbers come out as names: 5 becomes "Back_3, Back_1" and 12 becomes "Female,
  // Male".
  EXPECT_EQ(ChecksumOf<MasterData_CardSkillFunc>(R"({"PID": 11, "effectType": "STATUS", "effectSubType": 2,
      "effectVal": -200, "param1": 3, "atkTimes": 1, "targetRangeType": "REL_OTHER_UNIT", "targetRowFlag": 5,
      "targetTermGenderFlag": 12, "targetTermVal": -7, "activeTermVal": 8})"),
            "11STATUS2-20030001NONENONENone0REL_OTHER_UNITBack_3, Back_1None-7NONEFemale, MaleNone8");
  EXPECT_EQ(ChecksumOf<MasterData_CardSkillAbility>(R"({"PID": 12, "abilityName": "X", "abilityDesc": "Y",
      "effectType": "Smash_CHG_AT", "effectVal": 150, "activeTurn": 1, "effectTurn": 2, "activeInterval": 3,
      "activeTiming": "TURN_END", "dupCheckID": 4, "isDupCheckSpGauge": true, "targetRangeType": 37,
      "taretRowFlag": "All", "reinforcedTrapPriority": 6})"),
            "12Smash_CHG_AT150NONE123TURN_ENDNone04True37AllNone0NONENone006False");
  // A level writes its openLevel, five abilities, fifteen numbers for each row and five for the
  // special skill. A row goes actProb, sf1, three cri1x pairs, sf2, three cri2x pairs, so the
  // front one starts 900, 31, 1 2, 0 0, 0 3, 4. The second level shows that unset fields still
  // write their zeros.
  EXPECT_EQ(ChecksumOf<MasterData_CardSkill>(R"({"PID": 13, "skillsByLevel": [{"openLevel": 1, "ability1": 21,
      "ability5": 25, "frontRow_skillName": "X", "frontRow_actProb": 900, "frontRow_sf1": 31, "frontRow_cri10_prob": 1,
      "frontRow_cri10_val": 2, "frontRow_cri12_val": 3, "frontRow_sf2": 4, "middleRow_cri20_prob": 5,
      "backRow_cri22_val": 6, "sp_skillName": "Y", "sp_actProb": 7, "sp_posRowFlag": 15, "sp_sf1": 8, "sp_sf2": 9,
      "sp_gauge": 5}, {"openLevel": 40}]})"),
            "13"
            "1"
            "21000"
            "25"
            "90031"
            "12"
            "00"
            "03"
            "4000000"
            "000000000"
            "500000"
            "000000000"
            "000006"
            "715895"
            "40"
            "00000"
            "000000000000000"
            "000000000000000"
            "000000000000000"
            "00000");
}
