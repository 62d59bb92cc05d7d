#pragma once

#include "app/open/ItemWindows.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class ImageEx;
class SoundLinker;
class UIRewardObj;
struct TAttendance_Info;

// What the player has just got, with a few words about it: for coming today, for a quest, for a mission.
class WinAttendanceRewardPopup : public WinPopupBase {
 public:
  static void OpenAttendanceRewardPopup(const TAttendance_Info& day, Action onClose);

  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void ShowTitle(const std::string& title);

  Ref<UITextConverter> m_title;
  Ref<ImageEx> m_titleLogo;
  Ref<SceneObject> m_topRoot, m_bottomRoot;
  Ref<Text> m_topContent, m_bottomContent;
  std::vector<Ref<UIRewardObj>> m_rewardObjs;
  Ref<SoundLinker> m_soundAttendanceReward;
  Action m_onCloseEvent;
  SCENE_FIELDS(WinPopupBase, m_title, m_titleLogo, m_topRoot, m_bottomRoot, m_topContent, m_bottomContent, m_rewardObjs,
               m_soundAttendanceReward)
};
