#include <gmock/gmock.h>

#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/records/Common.h"
#include "support/AccountPlayer.h"

using Controller = UserData_BrandNewCardPlayController;

namespace {
// Shows a card until it is touched.
class WinMakeAccountRecvCard : public WinPopupBase {
 public:
  std::shared_ptr<WinMakeAccountRecvCardOpenParam> shown;

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override {
    WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
    shown = std::dynamic_pointer_cast<WinMakeAccountRecvCardOpenParam>(args);
  }
  SCENE_FIELDS(WinPopupBase)
};
REGISTER_SCENE_CLASS(WinMakeAccountRecvCard)
}  // namespace

TEST(NewCards, AreShownOneByOneTheRarestFirst) {
  AccountPlayer player(
      {{"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100"},
       {"Card_Table.csv", "PID,cardName,rarityType,initLevelMax\n1,A,R,40\n2,B,LE,40\n3,C,SR,40\n4,D,SR,40\n5,E,C,40"}},
      {{"config/windows.xml",
        R"(<AppDataWindow>
                              <objectData guid="New" path="window/new" type="WinMakeAccountRecvCard"/>
                            </AppDataWindow>)"},
       {"window/new.xml", "<WinMakeAccountRecvCard name='New'/>"}});
  int done = 0;
  const Action onDone([&] { ++done; });
  Controller::CheckRecvBrandNewCard(onDone);
  EXPECT_EQ(std::exchange(done, 0), 1) << "there are none";

  std::vector<TReward> rewards;
  for (const int pid : {1, 4, 2, 3, 2})
    rewards.push_back({.byReward_Type = EREWARD_CARD, .iReward_PID = pid, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1});
  UserData_Account::Recv_Rpy_AttendanceReward(rewards);
  EXPECT_TRUE(Controller::IsBrandNewCard(2));
  Controller::CheckRecvBrandNewCard(onDone);
  std::vector<int> shown;
  while (const auto* window = WindowManager::GetOpenedWindow<WinMakeAccountRecvCard>()) {
    player.Wait(1);
    shown.push_back(window->shown->pidCard);
    Action(window->shown->onClose)();
    player.Wait(1);
  }
  EXPECT_THAT(shown, testing::ElementsAre(2, 3, 4, 1));
  EXPECT_EQ(done, 1);
  EXPECT_FALSE(Controller::IsExistBrandNewCard());

  // What was never shown is forgotten with the next rewards.
  UserData_Account::Recv_Rpy_AttendanceReward(
      {{.byReward_Type = EREWARD_CARD, .iReward_PID = 5, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1}});
  EXPECT_TRUE(Controller::IsExistBrandNewCard());
  UserData_Account::Recv_Rpy_AttendanceReward({});
  EXPECT_FALSE(Controller::IsExistBrandNewCard());
}
