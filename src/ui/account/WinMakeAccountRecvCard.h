/*
 * Declares the window that presents a received card. It can be opened again for the next card
 * while it is still open, so what belongs to one card is set anew in onSetOpenArgs.
 */
#pragma once

#include "framework/texts/Forward.h"
#include "framework/tweens/Forward.h"
#include "framework/windows/WinKinds.h"

class SimpleTweenScale;
class UICardGachaResult;
class UICardRarity;
class UIObjectInstanceMaker;
struct MasterData_VoiceSound;

// Somebody comes aboard: a new card fills the screen, says who it is, and waits for a touch.
class WinMakeAccountRecvCard : public WinPageBase {
 public:
  // Bound to the end of the scaling; shows the details and starts the voice.
  void OnCardTweenScalePlayDone();
  void OnTouchScreen();
  bool OnBackKey() override;

  void OnDisable() override;
  void OnDestroy() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void SetCard(int pid);
  void PlayVoice();
  void DestroyBgClone();

  // The details, hidden until the card has reached its size.
  Ref<SceneObject> m_rootObjs;
  Ref<UITextConverter> m_txtCardName, m_txtCardDesc;
  Ref<UICardRarity> m_cardRarity;
  Ref<UIObjectInstanceMaker> m_cardMaker;
  Ref<SimpleTweenScale> m_twCardScale;
  Ref<SceneObject> m_objBg, m_objBgClone;  // begins anew with each card
  Ref<UICardGachaResult> m_card;
  // Null when there is no card or it has no voice.
  const MasterData_VoiceSound* m_voiceData = nullptr;
  // Empty when the window is to close itself.
  Action m_onClose;
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(WinPageBase, m_rootObjs, m_txtCardName, m_txtCardDesc, m_cardRarity, m_cardMaker, m_twCardScale, m_objBg)
  SCENE_HANDLERS(OnCardTweenScalePlayDone, OnTouchScreen)
};
