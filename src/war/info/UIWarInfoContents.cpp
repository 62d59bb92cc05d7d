/*
 * Shows the war status on three pages of a scroll list: the scores of the nations, of the user and
 * of the union. A status reply sets the number of cells, and RefreshCell, bound in Awake, hands
 * each cell its page index. The cells read the status from UserData_War themselves, so the reply
 * has to be stored there before Recv_Rpy_War_Status runs.
 */
#include "war/info/UIWarInfoContents.h"

#include <algorithm>
#include <tuple>

#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/UserData_War.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarInfoContents)
REGISTER_SCENE_CLASS(UIWarInfoCell)

namespace {
// A label that is not set is skipped, so a page may leave some of them out.
void Show(const Ref<UITextConverter>& label, const char* id, int number) {
  if (label) label->SetConvCode(id, {number});
}
void ShowScore(const Ref<UITextConverter>& label, int score) {
  Show(label, "UI00280", score);
}
}  // namespace

void UIWarInfoContents::Awake() {
  BehaviourEx::Awake();
  SetEventFunction(m_scrollContent, {this, &UIWarInfoContents::RefreshCell});
}
void UIWarInfoContents::Recv_Rpy_War_Status() {
  // The enumerators run from 0, so MAX is also the number of pages: Country 0, User 1, Union 2,
  // MAX 3.
  SetDataCount(m_scrollContent, static_cast<int>(UIWarInfoCell::EwarInfoCellType::MAX), 0);
}
void UIWarInfoContents::RefreshCell(UIScrollCell& cell, int index) {
  if (auto* page = dynamic_cast<UIWarInfoCell*>(&cell)) page->CellView(index);
}

void UIWarInfoCell::CellView(int index) {
  // The pages are switched before the status is checked, so a reused cell doesn't keep showing the
  // page of its former index.
  for (size_t i = 0; i < m_contents.size(); ++i) SetActive(m_contents[i], static_cast<int>(i) == index);
  const UserData_WarStatus* status = UserData_War::WarStatus();
  if (!status) return;
  switch (static_cast<EwarInfoCellType>(index)) {
    case EwarInfoCellType::Country:
      return NationScore(status->lst_Nation_Score());
    case EwarInfoCellType::User:
      return SetUserData(status->reply);
    case EwarInfoCellType::Union:
      return SetUnionData(status->reply);
    case EwarInfoCellType::MAX:
      break;
  }
}

// The best first; those who are level by their numbers.
void UIWarInfoCell::NationScore(std::vector<TWar_JoinInfo> nations) {
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  if (!war) return;
  // Countries 2 and 1 at rank 1 and country 3 at rank 2 come out as 1, 2, 3. The list is a copy,
  // so the caller's order stays as it was.
  std::ranges::sort(nations, {}, [](const TWar_JoinInfo& nation) {
    return std::tuple(nation.tWarScoreInfo.byRank, nation.tWarScoreInfo.byCountry);
  });
  // Stops at the shorter of the two lists; rows beyond the last nation are not touched.
  for (size_t i = 0; i < std::min(nations.size(), m_scoreRanking.size()); ++i) {
    const TWar_ScoreInfo& nation = nations[i].tWarScoreInfo;
    const auto country = static_cast<CBDefine::COUNTRY>(nation.byCountry);
    const ScoreRanking& row = m_scoreRanking[i];
    if (row.mark)
      row.mark->SetSprite(war->IsNationWar() ? Format(WarDefine::c_countryChoiceFlag, nation.byCountry)
                                             : Format(WarDefine::c_teamChoiceFlag, nation.byCountry));
    ShowScore(row.scoreText, nation.iScore);
    Show(row.joinUser, "UI00279", war->GetNationJoinUser(country));
    if (row.countryName) row.countryName->SetConvCode(war->GetCountryName(country));
    if (country == WarManager::JoinCountry()) Show(m_nationScore, "UI00286", nation.byRank);
  }
}

void UIWarInfoCell::SetUserData(const Rpy_War_Status& status) {
  ShowScore(m_userAtkScore, status.iUser_Atk_Score);
  ShowScore(m_userDefScore, status.iUser_Def_Score);
  ShowScore(m_userGuardianBattleScore, status.iUser_GuardianBattle_Score);
  // The total is added up here from the three parts above: 120, 80 and 50 give 250.
  ShowScore(m_userTotalScore, status.iUser_Atk_Score + status.iUser_Def_Score + status.iUser_GuardianBattle_Score);
}

void UIWarInfoCell::SetUnionData(const Rpy_War_Status& status) {
  ShowScore(m_unionAtkScore, status.iUnion_Atk_Score);
  ShowScore(m_unionDefScore, status.iUnion_Def_Score);
  ShowScore(m_unionGuardianBattleScore, status.iUnion_GuardianBattle_Score);
  ShowScore(m_unionGuardianInstalScore, status.iUnion_GuardianInstall_Score);
  // A union has a fourth part, the install score, which must go into its total as well.
  ShowScore(m_unionTotalScore, status.iUnion_Atk_Score + status.iUnion_Def_Score + status.iUnion_GuardianBattle_Score +
                                   status.iUnion_GuardianInstall_Score);
}
