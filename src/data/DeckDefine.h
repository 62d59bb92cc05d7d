#pragma once

#include <array>
#include <cstdint>
#include <string_view>

#include "util/EnumNames.h"

// The limits of decks, and what there is to say about them.
struct DeckDefine {
  static constexpr int DECKSKILL_LEVEL_MAX = 20, DECKSKILL_TURN_MAX = 20;
  static constexpr int DECK_COUNT_MAX = 70, DECK_COUNT_MAX_INIT = 20, DECK_COUNT_MAX_BUY = 20;
  static constexpr int DECK_PRICE_GP = 50;  // of one more
  static constexpr size_t NAME_LENGTH_MAX = 10;
  static constexpr uint8_t DECK_INDEX_INVALID = 255;
  static constexpr int COST_MAX = 30;

  // Ids of texts by row, front first.
  static constexpr std::array<std::string_view, 3> DeckRowNames{"UI00019", "UI00020", "UI00021"};
  static constexpr std::array<std::string_view, 3> DeckRowPosDisable{"UI00022", "UI00023", "UI00024"};
  static constexpr std::string_view FromOverColor = "<color=red>{0}</color>";  // for what is too much

  enum class eInvalidCode : uint8_t {
    None,
    Empty,
    CostOver,
    SameTypeCard,
    PrevRowCellEmpty,
    CardRowPosError,
    LimitedSheetsOver
  };
  // What a card breaks where it stands, or would.
  enum class eCellInvalidCodeFlag : int {
    None = 0,
    ExitSameClassCard = 1,
    LimitSheetCountOver = 2,
    LimitCost = 4,  // from here to the series: what a war or a tournament doesn't admit
    LimitGender = 8,
    LimitAttr = 16,
    LimitRarity = 32,
    LimitSeries = 64,
    LimitPos_Front = 128,
    LimitPos_Middle = 256,
    LimitPos_Back = 512
  };
  friend constexpr eCellInvalidCodeFlag operator|(eCellInvalidCodeFlag a, eCellInvalidCodeFlag b) {
    return static_cast<eCellInvalidCodeFlag>(static_cast<int>(a) | static_cast<int>(b));
  }
  enum class DECK_EDIT_TYPE : int { NORMAL, EXPLORE, ARENA_DEF, WAR, TOURNAMENT };
  enum class DECK_LIST_TYPE : int { NORMAL, COPY, USE, TEST_BATTLE_LEFT, TEST_BATTLE_RIGHT };
};
ENUM_NAMES(DeckDefine::DECK_EDIT_TYPE, NORMAL, EXPLORE, ARENA_DEF, WAR, TOURNAMENT)
