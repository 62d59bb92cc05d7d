// What a card plays when its turn comes, and whether it acts at all.
#include "TestBoard.h"
#include "battle/engine/BattlePlayPhase.h"

using eFunc = Skill::eSkillFuncEffectType;

namespace {
// A card with another skill in each row, and one that its gauge brings.
struct Player : IMasterDataCardSkill, TestBoard {
  explicit Player(std::vector<TestFunc> written = {TestFunc{}}) : TestBoard({{8, {}}}, {{0, {}}}) {
    for (const TestFunc& func : written) funcs.emplace_back(func);
    for (CardRowSkill& row : rows) {
      row.actProbility = 300;
      for (const TestSkillFunc& func : funcs) row.skillFuncs.push_back({&func, {}});
    }
    special.skillFuncs = {&funcs[0]};
    Stand(0);
  }
  std::span<const ICardAbility* const> GetAbilities() const override { return {}; }
  const ICardRowSkill* GetFrontSkill() const override { return &rows[0]; }
  const ICardRowSkill* GetMiddleSkill() const override { return &rows[1]; }
  const ICardRowSkill* GetBackSkill() const override { return &rows[2]; }
  const ICardSpecialSkill* GetSpecialSkill() const override { return &special; }

  void Stand(int cell) { teams.GetDeck(0)->GetCell(cell)->SetCard(&card); }
  void SetGauge(int turns) { SetState(card, &BattleCardState::currSpGauge, turns); }

  std::deque<TestSkillFunc> funcs;
  CardRowSkill rows[3];
  struct Special : CardSpecialSkill {
    Special() {
      actProbility = 300;
      spGauge = 4;
    }
  } special;
  BattleCard& card = *teams.arena().new_object<BattleCard>(
      *teams.GetDeck(0), BattleCard::eCardType::Normal, L(8).masterCard(), tables.GetCardLevelByLevel(1), this, 0, 0);
};
}  // namespace

TEST(TurnSkill, DependsOnTheRow) {
  Player player;
  for (const int cell : {0, 2, 3, 5, 6, 7}) {
    player.Stand(cell);
    EXPECT_EQ(player.card.GetTurnSkill(), &player.rows[cell / 3]);
  }
  player.card.LinkToDeckCellData(nullptr);
  EXPECT_EQ(player.card.GetTurnSkill(), nullptr);
}

TEST(TurnSkill, TheSpecialOneComesWhenItsGaugeHasRunDown) {
  Player player;
  player.SetGauge(1);
  EXPECT_EQ(player.card.GetTurnSkill(), &player.rows[0]);
  player.SetGauge(0);
  EXPECT_EQ(player.card.GetTurnSkill(), &player.special);
  EXPECT_EQ(player.card.currSpGauge(), 4);
}

TEST(TurnSkill, ConfusionComesBeforeAllAndAnAuraBeforeTheRest) {
  Player player({{.type = eFunc::AURA, .subType = 1}});
  const ScriptedDraws draws{{0, 1000}};
  player.Lay(player.card, eStatus::Confuse, {.val = 500});
  player.SetGauge(0);
  const ICardTurnSkill* confused = player.card.GetTurnSkill();
  ASSERT_TRUE(confused);
  EXPECT_EQ(confused->turnSkillKind, ICardTurnSkill::eKind::Confuse);
  EXPECT_EQ(player.card.currSpGauge(), 0);

  ASSERT_TRUE(player.card.CheckActProbabilityAndCheckAuraSkill(&player.rows[0]));
  EXPECT_EQ(player.card.GetTurnSkill(), confused);
  player.card.statAdd().CancelConfuseByDamage(player.at);
  EXPECT_EQ(player.card.GetTurnSkill(), nullptr);
  EXPECT_EQ(player.card.currSpGauge(), 0);

  player.Happened();
  player.card.CancelAuraSkill(player.at);
  player.card.CancelAuraSkill(player.at);
  EXPECT_EQ(player.Happened(), "L0 AuraState end 0 0\n");
  EXPECT_EQ(player.card.GetTurnSkill(), &player.special);
}

TEST(TurnSkill, ARollDecidesWhetherItIsPlayed) {
  const struct {
    const char* what;
    int normalRate, specialRate;
    bool bSpecial;
    std::vector<ScriptedDraws::Draw> draws;
    bool acts;
  } cases[] = {{"just enough", 0, 0, false, {{299, 1000}}, true},
               {"just too much", 0, 0, false, {{300, 1000}}, false},
               {"helped", 100, -900, false, {{399, 1000}}, true},
               {"certain", 700, 0, false, {}, true},
               {"impossible", -301, 0, false, {}, false},
               {"no chance, but a draw", -300, 0, false, {{0, 1000}}, false},
               {"a special one", -900, 100, true, {{399, 1000}}, true},
               {"a certain special one", -900, 700, true, {}, true}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    Player player;
    player.Lay(player.card, eStatus::RateNormalAct, {.val = each.normalRate});
    player.Lay(player.card, eStatus::RateSpAct, {.val = each.specialRate});
    const ScriptedDraws draws(each.draws);
    const ICardTurnSkill* skill = &player.rows[0];
    if (each.bSpecial) skill = &player.special;
    EXPECT_EQ(player.card.CheckActProbabilityAndCheckAuraSkill(skill), each.acts);
  }
}

TEST(TurnSkill, NobodyRollsWithoutASkillOrWhenLocked) {
  Player player;
  const ScriptedDraws none{};
  EXPECT_FALSE(player.card.CheckActProbabilityAndCheckAuraSkill(nullptr));
  player.Lay(player.card, eStatus::Confuse, {.val = 500});
  EXPECT_TRUE(player.card.CheckActProbabilityAndCheckAuraSkill(player.card.GetTurnSkill()));
  player.Lay(player.card, eStatus::DisableAction);
  EXPECT_FALSE(player.card.CheckActProbabilityAndCheckAuraSkill(player.card.GetTurnSkill()));
  EXPECT_FALSE(player.card.CheckActProbabilityAndCheckAuraSkill(&player.rows[0]));
}

TEST(TurnSkill, AnAuraStartsWithItsSkillAndIsNotReplaced) {
  Player player({{}, {.type = eFunc::AURA_R, .subType = 100}, {.type = eFunc::AURA, .subType = 1}});
  const ScriptedDraws draws{{300, 1000}, {0, 1000}, {0, 1000}};
  EXPECT_FALSE(player.card.CheckActProbabilityAndCheckAuraSkill(&player.rows[0]));
  EXPECT_FALSE(player.card.isStateAura());
  for (const int row : {0, 1}) EXPECT_TRUE(player.card.CheckActProbabilityAndCheckAuraSkill(&player.rows[row]));
  EXPECT_EQ(player.card.auraSkill(), &player.rows[0]);
  EXPECT_TRUE(player.card.isStateAura());
}

TEST(TurnSkill, CanBeRepeatedOnce) {
  const TestSkillFunc skill({.type = eFunc::STATUS, .subType = 4});
  using Event = void (*)(Player&, const IMasterDataSkillBase&);
  const struct {
    const char* what;
    Event happens;
    bool isRemembered;
  } cases[] = {
      {"nothing", [](Player&, const IMasterDataSkillBase&) {}, true},
      {"death", [](Player& p, const IMasterDataSkillBase&) { p.card.SetForceDeath(nullptr, false, p.at); }, false},
      {"death and rebirth",
       [](Player& p, const IMasterDataSkillBase&) {
         p.card.SetForceDeath(nullptr, false, p.at);
         p.card.SetRecoveryByDeckSkill({100}, p.at);
       },
       false},
      {"a lock", [](Player& p, const IMasterDataSkillBase&) { p.Lay(p.card, eStatus::DisableAction); }, false},
      {"a lock that was taken off again",
       [](Player& p, const IMasterDataSkillBase&) {
         p.Lay(p.card, eStatus::DisableAction);
         int callDepth = 0;
         p.card.CancelStatusAll({}, {}, p.at, callDepth);
       },
       false},
      {"a lock that was turned away",
       [](Player& p, const IMasterDataSkillBase& lock) {
         p.Lay(p.card, eStatus::AntiLockShield);
         p.Lay(p.card, eStatus::DisableAction);
         p.Lay(p.card, eStatus::IgnoreAll);
         p.Lay(p.card, eStatus::DisableAction, {}, 3, &lock);
       },
       true},
      {"a special skill",
       [](Player& p, const IMasterDataSkillBase&) {
         p.SetGauge(0);
         p.card.GetTurnSkill();
       },
       false},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    Player player;
    player.card.GetTurnSkill();
    each.happens(player, skill);
    const ICardTurnSkill* remembered = each.isRemembered ? &player.rows[0] : nullptr;
    EXPECT_EQ(player.card.GetLastSkillForRepeat(), remembered);
    EXPECT_EQ(player.card.GetLastSkillForRepeat(), nullptr);
  }
}

TEST(TurnSkill, ARepeatOrAnAuraIsNotRepeated) {
  const struct {
    std::vector<TestFunc> funcs;
    bool isRepeated;
  } cases[] = {{{{.type = eFunc::REPEAT}}, false},
               {{{.type = eFunc::AURA, .subType = 1}, {.type = eFunc::REPEAT}}, false},
               {{{.type = eFunc::REPEAT}, {}}, true}};
  for (const auto& each : cases) {
    Player player(each.funcs);
    player.card.GetTurnSkill();
    EXPECT_EQ(player.card.GetLastSkillForRepeat() != nullptr, each.isRepeated);
  }
}

TEST(TurnSkill, ACardThatIsLockedOrRunsAnAuraRepeatsNothing) {
  Player player({{}, {.type = eFunc::AURA, .subType = 1}});
  BattleCard& card = player.card;
  const ScriptedDraws draws{{0, 1000}};
  player.Lay(card, eStatus::DisableAction);
  card.GetTurnSkill();
  EXPECT_EQ(card.GetLastSkillForRepeat(), nullptr);
  card.statAdd().Release();
  card.CheckActProbabilityAndCheckAuraSkill(card.GetTurnSkill());
  EXPECT_EQ(card.GetLastSkillForRepeat(), nullptr);
  card.CancelAuraSkill(player.at);
  EXPECT_EQ(card.GetLastSkillForRepeat(), nullptr);
}

TEST(TurnSkill, AClearedRoundEndsTheAuraAndTheStatuses) {
  Player player({{.type = eFunc::AURA, .subType = 1}});
  const ScriptedDraws draws{{0, 1000}};
  player.card.CheckActProbabilityAndCheckAuraSkill(player.card.GetTurnSkill());
  player.Lay(player.card, eStatus::Poison, {.val = 5});
  BattlePlayPhaseEnd phase(player.teams.arena());
  EXPECT_TRUE(player.card.OnRoundCleared_CancelStatus(phase));
  EXPECT_EQ(DumpRecords(phase.actData()), "list ends 1\n");
  EXPECT_EQ(player.card.GetTurnSkill(), &player.rows[0]);
}

TEST(TurnSkill, StatusesMakeTheThirdCriticalLikelier) {
  Player player;
  player.rows[0].skillFuncs[0].criticalData = {{200, 1500}, {100, 2000}, {50, 3000}};
  for (const int rate : {50, -20}) player.Lay(player.card, eStatus::RateCritical2, {.val = rate});
  const ScriptedDraws draws{{199, 380}, {299, 380}, {379, 380}, {380, 380}};
  int criticalNo = 0;
  for (const auto& [value, no] : std::vector<std::pair<int, int>>{{1500, 0}, {2000, 1}, {3000, 2}, {0, -1}}) {
    EXPECT_EQ(player.card.GetCriticalValue(0, &player.rows[0], criticalNo), value);
    EXPECT_EQ(criticalNo, no);
  }
  EXPECT_EQ(player.card.GetCriticalValue(0, &player.special, criticalNo), 0);
  EXPECT_EQ(criticalNo, -1);
}
