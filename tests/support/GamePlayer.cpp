#include "support/GamePlayer.h"

#include "framework/windows/UIManager.h"

namespace {
const TempFolder& Fill(const TempFolder& folder, const GamePlayer::Files& files) {
  for (const auto& [name, text] : files) folder.Write(name, text);
  return folder;
}
}  // namespace

GamePlayer::GamePlayer(const Files& files, std::string_view start, Vec2 screen, const Insets& notch)
    : PlayerBase(screen, Fill(*this, files).path) {
  device.folder = path / "kept";
  std::filesystem::create_directory(device.folder);
  SetScreen(screen, notch);
  app.Background().SetPatient(true);
  std::string error;
  const auto first = Template::Read("start", start, assets, error);
  if (!first) throw std::runtime_error(error);
  first->Create();
}

SceneObject& GamePlayer::Stage() {
  return *UIManager::GetSafeAreaRectTransform()->FindChild("FadeCanvas/Page");
}
