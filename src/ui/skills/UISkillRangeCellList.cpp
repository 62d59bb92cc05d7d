#include "ui/skills/UISkillRangeCellList.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"

REGISTER_SCENE_CLASS(UISkillRangeCell)
REGISTER_SCENE_CLASS(UISkillRangeCellList)

void UISkillRangeCell::SetSpriteName(const std::string& name) {
  SetSprite(m_imgCell, name);
}

void UISkillRangeCell::SetEmpty() {
  m_imgCell->SetEmpty();
}

void UISkillRangeCellList::SetData(Skill::eRangeType rangeType, Skill::eRowFlag rowFlag) {
  using enum Skill::eRangeType;
  const bool isReached = Skill::IsRangeTypeIncluded(rangeType, static_cast<Skill::eRangeType>(m_teamType));
  SetActive(isReached);
  if (!isReached) return;

  const bool isSelf =
      m_teamType == eTeamType::SELF || (m_teamType == eTeamType::BOTH && Skill::IsRangeTypeIncluded(rangeType, SELF));
  SetActive(m_selfSide, isSelf);
  SetActive(m_otherSide, !isSelf);
  const std::string& side = isSelf ? m_postfixSpriteSelfName : m_postfixSpriteOtherName;
  const bool isSingle = Skill::IsRangeUnit(rangeType) || Skill::GetRangeRandomCountIf(rangeType) == 1;
  for (int i = 0; i < Count(); ++i) {
    const bool isMapped = isSelf && i < static_cast<int>(m_selfObjIndices.size());
    UISkillRangeCell* cell = GetObject(isMapped ? m_selfObjIndices[i] : i);
    if (!cell) continue;
    // Relative ranges are counted from the card that acts.
    const bool isActor = i == Skill::c_centerCellIndex && isSelf && Skill::IsRangeREL(rangeType);
    if (Skill::CheckRowFlag(rowFlag, i))
      cell->SetSpriteName(m_prefixSpriteName +
                          (isActor    ? m_spriteNameCircle
                           : isSingle ? m_spriteNameUnit
                                      : m_spriteNameRect) +
                          side);
    else if (isActor)
      cell->SetSpriteName(m_prefixSpriteName + m_spriteNameNone);
    else
      cell->SetEmpty();
  }
}
