/*
 * Drives animators through small state machines written as XML in the tests. AnimatorTest builds a
 * "Stage" with an Owner, below it "Figure" with the Animator, and below that "Head" with a Face.
 * Steps then advances the application by tenths of a second, and the tests look at state names,
 * moved values and the calls that Owner has noted. The animation travels inside an attribute and
 * reaches LoadAsset as the path, so only the last test needs a file.
 */
#include "platform/animation/Animator.h"

#include <gtest/gtest.h>

#include "platform/assets/AssetStore.h"
#include "platform/core/Application.h"
#include "support/ExpectedExceptions.h"
#include "support/TempFolder.h"

enum class eMood { Calm, Startled };
ENUM_NAMES(eMood, Calm, Startled)

namespace {
// Offers one field of each kind that keys can move: a colour, a number and an enum. Keys leave out
// the m_, so Face.size moves m_size.
class Face : public Component {
 public:
  // Counts the writes, which shows whether an animation that is over still touches its fields.
  void OnFieldsChanged() override { ++changes; }
  Color m_color;
  float m_size = 1;
  eMood m_mood = eMood::Calm;
  int changes = 0;
  SCENE_FIELDS(Component, m_color, m_size, m_mood)
};

// Notes what the animation calls, and does what the test wants.
class Owner : public Component {
 public:
  void OnMiddle() { Note("middle"); }
  void OnDone() { Note("done"); }
  // Takes an argument, so a Call that names it has to be refused when the animation is read.
  void OnNumber(int) {}
  // Notes first and acts afterwards, so the call is heard even if the action throws or destroys
  // the stage. While when is empty no name matches it, and the empty action isn't called.
  void Note(const std::string& what) {
    heard += what + " ";
    if (what == when) action();
  }
  std::string heard, when;
  std::function<void()> action;
  SCENE_FIELDS(Component)
  SCENE_HANDLERS(OnMiddle, OnDone, OnNumber)
};

class Bell : public StateBehaviour {
 public:
  void OnStateEnter(Animator&, const AnimatorState& state) override { Note("enter", state); }
  void OnStateUpdate(Animator& animator, const AnimatorState& state) override {
    Note("update", state);
    // At 0, the default, the bell doesn't hide anything. Owner() is the scene object that carries
    // the animator, not the component Owner above.
    if (m_hidesAt > 0 && state.normalizedTime >= m_hidesAt) animator.Owner().SetActive(false);
  }
  std::string heard;
  float m_hidesAt = 0;

 private:
  // Writes the time as whole percent, cut off rather than rounded: 0.5 becomes 50.
  void Note(const char* what, const AnimatorState& state) {
    heard += std::string(what) + std::to_string(static_cast<int>(state.normalizedTime * 100)) + " ";
  }
  SCENE_FIELDS(StateBehaviour, m_hidesAt)
};

REGISTER_SCENE_CLASS(Face)
REGISTER_SCENE_CLASS(Owner)
REGISTER_SCENE_CLASS(Bell)

class AnimatorTest : public testing::Test, public AssetSource {
 protected:
  // The path is the animation's XML. Other kinds of asset yield null, and a mistake in the XML
  // fails the test here instead of showing up later as an animator that stands still.
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    std::string error;
    if (kind != AnimationMachine::c_assetKind) return nullptr;
    auto machine = AnimationMachine::Read("Test.xml", path, *this, error);
    EXPECT_EQ(error, "");
    return machine;
  }
  // An object "Stage" with the animator above, a face on "Head" below.
  Animator& Make(std::string xml, bool isActive = true) {
    // The XML goes into an attribute in double quotes, so its own quotes must be single ones.
    // Tests can therefore write either kind.
    std::replace(xml.begin(), xml.end(), '"', '\'');
    std::string error;
    const auto made = Template::Read("Stage.xml",
                                     "<Owner name=\"Stage\" active=\"" + std::string(isActive ? "true" : "false") +
                                         "\"><Animator name=\"Figure\" animation=\"" + Escape(xml) +
                                         "\"><Face name=\"Head\"/></Animator></Owner>",
                                     *this, error);
    EXPECT_EQ(error, "");
    stage = made->Create();
    return *stage->FindChild("Figure")->Get<Animator>();
  }
  // A raw < may not stand in an attribute; the template's reader turns the escape back before
  // LoadAsset sees the text.
  static std::string Escape(const std::string& xml) {
    std::string text;
    for (const char c : xml) c == '<' ? text += "&lt;" : text += c;
    return text;
  }
  Face& Head() { return *stage->FindChild("Figure/Head")->Get<Face>(); }
  Owner& Heard() { return *stage->Get<Owner>(); }
  std::string StateName(const Animator& animator, size_t layer = 0) { return std::string(animator.State(layer).name); }
  void Steps(int count) {
    for (int i = 0; i < count; ++i) app.Step(0.1);
  }

  // Declared before stage, and so destroyed after it: the reference goes while the application
  // still exists.
  Application app;
  Ref<SceneObject> stage;
};
}  // namespace

TEST_F(AnimatorTest, MovesPlacesAndFieldsOfItsObjectsAndThoseBelow) {
  Animator& animator = Make(R"(<Animation><Layer><State name="In">
    <Move value="position.x" keys="0 0, 0.4 40"/>
    <Move value="scale" keys="0 1, 0.4 2"/>
    <Move of="Head" value="rotation.y" keys="0 0, 0.4 160"/>
    <Move of="Head" value="Face.color.a" keys="0 1, 0.4 0"/>
    <Move of="Head" value="Face.size" keys="5"/>
    <Move of="Head" value="Face.mood" keys="0 Calm, 0.2 Startled"/>
    <Move of="Head" value="Face.enabled" keys="0 true, 0.2 false, 0.3 true"/>
  </State></Layer></Animation>)");
  Transform& place = animator.GetTransform();
  EXPECT_EQ(Head().m_size, 5);  // the first picture is right from the start
  // The animation moves x alone. The 8 and 9 have to survive the next steps, while the 7 is
  // overwritten.
  place.SetLocalPosition({7, 8, 9});
  Steps(2);
  // Two steps are 0.2 of 0.4 seconds, so all that runs evenly is halfway: x at 20, scale 1.5, 80
  // degrees, alpha 0.5. Mood and enabled don't blend but switch at their key, which is just
  // reached.
  EXPECT_EQ(place.LocalPosition(), (Vec3{20, 8, 9}));
  EXPECT_EQ(place.LocalScale(), (Vec3{1.5f, 1.5f, 1.5f}));
  EXPECT_NEAR(Head().GetTransform().LocalEuler().y, 80, 0.01f);
  EXPECT_EQ(Head().m_color, (Color{1, 1, 1, 0.5f}));
  EXPECT_EQ(Head().m_mood, eMood::Startled);
  EXPECT_FALSE(Head().IsEnabled());
  Steps(5);
  EXPECT_NEAR(Head().GetTransform().LocalEuler().y, 160, 0.01f);
  EXPECT_TRUE(Head().IsEnabled());
  // The last key lies at 0.4 and 0.7 seconds have passed, so further steps must not write the
  // fields again.
  const int changes = Head().changes;
  Steps(5);
  EXPECT_EQ(Head().changes, changes);
  place.SetLocalPosition({7, 8, 9});
  Steps(1);
  EXPECT_EQ(place.LocalPosition().x, 7);  // what is over lets go
}

// Calm has a single key at 0 and thus no length. Shake calls at its middle and its end and goes on
// to Calm by itself, whereas Out waits for the trigger In. The Go outside the states belongs to
// the layer and leads from Calm to Shake.
constexpr const char* c_figure = R"(<Animation><Layer>
  <State name="Calm"><Move value="position.x" keys="0"/></State>
  <State name="Shake"><Move value="position.x" keys="0 1, 0.2 2"/>
    <Call at="0.1" operation="OnMiddle"/><Call at="0.2" operation="OnDone"/><Go to="Calm"/></State>
  <State name="Out"><Move value="position.x" keys="0 9, 0.1 9"/><Go to="Calm" on="In"/></State>
  <Go to="Shake" on="Shake"/>
</Layer></Animation>)";

TEST_F(AnimatorTest, TriggersAndEndsLeadFromStateToState) {
  Animator& animator = Make(c_figure);
  Steps(3);
  EXPECT_EQ(StateName(animator), "Calm");
  // A state without length is over at once, which also gives Calm the time 1.0 below.
  EXPECT_FALSE(animator.IsPlaying());
  animator.SetTrigger("Shake");
  std::string seen;
  for (int i = 0; i < 5; ++i) {
    Steps(1);
    seen += StateName(animator) + std::to_string(animator.State(0).normalizedTime).substr(0, 3) + " ";
  }
  // The step that takes the trigger shows Shake at its start. Its end at 0.2 seconds gets a
  // picture of its own, and Calm follows one step later.
  EXPECT_EQ(seen, "Shake0.0 Shake0.5 Shake1.0 Calm1.0 Calm1.0 ");
  EXPECT_EQ(Heard().heard, "middle done ");

  // A trigger that no state follows yet is kept for one that does.
  animator.SetTrigger("In");
  // Calm has no way out on In, and two steps there don't use the trigger up.
  Steps(2);
  EXPECT_EQ(StateName(animator), "Calm");
  // Play doesn't wait for a step: the state and its first x of 9 are there when it returns. The
  // next step finds the kept In and leads back to Calm.
  animator.Play("Out");
  EXPECT_EQ(StateName(animator), "Out");
  EXPECT_EQ(animator.GetTransform().LocalPosition().x, 9);
  Steps(1);
  EXPECT_EQ(StateName(animator), "Calm");
  animator.SetTrigger("Shake");
  // Takes the trigger without any time passing.
  animator.UpdateNow();
  EXPECT_EQ(StateName(animator), "Shake");
}

TEST_F(AnimatorTest, BeginsAnewWhenShownOrEnabledAgain) {
  Animator& animator = Make(c_figure);
  // Hiding the object and disabling the component are two ways to stop, and both must forget the
  // state.
  for (const bool hidesObject : {true, false}) {
    animator.Play("Shake");
    Steps(3);
    EXPECT_EQ(animator.State(0).normalizedTime, 1);
    hidesObject ? stage->SetActive(false) : animator.SetEnabled(false);
    EXPECT_EQ(StateName(animator), "Calm");  // who watches from a hook of the same activation sees no old end
    EXPECT_FALSE(animator.IsPlaying());
    hidesObject ? stage->SetActive(true) : animator.SetEnabled(true);
    EXPECT_EQ(StateName(animator), "Calm");
    // Calm's key has been applied by the activation itself, with no step in between.
    EXPECT_EQ(animator.GetTransform().LocalPosition().x, 0);
  }
}

// The machine can be asked and steered before its object was ever active. A trigger set meanwhile
// is followed on activation, so Shake's first x of 1 shows at once and Calm isn't seen.
TEST_F(AnimatorTest, WhatIsAskedOfAHiddenAnimatorIsWhatItShowsFirst) {
  Animator& animator = Make(c_figure, false);
  EXPECT_EQ(animator.LayerCount(), 1u);
  EXPECT_EQ(StateName(animator), "Calm");
  animator.SetTrigger("Shake");
  stage->SetActive(true);
  EXPECT_EQ(StateName(animator), "Shake");
  EXPECT_EQ(animator.GetTransform().LocalPosition().x, 1);
  stage->SetActive(false);
  // This has to come after the hiding, which puts the animator back to its first state.
  animator.Play("Out");
  stage->SetActive(true);
  EXPECT_EQ(StateName(animator), "Out");
  // A clone takes over the animation but not the state that is playing.
  EXPECT_EQ(StateName(*stage->Clone().FindChild("Figure")->Get<Animator>()), "Calm");
}

TEST_F(AnimatorTest, ALoopCountsItsRoundsAndCallsInEachOfThem) {
  Animator& animator = Make(R"(<Animation><Layer><State name="Sway" loop="true" length="0.4">
    <Move value="position.x" keys="0 0, 0.4 40"/><Call at="0.2" operation="OnMiddle"/></State></Layer></Animation>)");
  Time::SetScale(2);
  // Five steps at double speed are 1 second, or 2.5 rounds of 0.4: x is halfway at 20, and the
  // call has come at 0.2, 0.6 and 1.0. The time counts on past 1 instead of starting over.
  Steps(5);
  EXPECT_NEAR(animator.State(0).normalizedTime, 2.5f, 1e-4f);
  EXPECT_NEAR(animator.GetTransform().LocalPosition().x, 20, 1e-3f);
  EXPECT_TRUE(animator.IsPlaying() && animator.IsLooping());
  EXPECT_EQ(Heard().heard, "middle middle middle ");
  app.Step(1000);
  // Three calls of 7 letters make 21, so one huge step may add four more at most, not one for each
  // of the thousands of rounds it would span.
  EXPECT_LT(Heard().heard.size(), 50u);
}

TEST_F(AnimatorTest, LayersRunBesideEachOtherAndShareTriggers) {
  Animator& animator = Make(R"(<Animation>
    <Layer><State name="A"/><State name="B"><Move value="position.x" keys="0 1, 0.1 5"/></State><Go to="B" on="Go"/></Layer>
    <Layer><State name="C"/><State name="D"><Move value="position.y" keys="0 1, 0.3 5"/></State><Go to="D" on="Go"/></Layer>
  </Animation>)");
  // One trigger has to move both layers, so the first layer may not use it up before the second
  // has seen it.
  animator.SetTrigger("Go");
  Steps(2);
  EXPECT_EQ(StateName(animator, 0) + StateName(animator, 1), "BD");
  Steps(1);
  // B ended after 0.1 seconds, but D needs 0.3, and one running layer is enough for the animator
  // to be playing.
  EXPECT_TRUE(animator.IsPlaying());
  Steps(2);
  EXPECT_FALSE(animator.IsPlaying());
  EXPECT_EQ(animator.GetTransform().LocalPosition(), (Vec3{5, 5, 0}));
}

TEST_F(AnimatorTest, BehavioursSeeTheirStateAndBelongToOneAnimator) {
  Animator& animator =
      Make(R"(<Animation><Layer><State name="Ring" length="0.2"><Bell hidesAt="1"/></State></Layer></Animation>)");
  // Cloned before the first step, to show that the clone gets a Bell of its own and doesn't share
  // the template's.
  Animator& second = *stage->Clone().FindChild("Figure")->Get<Animator>();
  Bell& bell = *animator.FindBehaviour<Bell>();
  EXPECT_NE(&bell, second.FindBehaviour<Bell>());
  Steps(5);
  // The bell hides the object at 100, after two of the five steps. The other three bring no
  // update.
  EXPECT_EQ(bell.heard, "enter0 update50 update100 ");
  EXPECT_FALSE(animator.Owner().IsActive());
}

TEST_F(AnimatorTest, ACalledOperationMayDoAnythingToTheAnimator) {
  for (int how = 0; how < 6; ++how) {
    Animator& animator = Make(c_figure);
    // Tells whether the animator still exists once the action has destroyed the stage.
    const Ref<Animator> ref = animator;
    Owner& owner = Heard();
    owner.when = "middle";
    // Shake calls OnMiddle at 0.1 and OnDone at 0.2. Hiding, destroying, playing Out and
    // restarting all leave Shake, so "done" must not follow. UpdateNow and an exception leave it
    // running: "done" still comes, and "middle" isn't repeated.
    owner.action = [&, how] {
      if (how == 0) stage->SetActive(false);
      if (how == 1) stage->DestroyNow();
      if (how == 2) animator.Play("Out");
      if (how == 3) animator.UpdateNow();
      if (how == 4) stage->SetActive(false), stage->SetActive(true);
      if (how == 5) throw std::runtime_error("no stage");
    };
    const ExpectedExceptions expected;
    animator.Play("Shake");
    Steps(4);
    // The exception is reported once and doesn't get out of the step.
    EXPECT_EQ(expected.Texts().size(), how == 5 ? 1u : 0u);
    if (how == 1) {
      EXPECT_FALSE(ref);
      // The owner went with the stage, so what it heard can't be read any more.
      continue;
    }
    EXPECT_EQ(owner.heard, how == 3 || how == 5 ? "middle done " : "middle ") << how;
    stage->DestroyNow();
  }
}

TEST_F(AnimatorTest, AMistakeIsNamedWithFileLineAndWhatWasExpected) {
  // Puts the mistake on the second line, so that the expected 2 proves the line is counted and not
  // just always 1.
  const auto in = [](const char* inside) {
    return "<Animation><Layer><State name='A'>\n" + std::string(inside) + "</State></Layer></Animation>";
  };
  // Spellings such as lenght, Fase and Clam are the mistakes under test, and the message has to
  // repeat them as written.
  const struct {
    std::string xml;
    const char* error;
  } cases[] = {
      {"<Layer/>", "1: an animation begins with <Animation>"},
      {"<Animation>\n<State/></Animation>", "2: <State> stands in no <Layer>"},
      {"<Animation><Layer/></Animation>", "1: a layer needs a state"},
      {"<Animation><Layer><State name='A'/>\n<State name='A'/></Layer></Animation>",
       "2: a state needs a name of its own"},
      {"<Animation><Layer><State name='A' loop='true'/></Layer></Animation>", "1: a loop needs a length"},
      {"<Animation><Layer><State name='A' lenght='1'/></Layer></Animation>", "1: a state has no lenght"},
      {in("<Move value='Fase.size' keys='0'/>"), "2: 'Fase.size' is nothing to move"},
      {in("<Move value='Face.sise' keys='0'/>"), "2: Face has no field sise"},
      {in("<Move value='Face.color.z' keys='0'/>"), "2: 'Face.color.z' has no part z"},
      {in("<Move value='position.w' keys='0'/>"), "2: 'position.w' has no part w"},
      {in("<Move value='position.x' keys='0 a'/>"), "2: '0 a' is no curve (time value, time value, …)"},
      {in("<Move value='Face.mood' keys='0 Clam'/>"), "2: 'Clam' is no eMood"},
      {in("<Move value='active' keys='1 true, 0 false'/>"), "2: keys stand in the order of time"},
      {in("<Call at='1' operation='OnDon'/>"), "2: no component offers OnDon without arguments"},
      {in("<Call at='1' operation='OnNumber'/>"), "2: no component offers OnNumber without arguments"},
      {in("<Call at='-1' operation='OnDone'/>"), "2: a state begins at 0"},
      {"<Animation><Layer><State name='A' length='1'><Call at='2' operation='OnDone'/></State></Layer></Animation>",
       "1: the state moves or calls something behind its end"},
      {in("<Call operation='OnDone'/>"), "2: '' is no number"},
      {in("<Go to='B'/>"), "2: there is no state 'B'"},
      {in("<Face/>"), "2: unknown element <Face>"},
      {in("<Bell hides='1'/>"), "2: Bell has no field hides"},
      {in("<Bell hidesAt='soon'/>"), "2: 'soon' is no number (hidesAt of Bell)"},
  };
  for (const auto& one : cases) {
    std::string error;
    // A mistake yields no machine at all, not one that lacks the faulty part.
    EXPECT_EQ(AnimationMachine::Read("Bad.xml", one.xml, *this, error), nullptr);
    EXPECT_EQ(error, std::string("Bad.xml:") + one.error);
  }
  std::string error;
  // A StateBehaviour is registered like a component but may stand only in a state, so a template
  // doesn't know it.
  EXPECT_EQ(Template::Read("Bad.xml", "<Bell/>", *this, error), nullptr);  // no component
  EXPECT_EQ(error, "Bad.xml:1: unknown element <Bell>");
}

TEST(AnimationAssets, AnimationsComeFromTheStore) {
  const TempFolder folder;
  folder.Write("efx/shake.xml", "<Animation><Layer><State name='Normal'/></Layer></Animation>");
  AssetStore store(AssetFiles::InFolders({folder.path}));
  // The store is asked without the ending and finds shake.xml.
  const auto machine = store.Load<AnimationMachine>("efx/shake");
  ASSERT_TRUE(machine);
  EXPECT_EQ(machine->layers.at(0).states.at(0).name, "Normal");
}
