#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/tweens/PlayOnceChecker.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Toggle.h"
#include "ui/daily/MissionRewards.h"
#include "ui/daily/UIBanner.h"
#include "ui/daily/UIPanelMissionSheet.h"
#include "ui/daily/WinPanelMission.h"

REGISTER_SCENE_CLASS(UIPanelMissionCell)
REGISTER_SCENE_CLASS(UIPanelMissionInfoPopup)
REGISTER_SCENE_CLASS(UIPanelMissionInfoBigPopup)
REGISTER_SCENE_CLASS(UIPanelMissionBannerCell)

void UIPanelMissionCell::SetData(int number, const Mission& mission) {
  m_missionData = mission;
  const bool isTaken = mission.isRewardComplete, isAboutReward = isTaken || mission.IsMissionComplete();
  SetText(m_txtMissionNum, number);
  SetConvCode(m_txtMissionTitle, mission.masterData->titleString);
  if (isAboutReward)
    m_txtMissionBtn->SetConvCode("UI00287");
  else
    m_txtMissionBtn->SetText(Format("{0}/{1}", mission.curCount, mission.masterData->completeCount));
  SetActive(m_onRewarBtnBG, isAboutReward && !isTaken);
  SetInteractable(m_btnMission, !isTaken);
  SetActive(m_missionComp, isTaken);
}

void UIPanelMissionCell::OnClickConfirm() {
  if (!m_missionData.masterData || m_missionData.isRewardComplete) return;
  if (m_missionData.IsMissionComplete())
    NetManager_GS::Send_Req_PanelMission_Complete({.iPanelMissinoPID = PID()});
  else
    CloudbarqueMain::OpenWindow(m_missionData.masterData->link);
}
void UIPanelMissionCell::OnClickInfo() {
  if (m_missionData.masterData)
    WinPanelMission::OpenMissionPopup(!m_missionData.masterData->descImg.empty(), m_missionData);
}

void UIPanelMissionCell::PlayStamp(Action onFinish) {
  m_onFinishAnimationEvent = std::move(onFinish);
  m_playOnceChecker->Play({this, &UIPanelMissionCell::OnStamped});
}
void UIPanelMissionCell::OnStamped() {
  SetActive(m_missionComp, true);
  std::exchange(m_onFinishAnimationEvent, {})();
}

void UIPanelMissionInfoPopup::Awake() {
  m_rootSubPopup = Owner().Parent();
  m_rewardObj = m_rewardObjMaker->Make<UIRewardObj>();
}
void UIPanelMissionInfoPopup::SetData(const UserData_PanelMissionSheet::Mission& mission) {
  SetActive(m_rootSubPopup, true);
  SetActive(true);
  SetConvCode(m_txtTitle, mission.masterData->titleString);
  SetConvCode(m_txtDesc, mission.masterData->descString);
  ShowMissionReward(m_rewardObj, m_txtRewardName, mission.masterData->reward);
}
void UIPanelMissionInfoPopup::OnClickClose() {
  SetActive(false);
  SetActive(m_rootSubPopup, false);
}
void UIPanelMissionInfoBigPopup::SetData(const UserData_PanelMissionSheet::Mission& mission) {
  UIPanelMissionInfoPopup::SetData(mission);
  if (m_missionDescImg) m_missionDescImg->ShowSoon("banner/" + mission.masterData->descImg);
}

void UIPanelMissionBannerCell::SetData(const UserData_PanelMission::PanelRef& panel) {
  m_panelData = panel;
  m_imgPanelBanner->ShowSoon("banner/" + panel->masterData().bannerImg);
  m_imgPanelBanner->SetColor(panel->IsComplete() ? m_color : Color());
  m_toggle->SetOn(panel == UserData_PanelMission::GetCurPanelMission());
  m_toggle->SetInteractable(!m_toggle->IsOn());
}
void UIPanelMissionBannerCell::OnCellClick() {
  if (!m_panelData || !m_toggle->IsInteractable()) return;
  UserData_PanelMission::SetCurPanelMission(m_panelData);
  NetManager_GS::Send_Req_PanelMissionList();
}
