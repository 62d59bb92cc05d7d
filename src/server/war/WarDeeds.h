#pragma once

#include <map>

#include "net/records/Friend.h"
#include "net/records/WarBattle.h"

class Member;
struct SentDeck;

// What profiles tell of somebody's battles in wars. Neighbours always fight with the same crew.
class WarDeeds {
 public:
  explicit WarDeeds(const Member& player);

  static void Note(Member& member, EWAR_DECLARE_TYPE type, const SentDeck& deck);

  int Battles() const { return m_battles; }
  void Tell(Rpy_User_Battle_Profile& profile) const;

 private:
  using Uses = std::map<int, int>;  // how often each has fought

  int m_battles = 0;
  Uses m_cards, m_skills;
};
