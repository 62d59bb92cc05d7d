#pragma once

#include <string>
#include <vector>

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

// What the window is opened with in which the player picks one of several texts. All texts are given by their ids.
struct WinFilterListOpenParam : IWinOpenParam {
  WinFilterListOpenParam(std::vector<std::string> texts, int idxSelected, Delegate<void(int)> fnConfirm,
                         std::string title = "UI00015")
      : idTitle(std::move(title)),
        textArray(std::move(texts)),
        selectedIndex(idxSelected),
        onConfirm(std::move(fnConfirm)) {}

  std::string idTitle;
  std::vector<std::string> textArray;
  int selectedIndex;
  Delegate<void(int)> onConfirm;
};
