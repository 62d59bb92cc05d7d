/*
 * Answers a login with all that the game shows of a player at its start: account, union, goods,
 * strengths, wars, arena and banners. It first makes sure that the account is finished and belongs
 * to the serial in the request; a refusal there leaves nothing changed. After that it both reads
 * and writes, because coming in also touches the last login, friends, union, war grade and arena.
 * Several parts of the reply are read only after the step that may change them, so the order
 * matters.
 */
#include "net/records/Login.h"

#include "data/DailyTables.h"
#include "data/ItemTables.h"
#include "framework/base/TimeUtil.h"
#include "server/Answers.h"
#include "server/Days.h"
#include "server/Member.h"
#include "server/account/Accounts.h"
#include "server/account/Transfers.h"
#include "server/account/Tutorial.h"
#include "server/battles/ArenaPlayers.h"
#include "server/neighbours/Calls.h"
#include "server/neighbours/Friends.h"
#include "server/unions/UnionRecords.h"
#include "server/unions/Unions.h"
#include "server/war/War.h"
#include "server/war/WarGrades.h"

namespace {
std::vector<int32_t> CollectedPacks(const Member& member) {
  std::vector<int32_t> packs;
  for (const auto& [pack] : member.db.All<int32_t>("SELECT pack FROM pack_collected WHERE player = ?", member.no))
    packs.push_back(pack);
  return packs;
}

std::vector<TBanner_UserInfo> BannersOf(int64_t now) {
  std::vector<TBanner_UserInfo> banners;
  MasterTable_Banner::IterateTable([&](const MasterData_Banner& banner) {
    // A banner that isn't running today yields no beginning and is left out. One that began on day
    // 100 and lasts 7 days ends as day 107 begins, and the reply carries the seconds from now
    // until then.
    if (const auto began = Days::Began(banner.firstDay, banner.days, Days::Of(now)))
      banners.push_back({.byBannerType = INSIDE_LINK,
                         .byShowOrder = static_cast<uint8_t>(banner.PID),
                         .byContentsType = static_cast<uint8_t>(banner.eLINK),
                         .byLinkType = LINK_NORMAL,
                         .lBannerEndRemainTime = Days::BeginOf(*began + banner.days) - now,
                         .strFileName = banner.picture + ".png"});
  });
  return banners;
}

void TellUnion(const Member& member, Rpy_Login& reply) {
  // Comes before the description, so that the reply shows the union as it is after his arrival.
  Unions::ComeIn(member);
  const TUnion mine = UnionRecords::Describe(member, Unions::Of(member.db, member.no));
  reply.lUnionNo = mine.lUnionNo;
  reply.strUnionName = mine.strUnionName;
  reply.iUnionEmblem = mine.iEmblem;
  reply.iUnionExp = mine.iUnionExp;
  reply.lst_union_member = UnionRecords::MembersOf(member, mine.lUnionNo);
}
}  // namespace

// The first login and each after a lost connection tell the same.
void Answer(Member& member, const Req_Login& request, Rpy_Login& reply) {
  // The condition on step leaves an unfinished account without a row, and so it is refused just
  // like a missing one.
  const auto account = member.db.First<std::string, uint8_t, uint8_t, std::string>(
      "SELECT name, country, is_reviewed, code FROM player WHERE no = ? AND step = ?", member.no,
      EMEMBER_CHECK_SUCCESS);
  if (!account) Refuse(eLOGIN_FAILED);
  // The connection already stands for an account, and the serial must lead to the same one. An
  // unknown serial gives 0 and fails here too.
  if (Accounts::Find(member.db, request.strUserID.Get()) != member.no) Refuse(eLOGIN_FAILED_INVALID_ID);
  // Goes by position: the order here has to match the columns of the SELECT above.
  std::tie(reply.strNickname, reply.byCountry, reply.byReviewPopupShow, reply.strUUID) = *account;
  reply.byLastNavigationPID = Tutorial::LastDone(member);
  reply.iHostID = static_cast<int32_t>(member.link);
  reply.lUserNo = member.no;
  // This is the moment of the present login, not of the one before; the same value is stored in
  // the next line.
  reply.lLastLoginTime = member.now;
  member.db.Do("UPDATE player SET last_login = ? WHERE no = ?", member.now, member.no);
  if (request.byLoginType == eLoginType_User) Friends::ComeIn(member);
  TellUnion(member, reply);
  // Without an offer the end is 0, and the date in the reply stays as it was.
  if (const int64_t end = Transfers::EndOf(member.db, member.no))
    AppendDate(reply.strAccountTakeoverEndTime, TimeUtil::UNIXtoDateTime(end), "yyyy-MM-dd HH:mm:ss");

  reply.lUserExp = member.HaveOf(Item::eTypeSub_Exp::Barque);
  reply.iPP = member.Have(EITEM_PID_PP);
  reply.iNormalGP = member.EarnedGP();
  reply.iCashGP = member.BoughtGP();
  reply.iSilverMedal = member.Have(EITEM_PID_SILVER_MEDAL);
  reply.iGoldMedal = member.Have(EITEM_PID_GOLD_MEDAL);
  reply.iPrevLifePiece = member.Have(EITEM_PID_PREVIOUS_LIFE_PIECE);
  // Fills a pair of fields in the reply, the amount and the time until the next, from a single
  // reading, so that both fit together.
  const auto tell = [&](Item::eTypeSub_Stamina type, int32_t& count, int64_t& nextIn) {
    const Member::Strength strength = member.GetStrength(type);
    count = strength.count;
    nextIn = strength.nextIn;
  };
  tell(Item::eTypeSub_Stamina::Force, reply.iForce, reply.lForceRemainTime);
  tell(Item::eTypeSub_Stamina::BattlePower, reply.iBattlePower, reply.lBattlePowerRemainTime);
  tell(Item::eTypeSub_Stamina::WarPower, reply.iWarPower, reply.lWarPowerRemainTime);

  reply.iWarPoint = member.HaveOf(Item::eTypeSub_Exp::War);
  // There is one field for a war of nations and one for a team war. Should he be in two of a kind,
  // the later one in the list stays. His side is told for team wars only.
  for (const War& war : War::Of(member.db, member.no)) {
    (war.IsOfNations() ? reply.lJoinWarUID : reply.lJoinTeamWarUID) = war.uid;
    if (!war.IsOfNations()) reply.byJoinTeamWarCountry = static_cast<uint8_t>(WarPlayer::Get(member, war.uid).side);
  }
  // Needs iWarPoint, which was set above. Tell then gets the grade of today and gives back the one
  // to show as the former.
  reply.byWarGrade = reply.byCur_WarGrade = WarGrades(member.db).Of(reply.iWarPoint);
  reply.byBefore_WarGrade = WarGrades::Tell(member, reply.byWarGrade);
  // Has to come before Me, which describes him as he stands after entering.
  ArenaPlayers(member).Enter();
  reply.tMyArenaInfo = ArenaPlayers(member).Me();
  reply.lst_banner = BannersOf(member.now);
  reply.lst_cardpack_collect = CollectedPacks(member);
  member.Report(eDeed::SignedIn);
  Calls::ExpectVisitor(member);
}

// Nobody here can ask whether the other sign-in is his.
void Answer(Member&, const Req_Check_AccountChange&, Rpy_Check_AccountChange&) {
  Refuse(EACCOUNT_CHANGE_INVALID_ACCOUNT_INFO);
}
