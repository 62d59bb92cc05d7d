#pragma once

#include <asio/ip/tcp.hpp>
#include <asio/ssl/stream.hpp>
#include <asio/write.hpp>
#include <cstring>
#include <span>
#include <thread>
#include <vector>

#include "platform/net/HexBytes.h"
#include "platform/net/Link.h"
#include "platform/net/TlsTransport.h"

// A client that isn't ours. Over a secured line it says whatever bytes it likes, and listens to nothing.
class RawLink {
 public:
  // Joins a server that speaks this version.
  RawLink(uint16_t port, const Guid& version, const char* host = "127.0.0.1") {
    const TlsIdentity identity = TlsIdentity::Create();
    m_context.use_certificate(asio::buffer(identity.certificate), asio::ssl::context::pem);
    m_context.use_private_key(asio::buffer(identity.privateKey), asio::ssl::context::pem);
    m_stream = std::make_unique<Stream>(m_io, m_context);
    m_stream->next_layer().connect({asio::ip::make_address_v4(host), port});
    m_stream->handshake(asio::ssl::stream_base::client);
    Write(Frame(eFrame::Hello, version.bytes));
  }

  static std::vector<uint8_t> Frame(eFrame frame, std::span<const uint8_t> bytes) {
    std::vector<uint8_t> whole = Head(frame, static_cast<uint32_t>(bytes.size()));
    whole.insert(whole.end(), bytes.begin(), bytes.end());
    return whole;
  }
  // Of a frame that may never be finished.
  static std::vector<uint8_t> Head(eFrame frame, uint32_t length) {
    std::vector<uint8_t> head(sizeof length);
    std::memcpy(head.data(), &length, sizeof length);
    head.push_back(static_cast<uint8_t>(frame));
    return head;
  }

  // As fast as the other side takes it. False when it has hung up.
  bool Write(std::span<const uint8_t> bytes) {
    asio::error_code error;
    asio::write(*m_stream, asio::buffer(bytes.data(), bytes.size()), error);
    return !error;
  }
  // From another thread: a write that waits fails.
  void Break() { shutdown(m_stream->next_layer().native_handle(), SHUT_RDWR); }

 private:
  using Stream = asio::ssl::stream<asio::ip::tcp::socket>;

  asio::io_context m_io;
  asio::ssl::context m_context{asio::ssl::context::tls_client};
  std::unique_ptr<Stream> m_stream;
};

// Says the same over and over, on a thread of its own, after whatever comes first.
class Flood {
 public:
  Flood(uint16_t port, const Guid& version, std::span<const uint8_t> frame, std::span<const uint8_t> first = {})
      : m_link(port, version) {
    m_link.Write(first);
    std::vector<uint8_t> many;
    while (many.size() < (64 << 10)) many.insert(many.end(), frame.begin(), frame.end());
    m_thread = std::thread([this, many = std::move(many)] {
      while (m_link.Write(many)) {
      }
    });
  }
  ~Flood() {
    m_link.Break();
    m_thread.join();
  }

 private:
  RawLink m_link;
  std::thread m_thread;
};
