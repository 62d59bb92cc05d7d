#pragma once

#include <memory>
#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/draw/Picture.h"

class AtlasPage;

// Small pictures and glyphs lie together on a few large sheets, so that a whole window is drawn in a few steps.
// Main thread only.
class Atlas {
 public:
  static constexpr int c_pageSize = 2048;
  static constexpr int c_largest = 256;  // width or height of what it takes

  // A picture's room on a page, given back at the end.
  class Place {
   public:
    Place() = default;
    Place(Place&& other) noexcept { *this = std::move(other); }
    Place& operator=(Place&& other) noexcept;
    ~Place();
    explicit operator bool() const { return m_page != nullptr; }
    Sheet& GetSheet() const;
    Rect Uv() const;  // (0, 0) is the page's upper left

   private:
    friend class Atlas;
    AtlasPage* m_page = nullptr;
    int m_x = 0, m_y = 0, m_width = 0, m_height = 0;  // with the edge
  };

  static bool Takes(const Picture& picture) { return picture.Width() <= c_largest && picture.Height() <= c_largest; }
  static Place Add(const Picture& picture);
  // A white spot, for plain colours.
  static const Place& White();
};
