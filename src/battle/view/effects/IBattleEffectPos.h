#pragma once

#include "platform/core/Forward.h"
#include "util/EnumNames.h"

struct BattleEffectPlace {
  // Where an effect hangs on whoever it belongs to.
  enum class eAttachPosType : int {
    Center = 0,
    CenterTilt,
    Bottom = 10,
    BottomTilt,
    SpecialGauge = 30,
    BoardCell = 100
  };
  // The side for which it is drawn; for the other it is turned round.
  enum class eSourceDirection : int { Common, LeftTeam, RightTeam };
};
ENUM_NAMES(BattleEffectPlace::eAttachPosType, Center, CenterTilt, Bottom, BottomTilt, SpecialGauge, BoardCell)
ENUM_NAMES(BattleEffectPlace::eSourceDirection, Common, LeftTeam, RightTeam)

// Something that effects can hang on: a card, a cell, a side of the board.
class IBattleEffectPos {
 public:
  virtual ~IBattleEffectPos() = default;
  virtual SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType pos) = 0;  // null: nothing is shown there
};
