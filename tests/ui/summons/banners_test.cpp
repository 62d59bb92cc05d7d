#include <gtest/gtest.h>

#include "platform/draw/Image.h"
#include "support/GamePlayer.h"
#include "ui/summons/UISummonGachaImage.h"

TEST(SummonBanner, IsChosenByNameAndTintedAsAWhole) {
  GamePlayer player({{"banner/sun.xml", "<UISummonGachaImage name='Sun'><Image name='Disc'/></UISummonGachaImage>"},
                     {"banner/moon.xml", "<UISummonGachaImage name='Moon'><Image name='Disc'/></UISummonGachaImage>"},
                     {"banner/all.xml",
                      "<SceneObjectCollectionData><objectDataList key='1' path='banner/sun'/>"
                      "<objectDataList key='2' path='banner/moon'/></SceneObjectCollectionData>"}});
  auto& maker = *player.Place("<UISummonGachaImageMaker name='Place' rect='fill' collection='banner/all'/>")
                     .Get<UISummonGachaImageMaker>();
  maker.SetColor({1, 0, 0, 1});  // nothing yet
  maker.SetSprite("sun");
  maker.SetSprite("moon");
  maker.SetColor({1, 0, 0, 1});
  EXPECT_FALSE(player.Sees("sun"));
  EXPECT_EQ(player.Get<Image>("moon/Disc").GetColor().g, 0);
}
