#pragma once

#include "framework/controls/UIButtonText.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "ui/skills/UISkillFuncType.h"

struct MasterData_CardSkillEffect;

// Says that a card is at its best where it plays this skill.
class UIRowSkillRecommandMark : public BehaviourEx {
 public:
  void SetData(UISkillFuncType::eSkillType skillType, Card::eRowFlag recommendRow);

 private:
  SCENE_FIELDS(BehaviourEx)
};

// What a skill does, in a word for each of its effects.
class UICardInfo_LocalizeSkillFuncNames : public UICombinedTextConverter {
 public:
  void SetData(const UISkillFuncType::CardSkill* cardSkill);  // null: empty
  void OnOwnerWindowClosed() { m_cardSkill = nullptr; }

 protected:
  bool isCallEventOnEnable() const override { return true; }  // it may be filled before it is seen
  bool isNeedRefreshText() const override { return m_cardSkill != nullptr; }
  std::string GetCombinedText() const override;

 private:
  const UISkillFuncType::CardSkill* m_cardSkill = nullptr;
  SCENE_FIELDS(UICombinedTextConverter)
};

// One of a card's skills. Pressed, it is explained.
class UICardInfo_SkillButton : public UIButtonText {
 public:
  using eSkillType = UISkillFuncType::eSkillType;
  using CardSkill = UISkillFuncType::CardSkill;

  void SetData(eSkillType skillType, const CardSkill* cardSkill, Card::eRowFlag recommendRow,
               bool bCheckNewSkillEffect);
  void ShowNewMark(bool bShow) { SetActive(m_newMark, bShow); }
  void OnOwnerWindowClosed();
  void OnSkillEffectChecked(const MasterData_CardSkillEffect& effect);

  void OnButtonClick() override;
  void OnDestroy() override;

 private:
  Ref<UICardInfo_LocalizeSkillFuncNames> m_txtSkillFuncsName;
  Ref<UIRowSkillRecommandMark> m_recommendMark;
  Ref<SceneObject> m_newMark;
  eSkillType m_skillType = eSkillType::Special;
  const CardSkill* m_cardSkill = nullptr;
  bool m_isCheckNewSkillEffect = false;  // something in it was new when it was shown
  SCENE_FIELDS(UIButtonText, m_txtSkillFuncsName, m_recommendMark, m_newMark)
};
