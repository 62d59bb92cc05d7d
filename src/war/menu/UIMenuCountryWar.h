#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/war/UserData_War.h"

class UIMenuWarInfo;

// The war between the nations: whether there is still room on the player's side.
class UIMenuCountryWar : public BehaviourEx {
 public:
  void Refresh();
  int64_t WarUID() const { return m_warInfo ? m_warInfo->UID() : -1; }

  void OnEnable() override { Refresh(); }

 private:
  Ref<UIMenuWarInfo> m_uiWarInfo;
  Ref<UITextConverter> m_joinableState, m_joinableCount;
  Ref<ImageEx> m_countryFlag;
  UserData_War::WarRef m_warInfo;
  SCENE_FIELDS(BehaviourEx, m_uiWarInfo, m_joinableState, m_joinableCount, m_countryFlag)
};
