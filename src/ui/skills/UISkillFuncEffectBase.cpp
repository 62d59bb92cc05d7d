/*
 * Shows whom a function of a skill reaches and what it does. SetData finds the function and its
 * effect, hides the block if either is missing, and otherwise calls the virtual ApplyData, which
 * fills the cells, the range texts and the parameter list. Derived classes extend ApplyData and
 * call this one for the common part.
 */
#include "ui/skills/UISkillFuncEffectBase.h"

#include "data/SkillDefine.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "ui/skills/UISkillEffectParamList.h"
#include "ui/skills/UISkillRangeCellList.h"
#include "ui/skills/WinCardSkillEffectDesc.h"

REGISTER_SCENE_CLASS(UISkillFuncEffectBase)
REGISTER_SCENE_CLASS(UISkillFuncEffectDetailBase)

void UISkillFuncEffectBase::SetRangeType(Skill::eRangeType rangeType) {
  // Remembered for OnClickRangeType, so that the window explains the same kind of range that the
  // label names.
  m_isRangeTypeABS = Skill::IsRangeABS(rangeType);
  SetRangeTypeText(m_txtRangeType.Get(), rangeType);
  const bool isOther = Skill::IsRangeTypeIncluded(rangeType, Skill::eRangeType::OTHER);
  // A range that includes others gets their background, even if it includes more than them.
  SetSprite(m_imgRangeTypeBg, isOther ? m_targetOtherSpriteName : m_targetSelfSpriteName);
}

// Static, so that UISkillEffectDescAbility can label its range without being one of these blocks.
void UISkillFuncEffectBase::SetRangeTypeText(UITextConverter* label, Skill::eRangeType rangeType) {
  if (label) label->SetConvCode(Skill::IsRangeABS(rangeType) ? "UI00066" : "UI00065");
}

void UISkillFuncEffectBase::OnClickRangeType() {
  WindowManager::OpenWindow<WinCardSkillEffectDesc>(
      m_isRangeTypeABS ? std::make_shared<WinCardSkillEffectDescOpenParam>("DECKSKILL00017", "DECKSKILL00101")
                       : std::make_shared<WinCardSkillEffectDescOpenParam>("DECKSKILL00018", "DECKSKILL00102"));
}

void UISkillFuncEffectDetailBase::Init() {
  // Either side may be missing from the scene.
  for (const auto& range : {m_rangeLeftCellList, m_rangeRightCellList})
    if (range) range->Init();
}

bool UISkillFuncEffectDetailBase::SetData(const CardSkill& cardSkill, int idxSF, bool bCheckNewSkillEffect) {
  // The popup asks for as many functions as it has blocks, so a null here is an ordinary case.
  const MasterData_CardSkillFunc* sf = cardSkill[idxSF];
  const MasterData_CardSkillEffect* effect = sf ? sf->masterSkillEffect : nullptr;
  SetActive(effect != nullptr);
  if (effect) ApplyData(cardSkill, idxSF, *sf, *effect, bCheckNewSkillEffect);
  return effect != nullptr;
}

void UISkillFuncEffectDetailBase::ApplyData(const CardSkill& cardSkill, int idxSF, const MasterData_CardSkillFunc& sf,
                                            const MasterData_CardSkillEffect& masterSkillEffect, bool) {
  for (const auto& range : {m_rangeLeftCellList, m_rangeRightCellList})
    if (range) range->SetData(sf);
  SetRangeType(sf);
  int count = 0;
  // Fills count as well, so it has to run before the next line reads it.
  const std::string idDesc = SkillDefine::ConvRangeTypeToDescText(sf.targetRangeType, count);
  // The number is handed over only above 1: a count of 3 goes into the text, a count of 1 doesn't.
  SetConvCode(m_txtRangeDesc, idDesc, count > 1 ? TextArgs{count} : TextArgs());
  ShowData(m_effectParamList, cardSkill, idxSF, sf, masterSkillEffect, isShowAllParamAsText());
}
