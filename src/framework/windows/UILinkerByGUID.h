#pragma once

#include <optional>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/base/OpenParam.h"
#include "framework/windows/Forward.h"
#include "util/Event.h"

// A link from one part of the screen to another, by the name that the settings know it by.
class UILinkerByGUID : public BehaviourEx {
 public:
  Event<Ref<UILinkerByGUID>> m_onClickNotify;

  bool isValidLinker() { return !linkedObjectPath().empty(); }
  const std::string& linkedObjectPath();
  const std::string& linkedObjectGUID() const { return m_guidObj; }
  void ChangeLinkedObjGUID(std::string guid);

  // Nothing for a link that leads nowhere.
  virtual void DoLink() { DoLinkWithArgs({}); }
  virtual void DoLinkWithArgs(const OpenArgs& args);

  virtual void OnClickNotify() { m_onClickNotify.Raise(this); }
  void OnToggleNotify(bool bOn);

  void Awake() override { linkedObjectPath(); }

 protected:
  virtual std::string convGuidToPath(const std::string& guid) = 0;
  virtual void doLink(const std::string& path, const OpenArgs& args) = 0;

 private:
  std::string m_guidObj;
  std::optional<std::string> m_pathObj;  // once it has been looked up
  SCENE_FIELDS(BehaviourEx, m_guidObj, m_onClickNotify)
  SCENE_HANDLERS(DoLink, OnClickNotify, OnToggleNotify)
};

class UILinkerPage : public UILinkerByGUID {
 protected:
  std::string convGuidToPath(const std::string& guid) override;
  void doLink(const std::string& path, const OpenArgs& args) override;

 private:
  bool m_needLoadingScreen = true;
  SCENE_FIELDS(UILinkerByGUID, m_needLoadingScreen)
};

// Holds a copy of an object, made when it is first asked for.
class UILinkerObject : public UILinkerByGUID {
 public:
  using LoadDone = Delegate<void(SceneObject& made)>;

  SceneObject* instObj() const { return m_instObj.Get(); }
  // Null when it is there already, or leads nowhere.
  std::shared_ptr<AsyncOperation> LoadAsync(LoadDone fnLoadDone = {});
  void SetObjParent(SceneObject* parent);  // null: the root of the scene
  void SetObjActive(bool bActive) { SetActive(instObj(), bActive); }

  void OnDestroy() override;

 protected:
  std::string convGuidToPath(const std::string& guid) override;
  void doLink(const std::string& path, const OpenArgs& args) override;

 private:
  void Make(const Template* from);

  Ref<SceneObject> m_objParent, m_instObj;
  SCENE_FIELDS(UILinkerByGUID, m_objParent)
};

class UILinkerWindow : public UILinkerByGUID {
 public:
  WinBase* linkedWindow() const { return m_linkedWindow.Get(); }
  bool isLinkedWindowFullScreen() const { return m_isLinkedWindowFullScreen; }
  void CloseLinkedWindow();
  void SetTopWindow(bool bAdjCanvasDepth);
  std::shared_ptr<AsyncOperation> Preload(bool bLoadAsync);
  // Opens it when the page that was left last is shown again.
  bool ReserveDoLink(bool bCloseAllPrevWin, const ClassInfo* winType, WinOpenArgs args);

 protected:
  std::string convGuidToPath(const std::string& guid) override;
  void doLink(const std::string& path, const OpenArgs& args) override;

 private:
  Ref<WinBase> m_linkedWindow;
  bool m_isLinkedWindowFullScreen = false;
  SCENE_FIELDS(UILinkerByGUID)
};

// The bar at the top of a window: its title, and what the player owns.
class UILinkerLobbyTopBase : public UILinkerWindow {
 public:
  std::string titleSpriteName;
  std::string idTitle;

  void SetOwnerWindow(WinBase* winOwner);
  void DoLink() override;
  virtual bool OnBackKey() { return false; }  // true when the bar has used the key itself

 protected:
  virtual bool IsValidDoLink() = 0;
  virtual WinOpenArgs GetLinkWinOpenParam(WinBase* winOwner) = 0;

 private:
  Ref<WinBase> m_winOwner;
  SCENE_FIELDS(UILinkerWindow, titleSpriteName, idTitle)
};
