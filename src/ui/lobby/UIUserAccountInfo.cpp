#include "ui/lobby/UIUserAccountInfo.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/SimpleTweenNumber.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIUserAccountInfo)
REGISTER_SCENE_CLASS(UIForceImage)

void UIUserAccountInfo::OnEnable() {
  SetWarRank(UserData_Account::GetWarRank());
  ChangeNickName();
  SetBarqueExp();
  UserData_Account::AddEventListener_ChangeBarqueExp({this, &UIUserAccountInfo::SetBarqueExp});
  UserData_Account::AddEventListener_ChangeNickName({this, &UIUserAccountInfo::ChangeNickName});
  UserData_Account::AddEventListener_Money({this, &UIUserAccountInfo::RefreshMoneyPP},
                                           {this, &UIUserAccountInfo::RefreshMoneyGP});
}

void UIUserAccountInfo::OnDisable() {
  UserData_Account::RemoveEventListener_ChangeBarqueExp({this, &UIUserAccountInfo::SetBarqueExp});
  UserData_Account::RemoveEventListener_ChangeNickName({this, &UIUserAccountInfo::ChangeNickName});
  UserData_Account::RemoveEventListener_Money({this, &UIUserAccountInfo::RefreshMoneyPP},
                                              {this, &UIUserAccountInfo::RefreshMoneyGP});
}

void UIUserAccountInfo::SetWarRank(const MasterData_WarRank* rank) {
  if (!rank) return;
  SetConvCode(m_txtWarRank, rank->nameString);
  SetSprite(m_imgWarRank, rank->iconName);
}

void UIUserAccountInfo::ChangeNickName() {
  SetText(m_txtNickName, UserData_Account::Nick());
}

void UIUserAccountInfo::SetBarqueExp() {
  SetText(m_txtBarqueLevel, std::to_string(UserData_Account::barqueLevel()));
}

void UIUserAccountInfo::RefreshMoneyPP(int value) {
  if (m_moneyPP) m_moneyPP->PlayTo(value);
}

void UIUserAccountInfo::RefreshMoneyGP(int value) {
  if (m_moneyGP) m_moneyGP->PlayTo(value);
}

void UIUserAccountInfo::RefreshMoney(Ref<Text> label, int value) {
  if (label) label->SetText(CommonUtil::MakeNumberWithComma(value));
}

void UIUserAccountInfo::OnClickProfile() {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = UserData_Account::userNo()});
}

void UIForceImage::Awake() {
  SetSprite(m_image, UserData_Account::GetMyCountryShipResourceName());
}
