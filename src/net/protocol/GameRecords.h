#pragma once

// All records that go to and from the game server, for who handles every message. Others include the family they use.
#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/Event.h"
#include "net/records/Friend.h"
#include "net/records/Login.h"
#include "net/records/Mail.h"
#include "net/records/Quest.h"
#include "net/records/Ranking.h"
#include "net/records/Shop.h"
#include "net/records/Tournament.h"
#include "net/records/Union.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"
