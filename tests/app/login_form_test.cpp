/*
 * Tests the login form from a refused name to an accepted one. The form starts with a guest's
 * login saved, must not show it, and replaces it with the developer's once a good name is
 * confirmed.
 */
#include <gtest/gtest.h>

#include "app/pages/UILogin.h"
#include "model/account/PlayerPrefManager.h"
#include "net/records/Common.h"
#include "platform/assets/Preferences.h"
#include "support/GamePlayer.h"

// Only developers have this form.
TEST(LoginForm, TakesANameOfThreeLettersAtLeast) {
  Preferences preferences;
  GamePlayer player({}, "<CloudbarqueMain appDataPath='config/game'/>");
  player.Wait(3);
  SceneObject& form = player.Place(R"(<UILogin name="Form" rect="center 0 0 400 200" inputID="@ID" title="@Title">
      <InputField name="ID" use="widget/input" rect="top 0 0 360 56"/>
      <Text name="Title"><add.UITextConverter/></Text>
      <Button name="Confirm" rect="bottom 0 0 200 64" onClick="OnClickLogin"><add.Image/></Button>
    </UILogin>)");
  PlayerPrefManager::SaveLastLoginData("guest", DEF_USER_TYPE_GUEST);
  std::string said;
  form.Get<UILogin>()->Open(false, [&] { said += "back"; });
  EXPECT_EQ(player.Read("Form/Title"), "Log in");
  EXPECT_FALSE(player.SeesText("guest"));  // that would be the key to an account

  // Three characters, but the dash doesn't count as a letter, so this has only two.
  player.Type("ID", "a-b");
  player.Press("Confirm");
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Message/Text"), "A name has at least 3 letters.");
  player.Press("Message/First");
  player.Wait(0.5);
  player.Type("ID", "ann");
  player.Press("Confirm");
  // The name and its type must be saved together, as the guest's type would otherwise stay with
  // it.
  std::string id;
  uint8_t type = 0;
  PlayerPrefManager::LoadLastLoginData(id, type);
  EXPECT_EQ(id, "ann");
  EXPECT_EQ(type, DEF_USER_TYPE_VT_DEVELOP);
  form.Get<UILogin>()->OnClickBack();
  EXPECT_EQ(said, "back");
}
