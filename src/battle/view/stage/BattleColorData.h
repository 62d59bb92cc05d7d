/*
 * Keeps the battle's colours in one settings asset and gives them out through static accessors,
 * either as colours or as hexadecimal text. They all go through Get, which picks the field by a
 * member pointer and falls back to grey while there is no instance, so callers needn't check for
 * one.
 */
#pragma once

#include <string>

#include "framework/settings/AppAssetObject.h"
#include "platform/core/Geometry.h"

// What colours mean in a battle: in its log, in its flashes, and on the numbers that rise over cards. Before the game
// has started, everything is grey.
class BattleColorData : public AppAssetObjectSingleton<BattleColorData> {
 public:
  // As text this is "#808080".
  static constexpr Color c_defaultColor{0.5f, 0.5f, 0.5f, 1};

  static Color START_PHASE_COLOR() { return Get(&BattleColorData::m_logPhaseStart); }
  static Color ACTION_PHASE_COLOR() { return Get(&BattleColorData::m_logPhaseAction); }
  static Color END_PHASE_COLOR() { return Get(&BattleColorData::m_logPhaseEnd); }
  // Damage and healing have no HUD colours of their own: they share the log's fields, so a change
  // to one of these shows in both places.
  static Color HUD_DAMAGE_COLOR() { return Get(&BattleColorData::m_logDamage); }
  static Color HUD_HEAL_COLOR() { return Get(&BattleColorData::m_logHeal); }
  // Stat changes do have separate HUD fields, so their texts and their numbers can differ.
  static Color HUD_STAT_UP_COLOR() { return Get(&BattleColorData::m_hudStatUp); }
  static Color HUD_STAT_DOWN_COLOR() { return Get(&BattleColorData::m_hudStatDown); }

  // As tags of texts have them: "#FF8000".
  static std::string START_PHASE_COLORTEXT() { return ToText(START_PHASE_COLOR()); }
  static std::string ACTION_PHASE_COLORTEXT() { return ToText(ACTION_PHASE_COLOR()); }
  static std::string END_PHASE_COLORTEXT() { return ToText(END_PHASE_COLOR()); }
  static std::string LEFT_DECK_COLORTEXT() { return ToText(Get(&BattleColorData::m_logLeftDeck)); }
  static std::string RIGHT_DECK_COLORTEXT() { return ToText(Get(&BattleColorData::m_logRightDeck)); }
  static std::string DAMAGE_COLORTEXT() { return ToText(Get(&BattleColorData::m_logDamage)); }
  static std::string HEAL_COLORTEXT() { return ToText(Get(&BattleColorData::m_logHeal)); }
  static std::string STAT_UP_COLORTEXT() { return ToText(Get(&BattleColorData::m_logStatUp)); }
  static std::string STAT_DOWN_COLORTEXT() { return ToText(Get(&BattleColorData::m_logStatDown)); }

 private:
  // The instance is looked up at each call and the grey is not stored, so a later call gets the
  // real colour.
  static Color Get(Color BattleColorData::* color) { return instance() ? instance()->*color : c_defaultColor; }
  static std::string ToText(Color color);

  Color m_logPhaseStart{0, 1, 0}, m_logPhaseAction{1, 1, 0}, m_logPhaseEnd{1, 0, 0};
  Color m_logLeftDeck{1, 0.5f, 0}, m_logRightDeck{0, 0.5f, 1};
  Color m_logDamage{1, 0, 0}, m_logHeal{0, 1, 0};
  Color m_logStatUp{0, 1, 1}, m_logStatDown{1, 0, 0};
  // By default a rise looks the same as in the log, but a fall is magenta here and red there.
  Color m_hudStatUp{0, 1, 1}, m_hudStatDown{1, 0, 1};
  SCENE_FIELDS(AppAssetObjectSingleton<BattleColorData>, m_logPhaseStart, m_logPhaseAction, m_logPhaseEnd,
               m_logLeftDeck, m_logRightDeck, m_logDamage, m_logHeal, m_logStatUp, m_logStatDown, m_hudStatUp,
               m_hudStatDown)
};
