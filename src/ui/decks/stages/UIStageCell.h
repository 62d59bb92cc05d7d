#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "platform/ui/Forward.h"
#include "util/Event.h"

class UIImageProgress;
class UserData_ExploreCampaignStage;

// A stage in the list of its chapter.
class UIStageCell : public UIScrollCell {
 public:
  using StageRef = std::shared_ptr<UserData_ExploreCampaignStage>;

  void SetData(const StageRef& data, int idxStage, bool bCurrStage, Delegate<void(const StageRef&)> fnClick);
  void SetCurrStage(bool bCurrStage);
  void OnClickStage();
  void OnClickStoryIcon();

  void OnCellClick() override { OnClickStage(); }
  void OnDestroy() override;

 private:
  Ref<Text> m_simpleName;
  Ref<UIImageProgress> m_clearRank;
  Ref<SceneObject> m_lockObj, m_storyIcon, m_here;
  Ref<Button> m_stageButton;
  Ref<ImageEx> m_currStageMark, m_stageIcon;
  StageRef m_stageData;
  Delegate<void(const StageRef&)> m_onClick;
  SCENE_FIELDS(UIScrollCell, m_simpleName, m_clearRank, m_lockObj, m_storyIcon, m_stageButton, m_currStageMark,
               m_stageIcon, m_here)
  SCENE_HANDLERS(OnClickStage, OnClickStoryIcon)
};
