#pragma once

#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"

class UIMemberManagement;
class UIUnionApplicantsList;
class UIUnionEdit;
class UIUnionMemberScout;
class UIUnionSearch;

// Everything that can be done about unions: the player's own, its members, and others.
class WinUnionManagement : public WinPageBase {
 public:
  enum class ToggleType : int {
    UnionEdit,
    MemberManagement,
    MemberScout,
    ApplicantsList,
    UnionSearch,
    UnionWithdatawal
  };

  // Not while another page covers it: whatever wakes then, or before it opens, asks for nothing.
  static inline bool isOpened = false;

  void Recv_Rpy_Union_Info();
  void Recv_Rpy_Union_Supervise();
  void Recv_Rpy_Union_Member_Supervise(uint8_t manageType);
  void Recv_Rpy_Union_List(int maxPage, int curPage);
  void Recv_Rpy_Union_Search();
  void Recv_Rpy_Union_Member_ScoutList();
  void Recv_Rpy_Union_Member_Scout(int64_t& userNo);  // who has been asked
  void Recv_Rpy_Union_Member_Join_List();
  // All that can be edited is sent together. What others have changed just now is looked up before, so that it stays.
  void SaveEdit();
  void OnClickClose() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onLoseFocus() override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void SwitchAllOff();
  void Choose(ToggleType tab);
  void StartWatch();
  Routine WatchMembers();
  void ShowMembers();
  void TellWhatOthersDecided();

  RoutineHandle m_watch;
  bool m_isSaving = false;  // once it knows how the union stands
  int64_t m_unionNo = 0;    // whose page it is

  std::vector<Ref<Toggle>> m_toggles;  // by ToggleType
  Ref<UIUnionEdit> m_unionEdit;
  Ref<UIMemberManagement> m_memberManagement;
  Ref<UIUnionMemberScout> m_memberScout;
  Ref<UIUnionApplicantsList> m_applicantsList;
  Ref<UIUnionSearch> m_unionSearch;
  SCENE_FIELDS(WinPageBase, m_toggles, m_unionEdit, m_memberManagement, m_memberScout, m_applicantsList, m_unionSearch)
  SCENE_HANDLERS(Recv_Rpy_Union_Info, Recv_Rpy_Union_Supervise, Recv_Rpy_Union_Member_Supervise, Recv_Rpy_Union_List,
                 Recv_Rpy_Union_Search, Recv_Rpy_Union_Member_ScoutList, Recv_Rpy_Union_Member_Scout,
                 Recv_Rpy_Union_Member_Join_List)
};
