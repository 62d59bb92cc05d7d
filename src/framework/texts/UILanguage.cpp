#include "framework/texts/UILanguage.h"

#include "framework/texts/UILanguageConverter.h"

REGISTER_SCENE_CLASS(UILanguage)

SystemLanguage UILanguage::Current() {
  return instance() ? instance()->m_current : AppDataLanguage::LANGUAGE_DEFAULT;
}

void UILanguage::Add(UILanguageConverter& converter, bool bCallEvent) {
  if (!instance()) return;
  if (bCallEvent) converter.OnLanguageChanged(Current());
  instance()->m_converters.emplace_back(converter);
}

void UILanguage::Remove(UILanguageConverter& converter) {
  if (instance()) std::erase(instance()->m_converters, &converter);
}

void UILanguage::Change(SystemLanguage language) {
  if (!instance()) return;
  instance()->m_current = language;
  const auto converters = instance()->m_converters;
  for (const Ref<UILanguageConverter>& converter : converters)
    if (converter) converter->OnLanguageChanged(language);
  instance()->onChanged.Raise();
}
