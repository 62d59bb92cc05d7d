#pragma once

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>

class MessageBuffer;

// Players' devices and servers call each other by numbered messages. A protocol has two halves for each direction: the
// proxy that sends and the stub that receives. Both are attached to a core, which is the client or the server of a
// link.

// The server is 1 to all its clients; each client gets a number of its own when it joins.
using HostId = int32_t;
constexpr HostId c_noHost = 0;
constexpr HostId c_serverHost = 1;

enum class eReliability : uint8_t { Unreliable, Reliable };
enum class ePriority : uint8_t { Low, Medium, High };
enum class eEncryption : uint8_t { None, Secure };
enum class eCompression : uint8_t { None };

// How a message should travel. A link may do better than asked: all that one side sends arrives, and in that order.
struct SendContext {
  eReliability reliability = eReliability::Reliable;
  ePriority priority = ePriority::Medium;
  eEncryption encryption = eEncryption::Secure;
};

// How a message has travelled; its handler gets a fresh one.
struct ReceiveContext {
  HostId sender = c_noHost;
  bool isRelayed = false;
  void* hostTag = nullptr;
  eEncryption encryption = eEncryption::None;
  eCompression compression = eCompression::None;
};

struct ReceivedMessage {
  MessageBuffer& buffer;  // from its message id on
  HostId sender = c_noHost;
  eEncryption encryption = eEncryption::None;
  bool isRelayed = false;
  eCompression compression = eCompression::None;

  ReceiveContext Context(void* hostTag) const { return {sender, isRelayed, hostTag, encryption, compression}; }
};

class RmiCore {
 public:
  virtual ~RmiCore() = default;

  // False when the message can't go out: no connection, a host that isn't there, more bytes than a message may have.
  virtual bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message) = 0;

  virtual bool IsSimplePacketMode() const { return false; }
  // A stub has read its message: what is left of the buffer is of no use to it.
  virtual void AfterRead(const MessageBuffer&, std::string_view) {}
  virtual void WarnNotImplemented(std::string_view) {}
};

class RmiHalf {
 public:
  virtual ~RmiHalf() = default;

  virtual std::span<const int> GetRmiIDList() const = 0;

  void AttachTo(RmiCore& core) { m_core = &core; }
  RmiCore& Core() const;  // throws when there is none yet

 private:
  RmiCore* m_core = nullptr;
};

class RmiProxy : public RmiHalf {
 public:
  bool Send(std::span<const HostId> hosts, const SendContext& context, const MessageBuffer& message,
            std::string_view name, int id);
};

// A message that a stub handles.
struct RmiCall {
  int id = 0;
  std::string_view name;
  HostId sender = c_noHost;
  void* hostTag = nullptr;
};

class RmiStub : public RmiHalf {
 public:
  // For its owner, who wants to know what arrives and how long it takes. Switched off, nobody is told.
  bool enableNotifyCall = false, enableProfiling = false;
  virtual void NotifyCall(const RmiCall&, const std::string& /*parameters*/) {}
  std::function<void(const RmiCall&, int milliseconds)> AfterRmiInvocation = [](const RmiCall&, int) {};
  std::function<void(const RmiCall&)> BeforeRmiInvocation = [](const RmiCall&) {};

  // Offered every message that arrives. False means that it is none of this stub's, and its read position is as it was.
  virtual bool ProcessIncomingMessage(ReceivedMessage& message, void* hostTag) = 0;

 protected:
  static void WarnMissingSender();
};
