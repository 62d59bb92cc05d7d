/*
 * Turns one war as the server lists it into answers for the windows: its state, who may join, and
 * the texts and colours to show. SetWarInfoData stores the record and derives state, end time and
 * grade limits from it, so these change together. Between two lists, a join edits the stored
 * record, until the next list replaces it. Whether the player may join depends on his grade and
 * the free places, and for team wars also on his other wars, which UserData_War knows.
 */
#include "model/war/UserData_WarInfo.h"

#include <charconv>
#include <numeric>

#include "data/MapTables.h"
#include "data/SignalColors.h"
#include "framework/base/TimeUtil.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "model/war/UserData_War.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

using enum WarDefine::WAR_STATE;

namespace {
// The player's states begin with the one that came last to the server's.
WarDefine::WAR_STATE ToState(uint8_t byWarState) {
  // The first-join state has no place in the shift and must be tested first; the others move up by
  // one, so 2 becomes 3.
  return byWarState == EWAR_NATION_MATCH_FIRST_JOIN ? WAR_NATION_MATCH_FIRST_JOIN
                                                    : static_cast<WarDefine::WAR_STATE>(byWarState + 1);
}

int PIDOf(const MasterData_WarRank* grade) {
  return grade ? grade->PID : 0;
}
std::string NameOf(const MasterData_WarRank* grade) {
  return grade ? grade->nameString : std::string();
}
}  // namespace

// What the server calls impossible are the lowest and the highest grade that may join.
void UserData_WarInfo::SetWarInfoData(const TWarBase& listed) {
  m_listed = listed;
  m_warState = ToState(listed.byWarState);
  // The server sends a duration, which is fixed to the clock on arrival: 60 seconds left at 1000
  // give 1060.
  m_warTargetEndTime = TimeUtil::DateTimeToUnixTimestamp() + listed.lRemainTime;
  m_conditionWarGrade_Min = MasterTable_WarRank::GetRankData(listed.byImPossible_WarGrade_Min);
  m_conditionWarGrade_Max = MasterTable_WarRank::GetRankData(listed.byImPossible_WarGrade_Max);
}

int UserData_WarInfo::WarTableID() const {
  int id = 0;
  // Reads only the leading digits and doesn't throw: "12_a" gives 12, while a name that begins
  // with a letter leaves 0.
  std::from_chars(m_listed.strWarTableName.data(), m_listed.strWarTableName.data() + m_listed.strWarTableName.size(),
                  id);
  return id;
}

std::string UserData_WarInfo::GetCountryName(CBDefine::COUNTRY country) const {
  const MasterData_Nation* nation = MasterTable_Nation::GetData(country);
  if (!nation) return {};
  return IsNationWar() ? nation->Name_String : Format(WarDefine::c_teamName, nation->PID);
}

// Countries count from 1 and indexes from 0, so country 0 arrives here as -1 and is refused, as is
// a nation beyond the list.
bool UserData_WarInfo::HasCounted(int index) const {
  return index >= 0 && index < static_cast<int>(m_listed.lst_UserCountofJoinbyCountry.size());
}

int UserData_WarInfo::GetJoinUserCount(int index) const {
  return HasCounted(index) ? m_listed.lst_UserCountofJoinbyCountry[index] : 0;
}

int UserData_WarInfo::GetJoinableUserCount(int index) const {
  // An index without a count has no places at all, rather than all of them.
  return HasCounted(index) ? MaxJoinUserCount() - GetJoinUserCount(index) : 0;
}

int UserData_WarInfo::GetJoinableWarRemainUserCount() const {
  return GetJoinableUserCount(UserData_Account::userCountryByte() - 1);
}

void UserData_WarInfo::AddJoinCount(CBDefine::COUNTRY country, int count) {
  const int index = static_cast<int>(country) - 1;
  if (HasCounted(index)) m_listed.lst_UserCountofJoinbyCountry[index] += count;
}

bool UserData_WarInfo::IsGradeAdmitted() const {
  const int grade = PIDOf(UserData_Account::GetWarRank());
  // Limits 3 and 5 admit 3, 4 and 5. A player without a grade is refused. A missing limit counts
  // as 0: as the lowest it admits every positive grade, as the highest none.
  return grade && grade >= PIDOf(m_conditionWarGrade_Min) && grade <= PIDOf(m_conditionWarGrade_Max);
}

bool UserData_WarInfo::IsJoinable() const {
  if (!IsGradeAdmitted()) return false;
  if (WarType() != WAR_TYPE::WAR_TYPE_TEAM_MATCH) return GetJoinableWarRemainUserCount() > 0;
  const auto& counts = m_listed.lst_UserCountofJoinbyCountry;
  // Teams share their places: with 50 for each of two teams and counts of 50 and 30, 80 < 100
  // still lets him in. Without any counts 0 < 0 refuses him. The sum and product are taken in 64
  // bits.
  return !UserData_War::IsJoiningAnotherWar(UID()) &&
         std::reduce(counts.begin(), counts.end(), int64_t{0}) < int64_t{MaxJoinUserCount()} * std::ssize(counts);
}

std::string UserData_WarInfo::GetWarJoinable_TextCode() const {
  // A war past the counting gets this text even if he has joined; IsJoinable() matters only before
  // the counting.
  if (m_warState > WAR_COUNTING_RESULTS) return "WAR00074";
  if (IsUserJoin()) return "UI00258";
  return m_warState < WAR_COUNTING_RESULTS && IsJoinable() ? "UI00256" : "UI00257";
}

Color UserData_WarInfo::GetWarJoinable_Color() const {
  // Asked before IsOver(), so a war that he has joined stays yellow to the end.
  if (IsUserJoin()) return SignalColors::c_yellow;
  return IsOver() || !IsJoinable() ? SignalColors::c_red : SignalColors::c_white;
}

std::string UserData_WarInfo::GetWarGradeCondition() const {
  const int lowest = PIDOf(m_conditionWarGrade_Min), highest = PIDOf(m_conditionWarGrade_Max);
  const std::string from = NameOf(m_conditionWarGrade_Min), to = NameOf(m_conditionWarGrade_Max);
  const bool isFromMin = MasterTable_WarRank::IsRankMin(lowest), isToMax = MasterTable_WarRank::IsRankMax(highest);
  // The order matters: a range open at both ends would otherwise match the one-sided texts below,
  // and so would a single grade that is itself the lowest or highest.
  if (isFromMin && isToMax) return MasterTable_TextBase::GetText("UI00460");
  if (lowest == highest) return MasterTable_TextBase::GetText(from);
  if (isFromMin) return MasterTable_TextBase::GetText("UI00458", {to});
  if (isToMax) return MasterTable_TextBase::GetText("UI00457", {from});
  return MasterTable_TextBase::GetText(from) + "~" + MasterTable_TextBase::GetText(to);
}

void UserData_WarInfo::SetWarState_Text(UITextConverter& label) const {
  const auto show = [&](Color color, const char* id) {
    label.SetColor(color);
    label.SetConvCode(id);
  };
  switch (m_warState) {
    case WAR_NATION_MATCH_FIRST_JOIN:
      return show(SignalColors::c_green, "WAR00029");
    case WAR_BATTLE_READTY:
      return show(SignalColors::c_green, "WAR00006");
    case WAR_PLAYING:
      return show(SignalColors::c_yellow, "WAR00007");
    case WAR_COUNTING_RESULTS:
      return show(SignalColors::c_white, "WAR00008");
    case WAR_RESULT_MAINTAIN:
      return show(SignalColors::c_red, "WAR00009");
    default:
      return show(SignalColors::c_white, "");
  }
}

void UserData_WarInfo::SetWarPeriodTextUI(Text* begin, Text* end) const {
  if (begin) begin->SetText(m_listed.strWarStartTime + " ～");
  if (end) end->SetText(m_listed.strWarEndTime);
}

std::string UserData_WarInfo::GetLimitDeckCostString() const {
  // A limit of COST_MAX or more counts as none and gets the text without a number.
  return LimitDeckCost() < DeckDefine::COST_MAX ? MasterTable_TextBase::GetText("UI00458", {LimitDeckCost()})
                                                : MasterTable_TextBase::GetText("UI00317");
}
