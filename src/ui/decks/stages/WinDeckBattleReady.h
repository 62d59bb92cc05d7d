#pragma once

#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/common/MenuPages.h"
#include "ui/decks/info/WinDeck.h"

class UIDeckUserInfo;
class UIStageArena;
class UIStageBase;
class UIStageExplore;

// The last window before a battle: the player's decks on one side, whom he meets on the other, and the button.
class WinDeckBattleReady : public WinDeckBase, public IWinBattleSub {
 public:
  void OnClickBattleStart(Ref<UILinkerByGUID> linker) override;
  void OnClickArena5BattleStart();
  void OnClickRefeshArena();
  void OnToggleRandomArenaEnemy(bool bOn);
  void OnToggleComplete(bool bOn);
  void OnClickEditDeck(Ref<UILinkerByGUID> linker);
  void OnClickEditArenaDefDeck(Ref<UILinkerByGUID> linker);
  void OnClickDeckListPopup();
  void OnClickDeckList();

  void Recv_Rpy_Game_Start();
  void Recv_Rpy_Game_Finish();
  void Recv_Rpy_Arena_Continuous_Start();
  void Recv_Rpy_Arena_Info();
  void Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) override;
  void Recv_Rpy_DeckSkillSet() override;

  int helpPID() const override { return m_helpPID; }
  bool OnBackKey() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void SetStage();
  void ShowEnemies();
  void ListenToEnemyDecks(bool bListen);
  void setCurrDeckData(int idxDeck, const MyDeckRef& deck);
  void ShowTitle(const char* sprite);

  Ref<UITextConverter> m_stageName;
  Ref<UIStageExplore> m_stageExplore;
  Ref<UIStageArena> m_stageArena;
  Ref<UIStageBase> m_uiStage;  // the one for this battle
  Ref<Toggle> m_tglComplete, m_tglArenaRandomEnemy;
  Ref<UIDeckScrollContentEnemy> m_enmemyDeckScroll;
  Ref<UIDeckUserInfo> m_playerTopInfo, m_enemyTopInfo;
  std::vector<Ref<SceneObject>> m_arenaOnlyObject;
  Ref<Button> m_btnRefreshArenaEnemy;
  int m_towerOfGodDifficulty = 0;
  int m_helpPID = 0;
  SCENE_FIELDS(WinDeckBase, m_stageName, m_stageExplore, m_stageArena, m_tglComplete, m_tglArenaRandomEnemy,
               m_enmemyDeckScroll, m_playerTopInfo, m_enemyTopInfo, m_arenaOnlyObject, m_btnRefreshArenaEnemy)
  SCENE_HANDLERS(OnClickArena5BattleStart, OnClickRefeshArena, OnToggleRandomArenaEnemy, OnToggleComplete,
                 OnClickEditDeck, OnClickEditArenaDefDeck, OnClickDeckListPopup, OnClickDeckList, Recv_Rpy_Game_Start,
                 Recv_Rpy_Game_Finish, Recv_Rpy_Arena_Continuous_Start, Recv_Rpy_Arena_Info)
};
