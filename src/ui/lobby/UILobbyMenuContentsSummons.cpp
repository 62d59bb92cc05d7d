/*
 * Brings the downloaded text table up to date and then opens the summon window. A HEAD request
 * asks for the file's date; if the stored copy has the same date it is read from disk, otherwise
 * the file is fetched and stored. The table must be updated before the window opens. If a request
 * fails or takes too long, the routine ends without opening the window.
 */
#include <string>

#include "app/pictures/DownloadSettings.h"
#include "app/pictures/PictureFile.h"
#include "data/MasterTable_Text.h"
#include "framework/messages/WaitScreen.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/assets/WebRequest.h"
#include "platform/core/Time.h"
#include "ui/lobby/UILobbyMenuContents.h"
#include "util/Files.h"

namespace {
constexpr double c_patience = 15;  // seconds for each answer

// Measured from the start of each request: one begun at 100 is given up at 115. With two requests
// the player waits about 30 seconds at most.
bool IsAwaited(const WebRequest& request, double since) {
  return !request.IsDone() && Time::RealNow() < since + c_patience;
}

bool HasAnswered(const WebRequest& request) {
  return request.IsDone() && request.Error() == eWebError::None && request.Status() == 200;
}

// Empty when the server doesn't say.
std::string ModifiedTimeOf(const WebRequest& answer) {
  const auto header = answer.Headers().find("Last-Modified");
  return header == answer.Headers().end() ? std::string() : std::string(header->second);
}

std::optional<std::vector<uint8_t>> ReadCopy(const std::string& address, const std::string& modifiedTime) {
  // The copy counts only if its stored date equals the server's, character for character. An
  // unknown date never matches, so the file is then fetched each time.
  const std::string path = PlayerPrefManager::LoadAsyncImage(address);
  const bool isNewest = !modifiedTime.empty() && modifiedTime == PlayerPrefManager::GetFileModifiedTime(address);
  return isNewest && !path.empty() ? Files::Read(path) : std::nullopt;
}
}  // namespace

// The names of what can be drawn change more often than the game, so they are fetched before the menu opens. Without a
// server for them it shows what is at hand.
Routine UILobbyMenuContents::co_openSummonGachaWindow() {
  if (!DownloadSettings::Address().empty()) {
    // Lives until the end of this block, so each co_return inside ends the wait as well.
    const WaitScreen wait(NetIndicatorScreen::c_NetIndicatorID_DownloadBanner);
    const std::string address = DownloadSettings::Address() + "/live/gacha_image/Text_Table" +
                                MasterTable_Text::GetCurrLanguageFilePostfix() + ".bytes";
    const auto state = WebRequest::Head(address);
    const double asked = Time::RealNow();
    while (IsAwaited(*state, asked)) co_await FixedStep();
    if (!HasAnswered(*state)) co_return;

    const std::string modifiedTime = ModifiedTimeOf(*state);
    auto texts = ReadCopy(address, modifiedTime);
    if (!texts) {
      const std::string path = PictureFile::PathOf(address);
      const auto file = WebRequest::GetFile(address, path);
      const double fetched = Time::RealNow();
      while (IsAwaited(*file, fetched)) co_await FixedStep();
      if (HasAnswered(*file)) texts = Files::Read(path);
      if (!texts) co_return;
      // The copy and its date are recorded only once the file has arrived and been read; a failed
      // download is therefore never taken for the newest.
      PlayerPrefManager::SaveAsyncImage(address, path);
      PlayerPrefManager::SetImageModifiedTime(address, modifiedTime);
    }
    MasterTable_Text::UpdateDownloadTextTable(*texts);
  }
  NamedWindows::Open("WinMenuSummonGacha");
}
