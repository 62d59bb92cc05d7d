#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <optional>
#include <string>
#include <thread>

#include "net/protocol/AppCommon.h"
#include "net/protocol/Protocol.h"
#include "net/protocol/ServerSettings.h"
#include "platform/net/NetClient.h"

// The way to servers: to those in this program, which are pumped meanwhile, or to others that run by themselves.
struct ServerLine {
  Transport& transport;
  std::string host = "localhost";
  std::function<void()> pump{};

  // Whatever is to come has come then. From another program it takes a while, but not for ever.
  void Await(NetClient& client, const std::function<bool()>& hasCome) const {
    if (pump)
      for (int i = 0; i < 4; ++i) pump(), client.Pump();
    else
      for (int i = 0; i < 20'000 && !hasCome(); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        client.Pump();
      }
  }

  // A question to one of the small servers, over a connection of its own.
  template <class Rpy, class Stub, class Proxy, class Req>
  Rpy Ask(const ServerSettings::Server& door, MessageSlot<typename Stub::Header, Rpy> Stub::* slot,
          bool (Proxy::*ask)(HostId, const SendContext&, const typename Stub::Header&, const Req&), const Req& question,
          int32_t version = AppCommon::iLoginVersion) const {
    NetClient client(transport);
    Stub stub;
    Proxy proxy;
    std::optional<Rpy> heard;
    stub.*slot = [&](HostId, const ReceiveContext&, const typename Stub::Header&, const Rpy& reply) {
      heard = reply;
      return true;
    };
    client.Attach(stub);
    client.Attach(proxy);
    client.Connect({host, door.port, door.version});
    Await(client, [&] { return client.HasServerConnection(); });
    typename Stub::Header header;
    header.iLoginVersion = version;
    (proxy.*ask)(c_serverHost, {}, header, question);
    Await(client, [&] { return heard.has_value(); });
    if (!heard) ADD_FAILURE() << "no reply";
    return heard.value_or(Rpy());
  }
};
