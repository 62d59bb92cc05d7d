/*
 * Keeps the register of scene classes and answers questions about their fields, handlers and
 * bases. Register merely notes a function while static objects are being built; the first All or
 * Find after that calls it and files the description. Searches within a class climb from it
 * through its bases.
 */
#include "util/ClassInfo.h"

#include <unordered_map>

namespace {
struct Registry {
  std::vector<const ClassInfo& (*)()> waiting;  // described on first use, when all static objects exist
  std::vector<const ClassInfo*> all;
  std::unordered_map<std::string_view, const ClassInfo*> byName;

  void Describe() {
    // The descriptions are static objects of their classes, so the pointers stay valid. If two
    // classes share a name, byName keeps the first.
    for (size_t i = 0; i < waiting.size(); ++i) {
      const ClassInfo& info = waiting[i]();
      all.push_back(&info);
      byName.emplace(info.name, &info);
    }
    waiting.clear();
  }
};

Registry& TheRegistry() {
  // Built on the first call, so it exists whichever .cpp registers its class first.
  static Registry registry;
  return registry;
}

template <class Item>
const Item* FindByName(const std::vector<Item>& items, std::string_view name) {
  // Both txtCost and m_txtCost find m_txtCost. The first match in the list wins.
  for (const Item& item : items)
    if (item.name == name || (item.name.starts_with("m_") && item.name.substr(2) == name)) return &item;
  return nullptr;
}
}  // namespace

bool ClassInfo::Register(const ClassInfo& (*get)()) {
  TheRegistry().waiting.push_back(get);
  // The value exists so that a static variable can be initialised by this call.
  return true;
}

const std::vector<const ClassInfo*>& ClassInfo::All() {
  Registry& registry = TheRegistry();
  registry.Describe();
  return registry.all;
}

const ClassInfo* ClassInfo::Find(std::string_view className) {
  Registry& registry = TheRegistry();
  registry.Describe();
  const auto found = registry.byName.find(className);
  return found == registry.byName.end() ? nullptr : found->second;
}

const FieldInfo* ClassInfo::FindField(std::string_view field) const {
  // Starting at the class itself lets its field win over one of the same name in a base.
  for (const ClassInfo* info = this; info; info = info->base)
    if (const FieldInfo* found = FindByName(info->fields, field)) return found;
  return nullptr;
}

const HandlerInfo* ClassInfo::FindHandler(std::string_view handler) const {
  for (const ClassInfo* info = this; info; info = info->base)
    if (const HandlerInfo* found = FindByName(info->handlers, handler)) return found;
  return nullptr;
}

// A class counts as derived from itself. Comparing addresses is enough, as a class has a single
// description.
bool ClassInfo::DerivesFrom(const ClassInfo& other) const {
  for (const ClassInfo* info = this; info; info = info->base)
    if (info == &other) return true;
  return false;
}

// Both objects have to be of this class or one derived from it, because at() casts them without a
// check.
void ClassInfo::CopyFields(RefTarget& from, RefTarget& to, const CloneScope& scope) const {
  for (const ClassInfo* info = this; info; info = info->base)
    for (const FieldInfo& field : info->fields) field.ops->copy(field.at(to), field.at(from), scope);
}
