/*
 * Draws lists of meshes into a small window and compares single pixels. A test begins the list,
 * adds items, groups or masked lists to it and shows it; Show draws the list and makes the result
 * readable through At. Begin has to come before the first item of each new picture. The cases
 * cover order, clipping, tinting, blending, groups, masks, shrunken pictures, and textures that
 * are drawn again after their window was replaced.
 */
#include "platform/draw/PixelFixture.h"

class DrawListTest : public PixelFixture {
 protected:
  // Opaque on the left, half as strong in the middle, nothing on the right.
  static std::shared_ptr<const Texture> Fading() {
    // The third pixel is never set and stays transparent. Point filtering keeps the three steps
    // sharp, so a mesh 48 wide shows each of them 16 wide.
    Picture picture(3, 1);
    picture.At(0, 0) = c_white;
    picture.At(1, 0) = {128, 128, 128, 128};
    return std::make_shared<Texture>(std::move(picture), eFilter::Point);
  }
  void Begin() { list.Begin(c_all); }
  // The item holds a pointer, so the mesh must live until the list has been shown.
  static DrawItem Item(const Mesh& mesh, int order = 0) { return {.mesh = &mesh, .clip = c_all, .order = order}; }

  const Mesh white = Box(c_all), red = Box(c_all, {1, 0, 0}), blue = Box(c_all, {0, 0, 1});
};

// The bar with order 5 is added first and still covers rows 0 to 9. The other two share order -1,
// so the later one wins from column 20 on. A rectangle's far edge is not part of it, hence the
// checks at 19 and 20 and at 9 and 10.
TEST_F(DrawListTest, HigherOrdersLieOnTopAndEqualOnesInTheOrderOfAdding) {
  const Mesh left = Box({{0, 0}, {40, 48}}, {1, 0, 0}), right = Box({{20, 0}, {64, 48}}, {0, 1, 0}),
             below = Box({{0, 0}, {64, 10}}, {0, 0, 1});
  Begin();
  list.Add(Item(below, 5));
  list.Add(Item(left, -1));
  list.Add(Item(right, -1));
  Show(list);
  EXPECT_EQ(At(19, 10), c_red);
  EXPECT_EQ(At(20, 10), c_green);
  EXPECT_EQ(At(19, 9), c_blue);
  EXPECT_EQ(At(63, 9), c_blue);
}

TEST_F(DrawListTest, ClipsAndTintsBelongToOneItem) {
  Begin();
  // The clips overlap from (16, 12) to (32, 24). There, half blue over red gives (128, 0, 128);
  // right of it, half blue over black gives (0, 0, 128). The third item covers everything, but
  // with an alpha of 0 it leaves no trace.
  list.Add({.mesh = &red, .clip = {{0, 0}, {32, 24}}});
  list.Add({.mesh = &white, .clip = {{16, 12}, {100, 100}}, .tint = {0, 0, 1, 0.5f}});
  list.Add({.mesh = &white, .clip = c_all, .tint = {1, 1, 1, 0}, .order = 1});
  Show(list);
  EXPECT_EQ(At(15, 12), c_red);
  EXPECT_TRUE(Near(At(16, 12), {128, 0, 128, 255}));
  EXPECT_TRUE(Near(At(32, 12), {0, 0, 128, 255}));
  EXPECT_EQ(At(32, 11), c_black);
}

TEST_F(DrawListTest, LightIsAddedToWhatLiesBehind) {
  Begin();
  list.Add(Item(red));
  DrawItem glow = Item(white);
  // The tint's alpha scales what is added: red gets 0.5 × 0.5 and stays at its limit of 255, blue
  // gets 1 × 0.5 = 128. What lies behind is not weakened.
  glow.tint = {0.5f, 0, 1, 0.5f};
  glow.blend = eBlend::Light;
  list.Add(glow);
  Show(list);
  EXPECT_TRUE(Near(At(5, 5), {255, 0, 128, 255}));
}

// A group's content has an order of its own; together it lies at one place.
TEST_F(DrawListTest, AGroupIsOnePicture) {
  const Mesh front = Box({{0, 0}, {64, 10}}, {0, 1, 0});
  const auto fill = [&](const Mesh& inGroup) {
    Begin();
    list.Add(Item(front, 2));
    // The group takes order 1 among the list's items, between blue at 0 and the green bar at 2.
    // The 1000 and -1000 inside sort its own two items and don't lift them over the bar.
    DrawList& group = list.AddGroup(1, {{10, 0}, {50, 40}});
    group.Add(Item(inGroup, 1000));
    group.Add(Item(white, -1000));
    list.Add(Item(blue));
  };
  fill(red);
  Show(list);
  EXPECT_EQ(At(9, 20), c_blue);
  EXPECT_EQ(At(10, 20), c_red);
  EXPECT_EQ(At(49, 39), c_red);
  EXPECT_EQ(At(49, 40), c_blue);
  EXPECT_EQ(At(20, 5), c_green);
  // The group keeps its place, size and number of items; just one mesh differs, so a picture of it
  // kept from the last frame must not be shown again.
  fill(blue);
  Show(list);
  EXPECT_EQ(At(10, 20), c_blue) << "what changes inside is drawn again";
}

TEST_F(DrawListTest, AMaskShowsAsMuchAsItsPictureHolds) {
  // Stretched to 48 × 24, the three pixels give columns that let through all, half and nothing.
  // Half of red over blue is (128, 0, 127), and above row 23 the mask has no picture, so blue
  // remains.
  const Mesh shape = Box({{0, 0}, {48, 24}}, {}, Fading());
  Begin();
  list.Add(Item(blue));
  DrawList& masked = list.AddMasked(Item(shape, 1));
  masked.Add(Item(red));
  Show(list);
  EXPECT_EQ(At(8, 12), c_red);
  EXPECT_TRUE(Near(At(24, 12), {128, 0, 127, 255}));
  EXPECT_EQ(At(40, 12), c_blue);
  EXPECT_EQ(At(8, 24), c_blue);
}

// Drawn from all its pixels it would flicker whenever it moves.
TEST_F(DrawListTest, APictureDrawnMuchSmallerIsCalm) {
  for (const int side : {256, 512}) {  // on a sheet with others, and on its own
    Picture chequered(side, side);
    for (int y = 0; y < side; ++y)
      for (int x = 0; x < side; ++x) chequered.At(x, y) = (x + y) % 2 ? c_white : c_black;
    // Each pixel on the screen covers 8 × 8 or 16 × 16 of the picture's, half of them white, so
    // their mean is a grey of about 128.
    const Mesh small = Box({{0, 0}, {32, 32}}, {}, std::make_shared<Texture>(std::move(chequered)));
    Begin();
    list.Add(Item(small));
    Show(list);
    for (int x = 0; x < 32; ++x) EXPECT_TRUE(Near(At(x, 16), {128, 128, 128, 255})) << side << ' ' << x;
    EXPECT_EQ(At(32, 16), c_black);
  }
}

// As after a graphics card was lost: one size of the picture has to be made anew, another was never drawn before.
TEST_F(DrawListTest, APictureOutlivesItsWindowInEachSize) {
  Picture green(1024, 1024);
  for (int y = 0; y < green.Height(); ++y) std::fill_n(green.Row(y), green.Width(), c_green);
  const auto texture = std::make_shared<Texture>(std::move(green));
  // One mesh shows the picture at half its size, 512 of 1024, the other pixel for pixel. The first
  // reaches into the window with its last 32 columns, the second begins where it ends.
  const Mesh half = Box({{-480, 0}, {32, 512}}, {}, texture), large = Box({{32, 0}, {1056, 1024}}, {}, texture);
  Begin();
  list.Add(Item(large));
  Show(list);
  // The old window is gone before the new one is opened. The texture and both meshes live on, and
  // the texture has to be brought to the new renderer.
  renderer.reset();
  renderer = Renderer::Open("test", c_width, c_height, eWindow::Hidden);
  Begin();
  list.Add(Item(half));
  list.Add(Item(large));
  Show(list);
  EXPECT_EQ(At(10, 10), c_green);
  EXPECT_EQ(At(50, 10), c_green);
}

// Only what has colour is drawn, and what is solid isn't mixed. Pieces too small for that show the same.
TEST_F(DrawListTest, ALargePictureLooksLikeItsPieces) {
  constexpr int c_side = 96, c_pieces = 24;
  constexpr Rect c_room{{0, 0}, {256, 192}};
  renderer->Resize(256, 192);
  Picture picture(c_side, c_side);
  for (int y = 0; y < c_side; ++y) {
    for (int x = 0; x < c_side; ++x) {
      // Three kinds of content: a single opaque dot, a large solid area, and a glow whose alpha
      // grows by 12 a column up to 228. The rest is empty.
      const bool isDot = x == 70 && y == 9, isSolid = y > 60 && x < 80, isGlow = x < 20 && y < 40;
      const auto alpha = static_cast<uint8_t>(isDot || isSolid ? 255 : isGlow ? 12 * x : 0);
      // Colours are stored multiplied by alpha, so no channel may exceed it; the factors y / 96
      // and 1 / 2 keep to that.
      picture.At(x, y) = {alpha, static_cast<uint8_t>(alpha * y / c_side), static_cast<uint8_t>(alpha / 2), alpha};
    }
  }
  const auto texture = std::make_shared<Texture>(std::move(picture));
  const Mesh behind = Box(c_room, {0, 0.4f, 0.8f});
  struct Case {
    const char* name;
    Rect place, uv;
    Rect clip = c_room;
    Color tint = {};
    eBlend blend = eBlend::Normal;
  };
  // Fractional edges make the borders of the pieces fall between pixels, where a seam or a doubled
  // edge would show.
  const Rect place{{10.3f, 7}, {210, 180.6f}}, whole{{0, 0}, {1, 1}};
  for (const Case& one : {Case{"plain", place, whole}, Case{"mirrored", place, {{0.9f, 0}, {0.1f, 1}}},
                          Case{"turned over", {{210, 7}, {10.3f, 180.6f}}, whole},
                          Case{"clipped", place, whole, {{33, 20}, {150.5f, 170}}},
                          Case{"half seen", place, whole, c_room, {1, 1, 1, 0.5f}},
                          Case{"light", place, whole, c_room, {}, eBlend::Light}}) {
    const auto draw = [&](int pieces) {
      Mesh mesh;
      mesh.SetTexture(texture);
      // Finds a corner of the grid by interpolation, so neighbouring pieces compute the same
      // shared corner. It works with swapped ends too, as the mirrored cases have them.
      const auto cut = [&](const Rect& rect, int x, int y) {
        return Vec2{std::lerp(rect.min.x, rect.max.x, static_cast<float>(x) / static_cast<float>(pieces)),
                    std::lerp(rect.min.y, rect.max.y, static_cast<float>(y) / static_cast<float>(pieces))};
      };
      // Rows of places count upwards and rows of the picture downwards, so the bottom row of
      // pieces takes the last strip of the picture. With 24 pieces a side, each holds 4 × 4 of its
      // pixels.
      for (int y = 0; y < pieces; ++y)
        for (int x = 0; x < pieces; ++x)
          mesh.AddRect({cut(one.place, x, y), cut(one.place, x + 1, y + 1)},
                       {cut(one.uv, x, pieces - 1 - y), cut(one.uv, x + 1, pieces - y)});
      list.Begin(c_room);
      list.Add({.mesh = &behind, .clip = c_room});
      list.Add({.mesh = &mesh, .clip = one.clip, .tint = one.tint, .order = 1, .blend = one.blend});
      Show(list);
      // The local picture was moved into the texture, so this-> names the one kept from the
      // window. It is returned as a copy, as the next drawing replaces it.
      return this->picture;
    };
    const Picture inOne = draw(1), inPieces = draw(c_pieces);
    int differing = 0;
    for (int y = 0; y < inOne.Height(); ++y)
      for (int x = 0; x < inOne.Width(); ++x) differing += !Near(inOne.At(x, y), inPieces.At(x, y));
    EXPECT_EQ(differing, 0) << one.name;
  }
}
