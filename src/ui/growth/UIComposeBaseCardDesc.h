#pragma once

#include "framework/texts/Forward.h"
#include "ui/widgets/UICardRarity.h"
#include "util/TextArg.h"

class UserData_ComposeBase;

// Beside the card that is to grow: which one it is, and how often its limit can still be broken. Each page adds what
// would become of it.
class UIComposeBaseCardDesc : public BehaviourEx {
 public:
  // Both with a card.
  void SetData(const UserData_ComposeBase& data);
  void RefreshLimitBreakRemainCount(const UserData_ComposeBase& data);

 protected:
  virtual void onSetData(const UserData_ComposeBase&) {}
  virtual TextArg GetLimitBreakRemainCount(const UserData_ComposeBase& data) const;

 private:
  Ref<UICardRarity> m_rarity;
  Ref<UITextConverter> m_cardName, m_limitBreakRemainCount;
  SCENE_FIELDS(BehaviourEx, m_rarity, m_cardName, m_limitBreakRemainCount)
};
