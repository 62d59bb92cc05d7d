#pragma once

#include <utility>

#include "net/protocol/Protocol.h"
#include "net/protocol/ServerSettings.h"
#include "platform/net/NetServer.h"
#include "util/Log.h"

// What the small servers have in common: they answer on the spot, and whatever goes wrong on the way is a no.
template <class Stub, class Proxy>
class Desk {
 public:
  Desk(Transport& transport, ServerSettings::Server ServerSettings::* settings)
      : m_server(transport, (*ServerSettings::Load().*settings).version) {
    m_server.Attach(m_stub);
    m_server.Attach(m_proxy);
  }

  bool Start(uint16_t port) { return m_server.Start(port); }
  void Pump() { m_server.Pump(); }
  NetServer& Server() { return m_server; }

 protected:
  using Header = typename Stub::Header;

  // `answer` is called with the link, the header and the question, and returns what `say` sends back. The header goes
  // back as it came: it names the question.
  template <class Question, class Reply, class Answer>
  void Hear(MessageSlot<Header, Question>& slot,
            bool (Proxy::*say)(HostId, const SendContext&, const Header&, const Reply&), Answer answer) {
    slot = [this, say, answer = std::move(answer)](HostId from, const ReceiveContext&, const Header& header,
                                                   const Question& question) {
      Reply reply;
      Guarded("answering at a desk", [&] { reply = answer(from, header, question); });
      (m_proxy.*say)(from, {}, header, reply);
      return true;
    };
  }

  NetServer m_server;
  Stub m_stub;
  Proxy m_proxy;
};
