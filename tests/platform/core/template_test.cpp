/*
 * Checks how scenes are read from XML templates, copied and linked. The small components here
 * declare their fields and handlers through macros, and the markup in c_window names them.
 * Template::Read turns markup into a template, taking pictures and other templates from Shelf, and
 * Create makes a live object of it. The tests then raise the events of Press and read what the
 * handlers appended to the window's said text, so the order of clicks decides the expected string.
 * The last test goes through markup that must be refused, with its message.
 */
#include "platform/core/Template.h"

#include <gtest/gtest.h>

#include <map>

#include "platform/core/Application.h"
#include "platform/core/Frame.h"

enum class eTab { None, Skill, Aura };
ENUM_NAMES(eTab, None, Skill, Aura)

namespace {
struct Picture {
  // Shelf compares the requested kind with this same word, so the two have to change together.
  static constexpr std::string_view c_assetKind = "picture";
  std::string path;
};

class Label : public Component {
 public:
  std::string m_text;
  int m_size = 20;
  SCENE_FIELDS(Component, m_text, m_size)
};

class Press : public Component {
 public:
  Event<> m_onClick;
  Event<bool> m_onChanged;
  SCENE_FIELDS(Component, m_onClick, m_onChanged)
};

struct Mark {
  float time = 0;
  SCENE_RECORD(time)
};

struct Knot {
  float time = 0;
  Ref<Label> label;
  std::vector<Mark> between;
  // Left out of SCENE_RECORD, so a copied knot starts at 0 again, whatever the original had
  // reached.
  int reached = 0;
  SCENE_RECORD(time, label, between)
};

class Path : public Component {
 public:
  std::vector<Knot> m_knots;
  Knot m_end;
  SCENE_FIELDS(Component, m_knots, m_end)
};

// Not a Component itself. Window refers to it through Ref<Player>, which shows that a reference
// can be filled by an interface that a component also implements, here Effect.
class Player {
 public:
  virtual ~Player() = default;
  virtual int Play() = 0;
};

class Effect : public Component, public Player {
 public:
  int Play() override { return ++m_count; }
  int m_count = 0;
  SCENE_FIELDS(Component, m_count)
};

class BaseWindow : public Component {
 public:
  // Counts the calls, so a test can tell a template, which stays at 0, from a live copy, which
  // gets exactly one.
  void Awake() override { ++awakes; }
  // Offered as a handler by the base class only. Because it is virtual, a click that names it on a
  // Window runs the override and appends "own close ".
  virtual void OnClickClose() { said += "close "; }
  std::string said;
  int awakes = 0;
  Ref<Label> m_title;
  SCENE_FIELDS(Component, m_title)
  SCENE_HANDLERS(OnClickClose)
};

class Window : public BaseWindow {
 public:
  void OnClickClose() override { said += "own close "; }
  void OnTab(eTab tab) { said += EnumText(tab) + " "; }
  void OnNumber(int number) { said += std::to_string(number) + " "; }
  void OnToggle(bool isOn) { said += isOn ? "on " : "off "; }
  // The label comes from the markup argument @title. It is read when the event is raised, so a
  // text changed after creation shows up in said.
  void OnOpen(Ref<Label> label) { said += label->m_text + " "; }

  std::vector<Ref<Label>> m_rows;
  std::vector<int> m_widths;
  Ref<Player> m_player;
  Ref<SceneObject> m_box;
  std::shared_ptr<Picture> m_icon;
  eTab m_tab = eTab::None;
  Color m_color;
  // Not among the SCENE_FIELDS, so a clone gets the 5 from here and not the live value.
  int runtime = 5;
  SCENE_FIELDS(BaseWindow, m_rows, m_widths, m_player, m_box, m_icon, m_tab, m_color)
  SCENE_HANDLERS(OnTab, OnNumber, OnToggle, OnOpen)
};

// Mark and Knot are not registered: they appear in markup under the name of the field that holds
// them, not as elements of their own.
REGISTER_SCENE_CLASS(Label)
REGISTER_SCENE_CLASS(Press)
REGISTER_SCENE_CLASS(Path)
REGISTER_SCENE_CLASS(Effect)
REGISTER_SCENE_CLASS(BaseWindow)
REGISTER_SCENE_CLASS(Window)

constexpr const char* c_window = R"x(<Window tab="Aura" widths="3 4 5" icon="ui/close" color="#FF000080">
  <!-- the title's field belongs to the base class -->
  <Label as="m_title" name="title" text="Decks" rect="top-left 24 16 200 40"/>
  <Object as="box" name="box" active="false"><Effect as="m_player"/></Object>
  <Label as="rows" text="one"/><Label as="rows" text="two" Press.onClick="OnNumber(7)"/>
  <Press name="a" onClick="OnClickClose; OnTab(Skill)"/>
  <Press name="b" onClick="OnOpen(@title)" onChanged="OnToggle"/>
</Window>)x";

class Shelf : public AssetSource {
 public:
  // The result has lost its type, so kind alone tells the caller what the pointer holds. A branch
  // that returned another type for a kind would be cast wrongly.
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    // The path "missing" falls through and ends as null, which the test of mistakes needs for its
    // "is no picture" message.
    if (kind == "picture" && path != "missing") return std::make_shared<Picture>(Picture{std::string(path)});
    const auto found = templates.find(std::string(path));
    return kind == "template" && found != templates.end() ? found->second : nullptr;
  }
  std::map<std::string, std::shared_ptr<Template>> templates;
};

class TemplateTest : public testing::Test {
 protected:
  // Reads markup that is expected to be good. The error is compared with an empty text, so a
  // failing test prints the reader's message.
  std::shared_ptr<Template> Read(std::string_view xml) {
    std::string error;
    auto made = Template::Read("Window.xml", xml, shelf, error);
    EXPECT_EQ(error, "");
    return made;
  }
  // Both the child and its Press have to exist, as neither pointer is checked. The name is looked
  // up from root, so the same name in another copy is not touched.
  static void Click(SceneObject& root, const char* name) { root.FindChild(name)->Get<Press>()->m_onClick.Raise(); }

  // Members go in reverse order, so the shelf lets go of its templates while the application still
  // exists.
  Application app;
  Shelf shelf;
};
}  // namespace

TEST_F(TemplateTest, ACopyIsFilledLinkedAndAwake) {
  const auto made = Read(c_window);
  // Reading a template builds its objects without waking them; Awake belongs to the copy made by
  // Create.
  EXPECT_EQ(made->Root().Get<Window>()->awakes, 0);
  SceneObject& root = made->Create();
  Window& window = *root.Get<Window>();
  EXPECT_EQ(window.awakes, 1);
  EXPECT_EQ(window.m_title->m_text, "Decks");
  EXPECT_EQ(window.m_widths, (std::vector{3, 4, 5}));
  EXPECT_EQ(window.m_tab, eTab::Aura);
  EXPECT_EQ(window.m_icon->path, "ui/close");
  EXPECT_EQ(window.m_rows.size(), 2u);
  // The Effect sits in an inactive object and is linked all the same.
  EXPECT_EQ(window.m_player->Play(), 1);
  EXPECT_FALSE(window.m_box->IsActive());

  Click(root, "a");
  Click(root, "b");
  window.m_rows[1]->Get<Press>()->m_onClick.Raise();
  root.FindChild("b")->Get<Press>()->m_onChanged.Raise(true);
  // Press a runs its two handlers in written order, giving "own close " and "Skill ". Press b adds
  // "Decks ", the second row "7 ", and the change event passes its true on as "on ".
  EXPECT_EQ(window.said, "own close Skill Decks 7 on ");
}

TEST_F(TemplateTest, ALiveCopyTakesPresentValuesAndPointsIntoItself) {
  SceneObject& first = Read(c_window)->Create();
  Window& a = *first.Get<Window>();
  Label& outside = SceneObject::Create("outside").Add<Label>();
  a.m_title->m_text = "Changed";
  // A reference to something outside the copied tree. The clone must keep pointing at it, while
  // references into the tree move to the clone's own objects.
  a.m_rows.push_back(outside);
  a.runtime = 99;
  SceneObject& second = first.Clone();
  Window& b = *second.Get<Window>();
  EXPECT_EQ(b.m_title->m_text, "Changed");
  EXPECT_NE(b.m_title, a.m_title);
  EXPECT_NE(b.m_player, a.m_player);
  EXPECT_EQ(b.m_rows[2], &outside);
  EXPECT_EQ(b.runtime, 5);
  // Assets are shared between copies, not duplicated.
  EXPECT_EQ(b.m_icon, a.m_icon);
  b.m_title->m_text = "Second";
  Click(second, "b");
  EXPECT_EQ(b.said, "Second ");
  EXPECT_EQ(a.said, "");
  // After this a and first must not be used. The click that follows proves that the handlers of
  // the second copy hold nothing of the first.
  first.DestroyNow();
  Click(second, "b");
  EXPECT_EQ(b.said, "Second Second ");
}

TEST_F(TemplateTest, AnotherTemplateIsPlacedWithOverrides) {
  shelf.templates["Deck/Window"] = Read(c_window);
  // The element says BaseWindow and the template's root is a Window. That is accepted because
  // Window derives from it, and the object made is still a Window.
  SceneObject& root = Read(R"(<Window>
    <BaseWindow use="Deck/Window" name="inner" rect="left 8 0 300 200">
      <Set at="title" text="Mine"/>
      <Label text="new"/>
    </BaseWindow>
  </Window>)")
                          ->Create();
  SceneObject& inner = root.Child(0);
  EXPECT_EQ(inner.Name(), "inner");
  EXPECT_EQ(inner.GetTransform().Size(), (Vec2{300, 200}));
  EXPECT_EQ(inner.Get<Window>()->m_title->m_text, "Mine");
  // Children written inside the placing element come after those of the template, hence the last
  // index.
  EXPECT_EQ(inner.Child(inner.ChildCount() - 1).Get<Label>()->m_text, "new");
  Click(inner, "b");
  EXPECT_EQ(inner.Get<Window>()->said, "Mine ");
}

TEST_F(TemplateTest, WhatStandsInAFrameGoesIntoItsRoom) {
  shelf.templates["box"] = Read(R"(<Frame room="@Room">
    <Label name="Title"/><Object name="Face"><Label name="Sign"/><Object name="Room"/></Object></Frame>)");
  // Needs "box" on the shelf already, since the use of a template is resolved while reading. Its
  // own content goes into the room of box, and it names Bottom as the new room, so the path grows
  // to Face/Room/Bottom.
  shelf.templates["chest"] = Read(R"(<Frame use="box" room="@Bottom"><Object name="Bottom"/></Frame>)");
  const struct {
    const char* use;
    const char* room;
  } cases[] = {{"box", "Face/Room"}, {"chest", "Face/Room/Bottom"}};
  for (const auto& one : cases) {
    const auto made = Read("<Window><Frame use='" + std::string(one.use) + R"('>
      <Set at="Sign" as="m_title" text="Gifts"/><Label name="Row" as="rows"/></Frame></Window>)");
    const SceneObject& frame = made->Create().Child(0);
    const Window& window = *frame.Parent()->Get<Window>();
    // Title and Face only: the row went into the room, and Set changes an object that is there
    // without adding one.
    EXPECT_EQ(frame.ChildCount(), 2u);
    EXPECT_EQ(window.m_title, frame.FindChild("Face/Sign")->Get<Label>());
    EXPECT_EQ(window.m_title->m_text, "Gifts");
    ASSERT_TRUE(frame.FindChild(one.room)) << one.use;
    EXPECT_EQ(window.m_rows.at(0), frame.FindChild(one.room)->Child(0).Get<Label>()) << one.use;
  }
}

TEST_F(TemplateTest, RecordsStandInTheirFieldAndAreCopiedWithIt) {
  SceneObject& made = Read(R"(
      <Path>
        <knots time="1" label="@A"/>
        <knots time="2"><between time="1.5"/></knots>
        <end label="@A"/>
        <Label name="A"/>
      </Path>)")
                          ->Create();
  Path& path = *made.Get<Path>();
  ASSERT_EQ(path.m_knots.size(), 2u);
  EXPECT_EQ(path.m_knots[1].between.at(0).time, 1.5f);
  // Both values are changed on the live object, but only time is a declared field: the copy has 7
  // for time and 0 for reached.
  path.m_knots[0].reached = 3;
  path.m_knots[0].time = 7;

  const SceneObject& copy = made.Clone();
  const Path& twin = *copy.Get<Path>();
  ASSERT_EQ(twin.m_knots.size(), 2u);
  EXPECT_EQ(twin.m_knots[0].time, 7);
  EXPECT_EQ(twin.m_knots[0].reached, 0);
  // References inside records are redirected as well, to the label A of the copy.
  EXPECT_EQ(twin.m_knots[0].label, copy.FindChild("A")->Get<Label>());
  EXPECT_EQ(twin.m_end.label, twin.m_knots[0].label);
}

TEST_F(TemplateTest, AMistakeIsNamedWithFileLineAndWhatWasExpected) {
  // Its root is a Label, so using it as a Window has to fail, unlike the name "nothing", which is
  // not on the shelf at all.
  shelf.templates["row"] = Read("<Label/>");
  const struct {
    const char* xml;
    const char* error;
  } cases[] = {
      {"<Window>\n <Lable/></Window>", "2: unknown element <Lable>"},
      {"<Window>\n\n <Label sise='3'/></Window>", "3: Label has no field sise"},
      {"<Window><Label size='big'/></Window>", "1: 'big' is no whole number (size of Label)"},
      {"<Window tab='Skil'/>", "1: 'Skil' is no eTab (tab of Window)"},
      {"<Window><Press onClick='OnClickClos'/></Window>", "1: nothing here or above offers OnClickClos"},
      {"<Window><Press onClick='OnTab(Skil)'/></Window>", "1: 'Skil' is no eTab for OnTab"},
      {"<Window><Press onClick='OnToggle'/></Window>", "1: OnToggle takes other arguments than onClick gives"},
      {"<Window><Press as='m_title'/></Window>", "1: Window.m_title does not take a Press"},
      {"<Window><Label as='m_titel'/></Window>", "1: nothing above has a field m_titel"},
      {"<Window icon='missing'/>", "1: 'missing' is no picture (icon of Window)"},
      {"<Window title='@nobody'/>", "1: '@nobody' is no reference (title of Window)"},
      {"<Path>\n<knots tine='1'/></Path>", "2: knots has no tine"},
      {"<Path><end time='soon'/></Path>", "1: 'soon' is no number (time of end)"},
      {"<Path><ends/></Path>", "1: nothing on Path has a field ends"},
      {"<Window><title/></Window>", "1: title takes a reference, no element"},
      {"<Window rect='up 1 2'/>", "1: 'up 1 2' is no rect"},
      {"<Window>\n<Label layer='Ui'/></Window>", "2: 'Ui' is no layer"},
      {"<Window>\n<Label enabled='yes'/></Window>", "2: 'yes' is no true or false (enabled of Label)"},
      {"<Window>\n<Window color='blak'/></Window>",
       "2: 'blak' is no colour (a name from colors.xml, #RRGGBB or #RRGGBBAA) (color of Window)"},
      {"<Window><Window use='row'/></Window>", "1: the template row is no Window"},
      {"<Window><Window use='nothing'/></Window>", "1: there is no template nothing"},
      {"<Window>\n<Label></Window>", "2: Start-end tags mismatch"},
      {"<Window>words</Window>", "1: text stands in attributes, not between elements"},
  };
  for (const auto& one : cases) {
    std::string error;
    EXPECT_EQ(Template::Read("Bad.xml", one.xml, shelf, error), nullptr);
    // The expected texts begin with the line in the markup. In the second case two line breaks
    // precede the faulty Label, so the message starts with "Bad.xml:3:".
    EXPECT_EQ(error, std::string("Bad.xml:") + one.error);
  }
}
