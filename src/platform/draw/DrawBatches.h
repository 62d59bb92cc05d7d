#pragma once

#include <SDL2/SDL_render.h>

#include <array>
#include <span>
#include <vector>

#include "platform/draw/DrawList.h"
#include "platform/draw/Mesh.h"

// The finished quads of a draw list, in as few steps as their textures allow.
class DrawBatches {
 public:
  void Clear(const Rect& area);
  void Add(const DrawItem& item);
  void Draw(SDL_Renderer* renderer) const;

 private:
  struct Corner {
    Vec2 at, uv;
    Color color;
    friend Corner Lerp(const Corner& a, const Corner& b, float t) {
      return {Lerp(a.at, b.at, t), Lerp(a.uv, b.uv, t), Lerp(a.color, b.color, t)};
    }
  };
  using Corners = std::array<Corner, 4>;
  struct Batch {
    Sheet* sheet;  // null: plain colours
    SDL_BlendMode blend;
    size_t begin;  // its first vertex
  };
  // What holds for all quads of one item.
  struct Scope {
    const DrawItem& item;
    SDL_BlendMode blend;
    Rect clip;
    bool isOnWholePixels;
    Vec2 begin = {};  // where the mesh's space begins
    Sheet* sheet = nullptr;
    Rect uv = {};  // of the texture on its sheet
    const InkMap* ink = nullptr;
  };

  void Open(Sheet* sheet, SDL_BlendMode blend);
  void AddSplit(const Scope& scope, const Mesh::Quad& quad, int depth);
  void AddQuad(const Scope& scope, const Mesh::Quad& quad);
  void AddLarge(const Scope& scope, const Mesh::Quad& quad, const Corners& corners);
  void AddPatches(const Scope& scope, const Mesh::Quad& quad, const Corners& corners, bool isOpaque);
  void AddVisible(const Scope& scope, const Corners& corners);
  void AddClipped(const Scope& scope, std::span<const Corner> corners);
  void AddCorner(const Scope& scope, const Corner& corner);

  Rect m_area;
  std::vector<SDL_Vertex> m_vertices;  // four for each quad
  std::vector<Batch> m_batches;
  std::vector<Corner> m_clipped, m_uncut;
};
