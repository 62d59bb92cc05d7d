#pragma once

#include <memory>
#include <string>

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/mail/Forward.h"

// A letter in the list, or the button at its end that brings more of them.
class UIMailItemCell : public UIScrollCell {
 public:
  void SetCellData(std::shared_ptr<UserData_Mail> mail, WinMail& mailbox);
  bool CheckEqualData(int64_t uid) const;
  // How long ago that was, or after a day its date.
  static std::string GetTimeString(int64_t regDate, const char* dateFormat);

  void OnClickDetailButton();
  void OnClickRecvButton();
  void OnClickMoreButton();
  void Recv_Rpy_Read_Mail();

 private:
  void ShowReward(const UserData_Mail& mail);

  Ref<Graphic> m_thumbnail;  // of a letter that holds nothing
  Ref<ImageEx> m_imgReward;
  Ref<Text> m_title, m_sender, m_text, m_date;
  Ref<UITextConverter> m_buttonText;
  Ref<Selectable> m_btnRecv;
  Ref<SceneObject> m_contentRoot, m_moreRoot, m_newMark;

  std::shared_ptr<UserData_Mail> m_mail;
  Ref<WinMail> m_winMail;
  SCENE_FIELDS(UIScrollCell, m_thumbnail, m_imgReward, m_title, m_sender, m_text, m_date, m_buttonText, m_btnRecv,
               m_contentRoot, m_moreRoot, m_newMark)
  SCENE_HANDLERS(OnClickDetailButton, OnClickRecvButton, OnClickMoreButton)
};
