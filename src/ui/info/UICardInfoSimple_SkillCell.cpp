/*
 * Fills one skill cell in both its short and its detailed form, and switches between the two.
 * SetSkillData decides whether the cell is seen at all; SetExpand decides which form is seen,
 * without touching the data.
 */
#include "ui/info/UICardInfoSimple_SkillCell.h"

#include "data/CardTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "ui/info/UICardInfo_SkillButton.h"
#include "ui/skills/UISkillInfo.h"

REGISTER_SCENE_CLASS(UICardInfoSimple_SkillCell)

void UICardInfoSimple_SkillCell::Init() {
  m_infoSimple->Init();
  m_infoDetail->Init();
}

void UICardInfoSimple_SkillCell::SetSkillData(const MasterData_Card& card, eSkillType skillType,
                                              const CardSkill* cardSkill) {
  // A null skill and an empty one are treated alike: the cell is hidden and keeps its former
  // contents.
  const bool isThere = cardSkill && !cardSkill->isEmpty();
  SetActive(isThere);
  if (!isThere) return;
  SetSkill(skillType, *cardSkill);
  const auto* special = dynamic_cast<const MasterData_CardSkillByLevel::SpecialSkill*>(cardSkill);
  // Skills of other types count as gauge 0, which hides the gauge text.
  const int gauge = special ? special->GetSpecialGauge() : 0;
  m_txtSpGauge->SetActive(gauge > 0);
  if (gauge > 0) m_txtSpGauge->SetAttachedText(Format(" {0}", gauge));
  ShowData(m_recommendMark, skillType, card.recommendRow);
  SetActive(m_rootInfo, true);
  // Both forms are filled whichever is visible, so unfolding needs no new data.
  ShowData(m_infoSimple, *cardSkill);
  ShowData(m_infoDetail, *cardSkill);
}

void UICardInfoSimple_SkillCell::SetExpand(bool bExpand) {
  SetActive(m_arrowClosed, !bExpand);
  SetActive(m_infoSimple, !bExpand);
  SetActive(m_arrowExpanded, bExpand);
  SetActive(m_infoDetail, bExpand);
}
