/*
 * Switches a button between its looks by showing and hiding groups of objects, swapping sprites
 * and tinting graphics. The normal, pressed and disabled states apply the three in that order,
 * with the colours that the Change methods may have altered. Awake notes the first colours so that
 * a reset can bring them back.
 */
#include "framework/controls/ButtonExState.h"

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"

REGISTER_SCENE_CLASS(ButtonExState)

void SpriteSwapData::Show(const std::shared_ptr<Sprite>& sprite) const {
  if (image && sprite) image->SetSprite(sprite);
}

// Has to run before the first change of a colour, or the altered one would become what Reset
// returns to.
void GraphicTintData::Init() {
  initNormalColor = normalColor;
  initPressColor = pressColor;
  initDisableColor = disableColor;
}

void GraphicTintData::Reset() {
  normalColor = initNormalColor;
  pressColor = initPressColor;
  disableColor = initDisableColor;
}

void GraphicTintData::Show(Color color) const {
  for (const Ref<Graphic>& target : targets)
    if (target) target->SetColor(color);
}

// What goes is hidden before what comes is shown.
void ButtonExState::SetStateNormal() {
  ShowPress(false);
  ShowDisabled(false);
  ShowNormal(true);
  for (const SpriteSwapData& swap : m_spriteSwapData) swap.SetNoraml();
  m_graphicTintData.SetNoraml();
}

void ButtonExState::SetStateHighlighted() {
  // With the flag off, highlighting leaves the look that was there.
  if (m_usePressedAsHighlightedToo) SetStatePressed();
}

void ButtonExState::SetStatePressed() {
  ShowNormal(false);
  ShowPress(true);
  for (const SpriteSwapData& swap : m_spriteSwapData) swap.SetPressed();
  m_graphicTintData.SetPressed();
}

void ButtonExState::SetStateDisabled() {
  ShowPress(false);
  ShowDisabled(true);
  for (const SpriteSwapData& swap : m_spriteSwapData) swap.SetDisabled();
  m_graphicTintData.SetDisabled();
}

void ButtonExState::ShowNormal(bool bShow) {
  BehaviourEx::SetActive(m_normalObjects, bShow);
}
void ButtonExState::ShowPress(bool bShow) {
  BehaviourEx::SetActive(m_pressObjects, bShow);
}
void ButtonExState::ShowDisabled(bool bShow) {
  BehaviourEx::SetActive(m_disabledObjects, bShow);
}
