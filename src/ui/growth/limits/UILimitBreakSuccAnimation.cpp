/*
 * Puts the base card and its materials into the animation and picks the effect by how many
 * materials there are. OnInitAnimation must come first, as it keeps the record that OnPlayStart
 * reads. When the animation is done, the cards are emptied again.
 */
#include "ui/growth/limits/UILimitBreakSuccAnimation.h"

#include "framework/base/Parts.h"
#include "model/growth/UserData_LimitBreak.h"
#include "platform/animation/Animator.h"
#include "ui/growth/SuccAnimationMtrls.h"

REGISTER_SCENE_CLASS(UILimitBreakSuccAnimation)

void UILimitBreakSuccAnimation::OnInitAnimation(UserData_ComposeBase& record) {
  UIComposeSuccAnimation::OnInitAnimation(record);
  // Any other kind of record gives null, and OnPlayStart then stops after the base class's part.
  m_dataLimitBreakRef = dynamic_cast<UserData_LimitBreak*>(&record);
  m_baseCard->InstantiateMtrlUI();
  for (const auto& card : m_mtrlCards)
    if (card) card->InstantiateMtrlUI();
}

void UILimitBreakSuccAnimation::OnPlayStart() {
  UIComposeSuccAnimation::OnPlayStart();
  if (!m_dataLimitBreakRef) return;
  ShowCards(m_dataLimitBreakRef.Get());
  const size_t count = m_dataLimitBreakRef->GetMaterialCards().size();
  // One material plays the first name and four the last; with none or five, nothing is played
  // here.
  if (count > 0 && count <= m_aniNamesByMtrlCount.size()) m_efxAnimator->Play(m_aniNamesByMtrlCount[count - 1]);
}

void UILimitBreakSuccAnimation::OnAnimationPlayDone() {
  UIComposeSuccAnimation::OnAnimationPlayDone();
  ShowCards(nullptr);
}

void UILimitBreakSuccAnimation::ShowCards(const UserData_LimitBreak* record) {
  ShowData(m_baseCard, record ? record->baseCard() : nullptr);
  for (size_t i = 0; i < m_mtrlCards.size(); ++i)
    m_mtrlCards[i]->SetData(record ? record->GetMaterialCard(static_cast<int>(i)) : nullptr);
}
