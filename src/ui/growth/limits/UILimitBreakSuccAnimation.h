#pragma once

#include <string>
#include <vector>

#include "ui/growth/UIComposeSuccAnimation.h"

class Animator;
class UILimitBreakSuccAnimationCard;
class UserData_LimitBreak;

// The card and what it is given come together in the middle of the light, each number of them in its own way.
class UILimitBreakSuccAnimation : public UIComposeSuccAnimation {
 protected:
  void OnInitAnimation(UserData_ComposeBase& record) override;
  void OnPlayStart() override;
  void OnAnimationPlayDone() override;

 private:
  void ShowCards(const UserData_LimitBreak* record);

  Ref<Animator> m_efxAnimator;  // more cards than it has names for: its first state
  std::vector<std::string> m_aniNamesByMtrlCount{"Efx_LimitBreak_01", "Efx_LimitBreak_02", "Efx_LimitBreak_03",
                                                 "Efx_LimitBreak_04"};
  Ref<UILimitBreakSuccAnimationCard> m_baseCard;
  std::vector<Ref<UILimitBreakSuccAnimationCard>> m_mtrlCards;  // the rest isn't shown
  Ref<UserData_LimitBreak> m_dataLimitBreakRef;
  SCENE_FIELDS(UIComposeSuccAnimation, m_efxAnimator, m_aniNamesByMtrlCount, m_baseCard, m_mtrlCards)
};
