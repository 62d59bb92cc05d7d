#pragma once

#include <filesystem>
#include <memory>

#include "net/links/HomeContext.h"
#include "platform/core/SceneObject.h"

class GameServers;
class Transport;

// The servers as a part of a program's scene, to its end: they are pumped each frame.
class ServerComponent : public Component, public HomeContext {
 public:
  // Throws, with words for whoever has started the program, when they can't run.
  static void Run(Transport& transport, const std::filesystem::path& memory);

  ServerComponent();
  ~ServerComponent() override;

  std::optional<int64_t> LostSince() override;
  void LossIsKnown() override;

  void Update() override;

 private:
  std::unique_ptr<GameServers> m_servers;
  SCENE_FIELDS(Component)
};
