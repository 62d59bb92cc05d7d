#pragma once

#include "ui/lobby/MenuPages.h"

// What can be done with cards.
class WinMenuCard : public WinMenuPageCloudbarqueBase {
 public:
  int helpPID() const override { return 10; }
  void OnClickDeckList();

 private:
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
  SCENE_HANDLERS(OnClickDeckList)
};

// How cards grow.
class WinMenuCraft : public WinMenuPageCloudbarqueBase {
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
};
