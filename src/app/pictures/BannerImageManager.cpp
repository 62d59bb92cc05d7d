/*
 * Gets pictures for banners and chests, from the game's own assets or from a server, and hands
 * them to whoever asked. Requests wait in one queue that a single routine works off, so m_arrived
 * can carry the current result from Read or Fetch to Finish. Pictures stay in memory under their
 * address; those from the server are also kept as files with the time of their last change, which
 * spares a new download while that time is the same.
 */
#include "app/pictures/BannerImageManager.h"

#include <filesystem>

#include "app/pictures/DownloadSettings.h"
#include "app/pictures/PictureFile.h"
#include "app/pictures/UserData_Banner.h"
#include "data/MasterTable_Text.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/assets/WebDownload.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/core/Time.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(BannerImageManager)

namespace {
constexpr double c_patience = 15;  // seconds for the server to say what it has
constexpr std::string_view c_folder = "live/";

// Where a picture lies: on the server for them or, without one, in the game itself, then maybe in the player's
// language. Empty when the game has none.
std::string AddressOf(const std::string& path) {
  const std::string base = DownloadSettings::Address();
  // With a server the address isn't checked here; whether the picture exists shows only in Fetch.
  if (!base.empty()) return base + "/" + path;
  // Assets are looked up without the file's ending: for "live/banner/a.png" and a postfix "_x" it
  // tries "live/banner/a_x" first, then "live/banner/a".
  const std::string own = path.substr(0, path.rfind('.'));
  for (const std::string& name : {own + MasterTable_Text::GetCurrLanguageFilePostfix(), own})
    if (AssetBundleManager::HasAsset(Texture::c_assetKind, name)) return name;
  return {};
}
// An address on the server begins with the server's own, so one that begins with this folder is an
// asset of the game.
bool IsOwn(const std::string& address) {
  return address.starts_with(c_folder);
}

// An event may have other pictures, whose names say so.
std::string AddressOf(ChestPictures::eKind kind, int pid, EGACHA_EVENT_MARK mark) {
  const char* const event = mark == ESALE_EVENT      ? "Event_Sale_"
                            : mark == ERATEUP_EVENT  ? "Event_Pickup_"
                            : mark == EURFIXED_EVENT ? "Event_URFixed_"
                                                     : "";
  const std::string folder = std::string(c_folder) + "gacha_image/JPN/";
  switch (kind) {
    case ChestPictures::eKind::GroupBanner:
      return AddressOf(Format("{0}chest_group/Main_Banner_{1}.png", folder, pid));
    case ChestPictures::eKind::GroupLogo:
      return AddressOf(Format("{0}chest_group/Logo_{1}.png", folder, pid));
    default:
      const char* const name = kind == ChestPictures::eKind::PackTab ? "BNT_" : "BNM_";
      // Pack 12 on sale, as a tab, gives "live/gacha_image/JPN/pack/12/BNT_Event_Sale_12.png".
      const std::string address = AddressOf(Format("{0}pack/{1}/{2}{3}{1}.png", folder, pid, name, event));
      // Falls back to the usual picture when the game lacks the event's. It calls itself once at
      // most, since without an event the name part is empty.
      return address.empty() && *event ? AddressOf(kind, pid, EGACHA_EVENT_NONE) : address;
  }
}

// When the server had changed it last, empty if it doesn't say.
std::string ModifiedTimeOf(const WebRequest& answer) {
  const auto header = answer.Headers().find("Last-Modified");
  const auto time = header == answer.Headers().end() ? std::nullopt : DateTime::Parse(header->second);
  return time ? Format("{0}", *time) : std::string();
}

// Shop icons were kept in another way; what is left of that gives way.
void RemoveOldCopy(const std::string& address) {
  const std::string path = PlayerPrefManager::LoadAsyncImage(address);
  std::error_code error;
  // The record is cleared only when a file was really removed.
  if (path.empty() || !std::filesystem::remove(path, error)) return;
  PlayerPrefManager::SaveAsyncImage(address, {});
}
}  // namespace

void BannerImageManager::Awake() {
  BehaviourExSingleton::Awake();
  UserData_Banner::Create();
}

void BannerImageManager::OnDestroy() {
  UserData_Banner::Release();
  BehaviourExSingleton::OnDestroy();
}

std::shared_ptr<Texture> BannerImageManager::GetTexutre(const std::string& address) {
  if (!instance() || address.empty()) return nullptr;
  // This makes an entry even if no picture is found. A null entry does no harm to later calls:
  // they look for the file again.
  std::shared_ptr<Texture>& texture = instance()->m_dicTexture2D[address];
  if (!texture) texture = PictureFile::Read(PlayerPrefManager::LoadAsyncImage_EncodeName(address));
  return texture;
}

std::shared_ptr<Texture> BannerImageManager::GetTexture(eKind kind, int pid, EGACHA_EVENT_MARK mark) const {
  return GetTexutre(AddressOf(kind, pid, mark));
}

void BannerImageManager::EnqueueDownload_BannerImage(const std::string& fileName, Done fnDone) {
  if (instance()) instance()->Enqueue({AddressOf(Format("{0}banner/{1}", c_folder, fileName)), {}, std::move(fnDone)});
}

void BannerImageManager::EnqueueDownload(eKind kind, int pid, EGACHA_EVENT_MARK mark, Done fnDone) {
  // Both are equal for groups, which ignore the mark, and without an event. Then there is no
  // second choice, as it would only repeat the first.
  const std::string address = AddressOf(kind, pid, mark), usual = AddressOf(kind, pid, EGACHA_EVENT_NONE);
  Enqueue({address, address == usual ? std::string() : usual, std::move(fnDone)});
}

void BannerImageManager::Enqueue(TDownloadTaskNode task) {
  // Without an address the answer, null, comes at once, still inside the caller's call.
  if (task.address.empty()) return task.finishDownloadImage(nullptr);
  m_downloadTaskQueue.push_back(std::move(task));
  if (!m_routine.IsRunning()) m_routine = StartRoutine(Download());
}

Routine BannerImageManager::Download() {
  co_await NextFrame();  // whoever asks hears of it later
  while (!m_downloadTaskQueue.empty()) {
    // Taken out before the waiting starts, because new requests may join the queue meanwhile. The
    // loop serves those too.
    const TDownloadTaskNode task = std::move(m_downloadTaskQueue.front());
    m_downloadTaskQueue.pop_front();
    m_arrived = nullptr;
    Routine arrival = IsOwn(task.address) ? Read(task.address) : Fetch(task.address);
    co_await Run(std::move(arrival));
    Finish(task, std::exchange(m_arrived, nullptr));
  }
}

Routine BannerImageManager::Read(std::string address) {
  m_arrived = GetTexutre(address);
  if (m_arrived) co_return;
  const auto request = AssetBundleManager::LoadAsync<Texture>(address);
  // The leading "::" picks the function to wait with; plain Done is the callback's type in this
  // class.
  co_await ::Done(request);
  m_arrived = m_dicTexture2D[address] = request->Asset();
}

Routine BannerImageManager::Fetch(std::string address) {
  RemoveOldCopy(address);
  // Asks for the headers only, which is enough to tell whether the kept copy is still current.
  const auto answer = WebRequest::Head(address);
  const double end = Time::RealNow() + c_patience;
  const auto hasAnswered = [answer, end] { return answer->IsDone() || Time::RealNow() >= end; };
  co_await Until(hasAnswered);
  // Silence, an error or any status but 200 leaves m_arrived null, even if an older copy is kept.
  // Finish then tries the second choice or answers null.
  if (!answer->IsDone() || answer->Error() != eWebError::None || answer->Status() != 200) co_return;

  const std::string modifiedTime = ModifiedTimeOf(*answer);
  // The same time means that the kept copy will do. If its file can't be read, m_arrived stays
  // null and the download goes ahead.
  if (modifiedTime == PlayerPrefManager::GetFileModifiedTime(address)) m_arrived = GetTexutre(address);
  if (m_arrived) co_return;
  const std::string path = PictureFile::PathOf(address);
  // It can capture by reference, because this routine waits below until the download has ended.
  const auto keep = [&](bool, std::shared_ptr<Texture> downloaded, const AssetBytes* bytes) {
    m_arrived = std::move(downloaded);
    if (!m_arrived) return;
    m_dicTexture2D[address] = m_arrived;
    // The picture is used from memory in either case. Path and time are saved only if the file
    // holds these very bytes, or a later run would take a wrong file for the current one.
    if (!PictureFile::Holds(path, *bytes)) return;
    PlayerPrefManager::SaveAsyncImage_EncodeName(address, path);
    PlayerPrefManager::SetImageModifiedTime(address, modifiedTime);
  };
  co_await Run(DownloadTexture::DownloadStart(address, path, keep));
}

void BannerImageManager::Finish(TDownloadTaskNode task, const std::shared_ptr<Texture>& texture) {
  if (texture || task.otherwise.empty()) return task.finishDownloadImage(texture);
  // The second choice joins the end of the queue and has no further one itself, so a request ends
  // after two tries at most. The callback moves along and is called once, with the last result.
  m_downloadTaskQueue.push_back({std::move(task.otherwise), {}, std::move(task.finishDownloadImage)});
}
