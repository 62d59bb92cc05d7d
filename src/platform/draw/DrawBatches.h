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
  };
  struct Batch {
    Sheet* sheet;
    eBlend blend;
    size_t end;  // the first vertex behind it
  };
  // What holds for all quads of one item.
  struct Scope {
    const DrawItem& item;
    Rect clip;
    bool isOnWholePixels;
    Vec2 begin;  // where the mesh's space begins
    Rect uv;     // of the texture on its sheet
  };

  void Open(Sheet* sheet, eBlend blend);
  void AddSplit(const Scope& scope, const Mesh::Quad& quad, int depth);
  void AddQuad(const Scope& scope, const Mesh::Quad& quad);
  void AddClipped(const Scope& scope, std::span<const Corner> corners);
  void AddCorner(const Scope& scope, const Corner& corner);

  Rect m_area;
  std::vector<SDL_Vertex> m_vertices;  // four for each quad
  std::vector<Batch> m_batches;
  std::vector<Corner> m_clipped, m_uncut;
};
