/*
 * Lets a player create a tournament of his own and call it off while others can still join.
 * Creating runs through a chain of checks, each of which ends the request by refusing: what he and
 * others already hold, the settings, the texts, whether a neighbour could fight under these rules,
 * and the price. Make builds the tournament from the request in between, so that the later checks
 * work on what will be stored. Payment, number and storing come last.
 */
#include <algorithm>

#include "data/LiveContentTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/TournamentDefine.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Names.h"
#include "server/neighbours/Neighbour.h"
#include "server/offers/Allowance.h"
#include "server/tournaments/Prizes.h"
#include "server/tournaments/TournamentView.h"
#include "util/Text16.h"

// Players hold tournaments of their own, by rules that they have thought of.

namespace {
constexpr size_t c_titleMax = 40, c_textMax = 300, c_limitsMax = 100;
// Joining may take from half an hour to a week, and choosing decks in each round from two hours to
// a day.
constexpr int c_openMin = 30, c_openMax = 7 * 24 * 60, c_intervalMin = 2 * 60, c_intervalMax = 24 * 60;  // minutes
constexpr int c_tournamentsMax = 250, c_ofEachMax = 10;  // at a time; a day
constexpr Allowance c_made{eAllowance::Tournament, 0, EDAY};

// Blanks around it are nobody's wish.
void CheckText(std::string& text, size_t lengthMax) {
  // Text of nothing but blanks becomes empty: npos erases all of it, and in the next line npos + 1
  // is 0, which does no harm to an empty string. The text is changed in place, so what is checked
  // is also what gets stored.
  text.erase(0, text.find_first_not_of(' '));
  text.erase(text.find_last_not_of(' ') + 1);
  if (text.empty() || Text16::Length(text) > lengthMax || !Names::IsClear(text) ||
      MasterTable_ForbiddenText::ContainsForbiddenText(text))
    Refuse(ETOURNAMENT_RESULT_FAILED);
}

void CheckSettings(const Req_Tournament_Create& request) {
  const TTournamnet_Base& wanted = request.tTournament;
  const auto isBetween = [](int value, int min, int max) { return value >= min && value <= max; };
  const auto sizes = MasterTable_TournamentCreate::GetAsDataList();
  // The level tests together demand LEVEL_MIN <= lowest <= highest <= LEVEL_MAX. The limit of 100
  // holds for each list by itself, so testing the longest is enough.
  const bool isSound =
      std::ranges::any_of(sizes, [&](const auto* row) { return row->maximumEntry == wanted.iMaxJoinUserCount; }) &&
      isBetween(wanted.byBattle_Level_Min, TournamentDefine::LEVEL_MIN, wanted.byBattle_Level_Max) &&
      wanted.byBattle_Level_Max <= TournamentDefine::LEVEL_MAX &&
      isBetween(wanted.iImPossible_DeckCost, 1, DeckDefine::COST_MAX) &&
      isBetween(request.iParticipationMin, c_openMin, c_openMax) &&
      isBetween(request.iBattle_IntervalMin, c_intervalMin, c_intervalMax) &&
      std::max({wanted.lst_impossible_attribute.size(), wanted.lst_impossible_card_cost.size(),
                wanted.lst_impossible_rairty.size(), wanted.lst_impossible_card_pack.size(),
                wanted.lst_impossible_gender.size()}) <= c_limitsMax;
  if (!isSound) Refuse(ETOURNAMENT_RESULT_FAILED);
}

// Whoever is to fight must find somebody within the rules.
void RefuseIfNobodyCanCome(const Tournament& tournament) {
  // The last neighbour stands for all of them. If the first card of his deck under these rules has
  // no PID, he counts as having nothing to fight with.
  const std::vector<Neighbour> neighbours = Neighbour::All();
  if (neighbours.empty() || !neighbours.back().Deck(0, tournament.Rules()).lst_card.front().iCardPID)
    Refuse(ETOURNAMENT_RESULT_DIFF_BATTLE_CONDITION);
}

Tournament Make(const Member& member, const Req_Tournament_Create& request) {
  // What a player may choose is copied field by field, while creator, time and type are set here,
  // whatever the request says about them. Minutes become seconds in 64 bits: an interval of 120
  // gives a readyTime of 7200. The step starts at the full size, as the first round has all
  // places.
  const TTournamnet_Base& wanted = request.tTournament;
  Tournament made{.password = Tournament::Digest(request.strPassword.Get()),
                  .readyTime = request.iBattle_IntervalMin * int64_t{60},
                  .until = member.now + request.iParticipationMin * int64_t{60},
                  .step = wanted.iMaxJoinUserCount};
  const auto type = made.password.empty() ? ETOURNAMENT_TYPE_USER : ETOURNAMENT_TYPE_USER_SECRET;
  made.settings = {.byTournamentType = static_cast<uint8_t>(type),
                   .strMainTitle = wanted.strMainTitle,
                   .strText = wanted.strText,
                   .byBattle_Level_Min = wanted.byBattle_Level_Min,
                   .byBattle_Level_Max = wanted.byBattle_Level_Max,
                   .iImPossible_DeckCost = wanted.iImPossible_DeckCost,
                   .iMaxJoinUserCount = wanted.iMaxJoinUserCount,
                   .lTournamentCreateTime = member.now,
                   .lCreateUserNo = member.no,
                   .lst_impossible_attribute = wanted.lst_impossible_attribute,
                   .lst_impossible_card_cost = wanted.lst_impossible_card_cost,
                   .lst_impossible_rairty = wanted.lst_impossible_rairty,
                   .lst_impossible_card_pack = wanted.lst_impossible_card_pack,
                   .lst_impossible_gender = wanted.lst_impossible_gender};
  return made;
}
}  // namespace

void Answer(Member& member, const Req_Tournament_Create& request, Rpy_Tournament_Create& reply) {
  const std::vector<Tournament> others = Tournament::All(member.db, member.now);
  // One that only shows its results no longer counts, so he can hold the next at once.
  if (std::ranges::any_of(others, [&](const Tournament& each) {
        return each.settings.lCreateUserNo == member.no && each.state != ETOURNAMNET_STATE_RESULT_MAINTAIN;
      }))
    Refuse(ETOURNAMENT_RESULT_ALREADY_CREATE);
  // The first number is that of all players together, results on show included; the second is his
  // own. With 249 there is room for one more.
  if (std::ranges::count_if(others, &Tournament::IsOfPlayers) >= c_tournamentsMax || c_made.Used(member) >= c_ofEachMax)
    Refuse(ETOURNAMENT_RESULT_OVER_COUNT_250);
  CheckSettings(request);
  // The texts are checked on the copy, since that is where the trimmed form has to end up.
  Tournament made = Make(member, request);
  CheckText(made.settings.strMainTitle, c_titleMax);
  CheckText(made.settings.strText, c_textMax);
  RefuseIfNobodyCanCome(made);
  // All refusals in this function come before Take, so he doesn't pay for a tournament that is
  // turned down.
  if (member.Have(TournamentDefine::RING_PID) < TournamentDefine::PRICE)
    Refuse(ETOURNAMENT_RESULT_NOT_EOUNGH_FORM_RING);
  reply.tCreateSource = member.Take(TournamentDefine::RING_PID, TournamentDefine::PRICE);
  // Goes on from the highest number below c_planned, so that players' tournaments stay apart from
  // those of the plan. If 41 is the highest, this one becomes 42.
  made.uid = member.db.Get<int64_t>("SELECT max(uid) FROM tournament WHERE uid < ?", Tournament::c_planned) + 1;
  made.Store(member.db);
  c_made.Use(member);
  const Member::Strength power = member.GetStrength(Item::eTypeSub_Stamina::BattlePower);
  reply.iBattlePower = power.count;
  reply.iBattlePower_RefillRemainTime = static_cast<int32_t>(power.nextIn);
}

void Answer(Member& member, const Req_Tournament_Cancel& request, Rpy_Tournament_Cancel&) {
  const Tournament tournament = TournamentView::Get(member, request.lTournamentUID).tournament;
  if (tournament.settings.lCreateUserNo != member.no) Refuse(ETOURNAMENT_RESULT_CAN_CANCEL_ONLY_CREATER);
  // After joining, pairs are drawn and battles follow, so from then on it runs to its end. Until
  // then it is called off in the same way as one with too few players.
  if (tournament.state != ETOURNAMNET_STATE_JOIN) Refuse(ETOURNAMENT_RESULT_NOT_CANCEL_STATE);
  Prizes::CallOff(member.db, tournament, member.now);
}
