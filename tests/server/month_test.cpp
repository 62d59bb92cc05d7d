/*
 * Simulates weeks of daily play and adds up what a player earns, to see whether it pays for the
 * shop's offers and the cards' recipes. A day runs from the attendance rewards through voyages,
 * dungeons, arena and card training to collecting gifts, after which no badge may be left and the
 * game must know what the server has. Do carries the requests of such a day: it sends each twice,
 * passes good replies to the game and notes the rewards.
 */
#include "data/CardGrowthTables.h"
#include "data/DailyTables.h"
#include "data/MapTables.h"
#include "data/StageTables.h"
#include "model/content/UserData_Attendance.h"
#include "server/DailyRound.h"
#include "server/FightingAccount.h"
#include "server/LocalDay.h"

// Somebody who plays a little each day, for weeks. Every reply is lost once and asked for again.
namespace {
class MonthTest : public FightingAccount {
 protected:
  MonthTest() {
    for (int i = 0; i < 100; ++i) Card(901);
  }

  // Sends the request, then a copy of it, and demands the same reply. After a success the copy may
  // not have changed the database either, and the game hears the reply once.
  template <class Req>
  auto Do(const Req& request) {
    const auto reply = caller.Ask(request);
    // Taken after the first request, whose changes are legitimate, so that those of the copy alone
    // are measured.
    const int64_t changes = db.ChangesEver();
    // Emptied so that the reply found below is the one to the copy.
    const auto first = std::exchange(caller.heard, {});
    caller.Say(request);
    EXPECT_EQ(*caller.heard.Find<std::decay_t<decltype(reply)>>(), reply);
    if (reply.byRet == 1) {
      EXPECT_EQ(db.ChangesEver(), changes) << "request " << c_requestOf<Req> << " counted twice";
      Hear(reply);
    }
    // Reply types differ in which lists they have; those without the named ones skip these lines.
    // Lists with other names must be noted by the caller.
    if constexpr (requires { reply.lst_reward; }) Note(reply.lst_reward);
    if constexpr (requires { reply.lst_sheet_reward; }) Note(reply.lst_mission_reward), Note(reply.lst_sheet_reward);
    return reply;
  }
  // Do is a template and can't be handed over itself, so it's wrapped in a generic lambda for
  // DailyRound.
  auto Doing() {
    return [this](const auto& request) { return Do(request); };
  }
  // His game learns of it.
  static void Hear(const auto&) {}
// These overloads are preferred over the template above for their own reply type; a reply without
// one falls back to it and is ignored.
#define HEAR(name) \
  static void Hear(const Rpy_##name& reply) { UserData_Account::Recv_Rpy_##name(reply); }
  HEAR(Game_Start)
  HEAR(Game_Success)
  HEAR(Arena_Continuous_Start)
  HEAR(Gacha)
  HEAR(Card_Enhance)
  HEAR(All_Quest_Complete)
  HEAR(PanelMission_Complete_All)
  HEAR(Event_Reward)
  HEAR(Mail_Recv_All)
#undef HEAR
  static void Hear(const Rpy_Attendance_List& reply) {
    UserData_Attendance::Recv_Rpy_Attention_List(reply);
    // The list alone isn't enough for the game: the reward of each track has to be taken as well.
    for (const auto track : {EATTENDANCE_NEW_USER, EATTENDANCE_DAILY, EATTENDANCE_ACCUMULATION,
                             EATTENDANCE_SPECIAL_DAILY, EATTENDANCE_SPECIAL_ACCUMULATION})
      UserData_Attendance::RecvAttendanceReward(track);
  }
  // Counts income, not what is left: cards are passed over, and so are negative changes, which are
  // spending.
  void Note(const std::vector<TReward>& rewards) {
    for (const TReward& reward : rewards)
      if (reward.byReward_Type == EREWARD_ITEM && reward.iReward_DeltaCnt > 0)
        earned[reward.iReward_PID] += reward.iReward_DeltaCnt;
  }

  void ComeAboard() {
    const auto day = Do(Req_Attendance_List{});
    Note(day.lst_newuser_attendance_reward);
    Note(day.lst_daily_attendance_reward);
    Note(day.lst_accumulation_attendance_reward);
    Note(day.lst_special_daily_attendance_reward);
    Note(day.lst_special_accumulation_attendance_reward);
  }
  // A start that is refused ends the attempt quietly, so callers may try more often than the rules
  // allow. The PP comes from the stage's table and is added by hand.
  void Win(int stage, EGAME_MAP_TYPE map) {
    const auto type = static_cast<uint8_t>(map);
    if (Do(Req_Game_Start{type, stage, c_deck, 1}).byRet != EINGAME_RESULT_SUCCESS) return;
    EXPECT_EQ(Do(Req_Game_Success{EGAME_RESULT_WIN, type, stage, 3}).byRet, EINGAME_RESULT_SUCCESS);
    earned[EITEM_PID_PP] += MasterTable_Stage::GetData(stage)->Reward_PP;
  }
  // Six voyages a day, ten at each place: voyage 37 goes to 10100 + 3, voyage 62 to 10200 + 1.
  // From voyage 50 on he stays in the second chapter and goes round its five places.
  void Play() {
    for (int i = 0; i < 2; ++i) {  // in the morning and in the evening
      Refill();
      // Through both chapters, place by place.
      for (int j = 0; j < 3; ++j, ++voyages)
        Win((voyages < 50 ? 10100 : 10200) + voyages / 10 % 5, EGAME_MAP_NORMAL_DUNGEON);
    }
    MasterTable_MapLimit::IterateTable([&](const MasterData_MapLimit& dungeon) {
      for (int i = 0; i < 3; ++i) Win(dungeon.Stage_PID[1], static_cast<EGAME_MAP_TYPE>(dungeon.Map_Type));
    });
    for (const auto& battle : Do(Req_Arena_Continuous_Start{.byDeckIndex = c_deck}).lst_battle_result)
      Note(battle.lst_reward);
    DailyRound::LightLanterns(Ann(), Doing());
    Feed();
  }
  // Two of the youngest learn from others.
  void Feed() {
    std::vector<TDeckSlot> cards;
    for (const auto& [uid, pid] :
         db.All<uint64_t, int>("SELECT uid, pid FROM card WHERE player = ? ORDER BY uid DESC LIMIT 4", no))
      cards.push_back({uid, pid});
    // By uid the newest is cards[0]; it learns from cards[1], and cards[2] from cards[3], so four
    // cards are needed.
    EXPECT_EQ(Do(Req_Card_Enhance{.tTargetCard = cards.at(0), .lst_source_card = {cards[1]}}).byRet, 1);
    EXPECT_EQ(Do(Req_Card_Enhance{.tTargetCard = cards[2], .lst_source_card = {cards[3]}}).byRet, 1);
  }
  // The badges are checked last, since playing earns new gifts and TakeGifts has to collect them
  // first.
  void LiveFor(int days) {
    for (int i = 0; i < days; ++i) {
      day.WindOnTo(12);
      ReadLists();
      ComeAboard();
      Play();
      DailyRound::TakeGifts(Doing());
      EXPECT_EQ(caller.header.iAlarm, 0) << "something waits that nobody can take";
      ExpectToKnowWhatTheServerHas(*this);
    }
  }

  LocalDay day{time};
  std::map<int, int> earned;  // by item
  int voyages = 0;
};
}  // namespace

// Three times the four weeks after which everything comes back: in fewer days luck would decide.
TEST_F(MonthTest, TwelveWeeksPayForWhatIsOffered) {
  LiveFor(7);  // a new player is given more
  // Forgets the first week, so its extra gifts can't hide a shortage later.
  earned.clear();
  LiveFor(3 * 28);
  std::ostringstream all;
  for (const auto& [item, count] : earned) all << count << " of " << item << ", ";
  SCOPED_TRACE(all.str());

  EXPECT_GE(earned[EITEM_PID_GP], 3 * 3000) << "the pass";
  EXPECT_EQ(caller.Ask(Req_Attendance_Special_Buy{}).byRet, ESHOP_RESULT_SUCCESS);
  // Every offer is measured alone against all that was earned of its item; the prices aren't added
  // up. An item that never came in counts as 0 and fails. The recipes below are treated the same
  // way.
  MasterTable_Shop::IterateTable(
      [&](const MasterData_Shop& offer) { EXPECT_GE(earned[offer.payItem], offer.price) << "offer " << offer.PID; });
  MasterTable_CardEvolRecipe::IterateTable([&](const MasterData_CardEvolRecipe& recipe) {
    for (const auto& item : recipe.mtrlItems)
      EXPECT_GE(earned[item.pid], item.qty) << "recipe " << recipe.PID << " wants " << item.pid;
  });
}
