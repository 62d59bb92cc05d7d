/*
 * Shows one war ranking as a scroll list together with the player's own place, and lets two
 * toggles switch between the whole war and the player's own side. Init and the toggles settle
 * m_rankType and ask the server. The list is filled later, when SetData copies the stored ranking
 * and refreshes the cells.
 */
#include "war/info/UIWarRankContent.h"

#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarRankCell)
REGISTER_SCENE_CLASS(UIWarRankContent)

namespace {
constexpr int c_trophies = 3;

// The same list among all, and among the player's own.
struct Pair {
  EWAR_RANK_TYPE all, own;
};
constexpr Pair c_pairs[] = {{EWAR_RANK_ALL_USER, EWAR_RANK_USER}, {EWAR_RNAK_ALL_UNION, EWAR_RANK_UNION}};
}  // namespace

// The first three have cups in place of numbers, and whoever has no place yet has a pale one.
void UIWarRankCell::SetData(const TWar_Rank& place) {
  // Rank 3 gives Rangking_Trophy_03 and no number, rank 4 no trophy and the text 4, and rank 0
  // gives Rangking_Trophy_00.
  const bool hasNumber = place.iRank > c_trophies;
  m_trophy->SetSprite(hasNumber ? "" : Format("Rangking_Trophy_{0:D2}", place.iRank));
  SetText(m_rank, hasNumber ? std::to_string(place.iRank) : std::string());
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  // The nation emblems come first in the sprite list and the team emblems after them. Country 1
  // takes sprite 0 in a nation war, and sprite WAR_MAX_COUNTRY otherwise.
  SetSprite(m_emblem, place.byCountry + (war && war->IsNationWar() ? -1 : WarDefine::WAR_MAX_COUNTRY - 1));
  SetConvCode(m_point, "UI00280", {place.iScore});

  // An entry without a user name shows its union name in the main field and leaves the second one
  // empty.
  m_isUser = !place.strUserName.empty();
  SetText(m_name, m_isUser ? place.strUserName : place.strUnionName);
  SetText(m_unionName, m_isUser ? place.strUnionName : std::string());
  m_imageUnionName->SetEnabled(m_isUser && !place.strUnionName.empty());
  // A reused cell may still hold an older number, but m_isUser keeps a click from sending it.
  if (m_isUser) m_lUserNo = place.lUserOrUnionNo;
}
void UIWarRankCell::OnClickUserInfo() {
  if (m_isUser) NetManager_GS::Send_Req_User_Profile({m_lUserNo});
}

void UIWarRankContent::Awake() {
  BehaviourEx::Awake();
  SetEventFunction(m_scrollContent, ShowEntries<UIWarRankCell>(this, m_lstWarRank), {},
                   {this, &UIWarRankContent::RefreshList});
}

void UIWarRankContent::Init(EWAR_RANK_TYPE type) {
  m_rankType = type;
  // Setting a toggle that is already on would change nothing, so the handlers are called directly
  // in that case.
  if (m_toggle_all->IsOn()) {
    OnToggleAll(true);
    OnToggleTeam(false);
  } else {
    SetOn(m_toggle_all, true);
    SetOn(m_toggle_team, false);
  }
}

void UIWarRankContent::OnToggleAll(bool on) {
  SetInteractable(m_toggle_all, !on);
  if (!on) return;
  // A type outside the pairs, such as EWAR_RANK_ATK_MEDAL, passes through unchanged.
  for (const Pair& pair : c_pairs)
    if (m_rankType == pair.own) m_rankType = pair.all;
  Ask();
}
void UIWarRankContent::OnToggleTeam(bool on) {
  SetInteractable(m_toggle_team, !on);
  if (!on) return;
  for (const Pair& pair : c_pairs)
    if (m_rankType == pair.all) m_rankType = pair.own;
  Ask();
}
void UIWarRankContent::Ask() {
  if (auto* network = WarManager::NetworkMgr()) network->Send_Req_War_Rank(static_cast<uint8_t>(m_rankType));
}

void UIWarRankContent::SetData(EWAR_RANK_TYPE type) {
  m_rankType = type;
  const UserData_WarRankList* rankings = UserData_War::WarRankList();
  if (!rankings) return;
  m_lstWarRank = rankings->GetWarRankList(type);
  // While the list is hidden the new entries just wait in m_lstWarRank; Awake has given
  // RefreshList to the scroll content too.
  if (m_scrollContent->activeInHierarchy()) RefreshList();
  ShowData(m_myRanking, rankings->GetIWarRankList(type));
}
void UIWarRankContent::RefreshList() {
  SetDataCount(m_scrollContent, static_cast<int>(m_lstWarRank.size()), UIScrollContent::c_sameLine);
}
