#pragma once

#include <asio/ssl/context.hpp>
#include <filesystem>
#include <string>
#include <vector>

#include "platform/net/HexBytes.h"
#include "platform/net/Transport.h"

// What a server proves itself with. The certificate only carries the key: names and dates in it mean nothing.
struct TlsIdentity {
  std::string certificate;  // both as PEM text
  std::string privateKey;

  static TlsIdentity Create();
  // The one in this file, which only its owner can read; made when there is none yet.
  static TlsIdentity KeptIn(const std::filesystem::path& file);
  KeyPin Pin() const;
};

// Links over the internet: TCP, secured by TLS 1.3 or not made at all. A server is the one whose key we know, whatever
// name or address led there. A client shows a key that it has made for itself, by which a server sees which links
// belong together.
class TlsTransport final : public Transport {
 public:
  explicit TlsTransport(std::vector<KeyPin> knownServers, NetLoop::eDrive drive = NetLoop::eDrive::OwnThread);

  // Before listening.
  void ServeAs(const TlsIdentity& identity);
  void ListenAt(std::string address) { m_address = std::move(address); }  // one of this machine's own: 127.…

  NetLoop& Loop() override { return m_loop; }
  eEncryption Encryption() const override { return eEncryption::Secure; }
  std::unique_ptr<Channel> MakeChannel(const std::string& host, uint16_t port) override;
  std::unique_ptr<Listener> Listen(uint16_t port, OnChannel onChannel) override;
  std::string Address() const override { return m_address; }

 private:
  const std::vector<KeyPin> m_knownServers;
  std::string m_address = "127.0.0.1";
  asio::ssl::context m_client{asio::ssl::context::tls_client};
  asio::ssl::context m_server{asio::ssl::context::tls_server};
  NetLoop m_loop;
};
