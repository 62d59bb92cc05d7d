/*
 * Shows how many war points each grade is expected to take, marks the player's present grade and
 * tells what the next one needs. It all comes from the open parameter. ShowGrades goes through the
 * rows and the expected grades in step from the top down, and ShowNextGrade searches the same list
 * from its end, so both need that list sorted from the highest grade to the lowest.
 */
#include "war/info/WinWarProfile.h"

#include <algorithm>
#include <ranges>

#include "app/open/ContestWindows.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "platform/core/Transform.h"

REGISTER_SCENE_CLASS(UIWarProfileTableRow)
REGISTER_SCENE_CLASS(WinWarProfile)

using enum UIWarProfileTableRow::TABLE_BACKGROUND_IDX;

void UIWarProfileTableRow::Awake() {
  BehaviourEx::Awake();
  SetSprite(m_background, static_cast<int>(m_isTitleRow ? TITLE : NORMAL));
}
void UIWarProfileTableRow::SetData(const std::string& col1TextCode, const std::string& col2TextCode,
                                   TABLE_BACKGROUND_IDX spriteIdx) {
  SetConvCode(m_col1, col1TextCode);
  SetConvCode(m_col2, col2TextCode);
  SetSprite(m_background, static_cast<int>(spriteIdx));
}

void WinWarProfile::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  if (const auto* opened = dynamic_cast<const WinWarProfileOpenParam*>(args.get())) {
    ShowGrades(*opened);
    ShowNextGrade(*opened);
    const MasterData_WarRank* expected = opened->m_expectationWarRankData;
    ShowData(m_expectaionWarRank, CommonUtil::MakeNumberWithComma(opened->m_expectaionWarPoint),
             expected ? expected->nameString : std::string(), NORMAL);
  }
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
}

void WinWarProfile::ShowGrades(const WinWarProfileOpenParam& opened) {
  auto expected = opened.m_lstExpectaionInfo.begin();
  int grade = MasterTable_WarRank::Count();
  for (const Ref<UIWarProfileTableRow>& row : m_warPoints) {
    std::string points = "-";
    // With five grades and entries for 5 and 3, the first row takes the entry for 5, the second
    // shows a dash while the iterator waits at 3, and the third takes it.
    if (expected != opened.m_lstExpectaionInfo.end() && expected->byWarGrade == grade)
      points = CommonUtil::MakeNumberWithComma((expected++)->iWarPoint);
    // The grade is counted down before the check for a missing row, so the rows below such a gap
    // keep their right grades.
    const bool isMine = grade-- == opened.m_curWarRank;
    if (!row) continue;
    row->SetData({}, points, isMine ? MINE : NORMAL);
    if (isMine) {
      // Position and scale are relative to the parent, so both are reset once the mark hangs under
      // its new row.
      m_mark->SetParent(&row->Owner());
      m_mark->GetTransform().SetLocalPosition({});
      m_mark->GetTransform().SetLocalScale({1, 1, 1});
    }
  }
}

// The first grade that takes more points than the player will have.
void WinWarProfile::ShowNextGrade(const WinWarProfileOpenParam& opened) {
  const MasterData_WarRank* next = nullptr;
  int missing = 0;
  // With 900 expected points and grades at 500, 800 and 1200, the first two are passed over and
  // 1200 is next, with 300 missing. Equal points count as reached.
  for (const TWar_Grade_Expectation_Info& grade : std::views::reverse(opened.m_lstExpectaionInfo)) {
    if (grade.iWarPoint <= opened.m_expectaionWarPoint) continue;
    next = MasterTable_WarRank::GetData(grade.byWarGrade);
    missing = grade.iWarPoint - opened.m_expectaionWarPoint;
    break;
  }
  // No listed grade lies above the player's points, so the one after his present grade is taken,
  // with the remaining points from the parameter.
  if (!next) {
    next = MasterTable_WarRank::GetData(opened.m_curWarRank + 1);
    missing = opened.m_nextRankRemainWarPoint;
  }
  for (const Ref<UIWarProfileTableRow>& row : {m_nextWarRankName, m_nextWarRankPoint})
    if (row) row->SetActive(next != nullptr);
  if (!next) return;
  m_nextWarRankName->SetData(MasterTable_TextBase::GetText("PROFILE00014", {next->nameString}), {}, TITLE);
  m_nextWarRankPoint->SetData(CommonUtil::MakeNumberWithComma(missing), {}, NORMAL);
}
