/*
 * Collects what is to be drawn and makes new batches only if it differs from what was batched
 * last. A frame goes Begin, then Add, AddGroup and AddMasked in any mix, then Draw, which has
 * Update compare, sort and batch before it sends anything. Groups are lists themselves: Update
 * goes down into them first and fills their textures, which the outer list then shows like any
 * other picture.
 */
#include "platform/draw/DrawList.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "platform/draw/DrawBatches.h"
#include "platform/draw/Mesh.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"

struct DrawList::Entry {
  DrawItem item;
  unsigned stamp;

  // The mesh is told by its stamp and its pointer isn't followed, since entries of the last
  // drawing may outlive their meshes.
  friend bool operator==(const Entry& a, const Entry& b) {
    return a.stamp == b.stamp && a.item.place == b.item.place && a.item.clip == b.item.clip &&
           a.item.tint == b.item.tint && a.item.order == b.item.order && a.item.blend == b.item.blend;
  }
};

// A list that is drawn into a texture of its own, and the mesh that shows it.
struct DrawList::Group {
  DrawList content;
  std::shared_ptr<Sheet> target;
  Mesh mesh;
};

namespace {
Rect WholePixels(const Rect& area) {
  // Rounds outwards, as a texture needs whole pixels: 0.4 to 10.2 becomes 0 to 11.
  return {{std::floor(area.min.x), std::floor(area.min.y)}, {std::ceil(area.max.x), std::ceil(area.max.y)}};
}

Rect Shown(const DrawItem& item) {
  Rect shown{{HUGE_VALF, HUGE_VALF}, {-HUGE_VALF, -HUGE_VALF}};
  for (const Mesh::Quad& quad : item.mesh->Quads()) {
    for (const MeshVertex& corner : quad) {
      const auto at = item.place(corner.at);
      // With a corner that has no place on the screen the bounds are unknown, so the whole clip is
      // taken.
      if (!at) return item.clip;
      shown.min = {std::min(shown.min.x, at->x), std::min(shown.min.y, at->y)};
      shown.max = {std::max(shown.max.x, at->x), std::max(shown.max.y, at->y)};
    }
  }
  return shown.Intersect(item.clip);
}
}  // namespace

DrawList::DrawList() : m_batches(std::make_unique<DrawBatches>()) {}
DrawList::~DrawList() = default;

void DrawList::Begin(const Rect& area) {
  m_area = area;
  m_entries.clear();
  // The groups themselves stay and are handed out again in the same order, with their textures.
  m_groupCount = 0;
}

void DrawList::Add(const DrawItem& item) {
  if (!item.mesh || item.mesh->IsEmpty() || item.tint.a <= 0 || item.clip.Intersect(m_area).IsEmpty()) return;
  m_entries.push_back({item, item.mesh->Stamp()});
}

DrawList& DrawList::AddGroup(int order, const Rect& area, eBlend blend) {
  // Held by pointer, so that lists already returned stay where they are when the vector grows.
  if (m_groupCount == m_groups.size()) m_groups.push_back(std::make_unique<Group>());
  Group& group = *m_groups[m_groupCount++];
  const Rect shown = WholePixels(area).Intersect(m_area);
  // The texture is kept while the area stays the same. With an empty area the mesh stays empty,
  // and Add and Update pass the group over, but the caller still gets a list to fill.
  if (group.mesh.IsEmpty() || group.content.m_area != shown) {
    group.mesh.Clear();
    if (!shown.IsEmpty()) {
      group.target = Sheet::Target(static_cast<int>(shown.Width()), static_cast<int>(shown.Height()));
      group.mesh.SetTexture(std::make_shared<Texture>(group.target));
      group.mesh.AddRect(shown, {{0, 0}, {1, 1}});
    }
  }
  group.content.Begin(shown);
  Add({.mesh = &group.mesh, .clip = shown, .order = order, .blend = blend});
  return group.content;
}

DrawList& DrawList::AddMasked(const DrawItem& mask) {
  DrawList& content = AddGroup(mask.order, Shown(mask));
  // The mask gets a group over the whole area because blending it directly would only touch the
  // pixels under its quads and leave everything around them. The largest order lays it over the
  // content.
  DrawList& shape = content.AddGroup(std::numeric_limits<int>::max(), content.Area(), eBlend::Mask);
  shape.Add(mask);
  return content;
}

bool DrawList::Update(SDL_Renderer* renderer) {
  bool isChanged = m_area != m_drawnArea || m_entries != m_drawnEntries || m_generation != Renderer::Generation();
  if (isChanged) {
    m_drawnArea = m_area;
    m_drawnEntries = m_entries;
    m_generation = Renderer::Generation();
    std::vector<const DrawItem*> sorted;
    for (const Entry& entry : m_entries) sorted.push_back(&entry.item);
    // The pointers lead into one vector, so comparing them keeps the order of adding among equals.
    std::ranges::sort(sorted, {}, [](const DrawItem* item) { return std::pair(item->order, item); });
    m_batches->Clear(m_area);
    for (const DrawItem* item : sorted) m_batches->Add(*item);
  }
  // Needed even if the entries are the same, as the content of a group can change without them.
  for (size_t i = 0; i < m_groupCount; ++i) {
    Group& group = *m_groups[i];
    if (group.mesh.IsEmpty() || !group.content.Update(renderer)) continue;
    // Passed upwards, so that a group around this one fills its texture again, too.
    isChanged = true;
    SDL_Texture* before = SDL_GetRenderTarget(renderer);
    SDL_SetRenderTarget(renderer, group.target->On(renderer));
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
    group.content.m_batches->Draw(renderer);
    SDL_SetRenderTarget(renderer, before);
  }
  return isChanged;
}

void DrawList::Draw(SDL_Renderer* renderer) {
  Update(renderer);
  m_batches->Draw(renderer);
}
