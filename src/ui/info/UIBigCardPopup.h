#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

class SimpleTweenPos;
class SimpleTweenRot;
class SimpleTweenScale;
class UICardSimple;

// A card as large as the screen allows. It grows out of the window that shows it, and goes back there with a touch.
class UIBigCardPopup : public BehaviourEx {
 public:
  void InitPopup(Action onClose);
  // As it was painted; without a texture, as large as the game has it.
  void OpenCard(int cardPID, std::shared_ptr<Texture> texture);
  void CloseCard();

  void OnDisable() override;

 private:
  void PlayTweens(bool isForward);
  void onCloseCard(bool isCanceled);

  Ref<UICardSimple> m_card;
  Ref<RawImage> m_cardImage;
  Ref<SimpleTweenPos> m_tweenPos;
  Ref<SimpleTweenRot> m_tweenRot;
  Ref<SimpleTweenScale> m_tweenScale;
  Action m_onCloseEvent;
  SCENE_FIELDS(BehaviourEx, m_card, m_cardImage, m_tweenPos, m_tweenRot, m_tweenScale)
  SCENE_HANDLERS(CloseCard)
};
