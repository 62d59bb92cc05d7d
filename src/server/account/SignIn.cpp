/*
 * Takes a visitor from his first contact to a finished account: name, nation, starting cards. The
 * step column says how far he is, and each answer that makes progress checks it through StepOf and
 * moves it on in the request that stores the choice. A repeated or early request is therefore
 * refused. Somebody who comes back learns from the member check where to go on.
 */
#include <array>
#include <numeric>

#include "battle/engine/Battle.h"
#include "data/CBDefine.h"
#include "data/CardPackTables.h"
#include "data/DeckSkillTables.h"
#include "data/LevelTables.h"
#include "data/NavigationTable.h"
#include "data/StartTable.h"
#include "net/records/Login.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/account/Names.h"
#include "server/cards/PlayerDecks.h"
#include "server/offers/Mails.h"

namespace {
// The last nation's number serves as their count, which holds as long as they are numbered from 1
// without gaps.
constexpr int c_nations = static_cast<int>(CBDefine::COUNTRY::XERLUX);

// Which step of making his account comes next. The battle between the nation and the cards is a part of the tutorial,
// which tells how far he is in there.
EMEMBER_CHECK_RESULT StepOf(const Visitor& visitor) {
  constexpr auto c_battle = static_cast<int>(MasterTable_Navigation::NAVI_PID::TUTO_INGAME);
  const auto [step, navigation] =
      visitor.db.First<EMEMBER_CHECK_RESULT, int>("SELECT step, navigation FROM player WHERE no = ?", visitor.no)
          .value_or(std::tuple(EMEMBER_CHECK_FAILED, 0));
  // The card pick is worked out, not stored by these answers: the row still says deck setting, and
  // navigation tells whether the battle is over. Compare with StepOf, not with the bare column, or
  // nobody would get to his cards.
  return step == EMEMBER_CHECK_SUCCESS_DECK_SETTING && navigation >= c_battle ? EMEMBER_CHECK_SUCCESS_CARD_PICK : step;
}

// Only players of one nation can share a union. As long as a new one has room for all of them, he is offered the nation
// where most are, and then the one that has the fewest.
uint8_t RecommendCountry(Database& database) {
  std::array<int, c_nations> players;
  int country = 0;
  for (int& count : players) count = database.Get<int>("SELECT count(*) FROM player WHERE country = ?", ++country);
  const auto* newUnion = MasterTable_UnionLevel::GetLevelData(0);
  // Adds up the players of all nations and needs one place left for the new one. With counts of 4,
  // 9 and 2 and room for 30, 15 is less than 30 and nation 2 is offered; with room for 15 it is
  // nation 3, which has the fewest.
  const bool fitIntoOne = newUnion && std::reduce(players.begin(), players.end()) < newUnion->memberCountMax;
  const auto offered = fitIntoOne ? std::ranges::max_element(players) : std::ranges::min_element(players);
  // The index starts at 0 and the nations at 1. On a tie the first one wins, so an empty server
  // offers nation 1.
  return static_cast<uint8_t>(offered - players.begin() + 1);
}

int RefusalOf(Names::eFault fault) {
  switch (fault) {
    case Names::eFault::None:
      return EUSER_CREATE_SUCCESS;
    case Names::eFault::Length:
      return EUSER_CREATE_FAILED_NICKNAME_SIZE_ERROR;
    case Names::eFault::ForbiddenWord:
      return EUSRE_CREATE_FAILED_NOT_USE_STRING;
    // Both get the same answer, since the game's results are fewer than the faults.
    case Names::eFault::Unusable:
    case Names::eFault::Taken:
      return EUSER_CREATE_FAILED_INVALID_USERNICKNAME;
  }
  return EUSER_CREATE_FAILED;
}

// Of the cards that he has just been given. It bears his name until he thinks of another.
void MakeFirstDeck(Member& member, const MasterData_Start& start) {
  TDeck deck{.strDeckName = member.db.Get<std::string>("SELECT name FROM player WHERE no = ?", member.no)};
  if (!start.deckSkills.empty()) {
    const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(start.deckSkills.front());
    deck.iDeckSkillPID = skill->PID;
    deck.byDeckSkillTurn = static_cast<uint8_t>(skill->enableTurnMin);
  }
  // The slots need the uid of the player's own card, so the cards must have been given before this
  // runs.
  for (const int pid : start.deck)
    deck.lst_DeckSlot.push_back(
        {member.db.Get<uint64_t>("SELECT uid FROM card WHERE player = ? AND pid = ?", member.no, pid), pid});
  PlayerDecks(member).Store(deck);
}
}  // namespace

void Answer(Visitor&, const Req_Login_Check&, Rpy_Login_Check&) {}

void Answer(Visitor& visitor, const Req_Member_Check& request, Rpy_Member_Check& reply) {
  if (request.iDLL_MainVer != Battle::DLL_VERSION_MAIN || request.iDLL_SubVer != Battle::DLL_VERSION_SUB) {
    // The notice goes out ahead of the reply. This way ends with an ordinary reply and not through
    // Refuse, and before any account is looked up.
    visitor.outbox.Add(Ntf_Notice{.byNoticeType = ESERVER_NOTICE_DLL_VERSION_ERROR, .byIsClose = 1});
    reply.byRet = EMEMBER_CHECK_FAILED;
    return;
  }
  // From here on the visitor has a number, which StepOf relies on.
  visitor.no = Accounts::Find(visitor.db, request.strUserID.Get());
  if (!visitor.no) Refuse(EMEMBER_CHECK_FAILED);
  // The row is there, because its number has just been found.
  std::tie(reply.strUserName, reply.byMyCountry) =
      *visitor.db.First<std::string, uint8_t>("SELECT name, country FROM player WHERE no = ?", visitor.no);
  reply.byRet = static_cast<uint8_t>(StepOf(visitor));
  reply.byRecommendCountry = RecommendCountry(visitor.db);
  reply.strUserID = request.strUserID;
}

void Answer(Member& member, const Req_UserCreate& request, Rpy_UserCreate& reply) {
  if (Accounts::Find(member.db, request.strUserID.Get()) != member.no) Refuse(EUSER_CREATE_FAILED_INVALID_USERID);
  if (StepOf(member) != EMEMBER_CHECK_FIRST_LOGIN) Refuse(EUSER_CREATE_FAILED);
  const Names::eFault fault = Names::Check(member.db, request.strUserNickName, member.no);
  if (fault != Names::eFault::None) Refuse(RefusalOf(fault));
  // Name and step change in one statement, so there is never a name without the step that follows
  // it.
  member.db.Do("UPDATE player SET name = ?, step = ? WHERE no = ?", request.strUserNickName,
               EMEMBER_CHECK_SUCCESS_COUNTRY_PICK, member.no);
  reply.byRecommend_Country = RecommendCountry(member.db);
}

void Answer(Member& member, const Req_Country_Pick& request, Rpy_Country_Pick& reply) {
  const EMEMBER_CHECK_RESULT step = StepOf(member);
  // Too early is a failure; any step later than the nation's means that he has picked already.
  if (step == EMEMBER_CHECK_FIRST_LOGIN) Refuse(ECOUNTRY_PICK_RESULT_FAILED);
  if (step != EMEMBER_CHECK_SUCCESS_COUNTRY_PICK) Refuse(ECOUNTRY_PICK_RESULT_ALREADY_PICK);
  // RecommendCountry counts only nations from 1 to c_nations, and a number beyond them would
  // belong to none.
  if (request.byCountry < 1 || request.byCountry > c_nations) Refuse(ECOUNTRY_PICK_RESULT_FAILED);
  member.db.Do("UPDATE player SET country = ?, step = ? WHERE no = ?", request.byCountry,
               EMEMBER_CHECK_SUCCESS_DECK_SETTING, member.no);
  reply.byCountry = request.byCountry;
}

void Answer(Member& member, const Req_Card_Pick& request, Rpy_Card_Pick& reply) {
  // One number from the request picks a row in both tables, and both must have it before anything
  // is given.
  const MasterData_CardPackStart* pack = MasterTable_CardPackStart::GetData(request.byCardPackPID);
  const MasterData_Start* start = MasterTable_Start::GetData(request.byCardPackPID);
  if (StepOf(member) != EMEMBER_CHECK_SUCCESS_CARD_PICK) Refuse(ECARD_PICK_FAILED);
  if (!pack || !start) Refuse(ECARD_PICK_INVALID_CARD_INFO);
  for (const int pid : pack->cardPIDs) reply.lst_Reward.push_back(member.GiveCard(pid));
  member.OpenBox(MasterTable_Reward::GetData(start->boxPID));
  for (const int pid : start->deckSkills)
    member.db.Do("INSERT OR IGNORE INTO deck_skill(player, pid) VALUES(?, ?)", member.no, pid);
  // Needs the cards given above, whose uids it looks up.
  MakeFirstDeck(member, *start);
  Mails::SendWelcome(member);
  // This finishes the account: Login lets him in from now on, and a second pick is refused because
  // the step no longer fits.
  member.db.Do("UPDATE player SET step = ? WHERE no = ?", EMEMBER_CHECK_SUCCESS, member.no);
}

void Answer(Visitor& visitor, const Req_C2S_Sync&, Rpy_C2S_Sync& reply) {
  reply.lServerTime = visitor.now;
}
