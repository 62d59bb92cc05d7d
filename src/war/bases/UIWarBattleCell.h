#pragma once

#include "framework/controls/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "net/records/WarBattle.h"
#include "net/records/WarMap.h"

// Who has declared the attack or the defence, and how many have come.
class UIWarBattleSide : public BehaviourEx {
 public:
  void SetData(int country, const std::string& userName, int joinCount, bool isCountryMatch);
  void SetResult(bool hasWon);

 private:
  Ref<ImageEx> m_countryMark, m_teamMark, m_result;
  Ref<Text> m_userName;
  Ref<UITextConverter> m_joinCount;
  SCENE_FIELDS(BehaviourEx, m_countryMark, m_teamMark, m_result, m_userName, m_joinCount)
};

// A battle for a base in a list.
class UIWarBattleCell : public UIScrollCell {
 protected:
  void SetBase(int basePID);
  void SetHP(int hp, int hpOfAll, const std::string& text);

  Ref<Text> m_time;
  Ref<UIWarBattleSide> m_atk, m_def;

 private:
  Ref<UITextConverter> m_baseName;
  Ref<UISlider> m_hp;
  SCENE_FIELDS(UIScrollCell, m_time, m_atk, m_def, m_baseName, m_hp)
};

// One that is over. A click shows its fights.
class UIWarBasePosBattleLogCell : public UIWarBattleCell {
 public:
  void SetData(const TWar_BasePos_BattleLog& data, bool isCountryMatch);
  void OnClickBattleLogInfo();
  void OnCellClick() override { OnClickBattleLogInfo(); }

 private:
  Ref<SceneObject> m_myBattleBG;
  TWar_BasePos_BattleLog m_twar_basePos_BattleLog;
  SCENE_FIELDS(UIWarBattleCell, m_myBattleBG)
};

// One that the player has sent a deck to, or where he could. A click shows the base.
class UIWarBaseDuringBattleCell : public UIWarBattleCell {
 public:
  void SetData(const TWar_Cur_Join_BasePos_Info& data, bool isCountryMatch);
  void OnCellClick() override;

 private:
  int m_basePID = 0;
  SCENE_FIELDS(UIWarBattleCell)
};
