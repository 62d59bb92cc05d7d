#include "app/pictures/AsyncImage.h"

#include <filesystem>

#include "app/pictures/PictureFile.h"
#include "framework/assets/WebDownload.h"
#include "framework/base/CommonUtil.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/draw/Image.h"
#include "util/Files.h"

REGISTER_SCENE_CLASS(AsyncImage)

void AsyncImage::SetImage(const std::string& address) {
  m_download.Stop();  // what it fetched before isn't wanted any more
  if (m_path != address || !m_rawImage->GetTexture()) {
    m_path = address;
    SetTexture(PictureFile::Read(PlayerPrefManager::LoadAsyncImage(address)));
    if (!m_rawImage->GetTexture()) {
      SetActive(m_waiting, true);
      m_download = StartRoutine(DownloadTexture::DownloadStart(address, {}, {this, &AsyncImage::DownloadResult}));
      return;
    }
  }
  DownloadResult(true, nullptr, nullptr);
}

void AsyncImage::SetEmpty() {
  m_download.Stop();
  m_path.clear();
  SetActive(m_waiting, false);
  SetTexture(nullptr);
}

void AsyncImage::DownloadResult(bool isSuccess, std::shared_ptr<Texture> texture, const AssetBytes* bytes) {
  SetActive(m_waiting, false);
  if (!isSuccess) m_path.clear();
  if (!texture) return;
  if (bytes) Keep(*bytes);
  SetTexture(std::move(texture));
}

// The address names the file, in the folder where everything else is kept, too: only a file of its own gives way.
void AsyncImage::Keep(const AssetBytes& bytes) const {
  const std::string name = m_path.substr(m_path.rfind('/') + 1);
  if (!Files::IsPlainName(name)) return;
  const std::string file = CommonUtil::GetDataPath() + "/" + name;
  std::error_code error;
  if (std::filesystem::exists(file, error) && PlayerPrefManager::LoadAsyncImage(m_path) != file) return;
  if (Files::Replace(file, bytes)) PlayerPrefManager::SaveAsyncImage(m_path, file);
}

// Without a picture it would be a white rectangle.
void AsyncImage::SetTexture(std::shared_ptr<Texture> texture) {
  m_rawImage->SetEnabled(texture != nullptr);
  m_rawImage->SetTexture(std::move(texture));
}
