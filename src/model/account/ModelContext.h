#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "util/Provided.h"

class IDeckLimitRule;
class UserData_TournamentInfo;

// What the model asks of the rest of the game. Each part answers for itself; until it is there, as if it had nothing to
// say.

// What the game's configuration keeps for it.
class ModelSettings : public Provided<ModelSettings> {
 public:
  // Shared with the web pages that check who their visitor is. Without one there is nothing they could check.
  virtual std::string GetUserNoSalt() const { return {}; }
};

// The device, as this player wants it.
class DeviceContext : public Provided<DeviceContext> {
 public:
  virtual void InitSettings() {}  // when he has signed in: sleep, vibration
};

// What is known of when a war begins and ends.
struct WarSchedule {
  int type = 0;            // EDEF_WAR_TYPE
  int state = 0;           // 2: it is about to begin; up to 5 its results can be seen
  int64_t remainTime = 0;  // of the state, in seconds
  std::string endTime;     // a date, as the server writes it
};

// What reaches the player while he is away, and those who count how far players come.
class NotificationContext : public Provided<NotificationContext> {
 public:
  virtual void SendWarNotification(const WarSchedule&) {}  // of a war that he has joined
  virtual void SendWarBaseBattleNotification(int /*seconds*/) {}
  virtual void OnLevelUp(int /*level*/) {}
  // What comes next in a tournament of his. A new reminder takes the place of the old one.
  virtual void SendTournamentMatchFinishNotification(const UserData_TournamentInfo&) {}
  virtual void SendTournamentDeckNoRegistNotification(const UserData_TournamentInfo&) {}
  virtual void SendTournamentEndNotification(const UserData_TournamentInfo&) {}
  virtual void CancelTournamentDeckNoRegistNotification(const UserData_TournamentInfo&) {}
  virtual void CancelTournamentNotification(const UserData_TournamentInfo&) {}  // all of them
};

// The red dots.
class BadgeBoard : public Provided<BadgeBoard> {
 public:
  virtual bool GetAlarm(int /*alarmID*/) const { return false; }  // of EALARM, from the server
  // This device's own, each a bit.
  virtual void AddAlarm(int /*alarmBits*/) {}
  virtual void RemoveAlarm(int /*alarmBits*/) {}
};

// The war whose map is open, and the tournament that the player looks at: which decks they admit, or null for any.
class WarContext : public Provided<WarContext> {
 public:
  virtual bool IsOnMap() const { return false; }  // a map is open, and its war is known
  virtual const IDeckLimitRule* GetDeckLimitRule() const { return nullptr; }
};
class TournamentContext : public Provided<TournamentContext> {
 public:
  virtual const IDeckLimitRule* GetDeckLimitRule() const { return nullptr; }
};
