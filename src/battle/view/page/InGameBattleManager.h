#pragma once

#include "app/guide/GuidedScenes.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/view/stage/BattleInGameData.h"
#include "framework/base/BehaviourEx.h"
#include "framework/windows/Forward.h"
#include "model/battles/BattlePlayData.h"

class BattleCardObj;
class BgmSoundLinkerBase;
class InGameStage;
class UIBattleResultFlash;
class UIBattleRoundFlash;
class UIBattleSpecialSkillFlash;
class UIBattleStartFlash;
class UIBattleTurnFlash;
class UIInGameMain;

// Directs a battle that has been fought: goes through its log step by step, has each shown on the stage, and waits in
// between. The player can hold it, hurry it, and jump to any turn.
class InGameBattleManager : public BehaviourEx, public IBattleLogPlayBlockPlayer, public IGuidedBattle {
 public:
  using BattleRef = std::shared_ptr<BattlePlayData>;

  // Everything that is needed goes into the loading queue. The battle may be null, or come later.
  void Preload(const BattleRef& playData, UILinkerWindow* winResultLinker);
  void PreloadStageAndUI(UILinkerWindow* winResultLinker);
  void LoadBattleCards(const BattleRef& playData);
  void OnLoadingDone(Action fnInGameFinish);  // called before the result is opened
  void PlayStart();
  void ReplayStart();
  void ForceRemoveAllCardObjs();

  const BattleRef& battlePlayData() const { return m_battlePlayData; }
  InGameStage* inGameStage() const { return m_battleStage.Get(); }
  int currRound() const { return m_currRound; }
  int currTurn() const override { return m_currTurn; }  // 0: the board as the round began
  bool isTurnPlaying() const { return m_currTurn < m_turnCount; }
  bool isTutorialPlay() const { return m_battlePlayData && m_battlePlayData->isTutorialPlay(); }
  bool isPaused() const { return m_isPaused; }
  std::string GetBattleLogText(int idxLogData) const;
  BattleCardObj* GetBattleCardObjByPID(int pid) const;

  // The controls.
  void OnTogglePause(bool isPaused);
  void SetPause(bool isPaused);
  void OnOpenCardInfo() { SetPause(true); }
  void OnClickPrevRound();
  void OnClickNextRound();
  void OnClickPrevTurn();
  void OnClickNextTurn();
  void OnClickSkip();

  // Tutorials.
  void EnableSpeedButton() override;
  void SetFocusEfx(int cardPID, bool enable) override;
  // Something has happened that a lesson may wait for. True when one goes on; its story holds the battle.
  bool CheckInGameEvent(int cardPID, bool bFinish);

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

  // What the log has shown, in its order. Each answers the seconds to wait.
  IBattleCardObj* GetBattleCardObj(const BattleCard* card) override;
  void PB_SetBattleLogTextCount(const BattleRoundLogList& logList, int idxFirst, int count) override;
  void PB_SetStatLogDecTurn(const BattlePlayTargetCardEffectStatLogDecTurn& data) override;
  void PB_SetStatLogEnd(const BattlePlayTargetCardEffectStatLogEnd& data) override;
  float PB_PlayFlashTurn(const BattlePlayTurn& turn, bool& bAllowScaledTime) override;
  float PB_PlayFlashPhase(const BattlePlayPhase& phase, bool& bAllowScaledTime) override;
  float PB_SetActCardBegin(const BattlePlayActCard& act, bool& bAllowScaledTime) override;
  float PB_SetActCardConfuseBegin(const BattlePlayActCard& act, bool& bAllowScaledTime) override;
  float PB_SetActCardEnd(const BattlePlayActCard& act, bool& bAllowScaledTime) override;
  float PB_SetCounterAttackEnd(const BattleCard* actCard, bool& bAllowScaledTime) override;
  float PB_SetCardActNone(const BattleCard* actCard, bool bDisableAction, bool& bAllowScaledTime) override;
  float PB_ShowSpecialSkillFlashStart(const BattlePlayActCardSkillFuncBase& act, bool& bAllowScaledTime) override;
  float PB_ShowSpecialSkillFlashEnd(const BattlePlayActCardSkillFuncBase& act, bool& bAllowScaledTime) override;
  float PB_MoveCardToCellForAct(const BattleCard* actCard, int idxCell, bool& bAllowScaledTime) override;
  float PB_ShowTargetCellEffectOn(const BattleCard* actCard, const IBattlePlayCardSkillTarget& target,
                                  bool& bAllowScaledTime) override;
  float PB_ShowDeckSkillEffect(const BattlePlayDeckSkillBase& deckSkill, bool& bAllowScaledTime) override;
  float PB_ShowAttackEffect(const BattlePlaySkillFuncTargetBase& target, bool& bAllowScaledTime) override;
  float PB_ShowFieldStatusEffect(const BattlePlayFieldEffect& field, bool& bAllowScaledTime) override;
  float PB_PlayTargetCard(const BattlePlayTargetCard& targetCard, bool& bAllowScaledTime) override;
  float PB_PlayMissCell(const BattleCard* actCard, const BattlePlaySkillTarget& target,
                        bool& bAllowScaledTime) override;
  float PB_ShowChange2PointTargetEffect(int idxTeam, int idxCell1, int idxCell2, bool& bAllowScaledTime) override;
  float PB_PlayChange2Pos(int idxTeam, int idxCell1, int idxCell2, bool& bAllowScaledTime) override;
  float PB_PlayShuffleReservedEffect(Skill::eRowFlag left, Skill::eRowFlag right, bool& bAllowScaledTime) override;
  float PB_PlayShuffleTargetEffect(const BattlePlaySkillShufflePos& shuffle, bool& bAllowScaledTime) override;
  float PB_PlayShufflePos(const BattlePlaySkillShufflePos& shuffle, bool& bAllowScaledTime) override;
  float PB_PlayCreateToken(const BattlePlayCreateToken& token, bool& bAllowScaledTime) override;
  float PB_PlayEffectAct(const BattlePlayCard& card, Battle::eApplyState applyState, bool bNeedPlayDelay,
                         bool& bAllowScaledTime) override;
  float PB_PlayChangeAscendingSortAG(bool& bAllowScaledTime) override;
  float PB_PlayRoundClear_UncreateToken(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) override;
  float PB_PlayRoundClear_CancelStatus(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) override;
  float PB_PlayRoundClear_ShiftRow(const BattlePlayRoundClear& roundClear, bool& bAllowScaledTime) override;
  float PB_SetTurnEnd(bool& bAllowScaledTime) override;
  float PB_SetRoundEnd(bool& bAllowScaledTime) override;

 private:
  template <class T>
  void PushFlash(Ref<T> InGameBattleManager::* flash, BattleInGameData::eDataIndex index, bool isOverControls);

  // From the first round to the result.
  Routine CoStart();
  Routine CoBattle();
  Routine CoChangeRound(bool bSetLastTurn);
  void LeaveRound();
  bool SetBattleRound(int idxRound);  // false when there is no such round
  void ChangeBattleRound(int idxRound, bool bSetLastTurn);
  void applyRoundData(int turnNo);
  void RefreshTurn(bool bPlayShiftRow);
  void applyBattleResult();
  void OpenResultWindow();
  void clearBattleUIs(bool enableInteractableObj);
  void HideFlashes();
  static void StopVoice();

  void PlayStartRoundBattleLog();
  void ForcePlayStartTurnBattleLog();
  void StartPlayBlock();
  void StopPlayBlock();
  Routine UpdatePlayBlock(unsigned loop);
  void HoldForStory();
  void SetResume();

  // Whoever isn't there shows nothing and takes no time.
  BattleCardObj* Find(const BattleCard* card) const;
  template <class Operation, class... A>
  float TellCard(const BattleCard* card, Operation operation, const A&... arguments) const;
  template <class Operation, class... A>
  float TellStage(Operation operation, const A&... arguments) const;

  // What there is to see.
  Ref<BgmSoundLinkerBase> m_battleResultBGMLinker;
  Ref<SceneObject> m_overFlash;
  Ref<InGameStage> m_battleStage;
  Ref<UIInGameMain> m_uiInGameMain;
  Ref<UIBattleStartFlash> m_startFlash;
  Ref<UIBattleTurnFlash> m_turnFlash;
  Ref<UIBattleRoundFlash> m_roundFlash;
  Ref<UIBattleSpecialSkillFlash> m_specialSkillFlash;
  Ref<UIBattleResultFlash> m_resultFlash;
  Ref<UILinkerWindow> m_winResultLinker;
  Action m_onInGameFinish;

  BattleRef m_battlePlayData;
  BattlePlayData::Team m_left, m_right;

  // Where it stands.
  const BattleRoundPlayData* m_currRoundData = nullptr;
  BattleRoundLogList* m_battleLogPlayerRef = nullptr;  // of that round
  int m_currRound = 0, m_lastRound = -1;
  int m_currTurn = 0, m_turnCount = 0;
  bool m_isGameStarted = false;  // the round's log is being played
  bool m_isPaused = false;
  RoutineHandle m_coUpdatePlayBlock;
  unsigned m_playLoop = 0;  // a step may stop the loop that plays it, or begin another one
  SCENE_FIELDS(BehaviourEx, m_battleResultBGMLinker)
};
