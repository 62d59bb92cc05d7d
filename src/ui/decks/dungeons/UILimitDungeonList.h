#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/lists/Forward.h"
#include "framework/sound/UISlideOpenSound.h"
#include "framework/tweens/Forward.h"
#include "platform/ui/Forward.h"
#include "ui/decks/dungeons/UILimitDungeonButton.h"

// The kinds of dungeons. The one that is chosen slides out a list.
class UILimitDungeonList : public BehaviourEx {
 public:
  void Init();  // nothing is chosen
  void RefreshList();
  bool OnBackKey();  // true when there was a list to close

  void onLimitDungeonButtonEvent(Ref<UILimitDungeonButton> btn);
  void OnPlayDone();

  void Awake() override;
  void OnRectChanged() override { ShowButtonsInOrder(); }

 private:
  void Choose(UILimitDungeonButton* btn);
  void LimitDungeonViewOpen();
  void LimitDungeonViewCancel();
  void PlayTween(bool playFoward);
  void ShowButtonsInOrder();
  void ReleaseCells();
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<SceneObject> m_dungeonView;
  Ref<UIScrollContent> m_scrollContent;
  Ref<LayoutGroup> m_gridLayoutGroup;
  Ref<SimpleTweenGroup> m_tweenGroup;
  Ref<SceneObject> m_touchGuard;
  Ref<Button> m_eventDungeonBtn;
  UISlideOpenSound m_slideOpenSound;

  std::vector<Ref<UILimitDungeonTypeBase>> m_limitDungeonInfos;
  Ref<UILimitDungeonButton> m_currentLimitDungeonInfo;
  UILimitDungeonTypeBase::Dungeons m_dungeons;  // of that kind, the open ones first
  bool m_moving = false;
  bool m_playFoward = false;  // the list is out
  SCENE_FIELDS(BehaviourEx, m_dungeonView, m_scrollContent, m_gridLayoutGroup, m_tweenGroup, m_touchGuard,
               m_eventDungeonBtn, m_slideOpenSound)
  SCENE_HANDLERS(onLimitDungeonButtonEvent, OnPlayDone)
};
