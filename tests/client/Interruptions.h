#pragma once

#include <gtest/gtest.h>

#include <set>

#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/WindowManager.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

// Asks somebody a question over each step of his lessons, once. He must be able to answer it: with a touch, and with
// the key, in turn.
class Interruptions {
 public:
  void Ask(GamePlayer& game) {
    const NavigationSystemBase* lessons = NavigationSystemBase::instance();
    if (!lessons || !lessons->isPlayingNavi() || NetIndicatorScreen::IsVisible() ||
        WindowManager::IsOpenWindow<WinMsgBox>())
      return;
    const std::pair step(lessons->currnetNaviPID(), lessons->currentNaviStep());
    if (!m_steps.insert(step).second) return;
    SCOPED_TRACE(Format("lesson {0}, step {1}", step.first, step.second));
    std::string answer;
    WinMsgBox::OpenMessage(
        {.idMsg = "COMPOSE00104",
         .buttonData = {{eMsgBoxButton::Yes, [&] { answer = "yes"; }}, {eMsgBoxButton::No, [&] { answer = "no"; }}}});
    game.Wait(0.2);
    const bool isTouched = m_steps.size() % 2;
    isTouched ? game.Press("Message/First") : game.Key(eKey::Back);
    EXPECT_EQ(answer, isTouched ? "yes" : "no");
    game.Wait(0.2);
  }
  size_t Count() const { return m_steps.size(); }

 private:
  std::set<std::pair<int, int>> m_steps;
};
