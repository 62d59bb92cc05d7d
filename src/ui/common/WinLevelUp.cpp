/*
 * Shows the level-up popups, which stay open until their opening animation is done. The base hooks
 * the start and end of the animation in onCreated and plays it once the arguments are set. In
 * between, the close button and the details are hidden. The derived windows call their base first
 * and then fill in the numbers, so the animation is started before these are set.
 */
#include "ui/common/WinLevelUp.h"

#include "framework/base/Parts.h"
#include "framework/sound/SoundLinker.h"
#include "framework/tweens/SimpleTweenAniBase.h"
#include "model/account/LevelUpWindows.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinLevelUpBase)
REGISTER_SCENE_CLASS(WinLevelUp)
REGISTER_SCENE_CLASS(WinBarqueLevelUp)
REGISTER_SCENE_CLASS(WinBattleLevelUp)

void WinLevelUpBase::onCreated() {
  WinPopupBase::onCreated();
  // Hooked once when the window is created. Done at each opening, the handlers would pile up and
  // run several times.
  m_openAni->m_onPlayStart.Add(this, &WinLevelUpBase::OnOpenAniStart);
  m_openAni->m_onPlayDone.Add(this, [this](bool) { OnOpenAniDone(); });
}

void WinLevelUpBase::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  m_openSound->Play();
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_openAni->Play(true);
}

void WinLevelUpBase::OnOpenAniStart() {
  m_isPlayingOpenAni = true;
  SetActive(m_buttonClose, false);
  ShowDesc(false);
  onWinOpenAniPlayStart();
}
void WinLevelUpBase::OnOpenAniDone() {
  m_isPlayingOpenAni = false;
  SetActive(m_buttonClose, true);
  ShowDesc(true);
  onWinOpenAniPlayDone();
}

void WinLevelUpBase::OnClickClose() {
  // The flag also holds back calls that don't come from the hidden button.
  if (!m_isPlayingOpenAni) WinPopupBase::OnClickClose();
}

void WinLevelUp::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinLevelUpBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinLevelUpOpenParam*>(args.get());
  // Each level is written twice, on the plain label and on the one in the effect. Without the
  // right arguments both show 0.
  for (const auto& label : {m_textPrevLevel, m_textPrevLevelOnEfx}) SetText(label, opened ? opened->prevLevel : 0);
  for (const auto& label : {m_textCurrLevel, m_textCurrLevelOnEfx}) SetText(label, opened ? opened->currLevel : 0);
}

void WinBarqueLevelUp::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinLevelUp::onSetOpenArgs(args, bOnRestorePage);
  // The base reads the same arguments as a WinLevelUpOpenParam, so they have to be of both types
  // for the levels to appear as well.
  const auto* opened = dynamic_cast<const WinBarqueLevelUpOpenParam*>(args.get());
  SetText(m_textPrevMaxForce, opened ? opened->prevMaxForce : 0);
  SetText(m_textCurrMaxForce, opened ? opened->currMaxForce : 0);
  m_onClosedWinLevelUp = opened ? opened->onClosedWinLevelUp : Action();
}

// What follows may open the next window, so this one must be gone.
void WinBarqueLevelUp::Close(bool bCallByCloseAll) {
  // Kept in a local, the action outlasts the closing, and a second Close finds none to run.
  const Action next = std::exchange(m_onClosedWinLevelUp, {});
  WinLevelUp::Close(bCallByCloseAll);
  next();
}
