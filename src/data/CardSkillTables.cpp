/*
 * Turns the flat number columns of a card's skill rows into skill objects for battles and windows.
 * After loading, OnLoadDoneAllTables calls MakeSkills for each level of each card, which looks up
 * functions and abilities by id and keeps the result in m_skills. The getters only read that set
 * through GetSkills, so they return null or empty before it is built. GetSkill chooses the level
 * whose skills a card uses.
 */
#include "data/CardSkillTables.h"

#include <algorithm>
#include <optional>

#include "data/MasterTable_Text.h"

namespace {
using Level = MasterData_CardSkillByLevel;

// The numbers are ROW_SKILL_NUMBERS: the chance to act, then twice a function with three pairs for its criticals.
std::optional<Level::RowSkill> MakeRowSkill(const std::string& skillName, const int (&numbers)[15]) {
  // Offset 0 is the chance, 1 the first function and 2 to 7 its criticals; 8 is the second
  // function and 9 to 14 its criticals. A change of order in ROW_SKILL_NUMBERS must be matched
  // here.
  const int* const functions[] = {numbers + 1, numbers + 8};
  // The row has no skill only if all three are 0. With a chance but no function found, a skill is
  // still made and its isEmpty is true.
  if (numbers[0] == 0 && *functions[0] == 0 && *functions[1] == 0) return std::nullopt;
  std::optional<Level::RowSkill> skill(std::in_place);
  skill->skillName = skillName;
  skill->actProbility = static_cast<int16_t>(numbers[0]);
  for (const int* function : functions) {
    // One that isn't in the table is left out, and the next takes its place.
    const MasterData_CardSkillFunc* masterSF = MasterTable_CardSkillFunc::GetData(*function);
    if (!masterSF) continue;
    // Pairs of 100/1500, 0/1800 and 50/2000 leave only 100/1500, since the loop stops at the 0 and
    // doesn't reach the third.
    auto& made = skill->skillFuncs.emplace_back(masterSF);
    // The first critical without a chance ends them.
    for (const int* critical = function + 1; critical != function + 7 && critical[0] > 0; critical += 2)
      made.criticalData.push_back({static_cast<int16_t>(critical[0]), static_cast<int16_t>(critical[1])});
  }
  return skill;
}

std::optional<Level::SpecialSkill> MakeSpecialSkill(const Level& level) {
  // A row flag alone is enough to make a skill; sp_gauge alone is not.
  if (level.sp_actProb == 0 && level.sp_sf1 == 0 && level.sp_sf2 == 0 && level.sp_posRowFlag == 0) return std::nullopt;
  std::optional<Level::SpecialSkill> skill(std::in_place);
  skill->skillName = level.sp_skillName;
  skill->actProbility = level.sp_actProb;
  for (const int sf : {level.sp_sf1, level.sp_sf2})
    if (const auto* function = MasterTable_CardSkillFunc::GetData(sf)) skill->skillFuncs.push_back(function);
  skill->posRowFlag = static_cast<Card::eRowFlag>(level.sp_posRowFlag);
  skill->spGauge = level.sp_gauge;
  return skill;
}

template <class T>
const T* PointerTo(const std::optional<T>& skill) {
  return skill ? &*skill : nullptr;
}
}  // namespace

// Its members need the skill classes complete, which they are not yet inside
// MasterData_CardSkillByLevel, so the header only declares it.
struct MasterData_CardSkillByLevel::Skills {
  const MasterData_CardSkill* owner;
  std::vector<AbilitySkill> abilities;
  std::vector<const ICardAbility*> abilityViews;
  std::optional<RowSkill> front, middle, back;
  std::optional<SpecialSkill> special;
};

void MasterData_CardSkillByLevel::MakeSkills(const MasterData_CardSkill& owner) {
  const std::shared_ptr<Skills> made(new Skills{&owner,
                                                {},
                                                {},
                                                MakeRowSkill(frontRow_skillName, {ROW_SKILL_NUMBERS(frontRow)}),
                                                MakeRowSkill(middleRow_skillName, {ROW_SKILL_NUMBERS(middleRow)}),
                                                MakeRowSkill(backRow_skillName, {ROW_SKILL_NUMBERS(backRow)}),
                                                MakeSpecialSkill(*this)});
  // An id without a row is skipped and the later ones move up, so an index is not the column
  // number.
  for (const int id : {ability1, ability2, ability3, ability4, ability5})
    if (const auto* ability = MasterTable_CardSkillAbility::GetData(id)) made->abilities.emplace_back(*ability);
  // Done after the loop above, since a growing vector moves its elements and would leave earlier
  // views dangling.
  for (const AbilitySkill& ability : made->abilities) made->abilityViews.push_back(&ability);
  m_skills = made;
}

const Level::Skills& MasterData_CardSkillByLevel::GetSkills() const {
  // Stands in until MakeSkills has run: null owner, empty lists and no skills.
  static const Skills s_none{};
  return m_skills ? *m_skills : s_none;
}

std::span<const Level::AbilitySkill> MasterData_CardSkillByLevel::abilitySkills() const {
  return GetSkills().abilities;
}
const Level::RowSkill* MasterData_CardSkillByLevel::frontRowSkill() const {
  return PointerTo(GetSkills().front);
}
const Level::RowSkill* MasterData_CardSkillByLevel::middleRowSkill() const {
  return PointerTo(GetSkills().middle);
}
const Level::RowSkill* MasterData_CardSkillByLevel::backRowSkill() const {
  return PointerTo(GetSkills().back);
}
const Level::SpecialSkill* MasterData_CardSkillByLevel::specialSkill() const {
  return PointerTo(GetSkills().special);
}
// Copies of a level share m_skills, so a copy still names the original row as its owner.
const MasterData_CardSkill* MasterData_CardSkillByLevel::masterCardSkill() const {
  return GetSkills().owner;
}

std::span<const ICardAbility* const> MasterData_CardSkillByLevel::GetAbilities() const {
  return GetSkills().abilityViews;
}
const ICardRowSkill* MasterData_CardSkillByLevel::GetFrontSkill() const {
  return frontRowSkill();
}
const ICardRowSkill* MasterData_CardSkillByLevel::GetMiddleSkill() const {
  return middleRowSkill();
}
const ICardRowSkill* MasterData_CardSkillByLevel::GetBackSkill() const {
  return backRowSkill();
}
const ICardSpecialSkill* MasterData_CardSkillByLevel::GetSpecialSkill() const {
  return specialSkill();
}

std::string MasterData_CardSkillByLevel::GetAbilityNamesAsString(std::string_view separator) const {
  return GetAbilityNamesAsString(abilitySkills(), separator);
}

std::string MasterData_CardSkillByLevel::GetAbilityNamesAsString(std::span<const AbilitySkill> abilities,
                                                                 std::string_view separator) {
  if (abilities.empty()) return MasterTable_Text::GetText("UI00040");
  std::string names;
  // The first name is known by its address, so no separator leads: names A and B with ", " give
  // "A, B".
  for (const AbilitySkill& ability : abilities)
    (names += &ability == &abilities.front() ? "" : separator) += ability.skillNameText();
  return names;
}

// Names of skills are no part of it.
void MasterData_CardSkillByLevel::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, openLevel, ability1, ability2, ability3, ability4, ability5, ROW_SKILL_NUMBERS(frontRow),
                 ROW_SKILL_NUMBERS(middleRow), ROW_SKILL_NUMBERS(backRow), sp_actProb, sp_posRowFlag, sp_sf1, sp_sf2,
                 sp_gauge);
}

int MasterData_CardSkillByLevel::CardSkill::GetSkillFuncID(int i) const {
  // The downcast in operator[] holds because MakeRowSkill and MakeSpecialSkill put in only rows of
  // MasterTable_CardSkillFunc.
  const MasterData_CardSkillFunc* function = (*this)[i];
  return function ? function->PID : 0;
}

std::string MasterData_CardSkillByLevel::CardSkill::skillNameText() const {
  return MasterTable_Text::GetText(std::string(TurnSkill().GetSkillName()));
}

bool MasterData_CardSkillByLevel::CardSkill::IsNewSkill() const {
  for (int i = 0; i < Length(); ++i)
    if ((*this)[i]->IsNewSkillEffect()) return true;
  return false;
}

bool MasterData_CardSkillByLevel::RowSkill::IsSame(const CardSkill* ck) const {
  // Null or a special skill gives false. Chance and name are not compared, but the order of the
  // functions counts.
  const auto* other = dynamic_cast<const RowSkill*>(ck);
  return other && other->skillFuncs == skillFuncs;
}

bool MasterData_CardSkillByLevel::SpecialSkill::IsSame(const CardSkill* ck) const {
  const auto* other = dynamic_cast<const SpecialSkill*>(ck);
  return other && other->skillFuncs == skillFuncs;
}

const MasterData_CardSkillByLevel* MasterData_CardSkill::GetSkill(int level) const {
  // The levels must ascend. With openLevel 1, 20 and 40, level 25 stops at 40 and gets the skills
  // of 20; level 0 gets null, and level 50 gets those of 40.
  const auto next = std::ranges::find_if(skillsByLevel, [&](const Level& skill) { return skill.openLevel > level; });
  return next == skillsByLevel.begin() ? nullptr : &*std::prev(next);
}

void MasterData_CardSkill::FillBuffersForCheckSum(std::string& sb) const {
  AppendChecksum(sb, PID);
  for (const MasterData_CardSkillByLevel& skill : skillsByLevel) skill.FillBuffersForCheckSum(sb);
}

void MasterTable_CardSkill::OnLoadDoneAllTables() {
  if (!m_dicTable) return;
  for (const auto& row : *m_dicTable)
    for (MasterData_CardSkillByLevel& skill : row->skillsByLevel) skill.MakeSkills(*row);
}
