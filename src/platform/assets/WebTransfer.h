#pragma once

#include <atomic>
#include <cstdint>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

enum class eWebError {
  None,
  Address,  // it isn't one, or leads where we don't go
  Network,
  Http,     // the server answered with an error
  Content,  // it has arrived, but is damaged
  Storage,  // there is no room for it here; the log says why
};

// Header names mean the same in any case.
struct HeaderOrder {
  using is_transparent = void;
  bool operator()(std::string_view a, std::string_view b) const;
};
using WebHeaders = std::map<std::string, std::string, HeaderOrder>;

// Where the bytes of an answer go, on the network's thread. An error ends the transfer.
class WebSink {
 public:
  virtual ~WebSink() = default;
  virtual eWebError Write(std::span<const uint8_t> bytes) = 0;
  virtual eWebError Finish() { return eWebError::None; }  // all has arrived
};

// A request under way. The network's thread fills it in, the game reads it once it is done.
class WebTransfer {
 public:
  enum class eMethod { Get, Head };

  WebTransfer(std::string address, eMethod method, std::unique_ptr<WebSink> sink)
      : m_address(std::move(address)), m_method(method), m_sink(std::move(sink)) {}

  const std::string& Address() const { return m_address; }
  eMethod Method() const { return m_method; }

  // For the game.
  void GiveUp() { m_isGivenUp = true; }
  bool IsDone() const { return m_isDone; }
  float Progress() const { return m_progress; }
  eWebError Error() const { return m_error; }
  int Status() const { return m_status; }
  const WebHeaders& Headers() const { return m_headers; }

  // For the network.
  bool IsGivenUp() const { return m_isGivenUp; }
  void ReadHeaderLine(std::string_view line);
  bool Write(std::span<const uint8_t> bytes);
  void SetProgress(float progress) { m_progress = progress; }
  void End(eWebError error, int status);

 private:
  const std::string m_address;
  const eMethod m_method;
  std::unique_ptr<WebSink> m_sink;
  WebHeaders m_headers;
  eWebError m_error = eWebError::None;
  int m_status = 0;
  std::atomic<float> m_progress = 0;
  std::atomic<bool> m_isGivenUp = false;
  std::atomic<bool> m_isDone = false;
};

// Carries transfers out. Tests put their own in place of the network.
class WebNetwork {
 public:
  virtual ~WebNetwork() = default;
  virtual void Start(std::shared_ptr<WebTransfer> transfer) = 0;
  virtual void Wake() {}  // something was given up
};
