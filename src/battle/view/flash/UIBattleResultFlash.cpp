#include "battle/view/flash/UIBattleResultFlash.h"

#include "battle/view/stage/BattleInGameData.h"
#include "framework/sound/SoundLinker.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"

REGISTER_SCENE_CLASS(UIBattleResultFlashText)
REGISTER_SCENE_CLASS(UIBattleResultFlash)

void UIBattleResultFlashText::Show(bool bShow) {
  SetActive(bShow);
  if (bShow && m_soundLinker) m_soundLinker->Play();
}

void UIBattleResultFlash::PlayAboveWindows(Ref<UIBattleResultFlash>& flash, EGAME_RESULT result, Action fnPlayDone) {
  if (!flash) {
    SceneObject* made =
        BattleInGameData::CreateInstance(BattleInGameData::eDataIndex::Flash_Result, WindowManager::GetTransform());
    if (made && !made->Get<CanvasForWin>()) CanvasForWin::Create(*made, true, true);
    flash = made ? made->Get<UIBattleResultFlash>() : nullptr;
  }
  if (!flash) return fnPlayDone();
  if (CanvasForWin* canvas = flash->Get<CanvasForWin>())
    canvas->SetSortOrder(WindowManager::GetTopWindowCanvasDepth() + 1);
  UIManager::SetEnableTouchUI(*flash, false);  // who left now would find an empty result
  flash->Play(result, std::move(fnPlayDone));
}

void UIBattleResultFlash::Begin(Action fnPlayDone) {
  SetActive(true);
  m_onPlayDone = std::move(fnPlayDone);
  if (!m_resultFlashTexts.empty()) return;
  for (auto* text : Owner().FindAllInChildren<UIBattleResultFlashText>(eInactive::Include))
    m_resultFlashTexts.emplace_back(text);
}

void UIBattleResultFlash::Play(EGAME_RESULT result, Action fnPlayDone) {
  Begin(std::move(fnPlayDone));
  for (const auto& text : m_resultFlashTexts)
    if (text) text->Show(text->type() == result);
  PlaySound(result);
}

void UIBattleResultFlash::PlayDual(bool isWinnerLeft, int64_t leftUserNo, int64_t rightUserNo, Action fnPlayDone) {
  const auto outcome = [](bool hasWon) { return hasWon ? EGAME_RESULT_WIN : EGAME_RESULT_LOSE; };
  Begin(std::move(fnPlayDone));
  for (const auto& text : m_resultFlashTexts) {
    if (!text) continue;
    const bool isLeft = text->type() == outcome(isWinnerLeft);
    if (isLeft) text->Owner().SetAsFirstSibling();
    text->Show(isLeft || text->type() == outcome(!isWinnerLeft));
  }
  const bool isOwnRight = leftUserNo != rightUserNo && rightUserNo == UserData_Account::userNo();
  PlaySound(leftUserNo == rightUserNo ? EGAME_RESULT_WIN : outcome(isWinnerLeft != isOwnRight));
}

void UIBattleResultFlash::PlaySound(EGAME_RESULT result) {
  const std::string& sound = result == EGAME_RESULT_WIN    ? m_soundWin
                             : result == EGAME_RESULT_LOSE ? m_soundLose
                                                           : m_soundDraw;
  if (sound.empty()) return;
  m_soundLinker->ChangeSoundID(sound, false);
  m_soundLinker->Play();
}

void UIBattleResultFlash::OnPlayDone() {
  UIManager::SetEnableTouchUI(*this, true);
  SetActive(false);
  std::exchange(m_onPlayDone, {})();
}
