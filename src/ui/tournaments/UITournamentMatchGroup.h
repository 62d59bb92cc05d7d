#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/tournaments/UserData_TournamentInfo.h"
#include "platform/draw/Forward.h"

class UITournamentLocalizeEntryCount;

// One of two who meet: his name, his place, and whether he is still in.
class UITournamentMatchUser : public BehaviourEx {
 public:
  // False for an empty place.
  bool SetUserData(int64_t userNo, const std::string& userName, int step, int entryOrder, bool bWin);
  void SetDisableData();  // there is no such match
  void SetEmptyData();    // nobody knows yet who it will be
  void SetOut(bool isOut) { SetActive(m_objOut, isOut); }
  void OnClick_UserIcon();

 private:
  void ShowNobody(const std::string& name);
  void ShowName(const std::string& name, Color color);

  Ref<SceneObject> m_winOutline, m_objMine, m_objOut;  // marks winners, the player himself, and whoever has lost
  Ref<Text> m_txtName, m_txtEntryNo;
  int64_t m_userNo = 0;
  SCENE_FIELDS(BehaviourEx, m_winOutline, m_txtName, m_txtEntryNo, m_objMine, m_objOut)
  SCENE_HANDLERS(OnClick_UserIcon)
};

// Between them, how it stands.
class UITournamentMatchGroupState : public BehaviourEx {
 public:
  void SetData(ETOURNAMENT_STATE state, ETOURNAMENT_WIN_STATE winState, bool isMineWin, bool isGroupFinal, bool isFinal,
               bool disable, bool isNotOver);

 private:
  Ref<ImageEx> m_shieldImage;
  Ref<SceneObject> m_wing, m_mineWin, m_iconNotExistData, m_iconBattleState, m_iconBattleQuit;
  SCENE_FIELDS(BehaviourEx, m_shieldImage, m_wing, m_mineWin, m_iconNotExistData, m_iconBattleState, m_iconBattleQuit)
};

// A match of the bracket. A tap tells more about it.
class UITournamentMatchGroup : public BehaviourEx {
 public:
  void SetGroupData(const UserData_TournamentMatch& match, ETOURNAMENT_STATE state, int currentStep, bool isGroupFinal);
  void SetDisable(int step, bool isGroupFinal);
  void SetGroupEmptyData(int round, int currentStep, bool isGroupFinal);
  void OnClickTournamentBattleState();

 private:
  Ref<UITournamentMatchUser> m_user1, m_user2;
  Ref<UITournamentMatchGroupState> m_state;
  uint8_t m_round = 0;  // both 0 without a match
  int m_battleOrder = 0;
  bool m_existMatchData = false;
  SCENE_FIELDS(BehaviourEx, m_user1, m_user2, m_state)
  SCENE_HANDLERS(OnClickTournamentBattleState)
};

// What the bracket shows at once: up to four matches, the two that their winners fight, and the one after these.
struct TournamentBlock {
  UserData_TournamentInfo::MatchList firstMatches, secondMatches;
  UserData_TournamentInfo::MatchRef finalMatch;
  int maxStep = 0, minStep = 0;
  bool isFinishedGroup = false;

  bool IsFinalBracket() const { return maxStep < 12; }
};

class UITournamentMatchManager : public BehaviourEx {
 public:
  TournamentBlock SetMatchData(const UserData_TournamentInfo::MatchList& lstTournamentMatch, ETOURNAMENT_STATE state);

 private:
  std::vector<Ref<UITournamentMatchGroup>> m_lstMatchGroup;  // first ones, second ones, the last one
  Ref<SceneObject> m_firstRound, m_secondRound;              // the room for these
  std::vector<Ref<SceneObject>> m_besideFinal;               // what keeps a final narrow that stands alone
  SCENE_FIELDS(BehaviourEx, m_lstMatchGroup, m_firstRound, m_secondRound, m_besideFinal)
};

// How many there are, and how far the player has come.
class UITournamentMatchTableInfo : public BehaviourEx {
 public:
  void SetData(int entryCount, int myLastStep, bool isFinish, bool isUserJoin);

 private:
  Ref<UITournamentLocalizeEntryCount> m_txtTournamentEntryCount;
  Ref<UITextConverter> m_txtMyLastRecord;
  Ref<SceneObject> m_objMyLastRecordRoot;
  SCENE_FIELDS(BehaviourEx, m_txtTournamentEntryCount, m_txtMyLastRecord, m_objMyLastRecordRoot)
};
