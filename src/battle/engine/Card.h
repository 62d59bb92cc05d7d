#pragma once

#include <cstdint>

#include "util/EnumNames.h"

class IMasterDataCard;
class IMasterTableManager;

// What there is to say about any card, in battle or not.
struct Card {
  enum class eAttributeType : uint8_t { NONE, RED, GREEN, BLACK, BLUE };
  enum class eGenderType : uint8_t { None = 0, Male = 1, Female = 2, Other = 4 };
  enum class eRarityType : uint8_t { C, UC, R, SR, UR, LE };
  enum class eCardType : uint8_t { None, Attack, Defence, Heal, Accel, Obstruct, Assist, Weak };
  enum class eRowFlag : uint8_t { None = 0, Front = 1, Middle = 2, Back = 4, Special = 8, All = 15 };
  enum class eFactionType : uint8_t {
    None,
    Olympos,
    Titan,
    Moerae,
    Amshaspand,
    AsgardGods,
    Van = 7,
    Norns,
    Ragnarok,
    Heliopolis,
    TuathaDeDanann,
    BadhbhCatha
  };
  enum class eSpeciesType : uint8_t {
    Invalid,
    God01,
    God02,
    God03,
    God04,
    God05,
    God06,
    God07,
    God08,
    God09,
    God10,
    God11,
    God12,
    God13,
    Hero,
    Monster,
    Angel,
    Evel,
    Devil,
    AnimalGod,
    Fairy,
    Spirit,
    Dragon,
    Ghost,
    AquaGod,
    WindGod,
    DeathGod,
    Human,
    Giant,
    HolyBeast,
    EvilGod,
    GodOfGround,
    Mandra,
    Familia = 201,
    Guardian,
    Pudding = 210,
    GodStone = 215
  };

  static constexpr int AttributeTypeCount = 5;
  static constexpr int RarityTypeCount = 6;

  // Each limit break lets a card grow by one level more.
  static int ConvLimitBreakCountToCardMaxLevel(const IMasterTableManager* tblMgr, const IMasterDataCard* cardData,
                                               uint8_t byLimitCount);
  static int ConvLimitBreakCountToCardMaxLevel(uint8_t byLimitCount, int initCardMaxLevel, int dataMaxLevel);
  static uint8_t ConvCardMaxLevelToLimitBreakCount(const IMasterDataCard* cardData, int cardMaxLevel);
  static uint8_t ConvCardMaxLevelToLimitBreakCount(int cardMaxLevel, int initCardMaxLevel);
};

ENUM_NAMES(Card::eAttributeType, NONE, RED, GREEN, BLACK, BLUE)
FLAG_NAMES(Card::eGenderType, None, Male, Female, Other)
ENUM_NAMES(Card::eRarityType, C, UC, R, SR, UR, LE)
ENUM_NAMES(Card::eCardType, None, Attack, Defence, Heal, Accel, Obstruct, Assist, Weak)
FLAG_NAMES(Card::eRowFlag, None, Front, Middle, Back, Special, All)
ENUM_NAMES(Card::eFactionType, None, Olympos, Titan, Moerae, Amshaspand, AsgardGods, Van, Norns, Ragnarok, Heliopolis,
           TuathaDeDanann, BadhbhCatha)
ENUM_NAMES(Card::eSpeciesType, Invalid, God01, God02, God03, God04, God05, God06, God07, God08, God09, God10, God11,
           God12, God13, Hero, Monster, Angel, Evel, Devil, AnimalGod, Fairy, Spirit, Dragon, Ghost, AquaGod, WindGod,
           DeathGod, Human, Giant, HolyBeast, EvilGod, GodOfGround, Mandra, Familia, Guardian, Pudding, GodStone)
