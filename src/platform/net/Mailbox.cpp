/*
 * Queues mails per link and hands them out in turns, all under one lock. Until Shut, a link is in
 * m_senders exactly while it has unread mails, which also keeps it alive. HasRoomFor marks a link
 * as full above its share, and Take clears that at half.
 */
#include "platform/net/Mailbox.h"

#include <utility>

#include "platform/net/Link.h"

namespace {
size_t SizeOf(const Mail& mail) {
  return sizeof mail + mail.bytes.size();
}
}  // namespace

bool Mailbox::Put(const std::shared_ptr<Link>& from, Mail mail) {
  std::scoped_lock guard(m_lock);
  if (m_isShut) return false;
  Unread& unread = from->m_unread;
  if (unread.mails.empty()) m_senders.push_back(from);
  unread.bytes += SizeOf(mail);
  unread.mails.push_back(std::move(mail));
  return true;
}

std::vector<Mail> Mailbox::Take(size_t ofEach) {
  std::vector<Mail> taken;
  const auto takeFirst = [&taken](const std::shared_ptr<Link>& sender) {
    if (sender->HasToRead()) return false;
    Unread& unread = sender->m_unread;
    Mail& mail = taken.emplace_back(std::move(unread.mails.front()));
    unread.mails.pop_front();
    unread.bytes -= SizeOf(mail);
    // Set on the way out: inside the link's own queue it would make the link hold itself.
    mail.from = sender;
    // With a share of 1000, a link is full at 1001 bytes and reads on at 500. ReadOn runs under
    // the lock, so it must not call the mailbox.
    if (unread.isFull && unread.bytes <= sender->Share() / 2) {
      unread.isFull = false;
      sender->ReadOn();
    }
    return unread.mails.empty();
  };
  std::scoped_lock guard(m_lock);
  for (size_t before = 0; ofEach > 0; --ofEach, before = taken.size()) {
    std::erase_if(m_senders, takeFirst);
    // Ends at a round that yields nothing, so ofEach may be as large as SIZE_MAX.
    if (taken.size() == before) break;
  }
  return taken;
}

bool Mailbox::HasRoomFor(Link& link) {
  std::scoped_lock guard(m_lock);
  link.m_unread.isFull = link.m_unread.bytes > link.Share();
  return !link.m_unread.isFull;
}

void Mailbox::Shut() {
  std::vector<std::shared_ptr<Link>> dropped;  // destroyed after the lock is free
  std::scoped_lock guard(m_lock);
  dropped.swap(m_senders);
  m_isShut = true;
}

bool Mailbox::IsShut() {
  std::scoped_lock guard(m_lock);
  return m_isShut;
}
