#include "platform/ui/InputField.h"

#include <algorithm>
#include <cmath>
#include <ranges>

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

void InputField::JoinLines() {
  m_editor.JoinLines();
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
  MoveCaret(*point - m_label->GetTransform().LocalRect().min);
}

// To the nearest place in the nearest line.
void InputField::MoveCaret(Vec2 to) {
  const std::vector<TextLayout::CaretPlace> places = m_label->Layout().CaretPlaces();
  const auto distance = [to](const TextLayout::CaretPlace& place) {
    return std::pair(std::abs(place.at.y - to.y), std::abs(place.at.x - to.x));
  };
  // Behind all that one character is made of: only there the next line can begin.
  const auto nearest = std::ranges::min_element(places | std::views::reverse, {}, distance).base() - 1;
  // What is being composed stands at the caret and isn't in the text yet.
  const size_t caret = CaretIndex(), composed = CountCharacters(m_composition);
  m_editor.MoveTo(nearest->index > caret ? std::max(nearest->index, caret + composed) - composed : nearest->index);
  m_isAtLineEnd = nearest + 1 != places.end() && nearest[1].index == nearest->index;
  m_column = to.x;
  Show();
}

bool InputField::MoveBetweenLines(eKey key) {
  constexpr float c_farRight = 1e5f;
  const TextLayout::CaretPlace caret = CaretPlace();
  Vec2 to{m_column.value_or(caret.at.x), caret.at.y};
  if (key == eKey::Up || key == eKey::Down)
    to.y += key == eKey::Up ? caret.height : -caret.height;
  else if (key == eKey::Home || key == eKey::End)
    to.x = key == eKey::Home ? 0 : c_farRight;
  else
    return false;
  MoveCaret(to);
  return true;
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

void InputField::OnRectChanged() {
  if (!m_severalLines || !m_label) return;
  if (m_isEditing) Input::SetTextArea(ScreenArea(Owner()));
  Show();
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
  if (m_severalLines && MoveBetweenLines(key)) return true;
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

bool InputField::OnWheel(Vec2 steps) {
  constexpr float c_step = 50;
  const Vec2 before = m_shift;
  if (m_severalLines && m_label) MoveLabel(m_shift - Vec2{0, steps.y * c_step});
  return m_shift != before;
}

void InputField::TakeFromEditor() {
  const bool isChanged = m_editor.Text() != m_text;
  m_text = m_editor.Text();
  m_isAtLineEnd = false;
  m_column.reset();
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
  m_label->SetOverflow(m_isEditing || m_severalLines ? eTextOverflow::Spill : eTextOverflow::Cut);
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
  const Vec2 room = m_label->GetTransform().Size();
  const TextLayout::CaretPlace caret = m_isEditing || m_severalLines ? CaretPlace() : TextLayout::CaretPlace();
  Vec2 shift;
  if (m_severalLines) {
    const float lowest = caret.height / 2 - caret.at.y;
    shift.y = std::clamp(m_shift.y, lowest, lowest + std::max(room.y - caret.height, 0.0f));
  } else if (m_isEditing) {
    shift.x = std::min(room.x - caret.at.x, 0.0f);
  }
  MoveLabel(shift);
  if (!m_caret) return;
  m_caret->Owner().SetActive(m_isEditing);
  const float x = m_severalLines ? std::min(caret.at.x, room.x) : caret.at.x;  // blanks at a line's end stand out
  m_caret->GetTransform().SetAnchoredPosition({x, caret.at.y - room.y / 2});
}

// Upwards and downwards no further than to the ends of the text.
void InputField::MoveLabel(Vec2 shift) {
  Transform& label = m_label->GetTransform();
  const float hidden = std::max(m_label->Layout().Size().y - label.Size().y, 0.0f);
  const float before = RoomBefore(m_label->Alignment()).y;
  shift.y = std::clamp(shift.y, -hidden * before, hidden * (1 - before));
  label.SetAnchoredPosition(label.AnchoredPosition() + shift - m_shift);
  m_shift = shift;
}

size_t InputField::CaretIndex() const {
  return CountCharacters(std::string_view(m_text).substr(0, m_editor.Caret()));
}

TextLayout::CaretPlace InputField::CaretPlace() const {
  const size_t index = CaretIndex() + CountCharacters(m_composition);
  const std::vector<TextLayout::CaretPlace> places = m_label->Layout().CaretPlaces();
  const auto [first, last] = std::ranges::equal_range(places, index, {}, &TextLayout::CaretPlace::index);
  return m_isAtLineEnd ? *first : last[-1];
}

Routine InputField::Blink() {
  while (m_isEditing && m_caret) {
    m_caret->SetAlpha(1);
    co_await RealSeconds(c_blinkSeconds);
    if (m_caret) m_caret->SetAlpha(0);
    co_await RealSeconds(c_blinkSeconds);
  }
}
