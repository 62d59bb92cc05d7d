#include "framework/messages/RollingMsg.h"

#include "framework/pages/AppMain.h"
#include "framework/windows/UIManager.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(RollingMsg)

namespace {
constexpr float c_speed = 60;  // units in a second
constexpr Vec3 c_outOfSight{10000, 10000, 0};

int Half(float length) {
  return static_cast<int>(length * 0.5f);
}
}  // namespace

void RollingMsg::OpenRollingMsg(const std::string& noticeMsg) {
  instance() ? SetMessage(noticeMsg) : AppMain::OpenRollingMsg(noticeMsg);
}

void RollingMsg::Validate(AppData* appData) {
  if (!instance() && appData) UIManager::LoadFlashObject(appData->GetRollingMsgPath());
}

void RollingMsg::SetMessage(const std::string& noticeMsg) {
  if (instance()) instance()->Open(noticeMsg);
}

void RollingMsg::Awake() {
  BehaviourExSingleton::Awake();
  CreateCanvas(false, false);
  SetFixedDepth(UIManager::SORT_ORDER_TOAST_MSG);
}

void RollingMsg::Open(const std::string& noticeMsg) {
  if (!m_txtMsg) return;
  m_txtMsg->GetTransform().SetLocalPosition(c_outOfSight);  // until its width is known
  m_txtMsg->SetText(noticeMsg);
  SetActive(true);
  m_routine.Stop();
  m_routine = StartRoutine(Roll());
}

// From behind the right edge of the screen to behind the left one, at the same pace when the game stands still.
Routine RollingMsg::Roll() {
  co_await EndOfFrame();  // by then the label is as wide as its text
  const int start = Half(GetTransform().Size().x) + Half(m_txtMsg->GetTransform().Size().x);
  for (float x = static_cast<float>(start); x >= static_cast<float>(-start); x -= c_speed * Time::UnscaledDelta()) {
    m_txtMsg->GetTransform().SetAnchoredPosition({x, 0});
    co_await NextFrame();
  }
  SetActive(false);
}
