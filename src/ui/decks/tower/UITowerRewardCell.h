#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"

class UIItemRewardList;
struct MasterData_Reward;
struct UserData_TowerofGod_Info;

// What a floor gives: each time, at some difficulties, or at its last one.
class UITowerRewardCell : public UIScrollCell {
 public:
  enum class eLine { EachTime, SomeTimes, Last };
  static constexpr int c_lineCount = 3;

  void SetData(const UserData_TowerofGod_Info& floor, eLine line);

 private:
  static constexpr const char* c_colorCodeClear = "<color=#FFFFFF>{0}</color>";
  static constexpr const char* c_colorCodeNonClear = "<color=#868686>{0}</color>";

  void ShowEachTime(int difficulty);
  void ShowSteps(const UserData_TowerofGod_Info& floor);
  void ShowLast(int levelMax, int difficulty);
  void SetTitle2(const std::string& title);
  void ShowRewards(const MasterData_Reward* reward);

  Ref<UITextConverter> m_textTitle;
  Ref<SceneObject> m_objTitle2, m_objOutline;
  Ref<Text> m_txtTitle2;
  Ref<UIItemRewardList> m_reward1Scroll, m_reward2Scroll;  // for certain, and by chance
  SCENE_FIELDS(UIScrollCell, m_textTitle, m_objTitle2, m_objOutline, m_txtTitle2, m_reward1Scroll, m_reward2Scroll)
};
