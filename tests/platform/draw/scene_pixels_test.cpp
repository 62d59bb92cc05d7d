/*
 * Draws whole scenes into a tiny window and compares the pixels with what templates, components
 * and cameras ask for. Show fills the painter's lists from the scene, draws them and keeps the
 * window's content, from which At then reads. Assets don't come from files: the fixture paints a
 * framed and a half transparent picture itself. Between two calls of Show the tests change
 * objects, cameras or the window, and one test compares the pixels with the hits at the same
 * points.
 */
#include <random>

#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Hits.h"
#include "platform/draw/Image.h"
#include "platform/draw/Masks.h"
#include "platform/draw/PixelFixture.h"
#include "platform/draw/SceneFixture.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/SceneRenderer.h"
#include "platform/draw/Sprite.h"

namespace {
// What the player sees of templates on a tiny screen.
class ScenePixelsTest : public SceneFixture, protected PixelWindow {
 protected:
  // The scene's screen gets the size of the window, so that canvas units, screen points and pixels
  // agree.
  ScenePixelsTest() : SceneFixture({c_width, c_height}) {}
  // A fatal assertion can't stand in a constructor. Failing here keeps the test's body from using
  // a renderer that couldn't be opened.
  void SetUp() override { ASSERT_TRUE(renderer); }

  // "frame": 12 × 12 pixels, red corners, green edges and a blue middle that ends in a white column, each 4 wide.
  // "half": opaque on the left, nothing on the right.
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view name) override {
    // Any name but "half" gives the frame. The kind decides whether the texture or a sprite around
    // it is returned; as the pointer is untyped, callers have to cast it to the type that belongs
    // to the kind they asked for.
    Picture pixels(12, 12);
    for (int y = 0; y < 12; ++y)
      for (int x = 0; x < 12; ++x) {
        const bool isSide = x < 4 || x >= 8, isEnd = y < 4 || y >= 8;
        pixels.At(x, y) = isSide && isEnd ? c_red : isSide || isEnd ? c_green : x == 7 ? c_white : c_blue;
        if (name == "half") pixels.At(x, y) = x < 6 ? c_white : Pixel{};
      }
    const auto texture = std::make_shared<Texture>(std::move(pixels), eFilter::Point);
    if (kind == Texture::c_assetKind) return texture;
    // The border is 4 on all sides, as wide as the corners, so slicing leaves the middle 4 × 4
    // pixels to be stretched or repeated.
    return std::make_shared<Sprite>(std::string(name), texture, Rect{{0, 0}, {12, 12}}, Insets{4, 4, 4, 4});
  }

  void Show() {
    painter.FillLists();
    painter.Draw(*renderer);
    // Takes over what was just drawn; without it At would still read the frame before.
    Keep();
  }
  SceneObject& Show(const std::string& xml) {
    SceneObject& placed = Place(xml);
    Show();
    return placed;
  }

  // One painter serves all frames of a test, so anything stale that it carried over would show.
  ScenePainter painter;
};
}  // namespace

TEST_F(ScenePixelsTest, ASpriteFillsItsRectangleInManyWays) {
  struct Spot {
    int x, y;
    Pixel color;
  };
  // Sliced to 48 wide, the middle stretches from 4 to 40, so each of its columns is 10 wide and
  // the white one covers 34 to 43. In a rectangle of 4 × 6 the borders shrink to half of each side
  // and meet. Tiles begin at 4, 8 and 12, and the third is cut off at 14 before its white column.
  // A dial of 0.375 runs 135° clockwise from the top, to the diagonal at the lower right.
  const struct {
    const char* image;
    std::vector<Spot> spots;
  } cases[] = {
      {"rect='bottom-left 0 0 48 40'",
       {{3, 3, c_red},
        {4, 3, c_green},
        {3, 36, c_red},
        {3, 35, c_green},
        {4, 4, c_blue},
        {43, 35, c_white},
        {44, 36, c_red},
        {47, 4, c_green},
        {48, 4, c_black}}},
      {"rect='bottom-left 0 0 4 6'", {{0, 0, c_red}, {3, 5, c_red}, {4, 5, c_black}}},  // no room but for the border
      {"type='Simple' rect='bottom-left 0 0 48 48'", {{15, 15, c_red}, {16, 15, c_green}, {16, 16, c_blue}}},
      {"type='Tiled' rect='bottom-left 0 0 18 16'",  // 10 × 8 to fill with 4 × 4
       {{3, 3, c_red},
        {4, 4, c_blue},
        {7, 4, c_white},
        {8, 4, c_blue},
        {11, 11, c_white},
        {13, 11, c_blue},
        {14, 11, c_green},
        {13, 12, c_green}}},
      {"type='Dial' fillAmount='0.375' rect='bottom-left 0 0 48 48'",
       {{26, 44, c_green}, {22, 44, c_black}, {42, 3, c_black}, {45, 6, c_red}, {38, 7, c_black}, {20, 20, c_black}}},
      {"type='Dial' fillAmount='1' rect='bottom-left 0 0 48 48'",
       {{22, 46, c_green}, {1, 1, c_red}, {46, 46, c_red}, {24, 24, c_blue}}},
  };
  for (const auto& one : cases) {
    SceneObject& image = Show("<Image sprite='frame' " + std::string(one.image) + "/>");
    for (const Spot& spot : one.spots)
      EXPECT_EQ(At(spot.x, spot.y), spot.color) << one.image << spot.x << ' ' << spot.y;
    // The next image must not be drawn over this one.
    image.DestroyNow();
  }
}

TEST_F(ScenePixelsTest, LightIsAddedToWhatLiesBehind) {
  Show("<Image rect='fill' color='#204060'/>");
  for (const char* glow : {"<Image rect='fill' isLight='true' color='#40404080'/>",
                           "<SpriteRenderer rect='fill' sprite='half' isLight='true' color='#40404080'/>"}) {
    SceneObject& light = Show(glow);
    // 0x40 at about half strength adds 0x20 to each channel: 20 40 60 becomes 40 60 80. The point
    // is in the left half, where the sprite is opaque.
    EXPECT_TRUE(Near(At(8, 24), {0x40, 0x60, 0x80, 255})) << glow;
    light.DestroyNow();
  }
}

TEST_F(ScenePixelsTest, TheHandOfADialHasASoftEdge) {
  for (const char* scale : {"1 1 1", "3 3 1"}) {
    SceneObject& dial = Show("<Image type='Dial' fillAmount='0.2' pivot='0 0' scale='" + std::string(scale) +
                             "' rect='bottom-left 0 0 16 16'/>");
    // Counts pixels that are neither black nor full. The outer edges lie on whole pixels, so these
    // come from the hand, which ends 72° from the top and crosses the right half of the dial.
    int soft = 0;
    for (int x = 0; x < 48; ++x)
      for (int y = 0; y < 48; ++y) soft += At(x, y).r > 0 && At(x, y).r < 255;
    // About one for each column that the hand crosses, or two.
    const int columns = *scale == '1' ? 8 : 24;
    EXPECT_GE(soft, columns / 2);
    EXPECT_LE(soft, 2 * columns);
    dial.DestroyNow();
  }
}

TEST_F(ScenePixelsTest, EveryChangeIsSeenInTheNextFrame) {
  SceneObject& root = Show(R"(<CanvasGroup rect="fill">
    <RectMask rect="bottom-left 0 0 48 48"><Image sprite="frame" type="Simple" rect="bottom-left 0 0 48 48"/></RectMask>
  </CanvasGroup>)");
  // These references stay valid through all changes, as nothing in the test destroys the objects.
  Image& image = *root.FindInChildren<Image>();
  Transform& place = image.GetTransform();
  Material blue(eMaterial::Gradient);
  blue.SetColor("_Color2", {0, 0, 1});
  // The changes add up and their order matters: the colour is set on the material given just
  // before, and hiding the image comes last, as nothing could be seen to change after it.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"sprite", [&] { image.SetSprite(std::static_pointer_cast<Sprite>(LoadAsset("sprite", "half"))); }},
      {"type", [&] { image.SetType(eImageType::Tiled); }},
      {"amount",
       [&] {
         image.SetFillAmount(0.8f);
         image.SetType(eImageType::Dial);
       }},
      {"material", [&] { image.EditMaterial() = blue; }},
      {"material's colour", [&] { image.EditMaterial().SetColor("_Color", {1, 0, 0}); }},
      {"tint", [&] { image.SetColor({0, 1, 0.5f}); }},
      {"size", [&] { place.SetSize({40, 40}); }},
      {"pivot", [&] { place.SetPivot({0, 0}); }},
      {"position", [&] { place.SetAnchoredPosition({5, 5}); }},
      {"rotation", [&] { place.SetLocalEuler({0, 0, 20}); }},
      {"mask", [&] { root.Child(0).GetTransform().SetSize({20, 20}); }},
      {"group", [&] { root.Get<CanvasGroup>()->SetAlpha(0.5f); }},
      {"camera", [&] { camera.SetOrthographicSize(7); }},
      {"enabled", [&] { image.SetEnabled(false); }},
  };
  for (const auto& [name, change] : changes) {
    // Show is called once without a change and has to give the same picture; only then is a
    // difference after the change owed to the change. Comparing the encoded files compares all
    // pixels at once.
    const Picture before = picture;
    Show();
    EXPECT_TRUE(before.EncodePng() == picture.EncodePng()) << "without " << name;
    change();
    Show();
    EXPECT_FALSE(before.EncodePng() == picture.EncodePng()) << name;
  }
}

TEST_F(ScenePixelsTest, GroupsFadeWhatIsOnCanvasesAndMasksCutIt) {
  Show(R"(<CanvasGroup alpha="0.5" rect="fill">
    <RectMask rect="bottom-left 0 0 32 48">
      <Image rect="bottom-fill 0 -32 0 8"/>
      <RectMask rect="fill 8 0 0 0">
        <Canvas overrideSorting="true" sortOrder="9" rect="bottom-fill -8 -32 16 8">
          <CanvasGroup alpha="0.5" rect="fill"><Image rect="fill"/></CanvasGroup>
        </Canvas>
        <SpriteRenderer sprite="half" rect="bottom-fill -8 -32 24 8" color="#00FF00"/>
      </RectMask>
      <PictureMask Image.sprite="half" Image.type="Simple" Image.color="#FFFFFF00" showPicture="false" rect="fill">
        <Image color="#FF0000" rect="bottom-fill 0 -32 32 8"/>
      </PictureMask>
    </RectMask>
  </CanvasGroup>)");
  // The outer group's 0.5 gives half, and a second 0.5 inside the canvas gives a quarter.
  const Pixel half{128, 128, 128, 255}, quarter{64, 64, 64, 255}, halfRed{128, 0, 0, 255};
  // The canvas has an order of its own and is still cut at x = 8 by the inner mask. The
  // SpriteRenderer obeys neither masks nor groups: it is full green at x = 4, and ends at 32
  // because its picture is empty from there on. The picture mask lets through its left half, up to
  // 16, although its own colour is fully transparent.
  const struct {
    int x, y;
    Pixel color;
  } spots[] = {{4, 4, half},      {40, 4, c_black},  {4, 20, c_black},  {12, 20, quarter},
               {40, 20, c_black}, {4, 28, c_green},  {31, 28, c_green}, {40, 28, c_black},
               {12, 36, halfRed}, {20, 36, c_black}, {40, 36, c_black}};
  for (const auto& spot : spots) EXPECT_TRUE(Near(At(spot.x, spot.y), spot.color)) << spot.x << ' ' << spot.y;
}

TEST_F(ScenePixelsTest, CamerasDrawOverOneAnother) {
  Camera& far = SceneObject::Create("far").Add<Camera>();
  far.SetBackground({1, 0, 0});
  far.GetTransform().SetLocalPosition({0, 0, -10});
  SceneObject& board = Show("<SpriteRenderer sprite='half' color='#0000FF' rect='bottom-left 0 0 400 400'/>");
  // Off the canvas the sprite stands in the world, 15 units in front of the far camera, which
  // draws first; the fixture's camera then puts the green bar on top.
  board.SetParent(nullptr);
  board.GetTransform().SetLocalPosition({0, 0, 5});
  Show("<Image color='#00FF00' rect='bottom-fill 0 0 0 10'/>");
  EXPECT_EQ(At(10, 5), c_green);
  EXPECT_EQ(At(10, 20), c_blue);
  EXPECT_EQ(At(50, 20), c_red);
  // The far plane at 12 now lies before the board at 15, so the background is seen in its place.
  far.SetNearAndFar(1, 12);
  Show();
  EXPECT_EQ(At(10, 20), c_red);
  // A greater depth is drawn later, so this camera's background now covers the bar.
  far.SetDepth(11);
  Show();
  EXPECT_EQ(At(10, 5), c_red);
  camera.SetEnabled(false);
  // With one camera left, a half transparent background mixes with the black of the empty window.
  far.SetBackground({1, 0, 0, 0.5f});
  Show();
  EXPECT_TRUE(Near(At(10, 5), {128, 0, 0, 255})) << "black lies behind the first";
  far.SetEnabled(false);
  Show();
  EXPECT_EQ(At(10, 5), c_black) << "nobody looks";
}

TEST_F(ScenePixelsTest, AFingerTouchesWhatThePlayerSees) {
  // A fixed seed and plain remainders give the same scenes on all platforms, which the
  // distributions of the standard library don't promise.
  std::minstd_rand random(7);
  const auto pick = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
  const auto place = [&](SceneObject& object, int least) {
    Transform& transform = object.GetTransform();
    transform.SetPivot({0, 0});
    transform.SetAnchors({0, 0}, {0, 0});
    // Braced lists are evaluated from left to right, so the order in which the numbers are drawn
    // is fixed as well.
    transform.SetAnchoredPosition({static_cast<float>(pick(24) - 9), static_cast<float>(pick(18) - 7)});
    transform.SetSize({static_cast<float>(least + pick(40)), static_cast<float>(least + pick(30))});
  };
  for (int round = 0; round < 60; ++round) {
    // The root has no graphic, so it is never hit and its name never has to be read as a number.
    std::vector<SceneObject*> objects{&SceneObject::Create("scene", &canvas.Owner())};
    for (int i = 1; i < 32; ++i) {
      // The parent is any object made before, which gives trees of varying depth.
      SceneObject& object = SceneObject::Create(std::to_string(i), objects[static_cast<size_t>(pick(i))]);
      objects.push_back(&object);
      // Kinds 0 to 2 are masks, 2 to 4 canvases, and all from 2 on have an image; 2 is thus all
      // three at once. A kind of 5 may be inactive, together with what hangs below it.
      const int kind = pick(8);
      place(object, kind < 3 ? 12 : 4);
      if (kind < 3) object.Add<RectMask>();
      if (kind > 1 && kind < 5) {
        Canvas& inner = object.Add<Canvas>();
        inner.SetOverrideSorting(pick(2));
        inner.SetSortOrder(pick(5) - 2);
      }
      if (kind == 5) object.SetActive(pick(2));
      if (kind > 1) {
        Image& image = object.Add<Image>();
        // Red carries the object's number: 8 times at most 31 is 248 and fits a byte, and dividing
        // by 8 gives it back. The colours are opaque, so a pixel shows just the topmost image, and
        // 0 means that there is none.
        image.SetColor({static_cast<float>(i) * 8 / 255, static_cast<float>(kind) / 8, 1});
      }
    }
    Show();
    for (int y = 1; y < c_height; y += 6) {
      for (int x = 1; x < c_width; x += 6) {
        // Asks at the middle of the pixel, where it is also decided whether a rectangle covers it.
        const std::vector<Hit> hits = HitsAt({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
        const int touched = hits.empty() ? 0 : std::stoi(hits.front().graphic->Owner().Name());
        EXPECT_EQ(touched, At(x, y).r / 8) << "round " << round << " at " << x << ' ' << y;
      }
    }
    objects.front()->DestroyNow();
  }
}

TEST_F(ScenePixelsTest, ThingsInTheWorldHaveTheSizeOfTheirPictures) {
  Camera& eye = SceneObject::Create("eye").Add<Camera>();
  eye.SetOrthographic(true);
  // Half the height in units equals half the height in pixels, which makes the two the same.
  eye.SetOrthographicSize(c_height / 2);  // a unit is a pixel
  eye.GetTransform().SetLocalPosition({0, 0, -10});
  SceneObject& floor = SceneObject::Create("floor");
  floor.Add<QuadRenderer>().SetTexture(std::static_pointer_cast<Texture>(LoadAsset(Texture::c_assetKind, "frame")));
  SceneObject& token = SceneObject::Create("token");
  token.Add<SpriteRenderer>().SetSprite(std::static_pointer_cast<Sprite>(LoadAsset(Sprite::c_assetKind, "frame")));
  token.GetTransform().SetLocalPosition({20, 10, 0});
  Show();
  // The objects are 12 wide around their middles, so they reach from 6 before to 5 behind it; the
  // token's (20, 10) moves it from (32, 24) to (52, 34).
  for (const auto& [x, y] : {std::pair(32, 24), {52, 34}}) {
    EXPECT_EQ(At(x, y), c_blue);
    EXPECT_EQ(At(x - 6, y - 6), c_red);
    EXPECT_EQ(At(x + 5, y), c_green);
    EXPECT_EQ(At(x + 6, y), c_black);
    EXPECT_EQ(At(x - 7, y), c_black);
  }
}

TEST_F(ScenePixelsTest, TheGroundIsSeenThoughItBeginsBehindTheCamera) {
  Camera& eye = SceneObject::Create("eye").Add<Camera>();
  eye.GetTransform().SetLocalPosition({0, 10, 0});
  // The ground lies flat, 10 below the camera, and reaches from z = -220 to 180. The part behind
  // the camera has to be cut off without losing the rest.
  SceneObject& ground = Place("<SpriteRenderer sprite='frame' rect='center 0 0 400 400' rotation='90 0 0'/>");
  ground.SetParent(nullptr);
  ground.GetTransform().SetLocalPosition({0, 0, -20});
  Show();
  // The lowest row looks down to about z = 18, in the blue third; row 20 reaches about 119, in the
  // green edge behind it. Row 25 is above the horizon at 24.
  EXPECT_EQ(At(32, 0), c_blue);
  EXPECT_EQ(At(32, 20), c_green);
  EXPECT_EQ(At(32, 25), c_black);
}

TEST_F(ScenePixelsTest, OnlyWhatIsDrawnAslantHasSoftEdges) {
  SceneObject& image = Place("<Image rect='center 0 0 30 20'/>");
  // At multiples of 90° the edges of 30 × 20 around the middle fall on whole pixels. At 20° they
  // cross them along an outline of 100, hence more than 50 shades.
  for (const auto& [degrees, isSoft] : {std::pair(0.0f, false), {90.0f, false}, {20.0f, true}, {180.0f, false}}) {
    image.GetTransform().SetLocalEuler({0, 0, degrees});
    Show();
    int shades = 0;
    for (int y = 0; y < c_height; ++y)
      for (int x = 0; x < c_width; ++x) shades += At(x, y).r > 20 && At(x, y).r < 235;
    // Both checks are needed: a count from 1 to 50 is wrong for either kind of edge.
    EXPECT_EQ(shades > 50, isSoft) << degrees;
    EXPECT_EQ(shades == 0, !isSoft) << degrees;
  }
}

TEST_F(ScenePixelsTest, AWindowOfAnotherSizeShowsTheSamePictures) {
  Picture blue(600, 600, c_blue);
  SceneObject& banner = Place("<RawImage rect='fill'/>");
  banner.Get<RawImage>()->SetTexture(std::make_shared<Texture>(std::move(blue)));
  Place("<Image sprite='frame' rect='top-right 0 0 12 12'/>");
  Show();
  renderer->Resize(100, 30);
  // Resizing the renderer changes neither the screen's size nor the canvas. Both are brought up to
  // date here, as no frame is stepped in between.
  Screen::Resize(renderer->Size());
  canvas.Fit();
  Show();
  EXPECT_EQ(At(0, 0), c_blue);
  // The image keeps to the new top right corner: its 12 pixels reach from 88 to 99 across and from
  // 18 to 29 up.
  EXPECT_EQ(At(99, 29), c_red);
  EXPECT_EQ(At(92, 24), c_blue);
}

TEST_F(ScenePixelsTest, APictureThatCoversKeepsItsShape) {
  Picture wide(400, 100, c_red);
  for (int y = 0; y < 100; ++y)
    for (int x = 120; x < 280; ++x) wide.At(x, y) = c_blue;
  SceneObject& sky = Place("<RawImage rect='center 0 0 40 40' covers='true'/>");
  sky.Get<RawImage>()->SetTexture(std::make_shared<Texture>(std::move(wide)));
  Show();
  // Scaled by its height, the picture is 160 × 40, and the 40 columns shown are its pixels 150 to
  // 249, all within the blue. Squeezed to 40 × 40 it would have blue just from 12 to 27, and the
  // outer two points would be red.
  for (const int x : {c_width / 2 - 18, c_width / 2, c_width / 2 + 17}) EXPECT_EQ(At(x, c_height / 2), c_blue) << x;
}
