#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "platform/assets/AssetStore.h"
#include "platform/audio/AudioDevice.h"
#include "platform/core/Application.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/ScenePainter.h"
#include "platform/host/HostOptions.h"
#include "platform/host/WindowInput.h"

// The machine that the game runs on: a window or none, speakers, the asset folders, and the loop that steps the
// application.
class Host {
 public:
  // The folders lie one over the other, the first on top.
  Host(std::string title, HostOptions options, std::vector<std::filesystem::path> content);
  ~Host();
  Host(const Host&) = delete;
  Host& operator=(const Host&) = delete;

  bool IsOpen() const { return m_renderer != nullptr; }
  AssetStore& Assets() { return m_assets; }
  // Until the player leaves or the frames are over. False when the picture could not be written.
  bool Run();

 private:
  void TakeEvents();
  void SetPaused(bool isPaused);
  int FrameRate() const;  // frames a second at most; 0 leaves it to the screen
  bool WritePicture() const;

  HostOptions m_options;
  AssetStore m_assets;
  std::unique_ptr<Renderer> m_renderer;
  std::unique_ptr<AudioDevice> m_speakers;
  Application m_application;
  std::unique_ptr<ScenePainter> m_painter;
  std::unique_ptr<WindowInput> m_input;
};
