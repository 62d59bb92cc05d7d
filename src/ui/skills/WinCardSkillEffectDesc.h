#pragma once

#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"

class IMasterDataSkillBase;
class UISkillEffectDescAbility;
class UISkillEffectDescSkill;
struct MasterData_CardSkillAbility;
struct MasterData_CardSkillEffect;
struct MasterData_DeckSkill;

// One of these: a function of a skill, an ability or a deck skill with the value that it has at its level; an effect;
// or two texts.
struct WinCardSkillEffectDescOpenParam : IWinOpenParam {
  WinCardSkillEffectDescOpenParam(const IMasterDataSkillBase* skill, int value) : dataSkill(skill), dataValue(value) {}
  explicit WinCardSkillEffectDescOpenParam(const MasterData_CardSkillEffect* effect) : dataEffect(effect) {}
  WinCardSkillEffectDescOpenParam(std::string idTitle, std::string idDesc)
      : idTitle(std::move(idTitle)), idDesc(std::move(idDesc)) {}

  const IMasterDataSkillBase* dataSkill = nullptr;
  int dataValue = 0;
  const MasterData_CardSkillEffect* dataEffect = nullptr;
  std::string idTitle, idDesc;
};

// Explains one effect, ability or deck skill. From then on the player knows it, and its marks as new are gone.
class WinCardSkillEffectDesc : public WinPopupBase {
 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  bool Open(const WinCardSkillEffectDescOpenParam& param);  // false when there is nothing to explain
  void OpenAsSkillFuncDesc(const MasterData_CardSkillEffect* effect);
  void OpenAsAbilityDesc(const MasterData_CardSkillAbility& ability);
  void OpenAdDeckSkillDesc(const MasterData_DeckSkill& deckSkill, int valueByLevel);
  void OpenAsTitleAndDesc(const std::string& idTitle, const std::string& idDesc);
  void SetActivePopup(bool bAbility);

  Ref<UITextConverter> m_txtName;
  Ref<UISkillEffectDescAbility> m_uiAbility;
  Ref<UISkillEffectDescSkill> m_uiSkill;
  SCENE_FIELDS(WinPopupBase, m_txtName, m_uiAbility, m_uiSkill)
};
