/*
 * Holds two sources of opponents in one list. The tab handlers go through OnToggle, which asks the
 * server, and both replies go to Refresh, which fills m_lstMember from the source of the current
 * tab. Sorting, counting and OnClick_OK all work on that vector.
 */
#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Battle.h"
#include "ui/social/TestBattleDeckMember.h"

// Against whose decks does the player want to try his own: those of his union, or of friends?
class WinTestBattleDeckSelectPopup : public WinPopupBase {
 public:
  void OnClickUnionTab() { OnToggle(EUNION_BATTLE, false); }
  void OnClickFriendTab() { OnToggle(EFRIEND_BATTLE, false); }
  void OnClick_BarqueLvAscending(bool isAscending);
  void OnClick_BattleLvAscending(bool isAscending);
  void OnClick_OK();

  void Recv_Rpy_Union_Info() { Refresh(); }
  void Recv_Rpy_Friend_List() { Refresh(); }

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  using Member = std::shared_ptr<TestBattleDeckMember>;

  void OnToggle(ETEST_BATTLE tab, bool isForced);
  void Refresh();
  void ResetSorting();
  void ShowSorting(bool isByBattleLevel);
  // Takes the level getters as member pointers so that both sort toggles share one comparison; the
  // second decides where the first is equal.
  void Sort(int (TestBattleDeckMember::*first)() const, int (TestBattleDeckMember::*second)() const, bool isAscending);
  void OnChangeMemberSelectValue(bool isSelected);
  void ShowCount();
  // Empties the vector alone. The caller has to set the scroll list's size and m_curCount again.
  void Forget() { m_lstMember.clear(); }

  std::vector<Ref<ToggleEx>> m_menuTabs;  // by ETEST_BATTLE
  Ref<Text> m_count;
  Ref<ToggleEx> m_barqueLvAscending, m_battleLvAscending;
  Ref<UIScrollContent> m_scrollContent;
  Ref<SceneObject> m_listEmpty;
  std::vector<Member> m_lstMember;
  int m_curCount = 0;
  ETEST_BATTLE m_curBattleState = EUNION_BATTLE;
  SCENE_FIELDS(WinPopupBase, m_menuTabs, m_count, m_barqueLvAscending, m_battleLvAscending, m_scrollContent,
               m_listEmpty)
  SCENE_HANDLERS(OnClickUnionTab, OnClickFriendTab, OnClick_OK, Recv_Rpy_Union_Info, Recv_Rpy_Friend_List)
};
