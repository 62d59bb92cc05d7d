#pragma once

#include "framework/pages/PageBase.h"
#include "util/Delegate.h"

class InGameBattleManager;
class UserData_BattleBase;

// Shows the battle that the player has chosen, and then its result. It leads back to the page before.
class PageInGame : public PageBase {
 public:
  // What the result window offers.
  const Action& resultExit() const { return m_resultExit; }
  const Action& resultNextStage() const { return m_resultNextStage; }
  const Action& resultRetry() const { return m_resultRetry; }
  void ReplayStart();

  void SetArgs(const PageOpenArgs& args) override;
  void Awake() override;
  void OnDestroy() override;

 protected:
  void SetPrevPage(PageBase* prevPage) override;
  void onLoadingDone() override;

 private:
  void Preload(const UserData_BattleBase* stage);
  void OnInGameFinish();

  Ref<InGameBattleManager> m_inGameManager;
  Ref<UILinkerWindow> m_resultWindowNormal, m_resultWindowExplore, m_resultWindowArena;
  Ref<UILinkerWindow> m_resultWindow;  // the one for this battle
  Action m_resultExit, m_resultNextStage, m_resultRetry;
  SCENE_FIELDS(PageBase, m_inGameManager, m_resultWindowNormal, m_resultWindowExplore, m_resultWindowArena)
};
