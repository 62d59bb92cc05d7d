#include "war/results/WinWarBattleResult.h"

#include "framework/base/CommonUtil.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UICommon.h"
#include "framework/windows/WindowManager.h"
#include "model/war/IWarNetworkManager.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIRewardObj.h"
#include "war/map/WarManager.h"
#include "war/map/WarWindows.h"

REGISTER_SCENE_CLASS(UIWarBattleResultCell)
REGISTER_SCENE_CLASS(WinWarBattleResult)

// ---- One battle

void UIWarBattleResultCell::SetData(const WarBattleResultReward& data) {
  m_islandPID = data.m_islandPID;
  m_basePID = data.m_basePosPID;
  UICommon::SetText(m_title.Get(), data.m_battleTitle);
  if (m_resultImg) m_resultImg->SetSprite(data.m_win ? 0 : 1);
  UICommon::SetText(m_endTime.Get(), data.m_battleTime);
  UICommon::SetText(m_barqueExp.Get(), data.m_barqueExp);
  UICommon::SetText(m_pp.Get(), data.m_pp);
  UICommon::SetText(m_rankPt.Get(), data.m_rankPoint);
  UICommon::SetText(m_contributePt.Get(), data.m_contributePoint);
  std::vector<MasterData_Reward::RewardData> gained;
  for (const TReward& reward : data.m_lstReward)
    gained.push_back({.type = static_cast<MasterData_Reward::ObjectType>(reward.byReward_Type),
                      .pid = reward.iReward_PID,
                      .qty = reward.iReward_DeltaCnt});
  UIRewardObj::ShowAll(gained, m_lstReward);
}

void UIWarBattleResultCell::OnClick_Move() {
  if (m_basePID <= 0) return;
  const int island = m_islandPID, base = m_basePID;
  WindowManager::CloseWindow<WinWarBattleResult>();
  WarManager::SetIslandView(island);
  if (IWarNetworkManager* server = WarManager::NetworkMgr()) server->Send_Req_War_BasePos_Info(base);
}

// ---- All of them

void WinWarBattleResult::Awake() {
  WinPopupBase::Awake();
  if (m_scrollContent) m_scrollContent->SetEventFunction(ShowEntries<UIWarBattleResultCell>(this, m_lstBattleResult));
}

void WinWarBattleResult::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_lstBattleResult.clear();
  int total = 0;
  if (const auto* opened = dynamic_cast<const WinWarBattleResultOpenParam*>(args.get()))
    for (const TWar_Battle_Result& result : opened->resultList) {
      const WarBaseRef base = WarManager::GetWarBase(result.iBasePosPID);
      if (!base || result.byBattleOrder == 0) continue;
      m_lstBattleResult.emplace_back(result, *base);
      total += result.iAddWarPoint;
    }
  if (m_scrollContent) m_scrollContent->SetDataCount(static_cast<int>(m_lstBattleResult.size()), 0);
  UICommon::SetText(m_totalContributePoint.Get(),
                    MasterTable_TextBase::GetText("UI00411") + ":" +
                        MasterTable_TextBase::GetText("UI00280", {CommonUtil::MakeNumberWithSignAndComma(total)}));
  BehaviourEx::SetActive(m_contents.Get(), true);
}

void WinWarBattleResult::onClosed() {
  m_lstBattleResult.clear();
  WinPopupBase::onClosed();
}
