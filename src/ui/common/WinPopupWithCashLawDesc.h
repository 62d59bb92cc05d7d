#pragma once

#include "framework/windows/WinKinds.h"

// What the law says about money spent in games, in short. It lies over every window that sells something.
class WinOverlayCashLawDesc : public WinSubBase {
  SCENE_FIELDS(WinSubBase)
};

// Base of those windows: it keeps that notice above itself.
class WinPopupWithCashLawDesc : public WinPopupBase {
 public:
  void SetTopWindow(bool bAdjCanvasDepth) override;
  void OnDisable() override;  // a page hides it, and the notice with it

 protected:
  virtual bool isOpenCashLawDesc() const { return true; }
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  void OpenCashLawDescWindow();
  void CloseCashLawDescWindow();

  Ref<WinOverlayCashLawDesc> m_winCashLawDesc;
  SCENE_FIELDS(WinPopupBase)
};

// Opens the whole of it: <UIWinCashLawPopupLinker title="…"/> on a button with onClick="DoLink".
class UIWinCashLawPopupLinker : public BehaviourEx {
 public:
  void DoLink();

 private:
  std::string m_title;
  std::string m_androidCashLaw = "SHOP00101";
  SCENE_FIELDS(BehaviourEx, m_title, m_androidCashLaw)
  SCENE_HANDLERS(DoLink)
};
