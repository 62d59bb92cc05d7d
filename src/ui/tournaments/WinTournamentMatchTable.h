#pragma once

#include "framework/base/TimeEventData.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/Forward.h"
#include "ui/tournaments/UITournamentMatchGroup.h"

class TournamentMatchTableEfxManager;
class UIBattleResultFlash;
class UITournamentMatchEntryFind;
struct Rpy_Tournament_Battle_Record;

// The bracket of a tournament, a part of it at once: who is still in, where the player stands, and what he must do by
// when.
class WinTournamentMatchTable : public WinPageBase {
 public:
  void Refresh();

  void OnClick_Attacker(int64_t userNo);
  void OnClickMyRecord();
  void OnClick_DeckSetting();
  void OnClickBackMyBlock();
  // Both say so when that part is shown already.
  void Send_Req_Tournament_Find_Entry(int64_t tournamentUID, int tournamentStep, int entryOrder);
  void Send_Req_Tournament_TopRound_Move();

  void Recv_Rpy_Tournament_TopRound_Move(int32_t entryOrder);
  void Recv_Rpy_Tournament_Battle_Record(const Rpy_Tournament_Battle_Record& reply);
  void StartBattleReplay();

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;
  void onClosed() override;

 private:
  bool IsToBeSeen() const;
  void FindMyMatch(const TournamentBlock& block);
  void SetHeadline(const TournamentBlock& block);
  void SetStateText();
  void SetRemainTime(TimeEventData&) { SetStateText(); }
  void SetButtonState();
  void OpenBattleResultFlash();
  void OpenResultWindow();

  Ref<UITextConverter> m_txtAlarm;
  Ref<RawImageEx> m_backgroundImage;
  Ref<SceneObject> m_finalMatchObject, m_readyEffect, m_imgGetReady, m_imgGetReadyOn, m_objResetDisplayUI,
      m_objFinalMatchBtn;
  Ref<Text> m_txtRemainTime;
  Ref<Button> m_btnReady;
  Ref<ImageEx> m_imgResult;
  Ref<UITournamentMatchEntryFind> m_tournamentMatchEntryFind;
  Ref<UITournamentMatchManager> m_tournamentGroup;
  Ref<UITournamentMatchTableInfo> m_tournamentMatchInfo;
  Ref<TournamentMatchTableEfxManager> m_tournamentMatchEfxManager;

  std::shared_ptr<UserData_TournamentInfo> m_tournamentInfo;
  UserData_TournamentInfo::MatchList m_lstTournamentMatch;
  Ref<UIBattleResultFlash> m_battleResultFlash;
  SCENE_FIELDS(WinPageBase, m_txtAlarm, m_backgroundImage, m_finalMatchObject, m_txtRemainTime, m_readyEffect,
               m_imgGetReady, m_imgGetReadyOn, m_btnReady, m_imgResult, m_objResetDisplayUI, m_objFinalMatchBtn,
               m_tournamentMatchEntryFind, m_tournamentGroup, m_tournamentMatchInfo, m_tournamentMatchEfxManager)
  SCENE_HANDLERS(Refresh, OnClick_Attacker, OnClickMyRecord, OnClick_DeckSetting, OnClickBackMyBlock,
                 Send_Req_Tournament_TopRound_Move, Recv_Rpy_Tournament_TopRound_Move,
                 Recv_Rpy_Tournament_Battle_Record, StartBattleReplay)
};
