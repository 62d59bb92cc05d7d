#pragma once

#include <memory>

class UserData_ChestGroup;

// What the lobby asks of windows that are built on it. While there is none, it counts as closed.

class ISummonMenu {
 public:
  virtual std::shared_ptr<UserData_ChestGroup> openedChestGroupData() const = 0;  // that the player looks at

 protected:
  ~ISummonMenu() = default;
};

class IPanelMissionWindow {
 public:
  virtual bool IsShowing() const = 0;  // it is active, and its first list has come

 protected:
  ~IPanelMissionWindow() = default;
};

class IWarPlayWindow {
 public:
  virtual bool IsNationWar() const = 0;  // or one of teams
  virtual bool IsPlayEvent() const = 0;  // results of battles are played and not just listed

 protected:
  ~IWarPlayWindow() = default;
};
