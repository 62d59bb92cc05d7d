#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "platform/draw/Sheet.h"

// Deals out room on one sheet, in shelves of pictures of about the same height.
class AtlasPage {
 public:
  explicit AtlasPage(int size) : m_size(size), m_sheet(Sheet::Page(size)) {}

  struct Spot {
    int x, y;
  };
  std::optional<Spot> Take(int width, int height);
  void GiveBack(Spot spot, int width);
  Sheet& GetSheet() const { return *m_sheet; }

 private:
  struct Span {
    int x, width;
  };
  struct Shelf {
    int y, height;
    std::vector<Span> free;  // from left to right, never touching
    bool isEmpty;
  };
  using Shelves = std::vector<Shelf>;

  Shelves::iterator OpenShelf(int height);
  void CloseShelf(Shelves::iterator shelf);

  int m_size;
  std::unique_ptr<Sheet> m_sheet;
  Shelves m_shelves;  // from top to bottom, without gaps; the page is free below them
};
