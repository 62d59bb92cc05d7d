/*
 * Checks the life of scene objects and components: the order of their hooks, what happens at once
 * and what waits for a Step, and how look-ups, copies, scenes and the phases of a frame behave.
 * Witnesses write their hooks into one list, which the tests take with Said and compare. The last
 * test works the other way round: Rascals judge for themselves whether a hook is due, while random
 * changes are made from inside those hooks.
 */
#include <gtest/gtest.h>

#include <random>

#include "platform/core/Application.h"
#include "support/ExpectedExceptions.h"

namespace {
// Outlives the single test, so the fixture's constructor empties it.
std::vector<std::string> s_said;

void Say(std::string text) {
  s_said.push_back(std::move(text));
}

// Tells each of its hooks, and does what the test wants in one of them.
class Witness : public Component {
 public:
  void Awake() override { Tell("awake"); }
  void OnEnable() override { Tell("enable"); }
  void Start() override { Tell("start"); }
  void OnDisable() override { Tell("disable"); }
  void OnDestroy() override { Tell("destroy"); }
  void OnQuit() override { Tell("quit"); }
  void Update() override { Tell("update"); }

  std::string label;
  std::string when;
  // Called in the hook that when names, so it must be set by then: calling an empty std::function
  // throws.
  std::function<void(Witness&)> action;

 private:
  // Notes the hook before it acts, so that the hook stands in the list ahead of all that the
  // action sets off. The action comes last because it may destroy this witness.
  void Tell(const std::string& hook) {
    Say(label.empty() ? hook : label + " " + hook);
    if (hook == when) action(*this);
  }
  SCENE_FIELDS(Component, label)
};
REGISTER_SCENE_CLASS(Witness)

// Has a say in every phase of a frame.
class FrameWitness : public Component {
 public:
  void Start() override {
    Say("start");
    StartRoutine(Watch());
  }
  void FixedUpdate() override { Say("fixed"); }
  void Update() override {
    Say("update");
    // Even a delay of 0 is not called at once: asked for in the first update, it comes in the
    // second frame, after the routines.
    if (!m_isCalled) CallAfter(0, [] { Say("call"); });
    m_isCalled = true;
    // Still there for Scroll in the same frame, but cleared before the layout, which then counts a
    // single root.
    if (m_gone) m_gone->Destroy();
  }
  void Animate() override { Say("animate"); }
  void LateUpdate() override { Say("late"); }
  void Scroll() override { Say(m_gone ? "scroll" : "scroll alone"); }

 private:
  // Begun in the first frame, this says routine in the second after Update, end after that frame's
  // drawing, and step after the first fixed step of the third.
  Routine Watch() {
    co_await NextFrame();
    Say("routine");
    co_await EndOfFrame();
    Say("end");
    co_await FixedStep();
    Say("step");
  }
  bool m_isCalled = false;
  Ref<SceneObject> m_gone = SceneObject::Create("gone");
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(FrameWitness)

// Keeps books on its own hooks, and lets somebody do anything to anybody in each of them.
class Rascal : public Component {
 public:
  // Run from within each hook of each Rascal, so it may change the very object whose hook is
  // running.
  static inline std::function<void()> s_prank;
  static inline std::string s_faults;  // hooks that came out of turn

  bool isShown = false;

  // Each hook states what must hold when it comes. Awake comes once and before the others,
  // OnEnable and OnDisable take turns in between, and OnDestroy finds the component hidden.
  void Awake() override { Turn("Awake ", m_isAwake, true, !m_isGone); }
  void OnEnable() override { Turn("OnEnable ", isShown, true, m_isAwake && !m_isGone); }
  void Start() override { Turn("Start ", m_isStarted, true, isShown); }
  void Update() override { Hear("Update ", isShown && m_isStarted); }
  void LateUpdate() override { Hear("LateUpdate ", isShown && m_isStarted); }
  void OnDisable() override { Turn("OnDisable ", isShown, false, m_isAwake && !m_isGone); }
  void OnDestroy() override { Turn("OnDestroy ", m_isGone, true, m_isAwake && !isShown); }

 private:
  // Uses no member of the component, which the prank may destroy. The fault is noted first, so
  // that it stands before those the prank brings about.
  static void Hear(const char* hook, bool isRight) {
    if (!isRight) s_faults += hook;
    if (s_prank) s_prank();
  }
  static void Turn(const char* hook, bool& flag, bool to, bool isAllowed) {
    // The flag changes before the prank runs, since hooks nested in it must find the new state. A
    // second OnEnable without an OnDisable finds isShown true already, so isNew is false and the
    // hook is noted as a fault.
    const bool isNew = std::exchange(flag, to) != to;
    Hear(hook, isNew && isAllowed);
  }
  bool m_isAwake = false, m_isStarted = false, m_isGone = false;
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Rascal)

class SceneTest : public testing::Test {
 protected:
  SceneTest() { s_said.clear(); }

  // Inactive, so that nothing has woken yet.
  Witness& Add(std::string label, SceneObject* parent = nullptr) {
    SceneObject& object = SceneObject::Create(label, parent);
    // Only a root is hidden. A child stays active itself and wakes with its parent, or at once if
    // the parent is shown.
    if (!parent) object.SetActive(false);
    Witness& witness = object.Add<Witness>();
    witness.label = std::move(label);
    return witness;
  }
  // Leaves the list empty, so that each check sees only what was said since the last one.
  std::vector<std::string> Said() { return std::exchange(s_said, {}); }

  Application app;
};

using Texts = std::vector<std::string>;
}  // namespace

TEST_F(SceneTest, HooksRunInOrderOverTheWholeSubtreeBeforeTheCallReturns) {
  Witness& a = Add("a");
  Add("b", &a.Owner());
  EXPECT_EQ(Said(), Texts());
  a.Owner().SetActive(true);
  EXPECT_EQ(Said(), (Texts{"a awake", "a enable", "b awake", "b enable"}));
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"a start", "b start", "a update", "b update"}));
  a.Owner().SetActive(false);
  a.Owner().SetActive(true);
  EXPECT_EQ(Said(), (Texts{"a disable", "b disable", "a enable", "b enable"}));
  a.SetEnabled(false);
  // Start is not repeated for b, although it was hidden and shown again since.
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"a disable", "b update"}));
  a.Owner().Destroy();
  EXPECT_EQ(Said(), Texts());
  // Until it is cleared in this Step, the destroyed tree still gets its update. Then a goes
  // without a disable, since it was disabled before.
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"b update", "b disable", "a destroy", "b destroy"}));
}

TEST_F(SceneTest, WhatOnlyWakesRunsWhenItIsShownAgain) {
  Witness& a = Add("a");
  a.Owner().OnlyWake();
  a.Owner().SetActive(true);
  // Also what is added later below such an object only wakes. Without a label it says the bare
  // hook.
  SceneObject::Create("b", &a.Owner()).Add<Witness>();
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"a awake", "awake"}));
  a.Owner().SetActive(false);
  a.Owner().SetActive(true);
  EXPECT_EQ(Said(), (Texts{"a enable", "enable"}));
}

TEST_F(SceneTest, WhatAppearsDuringAnUpdateStartsInTheNextFrame) {
  Witness& a = Add("a");
  a.when = "update";
  a.action = [this](Witness& self) {
    // Otherwise each later update would add one more object.
    self.when.clear();
    Add("new").Owner().SetActive(true);
  };
  a.Owner().SetActive(true);
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"a awake", "a enable", "a start", "a update", "new awake", "new enable"}));
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"new start", "a update", "new update"}));
}

TEST_F(SceneTest, AnObjectMayHideOrDestroyItselfInAnyHook) {
  for (const char* when : {"awake", "enable", "start", "update", "disable"}) {
    for (const int how : {0, 1, 2}) {
      SCOPED_TRACE(std::string(when) + std::to_string(how));
      Witness& a = Add("a");
      Witness& below = Add("below", &a.Owner());
      const Ref<SceneObject> object = a.Owner();
      const Ref<Witness> belowRef = below;
      a.when = when;
      a.action = [how](Witness& self) {
        // Cleared first, so that hooks set off by the action itself don't run it again.
        self.when.clear();
        if (how == 0) self.Owner().SetActive(false);
        if (how == 1) self.Owner().Destroy();
        if (how == 2) self.Owner().DestroyNow();
      };
      a.Owner().SetActive(true);
      app.Step(0.01);
      if (object && how == 0 && std::string_view(when) != "disable") EXPECT_FALSE(object->IsActive());
      // For the disable case this is the first time the object is hidden, so the action only runs
      // here; that is why the check above leaves this case out.
      if (object) object->SetActive(false);
      app.Step(0.01);
      // Hiding keeps the object and its child, either way of destroying takes both.
      EXPECT_EQ(!object, how != 0);
      EXPECT_EQ(!belowRef, how != 0);
      if (object) object->DestroyNow();
      app.Step(0.01);
      EXPECT_TRUE(app.ActiveScene().Roots().empty());
    }
  }
}

TEST_F(SceneTest, ADestroyedObjectIsFoundUntilItIsClearedAndReadsAsNullAfterwards) {
  SceneObject& parent = SceneObject::Create("parent");
  SceneObject& child = SceneObject::Create("child", &parent);
  Ref<SceneObject> ref = child;
  Ref<Component> component = child.Add<Witness>();
  child.Destroy();
  EXPECT_EQ(parent.ChildCount(), 1u);
  EXPECT_TRUE(ref && component);
  app.Step(0.01);
  EXPECT_EQ(parent.ChildCount(), 0u);
  EXPECT_TRUE(!ref && !component);
  EXPECT_THROW(ref->Name(), std::logic_error);  // to use it costs a click, not the game
  // Its slot has a new tenant, which the old handle doesn't take for its own.
  SceneObject::Create("other", &parent);
  EXPECT_FALSE(ref);
}

TEST_F(SceneTest, AHookThatThrowsIsReportedAndTheOthersRun) {
  Witness& a = Add("a");
  Add("b", &a.Owner());
  a.when = "update";
  a.action = [](Witness&) { throw std::runtime_error("no lantern"); };
  a.Owner().SetActive(true);
  ExpectedExceptions expected;
  app.Step(0.01);
  // The report names the class and the hook in front of the exception's text.
  EXPECT_EQ(expected.Texts(), Texts{"Witness.Update: no lantern"});
  EXPECT_EQ(Said().back(), "b update");
}

TEST_F(SceneTest, QuitIsToldToEverybodyBeforeTheFirstDestroy) {
  Add("a").Owner().SetActive(true);
  Add("b").Owner().SetActive(true);
  Said();
  app.Shutdown();
  // Quit goes through the objects in the order of their creation; after that the last goes first,
  // each disabled right before it is destroyed.
  EXPECT_EQ(Said(), (Texts{"a quit", "b quit", "b disable", "b destroy", "a disable", "a destroy"}));
}

TEST_F(SceneTest, LookUpsGoThroughTheHierarchyInOrder) {
  SceneObject& root = SceneObject::Create("root");
  SceneObject& hidden = SceneObject::Create("hidden", &root);
  Witness& first = Add("first", &hidden);
  Witness& second = Add("second", &root);
  // The hidden branch comes first in the hierarchy, so a look-up that leaves out the inactive
  // finds second, and one that includes them finds first.
  hidden.SetActive(false);
  EXPECT_EQ(root.FindInChildren<Witness>(), &second);
  EXPECT_EQ(root.FindInChildren<Witness>(eInactive::Include), &first);
  EXPECT_EQ(root.FindAllInChildren<Component>(eInactive::Include), (std::vector<Component*>{&first, &second}));
  EXPECT_EQ(SceneObject::Create("leaf", &second.Owner()).FindInParents<Witness>(), &second);
  EXPECT_EQ(root.FindChild("hidden/first"), &first.Owner());
  EXPECT_EQ(app.FindAny<Witness>(), &second);
}

TEST_F(SceneTest, KeptObjectsOutliveTheirScene) {
  Scene& first = app.ActiveScene();
  const Ref<SceneObject> kept = SceneObject::Create("kept"), left = SceneObject::Create("left");
  app.KeepOverScenes(*kept);
  app.SetActiveScene(app.CreateScene("second"));
  const auto unload = app.UnloadScene(first);
  // The call only asks for the unloading; the next Step does it.
  EXPECT_FALSE(unload->IsDone());
  app.Step(0.01);
  EXPECT_TRUE(unload->IsDone());
  EXPECT_TRUE(kept && !left);
}

TEST_F(SceneTest, SiblingOrderAndParentsChangeWithoutWakingAnybodyAgain) {
  SceneObject& a = SceneObject::Create("a");
  SceneObject& b = SceneObject::Create("b");
  Witness& w = Add("w", &a);
  Add("x", &a);
  Said();
  w.Owner().SetAsLastSibling();
  EXPECT_EQ(w.Owner().SiblingIndex(), 1u);
  // Both parents are shown, so the move changes nothing about being active and no hook may run.
  w.Owner().SetParent(&b);
  EXPECT_EQ(Said(), Texts());
  EXPECT_EQ(b.ChildCount(), 1u);
  b.SetParent(&w.Owner());  // into itself: refused
  EXPECT_EQ(b.Parent(), nullptr);
}

TEST_F(SceneTest, WhatIsOnItsWayOutIsNotCopied) {
  SceneObject& list = SceneObject::Create("list");
  // Destroyed but not yet cleared, so it is still among the children when the list is cloned.
  SceneObject::Create("old row", &list).Destroy();
  Witness& kept = Add("row", &list);
  // The same for a component: this one has no label, so if it were copied, the labels would show
  // an additional semicolon.
  Component& oldMark = kept.Owner().Add<Witness>();
  kept.Owner().Add<Witness>().label = "new mark";
  oldMark.Destroy();
  const SceneObject& copy = list.Clone();
  ASSERT_EQ(copy.ChildCount(), 1u);
  std::string labels;
  for (const Witness* one : copy.FindAllInChildren<Witness>(eInactive::Include)) labels += one->label + ";";
  EXPECT_EQ(labels, "row;new mark;");
  // What is copied itself may be: a list throws its template away and fills itself with copies.
  list.Destroy();
  EXPECT_EQ(list.Clone().ChildCount(), 1u);
}

TEST_F(SceneTest, APartOfATemplateHasNoRootToGoTo) {
  const auto tree = SceneObject::CreateDetached("tree");
  const Ref<SceneObject> child = tree->Take(SceneObject::CreateDetached("child"));
  // Null asks for a place among the roots of a scene, which a detached tree doesn't have. The
  // child must stay with the tree that owns it.
  child->SetParent(nullptr);
  ASSERT_TRUE(child);
  EXPECT_EQ(child->Parent(), tree.get());
}

TEST_F(SceneTest, WhoWakesUnderAnotherParentStandsWhereItIsToStay) {
  SceneObject& hidden = SceneObject::Create("hidden");
  hidden.SetActive(false);
  Witness& w = Add("w", &hidden);
  w.GetTransform().SetLocalPosition({3, 4, 5});
  SceneObject& shown = SceneObject::Create("shown");
  shown.GetTransform().SetLocalPosition({100, 0, 0});
  Vec3 seen;
  w.when = "enable";
  w.action = [&](Witness& self) { seen = self.GetTransform().Position(); };
  // The move shows the object, so its enable hook runs inside this call. By then the local
  // position must be converted to x = -97 under a parent at 100; a hook that ran too early would
  // see 103.
  w.Owner().SetParent(&shown, ePlace::KeepWorld);
  EXPECT_EQ(seen, Vec3(3, 4, 5));
}

TEST_F(SceneTest, AFrameGoesThroughItsPhasesInOrder) {
  app.Background().SetPatient(true);
  app.Background().Add([] {}, [] { Say("background"); });
  app.onInput.Add([] { Say("input"); });
  app.onLayout.Add([this] { Say(app.ActiveScene().Roots().size() == 1 ? "layout" : "layout too early"); });
  app.onDraw.Add([] { Say("draw"); });
  SceneObject::Create("witness").Add<FrameWitness>();
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"background", "input", "start", "update", "animate", "late", "scroll", "layout", "draw"}));
  app.Step(0.01);
  EXPECT_EQ(Said(), (Texts{"fixed", "input", "update", "routine", "call", "animate", "late", "scroll alone", "layout",
                           "draw", "end"}));
  // Long enough for two fixed steps. The routine waits for one, so it goes on between them.
  app.Step(0.04);
  EXPECT_EQ(Said(),
            (Texts{"fixed", "step", "fixed", "input", "update", "animate", "late", "scroll alone", "layout", "draw"}));
}

TEST_F(SceneTest, WhatIsAddedAnewIsNotWhatWasJustTakenAway) {
  SceneObject& object = SceneObject::Create("object");
  Witness& first = object.GetOrAdd<Witness>();
  EXPECT_EQ(&object.GetOrAdd<Witness>(), &first);
  first.Destroy();
  // The destroyed component stays on the object until the Step, so this must pass it over and add
  // another, and the next call must find that one instead of adding a third.
  const Ref<Witness> second = object.GetOrAdd<Witness>();
  EXPECT_EQ(&object.GetOrAdd<Witness>(), second.Get());
  app.Step(0.01);
  ASSERT_TRUE(second);
  EXPECT_EQ(object.Get<Witness>(), second.Get());
}

TEST_F(SceneTest, HooksComeInPairsWhateverIsDoneInThem) {
  // Takes the prank back however the test ends, also when an ASSERT leaves early. The prank refers
  // to locals of this test, while the application, a member of the fixture, goes later and still
  // runs hooks.
  struct Calm {
    ~Calm() { Rascal::s_prank = nullptr; }
  } calm;
  std::mt19937 random(5);
  std::vector<Ref<SceneObject>> all(12);
  int depth = 0;
  const auto roll = [&](size_t sides) { return random() % sides; };
  // Returns the slot itself, so that act can put a new object into it.
  const auto pick = [&]() -> Ref<SceneObject>& { return all[roll(all.size())]; };
  const auto act = [&] {
    // Both may be the same slot, so an object may also be asked to become its own parent.
    Ref<SceneObject>&one = pick(), &other = pick();
    if (!one) {
      // If the other slot is empty too, its Get gives null and the new object becomes a root.
      one = SceneObject::Create("one", other.Get());
      one->Add<Rascal>();
      return;
    }
    Rascal* rascal = one->Get<Rascal>();
    switch (roll(9)) {
      case 0:
      case 1:
        return one->SetActive(!one->IsActiveSelf());
      case 2:
        // Both branches must be void, hence the cast of what Add returns.
        return rascal ? rascal->SetEnabled(!rascal->IsEnabled()) : static_cast<void>(one->Add<Rascal>());
      case 3:
        return one->SetParent(other.Get(), roll(2) ? ePlace::KeepWorld : ePlace::KeepLocal);
      case 4:
        return one->Destroy();
      case 5:
        return one->DestroyNow();
      case 6:
        return rascal ? rascal->Destroy() : one->SetAsLastSibling();
      case 7:
        // Without these limits, copies of copies would let the scene grow over the 3000 frames.
        if (app.ActiveScene().Roots().size() < 20 && one->FindAllInChildren<Rascal>().size() < 5)
          other = one->Clone(one->Parent());
        return;
      default:
        return one->SetAsFirstSibling();
    }
  };
  Rascal::s_faults.clear();
  Rascal::s_prank = [&] {
    // Acts in about one hook of four. An act sets off hooks that come here again, so the depth is
    // limited to six acts within each other.
    if (depth > 5 || roll(4)) return;
    ++depth;
    act();
    --depth;
  };
  for (int frame = 0; frame < 3000; ++frame) {
    act();
    app.Step(0.01);
    // Between frames the books of each Rascal, hidden ones included, must agree with what the
    // object says of itself.
    for (const auto& root : app.ActiveScene().Roots())
      for (const Rascal* one : root->FindAllInChildren<Rascal>(eInactive::Include))
        ASSERT_EQ(one->isShown, one->IsActiveAndEnabled()) << frame;
    ASSERT_EQ(Rascal::s_faults, "") << frame;
  }
}
