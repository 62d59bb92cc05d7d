#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "app/MainPlayer.h"
#include "app/open/ItemWindows.h"
#include "framework/windows/NamedWindows.h"
#include "ui/widgets/UIItem.h"
#include "ui/widgets/UIRewardObj.h"

// Wherever an item is seen, a tap tells about it.
TEST(Items, TellAboutThemselves) {
  MainPlayer player({"WinItemInfo"}, {{"window/WinItemInfo.xml", "<WinItemInfo use='window/item-info'/>"}});
  const MasterData_Item* item = MasterTable_Item::GetData(1013);
  const auto tellsAboutIt = [&](const char* name) {
    player.Step(3);
    player.Press(name);
    player.Step(3);
    const WinBase* info = NamedWindows::Find("WinItemInfo");
    const auto told = info ? std::dynamic_pointer_cast<WinItemInfoOpenParam>(info->openArgs()) : nullptr;
    NamedWindows::PressClose("WinItemInfo");
    player.Find(name).Destroy();
    return told && told->dataItem == item;
  };
  player.Place("<UIRewardObj name='Reward' use='widget/reward'/>")
      .Get<UIRewardObj>()
      ->SetData(MasterData_Reward::ObjectType::Item, item->PID, 3, false, false);
  EXPECT_TRUE(tellsAboutIt("Reward"));

  const auto place = [&](const std::string& type, const std::string& looks) -> SceneObject& {
    SceneObject& cell = player.Place("<" + type + " name='" + type +
                                     "' rect='center 0 0 120 140'><UIObjectInstanceMaker as='itemMaker' " +
                                     "rect='fill' template='widget/" + looks + "'/></" + type + ">");
    UIScrollCell::ValidateRaycastTarget(cell);
    cell.Get<UIScrollCell>()->OnCreated();
    return cell;
  };
  place("UIItemSimpleScrollCell", "item-amount").Get<UIItemSimpleScrollCell>()->SetData(item, 5);
  EXPECT_TRUE(tellsAboutIt("UIItemSimpleScrollCell"));
  place("UIItemStandardScrollCell", "item-named").Get<UIItemStandardScrollCell>()->SetData(item, 5);
  EXPECT_TRUE(tellsAboutIt("UIItemStandardScrollCell"));
}
