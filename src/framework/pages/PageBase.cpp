#include "framework/pages/PageBase.h"

#include "framework/pages/LoadingManager.h"
#include "framework/settings/AppData.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/WindowManager.h"
#include "util/ConvObj.h"

REGISTER_SCENE_CLASS(PageBase)

void PageBase::Awake() {
  UILinkerPage::Awake();
  s_currPage = this;
  m_isLoadingDone = false;
  m_bgmSoundID = ConvObj::ReplaceAllSpaces(m_bgmSoundID);
  PrepareBGM();
}

// The music that is right now begins anew, or goes on when it is the same.
void PageBase::PrepareBGM() {
  if (IsValidBGM()) m_soundData.ChangeSoundID(m_bgmSoundID, false);
  if (IsValidBGM() || m_bgmMuteWhenBgmSoundIDIsEmpty) SoundManager::StopBGM(!IsValidBGM());
}

void PageBase::OnDestroy() {
  if (s_currPage == this) s_currPage = nullptr;
  UILinkerPage::OnDestroy();
}

void PageBase::OnEnable() {
  if (m_isLoadingDone) onPageEnabled();
}

void PageBase::OnCreated(const std::string& guid, PageBase* prevPage) {
  m_guidPage = guid;
  onCreated();
  SetPrevPage(prevPage);
}

void PageBase::OnPageChange(PageBase* prevPage) {
  if (prevPage && !IsValidBGM() && !m_bgmMuteWhenBgmSoundIDIsEmpty) ChangeBgmSoundID(prevPage->m_bgmSoundID);
  LoadingManager::Push({this, &PageBase::onPageEnabled});
}

void PageBase::ChangeBgmSoundID(const std::string& soundID) {
  if (soundID.empty()) return;
  if (soundID == m_bgmSoundID && m_soundData.isValidSound()) return SoundManager::StopBGM(false);
  m_bgmSoundID = soundID;
  PrepareBGM();
}

void PageBase::PlayBGM() {
  m_soundData.Play();
}

void PageBase::onMoveContents(const ClassInfo* type, const std::string& path, const WinOpenArgs& args) {
  if (!type) type = AppData::GetWinTypeByPath(path);
  if (path.empty() || !type) return;
  WindowManager::IsFullScreenWindow(type) ? WindowManager::OpenAlone(path, args)
                                          : void(WindowManager::OpenWindow(path, args));
}

void PageBase::OnLoadingDone() {
  if (Current()) Current()->onLoadingDone();
}

void PageBase::OnBackKey() {
  if (Current()) Current()->doBackKey();
}

bool PageBase::IsShowPageVIsibleObjects() {
  return Current() && Current()->m_rootVisbileObjects && Current()->m_rootVisbileObjects->IsActiveSelf();
}

void PageBase::ShowPageVisibleObjects(bool bShow) {
  if (Current()) SetActive(Current()->m_rootVisbileObjects.Get(), bShow);
}

void PageBase::PlayCurrentPageBGM() {
  if (Current()) Current()->PlayBGM();
}

void PageBase::OnClickHomeButton() {
  if (!Current()) return;
  WindowManager::Leave([] {
    WindowManager::OnHomeKey();
    if (Current()) Current()->onClickHomeButton();
  });
}

void PageBase::MoveContent(const ClassInfo* type, const std::string& path, const WinOpenArgs& args) {
  if (Current()) Current()->onMoveContents(type, path, args);
}

void PageBase::OnClickContentsButton(const ClassInfo* type, const std::string& path, const WinOpenArgs& args) {
  const auto move = [=] { MoveContent(type, path, args); };
  WindowManager::IsFullScreenWindow(type) ? WindowManager::Leave(move) : move();
}
