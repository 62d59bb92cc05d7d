#pragma once

#include "framework/lists/Forward.h"
#include "ui/social/profile/UIAttributeCircleGraph.h"
#include "ui/social/profile/UIProfileCells.h"

struct WinProfileOpenParam;

// The second page of a profile: what somebody has done in wars and tournaments, and with which cards.
class UIProfileBattle : public BehaviourEx {
 public:
  static constexpr const char* c_empty = "------";

  void SetData(const WinProfileOpenParam& player, const Rpy_User_Battle_Profile& reply);
  void Release() { m_lstTournamentLog.clear(); }

  void Awake() override;

 private:
  void RefreshCell(UIScrollCell& cell, int idx);

  Ref<Text> m_bestTournamentRank, m_warBattleCount, m_lastLogin;
  Ref<UIScrollContent> m_tournamentLog;
  std::vector<Ref<UIProfileCardCell>> m_cards;
  std::vector<Ref<ImageEx>> m_deckSkills;
  Ref<UIAttributeCircleGraph> m_attributes;
  Ref<SceneObject> m_tournamentLogEmpty, m_cardsEmpty, m_deckSkillsEmpty, m_attributesEmpty;
  std::vector<TTournament_Profile> m_lstTournamentLog;  // the last one is shown first
  SCENE_FIELDS(BehaviourEx, m_bestTournamentRank, m_warBattleCount, m_lastLogin, m_tournamentLog, m_cards, m_deckSkills,
               m_attributes, m_tournamentLogEmpty, m_cardsEmpty, m_deckSkillsEmpty, m_attributesEmpty)
};
