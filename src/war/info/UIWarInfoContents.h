#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/war/WarRecords.h"

// How the war goes, on three pages: for the nations, for the player, and for his union.
class UIWarInfoContents : public BehaviourEx {
 public:
  void Recv_Rpy_War_Status();
  void RefreshCell(UIScrollCell& cell, int index);

  void Awake() override;

 private:
  Ref<UIScrollContent> m_scrollContent;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};

// One of the pages.
class UIWarInfoCell : public UIScrollCell {
 public:
  enum class EwarInfoCellType : int { Country, User, Union, MAX };

  void CellView(int index);

 private:
  // A nation, or a team.
  struct ScoreRanking {
    Ref<ImageEx> mark;
    Ref<UITextConverter> scoreText, joinUser, countryName;
    SCENE_RECORD(mark, scoreText, joinUser, countryName)
  };

  void NationScore(std::vector<TWar_JoinInfo> nations);
  void SetUserData(const Rpy_War_Status& status);
  void SetUnionData(const Rpy_War_Status& status);

  std::vector<Ref<SceneObject>> m_contents;  // one for each page
  std::vector<ScoreRanking> m_scoreRanking;
  Ref<UITextConverter> m_nationScore;  // the rank of the player's own
  Ref<UITextConverter> m_userAtkScore, m_userDefScore, m_userGuardianBattleScore, m_userTotalScore;
  Ref<UITextConverter> m_unionAtkScore, m_unionDefScore, m_unionGuardianBattleScore, m_unionGuardianInstalScore,
      m_unionTotalScore;
  SCENE_FIELDS(UIScrollCell, m_contents, m_scoreRanking, m_nationScore, m_userAtkScore, m_userDefScore,
               m_userGuardianBattleScore, m_userTotalScore, m_unionAtkScore, m_unionDefScore,
               m_unionGuardianBattleScore, m_unionGuardianInstalScore, m_unionTotalScore)
};
