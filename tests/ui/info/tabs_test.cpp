#include <gmock/gmock.h>

#include "platform/draw/Canvas.h"
#include "platform/ui/Toggle.h"
#include "support/Player.h"
#include "ui/info/UICardInfo_Tabs.h"
#include "util/Format.h"

using testing::ElementsAre;

// They overlap towards the middle, and the chosen one lies above all others.
TEST(CardInfoTabs, LieAboveEachOther) {
  const auto orders = [](int count, int chosen) {
    Player player;
    std::string tabs;
    for (int i = 0; i < count; ++i)
      tabs += Format(
          "<UICardInfo_TabButton name='Tab{0}' toggle='@Tab{0}' canvasSortOrder='@Tab{0}'><add.Toggle/>"
          "<add.UISubCanvasSortOrder canvas='@Tab{0}'/><add.Canvas/></UICardInfo_TabButton>",
          i);
    SceneObject& list =
        player.Place("<UICardInfo_TabButtonList><add.ToggleGroup/>" + tabs + "</UICardInfo_TabButtonList>");
    list.Get<UICardInfo_TabButtonList>()->OnCreated();
    const int below = player.Get<Canvas>("Tab0").SortOrder() - 1;
    player.Get<Toggle>("Tab" + std::to_string(chosen)).SetOn(true);
    std::vector<int> found;
    for (int i = 0; i < count; ++i) found.push_back(player.Get<Canvas>("Tab" + std::to_string(i)).SortOrder() - below);
    return found;
  };
  EXPECT_THAT(orders(2, 0), ElementsAre(2, 2));
  EXPECT_THAT(orders(3, 0), ElementsAre(3, 2, 1));
  EXPECT_THAT(orders(4, 3), ElementsAre(1, 2, 3, 4));
  EXPECT_THAT(orders(5, 0), ElementsAre(5, 2, 3, 2, 1));
}
