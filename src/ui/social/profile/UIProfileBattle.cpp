/*
 * Fills the battle page of a profile from two sources: the opening parameters give rank, war count
 * and last login, the reply gives tournaments, cards, skills and attribute rates. Tournament rows
 * are drawn when the scroll list asks for them through RefreshCell, the rest at once. Each of the
 * four sections from the reply has its own marker for being empty.
 */
#include "ui/social/profile/UIProfileBattle.h"

#include "app/open/ProfileWindow.h"
#include "data/DeckSkillTables.h"
#include "framework/base/Parts.h"
#include "framework/base/TimeUtil.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIProfileBattle)

void UIProfileBattle::Awake() {
  SetEventFunction(m_tournamentLog, {this, &UIProfileBattle::RefreshCell});
}

void UIProfileBattle::RefreshCell(UIScrollCell& cell, int idx) {
  auto* shown = dynamic_cast<UIProfileTournamentLogCell*>(&cell);
  const auto count = std::ssize(m_lstTournamentLog);
  // Reads the log from its end: with three entries, row 0 shows entry 2 and row 2 shows entry 0.
  if (shown && idx >= 0 && idx < count) shown->SetData(m_lstTournamentLog[static_cast<size_t>(count - 1 - idx)]);
}

void UIProfileBattle::SetData(const WinProfileOpenParam& player, const Rpy_User_Battle_Profile& reply) {
  const int rank = player.m_bestTournamentRank, battles = player.m_warBattleCount;
  SetText(m_bestTournamentRank, rank ? MasterTable_TextBase::GetText("PROFILE00024", {rank}) : c_empty);
  SetText(m_warBattleCount, battles ? CommonUtil::MakeNumberWithComma(battles) : c_empty);
  SetText(m_lastLogin, Format("{0:yyyy/MM/dd HH:mm:ss}", TimeUtil::UNIXtoDateTime(player.m_lastLoginTime)));

  // Copied before the list's size is set, because RefreshCell reads this member and not the reply.
  m_lstTournamentLog = reply.lst_tournament_log;
  SetActive(m_tournamentLogEmpty, m_lstTournamentLog.empty());
  SetDataCount(m_tournamentLog, static_cast<int>(m_lstTournamentLog.size()), 0);

  // A list shorter than the row of slots yields 0 for the rest, which a card cell takes as no
  // card.
  const auto at = [](const std::vector<int32_t>& list, size_t i) { return i < list.size() ? list[i] : 0; };
  bool hasCard = false, hasSkill = false;
  // SetData runs for every existing cell, even after a card was found, so that later slots lose
  // what they showed before.
  for (size_t i = 0; i < m_cards.size(); ++i)
    if (m_cards[i] && m_cards[i]->SetData(at(reply.lst_war_used_card_top5, i))) hasCard = true;
  SetActive(m_cardsEmpty, !hasCard);
  for (size_t i = 0; i < m_deckSkills.size(); ++i) {
    const auto* skill = MasterTable_DeckSkill::GetData(at(reply.lst_war_used_deck_skill_top3, i));
    if (!m_deckSkills[i]) continue;
    m_deckSkills[i]->SetActive(skill != nullptr);
    if (!skill) continue;
    m_deckSkills[i]->SetSprite(skill->iconSpriteName());
    hasSkill = true;
  }
  SetActive(m_deckSkillsEmpty, !hasSkill);
  SetActive(m_attributesEmpty, !m_attributes->SetData(reply.lst_war_used_card_attribute_rate));
}
