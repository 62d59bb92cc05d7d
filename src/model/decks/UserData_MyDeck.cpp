/*
 * Fills the player's decks from the server's records and asks the server for changes to them. The
 * slots of a record are matched with cards in the player's list, and the cost is then summed anew.
 * A new name or skill is only sent from here; the deck itself stays as it is until it is updated.
 */
#include "model/decks/UserData_MyDeck.h"

#include "framework/texts/MasterTable_TextBase.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Battle.h"
#include "net/records/Deck.h"
#include "net/records/Tournament.h"
#include "net/records/WarBattle.h"

// Clearing cells doesn't touch the stored cost, so it is summed again. The skill stays;
// UserData_MyDeck's override removes that too.
void UserData_MyDeckBase::SetEmpty() {
  IterateCells([](DeckCellData& cell) { cell.Clear(); });
  AccumCost();
}

void UserData_MyDeckBase::UpdateDeckCellData(const std::vector<TDeckSlot>& slots, const UserData_MyCardList& cards) {
  // A slot with lUID 0 empties its place. The loop ends with the shorter of list and board, so a
  // list of 5 changes cells 0 to 4 only.
  for (int i = 0; i < std::min<int>(std::ssize(slots), Deck::CELL_COUNT); ++i)
    SetCard(i, slots[i].lUID ? cards.GetCard(slots[i].iPID, slots[i].lUID, true) : nullptr);
  AccumCost();
}

UserData_MyDeck::UserData_MyDeck(const TDeck& data, const UserData_MyCardList& cards)
    : UserData_MyDeckBase(data.byDeckIdx) {
  UpdateDeckData(data, cards);
}

// The copy starts without a server number and doesn't take the name. ReplaceDataFrom brings the
// skill object but not its number, which has to be copied separately or SaveDeckSkill would
// compare with 0.
UserData_MyDeck::UserData_MyDeck(const UserData_MyDeck* src) : UserData_MyDeckBase(DeckDefine::DECK_INDEX_INVALID) {
  if (!src) return;
  ReplaceDataFrom(*src, false);
  m_deckSkillPID = src->m_deckSkillPID;
}

// The index in the data isn't read here: a deck's number is fixed when it is constructed.
void UserData_MyDeck::UpdateDeckData(const TDeck& data, const UserData_MyCardList& cards) {
  SetDeckName(data.strDeckName);
  UpdateDeckCellData(data.lst_DeckSlot, cards);
  SetDeckSkill(data.iDeckSkillPID, data.byDeckSkillTurn);
}

// The number is kept beside the skill because the lookup among learned skills may give none, and
// the number would then be lost.
void UserData_MyDeck::SetDeckSkill(int deckSkillPID, uint8_t activeTurn) {
  m_deckSkillPID = deckSkillPID;
  UserData_MyDeckBase::SetDeckSkill(deckSkillPID, activeTurn);
}

void UserData_MyDeck::SetEmpty() {
  UserData_MyDeckBase::SetEmpty();
  SetDeckSkill(0, 0);
}

// The check rewrites the typed name even when it answers false, so the input field gets the cut or
// restored text although nothing is sent.
void UserData_MyDeck::OnDeckNameEditConfirm(std::string& deckName) {
  if (CheckDeckNameLength(deckName))
    NetManager_GS::Send_Req_DeckSet({.byDeckSetType = EDECKSET_UPDATE_NAME,
                                     .byLock = isLock(),
                                     .tDeck = {.byDeckIdx = deckID(), .strDeckName = deckName}});
}

bool UserData_MyDeck::SaveDeckSkill(int deckSkillPID, uint8_t activeTurn) const {
  // Compares numbers, not skill objects, so a skill that the player hasn't learned is still
  // recognised as the one already set.
  if (deckSkillPID == m_deckSkillPID && activeTurn == deckSkillActiveTurn()) return true;
  NetManager_GS::Send_Req_DeckSet(
      {.byDeckSetType = EDECKSET_UPDATE_SKILL,
       .byLock = isLock(),
       .tDeck = {.byDeckIdx = deckID(), .iDeckSkillPID = deckSkillPID, .byDeckSkillTurn = activeTurn}});
  return false;
}

void UserData_MyTournamentDeck::Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply,
                                                         const UserData_MyCardList& cards) {
  SetDeckData(reply.lst_my_tournament_deck, cards, reply.iDeckSkillPID, reply.byDeckSkillTurn);
}

void UserData_MyTournamentDeck::SetDeckData(const std::vector<TDeckSlot>& slots, const UserData_MyCardList& cards,
                                            int deckSkillPID, uint8_t activeTurn) {
  SetUserNo(UserData_Account::userNo());
  SetDeckName(MasterTable_TextBase::GetText("TOURNA00068"));
  UpdateDeckCellData(slots, cards);
  SetDeckSkill(deckSkillPID, activeTurn);
}

// The arena record lists whole cards, while UpdateDeckCellData wants slots. Each is reduced to its
// two ids, and the deck then holds the player's own copies from the card list.
void UserData_MyArenaDefDeck::Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply, const UserData_MyCardList& cards) {
  const TArenaInfo& mine = reply.tMyArenaInfo;
  SetDeckName(MasterTable_TextBase::GetText("UI00214"));
  SetDeckSkill(mine.iDeckSkillPID, mine.byDeckSkillTurn);
  std::vector<TDeckSlot> slots;
  for (const TCard& card : mine.lst_def_deck) slots.push_back({card.lUID, card.iPID});
  UpdateDeckCellData(slots, cards);
}

// Sets skill and cards only; the name given by Recv_Rpy_Arena_Info stays.
void UserData_MyArenaDefDeck::Recv_Rpy_Arena_Defence_Deck(const Rpy_Arena_Defence_Deck& reply,
                                                          const UserData_MyCardList& cards) {
  SetDeckSkill(reply.iDeckSkillPID, reply.byDeckSkillTurn);
  UpdateDeckCellData(reply.lst_def_deck, cards);
}

void UserData_MyWarDeck::Recv_Rpy_War_Info(const Rpy_War_Info& reply, const UserData_MyCardList& cards) {
  SetUserNo(UserData_Account::userNo());
  SetDeckName(UserData_Account::Nick());
  SetDeckSkill(reply.iDeckSkillPID, reply.byDeckSkillTurn);
  UpdateDeckCellData(reply.lst_war_deck, cards);
}
