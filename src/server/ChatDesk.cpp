/*
 * Lets players into the chat, passes their lines to whoever is in the same room, and keeps the
 * last lines for those who come later. LetIn fills m_guests, and PassOn takes the speaker from
 * there, not from the message. A room is a text that RoomOf works out anew for each guest and
 * line, so nobody has to be moved when he joins or leaves a union. PassOn and both public forms of
 * Say end in Tell, which sends, stores and trims. Stored lines end with the speaker's mark, on
 * which blocking, trimming and the search for repeats rely.
 */
#include "server/ChatDesk.h"

#include "data/ChatLine.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/base/TimeUtil.h"
#include "net/protocol/AppCommon.h"
#include "net/records/Chat.h"
#include "net/records/Common.h"
#include "server/GameDesk.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/neighbours/Friends.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"
#include "server/war/War.h"

namespace {
constexpr int c_linesKept = 100;      // of each room
constexpr int c_linesOfOne = 25;      // among them, so that nobody pushes out what others have said
constexpr int64_t c_linesAtOnce = 5;  // of somebody who otherwise speaks once a second
constexpr std::string_view c_everybody = "everybody";
constexpr int c_channel = 1;  // there is only this one

constexpr _CommonCSHeader c_header{
    .iLoginVersion = AppCommon::iLoginVersion, .byPhone = AppCommon::byPhone, .iChannelNo_CS = c_channel};

std::string MarkOf(int64_t speaker) {
  return std::string(c_userNoMark) + std::to_string(speaker);
}
// Side 1 of war 12 talks in "war 12 1"; a union's name ends in side 0. A number of 0 or below
// gives the empty name, which callers take as having no room.
std::string NameOf(std::string_view kind, int64_t uid, int side = 0) {
  return uid > 0 ? Format("{0} {1} {2}", kind, uid, side) : std::string();
}
std::string RoomOfUnion(int64_t no) {
  return NameOf("union", no);
}
std::string RoomOfWar(const War& war, int side) {
  return NameOf("war", war.uid, side);
}
// That nobody hears him where he has no room.
std::string NoticeOf(uint8_t type) {
  return type == ECHAT_TEAM_WAR ? "CHAT_NO_TEAM" : "CHAT_NO_NATION";
}
uint8_t ChannelOf(const War& war) {
  return war.IsOfNations() ? ECHAT_WAR : ECHAT_TEAM_WAR;
}
}  // namespace

ChatDesk::ChatDesk(Transport& transport, Database& database, GameDesk& game)
    : Desk(transport, &ServerSettings::m_chat), m_db(database), m_game(game) {
  // A lost link takes only its own entry with it; leaving the game removes the player whatever his
  // link.
  m_server.onClientLeave = [this](HostId link, const NetError&) { m_guests.erase(link); };
  m_game.onGone = [this](int64_t no) { Forget(no); };
  m_stub.P_Req_CS_Login = [this](HostId from, const ReceiveContext&, const Header& header, const Req_CS_Login& who) {
    Rpy_CS_Login reply;
    Guarded("letting somebody into the chat", [&] { reply = LetIn(from, who); });
    // The answer goes out even when LetIn has thrown, and ahead of the old lines.
    m_proxy.P_Rpy_CS_Login(from, {}, header, reply);
    // Whoever comes back after a lost connection has heard it already.
    if (reply.byRet == eLOGIN_CS_SUCCESS && who.byLoginType == eLoginType_User) TellWhatWasSaid(from, m_guests[from]);
    return true;
  };
  Hear(m_stub.P_Req_CS_Change_Channel, &ChatS2C::Proxy::P_Rpy_CS_Change_Channel,
       [](HostId, const Header&, const Req_CS_Change_Channel& question) -> Rpy_CS_Change_Channel {
         // The answer names channel 1 either way, also when another was asked for.
         const bool isThere = question.iChannelNo == c_channel;
         return {.byRet = static_cast<uint8_t>(isThere ? eLOGIN_CS_SUCCESS : eLOGIN_CS_FAILED),
                 .iChannelNo = c_channel};
       });
  m_stub.P_Ntf_CS_TimeStamp = [](HostId, const ReceiveContext&, const Header&, const Ntf_CS_TimeStamp&) {
    return true;
  };
  m_stub.P_Ntf_CS_Chat = [this](HostId from, const ReceiveContext&, const Header&, Ntf_CS_Chat& line) {
    PassOn(from, line);
    return true;
  };
}

// He has no secret to say here. But his program has a key that nobody else has, and plays the game with it.
Rpy_CS_Login ChatDesk::LetIn(HostId link, const Req_CS_Login& who) {
  const auto known = m_db.First<std::string>("SELECT name FROM player WHERE no = ?", who.lUserNo);
  if (!known || std::get<0>(*known) != who.strUserName) return {.byRet = eLOGIN_CS_FAILED_NO_INFO};
  if (!m_game.IsHere(who.lUserNo, m_server.KeyOf(link)) || !Accounts::IsComplete(m_db, who.lUserNo))
    return {.byRet = eLOGIN_CS_FAILED_NO_SIGN};
  // An older link of his goes first, so that he has one entry in m_guests and hears each line
  // once.
  Forget(who.lUserNo);
  m_guests[link] = who.lUserNo;
  return {.byRet = eLOGIN_CS_SUCCESS,
          .iHostID = static_cast<int32_t>(link),
          .iChannelNo = c_channel,
          .iMaxChannel = c_channel};
}

// Players come to unions and wars and leave them while they are here.
std::string ChatDesk::RoomOf(int64_t no, uint8_t type) {
  if (type == ECHAT_NORMAL) return std::string(c_everybody);
  if (type == ECHAT_UNION) return RoomOfUnion(Unions::Of(m_db, no));
  // If he is in several wars of this kind, the first one found decides.
  for (const War& war : War::Of(m_db, no))
    if (ChannelOf(war) == type) return RoomOfWar(war, WarPlayer::Find(m_db, war.uid, no)->side);
  return {};
}

void ChatDesk::Forget(int64_t no) {
  std::erase_if(m_guests, [no](const auto& guest) { return guest.second == no; });
}

// Sends one message for each kind of room that has something to show, newest line first. Blocked
// speakers are taken out after the query, so he may get fewer lines than are stored.
void ChatDesk::TellWhatWasSaid(HostId link, int64_t no) {
  const auto blocked = m_db.All<int64_t>("SELECT other FROM friend WHERE player = ? AND type = ?", no, EBLACK_LIST);
  const auto isBlocked = [&](const std::string& line) {
    // The mark in front of the number keeps a block on 12 from hiding what 112 has said.
    return std::ranges::any_of(blocked, [&](const auto& each) { return line.ends_with(MarkOf(std::get<0>(each))); });
  };
  for (uint8_t type = ECHAT_NORMAL; type <= ECHAT_TEAM_WAR; ++type) {
    Ntf_CS_Save_Chat said{.byChatType = type};
    const std::string room = RoomOf(no, type);
    for (auto& [line] :
         m_db.All<std::string>("SELECT line FROM chat WHERE room = ? ORDER BY id DESC LIMIT ?", room, c_linesKept))
      if (!isBlocked(line)) said.lstChat.push_back(std::move(line));
    // From ECHAT_WAR on, a missing room is explained by a notice; for the kinds below it nothing
    // is sent.
    if (room.empty() && type >= ECHAT_WAR) said.lstChat.push_back(NoticeOf(type));
    if (!said.lstChat.empty()) m_proxy.P_Ntf_CS_Save_Chat(link, {}, c_header, said);
  }
}

// Above what somebody has typed stands who says it, and when. That has tags, so nobody writes it himself.
void ChatDesk::PassOn(HostId from, Ntf_CS_Chat& line) {
  const auto guest = m_guests.find(from);
  if (guest == m_guests.end() || line.byChatType > ECHAT_TEAM_WAR) return;
  // What his program puts before the first line break is thrown away, and ChatLine writes a new
  // heading. A message without a break is dropped without an answer.
  const size_t end = line.strMsg.find('\n');
  if (end == line.strMsg.npos) return;
  std::string said = line.strMsg.substr(end + 1);
  if (!ChatRules::Admit(said)) return;
  const int64_t no = line.lUserNo = guest->second;
  // The turn is used up before the room is looked for, so a line that only earns a notice counts
  // as well. What Admit refuses costs no turn.
  if (IsTooFast(no)) return Explain(from, line.byChatType, "CHAT_TOO_FAST");
  const std::string room = RoomOf(no, line.byChatType);
  if (room.empty()) return Explain(from, line.byChatType, NoticeOf(line.byChatType));

  MasterTable_ForbiddenText::ContainsForbiddenText_Chat(said);
  const auto name = m_db.Get<std::string>("SELECT name FROM player WHERE no = ?", no);
  line.strMsg = ChatLine(name, TimeUtil::UNIXtoDateTime(m_game.Now()), said);
  m_game.Let(no, [&](Member& member) {
    Tell(line, room);
    member.Report(eDeed::Chatted);
  });
}

// Nobody pushes out what others say. It holds over all his links, so he can't come back to say more.
bool ChatDesk::IsTooFast(int64_t no) {
  // Each line pushes his time one second further, to at most five ahead of now. At second 100,
  // five lines raise it from 100 to 105 and the sixth is refused; at 101 there is a turn for one
  // more. Refused lines don't push it.
  const int64_t now = m_game.Now();
  // A time that has passed is dropped and starts again at now, so long silence saves up no more
  // than five lines.
  std::erase_if(m_busyUntil, [now](const auto& speaker) { return speaker.second <= now; });
  int64_t& until = m_busyUntil.try_emplace(no, now).first->second;
  if (until >= now + c_linesAtOnce) return true;
  ++until;
  return false;
}

void ChatDesk::Explain(HostId link, uint8_t type, const std::string& textID) {
  m_proxy.P_Ntf_CS_Chat(link, {}, c_header, {.byChatType = type, .strMsg = textID});
}

void ChatDesk::Say(const Neighbour& who, const std::string& text) {
  Say(who, text, ECHAT_NORMAL, std::string(c_everybody));
}
void ChatDesk::Say(const Neighbour& who, const std::string& text, const War& war, int side) {
  Say(who, text, ChannelOf(war), RoomOfWar(war, side));
}
void ChatDesk::Say(const Neighbour& who, const std::string& text, uint8_t type, const std::string& room) {
  // The speaker isn't compared: if the room's last line has this text, it is not said again,
  // whoever said it.
  if (IsAmongLast(1, text, room)) return;
  Tell({.lUserNo = who.no,
        .byChatType = type,
        .strMsg = ChatLine(who.name, TimeUtil::UNIXtoDateTime(m_game.Now()), text)},
       room);
}

bool ChatDesk::CanStillBeRead(const std::string& text) {
  return IsAmongLast(10, text, std::string(c_everybody));
}
// The line break before the text and the mark after it tie the match to the end of the line:
// "Hello" isn't found in "Hello there". Without a hit Get returns false.
bool ChatDesk::IsAmongLast(int lines, const std::string& text, const std::string& room) {
  return m_db.Get<bool>(
      "SELECT 1 FROM (SELECT line FROM chat WHERE room = ? ORDER BY id DESC LIMIT ?) WHERE instr(line, ?)", room, lines,
      "\n" + text + std::string(c_userNoMark));
}

// The space before the percent sign matters: "war 1 %" takes all sides of war 1 and leaves war 12
// alone.
void ChatDesk::ForgetWar(Database& database, int64_t uid) {
  database.Do("DELETE FROM chat WHERE room LIKE ?", Format("war {0} %", uid));
}

void ChatDesk::ForgetUnion(Database& database, int64_t no) {
  database.Do("DELETE FROM chat WHERE room = ?", RoomOfUnion(no));
}

// The line is stored even when nobody is there to hear it. Blocking is applied here to those
// present, and in TellWhatWasSaid to those who come later.
void ChatDesk::Tell(const Ntf_CS_Chat& line, const std::string& room) {
  const std::set<int64_t> deaf = Friends::AllWhoHaveBlocked(m_db, line.lUserNo);
  std::vector<HostId> hearers;
  for (const auto& [link, no] : m_guests)
    if (!deaf.contains(no) && RoomOf(no, line.byChatType) == room) hearers.push_back(link);
  m_proxy.P_Ntf_CS_Chat(hearers, {}, c_header, line);
  // Only the stored copy gets the mark; the message sent now has the number in lUserNo.
  m_db.Do("INSERT INTO chat(room, line) VALUES(?, ?)", room, line.strMsg + MarkOf(line.lUserNo));
  // The speaker's own surplus goes first. If he has 25 lines in a full room of 100 and adds one,
  // his oldest is deleted, the room is back at 100 and the second pass takes nothing from others.
  // OFFSET 25 finds his 26th newest line; where there is none, the comparison is with null and
  // nothing is deleted.
  for (const auto& [lines, count] : {std::pair("%" + MarkOf(line.lUserNo), c_linesOfOne), {"%", c_linesKept}})
    m_db.Do(
        "DELETE FROM chat WHERE room = ?1 AND line LIKE ?2 AND id <= (SELECT id FROM chat WHERE room = ?1 AND "
        "line LIKE ?2 ORDER BY id DESC LIMIT 1 OFFSET ?3)",
        room, lines, count);
}
