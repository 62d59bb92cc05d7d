#pragma once

#include "battle/engine/BoardList.h"
#include "battle/engine/card/BattleCardAccumState.h"
#include "battle/engine/card/BattleCardType.h"
#include "battle/engine/skill/BattlePlaySkillTargetBase.h"

class BattleLogBlockGroup;
struct BattlePlayBlock;
class BattleTeamList;
class IBattleLogTextHelper;

// Where targets were looked for, and where the acting card moves for the replay.
struct TargetInfo {
  int teamIndex = -1;  // -1 when on both sides or nowhere
  Skill::eRowFlag rowSelf = Skill::eRowFlag::None;
  Skill::eRowFlag rowOther = Skill::eRowFlag::None;
  int moveTargetCellIndex = -1;
  bool isRandom = false;
};

// What the replay asks of anything that aims at cells.
class IBattlePlayCardSkillTarget {
 public:
  virtual ~IBattlePlayCardSkillTarget() = default;
  virtual Skill::eRowFlag targetRowSelf() const = 0;
  virtual Skill::eRowFlag targetRowOther() const = 0;
  virtual int moveTargetCellIndex() const = 0;
};

// How the replay shows where a card aims.
std::vector<BattlePlayBlock> MakeAimSteps(const BattleCard* actCard, const IBattlePlayCardSkillTarget& target);

// One effect of a skill, an ability, an aura or a deck skill on all of its targets. The operations put the effect on
// one card after the other; the replay waits after the last.
class BattlePlaySkillTarget : public BattlePlaySkillTargetBase {
 public:
  enum class eSkillResultType : int { Succ, Miss, NoTarget };
  using BattlePlaySkillTargetBase::BattlePlaySkillTargetBase;

  const TargetInfo& targetInfo() const { return m_info; }
  bool isRandomTarget() const { return m_info.isRandom; }
  eSkillResultType resultType() const { return m_resultType; }

  void SetTargetInfo(const TargetInfo& info) { m_info = info; }
  void SetResultTypeSucc() { m_resultType = eSkillResultType::Succ; }
  void SetAuraStart();
  void SetResultNoTarget(bool bRandomTarget);
  // How many there are. With fewer than that the effect finds no target.
  int SetTargets(const CardList& targets, bool bRandomTarget, int minTargetCount = 1);
  int SetTargets(const CellList& cells);

  // One status of a kind on each target.
  void AddStatus(eStatus status, const EffectSource& from, const CardList& targets, const StatusValues& values,
                 int cntTurn);
  enum class eStat { AT, AG, Both };
  void AddChange(eStat stat, const EffectSource& from, const CardList& targets, int delta, bool bUp, int cntTurn);
  // A rate is taken of what the card has, or of what it came with.
  enum class eRateOf { Current, Base };
  struct RateChange {
    eBattleCardStat stat;  // AT or AG
    Skill::RateOrAmount value;
    eRateOf rateOf;
    int cntTurn;
  };
  void AddChangeByRate(const EffectSource& from, const CardList& targets, const RateChange& change);
  // Costs half the HP first.
  void HalfHPAddChange(const EffectSource& from, const CardList& targets, const RateChange& change);
  void AddRateIncreaseDamage(const EffectSource& from, const CardList& targets, int val, int cntTurn);

  void AttackCards(const EffectSource& from, const IMasterDataSkillFunc& skillFunc, CardList& targets,
                   Card::eAttributeType atkAttr, int atkVal, bool bSideAttack);
  void HealFromSkillFunc(const EffectSource& from, const CardList& targets, int deltaHP, bool bUnlimitHeal);
  void HealFromDeckSkill(const EffectSource& from, const CardList& targets, Skill::RateOrAmount value,
                         bool bUnlimitHeal);
  void SetAverageHP(const EffectSource& from, const CardList& targets, bool bUnlimitHeal);
  void SetCardsForceDeath(const EffectSource& from, const CardList& targets, bool bImmediateDeath);
  // One kind of status, or, without a sub type, by choice.
  void CancelStatusEffect(const EffectSource& from, const CardList& targets, int subType, const CancelChoice& choice);
  void CancelAuraSkill(const CardList& targets);
  void AddAttribute(const EffectSource& from, const CardList& targets, Card::eAttributeType attr, int cntTurn);
  void AddChangePos2(BattleCard& card1, BattleCard& card2);
  struct Token {
    eBattleCardType cardType;
    int cardPID;
    int cardLevel;
  };
  // Answers those that now stand there.
  CardList CreateToken(BattleCard* atkCard, BattleTeamList& teamList, const CellList& cells, const Token& token);

  // For effects that have no rule yet: they are only named in the log.
  void Temp_NotYetSkill(const BattleCard* atkCard, const CardList& targets, eEffectType type, int v1, int v2);

  void MakeBattleSkillTargetLog(BattleLogBlockGroup& log, const BattleCard* atkCard, bool bAura) const;

 protected:
  virtual void onNoTarget() {}
  // Calls this for each target, with the place to write to.
  template <class Call>
  void ForEachTarget(const CardList& targets, Call call) {
    for (size_t i = 0; i < targets.size(); ++i) call(*targets[i], PlayAt{*this, i + 1 == targets.size()});
  }

 private:
  bool SpreadDamage(const Battle::DamageSpreadActInfo& share, CardList& targets);

  TargetInfo m_info;
  eSkillResultType m_resultType = eSkillResultType::NoTarget;
};
