/*
 * Keeps the player's cards in step with the server's replies. Groups are built once from the card
 * table and stay; copies come and go and are held both in their group and in m_haveCardDic, while
 * m_haveCardGroupList has the groups with at least one copy. New copies pass through stockHaveCard
 * and lost ones through RemoveCard, which keep the three in agreement. A copy is found again by a
 * local id from m_idLocalNext, since its UID may be 0 until a later reply names it.
 */
#include "model/cards/UserData_MyCardList.h"

#include <algorithm>
#include <map>

#include "data/CardDefine.h"
#include "model/growth/ComposeResults.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Card.h"
#include "net/records/Login.h"

namespace {
// What it has learnt counts only up to the level that its limit breaks allow.
void SetGrowth(UserData_MyCard& card, int expTotal, uint8_t limitBreakCount, bool bSortCardGroup) {
  // The limit break goes first because it sets how far SetExp may count; the other way round, new
  // experience would be measured against the old limit.
  card.Recv_Rpy_Card_LimitBreak(limitBreakCount);
  card.SetExp(expTotal, bSortCardGroup);
}
}  // namespace

UserData_MyCardList::UserData_MyCardList() {
  MasterTable_Card::IterateTable([&](const MasterData_Card& card) {
    const auto group = std::make_shared<UserData_MyCardGroup>(&card);
    m_cardGroupDic[card.PID] = group;
    m_packCardGroupDic[card.packPID].push_back(group);
  });
}

std::shared_ptr<UserData_MyCardGroup> UserData_MyCardList::GetCardGroup(int cardPID) const {
  const auto* group = m_cardGroupDic.Get(cardPID);
  return group ? *group : nullptr;
}

// With bMustExist this lookup can write: an unnamed copy of the card may be given uid. Pass false
// just to ask.
std::shared_ptr<UserData_MyCard> UserData_MyCardList::GetCard(int cardPID, uint64_t uid, bool bMustExist) const {
  const auto group = GetCardGroup(cardPID);
  return group ? group->GetCardByUID(uid, bMustExist) : nullptr;
}

std::shared_ptr<UserData_MyCard> UserData_MyCardList::GetCardByUID(uint64_t uid) const {
  // 0 stands for a copy without a name, and several may have it, so it finds none.
  if (uid)
    for (const auto& [lid, card] : m_haveCardDic)
      if (card->UID() == uid) return card;
  return nullptr;
}

UserData_MyCardList::GroupList UserData_MyCardList::GetAllCardGroupList() const {
  GroupList groups;
  groups.reserve(m_cardGroupDic.size());
  for (const auto& [pid, group] : m_cardGroupDic) groups.push_back(group);
  return groups;
}

UserData_MyCardList::GroupList UserData_MyCardList::GetPackAllCardGroupListClone(int packPID) const {
  const GroupList* groups = m_packCardGroupDic.Get(packPID);
  return groups ? *groups : GroupList();
}

UserData_MyCardList::CardList UserData_MyCardList::GetHaveCardList(bool bLeaderOnly) const {
  CardList cards;
  cards.reserve(bLeaderOnly ? m_haveCardGroupList.size() : m_haveCardDic.size());
  if (bLeaderOnly)
    for (const auto& group : m_haveCardGroupList) cards.push_back(group->haveCard0());
  else
    for (const auto& [lid, card] : m_haveCardDic) cards.push_back(card);
  return cards;
}

void UserData_MyCardList::stockHaveCard(const std::shared_ptr<UserData_MyCardGroup>& group,
                                        const std::shared_ptr<UserData_MyCard>& card) {
  // Call this straight after each single copy is added: a count of 1 is how the first one is told.
  // After two at once the count is 2, and the group would be missing from the list.
  if (group->haveCount() == 1) m_haveCardGroupList.push_back(group);
  m_haveCardDic[card->LID()] = card;
}

void UserData_MyCardList::RemoveCard(const std::shared_ptr<UserData_MyCard>& card) {
  // The callers hold a pointer of their own, which keeps the copy alive after the erase, when
  // ConsumeCard still needs it.
  m_haveCardDic.erase(card->LID());
  if (const UserData_MyCardGroup* emptied = card->ConsumeCard())
    std::erase_if(m_haveCardGroupList, [&](const auto& group) { return group.get() == emptied; });
}

void UserData_MyCardList::Recv_Rpy_Login(const Rpy_Login& reply) {
  m_completeCardPackPIDs = reply.lst_cardpack_collect;
  // A claim whose answer was lost can be sent again after a new login.
  m_claimedCardPackPIDs.clear();
}

void UserData_MyCardList::Recv_Rpy_CardBook_List(const Rpy_CardBook_List& reply) {
  for (const TCardBook& entry : reply.lst_cardbook) {
    const auto group = GetCardGroup(entry.iPID);
    if (!group || group->albumCard()) continue;
    UserData_AlbumCard& album = group->SetAlbumCard(entry.byNew != 0);
    album.SetLevelMax(CardDefine::ConvLimitBreakCountToLevelMax(entry.byLimitCount));
    album.SetExp(entry.iExp, false);
  }
}

// The pages together are all copies that have a name. One that was there before and isn't on them is gone.
void UserData_MyCardList::Recv_Rpy_Card_List(const Rpy_Card_List& reply, bool bRecvLastPage) {
  // m_listedUIDs grows over several calls, so it has to be emptied at the first page, which is
  // number 0.
  if (reply.iPageCurCnt == 0) m_listedUIDs.clear();
  for (const TCard& card : reply.lst_card) {
    AddHaveCard(card);
    m_listedUIDs.insert(card.lUID);
  }
  if (!bRecvLastPage) return;
  // GetHaveCardList gives a list of its own, so RemoveCard may change m_haveCardDic during the
  // loop. With 11, 12 and 13 on the pages, a held 14 goes, while one with UID 0 stays.
  for (const auto& card : GetHaveCardList(false))
    if (card->UID() && !m_listedUIDs.contains(card->UID())) RemoveCard(card);
  for (const auto& group : m_haveCardGroupList) group->SortGroupCardList();
}

std::shared_ptr<UserData_MyCard> UserData_MyCardList::AddHaveCard(const TCard& card) {
  const auto group = GetCardGroup(card.iPID);
  if (!group) return nullptr;
  const int levelMax = CardDefine::ConvLimitBreakCountToLevelMax(card.byLimitCount);
  if (auto known = group->GetCardByUID(card.lUID, false)) {
    SetGrowth(*known, card.iCurExp, card.byLimitCount, false);
    return known;
  }
  auto added = group->AddHave(card.lUID, m_idLocalNext++, levelMax, card.iCurExp, card.byLimitCount, card.byLock != 0);
  stockHaveCard(group, added);
  return added;
}

// Copies without a name: their number is all that the server says of them.
void UserData_MyCardList::Recv_Rpy_CardStack_List(const Rpy_CardStack_List& reply) {
  std::map<const UserData_MyCardGroup*, int> more;
  for (const TCard_Stack& stack : reply.lst_cardstack)
    if (const auto group = GetCardGroup(stack.iCardPID)) more[group.get()] += std::max(stack.iCardCnt, 0);
  // Each unnamed copy uses up one of the reported number, and those below zero are too many. With
  // 3 reported and 5 held it runs 2, 1, 0, -1, -2, and the last two go. A card that isn't in the
  // reply starts at 0 and loses its unnamed copies.
  for (const auto& card : GetHaveCardList(false))
    if (!card->UID() && --more[card->cardGroup()] < 0) RemoveCard(card);
  for (const TCard_Stack& stack : reply.lst_cardstack) {
    const auto group = GetCardGroup(stack.iCardPID);
    // What is still above zero is missing here: 3 reported and 1 held leave 2 to add. A second
    // stack of the same card then finds 0.
    for (; group && more[group.get()] > 0; --more[group.get()])
      stockHaveCard(group, group->AddHave(0, m_idLocalNext++, group->initLevelMax(), 0, 0, false));
  }
}

void UserData_MyCardList::Recv_Rpy_CardBook_Read(const Rpy_CardBook_Read& reply) {
  if (const auto group = GetCardGroup(reply.iCardPID)) group->Recv_Rpy_CardBook_Read();
}

bool UserData_MyCardList::IsCardPackComplete(int packPID) const {
  return std::ranges::count(m_completeCardPackPIDs, packPID) > 0;
}

void UserData_MyCardList::SetCardPackComplete(int packPID) {
  // The insert fails for a pack that was claimed before, so asking again sends nothing. The pack
  // counts as complete only once the reply has come.
  if (!IsCardPackComplete(packPID) && m_claimedCardPackPIDs.insert(packPID).second)
    NetManager_GS::Send_Req_Card_Pack_Collect_Complete({.iCardPackPID = packPID});
}

void UserData_MyCardList::Recv_Rpy_Card_Pack_Collect_Complete(const Rpy_Card_Pack_Collect_Complete& reply) {
  m_completeCardPackPIDs.push_back(reply.iCardPackPID);
}

std::shared_ptr<UserData_MyCard> UserData_MyCardList::AddNewCard(const TReward& reward) {
  // Only among copies of that card: a hundred may come at once, and thousands be there.
  if (auto known = GetCard(reward.iReward_PID, reward.lReward_UID, false)) {
    SetGrowth(*known, reward.iExp, reward.byLimitCount, true);
    m_onChangeCardExpEvent.Raise(known);
    return known;
  }
  const auto group = GetCardGroup(reward.iReward_PID);
  if (!group) return nullptr;
  // Has to be worked out before SetAlbumCard, which makes the entry and would turn this false.
  const bool isBrandNew = reward.byNewOnCardBook != 0 && !group->albumCard();
  group->SetAlbumCard(reward.byNewOnCardBook != 0);

  std::shared_ptr<UserData_MyCard> added;
  // For 3 copies with the name 50 the UIDs are 50, 0 and 0, and the answer is the last, unnamed
  // one. A count of 0 adds none and answers null.
  for (int i = 0; i < reward.iReward_DeltaCnt; ++i) {
    // The server's name is for the first of them.
    added = group->Add(i == 0 ? reward.lReward_UID : 0, m_idLocalNext++, false, false);
    stockHaveCard(group, added);
    SetGrowth(*added, reward.iExp, reward.byLimitCount, true);
    if (added->UID()) m_onChangeCardExpEvent.Raise(added);
    if (isBrandNew && i == 0) m_onAddBrandNewCardEvent.Raise(added);
  }
  m_onAddCardEvent.Raise(*group);
  return added;
}

void UserData_MyCardList::RemoveComposeMtrlCards(const std::vector<TDeckSlot>& cards) {
  // A material may have been unnamed when it was sent, so it is asked for with bMustExist. A slot
  // that matches nothing is passed over.
  for (const TDeckSlot& slot : cards)
    if (const auto card = GetCard(slot.iPID, slot.lUID, true)) RemoveCard(card);
}

// The copy that was sent may have had no name yet. After a lost connection it may also be gone: the lists have come
// again.
std::shared_ptr<UserData_MyCard> UserData_MyCardList::FindTarget(const TReward& target) const {
  if (auto named = GetCard(target.iReward_PID, target.lReward_UID, false)) return named;
  // Local ids only count upwards, so finding this one means that the same copy is still held.
  if (!m_targetCard || !m_haveCardDic.Get(m_targetCard->LID()))
    return GetCard(target.iReward_PID, target.lReward_UID, true);
  m_targetCard->SetUID(target.lReward_UID);
  return m_targetCard;
}

std::shared_ptr<UserData_EnhanceResult> UserData_MyCardList::Recv_Rpy_Card_Enhance(const Rpy_Card_Enhance& reply) {
  std::shared_ptr<UserData_EnhanceResult> result;
  if (const auto card = FindTarget(reply.tTargetCard)) {
    // Made before SetExp, while expTotal is still the old value: 1500 in the reply over 1200 here
    // is a gain of 300.
    result = std::make_shared<UserData_EnhanceResult>(card, reply.tTargetCard.iExp - card->expTotal());
    card->SetExp(reply.tTargetCard.iExp, true);
    m_onChangeCardExpEvent.Raise(card);
  }
  // Comes after FindTarget has named the target: an unnamed target could otherwise be taken for a
  // material and removed.
  RemoveComposeMtrlCards(reply.lst_source_card);
  return result;
}

std::shared_ptr<UserData_LimitBreakResult> UserData_MyCardList::Recv_Rpy_Card_LimitBreak(
    const Rpy_Card_LimitBreak& reply) {
  std::shared_ptr<UserData_LimitBreakResult> result;
  if (const auto card = FindTarget(reply.tTargetCard)) {
    // The old levelMax has to be caught before the limit break changes it.
    result = std::make_shared<UserData_LimitBreakResult>(card, card->levelMax());
    card->Recv_Rpy_Card_LimitBreak(reply.tTargetCard.byLimitCount);
  }
  RemoveComposeMtrlCards(reply.lst_source_card);
  return result;
}

std::shared_ptr<UserData_EvolutionResult> UserData_MyCardList::Recv_Rpy_Card_Evolution(
    const Rpy_Card_Evolution& reply) {
  // The sources go first, so that their lookup can't take an unnamed copy that this same reply
  // brings.
  RemoveComposeMtrlCards(reply.lst_source_card);
  std::shared_ptr<UserData_MyCard> first;
  for (const TReward& reward : reply.lst_new_evolution_card) {
    const auto card = AddNewCard(reward);
    if (!first) first = card;
  }
  if (!first) return nullptr;
  return std::make_shared<UserData_EvolutionResult>(first, static_cast<int>(reply.lst_new_evolution_card.size()));
}
