#pragma once

#include <memory>

#include "platform/draw/Forward.h"
#include "platform/draw/Picture.h"

struct SDL_Renderer;
struct SDL_Texture;

enum class eFilter { Smooth, Point };

// Pixels that the graphics card draws from. They go there when they are first needed.
class Sheet {
 public:
  // Once they are there, the pixels here are given back.
  explicit Sheet(Picture picture, eFilter filter = eFilter::Smooth);
  // Empty, to be written and written again.
  static std::unique_ptr<Sheet> Page(int size);
  // To be drawn into.
  static std::unique_ptr<Sheet> Target(int width, int height);
  ~Sheet();
  Sheet(const Sheet&) = delete;
  Sheet& operator=(const Sheet&) = delete;

  int Width() const { return m_width; }
  int Height() const { return m_height; }
  void Write(int x, int y, const Picture& picture);

  // The renderer that had the pixels is gone.
  bool IsLost() const;
  SDL_Texture* On(SDL_Renderer* renderer);

 private:
  enum class eUse { Picture, Page, Target };
  Sheet(eUse use, int width, int height) : m_use(use), m_width(width), m_height(height) {}

  eUse m_use;
  int m_width, m_height;
  eFilter m_filter = eFilter::Smooth;
  Picture m_pixels;
  int m_usedRows = 0;                     // from the top
  int m_dirtyTop = 0, m_dirtyBottom = 0;  // rows not yet on the card
  SDL_Texture* m_texture = nullptr;
  unsigned m_generation = 0;  // of the renderer that has m_texture
};
