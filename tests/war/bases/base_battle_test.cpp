#include <gtest/gtest.h>

#include "war/bases/BaseBattle.h"

using enum CBDefine::COUNTRY;
using enum WarDefine::WAR_BASE_STATE;

namespace {
// What a side shows: "?" for its explanation, then the button, or "closed" for one that can't be pressed.
std::string Shown(const BaseBattle& base, bool isAtk) {
  const BaseOffer offer = FindOffer(base, isAtk);
  std::string text = offer.isExplained ? "?" : "";
  if (offer.hasButton) text += offer.isUsable ? " " + std::string(offer.label) : " closed";
  return text;
}

struct Case {
  const char* name;
  BaseBattle base;
  const char *attack, *defence;
};
}  // namespace

// He fights for the first nation.
TEST(BaseBattle, OffersWhatThePlayerCanDo) {
  const Case cases[] = {
      {"at peace next to him", {.owner = SARASVA, .isConnected = true}, "? WAR00020", "? closed"},
      {"where guardians may go",
       {.owner = SARASVA, .isConnected = true, .isDeployEliminator = true},
       "? WAR00020",
       "? WAR00046"},
      {"his own at peace", {.owner = SEVENS, .isConnected = true}, "?", "?"},
      {"too far away", {.owner = SARASVA}, "?", "?"},
      {"attacked by his nation",
       {.owner = SARASVA, .state = ATK, .atk = SEVENS, .atkJoined = 3, .isConnected = true},
       " WAR00042",
       "?"},
      {"attacked by so many that nobody else fits in",
       {.owner = SARASVA, .state = ATK, .atk = SEVENS, .atkJoined = 30, .isConnected = true},
       "?",
       "?"},
      {"his own, attacked", {.owner = SEVENS, .state = ATK, .atk = GUILTY_INNOCENT}, "?", "? WAR00021"},
      {"a neighbour's, attacked",
       {.owner = SARASVA, .state = ATK, .atk = GUILTY_INNOCENT, .isConnected = true},
       "?",
       "? WAR00021"},
      {"defended by his nation",
       {.owner = SEVENS, .state = DEF, .atk = GUILTY_INNOCENT, .def = SEVENS, .defJoined = 29, .isConnected = true},
       "?",
       " WAR00043"},
      {"defended by so many that nobody else fits in",
       {.owner = SEVENS, .state = DEF, .atk = GUILTY_INNOCENT, .def = SEVENS, .defJoined = 30, .isConnected = true},
       "?",
       "?"},
      {"open to all, and none of his business",
       {.owner = SARASVA, .state = BATTLE_JOIN, .atk = GUILTY_INNOCENT, .def = SARASVA},
       " WAR00044",
       " WAR00044"},
      {"open to all, and his attack",
       {.owner = SARASVA, .state = BATTLE_JOIN, .atk = SEVENS, .def = SARASVA},
       " WAR00042",
       "?"},
      {"open to all, and his defence",
       {.owner = SEVENS, .state = BATTLE_JOIN, .atk = SARASVA, .def = SEVENS},
       "?",
       " WAR00043"},
      {"in battle",
       {.owner = SARASVA, .state = DURING_BATTLE, .atk = SEVENS, .def = SARASVA, .isConnected = true},
       "?",
       "?"},
      {"after a battle that he has won",
       {.owner = SARASVA, .state = TRUCE, .atk = SEVENS, .truceAtk = SEVENS, .isConnected = true},
       "? WAR00020",
       "?"},
      {"after one that somebody else has won",
       {.owner = SARASVA, .state = TRUCE, .atk = GUILTY_INNOCENT, .truceAtk = GUILTY_INNOCENT, .isConnected = true},
       "?",
       "?"},
      {"where his deck stands already",
       {.owner = SARASVA, .state = ATK, .atk = SEVENS, .isConnected = true, .isDeckSetting = true},
       " closed",
       "?"},
      {"a home", {.owner = SARASVA, .state = NATION_HOME, .isConnected = true, .isDeclareWar = false}, "?", "?"},
  };
  for (Case each : cases) {
    SCOPED_TRACE(each.name);
    each.base.mine = SEVENS;
    EXPECT_EQ(Shown(each.base, true), each.attack);
    EXPECT_EQ(Shown(each.base, false), each.defence);
  }
}

// Whoever hasn't joined yet fights for nobody, and a base that nobody has attacked isn't his either.
TEST(BaseBattle, OffersNothingToOnlookers) {
  const BaseBattle truce{.owner = SARASVA, .state = TRUCE, .isConnected = true};
  EXPECT_EQ(Shown(truce, true), "?");
}
