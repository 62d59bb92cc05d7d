#include "framework/messages/ToastMsg.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/pages/AppMain.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(ToastMsg)

void ToastMsg::OpenToastMessage(const std::string& idMsg) {
  instance() ? SetMessage(idMsg) : AppMain::OpenToastMsg(idMsg);
}

void ToastMsg::OpenToastMessageFormat(const std::string& form, const TextArgs& args) {
  std::vector<FormatArg> values;
  for (const TextArg& arg : args) values.push_back(arg.Get());
  OpenToastMessage(TryFormat(form, std::span<const FormatArg>(values)).value_or(form));
}

void ToastMsg::Validate(AppData* appData) {
  if (!instance() && appData) UIManager::LoadFlashObject(appData->GetToastMsgPath());
}

void ToastMsg::SetMessage(const std::string& idMsg) {
  if (instance()) instance()->Open(idMsg);
}

void ToastMsg::Awake() {
  BehaviourExSingleton::Awake();
  CreateCanvas(false, false);
  SetFixedDepth(UIManager::SORT_ORDER_TOAST_MSG);
  SimpleTweenGroup::Validate(Owner(), m_tweenGroup);
}

// It stays until it can have been read: the tween as authored is for two words.
void ToastMsg::Open(const std::string& idMsg) {
  constexpr float c_shortest = 2.3f, c_notice = 1.7f, c_unitsASecond = 200;
  SetActive(true);
  SetText(m_txtMsg, AppData::GetLanguageText(idMsg));
  if (auto* fading = Get<SimpleTweenBase>(); fading && m_txtMsg)
    fading->SetOneWayTime(std::max(c_shortest, c_notice + m_txtMsg->PreferredSize(0) / c_unitsASecond));
  m_tweenGroup->Play(true);
}
