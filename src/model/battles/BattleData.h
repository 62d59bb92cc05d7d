#pragma once

#include "data/DeckDefine.h"
#include "model/account/PlayerPrefManager.h"
#include "model/battles/BattlePlayData.h"
#include "util/Singleton.h"

class UserData_Deck;
class UserData_TestBattle;

// The battle that the player has chosen, is watching, or has just seen. It is fought when somebody first asks how it
// went.
class BattleData : public SingletonT<BattleData> {
 public:
  using StageRef = std::shared_ptr<UserData_BattleBase>;

  // A battle of before is forgotten, even of the same stage.
  static void SetBattleStageData(StageRef stage) { SetStage(std::move(stage), false); }
  static StageRef GetBattleStageData() { return instance() ? instance()->m_battleStage : nullptr; }
  static std::shared_ptr<UserData_TestBattle> SetTestBattleDataActive();

  static bool IsArenaMode();
  static bool IsExploreMode();
  static bool IsLimitDungeonMode();
  static bool IsTowerOfGod();
  static std::string GetBattleStageName();
  static eBattleCostType GetontentsMoney();

  // Battles on stages end as soon as they begin: only their results are shown.
  static bool isBattleCompleteByPlayStart() { return PlayerPrefManager::LoadSkipBattlePlay(); }
  static void SetBattleCompleteByPlayStart(bool isOn) { PlayerPrefManager::SaveSkipBattlePlay(isOn); }

  // For lists of decks: the player's own, or those of the practice battle.
  static std::shared_ptr<UserData_Deck> GetDeckByIndex(DeckDefine::DECK_LIST_TYPE deckListType, int idxDeck);
  static int GetDeckCount(DeckDefine::DECK_LIST_TYPE deckListType);

  // Null when it can't be fought.
  static std::shared_ptr<BattlePlayData> GetBattlePlayData();
  static void ReleaseBattlePlayData();
  // Fights now what the server has fought, with the deck as it was then.
  static std::shared_ptr<BattlePlayData> FightAnew();
  // For a battle that is yet to be seen, though another stage has been chosen since.
  static void KeepBattlePlayData(std::shared_ptr<BattlePlayData> battle);
  static void OpenCalcBattlePlayDataFailMsgBox();

  // The stage that follows this one. The first chooses it only if it has never been cleared.
  static bool IsEnableNextBattleStage() { return GetNextStage() != nullptr; }
  static void SetNextBattleStageDataIfJustOpened();
  static void SetNextBattleStageData();
  // The player went on to it from the result: true once.
  static bool IsSetAsNextStage();

  static void Recv_Rpy_BattlePlayResult(const std::shared_ptr<BattleExploreRewardData>& rewardData);
  static void Recv_Rpy_TowerofGod_Start(const Rpy_TowerofGod_Start& reply);
  static void OnMultiArenaBattleResultPopupAllClosed();
  static void OnInGamePageDestroy();

 private:
  template <class T>
  static T* StageAs() {
    return dynamic_cast<T*>(GetBattleStageData().get());
  }
  static void SetStage(StageRef stage, bool isSetAsNextStage);
  static std::shared_ptr<UserData_ExploreStageBase> GetNextStage();

  StageRef m_battleStage;
  bool m_isSetAsNextStage = false;
  std::shared_ptr<BattlePlayData> m_battlePlayData;
};
