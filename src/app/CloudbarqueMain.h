#pragma once

#include "framework/pages/AppMain.h"

// The game's main controller, alive from the first frame to the last.
class CloudbarqueMain : public AppMain {
 public:
  static void PreloadMasterTables();

 protected:
  void onAwake() override;
  void OnDestroy() override;

 private:
  SCENE_FIELDS(AppMain)
};
