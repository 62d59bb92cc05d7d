/*
 * Passes the outcome of a deck request on to the windows that show decks. On success the account
 * takes the reply first, then the editor hears of it, and then the windows concerned by that kind
 * of change. On failure the account is left alone, and only windows that take a success flag are
 * told, with false.
 */
#include "app/replies/ReplyRouting.h"
#include "app/replies/Tell.h"
#include "model/account/UserData_Account.h"
#include "net/protocol/GameRecords.h"

// A deck has been made, changed or removed, by the window that shows it or behind its back.

namespace {
using DeckList = const std::vector<TDeck>*;
using Reply = const Rpy_DeckSet*;

// The handler for a window named without a dot; a name behind a dot picks another.
const TellWindow c_tell("Recv_Rpy_DeckSet");

void TellDeckDeleted() {
  const Teller<NamedWindows::FindAs> tellAs("Recv_Rpy_DeckDelete");
  c_tell("WinDeckInfo.Recv_Rpy_DeckDelete");
  tellAs("WinDeckList");
  for (const char* window : {"WinDeckBattleReady", "WinWarDeck", "WinTournamentDeck"})
    TellWindow("Recv_Rpy_DeckDelete")(window);
}
}  // namespace

void ReplyRouting::Recv_Rpy_DeckSet(Rpy_DeckSet& reply) {
  // Taken before any window is told, since the deck list needs to know whether the locked deck has
  // changed.
  const bool isLockDeckChanged = UserData_Account::Recv_Rpy_DeckSet(reply);
  c_tell("WinDeckEdit", true, Reply(&reply));
  switch (reply.byDeckSetType) {
    case EDECKSET_CREATE:
      c_tell("WinDeckList.Recv_Rpy_NewDeckCreated");
      break;
    case EDECKSET_UPDATE:
      c_tell("WinDeckInfo.Recv_Rpy_DeckCardUpdated");
      c_tell("WinDeckList.Recv_Rpy_DeckCardUpdated", isLockDeckChanged);
      break;
    case EDECKSET_DELETE:
      TellDeckDeleted();
      break;
    case EDECKSET_UPDATE_SKILL:
      c_tell("WinDeckSkill.Recv_Rpy_DeckSkillSet", true);
      c_tell("WinDeckInfo.Recv_Rpy_DeckSkillSet");
      c_tell("WinDeckList.Recv_Rpy_DeckSkillSet");
      c_tell("WinDeckBattleReady.Recv_Rpy_DeckSkillSet");
      break;
    case EDECKSET_UPDATE_NAME:
      c_tell("WinDeckInfo.Recv_Rpy_DeckNameSet", true);
      c_tell("WinDeckList.Recv_Rpy_DeckNameSet");
      // The cast gives the same pointer type as the null list that a failure sends, so one handler
      // can take both.
      c_tell("WinDeckBattleReady.Recv_Rpy_DeckNameSet", true, DeckList(&reply.lst_deck));
      break;
    default:
      break;
  }
}

// A failed creation or removal falls to the default, and no window hears of it here. Null stands
// in for the reply, so a handler must look at the flag before it reads through the pointer.
void ReplyRouting::Recv_Rpy_DeckSetFail(uint8_t byDeckSetType) {
  switch (byDeckSetType) {
    case EDECKSET_UPDATE:
      c_tell("WinDeckEdit", false, Reply());
      break;
    case EDECKSET_UPDATE_SKILL:
      c_tell("WinDeckSkill.Recv_Rpy_DeckSkillSet", false);
      break;
    case EDECKSET_UPDATE_NAME:
      c_tell("WinDeckInfo.Recv_Rpy_DeckNameSet", false);
      c_tell("WinDeckBattleReady.Recv_Rpy_DeckNameSet", false, DeckList());
      break;
    default:
      break;
  }
}
