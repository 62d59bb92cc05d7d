#pragma once

#include "data/TournamentDefine.h"
#include "framework/base/FirstMoment.h"
#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "model/tournaments/UserData_Tournament.h"

class UIDropdownConverter;
class UITournamentFilterPopup;
class UITournamentInfo;
class UITournamentListPageToggleGroup;

// A sign on a tournament in the list, with what there is to say about it.
struct TournamentIcon {
  Ref<SceneObject> objLockRoot;
  Ref<Image> image;
  Ref<Text> text;
  SCENE_RECORD(objLockRoot, image, text)
};

// A tournament in the list.
class UITournamentListCell : public UIScrollCell {
 public:
  using TournamentRef = UserData_Tournament::TournamentRef;

  void SetData(const TournamentRef& tournament, Delegate<void(const TournamentRef&)> onClick);
  void OnCellClick() override;
  void OnCellClick_Force() { OnCellClick(); }
  bool CheckIsCurrentTournament(const TournamentRef& current) const;
  void EnableOutline(bool bEnable) { SetActive(m_outLine, bEnable); }

  void OnDestroy() override;

 private:
  void Refresh();
  void ShowBattleLevels();

  Ref<UITextConverter> m_mainTitle, m_subTitle, m_state;
  Ref<SceneObject> m_outLine, m_lockIcon;
  std::vector<TournamentIcon> m_icons;
  TournamentRef m_tournament;
  Delegate<void(const TournamentRef&)> m_onClickCell;
  SCENE_FIELDS(UIScrollCell, m_mainTitle, m_subTitle, m_state, m_outLine, m_icons, m_lockIcon)
};

// All tournaments of a tab, page by page, and beside them what there is to know about one.
class UITournamentList : public BehaviourEx {
 public:
  using TournamentRef = UserData_Tournament::TournamentRef;
  using Tournaments = UserData_Tournament::TournamentList;

  void SetTournamentList(ETOURNAMENT_TYPE type);
  void Refresh(bool bGetNewList);
  void OpenTournamentInfo();
  void OnClick_Filter();
  bool OnBackKey();  // false when the list has used the key itself
  // Whoever looks at one of them sees it go on, too.
  void AwaitOthers();
  void onClosed();

  // What the player looks for. Each shows the list anew if that is wanted.
  void OnFilter_Title(const std::string& text, bool callRefreshFunc);
  void OnFilter_SubTitle(const std::string& text, bool callRefreshFunc);
  void OnFilter_Desc(const std::string& text, bool callRefreshFunc);
  void OnFilter_BattleLevel(int level, bool callRefreshFunc);  // 0: any
  void OnFilter_State(int state, bool bAdd, bool callRefreshFunc);

  const Ref<UITournamentInfo>& tournamentInfo() const { return m_tournamentInfo; }

  void Awake() override;

 private:
  Tournaments OnFilter() const;
  bool IsWanted(const UserData_TournamentInfo& tournament) const;
  void MakePages();
  void RefreshIf(bool callRefreshFunc);
  void SetCellData(UIScrollCell& cell, int idx);
  void OnSetDataDone();
  void SelectTournamentCell(const TournamentRef& tournament);
  void AskAnew();
  void OnChangePageEvent(int page);
  void OnSortChnage(int idx);

  Ref<UIDropdownConverter> m_sortDropdown;
  Ref<UITournamentListPageToggleGroup> m_tournamentPageToggleGroup;
  Ref<UIScrollContent> m_tournamentList;
  Ref<UITournamentInfo> m_tournamentInfo;
  Ref<UITournamentFilterPopup> m_tournamentFilterPopup;
  Ref<UITextConverter> m_textTournamentListEmpty;

  int m_eFilterState = static_cast<int>(TournamentDefine::ETOURNAMENT_STATE_FILTER::ALL);  // bits
  int m_eSort = 0;                                                                         // ESORT
  std::string m_strTitleFilter, m_strSubTitleFilter, m_strDescFilter;
  int m_levelFilter = 0;
  int m_curPage = 1;
  bool m_isFromTop = true;                                     // the next page begins with its first line
  ETOURNAMENT_TYPE m_currType = ETOURNAMENT_TYPE_USER_SECRET;  // of no tab: the next one begins afresh
  std::vector<Tournaments> m_dicTournamentList;                // page by page
  FirstMoment m_nextState;
  SCENE_FIELDS(BehaviourEx, m_sortDropdown, m_tournamentPageToggleGroup, m_tournamentList, m_tournamentInfo,
               m_tournamentFilterPopup, m_textTournamentListEmpty)
  SCENE_HANDLERS(OnClick_Filter)
};
