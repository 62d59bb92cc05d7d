#pragma once

#include "framework/assets/ResourceLoader.h"
#include "framework/settings/AppDataObject.h"

// Where the templates of all effects of a battle lie.
class BattleEffectData : public AppDataObjectSingleton<BattleEffectData> {
 public:
  // Null when there is none of that name, or its template can't be loaded.
  template <class T>
  static std::shared_ptr<T> GetEffectTemplate(const std::string& guid) {
    const std::string path = instance() && !guid.empty() ? instance()->GetPath(guid) : "";
    return path.empty() ? nullptr : ResourceLoader::Load<T>(path);
  }

 private:
  SCENE_FIELDS(AppDataObjectSingleton<BattleEffectData>)
};
