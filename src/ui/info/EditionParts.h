#pragma once

#include "framework/windows/ReceiverOnInstantiateEvent.h"

// Parts of a window that not every edition of the game has. Templates switch them off; this edition shows them.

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
