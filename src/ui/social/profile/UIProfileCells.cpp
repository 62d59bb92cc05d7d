/*
 * Draws three pieces of a profile: a deck place that can be covered, a much played card, and a
 * tournament result with its deck. The card cell keeps its PID for a later click, and the
 * tournament cell keeps the record it shows in order to skip repeated work. ShowDeckSkill stands
 * apart from the cells, as the profile window uses it too.
 */
#include "ui/social/profile/UIProfileCells.h"

#include "app/CloudbarqueMain.h"
#include "data/TournamentPlanTable.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_Card.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "platform/draw/Text.h"
#include "ui/decks/board/UIDeck.h"
#include "ui/decks/skills/DeckSkillWidgets.h"

REGISTER_SCENE_CLASS(UIProfileDeckCell)
REGISTER_SCENE_CLASS(UIProfileCardCell)
REGISTER_SCENE_CLASS(UIProfileTournamentLogCell)

void ShowDeckSkill(const UserData_DeckSkill* skill, UIDeckSkillIcon* icon, UITextConverter* name) {
  // Either widget may be null and is then skipped. A null skill still sets the name, to the text
  // UI00040.
  if (icon) icon->SetDeckSkill(skill);
  if (name) name->SetConvCode(skill ? skill->skillName() : "UI00040");
}

void UIProfileDeckCell::LinkToDeckCellData(DeckCellData* cellData, IDeckEdit* owner, bool bHideInfo) {
  SetActive(m_backCover, bHideInfo);
  // A hidden card is withheld as well as covered: the base class gets null in place of the data.
  UIDeckCellT::LinkToDeckCellData(bHideInfo ? nullptr : cellData, owner, bHideInfo);
}
void UIProfileDeckCell::OnClick() {
  CloudbarqueMain::OpenWinCardInfo(dataCard(), false, {}, false);
}

void UIProfileCardCell::Awake() {
  m_card = m_cardMaker->Make<UICardSimple>();
}
bool UIProfileCardCell::SetData(int cardPID) {
  m_cardPID = cardPID;
  SetActive(cardPID != 0);
  const MasterData_Card* card = cardPID ? MasterTable_Card::GetData(cardPID) : nullptr;
  ShowData(m_card, card ? std::make_shared<UserData_StaticCard>(card, 1) : nullptr, false, false);
  return cardPID != 0;
}
void UIProfileCardCell::OnClick() {
  const auto mine = UserData_Account::GetCardGroup(m_cardPID);
  const MasterData_Card* card = MasterTable_Card::GetData(m_cardPID);
  // The player's own card is opened if he has at least one. Otherwise a static card is built from
  // the table, as in SetData, and a PID unknown to the table opens nothing.
  if (mine && mine->haveCount() > 0)
    CloudbarqueMain::OpenWinCardInfo(mine, false, {}, false);
  else if (card)
    CloudbarqueMain::OpenWinCardInfo(std::make_shared<UserData_StaticCard>(card, 1), false, {}, false);
}

void UIProfileTournamentLogCell::OnCreated() {
  UIScrollCell::OnCreated();
  m_uiDeck->CreateObjects();
}
void UIProfileTournamentLogCell::SetData(const TTournament_Profile& tournament) {
  constexpr int c_skillLevel = 1;
  constexpr uint8_t c_skillTurn = 3;
  // The same record again costs nothing. OnDisable clears m_shown, so a cell that was switched off
  // is drawn afresh.
  if (m_shown == tournament) return;
  m_shown = tournament;
  const int rank = tournament.iRank;
  // The cell owns the deck through m_deck, since the board below receives a bare pointer.
  m_deck = std::make_shared<UserData_EnemyDeck>(tournament.lst_use_card_deck, 0, std::string(), 0,
                                                tournament.iUse_DeckSkillPID, c_skillLevel, c_skillTurn);
  SetText(m_title, MasterData_TournamentPlan::InWords(tournament.strTournamentName));
  // Ranks 1, 2, 3 and 4 give sprites 0, 1, 2 and 2; other ranks show no trophy.
  if (rank >= 1 && rank <= 4)
    m_trophy->SetSprite(std::min(rank, 3) - 1);
  else
    m_trophy->SetEmpty();
  if (rank == 1 || rank == 2)
    m_rank->SetConvCode(rank == 1 ? "UI00337" : "UI00338");
  else
    m_rank->SetConvCode("PROFILE00024", {rank});
  ShowDeckSkill(m_deck->deckSkill().get(), m_deckSkillIcon.Get(), m_deckSkillName.Get());
  m_uiDeck->SetDeckData(m_deck.get(), false);
}
void UIProfileTournamentLogCell::OnDisable() {
  m_shown.reset();
}
