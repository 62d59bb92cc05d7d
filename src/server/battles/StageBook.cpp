#include "server/battles/StageBook.h"

#include "data/CardGrowth.h"
#include "data/StageTables.h"
#include "server/Member.h"
#include "server/daily/Events.h"

TStage StageBook::Find(const Member& member, int pid) {
  TStage stage{.iStagePID = pid};
  if (const auto row = member.db.First<uint8_t, int, uint8_t, uint8_t>(
          "SELECT stars, clears, difficulty, has_first_reward FROM stage WHERE player = ? AND pid = ?", member.no, pid))
    std::tie(stage.byStarCount, stage.iClearCount, stage.byDifficultyLevel, stage.byFirstRewardRecv) = *row;
  return stage;
}

void StageBook::Store(const Member& member, const TStage& stage) {
  member.db.Do(
      "INSERT OR REPLACE INTO stage(player, pid, stars, clears, difficulty, has_first_reward) VALUES(?, ?, ?, ?, ?, ?)",
      member.no, stage.iStagePID, stage.byStarCount, stage.iClearCount, stage.byDifficultyLevel,
      stage.byFirstRewardRecv);
}

void StageBook::Learn(Member& member, const MasterData_Stage& stage, int deck) {
  member.GainShipExp(MasterTable_Stage::IsVoyage(stage.PID)
                         ? LiveEvent::Raised(member.now, &MasterData_EventPlan::moreShipExp, stage.Reward_UserExp)
                         : stage.Reward_UserExp);
  for (const auto& [uid, pid, before, breaks] :
       member.db.All<int64_t, int, int, int>("SELECT uid, pid, exp, breaks FROM deck_cell JOIN card ON uid = card "
                                             "WHERE deck_cell.player = ? AND deck = ?",
                                             member.no, deck)) {
    const int after = std::max(before, CardGrowth::LearntExp(before + stage.Reward_CardExp, breaks));
    member.db.Do("UPDATE card SET exp = ? WHERE uid = ?", after, uid);
    member.NoteInCardBook(pid, after, breaks);
  }
  member.Give(EITEM_PID_PP, LiveEvent::Raised(member.now, &MasterData_EventPlan::morePP, stage.Reward_PP));
}
