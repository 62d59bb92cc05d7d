/*
 * Splits a picture's alpha into a grid of cells that are empty, partly inked or fully opaque, and
 * joins equal neighbours into rectangles. Empty cells yield no patch. The list stays empty when
 * cutting wouldn't pay: for small pictures, for too many patches, or for a single partly inked one
 * that covers everything.
 */
#include "platform/draw/InkMap.h"

#include <algorithm>
#include <array>

#include "platform/draw/Picture.h"

namespace {
constexpr int c_cells = 32;  // along each side
constexpr int c_smallestSide = 64;
constexpr size_t c_mostPatches = 128;

constexpr Rect c_whole{{0, 0}, {1, 1}};

enum class eInk : uint8_t { None, Some, Solid };
using Cells = std::array<std::array<eInk, c_cells>, c_cells>;

// A pixel more on each side: smooth drawing mixes in the neighbours.
eInk InkOf(const Picture& picture, int column, int row) {
  // Begin rounds down and end rounds up, so no pixel falls between cells. With 100 pixels, cell 1
  // reads pixels 2 to 7.
  const auto begin = [](int cell, int size) { return std::max(cell * size / c_cells - 1, 0); };
  const auto end = [](int cell, int size) { return std::min(((cell + 1) * size + c_cells - 1) / c_cells + 1, size); };
  uint8_t any = 0, all = 255;
  for (int y = begin(row, picture.Height()); y < end(row, picture.Height()); ++y) {
    const Pixel* pixels = picture.Row(y);
    for (int x = begin(column, picture.Width()); x < end(column, picture.Width()); ++x) {
      any |= pixels[x].a;
      all &= pixels[x].a;
    }
    // Ink next to a pixel that isn't opaque settles it; no later row can change that.
    if (any && all != 255) return eInk::Some;
  }
  return any ? eInk::Solid : eInk::None;
}
}  // namespace

InkMap::InkMap(const Picture& picture) {
  if (std::min(picture.Width(), picture.Height()) < c_smallestSide) return;
  Cells cells;
  for (int row = 0; row < c_cells; ++row)
    for (int column = 0; column < c_cells; ++column) cells[row][column] = InkOf(picture, column, row);

  // Each patch begins at the first cell that is left, and grows to the right, then down.
  for (int top = 0; top < c_cells; ++top) {
    for (int left = 0; left < c_cells; ++left) {
      const eInk ink = cells[top][left];
      if (ink == eInk::None) continue;
      // The width is fixed by the top row before the patch grows down, so a lower row must match
      // over all of it.
      int right = left, bottom = top;
      while (right < c_cells && cells[top][right] == ink) ++right;
      const auto goesOn = [&](const auto& row) {
        return std::all_of(&row[left], &row[left] + (right - left), [&](eInk other) { return other == ink; });
      };
      while (bottom < c_cells && goesOn(cells[bottom])) {
        // Clearing the cells, the top row's included, keeps later patches from taking them again.
        std::fill_n(&cells[bottom][left], right - left, eInk::None);
        ++bottom;
      }
      // Parts of 32 are exact as floats, so comparing with the whole rectangle is reliable.
      const auto share = [](int cell) { return static_cast<float>(cell) / c_cells; };
      m_patches.push_back({{{share(left), share(top)}, {share(right), share(bottom)}}, ink == eInk::Solid});
    }
  }
  const bool isAllAlike = m_patches.size() == 1 && !m_patches[0].isSolid && m_patches[0].uv == c_whole;
  if (isAllAlike || m_patches.size() > c_mostPatches) m_patches.clear();
}

const InkMap& InkMap::Solid() {
  // Just large enough to be examined at all. It is never destroyed, so references stay good while
  // the program ends.
  static const InkMap& solid = *new InkMap(Picture(c_smallestSide, c_smallestSide, {255, 255, 255, 255}));
  return solid;
}

bool InkMap::IsSolid() const {
  return m_patches.size() == 1 && m_patches[0].isSolid && m_patches[0].uv == c_whole;
}
