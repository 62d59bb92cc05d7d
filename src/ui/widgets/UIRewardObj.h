#pragma once

#include "data/MasterTable_Reward.h"
#include "framework/controls/PointerClickChecker.h"
#include "ui/widgets/UICardWithMaker.h"

class UIItemStandard;
struct MasterData_Item;
struct TSimpleReward;

// How many of something there are; one that is never counted shows nothing.
class UIRewardObjCount : public BehaviourEx {
 public:
  void SetCount(int qty);
  // Of two, only the one that counts what is shown.
  void SetActiveIfSame(const UIRewardObjCount* used);

 private:
  Ref<Text> m_txtQty;
  int m_qty = 0;
  SCENE_FIELDS(BehaviourEx, m_txtQty)
};

// Tells more about a reward that is tapped. The press is its own, too, or in a list's cell there would be no click.
class UIRewardObjClickChecker : public PointerClickChecker, public IPointerDownHandler {
 public:
  void SetData(MasterData_Reward::ObjectType type, int pid);
  static void OpenInfo(MasterData_Reward::ObjectType type, int pid);

  void OnPointerDown(PointerEventData&) override {}
  void Awake() override;

 private:
  MasterData_Reward::ObjectType m_type = MasterData_Reward::ObjectType::Item;
  int m_pid = 0;
  SCENE_FIELDS(PointerClickChecker)
};

// Something to win: a card or an item, and how much of it. What a stage gives for its first victory says so, and is
// darker once the player has it.
class UIRewardObj : public UICardWithMaker<UICardSimple, UserData_Card> {
 public:
  using UICardWithMaker::SetData;
  void SetData(MasterData_Reward::ObjectType type, int pid, int qty, bool isStageFirstReward,
               bool isGetStageFirstReward);
  void SetData(const MasterData_Reward::RewardData& reward);
  void SetData(const TSimpleReward& reward);
  // One on each place, from the first on. What is left of them is hidden.
  template <class Reward>
  static void ShowAll(const std::vector<Reward>& rewards, const std::vector<Ref<UIRewardObj>>& places) {
    for (size_t i = 0; i < places.size(); ++i) {
      if (!places[i]) continue;
      places[i]->SetActive(i < rewards.size());
      if (i < rewards.size()) places[i]->SetData(rewards[i]);
    }
  }
  void ShowBrandNewCardFrame(bool bShow) { SetActive(m_frameBrandNewCard, bShow); }
  void Awake() override;

 private:
  void ShowItem();

  Ref<UIObjectInstanceMaker> m_ItemMaker;
  Ref<UIRewardObjCount> m_cardQty, m_itemQty;
  Ref<SceneObject> m_objFirstReward, m_alpha, m_frameBrandNewCard;
  Ref<UIRewardObjClickChecker> m_rewardobjClickChecker;
  Ref<UIItemStandard> m_uiItem;
  bool m_isItem = false;
  const MasterData_Item* m_dataItem = nullptr;
  SCENE_FIELDS(UICardHolder, m_ItemMaker, m_cardQty, m_itemQty, m_objFirstReward, m_alpha, m_frameBrandNewCard,
               m_rewardobjClickChecker)
};
