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

// The keyboard belongs to the open list: the back key closes it, and not the window.
class OpenList : public Component, public ISelectHandler, public ITextHandler {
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
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(OpenList)

// Behind the open list, to close it: when it is tapped, and when the screen has another shape, since the list wouldn't
// stand at its dropdown any more.
class ListCover : public Button {
 public:
  void OnRectChanged() override { onClick.Raise(); }
  SCENE_FIELDS(Button)
};
REGISTER_SCENE_CLASS(ListCover)

// The lower and the upper edge, as the screen has them.
struct Edges {
  float bottom, top;
};
Edges EdgesOn(const Transform& screen, const Transform& part) {
  const auto corners = part.WorldCorners();
  return {screen.PointFromWorld(corners[0]).y, screen.PointFromWorld(corners[1]).y};
}

// Beside the options of an open list. As soon as their height is known, it finds the list a place below the dropdown
// or, where there is more room, above. A list that scrolls is as high as they are, if that fits.
class OptionsPlace : public LayoutPart {
 public:
  void Init(Dropdown& dropdown, SceneObject& list) {
    m_dropdown = dropdown;
    m_list = list;
    m_gap = Field().bottom - EdgesOn(Screen(), list.GetTransform()).top;
  }

 protected:
  void Arrange(int axis) override;

 private:
  const Transform& Screen() const { return m_list->Parent()->GetTransform(); }
  Edges Field() const { return EdgesOn(Screen(), m_dropdown->GetTransform()); }

  Ref<Dropdown> m_dropdown;
  Ref<SceneObject> m_list;
  float m_gap = 0;  // between the dropdown and its list
  SCENE_FIELDS(LayoutPart)
};
REGISTER_SCENE_CLASS(OptionsPlace)

void OptionsPlace::Arrange(int axis) {
  if (axis != 1 || !m_dropdown || !m_list) return;
  Transform& list = m_list->GetTransform();
  const Edges field = Field();
  const Rect screen = Screen().LocalRect();
  const float below = field.bottom - m_gap - screen.min.y, above = screen.max.y - field.top - m_gap;
  auto* scroll = m_list->Get<ScrollView>();
  float height = list.Size().y;
  if (scroll) height += GetTransform().Size().y - scroll->Viewport()->GetTransform().Size().y;
  const float scale = list.LocalScale().y;
  const bool isBelow = height * scale <= below || below >= above;
  if (scroll) list.SetSize(1, std::min(height, (isBelow ? below : above) / scale));
  const Edges now = EdgesOn(Screen(), list);
  const float way = isBelow ? field.bottom - m_gap - now.top : field.top + m_gap - now.bottom;
  list.SetLocalPosition(list.LocalPosition() + Vec3{0, way, 0});
  const size_t last = m_dropdown->Options().size() - 1;
  if (scroll && last > 0)  // the chosen one is in sight
    scroll->SetPosition(1, 1 - static_cast<float>(m_dropdown->Value()) / static_cast<float>(last));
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
  m_cover->Add<ListCover>().onClick.Add(this, &Dropdown::Close);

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
  original->Owner().Parent()->Add<OptionsPlace>().Init(*this, *m_open);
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
