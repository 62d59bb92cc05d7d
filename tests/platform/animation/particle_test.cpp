/*
 * Runs particle systems for a given time and checks how many sparks there are, where they fly and
 * how they look. Make builds a system from XML attributes, Run splits the time into equal frames,
 * and Quads fetches the mesh that would be drawn, from which places, sizes and colours are read.
 * Several tests repeat the same time with different numbers of frames, as the result must not
 * depend on them.
 */
#include <gtest/gtest.h>

#include "platform/animation/ParticleSystem.h"
#include "platform/core/Application.h"
#include "platform/core/Template.h"
#include "platform/draw/DrawList.h"

namespace {
class ParticleTest : public testing::Test, public AssetSource {
 protected:
  std::shared_ptr<void> LoadAsset(std::string_view, std::string_view) override { return nullptr; }
  ParticleSystem& Make(const std::string& settings) {
    std::string error;
    const auto made = Template::Read("Sparks.xml", "<ParticleSystem " + settings + "/>", *this, error);
    EXPECT_EQ(error, "");
    return *made->Create().Get<ParticleSystem>();
  }
  void Run(double seconds, int frames) {
    for (int i = 0; i < frames; ++i) app.Step(seconds / frames);
  }
  static const std::vector<Mesh::Quad>& Quads(ParticleSystem& system) {
    return system.ItemFor({}, {}, {}).mesh->Quads();
  }
  // Corners 0 and 2 lie opposite each other, so their middle is the spark's place however it is
  // turned.
  static Vec3 Center(const Mesh::Quad& quad) { return (quad[0].at + quad[2].at) * 0.5f; }

  Application app;
};
}  // namespace

TEST_F(ParticleTest, ComeAtTheirRateAndInBurstsHoweverLongAFrameIs) {
  // In the loop of 3.5 seconds a round lasts 1 second: four bursts of 7 at 0, 1, 2 and 3 and three
  // of 2 at 0.6, 1.6 and 2.6 make 34. With a duration of 0 the burst comes once, even in a loop.
  const struct {
    const char* settings;
    double seconds;
    size_t count;
  } cases[] = {
      {"rate='100' lifetime='9'", 0.5, 50},
      {"rate='100' lifetime='9'", 3, 100},  // a round of a second, no loop
      {"rate='100' lifetime='0.5' loop='true'", 3, 50},
      {"bursts='7' lifetime='9'", 0.5, 7},
      {"bursts='0 7, 0.6 2, 1 1' lifetime='9'", 0.5, 7},
      {"bursts='0 7, 0.6 2, 1 1' lifetime='9'", 4, 10},
      {"bursts='0 7, 0.6 2' lifetime='9' loop='true'", 3.5, 34},
      {"rate='100000' lifetime='9'", 0.5, ParticleSystem::c_mostParticles},
      {"bursts='3' duration='0' lifetime='9' loop='true'", 0.5, 3},
  };
  for (const auto& one : cases)
    for (const int frames : {1, 7, 200}) {
      ParticleSystem& system = Make(one.settings);
      Run(one.seconds, frames);
      // One more or less is allowed, as a spark may be due just at the edge of a frame.
      EXPECT_NEAR(static_cast<double>(system.Count()), static_cast<double>(one.count), 1) << one.settings << frames;
    }
}

TEST_F(ParticleTest, PlayUntilTheLastIsGoneAndBeginAnewWhenShown) {
  ParticleSystem& system = Make("bursts='5' duration='0.1' lifetime='0.45'");
  EXPECT_TRUE(system.IsPlaying());
  for (int round = 0; round < 2; ++round) {
    // At 0.4 seconds the burst still lives, and at 0.5 its lifetime of 0.45 is over. The second
    // round shows that hiding and showing starts the burst again.
    Run(0.4, 4);
    EXPECT_TRUE(system.IsPlaying());
    Run(0.1, 1);
    EXPECT_FALSE(system.IsPlaying());
    Run(1, 10);
    EXPECT_EQ(system.Count(), 0u);
    system.Owner().SetActive(false);
    system.Owner().SetActive(true);
    EXPECT_TRUE(system.IsPlaying());
  }
  Run(0.2, 2);
  // The sparks are only 0.2 seconds old, but a hidden system doesn't count as playing.
  system.Owner().SetActive(false);
  EXPECT_FALSE(system.IsPlaying());

  ParticleSystem& endless = Make("rate='50' loop='true' lifetime='0.3'");
  Run(5, 50);
  EXPECT_TRUE(endless.IsPlaying() && endless.IsLooping());
  // Stop ends the supply, not the sparks in flight. The youngest live 0.3 seconds more, so the
  // system still plays after 0.1 and is done after 0.4.
  endless.Stop();
  Run(0.1, 1);
  EXPECT_TRUE(endless.IsPlaying());
  Run(0.3, 3);
  EXPECT_FALSE(endless.IsPlaying());
}

TEST_F(ParticleTest, FlyTheSameWayHoweverLongAFrameIs) {
  for (const int frames : {1, 9}) {
    // A cone with angle 0 shoots straight up. In 0.5 seconds that is 10 * 0.5 = 5, less 8 * 0.5 *
    // 0.5 / 2 = 1 for gravity. Applying gravity to the speed once per frame would give 3 in a
    // single frame.
    ParticleSystem& system = Make("bursts='1' lifetime='2' shape='Cone' angle='0' speed='10' gravity='8' size='2 2'");
    Run(0.5, frames);
    ASSERT_EQ(Quads(system).size(), 1u);
    EXPECT_NEAR(Center(Quads(system)[0]).y, 5 - 1, 1e-4f);
    EXPECT_NEAR(Quads(system)[0][2].at.x, 1, 1e-4f);
  }
}

TEST_F(ParticleTest, ChangeOverTheirLife) {
  // At half its life the spark has turned 60 degrees on top of the 30 it was born with, and its
  // size is 4 * 0.5 = 2.
  ParticleSystem& system = Make(
      "bursts='1' lifetime='1' speed='0' size='4' turn='30' sizeOverLife='0 1, 1 0' turnOverLife='0 0, 1 120'"
      " colorOverLife='0 #FF0000, 1 #FF000000'");
  Run(0.5, 1);
  const Mesh::Quad& quad = Quads(system)[0];
  EXPECT_EQ(quad[0].color, (Color{1, 0, 0, 0.5f}));
  // Half of 4 wide and a quarter turn on: the lower left corner is now the lower right one.
  EXPECT_NEAR(quad[0].at.x, 1, 1e-4f);
  EXPECT_NEAR(quad[0].at.y, -1, 1e-4f);
}

TEST_F(ParticleTest, FollowTheirObjectOnlyInItsOwnSpace) {
  for (const char* space : {"Local", "World"}) {
    ParticleSystem& system =
        Make(std::string("bursts='1' lifetime='9' shape='Cone' angle='0' speed='1' rotation='0 0 90'"
                         " scale='2 2 2' space='") +
             space + "'");
    Run(1, 1);
    system.GetTransform().SetPosition({10, 0, 0});
    Run(1, 1);
    // The object turns up into -x and doubles the speed, so the spark is 4 away after two seconds.
    // In Local space it follows the move to 10 and stands at 6; in World space it stays at -4. The
    // mesh is in the object's space both times, hence the conversion.
    const Vec3 at = system.GetTransform().PointToWorld(Center(Quads(system)[0]));
    EXPECT_NEAR(at.x, std::string_view(space) == "Local" ? 6 : -4, 1e-4f);
    EXPECT_NEAR(at.y, 0, 1e-4f);
  }
}

TEST_F(ParticleTest, EachShapeHasItsPlacesAndDirections) {
  const struct {
    const char* shape;
    float mostX, mostY;     // at birth, to either side
    float leastUp, widest;  // the flight's direction: up, and to either side
  } cases[] = {{"Point", 0, 0, -1, 1}, {"Circle", 3, 3, -1, 1}, {"Box", 3, 3, 1, 0}, {"Cone", 0, 0, 0.866f, 0.5f}};
  for (const auto& one : cases) {
    // The text ends inside the shape attribute; the speed added later begins with the quote that
    // closes it.
    const auto settings =
        std::string("bursts='1000' lifetime='9' extent='6 6' angle='30' size='0' shape='") + one.shape;
    // Gives the lowest and highest value of one coordinate among a thousand sparks after one
    // second.
    const auto spread = [&](const char* speed, auto part) {
      ParticleSystem& system = Make(settings + speed);
      Run(1, 1);
      std::vector<float> all;
      for (const Mesh::Quad& quad : Quads(system)) all.push_back(part(Center(quad)));
      std::sort(all.begin(), all.end());
      return Vec2{all.front(), all.back()};
    };
    const auto x = [](Vec3 at) { return at.x; };
    const auto y = [](Vec3 at) { return at.y; };
    // Without speed the sparks stay where they were born, at most 3 to either side for an extent
    // of 6. Places are random, so the outermost need only come within 0.3 of the edge.
    const Vec2 bornX = spread("' speed='0'", x), bornY = spread("' speed='0'", y);
    EXPECT_NEAR(bornX.x, -one.mostX, 0.3f) << one.shape;
    EXPECT_NEAR(bornX.y, one.mostX, 0.3f) << one.shape;
    EXPECT_NEAR(bornY.x, -one.mostY, 0.3f) << one.shape;
    // At speed 1000 the birth place adds at most 0.003 after the division, which leaves the
    // direction. For the cone of 30 degrees that is at least cos 30 = 0.866 up and at most sin 30
    // = 0.5 sideways.
    const Vec2 flownX = spread("' speed='1000'", x), flownY = spread("' speed='1000'", y);
    EXPECT_NEAR(flownX.x / 1000, -one.widest, 0.02f) << one.shape;
    EXPECT_NEAR(flownX.y / 1000, one.widest, 0.02f) << one.shape;
    EXPECT_NEAR(flownY.x / 1000, one.leastUp, 0.02f) << one.shape;
    EXPECT_NEAR(flownY.y / 1000, 1, 0.02f) << one.shape;
  }
}
