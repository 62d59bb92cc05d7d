#pragma once

#include "framework/controls/Forward.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/UILanguageConverter.h"
#include "model/decks/DeckData.h"
#include "platform/draw/Forward.h"
#include "util/EnumNames.h"

class UserData_ArenaInfo;
class UserData_BattleBase;
class UserData_ExploreStageBase;

// Says what kind of level stands beside it.
class UILevelIconInfo : public Component {
 public:
  enum class LevelIcon { Campaign, Arena };
  void ImageSwitch(LevelIcon lv);

 private:
  Ref<ImageEx> m_thisimage;  // the one on the same object when none is set
  std::vector<std::string> m_Images;
  SCENE_FIELDS(Component, m_thisimage, m_Images)
};

// Above the decks of one side: who fights with them, and how far he has come.
class UIDeckUserInfo : public UILanguageConverter {
 public:
  // Before a stage: the player when there is no stage, else whom he meets there.
  void SetExploreData(const std::shared_ptr<UserData_BattleBase>& stage);
  void RefreshExp();
  void SetArenaData(const std::shared_ptr<UserData_ArenaInfo>& info, bool bHideInfo);
  // Which of his enemies the player looks at.
  void SetEnemyDeckIndex(int idxDeck, const std::shared_ptr<UserData_Deck>& deck);
  void OnClickUserProfile();

  void OnLanguageChanged(SystemLanguage language) override;

 private:
  void ShowEnemy(int idxDeck);
  void ShowHidden();
  void ShowKind(UILevelIconInfo::LevelIcon kind);

  Ref<Text> m_name, m_level, m_winCount, m_loseCount, m_drawCount;
  Ref<SceneObject> m_battleHistory, m_btnUserProfile;
  Ref<UISlider> m_exp;
  Ref<UILevelIconInfo> m_levelIcon;
  std::shared_ptr<UserData_ExploreStageBase> m_stageData;
  int m_idxEnemy = -1;  // whose name is shown, in whatever language
  bool m_isHideInfo = false;
  int64_t m_iUserNo = 0;
  SCENE_FIELDS(UILanguageConverter, m_name, m_level, m_winCount, m_loseCount, m_drawCount, m_battleHistory,
               m_btnUserProfile, m_exp, m_levelIcon)
  SCENE_HANDLERS(OnClickUserProfile)
};
