/*
 * Hands out room on a page by filling shelves and merging what comes back. Take looks for a shelf
 * in use of fitting height, else has OpenShelf cut an empty one or add one; GiveBack calls
 * CloseShelf once a shelf is bare. Between calls no two empty shelves touch and the lowest is in
 * use, so what lies below it is open for new ones.
 */
#include "platform/draw/AtlasPage.h"

#include <algorithm>

namespace {
constexpr int c_step = 4;  // shelf heights are multiples, so that glyphs of one size share theirs
}

std::optional<AtlasPage::Spot> AtlasPage::Take(int width, int height) {
  const auto hasRoom = [&](const Span& span) { return span.width >= width; };
  // For height 20, shelves from 20 to 29 high will do, as 20 / 4 + 4 is 9; higher ones would waste
  // too much.
  const auto fits = [&](const Shelf& shelf) {
    return !shelf.isEmpty && shelf.height >= height && shelf.height <= height + height / 4 + c_step &&
           std::ranges::any_of(shelf.free, hasRoom);
  };
  auto shelf = std::ranges::find_if(m_shelves, fits);
  if (shelf == m_shelves.end()) shelf = OpenShelf((height + c_step - 1) / c_step * c_step);
  if (shelf == m_shelves.end()) return std::nullopt;
  const auto span = std::ranges::find_if(shelf->free, hasRoom);
  const Spot spot{span->x, shelf->y};
  span->x += width;
  span->width -= width;
  if (span->width == 0) shelf->free.erase(span);
  shelf->isEmpty = false;
  return spot;
}

// An empty one that is high enough, cut to size, or a new one below the others.
AtlasPage::Shelves::iterator AtlasPage::OpenShelf(int height) {
  const auto old = std::ranges::find_if(m_shelves, [&](const Shelf& s) { return s.isEmpty && s.height >= height; });
  if (old != m_shelves.end()) {
    // An empty shelf at y 100, 40 high, cut to 24 leaves a rest at y 124, 16 high. Inserting it
    // can move all shelves in memory, so the cut one is reached through the iterator that insert
    // returns.
    const Shelf rest{old->y + height, old->height - height, {{0, m_size}}, true};
    old->height = height;
    return rest.height ? std::prev(m_shelves.insert(std::next(old), rest)) : old;
  }
  const int y = m_shelves.empty() ? 0 : m_shelves.back().y + m_shelves.back().height;
  if (y + height > m_size) return m_shelves.end();
  return m_shelves.insert(m_shelves.end(), {y, height, {{0, m_size}}, true});
}

void AtlasPage::GiveBack(Spot spot, int width) {
  const auto shelf = std::ranges::find(m_shelves, spot.y, &Shelf::y);
  auto& free = shelf->free;
  // With {0, 10} and {30, 20} free, giving back 20 at x 10 first joins the right one to {10, 40},
  // then the left one to {0, 50}.
  auto span = free.insert(std::ranges::upper_bound(free, spot.x, {}, &Span::x), {spot.x, width});
  if (const auto next = std::next(span); next != free.end() && span->x + span->width == next->x) {
    span->width += next->width;
    free.erase(next);
  }
  if (span != free.begin() && std::prev(span)->x + std::prev(span)->width == span->x) {
    std::prev(span)->width += span->width;
    free.erase(span);
  }
  if (free.front().width == m_size) CloseShelf(shelf);
}

void AtlasPage::CloseShelf(Shelves::iterator shelf) {
  shelf->isEmpty = true;
  const auto join = [&](Shelves::iterator upper) {
    upper->height += std::next(upper)->height;
    m_shelves.erase(std::next(upper));
  };
  // The lower neighbour is joined first, as erasing it leaves the iterator to this shelf valid.
  if (const auto next = std::next(shelf); next != m_shelves.end() && next->isEmpty) join(shelf);
  if (shelf != m_shelves.begin() && std::prev(shelf)->isEmpty) {
    shelf = std::prev(shelf);
    join(shelf);
  }
  if (std::next(shelf) == m_shelves.end()) m_shelves.pop_back();
}
