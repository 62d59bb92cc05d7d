/*
 * Holds progress as shared objects that stay the same while replies change their contents, so a
 * chapter or dungeon fetched earlier shows later results too. Lookups go by master table PID, and
 * the Recv_ methods are the entry points for what the server reports.
 */
#pragma once

#include "model/battles/UserData_CampaignChapter.h"
#include "model/battles/UserData_LimitDungeon.h"

// How far the player has come in the campaign and in the dungeons.
class UserData_MyBattle {
 public:
  using ChapterRef = std::shared_ptr<UserData_CampaignChapter>;
  using DungeonRef = std::shared_ptr<UserData_LimitDungeon>;

  UserData_MyBattle();

  float battleSpeed() const { return m_battleSpeed; }  // at which battles are shown
  // Changes the value in memory and the stored preference together; the constructor reads the
  // latter back.
  void SaveBattleSpeed(float speed);

  // Null for those that aren't there.
  ChapterRef GetChapterStageList(int idChapter) const;
  std::shared_ptr<UserData_ExploreStageBase> GetExploreStage(int idStage) const;
  DungeonRef GetLimitDungeonUserData_FromStagePID(int stagePID) const;  // of several, the last
  DungeonRef GetLimitDungeonUserData_FromDungeonPID(int dungeonPID) const;
  bool IsOpenEventDungeon() const;

  void CheckOpenedCampaignChapters();
  void SetLimitDungeonStageStarCount(int stagePID, int starCount, bool firstRewardRecv);

  void Recv_Rpy_Stage_List(const Rpy_Stage_List& reply);
  void Recv_Rpy_Game_Success(const Rpy_Game_Success& reply);
  void Recv_Rpy_LimitDungeon_Info(const Rpy_LimitDungeon_Info& reply);

 private:
  void SetCampaignStage(const TStage& stage);
  void SetDungeonStage(const TStage& stage) {
    SetLimitDungeonStageStarCount(stage.iStagePID, stage.byStarCount, stage.byFirstRewardRecv != 0);
  }

  std::vector<ChapterRef> m_campaignChapters;
  // Shares its stages with the chapters' items, and is filled only in the constructor.
  OrderedMap<int, std::shared_ptr<UserData_ExploreCampaignStage>> m_campaignStageDic;
  OrderedMap<int, DungeonRef> m_limitDungeonDic;
  float m_battleSpeed;
};
