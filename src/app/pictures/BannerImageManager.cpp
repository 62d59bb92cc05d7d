#include "app/pictures/BannerImageManager.h"

#include <filesystem>

#include "app/pictures/DownloadSettings.h"
#include "app/pictures/PictureFile.h"
#include "app/pictures/UserData_Banner.h"
#include "framework/assets/AssetBundleManager.h"
#include "framework/assets/WebDownload.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/core/Time.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(BannerImageManager)

namespace {
constexpr double c_patience = 15;  // seconds for the server to say what it has

// Where a picture of a summon lies. An event has others, whose names say so.
std::string AddressOf(ChestPictures::eKind kind, int pid, EGACHA_EVENT_MARK mark) {
  const char* const event = mark == ESALE_EVENT      ? "Event_Sale_"
                            : mark == ERATEUP_EVENT  ? "Event_Pickup_"
                            : mark == EURFIXED_EVENT ? "Event_URFixed_"
                                                     : "";
  const std::string folder = DownloadSettings::Address() + "/live/gacha_image/JPN/";
  switch (kind) {
    case ChestPictures::eKind::GroupBanner:
      return Format("{0}chest_group/Main_Banner_{1}.png", folder, pid);
    case ChestPictures::eKind::GroupLogo:
      return Format("{0}chest_group/Logo_{1}.png", folder, pid);
    case ChestPictures::eKind::PackTab:
      return Format("{0}pack/{1}/BNT_{2}{1}.png", folder, pid, event);
    default:
      return Format("{0}pack/{1}/BNM_{2}{1}.png", folder, pid, event);
  }
}

// The game's own picture for an address that names no server: "banner/dawn" for "/live/banner/dawn.png".
std::string OwnPathOf(std::string_view address) {
  address.remove_prefix(std::string_view("/live/").size());
  return std::string(address.substr(0, address.rfind('.')));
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
  std::shared_ptr<Texture>& texture = instance()->m_dicTexture2D[address];
  if (!texture) texture = PictureFile::Read(PlayerPrefManager::LoadAsyncImage_EncodeName(address));
  return texture;
}

std::shared_ptr<Texture> BannerImageManager::GetTexture(eKind kind, int pid, EGACHA_EVENT_MARK mark) const {
  return GetTexutre(AddressOf(kind, pid, mark));
}

void BannerImageManager::EnqueueDownload_BannerImage(const std::string& fileName, Done fnDone) {
  if (instance())
    instance()->Enqueue({DownloadSettings::Address() + "/live/banner/" + fileName, {}, std::move(fnDone)});
}

void BannerImageManager::EnqueueDownload(eKind kind, int pid, EGACHA_EVENT_MARK mark, Done fnDone) {
  const std::string address = AddressOf(kind, pid, mark), usual = AddressOf(kind, pid, EGACHA_EVENT_NONE);
  Enqueue({address, address == usual ? std::string() : usual, std::move(fnDone)});
}

void BannerImageManager::Enqueue(TDownloadTaskNode task) {
  m_downloadTaskQueue.push_back(std::move(task));
  if (!m_routine.IsRunning()) m_routine = StartRoutine(Download());
}

Routine BannerImageManager::Download() {
  co_await NextFrame();  // whoever asks hears of it later
  while (!m_downloadTaskQueue.empty()) {
    const TDownloadTaskNode task = std::move(m_downloadTaskQueue.front());
    m_downloadTaskQueue.pop_front();
    const std::string& address = task.address;
    if (address.starts_with('/')) {
      const auto own = AssetBundleManager::LoadAsync<Texture>(OwnPathOf(address));
      const auto isRead = [own] { return own->IsDone(); };
      co_await Until(isRead);
      if (own->Asset()) m_dicTexture2D[address] = own->Asset();
      Finish(task, own->Asset());
      continue;
    }
    RemoveOldCopy(address);

    const auto answer = WebRequest::Head(address);
    const double end = Time::RealNow() + c_patience;
    const auto hasAnswered = [answer, end] { return answer->IsDone() || Time::RealNow() >= end; };
    co_await Until(hasAnswered);
    std::shared_ptr<Texture> texture;
    if (answer->IsDone() && answer->Error() == eWebError::None && answer->Status() == 200) {
      const std::string modifiedTime = ModifiedTimeOf(*answer);
      if (modifiedTime == PlayerPrefManager::GetFileModifiedTime(address)) texture = GetTexutre(address);
      if (!texture) {
        const std::string path = PictureFile::PathOf(address);
        const auto keep = [&](bool, std::shared_ptr<Texture> downloaded, const AssetBytes* bytes) {
          texture = std::move(downloaded);
          if (!texture) return;
          m_dicTexture2D[address] = texture;
          if (!PictureFile::Holds(path, *bytes)) return;
          PlayerPrefManager::SaveAsyncImage_EncodeName(address, path);
          PlayerPrefManager::SetImageModifiedTime(address, modifiedTime);
        };
        co_await Run(DownloadTexture::DownloadStart(address, path, keep));
      }
    }
    Finish(task, texture);
  }
}

void BannerImageManager::Finish(TDownloadTaskNode task, const std::shared_ptr<Texture>& texture) {
  if (texture || task.otherwise.empty()) return task.finishDownloadImage(texture);
  m_downloadTaskQueue.push_back({std::move(task.otherwise), {}, std::move(task.finishDownloadImage)});
}
