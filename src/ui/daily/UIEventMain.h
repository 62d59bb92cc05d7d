#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/base/TimeEventData.h"
#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "model/content/UserData_Event.h"
#include "platform/draw/Forward.h"

class UIBanner;
class UIEventList;
class UIScrollCell;

// What an event counts, how far the player is, and where he can go on.
class UIEventMainRewardRecvButton : public BehaviourEx {
 public:
  void RefreshButton(const UserData_Event& event);

 private:
  Ref<UITextConverter> m_conditionTitle, m_conditionMyValue, m_buttonLabel;
  SCENE_FIELDS(BehaviourEx, m_conditionTitle, m_conditionMyValue, m_buttonLabel)
};

// An event with one set of rewards, or none.
class UIEventMainRewardInfo : public BehaviourEx {
 public:
  void Refresh(const UserData_MyEvent::EventRef& event);
  void OnClickLink();

  void Awake() override;

 private:
  Ref<UIEventMainRewardRecvButton> m_recvButton;
  Ref<SceneObject> m_rewardScrollRoot;
  Ref<UIScrollContent> m_scrollContents;
  UserData_MyEvent::EventRef m_eventData;
  std::vector<TSimpleReward> m_lstReward;
  SCENE_FIELDS(BehaviourEx, m_recvButton, m_rewardScrollRoot, m_scrollContents)
  SCENE_HANDLERS(OnClickLink)
};

// An event with steps, each of which brings something.
class UIEventMainRewardList : public BehaviourEx {
 public:
  void Refresh(const UserData_MyEvent::EventRef& event);

  void Awake() override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<UITextConverter> m_conditionTitle, m_conditaionMyValue;
  Ref<UIScrollContent> m_scrollContents;
  UserData_MyEvent::EventRef m_eventData;
  SCENE_FIELDS(BehaviourEx, m_conditionTitle, m_conditaionMyValue, m_scrollContents)
};

// The selected event, before its picture.
class UIEventMain : public BehaviourEx {
 public:
  void Init(UIEventList& list);
  void SelectEvent(UserData_MyEvent::EventRef event);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnUpdateTime(TimeEventData& data);

  Ref<Text> m_eventRemainTime, m_eventRetainRemainTime;
  Ref<UIEventMainRewardInfo> eventRewardInfo;
  Ref<UIEventMainRewardList> eventRewardList;
  Ref<UIBanner> m_bgMain;
  Ref<SceneObject> m_objEventProgress, m_objEventOver;  // as long as it runs; afterwards
  Ref<SceneObject> m_objRewardTime;                     // where there are rewards
  UserData_MyEvent::EventRef m_curSelectEvent;
  SCENE_FIELDS(BehaviourEx, m_eventRemainTime, m_eventRetainRemainTime, eventRewardInfo, eventRewardList, m_bgMain,
               m_objEventProgress, m_objEventOver, m_objRewardTime)
};
