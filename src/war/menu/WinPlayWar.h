#pragma once

#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/texts/UICombinedTextConverter.h"
#include "framework/windows/WinKinds.h"
#include "ui/common/LaterWindows.h"
#include "util/TimeSpan.h"
#include "war/map/IWarMap.h"

class UIWarIslandMoveButton;

// In how many battles the player fights, of those that he may.
class UIPlayWarLocalizeJointCount : public UICombinedTextConverter {
 public:
  void UpdateCurBattleCount() { ApplyConvertedText(); }

 protected:
  bool isNeedRefreshText() const override { return true; }
  std::string GetCombinedText() const override;

 private:
  SCENE_FIELDS(UICombinedTextConverter)
};

// Lies above the map of a war: who leads, how long it still takes, and the ways to all there is to know about it.
class WinPlayWar : public WinPageBase, public IWarPlayWindow {
 public:
  void Init();  // the server has told all about the war
  void UpdateCurBattleCount();

  void OnClickRefresh();
  void OnClickWorldMap();
  void OnClickOpenRecommendWarBase();

  bool IsNationWar() const override;
  bool IsPlayEvent() const override { return PlayEvent; }
  int helpPID() const override { return 802; }
  bool OnBackKey() override;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onRestoreFocus() override;

 private:
  struct ScoreRanking {
    Ref<ImageEx> background, frame, onFrame;  // whose it is, its place, and the same of the player's own side
    Ref<Text> scoreText;
    Ref<SceneObject> teamMark;
    SCENE_RECORD(background, frame, onFrame, scoreText, teamMark)
  };

  void PlayStartStory();
  void StartLessons();
  void SetWinTag(WarDefine::WAR_BASE_LOD lod);
  void UpdateTimeString(TimeSpan remaining);
  void UpdateScore(const std::vector<WarDefine::TWarScore>& scores);
  void UpdateIsland(int island);

  std::vector<std::string> m_arrayIslandTitleLogo;  // sprites
  Ref<SceneObject> m_contents;
  std::vector<ScoreRanking> m_scoreRanking;
  Ref<UITextConverter> m_warTimeText;
  Ref<Text> m_warRemainTime;
  std::vector<Ref<UIWarIslandMoveButton>> m_islandMoveButtons;
  Ref<UIPlayWarLocalizeJointCount> m_curBattleJoinCount;
  bool PlayEvent = false;
  int m_titleLogoIndex = -1;  // of the island in view
  SCENE_FIELDS(WinPageBase, m_arrayIslandTitleLogo, m_contents, m_scoreRanking, m_warTimeText, m_warRemainTime,
               m_islandMoveButtons, m_curBattleJoinCount, PlayEvent)
  SCENE_HANDLERS(Init, UpdateCurBattleCount, OnClickRefresh, OnClickWorldMap, OnClickOpenRecommendWarBase)
};
