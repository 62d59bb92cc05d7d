#pragma once

#include <memory>

#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class UICardRarity;
class UICheatCardLevelSender;
class UserData_Card;
class UserData_MyCard;

// Base of the windows that tell about one card: who it is, how rare, and whether the player has locked it. Opened
// without a card, they show the last one again.
class WinCardInfoBase : public WinPopupBase {
 public:
  void Recv_Rpy_Card_Lock(std::shared_ptr<UserData_MyCard> card);

  void OnDestroy() override;

 protected:
  virtual void RefreshLockInfo();
  virtual void OnCardLockStateChanged(const std::shared_ptr<UserData_MyCard>&) {}
  virtual void ApplyCardData();
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

  const std::shared_ptr<UserData_Card>& cardData() const { return m_cardData; }
  std::shared_ptr<UserData_MyCard> myCard() const;  // null for anything but one copy that the player owns

 private:
  Ref<ImageEx> m_cardType;
  Ref<UICardRarity> m_rarity;
  Ref<UITextConverter> m_txtCardName;
  Ref<SceneObject> m_objLock;
  Ref<ImageEx> m_imgLock;
  Ref<UICheatCardLevelSender> m_cheatLevelSender;
  std::shared_ptr<UserData_Card> m_cardData;
  SCENE_FIELDS(WinPopupBase, m_cardType, m_rarity, m_txtCardName, m_objLock, m_imgLock, m_cheatLevelSender)
  SCENE_HANDLERS(Recv_Rpy_Card_Lock)
};
