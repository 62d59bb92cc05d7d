#pragma once

#include "data/CardSkillTables.h"
#include "framework/texts/UILanguageConverter.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

// A card's abilities in one line, and what becomes of them.
class UIEnhanceResultAbility : public UILanguageConverter {
 public:
  using Abilities = std::span<const MasterData_CardSkillByLevel::AbilitySkill>;

  void SetCurr(Abilities abilities);
  void SetNext(Abilities abilities);
  void SetEmpty();
  void SetNextEmpty();
  void OnLanguageChanged(SystemLanguage) override;

 protected:
  // Of abilities there are more with time, and those that are there may become others. Empty: nothing has changed.
  virtual std::string MakeNextText(Abilities curr, Abilities next) const = 0;
  virtual bool isShowNew() const { return false; }
  const std::string& separator() const { return m_separator; }

 private:
  void Refresh();

  Ref<Text> m_txtAbilityCurr, m_txtAbilityNext;
  Ref<SceneObject> m_rootNext, m_rootNoChanged, m_rootNew;
  std::string m_separator = "/";
  Abilities m_currAbilities, m_nextAbilities;
  bool m_isEmpty = true, m_isNextEmpty = true;
  SCENE_FIELDS(UILanguageConverter, m_txtAbilityCurr, m_txtAbilityNext, m_rootNext, m_rootNoChanged, m_rootNew,
               m_separator)
};

// On the page: only that there will be something new.
class UIEnhanceResultAbilityPreview : public UIEnhanceResultAbility {
 protected:
  std::string MakeNextText(Abilities curr, Abilities next) const override;

 private:
  SCENE_FIELDS(UIEnhanceResultAbility)
};

// In the result: all of them by name, the new ones in colour.
class UIEnhanceResultAbilityResult : public UIEnhanceResultAbility {
 protected:
  std::string MakeNextText(Abilities curr, Abilities next) const override;
  bool isShowNew() const override { return true; }

 private:
  Color m_colorResult{0, 0, 1, 1};
  SCENE_FIELDS(UIEnhanceResultAbility, m_colorResult)
};
