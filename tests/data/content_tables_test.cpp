/*
 * Checks the tables for maps, live content, guides, scenarios, levels, sounds and rewards. Each
 * test gives a DataPlayer a few rows and asks the static tables, mostly for the edges: gaps,
 * missing keys, row 0, and the exact second at which something changes. Where the answer depends
 * on the time of day, a ClockAt replaces the global clock for one loop pass. Some tables also keep
 * state between calls, such as the nation learned at login or the loaded script, so the order of
 * calls in those tests matters.
 */
#include <gtest/gtest.h>

#include <set>

#include "data/GuideTables.h"
#include "data/LevelTables.h"
#include "data/LiveContentTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_Text.h"
#include "data/ScenarioTables.h"
#include "data/SoundTables.h"
#include "net/records/Login.h"
#include "support/DataPlayer.h"
#include "util/Clock.h"

namespace {
// The server's clock stands still.
class ClockAt {
 public:
  // The ticks are captured by value because the clock keeps the function after this constructor
  // has returned. A date that can't be parsed makes value() throw, so a mistyped case fails
  // loudly.
  explicit ClockAt(const char* date) {
    const int64_t ticks = DateTime::Parse(date).value().ticks;
    Clock::Replace([ticks] { return ticks; }, [](int64_t) { return int64_t{0}; });
  }
  // Takes the fixed time away again, so it can't leak into the next case or test.
  ~ClockAt() { Clock::Replace({}); }
};

// Spells out every field down to the second, so a date that isn't set shows up as 0001-01-01
// 00:00:00.
std::string Written(DateTime date) {
  std::string text;
  AppendDate(text, date, "yyyy-MM-dd HH:mm:ss");
  return text;
}
}  // namespace

TEST(MapTables, LimitedDungeonsOpenOnceOrDaily) {
  // Row 1 is daily. Row 2 closes on 30 February, which doesn't exist, and row 3 has no opening
  // date and writes its closing date with slashes. Such dates come out as the zero date, whatever
  // time stands beside them.
  DataPlayer player({{"Map_Limit_Table.csv",
                      "PID,Map_Type,Open_Date,Close_Date,Open_Time,Close_Time\n"
                      "1,DAY_DUNGEON,2019-07-01,,10:00:00,22:00:00\n"
                      "2,EVENT_DUNGEON,2019-07-01,2019-02-30,10:30:00,1:00\n"
                      "3,EVENT_DUNGEON,,2019/07/01,10:30:00,10:30:00"}});
  // For the daily map the opening is the last one at or before now, and the closing is the first
  // one after now. At 09:59:59 on 1 March the last opening was the day before, 29 February in a
  // leap year. At 22:00:00 sharp today's closing has passed, so the next day's is given. Event
  // maps keep their fixed dates whatever the clock says.
  const struct {
    const char* now;
    int map;
    const char *open, *close;
  } cases[] = {{"2020-03-01T09:59:59", 1, "2020-02-29 10:00:00", "2020-03-01 22:00:00"},
               {"2020-03-01T10:00:00", 1, "2020-03-01 10:00:00", "2020-03-01 22:00:00"},
               {"2020-03-01T22:00:00", 1, "2020-03-01 10:00:00", "2020-03-02 22:00:00"},
               {"2020-03-01T22:00:00", 2, "2019-07-01 10:30:00", "0001-01-01 00:00:00"},
               {"2020-03-01T22:00:00", 3, "0001-01-01 00:00:00", "0001-01-01 00:00:00"}};
  for (const auto& [now, map, open, close] : cases) {
    const ClockAt clock(now);
    EXPECT_EQ(Written(MasterTable_MapLimit::GetData(map)->OpenDateTime()), open) << now;
    EXPECT_EQ(Written(MasterTable_MapLimit::GetData(map)->CloseDateTime()), close) << now;
  }
}

TEST(MapTables, SomeBeginWithRowZero) {
  DataPlayer player({{"Nation_Table.csv", "PID,Name_String\n0,N0\n2,N2"},
                     {"Map_Difficulty_Table.csv", "PID,name\n0,easy"},
                     {"Map_TowerOfGod_Table.csv", "PID,stagePID\n1,501\n2,502"},
                     {"Text_Table.csv", "PID,text\nN2,Sarasva"}});
  EXPECT_EQ(MasterTable_Nation::GetData(0)->CountryType(), CBDefine::COUNTRY::NONE);
  EXPECT_EQ(MasterTable_Nation::GetData(CBDefine::COUNTRY::SARASVA)->name(), "Sarasva");
  EXPECT_EQ(MasterTable_Difficulty::GetData(0)->name, "easy");
  EXPECT_EQ(MasterTable_TowerOfGod::GetDataByStagePID(502)->PID, 2);
  // 2 is the PID of a floor but the stage of none, so the lookup must go by the stage column.
  EXPECT_EQ(MasterTable_TowerOfGod::GetDataByStagePID(2), nullptr);
}

TEST(LiveContentTables, FindEventsByAllTheirTypes) {
  DataPlayer player({{"Event_Table.json", R"([{"PID": 3, "m_lstEventData": [
      {"PID": 1, "subTypeEnum1": 1, "eventSubType1": 5}, {"PID": 2, "subTypeEnum1": 1, "eventSubType1": 5,
       "subTypeEnum2": 2, "eventSubType2": 6}, {"PID": 3, "subTypeEnum1": 1, "eventSubType1": 5}]}])"},
                     {"Quest_Table.json", R"([{"PID": 7, "eQuestType": "EQUEST_WEEKLY"}])"}});
  // Entries 1 and 3 both match, and the first one wins. Entry 2 has the same first pair but is
  // passed over, because its second type isn't 0.
  EXPECT_EQ(MasterTable_Event::GetData(3, 1, 0, 5, 0)->PID, 1);
  EXPECT_EQ(MasterTable_Event::GetData(3, 1, 2, 5, 6)->PID, 2);
  // The right numbers in swapped places must not match.
  EXPECT_EQ(MasterTable_Event::GetData(3, 1, 2, 6, 5), nullptr);
  EXPECT_EQ(MasterTable_Event::GetData(4, 1, 0, 5, 0), nullptr);
  EXPECT_EQ(MasterTable_Quest::GetQuestTypeByPID(7), EQUEST_WEEKLY);
  // An unknown quest counts as a daily one instead of being an error.
  EXPECT_EQ(MasterTable_Quest::GetQuestTypeByPID(8), EQUEST_DAILY);
}

TEST(LiveContentTables, GreetThePlayerInTheNameOfTheNation) {
  DataPlayer player({{"Nation_Table.csv", "PID,lstHomeMsgGroupID\n1,4\n2,3 5 9"},
                     {"Home_Msg_Table.csv", "PID,groupPID\n1,3\n2,5\n3,4\n4,5"}});
  // Before the login reply names a country there are no groups to choose from.
  EXPECT_EQ(MasterTable_HomeMsg::MyDataCount(), 0);
  Rpy_Login login;
  login.byCountry = 2;
  MasterTable_HomeMsg::Recv_Rpy_GS_Login(login);
  // All three groups of nation 2 count, even group 9, which has no message.
  EXPECT_EQ(MasterTable_HomeMsg::MyDataCount(), 3);
  std::set<int> heard;
  // Index 1 is the second group, 5, which holds messages 2 and 4. The pick is random, so a hundred
  // draws are made to hear both of them.
  for (int i = 0; i < 100; ++i) heard.insert(MasterTable_HomeMsg::GetHomeMsgData(1)->PID);
  EXPECT_EQ(heard, (std::set<int>{2, 4}));
  // -1 and 3 lie outside the three groups, while 2 is a valid index whose group 9 is empty. All of
  // them yield null.
  for (const int none : {-1, 2, 3}) EXPECT_EQ(MasterTable_HomeMsg::GetHomeMsgData(none), nullptr) << none;
}

TEST(GuideTables, PickAnyTipAndPicture) {
  // Asked before any table is supplied, so this has to stay above the player.
  EXPECT_EQ(MasterTable_LoadingTip::GetRandomData(), nullptr);
  DataPlayer player({{"Loading_Tip_Table.csv", "PID,pos1\n0,ALL\n1,WAR\n2,ALL\n4,ALL"},
                     {"Loading_Image_Table.csv", "PID,bgResourcePath\n5,a\n9,b"}});
  std::set<int> tips, images;
  for (int i = 0; i < 200; ++i) {
    // A draw can land on the missing row 3 and give null, which is kept as -1 so that the set
    // shows it.
    const MasterData_LoadingTip* tip = MasterTable_LoadingTip::GetRandomData();
    tips.insert(tip ? tip->PID : -1);
    // Pictures have gaps too, but a draw here must always land on a row: the result is used
    // without a null check.
    images.insert(MasterTable_LoadingImage::GetRandomData()->PID);
  }
  EXPECT_EQ(tips, (std::set<int>{-1, 1, 2, 4})) << "a gap is no tip, and so is row 0";
  EXPECT_EQ(images, (std::set<int>{5, 9}));
}

TEST(ScenarioTables, HoldCommandsAndLinesInTheirOrder) {
  DataPlayer player({{"Scenario_Table.json", R"([{"PID": "S", "scenarioStepData": [
      {"bEffect": true, "effect": "BGMP", "strEffectValue1": "sky"}, {"strCharNamePID": "N1", "scriptTextCodes": ["A"]}]}])"}});
  const auto& steps = MasterTable_Scenario::GetData("S")->scenarioStepData;
  // Stops the test here on a wrong count, as the next lines index both steps.
  ASSERT_EQ(steps.size(), 2U);
  // std::get throws if the step holds the other kind, so this checks the kind along with the
  // value.
  EXPECT_EQ(std::get<ScenarioSteps::StepEffectData>(steps[0]).effect, ScenarioSteps::EFFECT::BGMP);
  EXPECT_EQ(std::get<ScenarioSteps::StepScenarioData>(steps[1]).scriptTextCodes, std::vector<std::string>{"A"});
}

TEST(ScenarioTables, WhatIsSaidIsLoadedForOneScenarioInOneLanguage) {
  // Row A of the first table must not be found: lines come from the scenario's own file, from the
  // _JP folder when the language is Japanese.
  DataPlayer player({{"ScenarioScript_Text_Table.csv", "PID,text\nA,never read"},
                     {"Scenario_Localize_Image_Table.csv", "PID,imageJPN,imageKOR,imageENG\nlogo,j,k,e"},
                     {"Script/S.csv", "PID,text\nA,Hello\nB,\nC,there"},
                     {"Script/_JP/S.csv", "PID,text\nA,やあ"},
                     {"Text_Table.csv", "PID,text"},
                     {"Text_Table_JP.csv", "PID,text"}});
  EXPECT_FALSE(MasterTable_ScenarioScriptText::IsTableLoaded());
  MasterTable_ScenarioScriptText::LoadScriptTable("S");
  EXPECT_EQ(MasterTable_ScenarioScriptText::GetData("A")->text, "Hello");
  // B is empty and "gone" has no row. Both are skipped without leaving a blank line between the
  // other two.
  EXPECT_EQ(MasterTable_ScenarioScriptText::GetDialogScriptText({"A", "B", "gone", "C"}), "Hello\nthere");
  EXPECT_EQ(MasterTable_LocalizeImage::GetData("logo")->image(), "e");

  // Changing the language reaches the localized picture at once, but the script has to be loaded
  // again to pick up the other folder.
  MasterTable_Text::ReloadTable(SystemLanguage::Japanese);
  MasterTable_ScenarioScriptText::LoadScriptTable("S");
  EXPECT_EQ(MasterTable_ScenarioScriptText::GetData("A")->text, "やあ");
  EXPECT_EQ(MasterTable_LocalizeImage::GetData("logo")->image(), "j");
  MasterTable_ScenarioScriptText::UnloadScriptTable();
  EXPECT_EQ(MasterTable_ScenarioScriptText::GetData("A"), nullptr);
  EXPECT_EQ(MasterTable_ScenarioScriptText::GetDialogScriptText({"A"}), "");
}

TEST(LevelTables, CountFromTheirOwnFirstLevel) {
  // Level 0 needs 0 points and level 1 needs 10, so 9 points are still level 0. The other table
  // begins at 1, and its last row ends at 20.
  DataPlayer player({{"Eliminator_Lv_Table.csv", "PID,expBegin\n0,0\n1,10\n2,30"},
                     {"ArenaPoint_Table.csv", "PID,expBegin,expNext\n1,0,10\n2,10,20"}});
  EXPECT_EQ(MasterTable_EliminatorLevel::minLevel(), 0);
  EXPECT_EQ(MasterTable_EliminatorLevel::GetLevelData(9)->level(), 0);
  EXPECT_EQ(MasterTable_EliminatorLevel::GetMaxLevelData()->level(), 2);
  EXPECT_EQ(MasterTable_BattleLevel::minLevel(), 1);
  EXPECT_EQ(MasterTable_BattleLevel::GetMaxLevelData()->Need_Point(), 20) << "the highest, wherever levels begin";
}

TEST(SoundTables, NameFilesVoicesAndTheMusicOfTheHour) {
  DataPlayer player({{"Sound_Table.csv", "PID,fileName\nclick,ui/click"},
                     {"BattleSound_Table.csv", "PID,soundName\nDIE,fall\nNONE,never"},
                     {"SpecialBgmSound_Table.csv", "PID,soundName\n10,dawn\n11,noon\n12,dusk"},
                     {"VoiceSound_Table.csv", "PID,summonCode\n7,1234"}});
  EXPECT_EQ(MasterTable_Sound::GetFileName("click"), "Sound/ui/click");
  EXPECT_EQ(MasterTable_Sound::GetFileName("clack"), "");
  EXPECT_EQ(MasterTable_BattleSound::GetSoundName(BattleDefine::eBattleSoundType::DIE), "fall");
  // NONE stays silent even though the table has a row for it.
  EXPECT_EQ(MasterTable_BattleSound::GetSoundName(BattleDefine::eBattleSoundType::NONE), "");
  // The hash covers the row keys joined in table order, DIE and then NONE, without the sound
  // names.
  EXPECT_EQ(MasterTable_BattleSound::GetMD5HashString(), MD5Util::ConvertToMD5Value("DIENONE"));
  const MasterData_VoiceSound& voice = *MasterTable_VoiceSound::GetData(7);
  // The code 1234 is padded with zeros to six digits behind "cv". The special skill has no code,
  // so its name is empty.
  EXPECT_EQ(voice.summonSoundName(), "cv001234");
  EXPECT_EQ(voice.specialSkillSoundName(), "");
  EXPECT_FALSE(voice.IsExistSpecialSkill());

  // Row 10 plays from 5:00, row 11 from 11:00 and row 12 from 16:00 until 19:00. The starting
  // second belongs to the new piece and the last second before it to the old one, so each change
  // is tested from both sides. Outside these hours there is no name.
  const struct {
    const char *now, *music;
  } cases[] = {{"2020-01-01T04:59:59", ""},     {"2020-01-01T05:00:00", "dawn"}, {"2020-01-01T10:59:59", "dawn"},
               {"2020-01-01T11:00:00", "noon"}, {"2020-01-01T15:59:59", "noon"}, {"2020-01-01T16:00:00", "dusk"},
               {"2020-01-01T18:59:59", "dusk"}, {"2020-01-01T19:00:00", ""}};
  for (const auto& [now, music] : cases) {
    const ClockAt clock(now);
    EXPECT_EQ(MasterTable_SpecialBgmSound::BattleTimeSoundName(), music) << now;
  }
}

TEST(RewardTables, ShowEachRewardOnce) {
  DataPlayer player(
      {{"Reward_Box_Table.json", R"([{"PID": 1, "data": [{"type": "Item", "pid": 5, "per": 1000000, "qty": 3},
      {"type": "Card", "pid": 5}, {"type": "Card", "pid": 6, "per": 20, "qty": 1}]}])"}});
  const MasterData_Reward& box = *MasterTable_Reward::GetData(1);
  // The second entry, with pid 5 again and no chance of its own, is left out. Quantities are
  // cleared to 0 in this list, though the table says 3 and 1.
  EXPECT_EQ(Dump(box.Rewards()), "[{type=Item, pid=5, per=1000000, qty=0}, {type=Card, pid=6, per=20, qty=0}]");
  // A chance of 1000000 is certain, while 20 is not.
  EXPECT_TRUE(box.data[0].IsFixedReward());
  EXPECT_FALSE(box.data[2].IsFixedReward());
}
