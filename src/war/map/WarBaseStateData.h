/*
 * Keeps the changing part of a base: owner, state, hit points, the declared attacker and defender,
 * and who destroyed it. It draws nothing itself; others read it through the getters or listen for
 * a new owner. Each side of a declaration is one record, replaced as a whole by its
 * SetDeclare...Data call, while SetDeclareCountry changes only the countries and leaves names and
 * counts as they were.
 */
#pragma once

#include <cstdint>
#include <string>

#include "data/WarDefine.h"
#include "util/Event.h"
#include "util/TimeSpan.h"

// How a base stands: whose it is, who wants it, and who defends it.
class WarBaseStateData {
 public:
  using COUNTRY = CBDefine::COUNTRY;
  using BaseOwnerCountryChangeEvent = Event<COUNTRY>;

  COUNTRY OwnerCountry() const { return m_ownerCountry; }
  // The new owner is stored before the event is raised, so a listener that asks OwnerCountry()
  // already gets it.
  void SetOwnerCountry(COUNTRY owner);  // whoever listens hears of a change
  WarDefine::WAR_BASE_STATE State() const { return m_state; }
  int HP() const { return m_hp; }
  void SetHP(int hp) { m_hp = hp; }

  COUNTRY DeclareAtkCountry() const { return m_atk.country; }  // NONE: nobody
  const std::string& AtkUserName() const { return m_atk.userName; }
  const std::string& AtkUnionName() const { return m_atk.unionName; }
  int AtkJoinUserCount() const { return m_atk.joined; }
  COUNTRY DeclareDefCountry() const { return m_def.country; }
  const std::string& DefUserName() const { return m_def.userName; }
  const std::string& DefUnionName() const { return m_def.unionName; }
  int DefJoinUserCount() const { return m_def.joined; }
  COUNTRY BaseDestroyCountry() const { return m_baseDestroyCountry; }
  int64_t DestroyUnionNo() const { return m_destroyUnionNo; }
  const std::string& DestroyUnionName() const { return m_destroyUnionName; }
  bool IsDeckSetting() const { return m_isDeckSetting; }  // a deck of the player stands there

  void SetStateData(COUNTRY owner, WarDefine::WAR_BASE_STATE state, int hp);
  void SetDeclareCountry(COUNTRY atk, COUNTRY def, COUNTRY destroy);
  // Starts the count anew: joined replaces whatever AddAtkJoinUserCount had added up before.
  void SetDeclareAtkData(COUNTRY country, std::string user, std::string unionName, int joined) {
    m_atk = {country, std::move(user), std::move(unionName), joined};
  }
  void SetDeclareDefData(COUNTRY country, std::string user, std::string unionName, int joined) {
    m_def = {country, std::move(user), std::move(unionName), joined};
  }
  void SetBaseDestroyData(COUNTRY country, int64_t unionNo, std::string unionName);
  void SetIsDeckSetting(bool isDeckSetting) { m_isDeckSetting = isDeckSetting; }
  // Builds on the count last set: 3 from SetDeclareAtkData and then 1 here make 4.
  void AddAtkJoinUserCount(int count) { m_atk.joined += count; }
  void AddDefJoinUserCount(int count) { m_def.joined += count; }

  // The listener hears of the owner at once.
  void AddBaseOwnerCountryChangeEvent(BaseOwnerCountryChangeEvent::Listener listener);
  // Drops the listeners only; owner, state and the rest can still be read.
  void Release() { m_baseOwnerCountryChangeEvent.RemoveAll(); }

  // Gives the id, which the caller has to look up, whereas GetStateRemainTimeString gives finished
  // text.
  std::string GetStateStringID() const;
  std::string GetStateRemainTimeString(TimeSpan remaining) const;  // empty for a state without an end

 private:
  struct Side {
    COUNTRY country = COUNTRY::NONE;
    std::string userName, unionName;  // of who has declared it
    // An int, though WarBase takes the number as uint8_t, so adding one to 255 gives 256 and does
    // not wrap.
    int joined = 0;
  };

  COUNTRY m_ownerCountry = COUNTRY::NONE;
  WarDefine::WAR_BASE_STATE m_state = WarDefine::WAR_BASE_STATE::PEACE;
  int m_hp = 0;
  Side m_atk, m_def;
  COUNTRY m_baseDestroyCountry = COUNTRY::NONE;
  int64_t m_destroyUnionNo = -1;
  std::string m_destroyUnionName;
  bool m_isDeckSetting = false;
  BaseOwnerCountryChangeEvent m_baseOwnerCountryChangeEvent;
};
