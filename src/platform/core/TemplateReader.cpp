/*
 * Turns the XML of a template into a detached tree of scene objects. Template::Read hands the root
 * element to a TemplateReader, which walks down the elements, makes objects and components, and at
 * once applies what concerns the object itself, such as name, rect and layer. Field values,
 * records and events are noted in three lists on the way and worked off when the whole tree
 * stands. During that work the reader is also the ValueSource that finds named objects and assets.
 * Errors go through Fail, which must not return, since the code after it uses what was just
 * tested.
 */
#include <cstring>
#include <unordered_map>

#include "platform/core/ContentReader.h"
#include "platform/core/Frame.h"
#include "platform/core/Layers.h"
#include "platform/core/RectText.h"
#include "platform/core/Template.h"
#include "util/Event.h"

namespace {
// Builds the tree first, then reads the values, since a reference may name what stands further down, and ties events
// last.
class TemplateReader final : ValueSource {
 public:
  explicit TemplateReader(AssetSource& assets) : m_assets(assets) {}

  // For one use per reader: the lists and the names are not emptied afterwards.
  std::unique_ptr<SceneObject> Read(pugi::xml_node root) {
    auto tree = MakeObject(root);
    // FindNamed searches from here, so this must be set before any value is parsed.
    m_tree = tree.get();
    Build(root, *tree);
    for (const Value& value : m_values) ReadValue(value);
    for (const Value& record : m_records)
      ReadRecord(record.node, *record.field->ops, record.field->at(*record.component), *this);
    for (const Value& value : m_events) TieEvents(value);
    return tree;
  }

 private:
  // A job put off until the tree is complete. For a record `attribute` stays empty, since its data
  // stands in the element itself. The component pointer stays good while the tree grows, because
  // objects hold their components by unique_ptr.
  struct Value {
    pugi::xml_node node;
    pugi::xml_attribute attribute;
    Component* component;
    const FieldInfo* field;
  };

  // A class that is known but can't be created, or is no Component, is refused like an unknown
  // name.
  static const ClassInfo& FindClass(pugi::xml_node node, std::string_view name) {
    const ClassInfo* info = ClassInfo::Find(name);
    if (!info || !info->create || !info->DerivesFrom(Component::StaticClass()))
      Fail(node, Join("unknown element <", name, ">"));
    return *info;
  }

  // With `use` another template takes the element's place.
  std::unique_ptr<SceneObject> MakeObject(pugi::xml_node node) {
    const pugi::xml_attribute use = node.attribute("use");
    // The object is named after its element until a `name` attribute renames it. A copied template
    // starts with the name of its own root instead.
    if (!use) return SceneObject::CreateDetached(node.name());
    const auto used = std::static_pointer_cast<Template>(m_assets.LoadAsset(Template::c_assetKind, use.value()));
    if (!used) Fail(node, Join("there is no template ", use.value()));
    return used->Root().CloneDetached();
  }

  void Build(pugi::xml_node node, SceneObject& object) {
    Component* component = nullptr;
    if (std::strcmp(node.name(), "Object") != 0) {
      const ClassInfo& info = FindClass(node, node.name());
      // With `use` the copy must already bring the component, and a class derived from the one
      // named by the element will do. Without it the object is still bare and gets a new one.
      component = node.attribute("use") ? Find(object, info) : &object.Add(info);
      if (!component) Fail(node, Join("the template ", node.attribute("use").value(), " is no ", info.name));
    }
    Apply(node, object, component);
    AddChildren(node, object);
  }

  void AddChildren(pugi::xml_node node, SceneObject& object) {
    for (const pugi::xml_node child : Elements(node)) {
      const std::string_view name = child.name();
      if (name == "Set") {
        // Searches the tree as it stands now, so `at` reaches into a copied template or to
        // elements built earlier, not to those further down. A nested Set searches from the inner
        // object.
        SceneObject* inner = object.FindInside(child.attribute("at").value());
        if (!inner) Fail(child, Join("nothing inside is named ", child.attribute("at").value()));
        Apply(child, *inner, nullptr);
        AddChildren(child, *inner);
      } else if (name.starts_with("add.")) {
        Component& added = object.Add(FindClass(child, name.substr(4)));
        Apply(child, object, &added);
        // Everything inside an add element is taken as a record of the new component; child
        // objects can't stand there.
        for (const pugi::xml_node record : Elements(child)) NoteRecord(record, object, &added);
      } else if (IsRecord(child)) {
        NoteRecord(child, object, nullptr);
      } else {
        // A frame that is just being made has no room yet; its own parts go where they stand.
        const Frame* frame = object.Get<Frame>();
        // Take hangs the child into the tree before Build reads its attributes. `as` needs that,
        // because it climbs through the parents.
        Build(child, (frame && frame->Room() ? *frame->Room() : object).Take(MakeObject(child)));
      }
    }
  }

  void Apply(pugi::xml_node node, SceneObject& object, Component* component) {
    // The pivot goes first, wherever it stands among the attributes, because a later SetPivot
    // keeps the anchored position and so shifts a rect already placed. With a width of 100, going
    // from pivot 0.5 to 0 moves the left edge from 50 before the position onto it.
    if (const auto pivot = node.attribute("pivot")) {
      Vec2 value;
      if (!Vec2::FromText(pivot.value(), value)) Fail(node, Join("'", pivot.value(), "' is no pivot"));
      object.GetTransform().SetPivot(value);
    }
    for (const pugi::xml_attribute attribute : node.attributes())
      if (!ApplyToObject(node, attribute, object)) Note(node, attribute, object, component);
  }

  // The attributes that every element has. False for a field of a component.
  bool ApplyToObject(pugi::xml_node node, pugi::xml_attribute attribute, SceneObject& object) {
    const std::string_view name = attribute.name(), text = attribute.value();
    Transform& transform = object.GetTransform();
    bool isRead = true;
    // These were dealt with before: `use` in MakeObject and Build, `at` in AddChildren, `pivot` in
    // Apply.
    if (name == "use" || name == "at" || name == "pivot") return true;
    if (name == "name") {
      object.SetName(std::string(text));
      // When a name comes twice in the file, the later object takes the entry. Values are read
      // after the whole tree is built, so every reference by that name then means the later one.
      m_named[std::string(text)] = &object;
    } else if (name == "as") {
      FillField(node, text, object);
    } else if (name == "rect") {
      isRead = PlaceRect(text, transform);
    } else if (name == "active") {
      isRead = text == "true" || text == "false";
      object.SetActive(text == "true");
    } else if (name == "layer") {
      const int layer = Layers::Number(text);
      // A negative number means that there is no such layer. The layer is set on this object
      // alone, not on what is below.
      isRead = layer >= 0;
      if (isRead) object.SetLayer(layer);
    } else if (name == "position" || name == "rotation" || name == "scale") {
      Vec3 value;
      isRead = Vec3::FromText(text, value);
      if (name == "position") transform.SetLocalPosition(value);
      if (name == "rotation") transform.SetLocalEuler(value);
      if (name == "scale") transform.SetLocalScale(value);
    } else {
      return false;
    }
    if (!isRead) Fail(node, Join("'", text, "' is no ", name));
    return true;
  }

  // "Class.field" belongs to another component of the same object, which is added when it is missing.
  void Note(pugi::xml_node node, pugi::xml_attribute attribute, SceneObject& object, Component* component) {
    std::string_view name = attribute.name();
    // In `Name.field` the dot is at 4: the class is `Name`, and removing 5 characters leaves
    // `field`. The class named here replaces the component passed in.
    if (const size_t dot = name.find('.'); dot != name.npos) {
      const ClassInfo& info = FindClass(node, name.substr(0, dot));
      component = Find(object, info);
      if (!component) component = &object.Add(info);
      name.remove_prefix(dot + 1);
    }
    // On an Object or Set element no component is given, so the first one that has the field is
    // taken, in the order in which they were added.
    if (!component)
      for (const auto& one : object.Components())
        if (!component && one->Class().FindField(name)) component = one.get();
    if (!component) Fail(node, Join("nothing on ", object.Name(), " has a field ", name));
    // Goes through SetEnabled instead of a field, and needs no waiting, since a bool refers to
    // nothing else in the tree.
    if (name == "enabled") {
      bool isEnabled = true;
      Parse(node, attribute, OpsOf<bool>(), &isEnabled, *component);
      return component->SetEnabled(isEnabled);
    }
    const FieldInfo* field = component->Class().FindField(name);
    if (!field) Fail(node, Join(component->Class().name, " has no field ", name));
    (field->ops->event ? m_events : m_values).push_back({node, attribute, component, field});
  }

  // With a component given, only that one is asked for the field; otherwise the first on the
  // object that has it.
  void NoteRecord(pugi::xml_node node, SceneObject& object, Component* component) {
    for (const auto& one : object.Components())
      if (!component && one->Class().FindField(node.name())) component = one.get();
    const FieldInfo* field = component ? component->Class().FindField(node.name()) : nullptr;
    if (!field) Fail(node, Join("nothing on ", object.Name(), " has a field ", node.name()));
    m_records.push_back({node, {}, component, field});
  }

  static Component* Find(SceneObject& object, const ClassInfo& info) {
    for (const auto& component : object.Components())
      if (component->Class().DerivesFrom(info)) return component.get();
    return nullptr;
  }

  // The order matters to FillField, which stops at the first target accepted: the object itself
  // comes last, so a component wins where a field would take either.
  static std::vector<RefTarget*> Targets(SceneObject& object) {
    std::vector<RefTarget*> targets;
    for (const auto& component : object.Components()) targets.push_back(component.get());
    targets.push_back(&object);
    return targets;
  }

  // `as`: the nearest component above that has the field takes this object, or one of its components.
  static void FillField(pugi::xml_node node, std::string_view name, SceneObject& object) {
    for (SceneObject* above = object.Parent(); above; above = above->Parent())
      for (const auto& component : above->Components()) {
        // The first component with a field of this name decides. If it accepts none of the
        // targets, reading fails instead of looking further up.
        const FieldInfo* field = component->Class().FindField(name);
        if (!field) continue;
        for (RefTarget* target : Targets(object))
          if (field->ops->accept(field->at(*component), *target)) return;
        Fail(node, Join(component->Class().name, ".", field->name, " does not take a ", node.name()));
      }
    Fail(node, Join("nothing above has a field ", name));
  }

  void ReadValue(const Value& value) {
    Parse(value.node, value.attribute, *value.field->ops, value.field->at(*value.component), *value.component);
  }

  // Passes the reader along, so that a type's parse function can ask FindNamed and LoadAsset for
  // what the text names.
  void Parse(pugi::xml_node node, pugi::xml_attribute attribute, const TypeOps& ops, void* field,
             const Component& component) {
    if (!ops.parse(field, attribute.value(), *this))
      Fail(node, Join("'", attribute.value(), "' is no ", ops.name, " (", attribute.name(), " of ",
                      component.Class().name, ")"));
  }

  // Splits a list such as `Open; Show(3)` at the semicolons: first `Open`, then ` Show(3)`, whose
  // leading space is cut. Empty entries are skipped. The split doesn't heed brackets, so a fixed
  // argument can't contain a semicolon.
  void TieEvents(const Value& value) {
    std::string_view rest = value.attribute.value();
    while (!rest.empty()) {
      const size_t end = rest.find(';');
      std::string_view one = rest.substr(0, end);
      rest = end == rest.npos ? std::string_view() : rest.substr(end + 1);
      while (one.starts_with(' ')) one.remove_prefix(1);
      if (!one.empty()) TieEvent(value, one);
    }
  }

  // The nearest component that offers the operation is meant, beginning with those on the same object.
  void TieEvent(const Value& value, std::string_view text) {
    std::string_view name = text, fixed;
    const size_t open = text.find('(');
    const bool isFixed = open != text.npos && text.ends_with(')');
    // For `Show(3)` open is 4 and the size 7, so the name is `Show` and the argument the 7 - 4 - 2
    // = 1 character from 5 on. `Show()` still counts as fixed, with an empty argument.
    if (isFixed) {
      name = text.substr(0, open);
      fixed = text.substr(open + 1, text.size() - open - 2);
    }
    EventBinding binding;
    // Both loops stop at the first handler found, so one on the same object hides others of that
    // name further up.
    for (SceneObject* object = &value.component->Owner(); object && !binding.handler; object = object->Parent())
      for (const auto& component : object->Components())
        if (!binding.handler && (binding.handler = component->Class().FindHandler(name))) binding.target = *component;
    if (!binding.handler) Fail(value.node, Join("nothing here or above offers ", name));

    const EventOps& event = *value.field->ops->event;
    // A fixed argument needs a handler with exactly one parameter and replaces what the event
    // gives. Without one, a handler that takes nothing fits any event, while the others must match
    // the event's arguments exactly.
    const auto& wanted = binding.handler->arguments;
    if (isFixed) {
      if (wanted.size() != 1) Fail(value.node, Join(name, " does not take one argument"));
      if (wanted[0]->make) binding.fixedArgument = wanted[0]->make();
      if (!binding.fixedArgument || !wanted[0]->parse(binding.fixedArgument.get(), fixed, *this))
        Fail(value.node, Join("'", fixed, "' is no ", wanted[0]->name, " for ", name));
    } else if (!wanted.empty() && wanted != event.arguments) {
      Fail(value.node, Join(name, " takes other arguments than ", value.attribute.name(), " gives"));
    }
    event.base(value.field->at(*value.component)).Bind(std::move(binding));
  }

  // Names given in this file win over those found by searching the tree, which also reaches into
  // copied templates and understands paths. An empty result means that nothing was found.
  std::vector<RefTarget*> FindNamed(std::string_view name) override {
    const auto found = m_named.find(std::string(name));
    SceneObject* object = found == m_named.end() ? m_tree->FindInside(name) : found->second;
    return object ? Targets(*object) : std::vector<RefTarget*>();
  }
  std::shared_ptr<void> LoadAsset(std::string_view kind, std::string_view path) override {
    return m_assets.LoadAsset(kind, path);
  }

  AssetSource& m_assets;
  SceneObject* m_tree = nullptr;
  std::unordered_map<std::string, SceneObject*> m_named;  // in this file; others stand in the templates that it uses
  // Each list keeps the order in which the reader came upon its entries.
  std::vector<Value> m_values, m_records, m_events;
};
}  // namespace

std::shared_ptr<Template> Template::Read(std::string_view file, std::string_view xml, AssetSource& assets,
                                         std::string& error) {
  std::shared_ptr<Template> made;
  // `made` is set only after the reader has got through the whole tree, so a failure halfway
  // leaves it null.
  ReadContent(file, xml, error,
              [&](pugi::xml_node root) { made = std::make_shared<Template>(TemplateReader(assets).Read(root)); });
  return made;
}
