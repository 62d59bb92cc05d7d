#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "data/TournamentDefine.h"
#include "model/decks/IDeckLimitRule.h"
#include "model/tournaments/UserData_TournamentMatch.h"

// A tournament: its rules, how far it has got, and how far the player has come in it.
class UserData_TournamentInfo final : public IDeckLimitRule {
 public:
  using MatchRef = std::shared_ptr<const UserData_TournamentMatch>;
  using MatchList = std::vector<MatchRef>;
  static constexpr int c_noDeckCostLimit = 30;  // from here on

  explicit UserData_TournamentInfo(const TTournamnet_Base& listed) { Recv_Rpy_Tournament_List(listed); }

  std::string GetTournamentStateString() const;  // a text id
  bool IsFirstBattle() const { return CurRound == 1 || CurrentStep == MaxStep; }
  bool HasGoneOn() const { return m_shown && *m_shown != std::pair(State, CurRound); }  // since the bracket has come
  bool IsForAllLevels() const {
    return BattleLevelMin == TournamentDefine::LEVEL_MIN && BattleLevelMax == TournamentDefine::LEVEL_MAX;
  }
  // In the player's language, or as another player has typed them. The game's own players speak in text ids.
  bool IsTyped(const std::string& text) const;
  std::string TitleText() const { return InWords(Title); }
  std::string SubTitleText() const { return InWords(SubTitle); }
  std::string DescText() const { return InWords(Desc); }
  std::string GetTitleTextWithMainAndSub() const;
  std::string GetTitleTextWithSubAndMain() const { return GetTitleTextWithMainAndSub(); }

  std::string GetLimitDeckCostString() const override;
  std::vector<uint8_t> GetLimitCardCost() const override { return m_lstImpossibleCardCost; }
  std::vector<uint8_t> GetLimitGender() const override { return m_lstImpossibleGender; }
  std::vector<uint8_t> GetLimitAttribute() const override { return m_lstImpossibleAttribute; }
  std::vector<uint8_t> GetLimitRarity() const override { return m_lstImpossibleRairty; }
  std::vector<int> GetLimitCardPack() const override { return m_lstImpossibleCardPack; }

  // The part of the bracket that the player sees: his own, or one that he has looked up.
  const MatchList& ListTournamentMatch_Display() const {
    return m_lookedUp ? m_lookedUp->matches : ListTournamentMatch;
  }
  int32_t CurTournamentStep_display() const { return m_lookedUp ? m_lookedUp->step : CurrentStep; }
  bool IsDiffrentCurMatchAndDisplayMatch() const { return m_lookedUp.has_value(); }
  void ResetMatchTableUI() { m_lookedUp.reset(); }
  // The one that the entry fights in that round, among all that are known.
  MatchRef GetTournamentMatchData(int round, int entryOrder) const;

  // A list may come again while a window shows what is only known from other replies.
  void Recv_Rpy_Tournament_List(const TTournamnet_Base& listed);
  void Recv_Rpy_Touanemtn_Simple_Info(const Rpy_Tournament_Simple_Info& reply);
  void Recv_Rpy_Tournament_Info(const Rpy_Tournament_Info& reply);
  void Recv_Rpy_Tournament_Ready(uint8_t byGetReady);
  void Recv_Rpy_Tournament_Join();
  void Recv_Rpy_Tournament_Reward_Info(const Rpy_Tournament_Reward_Info& reply);
  void Recv_Rpy_Tournament_Find_Entry(const Rpy_Tournament_Find_Entry& reply);
  // The entry that the window should scroll to.
  int32_t Recv_Rpy_Tournament_TopRound_Move(const Rpy_Tournament_TopRound_Move& reply);
  void Release();  // it is over: its lists aren't needed any more

  int64_t UID = 0;
  ETOURNAMENT_TYPE Type = {};
  ETOURNAMENT_TYPE TabType = {};      // official or made by players
  std::string Title, SubTitle, Desc;  // text ids if it is official
  ETOURNAMENT_STATE State = {};
  int64_t TargetTime = 0;  // when the state ends, in Unix seconds
  int64_t CreateTime = 0;
  int64_t CreateUserUID = 0;
  std::vector<UserData_TournamentReward> ListReward;

  // To take part.
  int32_t MaxJoinUserCount = 0, CurrJoinUserCount = 0;
  uint8_t ConsumeBattlePowerJoin = 0, ConsumeBattlePowerBatte = 0;
  uint8_t BattleLevelMin = 0, BattleLevelMax = 0;
  int32_t LimitDeckCost = 0;
  int32_t JoinNeedItem = 0, JoinNeedItemCount = 0;
  // How long each part of a round takes.
  int32_t PushMatchingTimeMin = 0, PushReadyTimeMin = 0, PushBattleTimeMin = 0;

  // The bracket. Rounds begin with 1.
  uint8_t CurRound = 0, MaxRound = 0;
  int32_t CurrentStep = 0, MaxStep = 0;
  MatchList ListTournamentMatch;  // the player's part of it
  uint8_t CurEntryDepth = 0;      // which part that is
  int32_t CurEntryID = 0;

  // The player.
  bool UserJoin = false;
  ETOURNAMENT_READY_STATE ReadyState = {};
  bool GetReadyFix = false;  // he can't choose another deck
  bool PreAtk = false;       // he attacks first
  int32_t LastMyStep = 0;    // how far he has come
  bool HasFinished = false;  // he has lost, or won the cup
  int64_t RecentBattleUID = 0;
  bool WinLoseEffectShow = false;  // how that went is still to be shown

  // Where the windows have found him.
  uint8_t LastMyRound = 0;
  int32_t CurMatchBattleOrder = 0, CurMatchEntryOrder = 0;

 private:
  struct BracketPart {
    MatchList matches;
    int32_t step = 0;
  };

  void SetPrivateReward();
  void AddReward(int32_t step, const TSimpleReward& reward);
  MatchList MakeMatches(const std::vector<TTournament_Match>& matches) const;
  bool CheckDiffrentMatchTable(const std::vector<TTournament_Match>& matches) const;
  void Show(const std::vector<TTournament_Match>& matches, int32_t step);
  std::string InWords(const std::string& text) const;
  void SendNotifications();

  std::optional<BracketPart> m_lookedUp;
  std::optional<std::pair<ETOURNAMENT_STATE, uint8_t>> m_planned;  // the state, and its round, that notices are for
  std::optional<std::pair<ETOURNAMENT_STATE, uint8_t>> m_shown;    // in the bracket
  // What no deck may hold.
  std::vector<uint8_t> m_lstImpossibleAttribute, m_lstImpossibleCardCost, m_lstImpossibleRairty, m_lstImpossibleGender;
  std::vector<int32_t> m_lstImpossibleCardPack;
};
