#include "ui/skills/WinCardSkillInfo.h"

#include "framework/base/Parts.h"
#include "ui/skills/UISkillFuncPopup.h"

REGISTER_SCENE_CLASS(WinCardSkillInfo)

void WinCardSkillInfo::onCreated() {
  WinPopupBase::onCreated();
  m_skillFuncs->InitPopup();
}

void WinCardSkillInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinCardSkillInfoOpenParam>(args);
  if (!param || !param->dataCardSkill) return Close(false);
  ShowData(m_skillFuncs, param->skillType, *param->dataCardSkill, param->isCheckNewSkillEffect);
}

void WinCardSkillInfo::onClosed() {
  m_skillFuncs->OnOwnerWindowClosed();
  WinPopupBase::onClosed();
}
