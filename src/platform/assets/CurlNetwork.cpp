/*
 * Carries transfers out with one libcurl multi handle on one thread. Start queues a transfer under
 * the lock and wakes the thread; Run turns queued transfers into handles, drops those given up,
 * lets libcurl move bytes and then ends what has finished. Libcurl's callbacks feed headers, bytes
 * and progress into the WebTransfer on that same thread. The lock guards just the queue and the
 * ending flag.
 */
#include "platform/assets/CurlNetwork.h"

#include <curl/curl.h>

#include <algorithm>
#include <csignal>

namespace {
constexpr long c_mostRedirections = 10;
constexpr long c_silence = 60;  // seconds without a byte until the server counts as gone
constexpr int c_longestWait = 1000;
}  // namespace

// One transfer as libcurl knows it.
class CurlNetwork::Handle {
 public:
  Handle(CURLM* multi, std::shared_ptr<WebTransfer> transfer)
      : m_multi(multi), m_easy(curl_easy_init()), m_transfer(std::move(transfer)) {
    // EndFinished gets its Handle back from this pointer, so a Handle must stay where it was made.
    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_URL, m_transfer->Address().c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_FOLLOWLOCATION, 1L);
    Set(CURLOPT_MAXREDIRS, c_mostRedirections);
    // A status of 400 or more becomes CURLE_HTTP_RETURNED_ERROR, which End turns into
    // eWebError::Http.
    Set(CURLOPT_FAILONERROR, 1L);
    Set(CURLOPT_NOBODY, m_transfer->Method() == WebTransfer::eMethod::Head ? 1L : 0L);
    Set(CURLOPT_CONNECTTIMEOUT, c_silence);
    Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    Set(CURLOPT_LOW_SPEED_TIME, c_silence);
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L);  // or giving up during a name look-up waits for its end
    Set(CURLOPT_NOPROGRESS, 0L);
    Set(CURLOPT_XFERINFOFUNCTION, OnProgress);
    Set(CURLOPT_XFERINFODATA, m_transfer.get());
    Set(CURLOPT_HEADERFUNCTION, OnHeader);
    Set(CURLOPT_HEADERDATA, m_transfer.get());
    Set(CURLOPT_WRITEFUNCTION, OnBytes);
    Set(CURLOPT_WRITEDATA, m_transfer.get());
    curl_multi_add_handle(m_multi, m_easy);
  }
  ~Handle() {
    curl_multi_remove_handle(m_multi, m_easy);
    curl_easy_cleanup(m_easy);
  }
  Handle(const Handle&) = delete;
  Handle& operator=(const Handle&) = delete;

  bool IsGivenUp() const { return m_transfer->IsGivenUp(); }
  void End(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(m_easy, CURLINFO_RESPONSE_CODE, &status);
    const eWebError error = result == CURLE_OK                    ? eWebError::None
                            : result == CURLE_HTTP_RETURNED_ERROR ? eWebError::Http
                                                                  : eWebError::Network;
    m_transfer->End(error, static_cast<int>(status));
  }

 private:
  template <class T>
  void Set(CURLoption option, T value) {
    curl_easy_setopt(m_easy, option, value);
  }
  static int OnProgress(void* transfer, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
    auto& target = *static_cast<WebTransfer*>(transfer);
    if (total > 0) target.SetProgress(static_cast<float>(now) / static_cast<float>(total));
    // Anything but 0 makes libcurl abort the transfer.
    return target.IsGivenUp();
  }
  static size_t OnHeader(const char* line, size_t, size_t size, void* transfer) {
    static_cast<WebTransfer*>(transfer)->ReadHeaderLine({line, size});
    return size;
  }
  static size_t OnBytes(const char* bytes, size_t, size_t size, void* transfer) {
    const std::span all(reinterpret_cast<const uint8_t*>(bytes), size);
    // A count other than size makes libcurl stop with a write error; End then reports Network, but
    // the transfer keeps the sink's own error, which came first.
    return static_cast<WebTransfer*>(transfer)->Write(all) ? size : 0;
  }

  CURLM* m_multi;
  CURL* m_easy;
  std::shared_ptr<WebTransfer> m_transfer;
};

CurlNetwork& CurlNetwork::Instance() {
  static CurlNetwork s_instance;
  return s_instance;
}

CurlNetwork::CurlNetwork() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  m_multi = curl_multi_init();
  m_thread = std::thread(&CurlNetwork::Run, this);
}

CurlNetwork::~CurlNetwork() {
  {
    std::scoped_lock guard(m_lock);
    m_isEnding = true;
  }
  Wake();
  m_thread.join();
  // Touched here only after the join, as the list is the thread's own, and before the multi handle
  // goes, as each Handle still takes itself out of it.
  m_running.clear();
  curl_multi_cleanup(m_multi);
}

void CurlNetwork::Start(std::shared_ptr<WebTransfer> transfer) {
  {
    std::scoped_lock guard(m_lock);
    m_new.push_back(std::move(transfer));
  }
  Wake();
}

void CurlNetwork::Wake() {
  curl_multi_wakeup(m_multi);
}

void CurlNetwork::Run() {
  // Writing to a server that has hung up may raise this; it must not end the game.
  sigset_t signals;
  sigemptyset(&signals);
  sigaddset(&signals, SIGPIPE);
  pthread_sigmask(SIG_BLOCK, &signals, nullptr);

  while (true) {
    {
      std::scoped_lock guard(m_lock);
      if (m_isEnding) return;
      for (auto& transfer : m_new) m_running.push_back(std::make_unique<Handle>(m_multi, std::move(transfer)));
      m_new.clear();
    }
    // These go without End, so IsDone stays false for them.
    std::erase_if(m_running, [](const auto& handle) { return handle->IsGivenUp(); });
    int running = 0;
    curl_multi_perform(m_multi, &running);
    EndFinished();
    // Sleeps until a socket is ready, a libcurl timeout is due, Wake is called or a second has
    // passed; a wake-up that came before the call still ends it at once.
    curl_multi_poll(m_multi, nullptr, 0, c_longestWait, nullptr);
  }
}

void CurlNetwork::EndFinished() {
  int left = 0;
  while (const CURLMsg* message = curl_multi_info_read(m_multi, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    // Copied first, because the message is no longer valid once erasing the Handle removes it from
    // the multi handle.
    const CURLcode result = message->data.result;
    Handle* handle = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &handle);
    handle->End(result);
    std::erase_if(m_running, [&](const auto& one) { return one.get() == handle; });
  }
}
