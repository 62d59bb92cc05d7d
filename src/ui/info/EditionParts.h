#pragma once

#include <memory>
#include <string>

#include "framework/windows/ReceiverOnInstantiateEvent.h"

class UserData_Card;

// Parts of a window that not every edition of the game has. Templates switch them off; this edition shows those that
// are for players.

// Where cards speak.
class UIVoicePlayActivator : public ReceiverOnInstantiateEvent {
 public:
  void OnInstantiate() override { SetActive(true); }

 private:
  SCENE_FIELDS(ReceiverOnInstantiateEvent)
};

// What came with the Japanese edition.
class UIJapanVersionOnly : public ReceiverOnInstantiateEvent {
 public:
  void OnInstantiate() override { SetActive(true); }

 private:
  SCENE_FIELDS(ReceiverOnInstantiateEvent)
};

// Where developers give the shown card another level. Players can't: it hides as soon as there is a card, and sends
// nothing.
class UICheatCardLevelSender : public BehaviourEx {
 public:
  void SetInfo(const std::shared_ptr<UserData_Card>&) { SetActive(false); }
  void OnEndEditLevel(std::string) {}
  void OnClickSend() {}

 private:
  SCENE_FIELDS(BehaviourEx)
  SCENE_HANDLERS(OnEndEditLevel, OnClickSend)
};
