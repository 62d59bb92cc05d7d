#include "net/records/Login.h"

#include "data/ItemTables.h"
#include "data/WarRankTables.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/account/Tutorial.h"
#include "server/battles/ArenaPlayers.h"

namespace {
std::vector<int32_t> CollectedPacks(const Member& member) {
  std::vector<int32_t> packs;
  for (const auto& [pack] : member.db.All<int32_t>("SELECT pack FROM pack_collected WHERE player = ?", member.no))
    packs.push_back(pack);
  return packs;
}
}  // namespace

// The first login and each after a lost connection tell the same.
void Answer(Member& member, const Req_Login& request, Rpy_Login& reply) {
  const auto account = member.db.First<std::string, uint8_t, uint8_t, std::string>(
      "SELECT name, country, is_reviewed, code FROM player WHERE no = ? AND step = ?", member.no,
      EMEMBER_CHECK_SUCCESS);
  if (!account) Refuse(eLOGIN_FAILED);
  if (Accounts::Find(member.db, request.strUserID.Get()) != member.no) Refuse(eLOGIN_FAILED_INVALID_ID);
  std::tie(reply.strNickname, reply.byCountry, reply.byReviewPopupShow, reply.strUUID) = *account;
  reply.byLastNavigationPID = Tutorial::LastDone(member);
  reply.iHostID = static_cast<int32_t>(member.link);
  reply.lUserNo = member.no;
  reply.lLastLoginTime = member.now;
  member.db.Do("UPDATE player SET last_login = ? WHERE no = ?", member.now, member.no);

  if (const MasterData_Item* exp = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque))
    reply.lUserExp = member.Have(exp->PID);
  reply.iPP = member.Have(EITEM_PID_PP);
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
  reply.iSilverMedal = member.Have(EITEM_PID_SILVER_MEDAL);
  reply.iGoldMedal = member.Have(EITEM_PID_GOLD_MEDAL);
  reply.iPrevLifePiece = member.Have(EITEM_PID_PREVIOUS_LIFE_PIECE);
  const auto tell = [&](Item::eTypeSub_Stamina type, int32_t& count, int64_t& nextIn) {
    const Member::Strength strength = member.GetStrength(type);
    count = strength.count;
    nextIn = strength.nextIn;
  };
  tell(Item::eTypeSub_Stamina::Force, reply.iForce, reply.lForceRemainTime);
  tell(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.lBattlePowerRemainTime);
  tell(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPowerRemainTime);

  if (const MasterData_Item* points = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War))
    reply.iWarPoint = member.Have(points->PID);
  if (const MasterData_WarRank* grade = MasterTable_WarRank::GetRankDataByRankPoint(reply.iWarPoint))
    reply.byWarGrade = reply.byBefore_WarGrade = reply.byCur_WarGrade = static_cast<uint8_t>(grade->PID);
  reply.tMyArenaInfo = ArenaPlayers(member).Me();
  reply.lst_cardpack_collect = CollectedPacks(member);
  member.Report(eDeed::SignedIn);
}

// Nobody here can ask whether the other sign-in is his.
void Answer(Member&, const Req_Check_AccountChange&, Rpy_Check_AccountChange&) {
  Refuse(EACCOUNT_CHANGE_INVALID_ACCOUNT_INFO);
}
