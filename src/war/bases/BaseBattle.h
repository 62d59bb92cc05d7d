#pragma once

#include <cstdint>

#include "war/map/IWarMap.h"

// How the battle for a base stands, as somebody sees it who fights for one of the nations.
struct BaseBattle {
  using COUNTRY = CBDefine::COUNTRY;

  COUNTRY mine = COUNTRY::NONE, owner = COUNTRY::NONE;
  WarDefine::WAR_BASE_STATE state = WarDefine::WAR_BASE_STATE::PEACE;
  COUNTRY atk = COUNTRY::NONE, def = COUNTRY::NONE;  // who has declared it
  int atkJoined = 0, defJoined = 0;
  COUNTRY truceAtk = COUNTRY::NONE;  // may attack again before the truce is over
  bool isConnected = false;          // to a base of his nation
  bool isDeckSetting = false;        // a deck of his stands there already
  bool isDeclareWar = true, isDeployEliminator = false;

  static BaseBattle Of(IWarBase& base);
};

// What one side of it offers him.
struct BaseOffer {
  using TYPE = WarDefine::WAR_DECLARE_TYPE;

  bool isExplained = false;  // in general: what this side is for
  bool hasButton = false;
  bool isUsable = false;
  const char* label = nullptr;  // of the button, a text id
  TYPE type = TYPE::NONE;       // what it does
};
BaseOffer FindOffer(const BaseBattle& base, bool isAtk);

// What it costs to send a deck for this, in the war on the map.
uint8_t WarPowerFor(WarDefine::WAR_DECLARE_TYPE type);
