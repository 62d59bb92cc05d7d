#pragma once

#include <optional>
#include <vector>

#include "data/SkillEffectTables.h"
#include "util/Event.h"

struct MasterData_CardSkillAbility;

// Which abilities and effects the player has read about. The others are marked as new on every card.
class UserData_SkillEffectCheckedList {
 public:
  using EventAbilityChecked = Event<Skill::eAbilityEffectType>;
  using EventSkillEffectChecked = Event<const MasterData_CardSkillEffect&>;

  static void AddEventListener_Ability(EventAbilityChecked::Listener fn) { s_onAbilityChecked.Add(std::move(fn)); }
  static void RemoveEventListener_Ability(const EventAbilityChecked::Listener& fn) { s_onAbilityChecked.Remove(fn); }
  static void AddEventListener_SkillEffect(EventSkillEffectChecked::Listener fn) {
    s_onSkillEffectChecked.Add(std::move(fn));
  }
  static void RemoveEventListener_SkillEffect(const EventSkillEffectChecked::Listener& fn) {
    s_onSkillEffectChecked.Remove(fn);
  }

  // For views that are filled again and again: from now on they listen once, or not at all.
  static void Listen_Ability(const EventAbilityChecked::Listener& fn, bool bListen) {
    RemoveEventListener_Ability(fn);
    if (bListen) AddEventListener_Ability(fn);
  }
  static void Listen_SkillEffect(const EventSkillEffectChecked::Listener& fn, bool bListen) {
    RemoveEventListener_SkillEffect(fn);
    if (bListen) AddEventListener_SkillEffect(fn);
  }

  // All abilities of a kind are known together, effects one by one.
  static void SetCheckedAbility(const MasterData_CardSkillAbility* ability);
  static void SetCheckedSkillFunc(const MasterData_CardSkillEffect* effect);
  static bool IsNewAbility(const MasterData_CardSkillAbility* ability);
  static bool IsNewSkillEffect(const MasterData_CardSkillEffect* effect);

  // Each player has a file of his own on this device. Who comes back after a lost connection keeps what he has.
  static void Load(int64_t userNo);
  static void Save();
  static void Release();

 private:
  struct Known {
    std::vector<int> m_knownAbilityList;
    std::vector<int> m_knownSkillEffectFuncList;
    FIELDS(m_knownAbilityList, m_knownSkillEffectFuncList)
  };
  static std::string Path(int64_t userNo);

  static inline std::optional<Known> s_known;  // while somebody plays
  static inline int64_t s_userNo = 0;
  static inline EventAbilityChecked s_onAbilityChecked;
  static inline EventSkillEffectChecked s_onSkillEffectChecked;
};
