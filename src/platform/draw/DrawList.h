#pragma once

#include <memory>
#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/draw/Projection.h"

// Light is added to what lies behind, for glows and sparks. Mask, for the inside of groups, keeps what lies behind only
// as far as the picture is opaque.
enum class eBlend { Normal, Light, Mask };

struct SDL_Renderer;

struct DrawItem {
  const Mesh* mesh = nullptr;  // lives until the list has been drawn
  Projection place = {};       // from the mesh's space to pixels
  Rect clip = {};              // in pixels; everything is DrawList::Area()
  Color tint = {};
  int order = 0;
  eBlend blend = eBlend::Normal;
};

// All that one camera shows, by sort order; what has the same order is drawn in the order of adding. Points are pixels,
// y up. Filled with the same things as in the frame before, it costs next to nothing.
class DrawList {
 public:
  DrawList();
  ~DrawList();
  DrawList(const DrawList&) = delete;
  DrawList& operator=(const DrawList&) = delete;

  // Empties it. The area is the part of the screen that it covers.
  void Begin(const Rect& area);
  const Rect& Area() const { return m_area; }
  // What can't be seen (empty, transparent, outside its clip) isn't drawn.
  void Add(const DrawItem& item);

  // What is added to the returned list, until the next Begin, is drawn together and laid down as one picture at this
  // place in the order.
  DrawList& AddGroup(int order, const Rect& area, eBlend blend = eBlend::Normal);
  // The same, but it shows only where the mask's own picture does, and as strongly.
  DrawList& AddMasked(const DrawItem& mask);

  void Draw(SDL_Renderer* renderer);

 private:
  struct Entry;
  struct Group;

  // Whether it looks different now.
  bool Update(SDL_Renderer* renderer);

  Rect m_area, m_drawnArea;
  std::vector<Entry> m_entries, m_drawnEntries;
  std::vector<std::unique_ptr<Group>> m_groups;
  size_t m_groupCount = 0;
  std::unique_ptr<DrawBatches> m_batches;
  unsigned m_generation = 0;
};
