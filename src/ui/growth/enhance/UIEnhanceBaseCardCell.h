/*
 * Binds the scene's level texts, next-level display and experience slider to the base card's
 * description, which overrides onSetData for them; the cell itself adds nothing to the behaviour
 * of the shared compose cell.
 */
#pragma once

#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/UIComposeBaseCardDesc.h"

class UIEnhanceResultLevel;
class UINextExpSlider;

// Its level and experience, and what the materials would make of them.
class UIEnhanceBaseCardDesc : public UIComposeBaseCardDesc {
 protected:
  void onSetData(const UserData_ComposeBase& data) override;

 private:
  Ref<UITextConverter> m_currLevel, m_needExpForMaxLevel;
  Ref<UIEnhanceResultLevel> m_nextLevel;
  Ref<UINextExpSlider> m_nextExpSlider;
  SCENE_FIELDS(UIComposeBaseCardDesc, m_currLevel, m_nextLevel, m_nextExpSlider, m_needExpForMaxLevel)
};

class UIEnhanceBaseCardCell : public UIComposeBaseCardCell {
  SCENE_FIELDS(UIComposeBaseCardCell)
};
