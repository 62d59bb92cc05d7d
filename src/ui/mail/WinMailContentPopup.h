#pragma once

#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/mail/Forward.h"
#include "ui/widgets/UIRewardCell.h"

class UIScrollContentSimple;
struct Rpy_Union_Join;

struct WinMailContentPopupOpenParam : IWinOpenParam {
  explicit WinMailContentPopupOpenParam(std::shared_ptr<UserData_Mail> mail) : dataMail(std::move(mail)) {}

  std::shared_ptr<UserData_Mail> dataMail;
};

// What a letter holds. It is marked once that has been taken.
class UIMailRewardCell : public UIRewardCellBase {
 public:
  void SetData(const TSimpleReward& reward, bool isReceived);

 private:
  Ref<SceneObject> m_alpha;
  SCENE_FIELDS(UIRewardCellBase, m_alpha)
};

// A letter that is being read. One without gifts counts as received when it is put away; an invitation into a union
// waits for an answer.
class WinMailContentPopup : public WinPopupBase {
 public:
  static void Open(const std::shared_ptr<UserData_Mail>& mail);

  void OnClick_Recv();
  void OnClick_UnionApply();
  void OnClick_UnionCancel() { Receive(); }
  void Recv_Rpy_Union_Join(const Rpy_Union_Join& reply);

  void OnClickClose() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  bool IsInvitation() const;
  void Receive() const;
  void RefreshCell(UIScrollCell& cell, int index);

  Ref<Text> m_title, m_sender, m_date, m_desc;
  Ref<UIScrollContentSimple> m_descList;
  Ref<UITextConverter> m_buttonText;
  Ref<SceneObject> m_unionButtons, m_rewards, m_btnRecv;
  Ref<Selectable> m_btnUnionApply, m_btnUnionCancel;
  Ref<UIScrollContent> m_rewardList;
  int m_titleSize = 28, m_longTitleSize = 25;

  std::shared_ptr<UserData_Mail> m_mail;
  SCENE_FIELDS(WinPopupBase, m_title, m_sender, m_date, m_desc, m_descList, m_buttonText, m_unionButtons,
               m_btnUnionApply, m_btnUnionCancel, m_rewards, m_btnRecv, m_rewardList, m_titleSize, m_longTitleSize)
  SCENE_HANDLERS(OnClick_Recv, OnClick_UnionApply, OnClick_UnionCancel, Recv_Rpy_Union_Join)
};
