/*
 * Packs pictures onto shared pages and ties the room of each to an object. Add frames a picture,
 * writes it to the first page with room and returns a Place, whose destructor hands the room back.
 * Each page stays at its own address on the heap, so the pointer in a Place holds while the list
 * grows.
 */
#include "platform/draw/Atlas.h"

#include <algorithm>
#include <utility>

#include "platform/draw/AtlasPage.h"

namespace {
// Never destroyed: pictures held by other statics give their room back late.
std::vector<std::unique_ptr<AtlasPage>>& Pages() {
  static auto& pages = *new std::vector<std::unique_ptr<AtlasPage>>;
  return pages;
}

// Smooth drawing mixes in the neighbours of a pixel, so each picture brings its own: its edge once more all around.
Picture WithEdge(const Picture& picture) {
  // A picture 3 wide becomes 5 wide and shows the original columns 0, 0, 1, 2, 2.
  Picture framed(picture.Width() + 2, picture.Height() + 2);
  for (int y = 0; y < framed.Height(); ++y)
    for (int x = 0; x < framed.Width(); ++x)
      framed.At(x, y) =
          picture.At(std::clamp(x - 1, 0, picture.Width() - 1), std::clamp(y - 1, 0, picture.Height() - 1));
  return framed;
}
}  // namespace

Atlas::Place Atlas::Add(const Picture& picture) {
  const Picture framed = WithEdge(picture);
  Place place;
  place.m_width = framed.Width();
  place.m_height = framed.Height();
  const auto takes = [&](AtlasPage& page) {
    const auto spot = page.Take(framed.Width(), framed.Height());
    if (!spot) return false;
    place.m_page = &page;
    place.m_x = spot->x;
    place.m_y = spot->y;
    page.GetSheet().Write(spot->x, spot->y, framed);
    return true;
  };
  for (const auto& page : Pages())
    if (takes(*page)) return place;
  takes(*Pages().emplace_back(std::make_unique<AtlasPage>(c_pageSize)));
  return place;
}

const Atlas::Place& Atlas::White() {
  static const Place& white = *new Place(Add(Picture(2, 2, {255, 255, 255, 255})));
  return white;
}

// The source takes over the target's former room and returns it when destroyed. The move
// constructor swaps with an empty Place, so the source ends up empty and no room goes back twice.
Atlas::Place& Atlas::Place::operator=(Place&& other) noexcept {
  std::swap(m_page, other.m_page);
  std::swap(m_x, other.m_x);
  std::swap(m_y, other.m_y);
  std::swap(m_width, other.m_width);
  std::swap(m_height, other.m_height);
  return *this;
}

Atlas::Place::~Place() {
  if (m_page) m_page->GiveBack({m_x, m_y}, m_width);
}

Sheet& Atlas::Place::GetSheet() const {
  return m_page->GetSheet();
}

// Leaves out the edge: a picture 30 wide at m_x 100 has m_width 32 and reaches from 101 to 131, in
// parts of 2048.
Rect Atlas::Place::Uv() const {
  constexpr float c_unit = 1.0f / c_pageSize;
  return {Vec2{static_cast<float>(m_x + 1), static_cast<float>(m_y + 1)} * c_unit,
          Vec2{static_cast<float>(m_x + m_width - 1), static_cast<float>(m_y + m_height - 1)} * c_unit};
}
