/*
 * Fills the menu's entry for the nation's war from UserData_War each time Refresh is called.
 */
#include "war/menu/UIMenuCountryWar.h"

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "war/menu/UIMenuWarInfo.h"
#include "war/menu/WinMenuWar.h"

REGISTER_SCENE_CLASS(UIMenuCountryWar)

void UIMenuCountryWar::Refresh() {
  if (!UserData_War::instance()) return;
  m_warInfo = UserData_War::CountryWarInfo();
  // With no war to show, the menu's toggles are set up anew and the widgets stay untouched.
  if (!m_warInfo) return WinMenuWar::InitToggle();
  // Countries count from 1, flags and user counts from 0: country 3 uses index 2.
  const int nation = UserData_Account::userCountryByte() - 1;
  m_joinableState->SetColor(m_warInfo->GetWarJoinable_Color());
  m_joinableState->SetConvCode(m_warInfo->GetWarJoinable_TextCode());
  m_joinableCount->SetActive(!m_warInfo->IsOver());
  m_joinableCount->SetArgs({m_warInfo->GetJoinableUserCount(nation)});
  // Red once no place remains.
  m_joinableCount->SetColor(m_warInfo->GetJoinableWarRemainUserCount() ? SignalColors::c_white : SignalColors::c_red);
  SetSprite(m_countryFlag, nation);
  ShowData(m_uiWarInfo, m_warInfo);
}
