#pragma once

#include <algorithm>
#include <vector>

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollContentBase.h"
#include "framework/lists/UIScrollLine.h"
#include "platform/core/Alignment.h"

enum class eOutOfView { LeaveThere, ScrollThere };

// A list of any length, for which a page of cells and one more line are enough: what scrolls out at one end is hung in
// again at the other and shows something else.
//
// Lines are counted in the order in which they are shown, items in that of the data.
class UIScrollContent : public UIScrollContentBase {
 public:
  using EventRefreshCell = UIScrollCell::EventRefreshCell;
  static constexpr int c_sameLine = -1;

  // fnRefreshCell shows an item on a cell whenever the list moves: mostly ShowEntries. An index below 0 stands for an
  // empty line of a chat. fnStopScroll gets the first visible line, fnEnableView comes when the list is shown.
  void SetEventFunction(EventRefreshCell fnRefreshCell, Delegate<void(int)> fnStopScroll = {},
                        Action fnEnableView = {});
  void SetEventFunction_ApplyDataCountDone(Action fnApplyDataCountDone);

  // How many items there are now, and which one to begin with: its line, or c_sameLine. Before the list is ready, it
  // only takes note of them.
  void SetDataCount(int cntData, int idxFirstVisibleData);
  int dataCount() const { return m_dataCountApplied; }
  bool isDataCountApplied() const { return m_isDataCountApplied; }

  // Lines of which something can be seen at once, and those that fit.
  int lineCountPerPage() const { return m_lineCountPerPage; }
  int lineCountPerPageFit() const { return m_lineCountPerPageFit; }
  // The first line of which more than a sliver can be seen.
  int dataStartIndex() const;
  // How far the list has moved into its first line.
  float scrollCellOver() const { return m_scrollCellOver; }
  void SetScrollCellOver(float scrollCellOver);
  bool IsAtEnd() const;  // also when it is too short to be scrolled

  void SetEnableTouch(bool bEnable);
  void SetActWithMainRayCaster(bool isLockedWithWindows);
  template <class T>
  T* GetCellTemplate() const {
    return m_templateCell ? m_templateCell->Get<T>() : nullptr;
  }

  void RefreshView();
  template <class F>
  void IterateCells(F fn, eInactive inactive) const {
    for (UIScrollCell* cell : Cells())
      if (inactive == eInactive::Include || cell->activeSelf()) fn(*cell);
  }
  // Null for an item that can't be seen.
  UIScrollCell* GetScrollCell(int idxData, eOutOfView outOfView);
  // From the first visible line on.
  UIScrollCell* GetVisibleScrollCell(int idxVisibleCell) const;
  template <class F>
    requires std::is_invocable_r_v<bool, F&, UIScrollCell&>
  UIScrollCell* GetVisibleScrollCell(F matches) const {
    const auto cells = Cells();
    const auto found = std::find_if(cells.begin(), cells.end(), [&](UIScrollCell* cell) { return matches(*cell); });
    return found == cells.end() ? nullptr : *found;
  }
  std::vector<UIScrollCell*> GetVisibleScrollCellsAll() const;

  // Both glide there within half a second. False when the list stands there already.
  bool SetFirstVisibleData(int idxData);
  bool SetCenterVisibleData(int idxData);
  // The first item of the line that the list shows first, or will when it has come to rest.
  void FillSmoothScrollDestDataIndex(int& idxStartDataIndex) const;
  void StopScroll() override;
  float Length() const override;

  void LateUpdate() override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  void onAwake() override;
  void doInit() override;
  void onEnableScrollView() override;
  void OnClickPrevButton() override;
  void OnClickNextButton() override;
  void OnValueChanged() override;
  void OnPress() override;
  void OnBeginDrag() override;
  void OnEndDrag() override;
  void OnWheel(Vec2 steps) override;

 private:
  enum class eCount { Begun, Whole };
  static constexpr float c_sliver = 0.5f;  // what can't be seen doesn't count

  void InitView();
  void TurnAcross();
  void adjustCellTemplate();
  void AdjustScrollContentSize();
  void MakeLines(const UIScrollLine::Shape& shape, int idxFirst);
  static int calcBlockCount(float area, float cell, float gap, eCount count);

  void applyDataCount();
  void calcScrollValues();
  float calcFirstScrollPos() const;
  float calcScrollPos(int line) const;
  int LineCount() const { return (m_dataCountApplied + m_cellCountPerLine - 1) / m_cellCountPerLine; }
  int calcLineIndex(int idxData) const { return idxData / m_cellCountPerLine; }
  int CheckDataInversedAndConvertIndex(int idxData) const;

  void applyScrollPosition(float pos);
  void Recycle();
  void TurnLines(int line);
  std::vector<UIScrollCell*> Cells() const;
  bool IsAtLineStart() const;
  bool IsSliverLeft() const;

  bool IsScrollingSmoothly() const { return m_coBtnSmoothScroll.IsRunning(); }
  bool scrollTo(int line, float pos);
  Routine coUpdateSmoothScroll(float from, float to);
  void applyScrollByButtonClick(int line);
  void applyScrollStartLine(int line);
  int FindLineForStopFit() const;

  bool m_isActWithMainRayCaster = true;  // touches are locked with the windows'
  bool m_isEnableTouch = true;
  bool m_pageScrollByArrowButton = false;   // else by a line
  bool m_isScrollStopFit = false;           // comes to rest at the beginning of a line
  bool m_isScrollOnePageByOneDrag = false;  // and of the next page
  bool m_isLastPageFit = false;             // the end is at the beginning of a line, too
  bool m_isChatScroll = false;              // begins at its end; a short one stands at the bottom
  bool m_isDataInversed = false;
  int m_cellCountMaxPerLine = 0;  // 0: as many as fit
  eAlignment m_childAlignment = eAlignment::UpperLeft;
  Vec2 m_spacing{10, 10};
  Ref<SceneObject> m_templateCell;  // rect="fill" for one that is as large as the view
  Vec2 m_cellSizeAside;             // for when panels stand one above another: it runs to the side then

  EventRefreshCell m_onRefreshCell;
  Delegate<void(int)> m_onStopScroll;
  Action m_onEnableView, m_onApplyDataCountDone;

  // The room there is.
  Vec2 m_viewSize, m_cellSize;
  float m_scrollStride = 1;  // from line to line
  int m_cellCountPerLine = 1;
  int m_lineCountPerPage = 1, m_lineCountPerPageFit = 1;
  Ref<Raycaster> m_rayCaster;
  Ref<SceneObject> m_layoutGroup;
  std::vector<UIScrollLine> m_lstScrollLine;  // from the first visible one on

  // The data.
  int m_dataCountReq = 0, m_reqFirstVisibleDataIndex = 0;
  bool m_isDataCountApplied = true;
  int m_dataCountApplied = 0;           // with the empty lines of a chat
  int m_adjDataIndexForChatScroll = 0;  // those empty lines
  float m_dataScrollLegth = 0;          // how far the list can be scrolled
  int m_dataLineIndexStartLastPage = 0;
  bool m_isRoomNew = false;  // these were calculated for another one

  // Where it stands.
  float m_scrollPos = 0;
  int m_dataLineIndexStart = 0;
  float m_scrollCellOver = 0;
  RoutineHandle m_coBtnSmoothScroll;
  int m_smoothScrollStartDataIndex = 0;
  bool m_isDragging = false;
  int m_currScrollDir = 0;
  int m_dataLineIndexStartWhenBeginDragForStopFit = 0;

  SCENE_FIELDS(UIScrollContentBase, m_isActWithMainRayCaster, m_isEnableTouch, m_pageScrollByArrowButton,
               m_isScrollStopFit, m_isScrollOnePageByOneDrag, m_isLastPageFit, m_isChatScroll, m_isDataInversed,
               m_cellCountMaxPerLine, m_childAlignment, m_spacing, m_templateCell, m_cellSizeAside, m_layoutGroup)
};

// A list that the template leaves out shows nothing.
template <class List>
void SetEventFunction(const Ref<List>& list, UIScrollContent::EventRefreshCell fnRefreshCell,
                      Delegate<void(int)> fnStopScroll = {}, Action fnEnableView = {}) {
  if (list) list->SetEventFunction(std::move(fnRefreshCell), std::move(fnStopScroll), std::move(fnEnableView));
}
template <class List>
void SetDataCount(const Ref<List>& list, int cntData, int idxFirstVisibleData) {
  if (list) list->SetDataCount(cntData, idxFirstVisibleData);
}
