/*
 * Writes a card's current abilities as one line and, beside it, what becomes of them. Each setter
 * stores its part and ends in Refresh, which rebuilds both texts and switches the marks for next,
 * unchanged and new; a language change runs the same path. The subclasses differ in the next text:
 * the preview gives general notices, the result names the abilities and colours those that
 * changed.
 */
#include "ui/growth/enhance/UIEnhanceResultAbility.h"

#include <algorithm>

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIEnhanceResultAbility)
REGISTER_SCENE_CLASS(UIEnhanceResultAbilityPreview)
REGISTER_SCENE_CLASS(UIEnhanceResultAbilityResult)

void UIEnhanceResultAbility::SetCurr(Abilities abilities) {
  m_isEmpty = false;
  // A span copies nothing: the skills must outlive it, for a language change reads them again.
  m_currAbilities = abilities;
  SetNextEmpty();
}
void UIEnhanceResultAbility::SetNext(Abilities abilities) {
  m_isNextEmpty = false;
  m_nextAbilities = abilities;
  Refresh();
}
void UIEnhanceResultAbility::SetEmpty() {
  m_isEmpty = true;
  m_currAbilities = {};
  SetNextEmpty();
}
void UIEnhanceResultAbility::SetNextEmpty() {
  m_isNextEmpty = true;
  m_nextAbilities = {};
  Refresh();
}
void UIEnhanceResultAbility::OnLanguageChanged(SystemLanguage) {
  Refresh();
}

void UIEnhanceResultAbility::Refresh() {
  const auto names = [&](Abilities all) {
    return MasterData_CardSkillByLevel::GetAbilityNamesAsString(all, m_separator);
  };
  SetText(m_txtAbilityCurr, m_isEmpty ? std::string() : names(m_currAbilities));
  const std::string next = m_isNextEmpty ? std::string() : MakeNextText(m_currAbilities, m_nextAbilities);
  SetText(m_txtAbilityNext, next);
  SetActive(m_rootNext, !next.empty());
  // Unchanged is claimed only when a next state is set; with none set, this mark and the next one
  // are both off.
  SetActive(m_rootNoChanged, !m_isNextEmpty && next.empty());
  SetActive(m_rootNew, isShowNew() && m_nextAbilities.size() > m_currAbilities.size());
}

std::string UIEnhanceResultAbilityPreview::MakeNextText(Abilities curr, Abilities next) const {
  std::string text;
  // One difference is enough, so the loop stops at the first. Two abilities becoming three, with
  // the second altered, give both notices with the separator between.
  for (size_t i = 0; text.empty() && i < std::min(curr.size(), next.size()); ++i)
    if (!next[i].IsSame(&curr[i])) text = MasterTable_TextBase::GetText("ENHAN00025");
  if (next.size() > curr.size())
    (text += text.empty() ? "" : separator()) += MasterTable_TextBase::GetText("ENHAN00027");
  return text;
}

std::string UIEnhanceResultAbilityResult::MakeNextText(Abilities curr, Abilities next) const {
  std::string text;
  bool isChanged = false;
  for (size_t i = 0; i < next.size(); ++i) {
    // From A, B to A, C, D the line reads A/C/D with the default separator, C and D coloured. An
    // ability past the old count is never the same.
    const bool isSame = i < curr.size() && next[i].IsSame(&curr[i]);
    isChanged |= !isSame;
    const std::string name = next[i].skillNameText();
    text += (i ? separator() : "") + (isSame ? name : CommonUtil::MakeColoredText(m_colorResult, name));
  }
  return isChanged ? text : std::string();
}
