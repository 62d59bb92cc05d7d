#include "ui/skills/UISkillInfo.h"

#include "data/SkillEffectTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/skills/SkillFuncWords.h"
#include "ui/skills/UISkillRangeCellList.h"

REGISTER_SCENE_CLASS(UISkillInfoSimpleSkillFunc)
REGISTER_SCENE_CLASS(UISkillInfoSimple)
REGISTER_SCENE_CLASS(UISkillInfoDetailSkillFunc)
REGISTER_SCENE_CLASS(UISkillInfoDetail)

namespace {
template <class T>
void InitBoth(const Ref<T>& first, Ref<T>& second) {
  if (first && !second) {
    SceneObject& copy = first->Owner().Clone(first->Owner().Parent());
    copy.SetName("SkillFunc2");
    second = copy.Get<T>();
  }
  for (const auto& each : {first, second})
    if (each) each->Init();
}
}  // namespace

void UISkillInfoSimpleSkillFunc::Init() {
  m_rangeCellList->Init();
}

void UISkillInfoSimpleSkillFunc::SetData(const MasterData_CardSkillFunc* sf) {
  const MasterData_CardSkillEffect* effect = sf ? sf->masterSkillEffect : nullptr;
  SetActive(m_rootNone, !effect);
  SetActive(m_rootExist, effect != nullptr);
  if (!effect) return;
  SetConvCode(m_txtEffectName, effect->textFilteredName);
  SetRangeType(*sf);
  ShowData(m_rangeCellList, *sf);
}

void UISkillInfoSimple::Init() {
  InitBoth(m_skillFunc1, m_skillFunc2);
}

void UISkillInfoSimple::SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill) {
  ShowData(m_skillFunc1, cardSkill[0]);
  ShowData(m_skillFunc2, cardSkill[1]);
}

void UISkillInfoDetail::Init() {
  InitBoth(m_skillFunc1, m_skillFunc2);
}

void UISkillInfoDetail::SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill) {
  SetText(m_txtActRate, SkillFuncWords::MakePercentText(cardSkill.GetActProbility()));
  ShowData(m_skillFunc1, cardSkill, 0, false);
  const bool hasSecond = m_skillFunc2 && m_skillFunc2->SetData(cardSkill, 1, false);
  SetActive(m_separator, hasSecond);
}
