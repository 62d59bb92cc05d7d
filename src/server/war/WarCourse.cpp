#include "server/war/WarCourse.h"

#include <algorithm>
#include <chrono>

#include "server/Calendar.h"
#include "server/Packed.h"
#include "server/Storage.h"
#include "server/battles/Fight.h"
#include "server/battles/SentDeck.h"
#include "server/neighbours/Neighbour.h"
#include "server/war/WarNeighbours.h"
#include "server/war/WarPairs.h"
#include "util/Log.h"

namespace {
constexpr std::chrono::microseconds c_share(300);  // of a frame; a step more may begin within it
constexpr int c_pointsForFight = 10;
constexpr int64_t c_minute = 60;

void Score(Database& db, int64_t war, int side, int points) {
  db.Do("UPDATE war_side SET score = score + ? WHERE war = ? AND side = ?", points, war, side);
}

TBattle_Deck CardsOf(Database& db, int64_t deck) {
  return Unpack<SentDeck>(db.Get<Blob>("SELECT deck FROM war_deck WHERE uid = ?", deck)).cards;
}

std::vector<WarPairs::Deck> DecksOf(Database& db, int64_t battle, EWAR_BATTLE_TYPE party) {
  std::vector<WarPairs::Deck> decks;
  for (const auto& [uid, strength, player] : db.All<int64_t, int, int64_t>(
           "SELECT uid, strength, player FROM war_deck WHERE battle = ? AND defends = ? ORDER BY uid", battle, party))
    decks.push_back({uid, strength, !Neighbour::Find(player)});
  return decks;
}

// It belongs to nobody, but sails like a neighbour who is about as good as it should be.
int64_t PostGarrison(Database& db, const War& war, const WarBattle& battle, EWAR_BATTLE_TYPE party, int strength) {
  const int side = battle.parties[party].side ? battle.parties[party].side : battle.owner;
  const std::vector<Neighbour> all = side ? war.NeighboursOf(side) : Neighbour::All();
  auto guard = std::ranges::lower_bound(all, strength, {}, &Neighbour::strength);
  if (guard == all.end()) --guard;
  SentDeck deck{.cards = guard->Deck(0, war.Rules())};
  deck.cards.lUserNo = 0;
  deck.cards.strUserName = "WAR_GARRISON";  // a text
  db.Do("INSERT INTO war_deck(war, battle, defends, player, side, strength, deck) VALUES(?, ?, ?, 0, ?, ?, ?)", war.uid,
        battle.uid, party, side, guard->strength, Pack(deck));
  return db.LastId();
}
}  // namespace

// Nobody waits for a time that only a wrong clock has shown.
WarCourse::WarCourse(Database& database, ServerTime& time, Chance& chance)
    : m_db(database), m_time(time), m_chance(chance) {
  const int64_t now = time.Now();
  for (const auto& [uid, ahead] :
       m_db.All<int64_t, int64_t>("SELECT uid, clock - ?1 FROM war WHERE clock > ?1 + 1", now)) {
    m_db.Do("UPDATE war SET begins = begins - ?1, clock = clock - ?1 WHERE uid = ?2", ahead, uid);
    m_db.Do("UPDATE war_base SET clock = clock - ? WHERE war = ? AND clock > 0", ahead, uid);
  }
  m_db.Do("UPDATE war SET opens = ?1 WHERE opens > ?1 AND begins = 0", now);
  // The same goes for the day on which results are forgotten. Wars from an older memory get theirs here.
  const int64_t week = now + War::c_resultsKept;
  m_db.Do("UPDATE due SET moment = ?1 WHERE moment > ?1 AND what = ?2", week, eDue::WarCloses);
  m_db.Do(
      "INSERT INTO due(moment, what, subject) SELECT ?1, ?2, uid FROM war WHERE begins > 0 AND clock = 0 "
      "AND uid IN (SELECT war FROM war_player) AND uid NOT IN (SELECT subject FROM due WHERE what = ?2)",
      week, eDue::WarCloses);
}

bool WarCourse::GoOn() {
  const auto end = std::chrono::steady_clock::now() + c_share;
  bool hasDone = false;
  while (TakeStep()) {
    hasDone = true;
    if (std::chrono::steady_clock::now() >= end) break;
  }
  return hasDone;
}

// What is due first comes first; of fights that are still to come there is one at a time.
bool WarCourse::TakeStep() {
  const int64_t now = m_time.Now();
  const auto base = m_db.First<int64_t, int64_t, int>(
      "SELECT clock, war, pid FROM war_base WHERE clock > 0 AND clock <= ? ORDER BY clock LIMIT 1", now);
  const auto turn = m_db.First<int64_t, int64_t>(
      "SELECT clock, uid FROM war WHERE clock > 0 AND clock <= ? ORDER BY clock LIMIT 1", now);
  const auto fight = base || turn ? 0 : m_db.Get<int64_t>("SELECT uid FROM war_fight WHERE winner < 0 LIMIT 1");
  if (!base && !turn && !fight) return false;
  const bool isBase = base && (!turn || std::get<0>(*base) <= std::get<0>(*turn));
  const bool hasGoneOn = Guarded("leading a war on", [&] {
    Transaction transaction(m_db);
    if (isBase) {
      const War war = War::Find(m_db, std::get<1>(*base)).value();
      EndState(war, *WarFront(m_db, war).Find(std::get<2>(*base)));
    } else if (turn) {
      TakeTurn(War::Find(m_db, std::get<1>(*turn)).value());
    } else {
      Fight(fight);
    }
    transaction.Keep();
  });
  if (hasGoneOn) return true;
  if (isBase)
    m_db.Do("UPDATE war_base SET clock = ? WHERE war = ? AND pid = ?", m_time.NextTry(), std::get<1>(*base),
            std::get<2>(*base));
  else if (turn)
    m_db.Do("UPDATE war SET clock = ? WHERE uid = ?", m_time.NextTry(), std::get<1>(*turn));
  else
    m_db.Do("UPDATE war_fight SET winner = ? WHERE uid = ?", EDEF_DEF_WIN, fight);
  return false;
}

// Each second a neighbour of another side may act.
void WarCourse::TakeTurn(War war) {
  const int64_t moment = war.clock;
  const WarFront map(m_db, war);
  if (moment > war.begins && (moment - war.begins) % c_minute == 0)
    for (const BaseInWar& base : map.Bases())
      if (const int points = map.KindOf(base.pid).timePoint; base.owner && points)
        Score(m_db, war.uid, base.owner, points);
  if (moment < war.Ends())
    WarNeighbours::Act(m_db, map, static_cast<int>(1 + moment % War::c_sides), moment / War::c_sides, moment, m_chance);
  war.clock = moment < war.Ends() ? moment + 1 : 0;
  if (!war.clock) Calendar::Plan(m_db, war.Ends() + War::c_resultsKept, eDue::WarCloses, war.uid);
  war.Store(m_db);
}

void WarCourse::EndState(const War& war, BaseInWar base) {
  const auto& times = war.Table().warTime;
  if (base.IsJoinable()) {
    if (Rate(base.battle.uid)) return;
    PairDecks(war, base.battle);
    base.state = EBASE_POS_DURING_BATTLE;
    base.clock += war.Plan().battle;
  } else if (base.state == EBASE_POS_DURING_BATTLE) {
    const auto open =
        m_db.Get<int64_t>("SELECT uid FROM war_fight WHERE battle = ? AND winner < 0 LIMIT 1", base.battle.uid);
    if (open) return Fight(open);
    EndBattle(war, base);
    base.state = EBASE_POS_TRUCE;
    base.clock += times.truce;
  } else {
    base.state = EBASE_POS_PEACE;
    base.clock = 0;
  }
  base.Store(m_db, war.uid);
}

// How good players' decks are shows in a few fights, one at a time. Whether there was one to do.
bool WarCourse::Rate(int64_t battle) {
  const auto deck = m_db.Get<int64_t>("SELECT uid FROM war_deck WHERE battle = ? AND strength = 0 LIMIT 1", battle);
  if (!deck) return false;
  if (std::exchange(m_ratedDeck, deck) != deck) m_rating.emplace(CardsOf(m_db, deck));
  if (m_rating->IsKnown())
    m_db.Do("UPDATE war_deck SET strength = ? WHERE uid = ?", m_rating->Strength(), deck);
  else
    m_rating->Fight(m_chance);
  return true;
}

void WarCourse::PairDecks(const War& war, const WarBattle& battle) {
  for (auto [attacker, defender] :
       WarPairs::Find(DecksOf(m_db, battle.uid, EWAR_BATTLE_ATK), DecksOf(m_db, battle.uid, EWAR_BATTLE_DEF))) {
    if (!attacker.uid) attacker.uid = PostGarrison(m_db, war, battle, EWAR_BATTLE_ATK, attacker.strength);
    if (!defender.uid) defender.uid = PostGarrison(m_db, war, battle, EWAR_BATTLE_DEF, defender.strength);
    m_db.Do("INSERT INTO war_fight(battle, attacker, defender) VALUES(?, ?, ?)", battle.uid, attacker.uid,
            defender.uid);
  }
}

void WarCourse::Fight(int64_t fight) {
  const auto [attacker, defender] =
      m_db.First<int64_t, int64_t>("SELECT attacker, defender FROM war_fight WHERE uid = ?", fight).value();
  const TBattle_Deck decks[] = {CardsOf(m_db, attacker), CardsOf(m_db, defender)};
  const auto fought = ::Fight::InWar(m_chance, decks[0], decks[1]);
  const bool isAttackers = fought.result == EGAME_RESULT_WIN;
  m_db.Do("UPDATE war_fight SET seed = ?, winner = ? WHERE uid = ?", fought.seed,
          isAttackers ? EDEF_ATK_WIN : EDEF_DEF_WIN, fight);
  for (const int64_t deck : {attacker, defender})
    m_db.Do("UPDATE war_deck SET score = ? WHERE uid = ?", isAttackers == (deck == attacker) ? c_pointsForFight : 0,
            deck);
  const auto winner = m_db.First<int64_t, int>("SELECT war, side FROM war_deck WHERE uid = ? AND player > 0",
                                               isAttackers ? attacker : defender);
  if (winner) Score(m_db, std::get<0>(*winner), std::get<1>(*winner), c_pointsForFight);
}

// A base without strength changes hands.
void WarCourse::EndBattle(const War& war, BaseInWar& base) {
  WarBattle& battle = base.battle;
  const int damage = WarDefine::DamageOf(battle.Attack().score, battle.Defence().score);
  battle.winner = damage ? EDEF_ATK_WIN : EDEF_DEF_WIN;
  battle.hpAfter = base.hp = std::max(0, base.hp - damage);
  m_db.Do("UPDATE war_battle SET hp_after = ?, winner = ?, finished = ? WHERE uid = ?", battle.hpAfter, battle.winner,
          base.clock, battle.uid);
  if (!battle.HasTaken()) return;
  const MasterData_WarBase& kind = WarFront(m_db, war).KindOf(base.pid);
  base.owner = battle.Attack().side;
  base.hp = kind.hp;
  Score(m_db, war.uid, base.owner, kind.basePoint);
}
