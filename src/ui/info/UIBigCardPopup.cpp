/*
 * Opens a large card with three tweens played forward and closes it by playing them backward.
 * InitPopup must run first, as it sets the scale tween's callback and the action called after
 * closing. Touch is off while the scale tween runs.
 */
#include "ui/info/UIBigCardPopup.h"

#include "framework/base/Parts.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "framework/windows/UIManager.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Image.h"
#include "ui/widgets/UICardSimple.h"

REGISTER_SCENE_CLASS(UIBigCardPopup)

void UIBigCardPopup::InitPopup(Action onClose) {
  // The scale tween takes the rotation's play time, and its end gives touch back in both
  // directions.
  m_tweenScale->SetValues(false, false, m_tweenRot->GetPlayTime(), false,
                          {this, [this](bool) { UIManager::SetEnableTouchUI(*this, true); }});
  m_onCloseEvent = std::move(onClose);
  SetActive(false);
}

void UIBigCardPopup::OpenCard(int cardPID, std::shared_ptr<Texture> texture) {
  m_cardImage->Owner().SetActive(texture != nullptr);
  m_cardImage->SetTexture(std::move(texture));
  ShowData(m_card, std::make_shared<UserData_StaticCard>(MasterTable_Card::GetData(cardPID), 1), false, false);
  SetActive(true);
  // Drops the listener a former CloseCard left, or the end of opening would close the card.
  m_tweenPos->RemoveAllPlayDoneListeners();
  PlayTweens(true);
}

void UIBigCardPopup::CloseCard() {
  // While the card is still moving, a request to close it is ignored.
  if (m_tweenPos->isPlaying()) return;
  m_tweenPos->RemoveAllPlayDoneListeners();
  m_tweenPos->SetValues(false, false, m_tweenPos->GetPlayTime(), false, {this, &UIBigCardPopup::onCloseCard});
  PlayTweens(false);
}

void UIBigCardPopup::PlayTweens(bool isForward) {
  m_tweenPos->Play(isForward);
  m_tweenRot->Play(isForward);
  m_tweenScale->Play(isForward);
  // Touch is blocked only if the tween really runs, since its end is what unblocks it.
  if (m_tweenScale->isPlaying()) UIManager::SetEnableTouchUI(*this, false);
}

void UIBigCardPopup::onCloseCard(bool) {
  SetActive(false);
  m_cardImage->SetTexture(nullptr);
  m_onCloseEvent();
}

void UIBigCardPopup::OnDisable() {
  // Hidden in the middle of a tween, the popup would otherwise leave touch switched off.
  UIManager::SetEnableTouchUI(*this, true);
}
