#pragma once

#include "app/open/BattleWindows.h"
#include "framework/messages/WaitScreen.h"
#include "framework/windows/Forward.h"
#include "model/battles/UserData_Battle.h"

class UIBattleResultFlash;
class UIDeckScrollContentEnemy;

// What stands between the player's deck and a battle of one kind. From the button on it asks the server, fights, tells
// how it went, and shows the battle, or only its result when the player doesn't want to watch.
class UIStageBase : public BehaviourEx {
 public:
  using StageRef = std::shared_ptr<UserData_BattleBase>;
  using FnRetry = WinBattleResultOpenParam::FnRetry;

  // False for battles of another kind.
  virtual bool SetData(const StageRef& battleStage, UIDeckScrollContentEnemy* enemyDecks) = 0;
  virtual bool isHideEnemyInfo() const { return false; }
  virtual void OnRestoreFocus() {}
  virtual bool OnBackKey() { return true; }  // false when it has used the key itself

  void OnClickBattleStart(Ref<UILinkerByGUID> ingameLinker, FnRetry fnRetry);
  void RecvStartPacket();
  void RecvFinishPacket();

  void OnDisable() override;

 protected:
  virtual void SendStartPacket() = 0;
  virtual bool SendFinishPacket(const BattlePlayData& playData) = 0;  // false when it can't be told
  virtual void OnBattleCompleteByPlayStart();
  void FollowResultLinker(const std::shared_ptr<WinBattleResultOpenParam>& result);

  // What the result of a battle that was shown leads to. By then this panel may be gone.
  struct ResultActions {
    void (*exit)() = nullptr;
    void (*nextStage)() = nullptr;
  };
  ResultActions m_resultActions;

 private:
  Routine CalcBattlePlayData();
  void OnFadedOut();
  void OnBattlePlayDataCalcDone();
  void OpenResultWindow();
  PageOpenArgs InGamePageArgs() const;

  Ref<UILinkerWindow> m_winResultLinker;
  Ref<UIBattleResultFlash> m_battleResultFlash;
  Ref<UILinkerByGUID> m_inGameLinker;
  FnRetry m_fnRetry;
  std::unique_ptr<WaitScreen> m_waitInTheDark;
  SCENE_FIELDS(BehaviourEx, m_winResultLinker)
};
