#include "app/open/ProfileWindow.h"

#include <algorithm>

#include "model/account/UserData_Account.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "model/social/UserData_Friend.h"

namespace {
template <class Table>
auto RowOrFirst(int pid) {
  const auto* row = Table::GetData(pid);
  return row ? row : Table::GetData(1);
}

bool IsFriend(int64_t userNo) {
  const FriendInfo mine = UserData_Friend::GetMyFriendInfo(userNo);
  return (mine.userNo ? mine : UserData_Friend::GetFriendInfo(userNo)).type == EFRIEND;
}

std::shared_ptr<DeckData> ShownDeck(const TBattle_Deck& deck, bool isMine) {
  if (isMine)
    if (const auto mine = UserData_Account::GetLockDeck()) return mine;
  const bool hasCards = std::ranges::any_of(deck.lst_card, [](const TBattle_Card& card) { return card.iCardPID > 0; });
  return hasCards && !isMine ? std::make_shared<UserData_EnemyDeck>(deck) : std::make_shared<UserData_EnemyDeck>();
}
}  // namespace

WinProfileOpenParam::WinProfileOpenParam(const TUserProfile& profile)
    : m_isMyProfile(profile.lUserNo == UserData_Account::userNo()),
      m_isMyFriend(!m_isMyProfile && IsFriend(profile.lUserNo)),
      m_userNo(profile.lUserNo),
      m_name(profile.strUserName),
      m_unionName(profile.strUnionName),
      m_exp(profile.iUserExp),
      m_country(profile.byUserCountry),
      m_warPoint(profile.iWarPoint),
      m_warRank(RowOrFirst<MasterTable_WarRank>(profile.byWarGrade)),
      m_arenWinCount(profile.iArenaWinCount),
      m_arenaBattlePoint(profile.iArenaBattlePoint),
      m_towerOfGodBestFloor(profile.byBestofTowerofGodFloor),
      m_towerOfGodBestDefficult(profile.byBestofTowerofgodDifficulty),
      m_lastLoginTime(profile.lLastLoginTime),
      m_unionEmblem(RowOrFirst<MasterTable_UnionEmblem>(profile.iUnionEmblem)),
      m_userProfileDeckLockType(static_cast<EUSER_PROFILE_DECK_LOCK_TYPE>(profile.tBaseProfile.byDeckLockOpenType)),
      m_deckLockFriendOpen(profile.tBaseProfile.byDeckLockFriendOpen != 0),
      m_titlePID(profile.tBaseProfile.iTitle),
      m_introduceText(profile.tBaseProfile.strSelfIntroduction),
      m_bestTournamentRank(profile.tBaseProfile.iBestTournamentRank),
      m_warBattleCount(profile.tBaseProfile.iWarBattleCount),
      m_lockDeck(ShownDeck(profile.tLockDeck, m_isMyProfile)) {}
