#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Tournament.h"
#include "platform/ui/Forward.h"
#include "ui/decks/board/UIDeckScrollCell.h"

class UserData_TournamentInfo;

// The deck of one of both. Before the battle the other one's is covered.
class UITournamentBattleDeckInfo : public UIDeckScrollCellBattle {
 protected:
  void onSetData(int idxData, const DeckRef& deckData, bool bHideInfo) override;

 private:
  std::vector<Ref<SceneObject>> m_hideCardObjects;
  Ref<Text> m_textCostSum;
  SCENE_FIELDS(UIDeckScrollCellBattle, m_hideCardObjects, m_textCostSum)
};

// One of two who meet: who he is, and what he fights with.
class UITournamentBattleUserInfo : public BehaviourEx {
 public:
  void SetData(const TTournament_BattlePopup& record, bool isBeforeBattle, bool isWin);
  void ChangeDeckData(uint8_t idDeck);
  void OnClick_Profile();
  void OnClick_Record();

 private:
  void ShowPlayer(bool isBeforeBattle);
  void ShowDeck(bool isBeforeBattle);

  Ref<SceneObject> m_empty, m_battleLevelRoot;
  Ref<ImageEx> m_resultImg, m_countryMark;
  Ref<Text> m_battleLevel, m_userName, m_unionName;
  Ref<UITournamentBattleDeckInfo> m_deck;
  Ref<Button> m_btnProfile, m_btnRecord;
  TTournament_BattlePopup m_battlePopupData;
  bool isMine = false;
  SCENE_FIELDS(BehaviourEx, m_empty, m_resultImg, m_countryMark, m_battleLevelRoot, m_battleLevel, m_userName,
               m_unionName, m_deck, m_btnProfile, m_btnRecord)
  SCENE_HANDLERS(OnClick_Profile, OnClick_Record)
};

// A match of a tournament: both players, and what the player who looks at it can do.
class WinTournamentBattlePopup : public WinPopupBase {
 public:
  void OnClickReplay();
  void OnClickGetReady();
  void OnClickDeckReady();
  void Recv_Rpy_Tournament_Ready(uint8_t idDeck);

  void OnDestroy() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  std::string MakeTitle(int round, ETOURNAMENT_WIN_STATE winState, int entry1, int entry2) const;
  void OpenDeckWindow(bool isGetReady);
  void AskForDeckWindow(const char* question, const char* answer, bool isGetReady);
  bool TellIsFixed() const;  // the player is ready for good
  void ShowReadiness();

  Ref<Text> m_title;
  Ref<UITournamentBattleUserInfo> m_preAtkUser, m_afterAtkUser;
  Ref<SceneObject> m_btnReplay;
  Ref<Button> m_btnGetReady, m_btnReady;
  Ref<UITextConverter> m_txtReady;
  int64_t m_battleUID = 0;
  bool m_isGetReadyFix = false, m_bFirstTime = false;
  Ref<UITournamentBattleUserInfo> m_myData;  // null when the player isn't one of both
  std::shared_ptr<UserData_TournamentInfo> m_curTournamentInfo;
  SCENE_FIELDS(WinPopupBase, m_title, m_preAtkUser, m_afterAtkUser, m_btnReplay, m_btnGetReady, m_btnReady, m_txtReady)
  SCENE_HANDLERS(OnClickReplay, OnClickGetReady, OnClickDeckReady, Recv_Rpy_Tournament_Ready)
};
