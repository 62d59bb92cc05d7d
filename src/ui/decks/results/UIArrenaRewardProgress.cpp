/*
 * Shows level, progress and gain for one kind of experience. The public setters pick the record
 * and the highest level from the matching table, and SetExpData draws them all the same way. The
 * gain goes only into the text; level and bar come from the record as it stands at the time of the
 * call.
 */
#include "ui/decks/results/UIArrenaRewardProgress.h"

#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/widgets/ShowExp.h"

REGISTER_SCENE_CLASS(UIArrenaRewardProgress)

std::string UIArrenaRewardProgress::GainText(int gain) {
  return gain == 0 ? "+0" : CommonUtil::MakeNumberWithSignAndComma(gain);
}

void UIArrenaRewardProgress::SetBarqueExp(int gain) {
  SetExpData(UserData_Account::barqueExpData(), MasterTable_BarqueLevel::maxLevel(), gain);
}
void UIArrenaRewardProgress::SetUnionExp(int gain) {
  SetExpData(UserData_Account::unionExpData(), MasterTable_UnionLevel::maxLevel(), gain);
}
void UIArrenaRewardProgress::SetBattlePoint(const IUserData_Exp* points, int gain) {
  SetExpData(points, MasterTable_BattleLevel::maxLevel(), gain);
}
void UIArrenaRewardProgress::SetDeckSkillExp(const MyDeckSkill* skill, int gain) {
  // No skill is passed on as no experience, which empties the display.
  SetExpData(skill ? &skill->skillExpData() : nullptr, MasterTable_DeckSkillLevel::maxLevel(), gain);
}

void UIArrenaRewardProgress::SetExpData(const IUserData_Exp* exp, int maxLevel, int gain) {
  const auto level = [](int number) { return MasterTable_TextBase::GetText("UI00201", {number}); };
  // At the top there is no next level to name: level 10 of 10 leaves m_nextLevel blank, while
  // level 9 shows 10. A level beyond the table counts as the top too.
  const bool isMax = exp && exp->level() >= maxLevel;
  SetText(m_rewardText, exp ? GainText(gain) : std::string());
  SetText(m_currLevel, exp ? level(exp->level()) : std::string());
  SetText(m_nextLevel, exp && !isMax ? level(exp->level() + 1) : std::string());
  // ShowExp is given the record itself, so a missing one has to leave before that.
  if (!exp) return m_progress->SetDataEmpty();
  ShowExp(m_progress, *exp, maxLevel);
}
