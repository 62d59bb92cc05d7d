#pragma once

#include <memory>
#include <vector>

#include "ui/common/LaterWindows.h"
#include "ui/common/MenuPages.h"
#include "ui/summons/Forward.h"

// Where the player summons cards.
class WinMenuSummonGacha : public WinMenuPageCloudbarqueBase, public ISummonMenu {
 public:
  std::shared_ptr<UserData_ChestGroup> openedChestGroupData() const override;
  int helpPID() const override { return openedChestGroupData() ? 3 : 2; }
  bool OnBackKey() override;

  void Recv_Rpy_Gacha_List();
  void RecvSummonGachaResult(const std::vector<UserData_RecvGachaCard>& cards, bool isTutorial);

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;
  void onRestoreFocus() override;

 private:
  void ShowOffers(int groupId);

  Ref<UISummonGachaContentsMain> m_gachaMain;
  bool m_requireSetData = false;  // offers have come while he looked at who had
  bool m_firstOpen = false;       // until the first ones have come
  bool m_getURCard = false;       // he has something to be happy about
  SCENE_FIELDS(WinMenuPageCloudbarqueBase, m_gachaMain)
  SCENE_HANDLERS(Recv_Rpy_Gacha_List, RecvSummonGachaResult)
};
