#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "framework/base/TimeEventData.h"
#include "framework/lists/Forward.h"
#include "framework/sound/UISlideOpenSound.h"
#include "framework/tweens/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/social/UserData_Chat.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// What people say: to everybody, in the union, in the war. Folded away, it shows for a moment what is new. It lies in
// the lobby and is no window of its own.
class WinChat : public WinPopupBase {
 public:
  void SetOpen(bool bOpen);
  bool OnBackKey() override;

  void OnClickToggleOpen(bool bOn);
  void OnClickToggleSizeUp(bool bOn);
  void OnClickChatTypeChage_Normal(bool bOn) { ChangeChannel(bOn, ECHAT_NORMAL); }
  void OnClickChatTypeChage_Union(bool bOn) { ChangeChannel(bOn, ECHAT_UNION); }
  void OnClickChatTypeChage_War(bool bOn) { ChangeChannel(bOn, ECHAT_WAR); }
  void OnClickChatTypeChange_TeamWar(bool bOn) { ChangeChannel(bOn, ECHAT_TEAM_WAR); }
  void OnChangedChatTextLine(const std::string& text);
  void OnChatInputEnd(const std::string& text) { doChatSend(text); }
  void OnClickChatSend();

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  void OnRectChanged() override;

 private:
  static constexpr size_t c_channels = 4;

  void ChangeChannel(bool bOn, uint8_t byChatType);
  static uint8_t ChannelOfWindows();
  void doChatSend(const std::string& text);

  void onChatRecv(uint8_t byChatType, bool isMine, bool isNew);
  void setPreviewChatActive(uint8_t byChatType, bool bActive);
  void openChatPreview(uint8_t byChatType);
  void closePreview(TimeEventData& time);
  void HidePreview();

  void setChatSize();
  bool IsWide() const;
  void Refresh();
  void RefreshCell(UIScrollCell& cell, int index);

  Ref<Toggle> m_tglWinOpen, m_tglWinSizeUp;
  Ref<SimpleTweenAniBase> m_aniWinClose;
  UISlideOpenSound m_soundOpenClose;
  Ref<SceneObject> m_objPanel;
  Ref<UIScrollContent> m_scrollContent, m_scrollContentSizeUp;
  Ref<SceneObject> m_objChatView, m_objSizeUpChatView;
  Ref<InputField> m_chatInput;
  std::vector<Ref<Toggle>> m_tglChatType;  // by channel
  Ref<SceneObject> m_objChatPreview;
  Ref<Text> m_txtChatPreview;

  std::unique_ptr<TimeEventData> m_timeObj;  // until the preview goes
  std::array<bool, c_channels> m_lstActivePreviewType{true, true, true, true};
  uint8_t m_byChatType = ECHAT_NORMAL, m_preChatType = UserData_Chat::c_noChannel;
  bool m_bChatSize = false, m_bChatOpen = false;
  std::string m_said;  // last
  SCENE_FIELDS(WinPopupBase, m_tglWinOpen, m_tglWinSizeUp, m_aniWinClose, m_soundOpenClose, m_objPanel, m_scrollContent,
               m_scrollContentSizeUp, m_objChatView, m_objSizeUpChatView, m_chatInput, m_tglChatType, m_objChatPreview,
               m_txtChatPreview)
  SCENE_HANDLERS(OnClickToggleOpen, OnClickToggleSizeUp, OnClickChatTypeChage_Normal, OnClickChatTypeChage_Union,
                 OnClickChatTypeChage_War, OnClickChatTypeChange_TeamWar, OnChangedChatTextLine, OnChatInputEnd,
                 OnClickChatSend)
};
