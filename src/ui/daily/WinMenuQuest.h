#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "model/content/UserData_Quest.h"
#include "ui/common/MenuPages.h"

class UIAccureQuest;
class UISpecialMissionRemainTime;

// What there is to do today, this week and ever, and while a special event runs also for that. Whoever has done it
// takes his reward here; the others are led to where it is done.
class WinMenuQuest : public WinMenuPageCloudbarqueBase {
 public:
  int helpPID() const override { return 9; }

  void OnClickRefresh();
  void OnClickRecvAll();
  void Recv_Rpy_Quest_List() { SetQuestUI(); }
  void Recv_Rpy_Quest_Complete() { SetQuestUI(); }
  void Recv_Rpy_All_Quest_Complete() { SetQuestUI(); }
  void Recv_Rpy_Arena_Info();

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Toggle* ToggleOf(EQUEST_TYPE tab) const;
  void OnToggle(EQUEST_TYPE tab, bool isOn);
  void SetSelectTabUI();
  void RequestList();
  void SetQuestUI();
  void ShowAlarms();
  void OnUpdateTime(TimeEventData& data);

  Ref<ToggleEx> m_dailyToggle, m_weeklyToggle, m_chalenageToggle, m_specialToggle;
  Ref<ButtonEx> m_recvAllBtn;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UIAccureQuest> m_accureQuestUI;
  std::vector<Ref<SceneObject>> m_objAlarms;  // in the order of the tabs
  Ref<SceneObject> m_reaminTimeRoot;
  Ref<Text> m_reaminTime;
  Ref<UISpecialMissionRemainTime> m_specialMissionRemainTime;

  UserData_MyQuest::QuestList m_lstQuest;
  EQUEST_TYPE m_curTab = EQUEST_DAILY;
  bool m_requestPacket = true;  // false while a tab changes by itself
  SCENE_FIELDS(WinMenuPageCloudbarqueBase, m_dailyToggle, m_weeklyToggle, m_chalenageToggle, m_specialToggle,
               m_recvAllBtn, m_scrollContent, m_accureQuestUI, m_objAlarms, m_reaminTimeRoot, m_reaminTime,
               m_specialMissionRemainTime)
  SCENE_HANDLERS(OnClickRefresh, OnClickRecvAll, Recv_Rpy_Quest_List, Recv_Rpy_Quest_Complete,
                 Recv_Rpy_All_Quest_Complete, Recv_Rpy_Arena_Info)
};
