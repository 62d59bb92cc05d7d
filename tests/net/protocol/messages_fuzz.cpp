// Feeds whatever comes to mind to every reader and every stub. To look for something new:
//
//   cmake --preset fuzz && ninja -C build/fuzz messages_fuzz
//   build/fuzz/tests/messages_fuzz -max_len=20000 -max_total_time=900
//
// What it finds belongs into a test.
#include <algorithm>
#include <cstdlib>

#include "support/AllMessages.h"

namespace {
struct Target {
  AnyProtocol& protocol;
  const MessageInfo& message;
};

std::vector<Target> AllTargets() {
  static const auto protocols = AllProtocols();
  static NoLink noLink;
  std::vector<Target> targets;
  for (const auto& protocol : protocols) {
    protocol->Stub().AttachTo(noLink);
    for (const MessageInfo& message : protocol->messages) targets.push_back({*protocol, message});
  }
  return targets;
}

// The record that a message gave, as it would travel on. Nothing for a message that is dropped.
MessageBuffer Read(const Target& target, std::span<const uint8_t> bytes) {
  MessageBuffer written;
  target.protocol.Slot(target.message.id)
      .Set([&](HostId, const ReceiveContext&, const void* header, const void* record) {
        written = Written(target.protocol, target.message, header, record);
        return true;
      });
  try {
    if (!Receive(target.protocol.Stub(), bytes)) std::abort();
  } catch (const MessageError&) {
  }
  return written;
}
}  // namespace

// The first two bytes choose the message, the others are what follows its id.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const std::vector<Target> targets = AllTargets();
  if (size < 2) return 0;
  const Target& target = targets[(data[0] | data[1] << 8) % targets.size()];
  MessageBuffer message;
  message.Write(static_cast<uint16_t>(target.message.id));
  message.WriteBytes({data + 2, size - 2});
  const MessageBuffer once = Read(target, message.Bytes());
  if (once.Bytes().empty()) return 0;
  const MessageBuffer twice = Read(target, once.Bytes());
  if (!std::ranges::equal(once.Bytes(), twice.Bytes())) std::abort();
  return 0;
}
