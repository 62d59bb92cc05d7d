/*
 * Checks images that get their picture by name or by key from a collection, and what becomes of
 * them when the language changes. A test places a piece of XML, calls the image or its helper, and
 * compares the text that Shown makes of the result. A picture that isn't found gives false and an
 * image that shows nothing, while its key is what carries it from one language to the next. The
 * language is shared through UIManager, so tests that depend on it set it first. Icon rows and
 * masks are checked at the end.
 */
#include <gtest/gtest.h>

#include "framework/lists/RectMask2DEx.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/pictures/ImageEx.h"
#include "framework/pictures/UIImageSwitcher.h"
#include "framework/windows/UIManager.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

namespace {
// Pictures for three languages: coins and stars for English, for Japanese a lock in the star's place, for Korean only
// gems under the coin's number. Nothing for German.
class KeyedImageTest : public testing::Test {
 protected:
  // Finds the first T in what was placed, inactive objects included. The result is dereferenced
  // unchecked, so the XML has to contain one.
  template <class T = ImageEx>
  T& Place(const std::string& xml) {
    return *player.Place(xml).FindInChildren<T>(eInactive::Include);
  }
  // An image without a picture is disabled while its object stays active, so the enabled flag is
  // what decides here.
  static std::string Shown(const Image& image) { return image.IsEnabled() ? image.GetSprite()->Name() : "nothing"; }
  // A texture is named by its path, so just the stem is compared: "ui/clouds.png" reads as
  // "clouds".
  static std::string Shown(const RawImage& image) {
    return image.IsEnabled() ? std::filesystem::path(image.GetTexture()->Name()).stem().string() : "nothing";
  }

  // The gaps matter. Key 5 has no sprite, keys 2 and 3 share the star, key 9 exists in Japanese
  // alone, and the large key 2 leads to a picture that can't be loaded. Japanese takes key 1 from
  // its base, c/en. Korean is listed twice, to show which entry counts.
  GamePlayer player{{
      {"page/start.xml", "<PageBase/>"},
      {"c/en.xml", R"(<SpriteCollectionData><objectDataList key="1" sprite="ui/icon-coin"/><objectDataList key="5"/>
        <objectDataList key="2" sprite="ui/icon-star"/><objectDataList key="3" sprite="ui/icon-star"/>
      </SpriteCollectionData>)"},
      {"c/jp.xml", R"(<LocalizeSpriteOverrideCollectionData baseCollection="c/en">
        <objectDataList key="2" sprite="ui/icon-lock"/><objectDataList key="9" sprite="ui/icon-gem"/>
      </LocalizeSpriteOverrideCollectionData>)"},
      {"c/kr.xml", "<SpriteCollectionData><objectDataList key='1' sprite='ui/icon-gem'/></SpriteCollectionData>"},
      {"c/large.xml", R"(<TextureCollectionData><objectDataList key="1" path="ui/moon"/>
        <objectDataList key="2" path="ui/none"/><objectDataList key="3" path="ui/clouds.png"/></TextureCollectionData>)"},
      {"c/all.xml", R"(<LocalizeImageCollectionDataGroup><convertData sysLangType="English" path="c/en"/>
        <convertData sysLangType="Japanese" path="c/jp"/><convertData sysLangType="Korean" path="c/kr"/>
        <convertData sysLangType="Korean" path="c/en"/></LocalizeImageCollectionDataGroup>)"},
  }};
};
}  // namespace

TEST_F(KeyedImageTest, ShowsWhatItIsToldByNameOrKey) {
  ImageEx& image = Place("<ImageEx collection='c/en' sprite='ui/icon-star' rect='center 0 0 8 8'/>");
  EXPECT_TRUE(image.SetSprite("icon-coin"));
  EXPECT_EQ(Shown(image), "icon-coin");
  // Without a fixed size the image takes on the size of its sprite, whatever its rect said before.
  EXPECT_EQ(image.GetTransform().Size(), image.GetSprite()->Size());
  // The gem is not in c/en. The call fails and also clears the coin that was shown.
  EXPECT_FALSE(image.SetSprite("icon-gem"));
  EXPECT_EQ(Shown(image), "nothing");
  EXPECT_TRUE(image.activeSelf());
  EXPECT_TRUE(image.SetSprite(2));
  EXPECT_EQ(Shown(image), "icon-star");
  EXPECT_FALSE(image.SetSprite(3)) << "the name was taken";
  EXPECT_FALSE(image.SetSprite(""));
  // Given directly, a sprite is shown without a lookup. GetKey then goes the other way and finds
  // the coin under 1, or -1 for no picture.
  image.SetSprite(player.assets.Load<Sprite>("ui/icon-coin"));
  EXPECT_EQ(image.GetKey(image.GetSprite().get()), 1);
  EXPECT_EQ(image.GetKey(nullptr), -1);
  image.SetEmpty();
  EXPECT_EQ(Shown(image), "nothing");
  // Without a collection there is nothing to look in, so a key can't be found.
  EXPECT_FALSE(Place("<ImageEx/>").SetSprite(1));
}

TEST_F(KeyedImageTest, LargePicturesAreLoadedWhenTheyAreShown) {
  auto& image = Place<RawImageEx>("<RawImageEx collection='c/large' rect='center 0 0 8 8'/>");
  EXPECT_TRUE(image.SetTexture("moon"));
  EXPECT_EQ(Shown(image), "moon");
  // Unlike the sprite image above, this one keeps the size of its rect.
  EXPECT_EQ(image.GetTransform().Size(), (Vec2{8, 8}));
  // The key is listed, but the picture behind it doesn't load, and the call says so.
  EXPECT_FALSE(image.SetTexture(2));
  EXPECT_TRUE(image.SetTexture(3));
  EXPECT_EQ(image.GetKey(image.GetTexture().get()), 3);
}

// The fixed side is set and the other follows the picture's proportions. A picture of 50 by 80 at
// width 100 gets the height 80 * 100 / 50 = 160, one of 300 by 200 at height 64 the width 300 * 64
// / 200 = 96. A maximum cuts the derived side alone, to 120 or 90, and gives up the proportions.
// Without fixedSize the picture's own size stays.
TEST_F(KeyedImageTest, AFixedSideGivesTheOther) {
  struct Case {
    const char* settings;
    Vec2 picture, size;
  };
  for (const Case& test :
       {Case{"fixedSizeType='FixedWidth' fixedSize='100'", {50, 80}, {100, 160}},
        Case{"fixedSizeType='FixedWidth' fixedSize='100' fixedSizeMaxHeight='120'", {50, 80}, {100, 120}},
        Case{"fixedSizeType='FixedHeight' fixedSize='64'", {300, 200}, {96, 64}},
        Case{"fixedSizeType='FixedHeight' fixedSize='64' fixedSizeMaxWidth='90'", {300, 200}, {90, 64}},
        Case{"fixedSizeType='FixedHeight'", {300, 200}, {300, 200}}, Case{"", {300, 200}, {300, 200}}}) {
    const auto texture =
        std::make_shared<Texture>(Picture(static_cast<int>(test.picture.x), static_cast<int>(test.picture.y)));
    ImageEx& image = Place(Format("<ImageEx {0} rect='center 0 0 8 8'/>", test.settings));
    image.SetSprite(std::make_shared<Sprite>("new", texture));
    EXPECT_EQ(image.GetTransform().Size(), test.size) << test.settings;
    // Axis 0 is the width, so a layout asks for the same width that the rect was given.
    EXPECT_EQ(image.PreferredSize(0), test.size.x) << test.settings;
  }
  // Starting from an empty rect, the picture's own size is expected in spite of the fixed width.
  ImageEx& flat = Place("<ImageEx fixedSizeType='FixedWidth' fixedSize='100' rect='center 0 0 0 0'/>");
  flat.SetSprite(player.assets.Load<Sprite>("ui/icon-coin"));
  EXPECT_EQ(flat.GetTransform().Size(), flat.GetSprite()->Size());
}

TEST_F(KeyedImageTest, FollowsTheLanguageByItsKey) {
  UIManager::OnLanguageChanged(SystemLanguage::English);
  ImageEx &star = Place("<ImageEx collection='c/all' sprite='ui/icon-star'/>"),
          &coin = Place("<ImageEx collection='c/all'/>"), &empty = Place("<ImageEx collection='c/all'/>");
  coin.SetSprite(1);
  empty.SetEmpty();
  // Switches the language first and then reads all three, in the order star, coin, empty.
  const auto shown = [&](SystemLanguage language) {
    UIManager::OnLanguageChanged(language);
    return Shown(star) + " " + Shown(coin) + " " + Shown(empty);
  };
  // The star has key 2, which Japanese overrides with the lock. Key 1 comes from the base
  // collection and stays the coin.
  EXPECT_EQ(shown(SystemLanguage::Japanese), "icon-lock icon-coin nothing");
  EXPECT_FALSE(coin.SetSprite(9)) << "only what the other language has can look different";
  // The failed call has emptied the image, so the coin is set again before the next language.
  coin.SetSprite(1);
  ObjectCollectionManager::Reuse();  // as a page change does once the page is awake
  // Korean has no key 2, so the star vanishes. The first of the two Korean entries counts: the
  // second, c/en, would have shown the star.
  EXPECT_EQ(shown(SystemLanguage::Korean), "nothing icon-gem nothing");
  // The star comes back although nothing was shown in between, so its key outlasts a language that
  // lacks it.
  EXPECT_EQ(shown(SystemLanguage::English), "icon-star icon-coin nothing");
  // German has no entry, and the images keep what they showed before.
  EXPECT_EQ(shown(SystemLanguage::German), "icon-star icon-coin nothing");
  // In German there is no collection to look in, so even key 1 fails. The others still have their
  // keys and follow to Japanese.
  EXPECT_FALSE(empty.SetSprite(1));
  EXPECT_EQ(shown(SystemLanguage::Japanese), "icon-lock icon-coin nothing");
}

// Three converters, three ways: the first swaps the collection and keeps the key, the second sets
// a sprite and the third a texture. None of the images has to know about languages.
TEST_F(KeyedImageTest, OneImageCanHaveALanguageOfItsOwn) {
  UIManager::OnLanguageChanged(SystemLanguage::English);
  SceneObject& all = player.Place(R"(<Object>
    <ImageEx name="Keyed" collection="c/en" sprite="ui/icon-coin"/><Image name="Plain"/><RawImage name="Large"/>
    <UILocalizeImageCollectionConverter targetImage="@Keyed">
      <convertData sysLangType="Korean" path="c/kr"/><convertData sysLangType="Japanese" path="c/large"/>
    </UILocalizeImageCollectionConverter>
    <UILocalizeImageConverter targetImage="@Plain"><convertData sysLangType="English" sprite="ui/icon-lock"/>
      <convertData sysLangType="Korean" sprite="ui/icon-gem"/><convertData sysLangType="Japanese"/></UILocalizeImageConverter>
    <UILocalizeRawImageConverter targetImage="@Large"><convertData sysLangType="English" path="ui/moon"/>
      <convertData sysLangType="Korean" path="ui/clouds"/></UILocalizeRawImageConverter></Object>)");
  const auto shown = [&] {
    return Shown(*all.FindChild("Keyed")->Get<Image>()) + " " + Shown(*all.FindChild("Plain")->Get<Image>()) + " " +
           Shown(*all.FindChild("Large")->Get<RawImage>());
  };
  // The first converter has no English entry, so "Keyed" stays with its own collection and shows
  // the coin.
  EXPECT_EQ(shown(), "icon-coin icon-lock moon");
  UIManager::OnLanguageChanged(SystemLanguage::Korean);
  EXPECT_EQ(shown(), "icon-gem icon-gem clouds");
  UIManager::OnLanguageChanged(SystemLanguage::Japanese);
  // Nothing changes, for three reasons: c/large holds textures and not sprites, the entry for
  // "Plain" names no sprite, and "Large" has no Japanese entry.
  EXPECT_EQ(shown(), "icon-gem icon-gem clouds");
}

// The image itself has no collection. The switcher looks the picture up and turns the image off
// for key 7, which is missing, and on again for key 1.
TEST_F(KeyedImageTest, ASwitchChangesAPlainImage) {
  auto& switcher =
      Place<UIImageSwitcher>("<UIImageSwitcher spriteCollection='c/en' image='@I'><Image name='I'/></UIImageSwitcher>");
  const Image& image = player.Get<Image>("I");
  switcher.SetSprite("icon-star");
  EXPECT_EQ(Shown(image), "icon-star");
  switcher.SetSprite(7);
  EXPECT_EQ(Shown(image), "nothing");
  switcher.SetSprite(1);
  EXPECT_EQ(Shown(image), "icon-coin");
}

TEST_F(KeyedImageTest, ProgressLightsTheFirstIcons) {
  // {0} is the field that takes the icon, {1} a number that keeps the names of its two objects
  // apart.
  constexpr const char* star = R"(<UIImageProgressIcon as="{0}" objON="@On{1}" objOFF="@Off{1}"><Object name="On{1}"/>
    <Object name="Off{1}"/></UIImageProgressIcon>)";
  // Writes one character per icon: '*' for lit, '.' for unlit, and '?' if both or neither of its
  // objects are on, which no expected text contains.
  const auto lit = [](const BehaviourEx& row) {
    std::string text;
    for (const auto* icon : row.Owner().FindAllInChildren<UIImageProgressIcon>()) {
      const bool on = icon->Owner().Child(0).IsActiveSelf(), off = icon->Owner().Child(1).IsActiveSelf();
      text += on == off ? '?' : on ? '*' : '.';
    }
    return text;
  };
  auto& row =
      Place<UIImageProgress>("<UIImageProgress count='5'>" + Format(star, "m_template", 0) + "</UIImageProgress>");
  EXPECT_EQ(lit(row), ".....");
  row.SetProgress(0.5f);
  // Half of five icons is 2.5, and the icon that is only half reached stays dark.
  EXPECT_EQ(lit(row), "**...");
  // Values beyond the row are cut to its ends: 7 lights all five, -1 none.
  row.SetProgress(7);
  EXPECT_EQ(lit(row), "*****");
  row.SetProgress(-1);
  EXPECT_EQ(lit(row), ".....");
  auto& rank =
      Place<UIStageClearRank>("<UIStageClearRank active='false'>" + Format(star, "m_starList", 1) +
                              Format(star, "m_starList", 2) + Format(star, "m_starList", 3) + "</UIStageClearRank>");
  // Set while the object is still inactive, and it has to show once it is active. The whole number
  // 2 lights two of the three stars, while 0.4 below is a share: 0.4 * 3 = 1.2 lights one.
  rank.SetProgress(2);
  rank.SetActive(true);
  EXPECT_EQ(lit(rank), "**.");
  rank.SetProgress(0.4f);
  EXPECT_EQ(lit(rank), "*..");
}

// The mask takes the alpha of its image down to 0 and leaves the red as it is, unless
// isShowMaskGraphic is set.
TEST_F(KeyedImageTest, AMaskIsNotSeenItself) {
  const std::string hidden = "<Image color='#FF0000'><add.RectMask2DEx/></Image>",
                    shown = "<Image color='#FF0000'><add.RectMask2DEx isShowMaskGraphic='true'/></Image>";
  EXPECT_EQ(Place<Image>(hidden).GetColor(), (Color{1, 0, 0, 0}));
  EXPECT_EQ(Place<Image>(shown).GetColor(), (Color{1, 0, 0, 1}));
}
