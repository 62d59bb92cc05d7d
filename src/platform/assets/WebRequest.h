#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/assets/AssetKind.h"
#include "platform/assets/WebTransfer.h"
#include "platform/core/AsyncOperation.h"

// Something asked for over the web. It never holds up a frame; letting go of the request gives it up. An address that
// isn't one is done at once, with an error.
class WebRequest : public AsyncOperation {
 public:
  static std::shared_ptr<WebRequest> Get(std::string address);
  // The bytes, and a picture or whatever else T is made from them. A damaged one is null, without an error.
  template <class T>
  static std::shared_ptr<WebRequest> GetAsset(std::string address) {
    return GetAsset(std::move(address), T::c_assetKind);
  }
  // The file changes only when everything has arrived.
  static std::shared_ptr<WebRequest> GetFile(std::string address, std::filesystem::path file);
  static std::shared_ptr<WebRequest> Head(std::string address);
  static std::shared_ptr<WebRequest> Get(std::string address, std::unique_ptr<WebSink> sink);
  ~WebRequest() override;

  bool IsDone() const override { return m_transfer->IsDone(); }
  float GetProgress() override { return m_transfer->Progress(); }

  // The rest counts once it is done.
  eWebError Error() const { return m_transfer->Error(); }
  int Status() const { return m_transfer->Status(); }  // 200, 404; 0 when no server answered
  const WebHeaders& Headers() const { return m_transfer->Headers(); }
  const AssetBytes& Bytes() const { return m_answer->bytes; }
  std::string_view Text() const { return m_answer->Text(); }
  template <class T>
  std::shared_ptr<T> Asset() const {
    return std::static_pointer_cast<T>(m_asset ? *m_asset : nullptr);
  }

  // An address may name a file, as file:// and its path, in these folders and nowhere else.
  static void AllowFolder(const std::filesystem::path& folder);
  // Puts another network in place; null brings the real one back.
  static void SetNetwork(WebNetwork* network);

 private:
  static std::shared_ptr<WebRequest> GetAsset(std::string address, std::string_view kind);
  WebRequest(std::string address, WebTransfer::eMethod method, std::unique_ptr<WebSink> sink);
  void StartReading();

  std::shared_ptr<WebTransfer> m_transfer;
  std::shared_ptr<FileAsset> m_answer = std::make_shared<FileAsset>();
  std::shared_ptr<std::shared_ptr<void>> m_asset;
};
