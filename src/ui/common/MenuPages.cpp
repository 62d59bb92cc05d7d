/*
 * Two bases for menu pages. One decides whether a page's opening sound is heard; the other closes
 * leftover battle windows when it gets its arguments and releases the battle data when it closes.
 */
#include "ui/common/MenuPages.h"

#include "data/NavigationTable.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"

REGISTER_SCENE_CLASS(WinMenuPageCloudbarqueBase)
REGISTER_SCENE_CLASS(WinMenuWithBattleDataBase)

void WinMenuPageCloudbarqueBase::PlayWindowOpenSound() {
  if (!m_winOpenSoundLinker || EventCheckSystem::IsNavigationPlaying()) return;
  // The step is only peeked at, not taken. One that leads to another window doesn't silence this
  // one.
  const MasterData_NavigationData* next = UserData_Account::PeekNavigationStepQueue();
  if (!next || next->locationType != winTag) m_winOpenSoundLinker->Play();
}

void WinMenuWithBattleDataBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMenuPageCloudbarqueBase::onSetOpenArgs(args, bOnRestorePage);
  WindowManager::CloseSortOfWindows<IWinBattleSub>();
}

void WinMenuWithBattleDataBase::onClosed() {
  BattleData::Release();
  WinMenuPageCloudbarqueBase::onClosed();
}
