/*
 * Stores what is known of a base and turns its state into text. Setters overwrite plain fields,
 * except that a new owner is also announced to the listeners. The texts for a state's name and its
 * remaining time come from one table function, so both follow the same state.
 */
#include "war/map/WarBaseStateData.h"

#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"

using enum WarDefine::WAR_BASE_STATE;

namespace {
struct StateTexts {
  const char *name = "WAR00019", *remaining = nullptr;  // no remaining time is told without a text for it
};
// DESTROY fills only the name, which leaves remaining null; states not listed, such as PEACE, get
// both defaults.
StateTexts TextsOf(WarDefine::WAR_BASE_STATE state) {
  switch (state) {
    case ATK:
      return {"WAR00020", "WAR00028"};
    case DEF:
      return {"WAR00021", "WAR00028"};
    case BATTLE_JOIN:
      return {"WAR00022", "WAR00028"};
    case DURING_BATTLE:
      return {"WAR00023", "WAR00030"};
    case GUARDIAN_INSTALLING:
      return {"WAR00025", "WAR00032"};
    case GUARDIAN_INSTALL_COMP:
      return {"WAR00026", "WAR00033"};
    case DESTROY:
      return {"WAR00027"};
    case TRUCE:
      return {"WAR00024", "WAR00031"};
    default:
      return {};
  }
}
}  // namespace

void WarBaseStateData::SetOwnerCountry(COUNTRY owner) {
  // The same owner again raises nothing, so repeated updates from outside cost the listeners
  // nothing.
  if (owner == m_ownerCountry) return;
  m_ownerCountry = owner;
  m_baseOwnerCountryChangeEvent.Raise(owner);
}

void WarBaseStateData::SetStateData(COUNTRY owner, WarDefine::WAR_BASE_STATE state, int hp) {
  // Listeners run inside this call, before state and hp are stored, so they should rely on the
  // country they are given.
  SetOwnerCountry(owner);
  m_state = state;
  m_hp = hp;
}

void WarBaseStateData::SetDeclareCountry(COUNTRY atk, COUNTRY def, COUNTRY destroy) {
  m_atk.country = atk;
  m_def.country = def;
  m_baseDestroyCountry = destroy;
}

void WarBaseStateData::SetBaseDestroyData(COUNTRY country, int64_t unionNo, std::string unionName) {
  m_baseDestroyCountry = country;
  m_destroyUnionNo = unionNo;
  m_destroyUnionName = std::move(unionName);
}

void WarBaseStateData::AddBaseOwnerCountryChangeEvent(BaseOwnerCountryChangeEvent::Listener listener) {
  m_baseOwnerCountryChangeEvent.Add(std::move(listener));
  // Raises for all listeners, so those added earlier hear the unchanged owner again and must bear
  // repeats.
  m_baseOwnerCountryChangeEvent.Raise(m_ownerCountry);
}

std::string WarBaseStateData::GetStateStringID() const {
  return TextsOf(m_state).name;
}

std::string WarBaseStateData::GetStateRemainTimeString(TimeSpan remaining) const {
  const char* id = TextsOf(m_state).remaining;
  return id ? MasterTable_TextBase::GetText(id) + " " + TimeUtil::MakeTimeSpanString_HHMMSS(remaining) : std::string();
}
