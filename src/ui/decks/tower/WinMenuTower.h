#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"

class UIScrollCell;
class UIStarConditionList;
class UITowerCell;
class UserData_TowerStage;
struct UserData_TowerofGod_Info;

// The tower: all its floors, the highest on top, and what there is to know about one of them.
class WinMenuTower : public WinMenuPageCloudbarqueBase {
 public:
  void OnClickBattleStart(Ref<UILinkerByGUID> linker);
  void Recv_Rpy_TowerofGod_Info() { Refresh(); }
  int helpPID() const override { return 401; }

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  using FloorRef = std::shared_ptr<UserData_TowerofGod_Info>;

  void Refresh();
  void SetFloorContents();
  void ShowRecord();
  void ShowWhetherOpen();
  void OnSelectTower(UITowerCell& cell);
  void RefreshTowerCell(UIScrollCell& cell, int idx);
  void RefreshRewardCell(UIScrollCell& cell, int idx);

  Ref<UIScrollContent> m_floorScroll, m_rewardInfoScroll;
  Ref<Text> m_txtCurrentDifficulty, m_txtFloorMasterName, m_txtFloorMasterUnion, m_txtFloorMasterClearDifficulty,
      m_txtFloorMasterTurn, m_txtRemainCount;
  Ref<UITextConverter> m_rewardTitle;
  Ref<UIStarConditionList> m_scrollConditionList;
  Ref<ButtonEx> m_button;
  Ref<UITowerCell> m_preCell;  // the one that stands out
  FloorRef m_selectTowerInfo;
  std::shared_ptr<UserData_TowerStage> m_battleStage;
  int m_currentFloor = 0, m_reaminTryCount = 0;
  SCENE_FIELDS(WinMenuPageCloudbarqueBase, m_floorScroll, m_rewardInfoScroll, m_txtCurrentDifficulty,
               m_txtFloorMasterName, m_txtFloorMasterUnion, m_txtFloorMasterClearDifficulty, m_txtFloorMasterTurn,
               m_txtRemainCount, m_rewardTitle, m_scrollConditionList, m_button)
  SCENE_HANDLERS(OnClickBattleStart, Recv_Rpy_TowerofGod_Info)
};
