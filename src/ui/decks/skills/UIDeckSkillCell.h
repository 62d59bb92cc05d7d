/*
 * A list cell that SetData can fill any number of times, and that holds its data and callback
 * until it is disabled or filled anew.
 */
#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/decks/UserData_MyDeckSkillList.h"
#include "platform/ui/Forward.h"

// A deck skill to choose: what it does, or how it is learned.
class UIDeckSkillCell : public UIScrollCell {
 public:
  using InfoRef = std::shared_ptr<const DeckSkillHaveInfo>;
  using SelectChanged = Delegate<void(const InfoRef&, bool)>;

  // Neither data nor its masterDeckSkill may be null, as both are dereferenced; a null
  // haveDeckSkill means not learned and locks the toggle.
  void SetData(const InfoRef& data, bool bSelected, SelectChanged fnSelectChanged);
  void OnToggleValueChanged(bool bOn);

  void OnDisable() override;

 private:
  void ShowOwned(const MyDeckSkill& skill);
  void ShowUnknown(const MasterData_DeckSkill& skill);

  Ref<UITextConverter> m_txtSkillName, m_txtEffectiveTurnCount, m_txtTargetRange, m_learnConditionDesc;
  Ref<ImageEx> m_imgSkillIcon;
  Ref<Text> m_txtLevelExp, m_txtSkillDesc, m_txtEffctValue, m_needBattleLevel;
  Ref<Toggle> m_tglSelect;
  Color m_learnConditionValueColor{1, 1, 0};
  std::vector<Ref<SceneObject>> m_enabledSkillObjs, m_disabledSkillObjs;
  // Set and cleared together with m_onSelectChanged, so that a callback is never paired with the
  // data of another filling.
  InfoRef m_dataDeckSkill;
  SelectChanged m_onSelectChanged;
  SCENE_FIELDS(UIScrollCell, m_txtSkillName, m_txtEffectiveTurnCount, m_txtTargetRange, m_learnConditionDesc,
               m_imgSkillIcon, m_txtLevelExp, m_txtSkillDesc, m_txtEffctValue, m_needBattleLevel, m_tglSelect,
               m_learnConditionValueColor, m_enabledSkillObjs, m_disabledSkillObjs)
  SCENE_HANDLERS(OnToggleValueChanged)
};
