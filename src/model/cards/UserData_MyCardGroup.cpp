/*
 * Holds the copies of a card together with an album card that remembers the best of them. Copies
 * report a new cap or new experience through the two Notify methods, which only raise the album
 * card's values, so its record outlives copies that are consumed. The base class does the
 * searching, sorting and removing on a list of shared pointers, and the group for a cell reuses it
 * to hold one copy or a whole stack.
 */
#include "model/cards/UserData_MyCardGroup.h"

#include <algorithm>

#include "data/GuideTables.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Card.h"

template <class Match>
std::shared_ptr<UserData_MyCard> UserData_CardGroupBase::FindFirst(Match match) const {
  // Entries are dereferenced unchecked, which relies on Add turning null away.
  const auto found = std::ranges::find_if(m_myCardList, [&](const auto& card) { return match(*card); });
  return found == m_myCardList.end() ? nullptr : *found;
}

std::shared_ptr<UserData_MyCard> UserData_CardGroupBase::GetHaveCardByIndex(int idx) const {
  return idx >= 0 && idx < haveCount() ? m_myCardList[idx] : nullptr;
}

bool UserData_CardGroupBase::Contains(const UserData_MyCard& card) const {
  return FindFirst([&](const UserData_MyCard& each) { return &each == &card; }) != nullptr;
}

void UserData_CardGroupBase::Add(std::shared_ptr<UserData_MyCard> card, bool bSort) {
  // Duplicates are told by address, not by UID, so several copies whose UID is still 0 can stand
  // side by side.
  if (!card || Contains(*card)) return;
  m_myCardList.push_back(std::move(card));
  if (bSort) SortGroupCardList();
}

bool UserData_CardGroupBase::Remove(const UserData_MyCard& card) {
  return std::erase_if(m_myCardList, [&](const auto& each) { return each.get() == &card; }) > 0;
}

// Shares the cards rather than copying them, and neither sorts nor looks for duplicates. It must
// be another group, as a vector can't insert a range of itself.
void UserData_CardGroupBase::AddCardGroup(const UserData_CardGroupBase& group) {
  m_myCardList.insert(m_myCardList.end(), group.m_myCardList.begin(), group.m_myCardList.end());
}

void UserData_CardGroupBase::SortGroupCardList() {
  // Most experience first, then locked before unlocked: 500 unlocked, 500 locked and 900 become
  // 900, 500 locked, 500 unlocked. Copies equal in both keep their order.
  std::ranges::stable_sort(m_myCardList, [](const auto& a, const auto& b) {
    return a->expTotal() != b->expTotal() ? a->expTotal() > b->expTotal() : a->isLock() && !b->isLock();
  });
}

// 0 means that a copy has no number yet, so it isn't searched for. With bMustExist a number that
// nobody has is given to the first copy without one; the result is null if there is no such copy.
std::shared_ptr<UserData_MyCard> UserData_CardGroupBase::GetCardByUID(uint64_t uid, bool bMustExist) const {
  auto card = uid ? FindFirst([&](const UserData_MyCard& each) { return each.UID() == uid; }) : nullptr;
  if (card || !bMustExist) return card;
  card = GetCardZeroUID();
  if (card) card->SetUID(uid);
  return card;
}

std::shared_ptr<UserData_MyCard> UserData_CardGroupBase::GetCardByLID(uint64_t idLocal) const {
  return FindFirst([&](const UserData_MyCard& each) { return each.LID() == idLocal; });
}

std::shared_ptr<UserData_MyCard> UserData_CardGroupBase::GetCardZeroUID() const {
  return FindFirst([](const UserData_MyCard& each) { return each.UID() == 0; });
}

// Cards for which the function returns true are removed; the result tells whether none is left.
bool UserData_CardGroupBase::ApplyFilterToAllCards(const std::function<bool(const UserData_MyCard&)>& fnIsFiltered) {
  std::erase_if(m_myCardList, [&](const auto& card) { return fnIsFiltered(*card); });
  return m_myCardList.empty();
}

void UserData_MyCardGroup::Clear() {
  m_albumCard.reset();
  UserData_CardGroupBase::Clear();
}

// An album card that already exists is kept and only its flag changes, so the level it has reached
// isn't lost.
UserData_AlbumCard& UserData_MyCardGroup::SetAlbumCard(bool isNew) {
  if (m_albumCard)
    m_albumCard->AdjustNewFlag(isNew);
  else
    m_albumCard = std::make_shared<UserData_AlbumCard>(*this, isNew);
  return *m_albumCard;
}

void UserData_MyCardGroup::NotifyCardMaxLevelChanged(int levelMax) {
  if (!m_albumCard) SetAlbumCard(true);
  // The album card uses the base version of SetLevelMax, which doesn't report back here, so this
  // can't go round in a circle.
  if (m_albumCard->levelMax() < levelMax) m_albumCard->SetLevelMax(levelMax);
}

void UserData_MyCardGroup::NotifyCardExpChanged(int expTotal, bool bSortCardGroup) {
  if (!m_albumCard) SetAlbumCard(true);
  // The album card is held to its own cap, so a raised cap has to be reported before the
  // experience that needs it.
  if (m_albumCard->expTotal() < expTotal) m_albumCard->SetExp(expTotal, false);
  if (bSortCardGroup) SortGroupCardList();
}

std::shared_ptr<UserData_MyCard> UserData_MyCardGroup::Add(uint64_t uid, uint64_t idLocal, bool isLock, bool bSort) {
  auto card = std::make_shared<UserData_MyCard>(*this, uid, idLocal, isLock);
  Add(card, bSort);
  return card;
}

std::shared_ptr<UserData_MyCard> UserData_MyCardGroup::AddHave(uint64_t uid, uint64_t idLocal, int levelMax,
                                                               int expTotal, uint8_t limitBreakCount, bool isLock) {
  auto card = Add(uid, idLocal, isLock, false);
  // The cap comes before the experience, which would otherwise be cut back to the initial cap.
  card->SetLevelMax(levelMax);
  card->SetExp(expTotal, false);
  card->SetLimitBreakCount(limitBreakCount);
  return card;
}

UserData_MyCardGroup* UserData_MyCardGroup::RemoveCard(const UserData_MyCard& card) {
  Remove(card);
  return haveCount() == 0 ? this : nullptr;
}

void UserData_MyCardGroup::Send_Req_CardBook_Read() const {
  constexpr int c_drawingACard = 5;
  const NavigationSystemBase* navigation = NavigationSystemBase::instance();
  // Nothing is sent while the navigation stands at this step; without a navigation the request
  // goes out.
  if (!navigation || navigation->currnetNaviPID() != c_drawingACard)
    NetManager_GS::Send_Req_CardBook_Read({.iCardPID = PID()});
}

std::shared_ptr<UserData_MyCardGroup> UserData_MyCardGroup::CreateTutorialCardGroup(
    const MasterData_Tutorial_Card& card, std::shared_ptr<UserData_MyCard>& myCard) {
  const auto group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(card.cardPID));
  group->SetAlbumCard(false);
  // The lent copy is handed out through myCard and isn't put into the list, so the group still
  // counts no copies.
  myCard = std::make_shared<UserData_MyCard>(*group, card);
  return group;
}

// The card must not be null, as its row is read at once. A stack remembers the source group and
// takes its list as it is now; copies added there later don't appear here. A card without a group
// is held alone even if a stack was asked for.
UserData_CardGroupForCell::UserData_CardGroupForCell(const std::shared_ptr<UserData_MyCard>& card, bool isStack)
    : UserData_CardGroupBase(card->masterCard()) {
  if (isStack && card->cardGroup()) {
    m_cardGroupRef = card->cardGroup();
    AddCardGroup(*card->cardGroup());
  } else {
    Add(card, false);
  }
}
