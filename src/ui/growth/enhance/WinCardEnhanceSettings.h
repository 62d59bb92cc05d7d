/*
 * Declares a panel of eight toggles, six for rarities and two more, over settings that belong to
 * the account. Each toggle handler passes Set the setter of its own value, so a change takes
 * effect at once and there is no pending copy that closing could discard.
 */
#pragma once

#include "framework/base/BehaviourEx.h"
#include "model/growth/UserData_EnhanceSettings.h"
#include "platform/ui/Forward.h"

// Which cards the game may choose when it chooses for the player. A panel of the page.
class WinCardEnhanceSettings : public BehaviourEx {
 public:
  void Open();
  bool OnBackKey();  // true when it was open, and has closed

  void OnClickReset();
  void OnClickConfirm();
  // A further toggle needs a handler here, its field and handler named in the scene macros below,
  // and a line in ApplyData, or it won't show the stored value.
  void OnToggleRarityLE(bool bOn) { Set(&UserData_EnhanceSettings::SetRarityLE, bOn); }
  void OnToggleRarityUR(bool bOn) { Set(&UserData_EnhanceSettings::SetRarityUR, bOn); }
  void OnToggleRaritySR(bool bOn) { Set(&UserData_EnhanceSettings::SetRaritySR, bOn); }
  void OnToggleRarityR(bool bOn) { Set(&UserData_EnhanceSettings::SetRarityR, bOn); }
  void OnToggleRarityUC(bool bOn) { Set(&UserData_EnhanceSettings::SetRarityUC, bOn); }
  void OnToggleRarityC(bool bOn) { Set(&UserData_EnhanceSettings::SetRarityC, bOn); }
  void OnToggleOnlyPudding(bool bOn) { Set(&UserData_EnhanceSettings::SetOnlyPudding, bOn); }
  void OnToggleOnlyExp0(bool bOn) { Set(&UserData_EnhanceSettings::SetOnlyExp0, bOn); }

 private:
  // Static, because the panel holds no copy of the settings and looks them up at each change.
  static void Set(void (UserData_EnhanceSettings::*setting)(bool), bool bOn);
  static void SetToggle(const Ref<Toggle>& toggle, bool bOn);
  void ApplyData();

  Ref<Toggle> m_rarityLE, m_rarityUR, m_raritySR, m_rarityR, m_rarityUC, m_rarityC, m_onlyPudding, m_onlyExp0;
  SCENE_FIELDS(BehaviourEx, m_rarityLE, m_rarityUR, m_raritySR, m_rarityR, m_rarityUC, m_rarityC, m_onlyPudding,
               m_onlyExp0)
  SCENE_HANDLERS(OnClickReset, OnClickConfirm, OnToggleRarityLE, OnToggleRarityUR, OnToggleRaritySR, OnToggleRarityR,
                 OnToggleRarityUC, OnToggleRarityC, OnToggleOnlyPudding, OnToggleOnlyExp0)
};
