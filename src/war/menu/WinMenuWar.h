#pragma once

#include "app/open/ContestWindows.h"
#include "framework/base/FirstMoment.h"
#include "framework/windows/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"

class UIMenuCountryWar;
class UIMenuWarInfo;
class UIMenuWarList;

// The wars that there are, between nations and between teams: the player joins one here, goes to its map, and sees how
// it has ended.
class WinMenuWar : public WinPageBase {
 public:
  using ToggleType = WinMenuWarOpenParam::ToggleType;

  // Of the one that is open.
  static void InitToggle();
  static int64_t GetCurrentWarUID();  // that the player looks at; -1 for none

  void OnClickDisableToggle();

  void Recv_Rpy_War_List();
  void Recv_Rpy_War_Finish_Result();
  void Recv_Rpy_War_Nation_Match_Join_Check(uint8_t result);

  int helpPID() const override { return 801; }
  void OnDestroy() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRefresh() override;
  void onClosed() override;

 private:
  void onInitToggle();
  void TurnOn(ToggleType tab);
  void StopTime();

  std::vector<Ref<Toggle>> m_toggles;  // by ToggleType
  Ref<UIMenuWarList> m_uiWarList;
  Ref<UIMenuCountryWar> m_uiCountryWar;
  Ref<UILinkerWindow> m_linkerWinWarResult;
  Ref<UIMenuWarInfo> m_uiWarInfo;
  Ref<SceneObject> m_btnCountryWar;  // over its tab while the nations are at peace
  Ref<SceneObject> contents;
  bool eventTest = false;  // shows how results of battles look, and nothing else
  bool m_initToggle = false;
  FirstMoment m_nextState;
  SCENE_FIELDS(WinPageBase, m_toggles, m_uiWarList, m_uiCountryWar, m_linkerWinWarResult, m_uiWarInfo, m_btnCountryWar,
               contents, eventTest)
  SCENE_HANDLERS(OnClickDisableToggle, Recv_Rpy_War_List, Recv_Rpy_War_Finish_Result,
                 Recv_Rpy_War_Nation_Match_Join_Check)
};
