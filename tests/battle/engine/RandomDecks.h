#pragma once

#include <random>

#include "TestTables.h"

// Decks put together by chance, of cards that can do everything there is. The same number always gives the same ones.
class RandomDecks {
 public:
  explicit RandomDecks(uint32_t seed) : m_random(seed) {
    const int cards = 6;
    for (int i = 0; i < cards; ++i) m_pids.push_back(tables.Add(MakeCard()));
    left = MakeDeck();
    right = MakeDeck();
  }

  TestTables tables;
  BattleDeckInfo left;
  BattleDeckInfo right;

 private:
  int Between(int from, int to) { return std::uniform_int_distribution<int>(from, to)(m_random); }
  bool Chance(int percent) { return Between(1, 100) <= percent; }
  template <class E>
  E Any() {
    const auto items = EnumItems<E>();
    return items[Between(0, static_cast<int>(items.size()) - 1)].value;
  }
  int AnyValue() {
    switch (Between(0, 9)) {
      case 0:
        return 200000 + Between(0, 2);
      case 1:
      case 2:
        return 100000 + Between(0, 500);
      case 3:
        return -Between(0, 600);
      default:
        return Between(0, 1500);
    }
  }

  TestFunc MakeFunc() {
    using enum Skill::eSkillFuncEffectType;
    TestFunc func;
    func.pid = Between(1, 50);
    func.type = Chance(30) ? ATTACK : Chance(50) ? STATUS : Any<Skill::eSkillFuncEffectType>();
    func.val = AnyValue();
    if (func.type == STATUS || func.type == AURA || func.type == AURA_R || func.type == FIELD_CELL_STATUS)
      func.subType = static_cast<int>(Any<Skill::eSkillFuncStatusSubType>());
    else if (func.type == CANCEL_STATUS)
      func.subType = Chance(50) ? 0 : static_cast<int>(Any<Skill::eSkillFuncStatusSubType>());
    else
      func.subType = Between(0, 4);
    if (func.type == CANCEL_STATUS && func.subType == 0) func.val = Between(0, 3);
    for (int& param : func.params) param = Between(0, 6);
    if (func.type == CREATE_TOKEN ||
        func.subType == static_cast<int>(Skill::eSkillFuncStatusSubType::Aura_CREATE_TOKEN))
      func.params[0] = Between(0, 7);
    if (func.type == DRAIN) func.params[1] = Between(0, 2000);
    func.times = Chance(80) ? Between(0, 1) : Between(2, 4);
    func.attr = Any<Card::eAttributeType>();
    func.range = Any<Skill::eRangeType>();
    func.rows = Chance(50) ? Skill::eRowFlag::All : static_cast<Skill::eRowFlag>(Between(0, 511));
    func.term = Chance(70) ? Skill::eTermType::None : Any<Skill::eTermType>();
    func.termVal = Between(0, 80);
    func.termAttr = Chance(90) ? Card::eAttributeType::NONE : Any<Card::eAttributeType>();
    func.termGender = Chance(90) ? Skill::eGenderFlag::AllMask : Any<Skill::eGenderFlag>();
    if (Chance(10)) func.activeTerm = Any<Skill::eTermType>();
    func.activeVal = Between(0, 300);
    if (Chance(10)) func.behaviorRange = Any<Skill::eRangeType>();
    if (Chance(50)) func.behaviorTerm = Any<Skill::eTermType>();
    func.behaviorVal = Between(0, 300);
    return func;
  }

  TestAbility MakeAbility() {
    TestAbility ability;
    ability.pid = Between(100, 150);
    ability.type = Any<Skill::eAbilityEffectType>();
    ability.val = AnyValue();
    ability.turns = Between(0, 6);
    ability.activeTurn = Between(0, 3);
    ability.interval = Between(0, 3);
    ability.timing = Any<Skill::eTurnTiming>();
    ability.range = Any<Skill::eRangeType>();
    ability.rows = static_cast<Skill::eRowFlag>(Between(0, 511));
    ability.dupCheckID = Between(0, 3);
    ability.isDupCheckSpGauge = Chance(50);
    return ability;
  }

  TestSkill MakeSkill() {
    TestSkill skill;
    skill.actProb = Between(500, 1100);
    const int funcs = Between(1, 2);
    for (int i = 0; i < funcs; ++i) skill.funcs.push_back(MakeFunc());
    for (int i = Between(0, 3); i > 0; --i)
      skill.criticals.push_back({static_cast<int16_t>(Between(0, 700)), static_cast<int16_t>(Between(0, 2500))});
    return skill;
  }

  TestCard MakeCard() {
    TestCard card;
    card.hp = Between(50, 900);
    card.at = Between(0, 300);
    card.ag = Between(0, 300);
    card.attr = Any<Card::eAttributeType>();
    card.skill = MakeSkill();
    for (int i = Between(0, 2); i > 0; --i) card.abilities.push_back(MakeAbility());
    card.spGauge = Chance(50) ? Between(1, 5) : 0;
    card.special = MakeSkill();
    card.cost = Between(1, 9);
    card.rarity = Any<Card::eRarityType>();
    card.gender = Any<Card::eGenderType>();
    return card;
  }

  BattleDeckInfo MakeDeck() {
    std::vector<int> pids;
    for (int i = 0; i < Deck::CELL_COUNT; ++i)
      pids.push_back(Chance(85) ? m_pids[Between(0, static_cast<int>(m_pids.size()) - 1)] : 0);
    BattleDeckInfo deck = TestTables::Deck(pids);
    TestDeckSkill skill;
    skill.type = Any<Skill::eDeckSkillEffectType>();
    skill.val = AnyValue();
    skill.turns = Between(0, 5);
    skill.team = Any<Skill::eDeckSkillRangeType>();
    skill.summonPID = Between(0, 7);
    skill.summonCount = Between(0, 3);
    deck.deckSkillPID = tables.Add(skill);
    deck.deckSkillLevel = 1;
    deck.deckSkillActiveTurn = static_cast<uint8_t>(Between(1, 4));
    return deck;
  }

  std::mt19937 m_random;
  std::vector<int> m_pids;
};
