#pragma once

#include <string>
#include <vector>

#include "framework/lists/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

// Both are ids of texts.
struct WinScrollMsgBoxOpenParam : IWinOpenParam {
  WinScrollMsgBoxOpenParam(std::string title, std::string msg) : title(std::move(title)), msg(std::move(msg)) {}

  std::string title, msg;
};

// A message that is longer than the screen.
class WinScrollMsgBox : public WinPopupBase {
 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  void RefreshCell(UIScrollCell& cell, int index);

  Ref<UITextConverter> m_title;
  Ref<UIScrollContent> m_scrollContent;
  std::string m_defaultTitle = "Notify";
  int m_cellWidth = 560, m_fontSize = 20;
  std::vector<std::string> m_lstText;  // its lines
  SCENE_FIELDS(WinPopupBase, m_title, m_scrollContent, m_defaultTitle, m_cellWidth, m_fontSize)
};

// Opens one: <UILinkerWinScrollMsgBox title="…" msg="…"/> on a button with onClick="DoLink".
class UILinkerWinScrollMsgBox : public BehaviourEx {
 public:
  void DoLink();

 private:
  std::string m_title, m_msg;
  SCENE_FIELDS(BehaviourEx, m_title, m_msg)
  SCENE_HANDLERS(DoLink)
};
