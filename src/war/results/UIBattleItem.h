#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/Forward.h"
#include "platform/draw/Forward.h"

class WinWarBattleResultEvent;
struct MasterData_WarRank;
struct TWar_User_BattleLog_Directing;

// What is shown of a battle for a base: who has declared it, each of its fights, and what they bring to both sides.

// Whoever attacks, and whoever stands in his way.
class UIWarBattleVSPanel : public BehaviourEx {
 public:
  void SetNames(const std::string& atk, const std::string& def);
  void SetWarRankAtk(const MasterData_WarRank* grade);
  void SetWarRankDef(const MasterData_WarRank* grade);

 private:
  Ref<Text> m_textNameAtk, m_textNameDef;
  Ref<ImageEx> m_userGradeMarkAtk, m_userGradeMarkDef;
  SCENE_FIELDS(BehaviourEx, m_textNameAtk, m_textNameDef, m_userGradeMarkAtk, m_userGradeMarkDef)
};

// One side of the battle, with all that its fighters have won.
class UIBattleResultPanelUser : public BehaviourEx {
 public:
  void SetData(const std::string& unionName, const std::string& userName);  // begins anew
  void AddWarPoint(int points);

 private:
  Ref<Text> m_textUnion, m_textName, m_textWarPoint;
  int m_warPoint = 0;
  SCENE_FIELDS(BehaviourEx, m_textUnion, m_textName, m_textWarPoint)
};

// One of two who fight.
class UIBattleItemUser : public BehaviourEx {
 public:
  void SetData(const std::string& unionName, const std::string& userName, const MasterData_WarRank* grade);
  ImageEx* battleResult() const { return m_battleResult.Get(); }

 private:
  Ref<Text> m_textUnion, m_textName;
  Ref<ImageEx> m_userGradeMark, m_battleResult;
  SCENE_FIELDS(BehaviourEx, m_textUnion, m_textName, m_userGradeMark, m_battleResult)
};

// A fight, which keeps its outcome to itself for a moment.
class UIBattleItem : public BehaviourEx {
 public:
  // The first has the index 0.
  void InitData(WinWarBattleResultEvent& window, int index, const TWar_User_BattleLog_Directing& fight);

 private:
  void SetWinTeam(int index);
  void ShowResult(bool isShown);
  void OnBattleResult();

  Ref<Text> m_NTurn;
  Ref<UIBattleItemUser> m_AtkUser, m_DefUser;
  Ref<WinWarBattleResultEvent> m_window;
  int m_winTeamIdx = 0, m_warPoint = 0;
  SCENE_FIELDS(BehaviourEx, m_NTurn, m_AtkUser, m_DefUser)
};
