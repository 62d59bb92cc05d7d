#pragma once

#include <string>
#include <vector>

#include "data/WarDefine.h"
#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/Forward.h"
#include "framework/windows/WinKinds.h"

class UserData_WarResult;
struct Rpy_War_Reward;

// The end of a war: how the player's nation, he himself and his union have done, and what he gets for it.
class WinResultWar : public WinPageBase {
 public:
  enum class MedalType : int { Atk, Def, BaseDestroy, GuardianDestroy };

  void OnClickGetReward();
  void OnClickEntranceWar();  // to see what has become of the islands
  void Recv_Rpy_War_Reward(const Rpy_War_Reward& reply);

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void ShowRanks(const UserData_WarResult& result);
  void ShowNation(const std::string& mark);  // empty: none
  static void TellStory(const UserData_WarResult& result);
  void RankRewardListRefresh(UIScrollCell& cell, int idxData);
  void RefreshGetRewardBtn();

  std::vector<Ref<ImageEx>> m_countryMark;
  Ref<UITextConverter> m_warName, m_countryRank, m_userRank, m_unionRank;
  Ref<UIScrollContent> m_scrollContent;
  std::vector<Ref<SceneObject>> m_medalList;  // by MedalType
  Ref<ButtonEx> m_getRewardBtn;
  Ref<SceneObject> m_rewardWaits, m_rewardTaken;  // beside the button
  Ref<UILinkerPage> m_linkerWarPage;
  std::vector<WarDefine::WAR_RESULT_REWARD_TYPE> m_warResultRewardList;
  SCENE_FIELDS(WinPageBase, m_countryMark, m_warName, m_countryRank, m_userRank, m_unionRank, m_scrollContent,
               m_medalList, m_getRewardBtn, m_rewardWaits, m_rewardTaken, m_linkerWarPage)
  SCENE_HANDLERS(OnClickGetReward, OnClickEntranceWar, Recv_Rpy_War_Reward)
};
