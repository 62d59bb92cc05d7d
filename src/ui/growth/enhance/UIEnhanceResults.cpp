/*
 * Fills the displays that compare a card before and after enhancement: level, stats, skills and
 * abilities. While the player chooses, the preview list counts the materials and passes the data,
 * with two flags, to its three lists; for a finished result each list takes the old values first
 * and the new ones after. Slots remember the current value and judge the next one against it, so
 * the current one has to be set first. Without a base card the skills and abilities are emptied.
 */
#include "ui/growth/enhance/UIEnhanceResults.h"

#include "framework/base/Parts.h"

REGISTER_SCENE_CLASS(UIEnhanceResultLevel)
REGISTER_SCENE_CLASS(UIEnhanceResultStat)
REGISTER_SCENE_CLASS(UIEnhanceResultSkill)
REGISTER_SCENE_CLASS(UIEnhanceResultStatList)
REGISTER_SCENE_CLASS(UIEnhanceResultSkillList)
REGISTER_SCENE_CLASS(UIEnhanceResultAbilityList)
REGISTER_SCENE_CLASS(UIEnhanceResultPreviewList)

void UIEnhanceResultLevel::SetData(const UserData_CardExp& curr, const UserData_CardExp& next) {
  Apply(curr.level(), curr.isMaxLevel(), next, std::to_string(next.level()));
}
void UIEnhanceResultLevel::SetResultData(int currLevel, bool currLevelIsMaxLevel, const UserData_CardExp& next) {
  Apply(currLevel, currLevelIsMaxLevel, next, next.levelText());
}
void UIEnhanceResultLevel::Apply(int currLevel, bool currLevelIsMaxLevel, const UserData_CardExp& next,
                                 const std::string& nextText) {
  // From 12 to 15, the next level is shown. Without a gain, a card already at its maximum shows
  // only that, and any other hides the display.
  if (currLevel < next.level())
    applyData(true, nextText, next.isMaxLevel());
  else if (currLevelIsMaxLevel)
    applyData(false, {}, true);
  else
    SetActive(false);
}

void UIEnhanceResultStat::SetCurr(int value) {
  m_currValue = value;
  SetCurrText(std::to_string(value));
}
void UIEnhanceResultStat::SetNext(int value) {
  SetNextText(value != m_currValue, std::to_string(value));
}

void UIEnhanceResultSkill::SetCurr(const CardSkill* skill) {
  // Only the pointer is kept, and SetNext reads through it later: the skill must live until the
  // next SetCurr or SetEmpty.
  m_currSkill = skill;
  SetCurrText(skill ? std::string(skill->TurnSkill().GetSkillName()) : "UI00040");
}
void UIEnhanceResultSkill::SetNext(const CardSkill* skill) {
  Apply(skill, "ENHAN00026");
}
void UIEnhanceResultSkill::SetResult(const CardSkill* skill) {
  Apply(skill, skill ? std::string(skill->TurnSkill().GetSkillName()) : std::string());
}
void UIEnhanceResultSkill::Apply(const CardSkill* skill, const std::string& idGained) {
  // The pointer test covers both being null; IsSame then catches equal skills held at different
  // addresses. With no current skill, a given one counts as new.
  const bool isSame = skill == m_currSkill || (m_currSkill && m_currSkill->IsSame(skill));
  const std::string idChange = m_currSkill ? "ENHAN00024" : idGained;
  // A skill that is lost counts as a change but has no text.
  SetNextText(!isSame, skill ? idChange : std::string());
}

template <class F>
void UIEnhanceResultStatList::ForEach(F fn) {
  // Setting and clearing share this one pairing of slots and members; a further stat needs its
  // line only here.
  fn(*m_HP, &UserData_Stat::HP);
  fn(*m_AT, &UserData_Stat::AT);
  fn(*m_AG, &UserData_Stat::AG);
}
void UIEnhanceResultStatList::SetCurr(const UserData_Stat& stat) {
  ForEach([&](UIEnhanceResultStat& slot, int UserData_Stat::* value) { slot.SetCurr(stat.*value); });
}
void UIEnhanceResultStatList::SetNext(const UserData_Stat& stat) {
  ForEach([&](UIEnhanceResultStat& slot, int UserData_Stat::* value) { slot.SetNext(stat.*value); });
}
void UIEnhanceResultStatList::SetEmptyAll() {
  ForEach([](UIEnhanceResultStat& slot, auto) { slot.SetEmpty(); });
}
void UIEnhanceResultStatList::SetNextEmptyAll() {
  ForEach([](UIEnhanceResultStat& slot, auto) { slot.SetNextEmpty(); });
}
void UIEnhanceResultStatList::SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist) {
  SetTitle(bMtrlCardExist, "ENHAN00020", "UI00047");
  // Without a current stat there is nothing to compare; the title above is set all the same.
  if (!data.currStat()) return SetEmptyAll();
  // When only the materials changed, the slots keep the current value they already have.
  if (bJustSetBaseCard) SetCurr(*data.currStat());
  if (bMtrlCardExist && data.nextStat())
    SetNext(*data.nextStat());
  else
    SetNextEmptyAll();
}
void UIEnhanceResultStatList::SetResultData(const UserData_EnhanceResult& result) {
  SetTitle("ENHAN00020");
  // Old before new, since SetNext compares with what SetCurr stored. The result must hold its base
  // card.
  SetCurr(result.prevStat());
  SetNext(result.baseCard()->statData());
}

// Without skills at all, none of them is there.
template <class F>
void UIEnhanceResultSkillList::ForEach(const MasterData_CardSkillByLevel* skills, F fn) {
  // A null argument still visits all four slots, each with a null skill; the two emptying calls
  // rely on that.
  fn(*m_Special, skills ? skills->specialSkill() : nullptr);
  fn(*m_Front, skills ? skills->frontRowSkill() : nullptr);
  fn(*m_Middle, skills ? skills->middleRowSkill() : nullptr);
  fn(*m_Back, skills ? skills->backRowSkill() : nullptr);
}
void UIEnhanceResultSkillList::SetEmptyAll() {
  ForEach(nullptr, [](UIEnhanceResultSkill& slot, auto) { slot.SetEmpty(); });
}
void UIEnhanceResultSkillList::SetNextEmptyAll() {
  ForEach(nullptr, [](UIEnhanceResultSkill& slot, auto) { slot.SetNextEmpty(); });
}
void UIEnhanceResultSkillList::SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist) {
  using Slot = UIEnhanceResultSkill;
  using Skill = const Slot::CardSkill*;
  SetTitle(bMtrlCardExist, "ENHAN00021", "UI00048");
  if (!data.baseCard()) return SetEmptyAll();
  if (bJustSetBaseCard) ForEach(data.currSkill(), [](Slot& slot, Skill skill) { slot.SetCurr(skill); });
  // Materials alone are not enough: without next skills in the data, the next side is emptied as
  // well.
  if (bMtrlCardExist && data.nextSkill())
    ForEach(data.nextSkill(), [](Slot& slot, Skill skill) { slot.SetNext(skill); });
  else
    SetNextEmptyAll();
}
void UIEnhanceResultSkillList::SetResultData(const UserData_EnhanceResult& result) {
  using Slot = UIEnhanceResultSkill;
  using Skill = const Slot::CardSkill*;
  SetTitle("ENHAN00021");
  ForEach(result.prevSkill(), [](Slot& slot, Skill skill) { slot.SetCurr(skill); });
  // SetResult and not SetNext: a skill gained here is called by its name, where the preview gives
  // a general notice.
  ForEach(result.baseCard()->skillData(), [](Slot& slot, Skill skill) { slot.SetResult(skill); });
}

void UIEnhanceResultAbilityList::SetData(const UserData_Enhance& data, bool bJustSetBaseCard, bool bMtrlCardExist) {
  SetTitle(bMtrlCardExist, "ENHAN00022", "UI00049");
  if (!data.baseCard()) return m_ability->SetEmpty();
  if (bJustSetBaseCard) m_ability->SetCurr(data.currAbility());
  bMtrlCardExist ? m_ability->SetNext(data.nextAbility()) : m_ability->SetNextEmpty();
}
void UIEnhanceResultAbilityList::SetResultData(const UserData_EnhanceResult& result) {
  SetTitle("ENHAN00022");
  m_ability->SetCurr(result.prevAbilitySkills());
  m_ability->SetNext(result.baseCard()->abilitySkills());
}

void UIEnhanceResultPreviewList::SetData(const UserData_Enhance& data, bool bJustSetBaseCard) {
  // Decided once here, so that the title and the three lists agree on whether there is anything to
  // foresee.
  const bool bMtrlCardExist = data.materialCardCount() > 0;
  SetTitle(bMtrlCardExist, "COMPOSE00004", "UI00200");
  ShowData(m_stat, data, bJustSetBaseCard, bMtrlCardExist);
  ShowData(m_skill, data, bJustSetBaseCard, bMtrlCardExist);
  ShowData(m_ability, data, bJustSetBaseCard, bMtrlCardExist);
}
