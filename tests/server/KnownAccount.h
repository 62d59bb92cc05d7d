#pragma once

#include <sstream>

#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "server/ServerTalk.h"
#include "support/CreateAccount.h"

// A player whose own game hears the replies, too. Afterwards it has to know what the server would tell somebody who has
// just come in.
class AccountTest : public ServerTest {
 protected:
  AccountTest() { caller.SignIn(); }
  ~AccountTest() override { UserData_Account::Release(); }

  // Of a game that has just been started.
  void ReadLists() {
    UserData_Account::Release();
    CreateAccount("Ann");
    const Member member = Ann();
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = no,
                                         .iPP = member.HaveOf(Item::eTypeSub_Currency::PP),
                                         .iNormalGP = member.EarnedGP(),
                                         .iCashGP = member.BoughtGP()});
    UserData_Account::Recv_Rpy_CardBook_List(caller.Ask(Req_CardBook_List{}));
    UserData_Account::Recv_Rpy_Card_List(caller.Ask(Req_Card_List{}), true);
    UserData_Account::Recv_Rpy_CardStack_List(caller.Ask(Req_CardStack_List{}));
    UserData_Account::Recv_Rpy_Item_List(caller.Ask(Req_Item_List{}));
    UserData_Account::Recv_Rpy_DeckSkill_List(caller.Ask(Req_DeckSkill_List{}));
    UserData_Account::Recv_Rpy_DeckList(caller.Ask(Req_DeckList{}));
  }

  static std::string Known() {
    std::ostringstream known;
    known << UserData_Account::MoneyPP() << " PP, " << UserData_Account::MoneyGP() << " + "
          << UserData_Account::MoneyGP_Plus() << " GP\n";
    std::map<int, int> items;
    for (const auto& item : UserData_Account::GetHaveItemsAll()) items[item->PID()] = item->Count();
    for (const auto& [pid, count] : items) known << count << " of " << pid << '\n';
    std::map<uint64_t, UserData_Account::CardRef> cards;
    for (const auto& card : UserData_Account::GetHaveCardList(false)) cards[card->UID()] = card;
    for (const auto& [uid, card] : cards)
      known << "card " << uid << ": " << card->PID() << ", " << card->expTotal() << " of level " << card->levelMax()
            << (card->isLock() ? ", locked" : "") << ", best " << card->albumCard()->expTotal()
            << (card->albumCard()->isNew() ? ", new" : "") << '\n';
    for (int i = 0; i < UserData_Account::GetDeckCount(); ++i) {
      const auto deck = UserData_Account::GetDeckByIndex(i, false);
      known << "deck " << int{deck->deckID()} << " " << deck->deckName() << (deck->isLock() ? " locked" : "")
            << (deck == UserData_Account::GetCurrBattleDeck() ? " in use" : "") << ", skill " << deck->deckSkillPID()
            << " in turn " << int{deck->deckSkillActiveTurn()} << ':';
      for (const auto& card : deck->GetCardList()) known << ' ' << card->UID();
      known << '\n';
    }
    return known.str();
  }
  static void ExpectToKnowWhatTheServerHas(AccountTest& test) {
    const std::string known = Known();
    test.ReadLists();
    EXPECT_EQ(known, Known());
  }

  Member Ann() { return At(no); }
  // Another copy.
  TDeckSlot Card(int pid, int exp = 0, int breaks = 0) { return {Ann().GiveCard(pid, exp, breaks).lReward_UID, pid}; }

  const int64_t no = MakePlayer();
  Caller caller{transport, desk};
};
