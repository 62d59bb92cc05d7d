#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "framework/settings/AppAssetObject.h"

// Where a template lies, and the name by which others link to it. For a page or a window also its class.
struct ObjectData {
  std::string guid, path, type;
  SCENE_RECORD(guid, path, type)

  bool IsEmpty() const { return guid.empty() || path.empty(); }
};

// A list of templates that others refer to by name:
//
//   <AppDataObject><objectData guid="Coin" path="Effect/Coin"/></AppDataObject>
class AppDataObject : public AppAssetObject {
 public:
  void Init() override;
  void Release() override { m_dicObjectPath.clear(); }

  // Empty for an unknown name, and before Init.
  std::string GetPath(std::string_view guid) const;
  // By the place in the list, -1 for none. Incomplete entries count.
  std::string GetPathByIndex(int i) const;
  int GetIndexByGuid(std::string_view guid) const;
  int GetIndexByPath(std::string_view path) const;

 protected:
  std::vector<ObjectData> m_objectData;

 private:
  std::map<std::string, std::string, std::less<>> m_dicObjectPath;
  SCENE_FIELDS(AppAssetObject, m_objectData)
};

template <class T>
class AppDataObjectSingleton : public AppDataObject {
 public:
  static T* instance() { return static_cast<T*>(s_instance.Get()); }
  void Init() override {
    s_instance = this;
    AppDataObject::Init();
  }
  void Release() override {
    if (s_instance == this) s_instance = nullptr;
    AppDataObject::Release();
  }

 private:
  static inline Ref<AppDataObjectSingleton> s_instance;
};

// Templates of which each is a page or a window of a class of its own, and is found by that class.
class AppDataObjectWithTypeNames : public AppDataObject {
 public:
  void Init() override;
  void Release() override;

  // The entry whose class is exactly this one; null for none, and before Init.
  const ObjectData* GetObjectData(const ClassInfo* type) const;
  std::string GetGUID(const ClassInfo* type) const;
  std::string GetPath(const ClassInfo* type) const;
  using AppDataObject::GetPath;

  const ClassInfo* GetTypeByGuid(std::string_view guid) const { return GetType(GetIndexByGuid(guid)); }
  const ClassInfo* GetTypeByPath(std::string_view path) const { return GetType(GetIndexByPath(path)); }

 private:
  const ClassInfo* GetType(int index) const;

  std::vector<const ClassInfo*> m_objTypes;  // as in m_objectData, null for an unknown class
  SCENE_FIELDS(AppDataObject)
};

// The pages of the game, and the screens that lie above all of them.
class AppDataPage : public AppDataObjectWithTypeNames {
 public:
  int m_startPageIndex = 0;
  int m_restartPageIndex = 0;
  ObjectData m_loadingScreen, m_netIndicatorScreen, m_logOutMsgScreen;

 private:
  SCENE_FIELDS(AppDataObjectWithTypeNames, m_startPageIndex, m_restartPageIndex, m_loadingScreen, m_netIndicatorScreen,
               m_logOutMsgScreen)
};

// The windows of the game, and the notices that pass by above them.
class AppDataWindow : public AppDataObjectWithTypeNames {
 public:
  ObjectData m_toastMsg, m_rollingMsg;

 private:
  SCENE_FIELDS(AppDataObjectWithTypeNames, m_toastMsg, m_rollingMsg)
};

// What scenarios and tutorials show above the windows.
class AppDataDialog : public AppDataObject {
 public:
  ObjectData m_fingerEffect, m_arrowEffect, m_scenarioPlayer;
  ObjectData m_swordPlayOnceEffect, m_lightningPlayOnceEffect, m_smokePlayOnceEffect, m_smokeEffect;

 private:
  SCENE_FIELDS(AppDataObject, m_fingerEffect, m_arrowEffect, m_scenarioPlayer, m_swordPlayOnceEffect,
               m_lightningPlayOnceEffect, m_smokePlayOnceEffect, m_smokeEffect)
};
