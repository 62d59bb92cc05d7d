#include "battle/view/flash/UIBattleFlashBase.h"

REGISTER_SCENE_CLASS(UIBattleFlashBase)

void UIBattleFlashBase::Awake() {
  SimpleTweenGroup::Validate(Owner(), m_tweenGroup);
}

void UIBattleFlashBase::Play(bool forward) {
  SetActive(true);
  Owner().SetAsLastSibling();
  m_tweenGroup ? m_tweenGroup->Play(forward) : OnPlayDone();
}
