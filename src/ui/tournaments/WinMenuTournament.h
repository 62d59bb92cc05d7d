/*
 * Declares the page that shows tournaments under two tabs. Both the tab handlers and AskForTab end
 * in ChooseTab, which stores the tab and sends the request, and the replies come in through the
 * Recv methods.
 */
#pragma once

#include "net/records/Tournament.h"
#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"

class UITournamentList;

// All tournaments: the official ones, and those that players have made.
class WinMenuTournament : public WinMenuPageCloudbarqueBase {
 public:
  void OnClick_TournamnetOfficialTab(bool isOn);
  void OnClick_TournamnetUserTab(bool isOn);

  // Replies are listed in SCENE_HANDLERS below; the tab handlers aren't, as onCreated attaches
  // them in code.
  void Recv_Rpy_Tournament_List();
  void Recv_Rpy_Tournament_Join();
  void Recv_Rpy_Tournament_Simple_Info();
  void Recv_Rpy_Tournament_Info();
  void Recv_Rpy_Tournament_Reward_Info();

  int helpPID() const override { return 601; }
  bool OnBackKey() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void ChooseTab(ETOURNAMENT_TYPE tab);
  void AskForTab();

  // AskForTab uses the ETOURNAMENT_TYPE value as the index, so the order must follow that enum.
  std::vector<Ref<Toggle>> m_modeToggles;  // official, players'
  Ref<UITournamentList> m_tournamentList;
  bool m_requestTournamentPacket = false;  // he has been away: whatever comes to the front asks anew
  ETOURNAMENT_TYPE m_currentTournamentTab = ETOURNAMENT_TYPE_GM;
  SCENE_FIELDS(WinMenuPageCloudbarqueBase, m_modeToggles, m_tournamentList)
  SCENE_HANDLERS(Recv_Rpy_Tournament_List, Recv_Rpy_Tournament_Join, Recv_Rpy_Tournament_Simple_Info,
                 Recv_Rpy_Tournament_Info, Recv_Rpy_Tournament_Reward_Info)
};
