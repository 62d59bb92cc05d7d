#pragma once

#include <memory>
#include <vector>

#include "framework/lists/Forward.h"
#include "ui/summons/Forward.h"
#include "ui/summons/UISummonGachaContents.h"

// The groups that there are now. The chosen one slides in, in their place.
class UISummonGachaContentsMain : public UISummonGachaContents {
 public:
  using GroupRef = std::shared_ptr<UserData_ChestGroup>;

  void OnCreated();
  // With the player's groups, or those that have just come. 0: he chooses one himself.
  void OnWinOpen(WinLobbyTop* lobbyTop, bool firstOpen, int groupId);
  void OnRestoreFocus();
  void Hide();       // until other offers have come
  bool OnBackKey();  // true when there was nothing to go back from
  const Ref<UISummonGachaContentsSub>& gachaSub() const { return m_gachaSub; }
  GroupRef openedChestGroupData() const;  // null while he chooses

  void Awake() override;

 private:
  void OnClickGroup(const GroupRef& group);
  void ShowInLobbyTop(const GroupRef& group);
  void FillList();

  Ref<UIScrollContent> m_gachaTypeList;
  Ref<UISummonGachaContentsSub> m_gachaSub;
  bool m_requireRefreshScrollList = false;
  std::vector<GroupRef> m_gachaDataList;
  Ref<WinLobbyTop> m_lobbyTop;
  SCENE_FIELDS(UISummonGachaContents, m_gachaTypeList, m_gachaSub)
};
