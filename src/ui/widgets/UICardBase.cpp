/*
 * Hides the label for the debug number on waking.
 */
#include "ui/widgets/UICardBase.h"

#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIObjectWithPID)
REGISTER_SCENE_CLASS(UICardBase)

void UIObjectWithPID::Awake() {
  SetActive(m_txtDebugPID, false);
}
