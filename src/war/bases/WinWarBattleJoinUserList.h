/*
 * Declares a popup that lists the users who take part in a battle, and the cell that draws one of
 * them as a grade and two names. The handler registered with the scene takes no arguments, so the
 * reply's data has to reach it another way.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "model/war/WarRecords.h"

class UIWarBattleJoinUserCell : public UIScrollCell {
 public:
  void SetData(const UserData_WarBattleJoinUserList::WarBattleJoinUser& user);

 private:
  Ref<UITextConverter> m_grade;
  Ref<Text> m_userName, m_unionName;
  SCENE_FIELDS(UIScrollCell, m_grade, m_userName, m_unionName)
};

// Who fights on one side of a battle.
class WinWarBattleJoinUserList : public WinPopupBase {
 public:
  void Recv_Rpy_War_Battle_Join_UserList();

  void Awake() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  // The popup's own list of entries, one for each user.
  std::vector<UserData_WarBattleJoinUserList::WarBattleJoinUser> m_battleJoinUserList;
  SCENE_FIELDS(WinPopupBase, m_scrollContent)
  SCENE_HANDLERS(Recv_Rpy_War_Battle_Join_UserList)
};
