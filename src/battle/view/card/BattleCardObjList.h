#pragma once

#include "battle/view/card/BattleCardObj.h"
#include "platform/core/Template.h"

// All cards of a battle. Each has its object from the beginning, and is shown while it is on the board.
class BattleCardObjList : public BehaviourEx {
 public:
  void Init(Action fnSetPause);
  void LoadCardObj(const BattleCard* card);
  void ForceRemoveAllCardObjs();
  // Null for a card that isn't there.
  BattleCardObj* ConvToBattleCardObj(const BattleCard* card) const;
  BattleCardObj* GetBattleCardObjByPID(int pid) const;

  void HideAllCardObjs();
  void OnStartTurn();
  void OnSetTurnDeck(const BattleTurnDeckList& turnDecks);  // tokens that aren't in it are gone
  void FollowCells();                                       // which have moved
  void ShowAllCardsStat(bool bShow);
  void SetEnableCardClick(bool bEnable);
  // Of the card that acts, as long as it does.
  void SetBlowCritical(bool isCritical) { m_isBlowCritical = isCritical; }
  bool isBlowCritical() const { return m_isBlowCritical; }
  void OpenCardInfo(const std::shared_ptr<BattleCardData>& card);  // the battle pauses meanwhile

  // One movement for all, so that they bob together.
  void ResetCardWaving();
  void AddTweenWavingTarget(SimpleTweenPosTarget& target);
  void RemoveTweenWavingTarget(SimpleTweenPosTarget& target);

 private:
  template <class Call>
  void ForEach(Call call) const {
    for (const Ref<BattleCardObj>& card : std::vector(m_lstBattleCardObj))
      if (card) call(*card);
  }

  std::shared_ptr<Template> m_cardTemplate;
  Ref<SimpleTweenPosMulti> m_tweenPosCardWaving;
  Action m_fnSetPause;
  std::vector<Ref<BattleCardObj>> m_lstBattleCardObj;  // as they were made
  bool m_isBlowCritical = false;
  SCENE_FIELDS(BehaviourEx, m_cardTemplate, m_tweenPosCardWaving)
};
