#include "server/tournaments/Prizes.h"

#include <algorithm>

#include "data/TournamentDefine.h"
#include "data/TournamentPlanTable.h"
#include "server/Member.h"
#include "server/Packed.h"
#include "server/account/Names.h"
#include "server/offers/Mails.h"
#include "server/tournaments/Tournament.h"
#include "server/tournaments/TournamentPlan.h"

namespace {
using Prize = MasterData_TournamentPlan::Prize;

constexpr int c_kept = 20;  // of each player's results

// For open tournaments of players these are always the same, and their devices know them.
constexpr Prize c_cups[] = {{1, 1085, 1}, {2, 1086, 1}, {4, 1087, 1}};
// Where a password keeps others out, so few may all be one person: they get no more than somebody has paid.
constexpr int c_few = 3;
constexpr Prize c_rings[] = {{1, TournamentDefine::RING_PID, TournamentDefine::PRICE * 2 / 3},
                             {2, TournamentDefine::RING_PID, TournamentDefine::PRICE / 3}};

std::string LetterFor(int32_t step) {
  return step == 1 ? "MAIL_CUP_WINNER" : step == 2 ? "MAIL_CUP_FINALIST" : "MAIL_CUP_OTHERS";
}

void Note(const Member& player, const Tournament& tournament, const TournamentEntry& entry) {
  std::vector<int32_t> cards;
  for (const TBattle_Card& card : entry.deck.cards.lst_card) cards.push_back(card.iCardPID);
  player.db.Do("INSERT INTO tournament_log(player, tournament, name, step, skill, cards) VALUES(?, ?, ?, ?, ?, ?)",
               player.no, tournament.uid, tournament.settings.strMainTitle, entry.step, entry.deck.cards.iDeckSkillPID,
               Pack(cards));
  player.db.Do(
      "DELETE FROM tournament_log WHERE player = ?1 AND id <= "
      "(SELECT id FROM tournament_log WHERE player = ?1 ORDER BY id DESC LIMIT 1 OFFSET ?2)",
      player.no, c_kept);
}
}  // namespace

std::vector<TTournament_Reward> Prizes::Of(const Member& asker, const Tournament& tournament) {
  std::vector<TTournament_Reward> all;
  const auto add = [&](const Prize& prize) { all.push_back({prize.step, {EREWARD_ITEM, prize.pid, prize.qty}}); };
  const MasterData_TournamentPlan* row = TournamentPlan::RowOf(tournament.uid);
  if (tournament.IsSecret() && tournament.CountPlayers(asker.db, asker.now) <= c_few)
    std::ranges::for_each(c_rings, add);
  else if (tournament.IsOfPlayers())
    std::ranges::for_each(c_cups, add);
  else if (row)
    std::ranges::for_each(row->prizes, add);
  return all;
}

void Prizes::Award(Member player, const Tournament& tournament, const TournamentEntry& entry) {
  player.Report(eDeed::EndedTournament, entry.step);
  Note(player, tournament, entry);
  TMail mail{.byMailType = EDEF_MAIL_TYPE_REWARD,
             .strSender = "MAIL_SENDER_1",
             .strTitle = tournament.settings.strMainTitle,
             .strText = LetterFor(entry.step) + "^" + tournament.settings.strMainTitle};
  for (const TTournament_Reward& prize : Of(player, tournament))
    if (prize.iTournamentStep == entry.step) mail.lst_reward.push_back(prize.reward);
  if (!mail.lst_reward.empty()) Mails::Send(player.db, player.no, player.now, mail);
}

std::vector<TTournament_Profile> Prizes::ResultsOf(Database& database, int64_t player) {
  std::vector<TTournament_Profile> results;
  for (auto& [name, step, skill, cards] : database.All<std::string, int32_t, int32_t, Blob>(
           "SELECT name, step, skill, cards FROM tournament_log WHERE player = ? ORDER BY id", player))
    results.push_back({std::move(name), step, skill, Unpack<std::vector<int32_t>>(std::move(cards))});
  return results;
}

void Prizes::CallOff(Database& database, const Tournament& tournament, int64_t now) {
  const std::string& title = tournament.settings.strMainTitle;
  const int64_t maker = tournament.settings.lCreateUserNo;
  TMail mail{.byMailType = EDEF_MAIL_TYPE_NOTICE,
             .strSender = "MAIL_SENDER_1",
             .strTitle = title,
             .strText = "MAIL_CUP_NOT_HELD^" + title};
  for (const TournamentEntry& entry : TournamentEntry::All(database, tournament.uid))
    if (entry.player != maker) Mails::Send(database, entry.player, now, mail);
  mail.byMailType = EDEF_MAIL_TYPE_REWARD;
  mail.strText = "MAIL_CUP_CALLED_OFF^" + title;
  mail.lst_reward = {{EREWARD_ITEM, TournamentDefine::RING_PID, TournamentDefine::PRICE}};
  Mails::Send(database, maker, now, mail);
  Names::Release(database, ECHAGNE_NICKNAME_JOINED_TOURNAMNET, tournament.uid);
  tournament.Forget(database);
}
