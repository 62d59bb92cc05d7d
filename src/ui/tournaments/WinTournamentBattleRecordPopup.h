#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "net/records/Tournament.h"

struct UserData_TournamentRecord;

// A battle that somebody has fought in the tournament.
class UITournamentBattleRecordCell : public UIScrollCell {
 public:
  void SetData(const TTournament_Battle_Record& record);
  void OnClickPlayReplay();  // whoever he met: how he has fared
  void OnClickBlockInfo();

 private:
  void ShowResult();

  Ref<Text> m_textRound, m_userName, m_block1, m_block2;
  Ref<SceneObject> m_blockNormal, m_blockFinal;
  Ref<SceneObject> m_resultEmpty, m_resultEanredWin;  // none yet, and a victory without a battle
  Ref<ImageEx> m_resultImg;
  TTournament_Battle_Record m_battleRecord;
  SCENE_FIELDS(UIScrollCell, m_textRound, m_userName, m_block1, m_block2, m_blockNormal, m_blockFinal, m_resultEmpty,
               m_resultEanredWin, m_resultImg)
  SCENE_HANDLERS(OnClickPlayReplay, OnClickBlockInfo)
};

class UITournamentBattleRecordList : public BehaviourEx {
 public:
  void SetUserRecordData(std::vector<TTournament_Battle_Record> battles);  // the latest first

  void Awake() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  Ref<UITextConverter> m_emptyText;
  std::vector<TTournament_Battle_Record> m_lstBattleRecord;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_emptyText)
};

// How somebody has fared in the tournament.
class WinTournamentBattleRecordPopup : public WinPopupBase {
 public:
  void OnClickProfileButton();

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<ImageEx> m_countryMark;
  Ref<Text> m_userName, m_unionName, m_curRecord, m_lastRecord;
  Ref<UITournamentBattleRecordList> m_battleRecordList;
  std::shared_ptr<UserData_TournamentRecord> m_tournamentRecordData;
  SCENE_FIELDS(WinPopupBase, m_countryMark, m_userName, m_unionName, m_curRecord, m_lastRecord, m_battleRecordList)
  SCENE_HANDLERS(OnClickProfileButton)
};
