#pragma once

#include <string>

#include "framework/base/CommonUtil.h"
#include "util/Event.h"

// How far somebody has come, as progress bars read it.
class IUserData_Exp {
 public:
  virtual ~IUserData_Exp() = default;
  virtual int level() const = 0;
  virtual int expTotal() const = 0;
  virtual int expNext() const = 0;    // how much the level takes
  virtual int expOffset() const = 0;  // how much of it is there
  virtual float expRate() const = 0;
  virtual std::string expRateText() const = 0;
};

// The experience of whatever has levels: the ship, a card, a union. T is a row of its level table.
template <class T>
class UserData_Exp : public IUserData_Exp, public RefTarget {
 public:
  int level() const override { return m_masterLevel ? m_masterLevel->level() : baseLevel(); }
  int expTotal() const override { return m_expTotal; }
  int expNext() const override { return m_expNext; }
  int expOffset() const override { return m_expOffset; }
  float expRate() const override {
    return m_expNext >= 1 ? static_cast<float>(m_expOffset) / static_cast<float>(m_expNext) : 0.0f;
  }
  std::string expRateText() const override {
    return m_expNext == 0 ? std::string() : CommonUtil::MakeFractionalString(m_expOffset, m_expNext);
  }
  const T* masterLevel() const { return m_masterLevel; }

  // Whether a level was gained. The first that is set counts as one.
  bool SetExp(int expTotal) {
    if (expTotal == m_expTotal) return false;
    const T* reached = getLevelMasterTable(expTotal);
    if (!reached) return false;
    const bool isLevelUp = !m_masterLevel || reached->level() > m_masterLevel->level();
    m_masterLevel = reached;
    m_expTotal = expTotal;
    m_expNext = expTotal < reached->expBegin ? 0 : reached->expNext;
    m_expOffset = expTotal < reached->expBegin ? 0 : expTotal - reached->expBegin;
    onLevelMasterTableChanged(*reached);
    onExpChanged(m_expOffset, m_expTotal);
    m_onExpChanged.Raise();
    return isLevelUp;
  }
  bool AddExp(int exp) { return SetExp(m_expTotal + exp); }

  // Without the listeners, who stay.
  void CopyFromT(const UserData_Exp& other) {
    m_masterLevel = other.m_masterLevel;
    m_expTotal = other.m_expTotal;
    m_expNext = other.m_expNext;
    m_expOffset = other.m_expOffset;
  }

  void AddListener(Action fn) { m_onExpChanged.Add(std::move(fn)); }
  void RemoveListener(const Action& fn) { m_onExpChanged.Remove(fn); }

 protected:
  virtual int baseLevel() const = 0;
  virtual const T* getLevelMasterTable(int expTotal) const = 0;
  virtual void onLevelMasterTableChanged(const T&) {}
  // Both may be changed: whoever can't go on keeps nothing of the next level.
  virtual void onExpChanged(int& /*expOffset*/, int& /*expTotal*/) {}

 private:
  const T* m_masterLevel = nullptr;
  int m_expTotal = -1;
  int m_expNext = 0;
  int m_expOffset = 0;
  Event<> m_onExpChanged;
};
