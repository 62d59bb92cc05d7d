// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/ObjectCollectionManager.h"
#include "framework/core/Unwritten.h"

REGISTER_SCENE_CLASS(ObjectCollectionManager)

void ObjectCollectionManager::Reuse() {
  Unwritten();
}
void ObjectCollectionManager::OnLanguageChanged(SystemLanguage) {
  Unwritten();
}
