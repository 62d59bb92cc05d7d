/*
 * The popup with a material's places. Stages are opened directly through GoTo, while the arena and
 * the dungeons open when their reply is received.
 */
#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/core/Routine.h"

class UIItemStandard;
class UIMtrlItemPosList;
class UIObjectInstanceMaker;
class UserData_ExploreCampaignStage;

// Where a material can be found, and the way there.
class WinMtrlItemPosInfoPopup : public WinPopupBase {
 public:
  // Static, like the routine behind it, so neither depends on a popup that may be closed
  // meanwhile.
  static void GoTo(const std::shared_ptr<UserData_ExploreCampaignStage>& stage);

  void Recv_Rpy_Arena_Info() { LeaveFor("WinDeckBattleReady"); }
  void Recv_Rpy_LimitDungeon_Info() { LeaveFor("WinLimitDungeon"); }

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  // Takes the pointer by value: the routine outlasts the call, and a reference could dangle after
  // the first wait.
  static Routine OpenStage(std::shared_ptr<UserData_ExploreCampaignStage> stage);
  static void LeaveFor(const char* window);

  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItemStandard> m_uiItem;
  Ref<UIMtrlItemPosList> m_itemPosList;
  Ref<SceneObject> m_text;  // seen when nobody knows a place
  SCENE_FIELDS(WinPopupBase, m_itemMaker, m_itemPosList, m_text)
  SCENE_HANDLERS(Recv_Rpy_Arena_Info, Recv_Rpy_LimitDungeon_Info)
};
