#pragma once

#include <string>
#include <vector>

#include "app/notices/AlarmManager.h"
#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "net/records/Common.h"
#include "util/Event.h"

ENUM_NAMES(EALARM, EALARM_MAIL, EALARM_WAR_READY, EALARM_WAR_PLAYING, EALARM_WAR_COUNTING_RESULTS,
           EALARM_RESULT_MAINTAIN, EALARM_UNION, EALARM_MISSION, EALARM_EVENT, EALARM_ATTENDANCE, EALARM_PANEL_MISSION,
           EALARM_FRIEND, EALARM_FRIEND_NEW)

// Base of badges. Of what is listed on one, only the alarm with the highest number is shown.
class AlarmBase : public BehaviourEx {
 public:
  virtual bool isLocalAlarm() const { return false; }
  virtual void SetAlarm(int alarmBits) = 0;

  void OnEnable() override { AlarmManager::NotifyEnableAlarmObject(*this); }
  void OnDisable() override { AlarmManager::NotifyDisableAlarmObject(*this); }

 protected:
  // The highest bit that is set in both, 0 for none.
  static int CheckAlarm(int alarmBits, int ownBits);
  template <class Item>
  static int CheckAlarm(int alarmBits, const std::vector<Item>& listed) {
    int ownBits = 0;
    for (const Item& item : listed) ownBits |= AlarmManager::BitOf(static_cast<int>(item.alarm));
    return CheckAlarm(alarmBits, ownBits);
  }

 private:
  SCENE_FIELDS(BehaviourEx)
};

// A badge on a button, for what the server tells. Several alarms may have a look of their own:
//
//   <Alarm use="widget/badge"><alarmObjects alarm="EALARM_MAIL"/></Alarm>
class Alarm : public AlarmBase {
 public:
  struct AlarmObject {
    Ref<SceneObject> obj;  // without one the badge looks the same for all of them
    EALARM alarm = EALARM_MAIL;
    SCENE_RECORD(obj, alarm)
  };

  void SetAlarm(int alarmBits) override;

 private:
  Ref<SceneObject> m_alarmObj;  // the badge itself
  std::vector<AlarmObject> m_alarmObjects;
  SCENE_FIELDS(AlarmBase, m_alarmObj, m_alarmObjects)
};

// The same for what this device marks as new.
class LocalAlarm : public AlarmBase {
 public:
  struct AlarmObject {
    Ref<SceneObject> obj;
    EALARM_LOCAL alarm = EALARM_LOCAL::EALARM_CHAT_NORMAL;
    SCENE_RECORD(obj, alarm)
  };

  bool isLocalAlarm() const override { return true; }
  void SetAlarm(int alarmBits) override;

 private:
  Ref<SceneObject> m_alarmObj;
  std::vector<AlarmObject> m_alarmObjects;
  SCENE_FIELDS(AlarmBase, m_alarmObj, m_alarmObjects)
};

// A badge that says in words what there is.
class AlarmText : public AlarmBase {
 public:
  struct AlarmObject {
    std::string textCode;  // a text's id
    EALARM alarm = EALARM_MAIL;
    SCENE_RECORD(textCode, alarm)
  };

  void SetAlarm(int alarmBits) override;

 private:
  Ref<SceneObject> m_objRoot;
  Ref<UITextConverter> m_textConv;
  std::vector<AlarmObject> m_alarmObjects;
  SCENE_FIELDS(AlarmBase, m_objRoot, m_textConv, m_alarmObjects)
};

// A list that follows its badge. When something new comes while it is open, whoever shows it asks for it anew:
//
//   <add.AlarmList alarm="EALARM_UNION" onNews="Reload"/>
class AlarmList : public AlarmBase {
 public:
  void SetAlarm(int alarmBits) override;

  void OnEnable() override;

 private:
  EALARM m_alarm = EALARM_MAIL;
  Event<> onNews;
  bool m_isUp = false;
  SCENE_FIELDS(AlarmBase, m_alarm, onNews)
};
