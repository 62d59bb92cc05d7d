/*
 * Fills a list with one line for each parameter that has something to say about a function. The
 * list walks the effect's detailParams and offers each to the next free line; the line asks
 * SkillFuncWords for the value, and the list moves on only if there was one. Every line remembers
 * its source, so that it can write its value again in another language.
 */
#include "ui/skills/UISkillEffectParamList.h"

#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/skills/SkillFuncWords.h"

REGISTER_SCENE_CLASS(UISkillEffectParam)
REGISTER_SCENE_CLASS(UISkillEffectParamList)

using eParam = SkillDefine::eEffectParam;

bool UISkillEffectParam::SetData(eParam type, const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD) {
  // Lines are reused. Either m_effectName or m_skillFunc is set, never both, and OnLanguageChanged
  // tells the two kinds of line apart by that.
  m_effectName.clear();
  m_paramType = type;
  // Only the addresses are kept, so both rows must live for as long as the line may be told of a
  // new language.
  m_skillFunc = &sf;
  m_rowSkillFuncData = rowSkillSFD;
  const auto* words = MasterTable_CardSkillEffectParam::GetData(static_cast<int>(type));
  const auto value = SkillFuncWords::GetParamText(type, sf, rowSkillSFD);
  SetActive(value.has_value());
  if (!value) return false;
  // words can't be null here, since GetParamText gives no value for a parameter without a row.
  SetConvCode(m_txtParam, words->textLabel);
  SetText(m_txtValue, *value);
  return true;
}

void UISkillEffectParam::SetEffectName(const std::string& effectName, int idxSF) {
  m_effectName = effectName;
  m_paramType = eParam::None;
  m_skillFunc = nullptr;
  m_rowSkillFuncData = nullptr;
  SetActive(true);
  // Players count from 1, so function 0 is shown as 1.
  SetConvCode(m_txtParam, "UI00353", {idxSF + 1});
  SetText(m_txtValue, MasterTable_Text::GetText(effectName));
}

void UISkillEffectParam::OnLanguageChanged(SystemLanguage) {
  if (!m_effectName.empty()) SetText(m_txtValue, MasterTable_Text::GetText(m_effectName));
  if (!m_skillFunc) return;
  if (const auto value = SkillFuncWords::GetParamText(m_paramType, *m_skillFunc, m_rowSkillFuncData))
    SetText(m_txtValue, *value);
}

void UISkillEffectParamList::SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill, int idxSF,
                                     const MasterData_CardSkillFunc& sf,
                                     const MasterData_CardSkillEffect& masterSkillEffect, bool bShowAllParamAsText) {
  // Only row skills have data of their own for a function; for other skills the pointer stays
  // null, which GetParamText accepts.
  const auto* rowSkill = dynamic_cast<const MasterData_CardSkillByLevel::RowSkill*>(&cardSkill);
  const auto* rowSkillSFD = rowSkill ? rowSkill->GetSkillFuncData(idxSF) : nullptr;
  int shown = 0;
  if (UISkillEffectParam* name = bShowAllParamAsText ? GetObject(0) : nullptr) {
    name->SetEffectName(masterSkillEffect.textFilteredName, idxSF);
    ++shown;
  }
  for (const eParam param : masterSkillEffect.detailParams) {
    if (param == eParam::Critical && !bShowAllParamAsText) continue;
    UISkillEffectParam* line = GetObject(shown);  // the same once more when there was nothing to say
    if (line && line->SetData(param, sf, rowSkillSFD)) ++shown;
  }
  SetActiveObjectCount(shown);
}
