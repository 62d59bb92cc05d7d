/*
 * Keeps the on/off filters for choosing material cards, each written to the player's preferences
 * as soon as it is set and read back on construction. One list of rows is expanded three times, so
 * a new row yields its accessors, its reset and its field, and needs a matching Save and Load in
 * PlayerPrefManager.
 */
#pragma once

#include "model/account/PlayerPrefManager.h"

// Which cards the game may choose as material. What is changed here holds from then on.
class UserData_EnhanceSettings {
 public:
#define SETTING(Name, member, isOn)                  \
  bool member() const { return m_##member; }         \
  void Set##Name(bool value) {                       \
    m_##member = value;                              \
    PlayerPrefManager::SaveCardEnhance##Name(value); \
  }
#define SETTINGS(SETTING)                  \
  SETTING(RarityLE, rarityLE, true)        \
  SETTING(RarityUR, rarityUR, true)        \
  SETTING(RaritySR, raritySR, true)        \
  SETTING(RarityR, rarityR, true)          \
  SETTING(RarityUC, rarityUC, true)        \
  SETTING(RarityC, rarityC, true)          \
  SETTING(OnlyPudding, onlyPudding, false) \
  SETTING(OnlyExp0, onlyExp0, false)
  SETTINGS(SETTING)
#undef SETTING

  void Reset() {
// Goes through the setters, so the defaults are saved too and replace what the player had chosen.
#define SETTING(Name, member, isOn) Set##Name(isOn);
    SETTINGS(SETTING)
#undef SETTING
  }

 private:
#define SETTING(Name, member, isOn) bool m_##member = PlayerPrefManager::LoadCardEnhance##Name(!(isOn));
  SETTINGS(SETTING)
#undef SETTING
#undef SETTINGS
};
