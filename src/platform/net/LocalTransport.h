#pragma once

#include <map>

#include "platform/net/Transport.h"

// Links that never leave the program: for playing against a server in the same process, and for tests. Every host name
// leads to this one machine.
class LocalTransport final : public Transport {
 public:
  explicit LocalTransport(NetLoop::eDrive drive = NetLoop::eDrive::ByHand);

  NetLoop& Loop() override { return m_loop; }
  eEncryption Encryption() const override { return eEncryption::None; }
  std::unique_ptr<Channel> MakeChannel(const std::string& host, uint16_t port) override;
  std::unique_ptr<Listener> Listen(uint16_t port, OnChannel onChannel) override;

  // For tests: what the other side sees of channels from now on, as if another program had made them.
  KeyPin key;

 private:
  struct Ports;
  std::shared_ptr<Ports> m_ports;
  NetLoop m_loop;
};
