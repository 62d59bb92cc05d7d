#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "data/LiveContentTables.h"
#include "model/account/UserData_TimeData.h"

// Something to be done for a reward.
class UserData_Quest {
 public:
  // One that the server doesn't speak of is done.
  explicit UserData_Quest(const MasterData_Quest& quest);
  UserData_Quest(const MasterData_Quest& quest, const TQuest& progress);

  bool IsComplete() const { return m_state != c_open; }  // and its reward taken
  bool CanRecvReward() const { return m_state == c_open && m_curCount >= m_maxCount; }
  // A text id, and what its place stands for.
  std::pair<std::string, std::string> GetDescText() const;
  std::string GetProgressText() const;

  const int m_questPID;
  const EQUEST_TYPE m_questType;
  const std::string m_title, m_desc;  // text ids
  const CBDefine::ELINK m_link;       // where it can be done
  const std::vector<MasterData_Reward::RewardData> m_lstReward;
  const QuestDefine::ECONDITION m_condition;
  const int m_maxCount;
  int m_curCount;
  uint8_t m_state;

  static constexpr uint8_t c_open = 1, c_complete = 0;
};

// The player's quests: those of the day, of the week, those for having done so many of these, and others. Of quests
// that follow one another he sees what he has done and what comes next. When a day or a week is over, the server is
// asked for new ones.
class UserData_MyQuest : public UserData_TimeDataBaseSingletonT<UserData_MyQuest> {
 public:
  using QuestRef = std::shared_ptr<UserData_Quest>;
  using QuestList = std::vector<QuestRef>;

  // From then on the model's timer runs until these begin anew.
  static QuestList GetMyQuestList(EQUEST_TYPE type);
  static QuestRef GetCurAccureQuest(EQUEST_TYPE type);

  static bool ExistCanRecvDailyQuest() { return ExistCanRecvQuest(EQUEST_DAILY); }
  static bool ExistCanRecvWeekQuest() { return ExistCanRecvQuest(EQUEST_WEEKLY); }
  static bool ExistCanRecvChallQuest() { return ExistCanRecvQuest(EQUEST_CHALLENGE); }
  static bool ExistCanRecvDailyAccureQuest() { return ExistCanRecvQuest(EQUEST_DAILY_ACCURE); }
  static bool ExistCanRecvWeekAccureQuest() { return ExistCanRecvQuest(EQUEST_WEEKLY_ACCURE); }
  static bool ExistCanRecvSpecialQuest() { return ExistCanRecvQuest(EQUEST_SPECIAL); }

  // There are special quests from time to time.
  static bool ExistSpecialQuest() { return SpecialQuestCloseRemainTime() > 0; }
  static int64_t SpecialQuestCloseRemainTime();  // in seconds
  static std::string SpecialEventTitle() { return instance() ? instance()->m_specialEventTitle : std::string(); }

  static void Recv_Rpy_Quest_List(const Rpy_Quest_List& reply);
  static void Recv_Rpy_Quest_Complete(const Rpy_Quest_Complete& reply);
  static void Recv_Rpy_All_Quest_Complete(const Rpy_All_Quest_Complete& reply);

 private:
  static bool ExistCanRecvQuest(EQUEST_TYPE type);
  void UpdateTime(TimeEventData& data) override;
  void SetTimer(EQUEST_TYPE type);
  void Complete(const std::vector<int32_t>& completed, const std::vector<TQuest>& next);

  std::map<EQUEST_TYPE, QuestList> m_dicMyQuest;
  // When they begin anew or end, in Unix seconds; 0 for never.
  int64_t m_dailyQuestResetTime = 0, m_weeklyQuestResetTime = 0, m_specialQuestCloseTime = 0;
  std::string m_specialEventTitle;
};
