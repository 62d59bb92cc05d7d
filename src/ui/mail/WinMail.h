#pragma once

#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/social/UserData_MyMailList.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/mail/Forward.h"

class UIScrollCell;

// The player's letters: those that hold something or want to be read, and those that he has received.
class WinMail : public WinPopupBase {
 public:
  void OnClick_MailToggle(bool isOn);
  void OnClick_ReceivedMailToggle(bool isOn);
  void Reload() { Open(m_curMailType); }
  void OnNewMail();
  void Send_Req_Mail_List();  // what follows after those that are shown
  void Send_Req_Mail_Recv_All();

  void Recv_Rpy_Mail_List() { Refresh(); }
  void Recv_Rpy_Mail_Recv() { Refresh(); }
  void Recv_Rpy_Mail_Recv_All() { Refresh(); }
  void Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply);

  void OnClickClose() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void Open(EMAIL_STATE type);
  void Refresh();
  UIMailItemCell* FindCellByUID(int64_t uid) const;

  Ref<Text> m_mailCountText;
  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_objEmpty;
  Ref<Toggle> m_initToggle;
  Ref<Selectable> m_btnRecvAll;

  EMAIL_STATE m_curMailType = EMAIL_STATE_NORMAL;
  bool m_visibleMoreButton = false;
  bool m_hasNews = false;  // that the list doesn't show yet
  UserData_MyMailList::MailList m_lstMail;
  SCENE_FIELDS(WinPopupBase, m_mailCountText, m_scrollContent, m_objEmpty, m_initToggle, m_btnRecvAll)
  SCENE_HANDLERS(OnClick_MailToggle, OnClick_ReceivedMailToggle, Reload, OnNewMail, Send_Req_Mail_Recv_All,
                 Recv_Rpy_Mail_List, Recv_Rpy_Mail_Recv, Recv_Rpy_Mail_Recv_All, Recv_Rpy_Mail_Read)
};
