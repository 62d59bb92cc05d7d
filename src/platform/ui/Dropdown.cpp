#include "platform/ui/Dropdown.h"

#include <algorithm>
#include <utility>

#include "platform/core/RectText.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(Dropdown)

namespace {
// Above the effects of its window, below the next one.
constexpr int c_aboveWindow = 50;

void Lift(SceneObject& object, int sortOrder) {
  Canvas& canvas = object.GetOrAdd<Canvas>();
  canvas.SetOverrideSorting(true);
  canvas.SetSortOrder(sortOrder);
  object.GetOrAdd<Raycaster>();
}

// The keyboard belongs to the open list: the back key closes it, and not the window. Where there is no room for it
// below the dropdown, it stands above.
class OpenList : public LayoutPart, public ISelectHandler, public ITextHandler {
 public:
  Ref<Dropdown> dropdown;

  void OnSelect(PointerEventData*) override {}
  void OnText(const std::string&) override {}
  void OnComposition(const std::string&) override {}
  bool OnKey(eKey key) override {
    if (key != eKey::Back || !dropdown) return false;
    dropdown->Close();
    return true;
  }

 protected:
  void Arrange(int axis) override;

 private:
  SCENE_FIELDS(LayoutPart)
};
REGISTER_SCENE_CLASS(OpenList)

// By now its height is known.
void OpenList::Arrange(int axis) {
  if (axis != 1 || !dropdown) return;
  const Transform& screen = Owner().Parent()->GetTransform();
  const auto edges = [&](const Transform& part) {  // the lower and the upper one
    const auto corners = part.WorldCorners();
    return std::pair(screen.PointFromWorld(corners[0]).y, screen.PointFromWorld(corners[1]).y);
  };
  const auto [bottom, top] = edges(GetTransform());
  const Rect room = screen.LocalRect();
  if (bottom >= room.min.y) return;
  const float above = edges(dropdown->GetTransform()).second - bottom;
  const float way = top + above <= room.max.y ? above : room.min.y - bottom;
  GetTransform().SetLocalPosition(GetTransform().LocalPosition() + Vec3{0, way, 0});
}
}  // namespace

void Dropdown::Awake() {
  Selectable::Awake();
  OnFieldsChanged();
}

void Dropdown::OnFieldsChanged() {
  Selectable::OnFieldsChanged();
  ShowValue();
}

void Dropdown::SetOptions(std::vector<std::string> options) {
  m_options = std::move(options);
  ShowValue();
}

int Dropdown::Clamped(int index) const {
  return std::max(std::min(index, static_cast<int>(m_options.size()) - 1), 0);
}

void Dropdown::SetValue(int index) {
  index = Clamped(index);
  if (index == m_value) return;
  m_value = index;
  ShowValue();
  onValueChanged.Raise(index);
}

void Dropdown::ShowValue() {
  m_value = Clamped(m_value);
  if (m_caption) m_caption->SetText(m_options.empty() ? "" : m_options[static_cast<size_t>(m_value)]);
}

void Dropdown::OnPointerClick(PointerEventData&) {
  if (CanBeUsed()) Open();
}

void Dropdown::OnDisable() {
  Close();
  Selectable::OnDisable();
}

void Dropdown::Open() {
  if (m_open || !m_list || m_options.empty()) return;
  const Canvas* uppermost = nullptr;
  const Canvas* window = nullptr;  // the nearest with an order of its own
  for (const SceneObject* above = &Owner(); above; above = above->Parent()) {
    const Canvas* canvas = above->Get<Canvas>();
    if (!canvas) continue;
    if (!window && canvas->OverridesSorting()) window = canvas;
    uppermost = canvas;
  }
  if (!uppermost) return;
  const int order = (window ? window : uppermost)->SortOrder() + c_aboveWindow;

  m_cover = SceneObject::Create("DropdownCover", &uppermost->Owner());
  PlaceRect("fill", m_cover->GetTransform());
  Lift(*m_cover, order);
  m_cover->Add<Image>().SetAlpha(0);
  m_cover->Add<Button>().onClick.Add(this, &Dropdown::Close);

  m_open = CreateList(*m_list);
  m_open->SetParent(&uppermost->Owner(), ePlace::KeepWorld);  // out of the masks around the dropdown
  Lift(*m_open, order + 1);
  m_open->Add<OpenList>().dropdown = this;
  EventSystem::Select(m_open.Get());
  // Options aren't among the tabs that the dropdown may stand beside.
  m_open->GetOrAdd<ToggleGroup>().SetAllowNone(true);
  Toggle* original = m_open->FindInChildren<Toggle>(eInactive::Include);
  if (!original) return;
  original->Owner().SetActive(false);
  for (int i = 0; i < static_cast<int>(m_options.size()); ++i) {
    Toggle& item = CreateItem(*original);
    if (Text* label = item.Owner().FindInChildren<Text>()) label->SetText(m_options[static_cast<size_t>(i)]);
    item.SetOn(i == m_value);
    item.onValueChanged.Add(this, [this, i](bool) { Choose(i); });
    m_items.emplace_back(item);
  }
}

void Dropdown::Choose(int index) {
  Close();
  SetValue(index);
}

void Dropdown::Close() {
  for (const Ref<Toggle>& item : std::exchange(m_items, {}))
    if (item) DestroyItem(*item);
  if (m_open) m_open->Destroy();
  if (m_cover) m_cover->Destroy();
  m_open = m_cover = nullptr;
}

SceneObject& Dropdown::CreateList(const SceneObject& original) {
  SceneObject& list = original.Clone(&Owner());
  list.SetActive(true);
  return list;
}

Toggle& Dropdown::CreateItem(const Toggle& original) {
  SceneObject& item = original.Owner().Clone(original.Owner().Parent());
  item.SetActive(true);
  return *item.Get<Toggle>();
}

void Dropdown::DestroyItem(Toggle& item) {
  item.Owner().Destroy();
}
