#include "client/WindowNeeds.h"
#include "ui/skills/WinCardSkillEffectDesc.h"
#include "ui/skills/WinCardSkillInfo.h"

namespace {
OpenArgs Skill(int cardPID, UISkillFuncType::eSkillType type) {
  const MasterData_CardSkillByLevel& skills = *MasterTable_CardSkill::GetData(cardPID)->GetSkill(40);
  const UISkillFuncType::CardSkill* all[] = {skills.specialSkill(), skills.frontRowSkill(), skills.middleRowSkill(),
                                             skills.backRowSkill()};
  return std::make_shared<WinCardSkillInfoOpenParam>(type, all[static_cast<int>(type)], true);
}

const WindowNeeds c_skillsNeeds{
    {"SkillInfo", [] { return Skill(107, UISkillFuncType::eSkillType::FrontRow); }},
    {"SkillInfo", [] { return Skill(208, UISkillFuncType::eSkillType::Special); }},
    {"SkillEffect",
     [] { return std::make_shared<WinCardSkillEffectDescOpenParam>(MasterTable_CardSkillAbility::GetData(401), 0); }},
    {"SkillEffect",
     [] { return std::make_shared<WinCardSkillEffectDescOpenParam>("DECKSKILL00018", "DECKSKILL00102"); }},
};
}  // namespace
