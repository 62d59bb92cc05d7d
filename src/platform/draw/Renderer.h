#pragma once

#include <memory>
#include <string>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/draw/Picture.h"

struct SDL_Renderer;
struct SDL_Window;

enum class eWindow { Shown, Hidden };

// The game's window and what puts pixels into it. Hidden, it works on machines without any display and draws the same
// picture. One at a time; textures find their way to the next one by themselves.
class Renderer {
 public:
  // Null, with a line in the log, where nothing can be drawn.
  static std::unique_ptr<Renderer> Open(const std::string& title, int width, int height, eWindow window);
  ~Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;

  Vec2 Size() const;  // in pixels, as the window is now
  void Resize(int width, int height);

  // A frame: clear, draw the cameras' lists, present.
  void Clear(Color color);
  void Draw(DrawList& list);
  void Present();
  // What has been drawn since Clear. Ask before Present.
  Picture Read() const;

  SDL_Window* Window() const { return m_window; }

  // Another number for each renderer, and whenever it has lost its textures; 0 while there is none.
  static unsigned Generation() { return s_generation; }

 private:
  Renderer() = default;
  bool Create(const char* title, int width, int height);
  void Close();

  static inline unsigned s_generation = 0;
  SDL_Window* m_window = nullptr;
  SDL_Renderer* m_renderer = nullptr;
  bool m_isHidden = false;
};
