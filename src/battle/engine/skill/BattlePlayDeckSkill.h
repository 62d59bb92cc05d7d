#pragma once

#include <string_view>

#include "battle/engine/record/IBattlePlayAct.h"
#include "battle/engine/skill/BattlePlaySkillTarget.h"

class BattleDeck;
class BattleDeckSkill;

// A deck skill at work: nobody acts, nothing is drawn. Each is played as it is made.
class BattlePlayDeckSkillBase : public BattlePlaySkillTarget, public IBattlePlayAct {
 public:
  const BattleDeckSkill& deckSkill() const { return m_deckSkill; }
  bool isLeftDeck() const { return m_isLeftDeck; }

 protected:
  BattlePlayDeckSkillBase(BattleDeck& actDeck, const BattleDeckSkill& skill);
  // The deck that is aimed at, or none when that side has no deck; with both sides the acting deck comes first.
  struct Aim {
    BattleDeck* first = nullptr;
    BattleDeck* second = nullptr;
  };
  Aim TakeAim(BattleTeamList& teamList, BattleDeck& actDeck);
  CardList GetDeckSkillTargetCards(const Aim& aim, bool bAlive) const;
  void SetDeckSkillDamage(const CardList& targets, int damage);

 private:
  bool m_isLeftDeck;
  const BattleDeckSkill& m_deckSkill;
};

// The turn in which it fires.
class BattlePlayDeckSkill final : public BattlePlayDeckSkillBase {
 public:
  BattlePlayDeckSkill(BattleTeamList& teamList, BattleDeck& actDeck, const BattleDeckSkill& skill);
  std::string_view deckName() const { return m_deckName; }
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

 private:
  void CreateGuardians(BattleTeamList& teamList, const Aim& aim);
  void AddDeckSkillEffect(const CardList& targets);

  std::string_view m_deckName;
};

// The turns after, in which a damaging one hits again.
class BattlePlayDeckSkillDamageAct final : public BattlePlayDeckSkillBase {
 public:
  BattlePlayDeckSkillDamageAct(BattleTeamList& teamList, BattleDeck& actDeck, const BattleDeckSkill& skill);
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
};
