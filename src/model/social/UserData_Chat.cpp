/*
 * Receives chat from the server, makes it readable and stores it per channel, cut once for the
 * narrow preview and once for the wide window. Live messages and saved history both pass through
 * Readable and ChatText, which also sets the badge; after a live message the listeners are told.
 * What the player sends isn't stored here but shows up when the server sends it back. The raw text
 * of the last chat is kept beside the lines and saved when its tab is opened, so that history can
 * be told from news later.
 */
#include "model/social/UserData_Chat.h"

#include <algorithm>

#include "data/ChatLine.h"
#include "data/DailyTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/TimeEventManager.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/ModelContext.h"
#include "model/account/PlayerPrefManager.h"
#include "model/account/UserData_Account.h"
#include "net/links/NetManager_CS.h"
#include "util/ConvObj.h"
#include "util/ParseNumber.h"
#include "util/RichText.h"

namespace {
constexpr int c_previewWidth = 380, c_chatWidth = 1080, c_fontSize = 20;
constexpr size_t c_linesMax = 100;
constexpr int c_savedMax = 100;

constexpr std::string_view c_colorNotice = "bfbfbf";  // of what nobody says
// Of the player's own name, and of others', by channel.
constexpr std::string_view c_nameColors[][2] = {
    {"f76c0d", "dbc54bff"}, {"00a9ff", "bafc00"}, {"94e93a", "00c65a"}, {"94e93a", "00c65a"}};

// Indexed by channel, like c_nameColors and m_lastChat, so a new channel needs an entry in all
// three. The names are also the keys under which preferences are saved; renaming one loses what
// was saved.
constexpr const char* c_channelNames[] = {"ECHAT_NORMAL", "ECHAT_UNION", "ECHAT_WAR", "ECHAT_TEAM_WAR"};

bool IsChannel(uint8_t byType) {
  return byType < std::size(c_channelNames);
}

// The first line has tags and says who speaks. Below it stands what he has typed, or the id of a text of the game, as
// notices are.
std::string Readable(const std::string& chat) {
  // Without a line break the whole chat is taken for the id of a text.
  const size_t end = chat.find('\n');
  if (end == chat.npos) return MasterTable_TextBase::GetText(chat);
  const std::string header = chat.substr(0, end + 1), said = chat.substr(end + 1);
  // Typed words that merely begin like an id but contain a tag are not looked up; they are escaped
  // like other typed words. The header stays as it is because its tags are meant to work.
  const bool isID = said.starts_with(MasterData_Chatter::c_textIDs) && said.find('<') == said.npos;
  return header + (isID ? MasterTable_TextBase::GetText(said) : RichText::Escape(said));
}

// Up to the first tag of the first line. Nobody says a notice.
std::string SpeakerOf(const std::string& chat) {
  const size_t tag = chat.find_first_of("<\n");
  // A line break before any tag, or neither of them, means that nobody speaks.
  if (tag == chat.npos || chat[tag] != '<') return {};
  std::string name = chat.substr(0, tag);
  // For a name of spaces only, find_last_not_of gives npos, and npos + 1 wraps to 0, so the whole
  // name is erased.
  name.erase(name.find_last_not_of(' ') + 1);
  name.erase(0, name.find_first_not_of(' '));
  return name;
}

void AppendLines(std::vector<std::string>& all, const std::vector<std::string>& more) {
  // Once past the limit, as many old lines go as new ones come: 102 lines and 3 new ones remain
  // 102. The list may thus stand a little above the limit but stops growing.
  if (all.size() > c_linesMax) all.erase(all.begin(), all.begin() + std::min(all.size(), more.size()));
  all.insert(all.end(), more.begin(), more.end());
}
}  // namespace

bool UserData_Chat::SendChat(uint8_t byChatType, std::string chatText) {
  if (!instance() || ConvObj::ReplaceAllSpaces(chatText).empty()) return false;
  MasterTable_ForbiddenText::ContainsForbiddenText_Chat(chatText);
  return NetManager_CS::Send_Ntf_CS_Chat(UserData_Account::userNo(), byChatType,
                                         ChatLine(UserData_Account::Nick(), TimeEventManager::serverTime(), chatText));
}

void UserData_Chat::ChangeTab(uint8_t byType) {
  if (!instance()) return;
  // Set even for c_noChannel, since ChatText compares with it to decide on a badge. What follows
  // is for real channels only, so m_preChatTab still names the last one that was open.
  instance()->m_curChatTab = byType;
  if (!IsChannel(byType)) return;
  // Marks the last chat as read: Recv_Ntf_CS_Save_Chat compares the history with it.
  PlayerPrefManager::SaveLastChat(c_channelNames[byType], instance()->m_lastChat[byType]);
  instance()->m_preChatTab = byType;
  // Each channel has a bit of its own: channel 2 has 1 << 2 = 4.
  BadgeBoard::Current().RemoveAlarm(1 << byType);
}

void UserData_Chat::SetActivePreviewType(uint8_t byType, bool bActive) {
  if (!instance() || !IsChannel(byType)) return;
  instance()->m_onPreviewChat.Raise(byType, bActive);
  PlayerPrefManager::SaveActivePreviewChatType(c_channelNames[byType], bActive);
}

bool UserData_Chat::GetActivePreviewType(uint8_t byType) {
  if (!instance() || !IsChannel(byType)) return true;
  const bool isActive = PlayerPrefManager::LoadActivePreviewChatType(c_channelNames[byType]);
  // Asking also tells the preview listeners, so a listener must not ask from within this event.
  instance()->m_onPreviewChat.Raise(byType, isActive);
  return isActive;
}

const UserData_Chat::Lines& UserData_Chat::GetLines(uint8_t byType, bool bChatSize) {
  // The first request for a channel creates an empty entry, so there is always a list to refer to.
  return m_dicChatList[{bChatSize, byType}];
}

int UserData_Chat::ChatTextCount(uint8_t byType, bool bChatSize) {
  return instance() ? static_cast<int>(instance()->GetLines(byType, bChatSize).size()) : 0;
}

std::string UserData_Chat::GetNormalChatText(uint8_t byType, int idx, bool bChatSize) {
  // Without an instance the count is 0, so no index passes and instance() isn't touched.
  return idx >= 0 && idx < ChatTextCount(byType, bChatSize) ? instance()->GetLines(byType, bChatSize)[idx]
                                                            : std::string();
}

void UserData_Chat::AddListener(RecvChatEvent::Listener fn) {
  if (instance()) instance()->m_onRecvChat.Add(std::move(fn));
}

void UserData_Chat::RemoveListener(const RecvChatEvent::Listener& fn) {
  if (instance()) instance()->m_onRecvChat.Remove(fn);
}

void UserData_Chat::AddChatPreviewListener(PreViewChatEvent::Listener fn) {
  if (instance()) instance()->m_onPreviewChat.Add(std::move(fn));
}

void UserData_Chat::RemoveChatPreviewListener(const PreViewChatEvent::Listener& fn) {
  if (instance()) instance()->m_onPreviewChat.Remove(fn);
}

void UserData_Chat::BeginAnew(uint8_t byType) {
  if (!instance()) return;
  for (const bool bChatSize : {false, true}) instance()->m_dicChatList.erase({bChatSize, byType});
  BadgeBoard::Current().RemoveAlarm(1 << byType);
  // Raised as the player's own and as said by nobody, after the lines have gone, so that listeners
  // find the channel empty.
  instance()->m_onRecvChat.Raise(byType, true, false);
}

void UserData_Chat::Clear() {
  if (!instance()) return;
  instance()->m_dicChatList.clear();
  instance()->m_curChatTab = c_noChannel;
}

// The next player has read everything that is his.
void UserData_Chat::OnRelease() {
  for (size_t type = 0; type < std::size(c_channelNames); ++type) BadgeBoard::Current().RemoveAlarm(1 << type);
}

void UserData_Chat::Recv_Ntf_CS_Chat(const Ntf_CS_Chat& msg) {
  if (!instance() || !IsChannel(msg.byChatType) || msg.strMsg.empty()) return;
  // Kept raw, before Readable changes it, because the history it is compared with is raw too.
  instance()->m_lastChat[msg.byChatType] = msg.strMsg;
  const bool isMine = msg.lUserNo == UserData_Account::userNo();
  instance()->ChatText(static_cast<ECHAT_TYPE>(msg.byChatType), Readable(msg.strMsg), isMine, true);
  instance()->m_onRecvChat.Raise(msg.byChatType, isMine, !SpeakerOf(msg.strMsg).empty());
}

// They come with the newest first. Only if that is news to the player he gets a badge.
void UserData_Chat::Recv_Ntf_CS_Save_Chat(const Ntf_CS_Save_Chat& msg) {
  if (!instance() || !IsChannel(msg.byChatType)) return;
  std::string& last = instance()->m_lastChat[msg.byChatType];
  last = PlayerPrefManager::LoadLastChat(c_channelNames[msg.byChatType]);

  // Reversed, so that older chats are appended before newer ones.
  const std::vector<std::string> chats(msg.lstChat.rbegin(), msg.lstChat.rend());
  const size_t count = std::min<size_t>(chats.size(), c_savedMax);
  for (size_t i = 0; i < count; ++i) {
    // The sender's number follows the last mark; an earlier one belongs to the text. "hi", the
    // mark and "7" give the chat "hi" from user 7. Without a mark the number is -1, and with an
    // unreadable one 0.
    const size_t mark = chats[i].rfind(c_userNoMark);
    const std::string chat = chats[i].substr(0, mark);
    const int64_t userNo =
        mark == std::string::npos ? -1 : ParseNumber<int64_t>(chats[i].substr(mark + c_userNoMark.size())).value_or(0);
    // Must be worked out before the next line overwrites what the player read last. At most one
    // chat of the history can raise a badge.
    const bool isNews = i + 1 == count && chat != last;
    if (i + 1 == count) last = chat;
    if (!chat.empty())
      instance()->ChatText(static_cast<ECHAT_TYPE>(msg.byChatType), Readable(chat),
                           userNo == UserData_Account::userNo(), isNews);
  }
}

void UserData_Chat::ChatText(ECHAT_TYPE type, const std::string& chat, bool isMyChat, bool bAlarm) {
  const std::string name = SpeakerOf(chat);
  const std::string text = name.empty() ? CommonUtil::MakeColoredText(c_colorNotice, chat) : chat;
  Lines preview = CommonUtil::SplitText(text, c_previewWidth, c_fontSize, true);
  Lines lines = CommonUtil::SplitText(text, c_chatWidth, c_fontSize, true);
  // Also keeps the calls of front() below from meeting an empty list.
  if (preview.empty() || lines.empty()) return;

  if (!name.empty()) {
    const std::string& header = lines.front();
    // The name is coloured anew and the header kept from its first tag on. If the cut line has no
    // tag, min turns npos into the header's length and nothing is added, where substr(npos) would
    // throw.
    lines.front() = CommonUtil::MakeColoredText(c_nameColors[type][isMyChat ? 0 : 1], name) + " " +
                    header.substr(std::min(header.find('<'), header.size()));
    // The preview shows the same header as the window, uncut by its smaller width.
    preview.front() = lines.front();
    if (bAlarm && !isMyChat && type != m_curChatTab) BadgeBoard::Current().AddAlarm(1 << type);
  }

  // The reference outlives the insertion for the wide lines below, as a std::map doesn't move its
  // entries.
  Lines& previews = m_dicChatList[{false, type}];
  AppendLines(previews, preview);
  AppendLines(m_dicChatList[{true, type}], lines);
  m_haveLine = preview.size() > 2;
  // Taken after appending, as old lines may have been dropped: 104 lines with 3 new ones give 101.
  // It concerns the latest message of whatever channel.
  m_curNickLine = static_cast<int>(previews.size() - preview.size());
}
