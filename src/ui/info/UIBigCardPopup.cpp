#include "ui/info/UIBigCardPopup.h"

#include "framework/base/Parts.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "framework/windows/UIManager.h"
#include "model/cards/UserData_Card.h"
#include "platform/draw/Image.h"
#include "ui/widgets/UICardSimple.h"

REGISTER_SCENE_CLASS(UIBigCardPopup)

void UIBigCardPopup::InitPopup(Action onClose) {
  if (m_tweenScale)
    m_tweenScale->SetValues(false, false, m_tweenRot ? m_tweenRot->GetPlayTime() : 0, false,
                            {this, [this](bool) { UIManager::SetEnableTouchUI(*this, true); }});
  m_onCloseEvent = std::move(onClose);
  SetActive(false);
}

void UIBigCardPopup::OpenCard(int cardPID, std::shared_ptr<Texture> texture) {
  if (m_cardImage) {
    m_cardImage->Owner().SetActive(texture != nullptr);
    m_cardImage->SetTexture(std::move(texture));
  }
  ShowData(m_card, std::make_shared<UserData_StaticCard>(MasterTable_Card::GetData(cardPID), 1), false, false);
  SetActive(true);
  if (m_tweenPos) m_tweenPos->RemoveAllPlayDoneListeners();
  PlayTweens(true);
}

void UIBigCardPopup::CloseCard() {
  if (!m_tweenPos) return onCloseCard(false);
  if (m_tweenPos->isPlaying()) return;
  m_tweenPos->RemoveAllPlayDoneListeners();
  m_tweenPos->SetValues(false, false, m_tweenPos->GetPlayTime(), false, {this, &UIBigCardPopup::onCloseCard});
  PlayTweens(false);
}

void UIBigCardPopup::PlayTweens(bool isForward) {
  if (m_tweenPos) m_tweenPos->Play(isForward);
  if (m_tweenRot) m_tweenRot->Play(isForward);
  if (!m_tweenScale) return;
  m_tweenScale->Play(isForward);
  if (m_tweenScale->isPlaying()) UIManager::SetEnableTouchUI(*this, false);
}

void UIBigCardPopup::onCloseCard(bool) {
  SetActive(false);
  if (m_cardImage) m_cardImage->SetTexture(nullptr);
  m_onCloseEvent();
}

void UIBigCardPopup::OnDisable() {
  UIManager::SetEnableTouchUI(*this, true);
}
