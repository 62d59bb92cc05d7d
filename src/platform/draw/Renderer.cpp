#include "platform/draw/Renderer.h"

#include <SDL2/SDL.h>

#include "platform/draw/DrawList.h"
#include "util/Log.h"

namespace {
unsigned s_lastGeneration = 0;

// A telephone may take the graphics memory away from a game that is not in front.
int WatchForLoss(void* generation, SDL_Event* event) {
  if (event->type == SDL_RENDER_DEVICE_RESET || event->type == SDL_RENDER_TARGETS_RESET)
    *static_cast<unsigned*>(generation) = ++s_lastGeneration;
  return 1;
}

// Once and for all: loading the graphics driver again takes a tenth of a second and leaves the first one's memory
// behind.
bool StartVideo(eWindow window) {
  static const bool s_isStarted = [&] {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    if (window == eWindow::Hidden) {
      SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
      SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
      return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
    }
    // Left to itself, SDL would draw on where there is no display, and nobody would see it.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_getenv("XDG_RUNTIME_DIR") ? "x11,wayland,KMSDRM" : "x11,KMSDRM");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return true;
    SDL_SetError("there is no display");
    return false;
  }();
  return s_isStarted;
}
}  // namespace

std::unique_ptr<Renderer> Renderer::Open(const std::string& title, int width, int height, eWindow window) {
  std::unique_ptr<Renderer> renderer(new Renderer);
  renderer->m_isHidden = window == eWindow::Hidden;
  if (!StartVideo(window) || !renderer->Create(title.c_str(), width, height)) {
    Log::Error(std::string("no window to draw in: ") + SDL_GetError());
    return nullptr;
  }
  SDL_AddEventWatch(WatchForLoss, &s_generation);
  return renderer;
}

bool Renderer::Create(const char* title, int width, int height) {
  const Uint32 flags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
  m_window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
  if (m_window) m_renderer = SDL_CreateRenderer(m_window, -1, SDL_RENDERER_TARGETTEXTURE | SDL_RENDERER_PRESENTVSYNC);
  s_generation = ++s_lastGeneration;
  return m_renderer;
}

void Renderer::Close() {
  if (m_renderer) SDL_DestroyRenderer(m_renderer);
  if (m_window) SDL_DestroyWindow(m_window);
  m_renderer = nullptr;
  m_window = nullptr;
}

Renderer::~Renderer() {
  SDL_DelEventWatch(WatchForLoss, &s_generation);
  Close();
  s_generation = 0;
}

Vec2 Renderer::Size() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(m_renderer, &width, &height);
  return {static_cast<float>(width), static_cast<float>(height)};
}

void Renderer::Resize(int width, int height) {
  if (!m_isHidden) return SDL_SetWindowSize(m_window, width, height);
  // What nobody sees has pixels for its first size only.
  Close();
  Create("", width, height);
}

void Renderer::Clear(Color color) {
  const auto byte = [](float part) { return static_cast<Uint8>(part * 255 + 0.5f); };
  SDL_SetRenderDrawColor(m_renderer, byte(color.r), byte(color.g), byte(color.b), 255);
  SDL_RenderClear(m_renderer);
}

void Renderer::Draw(DrawList& list) {
  list.Draw(m_renderer);
}

void Renderer::Present() {
  SDL_RenderPresent(m_renderer);
  if (!m_isHidden) return;
  // No screen holds the game back here. Without waiting for the picture, frames would pile up in memory.
  Pixel pixel;
  const SDL_Rect one{0, 0, 1, 1};
  SDL_RenderReadPixels(m_renderer, &one, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
}

Picture Renderer::Read() const {
  const Vec2 size = Size();
  Picture picture(static_cast<int>(size.x), static_cast<int>(size.y));
  if (SDL_RenderReadPixels(m_renderer, nullptr, SDL_PIXELFORMAT_RGBA32, picture.Row(0),
                           picture.Width() * static_cast<int>(sizeof(Pixel))) != 0)
    Log::Error(std::string("reading the screen: ") + SDL_GetError());
  return picture;
}
