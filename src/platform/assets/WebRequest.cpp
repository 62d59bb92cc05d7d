/*
 * Checks an address and sends it the right way: refused at once, read from a file, or handed to
 * the network. Bytes go through a sink into memory, into an asset or into a new file. The request
 * and its memory sink share the answer object, while the request and whoever carries out the
 * transfer share the WebTransfer, so a request may be let go before the transfer has ended.
 */
#include "platform/assets/WebRequest.h"

#include <curl/curl.h>

#include <algorithm>
#include <system_error>

#include "platform/assets/CurlNetwork.h"
#include "platform/core/Application.h"
#include "util/Files.h"

namespace fs = std::filesystem;

namespace {
constexpr size_t c_largestAnswer = 256 << 20;
constexpr std::string_view c_fileScheme = "file://";

class MemorySink : public WebSink {
 public:
  explicit MemorySink(std::shared_ptr<FileAsset> answer) : m_answer(std::move(answer)) {}
  eWebError Write(std::span<const uint8_t> bytes) override {
    AssetBytes& all = m_answer->bytes;
    all.insert(all.end(), bytes.begin(), bytes.end());
    return all.size() <= c_largestAnswer ? eWebError::None : eWebError::Content;
  }

 protected:
  std::shared_ptr<FileAsset> m_answer;
};

class AssetSink final : public MemorySink {
 public:
  AssetSink(std::string address, const AssetKind& kind, std::shared_ptr<FileAsset> answer,
            std::shared_ptr<std::shared_ptr<void>> asset)
      : MemorySink(std::move(answer)), m_address(std::move(address)), m_kind(kind), m_asset(std::move(asset)) {}
  // Decodes on the thread that ends the transfer. A null asset is still no error. The outer
  // pointer is shared with the request, so the asset shows up there whenever decoding happens.
  eWebError Finish() override {
    *m_asset = m_kind.decode(m_address, m_answer->bytes);
    return eWebError::None;
  }

 private:
  std::string m_address;
  const AssetKind& m_kind;
  std::shared_ptr<std::shared_ptr<void>> m_asset;
};

class FileSink final : public WebSink {
 public:
  explicit FileSink(fs::path file) : m_file(std::move(file)) {}
  eWebError Write(std::span<const uint8_t> bytes) override {
    return m_file.Write(bytes) ? eWebError::None : eWebError::Storage;
  }
  eWebError Finish() override { return m_file.Finish() ? eWebError::None : eWebError::Storage; }

 private:
  NewFile m_file;
};

std::vector<fs::path> s_allowedFolders;
WebNetwork* s_network = nullptr;

WebNetwork& Network() {
  return s_network ? *s_network : CurlNetwork::Instance();
}

bool IsWithin(const fs::path& path, const fs::path& folder) {
  // With the folder /data/web, /data/web/a.json gives a.json and passes; /data/x gives ../x and
  // the folder itself gives a single dot, and both fail.
  const fs::path inside = path.lexically_relative(folder);
  return !inside.empty() && *inside.begin() != ".." && inside != ".";
}

// Whether an address leads where requests may go.
bool IsAllowed(const std::string& address) {
  if (address.starts_with(c_fileScheme)) {
    std::error_code error;
    // Resolves .. and symbolic links before the comparison: /data/web/../x counts as /data/x.
    const fs::path path = fs::weakly_canonical(address.substr(c_fileScheme.size()), error);
    return !error &&
           std::ranges::any_of(s_allowedFolders, [&](const fs::path& folder) { return IsWithin(path, folder); });
  }
  const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
  char* scheme = nullptr;
  if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK ||
      curl_url_get(url.get(), CURLUPART_SCHEME, &scheme, 0) != CURLUE_OK)
    return false;
  const std::unique_ptr<char, decltype(&curl_free)> owner(scheme, curl_free);
  return std::string_view(scheme) == "http" || std::string_view(scheme) == "https";
}
}  // namespace

WebRequest::WebRequest(std::string address, WebTransfer::eMethod method, std::unique_ptr<WebSink> sink)
    : m_transfer(std::make_shared<WebTransfer>(std::move(address), method, std::move(sink))) {
  const std::string& where = m_transfer->Address();
  if (!IsAllowed(where))
    m_transfer->End(eWebError::Address, 0);
  else if (where.starts_with(c_fileScheme))
    StartReading();
  else
    Network().Start(m_transfer);
}

WebRequest::~WebRequest() {
  if (m_transfer->IsDone()) return;
  // The transfer outlives the request while others hold it. Waking the network lets it notice the
  // flag now instead of after its wait.
  m_transfer->GiveUp();
  Network().Wake();
}

void WebRequest::StartReading() {
  // Captures the transfer and not this, since the request may be gone before the reading starts.
  const auto read = [transfer = m_transfer] {
    const auto bytes = Files::Read(transfer->Address().substr(c_fileScheme.size()));
    // A file that can't be read counts as Network; if the sink refused the bytes, End keeps the
    // sink's error.
    transfer->End(bytes && transfer->Write(*bytes) ? eWebError::None : eWebError::Network, 0);
  };
  // Without an application there is no background to use, so the file is read before the
  // constructor returns.
  if (Application* application = Application::Current())
    application->Background().Add(read, [] {});
  else
    read();
}

std::shared_ptr<WebRequest> WebRequest::Get(std::string address) {
  auto answer = std::make_shared<FileAsset>();
  auto request = Get(std::move(address), std::make_unique<MemorySink>(answer));
  request->m_answer = std::move(answer);
  return request;
}

std::shared_ptr<WebRequest> WebRequest::GetAsset(std::string address, std::string_view kind) {
  auto answer = std::make_shared<FileAsset>();
  auto asset = std::make_shared<std::shared_ptr<void>>();
  auto request = Get(address, std::make_unique<AssetSink>(address, *AssetKind::Find(kind), answer, asset));
  request->m_answer = std::move(answer);
  request->m_asset = std::move(asset);
  return request;
}

std::shared_ptr<WebRequest> WebRequest::GetFile(std::string address, fs::path file) {
  return Get(std::move(address), std::make_unique<FileSink>(std::move(file)));
}

std::shared_ptr<WebRequest> WebRequest::Get(std::string address, std::unique_ptr<WebSink> sink) {
  return std::shared_ptr<WebRequest>(new WebRequest(std::move(address), WebTransfer::eMethod::Get, std::move(sink)));
}

std::shared_ptr<WebRequest> WebRequest::Head(std::string address) {
  // No sink, as a HEAD answer has no body; WebTransfer checks for null.
  return std::shared_ptr<WebRequest>(new WebRequest(std::move(address), WebTransfer::eMethod::Head, nullptr));
}

void WebRequest::AllowFolder(const fs::path& folder) {
  std::error_code error;
  // Resolved like the paths in IsAllowed, or a link in the folder's path would keep its files from
  // matching.
  s_allowedFolders.push_back(fs::weakly_canonical(folder, error));
}

void WebRequest::SetNetwork(WebNetwork* network) {
  // Not owned: it must stay alive while it is set, since even letting go of a request may call it.
  s_network = network;
}
