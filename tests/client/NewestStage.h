#pragma once

#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "support/GamePlayer.h"

// Stages in a list have the same name. While it is shown, the last one that is open gets another: "Newest".
inline void NameNewestStage(GamePlayer& game) {
  if (!game.Sees("Chapter/Content")) return;
  auto& list = game.Get<UIScrollContent>("Chapter/Content");
  const auto stages = UserData_Account::GetChapterStageList(1)->Item(0);
  list.IterateCells([](UIScrollCell& cell) { cell.Owner().SetName("Stage"); }, eInactive::Include);
  if (auto* last = list.GetScrollCell(stages->GetLastOpenedStageIndex(), eOutOfView::LeaveThere))
    last->Owner().SetName("Newest");
}
