/*
 * Turns the XML of an animation into an AnimationMachine and checks what playing relies on: loops
 * have a length, keys stand in the order of time, and transitions lead to states that exist. A
 * MachineReader goes from the root down through layers and states to their moves, calls,
 * transitions and behaviours. The first mistake ends the reading through Fail, which must not
 * return, since the lines behind a check use what was checked. Trigger names are gathered in one
 * list for the whole machine.
 */
#include <algorithm>

#include "platform/animation/AnimationMachine.h"
#include "platform/core/ContentReader.h"

namespace {
struct NumberRow {
  const TypeOps* type;
  std::string_view parts;
};

// The types whose values are rows of numbers, and what a template calls each of them.
const NumberRow* FindNumbers(const TypeOps* type) {
  // Types are compared by the address of their TypeOps. A single number has a blank as its one
  // part, so that the length of `parts` is still the number of curves needed.
  static const NumberRow s_rows[] = {
      {&OpsOf<float>(), " "}, {&OpsOf<Vec2>(), "xy"}, {&OpsOf<Vec3>(), "xyz"}, {&OpsOf<Color>(), "rgba"}};
  const auto found =
      std::find_if(std::begin(s_rows), std::end(s_rows), [&](const auto& row) { return row.type == type; });
  return found == std::end(s_rows) ? nullptr : found;
}

// Splits at the first mark and leaves the rest in `text`: "Image.color.a" gives "Image" and leaves
// "color.a". Without a mark everything is returned and `text` becomes empty, which ends the loop
// in ReadSteps and tells ReadMove that no part was named.
std::string_view CutTo(char mark, std::string_view& text) {
  const size_t end = text.find(mark);
  const std::string_view first = text.substr(0, end);
  text = end == text.npos ? std::string_view() : text.substr(end + 1);
  return first;
}

// A colour's gradient as a curve for one of its numbers.
Curve PartOf(const Gradient& gradient, float Color::* part) {
  std::vector<CurveKey> keys;
  for (const GradientKey& key : gradient.Keys()) keys.push_back({key.time, key.color.*part, 0, 0});
  // The slope between two keys becomes their tangents, so that the curve runs as straight as the
  // gradient: 0 at 0 and 1 at 0.2 give 5. Keys at the same time keep 0, as there is no time to
  // divide by.
  for (size_t i = 1; i < keys.size(); ++i)
    if (keys[i].time > keys[i - 1].time)
      keys[i - 1].outTangent = keys[i].inTangent =
          (keys[i].value - keys[i - 1].value) / (keys[i].time - keys[i - 1].time);
  return Curve(std::move(keys));
}

class MachineReader final : ValueSource {
 public:
  explicit MachineReader(AssetSource& assets) : m_assets(assets) {}

  std::shared_ptr<AnimationMachine> Read(pugi::xml_node root) {
    if (std::string_view(root.name()) != "Animation") Fail(root, "an animation begins with <Animation>");
    for (const pugi::xml_node node : Elements(root)) {
      if (std::string_view(node.name()) != "Layer") Fail(node, Join("<", node.name(), "> stands in no <Layer>"));
      ReadLayer(node, m_machine->layers.emplace_back());
    }
    return m_machine;
  }

 private:
  // Names are all known before the first transition is read.
  void ReadLayer(pugi::xml_node node, AnimationLayer& layer) {
    // All states are made here first, so that a Go may name a state further down and the vector no
    // longer grows while references into it are held.
    for (const pugi::xml_node child : node.children("State")) {
      const std::string name = child.attribute("name").value();
      if (name.empty() || FindState(layer, name)) Fail(child, "a state needs a name of its own");
      layer.states.emplace_back().name = name;
    }
    if (layer.states.empty()) Fail(node, "a layer needs a state");
    size_t index = 0;
    for (const pugi::xml_node child : Elements(node)) {
      const std::string_view name = child.name();
      // Both passes meet the states in the order of the file, so `index` finds the one made for
      // this element.
      if (name == "State")
        ReadState(child, layer, layer.states[index++]);
      else if (name == "Go")
        layer.transitions.push_back(ReadTransition(child, layer));
      else
        Fail(child, Join("unknown element <", name, ">"));
    }
  }

  void ReadState(pugi::xml_node node, const AnimationLayer& layer, AnimationState& state) {
    for (const pugi::xml_node child : Elements(node)) {
      const std::string_view name = child.name();
      if (name == "Move")
        state.values.push_back(ReadMove(child));
      else if (name == "Call")
        state.calls.push_back(ReadCall(child));
      else if (name == "Go")
        state.transitions.push_back(ReadTransition(child, layer));
      else
        state.behaviours.push_back(ReadBehaviour(child));
    }
    // Calls at the same time keep the order of the file. Once sorted, the last call has the latest
    // time.
    std::stable_sort(state.calls.begin(), state.calls.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
    for (const AnimatedValue& value : state.values) state.length = std::max(state.length, value.End());
    if (!state.calls.empty()) state.length = std::max(state.length, state.calls.back().time);
    // The attribute may only add to what the moves and calls need, so it is read after them: keys
    // up to 0.2 and a call at 0.3 need 0.3, which accepts length="0.5" and refuses "0.25".
    const float needed = state.length;
    for (const pugi::xml_attribute attribute : node.attributes()) {
      const std::string_view name = attribute.name();
      if (name == "loop")
        ReadValue(node, attribute, state.isLoop);
      else if (name == "length")
        ReadValue(node, attribute, state.length);
      else if (name != "name")
        Fail(node, Join("a state has no ", name));
    }
    if (state.length < needed) Fail(node, "the state moves or calls something behind its end");
    // Playing a loop divides by its length and takes remainders of it.
    if (state.isLoop && !(state.length > 0)) Fail(node, "a loop needs a length");
  }

  // The text before the first dot decides between a place, the active flag and a component.
  // "position.x" leaves "x" as the part; "Image.color.a" takes "color" as the field and leaves
  // "a". Both flags keep the type bool set at first.
  AnimatedValue ReadMove(pugi::xml_node node) {
    AnimatedValue value;
    value.object = node.attribute("of").value();
    const std::string_view whole = node.attribute("value").value();
    const std::string_view keys = node.attribute("keys").value();
    std::string_view rest = whole;
    const std::string_view first = CutTo('.', rest);
    const TypeOps* type = &OpsOf<bool>();
    if ((value.place = AnimatedPlace::Find(first))) {
      type = &OpsOf<Vec3>();
    } else if (first != "active") {
      value.component = ClassInfo::Find(first);
      if (!value.component || !value.component->DerivesFrom(Component::StaticClass()))
        Fail(node, Join("'", whole, "' is nothing to move"));
      const std::string_view field = CutTo('.', rest);
      if (field != "enabled") {
        value.field = value.component->FindField(field);
        if (!value.field) Fail(node, Join(first, " has no field ", field));
        type = value.field->ops;
      }
    }
    const NumberRow* numbers = FindNumbers(type);
    // The position of the letter is the index of the part: "a" in "rgba" is 3. The size is checked
    // as well, since find would also accept "gb".
    const size_t part = numbers && !rest.empty() ? numbers->parts.find(rest) : 0;
    if (!rest.empty() && (!numbers || rest.size() != 1 || part == rest.npos))
      Fail(node, Join("'", whole, "' has no part ", rest));
    if (!numbers)
      ReadSteps(node, keys, *type, value);
    else if (type == &OpsOf<Color>() && rest.empty())
      ReadColors(node, keys, value);
    else
      ReadCurve(node, keys, part, rest.empty() ? numbers->parts.size() : 1, value);
    return value;
  }

  // Without a part the curve holds for all of them.
  static void ReadCurve(pugi::xml_node node, std::string_view keys, size_t first, size_t count, AnimatedValue& value) {
    Curve curve;
    if (!Curve::FromText(keys, curve)) Fail(node, Join("'", keys, "' is no ", Curve::c_typeName));
    // Each number gets its own copy of the curve, so "0 1" for a scale without a part sets x, y
    // and z alike.
    for (size_t i = first; i < first + count; ++i) value.parts.push_back({i, curve});
  }

  void ReadColors(pugi::xml_node node, std::string_view keys, AnimatedValue& value) {
    Gradient gradient;
    if (!Gradient::FromText(keys, gradient, *this)) Fail(node, Join("'", keys, "' is no ", Gradient::c_typeName));
    value.parts = {{0, PartOf(gradient, &Color::r)},
                   {1, PartOf(gradient, &Color::g)},
                   {2, PartOf(gradient, &Color::b)},
                   {3, PartOf(gradient, &Color::a)}};
  }

  void ReadSteps(pugi::xml_node node, std::string_view keys, const TypeOps& type, AnimatedValue& value) {
    while (!keys.empty()) {
      // A key is a time, a blank and a value, which may hold blanks but no comma. Blanks behind
      // the comma go first, or the cut at a blank would give an empty time.
      std::string_view key = CutTo(',', keys);
      while (key.starts_with(' ')) key.remove_prefix(1);
      AnimatedValue::Step step{0, type.make ? type.make() : nullptr};
      const std::string_view time = CutTo(' ', key);
      if (!OpsOf<float>().parse(&step.time, time, *this)) Fail(node, Join("'", time, "' is no time"));
      if (!step.value || !type.parse(step.value.get(), key, *this)) Fail(node, Join("'", key, "' is no ", type.name));
      if (!value.steps.empty() && step.time < value.steps.back().time) Fail(node, "keys stand in the order of time");
      value.steps.push_back(std::move(step));
    }
    if (value.steps.empty()) Fail(node, "there are no keys");
  }

  AnimationCall ReadCall(pugi::xml_node node) {
    AnimationCall call{0, node.attribute("operation").value()};
    ReadValue(node, node.attribute("at"), call.time);
    if (call.time < 0) Fail(node, "a state begins at 0");
    const auto& classes = ClassInfo::All();
    // This proves only that some class has such an operation. Whether a component at or above the
    // animator offers it shows when the call is due.
    const bool isKnown = std::any_of(classes.begin(), classes.end(), [&](const ClassInfo* info) {
      const HandlerInfo* handler = info->FindHandler(call.operation);
      return handler && handler->arguments.empty();
    });
    if (!isKnown) Fail(node, Join("no component offers ", call.operation, " without arguments"));
    return call;
  }

  AnimationTransition ReadTransition(pugi::xml_node node, const AnimationLayer& layer) {
    const std::string_view to = node.attribute("to").value(), on = node.attribute("on").value();
    const AnimationState* state = FindState(layer, to);
    if (!state) Fail(node, Join("there is no state '", to, "'"));
    const auto index = static_cast<size_t>(state - layer.states.data());
    if (on.empty()) return {AnimationTransition::c_atEnd, index};
    // The list is shared by all layers, so a name used on several of them gets one index. For a
    // new name the search ends at the old size, which is just where emplace_back puts it.
    auto& triggers = m_machine->triggers;
    const auto found = std::find(triggers.begin(), triggers.end(), on);
    const auto trigger = static_cast<size_t>(found - triggers.begin());
    if (found == triggers.end()) triggers.emplace_back(on);
    return {trigger, index};
  }

  std::unique_ptr<StateBehaviour> ReadBehaviour(pugi::xml_node node) {
    const ClassInfo* info = ClassInfo::Find(node.name());
    if (!info || !info->create || !info->DerivesFrom(StateBehaviour::StaticClass()))
      Fail(node, Join("unknown element <", node.name(), ">"));
    // The cast holds only because the class was checked to derive from StateBehaviour.
    std::unique_ptr<StateBehaviour> behaviour(static_cast<StateBehaviour*>(info->create()));
    ReadFields(node, *behaviour, *info, *this);
    return behaviour;
  }

  template <class T>
  void ReadValue(pugi::xml_node node, pugi::xml_attribute attribute, T& value) {
    if (!OpsOf<T>().parse(&value, attribute.value(), *this))
      Fail(node, Join("'", attribute.value(), "' is no ", OpsOf<T>().name));
  }

  static const AnimationState* FindState(const AnimationLayer& layer, std::string_view name) {
    const auto found =
        std::find_if(layer.states.begin(), layer.states.end(), [&](const auto& one) { return one.name == name; });
    return found == layer.states.end() ? nullptr : &*found;
  }

  // An animation is read without a scene, so no object can be found by name.
  std::vector<RefTarget*> FindNamed(std::string_view) override { return {}; }
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    return m_assets.LoadAsset(kind, path);
  }

  AssetSource& m_assets;
  std::shared_ptr<AnimationMachine> m_machine = std::make_shared<AnimationMachine>();
};
}  // namespace

std::shared_ptr<AnimationMachine> AnimationMachine::Read(std::string_view file, std::string_view xml,
                                                         AssetSource& assets, std::string& error) {
  // Stays null when the reading fails, as the assignment is then not reached.
  std::shared_ptr<AnimationMachine> machine;
  ReadContent(file, xml, error, [&](pugi::xml_node root) { machine = MachineReader(assets).Read(root); });
  return machine;
}
