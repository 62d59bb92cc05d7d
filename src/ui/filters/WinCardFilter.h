/*
 * Declares the filter window and the heads of its tabs. A head reports a touch with its index, the
 * window switches the tab, and refreshing the scroll list brings the heads back in line with
 * m_selectedTabIndex. Opening binds the opener's callbacks, closing lets them go.
 */
#pragma once

#include <vector>

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/filters/UIFilterTabContentBase.h"

class UIFilterTabParameter;

// The head of a tab.
class UIFilterTabCell : public UIScrollCell {
 public:
  void SetTabData(int idxTab, const std::string& idName, Delegate<void(int, bool)> onToggleChanged);
  void ShowTab(bool bSelected, bool bChosen);
  // Reports only; whether the toggle may stay as it is gets decided by the window, which sets it
  // again through ShowTab.
  void OnToggleTab(bool bOn) { m_onToggleChanged(m_tabIndex, bOn); }

 private:
  Ref<UITextConverter> m_texTabName;
  Ref<Toggle> m_toggle;
  Ref<SceneObject> m_chosenMark;  // something on that tab hides cards
  // Set anew each time the scroll list fills the cell, since one cell can serve several tabs.
  int m_tabIndex = -1;
  Delegate<void(int, bool)> m_onToggleChanged;
  SCENE_FIELDS(UIScrollCell, m_texTabName, m_toggle, m_chosenMark)
  SCENE_HANDLERS(OnToggleTab)
};

// What the player doesn't want to see among his cards. Everything holds at once: the list behind follows each touch.
class WinCardFilter : public WinPopupBase {
 public:
  // Nothing where there is no choice.
  void OpenWinFilterList(const std::vector<std::string>& texts, int idxSelected, Delegate<void(int)> fnConfirm);
  void OnClickReset();
  void OnTabToggleChanged(int idxTab, bool bOn);

  bool OnBackKey() override;
  void OnDisable() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void OnFilterChanged();
  void RefreshTabCell(UIScrollCell& cell, int idxData);
  void ApplyFilterData();
  void ShowWhatIsChosen();

  Ref<UIScrollContent> m_tabScroll;
  Ref<UILinkerWindow> m_winFilterListLinker;
  Ref<Selectable> m_btnReset;
  Ref<UITextConverter> m_cardCount;
  std::vector<Ref<UIFilterTabContentBase>> m_filterTabContents;
  // The first tab of this kind among the children, which also shows the cards per rarity; null if
  // there is none.
  Ref<UIFilterTabParameter> m_filterParameterRef;
  // Index into m_filterTabContents. It is -1 until onCreated selects the first tab, and stays so
  // without tabs.
  int m_selectedTabIndex = -1;
  // Replaced whenever open arguments are set, and empty if those are of another kind.
  Action m_onFilterChanged, m_onClosed;
  SCENE_FIELDS(WinPopupBase, m_tabScroll, m_winFilterListLinker, m_btnReset, m_cardCount)
  SCENE_HANDLERS(OnClickReset)
};
