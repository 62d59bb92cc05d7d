#pragma once

#include "data/WarDefine.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"

class UserData_WarResult;
struct MasterData_Item;
struct MasterData_WarReward;

// One of the things that a war is rewarded for: how well it went, and what it gives.
class UIResultWarRankCell : public UIScrollCell {
 public:
  using WAR_RESULT_REWARD_TYPE = WarDefine::WAR_RESULT_REWARD_TYPE;

  void SetData(int idx, WAR_RESULT_REWARD_TYPE resultType, const UserData_WarResult& result);

  void OnCreated() override;
  void OnDisable() override { m_idx = -1; }

 private:
  void SetRewardList(const MasterData_WarReward* reward);
  void RefreshRewardList(UIScrollCell& cell, int idxData);

  Ref<UITextConverter> m_txtTitle, m_txtScore;
  Ref<Text> m_txtRank;
  Ref<ImageEx> m_imgMedal;
  Ref<UIScrollContent> m_scrollContent;
  int m_idx = -1;  // it shows that row already
  std::vector<std::pair<const MasterData_Item*, int>> m_rewardItemList;
  SCENE_FIELDS(UIScrollCell, m_txtTitle, m_txtRank, m_txtScore, m_imgMedal, m_scrollContent)
};
