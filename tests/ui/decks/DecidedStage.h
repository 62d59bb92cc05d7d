#pragma once

#include "model/account/UserData_Account.h"
#include "model/battles/BattlePlayData.h"
#include "model/battles/UserData_ExploreStage.h"

// A stage where a battle ends as it should, whoever fights.
class DecidedStage : public UserData_ExploreStageBase {
 public:
  DecidedStage(int stagePID, EGAME_RESULT result)
      : UserData_ExploreStageBase(Kind(Battle::eModeType::NORMAL_DUNGEON), MasterTable_Stage::GetData(stagePID)) {
    m_outcome.gameResult = result;
    m_outcome.byStarCount = result == EGAME_RESULT_WIN ? 3 : 0;
    OpenStage();
  }
  std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const override {
    return std::make_shared<DecidedStage>(PID() + 1, EGAME_RESULT_WIN);
  }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override {
    return std::make_shared<BattlePlayData>(*UserData_Account::GetCurrBattleDeck(), *this, 0, m_outcome);
  }

 private:
  RecvBattlePlayInfo m_outcome;
};
