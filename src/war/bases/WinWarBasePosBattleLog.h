#pragma once

#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/WarBattle.h"

// The battles that there have been for a base, or those of the player. It shows itself when it knows them.
class WinWarBasePosBattleLog : public WinPopupBase {
 public:
  void Recv_Rpy_War_BasePos_BattleLog(const Rpy_War_BasePos_BattleLog& rpy);
  void Recv_Rpy_War_MyBattle_Log(const Rpy_War_MyBattle_Log& rpy);

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void SetLogData();

  Ref<UIScrollContent> m_scrollContent;
  std::vector<TWar_BasePos_BattleLog> m_lstwarBattleLog;
  bool m_isCountryMatch = false;
  SCENE_FIELDS(WinPopupBase, m_scrollContent)
  SCENE_HANDLERS(Recv_Rpy_War_BasePos_BattleLog, Recv_Rpy_War_MyBattle_Log)
};
