#include "server/GameDesk.h"

#include <algorithm>

#include "net/protocol/AppCommon.h"
#include "net/protocol/ServerSettings.h"
#include "server/Alarms.h"
#include "server/Answers.h"
#include "server/Days.h"
#include "server/Member.h"
#include "server/Storage.h"
#include "server/account/Accounts.h"
#include "util/Log.h"

namespace {
constexpr int c_repliesKept = 100;  // of each player
// It sends him back to the login, which must not happen in the middle of a battle: only a reply says so.
constexpr int32_t c_newDay = 1 << (EALARM_ATTENDANCE - 1);

template <class Rpy>
void Say(Outbox& outbox, Rpy& reply, int result) {
  if constexpr (requires { reply.byRet; }) reply.byRet = static_cast<uint8_t>(result);
  outbox.Add(reply);
}
}  // namespace

GameDesk::GameDesk(Transport& transport, Database& database, ServerTime& time, Chance& chance)
    : m_db(database), m_time(time), m_chance(chance), m_server(transport, ServerSettings::Load()->m_game.version) {
  m_server.Attach(m_stub);
  m_server.Attach(m_proxy);
  m_server.onClientJoin = [this](HostId link) { m_visitors[link] = 0; };
  m_server.onClientLeave = [this](HostId link, const NetError&) {
    Leave(link);
    m_visitors.erase(link);
  };
  // Whoever was here when the last server ended could be here no longer.
  m_db.Do("UPDATE player SET is_here = 0, last_login = max(last_login, ?) WHERE is_here", m_time.Now());
#define SERVE(name, request, before, errors, reply)                                                                  \
  m_stub.P_Req_##name = [this](HostId from, const ReceiveContext&, const _CommonHeader& Hd, const Req_##name& req) { \
    Serve<Req_##name, Rpy_##name>(from, Hd, req);                                                                    \
    return true;                                                                                                     \
  };
  GAME_MESSAGES(SERVE)
  SERVE(C2S_Sync, , , , )
#undef SERVE
  // Nobody waits for an answer to these.
  m_stub.P_Ntf_TimeStamp = [this](HostId from, const ReceiveContext&, const _CommonHeader&, const Ntf_TimeStamp&) {
    Guarded("telling a player of his badges", [&] { TellBadges(from); });
    return true;
  };
  m_stub.P_Ntf_Review_Popup = [this](HostId from, const ReceiveContext&, const _CommonHeader&,
                                     const Ntf_Review_Popup&) {
    m_db.Do("UPDATE player SET is_reviewed = 1 WHERE no = ?", m_visitors[from]);
    return true;
  };
}

template <class Req, class Rpy>
void GameDesk::Serve(HostId from, const _CommonHeader& Hd, const Req& request) {
  Rpy reply;
  Handle(
      from, Hd,
      [&](Visitor& visitor) {
        if constexpr (requires { reply.byRet; }) reply.byRet = 1;
        if constexpr (requires { Answer(visitor, request, reply); }) {
          Answer(visitor, request, reply);
        } else if constexpr (requires(Member& member) { Answer(member, request, reply); }) {
          if (!visitor.no || !(c_isForNewcomers<Req> || Accounts::IsComplete(m_db, visitor.no))) Refuse(0);
          Member member(visitor);
          Answer(member, request, reply);
        } else {
          Refuse(0);
        }
        visitor.outbox.Add(reply);
      },
      [&](Outbox& outbox, int result) { Say(outbox, reply, result); });
}

void GameDesk::Handle(HostId from, const _CommonHeader& Hd, const Work& work,
                      const std::function<void(Outbox&, int)>& fail) {
  const auto known = m_visitors.find(from);
  if (known == m_visitors.end()) return;
  Outbox outbox;
  Visitor visitor{m_db, m_chance, m_time.Now(), outbox, from, known->second};
  const auto giveUp = [&](int result) {
    outbox.Clear();
    fail(outbox, result);
  };
  try {
    const auto said = m_db.First<Blob>("SELECT messages FROM reply WHERE player = ? AND request = ? AND sent = ?",
                                       visitor.no, Hd.iRmiNo, Hd.lPacketSendTime);
    if (said && visitor.no) return Send(from, Outbox(std::get<0>(*said)), Hd);
    Transaction transaction(m_db);
    const int64_t before = m_db.ChangesEver();
    work(visitor);
    if (m_db.ChangesEver() != before && visitor.no) Remember(visitor, Hd);
    transaction.Keep();
    if (visitor.no != known->second) Settle(from, visitor.no);
  } catch (const Refused& refused) {
    giveUp(refused.result);
  } catch (...) {
    Log::Caught("answering request " + std::to_string(Hd.iRmiNo));
    giveUp(0);
  }
  Send(from, outbox, Hd);
  for (const auto& [playerNo, bytes] : outbox.ForOthers()) SendTo(playerNo, Outbox(bytes));
}

bool GameDesk::IsHere(int64_t playerNo, const KeyPin& program) const {
  const auto isHim = [&](const auto& visitor) {
    return visitor.second == playerNo && m_server.KeyOf(visitor.first) == program;
  };
  return std::ranges::any_of(m_visitors, isHim);
}

void GameDesk::Let(int64_t playerNo, const std::function<void(Member&)>& act) {
  Outbox outbox;
  Member member(Visitor{m_db, m_chance, m_time.Now(), outbox, c_noHost, playerNo});
  Transaction transaction(m_db);
  act(member);
  transaction.Keep();
  SendTo(playerNo, outbox);
}

void GameDesk::Remember(const Visitor& visitor, const _CommonHeader& Hd) {
  if (visitor.outbox.HoldsSecrets()) return;
  const auto messages = visitor.outbox.Bytes();
  m_db.Do("INSERT INTO reply(player, request, sent, messages) VALUES(?, ?, ?, ?)", visitor.no, Hd.iRmiNo,
          Hd.lPacketSendTime, Blob(messages.begin(), messages.end()));
  m_db.Do(
      "DELETE FROM reply WHERE player = ?1 AND id <= "
      "(SELECT id FROM reply WHERE player = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?2)",
      visitor.no, c_repliesKept);
}

void GameDesk::Send(HostId link, const Outbox& outbox, const _CommonHeader& asked, int32_t withoutBadges) {
  const auto known = m_visitors.find(link);
  if (known == m_visitors.end()) return;
  const _CommonHeader header{
      .iLoginVersion = AppCommon::iLoginVersion,
      .lServerTime = m_time.Now(),
      .lPacketSendTime = asked.lPacketSendTime,
      .iRmiNo = asked.iRmiNo,
      .iAlarm = AlarmsFor(known->second).Bits() & ~withoutBadges & (asked.iRmiNo ? ~0 : ~c_newDay)};
  outbox.ForEach(header, [&](const MessageBuffer& message) { m_server.Send({&link, 1}, {}, message); });
}

void GameDesk::SendTo(int64_t playerNo, const Outbox& outbox) {
  for (const auto& [link, no] : m_visitors)
    if (no == playerNo) Send(link, outbox, {});
}

// Most replies change nothing, and then nothing can have happened to the badges but a new day.
Alarms& GameDesk::AlarmsFor(int64_t playerNo) {
  const int today = Days::Of(m_time.Now());
  Badges& badges = m_badges[playerNo];
  if (badges.changes == m_db.ChangesEver() && badges.day == today) return badges.alarms;
  Outbox nothing;
  if (Accounts::IsComplete(m_db, playerNo))
    badges.alarms.Look(Member(Visitor{m_db, m_chance, m_time.Now(), nothing, c_noHost, playerNo}));
  badges.changes = m_db.ChangesEver();
  badges.day = today;
  return badges.alarms;
}

// The list is empty, since only the header has news. A badge that was up when more came goes down for a moment: lists
// that are open ask for what is new whenever theirs rises.
void GameDesk::TellBadges(HostId link) {
  const int64_t no = m_visitors[link];
  if (!no || AlarmsFor(no).Bits() & c_newDay) return;
  Outbox outbox;
  outbox.Add(Ntf_Update_DeckSkill_List{});
  if (const int32_t more = AlarmsFor(no).TakeMore()) Send(link, outbox, {}, more);
  Send(link, outbox, {});
}

void GameDesk::SendAway(int64_t playerNo) {
  Outbox outbox;
  outbox.Add(Ntf_Notice{.byNoticeType = ESERVER_NOTICE_DUPLAICATION_KICK, .byIsClose = 1});
  for (const auto& [link, no] : m_visitors) {
    if (no != playerNo) continue;
    Send(link, outbox, {});
    Leave(link);
  }
}

void GameDesk::Settle(HostId link, int64_t no) {
  SendAway(no);
  Leave(link);
  m_visitors[link] = no;
  m_db.Do("UPDATE player SET is_here = 1 WHERE no = ?", no);
  m_server.Trust(link);
}

void GameDesk::Leave(HostId link) {
  const int64_t no = std::exchange(m_visitors[link], 0);
  if (!no) return;
  m_db.Do("UPDATE player SET is_here = 0, last_login = ? WHERE no = ?", m_time.Now(), no);
  if (onGone) onGone(no);
}
