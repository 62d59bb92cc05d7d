#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/tournaments/UserData_TournamentMatch.h"
#include "platform/ui/Forward.h"

class SimpleTweenBase;
class UIRewardCellBase;
class UIRewardObj;

struct WinTournamentRewardOpenParam : IWinOpenParam {
  using Rewards = std::vector<UserData_TournamentReward>;

  WinTournamentRewardOpenParam(ETOURNAMENT_TYPE type, Rewards rewards)
      : typeTournament(type), lstTournamentReward(std::move(rewards)) {}

  ETOURNAMENT_TYPE typeTournament;
  Rewards lstTournamentReward;
};

// What is won by whoever comes that far.
class UITournamentRankCell : public UIScrollCell {
 public:
  void SetData(const UserData_TournamentReward* tier);  // null: nothing

 private:
  Ref<SceneObject> m_contentsRoot, m_rankRoot;
  Ref<ImageEx> m_imgTrophy;
  Ref<Text> m_txtRank;
  Ref<UITextConverter> m_rewardDesc;
  std::vector<Ref<UIRewardObj>> m_rewardObjs;
  SCENE_FIELDS(UIScrollCell, m_contentsRoot, m_imgTrophy, m_rankRoot, m_txtRank, m_rewardDesc, m_rewardObjs)
};

// All that a tournament gives.
class WinTournamentReward : public WinPopupBase {
 public:
  void SetMyRankReward();

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void SetRankReward();

  Ref<Text> m_txtTitle;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UITournamentRankCell> m_myRankCell;
  std::vector<UserData_TournamentReward> m_lstTournamentReward;
  int m_myLastStep = 0;
  SCENE_FIELDS(WinPopupBase, m_txtTitle, m_scrollContent, m_myRankCell)
  SCENE_HANDLERS(SetMyRankReward)
};

// A single item that is won, with its name.
class UITournamentEventReward : public BehaviourEx {
 public:
  void SetItem(int pid, int count);

 private:
  Ref<UIRewardCellBase> m_itemCell;
  Ref<Text> m_txtItemName;
  SCENE_FIELDS(BehaviourEx, m_itemCell, m_txtItemName)
};

// Marks where the rewards by rank stand.
class UITournamentRankReward : public BehaviourEx {
  SCENE_FIELDS(BehaviourEx)
};

// Grows while its toggle is on.
class UIToggleTween : public BehaviourEx {
 public:
  void OnTogglesEvent(bool on);

  void Awake() override;

 private:
  Ref<SimpleTweenBase> m_tween;
  bool m_on = false;
  SCENE_FIELDS(BehaviourEx, m_tween)
  SCENE_HANDLERS(OnTogglesEvent)
};
