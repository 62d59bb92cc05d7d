#include <gtest/gtest.h>

#include "framework/pages/PageBase.h"
#include "framework/settings/AppData.h"
#include "framework/windows/WinBase.h"
#include "support/GamePlayer.h"

namespace {
template <class Kind>
void CheckList(AssetStore& assets, const std::string& path) {
  const auto list = assets.Load<AppDataObjectWithTypeNames>(path);
  ASSERT_TRUE(list) << path;
  list->Init();
  for (int i = 0; !list->GetPathByIndex(i).empty(); ++i) {
    const std::string entry = list->GetPathByIndex(i);
    const auto made = assets.Load<Template>(entry);
    ASSERT_TRUE(made) << path << " names " << entry;
    const Component* top = made->Root().Get<Kind>();
    EXPECT_TRUE(top && &top->Class() == list->GetTypeByPath(entry)) << entry << " is of another class than in " << path;
  }
}
}  // namespace

// Everything authored can be read, so a misspelt name doesn't wait for the player who opens its window.
TEST(Content, EveryTemplateIsWhole) {
  GamePlayer player;
  for (const std::string& file : player.assets.GetFiles().Names())
    for (const char* folder : {"page/", "window/", "overlay/", "widget/", "card/"})
      if (file.starts_with(folder) && file.ends_with(".xml")) {
        EXPECT_TRUE(player.assets.Load<Template>(file)) << file;
      }
}

TEST(Content, TheSettingsListWhatThereIs) {
  GamePlayer player;
  CheckList<PageBase>(player.assets, "config/pages");
  CheckList<WinBase>(player.assets, "config/windows");
  EXPECT_TRUE(AppData::instance());
  EXPECT_FALSE(AppData::instance()->GetStartPagePath().empty());
  EXPECT_FALSE(AppData::instance()->GetRestartPagePath().empty());
}
