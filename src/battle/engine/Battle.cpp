#include "battle/engine/Battle.h"

#include "battle/engine/Skill.h"

int Battle::CombineToInt(int val1, int val2) {
  return static_cast<int>(static_cast<uint32_t>(val2) << 16 | (static_cast<uint32_t>(val1) & 0xffff));
}

void Battle::SeparateInt2(int combinedVal, int& val1, int& val2) {
  val1 = static_cast<int16_t>(combinedVal);
  val2 = combinedVal >> 16;
}

int Battle::CombineToCancelCountAndFlag(int canceledCount, bool bAttrCanceled, bool bDeathTrapCancelIgnored) {
  return (canceledCount & 0xffff) | (bAttrCanceled ? 1 << 16 : 0) | (bDeathTrapCancelIgnored ? 1 << 17 : 0);
}

void Battle::SeparateIntToCancelCountAndFlag(int combinedVal, int& canceledCount, bool& bAttrCanceled,
                                             bool& bDeathTrapCancelIgnored) {
  canceledCount = static_cast<int16_t>(combinedVal);
  bAttrCanceled = (combinedVal & 1 << 16) != 0;
  bDeathTrapCancelIgnored = (combinedVal & 1 << 17) != 0;
}

int Battle::CalcDamageByAttr(int damage, Card::eAttributeType atkAttr, Card::eAttributeType defAttr) {
  constexpr int c_strong = 1500, c_weak = 500, c_colours = 4;
  const int atk = static_cast<int>(atkAttr), def = static_cast<int>(defAttr);
  if (atk < 1 || atk > c_colours || def < 1 || def > c_colours) return damage;
  const int ahead = (def - atk + c_colours) % c_colours;
  if (ahead == 1) return Skill::ApplyStatRateToInt(damage, c_strong);
  if (ahead == c_colours - 1) return Skill::ApplyStatRateToInt(damage, c_weak);
  return damage;
}
