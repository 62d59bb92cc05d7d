#include "platform/draw/Sheet.h"

#include <SDL2/SDL_render.h>

#include <algorithm>
#include <string>
#include <utility>

#include "platform/draw/Renderer.h"
#include "util/Log.h"

Sheet::Sheet(Picture picture, eFilter filter)
    : m_use(eUse::Picture),
      m_width(picture.Width()),
      m_height(picture.Height()),
      m_filter(filter),
      m_pixels(std::move(picture)),
      m_usedRows(m_height) {}

std::unique_ptr<Sheet> Sheet::Page(int size) {
  std::unique_ptr<Sheet> page(new Sheet(eUse::Page, size, size));
  page->m_pixels = Picture::Unpainted(size, size);
  return page;
}

std::unique_ptr<Sheet> Sheet::Target(int width, int height) {
  return std::unique_ptr<Sheet>(new Sheet(eUse::Target, width, height));
}

Sheet::~Sheet() {
  if (m_texture && m_generation == Renderer::Generation()) SDL_DestroyTexture(m_texture);
}

void Sheet::Write(int x, int y, const Picture& picture) {
  for (int row = 0; row < picture.Height(); ++row)
    std::copy_n(picture.Row(row), picture.Width(), m_pixels.Row(y + row) + x);
  if (m_dirtyTop == m_dirtyBottom) m_dirtyTop = y;
  m_dirtyTop = std::min(m_dirtyTop, y);
  m_dirtyBottom = std::max(m_dirtyBottom, y + picture.Height());
  m_usedRows = std::max(m_usedRows, m_dirtyBottom);
}

bool Sheet::IsLost() const {
  return m_use == eUse::Picture && m_pixels.IsEmpty() && m_generation != Renderer::Generation();
}

SDL_Texture* Sheet::On(SDL_Renderer* renderer) {
  if (m_generation != Renderer::Generation()) {
    const int access = m_use == eUse::Target ? SDL_TEXTUREACCESS_TARGET : SDL_TEXTUREACCESS_STATIC;
    m_texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, access, m_width, m_height);
    m_generation = Renderer::Generation();
    if (!m_texture) {
      Log::Error(std::string("no room for a picture on the graphics card: ") + SDL_GetError());
      return nullptr;
    }
    SDL_SetTextureScaleMode(m_texture, m_filter == eFilter::Smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
    m_dirtyTop = 0;
    m_dirtyBottom = m_usedRows;
  }
  if (m_texture && m_dirtyTop < m_dirtyBottom) {
    const SDL_Rect rows{0, m_dirtyTop, m_width, m_dirtyBottom - m_dirtyTop};
    SDL_UpdateTexture(m_texture, &rows, m_pixels.Row(m_dirtyTop), m_width * static_cast<int>(sizeof(Pixel)));
    m_dirtyTop = m_dirtyBottom = 0;
    if (m_use == eUse::Picture) m_pixels = Picture();
  }
  return m_texture;
}
