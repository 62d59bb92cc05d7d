#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Forward.h"

class UserData_EnhanceSettings;

// Which cards the game may choose when it chooses for the player. A panel of the page.
class WinCardEnhanceSettings : public BehaviourEx {
 public:
  void Open();
  bool OnBackKey();  // true when it was open, and has closed

  void OnClickReset();
  void OnClickConfirm();
#define ENHANCE_SETTINGS(SETTING)   \
  SETTING(RarityLE, rarityLE)       \
  SETTING(RarityUR, rarityUR)       \
  SETTING(RaritySR, raritySR)       \
  SETTING(RarityR, rarityR)         \
  SETTING(RarityUC, rarityUC)       \
  SETTING(RarityC, rarityC)         \
  SETTING(OnlyPudding, onlyPudding) \
  SETTING(OnlyExp0, onlyExp0)
#define SETTING(Name, member) void OnToggle##Name(bool bOn);
  ENHANCE_SETTINGS(SETTING)
#undef SETTING

 private:
  void ApplyData();

#define SETTING(Name, member) Ref<Toggle> m_##member;
  ENHANCE_SETTINGS(SETTING)
#undef SETTING
  SCENE_FIELDS(BehaviourEx, m_rarityLE, m_rarityUR, m_raritySR, m_rarityR, m_rarityUC, m_rarityC, m_onlyPudding,
               m_onlyExp0)
  SCENE_HANDLERS(OnClickReset, OnClickConfirm, OnToggleRarityLE, OnToggleRarityUR, OnToggleRaritySR, OnToggleRarityR,
                 OnToggleRarityUC, OnToggleRarityC, OnToggleOnlyPudding, OnToggleOnlyExp0)
};
