#pragma once

#include <cstdlib>

#include "framework/lists/UIScrollContent.h"
#include "model/filters/UserData_CardFilter.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "ui/LobbyPlayer.h"
#include "ui/cards/SelectableCells.h"

// Somebody with a few cards before one of the pages on which they grow. The server is asked, and the test answers.
class GrowingPlayer : public LobbyPlayer {
 public:
  explicit GrowingPlayer(const std::string& windows, std::vector<TCard> cards, const Rpy_DeckList& decks = {})
      : LobbyPlayer(windows) {
    UserData_CardFilter::Create();
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = std::move(cards)}, true);
    UserData_Account::Recv_Rpy_DeckList(decks);
  }
  ~GrowingPlayer() { UserData_CardFilter::Release(); }

  static std::shared_ptr<UserData_MyCard> Card(uint64_t uid) { return UserData_Account::GetCardByUID(uid); }

  // The copies that the list shows, in its order.
  std::vector<uint64_t> Listed() {
    Step(4);
    std::vector<uint64_t> uids;
    for (UIScrollCell* cell : List().GetVisibleScrollCellsAll()) uids.push_back(CardOn(*cell)->UID());
    return uids;
  }
  // Picks a card out of the list, in which he has to look for it.
  void DragCard(uint64_t uid, std::string_view onto) {
    List().SetFirstVisibleData(0);
    Wait(0.6);
    for (int looks = 0; looks < 6; ++looks) {
      UIScrollCell* cell = List().GetVisibleScrollCell([&](UIScrollCell& each) { return CardOn(each)->UID() == uid; });
      const Ref<SceneObject> found = cell ? &cell->Owner() : nullptr;
      if (found) found->SetName("Picked");
      const bool isInSight = found && CanPress("Picked");
      if (isInSight) Drag("Picked", onto);
      if (found) found->SetName("Cell");
      Wait(0.5);
      if (isInSight) return;
      DragBy("Cards", {0, 160});
      Wait(0.5);
    }
    ADD_FAILURE() << uid << " is not in the list";
  }

  // By a message or a passing notice.
  bool IsTold(const char* id) const { return SeesText(MasterTable_TextBase::GetText(id)); }
  void Answer(bool isYes) {
    Press(isYes ? "Message/First" : "Message/Second");
    Wait(0.5);
  }
  // LOOK=/tmp/look keeps pictures of what he saw.
  void Look(const std::string& name) const {
    if (const char* folder = std::getenv("LOOK")) TakePicture(folder + ("/" + name) + ".png");
  }

 private:
  UIScrollContent& List() const { return Get<UIScrollContent>("Cards/Content"); }
  static std::shared_ptr<UserData_MyCard> CardOn(UIScrollCell& cell) {
    return dynamic_cast<ISelectableCell&>(cell).dataMyCard();
  }
};
