#pragma once

#include <cstdint>
#include <string>

#include "framework/settings/Forward.h"
#include "framework/tutorial/UINaviBase.h"
#include "platform/core/Geometry.h"
#include "platform/ui/Forward.h"
#include "util/Event.h"

// Marks something that a step of a tutorial can point at.
class VTTag : public UINaviBase {
 public:
  // Hears of one click only.
  void AddClickEvent(Action eventStack) { m_clickEvent.Add(std::move(eventStack)); }
  virtual void OnClick();
  virtual Vec2 GetSize() = 0;

 private:
  Event<> m_clickEvent;
  SCENE_FIELDS(UINaviBase)
};

enum class ETAG_OBJECT_TYPE : uint8_t { BUTTON, SCRIPT, ROOT_SCROLL };
ENUM_NAMES(ETAG_OBJECT_TYPE, BUTTON, SCRIPT, ROOT_SCROLL)

// A tag that steps know by its number: <data pid="17" objectType="BUTTON" label="..." rectSize="200 64"/>. A tag
// without one takes itself off its object as soon as it is asked for anything.
class VTObjectTag : public VTTag {
 public:
  struct ObjectData {
    int m_pid = 0;
    ETAG_OBJECT_TYPE m_objectType = ETAG_OBJECT_TYPE::BUTTON;
    std::string m_strLabel, m_strObjectName, m_strCreateData, m_strDescription;
    Vec2 m_rectSize;
    SCENE_RECORD(m_pid, m_objectType, m_strLabel, m_strObjectName, m_strCreateData, m_strDescription, m_rectSize)

    std::string GetDataToString() const;
  };

  const ObjectData& Data() const { return m_data; }
  void SetData(ObjectData data) { m_data = std::move(data); }
  bool CheckExistData();

  int GetPID() { return Checked().m_pid; }
  ETAG_OBJECT_TYPE GetObjectType() { return Checked().m_objectType; }
  const std::string& GetLabel() { return Checked().m_strLabel; }
  const std::string& GetObjectName() { return Checked().m_strObjectName; }
  const std::string& GetDescription() { return Checked().m_strDescription; }
  Vec2 GetSize() override { return Checked().m_rectSize; }
  // The largest rectangle of what is shown of an object; one that is only wider or only higher isn't larger.
  static Vec2 FindSize(const SceneObject& object);

  void Awake() override;
  void OnDestroy() override;

 private:
  const ObjectData& Checked();

  ObjectData m_data;
  SCENE_FIELDS(VTTag, m_data)
};

// A button to press.
class VTButtonTag : public VTObjectTag {
 public:
  void Awake() override;
  void OnDisable() override;

 private:
  Ref<Button> btn;                        // when none is set, the first one here or below
  bool m_immediateDisableCanvas = false;  // a press already ends the pointing out
  SCENE_FIELDS(VTObjectTag, btn, m_immediateDisableCanvas)
};

// Something that shows the step in its own way.
class VTScriptTag : public VTObjectTag {
 public:
  void SetNaviStep(int idx) { m_event.Raise(idx); }
  void SetNaviDisable() override;

 private:
  Event<int> m_event;
  Event<> m_disableEvent;
  SCENE_FIELDS(VTObjectTag, m_event, m_disableEvent)
};
