/*
 * Remembers which kinds of ability and which skill effects the player has looked at, and keeps
 * that in a file for each user number. Load has to come first: while s_known is empty, marking
 * does nothing and nothing counts as new. An id is added once, and its event is raised just that
 * one time.
 */
#include "model/cards/UserData_SkillEffectCheckedList.h"

#include <algorithm>

#include "data/CardSkillTables.h"
#include "framework/base/CommonUtil.h"
#include "util/Log.h"

namespace {
bool AddNew(std::vector<int>& known, int id) {
  if (std::ranges::count(known, id)) return false;
  known.push_back(id);
  return true;
}
}  // namespace

void UserData_SkillEffectCheckedList::SetCheckedAbility(const MasterData_CardSkillAbility* ability) {
  if (s_known && ability && AddNew(s_known->m_knownAbilityList, static_cast<int>(ability->effectType)))
    s_onAbilityChecked.Raise(ability->effectType);
}

void UserData_SkillEffectCheckedList::SetCheckedSkillFunc(const MasterData_CardSkillEffect* effect) {
  if (s_known && effect && AddNew(s_known->m_knownSkillEffectFuncList, effect->PID))
    s_onSkillEffectChecked.Raise(*effect);
}

bool UserData_SkillEffectCheckedList::IsNewAbility(const MasterData_CardSkillAbility* ability) {
  return s_known && ability && !std::ranges::count(s_known->m_knownAbilityList, static_cast<int>(ability->effectType));
}

bool UserData_SkillEffectCheckedList::IsNewSkillEffect(const MasterData_CardSkillEffect* effect) {
  return s_known && effect && !std::ranges::count(s_known->m_knownSkillEffectFuncList, effect->PID);
}

std::string UserData_SkillEffectCheckedList::Path(int64_t userNo) {
  return CommonUtil::GetDataPath() + Format("/KnownSkillEffect_{0}.txt", userNo);
}

void UserData_SkillEffectCheckedList::Load(int64_t userNo) {
  // Reading the file again for the same player would replace marks that aren't saved yet.
  if (s_known && s_userNo == userNo) return;
  s_userNo = userNo;
  // Starts with empty lists, so that without a file to read everything is new to the player.
  s_known.emplace();
  Guarded("what the player has read about", [&] {
    if (auto read = CommonUtil::LoadFromJsonFile<Known>(Path(userNo))) s_known = std::move(*read);
  });
}

void UserData_SkillEffectCheckedList::Save() {
  if (s_known) Guarded("what the player has read about", [] { CommonUtil::SaveToJsonFile(*s_known, Path(s_userNo)); });
}

void UserData_SkillEffectCheckedList::Release() {
  // Save writes only while s_known is set, so it comes before the reset.
  Save();
  s_known.reset();
  s_onAbilityChecked.RemoveAll();
  s_onSkillEffectChecked.RemoveAll();
}
