#pragma once

#include <sstream>

#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "net/records/Quest.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"
#include "server/ServerTalk.h"
#include "support/CreateAccount.h"

// A player whose own game hears the replies, too. Afterwards it has to know what the server would tell somebody who has
// just come in.
class AccountTest : public ServerTest {
 protected:
  static constexpr int c_ember = 101, c_runner = 102;  // cards of newcomers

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
                                         .iCashGP = member.BoughtGP(),
                                         .iSilverMedal = member.Have(EITEM_PID_SILVER_MEDAL),
                                         .iGoldMedal = member.Have(EITEM_PID_GOLD_MEDAL)});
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
          << UserData_Account::MoneyGP_Plus() << " GP, " << UserData_Account::MedalSilver() << " and "
          << UserData_Account::MedalGold() << " medals\n";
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

  // As often as any quest or mission may ask for it.
  void DoEverything() {
    for (const auto where :
         {EGAME_MAP_NORMAL_DUNGEON, EGAME_MAP_LIMIT_DUNGEON, EGAME_MAP_EVENT_DUNGEON, EGAME_MAP_ARENA}) {
      Ann().Report(eDeed::Fought, where, 200);
      Ann().Report(eDeed::Won, where, 200);
    }
    for (const auto deed :
         {eDeed::Summoned, eDeed::EnhancedCard, eDeed::ChangedDeck, eDeed::Evolved, eDeed::BrokenLimit})
      Ann().Report(deed, 0, 200);
    Ann().Report(eDeed::FinishedQuest, EQUEST_DAILY, 200);
    Ann().Report(eDeed::SentToWar, EWAR_BATTLE_DECLARE_DEF, 200);
    Ann().Report(eDeed::WonInWar, EWAR_BATTLE_DEF, 200);
    Ann().Report(eDeed::WonWar, EWAR_TYPE_NATION_MATCH, 200);
    Ann().Give(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War)->PID, 5000);
    for (int pid = 10100; pid < 10110; ++pid)
      db.Do("INSERT OR REPLACE INTO stage(player, pid, stars, clears) VALUES(?, ?, 3, 1)", no, pid);
    for (int pid = 3000001; pid < 3000005; ++pid)
      db.Do("INSERT OR REPLACE INTO stage(player, pid, stars, clears, difficulty) VALUES(?, ?, 3, 1, 1)", no, pid);
  }

  Member Ann() { return At(no); }
  // Another copy.
  TDeckSlot Card(int pid, int exp = 0, int breaks = 0) { return {Ann().GiveCard(pid, exp, breaks).lReward_UID, pid}; }

  const int64_t no = MakePlayer();
  Caller caller{transport, desk};
};
