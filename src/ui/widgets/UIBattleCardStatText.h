#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

class BattleCardData;

// One of a card's strengths in a battle. Its colour tells whether it is more or less than the card came with.
class UIBattleCardStatText : public BehaviourEx {
 public:
  // Null shows 0.
  void SetHP(const BattleCardData* card);
  void SetAT(const BattleCardData* card);
  void SetAG(const BattleCardData* card);
  void SetValue(int value, int difference = 0);  // only the sign of the difference counts
  void SetValue2(int baseValue, int currValue) { SetValue(currValue, currValue - baseValue); }
  void SetZero();  // in the colour that it has

 private:
  Ref<Text> m_txtStat;
  Color m_normalColor{1, 1, 1, 1}, m_belowStatColor{1, 0, 0, 1}, m_overStatColor{0, 1, 1, 1};
  SCENE_FIELDS(BehaviourEx, m_txtStat, m_normalColor, m_belowStatColor, m_overStatColor)
};
