#pragma once

#include <memory>

#include "framework/base/TimeEventData.h"
#include "framework/controls/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "platform/ui/Forward.h"

class UIRewardObj;
class UserData_Quest;

// A quest: what is to be done, how far it is, and what it brings. Its button takes the reward or leads on.
class UIQuestListCell : public UIScrollCell {
 public:
  void SetData(std::shared_ptr<UserData_Quest> quest);
  void OnClickButton();

 private:
  void ShowButton();

  Ref<UITextConverter> m_title, m_desc;
  Ref<Slider> m_progressSlider;
  Ref<Text> m_progressText;
  std::vector<Ref<UIRewardObj>> m_rewards;
  Ref<UINamedButton> m_btnText;
  Ref<SceneObject> m_efxRecvButton;  // there is a reward to take
  Ref<SceneObject> m_blind;          // it has been taken
  Ref<Image> m_btnImageComponent;
  std::shared_ptr<Sprite> m_rewardRecvSprite, m_shotCutSprite;  // the button's two looks
  std::shared_ptr<UserData_Quest> m_questData;
  SCENE_FIELDS(UIScrollCell, m_title, m_desc, m_progressSlider, m_progressText, m_rewards, m_btnText, m_efxRecvButton,
               m_blind, m_btnImageComponent, m_rewardRecvSprite, m_shotCutSprite)
  SCENE_HANDLERS(OnClickButton)
};

// The one that counts how many others have been done today or this week. Without one it is hidden.
class UIAccureQuest : public BehaviourEx {
 public:
  void SetData(const std::shared_ptr<UserData_Quest>& quest);
  void OnClickRecv();

 private:
  Ref<UITextConverter> m_desc;
  Ref<Slider> m_progressSlider;
  Ref<Text> m_progressText;
  Ref<UIRewardObj> m_rewardObj;
  Ref<ButtonEx> m_recvButton;
  int m_pid = 0;
  SCENE_FIELDS(BehaviourEx, m_desc, m_progressSlider, m_progressText, m_rewardObj, m_recvButton)
  SCENE_HANDLERS(OnClickRecv)
};

// For how long an event with quests of its own still runs.
class UISpecialMissionRemainTime : public BehaviourEx {
 public:
  void SetTimer(std::string eventTitle, int64_t remainTime);  // in seconds

  void Awake() override;
  void OnDisable() override;

 private:
  void OnUpdateTime(TimeEventData& data);
  void ShowTime(TimeSpan left);

  Ref<Text> m_text;
  std::string m_eventTitle;
  std::unique_ptr<TimeEventData> m_timeEventData;
  SCENE_FIELDS(BehaviourEx, m_text)
};
