#pragma once

#include "data/StageTables.h"
#include "framework/messages/ToastMsg.h"
#include "framework/texts/MasterTable_TextBase.h"

// Whether the player's ship has the level for a stage. He is told when it hasn't.
inline bool IsShipReadyFor(const MasterData_Stage& stage) {
  if (stage.IsRequiredLevelStage()) return true;
  ToastMsg::OpenToastMessage(MasterTable_TextBase::GetText("EXPL000106", {stage.Required_Level}));
  return false;
}
