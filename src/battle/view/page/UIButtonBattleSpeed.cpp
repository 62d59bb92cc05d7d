/*
 * Steps the battle speed on each click, then shows, applies and saves it. Init only reads the
 * saved speed; it takes effect with ApplyBattleSpeed.
 */
#include "battle/view/page/UIButtonBattleSpeed.h"

#include "framework/base/Parts.h"
#include "model/account/UserData_Account.h"
#include "platform/core/Time.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIButtonBattleSpeed)

void UIButtonBattleSpeed::Init() {
  m_currTimeScale = UserData_Account::BattleSpeed();
}

void UIButtonBattleSpeed::ApplyBattleSpeed() {
  SetText(m_txtBattleSpeed, TryFormat(m_timeScaleFormat, m_currTimeScale).value_or(""));
  Time::SetScale(m_currTimeScale);
}

void UIButtonBattleSpeed::OnClickTimeScale() {
  m_currTimeScale += m_timeScaleOffset;
  // With the default range, a click at 5 gives 6, which wraps to 1.
  if (m_currTimeScale > m_timeScaleMax) m_currTimeScale = m_timeScaleMin;
  ApplyBattleSpeed();
  UserData_Account::SaveBattleSpeed(m_currTimeScale);
}
