#pragma once

#include <string>

#include "framework/pages/Forward.h"
#include "framework/sound/SimpleSound.h"
#include "framework/windows/Forward.h"
#include "framework/windows/UILinkerByGUID.h"

// One stage of the game that fills the screen: title, lobby, battle. There is one at a time; windows open above it.
class PageBase : public UILinkerPage {
 public:
  // During a page change the old page until the new one wakes. Null before the first.
  static PageBase* Current() { return s_currPage.Get(); }
  template <class T>
  static bool IsCurrentPage() {
    return dynamic_cast<T*>(Current()) != nullptr;
  }

  // For the current page; nothing without one.
  static void OnLoadingDone();
  static void OnBackKey();
  static bool IsShowPageVIsibleObjects();
  static void ShowPageVisibleObjects(bool bShow);
  static void PlayCurrentPageBGM();
  static void OnClickHomeButton();
  static void MoveContent(const ClassInfo* type, const std::string& path, const WinOpenArgs& args);
  // Where something would be lost, the player is asked first.
  static void OnClickContentsButton(const ClassInfo* type, const std::string& path, const WinOpenArgs& args);

  const std::string& guidPage() const { return m_guidPage; }
  bool isNeedToRestoreOpendWindows() const { return m_isNeedToRestoreOpenedWindows; }
  void ChangeBgmSoundID(const std::string& soundID);
  bool IsValidBGM() const { return !m_bgmSoundID.empty(); }

  // From whoever makes the page, in this order.
  void OnCreated(const std::string& guid, PageBase* prevPage);
  void OnPageChange(PageBase* prevPage);
  virtual void SetArgs([[maybe_unused]] const PageOpenArgs& args) {}
  virtual ILoadingSlider* loadPageSlider() { return nullptr; }

  void Awake() override;
  void OnEnable() override;
  void OnDestroy() override;

 protected:
  virtual void onCreated() {}
  virtual void SetPrevPage([[maybe_unused]] PageBase* prevPage) {}
  virtual void onLoadingDone() { m_isLoadingDone = true; }
  virtual void onPageEnabled() {}  // the page is loaded and shown, also later after having been hidden
  virtual void doBackKey() {}
  virtual void PlayBGM();
  virtual void onClickHomeButton() {}
  virtual void onMoveContents(const ClassInfo* type, const std::string& path, const WinOpenArgs& args);

 private:
  void PrepareBGM();

  static inline Ref<PageBase> s_currPage;

  Ref<SceneObject> m_rootVisbileObjects;  // hidden below full-screen windows
  std::string m_bgmSoundID;
  bool m_bgmMuteWhenBgmSoundIDIsEmpty = false;  // or else it keeps the music of the page before
  bool m_isNeedToRestoreOpenedWindows = false;
  std::string m_guidPage;
  bool m_isLoadingDone = false;
  SimpleSoundBGM m_soundData;
  SCENE_FIELDS(UILinkerPage, m_rootVisbileObjects, m_bgmSoundID, m_bgmMuteWhenBgmSoundIDIsEmpty,
               m_isNeedToRestoreOpenedWindows)
};
