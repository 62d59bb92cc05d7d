#include "ui/tournaments/WinTournamentResultPopup.h"

#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "platform/draw/Text.h"
#include "ui/tournaments/TournamentTexts.h"

REGISTER_SCENE_CLASS(WinTournamentResultPopup)

namespace {
std::string TextOf(const char* id, const TextArgs& args = {}) {
  return MasterTable_TextBase::GetText(id, args);
}
}  // namespace

void WinTournamentResultPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinTournamentResultPopupOpenParam*>(args.get());
  if (!opened) return;
  const int step = opened->m_myLastStep;
  const bool hasLost = opened->m_readyState == ETOURNAMNET_LOSE;
  const bool isWinner = !hasLost && step == 1, isSecond = hasLost && step == 2;
  SetActive(m_Thophy1, isWinner);
  SetActive(m_Thophy2, isSecond);
  SetActive(m_defeat, !isWinner && !isSecond);
  SetActive(m_txtPreStep, !isWinner && !isSecond);
  SetText(m_txtPreStep, TextOf("UI00344", {step}));
  SetText(m_txtResultDesc, GetTournamentResultDesc(!hasLost, step));
}

std::string WinTournamentResultPopup::GetTournamentResultDesc(bool bWin, int step) {
  if (bWin && step < 2)
    return Format("{0}\n{1}\n{2}", TextOf("TOURNA00120"), TextOf("TOURNA00121"), TextOf("TOURNA00126"));
  if (bWin) return TextOf("TOURNA00119", {TournamentTexts::HowFar(step, "UI00344")});
  if (step < 3) return Format("{0}\n{1}", TextOf("TOURNA00125"), TextOf("TOURNA00126"));
  return TextOf("TOURNA00217", {step});
}
