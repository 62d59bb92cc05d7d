// What takes statuses away before their time, and in which order.
#include "TestBoard.h"
#include "battle/engine/BattlePlayPhase.h"
#include "battle/engine/record/BattlePlayTargetCard.h"

using enum eStatus;
using eFunc = Skill::eSkillFuncEffectType;
using eSub = Skill::eSkillFuncStatusSubType;

namespace {
// The three types a cancel of all can ask for; the same numbers are logged when
// InverseSignedCancel turns one round. A count of 0 means no limit, and the order then has no
// effect.
constexpr int c_plus = 1, c_minus = 2, c_whole = 0;
constexpr int c_all = 0, c_oldest = 1, c_newest = 2;

// One card that carries things, and one that wants to take them away.
struct Cancels : TestBoard {
  // L(5) stands where a cancel trap strikes along with the canceler, and L(8) where it doesn't.
  // The references below can call L and R at once, because the base class is built before the
  // members.
  Cancels() : TestBoard({{4, {}}, {5, {}}, {8, {}}}, {{4, {}}}) {}
  BattleCard& canceler = L(4);
  BattleCard& card = R(4);
  const TestSkillFunc skill{{.type = eFunc::CANCEL_STATUS}};
  // Kept across calls: both kinds of cancel take it and raise it by 1 when a cancel trap goes off,
  // and the trap's damage is logged with the new depth.
  int callDepth = 0;

  // Changes AT for 9 turns and drops the log, so that the first comparison of a test starts with
  // the cancel. The change still takes the next id.
  void Raise(int delta, const IMasterDataSkillBase* from = nullptr) {
    card.AddChange({.skill = from}, {.delta = delta, .bUp = delta > 0, .cntTurn = 9}, at);
    Happened();
  }
  std::string All(int type, int count = c_all, int order = c_oldest) {
    card.CancelStatusAll({.skill = &skill, .atkCard = &canceler}, {type, count, order}, at, callDepth);
    return Happened();
  }
  std::string Single(eSub subType) {
    card.CancelStatusSingle({.skill = &skill, .atkCard = &canceler}, subType, at, callDepth);
    return Happened();
  }
  // The ids that are left.
  std::string Left() const {
    std::string ids;
    for (const BattleStatLogData& status : card.statAdd().BattleStatLog_BackUp())
      ids += (ids.empty() ? "" : " ") + std::to_string(status.statLogID);
    return ids;
  }
};
}  // namespace

TEST(StatusCancel, CountsKindsInTheOrderInWhichTheyCame) {
  // A cancel counts kinds, not records: poison gives up both 5 and 2 for a count of 1. Oldest
  // places a kind by its first record, newest by its last. So AT comes before poison when the
  // oldest cut is sought, though cut 3 is younger than poison 2, because the raise 1 already set
  // its place.
  const struct {
    int type, count, order;
    // After end come the number of kinds and the change of AT that is left, as an unsigned 16 bit
    // number: with 50 gone and -30 left it is 65536 - 30 = 65506.
    const char* happened;
    const char* left;
  } cases[] = {
      // 1 AT up, 2 poison, 3 AT down, 4 shield, 5 poison, 6 target
      {c_minus, 1, c_oldest, "list ends 3\nR4 CancelStatusMinusAll end 1 50\n", "1 2 4 5 6"},
      {c_minus, 2, c_oldest, "list ends 3 5 2\nR4 CancelStatusMinusAll end 2 50\n", "1 4 6"},
      {c_minus, 1, c_newest, "list ends 6\nR4 CancelStatusMinusAll end 1 20\n", "1 2 3 4 5"},
      {c_minus, 2, c_newest, "list ends 6 5 2\nR4 CancelStatusMinusAll end 2 20\n", "1 3 4"},
      {c_plus, 2, c_newest, "list ends 4 1\nR4 CancelStatusPlusAll end 2 65506\n", "2 3 5 6"},
      {c_whole, 1, c_oldest, "list ends 3 1\nR4 CancelStatusWhole end 1 0\n", "2 4 5 6"},
      {c_whole, 9, c_newest, "list ends 6 5 2 4 3 1\nR4 CancelStatusWhole end 4 0\n", ""},
      // Without a count each kind goes, in an order of its own, and the asked order doesn't matter.
      {c_minus, c_all, 7, "list ends 3 5 2 6\nR4 CancelStatusMinusAll end 3 50\n", "1 4"},
      {c_whole, c_all, 7, "list ends 3 1 5 2 6 4\nR4 CancelStatusWhole end 4 0\n", ""},
      {c_whole, 1, 7, "R4 CancelStatusWhole end 0 20\n", "1 2 3 4 5 6"},
  };
  for (const auto& each : cases) {
    Cancels board;
    // The order of these six calls makes the ids 1 to 6 that the table uses; a fresh board for
    // each case starts them at 1 again.
    board.Raise(50);
    board.Lay(board.card, Poison, {.val = 10});
    board.Raise(-30);
    board.Lay(board.card, Shield);
    board.Lay(board.card, Poison, {.val = 10});
    board.Lay(board.card, Target);
    // An order of 7 works only without a count. With one, no kind is picked: the cancel ends 0
    // kinds and AT keeps its 50 - 30 = 20.
    EXPECT_EQ(board.All(each.type, each.count, each.order), each.happened);
    EXPECT_EQ(board.Left(), each.left);
  }
}

TEST(StatusCancel, SomeKindsPassAKindThatNothingCanBeTakenFrom) {
  Cancels board;
  board.Raise(50);
  board.Lay(board.card, Poison);
  // The AT kind is older, but a raise gives a minus cancel nothing to take, so it doesn't use up
  // the count of 1 and poison is reached.
  EXPECT_EQ(board.All(c_minus, 1, c_oldest), "list ends 2\nR4 CancelStatusMinusAll end 1 50\n");
}

TEST(StatusCancel, AGuardThatFellHasNoPlaceInTheOrder) {
  const auto cancels = [](int count) {
    Cancels board;
    board.Lay(board.card, CoverGuard);  // by nobody, which is as good as fallen
    // The guard stays on the card through this countdown, as the last comparison shows by ending
    // record 1; only its place in the order is gone.
    board.Ends([&](BattlePlaySkillEffectEnd& end) { board.card.CardStatEffect_DecTurnCount(end); });
    board.Lay(board.card, Shield);
    return board.All(c_plus, count, c_oldest);
  };
  // A count of 2 has room for guard and shield, yet ends the shield alone. Without a count the
  // order of arrival isn't asked, and the guard goes too.
  EXPECT_EQ(cancels(2), "list ends 2\nR4 CancelStatusPlusAll end 1 0\n");
  EXPECT_EQ(cancels(c_all), "list ends 1 2\nR4 CancelStatusPlusAll end 2 0\n");
}

TEST(StatusCancel, TakesOnlyWhatItsSignReaches) {
  // What goes with all raises, with all cuts, and with everything.
  const struct {
    eStatus status;
    int val;
    // Rates follow the sign of their value, and a RateCritical2 of 0 goes only with everything.
    // Others have a fixed side whatever the value: RegenHP of 10 is no raise, and DamageSpread of
    // 10 counts as a cut.
    bool plus, minus, whole;
  } cases[] = {{RateCritical2, 10, true, false, true},
               {RateCritical2, -10, false, true, true},
               {RateCritical2, 0, false, false, true},
               {RegenHP, 10, false, false, true},
               {Curse, 10, false, false, true},
               {Burst, 10, false, false, true},
               {InverseAT, 0, false, false, true},
               {Trans, 0, false, false, true},
               {IgnoreAll, 0, false, false, false},  // turns the cancel away
               {IgnoreHeal, 0, false, true, true},
               {DamageSpread, 10, false, true, true},
               {IgnoreEffectDamage, 0, true, false, true},
               {AntiLockShield, 0, true, false, true},
               {DamageBarrierFromAbility, 10, false, false, false},
               {AvoidFatalFromAbility, 0, false, false, false},
               {RebirthFromAbility, 0, false, false, false},
               {DisableActionTrap, 1, false, false, false},
               {AbilityOnHealATUp, 10, false, false, false},
               {AbilitySmashChgAT, 10, false, false, false}};
  for (const auto& each : cases) {
    for (const int type : {c_plus, c_minus, c_whole}) {
      Cancels board;
      board.Lay(board.card, each.status, {.val = each.val});
      board.All(type);
      const bool isGone = type == c_plus ? each.plus : type == c_minus ? each.minus : each.whole;
      EXPECT_NE(board.card.statAdd().Has(each.status), isGone) << NameOf(each.status) << " type " << type;
    }
  }
}

TEST(StatusCancel, WithoutACountGoesThroughAllKindsInAnOrderOfItsOwn) {
  using enum Skill::eStandardEffectType;
  using Kinds = std::vector<Skill::eStandardEffectType>;
  // Returns the effect types in the order in which the cancel ended them. The sign of amount
  // matters: CHG_AT, CHG_AG, CRITICAL2 and the two rates to act are raises with 5 and cuts with
  // -5, which is why they head both signed lists.
  const auto canceled = [](int type, int amount) {
    Cancels board;
    // Not those that turn the cancel away or round, nor the one that keeps a death trap.
    board.LayAll(board.card, amount, 9,
                 {IgnoreAll, IgnoreChangeSTATUS, IgnoreChangeStatusFromAbility, CancelShield, InverseSignedCancel,
                  IgnoreImmediateDeath});
    // Taken before the cancel, since the acts that end statuses hold only ids, and the kinds are
    // looked up by them afterwards.
    const auto before = board.card.statAdd().BattleStatLog_BackUp();
    board.All(type);
    Kinds kinds;
    // Not every act in the trail ends statuses, so the cast drops the rest. The lookup relies on
    // each ended id being in the list taken before, which holds as nothing is laid in between.
    for (const IBattlePlayAct* act : board.trail.targetDataList())
      if (const auto* ends = dynamic_cast<const BattlePlayTargetCardEffectStatLogEnd*>(act))
        for (const int16_t id : ends->statLogIDList)
          kinds.push_back(std::ranges::find(before, id, &BattleStatLogData::statLogID)->effectType);
    return kinds;
  };
  EXPECT_EQ(canceled(c_plus, 5),
            (Kinds{CHG_AT,           CHG_AG,        CRITICAL2,   RateNormalAct,       RateSpAct,   DAMAGE_REFLECTION,
                   REDUCE_DAMAGE,    IGNORE_DAMAGE, COVER_GUARD, AVOID_FATAL,         SHIELD,      DAMAGE_BARRIER,
                   DAMAGE_TRAP,      REBIRTH,       DEATH_TRAP,  CANCEL_TRAP,         POISON_TRAP, HEAL_BARRIER,
                   ANTI_LOCK_SHIELD, CHASE,         COUNTER,     IGNORE_EFFECT_DAMAGE}));
  EXPECT_EQ(canceled(c_minus, -5),
            (Kinds{CHG_AT, CHG_AG, CRITICAL2, RateNormalAct, RateSpAct, DISABLE_ACTION, POISON, IGNORE_RECOVERY,
                   INCREASE_DAMAGE, UNDEAD, IGNORE_HEAL_HP, CONFUSE, TARGET, DAMAGE_SPREAD}));
  // This isn't the two lists joined: DISABLE_ACTION comes right after AT and AG here, and
  // CHG_ATTR, both inversions, REGENE_HP, TRANS, CURSE and BURST are in neither of the others.
  EXPECT_EQ(canceled(c_whole, 5), (Kinds{CHG_AT,
                                         CHG_AG,
                                         DISABLE_ACTION,
                                         CRITICAL2,
                                         RateNormalAct,
                                         RateSpAct,
                                         DAMAGE_REFLECTION,
                                         REDUCE_DAMAGE,
                                         CHG_ATTR,
                                         POISON,
                                         COVER_GUARD,
                                         TARGET,
                                         CHASE,
                                         COUNTER,
                                         DAMAGE_SPREAD,
                                         IGNORE_DAMAGE,
                                         IGNORE_EFFECT_DAMAGE,
                                         IGNORE_HEAL_HP,
                                         IGNORE_RECOVERY,
                                         AVOID_FATAL,
                                         SHIELD,
                                         DAMAGE_BARRIER,
                                         INCREASE_DAMAGE,
                                         DAMAGE_TRAP,
                                         REBIRTH,
                                         UNDEAD,
                                         DEATH_TRAP,
                                         CANCEL_TRAP,
                                         POISON_TRAP,
                                         INVERSE_AT,
                                         INVERSE_AG,
                                         REGENE_HP,
                                         CONFUSE,
                                         HEAL_BARRIER,
                                         TRANS,
                                         CURSE,
                                         BURST,
                                         ANTI_LOCK_SHIELD}));
}

// By the sub type of a skill that looks for a status, and of one that takes it away.
TEST(StatusCancel, FindsAndTakesEachKind) {
  // Each sub type has to work both ways, as a question to HasStatusEffect and as the aim of a
  // single cancel, so a new pair must be known in both places.
  const std::pair<eSub, eStatus> cases[] = {{eSub::DISABLE_ACTION, DisableAction},
                                            {eSub::CRITICAL2, RateCritical2},
                                            {eSub::DAMAGE_REFLECTION, DamageReflection},
                                            {eSub::RateNormalAct, RateNormalAct},
                                            {eSub::RateSpAct, RateSpAct},
                                            {eSub::REDUCE_DAMAGE, RateReduceDamage},
                                            {eSub::CHG_ATTR, Attribute},
                                            {eSub::POISON, Poison},
                                            {eSub::IGNORE_DAMAGE, IgnoreDamage},
                                            {eSub::COVER_GUARD, CoverGuard},
                                            {eSub::IGNORE_IMMEDIATE_DEATH, IgnoreImmediateDeath},
                                            {eSub::IGNORE_RECOVERY, IgnoreRecovery},
                                            {eSub::AVOID_FATAL, AvoidFatal},
                                            {eSub::SHIELD, Shield},
                                            {eSub::DAMAGE_BARRIER, DamageBarrier},
                                            {eSub::INCREASE_DAMAGE, RateIncreaseDamage},
                                            {eSub::DAMAGE_TRAP, DamageTrap},
                                            {eSub::REBIRTH, Rebirth},
                                            {eSub::UNDEAD, Undead},
                                            {eSub::IGNORE_HEAL_HP, IgnoreHeal},
                                            {eSub::DEATH_TRAP, DeathTrap},
                                            {eSub::INVERSE_AT, InverseAT},
                                            {eSub::INVERSE_AG, InverseAG},
                                            {eSub::REGENE_HP, RegenHP},
                                            {eSub::POISON_TRAP, PoisonTrap},
                                            {eSub::CONFUSE, Confuse},
                                            {eSub::HEAL_BARRIER, HealBarrier},
                                            {eSub::TRANS, Trans},
                                            {eSub::CURSE, Curse},
                                            {eSub::BURST, Burst},
                                            {eSub::ANTI_LOCK_SHIELD, AntiLockShield},
                                            {eSub::TARGET, Target},
                                            {eSub::CHASE, Chase},
                                            {eSub::COUNTER, Counter},
                                            {eSub::CANCEL_TRAP, CancelTrap},
                                            {eSub::INVERSE_SIGNED_CANCEL, InverseSignedCancel},
                                            {eSub::DAMAGE_SPREAD, DamageSpread},
                                            {eSub::IGNORE_EFFECT_DAMAGE, IgnoreEffectDamage}};
  for (const auto& [subType, status] : cases) {
    Cancels board;
    BattleCardStatAdd& statuses = board.card.statAdd();
    EXPECT_FALSE(statuses.HasStatusEffect(static_cast<int>(subType)));
    board.Lay(board.card, status);
    EXPECT_TRUE(statuses.HasStatusEffect(static_cast<int>(subType))) << EnumText(subType);
    board.Single(subType);
    EXPECT_FALSE(statuses.Has(status)) << EnumText(subType);
  }
}

TEST(StatusCancel, CanBeTurnedAway) {
  const struct {
    eStatus status;
    const char* all;
    const char* single;
  } cases[] = {
      {IgnoreAll, "R4 None IgnoredByAll\n", "R4 CancelStatus IgnoredByAll\n"},
      {IgnoreChangeSTATUS, "R4 None IgnoredByChangeSTATUS\n", "R4 CancelStatus IgnoredByChangeSTATUS\n"},
      {IgnoreChangeStatusFromAbility, "R4 None IgnoredByChangeSTATUS\n", "R4 CancelStatus IgnoredByChangeSTATUS\n"},
      // A shield against cancels breaks each time.
      {CancelShield, "list ends 2\nR4 None CancelShield\n", "list ends 3\nR4 CancelStatus CancelShield\n"}};
  for (const auto& each : cases) {
    Cancels board;
    board.Lay(board.card, Poison);
    board.Lay(board.card, each.status);
    // Two are needed because each shield turns away one cancel: the first call breaks record 2,
    // the second record 3.
    if (each.status == CancelShield) board.Lay(board.card, CancelShield);
    EXPECT_EQ(board.All(c_whole), each.all);
    EXPECT_EQ(board.Single(eSub::POISON), each.single);
    EXPECT_TRUE(board.card.statAdd().Has(Poison));
  }
}

TEST(StatusCancel, CanBeTurnedRound) {
  Cancels board;
  board.Lay(board.card, InverseSignedCancel);
  board.Lay(board.card, Shield);
  board.Lay(board.card, Poison);
  // Asked for raises, the cancel takes the poison; asked for cuts, it takes the shield. The first
  // number of the InverseSignedCancelAct record is the type that was asked for. The inversion
  // isn't used up by this.
  EXPECT_EQ(board.All(c_plus), "R4 InverseSignedCancelAct~ 1 0\nlist ends 3\nR4 CancelStatusMinusAll end 1 0\n");
  EXPECT_EQ(board.All(c_minus), "R4 InverseSignedCancelAct~ 2 0\nlist ends 2\nR4 CancelStatusPlusAll end 1 0\n");
  // Whole has no sign to turn, so this cancel takes the inversion itself, record 1.
  EXPECT_EQ(board.All(c_whole), "list ends 1\nR4 CancelStatusWhole end 1 0\n");
}

TEST(StatusCancel, ADeathTrapStaysWithACardThatCantBeKilledAtOnce) {
  // Added to the number of kinds when a death trap was spared: one kind ended gives 1 + 131072.
  constexpr int c_kept = 1 << 17;
  Cancels board;
  board.Lay(board.card, DeathTrap, {.val = 1});
  board.Lay(board.card, IgnoreImmediateDeath);
  // A cancel aimed at the spared trap ends nothing and logs 1 at the end, where one that finds no
  // such status logs 0.
  EXPECT_EQ(board.Single(eSub::DEATH_TRAP), "R4 CancelStatusNone end 53 1\n");
  EXPECT_EQ(board.All(c_minus), "R4 CancelStatusMinusAll end 0 0\n");
  // IgnoreImmediateDeath goes with this cancel but still guards the trap during it. Only the next
  // cancel, with the guard gone, ends record 1.
  EXPECT_EQ(board.All(c_whole), "list ends 2\nR4 CancelStatusWhole end " + std::to_string(1 + c_kept) + " 0\n");
  EXPECT_EQ(board.All(c_plus), "list ends 1\nR4 CancelStatusPlusAll end 1 0\n");
  board.Lay(board.card, IgnoreImmediateDeath);
  EXPECT_EQ(board.All(c_plus), "list ends 3\nR4 CancelStatusPlusAll end 1 0\n");
}

TEST(StatusCancel, GivesTheColourBack) {
  // Added to the number of kinds when a change of colour was taken: two records of one kind give 1
  // + 65536.
  constexpr int c_recoloured = 1 << 16;
  using enum Card::eAttributeType;
  Cancels board;
  // The younger colour counts while both lie there. Ending them together brings back the card's
  // own RED, not the BLUE that came first.
  for (const auto colour : {BLUE, GREEN}) board.card.AddAttribute({}, colour, 3);
  EXPECT_EQ(board.card.defenseAttrType(), GREEN);
  EXPECT_EQ(board.All(c_whole), "list ends 2 1\nR4 CancelStatusWhole end " + std::to_string(1 + c_recoloured) + " 0\n");
  EXPECT_EQ(board.card.defenseAttrType(), RED);
  board.card.AddAttribute({}, BLUE, 3);
  EXPECT_EQ(board.Single(eSub::CHG_ATTR), "list ends 3\nR4 CancelStatus end 11 0\n");
  EXPECT_EQ(board.card.defenseAttrType(), RED);
}

TEST(StatusCancel, OneEffectAtATime) {
  const struct {
    eSub subType;
    // The number after end goes with the sub type here, not with how much ended: both sub types of
    // AT end two records and log 1, INVERSE_ATAG ends one and logs 8. Nor is the last number the
    // AT that is left, as with a cancel of all: CHG_AG leaves 80 and logs 0.
    const char* happened;
    // Groups can overlap: the reflection, record 6, goes with the reflecting effects and with
    // those that ignore damage. The group that blocks actions takes the rate of -100 and leaves
    // the one of 100. With nothing to end, the log says CancelStatusNone.
    const char* left;
  } cases[] = {
      // 1 to 4: AT 50, AG -20, AT 30 under the sub types of AT; 5 reduced damage, 6 reflection, 7 damage trap,
      // 8 ignored damage, 9 poison, 10 undead, 11 a better chance to act, 12 a worse one, 13 shield
      {eSub::CHG_AT, "list ends 3 1\nR4 CancelStatus end 1 0\n", "2 4 5 6 7 8 9 10 11 12 13"},
      {eSub::CHG_AT_BothLiveCount, "list ends 3 1\nR4 CancelStatus end 1 0\n", "2 4 5 6 7 8 9 10 11 12 13"},
      {eSub::CHG_AG, "list ends 2\nR4 CancelStatus end 2 0\n", "1 3 4 5 6 7 8 9 10 11 12 13"},
      {eSub::CHG_ATAG, "list ends 3 1 2\nR4 CancelStatus end 3 0\n", "4 5 6 7 8 9 10 11 12 13"},
      {eSub::INVERSE_ATAG, "list ends 4\nR4 CancelStatus end 8 0\n", "1 2 3 5 6 7 8 9 10 11 12 13"},
      {eSub::CANCEL_PROTECT_EFFECT, "list ends 5 13\nR4 CancelStatus end 37 0\n", "1 2 3 4 6 7 8 9 10 11 12"},
      {eSub::CANCEL_REFLECT_EFFECT, "list ends 6 7\nR4 CancelStatus end 38 0\n", "1 2 3 4 5 8 9 10 11 12 13"},
      {eSub::CANCEL_IGNORE_DAMAGE_EFFECT, "list ends 6 8\nR4 CancelStatus end 39 0\n", "1 2 3 4 5 7 9 10 11 12 13"},
      {eSub::CANCEL_DAMAGE_EFFECT, "list ends 9 10\nR4 CancelStatus end 40 0\n", "1 2 3 4 5 6 7 8 11 12 13"},
      {eSub::CANCEL_BLOCK_ACTION_EFFECT, "list ends 12\nR4 CancelStatus end 41 0\n", "1 2 3 4 5 6 7 8 9 10 11 13"},
      {eSub::BURST, "R4 CancelStatusNone end 49 0\n", "1 2 3 4 5 6 7 8 9 10 11 12 13"},
      {eSub::SYNCRO, "R4 CancelStatusNone end 26 0\n", "1 2 3 4 5 6 7 8 9 10 11 12 13"},
  };
  for (const auto& each : cases) {
    Cancels board;
    BattleCard& card = board.card;
    board.Raise(50);
    card.AddChange({}, {.stat = BattleCard::eStatType::AG, .delta = -20, .bUp = false, .cntTurn = 9}, board.at);
    board.Raise(30);
    // Laid after the change of AG, so it can't turn that round. It is the only inversion here,
    // which is why INVERSE_ATAG ends a single record.
    board.Lay(card, InverseAG);
    for (const eStatus status : {RateReduceDamage, DamageReflection, DamageTrap, IgnoreDamage, Poison, Undead})
      board.Lay(card, status, {.val = status == Undead ? 0 : 5});
    for (const int rate : {100, -100}) board.Lay(card, RateNormalAct, {.val = rate});
    board.Lay(card, Shield);
    EXPECT_EQ(board.Single(each.subType), each.happened);
    EXPECT_EQ(board.Left(), each.left);
    // The sums kept in the card's state have to follow each cancel and match what the remaining
    // statuses add up to, or the card would go on fighting with values whose records are gone.
    EXPECT_EQ(card.battleStateData().addAT, card.statAdd().Total(AT));
    EXPECT_EQ(card.battleStateData().addAG, card.statAdd().Total(AG));
  }
}

// With everything else, and by a skill against itself: all but those that turn the cancel away, and what only abilities
// give.
TEST(StatusCancel, ReachesMostKinds) {
  // Tells whether a kind is gone after a cancel. For the single one the sub type is worked out
  // from the kind's own effect, so each kind is aimed at by itself.
  const auto canceled = [](eStatus status, bool bSingle) {
    Cancels board;
    board.LayAny(board.card, status, 5, 9);
    eFunc type{};
    int subType = 0;
    Skill::ConvToSkillFuncEffectType(KindOf(status).effect, type, subType);
    bSingle ? board.Single(static_cast<eSub>(subType)) : board.All(c_whole);
    return !board.card.statAdd().Has(status);
  };
  // Both ways must spare the same nine kinds. CancelShield isn't among them: it turns the cancel
  // away but breaks in doing so, and is gone as well.
  for (const bool bSingle : {false, true})
    EXPECT_EQ(KindsWithout([&](eStatus status) { return canceled(status, bSingle); }),
              "DamageBarrierFromAbility AvoidFatalFromAbility DisableActionTrap Ability_OnHealATUp "
              "Ability_SmashChangeAT IgnoreChangeSTATUS IgnoreChangeSTATUSFromAbility IgnoreAll RebirthFromAbility ");
}

// What an ability gave resists: always for some kinds, for others once there are two.
TEST(StatusCancel, AbilitiesResist) {
  const TestAbilityRecord ability({});
  const struct {
    eStatus status;
    // RateReduceDamage shows the threshold: one from an ability goes, two stay. DamageBarrier
    // stays from the first on, and Shield goes even when there are two.
    int left[2];  // after a cancel of the only one, and of two at once
  } cases[] = {{RateReduceDamage, {0, 2}}, {IgnoreImmediateDeath, {0, 2}},
               {DamageBarrier, {1, 2}},    {CoverGuard, {1, 2}},
               {Target, {1, 2}},           {Shield, {0, 0}},
               {DamageTrap, {0, 0}},       {Chase, {0, 0}}};
  for (const auto& each : cases) {
    for (const int count : {1, 2}) {
      Cancels board;
      for (int i = 0; i < count; ++i) board.Lay(board.card, each.status, {.val = 5}, 3, &ability);
      // With one from the ability and this one there are two records, yet RateReduceDamage leaves
      // 0: only what abilities gave counts towards the threshold.
      board.Lay(board.card, each.status, {.val = 5});  // a skill's own protects nothing
      board.All(c_whole);
      EXPECT_EQ(board.card.statAdd().Count(each.status), each.left[count - 1])
          << NameOf(each.status) << " of " << count;
    }
  }
  Cancels board;
  board.Raise(50, &ability);
  board.card.AddChange({.skill = &ability}, {.stat = BattleCard::eStatType::AG, .delta = 20, .cntTurn = 9}, board.at);
  board.All(c_whole);
  // The ability's raise of AT stays, 100 + 50, while its raise of AG by 20 is taken.
  EXPECT_EQ(board.card.currAT(), 150);
  EXPECT_EQ(board.card.currAG(), 100);
}

TEST(StatusCancel, ATrapStrikesTheCancelersSide) {
  Cancels board;
  const auto arm = [&] {
    // The two traps strike as one, with the sum of their values: 100 + 20 = 120, so 1000 HP fall
    // to 880.
    for (const int value : {100, 20}) board.Lay(board.card, CancelTrap, {.val = value});
  };
  arm();
  board.callDepth = 2;
  // The depth goes from 2 to 3 before the damage, whose records show /3. Of the cards' records
  // only the last, that of L(5), has no ~.
  EXPECT_EQ(board.All(c_whole),
            "list ends 2 1\nR4 CancelStatusWhole~ end 1 0\nR4 CancelTrap~ CancelTrap\n"
            "L4 CancelTrapDamage/3~ 1000>880\nL5 CancelTrapDamage/3 1000>880\n");
  EXPECT_EQ(board.callDepth, 3);
  arm();
  EXPECT_EQ(board.Single(eSub::CANCEL_TRAP),
            "list ends 4 3\nR4 CancelStatus~ end 54 0\nR4 CancelTrap~ CancelTrap\n"
            "L4 CancelTrapDamage/4~ 880>760\nL5 CancelTrapDamage/4 880>760\n");
  arm();
  // A minus cancel doesn't reach the traps, so 5 and 6 stay armed for the next one and the depth
  // stays at 4.
  EXPECT_EQ(board.All(c_minus), "R4 CancelStatusMinusAll end 0 0\n");
  // The dead spring it only when they aim at it.
  SetState(board.canceler, &BattleCardState::currHP, 0);
  // With the canceler at 0 HP the traps end like any other status: nobody is struck and the depth
  // isn't raised.
  EXPECT_EQ(board.All(c_whole), "list ends 6 5\nR4 CancelStatusWhole end 1 0\n");
  arm();
  // Aimed at, the traps go off after all, now at depth 5, but the dead canceler isn't struck; L(5)
  // alone falls from 760 to 640.
  EXPECT_EQ(board.Single(eSub::CANCEL_TRAP),
            "list ends 8 7\nR4 CancelStatus~ end 54 0\nR4 CancelTrap~ CancelTrap\nL5 CancelTrapDamage/5 760>640\n");
}

TEST(StatusCancel, AClearedRoundTakesWhatAbilitiesGaveAndWhatHurts) {
  const TestAbilityRecord ability({});
  const TestDeckSkillRecord deckSkill({});
  Cancels board;
  BattleCard& card = board.card;
  board.Raise(50);                                               // 1 stays
  board.Raise(20, &ability);                                     // 2
  board.Raise(-30);                                              // 3
  board.Lay(card, RateSpAct, {.val = 10}, 9, &deckSkill);        // 4
  // Equal to the one above but for its source: what a deck skill gave goes as if from an ability,
  // this one stays.
  board.Lay(card, RateSpAct, {.val = 10}, 9);                    // 5 stays
  board.Lay(card, Shield, {}, 9, &ability);                      // 6 stays
  board.Lay(card, AbilityOnHealATUp, {.val = 10}, 9, &ability);  // 7
  board.Lay(card, Curse, {.val = 10}, 9);                        // 8 stays
  board.Lay(card, Poison, {.val = 10}, 9);                       // 9
  card.AddAttribute({}, Card::eAttributeType::BLUE, 9);          // 10
  board.Lay(card, Rebirth, {.val = 1}, 9);                       // 11
  board.Lay(card, RebirthFromAbility, {.val = 1}, 9);            // 12 stays: no ability stands behind it
  // Doesn't keep the cleared round from taking statuses, and goes itself.
  board.Lay(card, IgnoreAll, {}, 9);                             // 13
  BattlePlayPhaseEnd phase(board.teams.arena());
  EXPECT_TRUE(card.OnRoundCleared_CancelStatus(phase));
  // What the ability and the deck skill gave ends first, 4, 2 and 7, then the cut, the poison, the
  // colour, IgnoreAll and the rebirth.
  EXPECT_EQ(DumpRecords(phase.actData()), "list ends 4 2 7 3 9 10 13 11\n");
  EXPECT_EQ(board.Left(), "1 5 6 8 12");
  EXPECT_EQ(card.currAT(), 150);
  EXPECT_EQ(card.defenseAttrType(), Card::eAttributeType::RED);
  // A second call finds nothing more to take and says so by returning false.
  EXPECT_FALSE(card.OnRoundCleared_CancelStatus(phase));
}
