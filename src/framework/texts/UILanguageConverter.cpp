#include "framework/texts/UILanguageConverter.h"

#include "framework/texts/UILanguage.h"

REGISTER_SCENE_CLASS(UILanguageConverter)

void UILanguageConverter::OnEnable() {
  UILanguage::Add(*this, isCallEventOnEnable());
}

void UILanguageConverter::OnDisable() {
  UILanguage::Remove(*this);
}
