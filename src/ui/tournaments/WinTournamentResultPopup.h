#pragma once

#include "framework/windows/WinKinds.h"
#include "net/records/Tournament.h"

struct WinTournamentResultPopupOpenParam : IWinOpenParam {
  WinTournamentResultPopupOpenParam(int myLastStep, ETOURNAMENT_READY_STATE readyState)
      : m_myLastStep(myLastStep), m_readyState(readyState) {}

  int m_myLastStep;
  ETOURNAMENT_READY_STATE m_readyState;
};

// The player's tournament is over: he has won it, or how far he has come.
class WinTournamentResultPopup : public WinPopupBase {
 public:
  static std::string GetTournamentResultDesc(bool bWin, int step);

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<Text> m_txtPreStep, m_txtResultDesc;
  Ref<SceneObject> m_defeat, m_Thophy1, m_Thophy2;
  SCENE_FIELDS(WinPopupBase, m_txtPreStep, m_defeat, m_Thophy1, m_Thophy2, m_txtResultDesc)
};
