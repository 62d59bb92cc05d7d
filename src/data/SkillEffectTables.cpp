/*
 * Finds the description of a skill's effect and links related rows once all tables are loaded. A
 * search goes down from the group of an effect type to its sub groups, their packs and at last the
 * single effects, with a wanted direction taken from a value or a sign. Both middle levels choose
 * through AskParts, and a pack falls back on its first effect. The results are pointers into the
 * tables' rows, so they must not outlive them.
 */
#include "data/SkillEffectTables.h"

#include <cstdlib>

#include "data/CardSkillFuncTables.h"

using eSignFilter = SkillDefine::eEffectFilterType;

namespace {
// Only the sign matters: 20 is Up, -20 is Down, 0 is Default.
eSignFilter ConvEffectValueToFilterType(int value) {
  return value == 0 ? eSignFilter::Default : value > 0 ? eSignFilter::Up : eSignFilter::Down;
}

eSignFilter ConvToFilterType(Battle::eEffectStateSignType sign) {
  if (sign == Battle::eEffectStateSignType::Plus) return eSignFilter::Up;
  return sign == Battle::eEffectStateSignType::Minus ? eSignFilter::Down : eSignFilter::Default;
}

// Asks the parts with the wanted sub type for a description, until one has it for the wanted direction; otherwise what
// the last of them says counts. A single part is asked whatever its sub type.
template <class Part, class Ask>
const MasterData_CardSkillEffect* AskParts(const std::vector<Part>& parts, int16_t Part::* subType, int16_t wanted,
                                           eSignFilter filterType, Ask ask) {
  // So a table needs no exact sub type where there is nothing to choose between. With no parts at
  // all the loop is skipped and the answer is null.
  if (parts.size() == 1) return ask(parts[0]);
  const MasterData_CardSkillEffect* answer = nullptr;
  for (const Part& part : parts) {
    if (part.*subType != wanted) continue;
    answer = ask(part);
    // A part may answer with another direction than the wanted one, so the answer is tested here.
    // If the first part has only Default and the second has Up, a search for Up goes on to the
    // second, and one for Down also ends with the second's answer.
    if (answer && answer->filterType == filterType) break;
  }
  return answer;
}
}  // namespace

const MasterData_CardSkillEffect* MasterData_CardSkillEffectSubGroupPack::GetSkillEffectData(
    eSignFilter filterType) const {
  if (effectDataList.empty()) return nullptr;
  const auto found = std::ranges::find(effectDataList, filterType, &MasterData_CardSkillEffect::filterType);
  // The first effect stands in when none has the wanted direction, so the order of the list
  // matters. Only an empty pack gives null.
  return found == effectDataList.end() ? &effectDataList[0] : &*found;
}

bool MasterData_CardSkillEffectSubGroupPack::IsExistSkillEffectData(const MasterData_CardSkillEffect* data) const {
  // Compares addresses, not contents: a copy with the same values isn't found, and neither is
  // null.
  return std::ranges::any_of(effectDataList, [&](const auto& effect) { return &effect == data; });
}

const MasterData_CardSkillEffect* MasterData_CardSkillEffectSubGroup::GetSkillEffectData(int16_t auraSubType,
                                                                                         eSignFilter filterType) const {
  return AskParts(effectPackList, &MasterData_CardSkillEffectSubGroupPack::auraSubType, auraSubType, filterType,
                  [&](const auto& pack) { return pack.GetSkillEffectData(filterType); });
}

const MasterData_CardSkillEffect* MasterData_CardSkillEffectGroup::GetSkillEffectData(int16_t effectSubType,
                                                                                      int16_t auraSubType,
                                                                                      eSignFilter filterType) const {
  // The direction goes down with the question and is also checked on the way back, so a sub group
  // with a better match can win over an earlier one of the same sub type.
  return AskParts(subGroupList, &MasterData_CardSkillEffectSubGroup::effectSubType, effectSubType, filterType,
                  [&](const auto& group) { return group.GetSkillEffectData(auraSubType, filterType); });
}

const MasterData_CardSkillEffect* MasterData_CardSkillEffectGroup::GetSkillEffectData(int16_t effectSubType,
                                                                                      int16_t auraSubType,
                                                                                      int valForFilterTypeCheck) const {
  return GetSkillEffectData(effectSubType, auraSubType, ConvEffectValueToFilterType(valForFilterTypeCheck));
}

std::vector<const MasterData_CardSkillEffectSubGroupPack*> MasterData_CardSkillEffectGroup::subGroupPackList() const {
  std::vector<const MasterData_CardSkillEffectSubGroupPack*> list;
  for (const auto& group : subGroupList)
    for (const auto& pack : group.effectPackList) list.push_back(&pack);
  // The packs still belong to the group; the list only points to them, in the order of the table.
  return list;
}

const MasterData_CardSkillEffect* MasterTable_CardSkillEffect::GetSkillEffectData(
    Skill::eSkillFuncEffectType effectType, int16_t effectSubType, int16_t auraSubType, int valForFilterTypeCheck) {
  // The number of the effect type is the key of the row. A type without a row gives null.
  const MasterData_CardSkillEffectGroup* group = GetData(static_cast<int>(effectType));
  return group ? group->GetSkillEffectData(effectSubType, auraSubType, valForFilterTypeCheck) : nullptr;
}

const MasterData_CardSkillEffect* MasterTable_CardSkillEffect::GetSkillEffectData(
    Skill::eSkillFuncEffectType mainType, int16_t subType, Battle::eEffectStateSignType signType) {
  const MasterData_CardSkillEffectGroup* group = GetData(static_cast<int>(mainType));
  // Callers with a sign have no aura sub type, so 0 is asked for. A sub group with a single pack
  // answers all the same.
  return group ? group->GetSkillEffectData(subType, 0, ConvToFilterType(signType)) : nullptr;
}

const MasterData_CardSkillEffect* MasterTable_CardSkillEffect::GetSkillEffectData(
    Skill::eStandardEffectType standardEffectType, Battle::eEffectStateSignType signType) {
  Skill::eSkillFuncEffectType mainType{};
  int subType = 0;
  // Not every standard effect has a counterpart among the types of the table; without one there is
  // nothing to look up.
  if (!Skill::ConvToSkillFuncEffectType(standardEffectType, mainType, subType)) return nullptr;
  return GetSkillEffectData(mainType, static_cast<int16_t>(subType), signType);
}

std::vector<const MasterData_CardSkillEffectSubGroupPack*> MasterTable_CardSkillEffect::GetAllSkillEffectData() {
  std::vector<const MasterData_CardSkillEffectSubGroupPack*> all;
  IterateTable([&](const MasterData_CardSkillEffectGroup& group) {
    const auto packs = group.subGroupPackList();
    all.insert(all.end(), packs.begin(), packs.end());
  });
  // Stable, so packs with the same sequence keep the order in which the table was walked.
  std::ranges::stable_sort(all, {}, &MasterData_CardSkillEffectSubGroupPack::sequence);
  return all;
}

// Has to wait for all tables, because it collects pointers to rows of MasterTable_CardSkillEffect.
// If those rows were replaced, the lists would have to be collected anew.
void MasterTable_CardSkillEffectStatusGroup::OnLoadDoneAllTables() {
  if (!m_dicTable) return;
  for (const auto& status : *m_dicTable) {
    const auto collect = [&](Skill::eSkillFuncEffectType type, std::vector<const MasterData_CardSkillEffect*>& list) {
      // Emptied first, so that another run doesn't list each effect twice.
      list.clear();
      MasterTable_CardSkillEffect::IterateTable([&](const MasterData_CardSkillEffectGroup& group) {
        if (group.effectType != type) return;
        for (const auto* pack : group.subGroupPackList())
          for (const MasterData_CardSkillEffect& effect : pack->effectDataList)
            if (effect.statusGroupID == status->PID) list.push_back(&effect);
      });
    };
    // The same search three times, differing in the effect type and the list that is filled; an
    // effect joins a status when its statusGroupID is the key of that status.
    collect(Skill::eSkillFuncEffectType::STATUS, status->groupStatus);
    collect(Skill::eSkillFuncEffectType::AURA, status->groupAura);
    collect(Skill::eSkillFuncEffectType::AURA_R, status->groupAuraR);
  }
}

// Numbers are given out in tens: behind a gap the next ten begin. The first of ten may be missing.
void MasterTable_CardSkillAbilityFilter::OnLoadDoneAllTables() {
  if (!m_dicTable) return;
  for (const auto& group : *m_dicTable) {
    // Starts from nothing, or a second run would add the same abilities again.
    group->groupData.clear();
    // A group owns the hundred numbers that begin with its key: group 12 has 1200 to 1299, in ten
    // blocks.
    for (int ten = group->PID * 100; ten < group->PID * 100 + 100; ten += 10)
      for (int i = 0; i < 10; ++i) {
        // If 1200 is missing, 1201 and 1202 are there and 1203 isn't, the group gets 1201 and 1202
        // and goes on at 1210. An ability at 1204 would be passed over, so numbers within a block
        // must follow each other closely.
        const auto* ability = MasterTable_CardSkillAbility::GetData(ten + i);
        if (ability)
          group->groupData.push_back(ability);
        else if (i > 0)
          break;
      }
  }
}
