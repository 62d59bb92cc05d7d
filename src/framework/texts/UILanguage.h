#pragma once

#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/settings/AppDataLanguage.h"
#include "framework/texts/Forward.h"
#include "util/Event.h"

// The language that the screen speaks, and all that changes with it.
class UILanguage : public BehaviourExSingleton<UILanguage> {
 public:
  static SystemLanguage Current();
  static void Change(SystemLanguage language);
  static void Add(UILanguageConverter& converter, bool bCallEvent);
  static void Remove(UILanguageConverter& converter);

  Event<> onChanged;  // after all converters

 private:
  std::vector<Ref<UILanguageConverter>> m_converters;
  SystemLanguage m_current = AppDataLanguage::LANGUAGE_DEFAULT;
  SCENE_FIELDS(BehaviourExSingleton<UILanguage>)
};
