#pragma once

// A card of the deck, one that a skill summoned, or one that a deck skill did.
enum class eBattleCardType : int { Normal, Familia, Guardian };

// What skills compare cards by.
enum class eBattleCardStat : int { AT, AG, HP, Cost, SpGauge };
