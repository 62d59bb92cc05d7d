#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/windows/WinKinds.h"
#include "war/map/WarBattleResultReward.h"

class UIRewardObj;

// How one battle has ended, and what it has brought.
class UIWarBattleResultCell : public UIScrollCell {
 public:
  void SetData(const WarBattleResultReward& data);
  void OnClick_Move();  // to the base that it was for

 private:
  Ref<Text> m_title, m_endTime, m_barqueExp, m_pp, m_rankPt, m_contributePt;
  Ref<ImageEx> m_resultImg;  // 0 for a victory, 1 for a defeat
  std::vector<Ref<UIRewardObj>> m_lstReward;
  int m_basePID = 0, m_islandPID = 0;
  SCENE_FIELDS(UIScrollCell, m_title, m_endTime, m_barqueExp, m_pp, m_rankPt, m_contributePt, m_resultImg, m_lstReward)
  SCENE_HANDLERS(OnClick_Move)
};

// The player's battles that have ended since he last looked at the map.
class WinWarBattleResult : public WinPopupBase {
 public:
  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  Ref<Text> m_totalContributePoint;
  Ref<SceneObject> m_contents;
  std::vector<WarBattleResultReward> m_lstBattleResult;
  SCENE_FIELDS(WinPopupBase, m_scrollContent, m_totalContributePoint, m_contents)
};
