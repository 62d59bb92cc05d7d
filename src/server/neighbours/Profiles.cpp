#include <algorithm>
#include <map>

#include "data/CardTables.h"
#include "data/MapTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/StageBook.h"
#include "server/cards/PlayerDecks.h"
#include "server/neighbours/Friends.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Somebody.h"
#include "server/tournaments/Prizes.h"
#include "server/unions/UnionRecords.h"
#include "server/unions/Unions.h"
#include "server/war/WarDeeds.h"
#include "util/Text16.h"

namespace {
constexpr size_t c_introductionMax = 200;

TBaseProfile Chosen(const Member& player) {
  TBaseProfile chosen;
  if (auto row = player.db.First<uint8_t, uint8_t, std::string>(
          "SELECT deck_open, is_for_friends, introduction FROM profile WHERE player = ?", player.no))
    std::tie(chosen.byDeckLockOpenType, chosen.byDeckLockFriendOpen, chosen.strSelfIntroduction) = std::move(*row);
  chosen.iBestTournamentRank = player.db.Get<int>("SELECT min(subject) FROM deed WHERE player = ? AND deed = ?",
                                                  player.no, eDeed::EndedTournament);
  chosen.iWarBattleCount = WarDeeds(player).Battles();
  return chosen;
}

// What is for friends is for them alone, whatever their nation.
bool MaySee(const TBaseProfile& chosen, bool isFriend, bool isCompatriot) {
  if (chosen.byDeckLockFriendOpen) return isFriend;
  return chosen.byDeckLockOpenType == EDECK_ALL_OPEN ||
         (chosen.byDeckLockOpenType == EDECK_COUNTRY_OPEN && isCompatriot);
}

// The deck that he has locked.
TBattle_Deck ShownDeck(Member player) {
  if (const auto neighbour = Neighbour::Find(player.no)) return neighbour->Deck();
  const PlayerDecks decks(player);
  if (decks.Locked() == PlayerDecks::c_none) return {};
  return ArenaPlayers::AsBattleDeck(ArenaPlayers(player).Me(decks.Find(decks.Locked())));
}

void TellTower(const Member& player, TUserProfile& profile) {
  for (const MasterData_TowerOfGod* floor : MasterTable_TowerOfGod::GetAsDataList())
    if (const TStage stage = StageBook::Find(player, floor->stagePID); stage.iClearCount) {
      profile.byBestofTowerofGodFloor = static_cast<uint8_t>(floor->PID);
      profile.byBestofTowerofgodDifficulty = stage.byDifficultyLevel;
    }
}
}  // namespace

void Answer(Member& member, const Req_User_Profile& request, Rpy_User_Profile& reply) {
  const Somebody he = Somebody::Find(member, request.lUserNo);
  if (!he.no) Refuse(EUSER_PROFILE_RESULT_FAILED);
  const Member player = member.Other(he.no);
  const bool isFriend = Friends(member).With(he.no) == EFRIEND;
  TUserProfile& profile = reply.tUserProfile;
  profile = {.lUserNo = he.no,
             .strUserName = he.name,
             .byUserCountry = he.country,
             .iUserExp = he.shipExp,
             .byWarGrade = he.warGrade,
             .iWarPoint = he.warPoint,
             .iArenaWinCount = he.wins,
             .strUnionName = Unions::NameOf(member.db, he.no),
             .iArenaBattlePoint = he.battlePoint,
             .lLastLoginTime = he.lastLogin,
             .iUnionEmblem = UnionRecords::Describe(member, Unions::Of(member.db, he.no)).iEmblem,
             .byIsFriend = isFriend,
             .tBaseProfile = Chosen(player)};
  TellTower(player, profile);
  const bool isCompatriot = he.country == Somebody::Find(member, member.no).country;
  if (he.no != member.no && MaySee(profile.tBaseProfile, isFriend, isCompatriot) &&
      !Friends::HasBlocked(member.db, he.no, member.no))
    profile.tLockDeck = ShownDeck(player);
}

void Answer(Member& member, const Req_User_Profile_Update& request, Rpy_User_Profile_Update& reply) {
  const int value = request.iUpdateValue;
  const std::string& text = request.strUpdateString;
  member.db.Do("INSERT OR IGNORE INTO profile(player) VALUES(?)", member.no);
  switch (request.byUserProfileUpdateType) {
    case EDECK_LOCK_OPEN:
      if (value < EDECK_ALL_OPEN || value > EDECK_NOT_OEPN) Refuse(EUSER_PROFILE_RESULT_FAILED);
      member.db.Do("UPDATE profile SET deck_open = ? WHERE player = ?", value, member.no);
      break;
    case EDECK_LOCK_FRIEND_OPEN:
      member.db.Do("UPDATE profile SET is_for_friends = ? WHERE player = ?", value != 0, member.no);
      break;
    case ESELF_INTRODUCTION:
      if (Text16::Length(text) > c_introductionMax) Refuse(EUSER_PROFILE_RESULT_FAILED);
      if (MasterTable_ForbiddenText::ContainsForbiddenText(text)) Refuse(EUSER_PROFILE_RESULT_NOT_USE_STRING);
      member.db.Do("UPDATE profile SET introduction = ? WHERE player = ?", text, member.no);
      break;
    default:  // the rest follows from what he does
      Refuse(EUSER_PROFILE_RESULT_FAILED);
  }
  reply.byUserProfileUpdateType = request.byUserProfileUpdateType;
  reply.iUpdateValue = value;
  reply.strUpdateString = text;
}

void Answer(Member& member, const Req_User_Battle_Profile& request, Rpy_User_Battle_Profile& reply) {
  if (!Somebody::Find(member, request.lUserNo).no) Refuse(EUSER_PROFILE_RESULT_FAILED);
  WarDeeds(member.Other(request.lUserNo)).Tell(reply);
  reply.lst_tournament_log = Prizes::ResultsOf(member.db, request.lUserNo);
}
