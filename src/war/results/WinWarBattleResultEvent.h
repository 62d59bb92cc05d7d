#pragma once

#include <vector>

#include "framework/windows/WinKinds.h"
#include "net/records/WarBattle.h"

class UIBattleResultPanelUser;
class UIWarBattleVSPanel;

// Shows the player's battles for bases as they went: who met, then fight after fight, and what each of them brought.
class WinWarBattleResultEvent : public WinPopupBase {
 public:
  void OnClickCloseBtn();  // on to the next battle

  // From the fights.
  void AddWarPoint(bool isAtk, int points);
  void ShowListEffectShot();

  void Awake() override;
  void OnEnable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  using Battle = _TWar_Battle_Result_Directing;

  static std::vector<Battle> MakeTestBattle();
  static void SetPreUI(bool onoff);
  const Battle* CurrentBattle() const;

  void StartShow(bool isFirst);
  Routine ShowBattle(bool isFirst);
  void ShowVSEffect(bool isShown);
  void InitData();
  void CreateItem();
  Routine MakeRoom();
  bool MoveItems();
  void ResetBattle();

  // Effects begin anew when their objects are shown.
  Ref<SceneObject> m_StartEffect, m_VSEffect, m_SmokeEffect, m_ListShotEffect, m_efx_PointDef, m_efx_PointAtk;
  Ref<UIWarBattleVSPanel> m_VSPanel;
  Ref<SceneObject> m_BattlePanel, m_BattleItemTemplate, m_BattleItemSlot, m_CloseBtn;
  Ref<UIBattleResultPanelUser> m_AtkUser, m_DefUser;
  float m_battleDelay = 1;  // in seconds, as the others: until the next fight
  float m_StartEffectSec = 2, m_VSEffectSec = 3, m_SmokeStartSec = 2;

  std::vector<Battle> m_lstBattleResultDirecting;
  size_t m_curResultIdx = 0;
  std::vector<Ref<SceneObject>> m_battleItemList;  // of the battle that is shown; the newest stands on top
  RoutineHandle m_show, m_moving;
  SCENE_FIELDS(WinPopupBase, m_StartEffect, m_VSEffect, m_SmokeEffect, m_ListShotEffect, m_efx_PointDef, m_efx_PointAtk,
               m_VSPanel, m_BattlePanel, m_BattleItemTemplate, m_BattleItemSlot, m_CloseBtn, m_AtkUser, m_DefUser,
               m_battleDelay, m_StartEffectSec, m_VSEffectSec, m_SmokeStartSec)
  SCENE_HANDLERS(OnClickCloseBtn)
};
