#pragma once

#include "data/StageTables.h"
#include "model/battles/UserData_Battle.h"
#include "model/decks/UserData_MyDeckEdit.h"

class UserData_MyCardGroup;

// The first battle of all, with cards that are lent to the player. It always goes the same way.
class UserData_TutorialStage : public UserData_BattleBase {
 public:
  static constexpr int c_stagePID = 1, c_randomSeed = 0;

  UserData_TutorialStage();

  const MasterData_Stage* masterStage() const { return m_masterStage; }
  std::string stageName() const override { return m_masterStage ? m_masterStage->stageName : std::string(); }
  int battleRandomSeed() const override { return c_randomSeed; }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;

  UserData_MyDeckEdit& deckData() { return m_deckData; }
  const UserData_MyDeckEdit& deckData() const { return m_deckData; }
  const std::shared_ptr<UserData_MyCard>& cardDataForGuideStatUI() const { return m_cardDataForGuideStatUI; }
  const std::shared_ptr<UserData_MyCard>& cardListData() const { return m_cardAtCardList; }  // it isn't in the deck yet

 private:
  const MasterData_Stage* m_masterStage;
  std::vector<std::shared_ptr<UserData_MyCardGroup>> m_cardGroups;
  std::shared_ptr<UserData_MyCard> m_cardDataForGuideStatUI, m_cardAtCardList;
  UserData_MyDeckEdit m_deckData;
};
