// The records that effects leave behind.
#include "TestBoard.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

TEST(Trail, TellsWhatTheSearchFound) {
  using eResult = BattlePlaySkillTarget::eSkillResultType;
  TestBoard board({{0, {}}}, {{0, {}}, {1, {}}});
  const CardList none{}, one{&board.R(0)}, two{&board.R(0), &board.R(1)};
  const struct {
    const CardList& found;
    bool isRandom;
    int needed;
    eResult result;
  } cases[] = {{none, false, 1, eResult::NoTarget},
               {none, true, 1, eResult::Miss},
               {one, true, 1, eResult::Succ},
               {one, false, 2, eResult::NoTarget},
               {two, false, 2, eResult::Succ}};
  for (const auto& each : cases) {
    BattlePlaySkillTarget target(board.teams.arena());
    EXPECT_EQ(target.resultType(), eResult::NoTarget);
    EXPECT_EQ(target.SetTargets(each.found, each.isRandom, each.needed), each.found.Count());
    EXPECT_EQ(target.resultType(), each.result);
  }
}

TEST(Trail, KeepsACopyOfEachStatusAsItWas) {
  const TestDeckSkillRecord skill({});
  TestBoard board({{0, {}}}, {{0, {}}});
  BattleCard& card = board.R(0);
  card.AddStatus(eStatus::RegenHP, {.skill = &skill}, {.val = 70}, 2, board.at);
  const auto& record =
      dynamic_cast<const BattlePlayTargetCardEffectStateApplyStart&>(*board.trail.targetDataList().back());
  board.Ends([&](BattlePlaySkillEffectEnd& end) { card.statAdd().RegenHP_DecTurnCount(end); });
  ASSERT_EQ(record.statLogData.size(), 1u);
  BattleStatLogData status = record.statLogData[0];
  EXPECT_EQ(status.remainTurnCount, 2);
  EXPECT_EQ(status.skillName(), "DECKSKILL");
  EXPECT_EQ(status.stateSignType, Battle::eEffectStateSignType::Plus);
  for (int i = 0; i < 3; ++i) status.DecTurnCount();
  EXPECT_EQ(status.remainTurnCount, -1);
  EXPECT_EQ(card.statAdd().BattleStatLog_BackUp()[0].remainTurnCount, 1);
  EXPECT_EQ(BattleStatLogData().skillName(), "");
}

TEST(Trail, SaysNothingAboutNothing) {
  TestBoard board({{0, {}}}, {{0, {}}});
  BattlePlaySkillTargetBase other(board.teams.arena());
  other.AddTargetCardEffectStatLogEnd(&board.R(0), BattleVector<int16_t>(board.teams.arena()));
  EXPECT_EQ(other.Length(), 0);
  other.AddTargetCardEffectStatLogEnd(&board.R(0), 7);
  other.AddTargetCardEffectEnd(&board.R(0), Battle::eEffectType::Curse, 1, 0);
  board.trail.AppendData(other);
  EXPECT_EQ(board.Happened(), "list ends 7\nR0 Curse end 1 0\n");
}
