#pragma once

#include <algorithm>
#include <deque>
#include <memory>

#include "battle/engine/BattleDeckInfo.h"
#include "battle/engine/SkillRecords.h"

// Cards, skills and stages for tests, without any file. What a test doesn't say is plain: a card that hits the one
// before it for all its AT.

struct TestFunc {
  Skill::eSkillFuncEffectType type = Skill::eSkillFuncEffectType::ATTACK;
  int subType = 0;
  int val = 1000;
  int params[4] = {};
  int times = 1;
  Card::eAttributeType attr = Card::eAttributeType::NONE;
  Skill::eRangeType range = Skill::eRangeType::ABS_OTHER_UNIT;
  Skill::eRowFlag rows = Skill::eRowFlag::All;
  Skill::eTermType term = Skill::eTermType::None;
  int termVal = 0;
  Card::eAttributeType termAttr = Card::eAttributeType::NONE;
  Skill::eGenderFlag termGender = Skill::eGenderFlag::AllMask;
  Skill::eTermType activeTerm = Skill::eTermType::None;
  int activeVal = 0;
  Skill::eRangeType behaviorRange = Skill::eRangeType::NONE;
  Skill::eTermType behaviorTerm = Skill::eTermType::None;
  int behaviorVal = 0;
  int pid = 1;
};

class TestSkillFunc final : public SkillFuncRecord {
 public:
  explicit TestSkillFunc(const TestFunc& func) : f(func) {}
  int GetPID() const override { return f.pid; }
  Skill::eRangeType GetBehaviorTermRange() const override { return f.behaviorRange; }
  Skill::eTermType GetBehaviorTermType() const override { return f.behaviorTerm; }
  int16_t GetBehaviorTermVal() const override { return static_cast<int16_t>(f.behaviorVal); }
  Skill::eRangeType GetTargetRange() const override { return f.range; }
  Skill::eRowFlag GetTargetRowFlag() const override { return f.rows; }
  Skill::eTermType GetTargetTermType() const override { return f.term; }
  int16_t GetTargetTermVal() const override { return static_cast<int16_t>(f.termVal); }
  Card::eAttributeType GetTargetTermAttr() const override { return f.termAttr; }
  Skill::eGenderFlag GetTargetTermGender() const override { return f.termGender; }
  Skill::eTermType GetActiveTermType() const override { return f.activeTerm; }
  int16_t GetActiveTermVal() const override { return static_cast<int16_t>(f.activeVal); }
  Skill::eSkillFuncEffectType GetEffectType() const override { return f.type; }
  int16_t GetEffectSubType() const override { return static_cast<int16_t>(f.subType); }
  int GetEffectVal() const override { return f.val; }
  Card::eAttributeType GetEffectAttr() const override { return f.attr; }
  int GetParam1() const override { return f.params[0]; }
  int GetParam2() const override { return f.params[1]; }
  int GetParam3() const override { return f.params[2]; }
  int GetParam4() const override { return f.params[3]; }
  uint8_t GetAttackTimes() const override { return static_cast<uint8_t>(f.times); }

  const TestFunc f;
};

struct TestAbility {
  Skill::eAbilityEffectType type = Skill::eAbilityEffectType::CHG_AT;
  int val = 0;
  int turns = 3;
  int activeTurn = 1;
  int interval = 0;
  Skill::eTurnTiming timing = Skill::eTurnTiming::TURN_BEGIN;
  Skill::eRangeType range = Skill::eRangeType::SELF_UNIT;
  Skill::eRowFlag rows = Skill::eRowFlag::Middle_2;  // around the card itself: its own cell
  int dupCheckID = 0;
  bool isDupCheckSpGauge = false;
  Card::eAttributeType attr = Card::eAttributeType::NONE;
  Skill::eTermType term = Skill::eTermType::None;
  int termVal = 0;
  int pid = 100;
};

class TestAbilityRecord final : public AbilityRecord, public ICardAbility {
 public:
  explicit TestAbilityRecord(const TestAbility& ability) : a(ability) {}
  const IMasterDataAbility* GetMasterAbility() const override { return this; }
  int GetPID() const override { return a.pid; }
  std::string_view GetSkillName() const override { return "ABILITY"; }
  Skill::eTermType GetBehaviorTermType() const override { return Skill::eTermType::None; }
  int16_t GetBehaviorTermVal() const override { return 0; }
  Skill::eRangeType GetTargetRange() const override { return a.range; }
  Skill::eRowFlag GetTargetRowFlag() const override { return a.rows; }
  Skill::eTermType GetTargetTermType() const override { return a.term; }
  int16_t GetTargetTermVal() const override { return static_cast<int16_t>(a.termVal); }
  Card::eAttributeType GetTargetTermAttr() const override { return Card::eAttributeType::NONE; }
  Skill::eTermType GetActiveTermType() const override { return Skill::eTermType::None; }
  int16_t GetActiveTermVal() const override { return 0; }
  int16_t GetActiveTermValSub() const override { return 0; }
  Skill::eAbilityEffectType GetEffectType() const override { return a.type; }
  int GetEffectVal() const override { return a.val; }
  Card::eAttributeType GetEffectValAttr() const override { return a.attr; }
  uint8_t GetActiveTurn() const override { return static_cast<uint8_t>(a.activeTurn); }
  uint8_t GetEffectTurn() const override { return static_cast<uint8_t>(a.turns); }
  uint8_t GetActiveInterval() const override { return static_cast<uint8_t>(a.interval); }
  Skill::eTurnTiming GetActiveTiming() const override { return a.timing; }
  int GetDupCheckID() const override { return a.dupCheckID; }
  bool IsDupCheckSpecialGauge() const override { return a.isDupCheckSpGauge; }
  int GetReinforcedTrapPriority() const override { return 0; }
  bool IsReinforcedTrapEnableRelease() const override { return false; }

  const TestAbility a;
};

struct TestDeckSkill {
  Skill::eDeckSkillEffectType type = Skill::eDeckSkillEffectType::CHG_AT;
  int val = 100100;
  int turns = 3;
  Skill::eDeckSkillRangeType team = Skill::eDeckSkillRangeType::SELF;
  int summonPID = 0;
  int summonCount = 0;
  int pid = 0;
};

class TestDeckSkillRecord final : public IMasterDataDeckSkill {
 public:
  explicit TestDeckSkillRecord(const TestDeckSkill& skill) : s(skill) {}
  int GetPID() const override { return s.pid; }
  std::string_view GetSkillName() const override { return "DECKSKILL"; }
  Skill::eStandardEffectType GetStandardEffectType() const override { return Skill::ConvToStandardEffectType(s.type); }
  uint8_t GetEffectTurn() const override { return static_cast<uint8_t>(s.turns); }
  Skill::eDeckSkillEffectType GetEffectType() const override { return s.type; }
  int GetEffectValue(int level) const override { return level >= 1 ? s.val : 0; }
  Skill::eDeckSkillRangeType GetTargetTeam() const override { return s.team; }
  Card::eAttributeType GetTargetAttr() const override { return Card::eAttributeType::NONE; }
  Skill::eGenderFlag GetTargetGender() const override { return Skill::eGenderFlag::AllMask; }
  int GetSummmonCardPID() const override { return s.summonPID; }
  uint8_t GetSummonCount() const override { return static_cast<uint8_t>(s.summonCount); }

  const TestDeckSkill s;
};

struct TestSkill {
  std::vector<TestFunc> funcs;
  int actProb = 1000;
  std::vector<CardCriticalData> criticals = {};  // of the first function
};

struct TestCard {
  int hp = 1000;
  int at = 100;
  int ag = 100;
  Card::eAttributeType attr = Card::eAttributeType::RED;
  TestSkill skill = {{TestFunc{}}};  // in every row
  std::vector<TestAbility> abilities = {};
  int spGauge = 0;  // 0: no special skill
  TestSkill special = {};
  int cost = 3;
  Card::eRarityType rarity = Card::eRarityType::R;
  Card::eGenderType gender = Card::eGenderType::Female;
  Card::eSpeciesType species = Card::eSpeciesType::Hero;
  Card::eFactionType faction = Card::eFactionType::Olympos;
};

class TestCardRecord final : public IMasterDataCard, public IMasterDataCardSkill {
 public:
  TestCardRecord(int pid, const TestCard& card)
      : c(card), m_pid(pid), m_number(std::to_string(pid)), m_name("CARD_" + m_number) {
    Fill(c.skill, m_row);
    Fill(c.special, m_special);
    m_special.spGauge = c.spGauge;
    for (const TestAbility& ability : c.abilities) m_list.push_back(&m_abilities.emplace_back(ability));
  }

  int GetPID() const override { return m_pid; }
  std::string_view GetCardName() const override { return m_name; }
  std::string_view GetCardNumber() const override { return m_number; }
  std::span<const std::string> GetCardClass() const override { return {}; }
  uint8_t GetCost() const override { return static_cast<uint8_t>(c.cost); }
  Card::eRarityType GetRarity() const override { return c.rarity; }
  Card::eAttributeType GetAttr() const override { return c.attr; }
  Card::eGenderType GetGender() const override { return c.gender; }
  Card::eSpeciesType GetSpecies() const override { return c.species; }
  Card::eFactionType GetFaction() const override { return c.faction; }
  int GetInitLevelMax() const override { return 40; }
  int GetHP() const override { return c.hp; }
  int GetAT() const override { return c.at; }
  int GetAG() const override { return c.ag; }
  bool CheckSameClass(const IMasterDataCard* card) const override { return card == this; }

  std::span<const ICardAbility* const> GetAbilities() const override { return m_list; }
  const ICardRowSkill* GetFrontSkill() const override { return &m_row; }
  const ICardRowSkill* GetMiddleSkill() const override { return &m_row; }
  const ICardRowSkill* GetBackSkill() const override { return &m_row; }
  const ICardSpecialSkill* GetSpecialSkill() const override { return c.spGauge > 0 ? &m_special : nullptr; }

  const TestCard c;

 private:
  void Fill(const TestSkill& skill, CardRowSkill& made) {
    made.skillName = "SKILL";
    made.actProbility = static_cast<int16_t>(skill.actProb);
    for (const TestFunc& func : skill.funcs)
      made.skillFuncs.push_back(
          {&m_funcs.emplace_back(func), made.skillFuncs.empty() ? skill.criticals : std::vector<CardCriticalData>()});
  }
  void Fill(const TestSkill& skill, CardSpecialSkill& made) {
    made.skillName = "SPECIAL";
    made.actProbility = static_cast<int16_t>(skill.actProb);
    for (const TestFunc& func : skill.funcs) made.skillFuncs.push_back(&m_funcs.emplace_back(func));
  }

  int m_pid;
  std::string m_number;
  std::string m_name;
  std::deque<TestSkillFunc> m_funcs;
  std::deque<TestAbilityRecord> m_abilities;
  std::vector<const ICardAbility*> m_list;
  CardRowSkill m_row;
  CardSpecialSkill m_special;
};

// One level for all: cards are as strong as they are written.
class TestLevel final : public IMasterDataCardLevel {
 public:
  explicit TestLevel(int level) : m_level(level) {}
  int GetLevel() const override { return m_level; }
  int GetBeginExp() const override { return (m_level - 1) * 100; }
  int GetEndExp() const override { return m_level * 100 - 1; }
  int GetNextExp() const override { return 100; }
  void GetStat(const IMasterDataCard& card, int& hp, int& at, int& ag) const override {
    hp = card.GetHP();
    at = card.GetAT();
    ag = card.GetAG();
  }

 private:
  int m_level;
};

struct TestStarCond final : IMasterDataStarCond, IMasterDataStageStarCond {
  TestStarCond(Battle::eClearCondType t, int v) : type(t), value(v) {}
  Battle::eClearCondType GetCondType() const override { return type; }
  int GetCondValue() const override { return value; }
  int GetPID() const override { return 1; }
  int GetCondCount() const override { return 1; }
  const IMasterDataStarCond* GetCond(int) const override { return this; }
  Battle::eClearCondType type;
  int value;
};

struct TestNpc final : IMasterDataNpc {
  std::string_view GetEnemyName() const override { return name; }
  int GetBattleLevel() const override { return 1; }
  int GetDeckSkillPID() const override { return deck.deckSkillPID; }
  int GetDeckSkillLevel() const override { return deck.deckSkillLevel; }
  uint8_t GetDeckSkillActiveTurn() const override { return deck.deckSkillActiveTurn; }
  int GetCellCardCount() const override { return Deck::CELL_COUNT; }
  void GetCellCard(int idxCell, int& pid, int& level) const override {
    pid = deck.deckCards[idxCell].cardPID;
    level = deck.deckCards[idxCell].cardLevel;
  }
  BattleDeckInfo deck;
  std::string name = "ENEMY";
};

struct TestStage final : IMasterDataStage {
  explicit TestStage(std::vector<int> pids, const IMasterDataStageStarCond* cond = nullptr)
      : npcs(std::move(pids)), stars(cond) {}
  int GetNpcCount() const override { return static_cast<int>(npcs.size()); }
  int GetNpcPID(int i) const override { return npcs[i]; }
  const IMasterDataStageStarCond* GetClearStarCond() const override { return stars; }
  std::vector<int> npcs;
  const IMasterDataStageStarCond* stars;
};

class TestTables final : public IMasterTableManager {
 public:
  int Add(const TestCard& card) {
    const int pid = static_cast<int>(m_cards.size()) + 1;
    m_cards.push_back(std::make_unique<TestCardRecord>(pid, card));
    return pid;
  }
  int Add(TestDeckSkill skill) {
    skill.pid = static_cast<int>(m_deckSkills.size()) + 1;
    m_deckSkills.emplace_back(skill);
    return skill.pid;
  }
  int Add(const BattleDeckInfo& npc) {
    m_npcs.emplace_back().deck = npc;
    return static_cast<int>(m_npcs.size());
  }

  // Cards by cell, front row first; 0 leaves a cell empty.
  static BattleDeckInfo Deck(const std::vector<int>& pids) {
    BattleDeckInfo deck;
    deck.deckName = "DECK";
    for (size_t i = 0; i < pids.size(); ++i) deck.deckCards[i] = {pids[i], 0, 0, 1};
    return deck;
  }

  const IMasterDataCard* GetCard(int pid) const override { return Find(pid); }
  const IMasterDataCardLevel* GetCardLevelByExp(int exp, int cardMaxLevel) const override {
    return GetCardLevelByLevel(std::clamp(exp / 100 + 1, 1, std::min(cardMaxLevel, GetCardMaxLevel())));
  }
  const IMasterDataCardLevel* GetCardLevelByLevel(int level) const override {
    return level >= 1 && level <= GetCardMaxLevel() ? &m_levels[level - 1] : nullptr;
  }
  int GetCardMaxLevel() const override { return static_cast<int>(m_levels.size()); }
  const IMasterDataCardSkill* GetCardSkill(int pid, int) const override { return Find(pid); }
  const IMasterDataDeckSkill* GetDeckSkill(int pid) const override {
    return pid >= 1 && pid <= static_cast<int>(m_deckSkills.size()) ? &m_deckSkills[pid - 1] : nullptr;
  }
  const IMasterDataStage* GetStage(int) const override { return nullptr; }
  const IMasterDataStageStarCond* GetStageStarCond(int) const override { return nullptr; }
  const IMasterDataNpc* GetNpc(int pid) const override {
    return pid >= 1 && pid <= static_cast<int>(m_npcs.size()) ? &m_npcs[pid - 1] : nullptr;
  }
  std::string GetBattleTablesCheckSum() const override { return {}; }

 private:
  const TestCardRecord* Find(int pid) const {
    return pid >= 1 && pid <= static_cast<int>(m_cards.size()) ? m_cards[pid - 1].get() : nullptr;
  }

  std::vector<std::unique_ptr<TestCardRecord>> m_cards;
  std::deque<TestDeckSkillRecord> m_deckSkills;
  std::deque<TestNpc> m_npcs;
  std::vector<TestLevel> m_levels{TestLevel(1), TestLevel(2), TestLevel(3)};
};
