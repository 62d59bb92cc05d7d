/*
 * Switches only the inner object and leaves its own as it is.
 */
#include "ui/account/lesson/UITotorialStepWithVTScriptTag.h"

REGISTER_SCENE_CLASS(UITotorialStepWithVTScriptTag)

void UITotorialStepWithVTScriptTag::SetActive(bool bActive) {
  m_innerRoot->SetActive(bActive);
}
