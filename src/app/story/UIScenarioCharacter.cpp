/*
 * Shows one figure with its face, and runs the fades, slides and animations of its place.
 * UIScenarioCharManager sets the data and starts a movement, then asks IsBusy each frame until
 * alpha tween, position tween and animation are over. ReleaseData brings the place back to empty
 * and dark, with its tweens stopped, ready for the next one.
 */
#include "app/story/UIScenarioCharacter.h"

#include "framework/base/ExtensionSceneObject.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "platform/draw/Image.h"

REGISTER_SCENE_CLASS(UIScenarioCharacter)

namespace {
constexpr std::string_view c_rest = "Rest";

void Show(RawImage* image, const std::shared_ptr<Texture>& picture, Vec2 at, Vec2 size) {
  if (!image) return;
  image->SetTexture(picture);
  image->GetTransform().SetAnchoredPosition(at);
  image->GetTransform().SetSize(size);
  image->Owner().SetActive(picture != nullptr);
}
}  // namespace

void UIScenarioCharacter::SetCharacterInfo(std::shared_ptr<const ScenarioCharacter> character) {
  m_character = std::move(character);
  // Null data becomes an empty ScenarioCharacter, whose missing pictures make Show switch both
  // images off.
  const ScenarioCharacter shown = m_character ? *m_character : ScenarioCharacter();
  Show(m_imageChar.Get(), shown.imageChar, shown.charPos, shown.charSize);
  Show(m_imageFace.Get(), shown.imageFace, shown.facePos, shown.faceSize);
}

void UIScenarioCharacter::SetState(bool isBright) {
  m_isActive = isBright;
  const float light = isBright ? 1 : 0.5f;
  // Only the colour changes. Alpha is taken from the figure for both images, so changing the light
  // during a fade doesn't make them jump.
  for (const Ref<RawImage>& image : {m_imageChar, m_imageFace})
    if (image) image->SetColor({light, light, light, m_imageChar->GetColor().a});
}

void UIScenarioCharacter::SetActiveCharacterSprite(bool isShown) {
  m_imageChar->Owner().SetActive(isShown && m_imageChar->GetTexture());
}

void UIScenarioCharacter::ReleaseData() {
  SetCharacterInfo(nullptr);
  SetState(false);
  m_isLeaving = false;
  m_animPlayDone = true;
  m_anim->Play(c_rest);
  ResetTweenPos();
  m_twAlpha->Stop(true);
}

// Puts the tween's starting side back before stopping it, so a fade isn't shown from where an
// earlier slide ended.
void UIScenarioCharacter::ResetTweenPos() {
  if (!m_twPos->tweenTarget()) return;
  m_twPos->tweenTarget()->ResetPosFrom();
  m_twPos->Stop(true);
}

void UIScenarioCharacter::Slide(Vec2 side, bool isComing) {
  if (!m_twPos->tweenTarget()) return;
  m_twPos->tweenTarget()->SetPosFrom(side);
  m_twPos->Play(isComing);
}

void UIScenarioCharacter::FadeIn() {
  ResetTweenPos();
  m_twAlpha->Play(false);
}

void UIScenarioCharacter::FadeOut() {
  m_twAlpha->Play(true);
}

void UIScenarioCharacter::PlayAnimation(std::string_view trigger) {
  m_animPlayDone = false;
  m_anim->SetTrigger(trigger);
  m_anim->UpdateNow();
}

// An animation that forgets to say that it is over keeps nobody waiting.
bool UIScenarioCharacter::IsPlayDone() const {
  return m_animPlayDone || ExtensionAnimator::IsPlayDone(*m_anim, eLoops::EndAfterARound);
}

bool UIScenarioCharacter::IsBusy() const {
  // An empty place is never busy, so whatever still runs there can't hold up a command.
  return HaveData() && (m_twAlpha->isPlaying() || m_twPos->isPlaying() || !IsPlayDone());
}
