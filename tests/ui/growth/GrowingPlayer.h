#pragma once

#include "model/filters/UserData_CardFilter.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "support/KeepPicture.h"
#include "ui/LobbyPlayer.h"
#include "ui/growth/CardHands.h"

// Somebody with a few cards before one of the pages on which they grow. The server is asked, and the test answers.
class GrowingPlayer : public LobbyPlayer, public CardHands {
 public:
  explicit GrowingPlayer(const std::string& windows, std::vector<TCard> cards, const Rpy_DeckList& decks = {})
      : LobbyPlayer(windows), CardHands(static_cast<PlayerBase&>(*this)) {
    UserData_CardFilter::Create();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = std::move(cards)}, true);
    UserData_Account::Recv_Rpy_DeckList(decks);
  }
  ~GrowingPlayer() { UserData_CardFilter::Release(); }

  static std::shared_ptr<UserData_MyCard> Card(uint64_t uid) { return UserData_Account::GetCardByUID(uid); }

  void Look(const std::string& name) const { KeepPicture(*this, name); }
};
