/*
 * Declares the pieces that show a card's level, stats, skills and abilities before and after
 * enhancement. The slots for one stat or one skill keep the current value and mark the next one
 * against it; the lists for stats, skills and abilities each take either the data of a choice or a
 * finished result. The preview list joins these three and uses only the first way.
 */
#pragma once

#include "model/growth/ComposeResults.h"
#include "model/growth/UserData_Enhance.h"
#include "ui/growth/UIComposeResults.h"
#include "ui/growth/enhance/UIEnhanceResultAbility.h"

// What experience makes of a card: on the page while the player chooses, and in the window that tells of the result.

class UIEnhanceResultLevel : public UIComposeResultLevel {
 public:
  void SetData(const UserData_CardExp& curr, const UserData_CardExp& next);
  // The old level comes as plain values, without a UserData_CardExp to read it from.
  void SetResultData(int currLevel, bool currLevelIsMaxLevel, const UserData_CardExp& next);

 private:
  void Apply(int currLevel, bool currLevelIsMaxLevel, const UserData_CardExp& next, const std::string& nextText);
  SCENE_FIELDS(UIComposeResultLevel)
};

class UIEnhanceResultStat : public UIComposeResultSlotBase {
 public:
  void SetCurr(int value);
  void SetNext(int value);

 protected:
  // The value is forgotten too, or the next SetNext would be compared with a card that is gone.
  void onSetEmpty() override { m_currValue = c_unset; }

 private:
  // Stands for no value set; a stat of 0 or more always differs from it.
  static constexpr int c_unset = -1;
  int m_currValue = c_unset;
  SCENE_FIELDS(UIComposeResultSlotBase)
};

class UIEnhanceResultSkill : public UIComposeResultSlotBase {
 public:
  using CardSkill = MasterData_CardSkillByLevel::CardSkill;

  void SetCurr(const CardSkill* skill);  // null: none
  void SetNext(const CardSkill* skill);
  void SetResult(const CardSkill* skill);  // a new one by its name

 protected:
  void onSetEmpty() override { m_currSkill = nullptr; }

 private:
  void Apply(const CardSkill* skill, const std::string& idGained);

  // Not owned. Null both for an empty slot and for a card without this skill.
  const CardSkill* m_currSkill = nullptr;
  SCENE_FIELDS(UIComposeResultSlotBase)
};

// Each of these three has a part for the page and one for the result.
class UIEnhanceResultStatList : public UIComposeResultListBase {
 public:
  // bJustSetBaseCard has the current side written again. Without it, and as long as there is a
  // current stat, only the title and the next side are touched.
  void SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist);
  void SetResultData(const UserData_EnhanceResult& result);
  void SetEmptyAll();
  void SetNextEmptyAll();  // what it is stays

 private:
  template <class F>
  void ForEach(F fn);
  void SetCurr(const UserData_Stat& stat);
  void SetNext(const UserData_Stat& stat);

  Ref<UIEnhanceResultStat> m_HP, m_AT, m_AG;
  SCENE_FIELDS(UIComposeResultListBase, m_HP, m_AT, m_AG)
};

class UIEnhanceResultSkillList : public UIComposeResultListBase {
 public:
  void SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist);
  void SetResultData(const UserData_EnhanceResult& result);
  void SetEmptyAll();
  void SetNextEmptyAll();

 private:
  template <class F>
  void ForEach(const MasterData_CardSkillByLevel* skills, F fn);

  Ref<UIEnhanceResultSkill> m_Special, m_Front, m_Middle, m_Back;
  SCENE_FIELDS(UIComposeResultListBase, m_Special, m_Front, m_Middle, m_Back)
};

class UIEnhanceResultAbilityList : public UIComposeResultListBase {
 public:
  void SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist);
  void SetResultData(const UserData_EnhanceResult& result);

 private:
  // The type is abstract, so the scene has to bind one of its subclasses, and that one decides the
  // wording.
  Ref<UIEnhanceResultAbility> m_ability;
  SCENE_FIELDS(UIComposeResultListBase, m_ability)
};

// All of it, on the page.
class UIEnhanceResultPreviewList : public UIComposeResultListBase {
 public:
  void SetData(const UserData_Enhance& data, bool bJustSetBaseCard);

 private:
  Ref<UIEnhanceResultStatList> m_stat;
  Ref<UIEnhanceResultSkillList> m_skill;
  Ref<UIEnhanceResultAbilityList> m_ability;
  SCENE_FIELDS(UIComposeResultListBase, m_stat, m_skill, m_ability)
};
