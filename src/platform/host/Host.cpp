#include "platform/host/Host.h"

#include <SDL2/SDL.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "platform/assets/Preferences.h"
#include "platform/draw/Screen.h"
#include "util/Log.h"

namespace {
constexpr double c_headlessStep = 1.0 / 60;
constexpr int c_pausedRate = 10;

// The first page takes a hundred megabytes for pictures, here and in the graphics driver. Fetched from the system in
// pages of the usual size, these would take longer than everything else that is done until it is seen.
void FetchMemoryInLargePages() {
#ifdef __GLIBC__
  mallopt(M_MMAP_THRESHOLD, 32 << 20);  // pictures, too, come from the heap,
  mallopt(M_TOP_PAD, 128 << 20);        // which grows in large steps
  const auto end = [] { return reinterpret_cast<uintptr_t>(sbrk(0)); };
  const uintptr_t page = static_cast<uintptr_t>(sysconf(_SC_PAGESIZE)), begin = (end() + page - 1) / page * page;
  void* volatile first = std::malloc(1 << 20);
  std::free(first);
  if (end() > begin) madvise(reinterpret_cast<void*>(begin), end() - begin, MADV_HUGEPAGE);
#endif
}

// Whoever closes the terminal ends the game as with SIGTERM, in order. What is logged into nothing afterwards must not
// end it before it has saved.
void OutliveTheTerminal() {
  const auto before = std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
  if (before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);  // it was started to stay
  std::signal(SIGPIPE, [](int) {});
}
}  // namespace

Host::Host(std::string title, HostOptions options, std::vector<std::filesystem::path> content)
    : m_options(std::move(options)), m_assets(AssetFiles::InFolders(std::move(content))) {
  FetchMemoryInLargePages();
  OutliveTheTerminal();
  // The mouse is a finger: its own events leave out the first press after the button was let go over another window.
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // the click that brings the window to the front counts
  SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());         // beside its volume, among others
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // otherwise long texts come in pieces
  // The rest of the desktop stays as its owner has set it.
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  AssetStore::SetBuiltIn(&m_assets);
  m_renderer =
      Renderer::Open(title, m_options.width, m_options.height, m_options.isHeadless ? eWindow::Hidden : eWindow::Shown);
  if (!m_renderer) return;
  Screen::Resize(m_renderer->Size());
  Screen::SetTurner([this](Vec2 size) {
    m_renderer->Resize(static_cast<int>(size.x), static_cast<int>(size.y));
    Screen::Resize(m_renderer->Size());
  });
  if (!m_options.isHeadless) m_speakers = std::make_unique<AudioDevice>();
  m_painter = std::make_unique<ScenePainter>(m_application, *m_renderer);
  m_input = std::make_unique<WindowInput>(m_application.GetInput(), *m_renderer);
}

Host::~Host() {
  m_application.Shutdown();
  Screen::SetTurner({});
  AssetStore::SetBuiltIn(nullptr);
}

bool Host::Run() {
  using Clock = std::chrono::steady_clock;
  auto last = Clock::now();
  for (int frame = 0; !m_application.WantsToQuit() && frame != m_options.frames; ++frame) {
    TakeEvents();
    double step = c_headlessStep;
    if (!m_options.isHeadless) {
      if (const int rate = FrameRate(); rate > 0)
        std::this_thread::sleep_until(last + std::chrono::duration<double>(0.95 / rate));
      const auto now = Clock::now();
      step = std::chrono::duration<double>(now - last).count();
      last = now;
    }
    m_application.Step(step);
    Preferences::Current().Step(step);
    m_input->OfferKeyboard();
    const bool isLast = m_application.WantsToQuit() || frame + 1 == m_options.frames;
    if (isLast && !m_options.picture.empty() && !WritePicture()) return false;
    m_renderer->Present();
  }
  return true;
}

void Host::TakeEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    if (event.type == SDL_QUIT) {
      m_application.Quit();
    } else if (event.type == SDL_WINDOWEVENT) {
      const int what = event.window.event;
      if (what == SDL_WINDOWEVENT_SIZE_CHANGED) Screen::Resize(m_renderer->Size());
      if (what == SDL_WINDOWEVENT_FOCUS_LOST) m_input->LetGo();
      if (what == SDL_WINDOWEVENT_MINIMIZED) SetPaused(true);
      if (what == SDL_WINDOWEVENT_RESTORED) SetPaused(false);
    } else {
      m_input->Take(event);
    }
  }
}

// Out of sight the game goes on, since its servers do, but slowly and without a sound. A telephone may end it there
// without a word.
void Host::SetPaused(bool isPaused) {
  m_application.SetPaused(isPaused);
  if (isPaused) Preferences::Current().Save();
  if (AudioVoices* voices = AudioDevice::Voices()) voices->SetSilent(isPaused);
}

int Host::FrameRate() const {
  return m_application.HasFocus() ? m_application.TargetFrameRate() : c_pausedRate;
}

bool Host::WritePicture() const {
  const std::vector<uint8_t> png = m_renderer->Read().EncodePng();
  std::ofstream file(m_options.picture, std::ios::binary);
  file.write(reinterpret_cast<const char*>(png.data()), static_cast<std::streamsize>(png.size()));
  file.close();
  if (!file) Log::Error("the picture could not be written to " + m_options.picture);
  return !file.fail();
}
