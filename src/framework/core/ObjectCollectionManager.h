#pragma once

#include "framework/core/BehaviourExSingleton.h"
#include "framework/core/SystemLanguage.h"

// Finds the pictures and small objects that windows change while they are open, by name or number.
class ObjectCollectionManager : public BehaviourExSingleton<ObjectCollectionManager> {
 public:
  // Lets go of all that was looked up; whoever still needs something looks it up again.
  static void Reuse();
  static void OnLanguageChanged(SystemLanguage language);

 private:
  SCENE_FIELDS(BehaviourExSingleton<ObjectCollectionManager>)
};
