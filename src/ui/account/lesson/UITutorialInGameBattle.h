#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/sound/BgmSoundLinkerBase.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/battles/BattlePlayData.h"

class InGameBattleManager;
class InGameStage;

// Shows the first battle on the page where a new player makes his account.
class UITutorialInGameBattle : public BehaviourEx {
 public:
  void Preload();
  void OnPageLoadingDone();
  void ShowBattleStage(bool bShow);
  bool RestoreBGM();  // false when the battle has no music to go on with
  void Play(const std::shared_ptr<BattlePlayData>& playData);
  void ForceRemoveAllCardObjs();
  void EnableSpeedButton();

 private:
  void OnInGameLoadingDone();
  void OnInGameFinish() { m_isFirstPlay = false; }

  float m_2ndPlayLoadingScreenShowTime = 2;  // seconds
  Ref<InGameBattleManager> m_inGameManager;
  Ref<BgmSoundLinkerBase> m_soundBgmLinker;
  Ref<UILinkerWindow> m_resultWindow;
  Ref<InGameStage> m_battleStage;
  bool m_isShow = false, m_isFirstPlay = true;
  SCENE_FIELDS(BehaviourEx, m_2ndPlayLoadingScreenShowTime, m_inGameManager, m_soundBgmLinker, m_resultWindow)
};
