/*
 * Lets the player compare four card stats with numbers of his own. The tab gives each UIFilterStat
 * its stat through InitStat; from then on typed values and clicked states go straight into the
 * filter data, and before that they are ignored.
 */
#include "ui/filters/UIFilterTabStat.h"

#include "framework/base/Parts.h"
#include "framework/controls/UIButtonText.h"
#include "platform/ui/InputField.h"
#include "util/ParseNumber.h"

REGISTER_SCENE_CLASS(UIFilterStat)
REGISTER_SCENE_CLASS(UIFilterTabStat)

void UIFilterStat::InitStat(CardFilterCardStat& stat) {
  m_stat = &stat;
}
void UIFilterStat::ApplyFilterData() {
  if (!m_stat) return;
  SetText(m_input, std::to_string(m_stat->compareValue()));
  m_btnState->SetState(m_stat->compareState());
}
// What is no number changes nothing, and isn't left standing there.
void UIFilterStat::OnInputDone(std::string text) {
  if (!m_stat) return;
  if (const auto value = ParseNumber<int>(text)) m_stat->SetCompareValue(*value);
  // Done after a good number as well, so the field shows the value that is stored.
  ApplyFilterData();
}
void UIFilterStat::OnClickType(int state) {
  if (m_stat) m_stat->SetCompareState(state);
}

void UIFilterTabStat::doInitTabContent() {
  CardFilterCardStatGroup* stats = filterData();
  if (!stats) return;
  m_level->InitStat(stats->Level);
  m_HP->InitStat(stats->HP);
  m_AT->InitStat(stats->AT);
  m_AG->InitStat(stats->AG);
}
void UIFilterTabStat::ApplyFilterData() {
  for (const auto& stat : {m_level, m_HP, m_AT, m_AG})
    if (stat) stat->ApplyFilterData();
}
