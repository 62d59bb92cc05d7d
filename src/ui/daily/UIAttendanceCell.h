#pragma once

#include <string>

#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "net/records/Event.h"

class Animator;
class PlayOnceChecker_Animator;
class UIRewardObj;

// A day with a gift. Its stamp is set while the player looks on; then he sees what he has got.
class UIAttendanceCellBase : public UIScrollCell {
 public:
  void SetData(const TAttendance_Info& attendance, bool isRecv, bool canGet);
  int day() const { return m_attendance.iDay; }
  virtual void PlayStampAnimation(Action onFinish) { m_onFinishAnimationEvent = std::move(onFinish); }

  void OnDisable() override { m_onFinishAnimationEvent = {}; }

 protected:
  virtual std::string GetDayText(int day) const { return std::to_string(day); }
  virtual void OnFinishAnimation();
  void ShowStamp(bool bShow) { SetActive(m_stampRoot, bShow); }

 private:
  Ref<UITextConverter> m_day;
  Ref<UIRewardObj> m_rewadObj;
  Ref<SceneObject> m_stampRoot;
  Action m_onFinishAnimationEvent;
  TAttendance_Info m_attendance;
  SCENE_FIELDS(UIScrollCell, m_day, m_rewadObj, m_stampRoot)
};

// One of many, which share the stamp that comes down.
class UIAttendanceCell : public UIAttendanceCellBase {
 public:
  void PlayStampAnimation(Action onFinish) override;

 protected:
  void OnFinishAnimation() override;

 private:
  Ref<PlayOnceChecker_Animator> m_playOnceChecker;
  SCENE_FIELDS(UIAttendanceCellBase, m_playOnceChecker)
};

// One of the new player's week. The end of its animation calls it.
class UINewUserAttendanceCell : public UIAttendanceCellBase {
 public:
  void PlayStampAnimation(Action onFinish) override;

  void Awake() override;

 protected:
  std::string GetDayText(int day) const override;
  void OnFinishAnimation() override;

 private:
  Ref<Animator> m_animator;
  SCENE_FIELDS(UIAttendanceCellBase, m_animator)
  SCENE_HANDLERS(OnFinishAnimation)
};
