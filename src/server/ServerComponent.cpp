#include "server/ServerComponent.h"

#include "platform/core/Application.h"
#include "server/GameServers.h"

REGISTER_SCENE_CLASS(ServerComponent)

ServerComponent::ServerComponent() = default;
ServerComponent::~ServerComponent() = default;

void ServerComponent::Run(Transport& transport, const std::filesystem::path& memory) {
  auto servers = std::make_unique<GameServers>(transport, memory);
  if (!servers->Start()) throw std::runtime_error("Another program uses the servers' ports.");
  SceneObject& object = SceneObject::Create("Servers");
  object.Add<ServerComponent>().m_servers = std::move(servers);
  Application::Current()->KeepOverScenes(object);
}

std::optional<int64_t> ServerComponent::LostSince() {
  return Storage::LostSince(m_servers->db);
}
void ServerComponent::LossIsKnown() {
  Storage::LossIsKnown(m_servers->db);
}

void ServerComponent::Update() {
  m_servers->Pump();
}
