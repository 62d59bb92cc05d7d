/*
 * Declares the screens that reveal summoned cards. The base holds what they share: the appearance,
 * the voice, the music and the number of opened cards. The derived classes say how many cards
 * there are, how to take them in and what happens at the end. ApplyData has to come before
 * PlayNextCard, since it stores the cards and sets the count back to 0.
 */
#pragma once

#include <vector>

#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"
#include "framework/texts/Forward.h"
#include "model/cards/UserData_MyCard.h"
#include "ui/summons/Forward.h"

class UIGachaResultCardBig;
class UIGachaResultCardList;
struct MasterData_VoiceSound;

// Shows who has come. While somebody appears there is no music.
class UIGachaResultBase : public BehaviourEx {
 public:
  using Cards = std::vector<UserData_RecvGachaCard>;

  // May be left out: the derived classes check window() before they tell it anything.
  void SetWindow(WinSummonGachaResult& window) { m_winResult = window; }
  void ApplyData(const Cards& cards);
  virtual void PlayNextCard() = 0;
  void PlayCardAni();
  void SetForceCardAniDone();  // at once
  void OnClickPlayVoice();

  void OnDisable() override;

 protected:
  virtual int cardCount() const = 0;
  // Called by ApplyData when the count is 0 again, and before the cards are hidden.
  virtual void doSetData(const Cards& cards) = 0;
  // An override has to call this one too, or the card isn't counted and its text stays hidden.
  virtual void OnCardAniDone();
  virtual void OnAfterAllCardOpenDone() = 0;

  void ApplyCachaCard(const UserData_RecvGachaCard& card);
  void HideAllCards();
  void ShowDescription(bool show) { SetActive(m_rootDesc, show); }
  void OnAllCardOpenDone();
  void StopVoice() { m_soundVoice.Stop(); }
  WinSummonGachaResult* window() const { return m_winResult.Get(); }

  // In UIGachaResult10 also the index of the card that comes next.
  int m_openCardCount = 0;

 private:
  Routine Appear();
  void PauseMusic(bool isPaused);

  float m_animStartDelay = 0.1f, m_animPlayTime = 1;  // seconds
  Ref<UIGachaResultCardBig> m_resultCard;
  Ref<SceneObject> m_rootDesc;
  Ref<UITextConverter> m_cardDesc;
  Ref<SceneObject> m_voiceButton;

  Ref<WinSummonGachaResult> m_winResult;
  const MasterData_VoiceSound* m_masterVoice = nullptr;  // of somebody who speaks when he is called
  SimpleSoundVoice m_soundVoice;
  // The one appearance that may be running. It is stopped before another starts.
  RoutineHandle m_coWaitCardAniDone;
  // What this screen asked for last, not what the sound manager is doing.
  bool m_isMusicPaused = false;
  SCENE_FIELDS(BehaviourEx, m_animStartDelay, m_animPlayTime, m_resultCard, m_rootDesc, m_cardDesc, m_voiceButton)
  SCENE_HANDLERS(OnClickPlayVoice)
};

class UIGachaResult1 : public UIGachaResultBase {
 public:
  void PlayNextCard() override;

 protected:
  // A result without a card counts as none, and PlayNextCard starts nothing for it.
  int cardCount() const override { return m_cardData.myCard ? 1 : 0; }
  void doSetData(const Cards& cards) override;
  void OnCardAniDone() override;
  void OnAfterAllCardOpenDone() override;

 private:
  UserData_RecvGachaCard m_cardData;
  SCENE_FIELDS(UIGachaResultBase)
};

// One after another, and in the end all together.
class UIGachaResult10 : public UIGachaResultBase {
 public:
  void PlayNextCard() override;
  void SkipGachaEffect();

 protected:
  int cardCount() const override { return static_cast<int>(m_cardDataList.size()); }
  void doSetData(const Cards& cards) override;
  void OnCardAniDone() override;
  void OnAfterAllCardOpenDone() override;

 private:
  void ShowWayToNext(bool show);

  Ref<UIGachaResultCardList> m_resultCardList;
  Ref<SceneObject> m_rootCardBig;
  Ref<SceneObject> m_cardOutherButton;  // leads to the next one
  // Emptied by skipping.
  Cards m_cardDataList;
  SCENE_FIELDS(UIGachaResultBase, m_resultCardList, m_rootCardBig, m_cardOutherButton)
  SCENE_HANDLERS(PlayNextCard, SkipGachaEffect)
};
