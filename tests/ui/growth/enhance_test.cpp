#include <gmock/gmock.h>

#include "framework/windows/WindowManager.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/WinCardEnhance.h"

namespace {
constexpr char c_windows[] = "<objectData guid='CardEnhance' path='window/enhance' type='WinCardEnhance'/>";

class Enhancing : public testing::Test {
 protected:
  GrowingPlayer player{c_windows,
                       {{.lUID = 10, .iPID = 101},
                        {.lUID = 11, .iPID = 102},
                        {.lUID = 12, .iPID = 911},
                        {.lUID = 13, .iPID = 912},
                        {.lUID = 14, .iPID = 101, .iCurExp = 500},
                        {.lUID = 15, .iPID = 104}}};
  WinCardEnhance& page = *WindowManager::OpenWindow<WinCardEnhance>();
};
}  // namespace

TEST_F(Enhancing, Looks) {
  player.Wait(2);
  player.Look("empty");
  page.SetBaseCard(player.Card(10));
  player.Wait(1);
  player.Look("base");
  page.OnClickRecommend();
  player.Wait(1);
  player.Look("food");
}
