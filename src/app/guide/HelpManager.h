#pragma once

#include "framework/tutorial/EventCheckSystem.h"

// Opens the help that belongs to a window.
class HelpManager : public HelpManagerBase {
 protected:
  void openHelpBox(int helpPID) override;

 private:
  SCENE_FIELDS(HelpManagerBase)
};
