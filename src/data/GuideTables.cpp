/*
 * Draws a random image or tip for the loading screen, or null from an empty table.
 */
#include "data/GuideTables.h"

#include "util/PickIndex.h"

const MasterData_LoadingImage* MasterTable_LoadingImage::GetRandomData() {
  const auto images = GetAsDataList();
  return images.empty() ? nullptr : images[PickIndex(images.size())];
}

const MasterData_LoadingTip* MasterTable_LoadingTip::GetRandomData() {
  // Indices start at 0, keys at 1: of five tips, index 4 is key 5.
  return Count() == 0 ? nullptr : GetData(1 + static_cast<int>(PickIndex(static_cast<size_t>(Count()))));
}
