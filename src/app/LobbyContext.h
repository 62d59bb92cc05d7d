#pragma once

#include "util/Provided.h"

// The lobby, as those below it know it.
class LobbyContext : public Provided<LobbyContext> {
 public:
  virtual bool IsOpen() const { return false; }
  virtual bool IsLobbyMain() const { return false; }  // nothing stands before it
  virtual void CheckLobbyEvent() {}                   // shows what is waiting for the player, one after another
  virtual void Recv_Rpy_War_List() {}                 // it says whether he is at war
};

// The banners in it. One that leads to the arena has to wait for the opponent that the server chooses.
class LobbyBannerContext : public Provided<LobbyBannerContext> {
 public:
  virtual bool reqArenaPacket() const { return false; }
  virtual void ForgetArenaPacket() {}
};
