#pragma once

#include "framework/windows/WinKinds.h"
#include "ui/skills/UISkillFuncType.h"

class UISkillFuncPopup;

struct WinCardSkillInfoOpenParam : IWinOpenParam {
  WinCardSkillInfoOpenParam(UISkillFuncType::eSkillType type, const UISkillFuncType::CardSkill* cardSkill,
                            bool bCheckNewSkillEffect)
      : skillType(type), dataCardSkill(cardSkill), isCheckNewSkillEffect(bCheckNewSkillEffect) {}

  UISkillFuncType::eSkillType skillType;
  const UISkillFuncType::CardSkill* dataCardSkill;
  bool isCheckNewSkillEffect;  // marks what the player hasn't read about yet
};

// Explains one of a card's skills.
class WinCardSkillInfo : public WinPopupBase {
 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  Ref<UISkillFuncPopup> m_skillFuncs;
  SCENE_FIELDS(WinPopupBase, m_skillFuncs)
};
