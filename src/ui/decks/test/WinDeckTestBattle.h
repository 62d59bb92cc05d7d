#pragma once

#include "framework/windows/WinKinds.h"
#include "ui/decks/test/UITestBattleDeckList.h"

class BattlePlayData;
struct Rpy_Test_Battle;

struct WinDeckTestBattleOpenParam : IWinOpenParam {
  explicit WinDeckTestBattleOpenParam(int idxRightDeck) : rightDeckIndex(idxRightDeck) {}
  int rightDeckIndex;
};

// How often each side won.
class UITestBattleResult : public Component {
 public:
  struct Counts {
    int left = 0, draw = 0, right = 0;
    void Add(int winnerIndex) { ++(winnerIndex < 0 ? draw : winnerIndex == 0 ? left : right); }
  };
  void SetResult(const Counts& counts);

 private:
  Ref<Text> m_txtLeftDeckWinCount, m_txtDrawCount, m_txtRightDeckWinCount;
  SCENE_FIELDS(Component, m_txtLeftDeckWinCount, m_txtDrawCount, m_txtRightDeckWinCount)
};

// Lets two decks fight fifty times, to see which is the better one.
class WinDeckTestBattle : public WinPageBase {
 public:
  static constexpr int c_TestBattlePlayCount = 50;

  static void Open(int idxRightDeck);

  void SetLeftDeckIndex(int idxDeck) { SetCurrentDeck(m_leftDeckList.Get(), false, idxDeck); }
  void SetRightDeckIndex(int idxDeck) { SetCurrentDeck(m_rightDeckList.Get(), true, idxDeck); }
  void OnClickSelectTestBattleLeftDeck();
  void OnClickSelectTestBattleRightDeck();
  void OnClickChangePos();
  void OnClickStart50Battles();
  void OnClickReset();
  void OnClickGotoWinDeck();
  void OnClickReplay();

  void Recv_Rpy_Test_Battle(const Rpy_Test_Battle& reply);
  void Recv_Rpy_Test_Battle_Play();

  bool OnBackKey() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void SetCurrentDeck(UITestBattleDeckList* list, bool bEnemy, int idxDeck);
  void SetBeforeBattle(bool bBefore);
  Routine co_CalcBattlePlayData50(UITestBattleDeckList::Chosen left, UITestBattleDeckList::Chosen right);

  Ref<UITestBattleDeckList> m_leftDeckList, m_rightDeckList;
  std::vector<Ref<SceneObject>> m_beforeBattleObjs, m_afterBattleObjs;
  Ref<UITestBattleResult> m_testBattleResult;
  Ref<SceneObject> m_buttonWatch;
  std::shared_ptr<UserData_TestBattle> m_testBattleDataRef;
  std::shared_ptr<UserData_BattleBase> m_stageBefore;  // the battle for which the player tries his decks
  SCENE_FIELDS(WinPageBase, m_leftDeckList, m_rightDeckList, m_beforeBattleObjs, m_afterBattleObjs, m_testBattleResult,
               m_buttonWatch)
  SCENE_HANDLERS(OnClickSelectTestBattleLeftDeck, OnClickSelectTestBattleRightDeck, OnClickChangePos,
                 OnClickStart50Battles, OnClickReset, OnClickGotoWinDeck, OnClickReplay, Recv_Rpy_Test_Battle,
                 Recv_Rpy_Test_Battle_Play)
};
