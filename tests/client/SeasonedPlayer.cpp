#include "client/WindowNeeds.h"
#include "data/CardTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "support/CreateAccount.h"

// He has every card of the game, most of them twice and some grown, three decks, a few deck skills, and money. All
// tables must be there.
void CreateSeasonedPlayer() {
  const SystemLanguage language = MasterTable_TextBase::GetCurrLanguageType();
  CreateAccount();
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12,
                                       .strNickname = "Marigold",
                                       .lUserExp = 4'150,
                                       .iPP = 98'765'432,
                                       .iForce = 1'250,
                                       .iNormalGP = 1'234'567,
                                       .byCountry = 2});

  Rpy_Card_List owned{.iPageMaxCnt = 1};
  std::vector<int> cards;
  for (const MasterData_Card* card : MasterTable_Card::GetAsDataList()) {
    const int i = static_cast<int>(cards.size());
    cards.push_back(card->PID);
    for (int copy = 0; copy < (i == 0 ? 120 : 1 + i % 3); ++copy)
      owned.lst_card.push_back({.lUID = static_cast<uint64_t>(1000 * i + copy + 1),
                                .iPID = card->PID,
                                .iCurExp = copy == 0 ? 900 * (i % 7) : 0});
  }
  UserData_Account::Recv_Rpy_Card_List(owned, true);

  UserData_Account::Recv_Rpy_DeckSkill_List({.lst_deckskill = {{.iDeckSkillPID = 1, .iDeckSkillExp = 300},
                                                               {.iDeckSkillPID = 2, .iDeckSkillExp = 40},
                                                               {.iDeckSkillPID = 8, .iDeckSkillExp = 20}}});
  Rpy_Item_List bag;
  for (const int pid : {1013, 1080, 1081, 1082, 1083, 1084, 1085, 1086, 1087, 1106})
    bag.lst_item.push_back({.lUID = pid, .iPID = pid, .iCnt = 1'234});
  UserData_Account::Recv_Rpy_Item_List(bag);

  Rpy_DeckList decks{.byLastUseDeckIndex = 1, .iLockDeckIndex = 2, .byDeckMaxCount = 20};
  const char* const names[] = {"Vanguard", "Night watch", "Fair winds"};
  for (int deck = 0; deck < 3; ++deck) {
    TDeck made{.byDeckIdx = static_cast<uint8_t>(deck + 1),
               .iDeckSkillPID = deck + 1,
               .byDeckSkillTurn = 3,
               .strDeckName = names[deck]};
    for (int cell = 0; cell < 9; ++cell) {
      const int i = 9 * deck + cell;
      const bool isTaken = cell != 5 + deck;
      made.lst_DeckSlot.push_back(isTaken ? TDeckSlot{.lUID = static_cast<uint64_t>(1000 * i + 1), .iPID = cards[i]}
                                          : TDeckSlot());
    }
    decks.lst_deck.push_back(std::move(made));
  }
  UserData_Account::Recv_Rpy_DeckList(decks);
  MasterTable_TextBase::ReloadTable(language);  // signing in has brought another one
}
