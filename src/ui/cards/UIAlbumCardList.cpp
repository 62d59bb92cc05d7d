/*
 * Shows the card groups of one pack, counts those the player has found and reports the pack once
 * none is missing. SetPackName stores the choice and calls the base's ApplyFilter, which fetches
 * the groups, sorts them and ends in OnRefreshList, where they are counted. m_isCurrPackComplete
 * is read anew with each fetch and set by the reply, and while it is true nothing is reported.
 */
#include "ui/cards/UIAlbumCardList.h"

#include <algorithm>

#include "app/CloudbarqueMain.h"
#include "data/CardPackTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "net/records/Card.h"
#include "ui/cards/UICardAlbumScrollCell.h"

REGISTER_SCENE_CLASS(UIAlbumCardList)

namespace {
// The cast is unchecked. It holds because getAllCardList fills the list with card groups alone.
const UserData_MyCardGroup& GroupOf(const std::shared_ptr<UserData_Card>& card) {
  return static_cast<const UserData_MyCardGroup&>(*card);
}
}  // namespace

void UIAlbumCardList::OnCreated() {
  m_lstPack = MasterTable_CardPack::GetAllPackListSortBySeriesSeq();
  m_packNameArray.clear();
  for (const MasterData_CardPack* pack : m_lstPack) m_packNameArray.push_back(pack->packName);
  // Gets past the check for an unchanged index because m_currPackIndex starts at -1. If the view
  // is not ready yet, ApplyFilter does nothing now and the pack is fetched when it is.
  SetPackName(0);
}

void UIAlbumCardList::SetPackName(int index) {
  if (index == m_currPackIndex) return;
  const bool isThere = index >= 0 && index < static_cast<int>(m_lstPack.size());
  m_currPackIndex = index;
  m_currPackPID = isThere ? m_lstPack[index]->PID : 0;
  SetConvCode(m_packName, isThere ? m_packNameArray[index] : std::string());
  ApplyFilter(0);
}

void UIAlbumCardList::OnClickPackName() {
  m_winPackListLinker->DoLinkWithArgs(std::make_shared<WinFilterListOpenParam>(
      m_packNameArray, m_currPackIndex, Delegate<void(int)>(this, &UIAlbumCardList::SetPackName)));
}

UICardListBase::CardList UIAlbumCardList::getAllCardList() {
  m_isCurrPackComplete = UserData_Account::IsCardPackComplete(m_currPackPID);
  const auto groups = UserData_Account::GetPackAllCardGroupListClone(m_currPackPID);
  return {groups.begin(), groups.end()};
}

// The shared filter is for cards that the player has.
UICardListBase::CardList UIAlbumCardList::getFilteredCardList(CardList cards) {
  // By index in the pack, then by PID where two share an index: (3, 10), (3, 12), (4, 1).
  std::ranges::sort(cards, {}, [](const auto& card) { return std::pair(card->packCardIndex(), card->PID()); });
  return cards;
}

void UIAlbumCardList::OnRefreshList(bool) {
  RefreshCount();
}

void UIAlbumCardList::RefreshCount() {
  const auto found =
      std::ranges::count_if(m_lstFilteredCard, [](const auto& card) { return GroupOf(card).albumCard() != nullptr; });
  const auto all = static_cast<int>(m_lstFilteredCard.size());
  SetArgs(m_txtAlbumCardCount, {static_cast<int>(found), all});
  // Without the test for more than zero, an empty list would count as complete, since 0 equals 0.
  // With 30 cards, 29 found report nothing and 30 do.
  if (!m_isCurrPackComplete) SetCardPackComplete(all > 0 && found == all);
}

void UIAlbumCardList::OnAddCardEvent(UserData_MyCardGroup& group) {
  // Looked up by PID, as the list holds clones and not necessarily the object the event brings. A
  // group that is not in the current list changes nothing.
  const auto card = std::ranges::find(m_lstFilteredCard, group.PID(), &UserData_Card::PID);
  if (card == m_lstFilteredCard.end()) return;
  if (UIScrollCell* cell = GetScrollCell(static_cast<int>(card - m_lstFilteredCard.begin())))
    DoRereshCell(*cell, *card);
  RefreshCount();
}

void UIAlbumCardList::DoRereshCell(UIScrollCell& cell, const std::shared_ptr<UserData_Card>& card) {
  if (auto* shown = dynamic_cast<UICardAlbumScrollCell*>(&cell))
    shown->SetData(*this, std::static_pointer_cast<UserData_MyCardGroup>(card));
}

void UIAlbumCardList::SetCardPackComplete(bool bFoundAll) {
  if (!m_isCurrPackComplete && bFoundAll) UserData_Account::SetCardPackComplete(m_currPackPID);
}

void UIAlbumCardList::Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply) {
  // The player may have turned to another pack before the reply came. The flag speaks of the
  // current pack only, so such a reply must not set it.
  if (reply.iCardPackPID != m_currPackPID) return;
  m_isCurrPackComplete = true;
  NamedWindows::Open("WinCardPackComplete");
}

void UIAlbumCardList::NotifyCardSelected(const GroupRef& group, Action fnRefreshNewMark) {
  if (group) return CloudbarqueMain::OpenWinCardInfo(group, true, std::move(fnRefreshNewMark), false);
  WinBase* top = WindowManager::GetTopWindow();
  // Without a group, the top window is closed only if it is the card info; any other window stays
  // open.
  if (top && top->Class().name == "WinCardInfo") top->Close(false);
}
