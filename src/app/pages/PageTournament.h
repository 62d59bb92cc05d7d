#pragma once

#include "framework/pages/PageBase.h"

// Stands behind the windows of tournaments.
class PageTournament : public PageBase {
  SCENE_FIELDS(PageBase)
};
