#include "battle/view/flash/UIBattleRoundFlash.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIBattleStartFlash)
REGISTER_SCENE_CLASS(UIBattleRoundFlash)

void UIBattleStartFlash::Play(Action fnPlayDone) {
  m_onPlayDone = std::move(fnPlayDone);
  SetActive(true);
  Owner().SetAsLastSibling();
  m_sound.Play();
  if (auto* moves = Get<SimpleTweenGroup>()) moves->Play(true);
}

void UIBattleStartFlash::OnPlayDone() {
  std::exchange(m_onPlayDone, {})();
  SetActive(false);
}

void UIBattleRoundFlash::Awake() {
  UIBattleFlashBase::Awake();
  m_sound.InitSoundData();
}

void UIBattleRoundFlash::Play(int idxRound, int roundCount, bool forward, Action fnPlayDone) {
  m_onPlayDone = std::move(fnPlayDone);
  SetActive(true);  // so that its sound is ready
  m_sound.Play();
  SetText(m_txtRound, Format("{0}/{1}", idxRound + 1, roundCount));
  UIBattleFlashBase::Play(forward);
}

void UIBattleRoundFlash::OnPlayDone() {
  std::exchange(m_onPlayDone, {})();
  UIBattleFlashBase::OnPlayDone();
}
