#include "platform/draw/DrawBatches.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

#include "platform/draw/Texture.h"
#include "util/Log.h"

namespace {
constexpr int c_gridOfAQuad = 8;
constexpr int c_deepestCut = 7;

SDL_BlendMode BlendMode(eBlend blend) {
  const auto make = [](SDL_BlendFactor source, SDL_BlendFactor target) {
    return SDL_ComposeCustomBlendMode(source, target, SDL_BLENDOPERATION_ADD, source, target, SDL_BLENDOPERATION_ADD);
  };
  switch (blend) {
    case eBlend::Sum:
      return make(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE);
    case eBlend::Mask:
      return make(SDL_BLENDFACTOR_ZERO, SDL_BLENDFACTOR_SRC_ALPHA);
    default:
      return make(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA);
  }
}

// Two triangles for every four corners.
const std::vector<int>& Indices(size_t quads) {
  static std::vector<int> indices;
  for (size_t i = indices.size() / 6; i < quads; ++i)
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(static_cast<int>(4 * i) + corner);
  return indices;
}

Vec2 Round(Vec2 v) {
  return {std::round(v.x), std::round(v.y)};
}

// Pixels of the texture for each pixel on the screen, where it is drawn smallest.
float Density(const DrawItem& item, const Texture& texture, std::span<const Mesh::Quad> quads) {
  float densest = 0;
  for (const Mesh::Quad& quad : quads) {
    const auto a = item.place(quad[0].at), b = item.place(quad[1].at), c = item.place(quad[3].at);
    if (!a || !b || !c) continue;
    const Vec2 up = (quad[1].uv - quad[0].uv) * texture.Size(), across = (quad[3].uv - quad[0].uv) * texture.Size();
    const float shown = (*b - *a).Length() * (*c - *a).Length();
    if (shown > 0) densest = std::max(densest, up.Length() * across.Length() / shown);
  }
  return std::sqrt(densest);
}
}  // namespace

void DrawBatches::Clear(const Rect& area) {
  m_area = area;
  m_vertices.clear();
  m_batches.clear();
}

void DrawBatches::Open(Sheet* sheet, eBlend blend) {
  if (blend == eBlend::Light) blend = eBlend::Normal;  // it is that with an alpha of 0
  if (m_batches.empty() || m_batches.back().sheet != sheet || m_batches.back().blend != blend)
    m_batches.push_back({sheet, blend, m_vertices.size()});
}

void DrawBatches::Add(const DrawItem& item) {
  Scope scope{item, item.clip.Intersect(m_area), item.mesh->isOnWholePixels && item.place.IsUpright(), {}, {}};
  if (scope.isOnWholePixels) scope.begin = *item.place({});
  const std::span quads(item.mesh->Quads());
  size_t next = 0;
  for (const Mesh::Run& run : item.mesh->Runs()) {
    const std::span part = quads.subspan(next, run.end - next);
    next = run.end;
    if (run.texture) {
      const Texture::View view = run.texture->At(Density(item, *run.texture, part));
      scope.uv = view.uv;
      Open(view.sheet, item.blend);
    } else {
      scope.uv = {Atlas::White().Uv().Center(), Atlas::White().Uv().Center()};
      Open(&Atlas::White().GetSheet(), item.blend);
    }
    for (const Mesh::Quad& quad : part) item.place.HasPerspective() ? AddSplit(scope, quad, 0) : AddQuad(scope, quad);
    m_batches.back().end = m_vertices.size();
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
  int parts = 2;
  if (seen == 4) {
    const Vec2 across = *scope.item.place(quad[2].at) - *scope.item.place(quad[0].at);
    const float error = across.Length() * (farthest / nearest - 1);  // four times the largest, in pixels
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
  std::array<Corner, 4> corners;
  Rect bounds{{HUGE_VALF, HUGE_VALF}, {-HUGE_VALF, -HUGE_VALF}};
  for (size_t i = 0; i < 4; ++i) {
    const auto projected = scope.item.place(quad[i].at);
    if (!projected) return;
    const Vec2 at = scope.isOnWholePixels ? Round(scope.begin) + Round(*projected - scope.begin) : *projected;
    corners[i] = {at, scope.uv.At(quad[i].uv), quad[i].color * scope.item.tint};
    bounds.min = {std::min(bounds.min.x, at.x), std::min(bounds.min.y, at.y)};
    bounds.max = {std::max(bounds.max.x, at.x), std::max(bounds.max.y, at.y)};
  }
  const Rect visible = bounds.Intersect(scope.clip);
  if (visible.IsEmpty()) return;
  if (visible == bounds)
    for (const Corner& corner : corners) AddCorner(scope, corner);
  else
    AddClipped(scope, corners);
}

// Cutting the quads themselves keeps rows of a list in one step, where a clip set on the card would need one for each.
void DrawBatches::AddClipped(const Scope& scope, std::span<const Corner> corners) {
  std::vector<Corner>& rest = m_clipped;
  rest.assign(corners.begin(), corners.end());
  for (const int axis : {0, 1}) {
    for (const float side : {1.0f, -1.0f}) {
      const float limit = side > 0 ? scope.clip.min[axis] : scope.clip.max[axis];
      const auto inside = [&](const Corner& corner) { return (corner.at[axis] - limit) * side; };
      m_uncut.swap(rest);
      rest.clear();
      for (size_t i = 0; i < m_uncut.size(); ++i) {
        const Corner& a = m_uncut[i];
        const Corner& b = m_uncut[(i + 1) % m_uncut.size()];
        const float fromA = inside(a), fromB = inside(b);
        if (fromA >= 0) rest.push_back(a);
        if ((fromA >= 0) != (fromB >= 0)) {
          const float t = fromA / (fromA - fromB);
          rest.push_back({Lerp(a.at, b.at, t), Lerp(a.uv, b.uv, t), Lerp(a.color, b.color, t)});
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
  m_vertices.push_back({{corner.at.x - m_area.min.x, m_area.max.y - corner.at.y},
                        {byte(color.r * color.a), byte(color.g * color.a), byte(color.b * color.a), alpha},
                        {corner.uv.x, corner.uv.y}});
}

void DrawBatches::Draw(SDL_Renderer* renderer) const {
  const std::vector<int>& indices = Indices(m_vertices.size() / 4);
  size_t begin = 0;
  for (const Batch& batch : m_batches) {
    const int count = static_cast<int>(batch.end - begin);
    SDL_Texture* texture = count ? batch.sheet->On(renderer) : nullptr;
    if (texture) {
      SDL_SetTextureBlendMode(texture, BlendMode(batch.blend));
      if (SDL_RenderGeometry(renderer, texture, &m_vertices[begin], count, indices.data(), count / 4 * 6) != 0)
        Log::Error(std::string("drawing: ") + SDL_GetError());
    }
    begin = batch.end;
  }
}
