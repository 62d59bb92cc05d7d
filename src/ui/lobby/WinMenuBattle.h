#pragma once

#include "framework/windows/UILinkerByGUID.h"
#include "ui/common/MenuPages.h"

// Where the player chooses whom to fight: others in the arena, or everybody in a tournament.
class WinMenuBattle : public WinMenuWithBattleDataBase {
 public:
  int helpPID() const override { return 5; }

  void OpenArenaBattleReady();  // the server has told whom he meets
  void OnClickArena();
  void OnClickTournament();

 private:
  Ref<UILinkerWindow> m_arenaWinLinker, m_tournamentWinLinker;
  SCENE_FIELDS(WinMenuWithBattleDataBase, m_arenaWinLinker, m_tournamentWinLinker)
  SCENE_HANDLERS(OpenArenaBattleReady, OnClickArena, OnClickTournament)
};
