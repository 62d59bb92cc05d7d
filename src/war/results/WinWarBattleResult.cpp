/*
 * Lists the battles that have ended, with what each has brought and the sum of their war points.
 * Opening the window turns each usable record into an entry of m_lstBattleResult, which the scroll
 * list shows through UIWarBattleResultCell. A click on an entry closes the window, turns the map
 * to the island and asks the server for the base.
 */
#include "war/results/WinWarBattleResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/windows/WindowManager.h"
#include "model/war/IWarNetworkManager.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIRewardObj.h"
#include "war/bases/WinWarBaseInfo.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(UIWarBattleResultCell)
REGISTER_SCENE_CLASS(WinWarBattleResult)

// ---- One battle

void UIWarBattleResultCell::SetData(const WarBattleResultReward& data) {
  m_islandPID = data.m_islandPID;
  m_basePID = data.m_basePosPID;
  SetText(m_title, data.m_battleTitle);
  SetSprite(m_resultImg, data.m_win ? 0 : 1);
  SetText(m_endTime, data.m_battleTime);
  SetText(m_barqueExp, data.m_barqueExp);
  SetText(m_pp, data.m_pp);
  SetText(m_rankPt, data.m_rankPoint);
  SetText(m_contributePt, data.m_contributePoint);
  std::vector<MasterData_Reward::RewardData> gained;
  // The server's records are turned into the form that UIRewardObj shows; the type is carried over
  // by its number.
  for (const TReward& reward : data.m_lstReward)
    gained.push_back({.type = static_cast<MasterData_Reward::ObjectType>(reward.byReward_Type),
                      .pid = reward.iReward_PID,
                      .qty = reward.iReward_DeltaCnt});
  UIRewardObj::ShowAll(gained, m_lstReward);
}

void UIWarBattleResultCell::OnClick_Move() {
  // Without a base, as before the first SetData, there is nowhere to go.
  if (m_basePID <= 0) return;
  // Copied before the windows close, so that nothing after that has to read this cell.
  const int island = m_islandPID, base = m_basePID;
  WindowManager::CloseWindow<WinWarBaseInfo>();  // below others since a replay; it opens in front of them
  WindowManager::CloseWindow<WinWarBattleResult>();
  WarManager::SetIslandView(island);
  if (IWarNetworkManager* server = WarManager::NetworkMgr()) server->Send_Req_War_BasePos_Info(base);
}

// ---- All of them

void WinWarBattleResult::Awake() {
  WinPopupBase::Awake();
  // Set up once, while the list is still empty; each opening refills the same vector, so it must
  // stay the same member.
  SetEventFunction(m_scrollContent, ShowEntries<UIWarBattleResultCell>(this, m_lstBattleResult));
}

void WinWarBattleResult::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_lstBattleResult.clear();
  int total = 0;
  if (const auto* opened = dynamic_cast<const WinWarBattleResultOpenParam*>(args.get()))
    for (const TWar_Battle_Result& result : opened->resultList) {
      const WarBaseRef base = WarManager::GetWarBase(result.iBasePosPID);
      // A base that is not found or an order of 0 leaves the record out of both the list and the
      // sum. The entry below also needs the base itself.
      if (!base || result.byBattleOrder == 0) continue;
      m_lstBattleResult.emplace_back(result, *base);
      // Points may be lost as well: 30 and -10 make 20, and a record skipped above adds nothing.
      total += result.iAddWarPoint;
    }
  SetDataCount(m_scrollContent, static_cast<int>(m_lstBattleResult.size()), 0);
  SetText(m_totalContributePoint,
          MasterTable_TextBase::GetText("UI00411") + ":" +
              MasterTable_TextBase::GetText("UI00280", {CommonUtil::MakeNumberWithSignAndComma(total)}));
  SetActive(m_contents, true);
}

void WinWarBattleResult::onClosed() {
  m_lstBattleResult.clear();
  WinPopupBase::onClosed();
}
