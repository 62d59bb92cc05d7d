/*
 * Shows a card's skill as a button with its name, a short text of its effects, a mark for new
 * effects and one for the recommended row. SetData fills all of these and starts listening if
 * something in the skill is new. A press opens the skill's window, and closing the owner window
 * drops the skill pointers and the listening.
 */
#include "ui/info/UICardInfo_SkillButton.h"

#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_SkillEffectCheckedList.h"
#include "ui/skills/WinCardSkillInfo.h"

REGISTER_SCENE_CLASS(UIRowSkillRecommandMark)
REGISTER_SCENE_CLASS(UICardInfo_LocalizeSkillFuncNames)
REGISTER_SCENE_CLASS(UICardInfo_SkillButton)

void UIRowSkillRecommandMark::SetData(UISkillFuncType::eSkillType skillType, Card::eRowFlag recommendRow) {
  using enum Card::eRowFlag;
  // The skill type is the index and the entry is the flag to look for: type 1 finds Front, so the
  // mark shows only if recommendRow contains Front. A type of 4 or more is past the table and
  // hides it.
  constexpr Card::eRowFlag c_rows[] = {Special, Front, Middle, Back};  // by skill type
  const auto type = static_cast<size_t>(skillType);
  SetActive(type < std::size(c_rows) && (static_cast<int>(recommendRow) & static_cast<int>(c_rows[type])) != 0);
}

void UICardInfo_LocalizeSkillFuncNames::SetData(const UISkillFuncType::CardSkill* cardSkill) {
  // An empty skill is kept as null, so isNeedRefreshText has one case to test.
  m_cardSkill = cardSkill && !cardSkill->isEmpty() ? cardSkill : nullptr;
  ApplyConvertedText();
}

std::string UICardInfo_LocalizeSkillFuncNames::GetCombinedText() const {
  std::string text;
  // Without a skill the loop doesn't run and the text is empty.
  for (int i = 0; m_cardSkill && i < m_cardSkill->Length(); ++i) {
    const MasterData_CardSkillFunc* func = (*m_cardSkill)[i];
    // Skipped before the slash is added, so a missing effect between two others still gives "A/B"
    // and not "A//B".
    if (!func || !func->masterSkillEffect) continue;
    if (!text.empty()) text += "/";
    text += MasterTable_TextBase::GetText(func->masterSkillEffect->textFilteredName);
  }
  return text;
}

void UICardInfo_SkillButton::SetData(eSkillType skillType, const CardSkill* cardSkill, Card::eRowFlag recommendRow,
                                     bool bCheckNewSkillEffect) {
  m_skillType = skillType;
  m_cardSkill = cardSkill;
  const bool isThere = cardSkill && !cardSkill->isEmpty();
  // Without a skill, the text code UI00040 takes the place of the name.
  SetValue(isThere, std::string(isThere ? cardSkill->TurnSkill().GetSkillName() : "UI00040"), true);
  ShowData(m_txtSkillFuncsName, cardSkill);
  // Kept as it was at this moment, because the skill window is opened with it even after the mark
  // has gone.
  m_isCheckNewSkillEffect = bCheckNewSkillEffect && isThere && cardSkill->IsNewSkill();
  ShowNewMark(m_isCheckNewSkillEffect);
  UserData_SkillEffectCheckedList::Listen_SkillEffect({this, &UICardInfo_SkillButton::OnSkillEffectChecked},
                                                      m_isCheckNewSkillEffect);
  ShowData(m_recommendMark, skillType, recommendRow);
}

void UICardInfo_SkillButton::OnSkillEffectChecked(const MasterData_CardSkillEffect&) {
  // Any checked effect may be one of this skill's, and others in it may still be new, so the skill
  // is asked again instead of just hiding the mark.
  if (m_cardSkill) ShowNewMark(m_cardSkill->IsNewSkill());
}

void UICardInfo_SkillButton::OnButtonClick() {
  if (m_cardSkill)
    WindowManager::OpenWindow<WinCardSkillInfo>(
        std::make_shared<WinCardSkillInfoOpenParam>(m_skillType, m_cardSkill, m_isCheckNewSkillEffect));
}

void UICardInfo_SkillButton::OnOwnerWindowClosed() {
  UserData_SkillEffectCheckedList::Listen_SkillEffect({this, &UICardInfo_SkillButton::OnSkillEffectChecked}, false);
  m_cardSkill = nullptr;
  // The effect text holds its own pointer to the skill, which has to be dropped as well.
  m_txtSkillFuncsName->OnOwnerWindowClosed();
}

void UICardInfo_SkillButton::OnDestroy() {
  OnOwnerWindowClosed();
  UIButtonText::OnDestroy();
}
