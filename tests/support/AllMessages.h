#pragma once

#include <memory>
#include <string>
#include <vector>

#include "net/protocol/Protocol.h"
#include "util/MessageBuffer.h"

// Both halves of one direction of a protocol, with the types forgotten, for tests that go through all messages.
class AnyProtocol {
 public:
  virtual ~AnyProtocol() = default;

  virtual RmiProxy& Proxy() = 0;
  virtual RmiStub& Stub() = 0;
  virtual bool Send(int id, HostId to, const void* header, const void* record) = 0;
  virtual AnyMessageSlot& Slot(int id) = 0;

  const std::string_view name;
  const bool isToServer;
  const ValueInfo& header;
  const std::span<const MessageInfo> messages;

 protected:
  AnyProtocol(std::string_view itsName, bool goesToServer, const ValueInfo& itsHeader,
              std::span<const MessageInfo> itsMessages)
      : name(itsName), isToServer(goesToServer), header(itsHeader), messages(itsMessages) {}
};

std::vector<std::unique_ptr<AnyProtocol>> AllProtocols();

// A message as it travels, with something else in each of its fields.
MessageBuffer SampleOf(const AnyProtocol& protocol, const MessageInfo& message);
MessageBuffer Written(const AnyProtocol& protocol, const MessageInfo& message, const void* header, const void* record);

// Where halves are attached when there is no link.
class NoLink final : public RmiCore {
 public:
  bool Send(std::span<const HostId> hosts, const SendContext&, const MessageBuffer& message) override {
    receivers.assign(hosts.begin(), hosts.end());
    sent = message;
    return true;
  }
  void WarnNotImplemented(std::string_view name) override { notImplemented.emplace_back(name); }

  std::vector<HostId> receivers;
  MessageBuffer sent;
  std::vector<std::string> notImplemented;
};

// Hands bytes to a stub as a link does.
bool Receive(RmiStub& stub, std::span<const uint8_t> bytes, HostId sender = c_serverHost);
