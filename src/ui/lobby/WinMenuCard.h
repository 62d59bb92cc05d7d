#pragma once

#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"

// What can be done with cards.
class WinMenuCard : public WinMenuPageCloudbarqueBase {
 public:
  int helpPID() const override { return 10; }
  void OnClickDeckList();
  static void SetButtonEnable(Selectable* button, bool bEnable);  // null: nothing

 private:
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
  SCENE_HANDLERS(OnClickDeckList)
};

// How cards grow.
class WinMenuCraft : public WinMenuPageCloudbarqueBase {
  SCENE_FIELDS(WinMenuPageCloudbarqueBase)
};

// What becomes another card, and where to find it.
class WinCardAlchemy : public WinPageBase {
  SCENE_FIELDS(WinPageBase)
};
