/*
 * Sets up the tutorial battle from the tutorial card table: each row yields a card group, and its
 * card goes into the deck or is kept aside. With the fixed seed and stage, no server data is
 * needed.
 */
#include "model/battles/UserData_TutorialStage.h"

#include "data/GuideTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/battles/BattlePlayData.h"
#include "model/cards/UserData_MyCardGroup.h"

UserData_TutorialStage::UserData_TutorialStage()
    : UserData_BattleBase({Battle::eModeType::TUTORIAL}),
      m_masterStage(MasterTable_Stage::GetData(c_stagePID)),
      m_deckData(nullptr) {
  m_deckData.SetDeckName(MasterTable_TextBase::GetText("UI00016") + "0");
  MasterTable_Tutorial_Card::IterateTable([this](const MasterData_Tutorial_Card& data) {
    std::shared_ptr<UserData_MyCard> card;
    m_cardGroups.push_back(UserData_MyCardGroup::CreateTutorialCardGroup(data, card));
    // The first flagged card wins; later ones are ignored.
    if (data.isGuidStat && !m_cardDataForGuideStatUI) m_cardDataForGuideStatUI = card;
    // A negative slot marks a card outside the deck, of which the first is kept.
    if (data.slotIndex >= 0)
      m_deckData.SetCard(data.slotIndex, card);
    else if (!m_cardAtCardList)
      m_cardAtCardList = card;
  });
  // The flags and the cost are worked out once all cards are placed.
  for (int line = 0; line < Deck::LINE_COUNT; ++line) m_deckData.RefreshNeedCardCellFlags(line);
  m_deckData.AccumCost();
}

std::shared_ptr<BattlePlayData> UserData_TutorialStage::CreateBattlePlayData() {
  return std::make_shared<BattlePlayData>(*this);
}
