#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "model/battles/BattleRewards.h"
#include "platform/draw/Forward.h"

class BattlePlayData;
class UIStageClearRank;
class UISlider;

// What a victory on a stage has brought: stars, experience for the ship and the cards, rewards.
class UIBattleExploreWin : public BehaviourEx {
 public:
  void Open(const BattlePlayData& playData);
  // Stars and rewards come one after another, while the cards grow.
  void OnWinOpenTweenPlayDone(Action fnShown);
  void SkipShow();

  void Awake() override;

 private:
  void ShowShip();
  void ShowStars(int count);
  void ShowRewards(int count);
  int rewardCount() const { return m_rewardData ? m_rewardData->rewardCount() : 0; }
  void RefreshCard(UIScrollCell& cell, int idxData);
  void RefreshReward(UIScrollCell& cell, int idxData);
  Routine Show();
  void EndShow();
  bool IsAnyCardGrowing() const;
  template <class F>
  void IterateCards(F fn) const;

  Ref<UIStageClearRank> m_clearRankStar;
  Ref<UITextConverter> m_stageName;
  Ref<Text> m_userLevel, m_userAddExp, m_addPP;
  Ref<UISlider> m_userExpSlider;
  Ref<UIScrollContent> m_cardList, m_rewardList;
  float m_playTime = 0.8f;  // seconds until all stars and rewards are there
  std::shared_ptr<BattleExploreRewardData> m_rewardData;
  int m_clearStarCount = 0;
  RoutineHandle m_coShow;
  Action m_onShown;
  SCENE_FIELDS(BehaviourEx, m_clearRankStar, m_stageName, m_userLevel, m_userAddExp, m_addPP, m_userExpSlider,
               m_cardList, m_rewardList, m_playTime)
};

// After a defeat or a draw: a word of comfort, and what may help.
class UIBattleExploreLose : public BehaviourEx {
 public:
  void Open(bool bLose);

 private:
  Ref<SceneObject> m_headLose, m_headDraw;
  Ref<UITextConverter> m_tipText;
  SCENE_FIELDS(BehaviourEx, m_headLose, m_headDraw, m_tipText)
};
