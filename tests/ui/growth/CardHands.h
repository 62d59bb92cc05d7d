#pragma once

#include <gtest/gtest.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/cards/UserData_MyCard.h"
#include "platform/ui/ScrollView.h"
#include "support/Player.h"
#include "ui/cards/SelectableCells.h"

// What a player does on pages with a list of his cards: he looks for one, drags it, and answers questions.
class CardHands {
 public:
  explicit CardHands(PlayerBase& player) : m_player(player) {}

  // The copies that the list shows, in its order.
  std::vector<uint64_t> Listed() {
    m_player.Step(4);
    std::vector<uint64_t> uids;
    for (UIScrollCell* cell : List().GetVisibleScrollCellsAll()) uids.push_back(CardOn(*cell)->UID());
    return uids;
  }
  int CountListed() {
    m_player.Step(4);
    return List().dataCount();
  }
  // Picks a card out of the list, in which he has to look for it.
  void DragCard(uint64_t uid, std::string_view onto) {
    WithCard(uid, [&] { m_player.Drag("Picked", onto); });
  }
  // Lets the finger rest on it first.
  void HoldAndDragCard(uint64_t uid, std::string_view onto) {
    WithCard(uid, [&] {
      m_player.Down(m_player.PointOn("Picked"));
      m_player.Wait(0.5);
      m_player.Move(m_player.PointOn(onto));
      m_player.Up();
    });
  }

  // In a lesson, where the list stands still.
  void DragFirstCard(std::string_view onto) { DragShownCard(0, onto); }
  void DragShownCard(int idx, std::string_view onto) {
    SceneObject& cell = List().GetVisibleScrollCell(idx)->Owner();
    cell.SetName("Picked");
    m_player.Drag("Picked", onto);
    cell.SetName("Cell");
    m_player.Wait(0.5);
  }

  void PressCard(uint64_t uid) {
    WithCard(uid, [&] { m_player.Press("Picked"); });
  }

  // By a message or a passing notice.
  bool IsTold(const char* id, TextArgs args = {}) const {
    args.resize(3);  // what a text can add for some cards
    return m_player.SeesText(MasterTable_TextBase::GetText(id, args));
  }
  void Answer(bool isYes) {
    m_player.Press(isYes ? "Message/First" : "Message/Second");
    m_player.Wait(0.5);
  }

 private:
  template <class F>
  void WithCard(uint64_t uid, F act) {
    List().SetFirstVisibleData(0);
    m_player.Wait(0.6);
    for (int looks = 0; looks < 6; ++looks) {
      UIScrollCell* cell = List().GetVisibleScrollCell([&](UIScrollCell& each) { return CardOn(each)->UID() == uid; });
      const Ref<SceneObject> found = cell ? &cell->Owner() : nullptr;
      if (found) found->SetName("Picked");
      const bool isInSight = found && m_player.CanPress("Picked");
      if (isInSight) act();
      if (found) found->SetName("Cell");
      m_player.Wait(0.5);
      if (isInSight) return;
      const bool isAside = m_player.Get<ScrollView>("Cards/List").Scrolls(0);
      m_player.DragBy("Cards", isAside ? Vec2{-160, 0} : Vec2{0, 160});
      m_player.Wait(0.5);
    }
    ADD_FAILURE() << uid << " is not in the list";
  }

  UIScrollContent& List() const { return m_player.Get<UIScrollContent>("Cards/Content"); }
  static std::shared_ptr<UserData_MyCard> CardOn(UIScrollCell& cell) {
    return dynamic_cast<ISelectableCell&>(cell).dataMyCard();
  }

  PlayerBase& m_player;
};
