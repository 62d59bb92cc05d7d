#pragma once

// The board of one side: three rows of three cells. Row 0 stands in front, and cells are counted row by row.
struct Deck {
  static constexpr int ROW_COUNT = 3;
  static constexpr int LINE_COUNT = 3;
  static constexpr int CELL_COUNT = 9;
  static constexpr int CELL_CENTER = 4;
  static constexpr int ROW_LAST_INDEX = 2;

  static constexpr int InvertRowIndex(int idxRow) { return ROW_LAST_INDEX - idxRow; }
  static constexpr int ConvCellIndexToRowIndex(int idxCell) { return idxCell / LINE_COUNT; }
  static constexpr int ConvCellIndexToLineIndex(int idxCell) { return idxCell % LINE_COUNT; }
  static constexpr int ConvToCellIndex(int idxRow, int idxLine) { return idxRow * LINE_COUNT + idxLine; }
  static constexpr int ConvLineIndexToMiddleRowCellIndex(int idxLine) { return idxLine + LINE_COUNT; }
};
