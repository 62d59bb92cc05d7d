/*
 * Declares the window for picking one text and its cells. A cell knows its window and its index
 * and hands a click over; the window keeps the choice, so it survives when cells are scrolled away
 * and filled again.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCellText.h"
#include "framework/windows/WinKinds.h"

class WinFilterList;

// One of the texts.
class UIFilterListCell : public UIScrollCellTextConverter {
 public:
  void SetListData(WinFilterList& list, int idxData, const std::string& idText, bool bSelected);
  // Changes the mark alone, so that a click needn't fill the whole list again.
  void ShowSelected(bool bSelected);
  void OnCellClick() override;

 private:
  Ref<SceneObject> m_seletImage;
  Ref<WinFilterList> m_winFilterList;
  int m_idxData = 0;
  SCENE_FIELDS(UIScrollCellTextConverter, m_seletImage)
};

// The player picks one of several texts.
class WinFilterList : public WinPopupBase {
 public:
  void OnClickCell(UIFilterListCell& cell, int idxData);
  void OnClickConfirm();

  void Awake() override;
  void OnDisable() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<UITextConverter> m_title;
  Ref<UIScrollContent> m_scrollContent;
  Ref<UIFilterListCell> m_preCell;  // shows what is chosen
  // Index into m_textArray. It starts as the opener's choice, so confirming without a click gives
  // that one back.
  int m_selectIdx = 0;
  std::vector<std::string> m_textArray;
  Delegate<void(int)> m_onConfirm;
  SCENE_FIELDS(WinPopupBase, m_title, m_scrollContent)
  SCENE_HANDLERS(OnClickConfirm)
};
