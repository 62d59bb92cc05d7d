#include "ui/lobby/WinChat.h"

#include <algorithm>

#include "data/ChatLine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/tweens/SimpleTweenAniBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "net/links/NetManager_CS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/common/LaterWindows.h"

REGISTER_SCENE_CLASS(WinChat)

namespace {
constexpr float c_narrow = 496, c_wide = 1200;
constexpr int c_previewWidth = 200, c_previewFontSize = 18, c_previewSeconds = 5;
constexpr ptrdiff_t c_previewLines = 6;
constexpr std::string_view c_endOfName = "</color>";  // the time follows
}  // namespace

void WinChat::Awake() {
  m_soundOpenClose.InitSoundData();
  m_chatInput->SetCharacterLimit(ChatRules::c_lengthMax);
  for (const Ref<UIScrollContent>& list : {m_scrollContent, m_scrollContentSizeUp}) {
    if (!list) continue;
    list->SetEventFunction({this, &WinChat::RefreshCell});
    list->SetDataCount(0, 0);
  }
  m_timeObj = TimeEventData::Create(eTimeEventType::Decrease, {this, &WinChat::closePreview});
  SetText(m_txtChatPreview, "");
  UserData_Chat::AddChatPreviewListener({this, &WinChat::setPreviewChatActive});
  for (uint8_t type = 0; type < c_channels; ++type) UserData_Chat::GetActivePreviewType(type);  // it is told
  m_preChatType = UserData_Chat::PreChatTab();
}

void WinChat::OnEnable() {
  SetOpen(false);
  HidePreview();
  setChatSize();
  m_chatInput->SetText({});
  if (!UserData_Chat::instance()) return;
  onChatRecv(m_byChatType, true, false);
  UserData_Chat::AddListener({this, &WinChat::onChatRecv});
}

void WinChat::OnDisable() {
  UserData_Chat::RemoveListener({this, &WinChat::onChatRecv});
  HidePreview();
  WinPopupBase::OnDisable();
}

void WinChat::OnDestroy() {
  UserData_Chat::RemoveChatPreviewListener({this, &WinChat::setPreviewChatActive});
  WinPopupBase::OnDestroy();
}

void WinChat::OnRectChanged() {
  setChatSize();
  Refresh();
}

void WinChat::SetOpen(bool bOpen) {
  SetOn(m_tglWinOpen, bOpen);
}

bool WinChat::OnBackKey() {
  if (!activeInHierarchy() || !m_bChatOpen) return false;
  SetOpen(false);
  return true;
}

void WinChat::OnClickToggleOpen(bool bOn) {
  m_bChatOpen = bOn;
  m_soundOpenClose.Play(bOn);
  m_aniWinClose->Play(!bOn);
  setChatSize();  // a list fills only while it is there
  for (const Ref<Toggle>& channel : m_tglChatType)
    if (channel) channel->SwitchOff();
  if (bOn) {
    const uint8_t type = m_preChatType == UserData_Chat::c_noChannel ? ChannelOfWindows() : m_preChatType;
    if (type < m_tglChatType.size() && m_tglChatType[type]) m_tglChatType[type]->SetOn(true);
    HidePreview();
  } else {
    UserData_Chat::ChangeTab(UserData_Chat::c_noChannel);
  }
}

// The first time it opens where the player is.
uint8_t WinChat::ChannelOfWindows() {
  if (NamedWindows::Find("WinMenuUnion") || NamedWindows::Find("WinUnionManagement")) return ECHAT_UNION;
  if (NamedWindows::Find("WinMenuWar"))
    return NetManager_CS::GetUserInfo().lJoinTeamWarUID < 1 ? ECHAT_WAR : ECHAT_TEAM_WAR;
  if (const auto* war = WindowManager::GetOpenedWindowAs<IWarPlayWindow>())
    return war->IsNationWar() ? ECHAT_WAR : ECHAT_TEAM_WAR;
  return ECHAT_NORMAL;
}

void WinChat::ChangeChannel(bool bOn, uint8_t byChatType) {
  if (!bOn) return;
  m_byChatType = m_preChatType = byChatType;
  UserData_Chat::ChangeTab(byChatType);
  Refresh();
  SetText(m_chatInput, "");
}

void WinChat::OnClickToggleSizeUp(bool bOn) {
  m_bChatSize = bOn;
  setChatSize();
  Refresh();
}

// An upright screen has no room for the wide view.
bool WinChat::IsWide() const {
  return m_bChatSize && m_bChatOpen && GetTransform().Size().x >= c_wide;
}

void WinChat::setChatSize() {
  const bool isWide = IsWide();
  m_objPanel->GetTransform().SetSizeDelta({isWide ? c_wide : c_narrow, m_objPanel->GetTransform().SizeDelta().y});
  SetActive(m_objChatView, !isWide);
  SetActive(m_objSizeUpChatView, isWide);
  SetActive(m_tglWinSizeUp, m_bChatOpen && GetTransform().Size().x >= c_wide);
}

void WinChat::Refresh() {
  const auto& list = IsWide() ? m_scrollContentSizeUp : m_scrollContent;
  if (list) list->SetDataCount(UserData_Chat::ChatTextCount(m_byChatType, IsWide()), 0);
}

void WinChat::RefreshCell(UIScrollCell& cell, int index) {
  if (auto* line = dynamic_cast<UIScrollCellText*>(&cell))
    line->SetData(UserData_Chat::GetNormalChatText(m_byChatType, index, IsWide()));
}

// A line too many has come in at the caret. Its end goes, and nothing that he has written.
void WinChat::OnChangedChatTextLine(const std::string& text) {
  if (std::ranges::count(text, '\n') >= ChatRules::c_linesMax) m_chatInput->JoinLines();
}

void WinChat::OnClickChatSend() {
  doChatSend(m_chatInput->GetText());
}

// He can write on at once. What hasn't gone out stays, to be said again.
void WinChat::doChatSend(const std::string& text) {
  m_said = text;
  if (UserData_Chat::SendChat(m_byChatType, text)) m_chatInput->SetText({});
  m_chatInput->StartEditing();
}

void WinChat::onChatRecv(uint8_t byChatType, bool isMine, bool isNew) {
  Refresh();
  // A notice tells him why nobody has heard his last line. He has it back, unless he has begun another one.
  const bool isNotice = !isMine && !isNew;
  if (isNotice && byChatType == m_byChatType && m_chatInput->GetText().empty()) m_chatInput->SetText(m_said);
  const bool isPreviewed = byChatType < c_channels && m_lstActivePreviewType[byChatType];
  if (isNew && !isMine && isPreviewed) openChatPreview(byChatType);
}

void WinChat::setPreviewChatActive(uint8_t byChatType, bool bActive) {
  if (byChatType < c_channels) m_lstActivePreviewType[byChatType] = bActive;
}

// Who has said something, and how it begins. What was shown before moves up.
void WinChat::openChatPreview(uint8_t byChatType) {
  if (m_bChatOpen) return HidePreview();
  const int line = UserData_Chat::CurNickLine();
  const std::string name = UserData_Chat::GetNormalChatText(byChatType, line, false);
  const auto said = CommonUtil::SplitText(UserData_Chat::GetNormalChatText(byChatType, line + 1, false), c_previewWidth,
                                          c_previewFontSize, true);
  std::string preview =
      m_txtChatPreview->GetText() + name.substr(0, name.find(c_endOfName) + c_endOfName.size()) + "\n";
  if (!said.empty()) preview += said.front();
  preview += said.size() > 1 || UserData_Chat::HaveLine() ? "...\n" : "\n";
  for (int i = 0; i < 2 && std::ranges::count(preview, '\n') > c_previewLines; ++i)
    preview.erase(0, preview.find('\n') + 1);
  m_txtChatPreview->SetText(preview);
  SetActive(m_objChatPreview, true);
  m_timeObj->SetTimeValue(c_previewSeconds);
}

void WinChat::closePreview(TimeEventData& time) {
  if (time.isDone()) SetActive(m_objChatPreview, false);
}

void WinChat::HidePreview() {
  SetText(m_txtChatPreview, "");
  m_timeObj->SetTimeValue(0);
  SetActive(m_objChatPreview, false);
}
