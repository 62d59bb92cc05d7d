#include "platform/net/Link.h"

#include <cstring>
#include <utility>

#include "platform/net/Transport.h"

using namespace std::chrono_literals;

namespace {
constexpr auto c_joinTime = 10s;  // the sign-in gives up after 15
constexpr auto c_pingAfter = 5s;
constexpr auto c_pongTime = 15s;
constexpr auto c_closeTime = 2s;

constexpr size_t c_frameHead = 5;
constexpr size_t c_maxGreeting = 64;
constexpr size_t c_maxUnsent = 4 * Link::c_maxMessage;
constexpr size_t c_enoughUnsent = 1 << 20;  // to wait with further answers
}  // namespace

Link::Link(NetLoop& loop, std::unique_ptr<Channel> channel, std::shared_ptr<Mailbox> mailbox,
           std::vector<uint8_t> hello)
    : m_loop(loop),
      m_channel(std::move(channel)),
      m_mailbox(std::move(mailbox)),
      m_hello(std::move(hello)),
      m_awaited(IsClient() ? eFrame::Accept : eFrame::Hello),
      m_longest(IsClient() ? c_maxMessage : c_maxOfStranger) {}

Link::~Link() = default;

void Link::Start() {
  m_loop.Post([self = shared_from_this()] { self->Open(); });
}

void Link::Open() {
  m_started = m_heard = m_pinged = m_loop.Now();
  m_loop.Watch(shared_from_this());
  m_channel->Open([self = shared_from_this()](const NetError& error) {
    if (error) return self->End(error);
    self->peer = self->m_channel->Peer();
    if (self->IsClient()) self->Send(eFrame::Hello, self->m_hello);
    self->Read();
  });
}

bool Link::Send(eFrame frame, std::span<const uint8_t> bytes) {
  std::scoped_lock guard(m_lock);
  if (m_isOver) return false;
  if (m_outgoing.size() + bytes.size() > c_maxUnsent) {
    m_loop.Post([self = shared_from_this()] { self->End({eNetError::Overrun, "the other side doesn't read"}); });
    return false;
  }
  uint8_t head[c_frameHead];
  const auto length = static_cast<uint32_t>(bytes.size());
  std::memcpy(head, &length, sizeof length);
  head[c_frameHead - 1] = static_cast<uint8_t>(frame);
  m_outgoing.insert(m_outgoing.end(), head, head + c_frameHead);
  m_outgoing.insert(m_outgoing.end(), bytes.begin(), bytes.end());
  if (!std::exchange(m_isWriting, true)) m_loop.Post([self = shared_from_this()] { self->Write(); });
  return true;
}

void Link::Write() {
  {
    std::scoped_lock guard(m_lock);
    m_writing.clear();
    m_writing.swap(m_outgoing);
    m_isWriting = !m_writing.empty();
    if (!m_isWriting) return;
  }
  m_channel->Write(m_writing, [self = shared_from_this()](bool isWritten) {
    if (isWritten) return self->Write();
    self->End({eNetError::Lost, "sending failed"});
  });
}

// After the Bye the link stays to read, without telling anybody, until the other side has gone: closing on unread bytes
// would destroy what is still on its way there.
void Link::Close() {
  m_loop.Post([self = shared_from_this()] {
    if (self->m_awaited != eFrame::Message) return self->End({});
    self->m_closeBy = self->m_loop.Now() + c_closeTime;
    self->Send(eFrame::Bye);
    if (!self->m_isReading) self->Read();
  });
}

void Link::Abort() {
  m_loop.Post([self = shared_from_this()] { self->End({}); });
}

void Link::End(NetError error) {
  {
    std::scoped_lock guard(m_lock);
    if (std::exchange(m_isOver, true)) return;
  }
  m_mailbox->Put(shared_from_this(), {{}, eFrame::Bye, {}, std::move(error)});
  m_channel->Close();
}

bool Link::CheckTime(NetLoop::Time now) {
  if (m_isOver) return false;
  if (!m_isReading) m_heard = now;  // he may well have said something
  if (now > m_closeBy || (!IsClosing() && m_mailbox->IsShut())) {
    End({});
  } else if (m_awaited != eFrame::Message) {
    if (now - m_started > c_joinTime) End({eNetError::ConnectTimeout, "no answer"});
  } else if (m_pinged > m_heard) {
    if (now - m_pinged > c_pongTime) End({eNetError::KeepAliveLost, "not heard of for too long"});
  } else if (now - m_heard > c_pingAfter) {
    m_pinged = now;
    Send(eFrame::Ping);
  }
  return !m_isOver;
}

void Link::ReadOn() {
  m_loop.Post([self = shared_from_this()] {
    if (!self->m_isReading && !self->m_isOver) self->Read();
  });
}

bool Link::HasToRead() {
  if (IsClient()) return false;
  std::scoped_lock guard(m_lock);
  return !m_isOver && m_outgoing.size() + m_writing.size() > c_enoughUnsent;
}

void Link::Read() {
  m_isReading = true;
  m_channel->Read(m_chunk, [self = shared_from_this()](size_t size) {
    self->m_isReading = false;
    if (self->m_isOver) return;
    if (size == 0) return self->End({eNetError::Lost, "the connection broke off"});
    self->m_heard = self->m_loop.Now();
    self->m_arrived.insert(self->m_arrived.end(), self->m_chunk.begin(), self->m_chunk.begin() + size);
    if (self->TakeFrames() && (self->IsClosing() || self->m_mailbox->HasRoomFor(*self))) self->Read();
  });
}

// A frame is kept as it arrives, so a length that only claims to be large costs nothing.
bool Link::TakeFrames() {
  std::span<const uint8_t> rest = m_arrived;
  while (rest.size() >= c_frameHead) {
    uint32_t length;
    std::memcpy(&length, rest.data(), sizeof length);
    if (length > (m_awaited == eFrame::Message ? m_longest.load() : c_maxGreeting)) {
      End({eNetError::BadFrame, "a frame of " + std::to_string(length) + " bytes"});
      return false;
    }
    if (rest.size() - c_frameHead < length) break;
    const auto frame = static_cast<eFrame>(rest[c_frameHead - 1]);
    if (NetError error = Receive(frame, rest.subspan(c_frameHead, length))) {
      End(std::move(error));
      return false;
    }
    rest = rest.subspan(c_frameHead + length);
  }
  m_arrived.erase(m_arrived.begin(), m_arrived.end() - static_cast<ptrdiff_t>(rest.size()));
  return true;
}

bool Link::IsExpected(eFrame frame) const {
  if (frame == m_awaited) return true;
  if (!IsClient()) return false;
  return m_awaited == eFrame::Accept ? frame == eFrame::Refuse
                                     : frame == eFrame::MemberJoined || frame == eFrame::MemberLeft;
}

NetError Link::Receive(eFrame frame, std::span<const uint8_t> bytes) {
  if (frame == eFrame::Ping) {
    Send(eFrame::Pong);
  } else if (frame == eFrame::Bye) {
    return {eNetError::Closed, "closed by the other side"};
  } else if (IsClosing()) {
    return {};  // nobody wants to know any more
  } else if (IsExpected(frame)) {
    m_awaited = eFrame::Message;
    if (!m_mailbox->Put(shared_from_this(), {{}, frame, {bytes.begin(), bytes.end()}, {}}))
      return {eNetError::Closed, "nobody listens any more"};
  } else if (frame != eFrame::Pong) {
    return {eNetError::BadFrame, "frame " + std::to_string(static_cast<int>(frame)) + " out of turn"};
  }
  return {};
}
