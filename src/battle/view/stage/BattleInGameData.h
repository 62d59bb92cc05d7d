#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/view/effects/BattleEffectPacks.h"
#include "framework/settings/AppAssetObject.h"

// What a battle is shown with: its stage, its controls, its flashes and all effects.
class BattleInGameData : public AppAssetObjectSingleton<BattleInGameData> {
 public:
  enum class eDataIndex { BattleStage, MainUI, Flash_Start, Flash_Round, Flash_Turn, Flash_SpecialSkill, Flash_Result };

  void Init() override;
  void Release() override;

  // Null when there is no such template.
  static std::shared_ptr<Template> GetTemplate(eDataIndex index);
  static SceneObject* CreateInstance(eDataIndex index, SceneObject* parent);
  // Null before the game has started.
  static const BattleCardEffectPackData* GetCardEffectPackData();
  static const BattleCellEffectPackData* GetCellEffectPackData();
  static const BattleDeckSkillEffectPackData* GetDeckSkillEffectPackData();

 private:
  template <class Call>
  void ForEachPack(Call call);

  std::vector<std::string> m_dataArray;  // the templates' paths, in that order
  std::shared_ptr<BattleCardEffectPackData> m_cardEffectPackData;
  std::shared_ptr<BattleCellEffectPackData> m_cellEffectPackData;
  std::shared_ptr<BattleDeckSkillEffectPackData> m_deckSkillEffectPackData;
  SCENE_FIELDS(AppAssetObjectSingleton<BattleInGameData>, m_dataArray, m_cardEffectPackData, m_cellEffectPackData,
               m_deckSkillEffectPackData)
};
