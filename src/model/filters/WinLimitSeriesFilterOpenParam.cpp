/*
 * Builds the window's parameter from the packs a war excludes; onAccept stays empty, since only
 * two arguments are passed on.
 */
#include "model/filters/WinLimitSeriesFilterOpenParam.h"

#include "model/war/UserData_War.h"

std::shared_ptr<WinLimitSeriesFilterOpenParam> WinLimitSeriesFilterOpenParam::CreateWarLimitSeriesOpenParam(
    int64_t warUID, bool bWriteMode) {
  const UserData_War::WarRef war = UserData_War::GetWarInfo(warUID);
  return war ? std::make_shared<WinLimitSeriesFilterOpenParam>(war->GetLimitCardPack(), bWriteMode) : nullptr;
}
