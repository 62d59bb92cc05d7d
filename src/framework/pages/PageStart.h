#pragma once

#include "framework/pages/PageBase.h"

// The game's name before the sky. The back key asks whether to leave.
class PageStart : public PageBase {
 protected:
  void doBackKey() override;

 private:
  SCENE_FIELDS(PageBase)
};
