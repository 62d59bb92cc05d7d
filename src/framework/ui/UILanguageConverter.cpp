/*
 * Keeps the object on UIManager's list of converters from OnEnable to OnDisable, so the two calls
 * must stay paired.
 */
#include "framework/ui/UILanguageConverter.h"

#include "framework/ui/UIManager.h"

REGISTER_SCENE_CLASS(UILanguageConverter)

void UILanguageConverter::OnEnable() {
  UIManager::AddLanguageConverter(*this, isCallEventOnEnable());
}

void UILanguageConverter::OnDisable() {
  UIManager::RemoveLanguageConverter(*this);
}
