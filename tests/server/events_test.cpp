#include "server/daily/Events.h"

#include <functional>

#include "data/DailyTables.h"
#include "data/LevelTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "framework/base/TimeEventManager.h"
#include "model/content/UserData_Event.h"
#include "net/records/Battle.h"
#include "net/records/Mail.h"
#include "server/FightingAccount.h"
#include "server/LocalDay.h"

namespace {
class EventsTest : public FightingAccount {
 protected:
  static constexpr int c_wind = 101, c_purse = 102, c_regatta = 201, c_oil = 301;

  EventsTest() {
    clock.Add<TimeEventManager>();
    ReadLists();
  }
  ~EventsTest() override { clock.DestroyNow(); }

  // To noon of its first day.
  void WindOnTo(int event) {
    do day.WindOnTo(12);
    while (!Days::Began(MasterTable_EventPlan::GetData(event)->firstDay, 1, Days::Of(time.Now())));
    Refill();
  }
  std::optional<SEvent> Find(int event) {
    const auto reply = caller.Ask(Req_Event_List{});
    TimeEventManager::SetServerTime(caller.header.lServerTime, false);
    UserData_MyEvent::Recv_Rpy_Event_List(reply);
    EXPECT_EQ(UserData_MyEvent::EventCount(), std::ssize(reply.lstEvent)) << "the game leaves some out";
    for (const SEvent& each : reply.lstEvent)
      if (each.lUID % 10000 == event) return each;
    return std::nullopt;
  }
  Rpy_Game_Success Win(int stage, EGAME_MAP_TYPE map = EGAME_MAP_NORMAL_DUNGEON) {
    const auto type = static_cast<uint8_t>(map);
    EXPECT_EQ(caller.Ask(Req_Game_Start{type, stage, c_deck, 1}).byRet, EINGAME_RESULT_SUCCESS);
    return caller.Ask(Req_Game_Success{EGAME_RESULT_WIN, type, stage, 1});
  }
  int PP() { return Ann().Have(EITEM_PID_PP); }

  SceneObject& clock = SceneObject::Create("clock");
  LocalDay day{time};
};
}  // namespace

TEST_F(EventsTest, StepsPayOnceAndForAWhileAfterwards) {
  for (int turn = 0; turn < 2; ++turn) {
    WindOnTo(c_oil);
    const MasterData_EventPlan& plan = *MasterTable_EventPlan::GetData(c_oil);
    const SEvent before = Find(c_oil).value();
    EXPECT_EQ(before.iEventUserValue, 0);
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 1}).byRet, EEVENT_RESULT_CONDITION_NOT_FIT);
    Ann().Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, plan.steps[1].count);
    EXPECT_EQ(Find(c_oil)->iEventUserValue, plan.steps[1].count);
    EXPECT_TRUE(caller.header.iAlarm & 1 << (EALARM_EVENT - 1));
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 1}).lst_reward.size(), plan.steps[0].rewards.size());
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 1}).byRet, EEVENT_RESULT_COMPENSATION_ALREADY_RECEIVED);
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 9}).byRet, EEVENT_RESULT_INVALID_PID);

    time.WindOn(before.lEventRemainTime);
    Ann().Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, 100);  // too late
    EXPECT_EQ(Find(c_oil)->iEventUserValue, plan.steps[1].count);
    EXPECT_EQ(Find(c_oil)->lEventRemainTime, 0);
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 2}).byRet, EEVENT_RESULT_SUCCESS);
    EXPECT_FALSE(caller.header.iAlarm & 1 << (EALARM_EVENT - 1));
    time.WindOn(Find(c_oil)->lEventRetainRemainTime);
    EXPECT_FALSE(Find(c_oil));
    EXPECT_EQ(caller.Ask(Req_Event_Reward{before.lUID, 3}).byRet, EEVENT_RESULT_NOT_EXIST_EVENT);
  }
}

TEST_F(EventsTest, WhatIsOverStandsBehindForWhoeverHasWonSomething) {
  const auto isOver = [](const SEvent& event) { return event.lEventRemainTime == 0; };
  for (const bool wins : {false, true}) {
    ptrdiff_t seen = 0;
    for (int i = 0; i < 30; ++i) {
      day.WindOnTo(12);
      if (wins) Ann().Report(eDeed::Won, EGAME_MAP_NORMAL_DUNGEON, 100);
      const std::vector<SEvent> events = caller.Ask(Req_Event_List{}).lstEvent;
      EXPECT_TRUE(std::ranges::is_partitioned(events, std::not_fn(isOver)));
      seen += std::ranges::count_if(events, isOver);
    }
    EXPECT_EQ(seen > 0, wins);
  }
}

TEST_F(EventsTest, TheyRaiseWhatTheySay) {
  const MasterData_Stage& stage = *MasterTable_Stage::GetData(10100);
  const int ship = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID;
  const auto gain = [&] {
    const int exp = Ann().Have(ship), pp = PP();
    Win(stage.PID);
    return std::pair(Ann().Have(ship) - exp, PP() - pp);
  };
  gain();  // the first time brings more
  EXPECT_EQ(gain(), std::pair(stage.Reward_UserExp, stage.Reward_PP));
  WindOnTo(c_wind);
  EXPECT_EQ(Find(c_wind)->iEventUserValue, 50);
  EXPECT_EQ(gain(), std::pair(stage.Reward_UserExp * 3 / 2, stage.Reward_PP));
  WindOnTo(c_purse);
  EXPECT_EQ(gain(), std::pair(stage.Reward_UserExp, stage.Reward_PP * 3 / 2));
  const int before = PP();
  const auto run = caller.Ask(Req_Arena_Continuous_Start{.byDeckIndex = c_deck});
  int told = 0;
  for (const auto& battle : run.lst_battle_result) told += battle.iAdd_PP;
  EXPECT_EQ(PP() - before, told);
}

TEST_F(EventsTest, TheRegattaIsThereWithItsLanternAndItsQuests) {
  const int dungeon = MasterTable_MapLimit::Find([](const auto& each) {
                        return each.Map_Type == BattleDefine::eMapType::EVENT_DUNGEON;
                      })->PID;
  const int stage = MasterTable_MapLimit::GetData(dungeon)->Stage_PID[0];
  const auto isThere = [&] {
    const auto dungeons = caller.Ask(Req_LimitDungeon_Info{}).lst_LimitDungeonInfo;
    const auto lanterns = caller.Ask(Req_Gacha_List{}).lst_gacha;
    const auto quests = caller.Ask(Req_Quest_List{});
    const bool isOpen = std::ranges::count(dungeons, dungeon, &TLimitDungeon_Info::iDungeonType) > 0;
    EXPECT_EQ(std::ranges::count(lanterns, DEF_CHEST_TYPE_SPECIAL, &TGachaInfo::iGachaType), isOpen);
    EXPECT_EQ(quests.lSpecialMissionCloseRemainTime > 0, isOpen);
    return isOpen;
  };
  Ann().Give(1106, 2);
  const Req_Gacha light{401, EGACHA_PAY_TYPE_TICKET};
  WindOnTo(c_regatta);
  EXPECT_TRUE(isThere());
  Win(stage, EGAME_MAP_EVENT_DUNGEON);
  EXPECT_EQ(Find(c_regatta)->iEventUserValue, 1);
  EXPECT_EQ(caller.Ask(light).byRet, EGACHA_SUCCESS);
  time.WindOn(Find(c_regatta)->lEventRemainTime);
  EXPECT_FALSE(isThere());
  EXPECT_EQ(caller.Ask(light).byRet, EGACHA_NOT_OPEN_TIME);
  EXPECT_EQ(caller.Ask(Req_Game_Start{EGAME_MAP_EVENT_DUNGEON, stage, c_deck, 1}).byRet, EINGAME_RESULT_NOT_PLAY_DAY);
}

TEST_F(EventsTest, ALetterComesWithEachAndOnMondays) {
  day.WindOnTo(12);
  caller.Ask(Req_Attendance_List{});  // who is new hears of none that are on already
  std::map<int, int> letters;         // by the day on which they came
  const auto count = [&] { return db.Get<int>("SELECT count(*) FROM mail WHERE player = ?", no); };
  for (int i = 0; i < 28; ++i) {
    day.WindOnTo(12);
    const int before = count();
    caller.Ask(Req_Attendance_List{});
    caller.Ask(Req_Attendance_List{});
    const int today = Days::Of(time.Now());
    int expected = Days::FirstOf(EWEEK, today) == today;
    for (const LiveEvent& event : LiveEvent::Now(time.Now())) expected += event.firstDay == today;
    EXPECT_EQ(count() - before, expected) << i;
  }
  time.WindOn(90 * int64_t{86400});
  const int before = count();
  caller.Ask(Req_Attendance_List{});
  EXPECT_EQ(count() - before, 1 + std::ssize(LiveEvent::Now(time.Now()))) << "nobody reads old news";
}
