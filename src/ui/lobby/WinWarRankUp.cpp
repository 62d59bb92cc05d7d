#include "ui/lobby/WinWarRankUp.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/LevelUpWindows.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinWarRankUp)

namespace {
constexpr int c_gradeToReview = 4;  // whoever has come so far may tell others about the game

std::string IconOf(const MasterData_WarRank* rank) {
  return rank ? rank->iconName : std::string();
}
}  // namespace

void WinWarRankUp::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinLevelUpBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinWarRankUpOpenParam*>(args.get());
  const MasterData_WarRank* rank = opened ? opened->currRank : nullptr;
  const int before = opened ? opened->prevWarPoint : 0;
  SetConvCode(m_rankName, rank ? rank->nameString : std::string());
  SetSprite(m_rankIcon, IconOf(rank));
  SetSprite(m_currRankOnEfx, IconOf(rank));
  SetSprite(m_prevRankOnEfx, IconOf(opened ? opened->prevRank : nullptr));
  SetText(m_prevWarPoint, before);
  SetText(m_currWarPoint, opened ? opened->currWarPoint : 0);
  BehaviourEx::SetActive(m_prevWarPoint, before >= 0);
  SetActive(m_arrow, before >= 0);
  m_isAppReviewPopupShow = rank && rank->PID == c_gradeToReview;
  m_closeEvent = opened ? opened->closeEvent : Action();
}

// What follows may open the next window, so this one must be gone, and the question for a review answered.
void WinWarRankUp::Close(bool bCallByCloseAll) {
  const Action next = std::exchange(m_closeEvent, {});
  const bool isReviewWanted = std::exchange(m_isAppReviewPopupShow, false);
  WinLevelUpBase::Close(bCallByCloseAll);
  isReviewWanted ? CloudbarqueMain::OpenReviewMsgBox(next) : next();
}
