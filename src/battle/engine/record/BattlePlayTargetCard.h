#pragma once

#include <span>
#include <string_view>

#include "battle/engine/card/BattleStatLogData.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/engine/record/BattlePlayCard.h"

class IBattleCardObj;
class IBattleLogPlayBlockPlayer;

// Something that happened to one card. On replay it plays itself on what the player sees of the card and answers the
// seconds to wait.
class BattlePlayTargetCard : public BattlePlayCard {
 public:
  BattlePlayTargetCard(const BattleCard* card, PlayStep step, Battle::eEffectType t)
      : BattlePlayCard(card), callDepth(step.callDepth), isNeedPlayDelay(step.bNeedPlayDelay), effectType(t) {}
  BattlePlayTargetCard(const BattleCard* card, Card::eAttributeType attr, PlayStep step, Battle::eEffectType t)
      : BattlePlayCard(card, attr), callDepth(step.callDepth), isNeedPlayDelay(step.bNeedPlayDelay), effectType(t) {}

  virtual float DoPlayTargetCard(IBattleCardObj& cardObj) const = 0;
  float PlayTargetCard(IBattleLogPlayBlockPlayer& battlePlayer) const;

  const int callDepth;  // 0 for what was meant to happen, more for what that set off
  const bool isNeedPlayDelay;
  const Battle::eEffectType effectType;

 protected:
  // A line, and with it the step that shows this record. The text ...Code takes the card's name as its first argument.
  void AddTargetLogText(BattleLogBlockGroup& log, std::string text) const;
  template <class... A>
  void AddTargetLogTextCode(BattleLogBlockGroup& log, std::string_view idText, const A&... arguments) const {
    AddTargetLogText(log, log.Text(idText, GetBattleLogCardName(log), arguments...));
  }
  void AddEffectActLogText(BattleLogBlockGroup& log, std::string text, Battle::eApplyState applyState) const;
  void AddEffectActLogTextCode(BattleLogBlockGroup& log, std::string_view idText, Battle::eApplyState applyState) const;
  void AddEffectIgnored(BattleLogBlockGroup& log, std::string_view effectTextKey, Battle::eApplyState applyState) const;
  void AddDrainIgnored(BattleLogBlockGroup& log, std::string_view drainType, std::string_view ignoreTextKey,
                       Battle::eApplyState applyState) const;
  void AddConfuseEnd(BattleLogBlockGroup& log) const;
  // Why an effect didn't take hold.
  void AddApplyStateLog(BattleLogBlockGroup& log, Battle::eApplyState applyState) const;
  void AddAscendingSortAG(BattleLogBlockGroup& log, int value) const;
  void AddRecoveryLogText(BattleLogBlockGroup& log, int currHP) const;
  void AddChangeHPLogText(BattleLogBlockGroup& log, int prevHP, int currHP) const;
  void AddDeadLogText(BattleLogBlockGroup& log) const;
  BattleLogBlockGroup::eDelay DelayOf() const;
  // In the colour of what is good for the card, or bad.
  static std::string UpOrDown(const BattleLogBlockGroup& log, bool bUp, std::string_view text);
  static std::string SignedText(const BattleLogBlockGroup& log, bool bUp, int value);
};

// An effect begins. What the two values mean depends on the effect.
class BattlePlayTargetCardEffectStart : public BattlePlayTargetCard {
 public:
  BattlePlayTargetCardEffectStart(const BattleCard* atkCard, const BattleCard* targetCard, PlayStep step,
                                  Battle::eEffectType t, int v1, int v2)
      : BattlePlayTargetCard(targetCard, step, t), value1(v1), value2(v2), attackCardData(atkCard) {}
  BattlePlayTargetCardEffectStart(const BattleCard* atkCard, const BattleCard* targetCard, Card::eAttributeType attr,
                                  PlayStep step, Battle::eEffectType t, int v1, int v2)
      : BattlePlayTargetCard(targetCard, attr, step, t), value1(v1), value2(v2), attackCardData(atkCard) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;
  virtual std::string_view attackSkillName() const { return {}; }
  virtual int turnCount() const { return 0; }
  std::string_view attackCardName() const;

  const int value1;
  const int value2;
  const BattleCard* const attackCardData;

 private:
  // Whether the effect didn't take hold; then that is what the log says.
  bool IsRefused(BattleLogBlockGroup& log, int outcome) const;
  void AddChangeLog(BattleLogBlockGroup& log) const;
  void AddDrainLog(BattleLogBlockGroup& log) const;
  void AddHealLog(BattleLogBlockGroup& log) const;
  void AddChangePosLog(BattleLogBlockGroup& log) const;
  void AddOtherLog(BattleLogBlockGroup& log) const;
};

// The same, with what it adds to the card's list of statuses.
class BattlePlayTargetCardEffectStateApplyStart final : public BattlePlayTargetCardEffectStart {
 public:
  using States = std::span<const BattleCardAccumState* const>;  // those that are missing are passed over
  BattlePlayTargetCardEffectStateApplyStart(const BattleArena& arena, const BattleCard* atkCard,
                                            const BattleCard* targetCard, Card::eAttributeType attr, States states,
                                            PlayStep step, Battle::eEffectType t, int v1, int v2);
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;
  std::string_view attackSkillName() const override;
  int turnCount() const override;

  BattleVector<BattleStatLogData> statLogData;
};

// A card loses HP. value1 and value2 are the HP before and after.
class BattlePlayTargetCardEffectDecHP final : public BattlePlayTargetCardEffectStart {
 public:
  BattlePlayTargetCardEffectDecHP(const BattleCard* targetCard, PlayStep step, Battle::eEffectType t, int prevHP,
                                  int currHP, bool avoidFatal)
      : BattlePlayTargetCardEffectStart(nullptr, targetCard, step, t, prevHP, currHP), useAvoidFatal(avoidFatal) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;
  int damage() const { return value1 - value2; }

  const bool useAvoidFatal;  // it would have died of this
};

// An effect is over.
class BattlePlayTargetCardEffectEnd : public BattlePlayTargetCard {
 public:
  BattlePlayTargetCardEffectEnd(const BattleCard* card, PlayStep step, Battle::eEffectType t, int v1, int v2)
      : BattlePlayTargetCard(card, step, t), value1(v1), value2(v2) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;

  const int value1;
  const int value2;

 protected:
  // Whether the effect ran out, was cancelled, or would have been if it had been there.
  enum class eHow { RanOut, Canceled, NoneToCancel };
  void AddEffectEnd(BattleLogBlockGroup& log, std::string_view name, eHow how) const;
};

// Statuses were cancelled, or there was nothing to cancel.
class BattlePlayTargetCardEffectCancel final : public BattlePlayTargetCardEffectEnd {
 public:
  BattlePlayTargetCardEffectCancel(const BattleCard* card, bool bNeedPlayDelay, Battle::eEffectType t, int v1, int v2)
      : BattlePlayTargetCardEffectEnd(card, {0, bNeedPlayDelay}, t, v1, v2) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;
};

// A status of the card did its work, or an effect was turned away.
class BattlePlayTargetCardEffectApplyState final : public BattlePlayTargetCard {
 public:
  BattlePlayTargetCardEffectApplyState(const BattleCard* card, PlayStep step, Battle::eEffectType type,
                                       Battle::eApplyState state, int val, std::string_view idSkillName)
      : BattlePlayTargetCard(card, step, type), applyState(state), value(val), skillNameId(idSkillName) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;

  const Battle::eApplyState applyState;
  const int value;
  const std::string_view skillNameId;
};

// A card dies, or withstands what would have killed it at once.
class BattlePlayTargetCardDead final : public BattlePlayTargetCard {
 public:
  BattlePlayTargetCardDead(const BattleCard* card, PlayStep step, Battle::eEffectType t, Battle::eApplyState state)
      : BattlePlayTargetCard(card, step, t), applyState(state) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
  float DoPlayTargetCard(IBattleCardObj& cardObj) const override;

  const Battle::eApplyState applyState;
};

// Names the ability that is about to do something.
class BattlePlayTargetCardEffectAct final : public BattlePlayCard {
 public:
  BattlePlayTargetCardEffectAct(const BattleCard* card, const IMasterDataSkillBase* skill)
      : BattlePlayCard(card), skillEffect(skill) {}
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

  const IMasterDataSkillBase* const skillEffect;
};

// Statuses in a card's list lost a turn, or ended.
class BattlePlayTargetCardEffectStatLog : public IBattlePlayAct {
 public:
  BattlePlayTargetCardEffectStatLog(const BattleCard* card, BattleVector<int16_t> lstStatID)
      : cardData(card), statLogIDList(std::move(lstStatID)) {}
  bool IsStatLog() const override { return true; }

  const BattleCard* const cardData;
  const BattleVector<int16_t> statLogIDList;
};

class BattlePlayTargetCardEffectStatLogDecTurn final : public BattlePlayTargetCardEffectStatLog {
 public:
  using BattlePlayTargetCardEffectStatLog::BattlePlayTargetCardEffectStatLog;
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
};

class BattlePlayTargetCardEffectStatLogEnd final : public BattlePlayTargetCardEffectStatLog {
 public:
  using BattlePlayTargetCardEffectStatLog::BattlePlayTargetCardEffectStatLog;
  void MakeBattleLog(BattleLogBlockGroup& log) const override;
};
