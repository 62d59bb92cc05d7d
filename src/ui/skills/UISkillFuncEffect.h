/*
 * Declares the block that shows one function of a skill. SetSkillFuncData goes to the base's
 * SetData, which comes back to ApplyData only when the function has an effect.
 */
#pragma once

#include "ui/skills/UISkillFuncEffectBase.h"

class UISkillFuncCritical;

// One function of a skill in the window that explains it. An effect that the player hasn't read about yet is marked.
class UISkillFuncEffect : public UISkillFuncEffectDetailBase {
 public:
  void SetSkillFuncData(const CardSkill& cardSkill, int idxSF, bool bCheckNewSkillEffect) {
    SetData(cardSkill, idxSF, bCheckNewSkillEffect);
  }
  void SetEmpty() { SetActive(false); }
  void ShowNewMark(bool bShow) { SetActive(m_newMark, bShow); }
  void OnClickEffectName();
  void OnOwnerWindowClosed();

 protected:
  // Name and criticals have their own places in this block, so the parameter list leaves them out.
  bool isShowAllParamAsText() const override { return false; }
  void ApplyData(const CardSkill& cardSkill, int idxSF, const MasterData_CardSkillFunc& sf,
                 const MasterData_CardSkillEffect& masterSkillEffect, bool bCheckNewSkillEffect) override;

 private:
  void OnSkillEffectChecked(const MasterData_CardSkillEffect& effect);

  Ref<UITextConverter> m_txtEffectNum, m_txtEffectName, m_txtEffectDesc;
  Ref<SceneObject> m_newMark;
  Ref<UISkillFuncCritical> m_criticalInfo;
  // Not owned. Null before the first ApplyData and after OnOwnerWindowClosed, and a click then
  // opens nothing.
  const MasterData_CardSkillEffect* m_masterSkillEffect = nullptr;
  SCENE_FIELDS(UISkillFuncEffectDetailBase, m_txtEffectNum, m_txtEffectName, m_txtEffectDesc, m_newMark, m_criticalInfo)
  SCENE_HANDLERS(OnClickEffectName)
};
