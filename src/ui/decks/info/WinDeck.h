#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "ui/decks/board/UIDeckScrollContent.h"

class UIDeckInfo;

// What the page of decks is opened with.
struct WinDeckOpenParam : IWinOpenParam {
  explicit WinDeckOpenParam(bool bPlayBattleMode) : isPlayBattleMode(bPlayBattleMode) {}
  bool isPlayBattleMode;  // to choose the deck for a battle
};

// Base of all pages around the player's own decks.
class WinDeckBase : public WinPageBase {
 public:
  using MyDeckRef = UIDeckScrollContentMine::MyDeckRef;
  using DeckList = UIDeckScrollContentMine::DeckList;

  virtual void OnClickBattleStart(Ref<UILinkerByGUID> linker);
  virtual void Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) = 0;
  virtual void Recv_Rpy_DeckSkillSet() = 0;
  void Recv_Rpy_DeckDelete();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

  UIDeckScrollContentMine* myDeckScroll() const { return m_myDeckScroll.Get(); }

 private:
  Ref<UIDeckScrollContentMine> m_myDeckScroll;
  SCENE_FIELDS(WinPageBase, m_myDeckScroll)
  SCENE_HANDLERS(OnClickBattleStart, Recv_Rpy_DeckNameSet, Recv_Rpy_DeckSkillSet, Recv_Rpy_DeckDelete)
};

// The player's decks, one after another, with all there is to know about each. Those for the war and for tournaments
// are chosen on pages that derive from this one.
class WinDeck : public WinDeckBase {
 public:
  void Recv_Rpy_DeckNameSet(bool bSucc, DeckList decks) override;
  void Recv_Rpy_DeckSkillSet() override;

 protected:
  virtual DeckDefine::DECK_EDIT_TYPE DeckEditType() const { return DeckDefine::DECK_EDIT_TYPE::EXPLORE; }
  virtual void SetDeckNoText(UITextConverter& ui, int idx);
  virtual void setCurrDeckData(int idxData, const MyDeckRef& data);
  virtual void setDeckInfo(const MyDeckRef& data);

  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

  bool isPlayBattleMode() const { return m_isPlayBattleMode; }

 private:
  Ref<UITextConverter> m_txtDeckNo;
  Ref<Text> m_txtDeckCount;
  Ref<Image> m_objLockOn;
  Ref<UIDeckInfo> m_uiDeckInfo;
  bool m_isPlayBattleMode = false;
  SCENE_FIELDS(WinDeckBase, m_txtDeckNo, m_txtDeckCount, m_objLockOn, m_uiDeckInfo)
};
