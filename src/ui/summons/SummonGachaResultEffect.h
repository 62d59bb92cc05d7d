#pragma once

#include <vector>

#include "framework/base/BehaviourEx.h"
#include "model/cards/UserData_Card.h"
#include "ui/summons/Forward.h"
#include "util/Event.h"

class Animator;

// The light before somebody of a certain rarity appears.
class GachaCardOpenEffect : public BehaviourEx {
 public:
  enum class eEnd { One, All };  // all have come, and nothing moves any more

  void SetOwner(GachaEffectListener& listener) { m_effectListener = listener; }
  void Play();
  void JumpToEnd(eEnd end);

  // From its animation.
  void AniEvent_EnableSkip();
  void AniEvent_CardAppearAniStart();

 private:
  Ref<Animator> m_animator;
  std::vector<Ref<SceneObject>> m_skipActiveObjects;    // seen once it is over
  std::vector<Ref<SceneObject>> m_skipInactiveObjects;  // seen until then
  std::vector<Ref<SceneObject>> m_circleObjects;
  Ref<GachaEffectListener> m_effectListener;
  SCENE_FIELDS(BehaviourEx, m_animator, m_skipActiveObjects, m_skipInactiveObjects, m_circleObjects)
  SCENE_HANDLERS(AniEvent_EnableSkip, AniEvent_CardAppearAniStart)
};

// Chooses that light, and lets the player skip it: for one card, or for all that are still to come.
class GachaEffectListener : public BehaviourEx {
 public:
  Event<> m_onEventCardAppearAniStart, m_onEventGacha10AniSkip;

  void OnLoaded();
  void SetRarity(Card::eRarityType rarity);
  void AniStart();
  void AniSkip(bool bIgnoreAll);
  void AddListener_AniSkip(Action fn);
  void On10CardOpenDone();
  void HideResult();

  void ShowSkipButton(bool bShow);
  void OnCardAppear();

 private:
  std::vector<Ref<GachaCardOpenEffect>> Effects() const;
  void End10CardSkip();
  void ShowAnimation(bool bShow);

  std::vector<Ref<SceneObject>> m_gachaAniRoots;  // begin anew with each card
  Ref<SceneObject> m_skipRoot;
  Ref<GachaCardOpenEffect> m_effectBlue, m_effectBronze, m_effectSivler, m_effectGold, m_effectRainbow;
  Ref<GachaCardOpenEffect> m_curRarityEfx;
  bool m_addGacha10AniSkipEvent = false;
  SCENE_FIELDS(BehaviourEx, m_gachaAniRoots, m_skipRoot, m_effectBlue, m_effectBronze, m_effectSivler, m_effectGold,
               m_effectRainbow)
};

// All that is seen and heard before a card. It is made once, and tells when the card is to appear.
class SummonGachaResultEffect : public BehaviourEx {
 public:
  Event<> m_onEventCardAppearAniStart;

  void OnLoaded();
  void SetRarity(Card::eRarityType rarity);
  void AniStart();
  void AniSkip();
  void ForceStartCardAppear();  // of many, only this one
  void AddListener_AniSkip(Action fn);
  void On10CardOpenDone();
  void HideResult();

 private:
  void OnCardAppear();

  Ref<GachaEffectListener> m_efxGachaBox;
  bool m_playAppearAnim = false;  // each start brings one card
  SCENE_FIELDS(BehaviourEx, m_efxGachaBox)
  SCENE_HANDLERS(AniSkip, ForceStartCardAppear)
};
