/*
 * Turns a colour into hexadecimal text without its alpha; 0.5 becomes 127.5, is rounded to 128 and
 * written as 80.
 */
#include "battle/view/stage/BattleColorData.h"

#include <cmath>

#include "util/Format.h"

REGISTER_SCENE_CLASS(BattleColorData)

std::string BattleColorData::ToText(Color color) {
  const auto byte = [](float part) { return static_cast<int>(std::lround(part * 255)); };
  return Format("#{0:X2}{1:X2}{2:X2}", byte(color.r), byte(color.g), byte(color.b));
}
