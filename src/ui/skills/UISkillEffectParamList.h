#pragma once

#include "data/CardSkillTables.h"
#include "data/SkillEffectTables.h"
#include "framework/lists/UIFixedList.h"
#include "framework/texts/UILanguageConverter.h"
#include "platform/draw/Forward.h"

class UITextConverter;

// One line of what a skill does: "Turns  3".
class UISkillEffectParam : public UILanguageConverter {
 public:
  using SkillFuncData = MasterData_CardSkillByLevel::RowSkill::SkillFuncData;

  // Hides itself when there is nothing to say, and answers whether there is. rowSkillSFD may be null.
  bool SetData(SkillDefine::eEffectParam type, const MasterData_CardSkillFunc& sf, const SkillFuncData* rowSkillSFD);
  // The name of the whole effect, which is the skill's idxSF-th, from 0 on.
  void SetEffectName(const std::string& effectName, int idxSF);
  void OnLanguageChanged(SystemLanguage language) override;

 protected:
  bool isCallEventOnEnable() const override { return true; }

 private:
  Ref<UITextConverter> m_txtParam;
  Ref<Text> m_txtValue;
  std::string m_effectName;  // a text's id; empty for all other lines
  SkillDefine::eEffectParam m_paramType = SkillDefine::eEffectParam::None;
  const MasterData_CardSkillFunc* m_skillFunc = nullptr;
  const SkillFuncData* m_rowSkillFuncData = nullptr;
  SCENE_FIELDS(UILanguageConverter, m_txtParam, m_txtValue)
};

// All that there is to say about one function of a skill.
class UISkillEffectParamList : public UIFlexibleList<UISkillEffectParam> {
 public:
  // With bShowAllParamAsText the first line is the effect's name, and another tells of criticals; otherwise something
  // else than this list shows both.
  void SetData(const MasterData_CardSkillByLevel::CardSkill& cardSkill, int idxSF, const MasterData_CardSkillFunc& sf,
               const MasterData_CardSkillEffect& masterSkillEffect, bool bShowAllParamAsText);

 private:
  SCENE_FIELDS(UIFlexibleListBase)
};
