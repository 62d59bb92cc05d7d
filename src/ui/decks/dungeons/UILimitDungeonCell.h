#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "platform/draw/Forward.h"

class TimeEventObject;
class UserData_LimitDungeon;

// How often a dungeon can still be cleared today.
class UILimitDungeonLocalizeRemainCount : public UICombinedTextConverter {
 public:
  void SetData(std::shared_ptr<UserData_LimitDungeon> dungeon);

 protected:
  bool isNeedRefreshText() const override { return m_dungeonData != nullptr; }
  std::string GetCombinedText() const override;

 private:
  std::shared_ptr<UserData_LimitDungeon> m_dungeonData;
  SCENE_FIELDS(UICombinedTextConverter)
};

// A dungeon in the list, and how long it stays open or closed.
class UILimitDungeonCell : public UIScrollCell {
 public:
  void SetData(std::shared_ptr<UserData_LimitDungeon> dungeonData);
  void Release();  // stops the countdown

  void OnCreated() override;
  void OnCellClick() override;
  void OnDestroy() override;

 private:
  void ShowTime();
  void UpdateTime(TimeEventData& timeData);
  int64_t SecondsToOpening() const;  // 0 when nobody knows

  Ref<ImageEx> m_backgroundImg;
  Ref<UITextConverter> m_dungeonName;
  Ref<UILimitDungeonLocalizeRemainCount> m_remainCount;
  Ref<Text> m_dungeonOpenTime;
  Ref<SceneObject> m_alphaImg;  // over a closed one
  Ref<Graphic> m_touch;
  std::shared_ptr<UserData_LimitDungeon> m_dungeonData;
  Ref<TimeEventObject> m_timeObj;
  bool m_waitsForOpening = false;
  SCENE_FIELDS(UIScrollCell, m_backgroundImg, m_dungeonName, m_remainCount, m_dungeonOpenTime, m_alphaImg)
};
