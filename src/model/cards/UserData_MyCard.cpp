/*
 * Keeps the growing copies of a card in step with the group that owns them. The base class changes
 * level and experience on its own data; UserData_MyCard does the same and then tells its group,
 * which raises the album card. The experience data is optional: UseUp drops it, after which level
 * and experience read 0 and further changes are ignored.
 */
#include "model/cards/UserData_MyCard.h"

#include "data/CardDefine.h"
#include "data/GuideTables.h"
#include "model/account/UserData_Account.h"
#include "model/cards/UserData_MyCardGroup.h"

// The card part is built first, so initLevelMax() can already read the row when the experience is
// given its cap.
UserData_MyCardBase::UserData_MyCardBase(const UserData_Card& group, UserData_MyCardGroup* owner)
    : UserData_Card(group.masterCard(), 1), m_cardGroup(owner), m_expData(std::in_place, initLevelMax()) {}

std::shared_ptr<UserData_AlbumCard> UserData_MyCardBase::albumCard() const {
  return m_cardGroup ? m_cardGroup->albumCard() : nullptr;
}

int UserData_MyCardBase::limitBreakRemainCount() const {
  return masterLimitBreak() ? std::max(0, CardDefine::LIMIT_BREAK_COUNT_MAX - m_limitBreakCount) : 0;
}

int UserData_MyCardBase::GetLimitBreakNeedMaterialCount() const {
  // A break is counted by the level that it leads to.
  return masterLimitBreak() ? masterLimitBreak()->GetMaterialCardCount(levelMax() + 1) : 0;
}

bool UserData_MyCardBase::IsEnableLimitBreak() const {
  return m_expData && m_expData->isEnableLimitBreak() && GetLimitBreakNeedMaterialCount() > 0;
}

void UserData_MyCardBase::SetLevelMax(int levelMax) {
  if (m_expData) m_expData->SetLevelMax(levelMax);
}

bool UserData_MyCardBase::SetExp(int expTotal, bool /*bSortCardGroup*/) {
  if (!m_expData) return false;
  const int levelBefore = level();
  const bool isLevelUp = m_expData->SetExp(expTotal);
  // Stats and skill are looked up again only if the level moved or no skill is set yet; experience
  // gained within a level leaves them alone.
  if (m_expData->masterLevel() && (!baseSkillData() || level() != levelBefore)) ApplyLevel(*m_expData->masterLevel());
  return isLevelUp;
}

// The level cap comes along with the experience, but the limit break count doesn't.
void UserData_MyCardBase::CopyExpFrom(const UserData_MyCardBase& card) {
  if (!m_expData || !card.m_expData) return;
  m_expData->CopyFrom(*card.m_expData);
  CopyLevelFrom(card);
}

// The row stays, so PID() and the printed values can still be read.
void UserData_MyCardBase::UseUp() {
  m_expData.reset();
  m_limitBreakCount = 0;
  ClearLevel();
}

UserData_MyCard::UserData_MyCard(UserData_MyCardGroup& group, uint64_t uid, uint64_t idLocal, bool isLock)
    : UserData_MyCardBase(group, &group), m_uid(uid), m_idLocal(idLocal), m_isLock(isLock) {}

UserData_MyCard::UserData_MyCard(UserData_MyCardGroup& group, const MasterData_Tutorial_Card& card)
    : UserData_MyCard(group, 0, 0, false) {
  // The qualified call passes by the override, so the group isn't told and a lent card can't raise
  // the album card.
  if (const MasterData_CardLevel* level = MasterTable_CardLevel::GetData(card.level))
    UserData_MyCardBase::SetExp(level->expBegin, false);
}

void UserData_MyCard::SetUID(uint64_t uid) {
  // The first number that isn't 0 stays for good.
  if (!m_uid) m_uid = uid;
}

void UserData_MyCard::ChangeLockState(bool isLock) {
  m_isLock = isLock;
  // The lock decides between copies of equal experience, so changing it can change the order.
  if (cardGroup()) cardGroup()->SortGroupCardList();
}

void UserData_MyCard::SetLevelMax(int levelMax) {
  UserData_MyCardBase::SetLevelMax(levelMax);
  if (cardGroup()) cardGroup()->NotifyCardMaxLevelChanged(levelMax);
}

bool UserData_MyCard::SetExp(int expTotal, bool bSortCardGroup) {
  const bool isLevelUp = UserData_MyCardBase::SetExp(expTotal, false);
  // Passes on the total as it is now stored, since the cap may have cut the one that was asked
  // for.
  if (cardGroup()) cardGroup()->NotifyCardExpChanged(this->expTotal(), bSortCardGroup);
  return isLevelUp;
}

bool UserData_MyCard::IsMoreRareThan(const UserData_MyCard* other) const {
  return !other || (masterCard() && masterCard()->IsMoreRareThan(other->masterCard()));
}

bool UserData_MyCard::IsDisableRecommendComposeMaterial() const {
  return m_isLock || level() >= initLevelMax() || isLimitBreakCard() || isLimitBreakMaterialOnlyCard() ||
         UserData_Account::IsDeckSetCard(*this);
}

void UserData_MyCard::Recv_Rpy_Card_LimitBreak(uint8_t limitBreakCount) {
  SetLimitBreakCount(limitBreakCount);
  // Goes through the override, so the album card's cap rises as well.
  SetLevelMax(CardDefine::ConvLimitBreakCountToLevelMax(limitBreakCount));
}

// UseUp leaves the link to the group, which is still needed for the removal. That drops the
// group's shared pointer, so a caller that goes on using the card must hold its own.
UserData_MyCardGroup* UserData_MyCard::ConsumeCard() {
  UseUp();
  return cardGroup() ? cardGroup()->RemoveCard(*this) : nullptr;
}

UserData_AlbumCard::UserData_AlbumCard(UserData_MyCardGroup& group, bool isNew)
    : UserData_MyCardBase(group, &group), m_isNew(isNew) {}

UserData_MyCardTemp::UserData_MyCardTemp(UserData_MyCardGroup& group) : UserData_MyCardBase(group, &group) {}

// Takes over only the level cap; experience has to be brought in by CopyExpFrom or SetExp.
UserData_MyCardTemp::UserData_MyCardTemp(const UserData_MyCard& card) : UserData_MyCardBase(card, card.cardGroup()) {
  SetLevelMax(card.levelMax());
}
