#include "platform/ui/InputField.h"

#include <algorithm>
#include <cmath>

#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/Layout.h"
#include "platform/ui/PointerEventData.h"
#include "platform/ui/Raycaster.h"
#include "util/Text16.h"

REGISTER_SCENE_CLASS(InputField)

namespace {
constexpr double c_blinkSeconds = 0.5;

size_t CountCharacters(std::string_view text) {
  size_t count = 0;
  for (; !text.empty(); ++count) Text16::TakeCodePoint(text);
  return count;
}

std::string Dots(std::string_view text) {
  std::string dots;
  for (size_t i = CountCharacters(text); i > 0; --i) dots += "•";
  return dots;
}
}  // namespace

void InputField::Awake() {
  Selectable::Awake();
  OnFieldsChanged();
}

void InputField::OnFieldsChanged() {
  Selectable::OnFieldsChanged();
  m_editor.SetText(m_text, Rules());
  m_text = m_editor.Text();
  Show();
}

void InputField::SetText(std::string_view text) {
  m_editor.SetText(text, Rules());
  TakeFromEditor();
}

void InputField::SetReadOnly(bool isReadOnly) {
  m_readOnly = isReadOnly;
  if (isReadOnly) StopEditing();
}

void InputField::StartEditing() {
  if (CanBeUsed() && !m_readOnly) EventSystem::Select(&Owner());
}

void InputField::StopEditing() {
  if (m_isEditing) EventSystem::Select(nullptr);
}

void InputField::OnPointerClick(PointerEventData& event) {
  if (m_isEditing) m_isTypedAnew = false;
  if (event.button == ePointerButton::Left) StartEditing();
  const auto point = m_isEditing && m_label ? event.PointOn(m_label->Owner()) : std::nullopt;
  if (!point) return;
  const Rect area = m_label->GetTransform().LocalRect();
  MoveCaret(*point - Vec2{area.min.x, area.Center().y});
}

// To the nearest place in the nearest line.
void InputField::MoveCaret(Vec2 to) {
  const std::vector<Vec2> places = CaretPlaces();
  const auto distance = [to](Vec2 at) { return std::pair(std::abs(at.y - to.y), std::abs(at.x - to.x)); };
  m_editor.MoveTo(static_cast<size_t>(std::ranges::min_element(places, {}, distance) - places.begin()));
  Show();
}

void InputField::OnSelect(PointerEventData*) {
  if (!CanBeUsed() || m_readOnly) return;
  m_isEditing = true;
  m_before = m_text;
  m_isTypedAnew = m_characters == eCharacters::Digits;
  Input::SetTextArea(ScreenArea(Owner()));
  Show();
  m_blink = StartRoutine(Blink());
}

void InputField::OnDeselect(PointerEventData*) {
  if (!m_isEditing) return;
  m_isEditing = false;
  m_composition.clear();
  m_blink.Stop();
  Input::SetTextArea(std::nullopt);
  Show();
  onEndEdit.Raise(m_text);
}

void InputField::OnDisable() {
  StopEditing();
  OnDeselect(nullptr);  // what is hidden hears no events
  Selectable::OnDisable();
}

void InputField::DoStateTransition(eSelectionState state, bool isInstant) {
  Selectable::DoStateTransition(state, isInstant);
  if (state == eSelectionState::Disabled) StopEditing();
}

void InputField::OnText(const std::string& text) {
  if (!m_isEditing) return;
  if (text == "\t") return GoToNextField();
  m_composition.clear();
  LineEditor anew;
  LineEditor& editor = m_isTypedAnew ? anew : m_editor;
  editor.Insert(text, Rules());
  if (m_isTypedAnew && !anew.Text().empty()) {
    m_editor = anew;
    m_isTypedAnew = false;
  }
  TakeFromEditor();
}

bool InputField::CanBeTouched() const {
  const Ref<SceneObject> touched = Raycaster::HitAt(ScreenArea(Owner()).Center()).object;
  return CanBeUsed() && !m_readOnly && touched && touched->IsInside(Owner());
}

// In the order of the templates, and from the last one to the first. What lies behind a message is left out.
void InputField::GoToNextField() {
  SceneObject* uppermost = &Owner();
  while (SceneObject* above = uppermost->Parent()) uppermost = above;
  const std::vector<InputField*> fields = uppermost->FindAllInChildren<InputField>();
  const auto me = std::ranges::find(fields, this);
  const auto isNext = [](const InputField* field) { return field->CanBeTouched(); };
  auto next = std::find_if(me + 1, fields.end(), isNext);
  if (next == fields.end()) next = std::find_if(fields.begin(), me, isNext);
  (*next)->StartEditing();
}

void InputField::OnComposition(const std::string& text) {
  if (!m_isEditing) return;
  m_composition = text;
  Show();
}

bool InputField::OnKey(eKey key) {
  if (!m_isEditing) return false;
  if (key == eKey::Back) {
    SetText(m_before);
    StopEditing();
    return true;
  }
  if (m_severalLines && key == eKey::NewLine) {
    OnText("\n");
    return true;
  }
  if (m_severalLines && (key == eKey::Up || key == eKey::Down)) {
    const auto up = static_cast<float>(key == eKey::Up ? m_label->Size() : -m_label->Size());  // most of a line
    MoveCaret(m_caret->GetTransform().AnchoredPosition() + Vec2{0, up});
    return true;
  }
  if (!m_editor.Press(key)) return false;
  m_isTypedAnew = false;
  TakeFromEditor();
  return true;
}

void InputField::OnSubmit() {
  if (!m_isEditing) return;
  StopEditing();
  onSubmit.Raise(m_text);
}

void InputField::TakeFromEditor() {
  const bool isChanged = m_editor.Text() != m_text;
  m_text = m_editor.Text();
  Show();
  if (isChanged) onValueChanged.Raise(m_text);
}

void InputField::Show() {
  std::string shown = m_text;
  shown.insert(m_editor.Caret(), m_composition);
  if (m_secret) shown = Dots(shown);
  if (m_placeholder) m_placeholder->SetActive(shown.empty());
  if (m_focus) m_focus->SetActive(m_isEditing);
  if (!m_label) return;
  m_label->SetRichText(false);
  m_label->SetOverflow(m_isEditing ? eTextOverflow::Spill : eTextOverflow::Cut);
  m_label->SetText(std::move(shown));
  if (m_severalLines) Grow();
  ShowCaret();
}

void InputField::Grow() {
  const float around = GetTransform().Size().y - m_label->GetTransform().Size().y;
  Owner().GetOrAdd<LayoutElement>().SetPreferred({-1, m_label->PreferredSize(1) + around});
}

// The label moves as far as it takes to see the caret; a mask around it hides the rest.
void InputField::ShowCaret() {
  const size_t index =
      CountCharacters(std::string_view(m_text).substr(0, m_editor.Caret())) + CountCharacters(m_composition);
  const Vec2 caret = m_isEditing ? CaretPlaces()[index] : Vec2();
  Transform& label = m_label->GetTransform();
  const float shift = m_isEditing ? std::min(label.Size().x - caret.x, 0.0f) : 0;
  label.SetAnchoredPosition(label.AnchoredPosition() + Vec2{shift - m_shift, 0});
  m_shift = shift;
  if (!m_caret) return;
  m_caret->Owner().SetActive(m_isEditing);
  m_caret->GetTransform().SetAnchoredPosition(caret);
}

// Before each character of the label and behind the last, from the middle of its left edge.
std::vector<Vec2> InputField::CaretPlaces() const {
  const TextLayout layout = m_label->Layout();
  const auto& characters = layout.Characters();
  const auto isLineEnd = [&](size_t at) { return at == characters.size() || characters[at].code == '\n'; };
  const float whereTextWouldBegin = m_label->GetTransform().Size().x * RoomBefore(m_label->Alignment()).x;
  const auto lines = std::ranges::count(characters, U'\n', &TextLayout::Character::code) + 1;
  const float height = layout.Size().y / static_cast<float>(lines);
  Vec2 place{0, (layout.Size().y + height) / 2};
  std::vector<Vec2> places;
  for (size_t i = 0; i <= characters.size(); ++i) {
    if (i == 0 || characters[i - 1].code == '\n')
      place = {isLineEnd(i) ? whereTextWouldBegin : characters[i].at.x, place.y - height};
    else
      place.x += static_cast<float>(characters[i - 1].advance);
    places.push_back(place);
  }
  return places;
}

Routine InputField::Blink() {
  while (m_isEditing && m_caret) {
    m_caret->SetAlpha(1);
    co_await RealSeconds(c_blinkSeconds);
    if (m_caret) m_caret->SetAlpha(0);
    co_await RealSeconds(c_blinkSeconds);
  }
}
