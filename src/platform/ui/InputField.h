#pragma once

#include <optional>

#include "platform/draw/TextLayout.h"
#include "platform/ui/LineEditor.h"
#include "platform/ui/Selectable.h"
#include "util/Event.h"

// Takes a line of text from the keyboard, from the press on it until the player confirms, goes back or touches
// something else. Going back brings the old text back. A tab leads to the next field. A number is typed anew unless the
// player moves the caret first.
//
// With severalLines, and a label that wraps, it takes line ends, too. In a layout group it grows with its text, which
// scrolls when there is no more room.
class InputField : public Selectable,
                   public IPointerClickHandler,
                   public ISelectHandler,
                   public IDeselectHandler,
                   public ISubmitHandler,
                   public ITextHandler,
                   public IWheelHandler {
 public:
  Event<std::string> onValueChanged;
  Event<std::string> onEndEdit;  // in any case
  Event<std::string> onSubmit;   // after that: whoever hears it may let him go on

  const std::string& GetText() const { return m_text; }
  void SetText(std::string_view text);
  void JoinLines();  // the caret's with the one before
  // Both hold for what comes from now on. The limit counts 16-bit units; 0 is none.
  int CharacterLimit() const { return m_characterLimit; }
  void SetCharacterLimit(int limit) { m_characterLimit = limit; }
  void SetCharacters(eCharacters characters) { m_characters = characters; }
  void SetReadOnly(bool isReadOnly);

  void StartEditing();
  void StopEditing();
  bool IsEditing() const { return m_isEditing; }

  void OnPointerClick(PointerEventData& event) override;
  void OnSelect(PointerEventData* event) override;
  void OnDeselect(PointerEventData* event) override;
  void OnText(const std::string& text) override;
  void OnComposition(const std::string& text) override;
  bool OnKey(eKey key) override;
  void OnSubmit() override;
  bool OnWheel(Vec2 steps) override;
  void Awake() override;
  void OnDisable() override;
  void OnRectChanged() override;
  void OnFieldsChanged() override;

 protected:
  void DoStateTransition(eSelectionState state, bool isInstant) override;

 private:
  TextRules Rules() const { return {m_characters, m_characterLimit, m_severalLines}; }
  bool CanBeTouched() const;
  void GoToNextField();
  void TakeFromEditor();
  void Show();
  void Grow();
  void ShowCaret();
  void MoveLabel(Vec2 shift);
  void MoveCaret(Vec2 to);
  bool MoveBetweenLines(eKey key);
  size_t CaretIndex() const;  // among the characters of the text
  TextLayout::CaretPlace CaretPlace() const;
  Routine Blink();

  std::string m_text;
  int m_characterLimit = 0;
  eCharacters m_characters = eCharacters::All;
  bool m_severalLines = false;
  bool m_readOnly = false;
  bool m_secret = false;  // shows dots
  Ref<Text> m_label;
  Ref<SceneObject> m_placeholder;  // seen while there is no text
  Ref<SceneObject> m_focus;        // seen while it is edited
  Ref<Graphic> m_caret;            // in the label, at its left edge

  LineEditor m_editor;
  std::string m_composition, m_before;
  bool m_isEditing = false;
  bool m_isTypedAnew = false;
  bool m_isAtLineEnd = false;     // the caret, where the text goes on in the next line
  std::optional<float> m_column;  // to which it comes back behind shorter lines
  Vec2 m_shift;                   // of the label
  RoutineHandle m_blink;
  SCENE_FIELDS(Selectable, m_text, m_characterLimit, m_characters, m_severalLines, m_readOnly, m_secret, m_label,
               m_placeholder, m_focus, m_caret, onValueChanged, onSubmit, onEndEdit)
};
