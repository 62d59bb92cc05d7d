#include "data/LevelTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "data/UnionDefine.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/account/Names.h"
#include "server/neighbours/Calls.h"
#include "server/neighbours/Friends.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Somebody.h"
#include "server/offers/Allowance.h"
#include "server/offers/Mails.h"
#include "server/unions/UnionRecords.h"
#include "server/unions/Unions.h"
#include "util/Text16.h"

// What players do in their unions.

namespace {
constexpr int c_requestsMax = 30;  // that wait for an answer, as invitations to a player do

// Whoever has been told no asks again another day.
constexpr Allowance RefusalBy(int64_t no) {
  return {eAllowance::UnionRequest, no, EDAY};
}

void RefuseBelow(EUNION_MEMBET_TYPE grade, const Member& member) {
  if (Unions::GradeOf(member.db, member.no) < grade) Refuse(EUNION_RESULT_NOT_PERMISSION);
}

void CheckText(const std::string& text, size_t lengthMin, size_t lengthMax) {
  const size_t length = Text16::Length(text);
  if (length < lengthMin || length > lengthMax) Refuse(EUNION_RESULT_NAME_SIZE_OVER);
  if (MasterTable_ForbiddenText::ContainsForbiddenText(text)) Refuse(EUNION_RESULT_NOT_USE_STRING);
}

void Decline(const Member& member, int64_t player) {
  const int64_t mine = Unions::Of(member.db, member.no);
  Member asker = member.Other(player);
  if (member.db.Do("DELETE FROM union_request WHERE player = ? AND union_no = ?", player, mine))
    RefusalBy(mine).Use(asker);
}

// A deputy may have been quicker, and the player may have thought better of it. Answers what has become of his request.
EUNION_MANAGE_TYPE LetIn(const Member& member, int64_t player) {
  const int64_t mine = Unions::Of(member.db, member.no);
  if (Unions::Of(member.db, player) == mine) return EUNION_USER_JOIN_ACCEPT;
  const auto wanted = member.db.Get<int64_t>("SELECT union_no FROM union_request WHERE player = ?", player);
  if (wanted != mine || !Unions::IsAlone(member.db, player)) return EUNION_USER_JOIN_REJECT;
  if (!Unions::HasRoom(member.db, mine)) Refuse(EUNION_RESULT_OVER_MEMBER_CNT);
  Unions::Join(member.db, player, mine, Unions::eNews::HasJoined);
  return EUNION_USER_JOIN_ACCEPT;
}

// Who sends away a leader that hasn't been seen for long takes his place.
void SendAway(const Member& member, int64_t player, EUNION_MEMBET_TYPE grade) {
  if (player == member.no) Refuse(EUNION_RESULT_NOT_PERMISSION);
  if (grade == EUNION_MASTER) {
    const Somebody he = Somebody::Find(member, player);
    if (he.isHere || member.now - he.lastLogin < Unions::c_absence) Refuse(EUNION_RESULT_MASTER_KICK_NOT_OVER_10DAYS);
    Unions::SetGrade(member.db, member.no, EUNION_MASTER);
  } else if (grade == EUNION_SUB_MASTER) {
    RefuseBelow(EUNION_MASTER, member);
  }
  Unions::Leave(member, player, Unions::eNews::WasSentAway);
}

// In the member's name, about his union.
void Write(const Member& member, int64_t player, EDEF_MAIL type, const std::string& title, const std::string& text) {
  Mails::Send(member.db, player, member.now,
              {.iMoveContents = static_cast<int32_t>(Unions::Of(member.db, member.no)),
               .byMailType = static_cast<uint8_t>(type),
               .strSender = Somebody::Find(member, member.no).name,
               .strTitle = title,
               .strText = text + "^" + Unions::NameOf(member.db, member.no)});
}

void HandOver(const Member& member, int64_t player) {
  if (player == member.no) Refuse(EUNION_RESULT_NOT_PERMISSION);
  Unions::SetGrade(member.db, member.no, EUNION_MEMBER);
  Unions::SetGrade(member.db, player, EUNION_MASTER);
  if (!Neighbour::Find(player)) Write(member, player, EDEF_MAIL_TYPE_NOTICE, "MAIL_HELM_1", "MAIL_HELM_2");
}

void Manage(const Member& member, int type, int64_t player) {
  const EUNION_MEMBET_TYPE grade = Unions::GradeOf(member.db, player);
  const auto change = [&](EUNION_MEMBET_TYPE from, EUNION_MEMBET_TYPE to) {
    if (grade != from) Refuse(EUNION_RESULT_INVALID_MEMBER_INFO);
    Unions::SetGrade(member.db, player, to);
  };
  const bool isOwnOffice = type == EUNION_SUB_LEADER_DISMISS && player == member.no;
  RefuseBelow(type == EUNION_USER_KICK || isOwnOffice ? EUNION_SUB_MASTER : EUNION_MASTER, member);
  switch (type) {
    case EUNION_LEADER_CHANGE:
      return HandOver(member, player);
    case EUNION_SUB_LEADER_APPOINT:
      return change(EUNION_MEMBER, EUNION_SUB_MASTER);
    case EUNION_SUB_LEADER_DISMISS:
      return change(EUNION_SUB_MASTER, EUNION_MEMBER);
    case EUNION_USER_KICK:
      return SendAway(member, player, grade);
    default:
      Refuse(EUNION_RESULT_FAILED);
  }
}

void SendInvitation(const Member& member, int64_t player) {
  if (member.db.Get<int>("SELECT count(*) FROM mail WHERE player = ? AND is_received = 0 AND type = ?", player,
                         EDEF_MAIL_TYP_UNION_SCOUT) >= c_requestsMax)
    Refuse(EUNION_RESULT_NOT_FINT_USER);
  Write(member, player, EDEF_MAIL_TYP_UNION_SCOUT, "MAIL_INVITATION_1", "MAIL_INVITATION_2");
}
}  // namespace

void Answer(Member& member, const Req_Union_Join& request, Rpy_Union_Join& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  Database& db = member.db;
  const TUnion wanted = UnionRecords::Describe(member, request.lUnionNo);
  if (!wanted.lUnionNo) Refuse(EUNION_RESULT_INVALID_UNION_INFO);
  if (wanted.lUnionNo == Unions::Of(db, member.no)) Refuse(EUNION_RESULT_ALREADY_JOIN);
  if (!Unions::IsAlone(db, member.no)) Refuse(EUNION_RESULT_CAN_JOIN_ONLY_PERSONAL);
  if (wanted.byCountry != Somebody::Find(member, member.no).country) Refuse(EUNION_RESULT_DIFF_COUNTRY);
  if (!Unions::HasRoom(db, wanted.lUnionNo)) Refuse(EUNION_RESULT_OVER_MEMBER_CNT);
  if (Unions::IsInvited(db, member.no, wanted.lUnionNo)) return Unions::Join(db, member.no, wanted.lUnionNo);
  const bool isUnwanted =
      RefusalBy(wanted.lUnionNo).Used(member) || Friends::HasBlocked(db, wanted.lMasterUserNo, member.no);
  if (!wanted.byOpen || isUnwanted) Refuse(EUNION_RESULT_NOT_PERMISSION);
  if (Unions::CountRequests(db, wanted.lUnionNo) >= c_requestsMax) Refuse(EUNION_RESULT_OVER_JOIN_MEMBER_COUNT);
  Unions::Apply(db, member.no, wanted.lUnionNo, member.now);
  reply.lUnionNo = wanted.lUnionNo;
  Calls::ExpectAnswer(member);
}

void Answer(Member& member, const Req_Union_Supervise& request, Rpy_Union_Supervise& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  RefuseBelow(EUNION_SUB_MASTER, member);
  CheckText(request.strUnionName, 1, UnionDefine::NAME_LENGTH_MAX);
  if (!Names::IsClear(request.strUnionName)) Refuse(EUNION_RESULT_NOT_USE_STRING);
  CheckText(request.strNotice, 0, UnionDefine::NOTICE_LENGTH_MAX);
  const MasterData_UnionEmblem* emblem = MasterTable_UnionEmblem::GetData(request.iEmblem);
  if (!emblem || (emblem->Nation_ID && emblem->Nation_ID != Somebody::Find(member, member.no).country))
    Refuse(EUNION_RESULT_NOT_USE_EMBLEM);
  member.db.Do("UPDATE unions SET name = ?, is_open = ?, emblem = ?, notice = ? WHERE no = ?", request.strUnionName,
               request.byMemberRecruit != 0, request.iEmblem, request.strNotice, Unions::Of(member.db, member.no));
  reply.strUnionName = request.strUnionName;
  reply.byMemberRecruit = request.byMemberRecruit;
  reply.iEmblem = request.iEmblem;
  reply.strNotice = request.strNotice;
}

void Answer(Member& member, const Req_Union_Member_Supervise& request, Rpy_Union_Member_Supervise& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  const int64_t player = request.lTargetUserNo, mine = Unions::Of(member.db, member.no);
  reply.byManageType = request.byManageType;
  reply.lTargetUserNo = player;
  if (request.byManageType == EUNION_USER_JOIN_ACCEPT) {
    RefuseBelow(EUNION_SUB_MASTER, member);
    reply.byManageType = static_cast<uint8_t>(LetIn(member, player));
  } else if (request.byManageType == EUNION_USER_JOIN_REJECT) {
    RefuseBelow(EUNION_SUB_MASTER, member);
    Decline(member, player);
  } else {
    if (Unions::Of(member.db, player) != mine) Refuse(EUNION_RESULT_INVALID_MEMBER_INFO);
    Manage(member, request.byManageType, player);
  }
  reply.tUnionMember = UnionRecords::DescribeMember(member, player);
}

void Answer(Member& member, const Req_Union_Member_Scout& request, Rpy_Union_Member_Scout& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  const int64_t player = request.lUserNo, mine = Unions::Of(member.db, member.no);
  const Somebody he = Somebody::Find(member, player);
  RefuseBelow(EUNION_SUB_MASTER, member);
  if (!he.no || !Unions::CanCome(member.db, player, member.no, member.now)) Refuse(EUNION_RESULT_NOT_FINT_USER);
  if (he.country != Somebody::Find(member, member.no).country) Refuse(EUNION_RESULT_DIFF_COUNTRY);
  if (Unions::Of(member.db, player) == mine) Refuse(EUNION_RESULT_ALREADY_JOIN);
  if (Unions::MustWaitToInvite(member, player)) Refuse(EUNION_RESULT_ALREADY_SCOUT_USER);
  if (!Unions::HasRoom(member.db, mine)) Refuse(EUNION_RESULT_OVER_MEMBER_CNT);
  Unions::Invite(member, player);
  Neighbour::Find(player) ? Calls::ExpectAnswer(member) : SendInvitation(member, player);
}

void Answer(Member& member, const Req_Union_Quit&, Rpy_Union_Quit& reply) {
  if (Unions::HearsOfHisLeave(member, reply)) return;
  if (Unions::IsAlone(member.db, member.no)) Refuse(EUNION_RESULT_CAN_NOT_QUIT_ONLY_PERSONAL);
  if (Unions::GradeOf(member.db, member.no) == EUNION_MASTER) Refuse(EUNION_RESULT_CAN_NOT_QUIT_MASTER);
  Unions::Leave(member, member.no);
}
