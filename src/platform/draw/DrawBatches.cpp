/*
 * Turns draw items into vertices, in batches that share a sheet and a blend mode, so that the card
 * gets few calls. Clear sets the area, Add takes the items from back to front, and Draw sends the
 * batches in that order. Add gathers in a Scope what holds for the item and the current run of its
 * mesh. Quads then go to AddQuad, in perspective by way of AddSplit; big ones pass through
 * AddLarge, and what remains after clipping is written by AddCorner. Colours are multiplied by
 * their alpha there, and the blend modes count on it.
 */
#include "platform/draw/DrawBatches.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

#include "platform/draw/Texture.h"
#include "util/Log.h"

namespace {
// A quad that is seen in full becomes at most 8 x 8 pieces, however strong the perspective.
constexpr int c_gridOfAQuad = 8;
// A piece at this depth has 1/128 of the quad's side. If it still isn't seen in full, it is
// dropped.
constexpr int c_deepestCut = 7;
constexpr float c_large = 100 * 100;  // pixels; below that, one more step costs more than it saves

// Colours come multiplied by alpha, so the source counts in full. Light needs no mode of its own:
// AddCorner gives it alpha 0, which keeps the whole target and adds to it, so glows can share a
// step with normal pictures. Mask adds nothing and scales the target, its alpha included, by the
// mask's alpha.
SDL_BlendMode BlendMode(eBlend blend) {
  const auto make = [](SDL_BlendFactor source, SDL_BlendFactor target) {
    return SDL_ComposeCustomBlendMode(source, target, SDL_BLENDOPERATION_ADD, source, target, SDL_BLENDOPERATION_ADD);
  };
  switch (blend) {
    case eBlend::Mask:
      return make(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA);
    default:
      return make(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
  }
}

// Two triangles for every four corners.
const std::vector<int>& Indices(size_t quads) {
  static std::vector<int> indices;
  // Goes on where the last call ended, as the list never shrinks. The second quad adds 4, 5, 6, 4,
  // 6, 7.
  for (size_t i = indices.size() / 6; i < quads; ++i)
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(static_cast<int>(4 * i) + corner);
  return indices;
}

Vec2 Round(Vec2 v) {
  return {std::round(v.x), std::round(v.y)};
}

// Needs at least one corner, as the bounds start from the first.
template <class Corners>
Rect Bounds(const Corners& corners) {
  Rect bounds{corners[0].at, corners[0].at};
  for (const auto& corner : corners) {
    bounds.min = {std::min(bounds.min.x, corner.at.x), std::min(bounds.min.y, corner.at.y)};
    bounds.max = {std::max(bounds.max.x, corner.at.x), std::max(bounds.max.y, corner.at.y)};
  }
  return bounds;
}

// Whether each side runs along an axis, and there is something between them.
template <class Corners, class Point>
bool IsUpright(const Corners& corners, Point point) {
  // The first side must be vertical, so mirrored corners pass but a quarter turn doesn't. Those
  // that fail are drawn whole instead of in patches.
  const Vec2 a = corners[0].*point, b = corners[1].*point, c = corners[2].*point, d = corners[3].*point;
  return a.x == b.x && b.y == c.y && c.x == d.x && d.y == a.y && a.x != c.x && a.y != c.y;
}

// Pixels of the texture for each pixel on the screen, where it is drawn smallest.
float Density(const DrawItem& item, const Texture& texture, std::span<const Mesh::Quad> quads) {
  float densest = 0;
  for (const Mesh::Quad& quad : quads) {
    const auto a = item.place(quad[0].at), b = item.place(quad[1].at), c = item.place(quad[3].at);
    // These three corners span both sides; without a place for each there is nothing to measure.
    // If no quad counts, the result is 0.
    if (!a || !b || !c) continue;
    const Vec2 up = (quad[1].uv - quad[0].uv) * texture.Size(), across = (quad[3].uv - quad[0].uv) * texture.Size();
    const float shown = (*b - *a).Length() * (*c - *a).Length();
    if (shown > 0) densest = std::max(densest, up.Length() * across.Length() / shown);
  }
  // The root makes a ratio of lengths from one of areas: 200 x 100 texels on 100 x 50 pixels give
  // 20000 / 5000 = 4, hence 2.
  return std::sqrt(densest);
}
}  // namespace

void DrawBatches::Clear(const Rect& area) {
  m_area = area;
  m_vertices.clear();
  m_batches.clear();
}

// Only the last batch can be joined, since going back to an earlier one would change what covers
// what. Call it before adding the vertices, because the batch begins at their number so far.
void DrawBatches::Open(Sheet* sheet, SDL_BlendMode blend) {
  if (m_batches.empty() || m_batches.back().sheet != sheet || m_batches.back().blend != blend)
    m_batches.push_back({sheet, blend, m_vertices.size()});
}

void DrawBatches::Add(const DrawItem& item) {
  Scope scope{.item = item,
              .blend = BlendMode(item.blend),
              .clip = item.clip.Intersect(m_area),
              .isOnWholePixels = item.mesh->isOnWholePixels && item.place.IsUpright()};
  if (scope.isOnWholePixels) scope.begin = *item.place({});
  const std::span quads(item.mesh->Quads());
  size_t next = 0;
  for (const Mesh::Run& run : item.mesh->Runs()) {
    // A run tells only where it ends, so it starts where the one before stopped.
    const std::span part = quads.subspan(next, run.end - next);
    next = run.end;
    if (run.texture) {
      const Texture::View view = run.texture->At(Density(item, *run.texture, part));
      scope.sheet = view.sheet;
      scope.uv = view.uv;
      scope.ink = view.ink;
    } else {
      scope.sheet = &Atlas::White().GetSheet();
      // Both ends are the same point, so every uv falls into the middle of the white. Small plain
      // quads can thus join pictures from the same sheet.
      scope.uv = {Atlas::White().Uv().Center(), Atlas::White().Uv().Center()};
      scope.ink = &InkMap::Solid();
    }
    for (const Mesh::Quad& quad : part) item.place.HasPerspective() ? AddSplit(scope, quad, 0) : AddQuad(scope, quad);
  }
}

// The card stretches pictures evenly over a triangle. What goes into the depth is cut so small that it doesn't show.
void DrawBatches::AddSplit(const Scope& scope, const Mesh::Quad& quad, int depth) {
  float nearest = std::numeric_limits<float>::max(), farthest = 0;
  int seen = 0;
  for (const MeshVertex& corner : quad) {
    nearest = std::min(nearest, scope.item.place.Distance(corner.at));
    farthest = std::max(farthest, scope.item.place.Distance(corner.at));
    seen += scope.item.place(corner.at).has_value();
  }
  // The ground below the camera begins somewhere in the middle of it.
  if (seen == 0 || (seen < 4 && depth == c_deepestCut)) return;
  // As long as a corner has no place on the screen, no size can be measured. The quad is halved
  // each way until its pieces are seen in full, not at all, or are cut deepest.
  int parts = 2;
  if (seen == 4) {
    const Vec2 across = *scope.item.place(quad[2].at) - *scope.item.place(quad[0].at);
    const float error = across.Length() * (farthest / nearest - 1);  // four times the largest, in pixels
    // Cutting into n parts divides the error by n squared, so this n leaves at most half a pixel
    // unless the limit stops it. A diagonal of 32 pixels with distances from 4 to 5 gives 32 *
    // 0.25 = 8, and the root of 8 / 2 is 2 parts.
    parts = std::clamp(static_cast<int>(std::ceil(std::sqrt(error / 2))), 1, c_gridOfAQuad);
  }
  const auto at = [&](int x, int y) {
    const float right = static_cast<float>(x) / static_cast<float>(parts);
    const float up = static_cast<float>(y) / static_cast<float>(parts);
    return Lerp(Lerp(quad[0], quad[3], right), Lerp(quad[1], quad[2], right), up);
  };
  for (int y = 0; y < parts; ++y) {
    for (int x = 0; x < parts; ++x) {
      const Mesh::Quad part{at(x, y), at(x, y + 1), at(x + 1, y + 1), at(x + 1, y)};
      seen == 4 ? AddQuad(scope, part) : AddSplit(scope, part, depth + 1);
    }
  }
}

void DrawBatches::AddQuad(const Scope& scope, const Mesh::Quad& quad) {
  Corners corners;
  for (size_t i = 0; i < 4; ++i) {
    const auto projected = scope.item.place(quad[i].at);
    // One corner without a place drops the whole quad, which is why AddSplit passes on only pieces
    // of what it sees in full.
    if (!projected) return;
    // The origin and the distance from it are rounded apart, so the quads of a mesh keep their
    // spacing while it moves. 3.3 from an origin at 10.1 or 10.4 lands on 10 + 3 = 13 both times,
    // where rounding the sum would give 13 and then 14.
    const Vec2 at = scope.isOnWholePixels ? Round(scope.begin) + Round(*projected - scope.begin) : *projected;
    corners[i] = {at, scope.uv.At(quad[i].uv), quad[i].color * scope.item.tint};
  }
  const Rect visible = Bounds(corners).Intersect(scope.clip);
  if (visible.IsEmpty()) return;
  // Measured after clipping: a huge quad of which only 50 x 100 pixels show takes the short way.
  if (visible.Width() * visible.Height() >= c_large) return AddLarge(scope, quad, corners);
  Open(scope.sheet, scope.blend);
  AddVisible(scope, corners);
}

// What is empty isn't drawn, and what is solid isn't mixed with what lies behind.
void DrawBatches::AddLarge(const Scope& scope, const Mesh::Quad& quad, const Corners& corners) {
  const bool isOpaque = scope.item.blend == eBlend::Normal &&
                        std::ranges::all_of(corners, [](const Corner& one) { return one.color.a >= 1; });
  // A mask has to be drawn where it is empty, too, since that is where it wipes out the target.
  const bool showsLess = scope.item.blend == eBlend::Normal || scope.item.blend == eBlend::Light;
  if (showsLess && !scope.ink->IsSolid() && !scope.ink->Patches().empty() && IsUpright(quad, &MeshVertex::uv) &&
      IsUpright(corners, &Corner::at))
    return AddPatches(scope, quad, corners, isOpaque);
  const bool isPlain = scope.ink == &InkMap::Solid();
  // Plain colours do without a sheet here, and Draw then sets the blend mode on the renderer
  // instead of a texture.
  Open(isPlain ? nullptr : scope.sheet, isOpaque && scope.ink->IsSolid() ? SDL_BLENDMODE_NONE : scope.blend);
  AddVisible(scope, corners);
}

void DrawBatches::AddPatches(const Scope& scope, const Mesh::Quad& quad, const Corners& corners, bool isOpaque) {
  // Patches are measured in the quad's own uv, because that of the corners has already been moved
  // onto the sheet. IsUpright in AddLarge has made sure that neither size is 0.
  const Vec2 begin = quad[0].uv, size = quad[2].uv - begin;
  // Beginning with the kind that came last saves a step.
  const bool isFirstSolid = isOpaque && !m_batches.empty() && m_batches.back().blend == SDL_BLENDMODE_NONE;
  // Two passes keep solid and mixed patches from alternating, which would open a new batch at each
  // change. If the quad isn't opaque, one pass takes all patches and the other none.
  for (const bool isSolid : {isFirstSolid, !isFirstSolid}) {
    for (const InkMap::Patch& patch : scope.ink->Patches()) {
      if ((isOpaque && patch.isSolid) != isSolid) continue;
      const auto share = [&](Vec2 uv, int axis) {
        return std::clamp((uv[axis] - begin[axis]) / size[axis], 0.0f, 1.0f);
      };
      // A mirrored quad swaps the ends: with uv running from 1 to 0, a patch from 0.25 to 0.5
      // gives 0.75 and 0.5.
      const auto [left, right] = std::minmax({share(patch.uv.min, 0), share(patch.uv.max, 0)});
      const auto [low, high] = std::minmax({share(patch.uv.min, 1), share(patch.uv.max, 1)});
      // A patch beyond the part of the texture that the quad shows has both ends clamped to the
      // same share.
      if (left == right || low == high) continue;
      const auto at = [&](float x, float y) {
        return Lerp(Lerp(corners[0], corners[3], x), Lerp(corners[1], corners[2], x), y);
      };
      Open(scope.sheet, isSolid ? SDL_BLENDMODE_NONE : scope.blend);
      AddVisible(scope, {at(left, low), at(left, high), at(right, high), at(right, low)});
    }
  }
}

void DrawBatches::AddVisible(const Scope& scope, const Corners& corners) {
  const Rect bounds = Bounds(corners), visible = bounds.Intersect(scope.clip);
  if (visible == bounds)
    for (const Corner& corner : corners) AddCorner(scope, corner);
  else if (!visible.IsEmpty())
    AddClipped(scope, corners);
}

// Cutting the quads themselves keeps rows of a list in one step, where a clip set on the card would need one for each.
void DrawBatches::AddClipped(const Scope& scope, std::span<const Corner> corners) {
  // Both lists are members so that their memory is used again from quad to quad.
  std::vector<Corner>& rest = m_clipped;
  rest.assign(corners.begin(), corners.end());
  for (const int axis : {0, 1}) {
    for (const float side : {1.0f, -1.0f}) {
      const float limit = side > 0 ? scope.clip.min[axis] : scope.clip.max[axis];
      // Positive within the limit, whichever side it is on.
      const auto inside = [&](const Corner& corner) { return (corner.at[axis] - limit) * side; };
      m_uncut.swap(rest);
      rest.clear();
      for (size_t i = 0; i < m_uncut.size(); ++i) {
        const Corner& a = m_uncut[i];
        const Corner& b = m_uncut[(i + 1) % m_uncut.size()];
        const float fromA = inside(a), fromB = inside(b);
        if (fromA >= 0) rest.push_back(a);
        if ((fromA >= 0) != (fromB >= 0)) {
          // Just one of the two is negative, so the divisor can't be 0. From 3 inside to 1
          // outside, the cut is at 3 / (3 + 1) = 0.75 of the way.
          const float t = fromA / (fromA - fromB);
          rest.push_back(Lerp(a, b, t));
        }
      }
    }
  }
  // A fan of quads; the last may be a triangle.
  for (size_t i = 1; i + 1 < rest.size(); i += 2)
    for (const size_t corner : {size_t{0}, i, i + 1, std::min(i + 2, rest.size() - 1)}) AddCorner(scope, rest[corner]);
}

// The one place where y is turned: up in the game, down on the card.
void DrawBatches::AddCorner(const Scope& scope, const Corner& corner) {
  const Color color = corner.color;
  const auto byte = [&](float part) { return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  const Uint8 alpha = scope.item.blend == eBlend::Light ? Uint8{0} : byte(color.a);
  // With an area from 0 to 720, a y of 700 lands 20 below the top. Counting from the area's own
  // corner also lets a group's texture begin at 0.
  m_vertices.push_back({{corner.at.x - m_area.min.x, m_area.max.y - corner.at.y},
                        {byte(color.r * color.a), byte(color.g * color.a), byte(color.b * color.a), alpha},
                        {corner.uv.x, corner.uv.y}});
}

void DrawBatches::Draw(SDL_Renderer* renderer) const {
  const std::vector<int>& indices = Indices(m_vertices.size() / 4);
  for (size_t i = 0; i < m_batches.size(); ++i) {
    const Batch& batch = m_batches[i];
    // A batch ends where the next one begins. It is empty if clipping left nothing of its quads.
    const size_t end = i + 1 < m_batches.size() ? m_batches[i + 1].begin : m_vertices.size();
    const int count = static_cast<int>(end - batch.begin);
    SDL_Texture* texture = batch.sheet ? batch.sheet->On(renderer) : nullptr;
    if (count == 0 || (batch.sheet && !texture)) continue;
    // The mode is kept by the texture, and the next batch may use the same one with another.
    if (texture)
      SDL_SetTextureBlendMode(texture, batch.blend);
    else
      SDL_SetRenderDrawBlendMode(renderer, batch.blend);
    // The vertices are passed from the batch's first one on, so all batches can use the same
    // indices, counted from 0.
    if (SDL_RenderGeometry(renderer, texture, &m_vertices[batch.begin], count, indices.data(), count / 4 * 6) != 0)
      Log::Error(std::string("drawing: ") + SDL_GetError());
  }
}
