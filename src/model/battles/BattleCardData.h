#pragma once

#include <vector>

#include "battle/engine/card/BattleCard.h"
#include "model/cards/UserData_Card.h"

class BattlePlayTargetCardEffectCancel;
class BattlePlayTargetCardEffectStatLog;
struct BattleTurnCardState;

// A card as it stands at the moment of the battle that is being shown. By then the battle is long over, so it has a
// state of its own and leaves the fought one as it is.
class BattleCardData : public UserData_Card {
 public:
  explicit BattleCardData(const BattleCard& card);

  int level() const override { return m_battleCard.level(); }
  int levelMax() const override;
  uint8_t limitBreakCount() const override;
  int expOffset() const override { return m_battleCard.expOffset(); }
  int expNext() const override { return m_baseNextLevelRequiredExp; }

  const BattleCard& battleCard() const { return m_battleCard; }
  bool isNormalCard() const { return m_battleCard.isNormalCard(); }
  int teamIndex() const { return m_battleCard.teamIndex(); }
  int currHP() const;
  float rateHP() const;
  int currAT() const;
  int currAG() const;
  bool isExistSpecialGauge() const { return m_battleCard.isExistSpecialGauge(); }
  int spGaugeCurr() const { return m_state.currSpGauge; }
  bool isAlive() const { return m_state.isAlive(); }
  bool isDead() const { return m_state.isDead(); }
  bool isStateAura() const { return m_state.isStateAura; }
  Card::eAttributeType defenseAttrType() const { return m_state.defenseAttrType; }
  const std::vector<BattleStatLogData>& battleStatLogData() const { return m_lstBattleStatLogData; }

  BattleCardState& state() { return m_state; }
  void ApplyTurnCardState(const BattleTurnCardState* turnState);  // null: as it came into the battle
  void ResetSpecialGauge() { m_state.currSpGauge = initSpGauge(); }
  void CancelStatus(const BattlePlayTargetCardEffectCancel& effect);

  void BattleStateLog_Add(const BattleStatLogData& data) { m_lstBattleStatLogData.push_back(data); }
  void BattleStateLog_DecTurn(const BattlePlayTargetCardEffectStatLog& log);
  void BattleStateLog_Remove(const BattlePlayTargetCardEffectStatLog& log);

 private:
  int initSpGauge() const;  // -1 for a card without a special skill

  const BattleCard& m_battleCard;
  BattleCardState m_state;
  std::vector<BattleStatLogData> m_lstBattleStatLogData;
};
