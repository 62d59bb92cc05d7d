#include "support/GamePlayer.h"

#include "framework/windows/UIManager.h"

namespace {
// The framework alone doesn't know the game's pages.
const GamePlayer::Files c_anyPage{{"config/pages.xml", R"(<AppDataPage>
      <objectData guid="Start" path="page/start" type="PageBase"/>
      <loadingScreen guid="Loading" path="overlay/loading"/>
      <netIndicatorScreen guid="Wait" path="overlay/wait"/>
      <logOutMsgScreen guid="LogOut" path="overlay/logout"/>
    </AppDataPage>)"},
                                  {"page/start.xml", R"(<PageBase name="Start" rect="fill" bgmSoundID="harbour">
      <Object use="widget/night" rect="fill"/>
    </PageBase>)"}};

// Nor its loading screen.
const GamePlayer::Files c_plainLoading{{"overlay/loading.xml", R"(<LoadingScreen name="Loading" rect="fill">
      <Object use="widget/night" rect="fill"/>
      <UILoadingSlider name="Bar" as="loadingSlider" rect="bottom 0 40 640 56" formLoadingText="{0:0%}">
        <Text as="txtDesc" use="text/display" rect="top 0 0 640 36" size="28"/>
        <Slider as="slider" rect="bottom-fill 0 0 0 12" interactable="false"/>
      </UILoadingSlider>
    </LoadingScreen>)"}};

// Rooms below the battle don't know its settings.
const GamePlayer::Files c_noBattles{
    {"config/game.xml", R"(<CloudbarqueData use="config/settings" etcData="config/downloads">
      <uiLobbyTop guid="LobbyTop" path="window/lobby"/>
    </CloudbarqueData>)"}};

const TempFolder& Fill(const TempFolder& folder, const GamePlayer::Files& files, std::string_view start) {
  if (start.find("CloudbarqueMain") == start.npos)
    for (const auto& [name, text] : c_anyPage) folder.Write(name, text);
  if (!ClassInfo::Find("LoadingScreen_Barque"))
    for (const auto& [name, text] : c_plainLoading) folder.Write(name, text);
  if (!ClassInfo::Find("BattleInGameData"))
    for (const auto& [name, text] : c_noBattles) folder.Write(name, text);
  for (const auto& [name, text] : files) folder.Write(name, text);
  return folder;
}
}  // namespace

GamePlayer::GamePlayer(const Files& files, std::string_view start, Vec2 screen, const Insets& notch)
    : PlayerBase(screen, Fill(*this, files, start).path) {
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
