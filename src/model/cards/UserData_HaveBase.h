/*
 * Asks derived classes for two identifiers and orders holdings by PID, the descending comparison
 * being the ascending one with its arguments swapped.
 */
#pragma once

#include "util/CompareUtil.h"
#include "util/Ref.h"

// Whatever a player can hold: a card, an item.
class UserData_HaveBase : public RefTarget {
 public:
  virtual int PID() const = 0;
  virtual int EliminatorGrowthPID() const = 0;

  static int CompareTo_PIDAscending(const UserData_HaveBase& a, const UserData_HaveBase& b) {
    return CompareUtil::Ascending<UserData_HaveBase>(a.PID(), b.PID(), nullptr, a, b);
  }
  static int CompareTo_PIDDescending(const UserData_HaveBase& a, const UserData_HaveBase& b) {
    return CompareTo_PIDAscending(b, a);
  }
};
