#pragma once

#include <memory>

#include "platform/core/Component.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/ui/EventHandlers.h"

enum class eSelectionState { Normal, Highlighted, Pressed, Disabled };
enum class eTransition { None, Tint, SpriteSwap };
ENUM_NAMES(eTransition, None, Tint, SpriteSwap)

// A control that shows whether it can be used and whether a finger is on it. One that can't be used does nothing, but
// it still covers what lies behind it.
class Selectable : public Component,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler {
 public:
  bool IsInteractable() const { return m_interactable; }
  void SetInteractable(bool interactable);
  // Highlighted: a finger that came down elsewhere has moved onto it.
  eSelectionState State() const;

  eTransition Transition() const { return m_transition; }
  Color StateColor(eSelectionState state) const;
  // Null: the picture's own sprite, which the normal state shows in any case.
  void SetStateSprite(eSelectionState state, std::shared_ptr<Sprite> sprite);

  void OnPointerEnter(PointerEventData& event) override;
  void OnPointerExit(PointerEventData& event) override;
  void OnPointerDown(PointerEventData& event) override;
  void OnPointerUp(PointerEventData& event) override;
  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFieldsChanged() override { Refresh(); }

 protected:
  // Another state has begun; it shows at once when the control has just appeared.
  virtual void DoStateTransition(eSelectionState state, bool isInstant);
  bool CanBeUsed() const { return m_interactable && IsActiveAndEnabled(); }

 private:
  void Refresh();
  Routine Fade(Color from, Color to);

  bool m_interactable = true;
  Ref<Graphic> m_target;  // when none is set, the one on the same object
  eTransition m_transition = eTransition::Tint;
  Color m_normalColor, m_highlightedColor, m_pressedColor{0.78f, 0.78f, 0.78f}, m_disabledColor{0.6f, 0.6f, 0.6f, 0.6f};
  std::shared_ptr<Sprite> m_highlightedSprite, m_pressedSprite, m_disabledSprite;

  eSelectionState m_shown = eSelectionState::Normal;
  Ref<PointerEventData> m_press, m_touch;  // the finger that came down on it, and the last one to come over it
  RoutineHandle m_fade;
  SCENE_FIELDS(Component, m_interactable, m_target, m_transition, m_normalColor, m_highlightedColor, m_pressedColor,
               m_disabledColor, m_highlightedSprite, m_pressedSprite, m_disabledSprite)
};
