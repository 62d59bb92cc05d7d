#pragma once

#include <cstdlib>

#include "model/filters/UserData_CardFilter.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "ui/LobbyPlayer.h"

// Somebody with a few cards before one of the pages on which they grow.
class GrowingPlayer : public LobbyPlayer {
 public:
  explicit GrowingPlayer(const std::string& windows, std::vector<TCard> cards, std::vector<TDeck> decks = {})
      : LobbyPlayer(windows) {
    UserData_CardFilter::Create();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = std::move(cards)}, true);
    UserData_Account::Recv_Rpy_DeckList({.lst_deck = std::move(decks)});
  }
  ~GrowingPlayer() { UserData_CardFilter::Release(); }

  static std::shared_ptr<UserData_MyCard> Card(uint64_t uid) { return UserData_Account::GetCardByUID(uid); }
  std::string Message() const { return Sees("Message") ? Read("Message/Text") : ""; }
  // LOOK=/tmp/look keeps pictures of what he saw.
  void Look(const std::string& name) const {
    if (const char* folder = std::getenv("LOOK")) TakePicture(folder + ("/" + name) + ".png");
  }
};
