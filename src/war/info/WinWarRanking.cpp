/*
 * Runs the ranking page, where a tab asks the server for one ranking and the reply fills the view.
 * The nation tab sends its request directly, while the others go through UIWarRankContent::Init,
 * which picks the type and asks. Replies go to the list content, and those for nations also to
 * UIWarRankingNation, which sets the nations at heights by rank.
 */
#include "war/info/WinWarRanking.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/war/IWarNetworkManager.h"
#include "model/war/UserData_War.h"
#include "platform/core/Transform.h"
#include "util/Format.h"
#include "war/info/UIWarRankContent.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarRankingNation)
REGISTER_SCENE_CLASS(WinWarRanking)

namespace {
// Ranks and countries count from 1.
template <class T>
const T* Find(const std::vector<T>& list, int number) {
  // Number 1 gives the first element; 0 or a number past the end gives null, and the caller then
  // skips that step.
  return number >= 1 && number <= std::ssize(list) ? &list[static_cast<size_t>(number - 1)] : nullptr;
}
}  // namespace

// Before the first battle nobody has a place, and all stay where they are.
void UIWarRankingNation::SetData(std::vector<TWar_Rank> nations) {
  const UserData_War::WarRef war = UserData_War::GetCurWarInfo();
  const bool isNationWar = war && war->IsNationWar();
  std::ranges::stable_sort(nations, {}, &TWar_Rank::iRank);
  for (size_t i = 0; i < std::min(nations.size(), m_nationRanking.size()); ++i) {
    const TWar_Rank& nation = nations[i];
    const NationRanking& slot = m_nationRanking[i];
    SetActive(slot.nationMarkRoot, isNationWar);
    // One of the two marks gets an empty name, so a slot filled earlier for the other kind of war
    // doesn't show both.
    SetSprite(slot.nationMark, isNationWar ? Format(WarDefine::c_countryBlurredMark, nation.byCountry) : "");
    SetSprite(slot.teamMark, isNationWar ? "" : Format(WarDefine::c_teamFlag, nation.byCountry));
    if (const Color* color = Find(m_nationWolrdFlagColor, nation.byCountry); color && slot.nationWorldFlag)
      slot.nationWorldFlag->SetColor(*color);
    if (slot.point) slot.point->SetConvCode("UI00280", {nation.iScore});
    if (slot.ranking) slot.ranking->SetConvCode("UI00286", {nation.iRank});
    // The height follows the rank and not the slot, so two nations that share rank 1 stand equally
    // high. Rank 0 finds no height, and the slot isn't moved.
    if (const int* height = Find(m_rankingImgPositionY, nation.iRank); height && slot.nationObjTr) {
      Transform& place = slot.nationObjTr->GetTransform();
      place.SetAnchoredPosition({place.AnchoredPosition().x, static_cast<float>(*height)});
    }
  }
}

void WinWarRanking::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  // Switching the toggle on brings the request with it; if it is on already nothing would change,
  // so the handler is called directly.
  if (!m_warRankCountryToggle->IsOn())
    m_warRankCountryToggle->SetOn(true);
  else
    OnClickNation(true);
}
void WinWarRanking::onClosed() {
  WinPageBase::onClosed();
  m_warRankContent->Release();
}

void WinWarRanking::OnClickNation(bool on) {
  if (auto* network = WarManager::NetworkMgr(); on && network) network->Send_Req_War_Rank(EWAR_RANK_COUNTRY);
}
void WinWarRanking::ShowList(bool on, EWAR_RANK_TYPE type) {
  if (on) m_warRankContent->Init(type);
}

void WinWarRanking::Recv_Rpy_War_Rank(const Rpy_War_Rank& reply) {
  // Just the type is passed on: the list content reads the entries from UserData_War::WarRankList,
  // which must hold this reply by now.
  ShowData(m_warRankContent, static_cast<EWAR_RANK_TYPE>(reply.byWarRankType));
  if (reply.byWarRankType == EWAR_RANK_COUNTRY) m_warRankNation->SetData(reply.lst_rank);
}
