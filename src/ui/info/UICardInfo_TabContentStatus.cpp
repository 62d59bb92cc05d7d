/*
 * Shows a card's present strength in battle and a scrolling list of what acts on it. SetData
 * copies the card's log and gives the list its length; OnRefreshCell then fills single rows from
 * that copy.
 */
#include "ui/info/UICardInfo_TabContentStatus.h"

#include "framework/lists/UIScrollContent.h"
#include "model/battles/BattleCardData.h"
#include "ui/info/UICardInfo_StatusScrollCell.h"
#include "ui/widgets/UIBattleCardStatText.h"

REGISTER_SCENE_CLASS(UICardInfo_TabContentStatus)

void UICardInfo_TabContentStatus::OnCreated() {
  SetEventFunction(m_scrollContent, {this, &UICardInfo_TabContentStatus::OnRefreshCell});
}

void UICardInfo_TabContentStatus::SetData(const std::shared_ptr<UserData_Card>& card, bool, bool, bool) {
  const auto* inBattle = dynamic_cast<const BattleCardData*>(card.get());
  SetActiveTabButton(inBattle != nullptr);
  // Has to come before SetDataCount, as the length and the rows are both read from this copy.
  m_battleStatLogData = inBattle ? inBattle->battleStatLogData() : std::vector<BattleStatLogData>();
  if (!inBattle) return;
  m_txtHP->SetHP(inBattle);
  m_txtAT->SetAT(inBattle);
  m_txtAG->SetAG(inBattle);
  SetDataCount(m_scrollContent, battleStatLogCount(), 0);
}

void UICardInfo_TabContentStatus::OnRefreshCell(UIScrollCell& cell, int index) {
  // With five entries row 0 takes entry 4 and row 4 takes entry 0. A row past the end turns
  // negative and is left alone.
  const int latestFirst = battleStatLogCount() - 1 - index;
  auto* line = dynamic_cast<UICardInfo_StatusScrollCell*>(&cell);
  if (line && latestFirst >= 0) line->SetStatusData(m_battleStatLogData[latestFirst]);
}
