#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "model/account/UserData_TimeData.h"
#include "model/tournaments/UserData_TournamentInfo.h"

class UserData_TournamentStage;

// The tournaments that the player can see, official ones and those of players. He looks at one of them, the current
// one; the timer runs to the end of its state.
class UserData_Tournament : public UserData_TimeDataBaseSingletonT<UserData_Tournament> {
 public:
  using TournamentRef = std::shared_ptr<UserData_TournamentInfo>;
  using TournamentList = std::vector<TournamentRef>;
  template <class T>
  using IsBefore = std::function<bool(const T&, const T&)>;

  static TournamentRef CurTournamentInfo() { return instance() ? instance()->m_curTournamentInfo : nullptr; }
  static void SetCurrTournamentInfo(const TournamentRef& tournament);
  // The player's own, of which he can have one.
  static bool IsHaveCreateTournament() { return instance() && instance()->m_createTournamentInfo; }
  static int64_t CreateTournamentUID();
  static bool CanTournamentCancel();

  static TournamentList GetTournamentList(ETOURNAMENT_TYPE tabType);
  static TournamentRef GetOfficialTournamentInfoByUID(int64_t uid);
  static TournamentRef GetTournamentInfoByUID(int64_t uid);
  // First those that want something of the player, then those that he can join; among equals as the caller likes.
  static void SortTournamentInfoList(TournamentList& list, const IsBefore<TournamentRef>& isBefore = {});
  static void SortTournamentBaseList(std::vector<TTournamnet_Base>& list,
                                     const IsBefore<TTournamnet_Base>& isBefore = {});

  // Of the current tournament; without one there are no limits.
  static std::shared_ptr<const IDeckLimitRule> Rules();
  static std::string GetLimitDeckCostString() { return Rules()->GetLimitDeckCostString(); }
  static std::string GetLimitGenderString() { return Rules()->GetLimitGenderString(); }
  static std::vector<uint8_t> GetLimitCardCost() { return Rules()->GetLimitCardCost(); }
  static std::vector<uint8_t> GetLimitGender() { return Rules()->GetLimitGender(); }
  static std::vector<uint8_t> GetLimitAttribute() { return Rules()->GetLimitAttribute(); }
  static std::vector<uint8_t> GetLimitRarity() { return Rules()->GetLimitRarity(); }
  static std::vector<int> GetLimitCardPack() { return Rules()->GetLimitCardPack(); }
  static std::string GetRemainTimeString();

  // What players call a step: FINAL, before it A, B and so on. A depth counts from the first round, which is 1.
  static std::string GetTournamentDepthID(int32_t step);
  static std::string GetTournamentDepthIDByDepth(int32_t maxStep, int depth);

  // The battles of somebody whom the player has looked up.
  static std::shared_ptr<UserData_TournamentRecord> GetTournamentRecordData();
  static void ReleseRecordData();

  // Their replies don't say what they are about.
  static void Send_Req_Tournament_Info(int64_t uid, uint8_t entryDepth, int32_t entryID);
  static void Send_Req_Tournament_Ready(int64_t uid, uint8_t byGetReady, uint8_t deckID);
  static void Send_Req_Tournament_Battle_Popup(int64_t uid, uint8_t round, int32_t battleOrder);

  static void Recv_Rpy_Tournament_List(const Rpy_Tournament_List& reply);
  static void Recv_Rpy_Tournament_Simple_Info(const Rpy_Tournament_Simple_Info& reply);
  static bool Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply);       // whether it is over
  static uint8_t Recv_Rpy_Tournament_Ready(const Rpy_Tournament_Ready& reply);  // the deck that is ready
  static void Recv_Rpy_Tournament_Join(const Rpy_Tournament_Join& reply);
  static void Recv_Rpy_Tournament_Create(const Rpy_Tournament_Create& reply);
  static void Recv_Rpy_Tournament_Battle_Record(const Rpy_Tournament_Battle_Record& reply);
  static void Recv_Rpy_Tournament_Battle_Replay(const Rpy_Tournament_Battle_Replay& reply);  // it is shown next
  static void Recv_Rpy_Tournament_Reward_Info(const Rpy_Tournament_Reward_Info& reply);
  static uint8_t Recv_Rpy_Tournament_Battle_Popup();  // the round that was asked about
  static void Recv_Rpy_Tournament_Find_Entry(const Rpy_Tournament_Find_Entry& reply);
  // The entry that the window should scroll to.
  static int32_t Recv_Rpy_Tournament_TopRound_Move(const Rpy_Tournament_TopRound_Move& reply);
  static void Recv_Rpy_Tournament_Cancel();

 private:
  static bool IsOver(int state) { return state > ETOURNAMNET_STATE_RESULT_MAINTAIN; }
  static TournamentRef Find(const TournamentList& list, int64_t uid);
  static bool IsOnScreen();  // in a window that can't go on when the state has ended
  void UpdateTime(TimeEventData& data) override;
  void TellThatItHasGoneOn();
  void TellToRefresh(const std::string& idMsg);
  void Refresh();

  TournamentList m_lstTournament;
  TournamentRef m_curTournamentInfo;  // it may have left the list
  TournamentRef m_createTournamentInfo;
  bool m_hasSetOneUp = false;  // and wants to see it when the list has come
  std::shared_ptr<UserData_TournamentRecord> m_tournamentRecord;
  std::shared_ptr<UserData_TournamentStage> m_tournamentStage;

  int64_t m_reqTournamentInfoUID = 0;
  Req_Tournament_Ready m_reqReady;
  uint8_t m_reqTournamentRound = 0;
};
